namespace Realm.Game.Common.Goods;

// Attributes of equipment, as maps from attribute to value, and the fighting power that they make.
public static partial class GoodsConst
{
    // Attributes of a piece

    /// <summary>The piece and what its suit adds.</summary>
    public static Dictionary<int, int> GetEquipProperty(PGoods _pGoodsInfo) =>
        Sum(Equip(_pGoodsInfo.goodsId)?.attribute, Suit(_pGoodsInfo)?.attribute);

    public static Dictionary<int, int> GetEquipPropertyInt(PGoods _pGoodsInfo, PEquipPos? _pEquipPos) => Sum(Equip(_pGoodsInfo.goodsId)?.attribute);

    public static Dictionary<int, int> GetEquipSuitProperty(PGoods _pGoodsInfo) => Sum(Suit(_pGoodsInfo)?.front_attr);

    public static Dictionary<int, int> GetEquipAwakenProperty(PGoods _pGoodsInfo) =>
        Sum(VoUtils.GetEquipAwakenVo(_pGoodsInfo, _pGoodsInfo.awakenLvl)?.attribute);

    public static Dictionary<int, int> GetEquipComposeProperty(SysEquipVo? _vo) => Sum(_vo?.special1);

    public static Dictionary<int, int> GetEquipPropertySpe1(uint goodsId, int index) => Sum(index switch
    {
        1 => Equip(goodsId)?.special1,
        2 => Equip(goodsId)?.special2,
        3 => Equip(goodsId)?.special3,
        _ => null,
    });

    public static Dictionary<int, int> GetSysEquipProperty(SysEquipVo? _equipVo) =>
        Sum(_equipVo?.attribute, _equipVo?.special1, _equipVo?.special2, _equipVo?.special3);

    /// <summary>Each star adds a fifth.</summary>
    public static Dictionary<int, int> GetAdvanceEquipProperty(PGoods _pGoodsInfo)
    {
        Dictionary<int, int> sum = [];
        foreach (var row in Equip(_pGoodsInfo.goodsId)?.attribute ?? []) AddProperyDic(sum, (int)row[0], WithStars(row[1], _pGoodsInfo.star));
        return sum;
    }

    /// <summary>The same for a bare id; of two rows for one attribute the later counts.</summary>
    public static Dictionary<int, int> GetAdvanceEquipProperty(uint goodsid, byte star)
    {
        Dictionary<int, int> map = [];
        foreach (var row in Equip(goodsid)?.attribute ?? []) map[(int)row[0]] = WithStars(row[1], star);
        return map;
    }

    static int WithStars(uint value, byte star) => (int)((star * 0.2f + 1) * value);

    public static Dictionary<int, int> GetPolishAttrSum(PEquipPos? pEquipPos) => [];

    static SysEquipSuit? Suit(PGoods piece) => BaseDataMgr.instance.GetDataById<SysEquipSuit>(piece.trans);

    static Dictionary<int, int> Sum(params ReadOnlySpan<uint[][]?> tables)
    {
        Dictionary<int, int> sum = [];
        foreach (var rows in tables)
            foreach (var row in rows ?? []) AddProperyDic(sum, (int)row[0], (int)row[1]);
        return sum;
    }

    public static void AddProperyDic(Dictionary<int, int> srcDic, IReadOnlyDictionary<int, int> addDic)
    {
        foreach (var (key, value) in addDic) AddProperyDic(srcDic, key, value);
    }

    public static void AddProperyDic(Dictionary<int, int> srcDic, int key, int value) => srcDic[key] = srcDic.GetValueOrDefault(key) + value;

    public static uint GetEquipPropertyToInt(SysEquipVo equipVo, PropertyConst py) =>
        Array.FindLast(equipVo.attribute, row => row[0] == (uint)py)?[1] ?? 0;

    /// <summary>The upper ends of the attack ranges.</summary>
    public static bool isEquipPropertyTwo(PropertyConst property) => property is PropertyConst.att_p_max or PropertyConst.att_m_max;

    /// <summary>The luck among a piece's further attributes.</summary>
    public static uint calcuEquipExtraAttr(uint[][]? extraAttr, PGoods _pGoodsInfo) =>
        Array.Find(extraAttr ?? [], row => row.Length > 2 && row[0] == (uint)PropertyConst.luck)?[2] ?? 0;

    /// <summary>What strengthening the slot adds.</summary>
    public static int getEquipAdditionProperty(SysEquipVo equipVo, PEquip? equip, PEquipPos pEquipPos, bool useColor) =>
        equip != null && BaseDataMgr.instance.GetDataById<SysStrenthVo>(pEquipPos.stren) is { } level && pEquipPos.pos >= 1 && pEquipPos.pos <= level.increment.Length
            ? (int)level.increment[pEquipPos.pos - 1] : 0;

    public static string GetAmuletPropertyDesc(SysEquipVo equip, string format) => "";

    // Fighting power

    /// <summary>Each attribute times its weight. The sum is made in single precision and in the table's order, as the server does.</summary>
    public static uint CalcFightPoint(IReadOnlyDictionary<int, int> attrDic, AttType attType, int lvl, bool useMyWx)
    {
        if (attrDic.Count == 0) return 0;
        float sum = 0;
        foreach (var weight in fightPointList)
            if (attrDic.TryGetValue((int)weight.id, out int value)) sum += (long)value * weight.fight_point;
        return Power(sum);
    }

