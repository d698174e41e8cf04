/*
 * Fills the cells around the figure, through UpdateRoleEquipInfo for a set and
 * UpdateBloodEquipInfo for blood gear. Both choose the visible cells first, then empty them and
 * lay the worn pieces over that, so a piece taken off leaves no trace. The set comes from
 * ShownSet, counted from 0, and the page from CurEquiptType. The page must be set before a refill,
 * because ResetEuip and SetPos branch on it.
 */
namespace Realm.Game.Modules.Equipment.Worn;

// The cells of a set.
public sealed partial class EquipList
{
    const int FirstBadgePlace = 11, LastBadgeSet = 5, GuardVip = 12, GuardCard = 1130;
    const uint FirstBadge = 400010004, BadgeKindStep = 10000, BadgeSetStep = 1000, InheritedCasket = 191050;

    /// <summary>What an empty cell of the first, the second and any later set offers.</summary>
    static readonly uint[] DeedOfSet = [120001, 120006, 120010], GuardOfSet = [381001, 381002, 381003];

    [Child("bloodDressing")] EffectSlot bloodEquipDressEffectGo;

    /// <summary>
    /// The dots by place, for blood places only. Init looks them up, and the two refills switch
    /// them.
    /// </summary>
    readonly Dictionary<int, SceneObject> bloodHDs = [];

    public void UpdateRoleEquipInfo()
    {
        ShowPlaces(all: true);
        foreach (var dot in bloodHDs.Values) dot.Active = false;
        // Must run before UpdateDeed and UpdateGuarder: it empties every cell of equipList, and
        // theirs are among them.
        UpdateOrdinary();
        UpdateDeed();
        UpdateBadges();
        UpdateInherited();
        UpdateGuarder();
        fightPoint.Show(Me.fightPoint);
        EquipListLoadFinished?.Invoke(null);
        SetPos();
    }

    /// <summary>Blood gear has no badges, deeds and guards, and eight places of its own.</summary>
    void UpdateBloodEquipInfo()
    {
        var blood = BloodMode.Instance;
        ShowPlaces(all: false);
        foreach (var (place, cell) in equipList) ResetEuip(place, cell, false);
        foreach (var goods in blood.equipList)
        {
            // A piece without a row, or with a position that has no cell here, is skipped.
            if (goods.EquipRow is not { } row || !equipList.TryGetValue(row.pos, out var cell)) continue;
            int level = blood.GetBloodEquipStrenLv(goods.pos);
            cell.ShowWorn(goods, level == 0 ? "" : "+" + level);
        }
        foreach (var (place, dot) in bloodHDs) dot.Active = blood.CanStenByPos((byte)place) || blood.CanCompoundByPos((byte)place);
        SetPos();
    }

    void ShowPlaces(bool all)
    {
        foreach (var (place, cell) in equipList) cell.SetActive(all || BloodMode.Instance.IsBloodPos(place));
        foreach (var cell in equipList1.Values.Concat(equipList2.Values)) cell.SetActive(all);
    }

    /// <summary>The blood page has fewer cells, which stand a little higher.</summary>
    void SetPos()
    {
        // The star page keeps whatever height the page before it had.
        if (CurEquiptType != ShowEquiptType.StarEquip)
            EquiptList.LocalPosition = new(0, CurEquiptType == ShowEquiptType.BloodEquipt ? 6 : 0, 0);
    }

    void ResetEuip(int place, ItemContainer cell, bool isBadge)
    {
        cell.ShowVacant();
        // Outside the blood page only a badge cell can show the lock. On the blood page a place
        // whose rule isn't passed yet shows the lock and the rule's name instead of its empty
        // picture.
        if (CurEquiptType != ShowEquiptType.BloodEquipt) cell.SetActive("go_lock", isBadge && !RoleMode.Instance.IsBadgeOpened(false));
        else if (BaseDataMgr.instance.GetDataById<SysBloodActivate>(place) is { } rule && !BloodRuinMode.Instance.IsPassed(rule.id))
        {
            cell.SetActive("place", false);
            cell.SetActive("go_lock", true);
            cell.Write("lab_name", "[f5a556]" + rule.name);
        }
    }

