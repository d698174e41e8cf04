namespace Realm.Practice.Features;

// The first fight for a dark boss is among copies of others, whom the client moves. One of them owns the boss, until the hero strikes it down.
sealed partial class DarkBosses
{
    /// <summary>What the boss bears, in the hero's plain blows, and how strong the copies are in percent of the hero.</summary>
    const ulong Blows = 130, Strength = 40;
    /// <summary>Clients take the copy of this number for the first owner.</summary>
    const ulong FirstOwner = 1;
    const byte FirstVisit = 1;
    const int Copied = 3, OfFirstVisits = 41;

    sealed class Visits
    {
        public bool HasWon { get; set; }
    }

    sealed class FirstVisitRules(PracticeWorld world, DarkBosses dark, SysBossFight boss) : DungeonRules(world)
    {
        bool hasCome;

        /// <summary>Nobody comes back to where the hoard is sure.</summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            !dark.LeadsApart(hero, boss.map) ? ResultCodes.NotOffered
            : !hero.HasOpen(Function) || hero.Level < boss.enter ? MapRules.Refused.TooWeak
            : dark.Left(hero) == 0 ? DarkBosses.Refused.NoEntries : ResultCodes.Done;

        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            var copies = dark.Other<BossHunts>().CopiesFor(hero, Copied, Strength);
            copies[0].userid = FirstOwner;
            hero.Send(Reply_157.write_157_15(FirstVisit, copies));
        }

        public override void NextWave()
        {
            if (hasCome || Place.Heroes.FirstOrDefault() is not { } hero) return;
            hasCome = true;
            ulong hp = Blow.Usual(World.Rules.Row<SysMonsterVo>(boss.monster)!, hero.Strength, World.Feature<Skills>().Strokes(hero)[0], World.Chance) * Blows;
            World.Feature<Monsters>().Spawn(Place, [new((int)boss.monster, (ushort)boss.coordinate[0], (ushort)boss.coordinate[1], MapPlan.Monster, 1)],
                beast => beast.Hp = beast.HpFull = hp);
        }

        public override void Reward(Hero killer, Beast beast) { }

        protected override void Win(Hero hero)
        {
            hero.State<Visits>().HasWon = true;
            dark.Use(hero);
            var spoils = dark.Pay(hero, boss, ownsIt: true);
            AfterApplause(hero, () => Bag.ShowGains(hero, spoils, ResultWindow));
            dark.Other<FirstVictories>().Credit(hero, boss.monster);
        }
    }

    void RegisterFirstVisits() =>
        Claim<Request_4_1>((hero, wish) => LeadsApart(hero, wish.mapid), (hero, wish) => Other<Maps>().Travel(hero, wish.mapid + ToFirstVisit));

    internal static void SkipFirstVisit(Hero hero) => hero.State<Visits>().HasWon = true;

    bool LeadsApart(Hero hero, uint map) => !hero.State<Visits>().HasWon && HelpedBy(hero) == null && Bosses.Any(boss => boss.map == map);

    FirstVisitRules? FirstVisitTo(SysMapVo map) =>
        map.subtype == OfFirstVisits && Bosses.FirstOrDefault(boss => boss.map + ToFirstVisit == map.id) is { } boss ? new(World, this, boss) : null;
}
