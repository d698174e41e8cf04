/*
 * Sends refining requests and passes the replies on. An accepted 14_3 goes to RefineMode, which
 * notifies its listeners; a refused one goes straight to RefineView.
 */
namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>Server traffic of refining. Requests count sets from 1.</summary>
[MadeAtFirstUse]
public sealed class RefineControl : BaseControl<RefineControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_14_3, FUN_14_3);
        AppNet.main.addCMD(CMD.CMD_14_35, FUN_14_35);
        AppNet.main.addCMD(CMD.CMD_14_46, FUN_14_46);
    }

    /// <summary>
    /// Sets count from 0 here, so set 0 goes out as 1; pos is sent unchanged.
    /// </summary>
    public void Request14_3(byte set, byte pos) => Send(Module_14.write_14_3((byte)(set + 1), pos));
    public void GetAddRateList() => Send(Module_14.write_14_35());
    public void Request14_46(byte pos) => Send(Module_14.write_14_46(pos));

    /// <summary>
    /// Both outcomes must reach the view: it ignores clicks until the reply clears its pending
    /// request.
    /// </summary>
    void FUN_14_3(INetData data)
    {
        var reply = data.Read<SmeltRefineMsg_14_3>();
        if (Accepted(reply.code))
        {
            AlchemyMode.Instance.DataUpdate(AlchemyMode.CheckHhhd);
            RefineMode.Instance.UpdateRefineInfo(reply);
        }
        else RefineView.Instance.Refused();
    }

    void FUN_14_35(INetData data) => RefineMode.Instance.UpdateAddRateList(data.Read<SmeltRefineAddRateMsg_14_35>().list);
    void FUN_14_46(INetData data) => Accepted(data.Read<SmeltUpgradeRefineMsg_14_46>().code);
}