    public static uint CalcFightPoint(IReadOnlyDictionary<int, int> attrDic, bool useMyWX) =>
        CalcFightPoint(attrDic, VoUtils.getAttType(MeVo.instance.job), 1, useMyWX);

    public static uint CalcTrumpFightPoint(IReadOnlyDictionary<int, int> attrDic, bool useMyWX) => CalcFightPoint(attrDic, useMyWX);

    /// <summary>Of two pairs for one attribute the later counts.</summary>
    public static uint CalcFightPoint(List<PKeyValue> list)
    {
        Dictionary<int, int> map = [];
        foreach (var pair in list) map[(int)pair.key] = (int)pair.val;
        return CalcFightPoint(map, true);
    }

    public static uint CalcFightPointByArr(uint[][]? arr)
    {
        float sum = 0;
        foreach (var row in arr ?? [])
            if (Weight(row[0]) is { } weight) sum += (ulong)row[1] * weight;
        return Power(sum);
    }

    public static uint CalcFightPointByArr1(int[][]? arr)
    {
        float sum = 0;
        foreach (var row in arr ?? [])
            if (row[0] >= 0 && Weight((uint)row[0]) is { } weight) sum += (long)row[1] * weight;
        return Power(sum);
    }

    public static uint CalcEquipFightPoint(uint goodsId) => Equip(goodsId) is { } equip ? CalcFightPoint(GetSysEquipProperty(equip), true) : 0;

    public static uint CalcEquipFightPoint(IReadOnlyDictionary<int, int> attrDic, SysEquipVo? _equipVo, int lvl) =>
        CalcFightPoint(attrDic, VoUtils.getAttType(_equipVo?.job ?? 0), lvl, true);

    /// <summary>A piece in its slot: with suit, refining, appraisal and the slot's luck.</summary>
    public static uint CalcEquipFightPoint(PGoods _pGoodsInfo, PEquipPos? _pEquipPos, int lvl)
    {
        var map = GetEquipProperty(_pGoodsInfo);
        if (_pEquipPos != null) AddProperyDic(map, RefineMode.Instance.GetAttrAddByPGoods(_pGoodsInfo.goodsId, _pEquipPos));
        if (_pGoodsInfo.equip is [var piece, ..])
            foreach (var attr in piece.appraiseAttr) AddProperyDic(map, attr.type, (int)attr.val);
        uint luck = _pEquipPos == null ? 0 : CalcLuckFightPoint(_pEquipPos.luck);
        return luck + CalcEquipFightPoint(map, Equip(_pGoodsInfo.goodsId), lvl);
    }

    public static uint CalcLuckFightPoint(int luck) => (uint)(luck * ((MeVo.instance.AttMax - MeVo.instance.AttMin) / 10f) * 0.5f);

    public static int ConverAttrByRate(BaseRoleVo vo, PropertyConst type, int rateVal) =>
        (int)Math.Ceiling((double)(rateVal / 10000f) * vo.GetAttrValueById(type));

    // The weights as last read, in the table's order and by attribute; the first row of an attribute counts.
    static Dictionary<uint, object>? weightTable;
    static List<SysFightPoint> weights = [];
    static Dictionary<uint, uint> weightById = [];

    static List<SysFightPoint> fightPointList
    {
        get
        {
            var table = BaseDataMgr.instance.GetTable(nameof(SysFightPoint));
            if (ReferenceEquals(table, weightTable)) return weights;
            weightTable = table;
            weights = BaseDataMgr.instance.GetDataListByType<SysFightPoint>();
            weightById = [];
            foreach (var weight in weights) weightById.TryAdd(weight.id, weight.fight_point);
            return weights;
        }
    }

    static uint? Weight(uint attribute)
    {
        _ = fightPointList;
        return weightById.TryGetValue(attribute, out uint weight) ? weight : null;
    }

    static uint Power(float sum) => (uint)Math.Round(sum, MidpointRounding.AwayFromZero);

    // Stars and polish slots by stage of the job change: a row holds the highest star, then the star that opens each slot.

    public static SysMiscClient? equipStarMisc => BaseDataMgr.instance.GetDataById<SysMiscClient>(1135);
    /// <summary>The highest grades of a sprite deed and of a guardian.</summary>
    public static SysMiscClient? specialEquipMaxMisc => BaseDataMgr.instance.GetDataById<SysMiscClient>(1136);

    static uint[] Stars(int transfer) => equipStarMisc is { } misc && transfer >= 0 && transfer < misc.num.Length ? misc.num[transfer] : [];

    public static int getEquipMaxStarbyTransfer(int transfer) => getEquipPolishNeedStar(0, transfer);

    public static int getEquipPolishNeedStar(int nun, int transfer) => Stars(transfer) is var row && nun >= 0 && nun < row.Length ? (int)row[nun] : 0;

    /// <summary>How many polish slots are open at a star.</summary>
    public static int getEquipPolishCount(int star, int transfer)
    {
        var row = Stars(transfer);
        for (int slot = row.Length - 1; slot >= 1; slot--)
            if (star >= row[slot]) return slot;
        return 0;
    }

    /// <summary>Whether reaching just this star opens a slot.</summary>
    public static bool hasNewPolishWithStar(int star, int transfer) => star >= 0 && Stars(transfer).AsSpan() is [_, .. var slots] && slots.Contains((uint)star);
}
