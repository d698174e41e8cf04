/*
 * Shows one warehouse page at a time and lets the player change the page, sort, take items out and
 * open locked cells. The page is kept in WarehouseMode.curPage, from which goods, capacity and
 * size are read, so OnPageChange sets it first and lays the grid out afterwards. Changes that
 * WarehouseMode announces redraw the grid without scrolling it back.
 */
namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>A page of the warehouse. A click takes an item back into the bag.</summary>
public sealed class WarehouseLeft : BagBaseView<WarehouseLeft>
{
    const uint SizesSetting = 1051;

    [Child("btn_add")]  Button btn_add;
    [Child("btn_sub")]  Button btn_sub;
    [Child("lab_page")] UILabel lab_page;
    [Child("lab_name")] UILabel lab_name;

    /// <summary>[store, most cells] of each page.</summary>
    readonly uint[][] pageNumMax = BaseDataMgr.instance.GetDataById<SysMiscClient>(SizesSetting)?.num ?? [];

    static byte Page => WarehouseMode.Instance.curPage;

    public override int PageItemNum => 25;
    /// <summary>
    /// The page's distance from FirstPage picks the row, and its second number is divided by 25:
    /// 100 cells give 4, and so do 110, as the rest is dropped. Without such a row it is 1.
    /// </summary>
    public override int PageNumMax =>
        pageNumMax.ElementAtOrDefault(Page - WarehouseMode.FirstPage) is [_, var most, ..] ? (int)most / PageItemNum : 1;
    public override Dictionary<int, PGoods> GoodsDic => WarehouseMode.Instance.GoodsPosDic;
    public override int Capacity => WarehouseMode.Instance.GetCapacityByType(Page);

    public override void Init()
    {
        base.Init();
        // One handler is enough for both buttons, since with two pages forward and back lead to
        // the same one.
        btn_add.onClick = btn_sub.onClick = OnPageChange;
    }

    public override void RegisterUpdateHandler() => Listen(WarehouseMode.Instance, UpdateGoodsHandler);

    public override void HandleAfterOpenView()
    {
        (lab_page.text, lab_name.text) = ("1/2", Word("WarehouseLeft_500"));
        base.HandleAfterOpenView();
    }

    void UpdateGoodsHandler(object sender, int code)
    {
        if (code is WarehouseMode.UPDATE_GOODS or WarehouseMode.UPDATE_BAG_COUNT) UpdateRecentAchievements(false);
    }

    void OnPageChange(SceneObject button)
    {
        bool toSecond = Page == WarehouseMode.FirstPage;
        WarehouseMode.Instance.curPage = toSecond ? WarehouseMode.SecondPage : WarehouseMode.FirstPage;
        (lab_page.text, lab_name.text) = toSecond ? ("2/2", Word("WarehouseLeft_400")) : ("1/2", Word("WarehouseLeft_300"));
        UpdateRecentAchievements(true);
    }

    // The server tidies both pages for this one number.
    protected override void OnSortBtnClick(SceneObject button) => GoodsControl.Instance.ReqSort(WarehouseMode.FirstPage);

    protected override void OnItemClick(BagItemView cell)
    {
        // An open cell sends a move only if it holds goods and no earlier move is waiting. A
        // locked one asks to open all cells up to it if an unlock item is owned, and otherwise
        // shows how to get one.
        if (!cell.isLock)
        {
            if (cell.pGoods is { } goods && WarehouseMode.Instance.canMove) WarehouseControl.Instance.GetFromWarehouse(Page, goods.id);
        }
        else if (GoodsMode.Instance.GetGoodsNum(GoodsConst.UNLOCKITEM) > 0) WarehouseMode.Instance.ReqUnLockBag(cell.pos);
        else GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.UNLOCKITEM, null);
    }
}
