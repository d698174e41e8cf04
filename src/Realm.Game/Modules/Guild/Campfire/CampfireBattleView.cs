/*
 * Draws the state held by CampfireMode and sends the player's wishes out through CampfireControl.
 * Opening asks the server for the quiz and the attendance, and meanwhile shows what the mode
 * already knows. Replies change the mode, whose codes reach DataUpdatedWithParam and redraw the
 * matching labels. Between messages Update counts the fire and the payment bar down by itself, and
 * the next time message sets them right. The countdown fields exitTime and nextTime also hold
 * negative marks, which must never be taken for seconds.
 */
namespace Realm.Game.Modules.Guild.Campfire;

/// <summary>
/// The evening fire on the guild's land, in the place of the quests: how long it burns, what it has brought, the treats, and how the quiz
/// stands. The main screen opens it. The quiz and the dice, and the people around the fire, have files of their own.
/// </summary>
public sealed partial class CampfireBattleView : BaseView<CampfireBattleView>
{
    /// <summary>
    /// Terms is both the row of SysCampfire with the price, currency and limit of a treat and the
    /// id that the request to pay carries. The other two are rows of SysMiscClient.
    /// </summary>
    const uint Terms = 0, Tips = 1007, TreatReward = 1033;
    /// <summary>
    /// The first two are marks kept in nextTime, not durations, so they have to stay below zero.
    /// The others are seconds, and FirstWidth only divides in UpdateSlider.
    /// </summary>
    const float NoPayment = -2, AsksServer = -1, UntilPayment = 5.5f, FirstWidth = 5, SecondsOfTip = 30;
    const int NotCounted = -1, RightAnswersToRoll = 5;
    const string Green = "[63EB63]", Enough = "[00cc2d]", Lacking = "[DB0606]";

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;

    [Child("tips")]                               SceneObject tips;
    [Child("btns")]                               SceneObject btns;
    [Child("btns/btn_help")]                      Button btn_help;
    [Child("tips/slider")]                        UISlider sli_time;
    [Child("tips/slider/value")]                  UILabel lab_desc;
    [Child("Anchor")]                             SceneObject anchor;
    [Child("Anchor/Bg/bg_Fire/info")]             UIGrid info;
    [Child("Anchor/Bg/bg_Fire/info/time")]        UILabel lab_dinnerTime;
    [Child("Anchor/Bg/bg_Fire/info/lab_exp")]     UILabel lab_exp;
    [Child("Anchor/Bg/bg_Fire/info/lab_expAdd")]  UILabel lab_expAdd;
    [Child("Anchor/Bg/bg_Fire/info/lab_chuangongexp")] UILabel lab_chuangongexp;
    [Child("Anchor/Bg/bg_Fire/info/lab_bbqexpadd")] UILabel lab_bbqexpadd;
    [Child("Anchor/Bg/bg_Fire/btn_entertain")]    Button btn_entertain;
    [Child("Anchor/Bg/bg_Ques/info/lab_progress")] UILabel lab_progress;
    [Child("Anchor/Bg/bg_Ques/info/lab_number")]  UILabel lab_number;
    [Child("Anchor/Bg/bg_Ques/info/lab_dice")]    UILabel lab_dice;
    [Child("Anchor/Bg/bg_Ques/info/lab_time")]    UILabel lab_time;
    [Child("Anchor/Bg/bg_Ques/info/lab_dicerank")] UILabel lab_dicerank;
    [Child("Anchor/Bg/bg_Ques/btn_questions")]    Button btn_questions;
    [Child("entertainView")]                      SceneObject entertainView;
    [Child("entertainView/mask")]                 Button entertainMask;
    [Child("entertainView/info/lab_add")]         UILabel lab_EntertainAdd;
    [Child("entertainView/info/reward")]          RewardRow entertainReward;
    [Child("entertainView/info/lab_cost")]        UILabel lab_cost;
    [Child("entertainView/info/lab_cost/icon")]   UISprite CostIcon;
    [Child("entertainView/info/btnOK")]           Button btn_entertainok;
    [Child("entertainView/info/lab_times")]       UILabel lab_entertainTimes;

