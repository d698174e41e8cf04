namespace Realm.Game.Hud;

public class FightVUpView : BaseView<FightVUpView>
{
    public void OpenView(long gain) { } // TODO
}
