/*
 * Opens the shop at a wished tab, page or goods, and ties the windows inside it to its layout. The
 * ways in store the page, its tab and openGoodsId, then open the view. HandleAfterOpenView
 * replaces a tab that is still locked and forces on the toggle of the tab, from where the handlers
 * of tabs and pages lead on to MallView. Closing takes the inner windows along and puts the tab
 * back to its default, while the page stays stored.
 */
namespace Realm.Game.Modules.Shop.Windows;

/// <summary>The shop: four tabs, the pages of each, and beside the goods the dialog that sells them.</summary>
public sealed partial class MallShopView : BaseView<MallShopView>
{
    /// <summary>The pages, by the numbers under which the server lists them.</summary>
    public enum OpenType
    {
        /// <summary>
        /// The order counts: numbers run on from 1, so PaiMai is 10 and sale to must are 11 to 15.
        /// The openType setter tests that range, and the toggles of the mall tab are found by these
        /// numbers.
        /// </summary>
        Gift = 1, HotSell, BindDiamond, Credit, Vip_new, Charge, OutLook, Deed, ActivityGiftBag, PaiMai,
        sale, guard, skill, precious, must,
        shop_21 = 21, shop_22, shop_23, shop_24,
        Exp = 99,
    }

    public enum SaleType { Vip = 10 }

    public delegate void OpenShopViewCallBack();

    const uint MallTab = 1, PearlTab = 2, ReputationTab = 3, RechargeTab = 4;
    const string Music = "3029";
    /// <summary>Pages begin with all kinds of goods.</summary>
    const byte subType = 0;

    public override string url => "UI/Mall/MallShopView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => false;
    public override int panelID => Function.QuickBuy;

    [Child("bg/title_bg/title")]     UILabel title;
    [Child("toggles")]               UIGrid toggles;
    [Child("toggles/tog_mall")]      UIToggle tog_mall;
    [Child("toggles/tog_mall/hhhd")] RedDot mallDot;
    [Child("toggles/tog_pearl")]     UIToggle tog_pearl;
    [Child("toggles/tog_4")]         UIToggle tog_4;
    [Child("toggles/tog_Pay")]       UIToggle tog_Pay;
    [Child("toggles/tog_Pay/hhhd")]  RedDot payDot;
    [Child("function")]              SceneObject function;
    [Child("function/4/hhhd")]       RedDot creditDot;
    [Child("function2")]             SceneObject function2;
    [Child("function3")]             SceneObject function3;
    [Child("Limit")]                 SceneObject Limit;
    [Child("Limit/Icon")]            UISprite limitIcon;
    [Child("Limit/num")]             UILabel limitNum;

    /// <summary>The page that was asked for, and its tab.</summary>
    OpenType _openType = OpenType.Gift;
    /// <summary>
    /// Follows the page through the openType setter, except in InitOpenView and at closing, which
    /// set it alone. Tab and page can therefore differ, and OpenPage then takes the first page of
    /// the tab.
    /// </summary>
    uint m_type = PearlTab;
    /// <summary>The part of the recharge page that is to be shown.</summary>
    int m_ViewId;
    /// <summary>The goods that the page is to begin with.</summary>
    public uint openGoodsId;
    /// <summary>
    /// MallView calls it at each draw for as long as it is set, not just once.
    /// </summary>
    public OpenShopViewCallBack? openShopViewcallback;
    public bool isPushGoods;
    bool isTogInit;
    uint RepuCount => MallMode.MostReputation;

    /// <summary>
    /// Setting the page also picks its tab: skill is 13, between 11 and 15, and gives PearlTab;
    /// Charge is in neither range and gives MallTab. RechargeTab never comes from here.
    /// </summary>
    public OpenType openType
    {
        get => _openType;
        set
        {
            _openType = value;
            m_type = value switch
            {
                >= OpenType.sale and <= OpenType.must => PearlTab,
                >= OpenType.shop_21 and <= OpenType.shop_24 => ReputationTab,
                _ => MallTab,
            };
        }
    }

    static bool IsReduced => GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK;

    // ---- ways in

    public void OpenView(OpenType openType, StoreShopConst.StoreType _conversionViewOpenType)
    {
        this.openType = openType;
        OpenView();
    }

    /// <summary>Begins with these goods, on whichever page of the tab sells them.</summary>
    public void OpenView(OpenType type, uint goodsId)
    {
        // Set before the search, because this also sets m_type, the tab in which the goods are
        // looked for.
        openType = type;
        if (goodsId != 0) openType = MallMode.Instance.GetOpenTypeByGoodsId(goodsId, m_type, type);
        openGoodsId = goodsId;
        // Comes last, so that it overrules the page found for the goods.
        if (IsReduced) openType = OpenType.Gift;
        OpenView();
    }

    /// <param name="data">Nothing, the goods to begin with, or a list of which the first counts.</param>
    public void OpenView(OpenType type, object? data)
    {
        // An empty array, or data of another type, opens nothing.
        if (data == null) OpenView(type, StoreShopConst.StoreType.SHOPTYPE_ARENA);
        else if (data is uint goodsId) OpenView(type, goodsId);
        else if (data is uint[] and [var first, ..]) OpenView(type, first);
    }

    public void OpenView(OpenType openType, OpenShopViewCallBack callback)
    {
        this.openType = IsReduced ? OpenType.Gift : openType;
        OpenView();
        // Set after OpenView has returned, so draws made during the opening do not call it yet.
        openShopViewcallback = callback;
    }

