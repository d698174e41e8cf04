/*
 * Gives each dark boss's map its rules and tells clients how the bosses and the hero's entries
 * stand. RulesFor picks DarkRules for the boss's own map or the rules of the first visit for its
 * twin. DarkRules fills in the steps that BossRules leaves open and turns back to the feature for
 * entries, help and messages. Entries are counted by Activities and the bosses' health and return
 * by Lairs, so both are read afresh for each message. Register also has to call
 * RegisterFirstVisits and RegisterHelp, or those parts hear nothing.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The dark bosses: a few entries a day, more for lanterns. Members of a guild help each other there (see the other part), and on the first
/// visit a hero is alone with copies of others.
/// </summary>
sealed partial class DarkBosses : PracticeFeature
{
    static class Refused
    {
        public const ushort NoEntries = 55701, NotThere = 55702, NoGuild = 55703, TooSoon = 55704, Over = 55705, NoHelps = 55706, Busy = 55707;
    }

    const uint Function = 497, Ticket = 100056, OwnersBuff = 30001, BuffLevel = 1;
    const byte Buffs = 6;
    const double Rest = 720, RestAFloor = 240, WholeFight = 3600;
    /// <summary>From a map to that of the first visit, which looks the same.</summary>
    const uint ToFirstVisit = 50;

    sealed class DarkRules(PracticeWorld world, DarkBosses dark, SysBossFight boss) : BossRules(world, boss)
    {
        /// <summary>
        /// Each floor above the first adds 240 seconds: 720 on floor 1, 960 on floor 2, 1200 on
        /// floor 3.
        /// </summary>
        protected override double Rest => DarkBosses.Rest + RestAFloor * (Boss.floor - 1);
        protected override uint Function => DarkBosses.Function;

        /// <summary>
        /// A helper gets in without an entry, in line with UseAttempts, which takes none from it.
        /// </summary>
        protected override ushort Check(Hero hero) => dark.Left(hero) > 0 || dark.HelpedBy(hero) != null ? ResultCodes.Done : DarkBosses.Refused.NoEntries;

        // ---- friend and foe

        protected override object SideOf(Hero hero) => base.SideOf(ClaimantOf(hero));
        /// <summary>
        /// A helper stands for the helped hero only while that one lives and takes part, and for
        /// itself otherwise. SideOf builds on this, so the two are on one side and no foes.
        /// </summary>
        protected override Hero ClaimantOf(Hero hero) => dark.HelpedBy(hero) is { Dead: false } helped && TakesPart(helped) ? helped : hero;

        /// <summary>Whoever chooses to strike players may strike anybody; wanderers turn on those who do, and on the owner.</summary>
        public override bool? AreFoes(Hero hero, Hero other) =>
            World.Feature<Fights>().ModeOf(hero) != Fights.PlayersToo || SideOf(hero).Equals(SideOf(other)) ? false
            : !hero.IsWanderer || IsOwner(other) ? true : null;

        // ---- who comes

        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            // It has come back to what was its own all the while.
            if (IsOwner(hero)) Mark(hero);
            dark.Join(hero, this);
        }

        public override void Left(Hero hero)
        {
            // Only the mark goes here. Ownership and help are left alone, so that Arrived can put
            // the mark back on an owner who returns.
            Unmark(hero);
            base.Left(hero);
        }

        protected override void GaveUp(Hero hero)
        {
            // Unlike Left, giving up also ends the help that the hero gives or gets, and its
            // calls.
            dark.Leave(hero, this);
            base.GaveUp(hero);
        }

        public void Bring(Hero wanderer) => World.Feature<Fighters>().Bring(wanderer, Place, new() { Seeks = Quarry.Monsters, Rest = 10 });

        // ---- whose it is

        public bool IsOwner(Hero hero) => Owner == hero;

        protected override void ShowOwner(Hero to, Hero? owner) => to.Send(Named(owner, Reply_157.write_157_5));

        protected override void OwnerChanged(Hero? before, Hero? now)
        {
            if (before != null) Unmark(before);
            // The owner may be elsewhere when this comes; it is marked on arrival instead.
            if (now?.Place == Place) Mark(now);
        }

        void Mark(Hero owner)
        {
            // Wanderers go without the buff itself, but the others in the place are shown the mark
            // for them, too.
            if (!owner.IsWanderer) World.Feature<Buffs>().Put(owner, OwnersBuff, WholeFight);
            Place.Send(owner.Change(DarkBosses.Buffs, OwnersBuff, BuffLevel), except: owner);
        }

        /// <summary>
        /// Also called for heroes who bear no mark, so it must do no harm to them.
        /// </summary>
        void Unmark(Hero hero)
        {
            World.Feature<Buffs>().Lift(hero, OwnersBuff);
            Place.Send(hero.Change(DarkBosses.Buffs), except: hero);
        }

        // ---- its end

        /// <summary>Clients put up its stone when they see it fall, and must know by then until when.</summary>
        public override void Falls(Beast beast)
        {
            // Has to come before TellAll, which reads the time of return from the lair.
            Lairs.Delay(LairOf(Boss.monster), Rest);
            dark.TellAll();
        }

        public override void Fell(Beast beast)
        {
            base.Fell(beast);
            foreach (var hero in Place.Heroes.Concat(Place.Wanderers)) Unmark(hero);
            // Stays last, because it ends the pairs at this boss: UseAttempts, Miss and ClaimantOf
            // would find no helper afterwards.
            dark.EndCalls(Boss, null);
        }

        /// <summary>
        /// A helper spends nothing and counts as 0 attempts; for others it is 1, or 0 when no entry
        /// is left.
        /// </summary>
        protected override int UseAttempts(Hero hero) => dark.HelpedBy(hero) == null ? dark.Use(hero) : 0;

        protected override void Pay(Hero hero, bool ownsIt, int attempts)
        {
            var spoils = Hunts.Pay(hero, Boss, ownsIt);
            // Hunts.Pay has run by now; only the showing of the gains waits for the applause.
            AfterApplause(hero, () => Bag.ShowGains(hero, spoils, RewardPopUp.DarkBoss));
        }

        protected override void Miss(Hero hero, Hero owner)
        {
            // A helper who has struck is thanked in place of the usual message. It has won if the
            // helped hero's side owns the boss, whoever of that side the owner is. A helper who
            // never struck is treated like anybody else.
            if (dark.HelpedBy(hero) is { } helped && dark.atWork.Contains(hero)) dark.Thank(hero, helped, hasWon: SideOf(helped).Equals(SideOf(owner)));
            else base.Miss(hero, owner);
        }
    }

    IEnumerable<SysBossFight> Bosses => Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Dark);

    protected override void Register()
    {
        On<Request_157_1>((hero, _) => Send(hero));
        When<BossAwake>(awake =>
        {
            // The news covers the bosses of other groups as well.
            if (awake.Boss.group != BossHunts.Dark) return;
            foreach (var hero in World.Heroes.Playing) hero.Send(Reply_157.write_157_3(awake.Boss.monster, StrengthOf(awake.Boss)));
        });
        When<AttemptsAdded>(added => SendEntries(added.Hero, added.Id));
        When<ActivityDone>(done => SendEntries(done.Hero, done.Id));
        When<DayChanged>(day => SendEntries(day.Hero, Function));
        Other<Activities>().AddTicket(Ticket, Function);
        RegisterFirstVisits();
        RegisterHelp();
    }

    /// <summary>
    /// The boss's own map is tried first, then the one whose id is 50 higher, which must also have
    /// the subtype of first visits. Other maps get null.
    /// </summary>
    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Bosses.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new DarkRules(World, this, boss) : FirstVisitTo(map);

    /// <summary>Who arrives later sees the owner's mark, too.</summary>
    protected internal override void Describe(Hero hero, PMapRole record)
    {
        if (hero.Place?.Rules is DarkRules rules && rules.IsOwner(hero)) record.buffList.AddRange([OwnersBuff, BuffLevel]);
    }

    // ---- entries

    int Left(Hero hero) => Other<Activities>().Left(hero, Function);

    /// <summary>
    /// Returns how many entries were taken: with none left, nothing is counted and the result is 0.
    /// </summary>
    int Use(Hero hero)
    {
        if (Left(hero) == 0) return 0;
        Other<Activities>().Count(hero, Function);
        return 1;
    }

    void SendEntries(Hero hero, uint activity)
    {
        // News of other activities is passed over. The number is capped to fit a byte, as lanterns
        // can add entries: 300 is sent as 255, where a bare cast would give 44.
        if (activity == Function) hero.Send(Reply_157.write_157_6((byte)Math.Min(byte.MaxValue, Left(hero))));
    }

    // ---- what clients are told

    ulong StrengthOf(SysBossFight boss) =>
        Other<Lairs>().Of(BossRules.LairOf(boss.monster)).HpFull is not 0 and var measured ? measured : Beast.Strength(Rules.Row<SysMonsterVo>(boss.monster)!);

    void TellAll()
    {
        foreach (var hero in World.Heroes.Playing) Send(hero);
    }

    void Send(Hero hero) => hero.Send(Reply_157.write_157_1((byte)Math.Min(byte.MaxValue, Left(hero)), 0, [.. Bosses.Select(boss =>
    {
        var lair = Other<Lairs>().Of(BossRules.LairOf(boss.monster));
        ulong full = StrengthOf(boss);
        // A time of return means that the boss is down, so its health is 0. Without one, a lair
        // health of 0 stands for a boss with no health on record, which is shown at full strength.
        return new PDarkBoss { bossId = boss.monster, hp = lair.Returns != 0 ? 0 : lair.Hp != 0 ? lair.Hp : full, hpFull = full, refreshTime = lair.Returns };
    })]));
}
