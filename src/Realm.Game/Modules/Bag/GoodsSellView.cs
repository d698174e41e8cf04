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
    [Child("background/price/lblPrice")] UILabel lblPrice;
    [Child("background/total/lblSellTotal")] UILabel lblSellTotal;
    [Child("sell_count")]               SceneObject sellCount;
    [Child("sell_count/Label")]         UILabel count;
    [Child("sell_count/btn_all")]       Button btn_all;
    [Child("sell_count/btn_add")]       Button btn_add;
    [Child("sell_count/btn_subtract")]  Button btn_subtract;
    [Child("btn_sell")]                 Button btn_sell;

    int currentSellCount = 1;

    static PGoods? Goods => GoodsView.Instance.currentGoods;
    static SysItemVo? Kind => Goods is { } goods ? BaseDataMgr.instance.getGoodsVo(goods.goodsId) : null;

    public override void Init()
    {
        btn_all.onClick = onAllClicked;
        btn_add.onClick = onAddSellValueClicked;
        btn_subtract.onClick = onSubtractSellValueClicked;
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
        item.initContainer().setTipsActive(false);
        item.setGoods(goods.goodsId, goods.id);
        item.updateGoodsSprite();
        item.setItemCount(1);
        sellCount.Active = goods.count > 1;
        lblPrice.text = Kind?.price.ToString() ?? "";
        currentSellCount = 1;
        updateSellCount();
    }

    public void updateSellCount()
    {
        if (!count.Alive() || Goods is not { } goods) return;
        count.text = $"{currentSellCount}/{goods.count}";
        lblSellTotal.text = ((long)(Kind?.price ?? 0) * currentSellCount).ToString("#,0");
    }

    void Choose(int number)
    {
        currentSellCount = Math.Clamp(number, 1, Math.Max(1, (int)(Goods?.count ?? 1)));
        updateSellCount();
    }

    public override void OnReturn() => btn_sell.PressByKey();

    void onAllClicked(SceneObject sender) => Choose(Goods?.count ?? 1);
    void onAddSellValueClicked(SceneObject sender) => Choose(currentSellCount + 1);
    void onSubtractSellValueClicked(SceneObject sender) => Choose(currentSellCount - 1);

    void onSellClicked(SceneObject sender)
    {
        if (Goods is not { } goods || currentSellCount == 0 || currentSellCount > goods.count) return;
        Sell(goods.id, (ushort)currentSellCount);
        CloseView();
    }

    public static void Sell(uint id, ushort count) => Send(Module_5.write_5_5(id, count));
}
