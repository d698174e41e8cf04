/*
 * Runs the window that offers a player's goods in one of three modes: On, Off and OnAgain. Open
 * stores the goods and the mode, and HandleAfterOpenView works out the table row, the size of the
 * stack and the currency from them. The market prices come on their own through update, which may
 * run before the controls exist; they wait in market until they can be shown. Count and price meet
 * in ShowTotal, and onBtnOK compares the written price with that of the table before it goes on.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>Sells goods at a price that the player writes, beside what others ask for. Only the price of the table is accepted.</summary>
public sealed class AuctionSellView : BaseView<AuctionSellView>
{
    const uint UsualTax = 20;
    const string StallFee = "5,000";
    const float ButtonHeight = -167.5f;

    public override string url => "UI/Auction/AuctionSellView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("")]                  CountStepper stepper;
    [Child("count")]             UILabel labelCount;
    [Child("priceMin")]          UILabel labelPMin;
    [Child("priceMin/type")]     UISprite minIcon;
    [Child("priceMax")]          UILabel labelPMax;
    [Child("priceMax/type")]     UISprite maxIcon;
    [Child("priceAverage")]      UILabel labelPAverage;
    [Child("priceAverage/type")] UISprite averageIcon;
    [Child("priceStall")]        UILabel labelPStall;
    [Child("priceStall/type")]   UISprite stallIcon;
    [Child("bg/icon")]           UISprite totalIcon;
    [Child("bg/price/icon")]     UISprite priceIcon;
    [Child("name")]              UILabel labName;
    [Child("tax")]               UILabel tax;
    [Child("totalPrice")]        UILabel lab_totalPrice;
    [Child("priceSell")]         UIInput inputPSell;
    [Child("icon")]              ItemContainer item;
    [Child("btnOK")]             Button btnOK;
    [Child("btnOff")]            Button btnOff;
    [Child("close")]             Button btnCancel;
    [Child("rule")]              Button rule;
    [Child("mask")]              Button mask;

    SysAuctionVo? CurVo;
    PGoods p = new();
    uint goodsId, id, price;
    AuctionMode.Opr opr;
    int bagCount;
    /// <summary>
    /// The last prices given to update, or null until some come. HandleAfterOpenView replays them
    /// if they arrived too early to be shown.
    /// </summary>
    SellVo? market;

    public uint num
    {
        get => (uint)stepper.Value;
        set
        {
            // With 5 in the bag, 1 to 5 are taken and 6 goes to Refuse. Larger values are cut to
            // int.MaxValue on the way, since a plain cast could make them negative and bring up
            // the message for too few.
            if (value >= 1 && value <= bagCount)
            {
                stepper.Show((int)value, bagCount);
                ShowTotal();
            }
            else Refuse((int)Math.Min(value, int.MaxValue));
        }
    }

    /// <summary>
    /// The fields are set before base.OpenView because HandleAfterOpenView reads them. Clearing
    /// market keeps the prices of earlier goods from being replayed, so update has to come after
    /// this call. The base method is named outright, as the override below does nothing.
    /// </summary>
    public void Open(uint goodsId, uint id, PGoods p, AuctionMode.Opr opr, uint price)
    {
        (this.goodsId, this.id, this.p, this.opr, this.price) = (goodsId, id, p, opr, price);
        market = null;
        base.OpenView();
    }

    /// <summary>It needs goods: only <see cref="Open"/> leads in.</summary>
    public override void OpenView() { }

    public override void Init()
    {
        (stepper.onChange, stepper.onRefused) = (_ => ShowTotal(), Refuse);
        (inputPSell.filter, inputPSell.onChange) = (char.IsAsciiDigit, _ => onInput());
        (btnOK.onClick, btnOff.onClick, btnCancel.onClick, mask.onClick) = (onBtnOK, onBtnOff, onBtnCancel, onBtnCancel);
        rule.onClick = _ => ConfirmMgr.Instance.ShowOkAlert(Word("AuctionSellView_100"), ConfirmCommands.OK);
    }

    public override void HandleAfterOpenView()
    {
        CurVo = LotPrices.RowOf(goodsId);
        // Has to be known before num is set further down, which checks against it. Equipment
        // counts as one piece whatever the stack says. With a count of 0, setting num to 1 changes
        // nothing and shows no message.
        bagCount = GoodsConst.IsEquip(goodsId) ? 1 : p.count;
        uint money = AuctionMode.GetMoneyType(CurVo?.is_pearl == true);
        foreach (var icon in (ReadOnlySpan<UISprite>)[minIcon, maxIcon, averageIcon, totalIcon, priceIcon]) LotPrices.ShowMoney(icon, money);
        LotPrices.ShowMoney(stallIcon, GoodsConst.GOLD_GOODS_ID);
        item.Show(goodsId);
        labName.text = GoodsConst.GetItemName(goodsId, true);
        setBtnLabel(opr);
        UpdateTax();
        num = 1;
        if (market != null) update(market);
    }

    /// <summary>What others ask for such goods, and the price from which the player starts.</summary>
    public void update(SellVo vo)
    {
        market = vo;
        if (!isInited) return;
        (labelCount.text, labelPMin.text) = (vo.num.ToString(), vo.minPrice.ToString("N0"));
        (labelPMax.text, labelPAverage.text) = (vo.maxPrice.ToString("N0"), vo.avePrice.ToString("N0"));
        // On starts from the table price, or from 0 without a row; the other two start from the
        // price that Open was given. Only Off locks the field.
        switch (opr)
        {
            case AuctionMode.Opr.On: Write(CurVo?.price ?? 0, mayChange: true); break;
            case AuctionMode.Opr.Off: Write(price, mayChange: false); break;
            case AuctionMode.Opr.OnAgain: Write(price, mayChange: true); break;
        }
        updatePriceStall();
    }

    void Write(uint unitPrice, bool mayChange)
    {
        inputPSell.value = unitPrice.ToString();
        inputPSell.Owner.Get<UICollider>()?.Enabled = mayChange;
        ShowTotal();
    }

    public void UpdateTax()
    {
        string? right = BaseDataMgr.instance.GetGrowFreeTime(VIPModel.Instance.vipLevel, LotPrices.TaxRight)?.value;
        // The rate is in parts of ten thousand, so 1500 is shown as 15, and 1550 too, because the
        // division drops the rest. Without an entry that reads as a number, UsualTax is shown.
        tax.text = Word("AuctionSellView_1300", uint.TryParse(right, out uint rate) ? rate / 100 : UsualTax);
    }

    public void setBtnLabel(AuctionMode.Opr opr)
    {
        // Set on each call, since an earlier OnAgain may have moved the button aside. In that mode
        // the two buttons stand 70 to either side of this middle, at 70 and 210.
        btnOK.Owner.LocalPosition = new(140, ButtonHeight, 0);
        btnOff.SetActive(opr == AuctionMode.Opr.OnAgain);
        switch (opr)
        {
            case AuctionMode.Opr.On: btnOK.text = Word("AuctionSellView_200"); break;
            case AuctionMode.Opr.Off: btnOK.text = Word("AuctionSellView_400"); break;
            case AuctionMode.Opr.OnAgain:
                btnOK.text = Word("AuctionSellView_600");
                btnOK.Owner.LocalPosition = new(210, ButtonHeight, 0);
                btnOff.Owner.LocalPosition = new(70, ButtonHeight, 0);
                break;
        }
    }

    // ---- numbers

    uint? Written => uint.TryParse(inputPSell.value, out uint written) ? written : null;

    void onInput()
    {
        if (inputPSell.value.Length == 0) labelPStall.text = "0";
        else updatePriceStall();
        ShowTotal();
    }

    void updatePriceStall() => labelPStall.text = StallFee;
    /// <summary>
    /// Widened before multiplying: 2 pieces at 3,000,000,000 make 6,000,000,000, more than a uint
    /// holds. A price that is empty or too large for a uint counts as 0.
    /// </summary>
    void ShowTotal() => lab_totalPrice.text = ((ulong)(Written ?? 0) * num).ToString("N0");

    /// <summary>
    /// Both num and the stepper lead here. With 5 in the bag, 6 brings the first message and 0 the
    /// second.
    /// </summary>
    void Refuse(int wanted)
    {
        if (bagCount != 0 && wanted > bagCount) MessageManager.Show(Word("AuctionSellView_1000"));
        else if (wanted <= 0) MessageManager.Show(Word("AuctionSellView_1100"));
    }

    // ---- clicks

    void onBtnOK(SceneObject go)
    {
        uint asked = CurVo?.price ?? 0;
        // Off skips the check, as its price is locked. With 500 in the table, 600 gets the first
        // message and 400 the second. An empty field is null, which is never greater, so it gets
        // the second as well, even where the table has no price.
        if (opr != AuctionMode.Opr.Off && Written != asked)
        {
            MessageManager.Show(Word(Written > asked ? "AuctionSellView_900" : "AuctionSellView_800", asked));
            return;
        }
        if (opr == AuctionMode.Opr.On) AuctionSellTipsView.Instance.Open(p.goodsId, p.id, p, AuctionMode.Opr.On, true);
        CloseView();
    }

    void onBtnOff(SceneObject go) => CloseView();
    void onBtnCancel(SceneObject go) => CloseView();

    public override void OnReturn() => btnOK.PressByKey();
}
