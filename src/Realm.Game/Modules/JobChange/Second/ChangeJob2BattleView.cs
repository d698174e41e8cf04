/*
 * Runs the display of one altar fight. HandleAfterOpenView resets the remembered values and draws
 * everything once. After that, change codes from ChangeJobTaskModel redraw the progress, buff,
 * reward and call labels, while Update drives whatever depends on time: the wave countdown, the
 * clock bar, the hint and the automatic opening of the boss call window. The shown... fields hold
 * what was last drawn, so a frame on which nothing changed leaves those labels alone. Times come
 * from the server clock, set against the map's end time and the model's wave time.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The fight at an altar: its clock and waves, what they bring, inspiration, and the bosses that can be called.</summary>
public sealed class ChangeJob2BattleView : BattleNodeView<ChangeJob2BattleView>
{
    /// <summary>So many seconds before a wave the countdown fills the screen.</summary>
    const uint Announced = 1154;
    /// <summary>
    /// NoTime is the floor to which a wave's remaining seconds are clamped, and it means that no
    /// wave is awaited.
    /// </summary>
    const int OpeningSeconds = 5, NoTime = -1;
    const float CallAfter = 10, TipStays = 10, Swollen = 3, SwellSeconds = 0.3f;
    const string Marker = "10627";
    /// <summary>Where the marker stands on a full bar, and how far it walks.</summary>
    const float MarkerStart = 147, MarkerWay = 296;

    [Child("panel/title/lab")]                   UILabel title;
    [Child("panel/btn_guwu")]                    Button btn1;
    [Child("panel/btn_guwu/buff")]               UILabel buffDesc;
    [Child("panel/btn_call")]                    Button btn2;
    [Child("panel/btn_call/times")]              UILabel callLabel;
    [Child("panel/quit_btn")]                    Button btnExit;
    [Child("panel/bottom/countDown")]            UILabel countDown;
    [Child("panel/bottom/monster")]              UILabel monster;
    [Child("panel/bottom/exp")]                  UILabel exp;
    [Child("panel/bottom/boshu")]                UILabel lab_boshu;
    [Child("panel/bottom/drop/ScrollView")]      UIScrollView scrollView;
    [Child("panel/bottom/drop/ScrollView/grid")] UIGrid grid;
    [Child("panel/tiem_slider")]                 UISlider slider;
    [Child("panel/tiem_slider/hp")]              UILabel countDownLab;
    [Child("panel/tiem_slider/marker")]          EffectSlot effect;
    [Child("tip")]                               SceneObject tip;
    [Child("tip/lab")]                           UILabel tipText;
    [Child("countDownView/bg_1")]                SceneObject box1;
    [Child("countDownView/bg_1/countDown_1")]    UILabel title_countDown_1;
    [Child("countDownView/bg_2")]                SceneObject box2;
    [Child("countDownView/bg_2/countDown_2")]    UILabel title_countDown_2;
    [Child("countDownView/num")]                 UILabel lab_countDownNum;
    [Child("countDownView/btn_guwu")]            Button btn_guwu;

    static readonly Vector3 InspireFirst = new(266, -109, 0), InspireLater = new(266, -153, 0);

    /// <summary>
    /// The full hint, taken from the label in Init before UpdateTip starts to overwrite that label
    /// with ever longer beginnings of it.
    /// </summary>
    string text = "";
    int textIndex, copyTime;
    int shownLeft, shownWave, shownRemain, shownNumber;
    /// <summary>
    /// True from opening until the call window has been opened once, by hand or by Update after
    /// CallAfter seconds, so a player who was quicker is not interrupted again.
    /// </summary>
    bool isAutoOpenCallView;
    double timer, dispearTime;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;
    static int Now => ServerTime.Instance.Timestamp;
    static int Left => Math.Max(0, MapMode.EndTimestamp - Now);
    /// <summary>
    /// Unlike Left this is not held at a bound, so it goes on growing after the end time. With a
    /// copyTime of 600 and 598 seconds still to go it gives 2.
    /// </summary>
    int Elapsed => copyTime - (MapMode.EndTimestamp - Now);

    public override void Init()
    {
        // Both buttons open the same inspiration window. CountDownBoShu and HideCountDown see to
        // it that just one of them is visible at a time.
        btn1.onClick = btn_guwu.onClick = static _ =>
            InspireGeneralView.Instance.OpenViewByType(GeneralMode.InspireType.ChangeJob, Model.InspireInfo, 0);
        btn2.onClick = _ => OnCallClick();
        btnExit.onClick = MainTopRightView.Instance.StopGame;
        text = tipText.text;
        HideCountDown();
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Must be set before the first Update, since Elapsed and the clock bar are reckoned from
        // it. Without map data it is 0, which UpdateCountDown guards against when dividing.
        copyTime = MapParser.Instance.MapVo?.duration ?? 0;
        (textIndex, dispearTime) = (0, double.PositiveInfinity);
        // One below NoTime is a value that neither the clamped wave time nor the clamped clock can
        // take, so the first Update draws both even if they stand at their lowest.
        shownLeft = shownWave = shownRemain = shownNumber = NoTime - 1;
        BattleMode.Instance.IsHalfAutoSystem = true;
        AppMap.Instance.me?.SetHalfAi(true);
        AppMap.Instance.me?.SetTaskMonster(null);
        title.text = MapParser.Instance.MapVo?.name ?? "";
        tip.Active = Model.IsGoldCopy(MapParser.Instance.MapId);
        HideCountDown();
        UpdateProgress();
        UpdateBuff();
        UpdateCallTiems();
        UpdateReward();
        Model.UpdateAutoCallSetting(false);
        MainLeftView.Instance.SetMapState(false);
        BattleView.Instance.timeBarView?.setEnble(false);
        MainTopRightView.Instance.ShowMapAndHideExit();
        (isAutoOpenCallView, timer) = (true, Platform.Clocks.Game);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case ChangeJobTaskModel.TWOTURN_COPY_PROGRESS: UpdateProgress(); break;
            case ChangeJobTaskModel.UPDATE_INSPIREINFO: UpdateBuff(); break;
            case ChangeJobTaskModel.UPDATE_WAVE: UpdateReward(); break;
            case ChangeJobTaskModel.UPDATE_CALLTIMES: UpdateCallTiems(); break;
        }
    }

    public override void Update()
    {
        UpdateCD();
        if (tip.Active) UpdateTip();
        UpdateCountDown();
        if (isAutoOpenCallView && Platform.Clocks.Game - timer >= CallAfter) OnCallClick();
    }

    void OnCallClick()
    {
        isAutoOpenCallView = false;
        ChangeJobCallBossView.Instance.OpenView();
    }

    // ---- what is told

    void UpdateProgress() => (monster.text, exp.text) = (Word("ChangeJob2BattleView_100", Model.MonsterNum), CommonPart.Amount(Model.Exp));
    void UpdateBuff() => buffDesc.text = Model.GetBuffDesc();
    void UpdateCallTiems() => callLabel.text = Word("ChangeJob2BattleView_600", Model.RemainCallTimes < 1 ? "db0606" : "129f31", Model.RemainCallTimes);

    void UpdateReward()
    {
        List<(uint, ulong)> drop = DropGoods.Of(Model.GetDropId());
        grid.Owner.Active = drop.Count > 0;
        grid.Fill<GoodsCell, (uint, ulong)>(drop);
        scrollView.ResetPosition();
    }

    // ---- the next wave

    void UpdateCD()
    {
        // The subtraction is done in long so that it cannot overflow before the clamp. A wave time
        // 12 seconds ahead gives 12, and one that has passed gives -1, however long ago it was.
        int remain = (int)Math.Clamp((long)Model.CDTime - Now, NoTime, int.MaxValue);
        if (remain != shownRemain)
            countDown.text = remain < 0 ? Word("ChangeJob2BattleView_200") : Word("ChangeJob2BattleView_300", remain);
        shownRemain = remain;
        // The order of the cases matters: no awaited wave hides the big number, then the opening
        // seconds take precedence over the wave. With 2 seconds elapsed the opening shows 5 - 2 =
        // 3. Later the number appears only once the wave is as near as the value Misc.Num gives
        // for Announced, and while the fight has more time left than the second entry of
        // countdown_show, or 0 if there is none.
        if (remain < 0) HideCountDown();
        else if (Elapsed <= OpeningSeconds) CountDownBoShu(OpeningSeconds - Elapsed, isOpening: true);
        else if (remain <= Misc.Num(Announced) && Left > (MapParser.Instance.MapVo?.countdown_show.ElementAtOrDefault(1) ?? 0))
            CountDownBoShu(remain, isOpening: false);
        else HideCountDown();
    }

    void HideCountDown()
    {
        box1.Active = box2.Active = btn_guwu.Owner.Active = lab_countDownNum.Owner.Active = false;
        btn1.Owner.Active = true;
        // Forgetting the number lets the same one be shown again after a pause. CountDownBoShu
        // compares against this field.
        shownNumber = NoTime;
    }

    void CountDownBoShu(int n, bool isOpening)
    {
        // Each number swells once.
        if (n == shownNumber) return;
        if (n <= 0)
        {
            HideCountDown();
            // Set again because HideCountDown has just reset it. Otherwise the early return would
            // not catch a repeated 0, and the hiding would be done on every frame of that second.
            shownNumber = n;
            return;
        }
        shownNumber = n;
        (box1.Active, box2.Active) = (isOpening, !isOpening);
        // Asked anew with each number, so the large button can come or go during a countdown. The
        // small one always takes the opposite state.
        btn_guwu.Owner.Active = Model.IsShowGuwu();
        btn1.Owner.Active = !btn_guwu.Owner.Active;
        btn_guwu.Owner.LocalPosition = isOpening ? InspireFirst : InspireLater;
        if (isOpening) title_countDown_1.text = Word("ChangeJob2BattleView_400");
        else title_countDown_2.text = Word("ChangeJob2BattleView_500", Model.Wave);
        lab_countDownNum.Owner.Active = true;
        lab_countDownNum.text = $"djs_{n}";
        // The label has to be enlarged before the tween begins, because the tween brings it back
        // from three times its size to its normal one.
        lab_countDownNum.Owner.LocalScale = new(Swollen, Swollen, 1);
        TweenScale.Begin(lab_countDownNum.Owner, SwellSeconds, Vector3.One);
    }

    // ---- the clock

    void UpdateCountDown()
    {
        int left = Left;
        // Stands before the early return so that a new wave is written even within a second whose
        // clock is already drawn. The assignment inside the argument list remembers the wave while
        // formatting it.
        if (shownWave != Model.Wave) lab_boshu.text = Word("ChangeJob2BattleView_700", shownWave = Model.Wave, ChangeJobTaskModel.Waves);
        if (left == shownLeft) return;
        shownLeft = left;
        // From here on the work is done once per changed second. With 150 of 600 seconds left the
        // bar stands at 0.25.
        slider.value = copyTime > 0 ? (float)left / copyTime : 0;
        countDownLab.text = TimeUtil.GetTimeMmss(left);
        effect.Show(Marker, left > 0);
        // The marker follows the end of the bar: 147 when full, 147 - 0.5 * 296 = -1 at half, and
        // -149 when empty.
        effect.Owner.LocalPosition = new(MarkerStart - (1 - slider.value) * MarkerWay, 0, 0);
    }

    // ---- the hint, which writes itself

    void UpdateTip()
    {
        // One more character appears per frame. The closing time is infinite until the last one is
        // written, and only then do the TipStays seconds start to run.
        if (textIndex < text.Length)
        {
            tipText.text = text[..++textIndex];
            if (textIndex == text.Length) dispearTime = Platform.Clocks.Real + TipStays;
        }
        else if (Platform.Clocks.Real >= dispearTime) tip.Active = false;
    }
}
