/*
 * Runs a welcome of ten days for a hero who returns after a long absence. Greet starts it on
 * arrival with no days counted, and the DayChanged that follows makes it the first day and tells
 * the client; so Greet has to run first. Each later day raises Came, and a recharge marks the
 * current day as paid. Claim pays single presents while it runs, and SendUnclaimed closes it with
 * a letter, either on the first new day after the end or when the next welcome begins.
 */
namespace Realm.Practice.Features;

/// <summary>A warm welcome for who was away for a week or more: a present for each day on which it comes again, and one more for recharging that day.</summary>
sealed class Homecomings : PracticeFeature
{
    const uint Id = 10001;
    const byte Landing = 1;
    /// <summary>
    /// The welcome lasts twice as many days as there are presents, so a hero may miss some days and
    /// still get all five.
    /// </summary>
    const int LongAway = 7, SecondsItLasts = 10 * 24 * 3600;
    const byte NotYet = 0, Claimable = 1, Taken = 2;

    static readonly (Goods[] ForComing, Goods[] ForPaying)[] days =
    [
        ([new(Money.BoundDiamonds, 50), new(1022, 3), new(Money.Gold, 3_000)], [new(Money.Pearls, 50), new(1025)]),
        ([new(100050), new(Money.Gold, 5_000)], [new(Money.Pearls, 60), new(100049, 2)]),
        ([new(Money.BoundDiamonds, 60), new(1025, 2)], [new(Money.Pearls, 70), new(1027)]),
        ([new(8101, 5), new(Money.Gold, 8_000)], [new(Money.Pearls, 80), new(110001, 3)]),
        ([new(Money.BoundDiamonds, 100), new(1026), new(Money.Gold, 10_000)], [new(Money.Pearls, 100), new(1026)]),
    ];

    sealed class Welcome
    {
        /// <summary>
        /// Worked out on return as the present time less the time away.
        /// </summary>
        public uint LeftAt { get; set; }
        public uint Began { get; set; }
        public ushort Level { get; set; }
        /// <summary>Until when presents are given; 0 for who was never away.</summary>
        public uint Ends { get; set; }
        /// <summary>On how many days the hero has come since.</summary>
        public int Came { get; set; }
        /// <summary>
        /// Numbers of days as Came counts them, not calendar days.
        /// </summary>
        public SortedSet<byte> Paid { get; set; } = [];
        public SortedSet<byte> ClaimedForComing { get; set; } = [];
        public SortedSet<byte> ClaimedForPaying { get; set; } = [];
    }

    protected override void Register()
    {
        // Before the day counts.
        When<Entered>(entered => Greet(entered.Hero, entered.Away));
        When<DayChanged>(day =>
        {
            // Zero means never away, or closed already by SendUnclaimed.
            if (day.Hero.State<Welcome>().Ends == 0) return;
            // Came may pass the five days that have presents; StateOf is only asked about those
            // five, so the surplus changes nothing.
            if (IsOn(day.Hero)) day.Hero.State<Welcome>().Came++;
            else SendUnclaimed(day.Hero);
            Send(day.Hero);
        });
        When<Paid>(payment =>
        {
            var welcome = payment.Hero.State<Welcome>();
            // Add is false for a second recharge on the same day, which changes nothing and needs
            // no news.
            if (!payment.IsRecharge || !IsOn(payment.Hero) || !welcome.Paid.Add((byte)welcome.Came)) return;
            Send(payment.Hero);
        });
        On<Request_29_59>((hero, _) => Send(hero));
        On<Request_29_60>((hero, wish) => hero.Send(Reply_29.write_29_60(Claim(hero, wish), wish.id, wish.day, wish.type)));
    }

    bool IsOn(Hero hero) => World.IsAhead(hero.State<Welcome>().Ends, SecondsItLasts);

