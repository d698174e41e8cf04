/*
 * Lets the player buy a number of pieces of one shop offer. Callers start with InitOpenView, which
 * finds the offer and its limit before it opens the window; UpdateInfo then fills the window and
 * asks for a count of 1. The count is set through CurBuyCount, which keeps stepper and total price
 * in step. onBuy checks that total and hands the order to MallMode.
 */
namespace Realm.Game.Modules.HangUp.Offline;

/// <summary>Buys some of one offer of the shop without going there.</summary>
public sealed class OffHookQuickBuyView : BaseView<OffHookQuickBuyView>
{
    const int Unlimited = 999;

    public override string url => "UI/OffHook/OffHookQuickBuyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("close")]                       Button close;
    [Child("info/item")]                   ItemContainer item;
    [Child("info/itemName")]               UILabel itemName;
    [Child("info/itemPrice")]              MoneyLabel itemPrice;
    [Child("info/numSelect")]              CountStepper numSelect;
    [Child("info/numSelect/btn_decrease")] Button btn_decrease;
    [Child("info/numSelect/btn_increase")] Button btn_increase;
    [Child("info/numSelect/btn_max")]      Button btn_max;
    [Child("info/price")]                  Cost price;
    [Child("info/btn_buy")]                Button btn_buy;

    uint goodsID;
    /// <summary>
    /// InitOpenView replaces this before it opens the window; the empty offer only keeps the field
    /// from being null.
    /// </summary>
    PLimitGoods limitGoods = new();
    byte PageType = MallMode.ForVip;
    int curCanUseMaxCount = Unlimited;

    /// <summary>A count beyond the limits is ignored.</summary>
    public int CurBuyCount
    {
        get => numSelect.Value;
        set
        {
            if (value < 1 || value > curCanUseMaxCount) return;
            numSelect.Show(value, curCanUseMaxCount);
            // The cast comes before the product, so a large total is worked out in 64 bits; 3
            // pieces at 30 show 90.
            price.Show(VoUtils.GetMoneyId(limitGoods.moneyType), (ulong)limitGoods.price * (uint)value);
        }
    }

    /// <summary>
    /// An offer that isn't found only gives a message. One for VIPs also closes the window, which
    /// may still show another item.
    /// </summary>
    public void InitOpenView(uint goodsID)
    {
        var offer = MallMode.Instance.GetLimitGoodsFromAll(goodsID, true);
        if (offer == null) MessageManager.Show(Word("OffHookQuickBuyView_200"));
        else if (offer.saleType == MallMode.ForVip)
        {
            MessageManager.Show(Word("OffHookQuickBuyView_300"));
            CloseView();
        }
        else
        {
            (this.goodsID, limitGoods, PageType) = (goodsID, offer, offer.saleType);
            // With a sum of 0 the stepper stops at 999. Otherwise count is the limit: sum 10 and
            // count 3 allow 3.
            curCanUseMaxCount = offer.sum != 0 ? (int)Math.Min(offer.count, int.MaxValue) : Unlimited;
            OpenView();
        }
    }

    public override void Init()
    {
        (close.onClick, btn_buy.onClick, numSelect.onChange) = (OnClickClose, onBuy, count => CurBuyCount = count);
        (btn_decrease.onClick, btn_increase.onClick, btn_max.onClick) = (onDecreaseCount, onIncreaseCount, MaxOnClick);
        (btn_decrease.onPress, btn_increase.onPress) = (ReductionNum, AddNum);
    }

    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateInfo()
    {
        item.Show(goodsID);
        itemName.text = BaseDataMgr.instance.getGoodsVo(goodsID) is { } vo ? ColorUtils.GetGoodsColorName(vo) : "";
        itemPrice.Show(VoUtils.GetMoneyId(limitGoods.moneyType), limitGoods.price);
        btn_max.Owner.Active = limitGoods.saleType != MallMode.AlwaysOnSale;
        // Goes through the setter, which also writes the total price for one piece.
        CurBuyCount = 1;
    }

    public void onDecreaseCount(SceneObject go) => numSelect.Tap(-1);
    public void onIncreaseCount(SceneObject go) => numSelect.Tap(1);
    public void ReductionNum(SceneObject obj, bool state) => numSelect.Hold(state, -1);
    public void AddNum(SceneObject obj, bool state) => numSelect.Hold(state, 1);
    public void MaxOnClick(SceneObject go) => numSelect.ChooseAll();

    public void onBuy(SceneObject go)
    {
        // If the check on the total fails, nothing is ordered and the window stays open.
        if (!price.Check()) return;
        MallMode.Instance.ApplyBuyGoods(PageType, limitGoods.id, (uint)CurBuyCount);
        CloseView();
    }

    public override void OnReturn() => btn_buy.PressByKey();
}
