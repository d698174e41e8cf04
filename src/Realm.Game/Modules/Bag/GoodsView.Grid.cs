/*
 * Fills the grid of the bag's own tab with one category at a time. A toggle sets the category;
 * UpdateGoodsInfo then takes the records from GoodsMode, filters and sorts them into the list
 * shown, and lets the cells read that list by index, so it must be complete before the cells are
 * drawn. Views with equipment also ask the server for fight points after a short delay, and are
 * filled again by the answer. The callbacks for an update and for the tutorial run once and are
 * forgotten.
 */
using System.Collections;
using BagCategory = Realm.Game.Modules.Bag.GoodsMode.BagCategory;

namespace Realm.Game.Modules.Bag;

// The cells of the bag's own tab: which are shown, and in which order.
public sealed partial class GoodsView
{
    const int CellsInAll = 120, LeastCells = 25, Columns = 5;
    const float FightPointDelay = 0.01f, GuidePoll = 0.2f;

    [Child("bag/function/ckb_item")]              UIToggle ckb_item;
    [Child("bag/function/ckb_equip")]             UIToggle ckb_equip;
    [Child("bag/function/ckb_book")]              UIToggle ckb_book;
    [Child("bag/function/ckb_debris")]            UIToggle ckb_debris;
    [Child("bag/scrollPanent/content")]           UIScrollView scroll;
    [Child("bag/scrollPanent/content/grid")]      UIGrid grid;
    [Child("bag/scrollPanent/content/grid/item")] SceneObject template;
    [Child("bag/bag_use_info")]                   UILabel bagUseInfo;
    [Child("bag/btn_sort")]                       Button btn_sort;

    /// <summary>The toggles by <see cref="BagCategory"/>.</summary>
    public UIToggle[] bagToggles = [];

    // What the tutorial looks for in the bag, and what it does once the grid stands still.
    public uint GuideGoodsId;
    public BagCategory GuideCategory;
    public Action? GuideCallback;

    BagCategory currentShowedCategory = BagCategory.All;
    readonly List<PGoods> shown = [];
    BagGrid? cells;
    int updateTimerId;

    public bool IsShowLock => currentShowedCategory != BagCategory.Equip;
    bool ShowsEquipment => currentShowedCategory is BagCategory.Equip or BagCategory.All;

    void InitGrid()
    {
        // The place in this array is the number of the category, whatever the fields are called:
        // ckb_book opens Item (0), ckb_debris Debris (1), ckb_equip Equip (2) and ckb_item All
        // (3). The change handler and OnBag both rely on it, so a new order here would open other
        // pages.
        bagToggles = [ckb_book, ckb_debris, ckb_equip, ckb_item];
        foreach (var toggle in bagToggles) toggle.onChange = onToggleChangedHandler;
        // The list is read when a cell is drawn, not now. An index past its end gives null, an
        // empty cell: with 30 records, cell 30 and those after it are empty.
        cells = BagGrid.On(grid, template, (cell, index) => InitItemCallBack(cell, index < shown.Count ? shown[index] : null, index));
        btn_sort.onClick = OnSortBtnClick;
    }

    public override void ForgetRows() => cells?.Forget();

    void onToggleChangedHandler(bool on)
    {
        // A toggle also reports when it goes off; only the one switched on chooses a page.
        if (!on || !IsOpened) return;
        var category = (BagCategory)Array.IndexOf(bagToggles, UIToggle.current);
        Close(OtherEquipTipsView.Instance, GoodsDetailView.Instance);
        ChangeBagCategory(category);
        if (category == BagCategory.Debris) CloseXinTip();
        GoodsMode.Instance.mergeGoodsId = 0;
        // Fills the grid at once. For views with equipment ChangeBagCategory has only started the
        // timer, and the cells of the previous page would stay until the server answers.
        UpdateGoodsInfo();
        scroll.ResetPosition();
    }

    public void ChangeBagCategory(BagCategory type)
    {
        currentShowedCategory = type;
        UpdateBagUseInfo();
        DelayUpdateFightPoint();
    }

