namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class TransPowerControl : BaseControl<TransPowerControl>
{
    public void requset5() { }
}
