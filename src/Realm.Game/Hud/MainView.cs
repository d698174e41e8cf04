namespace Realm.Game.Hud;

public class MainView : BaseView<MainView>
{
    public void ChangeAttackBtnState(bool state) { } // TODO
    public void ShowKillTip(string name, byte job, byte sex, byte changeJobLevel) { } // TODO
}
