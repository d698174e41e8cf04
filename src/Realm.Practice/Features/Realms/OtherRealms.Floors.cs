/*
 * Runs a floor of the other realms, from who may enter to what a fallen boss pays. Open settles
 * the bosses of the day in Lairs and puts monsters and plants on their spots; Beat settles again
 * when the day changes and starts quarrels among the visitors that Arrived has called. Blows on a
 * boss are noted by Struck and read by TellRankings, while its end passes through Falls and Fell,
 * which work out the next return and lead to Pay. Vigour, pauses and return dates come from the
 * enclosing OtherRealms, so that all floors agree on them.
 */
namespace Realm.Practice.Features;

// The floors themselves: bosses that last, monsters and plants that come back, and visitors who want the same as the hero.
sealed partial class OtherRealms
{
    /// <summary>
    /// All in seconds. Quarrel has to stay shorter than BetweenQuarrels, or the timer of one
    /// quarrel could cut the next one of the same visitor short.
    /// </summary>
    const double BossRest = 480, Regrowth = 60, BetweenQuarrels = 45, Quarrel = 8, Remembered = 15;
    const int VisitorsABoss = 1, MostRanked = 20, Aside = 12;
    /// <summary>What a boss bears, in plain blows of whoever comes first.</summary>
    const ulong PlainBlows = 180;
    const double MinutesOfABoss = 5;

    /// <summary>
    /// A template: StartQuarrel copies it and adds the visitor's own post, so this shared one is
    /// never changed.
    /// </summary>
    static readonly Duty quarrelling = new() { Seeks = Quarry.All, Rest = 10 };

    /// <summary>The boss that a hero fights.</summary>
    sealed class Fight
    {
        /// <summary>
        /// The id under which the beast stands in Place.Beasts, not the number of its kind.
        /// </summary>
        public uint Beast { get; set; }
        public double Struck { get; set; }
        /// <summary>Its client shows a ranking.</summary>
        public bool IsShown { get; set; }
    }

    sealed class FloorRules(PracticeWorld world, OtherRealms realms) : MapRules(world)
    {
        /// <summary>
        /// Ids of the bosses already handed to Lairs for this floor. Nothing is taken out, so a
        /// boss is settled here once, however many days the floor stays open.
        /// </summary>
        readonly HashSet<int> settled = [];
        int day;
        double nextQuarrel;

        /// <summary>
        /// Hides the property of the same name in OtherRealms: here it gives the rows of this
        /// floor's map alone.
        /// </summary>
        IEnumerable<SysCrossBoss> Targets => realms.On(Place.Row);
        Fighters Fighters => World.Feature<Fighters>();

        public override bool IsDungeon => true;

        // ---- who comes

        /// <summary>From one floor to another nobody has to rest.</summary>
        public override ushort Admit(Hero hero, SysMapVo map) => !hero.HasOpen(Floors) || hero.Level < map.lvl ? MapRules.Refused.TooWeak
            : hero.Place?.Rules is not FloorRules && realms.PauseOf(hero) > 0 ? OtherRealms.Refused.Resting : ResultCodes.Done;

        /// <summary>
        /// Runs through all bosses of the map, also those that do not come today. Each needs a row
        /// in SysMonsterVo under its own id.
        /// </summary>
        public override void Admitted(Hero hero, SysMapVo map)
        {
            foreach (var boss in realms.On(map).Where(target => target.task_type == Boss))
                World.Feature<Lairs>().Measure(LairOf((uint)boss.id), World.Rules.Row<SysMonsterVo>((uint)boss.id)!, hero, PlainBlows);
        }

        public override void Open()
        {
            // Bosses are placed here; the loop below passes over them, since it knows monsters and
            // plants only.
            Settle();
            foreach (var target in Targets)
                foreach (int[] spot in target.pos)
                    if (target.task_type == Monster) Spawn(new MapThing(target.id, (ushort)spot[0], (ushort)spot[1], MapPlan.Monster, 0));
                    else if (target.task_type == Plant && World.Rules.Row<SysTrapVo>((uint)target.id) is { } row)
                        World.Feature<Traps>().Lay(Place, row, (ushort)spot[0], (ushort)spot[1]);
            nextQuarrel = World.Seconds + BetweenQuarrels;
        }

