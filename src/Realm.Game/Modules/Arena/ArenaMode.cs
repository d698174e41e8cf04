namespace Realm.Game.Modules.Arena;

/// <summary>
/// The ladder of the arena as the server tells of it: the player's standing, whom they may challenge, and how it went. The opponent of every
/// duel that the client fights by itself lies here, too.
/// </summary>
public sealed partial class ArenaMode : BaseMode<ArenaMode>
{
    public const int UPDATE_ARENA = 1, UPDATE_CHALLENGERLIST = 2, UPDATE_ARENA_RANK = 3, UPDATE_CHALLENG_TIMES = 4, UPDATE_CD = 5;
    /// <summary>For scripts: the game raises neither.</summary>
    public const int UPDATE_MY_RANK = 6, UPDATE_VSER_HP_MP = 7;
    public const int UPDATE_ARENA_RECORD = 8, UPDATE_MY_BEST_RANK = 9, UPDATE_RED_POINT = 10;
    /// <summary>Whether others have challenged the player since the records were last read.</summary>
    public const int UPDATE_HISTORY = 11;
    public const int UPDATE_HeroesScoreRank = 13, UPDATE_HeroesScoreRankLast = 14;

    const uint CountdownSeconds = 3;
    const int OpensAbove = 36;
    const float GuideDelay = 0.5f;
    /// <summary>Its player has something else to do in town.</summary>
    const uint QuestOfTown = 100061;
    const byte CampsApart = 2;

    // ---- the player

    public ArenaVo myArenaVo { get; } = new();
    public uint myRank => myArenaVo.rank;
    uint _lastRank;
    /// <summary>The place before the last duel.</summary>
    public uint lastRank => _lastRank == 0 ? myArenaVo.rank : _lastRank;
    /// <summary>Of the last duel.</summary>
    public bool IsGetNewBestRank { get; private set; }
    public bool IsGetNewRank { get; private set; }

    uint _remainCDTime;
    int countdown;
    bool _arenaRedPoint;

    /// <summary>A challenge can be made now.</summary>
    public bool ArenaRedPoint
    {
        get => _arenaRedPoint;
        set
        {
            _arenaRedPoint = value;
            DataUpdate(UPDATE_RED_POINT);
        }
    }

    // ---- whom they may challenge

    /// <summary>The weakest first.</summary>
    public List<ChallengerVo> challengerList { get; } = [];
    /// <summary>Which of them, counted from 1, has just taken the place of <see cref="oldTarget"/>, who was beaten.</summary>
    public byte newTarget;
    public ChallengerVo? oldTarget;
    /// <summary>Which of them was chosen, counted from 0.</summary>
    public int selectHeroSub { get; set; }

    // ---- a duel

    /// <summary>The opponent, as the fight leaves it, and without anything that the fight does to it.</summary>
    public PlayerVo? vsPlayerAttr { get; set; } = new();
    public PlayerVo? baseVsPlayerAttr { get; set; }
    public RoleDisplay? challenger { get; private set; }
    public bool IsBattleEnd { get; set; }
    /// <summary>The countdown before the duel is over.</summary>
    public bool _isStarted { get; private set; }
    /// <summary>The window opens again in town; with the second also for beginners, and their guide goes on.</summary>
    public bool showArenaView, showCharge;

    // ---- requests

    public void ApplyArenaInfo() => Send(Module_19.write_19_0());
    public void ApplyRankInfo() => Fetch(Module_19.write_19_1());
    public void ApplyClearCD() => Ask(Module_19.write_19_3());
    public void ApplyStartChallenge(ulong challengerId, ushort challengerRank) => Ask(Module_19.write_19_10(challengerId, challengerRank));
    public void ApplyArenaRankingInfo() => Fetch(Module_19.write_19_13(CurPage));
    public void ApplyArenaLastRankingInfo() => Fetch(Module_19.write_19_14(CurPage));
    public void ApplyFresh() => Ask(Module_19.write_19_15());

    public void ApplyArenaRecord()
    {
        Send(Module_19.write_19_8());
        isShowHistoryRed = false;
        DataUpdate(UPDATE_HISTORY);
    }

    /// <param name="result">0 won, 1 lost.</param>
    public void SendChallengeResult(byte result)
    {
        Send(Module_19.write_19_5(result));
        MapControl.Instance.CanChangeBody = false;
        foreach (var pet in PetMode.Instance.EmbattlePets) pet.pPet?.reviveTime = 0;
    }

    public void OnPlayAreanGuide()
    {
        ApplyArenaInfo();
        ApplyArenaRankingInfo();
    }

    // ---- what the server tells

    public void UpdateMyArenaInfo(HeroesPanelMsg_19_0 msg)
    {
        var me = myArenaVo;
        (me.rank, me.challengeRemainTimes, me.cd) = (msg.pos, msg.restTimes, msg.cd);
        ChallengeCDTime(msg.cd);
        (me.win, me.bestRank, me.buyTimes, me.score, me.dan, me.LastDan, me.seasonTime) =
            (msg.win, msg.best, msg.buyTimes, msg.score, msg.rank, msg.lastRank, msg.seasonTime);
        GetAwardByRank(me.rank, out me.rankAwardId);
        DataUpdate(UPDATE_ARENA);
    }

    public void UpdateCD(uint newCD)
    {
        myArenaVo.cd = newCD;
        ChallengeCDTime(newCD);
        DataUpdate(UPDATE_CD);
    }

