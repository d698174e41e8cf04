namespace Realm.Game.Hud;

[Unbuilt]
public class MainActivityListView : BaseView<MainActivityListView>
{
    public void openActivityView() => OpenView();
}
