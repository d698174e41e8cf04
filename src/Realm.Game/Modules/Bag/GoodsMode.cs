/*
 * Keeps the bag's records in lookups by record number, with a total per kind, and answers what the
 * player owns, how many, and in which place a page shows it. Questions read AllDic and CountDic,
 * which have to agree. Pages go through GetPGoodsByCategory, which keeps one map of places for
 * each view and builds it anew only when that view is flagged in NeedUpdatePosDic. Code that
 * changes a store therefore has to flag the views drawn from it, or they go on showing the old
 * places.
 */
namespace Realm.Game.Modules.Bag;

/// <summary>
/// The player's bag as the server last told it. A record is found by its own number (<c>id</c>), counted by its kind
/// (<c>goodsId</c>). The records belong to everybody: nobody changes one.
/// </summary>
public sealed partial class GoodsMode : BaseMode<GoodsMode>
{
    public const byte GOODS_REPOS = 1, EQUIP_REPOS = 2, CHIP_REPOS = 4, GEM_BAG_REPOS = 5, EQUIP_BAG_REPOS = 6, GEM_BOOK_REPOS = 21;
    public const int CapacityStart = 55, CapacityMax = 100;
    public const uint GoodsId = 100000, RefineGoodsId = 113758;

    public const int UPDATE_GOODS = 1;                  // also with the number of each record that is gone
    public const int UPDATE_EQUIP = 2;
    public const int UPDATE_RUNE = 3;
    public const int UPDATE_GRID = 4;
    public const int UPDATE_PET_GOODS = 5;
    public const int UPDATE_MEDICINE = 7;
    public const int UPDATE_ADD_GOODS = 8;
    public const int UPDATA_COMBINE = 9;
    public const int UPDATE_QUICK_BUY = 12;
    public const int UPDATE_CHUANS_EQUIP = 28;
    public const int UPDATE_BADGE_EQUIP = 31;
    public const int UPDATE_EQUIP_FIGHT = 33;
    public const int UPDATE_FASHION = 35;
    public const int UPDATE_STER_EQUIP = 36;
    public const int UPDATE_ELF_EQUIP = 37;
    public const int UPDATE_BAG_COUNT = 111;
    public const int UPDATE_GOODS_CANUSE = 255;
    public const int UPDATE_BossHunpo = 2005;

    /// <summary>A view of the bag, as its window shows it.</summary>
    public enum BagCategory { Item, Debris, Equip, All, MaxFlag }

    bool goodsCanUseTip;
    /// <summary>
    /// Starts at 1, so somebody whose remembered number is still 0 sees a change at the first look.
    /// </summary>
    uint ver = 1;
    public bool isSort;
    public List<uint> CanUseGoodsList = [];

    public readonly Dictionary<uint, PGoods> AllDic = [];
    /// <summary>
    /// The total of each goodsId over its records. GetPGoodsByGoodsId trusts a 0 here and does not
    /// search AllDic, so a record added without its count would not be found by kind.
    /// </summary>
    public readonly Dictionary<uint, int> CountDic = [];
    public readonly Dictionary<uint, PGoods> GoodsDic = [];
    public readonly Dictionary<uint, PGoods> DebrisDic = [];
    public readonly Dictionary<uint, PGoods> EquipDic = [];
    public readonly Dictionary<uint, PGoods> BookDic = [];
    /// <summary>
    /// Three of these number their places from 1 without gaps; allPosDic is keyed by the record's
    /// own pos and may have gaps. Each is emptied and refilled in place, so a caller that holds on
    /// to one sees it change.
    /// </summary>
    readonly Dictionary<int, PGoods> goodsPosDic = [], debrisPosDic = [], equipPosDic = [], allPosDic = [];
    /// <summary>
    /// A view without an entry counts as up to date, so its places stay as they are until somebody
    /// sets its flag to true.
    /// </summary>
    readonly Dictionary<BagCategory, bool> NeedUpdatePosDic = [];
    /// <summary>In which of the four stores each record was listed, and the stores of which the whole was asked for.</summary>
    readonly Dictionary<uint, byte> reposOf = [];
    readonly HashSet<byte> awaited = [];

    public uint mergeGoodsId;
    public int currentGoodsUseCount;
    public uint currentGoodsGoodsid;
    public int capacity = CapacityStart;
    public bool canCheckRubbishEquip;
    public bool reCheckDebrisTips = true;
    public readonly List<PGoods> newEquip = [];

