namespace Realm.Game.Hud;

public class MainView : BaseView<MainView>
{
    public void ChangeAttackBtnState(bool state) { } // TODO
    public void HideView() { } // TODO
    public void ShowView() { } // TODO
}
