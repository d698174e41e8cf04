/*
 * Offers a present for rating the game and shows two promotional pages, both started by orders.
 * The "rating" order resets a hero's Rating to NotRated and sends it; presses of the client then
 * move it through Rate to Rated and on to Nothing. The "publisher" order only sends pages and
 * changes no state.
 */
namespace Realm.Practice.Features;

/// <summary>What a publisher offers beside the game. Nobody publishes this world: rating it, and its other pages, are there by order.</summary>
sealed class Publisher : PracticeFeature
{
    const byte NotRated = 0, Rated = 1, Nothing = 2;

    static readonly Goods[] thanks = [new(Money.BoundDiamonds, 50), new(1022, 3), new(100049, 2)];

    sealed class Rating
    {
        /// <summary>
        /// Starts at Nothing, so a hero who never had the order is offered no present.
        /// </summary>
        public byte State { get; set; } = Nothing;
    }

    protected override void Register()
    {
        On<Request_29_52>((hero, _) => Send(hero));
        On<Request_29_53>((hero, _) => hero.Send(Reply_29.write_29_53(Rate(hero))));
        Order("rating", "offers a present for rating the game", (hero, _) =>
        {
            hero.State<Rating>().State = NotRated;
            Send(hero);
        });
        Order("publisher", "shows the publisher's gift and the picture to be scanned", (hero, _) => SendPages(hero));
    }

    static void Send(Hero hero) => hero.Send(Reply_29.write_29_52("", hero.State<Rating>().State, Goods.Records(thanks)));

    /// <summary>The first press rates the game, the second takes the present.</summary>
    static byte Rate(Hero hero)
    {
        var rating = hero.State<Rating>();
        // One press makes one step, since the branches exclude each other. If the goods cannot be
        // given, the state stays Rated and the next press tries again.
        if (rating.State == NotRated) rating.State = Rated;
        else if (rating.State == Rated && hero.Goods.Give(thanks) == ResultCodes.Done)
        {
            rating.State = Nothing;
            Bag.ShowGains(hero, thanks, RewardPopUp.Lines);
        }
        return rating.State;
    }

    void SendPages(Hero hero)
    {
        // The page runs from now for 7 * 24 * 3600 = 604,800 seconds.
        hero.Send(Reply_29.write_29_17(new()
        {
            title = "Map gift", top = "Something nice from the people who print our maps.", startTime = World.Timestamp, endTime = World.Timestamp + 7 * 24 * 3600,
            rule = "Every hero of level 10 and above.", way = "Enter the code WELCOME in the settings.", goods = Goods.Records(thanks),
        }));
        hero.Send(Reply_29.write_29_68([new()
        {
            qrCode = $"{World.SiteAddress}/news.png", desc = "There are riddles on Fridays, and the answers are worth something.",
            goods = [.. thanks.Select(goods => new PKeyValue { key = goods.Id, val = (uint)goods.Count })],
        }]));
    }
}
