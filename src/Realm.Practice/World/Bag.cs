using Realm.Practice.Features;
using Realm.Tables;

namespace Realm.Practice.World;

/// <summary>A stack of goods, or one piece of equipment.</summary>
public sealed class Item
{
    public uint Id { get; set; }
    public uint GoodsId { get; set; }
    public ushort Count { get; set; }
    public byte Cell { get; set; }
}

/// <summary>The goods of a character: what goes in, out and onto the body.</summary>
static class Bag
{
    public const byte Cells = 55;
    public const byte Store = 1, Worn = 2;

    const uint FirstEquipment = 100_000_001;

    public static bool IsEquipment(uint goodsId) => goodsId >= FirstEquipment;

    public static PGoods Record(Item item, WorldRules rules)
    {
        var equipment = rules.Row<SysEquipVo>(item.GoodsId);
        return new()
        {
            id = item.Id, goodsId = item.GoodsId, count = item.Count, pos = item.Cell, bind = 1,
            type = (ushort)(equipment?.type ?? rules.Row<SysItemVo>(item.GoodsId)?.type ?? 0),
            set = equipment == null ? (byte)0 : (byte)1,
            equip = equipment == null ? [] : [new PEquip { pos = (byte)equipment.pos, fightPoint = Power(equipment) }],
        };
    }

    static uint Power(SysEquipVo equipment)
    {
        uint power = 0;
        foreach (var pair in equipment.attribute)
            if (pair is [var id, var value, ..]) power += id == Attr.Hp ? value / 5 : value * 4;
        return power;
    }

    /// <summary>Puts goods in: onto a stack of their kind, or into the first free cell. What finds no room is lost, and the answer empty.</summary>
    public static Item? Add(Character owner, uint goodsId, uint count, WorldRules rules)
    {
        if (!IsEquipment(goodsId))
        {
            int most = Math.Max(1, (int)(rules.Row<SysItemVo>(goodsId)?.max_stack ?? 99));
            if (owner.Bag.Find(item => item.GoodsId == goodsId && item.Count + count <= most) is { } stack)
            {
                stack.Count += (ushort)count;
                return stack;
            }
        }
        for (byte cell = 1; cell <= Cells; cell++)
        {
            if (owner.Bag.Exists(item => item.Cell == cell)) continue;
            var item = new Item { Id = ++owner.LastItem, GoodsId = goodsId, Count = (ushort)Math.Min(count, ushort.MaxValue), Cell = cell };
            owner.Bag.Add(item);
            return item;
        }
        return null;
    }

    /// <summary>What everybody sets out with: a weapon of the job in the hand, and a chest for the road.</summary>
    public static void Equip(Character owner, WorldRules rules)
    {
        const uint Chest = 1021;
        uint weapon = 101_000_101 + owner.Job * 100_000u;
        if (rules.Row<SysEquipVo>(weapon) is not { } piece) return;
        owner.Worn.Add(new() { Id = ++owner.LastItem, GoodsId = weapon, Count = 1, Cell = (byte)piece.pos });
        Add(owner, Chest, 1, rules);
    }

    /// <summary>Takes goods out; an emptied stack stays in the answer with the count 0, which is how the client hears of it.</summary>
    public static Item? Take(Character owner, uint id, uint count)
    {
        var item = owner.Bag.Find(item => item.Id == id);
        if (item == null || count == 0 || item.Count < count) return null;
        item.Count -= (ushort)count;
        if (item.Count == 0) owner.Bag.Remove(item);
        return item;
    }
}