    /// <summary>
    /// The quiz message shown last. UpdateQuizInfo replaces it with the mode's, so code that reads
    /// its time or number must run after that.
    /// </summary>
    CampfireQuizMsg_142_4 data = new();
    SysCampfire? _SysCampfire;
    /// <summary>
    /// The game clock at the last one-second step and at the last change of tip.
    /// </summary>
    double time = Platform.Clocks.Game, descTime = -1;
    /// <summary>
    /// Seconds to the next payment while above zero, otherwise a mark that tells UpdateSlider where
    /// to take the next start value from.
    /// </summary>
    float nextTime = NoPayment;
    /// <summary>Seconds for which the fire still burns, as the panel counts them.</summary>
    int exitTime = NotCounted;

    static CampfireMode Mode => CampfireMode.Instance;
    static int Now => ServerTime.Instance.Timestamp;
    /// <summary>
    /// A date that has passed gives a negative number: 30 seconds ago is -30, and the date 0 of a
    /// missing party lies far below zero. Callers therefore compare with 0 or 1 and not for
    /// equality.
    /// </summary>
    static int SecondsTo(uint date) => (int)((long)date - Now);

    // ---- opening

    public override void Init()
    {
        btn_help.onClick = static _ => RulesView.instance.ShowWindow(Function.GuildMapActivity);
        btn_entertain.onClick = _ => entertainView.Active = true;
        entertainMask.onClick = _ => entertainView.Active = false;
        btn_entertainok.onClick = static _ => CampfireControl.Instance.requset2(Terms);
        btn_questions.onClick = OnClickQuestions;
        entertainView.ClosesOnEscape(() => entertainView.Active = false);
        InitQuiz();
        // Also finds the row whose limit UpdateAddInfo prints, so it belongs here, before the
        // panel is first drawn.
        UpdateEntertainView();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        InitQuestionsView = false;
        // Everything is shut first, because the conditions further down may open the question or
        // the dice again.
        entertainView.Active = questionsView.Active = rankingView.Active = diceView.Active = false;
        CampfireControl.Instance.requset4();
        CampfireControl.Instance.requset6();
        UpdateInfo();
        ShowTip(0);
        // Needs the data that UpdateInfo has just taken over. After the last question is asked its
        // window comes back only while there is time left to answer.
        if (Mode.IsQuizOver && Now < data.time) questionsView.Active = true;
        // The dice are offered again to a player who may roll, has no dice yet and is still within
        // the time.
        if (Mode is { canRoll: 1, rollNum.Count: 0 } && SecondsTo(Mode.EndTime) > 0) OfferDice();
        BeginEvening();
    }

    public override void HandleBeforeCloseView()
    {
        // On the next opening UpdateSlider then works out the remaining wait from the server's
        // date instead of starting a full one.
        nextTime = AsksServer;
        EndEvening();
        base.HandleBeforeCloseView();
    }

    void DataUpdatedWithParam(object sender, int code)
    {
        switch (code)
        {
            case CampfireMode.UPDATE_TIME:
                ShowFire("CampfireBattleView_2900");
                UpdateSlider();
                break;
            case CampfireMode.UPDATE_INFO: UpdateAddInfo(); break;
            case CampfireMode.UPDATE_QUIZ_INFO:
                UpdateQuizInfo();
                UpdateQuestionsView();
                break;
            case CampfireMode.UPDATE_QUIZANSWER_INFO: ShowChoice(); break;
            case CampfireMode.UPDATE_JOIN_INFO: UpdateJoinInfo(); break;
            // The questions give way to the dice even for a player who may not roll.
            case CampfireMode.UPDATE_ROLL_INFO:
                questionsView.Active = false;
                if (Mode.canRoll == 1) OfferDice();
                break;
            case CampfireMode.UPDATE_FIREROLL_INFO:
                UpdateDiceView();
                UpdateDiceInfo();
                break;
            case CampfireMode.UPDATE_ROLLRANK_INFO:
                UpdateRanking();
                // The player's place in the ranking is printed there, beside the experience.
                UpdateAddInfo();
                break;
            case CampfireMode.UPDATE_DICE_STATE:
                // With the fire already counted out, 0 makes CountFire go through its ending once
                // more at the next step, which brings the main left view back if the dice are over
                // too.
                if (exitTime == NotCounted) exitTime = 0;
                UpdateInfoViewState(exitTime > 0 || Mode.DiceState != 0);
                break;
        }
    }

