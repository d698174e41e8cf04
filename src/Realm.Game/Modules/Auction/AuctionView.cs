namespace Realm.Game.Modules.Auction;

/// <summary>The auction house: the market, the player's stall, the auction of the guild, what the player follows and bids for.</summary>
public sealed class AuctionView : BaseView<AuctionView>
{
    const float ShiftedBy = 20;

    public override string url => "UI/Mall/AuctionView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.Auction;

    [Child("menu/0")]     UIToggle toggleBuy;
    [Child("menu/1")]     UIToggle toggleSell;
    [Child("menu/2")]     UIToggle toggleBuyAdvance;
    [Child("menu/3")]     UIToggle toggleFocus;
    [Child("menu/4")]     UIToggle toggleMyBuy;

    Action? closeCallBack;
    /// <summary>The way in that was taken last. The market takes it for a type when it is first shown.</summary>
    int typeBuyIndex = 1;
    ulong buyGoodsId;
    bool Isinit = true;

    /// <param name="typeIndex">The id of a way in, which names the page.</param>
    /// <param name="goodsId">A stack of the bag to sell, a lot, or goods to look for; 0 is none.</param>
    public void OpenAuctionView(int typeIndex, ulong goodsId)
    {
        (typeBuyIndex, buyGoodsId) = (typeIndex, goodsId);
        OpenView();
    }

    public void OpenView(Action closeCallBack)
    {
        this.closeCallBack = closeCallBack;
        OpenView();
    }

    public override void Init()
    {
        Add(SubMyAuctionView.Instance, "myAuctionView");
        Add(SubAuctionView.Instance, "auctionView");
        Add(SubSellView.Instance, "boothView");
        Add(SubGuildAuctionView.Instance, "guildAuctionView");
        Add(SubFocusOnView.Instance, "focusOnView");
        foreach (var tab in Tabs) tab.onChange = OnChangeTag;
        gameObject!.LocalPosition += new Vector3(ShiftedBy, 0, 0);
    }

    UIToggle[] Tabs => [toggleBuy, toggleSell, toggleBuyAdvance, toggleFocus, toggleMyBuy];

    void Add<T>(BaseView<T> page, string path) where T : class, new()
    {
        page.gameObject = FindChild(path);
        SetSubViewInfo(page, UISubViewGroupType.None);
    }

    public override bool CheckOpen() => OpenLevelLimitManager.CheckOpenState(Function.Auction);

    public override void OnClickClose(object? go)
    {
        var call = closeCallBack;
        base.OnClickClose(go);
        call?.Invoke();
    }

    public override void HandleAfterOpenView()
    {
        var tab = typeBuyIndex switch
        {
            Function.AuctionPage5 => toggleSell,
            Function.AuctionPage4 => toggleMyBuy,
            Function.Auction => toggleBuyAdvance,
            _ => toggleBuy,
        };
        tab.ForceOn();
        SoundMgr.Instance.PlayUIAudio(SoundId.Sound_Auction, 0, false);
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // The next opening opens its page anew.
        foreach (var tab in Tabs) tab.Set(false, notify: false);
        SoundMgr.Instance.Stop(SoundId.Sound_Auction);
        closeCallBack = null;
    }

    /// <summary>Begins anew: the next opening makes the window and its pages again.</summary>
    public void Forget()
    {
        Clear();
        Destroy();
        DestoryHelp();
    }

    void OnChangeTag(bool state)
    {
        var tab = UIToggle.current;
        if (tab == toggleBuy) SwitchMarket(state);
        else if (tab == toggleSell) Switch(SubSellView.Instance, state, SubSellView.Instance.OpenViewById);
        else if (tab == toggleMyBuy) Switch(SubMyAuctionView.Instance, state, SubMyAuctionView.Instance.OpenViewById);
        else if (tab == toggleBuyAdvance) Switch(SubGuildAuctionView.Instance, state, _ => SubGuildAuctionView.Instance.OpenView());
        else if (tab == toggleFocus) Switch(SubFocusOnView.Instance, state, _ => SubFocusOnView.Instance.OpenView());
    }

    void Switch(IView page, bool on, Action<ulong> open)
    {
        if (!on)
        {
            page.CloseView();
            return;
        }
        ulong goods = buyGoodsId;
        buyGoodsId = 0;
        open(goods);
    }

    void SwitchMarket(bool on)
    {
        var market = SubAuctionView.Instance;
        Switch(market, on, goods =>
        {
            int type = Isinit ? typeBuyIndex : market.curType;
            Isinit = false;
            if (type > market.typeInfo.Count - 2 && type != AuctionTypes.Treasures) type = 1;
            market.OpenView(type, goods);
        });
    }
}
