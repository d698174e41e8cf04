/*
 * Draws the worn inherited pieces and their suits, and lets the player fill an empty place from
 * the bag. ChuanShiEquipMode keeps two lists, the latest and the one drawn, and UpdateEquipInfo
 * compares them to choose between a plain redraw and the delayed one in EquipMove. A click on an
 * occupied place opens its tips; on an empty one it opens the picker, whose choice goes out
 * through ChuanShiEquipControl. The page changes only when the reply makes the mode raise
 * UPDATE_CHUANSHIEQUIP.
 */
namespace Realm.Game.Modules.Equipment.Inherited;

/// <summary>The page of inherited equipment: twelve places around the figure, and the suits that they make.</summary>
public sealed class ChuanShiEquipView : BaseView<ChuanShiEquipView>
{
    const float DressSeconds = 0.5f, TipsX = 193;
    const string Off = "[847769]", NameOn = "[af9070]", ValueOn = "[d6c2ae]", PlaceOn = "[129F31]";

    public override string url => "UI/Alchemy/ChuanShiEquipView.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override int panelID => Function.InheritedPage;
    public override bool waiting => false;

    [Child("left")]                      SceneObject columns;
    [Child("model")]                     TurningModel model;
    [Child("fight/Label")]               CountUp fight;
    [Child("right/scroll/table")]        UITable table;
    [Child("right/scroll/table/0")]      SceneObject rowTemplate;
    [Child("right/scroll/table/EndItem")] SceneObject endRow;
    [Child("equipBag")]                  SceneObject equipBag;

    /// <summary>By their places: the two columns, the cells below them, and all.</summary>
    readonly Dictionary<int, ItemContainer> equipList = [], equipList1 = [], allEquipList = [];
    /// <summary>
    /// Holds dots only for the places in CHUANSHI_POS; other cells have none to update.
    /// </summary>
    readonly Dictionary<int, SceneObject> bloodHDs = [];
    readonly List<SceneObject> suitRows = [];
    /// <summary>
    /// The list that the cells show, which may trail what is worn by DressSeconds. Clicks are
    /// judged by it.
    /// </summary>
    List<PGoods> equips = [];
    SceneObject? parent;
    PiecePicker? picker;
    byte curPos = 1;
    int dressTimer;
    bool wantsModel;

    static ChuanShiEquipMode Mode => ChuanShiEquipMode.Instance;

    public void setParent(SceneObject? parent) => this.parent = mParentObject = parent;

    /// <summary>It never stands alone.</summary>
    public override void OpenView()
    {
        // While AlchemyView is closed the call is passed to it, provided CheckOpen allows it.
        if (AlchemyView.Instance.IsOpened) base.OpenView();
        else if (CheckOpen()) AlchemyView.Instance.InitOpenView(AlchemyType.ChuanSEquip, 0);
    }

    public override void Init()
    {
        picker = new(equipBag);
        // The template serves as row 0, so four suits need only three clones.
        suitRows.Add(rowTemplate);
        AddEquipList();
    }

    void AddEquipList()
    {
        WornCells.Collect(equipList, columns.Find("L")!, columns.Find("R")!);
        WornCells.Collect(equipList1, columns.Find("L1")!, columns.Find("R1")!);
        foreach (var (place, cell) in equipList.Concat(equipList1))
        {
            allEquipList[place] = cell;
            if (Mode.IsChuanShiPos(place)) bloodHDs[place] = cell.FindChild("hhhd")!;
        }
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        gameObject!.LocalPosition = Vector3.Zero;
        LiftPanelsOver(parent);
        GoodsControl.Instance.RequestGoodsInfo(GoodsConst.REPOS_STORE);
        picker!.Hide();
        // Refreshes the mode's latest list, so it has to come before the two lists are compared or
        // levelled.
        equips = Mode.GetChuansEquipList();
        // What was worn at the sign-in is no news.
        if (Mode.currId == null) Mode.UpdateChuanSList();
        wantsModel = true;
        UpdateEquipInfo();
        InitDefalutEquipItem();
        UpdateHHHD();
    }

    /// <summary>These pieces are never refined. Their cells stay enabled: a click is the only way to wear one.</summary>
    void InitDefalutEquipItem()
    {
        foreach (var cell in allEquipList.Values) cell.FindChild("refine")!.Active = cell.FindChild("jiantou")!.Active = false;
    }

