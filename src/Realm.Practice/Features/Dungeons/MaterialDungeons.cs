/*
 * Runs the daily dungeons of two groups, mounts and wings, and pays their rewards with or without
 * a fight. For a fight, RulesFor builds LevelRules, which checks the hero, uses an entry on
 * admission and, on a win, records the level as passed and grants the goods. Settle serves levels
 * already passed: it either uses an entry or sells a sweep. Both paths share the day's Counts for
 * the group, so whatever changes them has to be followed by Send, or the client keeps showing old
 * numbers.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The material dungeons. An entry pays for a fight or, once the level is passed, for its reward without one; then there are sweeps.
/// </summary>
sealed class MaterialDungeons : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoEntries = 40801, NotPassed = 40802, NoSweeps = 40803, Resting = 40804, NoPurchases = 40805;
    }

    const uint Mounts = 1, Wings = 2;
    /// <summary>A gentler map that stands for the first level while a hero has passed nothing and can enter nothing else.</summary>
    const uint FirstRun = 26999;
    const uint Purchases = 1044, SweepSteps = 1076, Ticket = 100067, SweepRight = 6, DailyEntries = 2, SweepRest = 300;
    const byte PurchaseKind = 23;

    /// <summary>
    /// One group's numbers for the day. All zeros is a valid start: nothing used, added, bought or
    /// swept, and no rest to wait for.
    /// </summary>
    sealed class Counts
    {
        public uint Used { get; set; }
        public uint Added { get; set; }
        public ushort Bought { get; set; }
        public uint Sweeps { get; set; }
        /// <summary>The timestamp from which it may be swept again.</summary>
        public uint RestsUntil { get; set; }
    }

    sealed class Day
    {
        public SortedDictionary<uint, Counts> Groups { get; set; } = [];
    }

    /// <summary>
    /// Held in State, not in Today like the counts, and for both groups in one set. The maps are
    /// those of the level rows, so the first run never appears here under its own id.
    /// </summary>
    sealed class Passed
    {
        public SortedSet<uint> Maps { get; set; } = [];
    }

    sealed class LevelRules(PracticeWorld world, MaterialDungeons dungeons, SysDungeonMaterial level) : DungeonRules(world)
    {
        /// <summary>
        /// The first reason that applies is the one reported: level, then first run, then entries.
        /// On the first run the level is the first one for mounts, so its required level counts and
        /// a mounts entry is used.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            level.lvl > hero.Level ? MapRules.Refused.TooWeak
            : map.id == FirstRun && !dungeons.IsBeginner(hero) ? ResultCodes.NotOffered
            : Left(hero, level.type) == 0 ? MaterialDungeons.Refused.NoEntries : ResultCodes.Done;

        static uint Left(Hero hero, uint group) => EntriesLeft(CountsOf(hero, group));

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            // The entry goes on admission, before the fight is decided, and a defeat does not
            // return it. Send follows because UseEntry itself tells the client nothing of the
            // groups.
            dungeons.UseEntry(hero, level.type);
            dungeons.Send(hero);
        }

        public override void Died(Hero hero) => End(won: false);

        protected override void Win(Hero hero)
        {
            var gains = dungeons.RewardOf(hero, level);
            // The level's map, not the one entered: winning the first run thus passes the real
            // first level, which opens it to Settle and ends the beginner's state.
            hero.State<Passed>().Maps.Add(level.map);
            hero.Goods.Grant(gains);
            dungeons.Send(hero);
            // The goods are granted already; only the messages are left to the callback, which
            // shows the same array that was granted.
            AfterApplause(hero, () =>
            {
                hero.Send(Reply_4.write_4_15(ResultCodes.Done));
                Bag.ShowGains(hero, gains, RewardPopUp.MaterialDungeon);
            });
        }
    }

    protected override void Register()
    {
        On<Request_8_3>((hero, _) => Send(hero));
        On<Request_8_15>(Settle);
        // The group comes from the client, so it is checked before CountsOf, which would store
        // counts under whatever number it is given.
        On<Request_8_63>((hero, wish) =>
        {
            ushort code = wish.group is Mounts or Wings ? Buy(hero, wish.group) : ResultCodes.NotOffered;
            var counts = code == ResultCodes.Done ? CountsOf(hero, wish.group) : new();
            hero.Send(Reply_8.write_8_63(code, wish.group, (ushort)EntriesLeft(counts), counts.Bought));
        });
        Claim<Request_136_4>((_, wish) => wish.type == PurchaseKind, (hero, _) => hero.Send(Reply_136.write_136_4(Buy(hero, Mounts))));
        When<DayChanged>(day => Send(day.Hero));
        // Sends only when growth crosses the second level's requirement. If that is 30, going from
        // 28 to 31 sends, and 30 to 31 does not. With fewer than two levels there is nothing to
        // cross.
        When<LevelChanged>(grown =>
        {
            // The gentler first run ends where the second level opens.
            if (Levels(Mounts).ElementAtOrDefault(1)?.lvl is { } second && grown.Before < second && grown.Hero.Level >= second)
                Send(grown.Hero);
        });
        // The tickets are spent first, and entries follow only if that succeeded: three tickets
        // add three entries.
        Other<Bag>().AddUse(Ticket, use =>
        {
            ushort code = use.Spend();
            if (code == ResultCodes.Done) AddEntries(use.Hero, Mounts, use.Count);
            return code;
        });
        Order("entries COUNT", "adds entries to the material dungeon for mounts, for today",
            (hero, words) => AddEntries(hero, Mounts, uint.Parse(words[0])));
        // The allowance is worked out anew on each call, so entries added later count at once.
        // Each pass of the loop has its own group for its lambda to keep.
        foreach (uint group in (uint[])[Mounts, Wings])
            Other<Activities>().Allow(ActivityOf(group), hero => (int)(DailyEntries + CountsOf(hero, group).Added));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        (map.id == FirstRun ? Levels(Mounts).FirstOrDefault() : Rules.Row<SysDungeonMaterial>((uint)map.id)) is { } level
            ? new LevelRules(World, this, level) : null;

    /// <summary>The function under which the hub counts a group.</summary>
    static uint ActivityOf(uint group) => group == Mounts ? 441u : 442;

    // ---- what a hero has left

    IEnumerable<SysDungeonMaterial> Levels(uint group) =>
        Rules.Rows<SysDungeonMaterial>().Where(level => level.type == group).OrderBy(level => level.map);

    /// <summary>
    /// Never null: a group's first request stores its fresh counts, so changes made to the returned
    /// object are kept.
    /// </summary>
    static Counts CountsOf(Hero hero, uint group)
    {
        var groups = hero.Today<Day>().Groups;
        return groups.TryGetValue(group, out var counts) ? counts : groups[group] = new();
    }

    /// <summary>
    /// Unsigned, so Used must not exceed the sum, or the result wraps to a huge number. Admit and
    /// AutoChallenge therefore test for 0 before an entry is used. One added and two used leave 2 +
    /// 1 - 2 = 1.
    /// </summary>
    static uint EntriesLeft(Counts counts) => DailyEntries + counts.Added - counts.Used;

    /// <summary>
    /// True while no map of either group is passed and at most one level for mounts is within the
    /// hero's reach.
    /// </summary>
    bool IsBeginner(Hero hero) => hero.State<Passed>().Maps.Count == 0 && Levels(Mounts).Count(level => level.lvl <= hero.Level) <= 1;

    void Send(Hero hero) => hero.Send(Reply_8.write_8_3([Record(hero, Mounts), Record(hero, Wings)]));

    /// <summary>
    /// The rest is sent as the time it ends, or 0 when it is over. Going through the group's own
    /// levels picks its maps, in order, out of the set that both groups share.
    /// </summary>
    PDungeonMapInfo Record(Hero hero, uint group)
    {
        var counts = CountsOf(hero, group);
        return new()
        {
            group = group, remainTimes = EntriesLeft(counts), buyTimes = counts.Bought, mopUpTimes = counts.Sweeps,
            mopUpCd = World.IsAhead(counts.RestsUntil, SweepRest) ? counts.RestsUntil : 0,
            isFalseCopy = group == Mounts && IsBeginner(hero) ? (byte)1 : (byte)0,
            passedList = [.. Levels(group).Select(level => level.map).Where(hero.State<Passed>().Maps.Contains)],
        };
    }

    // ---- entries

    void UseEntry(Hero hero, uint group)
    {
        CountsOf(hero, group).Used++;
        Other<Activities>().Count(hero, ActivityOf(group));
    }

    void AddEntries(Hero hero, uint group, uint more)
    {
        // Raises the allowance and leaves Used alone. Activities reads Added through the function
        // given in Register, so it is told after the change.
        CountsOf(hero, group).Added += more;
        Send(hero);
        Other<Activities>().Tell(hero, ActivityOf(group));
    }

    ushort Buy(Hero hero, uint group)
    {
        if (!hero.HasOpen(ActivityOf(group))) return Bag.Refused.LevelTooLow;
        var counts = CountsOf(hero, group);
        // The number already bought selects the price, and running out of prices is what limits
        // purchases.
        if (Rules.Purchase(Purchases, counts.Bought) is not { } price) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        // Counted before AddEntries, which sends the record with the number of purchases in it.
        counts.Bought++;
        AddEntries(hero, group, 1);
        return code;
    }

    // ---- rewards without a fight

    /// <summary>While a hero is in the trials of its first change of job, the pastures hold more for it.</summary>
    Goods[] RewardOf(Hero hero, SysDungeonMaterial level, uint times = 1) =>
        Array.ConvertAll(Rules.Drop(Other<Quests>().IsInTrials(hero) ? level.reward : level.show_reward),
            goods => goods with { Count = goods.Count * times });

    /// <summary>Gold stands apart: the client lists the first twelve pieces of the goods one by one, and would list coins.</summary>
    static PDungeonReward Listed(Goods[] gains) => new()
    {
        gold = (uint)(Array.Find(gains, goods => goods.Id == Money.Gold)?.Count ?? 0),
        goods = Goods.Records(gains.Where(goods => goods.Id != Money.Gold)),
    };

    /// <summary>No runs means one for an entry, and one run is a sweep for diamonds.</summary>
    void Settle(Hero hero, Request_8_15 wish)
    {
        var level = Rules.Row<SysDungeonMaterial>(wish.mapid);
        var (code, gains) = level == null || wish.times > 1 ? (ResultCodes.NotOffered, [])
            : !hero.State<Passed>().Maps.Contains(level.map) ? (Refused.NotPassed, [])
            : wish.times == 0 ? AutoChallenge(hero, level) : Sweep(hero, level);
        // The gains are worked out even when the code is a refusal, so they are listed only on
        // success.
        hero.Send(Reply_8.write_8_15(code, wish.mapid, code == ResultCodes.Done ? [Listed(gains)] : [], []));
        // Also after a refusal: the window shows its full bar until it hears of the groups.
        Send(hero);
    }

    (ushort Code, Goods[] Gains) AutoChallenge(Hero hero, SysDungeonMaterial level)
    {
        var gains = RewardOf(hero, level);
        // Give can refuse, so the entry is used only after it succeeds; a refusal costs the hero
        // nothing.
        ushort code = EntriesLeft(CountsOf(hero, level.type)) == 0 ? Refused.NoEntries : hero.Goods.Give(gains);
        if (code == ResultCodes.Done) UseEntry(hero, level.type);
        return (code, gains);
    }

    (ushort Code, Goods[] Gains) Sweep(Hero hero, SysDungeonMaterial level)
    {
        var counts = CountsOf(hero, level.type);
        // A step holds the reward's multiplier second and the price third. The sweeps made so far
        // choose it, and the last step repeats: with three steps, the fifth sweep takes the third.
        // The pattern makes sure that there is at least one.
        if (counts.Sweeps >= Dungeons.VipRight(hero, SweepRight) || Rules.Row<SysMiscClient>(SweepSteps)?.num is not [_, ..] steps
            || steps[Math.Min(counts.Sweeps, steps.Length - 1)] is not [_, var times, var price, ..]) return (Refused.NoSweeps, []);
        var gains = RewardOf(hero, level, times);
        ushort code = World.IsAhead(counts.RestsUntil, SweepRest) ? Refused.Resting : hero.Goods.Trade([new(Money.Diamonds, price)], gains);
        // Only a completed trade counts and starts the 300 seconds of rest. A sweep uses no entry.
        if (code == ResultCodes.Done) (counts.Sweeps, counts.RestsUntil) = (counts.Sweeps + 1, World.Timestamp + SweepRest);
        return (code, gains);
    }
}
