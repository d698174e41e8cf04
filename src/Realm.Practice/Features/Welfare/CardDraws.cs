namespace Realm.Practice.Features;

/// <summary>
/// Four cards for an item that begins a draw. The first is free, and is given even to one who never turns it; the others cost diamonds.
/// A draw ends when the hero says so, after half a minute, or at the next sign-in.
/// </summary>
sealed class CardDraws : PracticeFeature
{
    static class Refused
    {
        public const ushort NoDraw = 54701, Turned = 54702;
    }

    const int Box = 1, CardItem = 13, Cards = 4;
    const uint Prices = 4919, Seconds = 30;

    /// <summary>The cards come one from each heap: those that cost more are better.</summary>
    static readonly Goods[][] heaps =
    [
        [new(Money.Gold, 5_000), new(1022, 3), new(100049, 3), new(Money.Pearls, 40)],
        [new(100240, 3), new(100020, 2), new(1025, 2), new(Money.Pearls, 80)],
        [new(1027), new(110001, 3), new(100050, 2), new(100069)],
        [new(1026), new(1024), new(100012), new(Money.BoundDiamonds, 120)],
    ];

    sealed class Draw
    {
        /// <summary>The stack that it began with, by which the client names it; 0 while there is none.</summary>
        public uint Item { get; set; }
        public uint Ends { get; set; }
        public List<Goods> Cards { get; set; } = [];
        /// <summary>The places that were turned, in their order.</summary>
        public List<byte> Turned { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_147_1>((hero, wish) =>
        {
            ushort code = Begin(hero, wish.id);
            hero.Send(Reply_147.write_147_1(code, code == ResultCodes.Done ? Goods.Records(hero.State<Draw>().Cards) : []));
        });
        On<Request_147_2>((hero, wish) =>
        {
            ushort code = Turn(hero, wish.id, wish.pos);
            hero.Send(Reply_147.write_147_2(code, wish.pos, (byte)hero.State<Draw>().Turned.Count));
        });
        On<Request_147_3>((hero, wish) =>
        {
            End(hero);
            hero.Send(Reply_147.write_147_3(wish.id));
        });
        When<Entered>(entered => EndLate(entered.Hero, atOnce: true));
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing) EndLate(hero, atOnce: false);
        });
    }

    ushort Begin(Hero hero, uint id)
    {
        ushort code = Other<Bag>().Use(hero, hero.Goods.Bag.Find(id), 1, use =>
            use.Row is { type: Box, subtype: CardItem } ? use.Spend() : ResultCodes.NotOffered).Code;
        if (code != ResultCodes.Done) return code;
        // Its client is not told that the last one is over: that would close the table which it has just set for this one.
        End(hero);
        var draw = hero.State<Draw>();
        (draw.Item, draw.Ends, draw.Cards) = (id, World.Timestamp + Seconds, [.. heaps.Select(heap => heap[World.Chance.Next(heap.Length)])]);
        return code;
    }

    ushort Turn(Hero hero, uint id, byte place)
    {
        var draw = hero.State<Draw>();
        if (draw.Item == 0 || draw.Item != id || place is 0 or > Cards) return Refused.NoDraw;
        if (draw.Turned.Contains(place)) return Refused.Turned;
        var price = Rules.Price(Prices, draw.Turned.Count);
        ushort code = hero.Goods.Trade(price.Count == 0 ? [] : [price], [draw.Cards[draw.Turned.Count]]);
        if (code == ResultCodes.Done) draw.Turned.Add(place);
        return code;
    }

    void EndLate(Hero hero, bool atOnce)
    {
        uint item = hero.State<Draw>().Item;
        if (item == 0 || !atOnce && World.IsAhead(hero.State<Draw>().Ends, Seconds)) return;
        End(hero);
        hero.Send(Reply_147.write_147_3(item));
    }

    static void End(Hero hero)
    {
        var draw = hero.State<Draw>();
        if (draw is { Item: not 0, Turned: [], Cards: [var free, ..] }) hero.Goods.Grant(free);
        (draw.Item, draw.Cards, draw.Turned) = (0, [], []);
    }
}
