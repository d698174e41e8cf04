namespace Realm.Game.Modules.Shop.Windows;

/// <summary>The recharge tab of the shop: it chooses the pay mode and hosts the page that shows its products.</summary>
public sealed class MallMainView : BaseView<MallMainView>
{
    public enum OpenType { Pay, FirstPay, onlyPay }

    const int OwnPayMode = 1000, OtherPayMode = 1200;
    const uint RechargeTab = 4;
    const int GiftTaken = 3;
    const float PaidPause = 0.1f;

    /// <summary>The pay mode of the recharge page that is chosen.</summary>
    public static int currSelectPayMode
    {
        get => MallMode.Instance.selectedPayMode;
        set => MallMode.Instance.selectedPayMode = value;
    }

    public override bool IsLazyUI => true;

    [Child("function/grid")]                     UIGrid grid;
    [Child("function/grid/0btn_menu_firstpay")]  UIToggle btn_firstpay;
    [Child("function/grid/1btn_menu_chongzhi")]  UIToggle btn_pay;

    UIToggle btn_otherPay = null!;
    readonly Dictionary<UIToggle, int> modeDic = [];
    OpenType openType = OpenType.FirstPay;
    /// <summary>The part of the recharge page that is to be shown.</summary>
    int subView;

    // ---- ways in

    /// <summary>The shop at its recharge tab, whatever is asked for.</summary>
    public void OpenView(OpenType openType) => MallShopView.Instance.InitOpenView(RechargeTab, 0);

    public void OpenView(int subView)
    {
        this.subView = subView;
        OpenView();
    }

    public void PaySelectViewOpenPay()
    {
        openType = OpenType.Pay;
        OpenView();
    }

    // ---- opening

    public override void Init()
    {
        btn_otherPay = btn_pay.Owner.Clone(btn_pay.Owner.Parent!).Get<UIToggle>()!;
        PayView.Instance.gameObject = FindChild("pay");
        FirstPayView.Instance.gameObject = FindChild("firstpay");
        initPayTab();
        btn_pay.Owner.Active = LoginMode.Instance.PaymentOpened;
        if (openType != OpenType.FirstPay) btn_pay.value = true;
        else if (btn_firstpay.Owner.ActiveInTree) btn_firstpay.value = true;
        else btn_pay.startsOn = true;
        // The page is shown without its row of tabs.
        btn_pay.Owner.Active = btn_firstpay.Owner.Active = false;
    }

    /// <summary>Most editions have one mode for all products; some sell others under a second one.</summary>
    void initPayTab()
    {
        btn_pay.Owner.Active = btn_otherPay.Owner.Active = false;
        modeDic.Clear();
        int mode = GameConfig.Money_Pay_MODE;
        bool onlyOther = mode == OwnPayMode && GameConfig.G_PAY_MODE == GOOGLE_PAY_MODE.ONLY_OTHER;
        modeDic[btn_pay] = onlyOther ? OtherPayMode : mode;
        if (mode == OwnPayMode && GameConfig.G_PAY_MODE == GOOGLE_PAY_MODE.Contain_Other) modeDic[btn_otherPay] = OtherPayMode;
    }

    public override void RegisterUpdateHandler() => Listen(MallMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        currSelectPayMode = modeDic[btn_pay];
        ShowProducts();
        btn_pay.onChange = btn_otherPay.onChange = btn_firstpay.onChange = OnToggle;
        if (MallMode.Instance.isGetFirstPay == GiftTaken)
        {
            btn_firstpay.Owner.Active = false;
            grid.Reposition();
            btn_pay.value = true;
        }
        if (MallMode.Instance.isPay) Opening.After(PaidPause, ShowAfterPayment);
    }

    void ShowAfterPayment() => btn_pay.value = true;

    void ShowProducts()
    {
        if (PayView.Instance.IsOpened) PayView.Instance.updateView();
        else PayView.Instance.OpenView(subView);
    }

    void OnToggle(bool state)
    {
        if (!state || UIToggle.current is not { } toggle) return;
        if (!modeDic.TryGetValue(toggle, out int mode))
        {
            ShowFirstPay();
            return;
        }
        FirstPayView.Instance.CloseView();
        currSelectPayMode = mode;
        ShowProducts();
        subView = 0;
    }

    /// <summary>No tab leads here, since the tabs stay hidden; scripts may show them.</summary>
    void ShowFirstPay()
    {
        PayView.Instance.CloseView();
        FirstPayView.Instance.OpenView();
    }

    /// <summary>From the gift to what has to be bought for it.</summary>
    public void ShowProductsTab() => btn_pay.ForceOn();

    public void SetFirstPayText(string text)
    {
        foreach (var label in btn_firstpay.Owner.AllBelow<UILabel>(includeInactive: true)) label.text = text;
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == MallMode.UPDATE_FIRST_PAY_REWARD) CloseView();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        (subView, MallMode.Instance.isPay) = (0, false);
        PayView.Instance.CloseView();
        FirstPayView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void Destroy()
    {
        PayView.Instance.Clear();
        FirstPayView.Instance.Clear();
        base.Destroy();
    }
}
