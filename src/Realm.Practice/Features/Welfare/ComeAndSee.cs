/*
 * Hands out a present for each day on which a hero was seen, and a tea that can be had again after
 * a rest, both only while the event is open to the hero. What a hero has done is kept with the
 * event as Visits. VisitsOf reads it and also counts today; Send and Claim both go through it, so
 * whichever runs first on a day opens the next present. At the close SendUnclaimed mails the
 * presents that were opened and not claimed, but no tea.
 */
namespace Realm.Practice.Features;

/// <summary>An event of days: a present for each day on which a hero comes by, and tea for whoever waits for it.</summary>
sealed class ComeAndSee : PracticeFeature
{
    const uint Days = 1001, Tea = 1002;
    const byte ByDay = 1, ByRest = 2, NotYet = 0, Claimable = 1, Taken = 2;
    const int RestSeconds = 8 * 3600;

    /// <summary>
    /// The index is the day less one. Visits.Claimed keeps the day's number, so moving an entry
    /// changes what a claimed day stands for.
    /// </summary>
    static readonly Goods[][] presents =
    [
        [new(Money.Gold, 2_000), new(1004, 10)],
        [new(Money.BoundDiamonds, 20), new(100049)],
        [new(1022, 2), new(Money.Gold, 3_000)],
        [new(1025), new(Money.BoundDiamonds, 30)],
        [new(110001, 3), new(Money.Gold, 4_000), new(100049)],
        [new(1027), new(Money.BoundDiamonds, 40)],
        [new(1026), new(Money.BoundDiamonds, 60), new(Money.Gold, 8_000)],
    ];
    static readonly Goods[] tea = [new(100049)];

    sealed class Visits
    {
        public int Came { get; set; }
        public int LastDay { get; set; }
        public SortedSet<byte> Claimed { get; set; } = [];
        public uint NextTea { get; set; }
    }

    /// <summary>Whether the hero's client has heard of the event.</summary>
    sealed class Told
    {
        public bool Was { get; set; }
    }

    DayEvent fair = null!;

    protected override void Register()
    {
        fair = Other<EventDays>().Add("visits", Functions.Rewards, Season.SinceOpening(9, 15, every: 21));
        fair.Tells(Send);
        fair.Closes(SendUnclaimed);
        When<DayChanged>(day => { if (fair.IsOpenTo(day.Hero)) Send(day.Hero); });
        On<Request_29_43>((hero, _) => Send(hero));
        // Arguments are evaluated from left to right, so Claim has already set NextTea when Rest
        // reads it: a tea just served answers with the full 28,800 seconds.
        On<Request_29_44>((hero, wish) => hero.Send(Reply_29.write_29_44(Claim(hero, wish), wish.id, wish.day, wish.id == Tea ? Rest(hero) : 0)));
    }

    /// <summary>Each day on which a hero is seen opens one more present.</summary>
    Visits VisitsOf(Hero hero)
    {
        var visits = fair.Kept<Visits>(hero);
        // LastDay lets the count rise once a day at most, however often this is called. The days
        // need not be in a row: a hero seen on three separate days has Came 3 and may claim
        // presents 1 to 3.
        if (fair.IsOpenTo(hero) && World.IsOver(visits.LastDay)) (visits.LastDay, visits.Came) = (World.Day, visits.Came + 1);
        return visits;
    }

    void SendUnclaimed(Hero hero)
    {
        var visits = fair.Kept<Visits>(hero);
        // With Came 3 and only day 1 claimed, the indexes 1 and 2 pass, and the presents of days 2
        // and 3 go into one mail.
        Goods[] left = [.. presents.Where((_, at) => at < visits.Came && !visits.Claimed.Contains((byte)(at + 1))).SelectMany(goods => goods)];
        if (left.Length > 0) Other<Mail>().Send(hero, "You forgot something", "You came by, and left before you had your present. Here it is.", left);
    }

    /// <summary>
    /// The subtraction is unsigned: without the check a time gone by would wrap round to a huge
    /// wait.
    /// </summary>
    uint Rest(Hero hero) => World.IsAhead(fair.Kept<Visits>(hero).NextTea, RestSeconds) ? fair.Kept<Visits>(hero).NextTea - World.Timestamp : 0;

    ushort Claim(Hero hero, Request_29_44 wish)
    {
        var visits = VisitsOf(hero);
        if (!fair.IsOpenTo(hero) || wish.day == 0) return RechargeRewards.Refused.NotYet;
        if (wish.id == Tea)
        {
            if (Rest(hero) > 0) return RechargeRewards.Refused.NotYet;
            ushort served = hero.Goods.Give(tea);
            if (served == ResultCodes.Done) visits.NextTea = World.Timestamp + RestSeconds;
            return served;
        }
        // Came can grow past the number of presents, so the smaller of the two is the limit: after
        // 9 visits the last day to claim is still 7.
        if (wish.id != Days || wish.day > Math.Min(visits.Came, presents.Length)) return RechargeRewards.Refused.NotYet;
        if (visits.Claimed.Contains(wish.day)) return RechargeRewards.Refused.ClaimedAlready;
        // The day is marked only once Give has succeeded, so a refusal leaves the present
        // claimable.
        ushort code = hero.Goods.Give(presents[wish.day - 1]);
        if (code == ResultCodes.Done) visits.Claimed.Add(wish.day);
        return code;
    }

    void Send(Hero hero)
    {
        bool isOn = fair.IsOpenTo(hero);
        if (!isOn && !hero.Visit<Told>().Was)
        {
            hero.Send(Reply_29.write_29_43([]));
            return;
        }
        // Clients keep what they have heard of: an event that is over is named once more, with nothing to claim, or its red dots would stay.
        hero.Visit<Told>().Was = true;
        uint begins = isOn ? fair.Began - 1 : 0;
        var visits = VisitsOf(hero);
        hero.Send(Reply_29.write_29_43([
            new()
            {
                id = Days, type = ByDay, title = "Come and see", desc = "The hills are green again. Come by each day, and take some of it home.",
                startTime = begins, endTime = fair.Ends,
                status = [.. presents.Select((goods, at) => new PLoginActivityState
                {
                    day = (byte)(at + 1), reward = Goods.Records(goods),
                    state = visits.Claimed.Contains((byte)(at + 1)) ? Taken : isOn && at < visits.Came ? Claimable : NotYet,
                })],
            },
            new()
            {
                id = Tea, type = ByRest, title = "Tea time", desc = "There is a fresh pot on the town hall's stove every eight hours.",
                startTime = begins, endTime = fair.Ends, restTime = isOn ? Rest(hero) : int.MaxValue,
                status = [new() { day = 1, state = isOn ? Claimable : NotYet, reward = Goods.Records(tea) }],
            },
        ]));
    }
}
