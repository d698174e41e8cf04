/*
 * Runs the fights for the leaders and the attempts they cost. RulesFor gives a leader's own map
 * LeaderRules and tries other maps as first visits. Attempts are counted by Activities under
 * Function: Use spends them and starts the recovery timer, while Recover and Buy add some back.
 * Recover runs each second for those playing and when a hero enters. Changes to attempts, bosses
 * or the day lead to Send, which gives the client the whole state anew.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The leaders of the world: a few attempts a day, of which some come back by themselves, and more for tickets and diamonds. On the first
/// visits a hero is alone with copies of others; then the rivals are real.
/// </summary>
sealed partial class WorldLeaders : PracticeFeature
{
    static class Refused
    {
        public const ushort NoAttempts = 53501, NoPurchases = 53502;
    }

    const uint Function = 117, Ticket = 100057, Prices = 1038, PurchaseRight = 8;
    const byte PurchaseKind = 1, MostRecovered = 2;
    const uint SecondsToRecover = 2 * 3600;
    const int MostRanked = 60;
    const double Rest = 600, RestAFloor = 120;

    /// <summary>
    /// Kept through Today, so both counts belong to one day, whereas Recovery is lasting state and
    /// its timer can run on past midnight.
    /// </summary>
    sealed class Count
    {
        public byte Bought { get; set; }
        public byte Recovered { get; set; }
    }

    sealed class Recovery
    {
        /// <summary>When the next attempt comes back; 0 while none is missing.</summary>
        public uint Next { get; set; }
    }

    sealed class LeaderRules(PracticeWorld world, WorldLeaders leaders, SysBossFight boss) : BossRules(world, boss)
    {
        /// <summary>
        /// Grows with the floor: 600 on floor 1, 720 on floor 2, 840 on floor 3.
        /// </summary>
        protected override double Rest => WorldLeaders.Rest + RestAFloor * (Boss.floor - 1);
        protected override uint Function => WorldLeaders.Function;

        protected override ushort Check(Hero hero) => leaders.Left(hero) > 0 ? ResultCodes.Done : WorldLeaders.Refused.NoAttempts;

        protected override void ShowOwner(Hero to, Hero? owner) => to.Send(Named(owner, Reply_135.write_135_10));

        protected override int UseAttempts(Hero hero) => leaders.Use(hero);

        protected override void Pay(Hero hero, bool ownsIt, int attempts)
        {
            var spoils = Hunts.Pay(hero, Boss, ownsIt, attempts);
            AfterApplause(hero, () => Bag.ShowGains(hero, spoils, RewardPopUp.WorldLeader));
        }

        /// <summary>Each second, to each with its own place.</summary>
        public void TellRanking()
        {
            // Only a beast with a lair is ranked; while the place has none, nothing is sent.
            if (Place.Beasts.Values.FirstOrDefault(beast => beast.Lair != null) is not { } beast) return;
            var shares = beast.Damage.Ranking().Take(MostRanked).ToList();
            List<PValueRank> ranks = [.. shares.Select((share, place) => new PValueRank
            {
                rank = (ushort)(place + 1), roleId = share.Hero, roleName = World.Heroes.Find(share.Hero)?.Name ?? "", rankValue = share.Hurt,
            })];
            // FindIndex gives -1 for a hero who is not among the first 60, so such a hero is told
            // place 0 along with its own damage; index 4 becomes place 5.
            foreach (var hero in Place.Heroes)
                hero.Send(Reply_135.write_135_3(beast.Damage.Of(hero), (ushort)(shares.FindIndex(share => share.Hero == hero.Id) + 1), ranks));
        }
    }

    IEnumerable<SysBossFight> Leaders => Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Leaders);

    protected override void Register()
    {
        On<Request_135_1>((hero, _) => Send(hero));
        On<Request_135_7>((hero, _) => SendPurchase(hero, Buy(hero)));
        // Takes only purchases of this kind. A successful one is answered twice: with the general
        // code, then with the new counts.
        Claim<Request_136_4>((_, wish) => wish.type == PurchaseKind, (hero, _) =>
        {
            ushort code = Buy(hero);
            hero.Send(Reply_136.write_136_4(code));
            if (code == ResultCodes.Done) SendPurchase(hero, code);
        });
        When<BossAwake>(awake => TellAll(awake.Boss));
        When<BossFallen>(fallen => TellAll(fallen.Boss));
        When<AttemptsAdded>(added => SendFor(added.Hero, added.Id));
        When<ActivityDone>(done => SendFor(done.Hero, done.Id));
        When<DayChanged>(day => Send(day.Hero));
        When<Entered>(entered => Recover(entered.Hero));
        Other<Activities>().AddTicket(Ticket, Function);
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing) Recover(hero);
            // Places with other rules, first visits among them, give null in the cast and are
            // passed over.
            foreach (var place in Other<Maps>().Lively) (place.Rules as LeaderRules)?.TellRanking();
        });
        RegisterFirstVisits();
    }

    /// <summary>
    /// Leaders' own maps come first; FirstVisitTo returns null for a map that is no twin either.
    /// </summary>
    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Leaders.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new LeaderRules(World, this, boss) : FirstVisitTo(map);

    // ---- attempts

    int Left(Hero hero) => Other<Activities>().Left(hero, Function);

    /// <summary>The assistant makes several at once.</summary>
    int Use(Hero hero)
    {
        int times = Math.Min(Left(hero), Other<Assistant>().Runs(hero, Function));
        if (times == 0) return 0;
        var recovery = hero.State<Recovery>();
        // A timer already running is left alone, so spending a second attempt does not put off the
        // return of the first. None starts once two have come back today.
        if (recovery.Next == 0 && hero.Today<Count>().Recovered < MostRecovered) recovery.Next = World.Timestamp + SecondsToRecover;
        Other<Activities>().Count(hero, Function, times);
        return times;
    }

    /// <summary>Attempts come back also while the hero is away.</summary>
    void Recover(Hero hero)
    {
        var recovery = hero.State<Recovery>();
        if (recovery.Next == 0 || World.IsAhead(recovery.Next, SecondsToRecover)) return;
        var today = hero.Today<Count>();
        // Cleared before the checks, so a timer that falls due when nothing was used today, or the
        // day's two are back, simply lapses.
        recovery.Next = 0;
        if (today.Recovered >= MostRecovered || Other<Activities>().Used(hero, Function) == 0) return;
        today.Recovered++;
        // With two used, the first return makes Recovered 1, which is below both limits, and
        // starts another 7200 seconds; with one used it stops there. The time counts from now, not
        // from the old Next, so a long absence brings back one attempt at once and the second two
        // hours later.
        if (today.Recovered < MostRecovered && today.Recovered < Other<Activities>().Used(hero, Function)) recovery.Next = World.Timestamp + SecondsToRecover;
        Other<Activities>().AddAttempts(hero, Function);
    }

    /// <summary>
    /// Bought selects the price and rises only after the goods were taken, so a failed payment
    /// returns its code and changes nothing.
    /// </summary>
    ushort Buy(Hero hero)
    {
        if (!hero.HasOpen(Function)) return Bag.Refused.LevelTooLow;
        var today = hero.Today<Count>();
        if (Rules.Purchase(Prices, today.Bought, Dungeons.VipRight(hero, PurchaseRight)) is not { } price) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        today.Bought++;
        Other<Activities>().AddAttempts(hero, Function);
        return code;
    }

    void SendPurchase(Hero hero, ushort code) => hero.Send(Reply_135.write_135_7(code, (byte)Math.Min(byte.MaxValue, Left(hero)), hero.Today<Count>().Bought));

    // ---- what clients are told

    void SendFor(Hero hero, uint activity)
    {
        if (activity == Function) Send(hero);
    }

    void TellAll(SysBossFight boss)
    {
        // Bosses of other groups raise the same events, but they are not in this list.
        if (boss.group != BossHunts.Leaders) return;
        foreach (var hero in World.Heroes.Playing) Send(hero);
    }

    void Send(Hero hero)
    {
        var (lairs, today) = (Other<Lairs>(), hero.Today<Count>());
        // The last value is how many attempts may still come back today: 1 after one return. The
        // inner Min keeps it from going below 0, which a byte cannot hold.
        hero.Send(Reply_135.write_135_1([.. Leaders.Select(boss => new PBossSimple { bossId = boss.monster, rebornTime = lairs.Of(BossRules.LairOf(boss.monster)).Returns })],
            (byte)Math.Min(byte.MaxValue, Left(hero)), today.Bought, (byte)Math.Min(byte.MaxValue, Other<Activities>().Allowed(hero, Function)),
            hero.State<Recovery>().Next, (byte)(MostRecovered - Math.Min(MostRecovered, today.Recovered))));
    }
}
