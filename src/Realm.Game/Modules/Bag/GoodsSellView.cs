/*
 * Lets the player choose how much of GoodsView's current goods to sell, shows what it brings, and
 * sends the order. Opening fills the labels and the stepper, each step works out the total again,
 * and the button checks the amount once more before it sends and closes. The record is not kept
 * here but read from GoodsView at each use, so it can change or be gone while the window is open.
 */
namespace Realm.Game.Modules.Bag;

/// <summary>How many of the bag's chosen item the player wants to sell, and for how much.</summary>
public sealed class GoodsSellView : BaseView<GoodsSellView>
{
    public override string url => "UI/Bag/GoodsSellView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("background/item")]          ItemContainer item;
    [Child("background/lblGoodsName")]  UILabel lblGoodsName;
    [Child("background/lblGoodsCount")] UILabel lblGoodsCount;
    [Child("background/price")]         MoneyLabel price;
    [Child("background/total")]         MoneyLabel total;
    [Child("sell_count")]               CountStepper sellCount;
    [Child("btn_sell")]                 Button btn_sell;

    int currentSellCount => sellCount.Value;

    static PGoods? Goods => GoodsView.Instance.currentGoods;
    /// <summary>
    /// Without goods or without a table row the price is 0. The sum is worked out in ulong because
    /// it can outgrow uint: 100000 times 50000 is 5000000000.
    /// </summary>
    static ulong Price => Goods is { } goods ? (ulong)(BaseDataMgr.instance.getGoodsVo(goods.goodsId)?.price ?? 0) : 0;

    public override void Init()
    {
        sellCount.onChange = _ => updateSellCount();
        btn_sell.onClick = onSellClicked;
    }

    public override void HandleAfterOpenView()
    {
        if (Goods is { } goods) showGoodsDetail(goods);
    }

    public void showGoodsDetail(PGoods goods)
    {
        lblGoodsName.text = GoodsConst.GetItemName(goods.goodsId, true);
        lblGoodsCount.text = goods.count > 1 ? Word("GoodsSellView_100", goods.count) : "";
        item.setTipsActive(false);
        item.Show(goods);
        item.setItemCount(1);
        price.Show(GoodsConst.GOLD_GOODS_ID, Price);
        // A single piece leaves nothing to choose, so the stepper is hidden. It is still set to 1,
        // since the total and the sale read their amount from it.
        sellCount.Owner.Active = goods.count > 1;
        sellCount.Show(1, max: goods.count);
        updateSellCount();
    }

    public void updateSellCount()
    {
        if (total.Alive()) total.Show(GoodsConst.GOLD_GOODS_ID, Price * (ulong)currentSellCount);
    }

    public override void OnReturn() => btn_sell.PressByKey();

    void onSellClicked(SceneObject sender)
    {
        // The stack may have shrunk since the stepper got its limit. With 10 chosen and 6 left,
        // nothing is sent and the window stays open.
        if (Goods is not { } goods || currentSellCount > goods.count) return;
        Sell(goods.id, (ushort)currentSellCount);
        CloseView();
    }

    public static void Sell(uint id, ushort count) => Send(Module_5.write_5_5(id, count));
}
