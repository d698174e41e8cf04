/*
 * Lets the player reroll one polish slot of a worn piece that has all the stars of its set.
 * ShowSet picks a place, OnEquipItemBtnClick stores the place and its piece, and ShowChosen
 * redraws everything from those fields. OnPolish sends the request through AttachMagicControl,
 * whose accepted answer comes back through AttachMagicMode as UPDATE_SUCCESS. GoodsDataUpdated
 * then looks the piece up again and redraws, keeping the chosen slot. The cost fields are filled
 * during the redraw and read by OnPolish, so a change of piece has to go through ShowChosen.
 */
namespace Realm.Game.Modules.Forging;

/// <summary>Polishing: one of the five extra attributes of a worn piece with all its stars is rolled anew.</summary>
public sealed class AttachMagicView : SetPage<AttachMagicView>
{
    /// <summary>
    /// A weapon of FinishedGrade cannot be polished. ListedColor selects the groups for the tips,
    /// and FirstSlotColor is the colour index of the first polish slot.
    /// </summary>
    const int Places = 10, Weapon = 1, FinishedGrade = 10, ListedColor = 9, FirstSlotColor = 2;

    public override int panelID => Function.AttachMagic;

    [Child("equipList/scrollview")]             UIScrollView scroll;
    [Child("equipList/scrollview/grid")]        UIGrid grid;
    [Child("equip")]                            ItemContainer equip;
    [Child("pos")]                              UISprite pos;
    [Child("zhanli/zhanli")]                    CountUp zhanli;
    [Child("lab_attrTitle")]                    UILabel lab_attrTitle;
    [Child("lab_xing")]                         UILabel lab_xing;
    [Child("desc")]                             SceneObject desc;
    [Child("go_const")]                         SceneObject go_const;
    [Child("go_const/temp_const")]              Cost temp_const;
    [Child("btn_polish")]                       Button btn_polish;
    [Child("btn_show")]                         Button btn_show;
    [Child("tips")]                             SceneObject tips;
    [Child("tips/sheet")]                       Button tipsSheet;
    [Child("tips/scrollview/scrollview/pro")]   UILabel pro;

    PGoods? currentPos;
    /// <summary>The chosen place on the body, and the chosen polish slot; 0 is none.</summary>
    int curPlace, curAttrPos;
    /// <summary>
    /// Belongs to the piece last drawn; a costId of 0 means that no price was found, and OnPolish
    /// then skips the cost check.
    /// </summary>
    uint costId, costNum;

    protected override string SetWord => "AttachMagicView_300";
    protected override Dictionary<byte, bool> Dots { get; } = [];

    static AttachMagicMode Mode => AttachMagicMode.Instance;
    int MostStars => GoodsConst.getEquipMaxStarbyTransfer(curSet);
    List<PGoods> Worn => RoleMode.Instance.GetCurEquipSetList(curSet, isRoleEquip: true);
    /// <summary>
    /// Sorted by slot because the code reads element j as slot j + 1. That holds only while the
    /// slots are filled from 1 without gaps.
    /// </summary>
    List<PPolish> Polish => [.. (currentPos?.EquipData?.polishAttrs ?? []).OrderBy(polish => polish.slot)];

    public override void Init()
    {
        (btn_polish.onClick, btn_show.onClick, tipsSheet.onClick) = (OnPolish, _ => tips.Active = true, _ => tips.Active = false);
        tips.ClosesOnEscape(() => tips.Active = false);
        // A toggle that goes off leaves the choice alone, so the result does not depend on whether
        // the old toggle or the new one reports first.
        foreach (var (j, slot) in pos.Owner.Children.Index())
            slot.Get<UIToggle>()!.onChange = on => curAttrPos = on ? j + 1 : curAttrPos;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, GoodsDataUpdated);

    public override void HandleAfterOpenView()
    {
        tips.Active = false;
        createEquiptTog();
    }

    void GoodsDataUpdated(object sender, int code)
    {
        if (code != AttachMagicMode.UPDATE_SUCCESS) return;
        // The new values came with the worn piece before this answer, so it is fetched again by
        // id. A piece no longer worn gives null and is drawn as an empty place.
        currentPos = Worn.Find(piece => piece.id == currentPos?.id);
        ShowChosen();
        zhanli.Show(Mode.GetFight(Polish));
    }

    // ---- sets and their pieces