    /// <summary>At the offer that the main screen points out.</summary>
    public void OpenPushGoods()
    {
        isPushGoods = true;
        var pushed = MallMode.Instance.GetLimitGoods(MallMode.Instance.PushGoodsPage, MallMode.Instance.PushGoodsID);
        // Without an offer or goods this is 0, which leaves the choice to MallView. The overload
        // called below does not touch the value, while the one that takes a goods id would
        // overwrite it.
        openGoodsId = pushed?.items is [var goods, ..] ? goods.id : 0;
        OpenView((OpenType)MallMode.Instance.PushGoodsPage, StoreShopConst.StoreType.SHOPTYPE_ARENA);
    }

    /// <param name="type">The tab, from 1 on; 4 is the recharge.</param>
    public void InitOpenView(uint type, int ViewId)
    {
        (m_ViewId, m_type) = (ViewId, type);
        // The tab was set past the openType setter because no page leads to tab 4. The page of an
        // earlier opening stays stored.
        OpenView();
    }

    // ---- opening

    public override void Init()
    {
        tog_mall.onChange = tog_pearl.onChange = tog_4.onChange = tog_Pay.onChange = StateChange;
        // Hidden toggles are included, since a panel may be inactive while its toggles are wired.
        foreach (var panel in (ReadOnlySpan<SceneObject>)[function, function2, function3])
            foreach (var page in panel.AllBelow<UIToggle>(includeInactive: true)) page.onChange = onToggleChange;
        payDot.Show(false);
        Limit.Active = false;
        // The inner windows get their nodes here, before a tab or page handler opens them.
        MallView.Instance.gameObject = FindChild("mall");
        FindChild("mall")!.Active = false;
        MallMainView.Instance.gameObject = FindChild("MallView");
        MallPuyView.Instance.gameObject = FindChild("buyMall");
        if (IsReduced)
        {
            // The toggles are named by page: Gift moves to the origin of the panel, while HotSell
            // and Credit disappear.
            function.Find("1")!.LocalPosition = Vector3.Zero;
            function.Find("2")!.Active = function.Find("4")!.Active = false;
        }
        // The layout stands as much further to the right.
        gameObject!.LocalPosition = new(-20, 0, 0);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MallMode.Instance, DataUpdated);
        Listen(VIPModel.Instance, DataUpdated);
        // Taken off again in CancelUpdateHandler. Without that pair, each registration would add
        // one more call to every change.
        MallMode.Instance.ReFshRepuNum += RefshRepuNum;
    }

    public override void HandleAfterOpenView()
    {
        bool pearls = OpenLevelLimitManager.CheckOpenState(Function.ShopSale);
        bool reputation = OpenLevelLimitManager.CheckOpenState(Function.ShopPage21);
        // A locked tab gives way to Gift, whose setter moves m_type to MallTab. This has to come
        // before the toggle is picked by m_type.
        if (!pearls && m_type == PearlTab || !reputation && m_type == ReputationTab) openType = OpenType.Gift;
        (tog_pearl.Owner.Active, tog_4.Owner.Active) = (pearls, reputation);
        toggles.Reposition();
        (m_type switch { PearlTab => tog_pearl, ReputationTab => tog_4, RechargeTab => tog_Pay, _ => tog_mall }).ForceOn();
        ShowPayDot();
        ShowMallDots();
        MallMode.Instance.UpdateLimitRepuCount();
        SoundMgr.Instance.PlayUIAudio(Music);
    }

    public override void DataUpdated(object sender, int code)
    {
        // A message from VIPModel refreshes the recharge dot whatever its code; the codes matter
        // for MallMode.
        if (sender is VIPModel || code is MallMode.UPDATE_PAY_INFO or MallMode.UPDATE_PAYREWARDAWARD) ShowPayDot();
        else if (code is MallMode.UPDATE_VIP_RED_POINT_UPDATE or MallMode.UPDATE_CREDIT_RED_POINT) ShowMallDots();
    }

    void ShowPayDot() => payDot.Show(MallMode.Instance.ShowGetAwardTips);

    void ShowMallDots()
    {
        creditDot.Show(MallMode.Instance.CreditRedPoint);
        // The tab shows a dot for either reason, the page toggle for credit alone.
        mallDot.Show(MallMode.Instance.CreditRedPoint || MallMode.Instance.VipRedPoint);
    }

    /// <summary>
    /// The argument belongs to the event and is not read; the number comes from MallMode, which is
    /// why StateChange can pass 0.
    /// </summary>
    void RefshRepuNum(uint num) => limitNum.text = $"{MallMode.Instance.RepuNum}/{RepuCount}";

    /// <summary>The main button is that of the dialog.</summary>
    public override void OnReturn()
    {
        if (MallPuyView.Instance.IsOpened) MallPuyView.Instance.OnReturn();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        TryRemoveMoneyView();
        MallView.Instance.CloseView();
        AuctionView.Instance.CloseView();
        SubAuctionView.Instance.CloseView();
        SubSellView.Instance.CloseView();
        SubGuildAuctionView.Instance.CloseView();
        MallMainView.Instance.CloseView();
        // An opening that names no page starts at the pearl tab again.
        m_type = PearlTab;
        base.HandleBeforeCloseView();
        MoneyView.Instance.ShowGold();
        SoundMgr.Instance.Stop(Music);
    }

    public override void CancelUpdateHandler()
    {
        MallMode.Instance.ReFshRepuNum -= RefshRepuNum;
        base.CancelUpdateHandler();
    }

    public override void Destroy()
    {
        MallView.Instance.Clear();
        MallMode.Instance.list_leftItem.Clear();
        AuctionView.Instance.Clear();
        SubAuctionView.Instance.Clear();
        SubSellView.Instance.Clear();
        base.Destroy();
    }
}
