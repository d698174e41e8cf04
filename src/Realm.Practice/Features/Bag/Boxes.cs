namespace Realm.Practice.Features;

/// <summary>All that is opened, by its row: chests, packages, pouches, boxes to choose from; and fragments, which are combined.</summary>
sealed class Boxes : PracticeFeature
{
    const int Box = 1, Consumable = 6, Fragment = 20, Timed = 30;
    const int Package = 2, CostumeBox = 3, JobBox = 4, WishGift = 9, ChooseOne = 14, GoldPouch = 2, DiamondPouch = 4, OfEquipment = 1;
    const uint DrawGift = 901001, JobStep = 100_000;

    protected override void Register()
    {
        var bag = Other<Bag>();
        bag.AddUse(Box, null, OpenChest);
        bag.AddUse(Timed, null, OpenChest);
        bag.AddUse(Box, Package, use => ItemUse.Numbers(use.Row.value) is [var id, var count]
            ? use.Open([new(id, (ulong)count * use.Count)]) : ResultCodes.NotOffered);
        // Pairs of [goods, count]: one for each job and sex, or one for each job.
        bag.AddUse(Box, CostumeBox, use => OpenFitting(use, (use.Hero.Character.Job - 1) * 2 + use.Hero.Character.Sex - 1));
        bag.AddUse(Box, JobBox, use => OpenFitting(use, use.Hero.Character.Job - 1));
        bag.AddUse(Consumable, GoldPouch, use => use.Open([new(Money.Gold, ulong.Parse(use.Row.value) * use.Count)]));
        bag.AddUse(Consumable, DiamondPouch, use => use.Open([new(Money.Diamonds, ulong.Parse(use.Row.value) * use.Count)]));
        On<Request_5_8>((hero, wish) => hero.Send(Reply_5.write_5_8(Combine(hero, wish), wish.goodsId, wish.num, wish.isBind)));
        On<Request_5_25>((hero, wish) =>
            hero.Send(Reply_5.write_5_25(Choose(hero, wish.id, WishGift, [new() { key = wish.goodsId, val = 1 }]))));
        On<Request_5_26>((hero, ask) => hero.Send(Rules.Row<SysItemVo>(ask.goodsId) is { type: Box, subtype: WishGift } gift
            ? Reply_5.write_5_26(ResultCodes.Done, Goods.Records(Contents(hero, gift).Select(entry => entry.Goods)))
            : Reply_5.write_5_26(ResultCodes.NotOffered)));
        On<Request_5_31>((hero, wish) => hero.Send(Reply_5.write_5_32(
            OpenAndShow(hero, wish.id, 1, use => use.Row.id == DrawGift ? OpenChest(use) : ResultCodes.NotOffered))));
        On<Request_5_42>((hero, wish) => hero.Send(Reply_5.write_5_42(
            Choose(hero, wish.id, ChooseOne, wish.goodsId), wish.id, hero.Goods.Bag.Find(wish.id)?.Count ?? 0)));
    }

    /// <summary>The drop list that a row's `other` ends with: of [day of the world, list], … this old world has reached the last.</summary>
    (Goods Goods, int Chance)[] Contents(Hero hero, SysItemVo box) => Entries(hero, ItemUse.Numbers(box.other).LastOrDefault());

    static (Goods Goods, int Chance)[] Entries(Hero hero, uint id)
    {
        if (hero.World.Rules.Row<SysDrop>(id) is not { } drop) return [];
        return Array.ConvertAll(drop.drop_list, entry =>
            (new Goods(drop.MatchDrop ? ForJob(hero, (uint)entry[0]) : (uint)entry[0], entry[1]), (int)entry.ElementAtOrDefault(2)));
    }

    /// <summary>A drop list of which a hero gets all.</summary>
    public static Goods[] Holds(Hero hero, uint drop) => [.. Entries(hero, drop).Select(entry => entry.Goods)];

    /// <summary>Tables name equipment as the first job wears it.</summary>
    static uint ForJob(Hero hero, uint goodsId) => Goods.IsEquipment(goodsId) ? goodsId + (hero.Character.Job - 1u) * JobStep : goodsId;

