/*
 * Draws the inspected player's pieces into the cells of the panel. UpdateRoleEquipInfo and
 * UpdateBloodEquipInfo draw over the same equipList cells, so both vacate them before they pass
 * the records found in RoleMode to Fill. The ordinary page looks its pieces up by curSet, which
 * the clicked tab has set, and then goes on to the badges, the inherited piece, the deed and the
 * guarder. A click runs back from the cell to its record and opens the tips beside it.
 */
namespace Realm.Game.Modules.Roles.Inspection;

// The cells of a set. Each holds the inspected record itself: every player numbers its pieces from 1.
public sealed partial class OtherEquipList
{
    /// <summary>
    /// These cells are hidden on the blood page and shown again on the ordinary one. equipListState
    /// indexes equipList by them, so a place without a cell would throw.
    /// </summary>
    static readonly int[] PlacesWithoutBlood =
        [GoodsConst.POS_HOLY, GoodsConst.POS_PEARL, GoodsConst.POS_DEED_SPRITE, GoodsConst.POS_GUARDER];

    ItemContainer? currentSelectedItem;

    /// <summary>
    /// A set that the player lacks gives a new empty list, so callers can search it without a test
    /// for null.
    /// </summary>
    List<T> OfSet<T>(Dictionary<byte, List<T>> sets) => sets.GetValueOrDefault(curSet) ?? [];

    void RestEquipList()
    {
        foreach (var cell in equipList.Values) cell.ShowVacant();
    }

    void equipListState(bool state)
    {
        foreach (int place in PlacesWithoutBlood) equipList[place].Owner.Active = state;
    }

    /// <summary>
    /// Without a slot the cell shows no strength and no refinement: stren 5 gives "+5", while 0 or
    /// a null slot gives an empty text.
    /// </summary>
    static void Fill(ItemContainer cell, PGoods goods, EquiptTipsState state, PEquipPos? slot = null)
    {
        cell.ShowWorn(goods, slot is { stren: > 0 } ? "+" + slot.stren : "");
        cell.equiptTipsState = state;
        cell.setEquipPos(slot);
        cell.setEquipEffect(slot);
        cell.SetActive("refine", slot is { refine: > 0 });
        cell.Write("refine", "×" + slot?.refine);
    }

    void UpdateRoleEquipInfo()
    {
        equipListState(true);
        RestEquipList();
        // Deed sprites are left to UpdateDeed. The strength comes not from the piece but from the
        // slot of the same set that has the same pos.
        foreach (var goods in OfSet(Store.otherDicEquipt))
            if (goods.EquipRow is { EquipKind: not GoodsConst.EquipType.DeedSprite } && equipList.TryGetValue(goods.pos, out var cell))
                Fill(cell, goods, EquiptTipsState.NoBtns, OfSet(Store.otherDicEquipPos).Find(slot => slot.pos == goods.pos));
        UpdateBadgeEquiptList();
        UpdateChuanSEquip();
        UpdateDeed();
        UpdateGuarder();
    }

    void UpdateBloodEquipInfo()
    {
        RestEquipList();
        // Here the cell is found by the pos of the piece's row, not by goods.pos, and no slot is
        // passed on.
        foreach (var goods in Store.otherBloodList)
            if (goods.EquipRow is { } row && equipList.TryGetValue(row.pos, out var cell)) Fill(cell, goods, EquiptTipsState.NoBtns);
        equipListState(false);
        SetSelectItem(currentSelectedItem);
    }

    void UpdateBadgeEquiptList()
    {
        foreach (var (place, cell) in equipList1)
        {
            cell.ShowVacant();
            cell.SetActive("go_lock", !Store.IsBadgeOpened(false));
            if (OfSet(Store.otherDicBadgeEquipt).Find(badge => badge.EquipRow?.pos == place) is { } badge)
                Fill(cell, badge, EquiptTipsState.EquipListShow);
        }
    }

