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

    sealed class FirstVisitRules(PracticeWorld world, DarkBosses dark, SysBossFight boss) : LoneBossRules(world, boss)
    {
        protected override ulong Blows => DarkBosses.Blows;

        /// <summary>Nobody comes back to where the hoard is sure.</summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            !dark.LeadsApart(hero, Boss.map) ? ResultCodes.NotOffered
            : !hero.HasOpen(Function) || hero.Level < Boss.enter ? MapRules.Refused.TooWeak
            : dark.Left(hero) == 0 ? DarkBosses.Refused.NoEntries : ResultCodes.Done;

        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            var copies = Hunts.CopiesFor(hero, Copied, Strength);
            copies[0].userid = FirstOwner;
            hero.Send(Reply_157.write_157_15(FirstVisit, copies));
        }

        protected override void Win(Hero hero)
        {
            hero.State<Visits>().HasWon = true;
            dark.Use(hero);
            ShowSpoils(hero, Hunts.Pay(hero, Boss, ownsIt: true), RewardPopUp.DarkBoss);
            World.Feature<FirstVictories>().Credit(hero, Boss.monster);
        }
    }

    void RegisterFirstVisits() =>
        Claim<Request_4_1>((hero, wish) => LeadsApart(hero, wish.mapid), (hero, wish) => Other<Maps>().Travel(hero, wish.mapid + ToFirstVisit));

    internal static void SkipFirstVisit(Hero hero) => hero.State<Visits>().HasWon = true;

    bool LeadsApart(Hero hero, uint map) => !hero.State<Visits>().HasWon && HelpedBy(hero) == null && Bosses.Any(boss => boss.map == map);

    FirstVisitRules? FirstVisitTo(SysMapVo map) =>
        map.subtype == OfFirstVisits && Bosses.FirstOrDefault(boss => boss.map + ToFirstVisit == map.id) is { } boss ? new(World, this, boss) : null;
}
