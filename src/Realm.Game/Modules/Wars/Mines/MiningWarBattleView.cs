/*
 * Serves two maps with one window: the panel in the quarry, and the result sheet on the duel map.
 * In the quarry, UpdateInfo copies counts and log from MiningWarMode, and Update renews the
 * countdown each second. At a duel, UPDATE_PILLAGE_RESULT goes through MiningPromptView, which
 * calls UpdateResult after the closing line. That fills the sheet and starts a countdown, at whose
 * end the player leaves the map. After a win the loot flies to the bag once the map has changed.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>
/// In the quarry: how the dig stands, what is left for today, and who came by. On the map of the duels: their result, from which the way leads out
/// by itself.
/// </summary>
public sealed class MiningWarBattleView : BattleNodeView<MiningWarBattleView>
{
    const int Seconds = 5, PillageAbove = 84;
    const byte DrivenOff = 3;
    const uint MostReputation = 1142;
    const float UntilRewardsFly = 0.5f;
    const string Name = "[e1513b]";

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;

    [Child("panel")]                    SceneObject panel;
    [Child("panel/base")]               SceneObject basePage;
    [Child("panel/base/digTimes")]      UILabel digTimes;
    [Child("panel/base/pillgeTimes")]   UILabel pillgeTimes;
    [Child("panel/base/time")]          UILabel timeLabel;
    [Child("panel/exp")]                UISlider exp;
    [Child("panel/exp/desc")]           UILabel expDesc;
    [Child("panel/tog_reward")]         UIToggle tog_reward;
    [Child("panel/log")]                SceneObject logPage;
    [Child("panel/log/scrollview")]     UIScrollView logScroll;
    [Child("panel/log/scrollview/log")] UILabel log;
    [Child("panel/btn_pillage")]        Button btn_pillage;
    [Child("success")]                  SceneObject success;
    [Child("success/btn")]              Button btn;
    [Child("success/win/reward")]       UIGrid reward;
    [Child("success/fail/strong")]      UIGrid strong;

    DuelResult sheet = null!;
    int vpId, downTime = Seconds;
    uint digTime;
    double time;

    static MiningWarMode Mode => MiningWarMode.Instance;

    /// <summary>
    /// The first two tests guard the third: success can be asked about only when the window is
    /// built and open.
    /// </summary>
    public override bool ShowsResult => IsOpened && isInited && success.Active;

    public override void Init()
    {
        sheet = new(success);
        tog_reward.onChange = ChangeState;
        log.Owner.GetOrAdd<Button>().onClick = static _ => MiningLogView.Instance.OpenView();
        btn_pillage.onClick = static _ => MiningPillageView.Instance.OpenView();
        // Leaving by hand needs no test for a win, since FlyRewards does nothing when there is no
        // loot. Escape presses the same button and so takes the same way.
        btn.onClick = _ =>
        {
            DuelResult.Leave();
            MapMode.Instance.changeMapFunc = FlyLater;
        };
        success.ClosesOnEscape(btn.PressByKey);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        (vpId, downTime) = (0, Seconds);
        success.Active = false;
        panel.Active = !MiningWarMode.IsAtDuel;
        // The button appears from level 85 on.
        btn_pillage.Owner.Active = MeVo.instance.Level > PillageAbove;
        // The toggle keeps its own value, so the matching page is set here without waiting for a
        // change.
        ChangeState(tog_reward.value);
        logScroll.ResetPosition();
        // What the server has told already is shown at once.
        if (panel.Active) UpdateInfo();
    }

    public override void HandleBeforeCloseView()
    {
        // The countdown must not outlast the window, or it would lead the player out later.
        Platform.Timers.Cancel(vpId);
        vpId = 0;
        success.Active = false;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            // These codes all redraw the whole panel, as each can alter a count, the finish time
            // or the log.
            case MiningWarMode.UPDATE_INFO or MiningWarMode.UPDATE_DIG or MiningWarMode.UPDATE_REWARD or MiningWarMode.UPDATE_PILLAGE_LOG or MiningWarMode.UPDATE_STATE:
                UpdateInfo();
                break;
            case MiningWarMode.UPDATE_PILLAGE_RESULT: SetResult(); break;
        }
    }

    // ---- the quarry

    void ChangeState(bool on) => (basePage.Active, logPage.Active) = (!on, on);

    void UpdateInfo()
    {
        var info = Mode.info;
        // The full length of a dig for the current digger, against which UpdateTime measures the
        // bar. It is 0 when the table has no such level.
        digTime = MiningWarMode.RowOf(info.minerLevel)?.time ?? 0;
        digTimes.text = $"{info.digRemainTimes}/{info.digMaxTimes}";
        pillgeTimes.text = $"{info.pillageRemainTimes}/{info.pillageMaxTimes}";
        UpdateTime();
        log.text = string.Concat(Mode.pillageList.Select(Tell));
        logScroll.ResetPosition();
    }

    static string Tell(PMiningPillageLog story)
    {
        string who = Name + UILabel.Literal(story.pillager);
        // Being driven off is tested before the replay id, so such a story is told that way even
        // if it has a replay. The player's own name matters just for stories with neither.
        return story.state == DrivenOff ? who + VoUtils.GetWordWithLine("MiningWarBattleView_100")
            : story.replayId != 0 ? who + VoUtils.GetWordWithLine("MiningWarBattleView_400")
            : story.pillager == MeVo.instance.Name ? VoUtils.GetWordWithLine("MiningWarBattleView_200")
            : who + VoUtils.GetWordWithLine("MiningWarBattleView_300");
    }

    public override void Update()
    {
        // On the duel map the panel is hidden, and the clock and the foremen's marks are left
        // alone.
        if (panel.Active && Platform.Clocks.Real - time >= 1) UpdateTime();
    }

    void UpdateTime()
    {
        time = Platform.Clocks.Real;
        // NoDig is 0 and DigEnded is 1, so any greater value is a finish time. Both special values
        // hide the bar and put the marks over the foremen.
        bool digs = Mode.finishTime > MiningWarMode.DigEnded;
        exp.Owner.Active = digs;
        MiningWarMode.ShowForemen(!digs);
        if (!digs)
        {
            timeLabel.text = Word(Mode.finishTime == MiningWarMode.NoDig ? "MiningWarBattleView_2200" : "MiningWarBattleView_2300");
            return;
        }
        uint left = Mode.finishTime.Less((uint)ServerTime.Instance.Timestamp);
        timeLabel.text = TimeUtil.GetTimeHhmmss((int)left);
        // The bar shows the share still left: 900 seconds of 3600 give 0.25. The lower bound of 1
        // keeps a missing table row from dividing by zero.
        exp.value = (float)left / Math.Max(1, digTime);
        expDesc.text = Word("MiningWarBattleView_2400") + timeLabel.text;
    }

    // ---- the end of a duel

    void SetResult() => MiningPromptView.Instance.SetOnFightOver(UpdateResult);

    [OutlivesWindow]
    void UpdateResult()
    {
        // Whoever has left already is led out of nothing else.
        if (!IsOpened || !MiningWarMode.IsAtDuel) return;
        success.Active = true;
        // Starts the count afresh, as CountDown lowers this field and an earlier result may have
        // used it up.
        downTime = Seconds;
        bool won = Mode.HasWon;
        string name = DuelResult.FoeName;
        sheet.Show(won, won ? Word("MiningWarBattleView_700") + name + Word("MiningWarBattleView_800") : Word("MiningWarBattleView_1400") + name + Word("MiningWarBattleView_1500"),
            Word(won ? "MiningWarBattleView.Won" : "MiningWarBattleView.Lost"));
        sheet.Count("MiningWarBattleView_500", downTime, "MiningWarBattleView_600");
        if (won) ShowRewards();
        else WayToGrow.Fill(strong, DuelResult.Leave);
        // A second result would otherwise leave two countdowns lowering the same number.
        Platform.Timers.Cancel(vpId);
        vpId = Opening.Repeat(1, 1, Seconds, () => CountDown(won));
        PetMode.Instance.needGetMainInfo = true;
    }

    void ShowRewards()
    {
        // A robbery's rewards go before those of a recovery; a new result of one kind clears the
        // other in the mode.
        var gains = Mode.pillageResult?.rewards ?? Mode.sizeBack?.reward ?? [];
        bool isFull = MallMode.Instance.RepuNum >= Misc.Num(MostReputation);
        reward.arrangement = GridArrangement.HorizontalCentered;
        // At the reputation limit the grid is emptied, although the server has named gains, and
        // the text below says why.
        reward.Fill<Loot, PKeyValue>(isFull ? [] : gains);
        // Having no gains is explained before a full purse. A recovery whose isFirstWin is not 1
        // has a text of its own; a robbery without loot shares the other.
        sheet.Explain(gains.Count == 0 ? Word(Mode.sizeBack is { isFirstWin: not 1 } ? "MiningWarBattleView_1100" : "MiningWarBattleView_1200")
            : isFull ? Word("MiningWarBattleView_1300") : "");
    }

    void CountDown(bool won)
    {
        downTime--;
        // From 5 the fifth tick reaches 0 and leaves. After a defeat nothing is set to fly.
        if (downTime == 0)
        {
            DuelResult.Leave();
            if (won) MapMode.Instance.changeMapFunc = FlyLater;
        }
        if (won) sheet.Count("MiningWarBattleView_900", downTime, "MiningWarBattleView_1000");
        else sheet.Count("MiningWarBattleView_1600", downTime, "MiningWarBattleView_1700");
    }

    /// <summary>
    /// The delay runs on the session, not on this window, which may be closed by the time the map
    /// has changed.
    /// </summary>
    static void FlyLater() => Main.Session.After(UntilRewardsFly, FlyRewards);

    static void FlyRewards()
    {
        // The mode keeps loot for robberies and empties the list on a recovery, so a recovery's
        // rewards are shown on the sheet but do not fly.
        if (Mode.rewards.Count == 0 || MainView.Instance.RewardItems is not { } layer) return;
        var bag = MainBottomView.Instance.btnBeibao;
        // The bag's place is converted to the coordinates of the layer in which the items fly.
        if (bag.Alive()) GameUtils.RewardItemMoveToTarget(Mode.rewards, bag.Owner.ToLocal(layer.Position), "", GameUtils.ItemsMoveToTargetType.none, 1);
    }

    sealed class Loot : UIEntry<PKeyValue>
    {
        [Child("icon")] UISprite icon;
        [Child("num")]  UILabel num;

        protected override void Show()
        {
            icon.SetItemIcon(GoodsConst.GetIcon(data.key));
            num.text = $"×{data.val}";
        }
    }
}
