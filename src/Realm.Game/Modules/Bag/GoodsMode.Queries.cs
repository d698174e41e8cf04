using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Bag;

// What other features ask about the bag. Each list is a new one; a stack without its row is in none.
public sealed partial class GoodsMode
{
    const int BestCommonColor = 4, LoveStonesNeeded = 5;

    bool showDebrisTips;

    /// <summary>Takes out of a choice what is no longer in the bag.</summary>
    public int ForgetGone(List<PGoods> chosen) => chosen.RemoveAll(goods => !AllDic.ContainsKey(goods.id));

    // ---- equipment

    public List<PGoods> GetEquipListInBag(bool checkAuction) => Pieces((goods, _) => Free(goods, checkAuction));

    /// <param name="pos">0 for all slots.</param>
    public List<PGoods> GetStarEquipListInBag(int pos) =>
        Pieces((goods, _) => Is(goods, EquipType.StarEquip) && (pos == 0 || SlotOf(goods) == pos));

    public List<PGoods> GetElfEquipListInBag(bool checkAuction) =>
        Pieces((goods, _) => Is(goods, EquipType.ElfEquip) && Free(goods, checkAuction));

    public List<PGoods> GetElfStoneListInBag(bool checkAuction, uint type) =>
        Pieces((goods, row) => row.type == (int)EquipType.ElfStone && row.pos == type && Free(goods, checkAuction));

    public List<PGoods> GetAllWingEquips() => Pieces((goods, _) => Is(goods, EquipType.WingEquip));
    public List<PGoods> GetAllMountEquips() => Pieces((goods, _) => Is(goods, EquipType.BloodEquip));
    public List<PGoods> GetEquipListByType(uint typee) => Pieces((_, row) => row.type == typee);
    public List<PGoods> GetEquipListByType(uint typee, uint subType) => Pieces((_, row) => row.type == typee && row.pos == subType);

    public List<PGoods> GetEquipListByTypePos(EquipType t, byte pos) =>
        Pieces((goods, row) => goods.equip.Count > 0 && row.type == (int)t && row.pos == pos);

    public List<PGoods> GetEquipListByTypePos(EquipType t, byte pos, byte color) =>
        GetEquipListByTypePos(t, pos).FindAll(goods => EquipRow(goods) is { } row && row.color == color && row.job == MeVo.instance.job);

    /// <summary>What wings of this grade may wear in a slot, the strongest first.</summary>
    public List<PGoods> GetWingEquip(byte pos, byte grade) =>
        [.. Pieces((goods, row) => Is(goods, EquipType.WingEquip) && SlotOf(goods) == pos && grade >= row.lvl).OrderByDescending(Power)];

    /// <summary>The main screen asks every second, so nothing is allocated.</summary>
    public bool HasWingEquipInBag(byte pos)
    {
        foreach (var goods in EquipDic.Values)
            if (Is(goods, EquipType.WingEquip) && SlotOf(goods) == pos && WingMode.Instance.CheckEquipTips(goods)) return true;
        return false;
    }

    List<PGoods> Pieces(Func<PGoods, SysEquipVo, bool> keeps) =>
        [.. EquipDic.Values.Where(goods => EquipRow(goods) is { } row && keeps(goods, row))];

    static SysEquipVo? EquipRow(PGoods goods) => BaseDataMgr.instance.getEquipVo(goods.goodsId);
    static bool Is(PGoods piece, EquipType type) => piece.type == (int)type;
    static bool Free(PGoods goods, bool checkAuction) => !checkAuction || goods.canAuction == 0;
    static int? SlotOf(PGoods piece) => piece.equip is [var own, ..] ? own.pos : null;

    /// <summary>By quality, then by kind, then by age: the highest first.</summary>
    public int CompareEquip(PGoods left, PGoods right) =>
        (EquipRow(right)?.color ?? 0, right.goodsId, right.id).CompareTo((EquipRow(left)?.color ?? 0, left.goodsId, left.id));

    public SysStrenthVo? GetStrenCost(PEquipPos? equipPos) =>
        equipPos == null ? null : BaseDataMgr.instance.GetDataById<SysStrenthVo>((uint)(ushort)(equipPos.stren + 1));

    // ---- gems

    public List<PGoods> GetSmeltGemListByGoodsId(uint goodsId) => BaseDataMgr.instance.getEquipVo(goodsId) is not { } piece ? [] :
        [.. AllDic.Values.Where(goods =>
            ItemRules.RowOf(goods) is { type: (int)GoodsType.Gem } gem && piece.gem_type.Contains(gem.subtype))];

    public List<PGoods> GetSmeltGemListById(uint uid) => GetSmeltGemListByGoodsId(GetGoodsIdInPos(uid));

