namespace Realm.Practice.Features;

/// <summary>The fallen stars. Each hero has stars of its own, fights them alone, and only in star gear that is strong enough.</summary>
sealed class StarBosses() : CountedBosses(BossHunts.Stars, Function, attemptsADay: 2, ticket: 100054, purchaseKind: 9, prices: 1095, Refused.NoPurchases)
{
    static class Refused
    {
        public const ushort NoAttempts = 40871, TooDim = 40872, Resting = 40873, NoPurchases = 40874;
    }

    const uint Function = 573;
    /// <summary>Clients count only minutes and seconds.</summary>
    const uint Rest = 45 * 60;

    sealed class Fallen
    {
        /// <summary>When each is back. Those who are, are not listed.</summary>
        public SortedDictionary<uint, uint> Returns { get; set; } = [];
    }

    sealed class StarRules(PracticeWorld world, StarBosses stars, SysBossFight boss) : LoneBossRules(world, boss)
    {
        protected override ulong Blows => 140;

        public override ushort Admit(Hero hero, SysMapVo map) =>
            !hero.HasOpen(Function) || hero.Level < Boss.enter ? MapRules.Refused.TooWeak
            : stars.Left(hero) == 0 ? StarBosses.Refused.NoAttempts
            : hero.State<Fallen>().Returns.ContainsKey(Boss.monster) ? StarBosses.Refused.Resting
            : World.Feature<Equipment>().StarPower(hero) < Boss.score ? StarBosses.Refused.TooDim
            : base.Admit(hero, map);

        protected override void Win(Hero hero)
        {
            // It may have been won in another place meanwhile.
            if (stars.Left(hero) == 0 || !hero.State<Fallen>().Returns.TryAdd(Boss.monster, World.Timestamp + Rest)) return;
            stars.Use(hero);
            var spoils = Hunts.Pay(hero, Boss, ownsIt: true);
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            ShowSpoils(hero, spoils, RewardPopUp.Dungeon);
        }
    }

    protected override void Register()
    {
        base.Register();
        On<Request_8_88>((hero, _) => Send(hero));
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing) Rise(hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Bosses.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new StarRules(World, this, boss) : null;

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

    protected override void Send(Hero hero)
    {
        var returns = hero.State<Fallen>().Returns;
        hero.Send(Reply_8.write_8_88([.. Bosses.Select(boss => new PBossSimple { bossId = boss.monster, rebornTime = returns.GetValueOrDefault(boss.monster) })],
            (byte)Math.Min(byte.MaxValue, Left(hero)), (byte)Math.Min(byte.MaxValue, Allowed(hero)), Bought(hero)));
    }
}
