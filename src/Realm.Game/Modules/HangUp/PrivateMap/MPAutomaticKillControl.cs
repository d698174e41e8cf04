/*
 * Sends the requests to go into a glade (8/52) and to follow an invitation (8/54), and takes in
 * 8/52 to 8/55. The replies to the two requests are only checked for their code. Invitations and
 * the ownership flag go on to MPAutomaticKillMode.
 */
namespace Realm.Game.Modules.HangUp.PrivateMap;

/// <summary>Server traffic of the private glade.</summary>
[MadeAtFirstUse]
public sealed class MPAutomaticKillControl : BaseControl<MPAutomaticKillControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_52, Fun_8_52);
        AppNet.main.addCMD(CMD.CMD_8_53, Fun_8_53);
        AppNet.main.addCMD(CMD.CMD_8_54, Fun_8_54);
        AppNet.main.addCMD(CMD.CMD_8_55, Fun_8_55);
    }

    public void SendDungeon(List<ulong> friendIds) => Ask(Module_8.write_8_52(friendIds), () =>
    {
        // An empty list is sent as well, when no friend was chosen; only this message is left out
        // then.
        if (friendIds.Count > 0) MessageManager.Show(Word("MPAutomaticKillControl_100"));
    }, waits: true);

    public void SendEnter(ulong inviterId) => Send(Module_8.write_8_54(inviterId));

    void Fun_8_52(INetData data) => Accepted(data.Read<DungeonHangDungeonMsg_8_52>().code);
    void Fun_8_53(INetData data) => MPAutomaticKillMode.Instance.OnInvite(data.Read<DungeonHangInviteMsg_8_53>());
    void Fun_8_54(INetData data) => Accepted(data.Read<DungeonHangEnterMsg_8_54>().code);
    void Fun_8_55(INetData data) => MPAutomaticKillMode.Instance.isMyCopyMap = data.Read<DungeonHangOwnerMsg_8_55>().isSelf == 1;
}
