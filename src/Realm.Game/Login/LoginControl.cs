namespace Realm.Game.Login;

public class LoginControl : BaseControl<LoginControl>
{
    public bool IgnoreDelay;
}
