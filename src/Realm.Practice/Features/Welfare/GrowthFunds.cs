/*
 * Sells funds through Payments and pays their steps out as diamonds. A purchase only notes the
 * fund's page in Planted; the state of a step is worked out anew each time from that, from what
 * was claimed and from the hero's present values. Told remembers for the visit which states the
 * client has, so that SendAll sends the whole list and SendNews only what differs from it. Level,
 * power, day and payment events lead to SendNews, and Claim pays a single step.
 */
using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>Funds that are bought once with play money, and pay diamonds back as the hero grows: for levels, power, days and VIP levels.</summary>
sealed class GrowthFunds : PracticeFeature
{
    const uint Function = 419, PayMode = 1;
    const byte Purchase = 0, Level = 1, Power = 2, Visits = 3, VipLevel = 4;
    const byte Missing = 0, Claimable = 1, Claimed = 2;
    /// <summary>The id of a fund's purchase is its page times this; those of its steps follow.</summary>
    const int Ids = 100;

    /// <summary>
    /// The goal is counted in what the type measures: a level, power, days or a VIP level.
    /// </summary>
    sealed record Step(byte Type, uint Goal, uint Diamonds);

    /// <param name="Price">In hundredths: no two may have the same.</param>
    sealed record Fund(uint Price, params Step[] Steps);

    /// <summary>
    /// The order is part of the saved data: place in this list and place in the fund make the id
    /// that is stored as claimed. Put new steps at the end of a fund and new funds at the end of
    /// the list, or old claims will point to other steps.
    /// </summary>
    static readonly Fund[] funds =
    [
        new(399, new(Purchase, 0, 60), new(Level, 10, 40), new(Visits, 3, 40), new(Level, 16, 60), new(Power, 3_000, 60), new(Visits, 7, 80), new(Level, 22, 100),
            new(VipLevel, 2, 100)),
        new(899, new(Purchase, 0, 160), new(Level, 24, 80), new(Power, 8_000, 100), new(Visits, 10, 100), new(Level, 30, 140), new(VipLevel, 4, 160),
            new(Level, 36, 200), new(Power, 20_000, 260)),
        new(1899, new(Purchase, 0, 380), new(Level, 40, 200), new(Visits, 20, 240), new(Power, 50_000, 280), new(Level, 48, 360), new(VipLevel, 6, 400),
            new(Level, 55, 480), new(Visits, 40, 560), new(Power, 120_000, 640)),
    ];

    sealed class Planted
    {
        /// <summary>
        /// Pages, counted from 1, not ids of steps.
        /// </summary>
        public SortedSet<int> Bought { get; set; } = [];
        public SortedSet<ushort> Claimed { get; set; } = [];
    }

    sealed class Told
    {
        public bool HasAsked { get; set; }
        /// <summary>The states that the client knows, by id.</summary>
        public Dictionary<ushort, byte> States { get; } = [];
    }

    protected override void Register()
    {
        foreach (var (at, fund) in funds.Index())
            Other<Payments>().Add(new Product($"realm.fund.{at + 1}", fund.Price, PayMode, hero =>
            {
                // The lambda runs when the product is delivered, long after registration; page
                // numbers start at 1, hence the addition.
                hero.State<Planted>().Bought.Add(at + 1);
                SendAll(hero);
            }));
        On<Request_29_11>((hero, _) => SendAll(hero));
        On<Request_29_12>((hero, wish) => hero.Send(Reply_29.write_29_12(wish.id, Claim(hero, wish.id))));
        When<LevelChanged>(grown =>
        {
            // A client that asked before the funds opened got an empty list, and SendNews stays
            // silent while no states are known. A new level may open them, so the whole list is
            // tried again here.
            if (grown.Hero.Visit<Told>() is { HasAsked: true, States.Count: 0 }) SendAll(grown.Hero);
            else SendNews(grown.Hero);
        });
        When<PowerChanged>(grown => SendNews(grown.Hero));
        When<DayChanged>(day => SendNews(day.Hero));
        When<Paid>(payment => SendNews(payment.Hero));
    }

