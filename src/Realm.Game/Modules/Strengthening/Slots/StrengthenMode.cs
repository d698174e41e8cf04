namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>The rules of strengthening. A level belongs to a slot of a set, whatever is worn there.</summary>
public sealed class StrengthenMode : BaseMode<StrengthenMode>
{
    public const int UPDATE_SHOW_TIPS = 10000, UPDATE_STREN = 10001;
    public const int UPDATE_STREN_INFO = 10002;     // an attempt was made; with the reply

    /// <summary>Every so many levels a slot waits for the others of its set.</summary>
    const int Stage = 10, SlotsOfSet = 10;

    public List<PKeyValue> luckyGoodsList = [];

    SlotLevels<SysEnhance> Levels => field ??= new(row => (row.pos, row.transfer, row.star));

    /// <summary>The grades that the levels of all slots reach together, lowest first.</summary>
    public List<SysEnhanceSuit> EnhanceSuitList => field ??= BaseDataMgr.instance.GetDataListByType<SysEnhanceSuit>();

    public static SysEnhance? GetSysEnhance(uint pos, uint star, uint set) => Instance.Levels.Find(pos, star, set);

    public bool IsHighest(PEquipPos equipPos, byte set) => Levels.Count(equipPos.pos, set) <= equipPos.stren;

    /// <summary>The level on which it waits for the other slots; 0 when it does not.</summary>
    public static int WaitsAt(PEquipPos equipPos, byte set) =>
        equipPos.stren != 0 && equipPos.stren % Stage == 0
        && RoleMode.Instance.dicStrengtheLvl.GetValueOrDefault(set) / (Stage * SlotsOfSet) < equipPos.stren / Stage ? equipPos.stren : 0;

    /// <summary>Whether a slot can be strengthened now.</summary>
    public bool CheckEquiptStengethenShowTip(PEquipPos equipPos, byte set) =>
        CheckEquiptStengethen(equipPos, set) && GetSysEnhance(equipPos.pos, equipPos.stren + 1u, set) is { } row
        && Holds(row.goods1, row.goodsnum1) && Holds(row.goods2, row.goodsnum2);

    /// <summary>The same, but for what it costs.</summary>
    public bool CheckEquiptStengethen(PEquipPos equipPos, byte set) =>
        !IsHighest(equipPos, set) && GetSysEnhance(equipPos.pos, equipPos.stren + 1u, set) is { } row
        && EquipStarMode.Instance.GetAllEquipStar(set) >= row.condition && WaitsAt(equipPos, set) == 0 && MeVo.instance.Level >= row.lvl;

    public static bool Holds(uint goods, uint count) => GoodsMode.Instance.getGoodsCountInBag(goods) >= count;

    /// <summary>The last grade that a sum of levels reaches, and the first that it does not.</summary>
    public (SysEnhanceSuit? Reached, SysEnhanceSuit? Next) GradesAt(int level)
    {
        int next = EnhanceSuitList.FindIndex(grade => grade.lvl > level);
        return next < 0 ? (EnhanceSuitList.LastOrDefault(), null) : (next == 0 ? null : EnhanceSuitList[next - 1], EnhanceSuitList[next]);
    }

    /// <summary>The power of all slots and of the grade that they reach.</summary>
    public uint GetZhanLi()
    {
        Dictionary<uint, uint> sum = [];
        foreach (var (set, slots) in RoleMode.Instance.dicEquipPos)
            foreach (var slot in slots)
                VoUtils.MergeAttrByArr(GetSysEnhance(slot.pos, slot.stren, set)?.attribute ?? [], sum);
        VoUtils.MergeAttrByArr(GradesAt(RoleMode.StrengtheAllLvl).Reached?.attribute ?? [], sum);
        return GoodsConst.CalcFightPoint(VoUtils.RevertFormatAttr(sum), true);
    }

    public void UpdateStrengthenInfo(SmeltStrenMsg_14_1 msg) => DataUpdateWithParam(UPDATE_STREN_INFO, msg);
}
