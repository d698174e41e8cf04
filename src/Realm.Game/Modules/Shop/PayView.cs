/*
 * Sells the products of the current pay mode, shows VIP progress beside them, and lays a panel of
 * rewards for the recharged total over the page. updateView redraws the whole page; it runs after
 * opening and when pay info arrives, while the other notices handled in DataUpdated redraw only
 * their own part. A click on a product runs through onItemClick, which logs and checks it and
 * keeps its id in idTemp, and then confirmCallBack, which hands the order to PayUtils. The rewards
 * go through UpdatePayRewardView, which must fill steps and curSelectPayReward before
 * AutoRePosition reads them. The nested entries hold child nodes and reach the page through
 * Instance.
 */
using System.Collections;
using System.Globalization;

namespace Realm.Game.Modules.Shop;

/// <summary>
/// The recharge page: what the store sells for money, the way to the next VIP level, and the rewards for all recharges together.
/// The shop hosts it.
/// </summary>
public sealed class PayView : BaseView<PayView>
{
    /// <summary>
    /// CardSoonOver is compared with the days left on a monthly card: with 4 left a new one is
    /// refused, with 3 it can be ordered.
    /// </summary>
    const int RewardsView = 99, MonthlyCard = 2, CardSoonOver = 3;
    /// <summary>The amounts of the store. Who has paid each of them once is thanked.</summary>
    static readonly uint[] amounts = [99, 499, 1499, 2999, 4999, 9999];
    /// <summary>Steps from here on stay hidden until the player comes near them.</summary>
    const uint SecretStep = 50010, NearSecretStep = 50000;
    /// <summary>
    /// RowHeight has to match the spacing of the reward rows, because AutoRePosition turns a row's
    /// index into a scroll offset with it. Icons is the highest number in the heap sprite names.
    /// </summary>
    const int RowHeight = 117, Strength = 8, Icons = 6, DiamondsAPrice = 10;
    /// <summary>Amounts of the rewards count tenths.</summary>
    const uint Tenths = 10;

    public override bool IsLazyUI => true;

    /// <summary>
    /// The paths have to match the node names in the view's UI tree, so renaming a node there means
    /// changing its path here.
    /// </summary>
    [Child("scrollView")]                UIScrollView scrollView;
    [Child("scrollView/grid")]           UIGrid grid;
    [Child("vip")]                       SceneObject vip;
    [Child("vip/level")]                 UILabel vipLevel;
    [Child("vip/slider")]                UISlider vipProgress;
    [Child("vip/tip")]                   UILabel vipTip;
    [Child("vip/btn_vip")]               Button btn_vip;
    [Child("vip/btn_vip/hhhd")]          RedDot vipDot;
    [Child("vip/btn_vipnext")]           Button btn_vipnext;
    [Child("vip/btn_vipnext/label")]     UILabel nextLevel;
    [Child("desc")]                      UILabel desc;
    [Child("desc/btn_back")]             Button btn_back;
    [Child("desc/btn_back/hhhd")]        RedDot rewardDot;
    [Child("payReturn")]                 SceneObject payReturn;
    [Child("payReturn/total")]           UILabel total;
    [Child("payReturn/scrollView")]      UIScrollView rewardScroll;
    [Child("payReturn/scrollView/grid")] UIGrid rewardGrid;
    [Child("payReturn/btn_close")]       Button btn_close;

    /// <summary>
    /// Products by the id that a click passes in. GetPayList casts each value to SysPay, so an
    /// entry of another type would throw there.
    /// </summary>
    Dictionary<uint, object> dic = [];
    /// <summary>
    /// Good for one opening: HandleAfterOpenView uses it up, and closing clears it.
    /// </summary>
    int subView;
    /// <summary>The steps that the rewards show, and the first of them that can be claimed.</summary>
    List<PPayData> steps = [];
    /// <summary>
    /// Set to null at the start of each refresh, so missing reward info can't leave a step from an
    /// older list behind.
    /// </summary>
    PPayData? curSelectPayReward;
    uint idTemp;
    /// <summary>Further amounts for the reduced mode, each with its icon. Scripts fill it.</summary>
    public int[][] PayNum = [];
    /// <summary>What scripts put into an order.</summary>
    public string PayChannel = "";

