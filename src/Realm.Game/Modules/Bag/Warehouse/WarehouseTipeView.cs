/*
 * Shows an item of the bag with its description and stores it on request. OpenTheView remembers
 * the goods and the time of the click; a second click that is quick enough leads to Store, whether
 * it lands on the cell again or on the mask, and so does the use button at any time. Store looks
 * the item up once more, sends it to the current page and closes the window.
 */
namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>Offers to store an item. A second click soon after the first stores it at once.</summary>
public sealed class WarehouseTipeView : BaseView<WarehouseTipeView>
{
    const double DoubleClick = 0.4;

    public override string url => "UI/Warehouse/WarehouseTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ViewType viewType => ViewType.CityView;
    public override bool IsShowMoney => true;
    public override bool MoneyViewChangePosition => false;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("mask")]     Button mask;
    [Child("touxiang")] ItemContainer icon;
    [Child("name")]     UILabel lab_name;
    [Child("desc")]     UILabel lab_desc;
    [Child("use")]      Button btn_use;

    /// <summary>What lay in the cell when it was clicked; the cell may show something else by now.</summary>
    PGoods? goods;
    double time;

    /// <summary>
    /// With the first click at 10.0, one at 10.3 stores the item and one at 10.5 does not.
    /// </summary>
    bool IsSecondClick => Platform.Clocks.Game - time <= DoubleClick;

    public void OpenTheView(BagItemView cell)
    {
        // The second click was faster than the layout.
        if (IsOpened && goods == cell.pGoods && IsSecondClick) Store();
        else
        {
            (goods, time) = (cell.pGoods, Platform.Clocks.Game);
            OpenView();
        }
    }

    public override void Init() => (mask.onClick, btn_use.onClick) = (OnClickMask, OnClickUse);

    public override void HandleAfterOpenView()
    {
        uint goodsId = goods?.goodsId ?? 0;
        lab_name.text = GoodsConst.GetItemName(goodsId, true);
        // The item's own row comes first, then the equipment table; if neither has a text, the
        // label is emptied so that it does not keep the last one.
        lab_desc.text = ItemRules.RowOf(goods)?.desc ?? BaseDataMgr.instance.getEquipVo(goodsId)?.desc ?? "";
        icon.setTipsActive(false);
        icon.Show(goodsId, goods?.count ?? 0);
    }

    public override void OnReturn() => btn_use.PressByKey();

    void OnClickUse(SceneObject sender) => Store();

    void OnClickMask(SceneObject sender)
    {
        if (IsSecondClick) Store();
        else CloseView();
    }

    void Store()
    {
        // The item may have left the bag while the window stood open, so it is looked up again by
        // its id; if it is gone, the window only closes.
        if (goods != null && GoodsMode.Instance.GetPGoodsById(goods.id) != null)
            WarehouseControl.Instance.PutInWarehouse(WarehouseMode.Instance.curPage, goods.id);
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        TryRemoveMoneyView();
        base.HandleBeforeCloseView();
    }
}
