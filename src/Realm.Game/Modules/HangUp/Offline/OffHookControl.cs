/*
 * Sends the requests of the offline hunt and passes the answers to OffHookMode, which keeps the
 * account and raises the events for the windows. A full account (3_57) can also make the mode
 * bring up OffHookTip.
 */
namespace Realm.Game.Modules.HangUp.Offline;

/// <summary>Server traffic of the hunt that goes on while the player is away.</summary>
[MadeAtFirstUse]
public sealed class OffHookControl : BaseControl<OffHookControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_3_56, Fun_3_56);
        AppNet.main.addCMD(CMD.CMD_3_57, Fun_3_57);
        AppNet.main.addCMD(CMD.CMD_3_60, Fun_3_60);
        AppNet.main.addCMD(CMD.CMD_3_76, Fun_3_76);
    }

    public void RequsetOffHookInfo() => Send(Module_3.write_3_57());
    public void RequestGetGoods() => Send(Module_3.write_3_60());
    public void OffTimeIsRemind(bool isRemind) => Send(Module_3.write_3_61(isRemind));
    public void RequestGetActionGoods(ushort lvl) => Send(Module_3.write_3_76(lvl));

    void Fun_3_56(INetData data) => OffHookMode.Instance.UpdateHook(data.Read<RoleOffHookUpdateMsg_3_56>().time);
    void Fun_3_57(INetData data) => OffHookMode.Instance.UpdateInfo(data.Read<RoleOffHookInfoMsg_3_57>());

    /// <summary>
    /// Once accepted, the goods are cleared, and the event of that closes OffHookTip.
    /// </summary>
    void Fun_3_60(INetData data)
    {
        if (Accepted(data.Read<RoleGetOffHookRewardMsg_3_60>().code)) OffHookMode.Instance.DeleteGoods();
    }

    /// <summary>
    /// The reply only goes through Accepted; the account isn't changed here.
    /// </summary>
    void Fun_3_76(INetData data) => Accepted(data.Read<RoleGetOffHookActiveRewardMsg_3_76>().code);
}