    protected override void ShowSet()
    {
        // Finds the pieces that can be polished at once; the lowest such place is chosen, or place
        // 1 if there is none.
        var ready = Worn
            .Where(piece => piece.EquipRow is { EquipKind: not GoodsConst.EquipType.ChuanSEquip } row && row.StarCount >= MostStars)
            .Select(piece => piece.EquipPlace).Where(place => place is >= 1 and <= Places);
        OnEquipItemBtnClick(ready.DefaultIfEmpty(1).Min());
        scroll.ResetPosition();
        // Scrolls to five entries before the chosen place, so that its neighbours show too: place
        // 7 gives index 2, while places 1 to 5 give 0.
        grid.Get<UIList>()!.ScrollTo(Math.Max(0, curPlace - Places / 2), instant: true);
    }

    void UpdateEquipList()
    {
        var worn = Worn;
        grid.Fill<PlaceItem, PlaceItem.Place>(
            [.. Enumerable.Range(1, Places)
                .Select(place => new PlaceItem.Place(place, worn.Find(piece => piece.EquipPlace == place), place == curPlace))],
            place => OnEquipItemBtnClick(place.Number));
    }

    void OnEquipItemBtnClick(int place)
    {
        (curPlace, curAttrPos, currentPos) = (place, 0, Worn.Find(piece => piece.EquipPlace == place));
        // Reads the fields set just above. The slot was reset to 0, which lets UpdateAttrPos
        // choose the first one for the new piece.
        ShowChosen();
        zhanli.Set(Mode.GetFight(Polish));
    }

    void ShowChosen()
    {
        UpdateEquipList();
        UpdateAttrPos();
        UpdateInfo();
        UpdateItem();
    }

    // ---- the chosen piece

    void UpdateAttrPos()
    {
        var (row, polish) = (currentPos?.EquipRow, Polish);
        // Three states follow from this: ready to polish, locked as a finished weapon, or short of
        // stars. An empty place is neither locked nor ready.
        bool locked = row is { pos: Weapon, grade: FinishedGrade }, ready = row != null && !locked && row.StarCount >= MostStars;
        // Chooses the first slot only if none is chosen, so a redraw after polishing keeps the
        // player's slot.
        if (ready && curAttrPos == 0 && polish.Count > 0) curAttrPos = 1;
        foreach (var (j, slot) in pos.Owner.Children.Index())
        {
            var held = row == null ? null : polish.ElementAtOrDefault(j);
            slot.Find("lock")!.Get<UISprite>()!.spriteName = held != null ? "star02" : "icon_lock";
            slot.Write("label", held == null ? "" : Describe(held, row!, j + 1));
            slot.Write("none", held != null ? "" : Closed(j));
            // Only a slot that holds an attribute can be tapped, and none on a locked weapon.
            slot.Find("hl")!.Active = slot.Get<UICollider>()!.Enabled = held != null && !locked;
            // Set without notice, so that drawing does not run onChange and alter curAttrPos.
            slot.Get<UIToggle>()!.Set(j + 1 == curAttrPos, notify: false);
        }
        btn_polish.Owner.Active = go_const.Active = ready;
        desc.Active = locked;
        (lab_attrTitle.text, lab_xing.text) =
            ready ? (Word("AttachMagicView_1100"), "")
            : row == null ? (Word("AttachMagicView_800"), Word("AttachMagicView_900", MostStars))
            : (locked ? "" : Word("AttachMagicView.NeedsStars"), locked ? "" : Word("AttachMagicView_1200", MostStars));
    }

    static string Describe(PPolish polish, SysEquipVo row, int slot)
    {
        uint most = Mode.GetMax(polish.attrId, row, slot);
        string value = string.Format(Mode.GetAttrColor(polish.attrId, polish.attrKey, polish.attrVal, row, slot),
            PolishLine.Plain(polish.attrKey, polish.attrVal));
        // The closing colour tag is removed so that the maximum behind the value keeps its colour.
        // A value of 50 with a maximum of 100 passes three colour steps and is followed by (MAX:
        // ...); a value at its maximum gets the mark alone.
        return value.Replace("[-]", "") + (polish.attrVal < most ? $"  (MAX: {VoUtils.GetAttr(most, polish.attrKey)})" : "  [c=bad](MAX)");
    }

