namespace Realm.Practice.Features;

/// <summary>
/// Quests of a team in search of old blood. Its leader takes one and leads the team there; when the monsters have fallen, a beast stands still
/// for all of them to draw its blood, and the next quest follows.
/// </summary>
sealed class BloodTasks : PracticeFeature
{
    static class Refused
    {
        public const ushort NoneLeft = 44921, HasTask = 44922, NoTask = 44923;
    }

    const uint Function = 459, MatchMap = 30100, Bloodstone = 100615, StonesPaid = 3;
    const int LeastMembers = 2;
    /// <summary>Clients count a tenth of the reward up every half second, eleven times.</summary>
    const ulong TenthsPaid = 11, Tenths = 10;

    sealed class Held
    {
        /// <summary>The quest of each team, by its number.</summary>
        public SortedDictionary<uint, uint> Tasks { get; set; } = [];
    }

    /// <summary>Only a name to look for a team by.</summary>
    class MatchRules(PracticeWorld world) : TeamRules(world)
    {
        public override ushort MayEnter(Hero hero, SysMapVo map) => hero.HasOpen(Function) ? base.MayEnter(hero, map) : TeamRefusal.TooWeak;
        public override bool GoesOn(Team team) => true;
    }

    sealed class TaskRules(PracticeWorld world, BloodTasks tasks, uint[] here) : MatchRules(world)
    {
        SysTeamTask? task;
        bool hasAdvanced;

        public override bool FollowsLeader => true;
        public override bool GoesOn(Team team) => tasks.TaskOf(team) != null;

        public override ushort Admit(Hero hero, SysMapVo map) =>
            tasks.TaskOf(hero) is { } held && here.Contains(held.id) ? base.Admit(hero, map) : BloodTasks.Refused.NoTask;

        public override void Arrived(Hero hero)
        {
            task ??= tasks.TaskOf(hero);
            base.Arrived(hero);
        }

        /// <summary>The last wave has fallen, but there is no victory without blood: the beast stands where the last of them was.</summary>
        public override void Fell(Beast beast)
        {
            if (Place.Beasts.Count == 0 && Wave == Waves.Count && !IsOver && task != null && beast.Kind.id != task.target_monster)
                Spawn(new MapThing((int)task.target_monster, beast.Home.X, beast.Home.Y, MapPlan.Monster, 0));
            base.Fell(beast);
        }

        /// <summary>Each client says so once for every member that it sees. The first word is enough.</summary>
        public void Drained()
        {
            if (Place.Beasts.Values.Any(beast => beast.Kind.id == task?.target_monster)) End(won: true);
        }

        protected override void Win(Hero hero)
        {
            if (task == null) return;
            if (!hasAdvanced) tasks.Advance(hero, task);
            hasAdvanced = true;
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            tasks.Pay(hero, task);
        }
    }

    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        On<Request_49_23>((hero, _) => Send(hero));
        On<Request_49_24>((hero, _) =>
        {
            ushort code = Accept(hero);
            hero.Send(Reply_49.write_49_24(code));
            if (code == ResultCodes.Done) TellTeam(hero);
        });
        On<Request_8_68>((hero, _) =>
        {
            if (hero.Place?.Rules is TaskRules rules) rules.Drained();
            hero.Send(Reply_8.write_8_68((ushort)(TaskOf(hero)?.id ?? 0)));
        });
        When<TeamChanged>(change =>
        {
            if (Teams.Find(change.TeamId) == null && World.State<Held>().Tasks.ContainsKey(change.TeamId)) World.State<Held>().Tasks.Remove(change.TeamId);
            foreach (var hero in (Hero?[])[change.Joined, change.Gone])
                if (hero?.Session != null && hero.HasOpen(Function)) Send(hero);
        });
        When<DayChanged>(day => Send(day.Hero));
    }

    protected internal override MapRules? RulesFor(SysMapVo map)
    {
        uint[] here = [.. Rules.Rows<SysTeamTask>().Where(task => task.map == map.id).Select(task => task.id)];
        return here.Length > 0 ? new TaskRules(World, this, here) : map.id == MatchMap ? new MatchRules(World) : null;
    }

    SysTeamTask? TaskOf(Team team) => Rules.Row<SysTeamTask>(World.State<Held>().Tasks.GetValueOrDefault(team.Id));
    SysTeamTask? TaskOf(Hero hero) => Teams.Of(hero) is { } team ? TaskOf(team) : null;

    void Send(Hero hero)
    {
        var activities = Other<Activities>();
        hero.Send(Reply_49.write_49_23((byte)Math.Min(byte.MaxValue, activities.Used(hero, Function)), (byte)Math.Min(byte.MaxValue, activities.Allowed(hero, Function)), TaskOf(hero)?.id ?? 0));
    }

    void TellTeam(Hero hero)
    {
        foreach (var member in Teams.Mates(hero) ?? []) Send(member);
    }

    // ---- from quest to quest

    ushort Accept(Hero hero)
    {
        ushort code = Teams.Leads(hero, out var team);
        if (code != ResultCodes.Done) return code;
        if (!hero.HasOpen(Function)) return TeamRefusal.TooWeak;
        if (team.Size < LeastMembers) return TeamRefusal.TooFew;
        if (Other<Activities>().Left(hero, Function) == 0) return Refused.NoneLeft;
        if (TaskOf(team) != null) return Refused.HasTask;
        Take(team, null);
        // No client can follow its leader, but none enters unless all do.
        Teams.Follow(team);
        return code;
    }

    void Take(Team team, SysTeamTask? last)
    {
        uint[] others = [.. Rules.Rows<SysTeamTask>().Select(task => task.id).Where(id => id != last?.id)];
        World.State<Held>().Tasks[team.Id] = others[World.Chance.Next(others.Length)];
    }

    /// <summary>The team goes on for as long as its leader has quests left today.</summary>
    void Advance(Hero hero, SysTeamTask done)
    {
        if (Teams.Of(hero) is not { } team) return;
        if (Other<Activities>().Left(Teams.LeaderOf(team), Function) > 1) Take(team, done);
        else World.State<Held>().Tasks.Remove(team.Id);
    }

    void Pay(Hero hero, SysTeamTask task)
    {
        Goods[] gains = Other<Activities>().Left(hero, Function) > 0 ? [new(Money.BloodExperience, task.xm_num * TenthsPaid / Tenths), new(Bloodstone, StonesPaid)] : [];
        if (gains.Length > 0) Other<Activities>().Count(hero, Function);
        hero.Goods.Grant(gains);
        // The client has counted it up by itself, and is told the sum before it could take that for a second gain.
        hero.Send(Reply_137.write_137_1((ushort)Bloodline.LevelOf(hero), hero.Goods.Count(Money.BloodExperience)));
        Send(hero);
        hero.Send(Reply_5.write_5_21(RewardPopUp.BloodTask, Goods.Records(gains)));
    }
}
