namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LoginAwardControl : BaseControl<LoginAwardControl>
{
    public void checkOpenView() { }
}
