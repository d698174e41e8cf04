namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What the player and the guild have found in the secret area, what is being fought, and the rankings of the event.</summary>
public sealed class GuildSecretAreaNewMode : BaseMode<GuildSecretAreaNewMode>
{
    public const int UPDATE_INFO = 1, UPDATE_ADDLISTINFO = 2, UPDATE_AUCTIONINFO = 3, UPDATE_PERSONRANK = 4, UPDATE_GUILDRANK = 5,
        UPDATE_GUILDINRANK = 6, UPDATE_LISTINFO = 7, UPDATE_GUILDELITEBOSS = 8, UPDATE_GUILDLOG = 9;

    const uint OwnEvent = 651, EventOfRealms = 652;
    const byte Changed = 1, Gone = 2, Shared = 3, Scored = 4;
    /// <summary>Seconds before its start from which an event counts as open, as everywhere.</summary>
    const int Early = 5;

    bool _showTips;

    /// <summary>The server's second from which the player may call for help again; -1 once that was noticed.</summary>
    public int forHelpCD;

    public byte remainTimes;
    /// <summary>The next exploration waits for this second.</summary>
    public uint cd;
    public byte fightTimes;
    public uint personalScore;
    /// <summary>The player has explored today.</summary>
    public bool isExplore;

    public List<PGuildAdventure> personalAdventure = [], guildAdventure = [];
    /// <summary>Found since the lists last came.</summary>
    public List<PGuildAdventure> newAdventure = [];

    /// <summary>The guild's boss that the player fights, or is inspired for.</summary>
    public PGuildAdventure? CurChallengeAdventure;
    /// <summary>Any other monster that the player fights.</summary>
    public PGuildAdventure? ChallengeGuildAdventure;
    /// <summary>What the last message has changed; nothing once it is gone.</summary>
    public PGuildAdventure? UpdatepGuildAdventure;

    /// <summary>Until the first answer, or the first map, there may be somebody of whom nothing is known.</summary>
    PlayerVo? _guildSecretAreaPlayerAttr = new();
    bool knowsPlayer;
    int endCheck;

    public bool ActivityIsOpen, crossrverActivityIsOpen;
    public List<PGuildMysteryRoleRank> PresonRankInfo = [], GuildInRankInfo = [];
    public List<PGuildMysteryGuildRank> GuildRankInfo = [];
    public GuildMysteryUpdateGuildEliteBossMsg_177_8? GuildEliteBossMsg;
    public List<PGuildMysteryLog> logList = [];

    // ---- questions

    public override bool ShowTips => _showTips;

    /// <summary>The player fights for an adventure, not on a floor below the hall.</summary>
    public bool ShowChallengeAdventure => !GuildMode.Instance.IsSAreaMap(MapParser.Instance.MapId) && (ChallengeGuildAdventure != null || _guildSecretAreaPlayerAttr != null);

    /// <summary>A copy of the guildmate for whom the player fights: it stands at the player's side.</summary>
    public PlayerVo? guildSecretAreaPlayerAttr => _guildSecretAreaPlayerAttr;
    /// <summary>The same, once it can be made.</summary>
    public PlayerVo? Companion => knowsPlayer ? _guildSecretAreaPlayerAttr : null;

    /// <summary>An adventure as it stands now.</summary>
    public PGuildAdventure? Find(uint id) => Lists.Select(list => list.Find(one => one.id == id)).FirstOrDefault(static one => one != null);

    IEnumerable<List<PGuildAdventure>> Lists => [guildAdventure, personalAdventure, newAdventure];

    /// <summary>
    /// The guild's bosses first, then by kind; of monsters the weakest stand first, of other finds the latest. A common monster comes before an
    /// elite boss, a rare one behind it.
    /// </summary>
    public int Sort(PGuildAdventure o1, PGuildAdventure o2)
    {
        var (one, other) = (o1.Kind, o2.Kind);
        if (one == AdventureType.guildEliteBoss && other == one) return o1.id.CompareTo(o2.id);
        if (one == AdventureType.guildEliteBoss) return -1;
        if (other == AdventureType.guildEliteBoss) return 1;
        return (one, other) switch
        {
            (AdventureType.commonBoss, AdventureType.eliteBoss) => o1.IsCommon ? -1 : 1,
            (AdventureType.eliteBoss, AdventureType.commonBoss) => o2.IsCommon ? 1 : -1,
            _ when one != other => one.CompareTo(other),
            (AdventureType.treasure or AdventureType.luckyBag, _) => o2.id.CompareTo(o1.id),
            _ => o1.MonsterRow.Power().CompareTo(o2.MonsterRow.Power()),
        };
    }

    // ---- changes

    void UpdateTips() => _showTips = ActivityIsOpen && fightTimes != 0 || remainTimes != 0;

