/*
 * Keeps the lists that the arena's windows show: the ladder, the records of duels, and the score
 * rankings of this season and the last. Each Update method takes a server message, turns it into
 * rows or fields, and then raises its event, so listeners find the data complete. The ladder and
 * the records are replaced whole, while the rankings arrive in pages that AddPage joins together.
 * The ladder and the records take their names from GetChallengerName, so a nameless opponent reads
 * the same in both.
 */
namespace Realm.Game.Modules.Arena;

// The ladder, the records of duels, and the rankings of the seasons.
partial class ArenaMode
{
    /// <summary>A line of the records.</summary>
    /// <param name="nFail">0 is a win.</param>
    public sealed record Record(int nFail, int nRank, string sTime, string sContent);

    const int Lost = 1;
    const string NameColor = "[007dfc]";

    public List<RankVo> rankList { get; } = [];
    public List<PHistory> history { get; } = [];
    public readonly List<Record> record = [];
    public bool isShowHistoryRed;

    /// <summary>This season's score and place, and the last one's with its days.</summary>
    public uint MeScore, MePos, LastStartTime, LastEndTime, LastMeScore, LastMePos;
    /// <summary>
    /// CurPage is both the highest page received and the page number that the next ranking request
    /// sends.
    /// </summary>
    public ushort CurPage, CurPageSum;
    /// <summary>Both seasons share this list.</summary>
    public List<PHeroesScoreRank> HeroesScoreRankList = [];
    /// <summary>More pages of it are to come.</summary>
    public bool isReset;

    public void UpdateRankInfo(List<PHeroes> top10Heroes)
    {
        // The list is refilled in place and never exchanged, so a view that holds it sees the new
        // rows.
        rankList.Clear();
        foreach (var hero in top10Heroes)
            rankList.Add(new() { rank = hero.pos, name = GetChallengerName(hero.sex, hero.userid, hero.name), level = hero.lvl, fightNum = hero.fightpoint });
        DataUpdate(UPDATE_ARENA_RANK);
    }

    // ---- records

    public void ShowHeroesNewBeChallenged(HeroesNewBeChallengedMsg_19_11 msg)
    {
        // The flag stays set until ApplyArenaRecord asks for the records.
        isShowHistoryRed = msg.count != 0;
        DataUpdate(UPDATE_HISTORY);
    }

    public void UpdateArenaRecord(List<PHeroesHistory> history)
    {
        this.history.Clear();
        record.Clear();
        foreach (var duel in history) record.Add(new(duel.result, (int)duel.pos, ElapsedTime(duel.time), Tell(duel)));
        DataUpdate(UPDATE_ARENA_RECORD);
    }

    /// <summary>
    /// For type 0 the sentence opens with fixed words and the name follows; for other types the
    /// name comes first. The name passes through Literal before its colour tags are added, so the
    /// tags are not treated as part of it.
    /// </summary>
    string Tell(PHeroesHistory duel)
    {
        string name = $"{NameColor}{UILabel.Literal(GetChallengerName(duel))}[-]";
        return duel.type == 0
            ? ColorConst.Color1Text(Word("ArenaMode_100") + name + Result(duel.result)) + ColorConst.Color1Text(Word("ArenaMode_200", duel.pos))
            : ColorConst.Color1Text(name + Word("ArenaMode_300") + Result(duel.result)) + ColorConst.Color1Text(Word("ArenaMode_400", duel.pos));
    }

    public string Result(int result) => Word(result == Lost ? "ArenaMode_900" : "ArenaMode_1000");

    static string ElapsedTime(uint time)
    {
        // Duration drops the sign, so a duel stamped slightly ahead of the server's clock does not
        // show a negative time. Only the largest unit is told: 25 hours read as 1 day, 90 minutes
        // as 1 hour, and 40 seconds as 0 minutes.
        var passed = (TimeUtil.GetServerDateTime() - TimeUtil.GetTime(time)).Duration();
        return (passed.Days > 0 ? Word("ArenaMode_700", passed.Days) : passed.Hours > 0 ? Word("ArenaMode_600", passed.Hours) : Word("ArenaMode_500", passed.Minutes))
            + Word("ArenaMode_800");
    }

    // ---- names

    /// <summary>Whoever has no name is given one, the same wherever it is shown.</summary>
    public static string GetChallengerName(byte sex, ulong roleId, string? name)
    {
        // The player's own name is returned as it is, even when empty, and is never replaced by a
        // made-up one.
        if (roleId == MeVo.instance.Id) return name ?? "";
        if (!string.IsNullOrEmpty(name)) return name;
        return RoleRandomNameMode.Instance.getRandomName(sex, roleId) is { Length: > 0 } made ? made : Word("ArenaMode_1100");
    }

    /// <summary>
    /// Only robots may be given a name; a real player's is shown as the record has it.
    /// </summary>
    public static string GetChallengerName(PHeroesHistory history) =>
        history.isRobot ? GetChallengerName(history.sex, history.id, history.name) : history.name;

    public static string GetChallengerName(ChallengerVo challenger) => GetChallengerName(challenger.sex, challenger.roleId, challenger.name);

    // ---- rankings

    public void UpdateHeroesScoreRank(HeroesScoreRankMsg_19_13 msg)
    {
        (MeScore, MePos) = (msg.score, msg.pos);
        AddPage(msg.page, msg.pageSum, msg.list);
        DataUpdate(UPDATE_HeroesScoreRank);
    }

    public void UpdateHeroesScoreLastRank(HeroesScoreRankLastMsg_19_14 msg)
    {
        (LastStartTime, LastEndTime, LastMeScore, LastMePos) = (msg.startTime, msg.endTime, msg.score, msg.pos);
        AddPage(msg.page, msg.pageSum, msg.list);
        DataUpdate(UPDATE_HeroesScoreRankLast);
    }

    /// <summary>The first page begins the list anew; any other that comes twice changes nothing.</summary>
    void AddPage(ushort page, ushort pageSum, List<PHeroesScoreRank> list)
    {
        // The first page makes the message's own list the shared one, and later pages are appended
        // to it. With CurPage at 1, page 2 is added and CurPage becomes 2; a second page 2 fails
        // the test and is dropped. The test must therefore come before CurPage is raised.
        if (page <= 1) HeroesScoreRankList = list;
        else if (CurPage < page) HeroesScoreRankList.AddRange(list);
        (CurPage, CurPageSum) = (page <= 1 ? page : Math.Max(CurPage, page), pageSum);
        if (page >= pageSum) isReset = false;
    }
}
