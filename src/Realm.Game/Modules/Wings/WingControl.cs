/*
 * Carries wing requests to the server and hands its answers to WingMode. NetListener ties each
 * command to its handler and has to run before answers can arrive here. A request changes nothing
 * locally: the handler reads the reply, checks its code with Accepted and only then lets the mode
 * update, which in turn informs the views. The forge is the exception, as it reports to the mode
 * even when refused.
 */
namespace Realm.Game.Modules.Wings;

/// <summary>Server traffic of wings.</summary>
public sealed class WingControl : BaseControl<WingControl>
{
    /// <summary>
    /// The one refusal code that gets a text of its own, in Fun_51_10.
    /// </summary>
    const ushort DoesNotFit = 5133;

    static WingMode Mode => WingMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_51_1, Fun_51_1);
        AppNet.main.addCMD(CMD.CMD_51_2, Fun_51_2);
        AppNet.main.addCMD(CMD.CMD_51_3, Fun_51_3);
        AppNet.main.addCMD(CMD.CMD_51_4, Fun_51_4);
        AppNet.main.addCMD(CMD.CMD_51_9, Fun_51_9);
        AppNet.main.addCMD(CMD.CMD_51_10, Fun_51_10);
        AppNet.main.addCMD(CMD.CMD_51_11, Fun_51_11);
        AppNet.main.addCMD(CMD.CMD_51_12, Fun_51_12);
        AppNet.main.addCMD(CMD.CMD_51_13, Fun_51_13);
        AppNet.main.addCMD(CMD.CMD_51_14, Fun_51_14);
    }

    // ---- requests

    public void request1() => Send(Module_51.write_51_1());
    /// <summary>Advances once.</summary>
    /// <param name="auto">The server buys what is missing.</param>
    public void request2(bool auto) => Send(Module_51.write_51_2(auto));
    /// <summary>Feeds one aptitude item.</summary>
    public void request3() => Send(Module_51.write_51_3());
    /// <summary>Feeds one growth item.</summary>
    public void request4() => Send(Module_51.write_51_4());
    /// <summary>Wears a figure; 0 is none.</summary>
    public void request9(uint wingId) => Send(Module_51.write_51_9(wingId));
    public void request10(uint wingId, uint equipId) => Send(Module_51.write_51_10(wingId, equipId));
    public void request11(byte wingId, uint equipId) => Send(Module_51.write_51_11(wingId, equipId));
    /// <summary>
    /// The forge view passes 1 or 0 for isBestForge; the cast to byte would cut anything above 255.
    /// </summary>
    public void request12(byte grade, byte pos, int isBestForge, byte isAutoBuy) =>
        Ask(Module_51.write_51_12(grade, pos, (byte)isBestForge, isAutoBuy));
    /// <summary>Activates a figure.</summary>
    public void requset13(uint wingId) => Send(Module_51.write_51_13(wingId));
    /// <summary>Advances to the next star.</summary>
    public void requset14() => Send(Module_51.write_51_14());

    // ---- answers

    void Fun_51_1(INetData data) => Mode.UpdateWinginfoMsg(data.Read<WingInfoMsg_51_1>());

    void Fun_51_2(INetData data)
    {
        var reply = data.Read<WingAdvanceMsg_51_2>();
        // A refusal also has to end advancing in the wing window, hence the stop click, but only
        // while that window is open.
        if (Accepted(reply.code)) Advanced(reply);
        else if (WingView.Instance.IsOpened) WingView.Instance.OnStopClick(null);
    }

    void Fun_51_3(INetData data)
    {
        var reply = data.Read<WingTalentUpMsg_51_3>();
        if (Accepted(reply.code)) Mode.UpdateZiZhiMsg(reply);
    }

    void Fun_51_4(INetData data)
    {
        var reply = data.Read<WingGrowUpMsg_51_4>();
        if (Accepted(reply.code)) Mode.UpdateGrowUpMsg(reply);
    }

    void Fun_51_9(INetData data)
    {
        // Only the code is read from this reply, so UpdateImage is told no figure id.
        if (Accepted(data.Read<WingChangeFigureMsg_51_9>().code)) Mode.UpdateImage();
    }

    void Fun_51_10(INetData data)
    {
        var reply = data.Read<WingPutonEquipMsg_51_10>();
        // Tested before Accepted, so that this code shows only its own message.
        if (reply.code == DoesNotFit) MessageManager.Show(Word("WingControl_500"));
        else if (Accepted(reply.code)) Mode.UpdataWingEquip2(reply);
    }

    void Fun_51_11(INetData data)
    {
        var reply = data.Read<WingPutoffEquipMsg_51_11>();
        if (Accepted(reply.code)) Mode.DelectEquip(reply.id);
    }

    // The forge counts its material anew either way.
    void Fun_51_12(INetData data)
    {
        // The result is dropped on purpose: code 14 makes WingEquipForgeView draw its recipe
        // again, with the held count read afresh.
        Accepted(data.Read<WingForgeEquipMsg_51_12>().code);
        Mode.DataUpdate(WingMode.UPDATE_CODE_14);
    }

    void Fun_51_13(INetData data)
    {
        var reply = data.Read<WingActivateMsg_51_13>();
        // The mode takes a list entry, so one is built with nothing but the id set.
        if (Accepted(reply.code)) Mode.UpdateWingList(new() { wingId = reply.wingId });
    }

    void Fun_51_14(INetData data)
    {
        var reply = data.Read<WingAdvanceOneKeyMsg_51_14>();
        // Repacked as the reply to a single advance, so that both ways share Advanced. The code
        // stays unset, having been checked already.
        if (Accepted(reply.code)) Advanced(new() { exp = reply.exp, grade = reply.grade, star = reply.star, isDouble = reply.isDouble });
    }

    static void Advanced(WingAdvanceMsg_51_2 result)
    {
        if (result.isDouble == 1) Nurture.ShowDoubleGain();
        Mode.UpdateJinjieMsg(result);
    }
}
