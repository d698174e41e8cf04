namespace Realm.Game.Modules.Wardrobe;

// What is asked about looks and suits.
public sealed partial class ClosetMode
{
    /// <summary>In the order in which suits list them.</summary>
    public static readonly int[] Parts =
    [
        ClosetPartType.head, ClosetPartType.body, ClosetPartType.weapon, ClosetPartType.glasses, ClosetPartType.facepiece, ClosetPartType.bubble,
        ClosetPartType.hair,
    ];

    /// <summary>The children of a page in <see cref="SysWardrobeManage"/> have its number × 100 as their parent, and the part added.</summary>
    const int PositionsPage = Function.Decorations1, TypesOfPosition = 65500;
    const uint HidesHair = 99;

    List<SysWardrobe>? allList, wardrobeList;
    (byte Job, byte Sex) collector;

    static SysWardrobe? RowOf(uint id) => BaseDataMgr.instance.GetDataById<SysWardrobe>(id);

    /// <summary>Whether the player's hero may wear it.</summary>
    public static bool Fits(SysWardrobe row) => (row.role == 0 || row.role == MeVo.instance.job) && (row.sex == 0 || row.sex == MeVo.instance.sex);

    /// <summary>The look that such goods give this hero.</summary>
    public static SysWardrobe? LookOf(uint goods) => goods == 0 ? null : BaseDataMgr.instance.GetItem<SysWardrobe>(row => row.goods == goods && Fits(row));

    /// <summary>What this hero can collect.</summary>
    public List<SysWardrobe> WardrobeList
    {
        get
        {
            // The first list may be asked for before the hero is known.
            var hero = (MeVo.instance.job, MeVo.instance.sex);
            if (wardrobeList == null || hero != collector) (wardrobeList, collector) = (InitAllList().FindAll(row => row.show == 1 && Fits(row)), hero);
            return wardrobeList;
        }
    }

    public List<SysWardrobe> InitAllList() => allList is { Count: > 0 } ? allList : allList = BaseDataMgr.instance.GetDataListByType<SysWardrobe>();

    // ---- parts

    public static string GetPartName(int type) => type switch
    {
        ClosetPartType.hair => Word("ClosetMode_800"),
        ClosetPartType.head => Word("ClosetMode_900"),
        ClosetPartType.body => Word("ClosetMode_1000"),
        ClosetPartType.weapon => Word("ClosetMode_1100"),
        ClosetPartType.glasses => Word("ClosetMode_1200"),
        ClosetPartType.facepiece => Word("ClosetMode_1300"),
        ClosetPartType.bubble => Word("ClosetMode_1400"),
        _ => "",
    };

    public static string GetPartIcon(int type) => type switch
    {
        ClosetPartType.head or ClosetPartType.hair => "icon_ts",
        ClosetPartType.body => "icon_fs",
        ClosetPartType.weapon => "icon_wq",
        ClosetPartType.glasses => "icon_ys",
        ClosetPartType.facepiece => "icon_ms",
        ClosetPartType.bubble => "icon_qp",
        _ => "",
    };

    public static uint PartOf(PWardrobeSuit suit, int part) => part switch
    {
        ClosetPartType.head => suit.head,
        ClosetPartType.body => suit.fashion,
        ClosetPartType.weapon => suit.weapon,
        ClosetPartType.hair => suit.hair,
        ClosetPartType.glasses => suit.glasses,
        ClosetPartType.facepiece => suit.mouth,
        ClosetPartType.bubble => suit.bubble,
        _ => 0,
    };

    public static void SetPart(PWardrobeSuit suit, int part, uint id)
    {
        switch (part)
        {
            case ClosetPartType.head: suit.head = id; break;
            case ClosetPartType.body: suit.fashion = id; break;
            case ClosetPartType.weapon: suit.weapon = id; break;
            case ClosetPartType.hair: suit.hair = id; break;
            case ClosetPartType.glasses: suit.glasses = id; break;
            case ClosetPartType.facepiece: suit.mouth = id; break;
            case ClosetPartType.bubble: suit.bubble = id; break;
        }
    }

    // ---- the face and the hair

    public uint GetDefaultHairId() => defaultHairId;

    public uint GetDfaultHeadId(uint headId) => headId != 0 ? headId : defaultHeadId >= 0 ? (uint)defaultHeadId : MeVo.instance.HeadId;