    /// <summary>
    /// This mode hides the VIP block, adds the amounts of PayNum to the products, and lets their
    /// ids count as amounts in an order.
    /// </summary>
    static bool IsReduced => GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK;

    // ---- opening

    /// <param name="subView">99 begins with the rewards.</param>
    public void OpenView(int subView)
    {
        // Stored before the page opens, because HandleAfterOpenView reads it.
        this.subView = subView;
        OpenView();
    }

    public override void Init()
    {
        // A missing table becomes an empty one, so the page still opens, without table products.
        dic = BaseDataMgr.instance.GetDicByType<SysPay>() ?? [];
        btn_vip.onClick = btn_vipnext.onClick = onBtnVipClick;
        btn_back.onClick = _ => ShowRewards();
        btn_close.onClick = _ => payReturn.Active = false;
        payReturn.ClosesOnEscape(btn_close.PressByKey);
        // Decided once, here. ShowVip goes on writing to the labels of the block even while it is
        // hidden.
        vip.Active = !IsReduced;
    }

    public override void RegisterUpdateHandler()
    {
        // Both models report to the same handler, which tells them apart by the type of the sender
        // as well as the code.
        Listen(MallMode.Instance, DataUpdated);
        Listen(VIPModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The page doesn't wait for the server: it is drawn at once from what the models already
        // hold, and later notices redraw it.
        MallControl.Instance.Request_29_14();
        updateView();
        if (subView != RewardsView) return;
        // Cleared before the rewards show, so a later opening without a number begins with the
        // products.
        subView = 0;
        ShowRewards();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (MallMode, MallMode.UPDATE_PAY_INFO):
                updateView();
                // updateView has just filled the grid, but that fill may have happened under a
                // hidden parent. Reset waits for the page to be visible and fills it again.
                Opening.Start(Reset());
                break;
            case (MallMode, MallMode.UPDATE_FIRST_PAY_INFO or MallMode.UPDATE_INITAL_INFO): resetGrid(); break;
            case (MallMode, MallMode.UPDATE_PAYREWARDAWARD):
                UpdatePayRewardView();
                SetPayReturnHHHD();
                break;
            case (VIPModel, _):
                ShowVip();
                SetPayHHHD();
                break;
        }
    }

    // ---- the page

    public void updateView()
    {
        // An unknown list of payments counts as incomplete. A list with 99 to 4999 but without
        // 9999 still gives PayView_100; only all six amounts give PayView_200.
        bool knowsAll = MallMode.Instance.moneyList is { } paid && Array.TrueForAll(amounts, paid.Contains);
        desc.text = Word(knowsAll ? "PayView_200" : "PayView_100");
        resetGrid();
        ShowVip();
        SetPayHHHD();
        SetPayReturnHHHD();
    }

    /// <summary>The grid shows nothing while a page above it is hidden.</summary>
    IEnumerator Reset()
    {
        while (IsOpened && gameObject is { ActiveInTree: false }) yield return null;
        resetGrid();
    }

    void ShowVip()
    {
        var model = VIPModel.Instance;
        vipLevel.text = Word("PayView.Vip", model.vipLevel);
        // Null at the highest level, and then the button to the next level goes, the tip changes
        // and the bar is full. With 301 experience and 1000 needed, 699 are missing, which the tip
        // rounds up to 70 diamonds.
        var next = model.NextLevel;
        btn_vipnext.SetActive(next != null);
        vipTip.text = next == null ? Word("VIPInfoView_100") : Word("PayView.NextVip", $"{model.DiamondsTo(next):#,0}", next.vip);
        if (next == null) vipProgress.value = 1;
        else
        {
            nextLevel.text = Word("PayView.Vip", next.vip);
            // A level that needs no experience counts as reached, which also avoids a division by
            // zero. The bar stops at 1 when the experience is beyond the goal.
            vipProgress.value = next.exp > 0 ? Math.Min(1, (float)model.exp / next.exp) : 1;
        }
    }

