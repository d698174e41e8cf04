/*
 * Shows the wishing tree and puts its questions. The buttons of the tree only send requests;
 * MarryMode reports the outcome, and UpdateInfo then redraws the whole page from wishInfo and the
 * tables. The question window is opened from outside with a question's id, draws at random which
 * answer stands on which button, counts down, and sends one answer before it closes.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The couple's wishing tree: it answers each wish with a question, and grows with the answers.</summary>
public sealed class MarryWishView : BaseView<MarryWishView>
{
    [Child("lvl")]             UILabel lab_lvl;
    [Child("grow")]            UISlider sli_grow;
    [Child("grow/txt")]        UILabel lab_grow;
    [Child("myTimes")]         UILabel lab_myBuyTimes;
    [Child("loveTimes")]       UILabel lab_loveBuyTimes;
    [Child("price")]           UILabel lab_price;
    [Child("priceType")]       UISprite sp_priceType;
    [Child("times")]           UILabel lab_times;
    [Child("grid")]            RewardRow gri_wish;
    [Child("scrollview/grid")] RewardRow gri_get;
    [Child("btn_get")]         Button btn_get;
    [Child("btn_wish")]        Button btn_wish;
    [Child("btn_buy")]         Button btn_buy;
    [Child("btn_callBuy")]     Button btn_call;
    [Child("btn_pro")]         Button btn_pro;
    [Child("go_tips")]         SceneObject wcr_goTips;
    [Child("go_tips/name")]    UILabel lab_name;
    [Child("go_tips/value")]   UILabel lab_value;

    static MarryMode Mode => MarryMode.Instance;

    public override void Init()
    {
        btn_get.onClick = static _ => MarryControl.Instance.Request_152_33();
        btn_wish.onClick = static _ => MarryControl.Instance.Request_152_32();
        btn_buy.onClick = static _ => MarryControl.Instance.Request_152_31();
        btn_call.onClick = static _ => MarryControl.Instance.Request_152_30();
        // A tree of level 0 has no attributes of its own yet, so the tips stay shut, although
        // UpdateInfo has filled them from the row of level 1.
        btn_pro.onClick = _ => wcr_goTips.Active = Mode.wishInfo.lvl != 0;
        // The panel is made a button itself, so a click on it closes it again.
        wcr_goTips.GetOrAdd<Button>().onClick = _ => wcr_goTips.Active = false;
        wcr_goTips.Active = false;
        wcr_goTips.ClosesOnEscape(() => wcr_goTips.Active = false);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateHandler);
    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateHandler(object sender, int code)
    {
        // All four codes lead to a full redraw. Any other code of MarryMode leaves the page alone.
        if (code is MarryMode.UPDATE_INFO or MarryMode.UPDATE_WISH_TIMES or MarryMode.UPDATE_WISH or MarryMode.UPDATE_WISH_UP) UpdateInfo();
    }

    public void UpdateInfo()
    {
        var tree = Mode.wishInfo;
        // A couple without a tree sees what the first level will be.
        var row = BaseDataMgr.instance.GetDataById<SysLoveWishingTreeVo>(tree.lvl) ?? BaseDataMgr.instance.GetDataById<SysLoveWishingTreeVo>(1);
        // Price, currency and reward of a wish come from row 1 at every level of the tree; only
        // goal, reward and attributes of the tree depend on its level.
        var wish = BaseDataMgr.instance.GetDataById<SysLoveWishingVo>(1);
        uint goal = row?.exp ?? 0;
        lab_lvl.text = $"Lv. {tree.lvl}";
        lab_grow.text = Mode.IsMarried ? $"{tree.exp}/{goal}" : Word("MarryWishView_100");
        // Without a row the goal is 0, and the bar stays empty instead of dividing by zero. With
        // exp 30 and a goal of 120 it stands at 0.25.
        sli_grow.value = goal == 0 ? 0 : (float)tree.exp / goal;
        (lab_myBuyTimes.text, lab_loveBuyTimes.text) = ($"{Left(tree.isOur)}/1", $"{Left(tree.isOpp)}/1");
        sp_priceType.SetPrice((int)(wish?.type ?? 0));
        // With no wish row the cost is null, which is written as an empty text and not as 0.
        lab_price.text = $"{wish?.cost:N0}";
        lab_times.text = $"{tree.count}";
        // The server says why it refuses. Wishing itself stays possible: a question that waits for its answer costs nothing.
        btn_get.onlyRefuses = !Mode.IsMarried || goal == 0 || tree.exp < goal;
        // The same two flags feed the counters above: a flag other than 0 shows 0/1 and marks the
        // button, a flag of 0 shows 1/1. isOur belongs to buying for oneself, isOpp to calling on
        // the partner to buy.
        btn_buy.onlyRefuses = !Mode.IsMarried || tree.isOur != 0;
        btn_call.onlyRefuses = !Mode.IsMarried || tree.isOpp != 0;
        btn_wish.onlyRefuses = !Mode.IsMarried;
        gri_wish.Show(DropGoods.Of(wish?.reward ?? 0));
        gri_get.Show(DropGoods.Of(row?.reward ?? 0));
        // Entries with fewer than two numbers are left out, since both the attribute and its value
        // are read.
        MarryParts.ShowAttributes(lab_name, lab_value,
            from pair in row?.attribute ?? [] where pair.Length > 1 select ((int)pair[0], (long)pair[1]));
    }

    /// <summary>Each of the two may buy once a day.</summary>
    static int Left(byte bought) => bought == 0 ? 1 : 0;

    public override void OnReturn() => btn_wish.PressByKey();
}

/// <summary>What the tree wants to know. Whoever says nothing in time has given the answer on the first button.</summary>
public sealed class MarryQuestionView : BaseView<MarryQuestionView>
{
    /// <summary>
    /// Odds is the range of the random draw, and half of it is the border between the two orders of
    /// the answers.
    /// </summary>
    const int Seconds = 10, Odds = 10000;

    public override string url => "UI/Marry/MarryQuestionView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("tip")]      UILabel lab_tips;
    [Child("btn_A")]    Button btn_A;
    [Child("btn_B")]    Button btn_B;
    [Child("time/num")] UILabel lab_time;

    byte id;
    /// <summary>The second answer stands on the first button.</summary>
    bool isRandom;
    int time = Seconds;

    public void OpenTheView(uint id)
    {
        // The id is set before opening because HandleAfterOpenView looks up the question by it.
        this.id = (byte)id;
        // The next question may come while the last one is still there.
        if (IsOpened) CloseView();
        OpenView();
    }

    public override void Init()
    {
        // Solutions are numbered as in the table, whatever the buttons show: with the answers
        // swapped, the first button sends 2. isRandom is read at the click, so it counts that the
        // draw comes only after Init.
        btn_A.onClick = _ => Answer(isRandom ? 2 : 1);
        btn_B.onClick = _ => Answer(isRandom ? 1 : 2);
    }

    public override void HandleAfterOpenView()
    {
        var question = BaseDataMgr.instance.GetDataById<SysLoveWishingQuestionVo>(id);
        // Next gives 0 to 9999, and 5000 to 9999 swap the answers, which makes both orders equally
        // likely. The draw must come before the button texts, which depend on it.
        isRandom = Platform.Random.Next(Odds) >= Odds / 2;
        lab_tips.text = question?.question ?? "";
        (btn_A.text, btn_B.text) = isRandom ? (question?.answer_2 ?? "", question?.answer_1 ?? "") : (question?.answer_1 ?? "", question?.answer_2 ?? "");
        time = Seconds;
        lab_time.text = "";
        // One call more than there are seconds: ten calls write 10 down to 1, and the eleventh
        // finds time at 0 and answers.
        Opening.Repeat(1, 1, Seconds + 1, Count);
    }

    void Count()
    {
        // Silence sends what the first button stands for, so the swap has to be respected here
        // just as in Init. The label shows the value from before the decrement.
        if (time == 0) Answer(isRandom ? 2 : 1);
        else lab_time.text = $"{time--}{Word("MarryQuestionView_100")}";
    }

    void Answer(int solution)
    {
        MarryControl.Instance.Request_152_34((byte)solution);
        CloseView();
    }
}
