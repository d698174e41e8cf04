namespace Realm.Game.Modules.Shop.Windows;

/// <summary>One offer of the shop, beside the page that lists it: how many, what they cost, and the button that buys them.</summary>
public sealed partial class MallPuyView : BaseView<MallPuyView>
{
    const int MostAtOnce = 999, NoEnd = -1;
    /// <summary>A second click within this time is taken for a slip of the finger.</summary>
    const double BuyPause = 0.5;
    const int BesideGift = 60;
    /// <summary>The pad of digits leaves the count in sight.</summary>
    internal static readonly Vector3 AboveField = new(0, 146, 0);

    public override bool IsLazyUI => true;

    [Child("window/item")]              ItemContainer item;
    [Child("window/name")]              UILabel name;
    [Child("window/desc")]              UIScrollView desc;
    [Child("window/desc/Label")]        UILabel descText;
    [Child("window/limit")]             SceneObject limit;
    [Child("window/limit/limit")]       UILabel limitCount;
    [Child("window/limit/limitPrefix")] UILabel limitPrefix;
    [Child("window/timeLeft")]          SceneObject timeLeft;
    [Child("window/timeLeft/timeLeft")] UILabel timeText;
    [Child("window/need")]              Button need;
    [Child("window/need/value")]        UILabel needValue;
    [Child("window/need/icon")]         UISprite needIcon;
    [Child("window/num")]               CountStepper stepper;
    [Child("window/num/diban")]         Button diban;
    [Child("window/num/input")]         UILabel input;
    [Child("window/btn_buy")]           Button btn_buy;
    [Child("window/btnGift")]           Button btnGift;
    [Child("window/vipTip")]            UILabel vipTip;
    [Child("window/modelpreview")]      SceneObject modelpreview;
    [Child("window/labelpreview")]      SceneObject labelpreview;
    [Child("window/labelpreview/name")] UILabel previewName;

    public PLimitGoods? plGoods;
    byte openType = 1;
    /// <summary>When the offer ends, while that is counted down.</summary>
    int endTimeStamp = NoEnd;
    double time, btn_cd;
    bool isShowPreview, isDisPlay, isColorChange;
    uint disPlayId;
    /// <summary>Few players ever see it, so it is made for the first present.</summary>
    MallGiftView? giftView;
    /// <summary>The lot that is bought out in place of an offer.</summary>
    public AuctionItemView? auction;

    PLimitGoods Offer => plGoods!;
    uint MoneyId => VoUtils.GetMoneyId(Offer.moneyType);
    bool IsLimited => Offer.sum != 0 && Offer.count != MallMode.Unlimited;
    bool IsAuction => openType == (byte)MallShopView.OpenType.PaiMai;
    /// <summary>Players below the VIP level of such an offer look at one.</summary>
    bool IsVipLocked => Offer.saleType == MallMode.ForVip && MeVo.instance.vip < Offer.vipLimit;
    /// <summary>Nothing is left of a limited offer that is sold out.</summary>
    int Most => (int)Math.Min(IsVipLocked || IsAuction ? 1u : MostAtOnce, IsLimited ? Offer.count : MostAtOnce);

    /// <summary>It stands in the shop: asked for from elsewhere, it comes with it.</summary>
    public void OpenView(PLimitGoods plGoods, byte openType)
    {
        if (!MallShopView.Instance.IsOpened && plGoods.items is [var goods, ..])
        {
            MallShopView.Instance.OpenView((MallShopView.OpenType)MallMode.Instance.GetLimitGoddsPage(goods.id), goods.id);
            return;
        }
        (this.plGoods, this.openType, endTimeStamp) = (plGoods, openType, (int)plGoods.endTime);
        OpenView();
    }

    /// <summary>How many are to be bought. It keeps to what can be had, and shows the price of all.</summary>
    public int BuyNum
    {
        get => stepper.Value;
        set
        {
            stepper.Show(value, Most, Math.Min(1, Most));
            ShowCount();
        }
    }

    public override void Init()
    {
        // The panel of an earlier layout.
        giftView = null;
        btnGift.Owner.Active = modelpreview.Active = labelpreview.Active = false;
        stepper.onChange = _ => ShowCount();
        stepper.onRefused = CountRefused;
        diban.onClick = OpenKeyBoard;
        btn_buy.onClick = OnBuy;
        btnGift.onClick = OnGift;
        need.onClick = _ => ShowSources();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MallMode.Instance, OfferUpdated);
        Listen(RoleMode.Instance, DataUpdated);
    }

    // ---- the count and its price

    void ShowCount()
    {
        input.text = IsLimited ? $"{BuyNum}/{Offer.count}" : $"{BuyNum}";
        needIcon.SetItemIcon(VoUtils.GetMoneyIcon(Offer.moneyType));
        uint count = (uint)Math.Max(1, BuyNum);
        needValue.text = MallMode.IsLocked(Offer) ? "?????" : (MallMode.CanPay(Offer, count) ? "" : "[ff0000]") + $"{(ulong)Offer.price * count:#,0}";
    }

    void CountRefused(int wanted)
    {
        if (wanted > BuyNum && IsVipLocked) MessageManager.Show(Word("MallPuyView_400", Offer.vipLimit));
    }

    void OpenKeyBoard(SceneObject go) => KeyBoardView.Instance.OpenView($"{BuyNum}", go, AboveField, stepper.Write);

    // ---- buying

    void OnBuy(SceneObject go)
    {
        if (Platform.Clocks.Game < btn_cd) return;
        PauseBuying();
        if (IsAuction) BuyLot();
        else if (MallMode.CanPay(Offer, (uint)BuyNum)) MallMode.Instance.ApplyBuyGoods(openType, Offer.id, (uint)BuyNum);
        else ShowSources();
    }

    /// <summary>Also after a present: its panel goes, and this button lies where its own was.</summary>
    internal void PauseBuying() => btn_cd = Platform.Clocks.Game + BuyPause;

    void BuyLot()
    {
        if (auction?.Data is not { } lot) return;
        AuctionMode.Instance.buyGoodsId = lot.goodsId;
        AuctionControl.Instance.Buy(lot.id, 1);
    }

    void ShowSources()
    {
        if (plGoods != null) GoodsGuideToGetView.Instance.OpenTheView(MoneyId);
    }

    void OnGift(SceneObject go)
    {
        if (!MallMode.Instance.CanGif) MessageManager.Show(Word("MallPuyView_300"));
        else (giftView ??= new(FindChild("window/gift")!)).OpenView(Offer, openType);
    }

    public override void OnReturn()
    {
        if (btn_buy.Owner.Active) btn_buy.PressByKey();
    }

    /// <summary>What is left of the offer has changed; the count stays as the player has set it.</summary>
    void OfferUpdated(object sender, int code, object? param)
    {
        if (code != MallMode.UPDATE_BUY_INFO || param is not PLimitGoods changed || changed.id != plGoods?.id) return;
        btn_buy.isEnabled = !MallMode.IsSoldOut(changed);
        ShowLimit(Word(changed.saleType == MallMode.ForEver ? "MallPuyView_1100" : "MallPuyView_1200"), ShopWords.Left(changed));
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == RoleMode.UPDATE_FORTUNE && plGoods != null) ShowCount();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        giftView?.CloseView();
        LabelColorAutoChangeUtils.Instance.Remove(previewName);
        base.HandleBeforeCloseView();
    }
}