    /// <summary>
    /// Shows the flag as VIPModel last worked it out. It calculates nothing, so it has to run after
    /// the model has changed.
    /// </summary>
    public void SetPayHHHD() => vipDot.Show(VIPModel.Instance.IsShowHHHD);
    public void SetPayReturnHHHD() => rewardDot.Show(MallMode.Instance.ShowGetAwardTips);

    // ---- the products

    /// <summary>What the store sells in the chosen pay mode. A monthly card that still runs comes last.</summary>
    public List<SysPay> GetPayList()
    {
        List<SysPay> products = [];
        SysPay? runningCard = null;
        foreach (SysPay product in dic.Values)
        {
            if (product.pay_mode != MallMainView.currSelectPayMode) continue;
            // The card is held back only while days are left on it; otherwise it stands among the
            // other products in table order.
            if (product.type == MonthlyCard && MallMode.Instance.mouthCardLeftDay > 0) runningCard = product;
            else products.Add(product);
        }
        if (runningCard != null) products.Add(runningCard);
        if (!IsReduced) return products;
        // An entry needs an amount and an icon to become a product. Shorter ones are skipped, and
        // numbers after the second are ignored.
        foreach (int[] pair in PayNum)
            if (pair is [var num, var icon, ..]) products.Add(SetNewSysPay(num, icon));
        // Here the price decides the order, so a running card loses its last place in the reduced
        // mode.
        return [.. products.OrderBy(product => product.money)];
    }

    /// <summary>A product that stands in no table.</summary>
    public SysPay SetNewSysPay(int num, int icon) => new()
    {
        unikey = (uint)num, type = 1, name = $"{num * DiamondsAPrice}{Word("PayView_3700")}", money = num, diamond = num * DiamondsAPrice,
        icon = icon, hot = 1, pay_mode = MallMainView.currSelectPayMode,
    };

    /// <summary>
    /// Compares the first number only, so an entry without an icon is also recognised as an amount,
    /// though GetPayList makes no product of it.
    /// </summary>
    public bool CheckIsPayNum(int num) => Array.Exists(PayNum, pair => pair is [var known, ..] && known == num);

    public void resetGrid()
    {
        // OrderBy is stable: the order from GetPayList decides only between products with the same
        // number of diamonds.
        grid.Fill<PayItem, SysPay>([.. GetPayList().OrderBy(product => product.diamond)]);
        scrollView.ResetPosition();
    }

    /// <summary>A price in hundredths, written with two decimals.</summary>
    public static string convertMoney(int money)
    {
        // Works on the digits, so no floating-point rounding can creep in: 5 gives 0.05, 99 gives
        // 0.99 and 1499 gives 14.99. The amount must not be negative, since a minus sign would be
        // taken for a digit.
        string digits = money.ToString(CultureInfo.InvariantCulture);
        return digits.Length < 3 ? $"0.{digits.PadLeft(2, '0')}" : $"{digits[..^2]}.{digits[^2..]}";
    }

    void initGridItem(PayItem cell, SysPay info, int index)
    {
        // Until the list of payments is known, nothing is marked as bought.
        bool bought = MallMode.Instance.moneyList?.Contains((uint)info.money) == true;
        cell.flag.Active = cell.go_give.Active = bought;
        cell.diamond.SetItemIcon(VoUtils.GetMoneyIcon(GoodsConst.DIAM_GOODS_ID));
        // The index starts at 0 and the sprite names at 1: the first cell takes cz_icon_1, and
        // from the sixth on they share cz_icon_6.
        cell.heap.spriteName = $"cz_icon_{Math.Min(index + 1, Icons)}";
        // Brings the sprite back to its own size before it is enlarged by half, 80 to 120 for
        // example. Without this a cell that is filled again would grow each time.
        cell.heap.MakePixelPerfect();
        (cell.heap.width, cell.heap.height) = (cell.heap.width * 3 / 2, cell.heap.height * 3 / 2);
        cell.pay.text = Word("PayView.Price", convertMoney(info.money));
        cell.price.text = info.diamond.ToString("#,0");
        // A product of 60 diamonds promises 600 experience, at VIPModel's rate of 10 for each
        // diamond.
        cell.gain.text = Word("PayView.Gain", $"{info.diamond * VIPModel.ExperienceADiamond:#,0}");
    }