    /// <summary>A burst of changes asks the server once what the pieces are worth; its answer fills the grid again.</summary>
    void DelayUpdateFightPoint()
    {
        if (!ShowsEquipment)
        {
            UpdateGoodsInfo();
            return;
        }
        // Each call stops the timer before it and starts anew, so five changes in quick succession
        // ask once, 0.01 seconds after the last.
        Platform.Timers.Cancel(updateTimerId);
        updateTimerId = Opening.After(FightPointDelay, AskForFightPoints);
    }

    void AskForFightPoints()
    {
        // The timer has run out, so its number is dropped and a later Cancel does not name it
        // again.
        updateTimerId = 0;
        if (IsOpened) GoodsMode.Instance.UpdateAllEquipFight(true);
    }

    public void UpdateBagUseInfo()
    {
        if (!isInited || !IsOpened || !bagUseInfo.Alive()) return;
        var goods = GoodsMode.Instance.GetPGoodsByCategory(currentShowedCategory);
        bagUseInfo.text = $"{goods.Count}/{GoodsMode.Instance.capacity}";
        // The first number counts all records of the view, but the grid leaves some equipment out.
        // With 60 records of which 8 are not worth seeing, the grid shows 52 and the added words
        // account for the 8.
        int elsewhere = currentShowedCategory == BagCategory.All ? goods.Values.Count(static piece => !IsWorthSeeing(piece)) : 0;
        if (elsewhere > 0) bagUseInfo.text += Word("GoodsView.Elsewhere", elsewhere);
    }

    /// <summary>Fills the grid anew. Cells that show the same record as before stay as they are.</summary>
    public void UpdateGoodsInfo()
    {
        if (!isInited || !IsOpened || !bagPage.Active) return;
        shown.Clear();
        foreach (var goods in GoodsMode.Instance.GetPGoodsByCategory(currentShowedCategory).Values)
            if (currentShowedCategory != BagCategory.All || IsWorthSeeing(goods)) shown.Add(goods);
        shown.StableSort(SortFunc);
        // The view of all goods has at least 120 cells. The others get full rows of five and at
        // least 25 cells: 27 records give (27 + 4) / 5 * 5 = 30, while 12 give 25.
        cells?.Show(currentShowedCategory == BagCategory.All ? Math.Max(shown.Count, CellsInAll)
            : Math.Max(LeastCells, (shown.Count + Columns - 1) / Columns * Columns));
        // Forgotten before it is called, so a callback that fills the grid again does not run
        // twice, and one that sets a successor does not lose it.
        var call = updateCallback;
        updateCallback = null;
        call?.Invoke();
    }

    /// <summary>Among all goods, equipment that is no gain would only be in the way; it has a page of its own.</summary>
    static bool IsWorthSeeing(PGoods goods) =>
        !GoodsConst.IsEquip(goods.goodsId)
        || goods.type == (int)GoodsConst.EquipType.WingEquip
        || BaseDataMgr.instance.getEquipVo(goods.goodsId) is { color: > 4 } or { type: (int)GoodsConst.EquipType.Badge }
        || GoodsConst.CompareOnBodyEquipt(goods);

    void InitItemCallBack(BagItemView cell, PGoods? goods, int index)
    {
        cell.UpdateData(goods);
        // Cells are filled again and again; the handler is attached only where there is none yet.
        cell.OnClickHandler ??= ShowRightTips;
        cell.pos = index + 1;
    }

    // These find and do nothing: the bag has no pages to turn, and scripts of the tutorial can put themselves here.
    public BagItemView? GetFirstCanInheritEquip() => null;
    public BagItemView? GetGoods(uint goodsId) => null;
    public void OnCenterFinish() { }
    public void OnPageBtnClick(SceneObject go) { }
    public void SetCanPage() { }

