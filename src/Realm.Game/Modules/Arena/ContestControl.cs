namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ContestControl : BaseControl<ContestControl>
{
    public void Request172_1(ulong roleId) => Send(Module_172.write_172_1(roleId));
}
