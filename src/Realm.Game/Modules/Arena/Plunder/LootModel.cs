namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>Whom the player may plunder, the opponent of the duel, and who has plundered whom.</summary>
public sealed class LootModel : BaseMode<LootModel>
{
    public const int UPDATE_LOOT_INFO = 2;
    /// <summary>For scripts: the game raises neither.</summary>
    public const int UPDATE_LOOT_RESULT = 4, UPDATE_LOOT_CHALLENGER = 5;
    public const int UPDATE_LOG_SELF = 250, UPDATE_127_15 = 251, UPDATE_LOG_OHTER = 255;

    const byte AnySex = 1, ByGuild = 1, Won = 1;
    const int NewsShown = 3;

    public ChallengeLordNewestSnatchLogMsg_127_13? cacheLog_other { get; private set; }
    public ChallengeLordSnatchLogMsg_127_8? cacheLog_self { get; private set; }
    public ChallengeLordSnatchInfoMsg_127_2? cache127_2 { get; private set; }
    public List<PChallengeLordRankRole>? kf_guild_rankRoleList { get; private set; }
    /// <summary>Of the last duel: 1 won, 0 lost.</summary>
    public uint m_lootResult;
    /// <summary>The end of the challenge, until the player is where it can be shown, and when it was told; 0 when it has been shown.</summary>
    public int time;
    public ChallengeLordResultMsg_127_14? resultInfo;
    public PlayerVo vsPlayerAttr { get; private set; } = new();
    /// <summary>A duel has been granted.</summary>
    public bool isOpen { get; private set; }
    /// <summary>The last duel that was granted is decided.</summary>
    internal bool HasResult { get; private set; }

    // ---- questions

    public List<PChallengeLordSnatch>? GetSnatchInfoList() => cache127_2?.snatchList;
    /// <param name="snatch">What the player did, or else what was done to it.</param>
    public List<PChallengeLordSnatchLog>? GetSelfInfo(bool snatch) => snatch ? cacheLog_self?.snatchLog : cacheLog_self?.snatchedLog;
    public List<PChallengeLordRankRole>? GetKFGuildRankRoleList() => kf_guild_rankRoleList;

    /// <summary>The latest news of the guild, a line each.</summary>
    public string GetOtherInfo() => string.Join('\n', (cacheLog_other?.logList ?? []).TakeLast(NewsShown).Select(Tell));

    static string Tell(PChallengeLordGuildSnatchLog log)
    {
        string by = Name(0, log.sname), of = Name(log.tid, log.tname);
        bool won = log.isWin == Won;
        return log.snatchType == ByGuild
            ? by + Word(won ? "LootModel_100" : "LootModel_200") + of + (won ? Word("LootModel_300", log.score) : Word("LootModel_400"))
            : of + Word(won ? "LootModel_500" : "LootModel_600") + by + (won ? Word("LootModel_700", log.score) : Word("LootModel_800"));

        static string Name(ulong id, string name) => $"[fff550]{UILabel.Literal(ArenaMode.GetChallengerName(AnySex, id, name))}[-]";
    }

    // ---- the duel

    /// <param name="result">1 when the opponent has fallen, 0 when the player has.</param>
    public void ChallengeResult(byte result) => LootControl.Instance.SendLootInfo(result);

    /// <summary>Whether this is the duel's first result. Both may fall by one blow, and the time may end as one falls.</summary>
    internal bool Report(byte isWin)
    {
        if (HasResult) return false;
        (HasResult, m_lootResult) = (true, isWin);
        return true;
    }

    public void UpdateChallengerInfo(PRobot robot)
    {
        UpdateVserAttr(robot);
        (isOpen, HasResult) = (true, false);
    }

    public void UpdateVserAttr(PRobot robot)
    {
        var foe = ArenaMode.FoeOf(robot)!;
        (foe.custom_icon, foe.ChangeJobLevel) = (robot.customIcon, robot.turnLvl);
        (foe.CurHp, foe.CurMp) = (foe.Hp, foe.Mp);
        vsPlayerAttr = foe;
        ArenaMode.Instance.baseVsPlayerAttr = VoUtils.ToPlayerVo(robot);
    }

    public void CheckOpenState() => isOpen = false;

    // ---- changes

    public void UpdateLootInfo(ChallengeLordSnatchInfoMsg_127_2 msg)
    {
        cache127_2 = msg;
        DataUpdate(UPDATE_LOOT_INFO);
    }

    public void LootResult(ChallengeLordSnatchResultMsg_127_4 msg) => DataUpdateWithParam(UPDATE_LOOT_RESULT, msg);

    public void UpdateMsg_127_8(ChallengeLordSnatchLogMsg_127_8 msg)
    {
        cacheLog_self = msg;
        DataUpdate(UPDATE_LOG_SELF);
    }

    public void UpdateMsg_127_13(ChallengeLordNewestSnatchLogMsg_127_13 msg)
    {
        cacheLog_other = msg;
        DataUpdate(UPDATE_LOG_OHTER);
    }

    public void UpdateMsg_127_15(ChallengeLordGuildMemberRankMsg_127_15 msg)
    {
        kf_guild_rankRoleList = msg.ranks;
        DataUpdate(UPDATE_127_15);
    }

    public override void Clear()
    {
        kf_guild_rankRoleList = null;
        base.Clear();
    }
}
