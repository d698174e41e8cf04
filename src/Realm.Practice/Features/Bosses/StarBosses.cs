namespace Realm.Practice.Features;

/// <summary>The fallen stars. Each hero has stars of its own, fights them alone, and only in star gear that is strong enough.</summary>
sealed class StarBosses : PracticeFeature
{
    static class Refused
    {
        public const ushort NoAttempts = 40871, TooDim = 40872, Resting = 40873, NoPurchases = 40874;
    }

    const uint Function = 573, Ticket = 100054, Prices = 1095;
    const byte PurchaseKind = 9, AttemptsADay = 2;
    const ushort ResultWindow = 21;
    /// <summary>What a star bears, in the hero's plain blows.</summary>
    const ulong Blows = 140;
    /// <summary>Clients count only minutes and seconds.</summary>
    const uint Rest = 45 * 60;

    sealed class Count
    {
        public int Used { get; set; }
        public int Added { get; set; }
        public byte Bought { get; set; }
    }

    sealed class Fallen
    {
        /// <summary>When each is back. Those who are, are not listed.</summary>
        public SortedDictionary<uint, uint> Returns { get; set; } = [];
    }

    sealed class StarRules(PracticeWorld world, StarBosses stars, SysBossFight boss) : DungeonRules(world)
    {
        bool hasCome;

        public override ushort Admit(Hero hero, SysMapVo map) =>
            !hero.HasOpen(Function) || hero.Level < boss.enter ? MapRules.Refused.TooWeak
            : AttemptsOf(hero) == 0 ? StarBosses.Refused.NoAttempts
            : hero.State<Fallen>().Returns.ContainsKey(boss.monster) ? StarBosses.Refused.Resting
            : World.Feature<Equipment>().StarPower(hero) < boss.score ? StarBosses.Refused.TooDim
            : base.Admit(hero, map);

        public override void NextWave()
        {
            if (hasCome || Place.Heroes.FirstOrDefault() is not { } hero) return;
            hasCome = true;
            var kind = World.Rules.Row<SysMonsterVo>(boss.monster)!;
            ulong hp = Math.Min(Beast.Strength(kind), Blow.Usual(kind, hero.Strength, World.Feature<Skills>().Strokes(hero)[0], World.Chance) * Blows);
            World.Feature<Monsters>().Spawn(Place, [new((int)boss.monster, (ushort)boss.coordinate[0], (ushort)boss.coordinate[1], MapPlan.Monster, 1)],
                beast => beast.Hp = beast.HpFull = hp);
        }

        public override void Reward(Hero killer, Beast beast) { }

        protected override void Win(Hero hero)
        {
            // It may have been won in another place meanwhile.
            if (AttemptsOf(hero) == 0 || !hero.State<Fallen>().Returns.TryAdd(boss.monster, World.Timestamp + Rest)) return;
            hero.Today<Count>().Used++;
            stars.Send(hero);
            var spoils = stars.Other<BossHunts>().Spoils(hero, boss, ownsIt: true);
            hero.Goods.Grant(spoils);
            stars.Other<BossHunts>().Write(hero, boss, spoils);
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            AfterApplause(hero, () => Bag.ShowGains(hero, spoils, ResultWindow));
        }
    }

    IEnumerable<SysBossFight> Stars => Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Stars);

    protected override void Register()
    {
        On<Request_8_88>((hero, _) => Send(hero));
        When<DayChanged>(day => Send(day.Hero));
        // Clients show the number that they know when the ticket leaves the bag, so that they must hear of it before.
        Other<Bag>().AddUse(Ticket, use =>
        {
            ushort code = use.Hero.Goods.Check([new Goods(Ticket, use.Count)], []);
            if (code != ResultCodes.Done) return code;
            var today = use.Hero.Today<Count>();
            today.Added += use.Count;
            Send(use.Hero);
            return use.Spend();
        });
        Claim<Request_136_4>((_, wish) => wish.type == PurchaseKind, (hero, _) =>
        {
            ushort code = Buy(hero);
            if (code == ResultCodes.Done) Send(hero);
            hero.Send(Reply_136.write_136_4(code));
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing) Rise(hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Stars.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new StarRules(World, this, boss) : null;

    static int AttemptsOf(Hero hero)
    {
        var today = hero.Today<Count>();
        return Math.Max(0, AttemptsADay + today.Added + today.Bought - today.Used);
    }

    ushort Buy(Hero hero)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        var today = hero.Today<Count>();
        if (Rules.Row<SysMiscClient>(Prices)?.num is not [[var money, var most, _, .. { Length: > 0 } prices], ..] || today.Bought >= most) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(new Goods(money, prices[Math.Min(today.Bought, prices.Length - 1)]));
        if (code == ResultCodes.Done) today.Bought++;
        return code;
    }

    /// <summary>Those whose rest is over shine again, also when the hero was away meanwhile.</summary>
    void Rise(Hero hero)
    {
        var returns = hero.State<Fallen>().Returns;
        if (returns.Count == 0) return;
        List<uint> back = [.. returns.Where(star => !World.IsAhead(star.Value, Rest)).Select(star => star.Key)];
        if (back.Count == 0) return;
        foreach (uint star in back) returns.Remove(star);
        Send(hero);
        Other<BossHunts>().Announce(hero, BossHunts.Stars, back);
    }

    void Send(Hero hero)
    {
        var returns = hero.State<Fallen>().Returns;
        var today = hero.Today<Count>();
        hero.Send(Reply_8.write_8_88([.. Stars.Select(boss => new PBossSimple { bossId = boss.monster, rebornTime = returns.GetValueOrDefault(boss.monster) })],
            (byte)Math.Min(byte.MaxValue, AttemptsOf(hero)), (byte)Math.Min(byte.MaxValue, AttemptsADay + today.Added + today.Bought), today.Bought));
    }
}
