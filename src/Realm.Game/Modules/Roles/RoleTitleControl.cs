namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class RoleTitleControl : BaseControl<RoleTitleControl>
{
    public void SendInitRequest() => Send(Module_132.write_132_1());
    public void Send_132_10() => Send(Module_132.write_132_10());
}