        /// <summary>The bosses of the day. One that fell before comes when its rest is over.</summary>
        void Settle()
        {
            // Runs on opening and on each change of day. A boss for Mondays is passed over on a
            // Tuesday unless its lair still has a return pending. The test of `settled` stands
            // last, so that a boss passed over today is not marked and can still come tomorrow.
            day = World.Day;
            foreach (var boss in Targets.Where(target => target.task_type == Boss))
                if ((ComesOn(boss, World.Now) || World.Feature<Lairs>().Of(LairOf((uint)boss.id)).Returns != 0) && settled.Add(boss.id))
                    World.Feature<Lairs>().Settle(Place, new(boss.id, (ushort)boss.pos[0][0], (ushort)boss.pos[0][1], MapPlan.Monster, 0), BossRest, LairOf((uint)boss.id));
        }

        public override void Arrived(Hero hero)
        {
            hero.Visit<Fight>().IsShown = false;
            realms.ShowCounters(hero);
            // A visitor with a duty shows that the company has been called, so later arrivals do
            // not add to it.
            if (Place.Wanderers.Exists(one => Fighters.DutyOf(one) != null)) return;
            // Each boss has its own company, so that nobody empties the whole floor.
            foreach (var boss in Targets.Where(target => settled.Contains(target.id)))
                Fighters.Call(Place, VisitorsABoss, DutyAt(boss), one => realms.RealmOf(one) != Heroes.ServerId);
        }

        /// <summary>
        /// The post lies beside the boss and not on it: for a boss at (100, 80) it is (112, 80).
        /// </summary>
        static Duty DutyAt(SysCrossBoss boss) => new() { Seeks = Quarry.Monsters, Rest = 12, Post = ((ushort)(boss.pos[0][0] + Aside), (ushort)boss.pos[0][1]) };

        public override void SendOutside(Hero hero)
        {
            // The first number of the first entry counts. Without the row, or with an empty one,
            // there is no pause.
            uint pause = World.Rules.Row<SysMiscClient>(Pause)?.num is [[var seconds, ..], ..] ? (uint)seconds : 0;
            // Must be set before SendInfo below, which tells the client the end of the pause.
            hero.State<Breath>().Until = World.Timestamp + pause;
            base.SendOutside(hero);
            realms.SendInfo(hero);
        }

        /// <summary>Everybody is fair game but one's own guild. Whom of these a hero strikes is its own choice.</summary>
        public override bool? AreFoes(Hero hero, Hero other) => realms.RealmOf(hero) != realms.RealmOf(other) || !World.Feature<Fights>().IsGuildMate(hero, other);

        public override void Beat()
        {
            // The rules outlive midnight, and another weekday can bring other bosses.
            if (day != World.Day) Settle();
            if (World.Seconds >= nextQuarrel) StartQuarrel();
        }

        /// <summary>Now and then one of the visitors turns against everybody; then it goes back to its boss.</summary>
        void StartQuarrel()
        {
            // Set before the search, so that a floor without a fitting visitor is searched again
            // after 45 seconds and not on the next beat.
            nextQuarrel = World.Seconds + BetweenQuarrels;
            if (Place.Wanderers.Where(one => !one.Dead && Fighters.DutyOf(one) is { Post: not null }).ToArray() is not { Length: > 0 } visitors) return;
            var visitor = visitors[World.Chance.Next(visitors.Length)];
            var duty = Fighters.DutyOf(visitor)!;
            // The post is kept, so the visitor still quarrels from its own boss's side. Its former
            // duty stays in `duty` for the timer below.
            Fighters.Charge(visitor, quarrelling with { Post = duty.Post });
            World.After(Quarrel, () =>
            {
                // By now the visitor may have lost its duty or been given another; only one that
                // still quarrels is sent back.
                if (Fighters.DutyOf(visitor) is { Seeks: Quarry.All }) Fighters.Charge(visitor, duty);
            });
        }