    /// <summary>
    /// Page 2, step 3 gives 203; Claim takes it apart again with DivRem. A fund must stay below 100
    /// steps, or its ids run into the next page.
    /// </summary>
    static ushort Id(int page, int step) => (ushort)(page * Ids + step);

    static byte StateOf(Hero hero, int page, int step)
    {
        // Claimed is asked first, then whether the fund was bought, and only then the goal.
        if (hero.State<Planted>().Claimed.Contains(Id(page, step))) return Claimed;
        if (!hero.State<Planted>().Bought.Contains(page)) return Missing;
        var (type, goal, _) = funds[page - 1].Steps[step];
        // A purchase step falls to the last case, where the goal is compared with itself: it is
        // claimable as soon as the fund is bought.
        ulong reached = type switch
        {
            Level => hero.Level, Power => hero.Attributes.Power, Visits => (ulong)LoginGifts.DaysOf(hero), VipLevel => Chapters.VipOf(hero), _ => goal,
        };
        return reached >= goal ? Claimable : Missing;
    }

    static ushort Claim(Hero hero, ushort id)
    {
        var (page, step) = Math.DivRem((int)id, Ids);
        // The bounds must come before StateOf, which indexes the funds unchecked. Id 203 is page
        // 2, step 3: ten days, 100 diamonds.
        if (page < 1 || page > funds.Length || step >= funds[page - 1].Steps.Length || StateOf(hero, page, step) == Missing) return Refused.NotYet;
        if (StateOf(hero, page, step) == Claimed) return Refused.ClaimedAlready;
        var pays = new Goods(Money.Diamonds, funds[page - 1].Steps[step].Diamonds);
        ushort code = hero.Goods.Give(pays);
        if (code != ResultCodes.Done) return code;
        hero.State<Planted>().Claimed.Add(id);
        // The answer to the claim tells the client already; without this, SendNews would report
        // the step once more.
        hero.Visit<Told>().States[id] = Claimed;
        Bag.ShowGains(hero, [pays], RewardPopUp.Lines);
        return code;
    }

    // ---- what the client is told

    static List<PGrowFund> Records(Hero hero) =>
    [
        .. from page in Enumerable.Range(1, funds.Length)
           from step in Enumerable.Range(0, funds[page - 1].Steps.Length)
           let row = funds[page - 1].Steps[step]
           select new PGrowFund
           {
               // The purchase step has no goal to show, so its maximum carries the price of the
               // fund.
               id = Id(page, step), page = (byte)page, type = row.Type, max = row.Type == Purchase ? funds[page - 1].Price : row.Goal,
               state = StateOf(hero, page, step), reward = [new() { id = Money.Diamonds, count = row.Diamonds, bind = 1 }],
           },
    ];

    /// <summary>The client shows the funds as long as there are some: none before they open.</summary>
    static void SendAll(Hero hero)
    {
        // Set even when the list is empty, since the LevelChanged handler looks for just that
        // case.
        hero.Visit<Told>().HasAsked = true;
        var records = hero.HasOpen(Function) ? Records(hero) : [];
        foreach (var record in records) hero.Visit<Told>().States[record.id] = record.state;
        hero.Send(Reply_29.write_29_11(isUpdate: false, records));
    }

    /// <summary>The steps that the hero has just reached. Before its client has asked, there are no news.</summary>
    static void SendNews(Hero hero)
    {
        var known = hero.Visit<Told>().States;
        // Without a bought fund no step can leave Missing, so there is nothing to compare.
        if (hero.IsWanderer || known.Count == 0 || hero.State<Planted>().Bought.Count == 0) return;
        // An id that is not known counts as 0, which is Missing. With the first fund bought, going
        // from level 9 to 10 turns 101 from 0 to 1, and it is sent.
        var news = Records(hero).FindAll(record => known.GetValueOrDefault(record.id) != record.state);
        if (news.Count == 0) return;
        foreach (var record in news) known[record.id] = record.state;
        hero.Send(Reply_29.write_29_11(isUpdate: true, news));
    }
}
