/*
 * Lets the player choose how many of one gift to buy, and sends the purchase. GratiaGiftShopView
 * supplies its scene object and registers it as a sub view. OpenView with a gift's row sets cfg
 * and a count of 1, then the price and the card are drawn; the buttons move the count through
 * Change, and buying checks stock, then money. Stock, cost and the means to pay are worked out
 * anew at each read, so they follow the server's list and the bag.
 */
namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>Buys several of a gift that costs diamonds at once. It stands in the gift shop.</summary>
public sealed class GGS_BatchBuyView : BaseView<GGS_BatchBuyView>
{
    const int Many = 10;
    const string TooMuch = "[ff0000]", Enough = "[25a750]";

    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("mask")]                            Button mask;
    [Child("root/item")]                       SceneObject card;
    [Child("root/item/bg/lab_times")]          UILabel lab_times;
    [Child("root/go_buy/num/lab_num")]         UILabel lab_num;
    [Child("root/go_buy/num/btn_reduce")]      Button btn_reduce;
    [Child("root/go_buy/num/btn_batch_add")]   Button btn_batch_add;
    [Child("root/go_buy/num/btn_add")]         Button btn_add;
    [Child("root/go_buy/num/btn_batch_reduce")] Button btn_batch_reduce;
    [Child("root/go_buy/btn_buy")]             Button btn_buy;
    [Child("root/lab_cost_title/sp_cost")]     UISprite sp_cost;
    [Child("root/lab_cost_title/lab_cost")]    UILabel lab_cost;

    SysGiftVo? cfg;
    int curNum = 1;
    SysPriceVo? priceVo;

    /// <summary>Each list of the server brings new records.</summary>
    POpenServerGift? serverGift => cfg == null ? null : GratiaGiftShopMode.Instance.getServerGiftByIdAndType(cfg);
    /// <summary>
    /// A gift missing from the list counts as 0 left. The cap exists because the count is sent as a
    /// ushort: 70000 left gives 65535.
    /// </summary>
    int Most => (int)Math.Min(serverGift?.remainTimes ?? 0, ushort.MaxValue);
    uint MoneyId => VoUtils.GetMoneyId((uint)(priceVo?.money ?? 0));
    /// <summary>
    /// Widened before multiplying, so a large count cannot overflow an int. 3 pieces at 50 cost
    /// 150; without a price entry the cost is 0.
    /// </summary>
    ulong Cost => (ulong)curNum * (priceVo?.diam is [var price, ..] ? price : 0);
    bool CanPay => (ulong)GoodsMode.Instance.getGoodsCountInBag(MoneyId) >= Cost;

    /// <param name="param">The gift's row.</param>
    public override void OpenView(object? param)
    {
        (cfg, curNum) = (param as SysGiftVo, 1);
        OpenView();
    }

    /// <summary>
    /// Closing clears cfg, so the window opens only after OpenView has been given a gift's row.
    /// </summary>
    public override bool CheckOpen() => cfg != null && base.CheckOpen();

    public override void Init()
    {
        gameObject!.ClosesOnEscape(CloseView, btn_buy.PressByKey);
        mask.onClick = OnClickClose;
        btn_buy.onClick = OnBuyBtnClick;
        (btn_reduce.onClick, btn_batch_reduce.onClick) = (OnReduceBtnClick, OnBatchReduceBtnClick);
        (btn_add.onClick, btn_batch_add.onClick) = (OnAddBtnClick, OnBatchAddBtnClick);
    }

    public override void RegisterUpdateHandler() => Listen(CMessageModel.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        // A change of money can turn the cost from too much to affordable, or back.
        if (code == CMessageModel.UPDATE_HERO_MONEY_CHANGED) ShowNum();
    }

    public override void HandleAfterOpenView()
    {
        // Comes before ShowNum, which needs the price loaded here; otherwise the cost would use
        // the price of the gift shown before.
        ShowItemInfo();
        ShowNum();
    }

    void ShowItemInfo()
    {
        if (cfg == null) return;
        priceVo = BaseDataMgr.instance.GetDataById<SysPriceVo>(cfg.price);
        var shown = card.GetOrAdd<MultiGiftItem>();
        // The card outlives an opening, so it is set up only once.
        if (!shown.IsInitial) shown.Init();
        shown.UpdateData(cfg);
        lab_times.text = Word("GGS_BatchBuyView_100", serverGift?.remainTimes ?? 0, cfg.frequency);
        sp_cost.SetItemIcon(VoUtils.GetMoneyIcon((uint)(priceVo?.money ?? 0)));
    }

    void ShowNum() => (lab_num.text, lab_cost.text) = ($"{curNum}", (CanPay ? Enough : TooMuch) + Cost);

    // ---- buttons

    void OnReduceBtnClick(SceneObject go) => Change(-1, Word("GGS_BatchBuyView_300"));
    void OnBatchReduceBtnClick(SceneObject go) => Change(-Many, Word("GGS_BatchBuyView_400"));
    void OnAddBtnClick(SceneObject go) => Change(1, Word("GGS_BatchBuyView_500"));
    void OnBatchAddBtnClick(SceneObject go) => Change(Many, Word("GGS_BatchBuyView_600"));

    /// <param name="refusal">What is said when the count cannot go any further.</param>
    void Change(int by, string refusal)
    {
        // The upper bound is at least 1, since Clamp throws when it lies below the lower one. With
        // 7 left, adding 10 to 1 gives 7, and a further press changes nothing and brings the
        // refusal.
        int wanted = Math.Clamp(curNum + by, 1, Math.Max(1, Most));
        if (wanted == curNum) MessageManager.Show(refusal);
        curNum = wanted;
        ShowNum();
    }

    void OnBuyBtnClick(SceneObject go)
    {
        if (cfg == null) return;
        // The stock may have shrunk since the count was chosen, and with 0 left the count is still
        // 1.
        if (Most < curNum) MessageManager.Show(Word("GGS_BatchBuyView_200"));
        else if (!CanPay) GoodsGuideToGetView.Instance.OpenTheView(MoneyId);
        else
        {
            // Sent before closing, which clears cfg. The check above keeps the count within a
            // ushort.
            GratiaGiftShopControl.Instance.Sen_29_142((uint)cfg.id, (uint)cfg.type, (ushort)curNum);
            CloseView();
        }
    }

    public override void HandleBeforeCloseView()
    {
        cfg = null;
        base.HandleBeforeCloseView();
    }
}
