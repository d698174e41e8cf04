namespace Realm.Game.Modules.Growth.Souls;

/// <summary>
/// The element souls: cards in a bag of their own, the orbs that hold up to four of them each, and the level that spirit power raises.
/// </summary>
public sealed partial class YuLingModel : BaseMode<YuLingModel>
{
    /// <summary>
    /// 4 comes alone when all orbs were told, and with an orb when one tap changed it; 5 with an orb when a card was put in or taken out by
    /// hand; 9 with the reply itself; 10 when all that one tap has sent is settled.
    /// </summary>
    public const int Update_LingLi = 1, Update_Level = 2, Update_CenterCardsInfo = 4, Update_AddCard = 5, Update_BagItems = 8,
        Update_AddCard_Auto = 9, AfterAutoAddCardUpdateBag = 10;

    /// <summary>Effects: a new level, and a ball that is lit.</summary>
    public const int Effet_Boom = 800060, Effet_Active = 800040;

    public const int Places = 4;

    /// <summary>Every card, in the place of an orb.</summary>
    public const uint Overview = 0;
    const int StageLevels = 10;

    /// <summary>A card that could be worn: one in an orb has a place, one in the bag a number.</summary>
    public record struct YuLingCards(uint group, uint pos, uint id, uint goodsId);

    readonly Dictionary<uint, PGoods> m_bagGoods = [];
    bool awaitsWhole;

    /// <summary>What the forging page shows: an orb, or 0 for all of them together.</summary>
    public uint m_TogType;
    /// <summary>The player ticks cards that shall become spirit power.</summary>
    public bool isResolving;
    public uint m_lingLi;
    /// <summary>False while the answers to one tap come in.</summary>
    public bool canUpdateRedPoint = true;

    public uint YuLingLevel { get; private set; } = 1;
    /// <summary>What lies in each orb, the strongest card first. An empty orb has no record.</summary>
    public List<PPearlInlay> PearList { get; private set; } = [];

