using static Realm.Game.Modules.Mounts.Shared.Nurture;

namespace Realm.Game.Modules.Wings;

// What could be improved, and what it all adds up to.
public sealed partial class WingMode
{
    public const byte Slots = 4;

    const byte LastStar = 10;
    const int Jobs = 3;

    bool _isShowTips, _isShowQiPao, _needReCheckTips;

    public bool NeedReCheckTips
    {
        get => _needReCheckTips;
        set
        {
            _needReCheckTips = value;
            if (value) DataUpdate(UPDATA_RED_TIPS);
        }
    }

    public uint AptitudeItem => (uint)(CurSysGrow?.aptitude_max.ElementAtOrDefault(0) ?? 0);
    public int TalentCap => CurSysGrow?.aptitude_max.ElementAtOrDefault(1) ?? 0;
    public bool AffordsAdvance => CurSysGrow?.goods is [var item, var need, ..] && Held(item) >= need;

    bool HasFigure => winginfo is { wingList.Count: > 0 };

    // ---- red dots

    public override bool ShowTips => Rechecked()._isShowTips;
    /// <summary>The wings' share in the hint that the hero could grow stronger: a new figure is none.</summary>
    public bool ShowQiPao => Rechecked()._isShowQiPao;

    WingMode Rechecked()
    {
        if (!_needReCheckTips) return this;
        _isShowQiPao = checkAdvancedRedTips() || checkUseItem() || checkEquipRedTips();
        (_isShowTips, _needReCheckTips) = (_isShowQiPao || CheckApperanceTips(), false);
        return this;
    }

    public bool CheckWingShowTip() => OpenLevelLimitManager.CheckOpenState(Function.Wings);

    // It looks for a row of the next grade, so the last grade has no dot.
    public bool checkAdvancedRedTips() =>
        CheckWingShowTip() && winginfo is { } info && !IsMax && AffordsAdvance && RowOf(info.grade + 1, info.star + 1) != null;

    public bool checkUseItem() => CheckAptitudeTips() || CheckGrowupTips();
    public bool CheckAptitudeTips() => HasFigure && winginfo!.talent < TalentCap && Held(AptitudeItem) > 0;
    public bool CheckGrowupTips() => HasFigure && CurSysGrow != null && Held(WingGrowth) > 0 && winginfo!.grow < GetMaxCZ();
    public bool CheckApperanceTips() => Figures.Exists(CanActivate);

    public bool CanActivate(SysWingVo figure) =>
        winginfo?.grade >= figure.level && !Owns(figure.id) && figure.goods is [var item, var need, ..] && Held(item) >= need;

    public bool checkEquipRedTips()
    {
        for (byte pos = 1; pos <= Slots; pos++)
            if (GoodsMode.Instance.HasWingEquipInBag(pos)) return true;
        return false;
    }

    /// <summary>Whether a piece of the bag may be worn, and is better than what is.</summary>
    public bool CheckEquipTips(PGoods pGoods)
    {
        if (pGoods.equip is not [var piece, ..] || !CheckEquipCanOnPut(pGoods.goodsId, false)) return false;
        foreach (var worn in winginfo!.wingEquips)
            if (worn.equip is [var own, ..] && own.pos == piece.pos && own.fightPoint >= piece.fightPoint) return false;
        return true;
    }

    public bool CheckEquipCanOnPut(uint WingEquipId, bool ShowTips)
    {
        if (BaseDataMgr.instance.getEquipVo(WingEquipId) is not { } row) return false;
        if (winginfo?.grade >= row.lvl) return true;
        if (ShowTips) MessageManager.Show(Word("WingMode_100", row.lvl));
        return false;
    }

    // ---- sums

    /// <summary>How many growth items may be fed at this grade.</summary>
    public int GetMaxCZ() => HasFigure ? CapOf(WingGrowth, winginfo!.grade) : 0;

    /// <summary>A grade begins with what the last star of the one before gives.</summary>
    public List<PKeyValue> GetWingGrowAttrs(uint lv, byte star) =>
        Listed((star == 0 ? RowOf(lv - 1L, LastStar) : RowOf(lv, star))?.attribute);

    public List<PKeyValue>? GetWingAttrs(uint id) =>
        Listed(BaseDataMgr.instance.GetDataById<SysWingVo>(id)?.attribute) is { Count: > 0 } attributes ? attributes : null;

    /// <summary>What stars and fed items give.</summary>
    public Dictionary<int, int> GrownAttr()
    {
        Dictionary<int, int> sum = [];
        if (winginfo is not { } info) return sum;
        sum.Sum(GetWingGrowAttrs(info.grade, info.star));
        if (info.talent > 0) sum.SumFed(AptitudeItem, info.talent);
        if (info.grow > 0) sum.SumFed(WingGrowth, info.grow);
        return sum;
    }

    /// <summary>With the worn pieces, but without the figures.</summary>
    public static Dictionary<int, int> AllAttr()
    {
        var sum = Instance.GrownAttr();
        foreach (var piece in Instance.WingEquipList)
            foreach (var (id, value) in GoodsConst.GetAdvanceEquipProperty(piece.goodsId, piece.star))
                sum[id] = sum.GetValueOrDefault(id) + value;
        return sum;
    }

    public uint GetZhanli() => PowerOf(AllAttr());

    /// <param name="attr">A list for each job.</param>
    public uint GetWingFight(uint[][][] attr)
    {
        Dictionary<int, int> sum = [];
        if (attr.Length >= Jobs) sum.Sum(Listed(attr.ElementAtOrDefault(MeVo.instance.job - 1)));
        return PowerOf(sum);
    }

    public Dictionary<uint, ItemSAttr> GetItemSAttr() =>
        winginfo is { } info ? Contributions(AptitudeItem, info.talent, WingGrowth, info.grow) : [];

    /// <summary>Whether a wing glows. None does.</summary>
    public static bool getWingAwakenEffectId(uint wingId, byte star) => false;
}