        // ---- bosses and monsters

        public bool Has(uint boss) => Targets.Any(target => target.id == boss);

        /// <summary>
        /// Targets and monsters share their numbers, so the kind of a beast finds its row. Null for
        /// a beast that is no target.
        /// </summary>
        SysCrossBoss? TargetOf(Beast beast) => World.Rules.Row<SysCrossBoss>((uint)beast.Kind.id);

        /// <summary>
        /// For the order in Register: one wound as large as all the health left, dealt in the
        /// hero's name. Nothing happens when the boss is not there.
        /// </summary>
        internal void Fell(uint boss, Hero hero)
        {
            if (Place.Beasts.Values.FirstOrDefault(beast => beast.Kind.id == boss) is { } beast) World.Feature<Monsters>().Wound(Place, beast, beast.Hp, hero);
        }

        /// <summary>Clients put up a headstone when they hear of the fall, and must know by then how long it stands.</summary>
        public override void Falls(Beast beast)
        {
            // A lair marks a boss; the monsters spawned by Open have none. The value sent is the
            // moment of return, not a length of time.
            if (beast.Lair != null && TargetOf(beast) is { } boss) Place.Send(Reply_174.write_174_5([new() { key = (uint)boss.id, val = realms.NextVisit(boss, BossRest) }]));
        }

        public override void Reward(Hero killer, Beast beast)
        {
            // For ordinary monsters; bosses are paid in Fell. Spend stands last because it takes
            // the vigour, and a killer without enough of it gets nothing.
            if (beast.Lair == null && TargetOf(beast) is { } target && realms.Spend(killer, target.vigour)) base.Reward(killer, beast);
        }

        public override void Fell(Beast beast)
        {
            base.Fell(beast);
            if (beast.Lair == null || TargetOf(beast) is not { } boss) return;
            // Delay wants seconds from now, NextVisit gives a moment: at 1000 with a return at
            // 1480 this makes 480. The next line has to look for `best` before the loop spends
            // vigour, or a hero with just enough would no longer count.
            World.Feature<Lairs>().Delay(beast.Lair, (double)realms.NextVisit(boss, BossRest) - World.Timestamp);
            // Whoever has gone, or has no vigour left for it, leaves the hoard to the others.
            ulong best = beast.Damage.Ranking().FirstOrDefault(share => World.Heroes.Find(share.Hero) is { } hero && TakesPart(hero) && Vigour(hero) >= boss.vigour)?.Hero ?? 0;
            // Shares of heroes who can't be found drop out, and wanderers are not paid. Spending
            // comes before paying, so whoever lacks vigour is passed over. Those who have left the
            // floor are paid through SettleFor.
            foreach (var hero in beast.Damage.Shares.Select(share => World.Heroes.Find(share.Hero)).OfType<Hero>().Where(hero => !hero.IsWanderer && TakesPart(hero)).ToArray())
                if (!realms.Spend(hero, boss.vigour)) continue;
                else if (hero.Place == Place) Pay(hero, boss, hero.Id == best);
                else Maps.SettleFor(hero, Place, () => Pay(hero, boss, hero.Id == best));
            realms.SendInfoToAll();
        }

        void Pay(Hero hero, SysCrossBoss boss, bool isBest)
        {
            // The first drop is the hoard, the second the share of the others. A row with fewer
            // than two pays nothing at all, not even experience.
            if (boss.drop_id is not [var hoard, var share, ..]) return;
            int level = World.Rules.Row<SysMonsterVo>((uint)boss.id)!.lvl;
            // Experience is five times what Wages gives for the boss's level: 200 there makes 1000
            // here, and fractions are cut off.
            Goods[] won = [new(Goods.Experience, (ulong)(Wages.Experience(level) * MinutesOfABoss)), .. World.Feature<BossHunts>().Drop(hero, isBest ? hoard : share)];
            hero.Goods.Grant(won);
            if (isBest) realms.Write(hero, boss, won);
            Bag.ShowGains(hero, won);
        }

