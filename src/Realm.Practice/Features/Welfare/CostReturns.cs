/*
 * Adds up the pearls and diamonds spent while the event is open, and gives a return for each full
 * multiple of its cost. What is due is not stored: Waiting works it out from Spent and Taken
 * whenever it is asked. Back turns that number into goods and Take marks it as taken, so Back has
 * to come first, in Claim as in SendUnclaimed. After spending or a claim SendWaiting tells the
 * client the new amounts, and the close mails what is left.
 */
namespace Realm.Practice.Features;

/// <summary>An event of days in which something comes back for the pearls and diamonds that a hero spends.</summary>
sealed class CostReturns : PracticeFeature
{
    /// <param name="Cost">So much of it must be spent for each return.</param>
    sealed record Return(Goods Cost, Goods Back);

    /// <summary>
    /// The returns of one offer must all cost the same goods, because Count looks at the first
    /// alone to decide whether the offer is concerned.
    /// </summary>
    sealed record Offer(uint Id, string Tag, string Text, params Return[] Returns);

    static readonly Offer[] offers =
    [
        new(1, "Pearls return", "The tide gives back. Spend pearls, and something else washes ashore.",
            new(new(Money.Pearls, 100), new(Money.BoundDiamonds, 20)), new(new(Money.Pearls, 300), new(1025)), new(new(Money.Pearls, 500), new(1027))),
        new(2, "Diamonds return", "The jewellers of Sunhaven round up. Generously.",
            new(new(Money.Diamonds, 100), new(Money.Pearls, 30)), new(new(Money.Diamonds, 500), new(1026))),
    ];

    sealed class Account
    {
        public SortedDictionary<uint, ulong> Spent { get; set; } = [];
        /// <summary>How many returns were taken, by the offer's id × 100 + place.</summary>
        public SortedDictionary<uint, ulong> Taken { get; set; } = [];
    }

    DayEvent fair = null!;

    protected override void Register()
    {
        fair = Other<EventDays>().Add("returns", Functions.Rewards, Season.SinceOpening(16, 20, every: 21));
        fair.Tells(hero => hero.Send(Reply_29.write_29_56(fair.IsOpenTo(hero) ? [.. offers.Select(offer => Record(hero, offer))] : [])));
        fair.Closes(SendUnclaimed);
        When<GoodsChanged>(Count);
        On<Request_29_57>((hero, wish) =>
        {
            ushort code = Claim(hero, wish.id, wish.pos);
            hero.Send(Reply_29.write_29_57(code, wish.id, wish.pos));
            if (code == ResultCodes.Done) SendWaiting(hero, wish.id);
        });
    }

    void Count(GoodsChanged change)
    {
        if (change.Change >= 0 || change.GoodsId is not (Money.Pearls or Money.Diamonds) || !fair.IsOpenTo(change.Hero)) return;
        var spent = fair.Kept<Account>(change.Hero).Spent;
        // The change is below 0 here, so its negation is the amount spent and fits the unsigned
        // sum.
        spent[change.GoodsId] = spent.GetValueOrDefault(change.GoodsId) + (ulong)-change.Change;
        foreach (var offer in offers)
            if (offer.Returns[0].Cost.Id == change.GoodsId) SendWaiting(change.Hero, offer.Id);
    }

    ulong Waiting(Hero hero, Offer offer, int at)
    {
        var (account, cost) = (fair.Kept<Account>(hero), offer.Returns[at].Cost);
        // Division drops the remainder, which stays in Spent and counts towards the next return.
        // The returns of an offer share the same spending: 750 pearls make 7, 2 and 1 of them.
        // Spent only grows and Taken rises no higher than the quotient, so the unsigned
        // subtraction does not wrap.
        return account.Spent.GetValueOrDefault(cost.Id) / cost.Count - account.Taken.GetValueOrDefault(Key(offer, at));
    }

    /// <summary>
    /// The place counts from 0 here, while the client's pos counts from 1: the second return of
    /// offer 2 has the key 201.
    /// </summary>
    static uint Key(Offer offer, int at) => offer.Id * 100 + (uint)at;

    ushort Claim(Hero hero, uint id, byte pos)
    {
        // Waiting is asked last because it indexes Returns, which needs a pos that has been
        // checked.
        if (!fair.IsOpenTo(hero) || Array.Find(offers, offer => offer.Id == id) is not { } offer || pos == 0 || pos > offer.Returns.Length
            || Waiting(hero, offer, pos - 1) is 0) return RechargeRewards.Refused.NotYet;
        var back = Back(hero, offer, pos - 1);
        // Everything that waits is given at once. If Give refuses, Taken is untouched and the
        // claim can be repeated.
        ushort code = hero.Goods.Give(back);
        if (code != ResultCodes.Done) return code;
        Take(hero, offer, pos - 1);
        Bag.ShowGains(hero, [back], RewardPopUp.Lines);
        return code;
    }

    Goods Back(Hero hero, Offer offer, int at) => offer.Returns[at].Back with { Count = offer.Returns[at].Back.Count * Waiting(hero, offer, at) };

    void Take(Hero hero, Offer offer, int at)
    {
        var taken = fair.Kept<Account>(hero).Taken;
        taken[Key(offer, at)] = taken.GetValueOrDefault(Key(offer, at)) + Waiting(hero, offer, at);
    }

    void SendUnclaimed(Hero hero)
    {
        List<Goods> left = [];
        foreach (var offer in offers)
            for (int at = 0; at < offer.Returns.Length; at++)
            {
                if (Waiting(hero, offer, at) == 0) continue;
                left.Add(Back(hero, offer, at));
                Take(hero, offer, at);
            }
        if (left.Count > 0) Other<Mail>().Send(hero, "Washed ashore", "This came back for what you spent, and nobody picked it up.", left);
    }

    // ---- what the client is told

    PCostReturnGift Record(Hero hero, Offer offer) => new()
    {
        id = offer.Id, tag = offer.Tag, desc = offer.Text, startTime = fair.Began, endTime = fair.Ends,
        list = [.. offer.Returns.Select((one, at) => new PCostReturnGoods
        {
            pos = (byte)(at + 1), costId = one.Cost.Id, costNum = (uint)one.Cost.Count, returnId = one.Back.Id, returnNum = (uint)one.Back.Count,
            rewardNum = (uint)Back(hero, offer, at).Count,
        })],
    };

    void SendWaiting(Hero hero, uint id)
    {
        // The id must be that of an offer: Count passes one from the table, and Register calls
        // this only after Claim has found it.
        var offer = Array.Find(offers, offer => offer.Id == id)!;
        // The number is the amount of goods, not of returns: 7 waiting at 20 each are sent as 140,
        // and 0 after a claim.
        hero.Send(Reply_29.write_29_58([.. offer.Returns.Select((_, at) => new PCostReturnUpdate
        {
            id = id, pos = (byte)(at + 1), rewardNum = (uint)Back(hero, offer, at).Count,
        })]));
    }
}