    // ---- the panel

    void UpdateInfo()
    {
        ShowFire("CampfireBattleView_800");
        UpdateQuizInfo();
        UpdateJoinInfo();
        UpdateSlider();
        UpdateAddInfo();
    }

    void ShowFire(string over)
    {
        // Starts the count afresh from the server's date, which removes any drift of the local
        // one. With 90 seconds to go the treats are on offer and the panel is open; at 0 or below
        // the panel stays only for the dice.
        exitTime = SecondsTo(Mode.taskInfo.expire);
        UpdateCampFireState(exitTime > 0);
        UpdateInfoViewState(exitTime >= 1 || Mode.DiceState != 0);
        ShowTimeLeft(over);
    }

    void ShowTimeLeft(string over) => lab_dinnerTime.text = exitTime < 1 ? Word(over) : Green + TimeUtil.GetTimeHhmmss(exitTime);

    void UpdateCampFireState(bool state)
    {
        tips.Active = btn_entertain.Owner.Active = state;
        if (!state) Opening.After(0, () => info.Reposition());
    }

    /// <summary>
    /// The panel and the main left view take turns on the screen: showing one puts the other away.
    /// </summary>
    void UpdateInfoViewState(bool state)
    {
        anchor.Active = btns.Active = state;
        if (state)
        {
            MainLeftView.Instance.Hide();
            return;
        }
        MainLeftView.Instance.OpenView();
        MainLeftView.Instance.FirstMapShowHide(true);
        GuildTaskShowView.Instance.OpenView();
    }

    void UpdateQuizInfo()
    {
        data = Mode.QuizInfo;
        // A question that is still open shows its seconds, such as (12s). Number 0 is tested
        // before the end, because a quiz of 0 out of 0 would also count as over. Between two
        // questions no branch applies and the label keeps its text.
        if (data.time >= Now) lab_time.text = Seconds(SecondsTo(data.time));
        else if (data.quizNum == 0) lab_time.text = Word("CampfireBattleView_900");
        else if (Mode.IsQuizOver) lab_time.text = Word("CampfireBattleView_1000");
        lab_progress.text = $"{data.quizNum} / {data.quizSum}";
        UpdateDiceInfo();
    }

    void UpdateDiceInfo()
    {
        // Sum has no form for bytes, so the selector widens them to int. Dice of 3, 4 and 6 show
        // 13; with 4 right answers a text stands there instead, and with 5 but no dice another
        // one.
        int sum = Mode.rollNum.Sum(static die => die);
        lab_dice.text = Mode.QuizInfo.rightNum < RightAnswersToRoll ? Lacking + Word("CampfireBattleView_1200")
            : sum >= 1 ? $"{Enough}{sum}" : Lacking + Word("CampfireBattleView_1100");
    }

    /// <summary>
    /// 7 of 10 is shown in the lacking colour, 10 of 10 in the other.
    /// </summary>
    void UpdateJoinInfo() => lab_number.text = $"{(Mode.roleNum < Mode.roleNeed ? Lacking : Enough)}{Mode.roleNum} / {Mode.roleNeed}";

    void UpdateAddInfo()
    {
        // The first sum takes only the experience out of a mixed list of rewards, while the second
        // adds up its whole list.
        ulong gained = 0, shared = 0;
        foreach (var reward in Mode.rewardList)
            if (reward.key == GoodsConst.EXP_GOODS_ID) gained += reward.val;
        foreach (var reward in TransPowerMode.Instance.reward) shared += reward.val;
        lab_exp.text = VoUtils.GetStringValue(gained).Grouped();
        // The mode has already divided the rate by 100, so 1500 in the message stands here as 15%.
        lab_expAdd.text = lab_EntertainAdd.text = $"{Mode.addRate}%";
        lab_bbqexpadd.text = Mode.bbqAddExp == 0 ? Word("CampfireBattleView_1300")
            : Word("CampfireBattleView_1400") + VoUtils.GetStringValue(Mode.bbqAddExp).Grouped() + Word("CampfireBattleView_1500");
        lab_chuangongexp.text = shared == 0 ? Word("CampfireBattleView_1600")
            : Word("CampfireBattleView_1700") + VoUtils.GetStringValue(shared).Grouped() + Word("CampfireBattleView_1800");
        lab_entertainTimes.text = $"{Mode.count} / {_SysCampfire?.limit ?? 0}";
        // Without a line of the player's own in the ranking there are only dashes.
        lab_dicerank.text = Mode.MyRank is { } mine ? $"{mine.rank}/{Mode.list.Count}" : "--";
    }