    void Greet(Hero hero, TimeSpan away)
    {
        // A welcome that still runs is only shown again; a further long absence does not restart
        // it.
        if (IsOn(hero)) Send(hero);
        if (away < TimeSpan.FromDays(LongAway) || !hero.HasOpen(Functions.Rewards) || IsOn(hero)) return;
        var welcome = hero.State<Welcome>();
        // The last one may have ended while nobody was there.
        if (welcome.Ends != 0) SendUnclaimed(hero);
        (welcome.LeftAt, welcome.Began, welcome.Level) = (World.Timestamp - (uint)away.TotalSeconds, World.Timestamp, hero.Level);
        (welcome.Ends, welcome.Came) = (World.Timestamp + SecondsItLasts, 0);
        (welcome.Paid, welcome.ClaimedForComing, welcome.ClaimedForPaying) = ([], [], []);
    }

    /// <summary>It is over: what was earned and not taken comes by letter.</summary>
    void SendUnclaimed(Hero hero)
    {
        // Has to run before Greet resets the counts, because StateOf reads from them what was
        // earned.
        var welcome = hero.State<Welcome>();
        List<Goods> left = [];
        for (byte day = 1; day <= days.Length; day++)
        {
            if (StateOf(welcome, day, forComing: true) == Claimable) left.AddRange(days[day - 1].ForComing);
            if (StateOf(welcome, day, forComing: false) == Claimable) left.AddRange(days[day - 1].ForPaying);
        }
        // Marks it as closed, so that neither DayChanged nor Greet sends the same presents again.
        welcome.Ends = 0;
        if (left.Count > 0) Other<Mail>().Send(hero, "From the pillow", "You left these on your pillow in Sunhaven. We thought that you might want them.", left);
    }

    /// <summary>
    /// With Came at 3 and only day 2 paid, day 2 is claimable for both, day 3 for coming only, and
    /// day 4 for neither.
    /// </summary>
    byte StateOf(Welcome welcome, byte day, bool forComing) =>
        (forComing ? welcome.ClaimedForComing : welcome.ClaimedForPaying).Contains(day) ? Taken
        : day <= welcome.Came && (forComing || welcome.Paid.Contains(day)) ? Claimable : NotYet;

    ushort Claim(Hero hero, Request_29_60 wish)
    {
        var welcome = hero.State<Welcome>();
        // Every other type counts as the present for paying.
        bool forComing = wish.type == Landing;
        // The bounds on the day protect the indexing of the presents below.
        if (!IsOn(hero) || wish.id != Id || wish.day == 0 || wish.day > days.Length) return RechargeRewards.Refused.NotYet;
        // The pattern catches both other states and keeps which one it was, to choose the refusal.
        if (StateOf(welcome, wish.day, forComing) is not Claimable and var state)
            return state == Taken ? RechargeRewards.Refused.ClaimedAlready : RechargeRewards.Refused.NotYet;
        var gains = forComing ? days[wish.day - 1].ForComing : days[wish.day - 1].ForPaying;
        ushort code = hero.Goods.Give(gains);
        // Nothing is noted as claimed unless the goods were given, so the hero can try again.
        if (code != ResultCodes.Done) return code;
        (forComing ? welcome.ClaimedForComing : welcome.ClaimedForPaying).Add(wish.day);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }

    void Send(Hero hero)
    {
        var welcome = hero.State<Welcome>();
        // An empty list tells the client that no welcome is running.
        hero.Send(Reply_29.write_29_59(!IsOn(hero) ? [] : [new()
        {
            id = Id, title = "Welcome back", desc = "Sunhaven kept your bed warm. Come by on five days, and there is something on the pillow each time.",
            startTime = welcome.Began, endTime = welcome.Ends, leaveTime = welcome.LeftAt, leaveLvl = welcome.Level,
            list = [.. days.Select((day, at) => new PReturnLandingActivityReward
            {
                day = (byte)(at + 1), landingReward = Goods.Records(day.ForComing), payReward = Goods.Records(day.ForPaying),
                landStatus = StateOf(welcome, (byte)(at + 1), forComing: true), payStatus = StateOf(welcome, (byte)(at + 1), forComing: false),
            })],
        }]));
        // The client draws its red dot on this one only, and takes it away.
        hero.Send(Reply_29.write_29_61([]));
    }
}
