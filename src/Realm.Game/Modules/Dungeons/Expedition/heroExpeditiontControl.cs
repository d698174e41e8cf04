/*
 * Sends the expedition's requests and passes the server's answers to heroExpeditionMode, which
 * informs the views. NetListener ties each command to its handler and has to run before answers
 * can be received. The sweep and enter answers carry a code that is checked by Accepted.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>Server traffic of the heroes' expedition.</summary>
[MadeAtFirstUse]
public sealed class heroExpeditiontControl : BaseControl<heroExpeditiontControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_89, Fun_8_89);
        AppNet.main.addCMD(CMD.CMD_8_90, Fun_8_90);
        // No request in this class belongs to 8_91; its message reports how a fight ended and
        // opens the result view.
        AppNet.main.addCMD(CMD.CMD_8_91, Fun_8_91);
        AppNet.main.addCMD(CMD.CMD_8_92, Fun_8_92);
        AppNet.main.addCMD(CMD.CMD_8_93, Fun_8_93);
    }

    public void Request_8_89(ushort layer) => Send(Module_8.write_8_89(layer));
    public void Request_8_90() => Send(Module_8.write_8_90());
    public void Request_8_92(ushort layer) => Ask(Module_8.write_8_92(layer));
    public void Request_8_93(ushort layer) => Send(Module_8.write_8_93(layer));

    void Fun_8_89(INetData data) => heroExpeditionMode.Instance.UpdateInfo(data.Read<DungeonEctypeTowerInfoMsg_8_89>());
    void Fun_8_90(INetData data) => heroExpeditionMode.Instance.UpdateMaxPoss(data.Read<DungeonEctypeTowerMaxPassMsg_8_90>().maxPass);
    void Fun_8_91(INetData data) => heroExpeditionMode.Instance.UpdateResult(data.Read<DungeonEctypeTowerResultMsg_8_91>());

    void Fun_8_92(INetData data)
    {
        // A refused sweep raises no update, so open views keep showing the counters they have.
        if (Accepted(data.Read<DungeonEctypeTowerMopUpMsg_8_92>().code)) heroExpeditionMode.Instance.UpdateMopUp();
    }

    /// <summary>
    /// Only the code is checked; entering a layer changes nothing in heroExpeditionMode.
    /// </summary>
    void Fun_8_93(INetData data) => Accepted(data.Read<DungeonEctypeTowerEnterMapMsg_8_93>().code);
}
