/*
 * Sells one gift pack for diamonds while the "offer" event is open to a hero who has not bought
 * it. Register enters the event with EventDays; its telling and the client's request both lead to
 * Send, and a purchase goes through Buy. Both methods ask IsOnSale first and take the pack from
 * Number, so what is shown and what is sold agree during a run.
 */
namespace Realm.Practice.Features;

/// <summary>A gift pack that is on offer for a few days, once for each hero. Each run of the event has the next pack.</summary>
sealed class SpecialOffer : PracticeFeature
{
    const uint Function = 311;
    const byte Figure = 2;
    const int DaysBetween = 14;

    sealed record Pack(uint Price, uint Model, string Name, string Text, string Figure, params Goods[] Holds);

    static readonly Pack[] packs =
    [
        new(280, 30002, "The Moonlight Pack", "A unicorn of your own, and a draw from Lady Luck's cards. The bridle alone costs more in the shop.", "Moonlight",
            new(7002), new(Draw), new(100403, 10), new(1027, 2), new(900007, 100), new(Money.Gold, 20_000)),
        new(180, 20003, "The Dragonling Pack", "An egg that hiccups smoke, sweets for whoever climbs out of it, and a draw from Lady Luck's cards.", "A dragonling",
            new(5002), new(Draw), new(160007, 10), new(1026), new(900007, 100), new(Money.Gold, 20_000)),
    ];

    const uint Draw = 101001;

    sealed class Bought
    {
        /// <summary>
        /// Kept with the event through offer.Kept, and set only after a trade has succeeded.
        /// </summary>
        public bool Done { get; set; }
    }

    DayEvent offer = null!;

    /// <summary>The run's own: an order begins the one whose turn it would be.</summary>
    int Number => (int)(offer.Began / (24 * 3600) / DaysBetween) % packs.Length;

    protected override void Register()
    {
        offer = Other<EventDays>().Add("offer", Function, Season.SinceOpening(4, 6, DaysBetween));
        offer.Tells(Send);
        On<Request_29_72>((hero, _) => Send(hero));
        On<Request_29_73>((hero, wish) => hero.Send(Reply_29.write_29_73(Buy(hero, wish.id), wish.id)));
    }

    bool IsOnSale(Hero hero) => offer.IsOpenTo(hero) && !offer.Kept<Bought>(hero).Done;

    void Send(Hero hero)
    {
        if (!IsOnSale(hero))
        {
            // An empty list tells the client that there is nothing on offer, before, after or once
            // bought.
            hero.Send(Reply_29.write_29_72([]));
            return;
        }
        // For a run begun on day 20,000, 20000 / 14 = 1428 and 1428 % 2 = 0, the first pack; a run
        // 14 days later gets 1429 and so the second.
        var pack = packs[Number];
        hero.Send(Reply_29.write_29_72([new()
        {
            id = (uint)Number + 1, startTime = offer.Began, endTime = offer.Ends, price = pack.Price, modelType = Figure,
            model = [pack.Model, pack.Model, pack.Model], reward = Goods.Records(pack.Holds), words1 = pack.Name, words2 = pack.Text, words3 = pack.Figure,
        }]));
    }

    ushort Buy(Hero hero, uint id)
    {
        // Ids are the pack's index plus 1, as Send gives them out. The id of a pack from another
        // turn is refused, so nobody pays for something other than what was shown.
        if (!IsOnSale(hero) || id != Number + 1) return GiftShop.Refused.NotOffered;
        var pack = packs[Number];
        // Price and contents go through one trade; on a refusal the code is passed on and the
        // offer stays open.
        ushort code = hero.Goods.Trade([new(Money.Diamonds, pack.Price)], pack.Holds);
        if (code != ResultCodes.Done) return code;
        offer.Kept<Bought>(hero).Done = true;
        Bag.ShowGains(hero, pack.Holds);
        return code;
    }
}
