namespace Realm.Game.Hud;

public class MainTopLeftView : BaseView<MainTopLeftView>
{
    public Button? btn_othershead;
    public void OnChangeScene() { } // TODO
}
