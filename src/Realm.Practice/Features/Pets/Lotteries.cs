namespace Realm.Practice.Features;

/// <summary>The two draws of the pets: buried treasure brings equipment, and speckled eggs hatch into pets. One
/// draw is free from time to time.</summary>
sealed class Lotteries : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotOpen = 56601;
    }

    /// <param name="Money">As the client counts kinds of money.</param>
    /// <param name="Sure">After so many draws the best comes for certain; 0 never.</param>
    sealed record Kind(uint Function, uint Ticket, uint Money, uint MoneyGoods, uint Price, uint PriceOfTen, uint HoursToFree, ushort Sure);

    sealed class Draws
    {
        /// <summary>When the next free draw is due, by the kind of the lottery.</summary>
        public SortedDictionary<byte, uint> FreeAt { get; set; } = [];
        /// <summary>Draws since the last certain prize.</summary>
        public ushort Calls { get; set; }
    }

    public const uint TreasureFunction = 601;
    const uint CallFunction = 558, Pool = 60040133, PriceOfOne = 1112, PriceOfTen = 1113, PerDraw = 10;
    const byte Treasure = 1, Calls = 2, One = 1, Ten = 10;
    const int PetItem = 5, GradeS = 3;

    /// <summary>How often an egg holds a pet of each grade, in thousandths; the rest hold what pets like.</summary>
    static readonly int[] ChancesOfGrades = [400, 160, 35, 5];
    static readonly Goods[] Presents = [new(160007, 3), new(160008, 2), new(301001, 5), new(160009)];

    static readonly Dictionary<byte, Kind> kinds = new()
    {
        [Treasure] = new(TreasureFunction, 100073, 17, Money.Pearls, 20, 180, 8, 0),
        [Calls] = new(CallFunction, 100012, 1, Money.Diamonds, 100, 900, 24, 30),
    };

    protected override void Register()
    {
        On<Request_166_1>((hero, ask) => Send(hero, ask.type));
        On<Request_166_2>(Draw);
        On<Request_166_4>((hero, wish) => hero.Send(Reply_166.write_166_4(BuyTickets(hero, wish.opType))));
        Other<Bag>().AddUse(PetItem, null, Hatch);
    }

    static uint Score(Hero hero, byte type) => Pets.Of(hero).Scores.GetValueOrDefault(type);
    static ushort Left(Hero hero, byte type) => (ushort)Math.Max(0, kinds[type].Sure - hero.State<Draws>().Calls);

    /// <summary>0 when it is due.</summary>
    uint FreeAt(Hero hero, byte type) => hero.State<Draws>().FreeAt.GetValueOrDefault(type) is var at
        && kinds.TryGetValue(type, out var kind) && World.IsAhead(at, kind.HoursToFree * 3600) ? at : 0;

    void Send(Hero hero, byte type)
    {
        if (!kinds.TryGetValue(type, out var kind)) return;
        hero.Send(Reply_166.write_166_1(type, FreeAt(hero, type), Left(hero, type), kind.Ticket, kind.Ticket, kind.Money, kind.Price, kind.PriceOfTen,
            Score(hero, type)));
    }

    void Draw(Hero hero, Request_166_2 wish)
    {
        List<Goods> prizes = [];
        ushort code = !kinds.TryGetValue(wish.type, out var kind) || wish.opType is not (One or Ten) ? ResultCodes.NotOffered
            : !hero.HasOpen(kind.Function) ? Refused.NotOpen
            : wish.type == Treasure ? Dig(hero, wish.opType, out prizes) : Call(hero, wish.opType, out prizes);
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_166.write_166_2(code, wish.type, FreeAt(hero, wish.type), 0, [], Score(hero, wish.type)));
            return;
        }
        Pets.Of(hero).Scores[wish.type] = Score(hero, wish.type) + wish.opType * PerDraw;
        hero.Send(Reply_166.write_166_2(code, wish.type, FreeAt(hero, wish.type), Left(hero, wish.type),
            prizes.ConvertAll(prize => new PKeyValue { key = prize.Id, val = (uint)prize.Count }), Score(hero, wish.type)));
        // The client shows only the prizes of the other kind by itself.
        if (wish.type == Treasure) Bag.ShowGains(hero, prizes);
    }

    /// <summary>A free draw, tickets, or the price of the draws. Nothing is taken before <paramref name="gains"/> are sure to find room.</summary>
    ushort Pay(Hero hero, byte type, byte count, IEnumerable<Goods> gains)
    {
        var kind = kinds[type];
        bool isFree = count == One && FreeAt(hero, type) == 0;
        Goods[] cost = isFree ? [] : type == Treasure || hero.Goods.Count(kind.Ticket) >= count ? [new(kind.Ticket, count)]
            : [new(kind.MoneyGoods, count == Ten ? kind.PriceOfTen : kind.Price)];
        ushort code = hero.Goods.Trade(cost, gains);
        if (code == ResultCodes.Done && isFree) hero.State<Draws>().FreeAt[type] = World.Timestamp + kind.HoursToFree * 3600;
        return code;
    }

    ushort Dig(Hero hero, byte count, out List<Goods> prizes)
    {
        var pool = Rules.Row<SysDrop>(Pool)!.drop_list;
        long weight = pool.Sum(entry => (long)entry[2]);
        prizes = [.. Enumerable.Range(0, count).Select(_ =>
        {
            long roll = World.Chance.NextInt64(weight);
            return new Goods((uint)pool.First(entry => (roll -= (long)entry[2]) < 0)[0]);
        })];
        return Pay(hero, Treasure, count, prizes);
    }

    ushort Call(Hero hero, byte count, out List<Goods> prizes)
    {
        prizes = [];
        if (!Other<Pets>().HasRoom(hero, count)) return Pets.Refused.NoRoom;
        List<uint> pets = [];
        ushort calls = hero.State<Draws>().Calls;
        for (int i = 0; i < count; i++)
        {
            int roll = World.Chance.Next(1000), grade = Array.FindIndex(ChancesOfGrades, chance => (roll -= chance) < 0) + 1;
            if (++calls >= kinds[Calls].Sure) grade = Math.Max(grade, GradeS);
            // Ten eggs never hold presents alone.
            if (grade == 0 && i == Ten - 1 && pets.Count == 0) grade = 1;
            if (grade >= GradeS) calls = 0;
            if (grade == 0) prizes.Add(Presents[World.Chance.Next(Presents.Length)]);
            else pets.Add(AnyOf((uint)grade));
        }
        ushort code = Pay(hero, Calls, count, [.. prizes]);
        if (code != ResultCodes.Done) return code;
        hero.State<Draws>().Calls = calls;
        foreach (uint pet in pets)
        {
            Other<Pets>().Give(hero, pet);
            prizes.Insert(0, new Goods(ItemOf(pet)));
        }
        return code;
    }

    uint AnyOf(uint grade)
    {
        uint[] pets = [.. Rules.Rows<SysPetBase>().Where(pet => pet.kind == 1 && pet.type == grade && ItemOf(pet.id) != 0).Select(pet => pet.id)];
        return pets[World.Chance.Next(pets.Length)];
    }

    /// <summary>The goods that stand for a pet; the eggs of some pets have lower numbers.</summary>
    uint ItemOf(uint pet) => (uint)(Rules.Rows<SysItemVo>().LastOrDefault(item => item.type == PetItem && item.other == pet.ToString())?.id ?? 0);

    ushort Hatch(ItemUse use)
    {
        uint pet = uint.Parse(use.Row.other);
        if (!Other<Pets>().HasRoom(use.Hero, use.Count)) return Pets.Refused.NoRoom;
        ushort code = use.Spend();
        if (code != ResultCodes.Done) return code;
        for (int i = 0; i < use.Count; i++) Other<Pets>().Give(use.Hero, pet);
        return code;
    }

    ushort BuyTickets(Hero hero, byte draws)
    {
        var kind = kinds[Treasure];
        return draws is not (One or Ten) ? ResultCodes.NotOffered : !hero.HasOpen(kind.Function) ? Refused.NotOpen
            : hero.Goods.Trade([new(kind.MoneyGoods, draws == Ten ? kind.PriceOfTen : kind.Price)],
                Goods.From(Rules.Row<SysMiscClient>(draws == Ten ? PriceOfTen : PriceOfOne)!.num));
    }
}