    /// <summary>The hero's own face is no part of a suit.</summary>
    public static uint GetSuitHeadId(uint headId) => RowOf(headId) is { show: not 0 } ? headId : 0;

    public bool NeedHideHairOrHat(uint headModel) =>
        InitAllList().Find(row => row.type == ClosetPartType.head && row.model == headModel)?.hair == HidesHair;

    /// <summary>The first piece for a part of the body that shows this model in this colour.</summary>
    public SysWardrobe? GetWardrobe(uint model, uint print, int type)
    {
        foreach (var row in BaseDataMgr.instance.GetTable(nameof(SysWardrobe)).Values)
            if (row is SysWardrobe piece && piece.type == type && piece.model == model && piece.print == print) return piece;
        return null;
    }

    // ---- what is owned

    public PWardrobe? GetSelectPWardrobe(int pos) => info?.wardrobeInfo.Find(group => group.type == pos);
    public PWardrobeItem? GetSelectPWardrobeItem(int pos, uint id) => GetSelectPWardrobe(pos)?.wardrobeList.Find(look => look.id == id);

    PWardrobeItem? Owned(uint id)
    {
        if (info == null || RowOf(id) is not { } row) return null;
        foreach (var group in info.wardrobeInfo)
            if (group.type == row.type && group.wardrobeList.Find(look => look.id == id) is { } owned) return owned;
        return null;
    }

    public bool IsInWardrobe(uint id) => Owned(id) != null;
    public uint GetExpireTime(uint id) => Owned(id)?.expireTime ?? 0;
    public PWardrobeSuit? GetSuitById(byte id) => info?.suitList.Find(suit => suit.id == id);

    /// <param name="suit">The suit in which the look may be worn.</param>
    public WardrobeState GetState(uint id, PWardrobeSuit? suit)
    {
        if (RowOf(id) is not { } row) return WardrobeState.none;
        if (!GetPosList().Contains((int)row.type)) return WardrobeState.worn;
        if (!IsInWardrobe(id)) return inBag.Contains(id) ? WardrobeState.canActive : WardrobeState.none;
        return suit != null && Array.Exists(Parts, part => PartOf(suit, part) == id) ? WardrobeState.worn : WardrobeState.actived;
    }

    // ---- the pages

    static List<SysWardrobeManage> Menu(int parent) => BaseDataMgr.instance.GetItems<SysWardrobeManage>(row => row.p_id == parent);

    /// <summary>The parts of the body that the wardrobe has a button for.</summary>
    public List<int> GetPosList() => posList ??= [.. Menu(PositionsPage).Select(row => row.sub_id).Distinct()];
    List<int>? posList;

    public static List<int> GetPosTypeList(int pos) => [.. Menu(TypesOfPosition + pos).Select(row => row.sub_id).Distinct().Order()];

    public static SysWardrobeManage? PositionRow(int pos) => Menu(PositionsPage).Find(row => row.sub_id == pos);

    // ---- stars and attributes

    Dictionary<uint, List<SysWardrobeStar>> Stars => field ??= BaseDataMgr.instance.GetDataListByType<SysWardrobeStar>()
        .GroupBy(row => (uint)row.wardrobe_id).ToDictionary(rows => rows.Key, rows => rows.ToList());

    public int GetMaxStar(uint id) => Stars.GetValueOrDefault(id)?.Count ?? 0;
    public SysWardrobeStar? StarRow(uint id, uint star) => Stars.GetValueOrDefault(id)?.Find(row => row.star == star);

    public Dictionary<uint, uint>? GetStarAttr(uint id, uint star)
    {
        if (StarRow(id, star) is not { } row) return null;
        Dictionary<uint, uint> sum = [];
        VoUtils.MergeAttrByArr(row.attribute, sum);
        return sum;
    }

    /// <summary>What all looks of the collection add up to. The row of a star holds all that its stars give.</summary>
    public Dictionary<uint, uint>? GetTotalProp()
    {
        if (info == null) return null;
        Dictionary<uint, uint> sum = [];
        foreach (var look in info.wardrobeInfo.SelectMany(group => group.wardrobeList))
        {
            VoUtils.MergeAttrByArr(RowOf(look.id)?.attribute ?? [], sum);
            if (look.star > 0) VoUtils.MergeAttrByArr(StarRow(look.id, look.star)?.attribute ?? [], sum);
        }
        return sum;
    }
}
