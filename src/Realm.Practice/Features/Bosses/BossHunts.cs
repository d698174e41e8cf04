namespace Realm.Practice.Features;

/// <summary>
/// What all great bosses share: whom players follow, word of a boss that wakes, and the log of what was won. Their fights derive from
/// <see cref="BossRules"/>.
/// </summary>
public sealed class BossHunts : PracticeFeature
{
    /// <summary>The kinds of bosses that one can follow, as clients number them; those of <see cref="SysBossFight"/> have the same.</summary>
    public const byte Leaders = 1, Blood = 4, Dark = 5, Gates = 6, Guilds = 7, Guests = 8, Stars = 9, Realms = 10;

    const int MostFollowed = 60;

    sealed class Followed
    {
        public SortedDictionary<byte, List<uint>> Kinds { get; set; } = [];
    }

    sealed class Log : BossLog;

    readonly List<Func<Hero, SysMonsterVo, IEnumerable<Goods>>> sources = [];

    /// <summary>Features may add to what a great boss leaves, whose hoard stands in tables.</summary>
    public void AddSpoils(Func<Hero, SysMonsterVo, IEnumerable<Goods>> source) => sources.Add(source);

    protected override void Register()
    {
        On<Request_136_1>((hero, ask) => SendFollowed(hero, ask.type));
        On<Request_136_2>((hero, wish) =>
        {
            hero.State<Followed>().Kinds[wish.type] = [.. wish.list.Distinct().Where(boss => IsKnown(wish.type, boss)).Take(MostFollowed)];
            SendFollowed(hero, wish.type);
        });
        On<Request_136_6>((hero, _) => hero.Send(Reply_136.write_136_6(World.State<Log>().Records())));
        When<BossReturned>(back =>
        {
            if (BossRules.BossIn(back.Lair) is { } id && Rules.Row<SysBossFight>(id) is { } boss) World.Tell(new BossAwake(boss));
        });
        When<BossAwake>(awake => Announce((byte)awake.Boss.group, awake.Boss.monster));
        When<Died>(died => (died.Hero.Place?.Rules as BossRules)?.LoseShare(died.Hero));
        Order("boss wake|fall [BOSS]", "has the bosses of the place return or fall, or the one of that number return", (hero, words) =>
        {
            if (words is ["wake", var number]) Other<Lairs>().Delay(BossRules.LairOf(uint.Parse(number)), 1);
            else if (hero.Place?.Rules is not BossRules rules) throw new ArgumentException($"{hero.Name} is at no boss.");
            else if (words is ["fall", ..]) rules.Fell(hero);
            else Other<Lairs>().Delay(BossRules.LairOf(rules.Boss.monster), 1);
        });
        Order("rivals [COUNT]", "has more rivals come to the boss of the place", (hero, words) =>
            (hero.Place?.Rules as BossRules ?? throw new ArgumentException($"{hero.Name} is at no boss.")).CallRivals(words is [var count, ..] ? int.Parse(count) : 1));
    }

    public List<uint> FollowedBy(Hero hero, byte kind) => hero.State<Followed>().Kinds.GetValueOrDefault(kind, []);

    /// <summary>For kinds whose bosses are followed one at a time.</summary>
    public void Follow(Hero hero, byte kind, uint boss, bool on)
    {
        hero.State<Followed>().Kinds[kind] = [.. FollowedBy(hero, kind).Where(other => other != boss), .. on ? [boss] : (uint[])[]];
        SendFollowed(hero, kind);
    }

    bool IsKnown(byte kind, uint boss) => kind == Realms ? Rules.Row<SysCrossBoss>(boss) is { task_type: 1 } : kind == Guilds ? Rules.Row<SysFamilyBoss>(boss) != null : Rules.Row<SysBossFight>(boss)?.group == kind;

    public static void SendFollowed(Hero hero, byte kind) => hero.Send(Reply_136.write_136_1(kind, hero.State<Followed>().Kinds.GetValueOrDefault(kind, [])));

    /// <summary>Tells those who follow a boss that it is awake. Gates and the guilds' bosses are followed all together.</summary>
    public void Announce(byte kind, params List<uint> bosses)
    {
        foreach (var hero in World.Heroes.Playing) Announce(hero, kind, bosses);
    }