    /// <summary>Each chest gives all entries without a chance, and one of those that have one.</summary>
    ushort OpenChest(ItemUse use)
    {
        var entries = Contents(use.Hero, use.Row);
        if (entries.Length == 0 || use.Row is { type: Box, subtype: WishGift or ChooseOne }) return ResultCodes.NotOffered;
        if (use.Count > use.Item.Count) return Inventory.Refused.NotEnough;
        List<Goods> gains = [];
        for (int chest = 0; chest < use.Count; chest++)
        {
            int luck = World.Chance.Next(entries.Sum(entry => entry.Chance));
            foreach (var (goods, chance) in entries)
            {
                if (chance == 0 || luck >= 0 && luck < chance) gains.Add(goods);
                luck -= chance;
            }
        }
        return use.Open(gains);
    }

    static ushort OpenFitting(ItemUse use, int pair) =>
        ItemUse.Numbers(use.Row.other).Chunk(2).ElementAtOrDefault(pair) is [var id, var count]
            ? use.Open([new(id, (ulong)count * use.Count)]) : ResultCodes.NotOffered;

    /// <param name="picks">Goods, and how many boxes go to them.</param>
    ushort Choose(Hero hero, uint id, int kind, List<PKeyValue> picks)
    {
        long boxes = picks.Sum(pick => (long)pick.val);
        return boxes > ushort.MaxValue ? Inventory.Refused.NotEnough : OpenAndShow(hero, id, (ushort)boxes, use =>
        {
            var offered = Contents(hero, use.Row).Select(entry => entry.Goods).ToList();
            if (use.Row.type != Box || use.Row.subtype != kind || !picks.TrueForAll(pick => offered.Exists(goods => goods.Id == pick.key)))
                return ResultCodes.NotOffered;
            return use.Open(picks.Where(pick => pick.val > 0)
                .Select(pick => new Goods(pick.key, offered.Find(goods => goods.Id == pick.key)!.Count * pick.val)));
        });
    }

    /// <summary>For the requests whose answer lists nothing: the gains are shown by a message of their own.</summary>
    ushort OpenAndShow(Hero hero, uint id, ushort count, Func<ItemUse, ushort> open)
    {
        var (code, gains) = Other<Bag>().Use(hero, hero.Goods.Bag.Find(id), count, open);
        if (code == ResultCodes.Done) Bag.ShowGains(hero, gains);
        return code;
    }

    /// <summary>
    /// The request names a fragment of equipment, whose formula is [piece, fragments], or an item, whose formula is
    /// [fragment, fragments, gold]. What is made is bound if the fragments were.
    /// </summary>
    ushort Combine(Hero hero, Request_5_8 wish)
    {
        if (wish.num == 0 || Rules.Row<SysItemVo>(wish.goodsId) is not { } row) return ResultCodes.NotOffered;
        var (fragment, each, gold, made) = ItemUse.Numbers(row.formula) switch
        {
            [var piece, var count, ..] when row is { type: Fragment, subtype: OfEquipment } =>
                (wish.goodsId, count, 0u, ForJob(hero, piece)),
            [var source, var count, var price] => (source, count, price, wish.goodsId),
            _ => default,
        };
        if (each == 0) return ResultCodes.NotOffered;
        List<Goods> costs = [new(Money.Gold, (ulong)gold * wish.num)];
        ulong left = (ulong)each * wish.num;
        foreach (var stack in hero.Goods.Spendable(fragment).Where(stack => stack.Bound == wish.isBind))
        {
            costs.Add(stack.Some(Math.Min(left, stack.Count)));
            left -= costs[^1].Count;
        }
        var gain = new Goods(made, wish.num) { Bound = wish.isBind };
        ushort code = left > 0 ? Inventory.Refused.NotEnough : hero.Goods.Trade(costs, [gain]);
        if (code == ResultCodes.Done) Bag.ShowGains(hero, [gain]);
        return code;
    }
}
