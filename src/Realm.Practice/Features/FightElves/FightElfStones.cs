namespace Realm.Practice.Features;

/// <summary>
/// The stones of a hero's fight elf: nine slots for each of three types, which the elf's gear opens for good. Three stones make one of the
/// next level, and stones of one kind form a suit.
/// </summary>
public sealed class FightElfStones : PracticeFeature
{
    static class Refused
    {
        public const ushort SlotLocked = 41475, NotWorn = 41476, OtherStone = 41477, IsClosed = 41478;
    }

    public const uint Casket = 126210;
    const uint Function = 596;
    const int Kind = 27, Types = 3, Slots = 9, ForOne = 3;

    sealed class Kept
    {
        /// <summary>How many slots of each type are open.</summary>
        public SortedDictionary<byte, byte> Open { get; set; } = [];
    }

    static List<Item> Worn(Hero hero) => hero.Goods[Store.Stones].Items;
    SysEquipVo? RowOf(Item item) => Rules.Row<SysEquipVo>(item.GoodsId) is { type: Kind } row ? row : null;
    static int LevelOf(SysEquipVo stone) => int.Parse(stone.name3);
    /// <summary>Each type has its own nine cells.</summary>
    Item? InSlot(Hero hero, int type, int slot) => Worn(hero).Find(stone => RowOf(stone)?.pos == type && stone.Cell == slot);

    protected override void Register()
    {
        On<Request_5_65>((hero, wish) => hero.Send(Reply_5.write_5_65(PutOn(hero, wish.id, wish.pos), wish.id)));
        On<Request_5_66>((hero, wish) => hero.Send(Reply_5.write_5_66(TakeOff(hero, wish.id), wish.id)));
        On<Request_5_67>((hero, ask) => Send(hero, ask.set, Worn(hero).FindAll(stone => RowOf(stone)?.pos == ask.set)));
        On<Request_14_75>((hero, wish) => hero.Send(Reply_14.write_14_75(Combine(hero, wish))));
        On<Request_14_76>((hero, _) =>
        {
            OpenSlots(hero);
            SendSlots(hero);
        });
        Other<PowerSources>().Count(this, PowerSource.ElfStones);
    }

    static void Send(Hero hero, byte type, params List<Item> stones) => hero.Send(Reply_5.write_5_67(type, hero.Goods.Records(stones)));

    static void SendSlots(Hero hero) => hero.Send(Reply_14.write_14_76(
        [.. hero.State<Kept>().Open.Select(open => new PKeyValue { key = open.Key, val = open.Value })]));

    // ---- what they count for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        AddStones(hero, sum);
        foreach (var suit in Suits(hero)) sum.Add([.. suit.attribute, .. Rules.Row<SysSkillBaseVo>((uint)suit.skill_id)?.value ?? []]);
    }

    public void AddStones(Hero hero, Attributes sum)
    {
        foreach (var stone in Worn(hero)) sum.Add(RowOf(stone)?.attribute ?? []);
    }

    /// <summary>The highest step of each suit for which its stones have levels enough.</summary>
    public List<SysSoulGemSuit> Suits(Hero hero)
    {
        if (Worn(hero).Count == 0) return [];
        var levels = Worn(hero).Select(RowOf).OfType<SysEquipVo>().GroupBy(stone => stone.suit_id).ToDictionary(suit => suit.Key, suit => suit.Sum(LevelOf));
        return [.. Rules.Rows<SysSoulGemSuit>().Where(step => levels.GetValueOrDefault(step.id) >= step.condition)
            .GroupBy(step => step.id, (_, steps) => steps.MaxBy(step => step.lvl)!)];
    }

    /// <summary>Lists and deletions name a stone's type where others name a set.</summary>
    protected internal override void Describe(Item item, PGoods record)
    {
        if (RowOf(item) is { } row) record.set = (byte)row.pos;
    }

    // ---- slots

    /// <summary>Slots open one after the other, as the elf wears better things, and stay open.</summary>
    public void OpenSlots(Hero hero)
    {
        if (!hero.HasOpen(Function)) return;
        bool changed = false;
        for (byte type = 1; type <= Types; type++)
        {
            byte before = hero.State<Kept>().Open.GetValueOrDefault(type), open = before;
            while (open < Slots && Rules.Row<SysSoulGem>((uint)((open + 1) * 100 + type)) is { condition: [var color, var count, ..] }
                && Other<FightElves>().CountWorn(hero, (uint)color) >= count) open++;
            if (open == before) continue;
            hero.State<Kept>().Open[type] = open;
            changed = true;
        }
        if (changed) SendSlots(hero);
    }

    ushort PutOn(Hero hero, uint id, byte slot)
    {
        var goods = hero.Goods;
        if (goods.Bag.Find(id) is not { } stone || RowOf(stone) is not { } row) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return Refused.IsClosed;
        byte type = (byte)row.pos;
        if (slot == 0 || slot > hero.State<Kept>().Open.GetValueOrDefault(type)) return Refused.SlotLocked;
        goods.Wear(stone, Store.Stones, slot, InSlot(hero, type, slot));
        Send(hero, type, stone);
        Other<FightElves>().Changed(hero);
        return ResultCodes.Done;
    }

    ushort TakeOff(Hero hero, uint id)
    {
        if (Worn(hero).Find(stone => stone.Id == id) is not { } stone) return Refused.NotWorn;
        ushort code = hero.Goods.Move(stone, Store.Stones, Store.Bag);
        if (code == ResultCodes.Done) Other<FightElves>().Changed(hero);
        return code;
    }

    // ---- combining

    /// <summary>Three of the bag make one; a worn stone may be one of the three, and grows where it is.</summary>
    ushort Combine(Hero hero, Request_14_75 wish)
    {
        if (!hero.HasOpen(Function)) return Refused.IsClosed;
        if (wish.num == 0 || Rules.Row<SysSoulGemCombine>(wish.targetId) is not { combine: [var material, ..] } recipe) return ResultCodes.NotOffered;
        if (wish.equipList.Count == 0) return hero.Goods.Trade([new(material, (ulong)ForOne * wish.num)], [new(recipe.target, wish.num)]);
        if (wish.num != 1 || wish.equipList is not [var id] || Worn(hero).Find(stone => stone.Id == id) is not { } worn || worn.GoodsId != material)
            return Refused.OtherStone;
        ushort code = hero.Goods.Take(new Goods(material, ForOne - 1));
        if (code != ResultCodes.Done) return code;
        worn.GoodsId = recipe.target;
        Send(hero, (byte)recipe.category, worn);
        Other<FightElves>().Changed(hero);
        return code;
    }
}
