namespace Realm.Game.Hud;

public class MainView : BaseView<MainView>
{
    public void ChangeAttackBtnState(bool state) { } // TODO
}
