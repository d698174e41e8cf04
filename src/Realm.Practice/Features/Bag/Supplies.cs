namespace Realm.Practice.Features;

/// <summary>
/// Tonics and the elixir, which need a pause between two; horns; level cards; letters that grant a title. And where boxes, keys,
/// fragments and treasures are found.
/// </summary>
sealed class Supplies : PracticeFeature
{
    const int Recovery = 2, Consumable = 6, Sundry = 18;
    const int Tonic = 2, Elixir = 3, LevelCard = 5, Horn = 6, Title = 12;
    const int FirstLevelWithFinds = 7, PercentOfFinds = 8, PercentOfTreasures = 30;
    const uint SecondsOfHorn = 600;
    const ulong Whole = 10_000;

    /// <summary>The client's pause begins a moment earlier than the world's.</summary>
    const double Grace = 1;

    /// <summary>
    /// Chest, pouch, potions, eggshell; then what only the strong ones carry: a key to a cell, banknotes, diamonds, an elixir, a wish, an envelope.
    /// Nearly all of it is used at once. What needs a key, nine more of its kind or a good moment would lie in the bag.
    /// </summary>
    static readonly uint[] CommonFinds = [1022, 1031, 1025, 4002], RareFinds = [100020, 1032, 1033, 100136, 1026, 901001];
    /// <summary>Bridles, companions, a title and things to wear: only bosses have them.</summary>
    static readonly uint[] Treasures = [7001, 7002, 7003, 7004, 7008, 7009, 7010, 7011, 7012, 7024];

    /// <summary>From when on the next may be drunk, by subtype and attribute.</summary>
    sealed class Pauses : Dictionary<(int, uint), double>;

    protected override void Register()
    {
        On<Request_13_31>((hero, wish) =>
        {
            var stack = hero.Goods.Spendable(wish.goodsId).FirstOrDefault();
            ushort code = Rules.Row<SysItemVo>(wish.goodsId) is not { type: Recovery, subtype: Tonic } row ? ResultCodes.NotOffered
                : stack == null ? Inventory.Refused.NotEnough
                : AfterPause(hero, row, () => Other<Bag>().Use(hero, stack, 1).Code);
            hero.Send(Reply_13.write_13_31(code, wish.goodsId, wish.isAuto));
        });
        Other<Bag>().AddUse(Recovery, Elixir, use => use.Count > 1 ? Bag.Refused.TooSoon : AfterPause(use.Hero, use.Row, () => Drink(use)));
        Other<Bag>().AddUse(Consumable, Horn, Blow);
        Other<Bag>().AddUse(Consumable, LevelCard, use =>
            use.Open([new(Goods.Experience, Other<Growth>().ExpFull(use.Hero.Level) * ulong.Parse(use.Row.value) * use.Count)]));
        Other<Bag>().AddUse(Sundry, Title, ClaimTitle);
        Other<Loot>().AddFinds((_, beast) => Finds(beast.Kind));
    }

    /// <summary>A row's `value` begins with its attribute and ends with its pause.</summary>
    ushort AfterPause(Hero hero, SysItemVo row, Func<ushort> drink)
    {
        uint[] value = ItemUse.Numbers(row.value);
        if (World.Seconds < hero.Visit<Pauses>().GetValueOrDefault((row.subtype, value[0]))) return Bag.Refused.TooSoon;
        ushort code = drink();
        if (code == ResultCodes.Done) hero.Visit<Pauses>()[(row.subtype, value[0])] = World.Seconds + value[^1] - Grace;
        return code;
    }

    static ushort Drink(ItemUse use)
    {
        ushort code = Buffs.Spend(use, Attr.Hp);
        if (code == ResultCodes.Done) Health.Restore(use.Hero, use.Hero.HpFull * ItemUse.Numbers(use.Row.value)[2] / Whole, 0);
        return code;
    }

    ushort Blow(ItemUse use)
    {
        ushort code = use.Spend();
        if (code == ResultCodes.Done) Other<Buffs>().Buy(use.Hero, ItemUse.Numbers(use.Row.other)[0], SecondsOfHorn * use.Count);
        return code;
    }

    /// <summary>A second letter would add nothing, and is kept.</summary>
    ushort ClaimTitle(ItemUse use)
    {
        uint title = uint.Parse(use.Row.other);
        ushort code = use.Count > 1 ? ResultCodes.NotOffered : Other<Titles>().Owns(use.Hero, title) ? Bag.Refused.TitleOwned : use.Spend();
        if (code == ResultCodes.Done) Other<Titles>().Grant(use.Hero, title);
        return code;
    }

    IEnumerable<Goods> Finds(SysMonsterVo kind)
    {
        if (kind.lvl < FirstLevelWithFinds) yield break;
        if (Other<Loot>().Lucky(PercentOfFinds)) yield return OfIts(CommonFinds);
        for (uint i = kind.quality switch { Beast.Boss => 2, Beast.Elite => 1, _ => 0u }; i > 0; i--) yield return OfIts(RareFinds, i);
        if (kind.quality == Beast.Boss && Other<Loot>().Lucky(PercentOfTreasures)) yield return new(Treasures[World.Chance.Next(Treasures.Length)]);

        // Each kind of monster carries its own: what one hunts for an hour makes a few large stacks.
        Goods OfIts(uint[] finds, uint next = 0) => new(finds[((uint)kind.id + next) % finds.Length]);
    }
}