    public static List<SysEleSoulBall> Balls => BaseDataMgr.instance.GetDataListByType<SysEleSoulBall>();
    static List<SysEleSoulLevel> Levels => BaseDataMgr.instance.GetDataListByType<SysEleSoulLevel>();
    public static SysEleSoul? Soul(uint goodsId) => BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsId);
    public static SysEleSoulLevel? LevelRow(uint level) => Levels.Find(row => row.level == level);

    public int YuLingMaxLevel => Levels.Count;
    public bool IsMaxLevel => YuLingMaxLevel <= YuLingLevel;
    public SysEleSoulBall? GetCurSoulBallByType() => BaseDataMgr.instance.GetDataById<SysEleSoulBall>(m_TogType);

    // ---- what the server told

    public void UpdateLingLiInfo(uint lingli)
    {
        m_lingLi = lingli;
        DataUpdate(Update_LingLi);
    }

    public void UpdateLevelInfo(uint level)
    {
        YuLingLevel = level;
        DataUpdate(Update_Level);
    }

    public void UpdateCenterCardInfo(List<PPearlInlay> pearList)
    {
        PearList = pearList;
        foreach (var orb in pearList) orb.inlayList.StableSort(SortCompare);
        DataUpdate(Update_CenterCardsInfo);
    }

    public void UpdateAddSoulInfo(ElemSoulInlayMsg_148_5 msg)
    {
        if (RecordOf(msg.groupId) is not { } orb) PearList.Add(orb = new() { type = (byte)msg.groupId, inlayList = [] });
        if (orb.inlayList.Find(card => card.key == msg.pos) is { } held) held.val = msg.goodsId;
        else orb.inlayList.Add(new() { key = msg.pos, val = msg.goodsId });
        orb.inlayList.StableSort(SortCompare);
        if (msg.isOnekey)
        {
            DataUpdateWithParam(Update_CenterCardsInfo, msg.groupId);
            DataUpdateWithParam(Update_AddCard_Auto, msg);
        }
        else DataUpdateWithParam(Update_AddCard, msg.groupId);
    }

    public void UpdateReduceInfo(ElemSoulRemoveMsg_148_6 msg)
    {
        if (RecordOf(msg.groupId) is { } orb)
        {
            orb.inlayList.RemoveAll(card => card.key == msg.pos);
            if (orb.inlayList.Count == 0) PearList.Remove(orb);
        }
        DataUpdateWithParam(Update_AddCard, msg.groupId);
    }

    /// <summary>The next list is the whole bag: it was asked for.</summary>
    public void AwaitWhole() => awaitsWhole = true;

    /// <summary>A list that comes by itself names what changed: a card that is there is gone, and another one is new.</summary>
    public void UpdateBagItems(List<PGoods> goods)
    {
        if (awaitsWhole) m_bagGoods.Clear();
        awaitsWhole = false;
        foreach (var card in goods)
            if (!m_bagGoods.Remove(card.id)) m_bagGoods.Add(card.id, card);
        DataUpdate(Update_BagItems);
    }

    public void AfterAutoAddCardUpdateBagInfo() => DataUpdate(AfterAutoAddCardUpdateBag);

    // ---- the cards

    /// <summary>The cards in the bag that fit an orb, or all of them, the strongest first.</summary>
    public List<PGoods> GetShowItem(uint type) =>
        m_bagGoods.Values.Where(card => type == Overview || Soul(card.goodsId)?.type == type).StableOrder(SortCompare);

    /// <summary>What lies in an orb, or none.</summary>
    public PPearlInlay? RecordOf(uint type) => PearList.Find(orb => orb.type == type);

    public static uint GetFightPoint(SysEleSoul? soulVo) =>
        PlayerConst.GetFightPointByKeyValue(PlayerConst.GetPKeyValueBySysVo(soulVo?.attribute));

    static int Compare(uint left, uint right) => GetFightPoint(Soul(right)).CompareTo(GetFightPoint(Soul(left)));
    public static int SortCompare(PGoods l, PGoods r) => Compare(l.goodsId, r.goodsId);
    public static int SortCompare(PKeyValue l, PKeyValue r) => Compare(l.val, r.val);
    public static int SortCompare(YuLingCards l, YuLingCards r) => Compare(l.goodsId, r.goodsId);

    // ---- which of them to wear

    public List<YuLingCards> GetEquipCards(uint type) =>
        [.. (RecordOf(type)?.inlayList ?? []).Select(card => new YuLingCards(type, card.key, 0, card.val))];

    public List<YuLingCards> GetBagCards(uint type) =>
    [
        .. GetShowItem(type).Where(card => Soul(card.goodsId) is { } soul && CheckEquipCanEquip(soul))
            .Select(card => new YuLingCards(type, 0, card.id, card.goodsId)),
    ];

    /// <summary>The cards of the bag that belong into an orb, each with its place there. A closed orb takes none.</summary>
    public List<YuLingCards> GetBestEquip(uint type) =>
        CheckBallIsActive(type) ? SetEquipPos(GetEquipCards(type).Concat(GetBagCards(type)).StableOrder(SortCompare)) : [];

    /// <summary>Whoever is not among the best makes room.</summary>
    public static List<YuLingCards> SetEquipPos(List<YuLingCards> cards)
    {
        List<YuLingCards> best = [.. cards.Take(Places)], placed = [];
        List<uint> taken = [.. best.Select(card => card.pos).Where(pos => pos != 0)];
        foreach (var card in best)
            if (card.pos == 0 && GetPos(taken) is var pos and not 0) placed.Add(card with { pos = pos });
        return placed;
    }

    /// <summary>Takes the first free place, and answers 0 if there is none.</summary>
    public static uint GetPos(List<uint> indexs)
    {
        for (uint pos = 1; pos <= Places; pos++)
        {
            if (indexs.Contains(pos)) continue;
            indexs.Add(pos);
            return pos;
        }
        return 0;
    }

    /// <summary>Where a card goes by hand: to a free place, or in the place of the weakest.</summary>
    public byte GetUsePos(uint goodsid)
    {
        uint type = Soul(goodsid)?.type ?? 0;
        if (!CheckBallIsActive(type)) ErrorCodeManager.ShowError(Word("YuLingModel_100"));
        if (RecordOf(type) is not { inlayList: [.., var weakest] held }) return 1;
        return (byte)(held.Count >= Places ? weakest.key : Math.Max(1, GetPos([.. held.Select(card => card.key)])));
    }

    /// <summary>Cards that would not improve their full orb.</summary>
    public List<PGoods> GetRubbishCard(uint type) => GetShowItem(type).FindAll(card =>
        Soul(card.goodsId) is { } soul && CheckBallIsActive(soul.type) && CheckBallIsEquipMax(soul.type)
        && !IsBetter(soul, Weakest(soul.type)));

    // ---- sums

    public static Dictionary<uint, uint> GetMustShowAttr(Dictionary<uint, uint> dic, uint[] attr)
    {
        foreach (uint id in attr)
            if (dic.Count < attr.Length) dic.TryAdd(id, 0);
        return dic;
    }

    /// <summary>What all cards in all orbs add.</summary>
    public Dictionary<uint, uint> GetEquipAttribute()
    {
        Dictionary<uint, uint> sum = [];
        foreach (var card in PearList.SelectMany(orb => orb.inlayList)) PlayerConst.AddAttr(sum, Soul(card.val)?.attribute ?? []);
        return GetMustShowAttr(sum, [1, 32, 33, 34, 13, 14, 46]);
    }

    /// <summary>What a level and all below it add, by names.</summary>
    public Dictionary<string, string> GetAttrByLevel(uint level)
    {
        Dictionary<uint, uint> sum = [];
        foreach (var row in Levels)
            if (row.level <= level) PlayerConst.AddAttr(sum, row.attribute);
        return PlayerConst.GetDicByAttr(GetMustShowAttr(sum, [1, 32, 33, 34]), false);
    }

    /// <summary>The first level of the stage of ten that a level belongs to.</summary>
    public static uint GetIndexByLevel(uint level) => level.Less(1) / StageLevels * StageLevels + 1;

    // ---- words and pictures

    /// <param name="condition">Ten for each group of floors, and the floor.</param>
    public static string GetMapNameByCondition(uint condition) =>
        condition == 0 ? "" : BaseDataMgr.instance.GetDataById<SysMapVo>(FloorOf(condition))?.name ?? "";

    /// <summary>The mark of a card, or of an empty place.</summary>
    public static void SetKapaiInfo(UISprite sprite, uint goodsid)
    {
        var soul = Soul(goodsid);
        sprite.spriteName = $"kapai_{soul?.color ?? 0}";
        if (sprite.Owner.Find("Label") is not { } grade) return;
        grade.Active = soul != null;
        if (soul != null) grade.Get<UILabel>()!.text = soul.grade + Word("YuLingModel_200");
    }
}
