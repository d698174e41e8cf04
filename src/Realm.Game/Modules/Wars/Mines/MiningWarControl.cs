/*
 * Sends the quarry's requests and passes the server's answers on to MiningWarMode, which stores
 * them and tells the windows. NetListener ties each command to its handler and must run before
 * answers can arrive. Answers with a code reach the mode when Accepted agrees; lists, logs and
 * states are passed on as they come. A duel takes two exchanges: the first brings the opponent,
 * the second reports the outcome and brings the result.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>Server traffic of the quarry: the player's own digs, robberies, and what is taken back.</summary>
public sealed class MiningWarControl : BaseControl<MiningWarControl>
{
    const byte AsksForHelp = 0, IsSettled = 1, HasHelpedEnough = 2;

    static MiningWarMode Mode => MiningWarMode.Instance;

    /// <summary>
    /// Commands 1, 4, 10 to 13, 15 and 18 have no request in this class; their handlers take what
    /// the server sends.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_160_1, Fun_160_1);
        AppNet.main.addCMD(CMD.CMD_160_2, Fun_160_2);
        AppNet.main.addCMD(CMD.CMD_160_3, Fun_160_3);
        AppNet.main.addCMD(CMD.CMD_160_4, Fun_160_4);
        AppNet.main.addCMD(CMD.CMD_160_5, Fun_160_5);
        AppNet.main.addCMD(CMD.CMD_160_6, Fun_160_6);
        AppNet.main.addCMD(CMD.CMD_160_7, Fun_160_7);
        AppNet.main.addCMD(CMD.CMD_160_8, Fun_160_8);
        AppNet.main.addCMD(CMD.CMD_160_9, Fun_160_9);
        AppNet.main.addCMD(CMD.CMD_160_10, Fun_160_10);
        AppNet.main.addCMD(CMD.CMD_160_11, Fun_160_11);
        AppNet.main.addCMD(CMD.CMD_160_12, Fun_160_12);
        AppNet.main.addCMD(CMD.CMD_160_13, Fun_160_13);
        AppNet.main.addCMD(CMD.CMD_160_14, Fun_160_14);
        AppNet.main.addCMD(CMD.CMD_160_15, Fun_160_15);
        AppNet.main.addCMD(CMD.CMD_160_16, Fun_160_16);
        AppNet.main.addCMD(CMD.CMD_160_17, Fun_160_17);
        AppNet.main.addCMD(CMD.CMD_160_18, Fun_160_18);
    }

    // ---- requests

    /// <param name="opType">1 hires the best at once.</param>
    public void Sen_160_2(byte opType) => Ask(Module_160.write_160_2(opType));
    public void Sen_160_3() => Ask(Module_160.write_160_3());
    public void Sen_160_5(ulong targetId) => Ask(Module_160.write_160_5(targetId));
    /// <summary>
    /// The outcome of a robbery. Its answer, Fun_160_6, either shows a result or leads off the duel
    /// map.
    /// </summary>
    public void Sen_160_6(ulong targetId, byte isWin) => Send(Module_160.write_160_6(targetId, isWin));
    public void Sen_160_7(ulong targetId, ulong replayId) => Ask(Module_160.write_160_7(targetId, replayId));
    /// <summary>
    /// Needs the replay id besides the target, which is why the mode keeps both from the answer to
    /// Sen_160_7.
    /// </summary>
    public void Sen_160_8(ulong targetId, ulong replayId, byte isWin) => Send(Module_160.write_160_8(targetId, replayId, isWin));

    /// <param name="opType">0 asks what the dig has brought, 1 collects it.</param>
    /// <param name="accepted">Runs when the server has agreed.</param>
    public void Sen_160_9(byte opType, Action? accepted = null)
    {
        // The accepted action is not passed on here, so it runs for no mere question, whatever the
        // caller gives.
        if (opType == 0) Fetch(Module_160.write_160_9(opType));
        else Ask(Module_160.write_160_9(opType), accepted);
    }

    public void Sen_160_14(ulong replayId) => Ask(Module_160.write_160_14(replayId));

    /// <summary>Takes back what was robbed from somebody. For the player's own loss the fight begins at once; others are asked about first.</summary>
    public void Sen_160_16(ulong targetId, ulong replayId)
    {
        // The longer way goes through Fun_160_16, where the player's consent leads to Sen_160_7
        // with the same two ids.
        if (targetId == MeVo.instance.Id) Sen_160_7(targetId, replayId);
        else Ask(Module_160.write_160_16(targetId, replayId));
    }

    public void Sen_160_17() => Send(Module_160.write_160_17());

    // ---- answers

    void Fun_160_1(INetData data) => Mode.UpdateInfo(data.Read<MiningWarInfoMsg_160_1>());

    void Fun_160_2(INetData data)
    {
        var msg = data.Read<MiningWarUpMinerMsg_160_2>();
        // A refusal leaves the level and wish in the mode as they were.
        if (Accepted(msg.code)) Mode.UpdateDisTimes(msg);
    }

    void Fun_160_3(INetData data)
    {
        var msg = data.Read<MiningWarDigMsg_160_3>();
        // Sets the digs left and the finish time together, and takes the marks off the foremen.
        if (Accepted(msg.code)) Mode.UpdateDig(msg);
    }

    /// <summary>
    /// The mode removes the old diggers from the map before it places the new ones, so a repeated
    /// list does not double them.
    /// </summary>
    void Fun_160_4(INetData data) => Mode.UpdateMinerList(data.Read<MiningWarMinerListMsg_160_4>());

    void Fun_160_5(INetData data)
    {
        var msg = data.Read<MiningWarPillageMsg_160_5>();
        // Stores the opponent and the target and marks the duel as a robbery. No update is raised,
        // so open windows hear nothing yet.
        if (Accepted(msg.code)) Mode.UpdatePillageInfo(msg);
    }

    void Fun_160_6(INetData data)
    {
        var msg = data.Read<MiningWarPillageResultMsg_160_6>();
        // Whoever has given up is not beaten any further.
        if (MiningWarMode.IsAtDuel) AppMap.Instance.StopAllDisplay();
        // An accepted result raises UPDATE_PILLAGE_RESULT, and the battle window's sheet then
        // leads the player out. A refused one raises nothing, so the way out has to be taken here.
        if (Accepted(msg.code)) Mode.UpdatePillageResult(msg);
        else LeaveDuel();
    }

    void Fun_160_7(INetData data)
    {
        var msg = data.Read<MiningWarSeizeBackMsg_160_7>();
        if (Accepted(msg.code)) Mode.UpateSeizeBack(msg);
    }

    void Fun_160_8(INetData data)
    {
        var msg = data.Read<MiningWarSeizeBackResultMsg_160_8>();
        // Stops the fighters before the code is looked at, so that they stand still after a
        // refusal too.
        if (MiningWarMode.IsAtDuel) AppMap.Instance.StopAllDisplay();
        if (Accepted(msg.code)) Mode.UpdateSeizeBackResult(msg);
        else LeaveDuel();
    }

    /// <summary>There is no result to lead away from the map, whose own button would only report the end once more.</summary>
    static void LeaveDuel()
    {
        // The answer may come after the player has left the map; the end is then not reported.
        if (MiningWarMode.IsAtDuel) ArenaControl.Instance.ChallengeEnd();
    }

    void Fun_160_9(INetData data)
    {
        var msg = data.Read<MiningWarRewardMsg_160_9>();
        // An answer with opType 1 also sets the finish time to NoDig, which turns the windows from
        // a finished dig to none.
        if (Accepted(msg.code)) Mode.UdpateRewardInfo(msg);
    }

    void Fun_160_10(INetData data) => Mode.UpdatePillageLog(data.Read<MiningWarPillagedLogMsg_160_10>());
    void Fun_160_11(INetData data) => Mode.UpdateReplay(data.Read<MiningWarReplayMsg_160_11>());
    void Fun_160_12(INetData data) => Mode.UpdateAddMinerList(data.Read<MiningWarAddMinerMsg_160_12>().add);
    /// <summary>
    /// Ids the mode does not know are skipped, and the list update is raised all the same.
    /// </summary>
    void Fun_160_13(INetData data) => Mode.UpdateDelMinerList(data.Read<MiningWarDelMinerMsg_160_13>().del);

    void Fun_160_14(INetData data)
    {
        if (Accepted(data.Read<MiningWarInviteHelpMsg_160_14>().code)) MessageManager.Show(Word("MiningWarControl_400"));
    }

    /// <summary>
    /// Changes nothing but the finish time, yet that decides whether the windows show a running,
    /// finished or missing dig.
    /// </summary>
    void Fun_160_15(INetData data) => Mode.UpdateState(data.Read<MiningWarStateMsg_160_15>());

    void Fun_160_16(INetData data)
    {
        var msg = data.Read<MiningWarAssistStateMsg_160_16>();
        switch (msg.state)
        {
            // When FetchesLater returns true, the question is not shown now and the request is
            // left to it as an action. This case must stay above the plain one, which would
            // otherwise catch every such state.
            case AsksForHelp when Unasked.FetchesLater(() => Sen_160_16(msg.targetId, msg.replayId)): break;
            case AsksForHelp:
                ConfirmMgr.Instance.ShowOkCancelAlert(
                    Word("MiningWarControl_100", UILabel.Literal(msg.assistName), UILabel.Literal(msg.targetName), msg.point, msg.count),
                    ConfirmCommands.OK_CANCEL, () => Sen_160_7(msg.targetId, msg.replayId));
                break;
            case IsSettled: MessageManager.Show(Word("MiningWarControl_200")); break;
            case HasHelpedEnough: MessageManager.Show(Word("MiningWarControl_300")); break;
        }
    }

    /// <summary>
    /// Stored without an update, so a window sees the new count when it next reads it.
    /// </summary>
    void Fun_160_17(INetData data) => Mode.UpdateMiningWarCount(data.Read<MiningWarAssistInfoMsg_160_17>());
    /// <summary>
    /// Goes straight to its window; the mode keeps nothing of it.
    /// </summary>
    void Fun_160_18(INetData data) => MineAssistTipView.Instance.OpenView(data.Read<MiningWarAssistTipsMsg_160_18>());
}
