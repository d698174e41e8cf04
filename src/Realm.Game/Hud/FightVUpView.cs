namespace Realm.Game.Hud;

public class FightVUpView : BaseView<FightVUpView>
{
    public static float vpT;
    public void OpenView(long gain) { } // TODO
}
