namespace Realm.Game.Modules.Welfare;

public class LoginAwardControl : BaseControl<LoginAwardControl>
{
    public void checkOpenView() { }
}