    public void Announce(Hero hero, byte kind, List<uint> bosses)
    {
        var followed = hero.State<Followed>().Kinds.GetValueOrDefault(kind, []);
        List<uint> awake = kind == Gates && followed.Count > 0 ? bosses.FindAll(gate => Rules.Row<SysBossFight>(gate)?.enter <= hero.Level)
            : kind == Guilds && followed.Count > 0 ? bosses : bosses.FindAll(followed.Contains);
        if (awake.Count > 0) hero.Send(Reply_136.write_136_3(kind, awake));
    }

    /// <summary>Gives a hero what a boss leaves, and writes down what its owner has won.</summary>
    public Goods[] Pay(Hero hero, SysBossFight boss, bool ownsIt, int attempts = 1)
    {
        var spoils = Spoils(hero, boss, ownsIt, attempts);
        hero.Goods.Grant(spoils);
        if (ownsIt) Write(hero, boss, spoils);
        return spoils;
    }

    public void Write(Hero winner, SysBossFight boss, Goods[] won)
    {
        const int Precious = 5;
        World.State<Log>().Write(winner, won, Precious, (byte)boss.group, boss.monster, boss.map);
    }

    /// <summary>The hoard for its owner or a share of it, and what the fight has taught. Attempts that were made at once multiply all but equipment.</summary>
    public Goods[] Spoils(Hero hero, SysBossFight boss, bool ownsIt, int attempts = 1)
    {
        // Whoever is fought alone falls sooner.
        double minutes = boss.group is Guests or Stars ? 1.2 : 2.5;
        uint hoard = boss.group == Guests ? boss.show_reward[1] : boss.show_reward[0];
        var monster = Rules.Row<SysMonsterVo>(boss.monster)!;
        Goods[] all =
        [
            new(Goods.Experience, (ulong)(Wages.Experience(monster.lvl) * minutes)),
            .. Drop(hero, !ownsIt && boss.rank_reward is [_, [var share, ..], ..] ? share : hoard),
            .. sources.SelectMany(source => source(hero, monster)),
        ];
        return [.. all.Select(one => Goods.IsEquipment(one.Id) ? one : one with { Count = one.Count * (ulong)Math.Max(1, attempts) })];
    }

    /// <summary>Others by name and looks, as strong as suits the hero, for a fight that its client moves.</summary>
    /// <param name="strength">In percent of the hero.</param>
    public List<PRobot> CopiesFor(Hero hero, int count, ulong strength)
    {
        const int Apart = 9;
        const ulong TenPercent = 1000;
        var (x, y) = hero.Place!.Plan.Arrival();
        return [.. World.Heroes.Wanderers.OrderBy(one => Math.Abs(one.Level - hero.Level)).Take(count).Select((one, place) =>
        {
            var copy = Copies.Of(one);
            (copy.attr, copy.lvl) = (Copies.Scale(Copies.Of(hero), strength).attr, Math.Max(one.Level, hero.Level));
            // It does not run off red ground.
            copy.attr.Add(new() { key = Attr.MostHurt, val = TenPercent });
            (copy.x, copy.y, copy.petList) = ((ushort)(x + (place + 1) * Apart), (ushort)(y - 3 + place * 2), []);
            return copy;
        })];
    }

    /// <summary>A drop list as a hero gets it: equipment that is written for a knight is that of its own job.</summary>
    public Goods[] Drop(Hero hero, uint list)
    {
        const uint Job = 100_000;
        return [.. Rules.Drop(list).Select(one => Rules.Row<SysDrop>(list)!.MatchDrop && Rules.Row<SysEquipVo>(one.Id) is { job: > 0 } piece
            ? one with { Id = (uint)(one.Id + (hero.Character.Job - piece.job) * Job) } : one)];
    }
}

/// <summary>A great boss can be fought again, whether anybody is there or not.</summary>
public sealed record BossAwake(SysBossFight Boss) : WorldEvent;

/// <summary>A great boss has fallen on its own map, and all who fought are paid.</summary>
/// <param name="Victors">The players on the owner's side who have hurt it.</param>
public sealed record BossFallen(SysBossFight Boss, Hero? Owner, IReadOnlyList<Hero> Victors) : WorldEvent;
