namespace Realm.Game.Hud;

public class MainActivityListView : BaseView<MainActivityListView>
{
    public void openActivityView() => OpenView();
}
