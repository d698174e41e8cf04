/*
 * Registers a handler for each reply from 113_1 to 113_9 and passes what they carry to
 * GuildRedPacketMode, whose events then bring it to the windows. The answers about lists go
 * straight to the Mode, while a sent packet and a packet's details are passed on only if their
 * code is accepted. All handlers but the last close WaitingView, so a request that opened it does
 * not leave it up.
 */
namespace Realm.Game.Modules.Guild.RedPackets;

/// <summary>Server traffic of the red packets that come from a member's recharge. The requests are written by the Mode.</summary>
public sealed class GuildRedPacketControl : BaseControl<GuildRedPacketControl>
{
    /// <summary>Nothing was left to take: no reason to say so.</summary>
    const ushort NothingLeft = 5406;

    static GuildRedPacketMode Mode => GuildRedPacketMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_113_1, Fun_113_1);
        AppNet.main.addCMD(CMD.CMD_113_2, Fun_113_2);
        AppNet.main.addCMD(CMD.CMD_113_3, Fun_113_3);
        AppNet.main.addCMD(CMD.CMD_113_4, Fun_113_4);
        AppNet.main.addCMD(CMD.CMD_113_5, Fun_113_5);
        AppNet.main.addCMD(CMD.CMD_113_6, Fun_113_6);
        AppNet.main.addCMD(CMD.CMD_113_7, Fun_113_7);
        AppNet.main.addCMD(CMD.CMD_113_8, Fun_113_8);
        AppNet.main.addCMD(CMD.CMD_113_9, Fun_113_9);
    }

    public void Fun_113_1(INetData data)
    {
        Mode.UpdateGuildRedPacketNotice(data.Read<PayRedPacketGuildNoticeMsg_113_1>());
        WaitingView.Instance.CloseView();
    }

    public void Fun_113_2(INetData data)
    {
        Mode.UpdateGuildRedPacket(data.Read<PayRedPacketGuildInfoMsg_113_2>());
        WaitingView.Instance.CloseView();
    }

    public void Fun_113_3(INetData data)
    {
        var handedOut = data.Read<PayRedPacketSendMsg_113_3>();
        // Closed before the code is looked at, since a refusal returns on the next line and would
        // otherwise leave the window up.
        WaitingView.Instance.CloseView();
        if (!Accepted(handedOut.code)) return;
        MessageManager.Show(Word("GuildRedPacketControl_100"));
        Mode.UpdateGuildRedPacketState(handedOut);
    }

    /// <summary>New ones show in the guild's list.</summary>
    public void Fun_113_4(INetData data) => WaitingView.Instance.CloseView();

    public void Fun_113_5(INetData data)
    {
        var detail = data.Read<PayRedPacketPacketDetailMsg_113_5>();
        WaitingView.Instance.CloseView();
        if (Accepted(detail.code)) Mode.UpdateGuildRedPacketInfo(detail);
    }

    public void Fun_113_6(INetData data)
    {
        Mode.UpdateGuildRedPacketLuckList(data.Read<PayRedPacketShowRoleLuckMsg_113_6>());
        WaitingView.Instance.CloseView();
    }

    public void Fun_113_7(INetData data)
    {
        Mode.UpdateGuildRedPacketMySendInfo(data.Read<PayRedPacketSendInfoMsg_113_7>());
        WaitingView.Instance.CloseView();
    }

    public void Fun_113_8(INetData data)
    {
        var grabbed = data.Read<PayRedPacketGrabMsg_113_8>();
        WaitingView.Instance.CloseView();
        // No update depends on a grab, so the result of Accepted is dropped and the call serves
        // only for what it does with the code. 5406 is kept from it; other codes go through.
        if (grabbed.code != NothingLeft) Accepted(grabbed.code);
    }

    public void Fun_113_9(INetData data) { }
}
