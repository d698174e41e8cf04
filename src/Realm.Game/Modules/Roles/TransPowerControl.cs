namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class TransPowerControl : BaseControl<TransPowerControl>
{
    public void requset5() { }
    public void requset2(ulong id) => Send(Module_145.write_145_2(id));
}