    void UpdateEntertainView()
    {
        // Missing table rows are tolerated: the price and the currency then fall back to 0.
        entertainReward.Show(BaseDataMgr.instance.GetDataById<SysMiscClient>(TreatReward)?.num);
        _SysCampfire = BaseDataMgr.instance.GetDataById<SysCampfire>(Terms);
        CostIcon.ShowMoney(VoUtils.GetMoneyIcon(_SysCampfire?.currency ?? 0));
        lab_cost.text = $"{_SysCampfire?.price ?? 0:N0}";
    }

    void OnClickQuestions(SceneObject go)
    {
        // Before the first question there is only a message. After the last one has run out the
        // ranking opens at once and is filled when the reply arrives. In all other cases the
        // question opens.
        if (data.quizNum == 0) MessageManager.Show(Word("CampfireBattleView_700"));
        else if (Mode.IsQuizOver && Now >= data.time)
        {
            CampfireControl.Instance.requset9();
            rankingView.Active = true;
        }
        else questionsView.Active = true;
    }

    // ---- the clocks

    public override void Update()
    {
        double now = Platform.Clocks.Game;
        if (now >= time + 1)
        {
            // Taking the present moment, and not time + 1, means that a frame of three seconds
            // counts as one step. The fire then lags until ShowFire recounts it.
            time = now;
            CountFire();
            CountAnswers();
            CountDice();
            SitDown();
        }
        if (now >= descTime + SecondsOfTip)
        {
            descTime = now;
            ShowTip(null);
        }
        StepSlider();
    }

    void CountFire()
    {
        // From 1 the count goes to 0, and one step later the ending runs and leaves NotCounted, so
        // it is not repeated each second. Other negative values are left alone.
        if (exitTime > 0) exitTime--;
        else if (exitTime == 0)
        {
            if (Mode.DiceState == 0) MainLeftView.Instance.OpenView();
            (nextTime, exitTime) = (NoPayment, NotCounted);
        }
        ShowTimeLeft("CampfireBattleView_3000");
    }

    /// <param name="row">Any row when there is none. The first row has several texts.</param>
    void ShowTip(int? row)
    {
        // Without any rows the old tip stays.
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(Tips)?.character is not { Length: > 0 } rows) return;
        string[] texts = rows[row ?? Platform.Random.Next(rows.Length)];
        // A row drawn at random gives its first text, while a row that was asked for gives any of
        // its texts.
        if (texts.Length > 0) lab_desc.text = texts[row == null ? 0 : Platform.Random.Next(texts.Length)];
    }

    /// <summary>The bar fills until the next payment.</summary>
    void UpdateSlider()
    {
        // After AsksServer the wait comes from the server's date, and a date already past counts
        // as 0. In other states a whole wait of 5.5 seconds begins, which puts the bar at 0.
        nextTime = nextTime == AsksServer ? Math.Max(0, SecondsTo(Mode.taskInfo.interval)) : UntilPayment;
        sli_time.value = (UntilPayment - nextTime) / FirstWidth;
    }

    void StepSlider()
    {
        // A wait of exactly 0 means the payment is due, so the next time message has to supply the
        // date. Negative values stop the bar where it is.
        if (nextTime == 0) nextTime = AsksServer;
        else if (nextTime > 0)
        {
            // The step comes in every second frame.
            nextTime -= 2 * Platform.Clocks.Delta;
            // Halfway, with 2.75 seconds left, the bar stands at 0.5.
            sli_time.value = (UntilPayment - nextTime) / UntilPayment;
        }
    }

    /// <summary>
    /// A deadline that has passed reads (0s) and not a negative number.
    /// </summary>
    static string Seconds(int left) => $"({Math.Max(0, left)}s)";
}
