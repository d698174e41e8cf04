namespace Realm.Practice.Features;

/// <summary>The team dungeons: attempts, the ready check that leads in, rewards, and who cleared each first.</summary>
sealed class TeamDungeons : PracticeFeature
{
    const int AttemptsADay = 3, CheckSeconds = 15, ForceAfter = 10;
    /// <summary>Clients answer when their clock has run out; the world waits a little longer, also for them to set out.</summary>
    const double Grace = 2, TimeToCome = 15;
    const byte Running = 1, No = 0, Yes = 1;
    const byte UnderWay = 0, Declined = 1, CalledOff = 2;
    const ushort RewardWindow = 8;

    sealed record Check(uint Map, double Began, uint Deadline, HashSet<ulong> Ready);

    /// <summary>A team's visit. Who has had the result does not come in again.</summary>
    sealed record Run(ulong Number, uint Map, double Began, HashSet<ulong> Finished);

    internal sealed class Attempts
    {
        /// <summary>By the easiest map of the dungeon.</summary>
        public SortedDictionary<uint, int> Used { get; set; } = [];
    }

    internal sealed class Cleared
    {
        public SortedSet<uint> Maps { get; set; } = [];
    }

    internal sealed record Killer(ulong Id, string Name, byte Job, byte Sex, ushort Level, ulong Power);
    internal sealed record FirstKill(uint When, List<Killer> Killers);

    internal sealed class Records
    {
        public SortedDictionary<uint, FirstKill> First { get; set; } = [];
    }