        // ---- plants

        public override ushort MayGather(Hero hero, Trap trap) => realms.GatheringsOf(hero) > 0 ? ResultCodes.Done : OtherRealms.Refused.GatheredEnough;

        public void Picked(Gathered news)
        {
            // What was gathered may be no plant of this floor; then it costs nothing of the day's
            // count.
            if (Targets.FirstOrDefault(target => target.id == news.Id && target.task_type == Plant) is not { } plant) return;
            news.Hero.Today<Efforts>().Gathered++;
            news.Hero.Send(Reply_174.write_174_5([new() { key = PlantsLeft, val = realms.GatheringsOf(news.Hero) }]));
            ShowBlossoms(plant);
            // One timer for each plant picked, so as many come back as were taken.
            World.After(Regrowth, () => Regrow(plant));
        }

        /// <summary>It comes back where one is missing.</summary>
        void Regrow(SysCrossBoss plant)
        {
            var traps = World.Feature<Traps>();
            // The floor may have closed during the 60 seconds.
            if (!World.Feature<Maps>().IsOpen(Place)) return;
            // Takes the first spot in the row without a trap, not the one that was picked. If the
            // second spot is emptied and then the first, the first timer fills the first spot.
            if (Array.Find(plant.pos, spot => !traps.In(Place).Exists(trap => (trap.X, trap.Y) == (spot[0], spot[1]))) is not { } free) return;
            traps.Lay(Place, World.Rules.Row<SysTrapVo>((uint)plant.id)!, (ushort)free[0], (ushort)free[1]);
            ShowBlossoms(plant);
        }

        void ShowBlossoms(SysCrossBoss plant) => Place.Send(Reply_174.write_174_5([new() { key = (uint)plant.id, val = realms.Blooming(plant) }]));

        // ---- rankings

        public void Struck(BeastHurt news)
        {
            // Only bosses have a ranking, and wanderers are not told of it.
            if (news.Beast.Lair == null || news.By.IsWanderer) return;
            (news.By.Visit<Fight>().Beast, news.By.Visit<Fight>().Struck) = (news.Beast.Id, World.Seconds);
        }

        /// <summary>Each hears of the boss that it fights, and soon no more when it has fallen or is left alone.</summary>
        public void TellRankings()
        {
            foreach (var hero in Place.Heroes)
            {
                var fight = hero.Visit<Fight>();
                // A blow at second 100 keeps the ranking up until second 115. A fallen boss is no
                // longer found among the beasts, which ends it sooner.
                if (World.Seconds < fight.Struck + Remembered && Place.Beasts.GetValueOrDefault(fight.Beast) is { } beast)
                {
                    fight.IsShown = true;
                    SendRanking(hero, beast);
                }
                else if (fight.IsShown)
                {
                    // Cleared so that the client is told once to close the ranking, not every
                    // second.
                    fight.IsShown = false;
                    hero.Send(Reply_174.write_174_9());
                }
            }
        }

        void SendRanking(Hero hero, Beast beast)
        {
            var shares = beast.Damage.Ranking().ToList();
            // The hero's own rank is 0 when it has no share, as FindIndex then gives -1. Ranks are
            // numbered before heroes who can't be found are dropped, so if the second is missing
            // the list reads 1, 3, 4.
            hero.Send(Reply_174.write_174_8((uint)beast.Kind.id, (ushort)(shares.FindIndex(share => share.Hero == hero.Id) + 1), beast.Damage.Of(hero),
                [.. shares.Take(MostRanked).Select((share, place) => (place, share, World.Heroes.Find(share.Hero))).Where(one => one.Item3 != null).Select(one => new PSimpleCrossRankRole
                {
                    rank = (ushort)(one.place + 1), roleName = one.Item3!.Name, serverId = realms.RealmOf(one.Item3), data = [one.share.Hurt],
                })]));
        }
    }
}