    // ---- what can be dismantled, the poorest first

    public List<PGoods> GetCanDestroySkillListInBag() =>
        [.. AllDic.Values.Where(goods =>
            ItemRules.RowOf(goods) != null && skillCanDestory(goods)).OrderBy(goods => ItemRules.RowOf(goods)!.color)];

    public List<PGoods> GetCanDestroyEquipListInBag_C4() =>
        Destroyable((goods, row) => row.color <= BestCommonColor && goods.canAuction == 0 && !HasOwnRecycling(row));

    public List<PGoods> GetCanDestroyEquipListInBag_C5() => Destroyable((_, row) => row.color > BestCommonColor && !HasOwnRecycling(row));

    public List<PGoods> GetCanDestroyStarEquipListInBag() =>
        Destroyable((goods, row) => goods.canAuction == 0 && row.type == (int)EquipType.StarEquip);

    List<PGoods> Destroyable(Func<PGoods, SysEquipVo, bool> keeps) =>
        [.. Pieces((goods, row) => row.destroy >= 1 && keeps(goods, row)).OrderBy(goods => EquipRow(goods)!.color)];

    static bool HasOwnRecycling(SysEquipVo row) => (EquipType)row.type is EquipType.BloodEquip or EquipType.StarEquip or EquipType.ElfEquip;

    /// <summary>The skill has reached its last level, and that does not ask for these goods.</summary>
    public bool CheackSkillConsumeNum(SysSkillBaseVo skillvo, uint goodsid) =>
        skillvo.next == 0 && !Array.Exists(skillvo.consume, row => row is [var id, ..] && id == goodsid);

    // ---- costumes and tokens of love

    /// <summary>The stack that grants a costume: the first bound one, else the last; 0 when there is none.</summary>
    public uint GetFashionGoodsId(uint fashionId)
    {
        uint found = 0;
        foreach (var goods in AllDic.Values)
        {
            if (ItemRules.RowOf(goods) is not { type: (int)GoodsType.Wardrobe } item) continue;
            if (ItemRules.Numbers(item.other) is not [var granted] || granted != fashionId) continue;
            if (goods.bind == 1) return goods.id;
            found = goods.id;
        }
        return found;
    }

    public bool FahionIsInBag(uint fashionId) => GetFashionGoodsId(fashionId) != 0;

    /// <summary>The costumes that goods in the bag grant, in one walk.</summary>
    public HashSet<uint> FashionsInBag()
    {
        HashSet<uint> granted = [];
        foreach (var goods in AllDic.Values)
            if (ItemRules.RowOf(goods) is { type: (int)GoodsType.Wardrobe } item && ItemRules.Numbers(item.other) is [var id]) granted.Add(id);
        return granted;
    }

    public bool HavLoveGoods100800 => GetGoodsNum(GoodsConst.LOVE_CRYSTAL) > 0;
    public bool HavLove_Strength_Stone => GetGoodsNum(GoodsConst.LOVE_STRENGTH_STONE) >= LoveStonesNeeded;

    // ---- fragments

    public override bool ShowTips => ShowDebrisTips();

    /// <summary>Some fragments can be combined. It is worked out again only when fragments have changed.</summary>
    public bool ShowDebrisTips()
    {
        if (!reCheckDebrisTips) return showDebrisTips;
        reCheckDebrisTips = false;
        return showDebrisTips = DebrisDic.Values.Any(static goods => Instance.ShowCombinTips(goods.goodsId));
    }

    public bool ShowCombinTips(uint goodsId) => CheckDebirsComposite(goodsId);

    /// <summary>Fragments of equipment carry their own recipe; the others stand in that of what they make.</summary>
    public bool CheckDebirsComposite(uint goodsId)
    {
        var tables = BaseDataMgr.instance;
        if (GoodsConst.IsEquip(goodsId) || tables.getGoodsVo(goodsId) is not { type: (int)GoodsType.Debris, cost: 1 } item) return false;
        var recipe = item.subtype == GoodsConst.SubtypeDebirsEquipt ? item
            : tables.getCompositeRelations().TryGetValue(goodsId, out uint target) ? tables.getGoodsVo(target) : null;
        return ItemRules.Numbers(recipe?.formula) is [_, var needed, ..] && GetGoodsNum(goodsId) >= needed;
    }

    /// <summary>What can be combined now comes first, the rest by its count.</summary>
    public int CompareDebris(PGoods left, PGoods right) => (CheckDebirsComposite(left.goodsId), CheckDebirsComposite(right.goodsId)) switch
    {
        (true, true) => 0,
        (true, false) => -1,
        (false, true) => 1,
        _ => right.count - left.count,
    };
}