    /// <summary>The server does not tell how far this piece is strengthened.</summary>
    void UpdateChuanSEquip()
    {
        var cell = equipList2[InheritedPlace];
        cell.ShowVacant();
        cell.SetActive("lock", !OpenLevelLimitManager.CheckOpenState(Function.InheritedEquip));
        if (Store.otherDicChuanSEquipt.Find(piece => piece.EquipRow?.pos == InheritedPlace) is not { } worn) return;
        Fill(cell, worn, EquiptTipsState.EquipListShow);
        cell.SetActive("go_effect", true);
    }

    static void setEquipGrade(ItemContainer cell, int grade) => cell.ShowGrade(grade, HighestGrade(0));

    protected override void UpdateDeed()
    {
        var (cell, deed) = (equipList[GoodsConst.POS_DEED_SPRITE], OfSet(Store.otherDeedList).FirstOrDefault());
        // The grade is written before the returns, so that a player without a deed gets 0 and not
        // the grade drawn before.
        setEquipGrade(cell, deed == null ? 0 : (int)(VoUtils.GetElfVo(deed)?.grade ?? 0));
        if (deed == null || flyingDeed.Owner.Active) return;
        if (SpriteDeedDModel.Instance.IsRecorded(deed.id)) FlyIn(deed, cell);
        else
        {
            cell.SetTipsStyle(1);
            Fill(cell, deed, EquiptTipsState.EquipListShow);
        }
    }

    public UIWidget? GetPosWid(int pos) => equipList.GetValueOrDefault(pos)?.spriteBackground;
    public void DestroySpriteDressEffect() => spriteDressEffect.Stop();

    void UpdateGuarder()
    {
        var (cell, guard) = (equipList[GoodsConst.POS_GUARDER], OfSet(Store.otherGuarderList).FirstOrDefault());
        setEquipGrade(cell, guard == null ? 0 : (int)(VoUtils.GetGuarderVo(guard)?.grade ?? 0));
        if (guard == null) return;
        cell.SetGuard(guard.goodsId, guard.star);
        Fill(cell, guard, EquiptTipsState.NoBtns);
    }

    void SetSelectItem(ItemContainer? chosen)
    {
        foreach (var cell in equipList.Values) cell.spriteHightlight?.Owner.Active = cell == chosen;
    }

    // ---- for scripts

    public void onEquipClicked(SceneObject node)
    {
        if ((currentSelectedItem = node.Get<ItemContainer>()) is not { } cell) return;
        handleEquipClicked(cell);
        if (cell.EquipVo?.EquipKind == GoodsConst.EquipType.Common) SetSelectItem(cell);
    }

    public void handleEquipClicked(ItemContainer cell)
    {
        // The search goes through the ordinary pieces of all sets, not just the shown one; the
        // slot is then taken from the set that the row's transfer names.
        var goods = Store.otherDicEquipt.Values.SelectMany(set => set).FirstOrDefault(worn => worn.goodsId == cell.GoodsId);
        if (goods?.EquipRow is not { } row || Store.Inspected is not { } role) return;
        var slot = Store.otherDicEquipPos.GetValueOrDefault((byte)row.transfer)?.Find(place => place.pos == goods.pos);
        var at = cell.Owner.Position;
        EquiptTipsView.Instance.OpenViewByVo(goods, EquiptTipsState.NoBtns, PopupRule.A_AutoRule, at.X, at.Y, role.id, false,
            slot, 0, null);
    }

    /// <summary>Of the ordinary pieces of all sets.</summary>
    public double getEquipmentsTotalPower() => Store.otherDicEquipt.Values.SelectMany(set => set)
        .Where(goods => goods.EquipRow is { } row && GoodsConst.IsCommonEquip((byte)row.pos)).Sum(goods => (double)goods.EquipPower);

    public ItemContainer? GetFirstEquip() => equipList.GetValueOrDefault(0);
    /// <summary>
    /// Here pos counts from 1 while the cells are keyed from 0: pos 1 gives the same cell as
    /// GetFirstEquip. GetPosWid takes the key itself.
    /// </summary>
    public ItemContainer? GetEquipByPos(int pos) => equipList.Count < pos ? null : equipList.GetValueOrDefault(pos - 1);
}