    /// <summary>Counts the changes of the bag: who remembers it knows whether something has changed.</summary>
    public uint goodsUpdate { get => ver; set => ver = value; }
    public bool GoodsCanUseTip => goodsCanUseTip;

    // ---- questions

    public PGoods? GetPGoodsById(uint id) => AllDic.GetValueOrDefault(id);
    public PGoods? GetGoodsInPos(uint uid) => GetPGoodsById(uid);
    public uint GetGoodsIdInPos(uint uid) => GetPGoodsById(uid)?.goodsId ?? 0;
    /// <summary>
    /// Looks only at AllDic, not at reposOf: each number found there answers GOODS_REPOS, any other
    /// 0.
    /// </summary>
    public byte GetReposById(uint uid) => AllDic.ContainsKey(uid) ? GOODS_REPOS : (byte)0;

    public PGoods? GetPGoodsByGoodsId(uint goodsId)
    {
        // The kept total spares the search through all records when the player has none of this
        // kind.
        if (CountDic.GetValueOrDefault(goodsId) == 0) return null;
        // With several stacks of one kind the first in the dictionary's own order is returned,
        // which need not be the one in the lowest cell.
        foreach (var goods in AllDic.Values)
            if (goods.goodsId == goodsId) return goods;
        return null;
    }

    /// <summary>
    /// 0 means that the player has no such record, so test for it before using the number in a
    /// request.
    /// </summary>
    public uint GetIdByGoodsId(uint goodsId) => GetPGoodsByGoodsId(goodsId)?.id ?? 0;
    public List<PGoods> GetSameGoodsIdListByGoodsId(uint goodsId) => [.. AllDic.Values.Where(goods => goods.goodsId == goodsId)];
    public int GetGoodsNum(uint goodsId) => CountDic.GetValueOrDefault(goodsId);

