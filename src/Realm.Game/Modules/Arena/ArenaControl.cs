/*
 * Takes the arena's messages from the server into ArenaMode and carries a duel from its start to
 * the way home. Message 19_10 stores the opponent and closes the arena windows; in the duel, a
 * death comes in through OneHeroDeath or SoloMapResult, and giving up through ChallengeFail. These
 * pass the result to the feature that owns the map, with hasReported shared between them so that a
 * second call does nothing until OnChangeScene clears it. Message 19_5 then updates rank and
 * waiting time and opens the settlement window, whose callback, EndCallBack, leaves the map.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>
/// Server traffic of the arena. Duels against a copy are fought in the client, which alone sees their end: here it is reported to the feature
/// that the map belongs to, once for each duel.
/// </summary>
public sealed class ArenaControl : BaseControl<ArenaControl>
{
    /// <summary>
    /// Won is 0, so a result must not be read as a win flag. Mining war and loot take 1 for a win,
    /// and the value is turned round for them: Won (0) goes out as 1, Lost (1) as 0.
    /// </summary>
    public const byte Won = 0, Lost = 1;

    /// <summary>A purchase that the player's diamonds are too few for.</summary>
    const ushort TooPoor = 1913;
    const string WonEffect = "30002", LostEffect = "30009";

    /// <summary>The duel on this map has its result. Both may fall by one blow, and the time may end as one falls.</summary>
    bool hasReported;

    static ArenaMode Mode => ArenaMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_19_0, Fun_19_0);
        AppNet.main.addCMD(CMD.CMD_19_1, Fun_19_1);
        AppNet.main.addCMD(CMD.CMD_19_2, Fun_19_2);
        AppNet.main.addCMD(CMD.CMD_19_3, Fun_19_3);
        AppNet.main.addCMD(CMD.CMD_19_5, Fun_19_5);
        AppNet.main.addCMD(CMD.CMD_19_8, Fun_19_8);
        AppNet.main.addCMD(CMD.CMD_19_10, Fun_19_10);
        AppNet.main.addCMD(CMD.CMD_19_11, Fun_19_11);
        AppNet.main.addCMD(CMD.CMD_19_12, Fun_19_12);
        AppNet.main.addCMD(CMD.CMD_19_13, Fun_19_13);
        AppNet.main.addCMD(CMD.CMD_19_14, Fun_19_14);
        AppNet.main.addCMD(CMD.CMD_19_15, Fun_19_15);
    }

    // ---- answers

    void Fun_19_0(INetData data)
    {
        var msg = data.Read<HeroesPanelMsg_19_0>();
        if (Accepted(msg.code)) Mode.UpdateMyArenaInfo(msg);
    }

    void Fun_19_1(INetData data) => Mode.UpdateRankInfo(data.Read<HeroesTop10Msg_19_1>().list);

    void Fun_19_2(INetData data)
    {
        var msg = data.Read<HeroesNearMsg_19_2>();
        Mode.UpdateChallengerList(msg.list, msg.oldHeroes, msg.newTarget);
    }

    void Fun_19_3(INetData data)
    {
        // The wait is set to zero here, as the new value is not read from the message.
        if (Accepted(data.Read<HeroesClearCdMsg_19_3>().code)) Mode.UpdateCD(0);
    }

    [Unregistered("attempts are bought as those of all activities are")]
    public void Fun_19_4(INetData data)
    {
        var msg = data.Read<HeroesAddTimesMsg_19_4>();
        // Tested ahead of Accepted, so that this one code leads to a question whose OK opens the
        // mall's pay page, and not down the path of other refusals.
        if (msg.code == TooPoor)
        {
            ConfirmMgr.Instance.ShowCommonAlert(Word("ArenaControl_100"), "OK_CANCEL", () => MallMainView.Instance.OpenView(MallMainView.OpenType.Pay),
                Word("ArenaControl_200"), null, Word("ConfirmView.Cancel"));
            return;
        }
        if (!Accepted(msg.code)) return;
        Mode.UpdateChallengeTimes(msg.restTimes);
        Mode.UpdateBuyTimes(msg.buyTimes);
    }

    void Fun_19_5(INetData data)
    {
        var msg = data.Read<HeroesChallengeMsg_19_5>();
        AppMap.Instance.StopAllDisplay();
        // A refused result brings no settlement window, so the player is taken out of the map
        // here; otherwise nothing in this handler would lead back.
        if (!Accepted(msg.code))
        {
            ChallengeEnd();
            return;
        }
        Mode.UpdateCD(msg.cd);
        // Rank and rewards go into Mode before the settlement window is opened below.
        Mode.UpdateMyRank(msg.result, msg.pos, msg.rewardList, msg.challengeReward, msg.score, msg.rank);
        Mode.IsBattleEnd = true;
        ChallengeResultAnimCallBack();
    }

    void Fun_19_8(INetData data) => Mode.UpdateArenaRecord(data.Read<HeroesHistoryPeronalMsg_19_8>().history);

    void Fun_19_10(INetData data)
    {
        var msg = data.Read<HeroesChallengeBeginMsg_19_10>();
        if (!Accepted(msg.code)) return;
        // The opponent's attributes must be in Mode before the fight view draws them. The attempt
        // is counted off only for a challenge that was accepted.
        Mode.UdpateMiningVserAttr(msg.vsInfo);
        Mode.SubChallengeTimes();
        StartChallenge();
    }

    void Fun_19_11(INetData data) => Mode.ShowHeroesNewBeChallenged(data.Read<HeroesNewBeChallengedMsg_19_11>());
    /// <summary>
    /// This list comes without a beaten rival: null and 0 stand where 19_2 passes oldHeroes and
    /// newTarget.
    /// </summary>
    void Fun_19_12(INetData data) => Mode.UpdateChallengerList(data.Read<HeroesGetPosInfoMsg_19_12>().list, null, 0);
    void Fun_19_13(INetData data) => Mode.UpdateHeroesScoreRank(data.Read<HeroesScoreRankMsg_19_13>());
    void Fun_19_14(INetData data) => Mode.UpdateHeroesScoreLastRank(data.Read<HeroesScoreRankLastMsg_19_14>());
    void Fun_19_15(INetData data) => Accepted(data.Read<HeroesRefreshMsg_19_15>().code);

    // ---- the end of a duel

    /// <summary>The player has come to another map, and may fight a duel there.</summary>
    public void OnChangeScene() => hasReported = false;

    /// <summary>Of anybody who looks like a player.</summary>
    public void OneHeroDeath(RoleDisplay display) => SoloMapResult(display.ID == MeVo.instance.Id ? Lost : Won);

    /// <summary>One of the two has fallen.</summary>
    public void SoloMapResult(byte result)
    {
        // A later blow, or the time running out after one, ends here and sends nothing more.
        if (hasReported) return;
        var map = MapParser.Instance;
        // Set before the result is handed on, and taken back in the last branch: a death on a map
        // that is none of these must not use up the report of a duel.
        hasReported = true;
        if (map.IsSoloMap) Mode.SendChallengeResult(result);
        else if (map.ISContestMap) ContestControl.Instance.Request172_2(result);
        else if (map.MapId == MapTypeConst.MiningWarBattleMap) ReportMiningDuel(won: result != Lost);
        else if (MeVo.instance.mapId == MapTypeConst.ChallengeLootScore) LootModel.Instance.ChallengeResult(result == Won ? (byte)1 : (byte)0);
        else if (map.Is3_10) BraveChallengeControl.Instance.Request_169_5(result);
        else hasReported = false;
    }

    /// <summary>The player gives up, or the time is over.</summary>
    public void ChallengeFail()
    {
        // Comes before the guard, so that time runs again even when the result has already gone
        // out.
        Platform.Clocks.Scale = 1;
        if (hasReported) return;
        hasReported = true;
        uint map = MeVo.instance.mapId;
        // These maps are not the same set as in SoloMapResult: the king war is only here, while
        // loot and Is3_10 are only there. A caller has to pick the method that knows its map, as
        // ArenaFightView.Surrender does.
        if (map == MapTypeConst.ARENA_MAP) Mode.SendChallengeResult(Lost);
        else if (MapParser.Instance.ISContestMap) ContestControl.Instance.Request172_2(Lost);
        else if (map == MapTypeConst.KINGWAR_MAP) KingWarControl.Instance.Send_155_10(Lost);
        else if (map == MapTypeConst.MiningWarBattleMap) ReportMiningDuel(won: false);
        else hasReported = false;
    }

    static void ReportMiningDuel(bool won)
    {
        var (mine, isWin) = (MiningWarMode.Instance, won ? (byte)1 : (byte)0);
        // A pillage is named by its target alone; the other kind of duel also sends the replay id.
        if (mine.isPillage) MiningWarControl.Instance.Sen_160_6(mine.targetId, isWin);
        else MiningWarControl.Instance.Sen_160_8(mine.targetId, mine.replayId, isWin);
    }

    // ---- the way back

    /// <summary>For scripts: shows the word before the window of results.</summary>
    public void ReciveChallengeResult(byte result) =>
        EffectMgr.Instance.CreateUIEffect(result == Won ? WonEffect : LostEffect, Vector3.Zero, ChallengeResultAnimCallBack, priority: Priority.UIObj);

    /// <summary>
    /// The settlement window gets EndCallBack as its callback, and the way out of the map hangs on
    /// that.
    /// </summary>
    public void ChallengeResultAnimCallBack() => SettlementView.Instance.OpenView(EndCallBack, SettlementView.OpenType.Arena);

    public void EndCallBack()
    {
        // A player with no HP left goes back to the city through the revive path of CopyFailView;
        // one still standing applies to quit the copy. Both ways close the fight view, and both
        // mark the pet data to be fetched again.
        if (MeVo.instance.CurHp != 0) ChallengeEnd();
        else
        {
            CopyFailView.Instance.ReviveReturnCity();
            ArenaFightView.Instance.CloseView();
        }
        PetMode.Instance.needGetMainInfo = true;
    }

    public void ChallengeEnd()
    {
        CopyMode.Instance.ApplyQuitCopy();
        ArenaFightView.Instance.CloseView();
    }

    public void StartChallenge() => CloseArenaView();

    public void CloseArenaView()
    {
        ArenaMainView.Instance.CloseView();
        ArenaRankView.Instance.CloseView();
        ArenaRecordView.Instance.CloseView();
        ArenaView.Instance.CloseView();
    }
}
