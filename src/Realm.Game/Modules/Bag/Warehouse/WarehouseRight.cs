/*
 * Lays out the bag as 4 * 30 = 120 cells beside the warehouse, with goods and capacity read from
 * GoodsMode, whose changes redraw it without scrolling back. A click on an item sends nothing from
 * here: the cell goes to WarehouseTipeView, which makes the request.
 */
namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>The bag beside the warehouse. A click offers to store an item.</summary>
public sealed class WarehouseRight : BagBaseView<WarehouseRight>
{
    public bool isSaveMode = true;

    public override int PageItemNum => 30;
    public override int PageNumMax => 4;
    public override Dictionary<int, PGoods> GoodsDic => GoodsMode.Instance.GetPGoodsByCategory(GoodsMode.BagCategory.All);
    public override int Capacity => GoodsMode.Instance.capacity;

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, UpdateGoodsHandler);

    void UpdateGoodsHandler(object sender, int code)
    {
        if (code is GoodsMode.UPDATE_GOODS or GoodsMode.UPDATE_BAG_COUNT) UpdateRecentAchievements(false);
    }

    public void ChangeSaveMode(bool flag)
    {
        isSaveMode = flag;
        UpdateGoodsInfo();
    }

    protected override void OnSortBtnClick(SceneObject button) => GoodsControl.Instance.ReqSort(GoodsMode.GOODS_REPOS);

    protected override void OnItemClick(BagItemView cell)
    {
        // While a move waits for its answer, a click on an item does nothing, but locked cells can
        // still be opened.
        if (cell.isLock) GoodsControl.Instance.ReqUnLockBag(cell.pos);
        else if (cell.pGoods != null && WarehouseMode.Instance.canMove) WarehouseTipeView.Instance.OpenTheView(cell);
    }
}
