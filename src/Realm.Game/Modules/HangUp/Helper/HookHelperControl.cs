/*
 * Carries the assistant's messages between the server and HookHelperModel. NetListener ties
 * incoming commands to handlers, which read the message and pass it to the model or open a window.
 * Init has to ask for the whole state first, since the model drops changes of hire, state and
 * switches until 171_1 has arrived.
 */
namespace Realm.Game.Modules.HangUp.Helper;

/// <summary>Server traffic of the assistant.</summary>
[MadeAtFirstUse]
public sealed class HookHelperControl : BaseControl<HookHelperControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_171_1, Func_171_1);
        AppNet.main.addCMD(CMD.CMD_171_2, Func_171_2);
        AppNet.main.addCMD(CMD.CMD_171_3, Func_171_3);
        AppNet.main.addCMD(CMD.CMD_171_6, Func_171_6);
        AppNet.main.addCMD(CMD.CMD_171_7, Func_171_7);
        AppNet.main.addCMD(CMD.CMD_171_8, Func_171_8);
    }

    public void Init() => Requet_171_1();
    public void Requet_171_1() => Send(Module_171.write_171_1());
    public void Requet_171_2() => Ask(Module_171.write_171_2());
    public void Requet_171_4(uint timerId) => Send(Module_171.write_171_4(timerId));
    public void Requet_171_5(uint timerId) => Send(Module_171.write_171_5(timerId));
    public void Request_171_8(byte type, byte isOpen) => Send(Module_171.write_171_8(type, isOpen));

    void Func_171_1(INetData data) => HookHelperModel.Instance.UpdateMsg_171_1(data.Read<HelperInfoMsg_171_1>());

    /// <summary>
    /// A refused hire changes nothing. The model picks its message before it stores the new end, so
    /// the text depends on whether the assistant was already working.
    /// </summary>
    void Func_171_2(INetData data)
    {
        var reply = data.Read<HelperOpenMsg_171_2>();
        if (Accepted(reply.code)) HookHelperModel.Instance.UpdateMsg_171_2(reply);
    }

    void Func_171_3(INetData data)
    {
        HookHelperModel.Instance.UpdateMsg_171_3(data.Read<HelperTryMsg_171_3>().lastTime);
        HookHelperTipsView.Instance.OpenView();
    }

    // For scripts: the answers to joining and declining say nothing, and are not listened to.
    void Func_171_4(INetData data) { }
    void Func_171_5(INetData data) { }

    void Func_171_6(INetData data) => HookHelperModel.Instance.UpdateMsg_171_6(data.Read<HelperCloseMsg_171_6>().state);

    void Func_171_7(INetData data)
    {
        var offer = data.Read<HelperBossAutoMsg_171_7>();
        AutoJoinBossCopyTipsView.Instance.OpenView(offer.type, offer.id, offer.time, offer.timerId);
    }

    /// <summary>
    /// The list is merged into the stored switches: a known key gets the new value, a new key is
    /// added, and the rest stay.
    /// </summary>
    void Func_171_8(INetData data)
    {
        var reply = data.Read<HelperChangeStateMsg_171_8>();
        if (Accepted(reply.code)) HookHelperModel.Instance.UpdateMsg_171_8(reply.list);
    }
}