    /// <summary>For the tutorial: waits until the grid stands still, then calls <see cref="GuideCallback"/>.</summary>
    public IEnumerator CheckMoveToCenter()
    {
        while (scroll.Alive() && scroll.isMoving) yield return new WaitSeconds(GuidePoll);
        // Also reached when the scroll view is gone, so the tutorial is not left waiting for a
        // grid that no longer exists.
        var call = GuideCallback;
        GuideCallback = null;
        call?.Invoke();
    }

    void OnSortBtnClick(SceneObject sender)
    {
        GoodsControl.Instance.ReqSort(0);
        CloseXinTip();
    }

    /// <summary>Nothing in the bag is new any more.</summary>
    static void CloseXinTip()
    {
        var seen = GoodsControl.Instance.HasGoodsInfo;
        // Adds only the numbers not yet listed, so repeated calls do not make the list grow. They
        // are gathered before the list is changed.
        seen.AddRange([.. GoodsMode.Instance.AllDic.Keys.Except(seen)]);
    }

    // ---- order

    /// <summary>The highest comes first.</summary>
    enum Rank { Item = 10, Wing = 12, Ordinary = 14, Suit = 16, Abyss = 18, Inherited = 20 }

    /// <summary>
    /// The first test that fits decides: an inherited piece that also has an abyss value ranks as
    /// Inherited. The suit is tested before the item, so anything with a trans other than 0 is a
    /// Suit here.
    /// </summary>
    static Rank GetSortNum(PGoods goods) =>
        goods.type == (int)GoodsConst.EquipType.ChuanSEquip ? Rank.Inherited
        : Abyss(goods) != 0 ? Rank.Abyss
        : goods.trans != 0 ? Rank.Suit
        : !GoodsConst.IsEquip(goods.goodsId) ? Rank.Item
        : goods.type != (int)GoodsConst.EquipType.WingEquip ? Rank.Ordinary : Rank.Wing;

    /// <summary>
    /// Missing or unreadable data gives 0, which GetSortNum takes as not being an abyss piece.
    /// </summary>
    static int Abyss(PGoods goods) => int.TryParse(goods.GetExData("abyss")?.ToString(), out int value) ? value : 0;
    /// <summary>
    /// Takes the fifth digit from the right: 1234567 / 10000 is 123, and the remainder by 10 is 3.
    /// </summary>
    static int GetAbyssTransfer(PGoods goods) => Abyss(goods) / 10000 % 10;

    int SortFunc(PGoods a, PGoods b)
    {
        // Ranks matter only on the equipment page; the others follow the cells.
        if (currentShowedCategory != BagCategory.Equip) return a.pos.CompareTo(b.pos);
        var kind = GetSortNum(a);
        // The rank of b less that of a puts the higher first: for a Wing and b Suit it is 16 - 12
        // = 4, so b comes first.
        int order = GetSortNum(b) - kind;
        // Reached with equal ranks only, so kind holds for both pieces, and both need a table row.
        // Suits and abyss pieces go by transfer. The rest go by colour, and only with the same
        // colour by grade for wings or by stars for others.
        if (order == 0 && BaseDataMgr.instance.getEquipVo(a.goodsId) is { } left && BaseDataMgr.instance.getEquipVo(b.goodsId) is { } right)
            order = kind switch
            {
                Rank.Suit => SuitTransfer(b).CompareTo(SuitTransfer(a)),
                Rank.Abyss => GetAbyssTransfer(b).CompareTo(GetAbyssTransfer(a)),
                _ when left.color != right.color => right.color.CompareTo(left.color),
                Rank.Wing => right.grade.CompareTo(left.grade),
                _ => Stars(right).CompareTo(Stars(left)),
            };
        // The cell settles what is still equal, so pieces of the same worth do not change places
        // between two fills.
        return order != 0 ? order : a.pos.CompareTo(b.pos);

        static int SuitTransfer(PGoods goods) => BaseDataMgr.instance.GetDataById<SysEquipSuit>(goods.trans)?.transfer ?? 0;
        static uint Stars(SysEquipVo equip) => equip.star is [var count, ..] ? count : 0;
    }
}