    void UpdateOrdinary()
    {
        foreach (var (place, cell) in equipList) ResetEuip(place, cell, false);
        foreach (var goods in RoleMode.Instance.GetCurEquipSetList(ShownSet, isRoleEquip: true))
        {
            if (goods.EquipRow is not { } row || !equipList.TryGetValue(row.pos, out var cell)) continue;
            // Strength and refinement are read from the slot of the set, not from the piece. The
            // slot may be null: both patterns then fail, so no plus is written and the refine mark
            // stays hidden.
            var slot = RoleMode.Instance.GetEquipPos(ShownSet, (byte)row.pos);
            cell.ShowWorn(goods, slot is { stren: > 0 } ? "+" + slot.stren : "");
            cell.SetActive("refine", slot is { refine: > 0 });
            cell.Write("refine", "×" + slot?.refine);
            cell.setEquipEffect(slot);
        }
    }

    protected override void UpdateDeed()
    {
        var (cell, deeds) = (equipList[GoodsConst.POS_DEED_SPRITE], SpriteDeedDModel.Instance);
        // The deed list counts sets from 1 and ShownSet from 0, so the first set looks for 1.
        var deed = deeds.msg.deedList.Find(worn => worn.set == ShownSet + 1)?.deed;
        cell.ShowGrade(deed == null ? 0 : (int)(VoUtils.GetElfVo(deed)?.grade ?? 0), HighestGrade(0));
        cell.Write("lab_time", "");
        if (deed == null) cell.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(OfShownSet(DeedOfSet));
        else if (deeds.IsRecorded(deed.id)) FlyIn(deed, cell);
        else if (!flyingDeed.Owner.Active)
        {
            cell.SetTipsStyle(1);
            cell.ShowWorn(deed);
        }
    }

    void UpdateBadges()
    {
        var worn = RoleMode.Instance.GetCurEquipSetList(ShownSet, isBadgeEquip: true);
        foreach (var (place, cell) in equipList1)
        {
            ResetEuip(place, cell, true);
            if (worn.Find(badge => badge.EquipRow?.pos == place) is { } badge) cell.ShowWorn(badge);
            else cell.onClick = OnClickNoBadge;
        }
    }

    static void OnClickNoBadge(SceneObject cell)
    {
        if (!RoleMode.Instance.IsBadgeOpened(true)) return;
        uint kind = int.Parse(cell.Name) == FirstBadgePlace ? 0 : BadgeKindStep;
        // Set 2 at place 11 gives 400010004 + 0 + 2000 = 400012004, and another badge place gives
        // 400022004. Sets above 5 add no set step, so place 11 falls back to 400010004.
        GoodsGuideToGetView.Instance.OpenTheView(FirstBadge + kind + (ShownSet <= LastBadgeSet ? ShownSet * BadgeSetStep : 0));
    }

    void UpdateInherited()
    {
        var cell = equipList2[InheritedPlace];
        cell.SetActive("lock", !OpenLevelLimitManager.CheckOpenState(Function.InheritedEquip));
        ResetEuip(InheritedPlace, cell, false);
        if (RoleMode.Instance.ChuanSEquip.Find(piece => piece.EquipRow?.pos == InheritedPlace) is { } worn) cell.ShowInherited(worn);
        else cell.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(InheritedCasket);
    }

    public void UpdateGuarder()
    {
        var cell = equipList[GoodsConst.POS_GUARDER];
        var guard = GuarderMode.Instance.GetGuarderOnBody(ShownSet)?.guarder;
        // Empties the cell itself, because GuardsUpdated calls this method alone, without
        // UpdateOrdinary before it.
        ResetEuip(GoodsConst.POS_GUARDER, cell, false);
        cell.ShowGrade(guard == null ? 0 : (int)(VoUtils.GetGuarderVo(guard)?.grade ?? 0), HighestGrade(1));
        if (guard == null)
        {
            cell.onClick = OnClickNoGuard;
            return;
        }
        cell.SetGuard(guard.goodsId, guard.star);
        cell.ShowWorn(guard);
    }

    static void OnClickNoGuard(SceneObject cell)
    {
        if (Me.vip < GuardVip) VipNeedTipsView.Instance.OpenTheView(GuardVip, GuardCard);
        else GuardTipsView.Instance.openViewByGoodsId(OfShownSet(GuardOfSet), PopupRule.B_ManualRule, 1, 0, 0, false, 0);
    }

    /// <summary>
    /// Later sets share the last entry: with three goods, set 1 takes index 1 and set 4 takes index
    /// 2.
    /// </summary>
    static uint OfShownSet(uint[] goods) => goods[Math.Min(ShownSet, goods.Length - 1)];

    public void ShowBloodEquipDressEffect(int pos) => ShowDressing(bloodEquipDressEffectGo, pos);
}
