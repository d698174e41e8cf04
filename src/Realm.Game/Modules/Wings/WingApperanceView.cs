/*
 * Shows the wing figures in groups by grade, with the chosen one's model, attributes, price and
 * suit bonus. The choice lives in curSeclectGoodsId, from which wingVo, Suits and OwnedOfGrade are
 * worked out on each read, so it has to be set before anything is drawn. HandleAfterOpenView and
 * Choose set it, then redraw the model, the details and the list. The main button only sends a
 * request through WingControl; the page changes when WingMode reports new data.
 */
namespace Realm.Game.Modules.Wings;

/// <summary>All figures of wings, by the grade that they need: activating one, wearing one, and the suit of each grade.</summary>
public sealed class WingApperanceView : ApperancePage<WingApperanceView>
{
    /// <summary>The id of a figure is its grade in thousands.</summary>
    const uint IdsOfGrade = 1000;

    [Child("scrollview/wing")] UIScrollView groups;
    [Child("left/btn_item")]   SceneObject btn_item;
    [Child("left/desc")]       UILabel desc;

    /// <summary>The item whose figure is chosen first.</summary>
    int subtype;

    protected override UIScrollView Groups => groups;
    protected override SceneObject ItemButton => btn_item;

    static WingMode Mode => WingMode.Instance;
    /// <summary>
    /// An empty message stands in while the mode has none, so the grade can be read without a null
    /// check.
    /// </summary>
    static WingInfoMsg_51_1 winginfo => Mode.winginfo ?? new();
    SysWingVo? wingVo => BaseDataMgr.instance.GetDataById<SysWingVo>(curSeclectGoodsId);

    /// <summary>Those that belong to no grade come last.</summary>
    List<SysWingVo> wingList => [.. Mode.Figures.Where(figure => !GameConfig.IsDisplayClose(figure.id, DisplayCloseType.Wing))
        .StableOrder(SortList).OrderBy(figure => figure.level == 0)];

    List<SysWingSuitVo> wingSuitList => field ??= BaseDataMgr.instance.GetDataListByType<SysWingSuitVo>();
    List<SysWingSuitVo> Suits => wingSuitList.FindAll(suit => suit.level == wingVo?.level);
    /// <summary>
    /// Whole division takes the grade out of the id: 3002 / 1000 is 3. Without a chosen row nothing
    /// equals null, and the count is 0.
    /// </summary>
    int OwnedOfGrade => winginfo.wingList.Count(id => id / IdsOfGrade == wingVo?.level);

    public void OpenView(int subtype)
    {
        this.subtype = subtype;
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        btn_equip.onClick = OnClickMain;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // An unknown item leads to the worn figure, and an item whose text is no number to 0. An
        // id that is not listed falls back to the first figure below, and an empty list to 0.
        uint wanted = BaseDataMgr.instance.getGoodsVo((uint)subtype) is not { } item ? MeVo.instance.WingId
            : uint.TryParse(item.other, out uint named) ? named : 0;
        var listed = wingList;
        curSeclectGoodsId = (listed.Find(figure => figure.id == wanted) ?? listed.FirstOrDefault())?.id ?? 0;
        power.Set(Mode.GetZhanli());
        loadRoleMode();
        WingNow();
        groups.ResetPosition();
        // UpdateWing fills the groups and returns how far to scroll, so the position is reset
        // before it and held within bounds after it.
        groups.MoveRelative(new(0, UpdateWing()));
        groups.RestrictWithinBounds(instant: true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (WingMode.UPDATE_CODE_1 or WingMode.UPDATE_CODE_9 or WingMode.UPDATE_CODE_13)) return;
        UpdateWing();
        WingNow();
    }

    /// <summary>
    /// Lower grades come first, but within a grade the higher id does, since the ids are swapped
    /// between the two sides: 3002 stands before 3001.
    /// </summary>
    public int SortList(SysWingVo a, SysWingVo b) => (a.level, b.id).CompareTo((b.level, a.id));

    protected override void Choose(uint id)
    {
        curSeclectGoodsId = id;
        loadRoleMode();
        WingNow();
        UpdateWing();
    }

    public void loadRoleMode()
    {
        if (wingVo != null) RoleModel.ShowWing(curSeclectGoodsId);
    }

    public float UpdateWing()
    {
        // Figures of level 0 get a group number one above the highest level, so with a top level
        // of 9 theirs is 10 and they don't pass for grade 0.
        uint special = Mode.Figures.Select(figure => figure.level).DefaultIfEmpty().Max() + 1;
        return ShowGroups(wingList.GroupBy(figure => figure.level, (level, figures) => (level == 0 ? special : level,
            level == 0 ? Word("WingApperanceView_900") : Word("WingApperanceView_800", level),
            figures.Select(one => new Figure(one.id, one.icon, one.qlty, Mode.Owns(one.id), one.id == MeVo.instance.WingId,
                Mode.CanActivate(one))).ToList())));
    }

    public void WingNow()
    {
        if (wingVo is not { } figure) return;
        Plates.Write(plate, figure.name, Plates.WingFrame(figure.qlty), Word("WingApperanceView_500"));
        WingAttr();
        UpdateButton();
        equipTips.Show(false);
        // UpdateButton must have run by now: a locked figure hides the main button, and the price
        // goes with it. The length check guards the two reads of goods below.
        btn_item.Active = btn_equip.Owner.Active && !Mode.Owns(figure.id) && figure.goods.Length >= 2;
        if (btn_item.Active) ShowPrice(figure.goods[0], figure.goods[1]);
        SuitAttr();
    }

    public void UpdateButton()
    {
        bool locked = winginfo.grade < wingVo?.level;
        (desc.text, btn_equip.Owner.Active) = (locked ? Word("WingApperanceView_100", wingVo!.level) : "", !locked);
        btn_equip.text = Word(!Mode.Owns(curSeclectGoodsId) ? "WingApperanceView_400"
            : curSeclectGoodsId == MeVo.instance.WingId ? "WingApperanceView_200" : "WingApperanceView_300");
    }

    public void WingAttr()
    {
        var attributes = Mode.GetWingAttrs(curSeclectGoodsId);
        noOwn.Active = attributes == null;
        AttrRow.Fill(ownGrid, attributes);
    }

    /// <summary>It shows what there is still to collect for: the last row that is not reached.</summary>
    public List<PKeyValue>? GetSuitAttr() =>
        Suits.FindLast(suit => suit.count > OwnedOfGrade) is { } row ? Nurture.Listed(row.attribute) : null;

    public void SuitAttr()
    {
        var suit = GetSuitAttr();
        noSuit.Active = suit == null;
        // Suits[^1] exists here, because a suit that is not null came from one of its rows. With
        // rows for 2, 4 and 6 pieces and 3 owned, the row for 6 is shown; with 6 owned there is
        // none.
        attrtitle.text = suit == null ? Word("WingApperanceView_600") : Word("WingApperanceView_700", OwnedOfGrade, Suits[^1].count);
        AttrRow.Fill(suitGrid, suit);
    }

    void OnClickMain(SceneObject go)
    {
        // The same split as in the button's text: an owned figure goes to the request for wearing,
        // any other to the one for activating.
        if (Mode.Owns(curSeclectGoodsId)) WingControl.Instance.request9(curSeclectGoodsId);
        else WingControl.Instance.requset13(curSeclectGoodsId);
    }
}