    /// <summary>The figure comes a frame after the cells.</summary>
    public override void Update()
    {
        if (!wantsModel) return;
        wantsModel = false;
        model.ShowMe();
        (model.Display as RoleDisplay)?.PlayShowAnimation();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChuanShiEquipMode.UPDATE_CHUANSHIEQUIP) UpdateEquipInfo();
    }

    void UpdateEquipInfo()
    {
        // Lists are compared index by index. Taking off the last piece in the list leaves no
        // difference, so that change is drawn at once.
        if (Mode.GetDifferentEquip() is { } piece)
        {
            EquipMove(piece);
            return;
        }
        Mode.UpdateChuanSList();
        UpdateChuanSEquipInfo();
        UpdateHHHD();
    }

    void EquipMove(PGoods piece)
    {
        // Draws the old cells first, because the drawn list is levelled only at the end of this
        // method. The timer then finds the new list there. The suits and the power read the latest
        // list and so change at once.
        UpdateChuanSEquipInfo();
        // A second change within the half second replaces the first, so the suit check runs once,
        // for the later one.
        Platform.Timers.Cancel(dressTimer);
        dressTimer = Opening.After(DressSeconds, () =>
        {
            UpdateChuanSEquipInfo();
            UpdateHHHD();
            Mode.ShowTaoZhuangView(piece);
        });
        Mode.UpdateChuanSList();
    }

    void UpdateChuanSEquipInfo()
    {
        equips = Mode.OldChuansEquipList;
        // Places are emptied first, since the loop below touches only those with a piece. A piece
        // without a row or a matching cell is skipped.
        RestEquipList();
        foreach (var piece in equips)
            if (piece.EquipRow is { } row && allEquipList.TryGetValue(row.pos, out var cell)) SetChuanSCell(cell, piece);
        // Vacant cells get the handler too, as a click there opens the picker.
        foreach (var cell in allEquipList.Values) cell.onClick = OnEquipPosClick;

        // The gain pops up with the news of the role's power, which counts the suits too.
        fight.Show(Mode.GetAllEquipScore(false));
        SetRight();
    }

    void RestEquipList()
    {
        foreach (var cell in allEquipList.Values) cell.ShowVacant();
    }

    static void SetChuanSCell(ItemContainer cell, PGoods piece) => cell.ShowInherited(piece);

    void UpdateHHHD()
    {
        // A dot shows where the role wears nothing and the bag has a fitting piece. It asks the
        // role's own list, not the drawn copy.
        foreach (var (place, dot) in bloodHDs) dot.Active = Mode.PosHHHD(place);
    }

    // ---- suits

    void SetRight()
    {
        var suits = Mode.GetSuitShowDes();
        while (suitRows.Count < suits.Count) suitRows.Add(rowTemplate.Clone(table.Owner));
        // Adds up complete suits only: 100 and 50 of the same attribute become one line of 150.
        var total = EquipFacts.Sum(suits.Where(Mode.isActive).Select(suit => suit.attribute));
        foreach (var (i, row) in suitRows.Index())
        {
            (row.Name, row.Active) = (i.ToString(), i < suits.Count);
            // Rows left over from a longer list are hidden and kept for later use.
            if (!row.Active) continue;
            var suit = suits[i];
            Write(row, "TaoZhuangName", $"{suit.name} ({Mode.GetSuitActiveCount(suit)}/{suit.compose.Length})");
            Write(row, "EquipLabel", string.Join("   ", suit.compose.Select(part => PlaceName(part.FirstOrDefault()))));
            Write(row, "ShuXinLabel", Lines(PlayerConst.GetPKeyValueBySysVo(suit.attribute), Mode.isActive(suit)));
        }
        // New clones are added behind the end row, so it is moved to the last place before the
        // table is laid out.
        endRow.SiblingIndex = table.Owner.ChildCount - 1;
        Write(endRow, "ShuXinLabel", Lines(total, true));
        endRow.Find("none")!.Active = total.Count == 0;
        table.Reposition();

        static void Write(SceneObject row, string label, string text) => row.Find(label)!.Get<UILabel>()!.text = text;
    }

    /// <summary>
    /// A place lights up when the piece worn there has the same id or a higher one, so a higher
    /// grade counts for a lower. An id without a row gives an empty name.
    /// </summary>
    static string PlaceName(uint goodsId) => BaseDataMgr.instance.GetDataById<SysEquipVo>(goodsId) is not { } row ? ""
        : (Mode.GetGoodsInfoByPosForTips_2(row) != null ? PlaceOn : Off) + GoodsConst.GeHgEquipPosName(row.pos) + "[-]";

    static string Lines(List<PKeyValue> attributes, bool active) => string.Join('\n', attributes.Select(pair =>
        $"{(active ? NameOn : Off)}{VoUtils.GetRoleAttr((int)pair.key)}:[-] "
        + $"{(active ? ValueOn : Off)}{VoUtils.GetAttrValue((int)pair.key, 0, pair.val)}[-]"));

    // ---- clicks

    void OnEquipPosClick(SceneObject node)
    {
        // Cell nodes must be named by their place number, or the parse throws.
        curPos = byte.Parse(node.Name);
        if (equips.Find(piece => piece.EquipRow?.pos == curPos) is { } worn)
            EquiptTipsView.Instance.OpenViewByVo(worn, EquiptTipsState.EquipListShow, PopupRule.B_ManualRule, TipsX, 0, 0, false, null, 0,
                null);
        else OpenEquipBag(curPos);
    }

    /// <summary>
    /// The test is true for a piece whose place is free or whose power is greater: 900 against 850
    /// passes, equal power does not. Choosing a piece only sends the request, which also records it
    /// as currId.
    /// </summary>
    void OpenEquipBag(int slot) => picker!.Show(Mode.GetChuanShiByePosInBag(slot),
        piece => equips.Find(worn => worn.EquipPlace == piece.EquipPlace) is not { } rival || piece.EquipPower > rival.EquipPower,
        (piece, _) => ChuanShiEquipControl.Instance.Sen_5_57(piece));
}