    public void UpdateInfo(GuildMysteryInfoMsg_177_1 msg)
    {
        newAdventure.Clear();
        (isExplore, remainTimes, cd, fightTimes, personalScore) = (msg.isExplore, msg.remainTimes, msg.cd, msg.fightTimes, msg.personalScore);
        (personalAdventure, guildAdventure) = (msg.personalAdventure, msg.guildAdventure);
        personalAdventure.StableSort(Sort);
        guildAdventure.StableSort(Sort);
        UpdateTips();
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateGuildAdventureInfo(GuildMysteryExploreMsg_177_2 msg)
    {
        (cd, remainTimes) = (msg.cd, msg.remainTimes);
        UpdateTips();
        newAdventure.AddRange(msg.guildAdventure);
        newAdventure.StableSort(static (one, other) => other.id.CompareTo(one.id));
        DataUpdate(UPDATE_ADDLISTINFO);
    }

    public void UpdateAuctionInfo(GuildMysteryDoMsg_177_3 msg)
    {
        (_guildSecretAreaPlayerAttr, knowsPlayer) = (VoUtils.ToPlayerVo(msg.robot.FirstOrDefault()), true);
        DataUpdate(UPDATE_AUCTIONINFO);
    }

    public void UpdateGuildAdventureSomeInfo(GuildMysteryAdventureUpdateMsg_177_7 msg)
    {
        switch (msg.type)
        {
            case Changed: msg.guildAdventure.ForEach(Replace); break;
            case Gone: msg.guildAdventure.ForEach(Remove); break;
            case Shared:
                guildAdventure.AddRange(msg.guildAdventure);
                foreach (var shared in msg.guildAdventure) RemoveFrom(personalAdventure, shared.id);
                break;
            case Scored: personalScore = msg.score; break;
        }
        DataUpdate(UPDATE_LISTINFO);
    }

    void Replace(PGuildAdventure changed)
    {
        foreach (var list in Lists)
            if (list.FindIndex(one => one.id == changed.id) is >= 0 and var at) (list[at], UpdatepGuildAdventure) = (changed, changed);
    }

    void Remove(PGuildAdventure gone)
    {
        foreach (var list in Lists)
            if (RemoveFrom(list, gone.id) && UpdatepGuildAdventure?.id == gone.id) UpdatepGuildAdventure = null;
    }

    static bool RemoveFrom(List<PGuildAdventure> list, uint id)
    {
        int at = list.FindIndex(one => one.id == id);
        if (at >= 0) list.RemoveAt(at);
        return at >= 0;
    }

    public void UpdateGuildMysteryRoleRank(GuildMysteryRoleRankMsg_177_4 msg)
    {
        PresonRankInfo = msg.rankInfo;
        DataUpdate(UPDATE_PERSONRANK);
    }

    public void UpdateGuildMysteryGuildRank(GuildMysteryGuildRankMsg_177_5 msg)
    {
        GuildRankInfo = msg.rankInfo;
        DataUpdate(UPDATE_GUILDRANK);
    }

    public void UpdateGuildMysteryGuildInRank(GuildMysteryGuildInRankMsg_177_6 msg)
    {
        GuildInRankInfo = msg.rankInfo;
        DataUpdate(UPDATE_GUILDINRANK);
    }

    public void UpdateGuildEliteBossMsg(GuildMysteryUpdateGuildEliteBossMsg_177_8 msg)
    {
        GuildEliteBossMsg = msg;
        DataUpdate(UPDATE_GUILDELITEBOSS);
    }

    public void UpdateGuildMysteryLog(GuildMysteryLogMsg_177_9 msg)
    {
        logList = msg.logList;
        DataUpdate(UPDATE_GUILDLOG);
    }

    /// <summary>Where both events are named, the later one decides.</summary>
    public void UpdateActivityState(List<PActivityStatus> activityList)
    {
        ActivityIsOpen = crossrverActivityIsOpen = false;
        int now = ServerTime.Instance.Timestamp;
        uint ends = 0;
        foreach (var status in activityList.Where(static status => status.actId is OwnEvent or EventOfRealms))
        {
            bool runs = status.startTime <= now + Early && now < status.endTime;
            if (runs) ends = ends == 0 ? status.endTime : Math.Min(ends, status.endTime);
            if (status.actId == OwnEvent) ActivityIsOpen = runs;
            else ActivityIsOpen = crossrverActivityIsOpen = runs && OpenLevelLimitManager.CheckOpenState((int)EventOfRealms);
        }
        // The server's clock is a moment ahead: what has just ended there goes on here until then.
        Platform.Timers.Cancel(endCheck);
        if (ends != 0) endCheck = Main.Session.After(ends - now, LookAgain);
        UpdateTips();
        DataUpdate(UPDATE_INFO);
    }

    [OutlivesWindow]
    void LookAgain() => UpdateActivityState(ExperienceMode.Instance.activityList);

    /// <summary>
    /// After a new sign-in in the middle of a fight only its monster tells which one it is.
    /// </summary>
    /// <returns>That has just become clear.</returns>
    public bool RecallFight()
    {
        if (CurChallengeAdventure != null || ShowChallengeAdventure || !MapParser.Instance.Is2_42 || GuildMode.Instance.IsSAreaMap(MapParser.Instance.MapId)) return false;
        foreach (var monster in AppMap.Instance.monsterList)
        {
            var fight = Lists.Select(list => list.Find(one => one.Kind is not (AdventureType.treasure or AdventureType.luckyBag)
                && one.MonsterRow is { } row && row.id == monster.MonsterVo?.monsterId)).FirstOrDefault(static one => one != null);
            if (fight == null) continue;
            if (fight.Kind == AdventureType.guildEliteBoss) CurChallengeAdventure = fight;
            else ChallengeGuildAdventure = fight;
            return true;
        }
        return false;
    }

    /// <summary>The player has come to a map and has seen what follows the last one: no fight of the area goes on elsewhere.</summary>
    public void ForgetFight()
    {
        _guildSecretAreaPlayerAttr = Companion;
        if (MapParser.Instance.Is2_42 && !GuildMode.Instance.IsSAreaMap(MapParser.Instance.MapId)) return;
        (ChallengeGuildAdventure, CurChallengeAdventure, _guildSecretAreaPlayerAttr) = (null, null, null);
    }
}
