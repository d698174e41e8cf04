namespace Realm.Practice.Features;

/// <summary>How a team sets out for a map with <see cref="TeamRules"/>, and who takes part in its visit there.</summary>
sealed class TeamRuns : PracticeFeature
{
    const int CheckSeconds = 15, ForceAfter = 10;
    /// <summary>Clients answer when their clock has run out; the world waits a little longer, also for them to set out.</summary>
    const double Grace = 2;
    const uint TimeToCome = 15;
    const byte No = 0, Yes = 1;
    const byte UnderWay = 0, Declined = 1, CalledOff = 2;

    sealed record Check(uint Map, double Began, uint Deadline, HashSet<ulong> Ready);

    /// <summary>A team's visit. Who has had the result does not come in again.</summary>
    /// <param name="Until">So long it is waited for the first of them.</param>
    sealed record Run(ulong Number, uint Map, uint Gate, uint Until, SortedSet<ulong> Finished);

    /// <summary>The visits outlive the world: a team begins its dungeon anew, as a single hero would.</summary>
    sealed class Visits
    {
        public ulong Last { get; set; }
        public SortedDictionary<uint, Run> Runs { get; set; } = [];
    }

    readonly Dictionary<uint, Check> checks = [];

    SortedDictionary<uint, Run> Runs => World.State<Visits>().Runs;
    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        On<Request_49_5>(Answer);
        On<Request_49_6>((hero, _) => hero.Send(Reply_49.write_49_6(Force(hero))));
        On<Request_49_22>((hero, wish) =>
        {
            ushort code = MayLeadIn(hero, wish.mapId, wish.npcId);
            hero.Send(Reply_49.write_49_22(code));
            if (code != ResultCodes.Done) return;
            Begin(Teams.Of(hero)!, wish.mapId, wish.npcId);
            TakeAlong(hero, wish.mapId, andLeader: true);
        });
        On<Request_49_28>((hero, _) => CallIn(Teams.Of(hero)));
        On<Request_49_29>((hero, _) =>
            hero.Send(Reply_49.write_49_29(RunOf(hero) is { } run ? Other<Maps>().Travel(hero, run.Map) : TeamRefusal.NoRun)));
        Claim<Request_3_20>((hero, _) => hero.Place?.Rules is TeamRules,
            (hero, wish) => ((TeamRules)hero.Place!.Rules).Revive(hero, wish.type));
        When<TeamChanged>(change =>
        {
            if (change.Gone?.Place?.Rules is TeamRules rules) rules.SendOutside(change.Gone);
            if (checks.TryGetValue(change.TeamId, out var check)) change.Gone?.Send(Ending(check.Map, CalledOff));
            EndCheck(change.TeamId, CalledOff);
        });
        Every(1, () =>
        {
            foreach (var (id, check) in checks.ToArray())
                if (World.Seconds > check.Began + CheckSeconds + Grace) EndCheck(id, CalledOff);
            foreach (var (id, run) in Runs.ToArray()) EndWhenLeft(id, run);
        });
    }

    // ---- questions

    public TeamRules? RulesOf(uint map) => Other<Maps>().RulesOf(map) as TeamRules;

    public bool IsBusy(Team team) => Runs.ContainsKey(team.Id);

    Run? RunOf(Hero hero) =>
        Teams.Of(hero) is { } team && Runs.GetValueOrDefault(team.Id) is { } run && !run.Finished.Contains(hero.Id) ? run : null;

    /// <summary>The number of the visit that this hero takes part in on this map; 0 for none.</summary>
    public ulong VisitOf(Hero hero, uint map) => RunOf(hero) is { } run && run.Map == map ? run.Number : 0;

    public uint GateOf(ulong visit) => Runs.Values.FirstOrDefault(run => run.Number == visit)?.Gate ?? 0;

    public bool IsInside(Team team, Hero member) => Runs.TryGetValue(team.Id, out var run) && member.Character.Map == run.Map;

    /// <summary>Whether these may look for company for a map, or set out for it. Wanderers come along whatever their level.</summary>
    /// <param name="heroes">The first leads.</param>
    public ushort MayEnter(List<Hero> heroes, uint map)
    {
        if (RulesOf(map) is not { } rules) return TeamRefusal.NoDungeon;
        if (heroes.Exists(hero => !rules.IsWelcome(hero, heroes[0]))) return TeamRefusal.Unwelcome;
        var (row, players) = (Rules.Row<SysMapVo>(map)!, heroes.Where(hero => hero.Session != null));
        return players.Select(hero => rules.MayEnter(hero, row)).FirstOrDefault(code => code != ResultCodes.Done) is not 0 and var code ? code
            : players.Any(hero => hero.Place is { Rules.IsDungeon: true }) ? TeamRefusal.Inside : ResultCodes.Done;
    }

    ushort MaySetOut(Team team, uint map)
    {
        if (Rules.Plan(map) == null) return TeamRefusal.NoDungeon;
        ushort code = MayEnter(Teams.Members(team), map);
        return code != ResultCodes.Done ? code : team.Size < Rules.Row<SysMapVo>(map)!.team_num_min ? TeamRefusal.TooFew
            : checks.ContainsKey(team.Id) || Runs.TryGetValue(team.Id, out var run) && IsVisited(team, run) ? TeamRefusal.Busy
            : ResultCodes.Done;
    }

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
        if (code == ResultCodes.Done) code = MaySetOut(team, map);
        if (code != ResultCodes.Done) return code;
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
        Begin(team, check.Map);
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

    // ---- without one

    ushort MayLeadIn(Hero leader, uint map, uint npc)
    {
        ushort code = Teams.Leads(leader, out var team);
        if (code == ResultCodes.Done) code = MaySetOut(team, map);
        if (code == ResultCodes.Done) code = RulesOf(map)!.MayEnterBy(npc, leader);
        return code == ResultCodes.Done && Teams.Members(team).Exists(member => member.Character.Map != leader.Character.Map)
            ? TeamRefusal.NotTogether : code;
    }

    /// <summary>A leader is on the way in, and the team comes along.</summary>
    /// <param name="gate">The NPC through whom it comes; 0 without one.</param>
    internal ushort LeadIn(Hero leader, uint map, uint gate = 0)
    {
        ushort code = Teams.Leads(leader, out var team);
        if (code == ResultCodes.Done) code = MaySetOut(team, map);
        if (code != ResultCodes.Done) return code;
        Begin(team, map, gate);
        World.After(0, () => TakeAlong(leader, map, andLeader: false));
        return code;
    }

    void TakeAlong(Hero leader, uint map, bool andLeader)
    {
        foreach (var member in Teams.Mates(leader) ?? [])
        {
            if (member.Session == null || member == leader && !andLeader) continue;
            if (member.Dead) Other<Health>().Revive(member);
            Other<Maps>().Travel(member, map);
        }
    }

    // ---- the visit

    void Begin(Team team, uint map, uint gate = 0) => Runs[team.Id] = new(++World.State<Visits>().Last, map, gate, World.Timestamp + TimeToCome, []);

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
            || IsVisited(team, run) || run.Finished.Count == 0 && World.IsAhead(run.Until, TimeToCome))) return;
        Runs.Remove(teamId);
        if (team != null && !RulesOf(run.Map)!.GoesOn(team)) Disband(team);
    }

    /// <summary>Whom a match has brought together go their own ways, unless they are still inside.</summary>
    public void Disband(Team team)
    {
        if (!team.IsMatched || Runs.ContainsKey(team.Id)) return;
        team.Robots.Clear();
        team.IsMatched = false;
        if (team.Members.Count > 1) Teams.Show(team);
        else Teams.Remove(Teams.LeaderOf(team), Teams.BrokenUp);
    }

    public void Finish(Hero hero) => RunOf(hero)?.Finished.Add(hero.Id);
}
