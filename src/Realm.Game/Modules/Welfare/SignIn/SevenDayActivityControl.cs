/*
 * Registers two replies and hands them to SevenDayActivityMode: 29/143 replaces the whole state of
 * the event, 29/144 updates it after a claim. Requests for both are sent from here.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>Server traffic of the seven-day event.</summary>
[MadeAtFirstUse]
public sealed class SevenDayActivityControl : BaseControl<SevenDayActivityControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_143, Fun_29_143);
        AppNet.main.addCMD(CMD.CMD_29_144, Fun_29_144);
    }

    public void Send_29_143() => Send(Module_29.write_29_143());
    /// <summary>Claims a day.</summary>
    public void SendConfirmMsg(uint actId, byte day) => Ask(Module_29.write_29_144(actId, day));

    void Fun_29_143(INetData data) => SevenDayActivityMode.Instance.UpdateInfo(data.Read<GiftSevenDayLoginInfoMsg_29_143>());

    void Fun_29_144(INetData data)
    {
        var reply = data.Read<GiftGetSevenDayLoginRewardMsg_29_144>();
        // A refused claim stops here, so the Mode keeps its state and raises no update.
        if (Accepted(reply.code)) SevenDayActivityMode.Instance.UpdateGetReward(reply);
    }
}