    readonly Dictionary<uint, Check> checks = [];
    readonly Dictionary<uint, Run> runs = [];
    ulong lastRun;

    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        On<Request_49_1>((hero, _) => SendAttempts(hero));
        On<Request_49_5>(Answer);
        On<Request_49_6>((hero, _) => hero.Send(Reply_49.write_49_6(Force(hero))));
        On<Request_49_11>((hero, wish) => SendFirstKill(hero, wish.mapId));
        // The client reports what its robots have dealt; nothing here depends on it.
        On<Request_49_21>((_, _) => { });
        On<Request_49_28>((hero, _) => CallIn(Teams.Of(hero)));
        On<Request_49_29>((hero, _) =>
            hero.Send(Reply_49.write_49_29(RunOf(hero) is { } run ? Other<Maps>().Travel(hero, run.Map) : TeamRefusal.NoRun)));
        Claim<Request_3_20>((hero, _) => hero.Place?.Rules is TeamDungeonRules,
            (hero, wish) => ((TeamDungeonRules)hero.Place!.Rules).Revive(hero, wish.type));
        When<Entered>(entered => entered.Hero.Send(Reply_49.write_49_13(Running)));
        When<TeamChanged>(change =>
        {
            if (change.Gone?.Place?.Rules is TeamDungeonRules rules) rules.SendOutside(change.Gone);
            if (checks.TryGetValue(change.TeamId, out var check)) change.Gone?.Send(Ending(check.Map, CalledOff));
            EndCheck(change.TeamId, CalledOff);
        });
        Every(1, () =>
        {
            foreach (var (id, check) in checks.ToArray())
                if (World.Seconds > check.Began + CheckSeconds + Grace) EndCheck(id, CalledOff);
            foreach (var (id, run) in runs.ToArray()) EndWhenLeft(id, run);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Row((uint)map.id) != null ? new TeamDungeonRules(World) : null;

    // ---- questions

    SysDungeonTeam? Row(uint map) => Rules.Row<SysDungeonTeam>(map);

    /// <summary>The first map of a dungeon's three; any other map is its own.</summary>
    public uint Easiest(uint map) => Row(map) is { } row ? map + 1 - row.diff : map;

    /// <summary>The daily activity that a victory counts for.</summary>
    uint ActivityOf(uint map) => (uint)Rules.Rows<SysDailyActivityVo>().First(row => row.map.Contains(Easiest(map))).id;

    int Left(Hero hero, uint map) => AttemptsADay - hero.Today<Attempts>().Used.GetValueOrDefault(Easiest(map));

    public bool IsBusy(Team team) => runs.ContainsKey(team.Id);

    Run? RunOf(Hero hero) =>
        Teams.Of(hero) is { } team && runs.GetValueOrDefault(team.Id) is { } run && !run.Finished.Contains(hero.Id) ? run : null;

    /// <summary>The number of the visit that this hero takes part in on this map; 0 for none.</summary>
    public ulong VisitOf(Hero hero, uint map) => RunOf(hero) is { } run && run.Map == map ? run.Number : 0;

    /// <summary>Wanderers come along whatever their level.</summary>
    public ushort MayEnter(IEnumerable<Hero> heroes, uint map)
    {
        if (Row(map) is not { } row) return TeamRefusal.NoDungeon;
        List<Hero> players = [.. heroes.Where(hero => hero.Session != null)];
        return players.Exists(hero => hero.Level < row.lvl) ? TeamRefusal.TooWeak
            : players.Exists(hero => Left(hero, map) <= 0) ? TeamRefusal.NoAttempts
            : players.Exists(hero => hero.Place is { Rules.IsDungeon: true }) ? TeamRefusal.Inside : ResultCodes.Done;
    }

    void SendAttempts(Hero hero) => hero.Send(Reply_49.write_49_1(
        [.. Rules.Rows<SysDungeonTeam>().Where(row => row.diff == 1)
            .Select(row => new PTeamDungeon { id = row.map, remainTimes = (byte)Left(hero, row.map) })],
        [.. hero.State<Cleared>().Maps]));

    // ---- the ready check

    void Answer(Hero hero, Request_49_5 answer)
    {
        if (Teams.Of(hero) is { } team && checks.TryGetValue(team.Id, out var check))
        {
            if (answer.mapId == check.Map) Answer(hero, answer.confirm == Yes);
        }
        // A no to nothing: the leader of robots has thought better of it.
        else if (answer.confirm != Yes) hero.Send(Ending(answer.mapId, CalledOff));
        else if (BeginCheck(hero, answer.mapId) is not ResultCodes.Done and var code)
            hero.Send(Reply_49.write_49_5(code, UnderWay, answer.mapId, 0, []));
    }

    public ushort BeginCheck(Hero hero, uint map)
    {
        ushort code = Teams.Leads(hero, out var team);
        if (code == TeamRefusal.NotLeader && team.IsMatched) code = ResultCodes.Done;
        if (code == ResultCodes.Done) code = MayEnter(Teams.Members(team), map);
        if (code != ResultCodes.Done) return code;
        if (team.Size < Rules.Row<SysMapVo>(map)!.team_num_min) return TeamRefusal.TooFew;
        if (checks.ContainsKey(team.Id) || runs.TryGetValue(team.Id, out var run) && IsVisited(team, run)) return TeamRefusal.Busy;
        var check = checks[team.Id] = new(map, World.Seconds, World.Timestamp + CheckSeconds, []);
        uint id = team.Id;
        foreach (var member in Teams.Members(team).Where(member => member != hero))
            member.Ask(yes =>
            {
                if (ReferenceEquals(checks.GetValueOrDefault(id), check)) Answer(member, yes);
            });
        Answer(hero, true);
        return code;
    }

    void Answer(Hero hero, bool ready)
    {
        var team = Teams.Of(hero)!;
        var check = checks[team.Id];
        if (!ready) EndCheck(team.Id, Declined);
        else if (check.Ready.Add(hero.Id) && team.Members.TrueForAll(check.Ready.Contains)) SetOut(team, check);
        else Teams.Send(team, State(team, check, _ => true));
    }

    /// <summary>Goes without those who have not answered; they may follow.</summary>
    ushort Force(Hero hero)
    {
        ushort code = Teams.Leads(hero, out var team);
        if (code != ResultCodes.Done) return code;
        if (!checks.TryGetValue(team.Id, out var check)) return TeamRefusal.NoCheck;
        if (World.Seconds < check.Began + ForceAfter - Grace) return TeamRefusal.TooEarly;
        check.Ready.Add(hero.Id);
        SetOut(team, check);
        foreach (var late in Teams.Members(team).Where(member => !check.Ready.Contains(member.Id)))
        {
            late.Send(Ending(check.Map, CalledOff));
            late.Send(Reply_49.write_49_28(check.Map));
        }
        return code;
    }

    /// <summary>Clients ask for the map when they see that all are ready.</summary>
    void SetOut(Team team, Check check)
    {
        checks.Remove(team.Id);
        runs[team.Id] = new(++lastRun, check.Map, World.Seconds, []);
        var go = State(team, check, member => check.Ready.Contains(member.id));
        foreach (var member in Teams.Members(team).Where(member => check.Ready.Contains(member.Id))) member.Send(go);
    }

    ByteStream State(Team team, Check check, Predicate<PTeamMember> listed)
    {
        var members = Teams.Record(team).list.FindAll(listed);
        foreach (var member in members) member.confirmStatus = check.Ready.Contains(member.id) ? Yes : No;
        members.AddRange(Other<Companions>().Records(team).Where(robot => team.Robots.Contains(robot.userid))
            .Select(robot => new PTeamMember { id = robot.userid, job = robot.job, sex = robot.sex, lvl = robot.lvl,
                confirmStatus = Yes }));
        return Reply_49.write_49_5(ResultCodes.Done, UnderWay, check.Map, check.Deadline, members);
    }

    void EndCheck(uint teamId, byte how)
    {
        if (checks.Remove(teamId, out var check) && Teams.Find(teamId) is { } team) Teams.Send(team, Ending(check.Map, how));
    }

    static ByteStream Ending(uint map, byte how) => Reply_49.write_49_5(ResultCodes.Done, how, map, 0, []);

    // ---- the visit

    void CallIn(Team? team)
    {
        foreach (var member in team == null ? [] : Teams.Members(team))
            if (RunOf(member) is { } run && member.Character.Map != run.Map) member.Send(Reply_49.write_49_28(run.Map));
    }

    bool IsVisited(Team team, Run run) => Teams.Members(team).Exists(member => member.Character.Map == run.Map && member.IsOnline);

    /// <summary>When the last player has come out, the robots go home. One who has lost the connection is waited for.</summary>
    void EndWhenLeft(uint teamId, Run run)
    {
        var team = Teams.Find(teamId);
        if (team != null && (Teams.Members(team).Exists(member => member.Character.Map == run.Map && !run.Finished.Contains(member.Id))
            || IsVisited(team, run) || run.Finished.Count == 0 && World.Seconds < run.Began + TimeToCome)) return;
        runs.Remove(teamId);
        if (team is not { IsMatched: true }) return;
        team.Robots.Clear();
        team.IsMatched = false;
        if (team.Members.Count > 1) Teams.Show(team);
        else Teams.Remove(Teams.LeaderOf(team), Teams.BrokenUp);
    }

    public void Finish(Hero hero) => RunOf(hero)?.Finished.Add(hero.Id);

    /// <summary>Only a victory costs an attempt.</summary>
    public void Reward(Hero hero, Place place)
    {
        List<Goods> gains = [.. Rules.Drop(Row(place.Map)!.show_reward)];
        var first = World.State<Records>().First;
        first.TryAdd(place.Map, new(World.Timestamp, [.. place.Heroes.Select(one =>
            new Killer(one.Id, one.Name, one.Character.Job, one.Character.Sex, one.Level, one.Attributes.Power))]));
        if (hero.State<Cleared>().Maps.Add(place.Map) && first[place.Map].Killers.Exists(killer => killer.Id == hero.Id))
            gains.AddRange(Goods.From(ItemUse.Numbers(Rules.Row<SysTeamDungeonVo>(place.Map)!.first_reward).Chunk(2)));

        hero.Today<Attempts>().Used[Easiest(place.Map)] = AttemptsADay - Left(hero, place.Map) + 1;
        Other<Activities>().Count(hero, ActivityOf(place.Map));
        hero.Goods.Grant([.. gains]);
        Bag.ShowGains(hero, gains, RewardWindow);
        SendAttempts(hero);
    }

    void SendFirstKill(Hero hero, uint map)
    {
        var first = World.State<Records>().First.GetValueOrDefault(map);
        hero.Send(Reply_49.write_49_11(map, first?.When ?? 0, first?.Killers.ConvertAll(killer => new PFirstKiller
        {
            id = killer.Id, name = killer.Name, job = killer.Job, sex = killer.Sex, lvl = killer.Level, fight = killer.Power,
        }) ?? []));
    }
}
