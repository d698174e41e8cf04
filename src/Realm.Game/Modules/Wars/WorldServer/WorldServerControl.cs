/*
 * Links the server's messages to WorldServerModel. NetListener ties each command to a handler,
 * which reads the message and hands it or its list to the model; the model stores it and tells the
 * views. The request methods just send, so their results come back through these handlers.
 */
namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>Server traffic of what several realms share.</summary>
[MadeAtFirstUse]
public sealed class WorldServerControl : BaseControl<WorldServerControl>
{
    static WorldServerModel Model => WorldServerModel.Instance;

    public override void NetListener()
    {
        base.NetListener();
        AppNet.main.addCMD(CMD.CMD_174_1, Func_174_1);
        AppNet.main.addCMD(CMD.CMD_174_2, Func_174_2);
        AppNet.main.addCMD(CMD.CMD_174_3, Func_174_3);
        AppNet.main.addCMD(CMD.CMD_174_4, Func_174_4);
        AppNet.main.addCMD(CMD.CMD_174_5, Func_174_5);
        AppNet.main.addCMD(CMD.CMD_174_6, Func_174_6);
        AppNet.main.addCMD(CMD.CMD_174_7, Func_174_7);
        AppNet.main.addCMD(CMD.CMD_136_7, Func_136_7);
        AppNet.main.addCMD(CMD.CMD_174_8, Func_174_8);
        AppNet.main.addCMD(CMD.CMD_174_9, Func_174_9);
    }

    // ---- requests

    public void Init()
    {
        // Asks for the realms, the state of the boss floors and the followed bosses, which fill
        // the three caches that the model's getters read. Until the answers come those getters
        // give null or 0.
        Request_174_1();
        Request_174_2();
        Request174_7();
    }

    public void Request_174_1() => Send(Module_174.write_174_1());
    public void Request_174_2() => Send(Module_174.write_174_2());
    public void Request_Log() => Send(Module_174.write_174_3());

    /// <param name="opType">1 follows a boss, all else ends that.</param>
    public void Request_174_6(byte opType, uint bossId) => Ask(Module_174.write_174_6(opType, bossId));

    public void Request174_7() => Send(Module_174.write_174_7());

    /// <summary>For scripts: calls others to a boss.</summary>
    public void Request_136_7(byte type) => Send(Module_136.write_136_7(type));

    // ---- answers

    void Func_174_1(INetData data) => Model.UpdateMsg_174_1(data.Read<CrossServerInfoMsg_174_1>());
    void Func_174_2(INetData data) => Model.UpdateMsg_174_2(data.Read<CrossBossMsg_174_2>());
    void Func_174_3(INetData data) => Model.UpdateMsg_174_3(data.Read<CrossBossLogMsg_174_3>().logList);
    /// <summary>
    /// This list replaces the floor's counters as a whole, while 174_5 carries changes that are
    /// merged into them. The order of arrival therefore matters.
    /// </summary>
    void Func_174_4(INetData data) => Model.UpdateMsg_174_4(data.Read<CrossBossLiveInfoMsg_174_4>().list);
    void Func_174_5(INetData data) => Model.UpdateMsg_174_5(data.Read<CrossBossLiveUpdateMsg_174_5>().updateList);

    void Func_174_6(INetData data)
    {
        var msg = data.Read<CrossBossFocusMsg_174_6>();
        // The follow list changes on the server's word and not on the click, so a refused request
        // leaves it as it was.
        if (Accepted(msg.code)) Model.UpdateMsg_174_6(msg.bossId, msg.opType);
    }

    void Func_174_7(INetData data) => Model.UpdateMsg_174_7(data.Read<CrossBossFocusListMsg_174_7>());

    void Func_136_7(INetData data)
    {
        var msg = data.Read<BossAssistMsg_136_7>();
        if (Accepted(msg.code)) MessageManager.Show(Word("WorldServerControl_100"));
        // Also after a refusal: it may have come because somebody was called a moment ago.
        if (msg.type == (byte)BossRemindMode.BossType.WorldServerBoss) Model.UpdateAssistCd(msg.cd);
    }

    void Func_174_8(INetData data) => Model.UpdateMsg_174_8(data.Read<CrossBossDamageRankMsg_174_8>());
    /// <summary>
    /// The message is not read: its arrival alone ends the ranking, and the battle view goes back
    /// to its list.
    /// </summary>
    void Func_174_9(INetData data) => Model.UpdateMsg_174_9();
}