    public void onItemClick(uint id)
    {
        var me = MeVo.instance;
        // Logged before the checks, so clicks that are refused below are recorded too.
        AppStart.StepPayLog(GameConst.LOAD_STEP_URL, Text(id), Text(me.ServerId), me.accountName ?? "", me.Name ?? "", Text(me.Id), Text(me.Level), Text(me.vip));
        if (!LoginMode.Instance.PaymentOpened)
        {
            MessageManager.ShowError(Word("PayView_3000"));
            return;
        }
        // Own amounts skip the card check: their id is an amount and might equal the table id of a
        // card.
        if (!IsOwnAmount(id) && dic.GetValueOrDefault(id) is SysPay { type: MonthlyCard } && MallMode.Instance.mouthCardLeftDay > CardSoonOver)
        {
            MessageManager.Show(Word("PayView_1500"));
            return;
        }
        idTemp = id;
        confirmCallBack();
    }

    /// <summary>
    /// Outside the reduced mode this is false whatever PayNum holds, so ids are then looked up in
    /// the table alone.
    /// </summary>
    bool IsOwnAmount(uint id) => IsReduced && CheckIsPayNum((int)id);

    /// <summary>
    /// The invariant culture keeps numbers in logs and orders the same whatever the language of the
    /// device.
    /// </summary>
    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    /// <summary>The store itself asks whether to buy.</summary>
    void confirmCallBack()
    {
        int payMode = MallMainView.currSelectPayMode;
        // Own amounts are tried first. SetNewSysPay uses the amount as the product's id, so idTemp
        // is itself the price. An id that is neither an own amount nor in the table orders
        // nothing.
        if (IsOwnAmount(idTemp))
        {
            // Widened to ulong before multiplying, so a large id can't overflow uint. An id of 500
            // gives the text 5000.
            string diamonds = Text((ulong)idTemp * DiamondsAPrice);
            PayUtils.GoToPay(payMode, (int)idTemp, diamonds, diamonds + Word("PayView_3900"), false);
        }
        else if (dic.GetValueOrDefault(idTemp) is SysPay product)
            PayUtils.GoToPay(payMode, product.money, Text(product.diamond), product.name, false);
    }

    void onBtnVipClick(SceneObject go)
    {
        VIPInfoView.Instance.OpenView();
        MallShopView.Instance.CloseView();
    }

    sealed class PayItem : UIEntry<SysPay>
    {
        [Child("GameObject/go_give")]            public SceneObject go_give;
        [Child("GameObject/bg/flag")]            public SceneObject flag;
        [Child("GameObject/bg/moneyicon_left")]  public UISprite diamond;
        [Child("GameObject/bg/moneyicon_center")] public UISprite heap;
        [Child("GameObject/bg/pay")]             public UILabel pay;
        [Child("GameObject/price")]              public UILabel price;
        [Child("GameObject/gain")]               public UILabel gain;
        [Child("")]                              Button button;

        /// <summary>
        /// Set once for each cell, but data is read at the click, so a cell that is filled again
        /// orders the product it shows now.
        /// </summary>
        protected override void Init() => button.onClick = _ => Instance.onItemClick(data.unikey);
        protected override void Show() => Instance.initGridItem(this, data, index);
    }

    // ---- the rewards

    void ShowRewards()
    {
        payReturn.Active = true;
        UpdatePayRewardView();
    }

