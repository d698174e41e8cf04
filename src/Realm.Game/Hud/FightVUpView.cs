namespace Realm.Game.Hud;

public class FightVUpView : BaseView<FightVUpView>
{
    public static float vpT;
}
