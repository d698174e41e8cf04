/*
 * Hosts five tabs, each with a page in PageHost and a red dot. OpenTheView stores the wanted tab
 * in CActivityMode, and HandleAfterOpenView then decides which tabs exist, sets the dots and
 * forces one tab on, which opens its page through OnStateChanged. While the panel is open,
 * DataUpdated refreshes the dots alone. Closing may lead on to another window: back to the gift
 * shop after the close button, or to the panel noted in MoneyTreeMode.
 */
namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>The recharge panel: the rewards of two recharge events, the gifts of the day, the money tree and the month cards, a tab for each.</summary>
public sealed class LeiChongView : BaseView<LeiChongView>
{
    /// <summary>
    /// These values do not follow the order of the tabs: Tree is 0 but belongs to the fourth tab.
    /// HandleAfterOpenView translates them, so they must not be used as an index into Tabs.
    /// </summary>
    public enum OpenType { Tree, Gift, Pay, Reward, Card }

    public override string url => "UI/Mall/LeiChongView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;

    [Child("")]            PageHost pages;
    [Child("menu")]        UIGrid grid;
    [Child("menu/0")]      UIToggle tog1;
    [Child("menu/1")]      UIToggle tog2;
    [Child("menu/2")]      UIToggle tog3;
    [Child("menu/3")]      UIToggle tog4;
    [Child("menu/4")]      UIToggle tog5;
    [Child("menu/0/tips")] RedDot tips1;
    [Child("menu/1/tips")] RedDot tips2;
    [Child("menu/2/tips")] RedDot tips3;
    [Child("menu/3/tips")] RedDot tips4;
    [Child("menu/4/tips")] RedDot tips5;
    [Child("btnClose")]    Button close;

    readonly SimpleView dailyChargeView = new DailyChargeView(), limitChargeView = new TotalChargeView();

    /// <summary>Whoever opens the panel without a wish finds the tab that was asked for last.</summary>
    public OpenType openType
    {
        get => CActivityMode.Instance.openType;
        set => CActivityMode.Instance.openType = value;
    }

    static CActivityMode Mode => CActivityMode.Instance;
    static GratiaGiftShopMode GiftShop => GratiaGiftShopMode.Instance;

    UIToggle[] Tabs => [tog1, tog2, tog3, tog4, tog5];

    // ---- opening

    public void OpenTheView(OpenType openType)
    {
        this.openType = openType;
        OpenView();
    }

    public override void Init()
    {
        dailyChargeView.buildView(FindChild("node1"));
        limitChargeView.buildView(FindChild("node2"));
        // Pages must be added in the order of Tabs, because OnStateChanged opens a page by the
        // index of its tab. The two event pages are plain SimpleViews and are built by hand first.
        pages.Add(tog1, dailyChargeView);
        pages.Add(tog2, limitChargeView);
        pages.Add<DailyGiftView>(tog3, place: "node3");
        pages.Add<MoneyTreeView>(tog4, Function.RechargeTree, "node4");
        pages.Add<MonthlyCardView>(tog5, place: "node5");
        foreach (var tab in Tabs) tab.onChange = OnStateChanged;
    }

    public override void AfterInit()
    {
        base.AfterInit();
        // The base class gets the button as btnClose, and the click goes to OnClickClose here,
        // which knows the way back to the shop.
        btnClose = close;
        close.onClick = OnClickClose;
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, DataUpdated);
        Listen(MoneyTreeMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // This has to come before the choice of a tab below, which reads whether the wanted tab is
        // active.
        SetButton();
        tips1.Show(Mode.DailyTip);
        tips2.Show(Mode.TotalPayTip);
        tips3.Show(Mode.dailyGiftTip);
        tips4.Show(MoneyTreeMode.Instance.ShowTips);
        tips5.Show(Mode.monthlyCardTip);
        // A locked gift or tree tab gives way to the first active one. With Tree wanted but
        // locked, no event running and the gifts unlocked, tog1 and tog2 are off, so tog3 is
        // taken.
        var wanted = openType switch
        {
            OpenType.Pay => tog1, OpenType.Reward => tog2, OpenType.Gift => tog3, OpenType.Card => tog5, _ => tog4,
        };
        // The pages of the events ask whether there is one: their tabs may come later.
        if (!wanted.Owner.Active && openType is not (OpenType.Pay or OpenType.Reward)) wanted = Array.Find(Tabs, tab => tab.Owner.Active)!;
        wanted.ForceOn();
    }

    /// <summary>Tabs come and go only here, so that none moves under the pointer.</summary>
    void SetButton()
    {
        // The tabs of the events depend on an event id or day other than 0, the other two on the
        // player's open state. tog5 is not switched here, so the month cards stay as a last
        // choice. Reposition then closes the gaps.
        tog4.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.RechargeTree);
        tog3.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.RechargeGift);
        tog1.Owner.Active = Mode.dailyPayId != 0;
        tog2.Owner.Active = Mode.curDays != 0;
        grid.Reposition();
    }

    // ---- while it is open

    void OnStateChanged(bool state)
    {
        // Reports of a tab going off are dropped; otherwise one switch would handle two tabs.
        if (state && UIToggle.current is { } tab) pages.Open(Array.IndexOf(Tabs, tab));
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        // The type of the sender is matched along with the code, since the two modes number their
        // codes separately and an equal number must not change the wrong dot.
        switch (sender, code)
        {
            case (CActivityMode, CActivityMode.UPDATE_DALIYPAY or CActivityMode.GET_DALIYPAY): tips1.Show(Mode.DailyTip); break;
            case (CActivityMode, CActivityMode.UPDATE_TOTALPAY or CActivityMode.GET_TOTALPAY): tips2.Show(Mode.TotalPayTip); break;
            case (CActivityMode, CActivityMode.UPDATE_DAILYGIFT_TIPS): tips3.Show(Mode.dailyGiftTip); break;
            case (CActivityMode, CActivityMode.UPDATE_MONTHLYCARD_TIPS): tips5.Show(Mode.monthlyCardTip); break;
            case (MoneyTreeMode, MoneyTreeMode.UPDATE_BUY): tips4.Show(MoneyTreeMode.Instance.ShowTips); break;
        }
    }

    // ---- closing

    /// <summary>Whoever came from the gift shop for a month card goes back there.</summary>
    public override void OnClickClose(object? go)
    {
        // This must be read before CloseView, because HandleBeforeCloseView clears the flag and
        // the way back to the shop would be lost.
        bool cameFromShop = GiftShop.CanOpenSelfFormMonCard;
        CloseView();
        if (!cameFromShop) return;
        GiftShop.OpenFormmMonCard = true;
        GratiaGiftShopView.Instance.OpenView();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // By any other way out the player has gone on to something else.
        GiftShop.CanOpenSelfFormMonCard = false;
        if (ExperienceView.Instance.IsOpened) ExperienceView.Instance.MoveSelf();
        // The noted panel is taken and cleared before anything opens, so it is used for one
        // closing only. 0 means none, BloodRuin leads to its page in ExperienceView, and other
        // values lead to BraveChallengeView.
        int next = MoneyTreeMode.Instance.OnCloseShowPanel;
        MoneyTreeMode.Instance.OnCloseShowPanel = 0;
        if (next == Function.BloodRuin) ExperienceView.Instance.OpenView(ExperienceViewType.COPY, ExperienceView.SubViewType.BloodRuin);
        else if (next != 0) BraveChallengeView.Instance.OpenView();
    }
}
