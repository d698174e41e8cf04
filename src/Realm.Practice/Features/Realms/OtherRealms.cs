/*
 * Answers what clients ask about the floors of other realms and keeps what outlasts a single
 * floor: vigour and gatherings of the day, pauses and the log of hoards. RulesFor gives each map
 * with targets its own FloorRules, and Register passes blows, gatherings and a tick every second
 * on to them. Lairs keeps the return dates of bosses under names built by LairOf; when one comes
 * back, Returned tells the floors, the followers and everybody who has the floors open. The realm
 * of a hero is not stored but worked out from its id or its guild's.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Other realms: who they are, and the floors on which heroes of all of them fight for bosses, hunt and gather. Bosses and monsters cost vigour, of
/// which each hero has so much a day. Whoever has hurt a boss most gets its hoard, and all others who fought it a share.
/// </summary>
sealed partial class OtherRealms : PracticeFeature
{
    /// <summary>
    /// FloorRules has to write OtherRealms.Refused for these, since the bare name there finds the
    /// class inherited from MapRules.
    /// </summary>
    static class Refused
    {
        public const ushort Resting = 57401, NoSuchBoss = 57402, GatheredEnough = 57403;
    }

    /// <summary>The kinds of what is found on a floor.</summary>
    const int Boss = 1, Monster = 2, Plant = 3;
    /// <summary>What clients call the counters of a floor.</summary>
    const uint PlantsLeft = 3, VigourLeft = 5, VigourFull = 6;
    /// <summary>
    /// Floors is the function that a hero must have open, and also the activity number sent to
    /// clients. Pause is the row that holds the length of the pause, and LongestPause goes with it
    /// as a limit in seconds when PauseOf looks at the date.
    /// </summary>
    const uint Floors = 591, FullVigour = 30, Pause = 1110, LongestPause = 600;
    const byte Running = 1, Follows = 1;
    const string Prefix = "realms.";

    /// <summary>What a hero has spent today.</summary>
    sealed class Efforts
    {
        /// <summary>
        /// Counts up from 0, so a fresh record means full vigour. What is left is worked out by
        /// Vigour(hero).
        /// </summary>
        public uint Vigour { get; set; }
        public uint Gathered { get; set; }
    }

    sealed class Breath
    {
        /// <summary>Until then the floors are shut behind who has left them.</summary>
        public uint Until { get; set; }
    }

    /// <summary>
    /// Adds nothing to BossLog; its own type is the key under which World.State finds the log of
    /// this feature.
    /// </summary>
    sealed class Log : BossLog;

    IEnumerable<SysCrossBoss> Targets => Rules.Rows<SysCrossBoss>();
    IEnumerable<SysCrossBoss> On(SysMapVo map) => Targets.Where(target => target.map_id == map.id);
    /// <summary>
    /// From the first task for plants. Without one it is 0, and MayGather refuses everybody.
    /// </summary>
    uint MostGathered => (uint)(Rules.Rows<SysCrossBossTask>().FirstOrDefault(task => task.task_type == Plant)?.task_num ?? 0);
    /// <summary>
    /// Gives "realms.12" for boss 12. The handler of BossReturned takes the name apart again, so
    /// both must change together.
    /// </summary>
    static string LairOf(uint boss) => $"{Prefix}{boss}";

    protected override void Register()
    {
        // The activity runs from this midnight to the next, so on any day it is shown as running.
        On<Request_174_1>((hero, _) => hero.Send(Reply_174.write_174_1(WorldLevel, Groups, [new() { actId = (ushort)Floors, startTime = Midnight(0), endTime = Midnight(1), state = Running }])));
        On<Request_174_2>((hero, _) => SendInfo(hero));
        On<Request_174_3>((hero, _) => hero.Send(Reply_174.write_174_3(World.State<Log>().Records())));
        On<Request_174_6>(Follow);
        On<Request_174_7>((hero, _) =>
        {
            hero.Send(Reply_174.write_174_7(Other<BossHunts>().FollowedBy(hero, BossHunts.Realms)));
            BossHunts.SendFollowed(hero, BossHunts.Realms);
        });
        When<DayChanged>(day =>
        {
            SendInfo(day.Hero);
            // Counters belong to a floor, so heroes elsewhere get the general information alone.
            if (day.Hero.Place?.Rules is FloorRules) ShowCounters(day.Hero);
        });
        When<BossReturned>(back =>
        {
            // Lairs of other features report here too; names without the prefix, or without a
            // number after it, are passed over.
            if (back.Lair.StartsWith(Prefix, StringComparison.Ordinal) && uint.TryParse(back.Lair.AsSpan(Prefix.Length), out uint boss)) Returned(boss);
        });
        // Goes by the place of the beast, while the line below goes by where the hero is now. Both
        // do nothing on maps with other rules.
        When<BeastHurt>(news => (news.Place.Rules as FloorRules)?.Struck(news));
        When<Gathered>(news => (news.Hero.Place?.Rules as FloorRules)?.Picked(news));
        Every(1, () =>
        {
            foreach (var place in Other<Maps>().Lively) (place.Rules as FloorRules)?.TellRankings();
        });
        Order("vigour COUNT", "leaves heroes so much vigour for today", (hero, words) =>
        {
            // The order names what shall be left, but what is spent gets stored: "vigour 10"
            // stores 20 of 30.
            hero.Today<Efforts>().Vigour = FullVigour.Less(uint.Parse(words[0]));
            ShowVigour(hero);
        });
        Order("realms wake|fall BOSS", "has a boss of the floors return or fall", (hero, words) =>
        {
            uint boss = uint.Parse(words[1]);
            // Waking shortens the wait of the lair to one second and works from anywhere. For a
            // fall the hero must stand on the floor of that boss.
            if (words[0] == "wake") Other<Lairs>().Delay(LairOf(boss), 1);
            else (hero.Place?.Rules as FloorRules ?? throw new ArgumentException($"{hero.Name} is on no floor.")).Fell(boss, hero);
        });
    }

    /// <summary>
    /// A single target row makes a map a floor. The rules are new on each call because they hold
    /// the state of one place, such as the bosses settled there.
    /// </summary>
    protected internal override MapRules? RulesFor(SysMapVo map) => On(map).Any() ? new FloorRules(World, this) : null;

    // ---- the realms

    List<PCrossServer> Groups =>
    [
        .. Rules.Rows<SysCrossSever>().GroupBy(realm => realm.group).Select(group => new PCrossServer
        {
            pos = (ushort)group.Key, serverList = [.. group.Select(realm => new PKeyString { key = (uint)realm.id, val = realm.name })],
        }),
    ];

    /// <summary>
    /// The mean level of the ten strongest by level, or of all if they are fewer, cut to a whole
    /// number: 50 and 51 give 50.
    /// </summary>
    ushort WorldLevel => (ushort)World.Heroes.Elsewhere.Concat(World.Heroes.Wanderers).OrderByDescending(one => one.Level).Take(10).Average(one => one.Level);

    /// <summary>Whoever is met only in fights comes from another realm, unless its guild is at home here.</summary>
    internal uint RealmOf(Hero hero) => !IsFromElsewhere(hero) ? Heroes.ServerId
        : Other<Guilds>().GuildOf(hero) is not 0 and var guild ? RealmOf(guild) : Somewhere(hero.Id);

    /// <summary>
    /// One member from here makes the whole guild one of this realm. Otherwise the guild's id
    /// decides, so its members from elsewhere all share a realm. A guild without members counts as
    /// from elsewhere.
    /// </summary>
    internal uint RealmOf(ulong guild) => Other<Guilds>().MembersOf(guild).All(IsFromElsewhere) ? Somewhere(guild) : Heroes.ServerId;

    static bool IsFromElsewhere(Hero hero) => hero is { IsWanderer: true, Temper: Temper.Elsewhere };

    /// <summary>
    /// The same number gives the same realm as long as the rows stay the same. With three other
    /// realms, 7 leaves 1 and so picks the second.
    /// </summary>
    uint Somewhere(ulong number)
    {
        var others = Rules.Rows<SysCrossSever>().Where(realm => realm.id != Heroes.ServerId).ToArray();
        // Without other realms there is nothing to divide by, and everybody belongs to this one.
        return others.Length == 0 ? Heroes.ServerId : (uint)others[number % (ulong)others.Length].id;
    }

    protected internal override void Describe(Hero hero, PMapRole record)
    {
        // Elsewhere the record is left as it came.
        if (hero.Place?.Rules is FloorRules) record.servId = RealmOf(hero);
    }

    // ---- what heroes can do in a day

    static uint Vigour(Hero hero) => FullVigour.Less(hero.Today<Efforts>().Vigour);
    uint GatheringsOf(Hero hero) => MostGathered.Less(hero.Today<Efforts>().Gathered);

    /// <summary>False when there is not enough, and none is taken.</summary>
    bool Spend(Hero hero, int vigour)
    {
        // Checked before anything is added, so a refusal changes nothing. Having exactly the price
        // is enough.
        if (Vigour(hero) < vigour) return false;
        hero.Today<Efforts>().Vigour += (uint)vigour;
        ShowVigour(hero);
        return true;
    }

    static void ShowVigour(Hero hero)
    {
        if (hero.Place?.Rules is FloorRules) hero.Send(Reply_174.write_174_5([new() { key = VigourLeft, val = Vigour(hero) }]));
    }

    // ---- bosses

    /// <summary>Monday is 1.</summary>
    static int Weekday(DateTimeOffset date) => date.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)date.DayOfWeek;

    /// <summary>
    /// A boss without listed days comes daily; [6, 7] means Saturday and Sunday.
    /// </summary>
    static bool ComesOn(SysCrossBoss boss, DateTimeOffset date) => boss.ref_data.Length == 0 || boss.ref_data.Contains(Weekday(date));

    /// <summary>
    /// 0 is the beginning of today and 1 that of tomorrow, by the clock and offset of World.Now.
    /// </summary>
    uint Midnight(int days) => (uint)new DateTimeOffset(World.Now.Date.AddDays(days), World.Now.Offset).ToUnixTimeSeconds();

    /// <summary>So many seconds from now, or at the beginning of the next day on which the boss comes.</summary>
    uint NextVisit(SysCrossBoss boss, double rest)
    {
        // What counts is the day on which the rest ends. A boss for Mondays that falls on Monday
        // at 23:55 would be back on Tuesday at 00:03, so it waits until the next Monday at
        // midnight.
        if (ComesOn(boss, World.Now.AddSeconds(rest))) return World.Timestamp + (uint)rest;
        // Begins with tomorrow and ends within seven steps, provided that the row lists at least
        // one day from 1 to 7.
        int days = 1;
        while (!ComesOn(boss, World.Now.AddDays(days))) days++;
        return Midnight(days);
    }

    /// <summary>0 while it is there.</summary>
    uint ReturnOf(SysCrossBoss boss) => Other<Lairs>().Of(LairOf((uint)boss.id)).Returns is not 0 and var date ? date
        : ComesOn(boss, World.Now) ? 0 : NextVisit(boss, 0);

    void Returned(uint boss)
    {
        // 0 stands for a boss that is there, as in ReturnOf.
        foreach (var place in Other<Maps>().Lively)
            if (place.Rules is FloorRules floor && floor.Has(boss)) place.Send(Reply_174.write_174_5([new() { key = boss, val = 0 }]));
        Other<BossHunts>().Announce(BossHunts.Realms, boss);
        SendInfoToAll();
    }

    void Follow(Hero hero, Request_174_6 wish)
    {
        // Monsters and plants have rows in the same table, but only bosses can be followed.
        bool isKnown = Rules.Row<SysCrossBoss>(wish.bossId) is { task_type: Boss };
        if (isKnown) Other<BossHunts>().Follow(hero, BossHunts.Realms, wish.bossId, wish.opType == Follows);
        hero.Send(Reply_174.write_174_6(isKnown ? ResultCodes.Done : Refused.NoSuchBoss, wish.opType, wish.bossId));
    }

    void Write(Hero winner, SysCrossBoss boss, Goods[] won)
    {
        const int Precious = 3;
        World.State<Log>().Write(winner, won, Precious, BossHunts.Realms, (uint)boss.id, (uint)boss.map_id);
    }

    // ---- what clients are told

    uint PauseOf(Hero hero) => World.IsAhead(hero.State<Breath>().Until, LongestPause) ? hero.State<Breath>().Until : 0;

    /// <summary>
    /// `rebornTime` has two meanings: for a boss the moment of its return or 0, for a plant how
    /// many are standing. Monsters are left out, and the most that may be gathered travels in
    /// `type`.
    /// </summary>
    void SendInfo(Hero hero) => hero.Send(Reply_174.write_174_2(PauseOf(hero), Midnight(0), Midnight(1), Vigour(hero), FullVigour,
        [new() { key = PlantsLeft, val = GatheringsOf(hero), type = MostGathered }],
        [.. Targets.Where(target => target.task_type is Boss or Plant).Select(target => new PBossSimple
        {
            bossId = (uint)target.id, rebornTime = target.task_type == Boss ? ReturnOf(target) : Blooming(target),
        })]));

    void SendInfoToAll()
    {
        foreach (var hero in World.Heroes.Playing)
            if (hero.HasOpen(Floors)) SendInfo(hero);
    }

    /// <summary>Where nobody is, all have grown again.</summary>
    uint Blooming(SysCrossBoss plant) => Other<Maps>().Lively.Find(place => place.Map == plant.map_id) is { } place
        ? (uint)Other<Traps>().In(place).Count(trap => trap.Row.id == plant.id) : (uint)plant.pos.Length;

    /// <summary>
    /// The hero must be on a place. Arrived and the handler of DayChanged see to that.
    /// </summary>
    void ShowCounters(Hero hero)
    {
        var place = hero.Place!;
        // Counters and targets travel in one list, so a target numbered 3, 5 or 6 would clash with
        // a counter. The value of a target depends on its kind: date of return, number of spots,
        // or plants standing.
        hero.Send(Reply_174.write_174_4(
        [
            new() { key = VigourLeft, val = Vigour(hero) }, new() { key = VigourFull, val = FullVigour }, new() { key = PlantsLeft, val = GatheringsOf(hero) },
            .. On(place.Row).Select(target => new PKeyValue
            {
                key = (uint)target.id, val = target.task_type switch { Boss => ReturnOf(target), Monster => (uint)target.pos.Length, _ => Blooming(target) },
            }),
        ]));
    }
}
