/*
 * Connects the messages of module 145 with TransPowerMode, which keeps the state and asks the
 * player. Control runs both ways: the handlers pass what the server says to the mode, and the mode
 * calls the requests here to invite or to answer. Replies that carry a code must pass Accepted
 * before they have any effect.
 */
namespace Realm.Game.Modules.Roles.PowerTransfer;

/// <summary>Server traffic of the power transfer.</summary>
public sealed class TransPowerControl : BaseControl<TransPowerControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_145_1, Fun_145_1);
        AppNet.main.addCMD(CMD.CMD_145_2, Fun_145_2);
        AppNet.main.addCMD(CMD.CMD_145_3, Fun_145_3);
        AppNet.main.addCMD(CMD.CMD_145_4, Fun_145_4);
        AppNet.main.addCMD(CMD.CMD_145_5, Fun_145_5);
        AppNet.main.addCMD(CMD.CMD_145_6, Fun_145_6);
        AppNet.main.addCMD(CMD.CMD_145_7, Fun_145_7);
    }

    /// <summary>Invites a player.</summary>
    public void requset2(ulong id) => Send(Module_145.write_145_2(id));

    /// <summary>Answers the invitation of a player.</summary>
    public void requset4(ulong id, bool answer) => Send(Module_145.write_145_4(id, answer));

    /// <summary>The player has arrived where the transfer takes place.</summary>
    public void requset5() => Send(Module_145.write_145_5());

    void Fun_145_1(INetData data) => TransPowerMode.Instance.UpdateTimes(data.Read<TransPowerInfoMsg_145_1>());

    void Fun_145_2(INetData data)
    {
        // This confirms only the sending; the partner is set when the other player's answer
        // arrives in Fun_145_7.
        if (Accepted(data.Read<TransPowerInviteMsg_145_2>().code)) MessageManager.Show(Word("TransPowerControl_100"));
    }

    void Fun_145_3(INetData data) => TransPowerMode.Instance.UpdateApply(data.Read<TransPowerRecvInviteMsg_145_3>());
    /// <summary>
    /// Nothing is done with the result, since TransPowerMode sets the partner as soon as it sends
    /// the acceptance.
    /// </summary>
    void Fun_145_4(INetData data) => Accepted(data.Read<TransPowerReplyMsg_145_4>().code);

    void Fun_145_5(INetData data)
    {
        var reply = data.Read<TransPowerStartMsg_145_5>();
        if (Accepted(reply.code)) TransPowerMode.Instance.UpdateStart(reply);
    }

    void Fun_145_6(INetData data) => TransPowerMode.Instance.UpdateState(data.Read<TransPowerStateMsg_145_6>());

    void Fun_145_7(INetData data)
    {
        var reply = data.Read<TransPowerRecvReplyMsg_145_7>();
        // A refusal leaves the earlier partner in place.
        if (reply.answer) TransPowerMode.Instance.SetPartner(reply.id, reply.name);
        MessageManager.Show(Word(reply.answer ? "TransPowerControl_200" : "TransPowerControl_300", ChatText.Name(reply.name)));
    }
}