    /// <summary>Counts the rest down, so that the dot lights when it is over. Each new one replaces the last.</summary>
    public void ChallengeCDTime(uint cd)
    {
        _remainCDTime = cd;
        ArenaRedPoint = cd == 0 && myArenaVo.challengeRemainTimes > 0;
        Platform.Timers.Cancel(countdown);
        countdown = cd == 0 ? 0 : Main.Session.Repeat(0, 1, (int)Math.Min(cd, int.MaxValue), () =>
        {
            _remainCDTime = _remainCDTime.Less(1);
            if (_remainCDTime == 0 && myArenaVo.challengeRemainTimes > 0) _arenaRedPoint = true;
        });
    }

    /// <summary>The rows name the last place of each band, in rising order.</summary>
    public static SysFightReward? BandOf(uint rank)
    {
        SysFightReward? band = null;
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysFightReward>())
        {
            band = row;
            if (row.rank >= rank) break;
        }
        return band;
    }

    public void GetAwardByRank(uint rank, out int rewardId) => rewardId = BandOf(rank)?.rank_award ?? 0;

    public void UpdateChallengerList(List<PHeroes> newChallengerList, List<PHeroes>? old, byte newTarget)
    {
        // The server counts in the order of its list, and the cards stand in that of their power.
        ulong target = newChallengerList.ElementAtOrDefault(newTarget - 1)?.userid ?? 0;
        challengerList.Clear();
        challengerList.AddRange(newChallengerList.Where(hero => hero.canChallenge).Select(ChallengerVo.Of));
        challengerList.StableSort(new ICChallengerVo().Compare);
        this.newTarget = target == 0 ? (byte)0 : (byte)(challengerList.FindIndex(one => one.roleId == target) + 1);
        oldTarget = newTarget != 0 && old is [var beaten, ..] ? ChallengerVo.Of(beaten) : null;
        DataUpdate(UPDATE_CHALLENGERLIST);
    }

    public void ResetOldInfo() => (newTarget, oldTarget) = (0, null);

    public void UpdateChallengeTimes(ushort restTimes)
    {
        myArenaVo.challengeRemainTimes = restTimes;
        DataUpdate(UPDATE_CHALLENG_TIMES);
    }

    public void UpdateBuyTimes(ushort times) => myArenaVo.buyTimes = times;
    public void SubChallengeTimes() => UpdateChallengeTimes((ushort)Math.Max(0, myArenaVo.challengeRemainTimes - 1));

    /// <summary>The outcome of a duel. It raises no event: the window of results comes next.</summary>
    public void UpdateMyRank(byte result, ushort newRank, List<PKeyValue> rewardList, uint reward, uint score, byte rank)
    {
        var me = myArenaVo;
        (IsGetNewBestRank, IsGetNewRank) = (newRank < (ushort)me.bestRank, newRank < (ushort)me.rank);
        (_lastRank, me.rank) = (me.rank, newRank);
        (me.challengeResult, me.reward) = (result, rewardList);
        // A new season may have begun meanwhile.
        (me.UpScore, me.score, me.dan) = (score.Less(me.score), score, rank);
        GetAwardByRank(me.rank, out me.rankAwardId);
    }

    public void UpdateMyBestRank(uint newBestRank)
    {
        myArenaVo.bestRank = newBestRank;
        DataUpdate(UPDATE_MY_BEST_RANK);
    }

    // ---- the opponent

    /// <summary>An opponent whose name, looks and job are shown as the record has them.</summary>
    public void UdpateMiningVserAttr(PRobot robot)
    {
        UpdateVserAttr(robot);
        if (vsPlayerAttr is not { } foe) return;
        (foe.Id, foe.custom_icon, foe.job, foe.sex, foe.ChangeJobLevel) = (robot.userid, robot.customIcon, robot.job, robot.sex, robot.turnLvl);
    }

    public void UpdateVserAttr(PRobot robot)
    {
        (vsPlayerAttr, baseVsPlayerAttr) = (FoeOf(robot), FoeOf(robot));
        showArenaView = true;
    }

    /// <summary>A copy of somebody, on the other side than the player.</summary>
    internal static PlayerVo? FoeOf(PRobot? robot)
    {
        var foe = VoUtils.ToPlayerVo(robot);
        foe?.fightCamp = (byte)(MeVo.instance.fightCamp + CampsApart);
        return foe;
    }

    public void CountdownArena()
    {
        _isStarted = false;
        PkStartCountdownControl.StartCountdown(CountdownSeconds, () => _isStarted = true);
    }

    public void setChallenger(RoleDisplay? roleDisplay) => challenger = roleDisplay;

    /// <summary>The player is back from a duel of the arena, and may want the next one.</summary>
    public void OnEnterCity()
    {
        bool guided = showCharge, wanted = showArenaView;
        if (!guided && !wanted) return;
        showCharge = showArenaView = false;
        if ((guided || MeVo.instance.Level > OpensAbove) && TaskModel.Instance.GetMainTaskId() != QuestOfTown) ArenaView.Instance.OpenArenaMainView();
        if (guided) Main.Session.After(GuideDelay, OpenGuide);
    }

    /// <summary>For scripts, which may lead a beginner on.</summary>
    public void OpenGuide() { }

    public override void Clear()
    {
        ResetOldInfo();
        base.Clear();
    }
}
