namespace Realm.Practice.Features;

/// <summary>Stronger blows for money, until the time is over or the map is left.</summary>
sealed class Inspiration : PracticeFeature
{
    static class Refused
    {
        public const ushort AtTheMost = 40431;
    }

    /// <summary>What the map itself sells; its `embrave` is [gold, hundredths of a percent, seconds, most times].</summary>
    sealed class Bought
    {
        public int Times { get; set; }
        public int Rate { get; set; }
        public double Ends { get; set; }
    }

    /// <summary>What an activity sells: the last step bought, for each kind of inspiration and of money.</summary>
    sealed class Steps : Dictionary<(int Type, int Money), SysInspire>;

    protected override void Register()
    {
        On<Request_4_30>((hero, wish) => hero.Send(Reply_4.write_4_30(wish.id, (ushort)hero.Visit<Bought>().Rate, SecondsLeft(hero))));
        On<Request_4_31>((hero, wish) =>
        {
            ushort code = Buy(hero, wish.id);
            hero.Send(Reply_4.write_4_31(code, wish.id, (ushort)hero.Visit<Bought>().Rate, SecondsLeft(hero)));
        });
        On<Request_178_1>(BuyStep);
        When<MapEntered>(entered =>
        {
            if (entered.Place.Phase > 1 || entered.Hero.Visit<Bought>().Times + entered.Hero.Visit<Steps>().Count == 0) return;
            entered.Hero.Visit<Steps>().Clear();
            End(entered.Hero);
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.Visit<Bought>().Times > 0 && SecondsLeft(hero) == 0) End(hero);
        });
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.Visit<Bought>().Rate is > 0 and var rate)
        {
            sum.AddPassing(Attr.AttackMin, rate: rate);
            sum.AddPassing(Attr.AttackMax, rate: rate);
        }
        foreach (var step in hero.Visit<Steps>().Values)
            foreach (var row in Rules.Row<SysBuffVo>((uint)(step.buff_id * 100 + step.num))?.valueArray ?? [])
                if (row is [var id, _, var value, ..]) sum.AddPassing((uint)id, rate: value);
    }

    ushort SecondsLeft(Hero hero) => (ushort)Math.Max(0, Math.Ceiling(hero.Visit<Bought>().Ends - World.Seconds));

    ushort Buy(Hero hero, uint map)
    {
        if (hero.Place?.Map != map
            || ItemUse.Numbers(hero.Place.Row.embrave).ToArray() is not [var price, var rate, var seconds, var most, ..])
            return ResultCodes.NotOffered;
        var bought = hero.Visit<Bought>();
        ushort code = bought.Times >= most ? Refused.AtTheMost : hero.Goods.Take(new Goods(Money.Gold, price));
        if (code != ResultCodes.Done) return code;
        (bought.Times, bought.Rate, bought.Ends) = (bought.Times + 1, bought.Rate + (int)rate, World.Seconds + seconds);
        hero.Remeasure();
        return code;
    }

    static void End(Hero hero)
    {
        var bought = hero.Visit<Bought>();
        (bought.Times, bought.Rate, bought.Ends) = (0, 0, 0);
        hero.Remeasure();
    }

    void BuyStep(Hero hero, Request_178_1 wish)
    {
        var steps = hero.Visit<Steps>();
        int count = steps.GetValueOrDefault((wish.type, wish.moneyType))?.num ?? 0;
        var next = Rules.Rows<SysInspire>().FirstOrDefault(row =>
            (row.type, row.money_type, row.num) == (wish.type, wish.moneyType, count + 1));
        ushort code = hero.Place is not { Rules.IsDungeon: true } ? ResultCodes.NotOffered
            : next == null ? Refused.AtTheMost
            : hero.Goods.Take(new Goods(Money.Diamonds - 1 + wish.moneyType, (ulong)next.cost));
        if (code == ResultCodes.Done)
        {
            (steps[(wish.type, wish.moneyType)], count) = (next!, count + 1);
            hero.Remeasure();
        }
        hero.Send(Reply_178.write_178_1(code, wish.type, wish.moneyType, (byte)count));
    }
}