    /// <summary>How many the player has; bind -1 counts all, 0 the unbound, 1 the bound ones. Currencies are goods, too.</summary>
    public uint getGoodsCountInBag(uint goodsId, int bind = -1)
    {
        var me = MeVo.instance;
        // These kinds are balances kept by the role or by other features, not records in the bag.
        // They are answered before anything is counted, and bind makes no difference to them.
        switch (goodsId)
        {
            case 900001: return me.diamond;
            case 900002: return me.bindingDiamond;
            case 900003: return me.gold;
            case 900004: return me.magicCrystal;
            case 900005: return me.arenaCoin;
            case 900006: return 0;
            case 900007: return me.valuableGold;
            case 900009: return me.medal;
            case 900013: return GuildMode.Instance.Devotion;
            // Capped before the cast, because a larger number would wrap round in an unchecked
            // cast: 4294967296 would become 0.
            case BloodMode.BloodExperience: return (uint)Math.Min(BloodMode.Instance.exp, uint.MaxValue);
            case 900045: return BloodMode.Instance.bloodClipNum;
            case 900053: return FightElfMode.Instance.EquipStone;
            case 900056: return me.repu;
            case 900057: return RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.carnival);
            case 900060: return RoleMode.GoodsVirtual.GetValueOrDefault(21u);
            case 900061: return RoleMode.GoodsVirtual.GetValueOrDefault(22u);
        }
        // CountDic does not tell bound from unbound, so only a negative bind can use it; 0 and 1
        // need the walk through the records.
        if (bind < 0) return (uint)CountDic.GetValueOrDefault(goodsId);
        uint count = 0;
        foreach (var goods in AllDic.Values)
            if (goods.goodsId == goodsId && goods.bind == bind) count += goods.count;
        return count;
    }

    /// <summary>
    /// Both sides are compared as long, so a num of 0 or less is enough even when the player has
    /// nothing.
    /// </summary>
    public bool IsEnough(uint goodsId, int num) => getGoodsCountInBag(goodsId) >= (long)num;

    /// <summary>
    /// Equipment is recognised by Kind, any other type by its item row. A record without such a row
    /// has no type to compare and is left out.
    /// </summary>
    public List<PGoods> GetPGoodsByType(GoodsType type) =>
        [.. AllDic.Values.Where(goods => type == GoodsType.Equip ? Kind(goods) == type : ItemRules.RowOf(goods)?.type == (int)type)];

    public List<PGoods> GetPGoodsByTypeNew(GoodsType type) => [.. AllDic.Values.Where(goods => Kind(goods) == type)];
    public List<PGoods> GetPGoodsByTypeNew(GoodsType type, byte subType) =>
        [.. AllDic.Values.Where(goods => Kind(goods) == type && VoUtils.GetGoodsSubType(goods.goodsId) == subType)];

    public List<PGoods> GetGoodsListByType(uint type, uint subtype) =>
        [.. AllDic.Values.Where(goods => ItemRules.RowOf(goods) is { } item && item.type == type && item.subtype == subtype)];

    /// <summary>A record of goods that the player need not own, to be shown.</summary>
    public PGoods GetPGoodsByGoodsId1(uint goodsid)
    {
        // Built anew for each call and not entered in any store. The id is the same for all of
        // these, so it cannot tell two of them apart or find them in AllDic.
        var shown = new PGoods { id = 10000, goodsId = goodsid };
        // An item gets its type only, and its count is not set. Equipment gets a count of 1 and
        // one blank PEquip, so that readers of the first entry find something. A number known to
        // neither table gives a blank record instead of null, without the goodsid.
        if (BaseDataMgr.instance.GetDataById<SysItemVo>(goodsid) is { } item) shown.type = (ushort)item.type;
        else if (BaseDataMgr.instance.getEquipVo(goodsid) is { } equip)
            (shown.type, shown.count, shown.equip) = ((ushort)equip.type, 1, [new PEquip()]);
        else return new PGoods();
        return shown;
    }

    /// <summary>
    /// True with fewer than 20 free cells. With a capacity of 55, 35 records leave 20 and give
    /// false, 36 leave 19 and give true.
    /// </summary>
    public bool IsLE20PosInBag() => capacity - AllDic.Count < 20;

    static GoodsType Kind(PGoods goods) => VoUtils.GetGoodsType(goods);

    // ---- the bag's pages

    /// <summary>The records of a page by their place on it. The answer is kept here: read it and leave it.</summary>
    public Dictionary<int, PGoods> GetPGoodsByCategory(BagCategory category)
    {
        var places = category switch
        {
            BagCategory.Item => goodsPosDic, BagCategory.Equip => equipPosDic, BagCategory.All => allPosDic, _ => debrisPosDic,
        };
        if (!NeedUpdatePosDic.GetValueOrDefault(category)) return places;
        // Lowered before the places are filled, because PlaceAll may raise it again when two
        // records claim one cell. Lowering it afterwards would lose that.
        NeedUpdatePosDic[category] = false;
        places.Clear();
        switch (category)
        {
            case BagCategory.All:
                PlaceAll();
                break;
            case BagCategory.Item:
                // Items stay in the order of the store; equipment and debris are sorted before
                // they get their numbers.
                Number(GoodsDic.Values.Where(goods => !GoodsConst.IsEquip(goods.goodsId)));
                break;
            case BagCategory.Equip:
                Number(GoodsDic.Values.Where(goods => GoodsConst.IsEquip(goods.goodsId)).StableOrder(SortCompare));
                break;
            default:
                Number(DebrisDic.Values.StableOrder(CompareDebris));
                break;
        }
        return places;

        void Number(IEnumerable<PGoods> ordered)
        {
            // Counted up before use, so three records get the places 1, 2 and 3, and 0 stays free.
            int place = 0;
            foreach (var goods in ordered) places[++place] = goods;
        }
    }

    /// <summary>
    /// Right is compared with left to put the strongest first: 900 comes before 500. A record whose
    /// equip list is null or empty counts as 0 and goes to the end.
    /// </summary>
    static int SortCompare(PGoods left, PGoods right) => Power(right).CompareTo(Power(left));
    static uint Power(PGoods goods) => goods.equip is [var equip, ..] ? equip.fightPoint : 0;

    void PlaceAll()
    {
        foreach (var goods in GoodsDic.Values)
        {
            // If two records claim cell 7, the later one replaces the earlier, and the page has
            // one record fewer than GoodsDic. The raised flag makes the next request build the
            // page again, when the cells may have been corrected, instead of keeping this result.
            if (allPosDic.TryGetValue(goods.pos, out var holder))
            {
                MyDebug.LogError($"bag: {goods.goodsId} ({goods.id}) and {holder.goodsId} ({holder.id}) both lie in cell {goods.pos}");
                NeedUpdatePosDic[BagCategory.All] = true;
            }
            allPosDic[goods.pos] = goods;
        }
    }

    public override void Clear()
    {
        base.Clear();
        goodsCanUseTip = false;
    }
}
