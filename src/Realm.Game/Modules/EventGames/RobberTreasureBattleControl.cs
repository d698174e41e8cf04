/*
 * Ties seven server messages to their handlers in NetListener. Each handler reads its message and
 * passes it on: 4_64 goes to NpcMgr, the others to RobberTreasureBattleMode, which keeps the state
 * and tells the views. The two answers that carry a code, 139_2 and 139_4, must pass Accepted
 * first.
 */
namespace Realm.Game.Modules.EventGames;

/// <summary>Server traffic of the balloons and the robbers' gifts, and three messages of the map for whoever listens to the Mode.</summary>
public sealed class RobberTreasureBattleControl : BaseControl<RobberTreasureBattleControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_139_1, Fun_139_1);
        AppNet.main.addCMD(CMD.CMD_139_2, Fun_139_2);
        AppNet.main.addCMD(CMD.CMD_139_3, Fun_139_3);
        AppNet.main.addCMD(CMD.CMD_139_4, Fun_139_4);
        AppNet.main.addCMD(CMD.CMD_4_58, Fun_4_58);
        AppNet.main.addCMD(CMD.CMD_4_63, Fun_4_63);
        AppNet.main.addCMD(CMD.CMD_4_64, Fun_4_64);
    }

    /// <summary>The player has touched a balloon. Each balloon tells so once; the server decides whose it is.</summary>
    public void SendBreakBalloonInfo(ushort id) => Send(Module_139.write_139_2(id));

    /// <summary>
    /// Asks for the gift with this number; Fun_139_4 takes the answer.
    /// </summary>
    public void Send_139_4(uint id) => Ask(Module_139.write_139_4(id));

    public void Fun_139_1(INetData data) => RobberTreasureBattleMode.Instance.StartBubbleDrop(data.Read<BubbleBossBubbleMsg_139_1>());

    public void Fun_139_2(INetData data)
    {
        var caught = data.Read<BubbleBossBubbleCatchMsg_139_2>();
        // A refused catch changes nothing here, so the balloon stays on the map.
        if (Accepted(caught.code)) RobberTreasureBattleMode.Instance.DestroyBubble(caught);
    }

    /// <summary>
    /// The list replaces the one held before; an empty one takes the robber off the main screen.
    /// </summary>
    public void Fun_139_3(INetData data) => RobberTreasureBattleMode.Instance.UpdateGift(data.Read<BubbleBossHpRateRewardsMsg_139_3>().list);

    public void Fun_139_4(INetData data)
    {
        var claimed = data.Read<BubbleBossGetHpRateRewardsMsg_139_4>();
        if (Accepted(claimed.code)) RobberTreasureBattleMode.Instance.RemoveGift(claimed.id);
    }

    public void Fun_4_58(INetData data) => RobberTreasureBattleMode.Instance.UpdateMapPhase(data.Read<MapPhaseMsg_4_58>());

    public void Fun_4_63(INetData data) =>
        RobberTreasureBattleMode.Instance.UpdateMapDungeonForenotice(data.Read<MapDungeonForenoticeMsg_4_63>());

    public void Fun_4_64(INetData data)
    {
        var npc = data.Read<MapNpcUpdateMsg_4_64>();
        // NpcMgr looks the NPC up by text, so id 7 goes in as "7".
        NpcMgr.Instance.UpdateNPCState($"{npc.id}", npc.state);
    }
}
