namespace Realm.Game.Modules.Roles;

public class RoleControl : BaseControl<RoleControl>
{
    public void SendHpMpChange() { } // TODO

    public void Send_3_72(ushort opType, ushort id) => AppNet.gameNet.send(Module_3.write_3_72(opType, id));
}
