/*
 * Shows one of three growth funds at a time, with its price, its totals and a grid of its entries.
 * A tab that goes on sets page, and UpdateGrowthFund then redraws everything from CActivityMode,
 * as it also does on UPDATE_GROWTHFUND. The fund number counts from 1, while the lists in the mode
 * are indexed from 0, hence page - 1 throughout. Each row is a Fund, which buys the fund if it is
 * the unbought purchase and otherwise claims its reward.
 */
namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>The growth funds: each is bought once, pays something at once, and the rest step by step as the hero grows.</summary>
public sealed class GrowthFundView : BaseView<GrowthFundView>
{
    /// <summary>The purchase among a fund's entries. All other types are steps.</summary>
    const byte Purchase = 0;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("price")]          UILabel price;
    [Child("reward")]         UILabel instantGet;
    [Child("totalReward")]    UILabel TotalGet;
    [Child("claimedReward")]  UILabel claimedReward;
    [Child("buy")]            UIScrollView scrollView;
    [Child("buy/grid")]       UIGrid grid_funds;
    [Child("back_1")]         SceneObject back_1;
    [Child("back_2")]         SceneObject back_2;
    [Child("back_3")]         SceneObject back_3;
    [Child("function/1")]     UIToggle tog_function1;
    [Child("function/2")]     UIToggle tog_function2;
    [Child("function/3")]     UIToggle tog_function3;
    [Child("function/1/tip")] RedDot tip_function1;
    [Child("function/2/tip")] RedDot tip_function2;
    [Child("function/3/tip")] RedDot tip_function3;

    /// <summary>The fund that is shown, from 1 on.</summary>
    public byte page = 1;
    int shownPage;

    static CActivityMode Mode => CActivityMode.Instance;

    UIToggle[] Tabs => [tog_function1, tog_function2, tog_function3];
    RedDot[] Dots => [tip_function1, tip_function2, tip_function3];

    public override void Init()
    {
        foreach (var tab in Tabs) tab.onChange = OnPage;
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, DataUpdate);
    }

    /// <summary>
    /// The first drawing depends on ForceOn reaching OnPage through onChange, as nothing else here
    /// fills the view. page keeps its value between openings and must be 1 to 3, or Tabs[page - 1]
    /// fails. A shownPage of 0 matches no fund, so the list starts from the top.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        shownPage = 0;
        Tabs[page - 1].ForceOn();
    }

    void DataUpdate(object sender, int code)
    {
        if (code == CActivityMode.UPDATE_GROWTHFUND) UpdateGrowthFund();
    }

    /// <summary>
    /// The tab that goes off reports too, with state false, and is ignored. The number is read from
    /// the object's name, so the tabs must keep the names 1, 2 and 3.
    /// </summary>
    void OnPage(bool state)
    {
        if (!state || UIToggle.current is not { } tab) return;
        page = byte.Parse(tab.Owner.Name);
        UpdateGrowthFund();
    }

    void UpdateGrowthFund()
    {
        // Dots are set for all funds, not just the shown one, so growthFundTips needs an entry for
        // each of the three.
        foreach (var (i, dot) in Dots.Index()) dot.Show(Mode.growthFundTips[i]);
        (back_1.Active, back_2.Active, back_3.Active) = (page == 1, page == 2, page == 3);

        var funds = Mode.GrowthFundList[page - 1];
        // A fund without a purchase entry still lists its steps; its price and instant reward stay
        // blank.
        var purchase = funds.Find(static fund => fund.type == Purchase);
        price.text = purchase == null ? "" : PriceOf(purchase);
        instantGet.text = purchase == null ? "" : $"{CActivityMode.Payout(purchase):N0}";
        TotalGet.text = $"{Mode.totalDiamond[page - 1]:N0}";
        claimedReward.text = $"{Word("GrowthFundView_1300")}{Mode.claimedDiamond[page - 1]}/{Mode.totalDiamond[page - 1]}";
        grid_funds.Fill<Fund, PGrowFund>(funds);
        // The list jumps to the top only when another fund is shown. Going from fund 1 to 2 resets
        // it, while an update after a claim in fund 2 leaves the player where he was.
        if (shownPage != page) scrollView.ResetPosition();
        shownPage = page;
    }

    static string PriceOf(PGrowFund purchase) => Word("PayView.Price", PayView.convertMoney((int)purchase.max));

    public sealed class Fund : UIEntry<PGrowFund>
    {
        [Child("info")]             UILabel info;
        [Child("num")]              UILabel num;
        [Child("icon")]             UISprite icon;
        [Child("yiling")]           SceneObject yiling;
        [Child("claimOrBuy")]       Button btn_claimOrBuy;
        [Child("claimOrBuy/tip")]   RedDot tip;

        /// <summary>
        /// Once the purchase has left the Missing state it is claimed like a step.
        /// </summary>
        bool isBuy => data is { type: Purchase, state: PayStep.Missing };

        protected override void Init() => btn_claimOrBuy.onClick = OnClaimOrBuy;

        protected override void Show()
        {
            // The meaning of max depends on the type: for the purchase it is the price, for types
            // 1 to 4 the number put between the two halves of the condition. Other types get a
            // blank text.
            info.text = data.type switch
            {
                Purchase => Word("GrowthFundView_200"),
                1 => Step("GrowthFundView_300", "GrowthFundView_400"),
                2 => Step("GrowthFundView_500", "GrowthFundView_600"),
                3 => Step("GrowthFundView_700", "GrowthFundView_800"),
                4 => Step("GrowthFundView_900", "GrowthFundView_1000"),
                _ => "",
            };
            num.text = $"{CActivityMode.Payout(data):N0}";
            icon.Owner.Active = data.reward.Count > 0;
            // The first reward alone gives the icon. Goods that are not in the base data use their
            // own id as the icon number.
            if (data.reward is [var first, ..]) icon.SetItemIcon(BaseDataMgr.instance.getGoodsVo(first.id)?.icon ?? (int)first.id);
            btn_claimOrBuy.text = isBuy ? PriceOf(data) : Word("GrowthFundView_1200");
            // A Missing step shows a disabled button, a Missing purchase an enabled one with the
            // price. Claimable enables both kinds, and Claimed swaps the button for yiling.
            btn_claimOrBuy.isEnabled = isBuy || data.state != PayStep.Missing;
            btn_claimOrBuy.Owner.Active = data.state != PayStep.Claimed;
            yiling.Active = data.state == PayStep.Claimed;
            tip.Show(data.state == PayStep.Claimable);
        }

        string Step(string before, string after) => $"{Word(before)}{data.max:N0}{Word(after)}";

        void OnClaimOrBuy(SceneObject go)
        {
            if (isBuy) PayUtils.GoToPay(PayUtils.PAY_INVESTEMENT, (int)data.max, "1", Word("GrowthFundView_100"), true);
            else CActivityControl.Instance.GetGrowFundReward(data.id);
        }
    }
}
