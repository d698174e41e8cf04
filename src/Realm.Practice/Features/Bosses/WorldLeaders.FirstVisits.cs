namespace Realm.Practice.Features;

// The first two fights for a leader are among copies of others, whom the client moves: peaceful ones, then some who strike.
sealed partial class WorldLeaders
{
    const uint FirstVisits = 1126;
    const int Practice = 2, Companions = 4;
    /// <summary>What the leader bears, in the hero's plain blows, and how strong the copies are in percent of the hero.</summary>
    const ulong Blows = 130, Strength = 45;

    sealed class Visits
    {
        /// <summary>Fights that were won.</summary>
        public byte Won { get; set; }
    }

    sealed class FirstVisitRules(PracticeWorld world, WorldLeaders leaders, SysBossFight boss) : LoneBossRules(world, boss)
    {
        protected override ulong Blows => WorldLeaders.Blows;

        /// <summary>Nobody comes back to where the hoard is sure.</summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            leaders.TwinOf(hero, Boss.map) != map.id ? ResultCodes.NotOffered
            : !hero.HasOpen(Function) || hero.Level < Boss.enter ? MapRules.Refused.TooWeak
            : leaders.Left(hero) == 0 ? WorldLeaders.Refused.NoAttempts : ResultCodes.Done;

        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            // Clients remember whose the last one was.
            hero.Send(Reply_135.write_135_10(0, "", 0, 0, 0, ""));
            hero.Send(Reply_135.write_135_6((byte)(hero.State<Visits>().Won + 1), Hunts.CopiesFor(hero, Companions, Strength)));
        }

        protected override void Win(Hero hero)
        {
            hero.State<Visits>().Won++;
            int times = leaders.Use(hero);
            ShowSpoils(hero, Hunts.Pay(hero, Boss, ownsIt: true, Math.Max(1, times)), RewardPopUp.WorldLeader);
        }
    }

    void RegisterFirstVisits()
    {
        Claim<Request_4_1>((hero, wish) => TwinOf(hero, wish.mapid) != null, (hero, wish) => Other<Maps>().Travel(hero, TwinOf(hero, wish.mapid)!.Value));
        Order("veteran", "lets heroes meet real rivals at the leaders of the world and at the dark bosses", (hero, _) =>
        {
            hero.State<Visits>().Won = Practice;
            DarkBosses.SkipFirstVisit(hero);
        });
    }

    uint[][] Twins => Rules.Row<SysMiscClient>(FirstVisits)?.num ?? [];

    /// <summary>Where the first visit to a leader's map leads; null when the fight there is a real one.</summary>
    uint? TwinOf(Hero hero, uint map) =>
        Leaders.FirstOrDefault(boss => boss.map == map) is { } leader && hero.State<Visits>().Won < Practice
            && Array.Find(Twins, twin => twin[1] == leader.monster) is [var twin, ..] ? twin : null;

    FirstVisitRules? FirstVisitTo(SysMapVo map) =>
        Array.Find(Twins, twin => twin[0] == map.id) is [_, var boss, ..] ? new(World, this, Rules.Row<SysBossFight>(boss)!) : null;
}
