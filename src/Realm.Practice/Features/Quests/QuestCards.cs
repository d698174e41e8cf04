namespace Realm.Practice.Features;

/// <summary>Three cards after each reward quest. The first is free, and is given even to one who never turns it.</summary>
sealed class QuestCards : PracticeFeature
{
    const byte RewardQuestDraw = 1;
    const uint Prices = 4801;

    /// <summary>The cards of a draw come one from each heap: those that cost more are better.</summary>
    static readonly Goods[][] heaps =
    [
        [new(1002, 5), new(1004, 5), new(Money.Gold, 1500), new(Money.Gold, 2000)],
        [new(100240, 2), new(Money.Gold, 3000), new(Money.BoundDiamonds, 10), new(100238)],
        [new(Money.BoundDiamonds, 30), new(100020), new(Money.Gold, 8000)],
    ];

    sealed class Draw
    {
        public List<Goods> Cards { get; set; } = [];
        public int Turned { get; set; }
    }

    protected override void Register()
    {
        Other<Quests>().Counts(Goal.DrawCards);
        On<Request_6_21>((hero, wish) => hero.Send(Reply_6.write_6_21(Turn(hero, wish.n))));
        When<Entered>(entered => Settle(entered.Hero));
    }

    public void Deal(Hero hero)
    {
        Settle(hero);
        var draw = hero.State<Draw>();
        draw.Cards = [.. heaps.Select(heap => heap[World.Chance.Next(heap.Length)])];
        hero.Send(Reply_6.write_6_20(RewardQuestDraw, Goods.Records(draw.Cards)));
    }

    static void Settle(Hero hero)
    {
        var draw = hero.State<Draw>();
        if (draw is { Turned: 0, Cards: [var free, ..] }) hero.Goods.Grant(free);
        (draw.Cards, draw.Turned) = ([], 0);
    }

    /// <param name="number">Which turn this is, from 1: one that is asked for twice is paid once.</param>
    ushort Turn(Hero hero, int number)
    {
        var draw = hero.State<Draw>();
        if (number != draw.Turned + 1 || number > draw.Cards.Count) return Quests.Refused.NoCard;
        var prices = Rules.Row<SysPriceVo>(Prices)!.diam;
        Goods[] cost = draw.Turned == 0 ? [] : [new(Money.Diamonds, (ulong)prices[Math.Min(draw.Turned, prices.Length) - 1])];
        ushort code = hero.Goods.Trade(cost, [draw.Cards[draw.Turned]]);
        if (code != ResultCodes.Done) return code;
        draw.Turned++;
        Other<Quests>().Count(hero, Goal.DrawCards);
        return code;
    }
}
