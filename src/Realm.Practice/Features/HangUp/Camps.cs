/*
 * Banks training time for liveness and spends it while a hero stands in a camp. Save adds seconds
 * up to a limit, and Train runs each second for heroes on any map with TrainingRules, but takes
 * time only under CampRules. RulesFor gives those rules to maps listed in SysSodom, and they admit
 * only heroes with time left. Light starts or prolongs a boost, whether it comes from the bag or
 * from Buy.
 */
namespace Realm.Practice.Features;

/// <summary>The training camps. Each point of liveness buys a minute in them, and boosts make that minute worth more.</summary>
sealed class Camps : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoTime = 40880, StrongerBoost = 40881;
    }

    public static readonly uint[] Boosts = [100503, 100508, 100509];

    const uint Function = 561, MostPointsSetting = 1091, Minute = 60, MinutesALump = 5, LongestBoost = 366 * 24 * 3600;

    sealed class Budget
    {
        /// <summary>
        /// Counted in single runs, not in time on the clock: 3600 seconds last 1200 when the
        /// assistant makes 3 runs at once.
        /// </summary>
        public uint Seconds { get; set; }
        /// <summary>Seconds of training so far, from which its finds are counted.</summary>
        public uint Trained { get; set; }
        public uint LastMap { get; set; }
        public uint BoostEnds { get; set; }
        public uint BoostPercent { get; set; }
    }

    sealed class CampRules(PracticeWorld world, SysSodom camp) : TrainingRules(world)
    {
        public override uint SecondsFor(Hero hero) => World.Feature<Camps>().TimeOf(hero);
        public override uint Runs(Hero hero) => (uint)World.Feature<Assistant>().Runs(hero, Function);
        protected override ulong ExpAMinute(Hero hero) => camp.eff;

        /// <summary>
        /// The general rules refuse first; lack of time is the answer only when they have no
        /// objection. TakesBack makes the same test of time.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            base.Admit(hero, map) is not ResultCodes.Done and var code ? code : TakesBack(hero) ? ResultCodes.Done : Camps.Refused.NoTime;

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            hero.State<Budget>().LastMap = (uint)map.id;
        }

        public override bool TakesBack(Hero hero) => SecondsFor(hero) > 0;
        /// <summary>
        /// Keeps the places of the homes but puts the camp's own monster in each.
        /// </summary>
        public override void Open() => Spawn(Homes.Select(home => home with { Id = (int)camp.monster }));
    }

    protected override void Register()
    {
        On<Request_8_80>((hero, _) => Tell(hero));
        On<Request_8_82>((hero, ask) => hero.Send(Reply_8.write_8_82(ask.mapId,
            (uint)World.Heroes.Playing.Count(other => other.Character.Map == ask.mapId))));
        On<Request_8_83>(Function, (hero, wish) => hero.Send(Reply_8.write_8_83(Buy(hero, wish.goodsId))));
        // How to pay is handed over as a function, so that Light can refuse a weaker boost before
        // an item is spent. Buy uses the same way with the shop's price.
        foreach (uint boost in Boosts) Other<Bag>().AddUse(boost, use => Light(use.Hero, use.Row, use.Count, () => use.Spend()));
        When<LivenessGained>(gained => Save(gained.Hero, gained.Points));
        Every(1, () =>
        {
            // The loop runs over a copy, so it stays valid if something set off by Train changes
            // who is playing.
            foreach (var hero in World.Heroes.Playing.ToArray())
                if (hero.Place?.Rules is TrainingRules rules) Train(hero, rules);
        });
        Order("training MINUTES", "adds to the time for the training camps", (hero, words) => Save(hero, uint.Parse(words[0])));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Rules.Rows<SysSodom>().FirstOrDefault(camp => camp.map_id == map.id) is { } camp ? new CampRules(World, camp) : null;

    /// <summary>Percent of experience on top.</summary>
    public uint Boost(Hero hero) => hero.State<Budget>() is var budget && World.IsAhead(budget.BoostEnds, LongestBoost) ? budget.BoostPercent : 0;

    /// <summary>With the assistant the liveness is spent several times as fast.</summary>
    uint TimeOf(Hero hero) => Shares(hero.State<Budget>().Seconds, (uint)Other<Assistant>().Runs(hero, Function));

    /// <summary>
    /// Division rounded up, so a started share counts whole: 61 seconds are (61 + 59) / 60 = 2
    /// minutes, and 0 stays 0. The divisor must be at least 1.
    /// </summary>
    static uint Shares(uint seconds, uint each) => (seconds + each - 1) / each;

    public void Tell(Hero hero, uint boostAdded = 0)
    {
        var budget = hero.State<Budget>();
        // On a training map its own rules say how long the hero can stay; elsewhere TimeOf gives
        // the time for the camps. The end of a boost is sent as 0 once it no longer works.
        hero.Send(Reply_8.write_8_80(Shares(budget.Seconds, Minute), (hero.Place?.Rules as TrainingRules)?.SecondsFor(hero) ?? TimeOf(hero),
            boostAdded, Boost(hero) > 0 ? budget.BoostEnds : 0, Boost(hero), budget.LastMap));
    }

    void Save(Hero hero, uint points)
    {
        var budget = hero.State<Budget>();
        ulong most = Rules.Row<SysMiscClient>(MostPointsSetting)?.num[0][0] ?? 0;
        // The sum is made in 64 bits, so many points cannot overflow before the limit applies.
        // With 3000 seconds banked, 20 points and a limit of 60, the bank gets the smaller of 4200
        // and 3600.
        budget.Seconds = (uint)Math.Min(budget.Seconds + (ulong)points * Minute, most * Minute);
        Tell(hero);
    }

    /// <summary>One second.</summary>
    static void Train(Hero hero, TrainingRules rules)
    {
        var budget = hero.State<Budget>();
        uint runs = rules.Runs(hero);
        // Never takes more than there is, since an unsigned number would wrap to a huge one: 2
        // seconds left and 3 runs leave 0.
        if (rules is CampRules) budget.Seconds -= Math.Min(budget.Seconds, runs);
        // Trained grows by one a second whatever the runs, which raise the amount instead: with 3
        // runs, 3 pearls at each full minute, and 3 black gold as well at each fifth.
        if (++budget.Trained % Minute == 0) hero.Goods.Grant(new Goods(Money.Pearls, runs));
        if (budget.Trained % (MinutesALump * Minute) == 0) hero.Goods.Grant(new Goods(Stays.BlackGold, runs));
    }

    ushort Buy(Hero hero, uint goodsId) => Boosts.Contains(goodsId) && Rules.Row<SysItemVo>(goodsId) is { } row
        ? Light(hero, row, 1, () => hero.Goods.Take(Shops.PriceOf(goodsId)))
        : ResultCodes.NotOffered;

    /// <summary>The same boost lasts longer; a stronger one takes its place.</summary>
    ushort Light(Hero hero, SysItemVo boost, uint count, Func<ushort> pay)
    {
        uint percent = uint.Parse(boost.other), seconds = uint.Parse(boost.value) * count, working = Boost(hero);
        // With 50 percent working, a boost of 30 is refused unpaid, another of 50 is added to the
        // present end, and one of 100 starts anew, so the rest of the weaker one is lost.
        ushort code = working > percent ? Refused.StrongerBoost : pay();
        if (code != ResultCodes.Done) return code;
        var budget = hero.State<Budget>();
        (budget.BoostEnds, budget.BoostPercent) = (World.Prolong(working == percent ? budget.BoostEnds : 0, seconds, LongestBoost), percent);
        Tell(hero, seconds);
        return code;
    }
}
