namespace Realm.Practice.Features;

/// <summary>The gifts that are sold in a new server's first week. Each hero buys each of them once.</summary>
sealed class FirstWeekGifts : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 42922, Bought = 42923;
    }

    const int List = 2000000;

    sealed class Shelf
    {
        public SortedSet<byte> Bought { get; set; } = [];
    }

    DayEvent Week => Other<EventWeeks>().Gifts;

    protected override void Register()
    {
        On<Request_29_140>((hero, wish) => hero.Send(Reply_29.write_29_140(Buy(hero, wish.type), wish.type)));
        // Everybody is told: until the gifts are gone, so long do the sprites keep their stall, which opens to younger heroes, too.
        When<Entered>(entered => Send(entered.Hero));
        When<EventTurned>(turn =>
        {
            if (turn.Event != Week) return;
            foreach (var hero in World.Heroes.Playing) Send(hero);
        });
    }

    void Send(Hero hero) => hero.Send(Reply_29.write_29_139(Week.Ends, [.. Week.Kept<Shelf>(hero).Bought]));

    ushort Buy(Hero hero, byte type)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        if (Rules.Rows<SysGiftVo>().FirstOrDefault(row => row.id == List && row.type == type) is not { } gift) return ResultCodes.NotOffered;
        if (Week.Kept<Shelf>(hero).Bought.Contains(type)) return Refused.Bought;
        Goods[] gains = Goods.From(gift.goods[hero.Character.Job - 1]);
        ushort code = hero.Goods.Trade([Rules.Price(gift.price)], gains);
        if (code != ResultCodes.Done) return code;
        Week.Kept<Shelf>(hero).Bought.Add(type);
        Bag.ShowGains(hero, gains);
        return code;
    }
}
