namespace Realm.Game.Login;

public class LoginMode : BaseMode<LoginMode>
{
    public int serverOpenedDay => 1; // TODO
}