    public void UpdatePayRewardView()
    {
        curSelectPayReward = null;
        // Without reward info the rows and the total stay as they were, and nothing scrolls.
        if (MallMode.Instance.GetPayGiftInfo() is not { } info) return;
        // Cuts the list at the first step of 50010 or more unless the total is at least 50000: at
        // 49990 such steps are hidden, at 50000 they show. TakeWhile drops all that follows the
        // cut, so the steps have to come in ascending order.
        steps = [.. info.data.TakeWhile(step => step.value < SecretStep || info.value >= NearSecretStep)];
        curSelectPayReward = steps.Find(static step => step.state == PayStep.Claimable);
        // Whole-number division drops the last tenth: 12345 is shown as 1,234.
        total.text = Word("PayView.Total", $"{info.value / Tenths:#,0}");
        // Each row gets the activity along with its step, because it shows the player's total and
        // needs the activity's id to claim.
        rewardGrid.Fill<PayRewardItem, (PPayActivityInfo, PPayData)>(steps.ConvertAll(step => (info, step)));
        AutoRePosition();
    }

    /// <summary>Goes to the first reward that can be claimed.</summary>
    void AutoRePosition()
    {
        if (curSelectPayReward is not { } waiting) return;
        // The height that doesn't fit into the view. Ten rows make 1170; in a view of 500 that
        // leaves 670, so row index 3 scrolls to 351 and row index 8, at 936, stops at 670. If all
        // rows fit, the target is 0.
        float hidden = steps.Count * RowHeight - rewardScroll.panel.GetViewSize().Y;
        rewardScroll._MoveTo(rewardScroll.Owner.LocalPosition with { Y = Math.Clamp(steps.IndexOf(waiting) * RowHeight, 0, Math.Max(0, hidden)) }, Strength);
    }

    sealed class PayRewardItem : UIEntry<(PPayActivityInfo Activity, PPayData Step)>
    {
        static readonly Color32 lit = new(108, 38, 13), dull = new(48, 48, 48);

        [Child("price")]         UILabel price;
        [Child("count")]         UILabel count;
        [Child("isGet")]         SceneObject isGet;
        [Child("btn_get")]       Button btn_get;
        [Child("btn_get/label")] UILabel caption;
        [Child("btn_get/hhhd")]  SceneObject hhhd;
        [Child("reward")]        UIGrid reward;

        protected override void Init() => btn_get.onClick = OnClickGet;

        protected override void Show()
        {
            var (activity, step) = data;
            // A claimed step shows its mark in place of the button. A missing one keeps the button
            // but disabled and with a dull outline; only a claimable one enables it.
            bool claimable = step.state == PayStep.Claimable;
            hhhd.Active = false;
            price.text = Word("PayView.Step", $"{step.value / Tenths:#,0}");
            count.text = $"{(step.state == PayStep.Missing ? "[ff0000]" : "[25a050]")}{activity.value / Tenths}/{step.value / Tenths}";
            (isGet.Active, btn_get.Owner.Active, btn_get.isEnabled) = (step.state == PayStep.Claimed, step.state != PayStep.Claimed, claimable);
            caption.text = Word(claimable ? "PayView_3400" : "PayView_3500");
            (caption.color, caption.effectColor) = (Color32.White, claimable ? lit : dull);
            reward.Fill<GiftCell, PGoodsSimple>(step.reward);
        }

        void OnClickGet(SceneObject go)
        {
            // Only sends the request. The row keeps its look until UpdatePayRewardView fills the
            // grid again.
            if (data.Step.state == PayStep.Claimable) MallControl.Instance.Request_29_16(data.Activity.id, data.Step.index);
            else MessageManager.Show(Word("PayView_3600"));
        }
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        // Forgets a start page that was not used, so it can't carry over into the next opening.
        subView = 0;
        GoodsGuideToGetModel.Instance.TryOpen(0);
        base.HandleBeforeCloseView();
    }
}
