namespace Realm.Practice.Features;

/// <summary>The gold dungeon, once a day. Its monsters drop coins, and the last one leaves the hoard.</summary>
sealed class GildedHoard : PracticeFeature
{
    const int Dungeon = 2, OfGold = 21;

    sealed class Visit
    {
        public bool IsMade { get; set; }
        /// <summary>The monsters that have paid. Whoever begins anew after a broken line finds those without coins.</summary>
        public int Felled { get; set; }
    }

    sealed class HoardRules(PracticeWorld world) : DungeonRules(world)
    {
        const ulong CoinsALevel = 4, HoardALevel = 60;

        int felled;

        public override ushort Admit(Hero hero, SysMapVo map) =>
            hero.Today<Visit>().IsMade ? MaterialDungeons.Refused.NoEntries : base.Admit(hero, map);

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            hero.Today<Visit>().IsMade = true;
        }

        public override void Reward(Hero killer, Beast beast)
        {
            if (++felled <= killer.Today<Visit>().Felled) return;
            killer.Today<Visit>().Felled = felled;
            World.Feature<Loot>().Scatter(killer, beast, Place, [new(Money.Gold, CoinsALevel * killer.Level)]);
        }

        protected override void Win(Hero hero)
        {
            Goods[] hoard = [new(Money.Gold, HoardALevel * hero.Level)];
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            hero.Goods.Grant(hoard);
            Bag.ShowGains(hero, hoard);
        }
    }

    protected override void Register() { }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        map is { type: Dungeon, subtype: OfGold } ? new HoardRules(World) : null;
}
