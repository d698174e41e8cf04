namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ContestControl : BaseControl<ContestControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_172_1, Fun_172_1);

    public void Request172_1(ulong roleId) => Send(Module_172.write_172_1(roleId));
    public void Request172_2(byte result) => Send(Module_172.write_172_2(result));

    void Fun_172_1(INetData data) => Accepted(data.Read<ContestStartMsg_172_1>().code);
}
