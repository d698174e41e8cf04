/*
 * Registers a handler for each server message of the camps and sends the three requests. Handlers
 * read the message and pass it to HangUpMode, whose notices the views listen to, so no view is
 * touched from here.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>Server traffic of the training camps and of the idle hunt.</summary>
[MadeAtFirstUse]
public sealed class HangUpControl : BaseControl<HangUpControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_80, Fun_8_80);
        AppNet.main.addCMD(CMD.CMD_8_81, Fun_8_81);
        AppNet.main.addCMD(CMD.CMD_8_82, Fun_8_82);
        AppNet.main.addCMD(CMD.CMD_8_83, Fun_8_83);
        AppNet.main.addCMD(CMD.CMD_8_94, Fun_8_94);
        AppNet.main.addCMD(CMD.CMD_8_95, Fun_8_95);
    }

    public void Sen_8_80() => Send(Module_8.write_8_80());

    /// <summary>
    /// The count arrives in Fun_8_82; HangUpMainView opens its tip at UPDATE_ROLECOUNT.
    /// </summary>
    public void Sen_8_82(uint mapid) => Fetch(Module_8.write_8_82(mapid));

    public void Sen_8_83(uint goodsid) => Ask(Module_8.write_8_83(goodsid));

    void Fun_8_80(INetData data) => HangUpMode.Instance.UpdateInfo(data.Read<DungeonHookMsg_8_80>());
    void Fun_8_81(INetData data) => HangUpMode.Instance.UpdateResult(data.Read<DungeonHookResultMsg_8_81>());
    void Fun_8_82(INetData data) => HangUpMode.Instance.UpdateHangUpRoleCount(data.Read<DungeonHookRoleMsg_8_82>());
    /// <summary>
    /// Only the result code is looked at; new times or rates have to come by the other messages.
    /// </summary>
    void Fun_8_83(INetData data) => Accepted(data.Read<DungeonHookEffBuyMsg_8_83>().code);
    void Fun_8_94(INetData data) => HangUpMode.Instance.UpdateHangUpExp(data.Read<DungeonHookMinuteExpMsg_8_94>());
    void Fun_8_95(INetData data) => HangUpMode.Instance.UpdateHangUpOnline(data.Read<DungeonOnlineHookMonMsg_8_95>());
}