    /// <summary>
    /// The text for a slot without an attribute: the stars that it needs, or the note on a higher
    /// tier if this set needs 0 stars for it. The colour index starts at 2 for j = 0.
    /// </summary>
    string Closed(int j) => GoodsConst.getEquipPolishNeedStar(j + 1, curSet) is not 0 and var stars
        ? Word(currentPos == null ? "AttachMagicView_700" : "AttachMagicView_1000", stars,
            ColorUtils.MonsterAtlasColorStrings[FirstSlotColor + j])
        : Word("AttachMagicView.HigherTier");

    void UpdateInfo()
    {
        equip.Owner.Active = currentPos != null;
        equip.Show(currentPos);
        // The picture of the bare place appears only while no piece covers it.
        pos.spriteName = currentPos == null ? "pos" + curPlace : "";
        pro.text = GetShow(curPlace, curSet);
    }

    /// <summary>Each attribute that a place can have, with the most that it gives in this set.</summary>
    static string GetShow(int position, int set)
    {
        // The place minus 1 indexes the ten position columns below, so anything outside 1 to 10
        // has to leave here.
        if (position is < 1 or > Places) return "";
        var best = BaseDataMgr.instance.GetItems<SysPolishTeam>(team => team is { color: ListedColor, pro: not 0 } && team.transfer == set)
            .MaxBy(team => team.team);
        // Takes the terms of the highest group that are allowed at this place. Without such a
        // group nothing matches and the text stays empty.
        var termList = BaseDataMgr.instance.GetItems<SysPolishTerm>(term => term.team == best?.team
            && ((ReadOnlySpan<uint>)[term.pos1, term.pos2, term.pos3, term.pos4, term.pos5, term.pos6, term.pos7, term.pos8, term.pos9,
                term.pos10])[position - 1] != 0);
        return string.Concat(termList.DistinctBy(term => term.attr).Select(term =>
            $"{term.name}  {VoUtils.GetAttrValue((int)term.attr, 0, Mode.GetAtrr(term, set).ElementAtOrDefault(1))} (MAX)\n"));
    }

    void UpdateItem()
    {
        (costId, costNum) = GetConst(currentPos?.EquipRow);
        temp_const.Owner.Active = costId != 0;
        if (costId != 0) temp_const.Show(costId, costNum);
    }

    /// <summary>
    /// The piece's position selects the price row and its transfer level the column, so level 0
    /// uses goods1 and level 6 goods7. No piece, no row or another level gives (0, 0), which hides
    /// the cost.
    /// </summary>
    static (uint Goods, uint Count) GetConst(SysEquipVo? row) =>
        row == null || BaseDataMgr.instance.GetDataById<SysPolishPrice>(row.pos) is not { } price ? default : row.transfer switch
        {
            0 => (price.goods1, price.goodsnum1), 1 => (price.goods2, price.goodsnum2), 2 => (price.goods3, price.goodsnum3),
            3 => (price.goods4, price.goodsnum4), 4 => (price.goods5, price.goodsnum5), 5 => (price.goods6, price.goodsnum6),
            6 => (price.goods7, price.goodsnum7), _ => default,
        };

    /// <summary>
    /// Slot and id are copied into locals, so a confirmation given later still applies to the piece
    /// and slot it was asked for. With no slot chosen the index is -1, which finds nothing, and no
    /// request is sent.
    /// </summary>
    void OnPolish(SceneObject go)
    {
        if (currentPos is not { EquipRow: { } row, id: var id }) MessageManager.Show(Word("AttachMagicView_100"));
        else if ((costId == 0 || temp_const.Check()) && curAttrPos is var slot && Polish.ElementAtOrDefault(slot - 1) is { } polish)
        {
            // A value below its maximum is rolled at once; one that has reached it needs a
            // confirmation, since a new roll cannot better it.
            if (polish.attrVal < Mode.GetMax(polish.attrId, row, slot)) Polish();
            else ConfirmMgr.Instance.ShowOkCancelAlert(Word("AttachMagicView_200"), ConfirmCommands.OK_CANCEL, Polish);

            void Polish() => AttachMagicControl.Instance.Request_14_11(id, [(uint)slot]);
        }
    }

    /// <summary>
    /// Drops the piece, slot and cost, so the next opening does not start from an old choice.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (costId, costNum, currentPos, curAttrPos) = (0, 0, null, 0);
        base.HandleBeforeCloseView();
    }
}
