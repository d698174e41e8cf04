namespace Realm.Game.Modules.Growth.Souls;

// What is open, what would be better, and whether the player should hear of it.
public sealed partial class YuLingModel
{
    /// <summary>How a card in the bag stands to its orb.</summary>
    public const byte NoPromotion = 0, Better = 1, NotYetWearable = 2, OrbClosed = 3;

    // ---- the mysterious places open orbs and cards

    /// <summary>The map of a floor; 0 for one that does not exist. Its key has two digits for the place in the group.</summary>
    static uint FloorOf(uint condition) =>
        (uint)(BaseDataMgr.instance.GetDataById<SysDemonTower>(condition / 10 * 100 + condition % 10)?.map ?? 0);

    static bool IsPassed(uint condition)
    {
        var places = MysteriousPlacesMode.Instance;
        return condition == 0 || FloorOf(condition) is var floor and not 0 && places.GetFloorIndex(floor) >= 0 && places.IsPassed(floor);
    }

    public bool CheckBallIsOpen(SysEleSoulBall ballVo) => IsPassed(ballVo.level);
    public bool CheckEquipCanEquip(SysEleSoul soulVo) => IsPassed(soulVo.level);
    public bool CheckBallIsActive(uint type) => BaseDataMgr.instance.GetDataById<SysEleSoulBall>(type) is { } ball && CheckBallIsOpen(ball);
    /// <summary>Of the orb that is shown.</summary>
    public bool GetYuLingOpenState() => CheckBallIsActive(m_TogType);

    // ---- what would be better

    public bool CheckBallIsEquipMax(uint type) => RecordOf(type)?.inlayList.Count >= Places;
    public uint GetMinFightPointID(uint type) => RecordOf(type) is { inlayList: [.., var weakest] } ? weakest.val : 0;
    SysEleSoul? Weakest(uint type) => Soul(GetMinFightPointID(type));
    public static bool IsBetter(SysEleSoul soulVo, SysEleSoul? equipSoulVo) => GetFightPoint(equipSoulVo) < GetFightPoint(soulVo);

    public bool CheckEquipCanPromote(SysEleSoul soulVo) =>
        CheckBallIsActive(soulVo.type) && (!CheckBallIsEquipMax(soulVo.type) || IsBetter(soulVo, Weakest(soulVo.type)));

    public byte CheckIsPromote(PGoods? item) =>
        item == null || Soul(item.goodsId) is not { } soul ? NoPromotion
        : !CheckBallIsActive(soul.type) ? OrbClosed
        : !CheckEquipCanPromote(soul) ? NoPromotion
        : CheckEquipCanEquip(soul) ? Better : NotYetWearable;

    public bool CheckBallPromote(uint type) => CheckBallIsActive(type)
        && GetShowItem(type).Exists(card => Soul(card.goodsId) is { } soul && CheckEquipCanPromote(soul) && CheckEquipCanEquip(soul));

    // ---- red dots

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);

    /// <summary>What <see cref="ShowTips"/> last found, and for which level of the player. The main screen asks all the time.</summary>
    bool _showTips, NeedCheckShowTips = true;
    int checkedLevel;

    public override void InitMode()
    {
        MysteriousPlacesMode.Instance.AddListener((_, _) => NeedCheckShowTips = true);
        AddListener((_, _) => NeedCheckShowTips = true);
        AddListenerWithParam((_, _, _) => NeedCheckShowTips = true);
    }

    public override bool ShowTips
    {
        get
        {
            if (!NeedCheckShowTips && checkedLevel == MeVo.instance.Level) return _showTips;
            (NeedCheckShowTips, checkedLevel) = (false, MeVo.instance.Level);
            return _showTips = CheckRLTogRedPoint() || CheckDZTogRedPoint();
        }
    }

    /// <summary>A card would improve an orb.</summary>
    public bool CheckDZTogRedPoint() =>
        IsOpen(Function.YuLing) && m_bagGoods.Count > 0 && Balls.Exists(ball => CheckBallPromote(ball.type));

    /// <summary>There is power enough for the next level.</summary>
    public bool CheckRLTogRedPoint() =>
        IsOpen(Function.YuLingSecondPage) && LevelRow(YuLingLevel + 1) is { } next && m_lingLi >= next.consume;
}
