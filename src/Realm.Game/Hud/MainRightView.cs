namespace Realm.Game.Hud;

public class MainRightView : BaseView<MainRightView>
{
    public void OnChangeScene() { } // TODO
    public void HideSubMenu(bool visible) { } // TODO
}
