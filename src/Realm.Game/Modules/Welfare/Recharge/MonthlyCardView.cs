/*
 * Shows three month cards, each looked up in CActivityMode by a fixed id, and sells them through
 * PayUtils. Opening the view or UPDATE_MONTHLYCARD_TIPS runs UpdateMonthlyCard, which passes each
 * card with its own widgets to the shared ShowCard. Nothing about a card is kept here: the buttons
 * look it up again when clicked, so a purchase uses the price the mode holds at that moment.
 */
namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>The three month cards side by side. The first two pay every day, the third opens offers.</summary>
public sealed class MonthlyCardView : BaseView<MonthlyCardView>
{
    /// <summary>
    /// The ids do not rise from left to right: the middle card has the highest. Match cards by
    /// these names, not by order.
    /// </summary>
    const uint Left = 2001, Right = 2003, Middle = 2005;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("left/btn_left")]       Button btn_left;
    [Child("mid/btn_mid")]         Button btn_mid;
    [Child("right/btn_right")]     Button btn_right;
    [Child("left/lab_return")]     UILabel lab_leftReturn;
    [Child("mid/lab_return")]      UILabel lab_midReturn;
    [Child("left/lab_leftDesc")]   UILabel lab_leftDesc;
    [Child("mid/lab_midDesc")]     UILabel lab_midDesc;
    [Child("right/lab_rightDesc")] UILabel lab_rightDesc;
    [Child("left/daysLeft")]       UILabel lab_leftDays;
    [Child("mid/daysMid")]         UILabel lab_midDays;
    [Child("left/lab_leftHav")]    SceneObject left_hav;
    [Child("mid/lab_midHav")]      SceneObject mid_hav;
    [Child("right/lab_rightHav")]  SceneObject right_hav;
    [Child("left/sp_returnIcon")]  UISprite sp_leftReturn;
    [Child("mid/sp_returnIcon")]   UISprite sp_midReturn;

    public override void Init()
    {
        btn_left.onClick = _ => OnBuy(CActivityMode.Instance.MonthCard(Left));
        btn_mid.onClick = _ => OnBuy(CActivityMode.Instance.MonthCard(Middle));
        btn_right.onClick = _ => OnBuy(CActivityMode.Instance.MonthCard(Right));
        // The icons of the daily return belong to fixed goods, not to the card's data, so setting
        // them once is enough.
        sp_leftReturn.SetItemIcon(GoodsConst.GetIcon(GoodsConst.DIAM_GOODS_ID));
        sp_midReturn.SetItemIcon(GoodsConst.GetIcon(GoodsConst.SPECIAL_GOLD_GOODS_ID));
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(CActivityMode.Instance, DataUpdate);
    }

    public override void HandleAfterOpenView() => UpdateMonthlyCard();

    void DataUpdate(object sender, int code)
    {
        if (code == CActivityMode.UPDATE_MONTHLYCARD_TIPS) UpdateMonthlyCard();
    }

    void UpdateMonthlyCard()
    {
        ShowCard(CActivityMode.Instance.MonthCard(Left), btn_left, lab_leftDesc, left_hav, lab_leftDays, lab_leftReturn, "MonthlyCardView_300");
        ShowCard(CActivityMode.Instance.MonthCard(Middle), btn_mid, lab_midDesc, mid_hav, lab_midDays, lab_midReturn, "MonthlyCardView_500");
        // The third card has no labels for days or returns, so ShowCard gets null for both and
        // skips them.
        ShowCard(CActivityMode.Instance.MonthCard(Right), btn_right, lab_rightDesc, right_hav);
    }

    /// <summary>A card that the server does not sell stays empty.</summary>
    static void ShowCard(PMonthCard? card, Button buy, UILabel desc, SceneObject owned, UILabel? days = null, UILabel? sum = null, string returns = "")
    {
        // At most one of the two is visible: the owned mark with days remaining, the button with
        // 0. A null card matches neither pattern, so both are hidden.
        owned.Active = card is { remainDays: > 0 };
        buy.Owner.Active = card is { remainDays: 0 };
        desc.text = card?.desc ?? "";
        if (card != null) buy.text = Word("PayView.Price", PayView.convertMoney(card.price));
        days?.text = owned.Active ? Word("MonthlyCardView.DaysLeft", card!.remainDays) : "";
        // The total return is worked out from the first daily reward only: 30 days at 100 a day
        // show 3000. A missing card or an empty reward list leaves the label blank.
        sum?.text = card?.dailyRewards is [var daily, ..] ? Word(returns, card.totalDays * daily.count) : "";
    }

    static void OnBuy(PMonthCard? card)
    {
        // The lookup behind a click can give null, and then no payment is started.
        if (card != null) PayUtils.GoToPay(PayUtils.PAY_MONTH_CARD, card.price, "1", Word("MonthlyCardView_100"), true);
    }
}
