/*
 * Drives the panel of a battle-royale round from two sides. News from PUBGMode arrives in
 * DataUpdated, which refills the texts and lists and sets the start and end counts anew from the
 * server's clock. Update then moves the countdowns on by one step per beat, and a count that runs
 * out acts by itself: it unlocks the player, revives him, leads him out or opens PUBGOverView.
 * PUBGMode also calls Exit and Over directly at the end of a round. The start count and the
 * next-round count share one big number, so their order in Update matters.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Wars.Battles.Royale;

/// <summary>
/// In a round of the battle royale: the standings or, in the final, how many are left; what is to be won; and the countdowns to the start, to
/// coming back, to the way out and to the next round.
/// </summary>
public class PUBGBattleView : BattleNodeView<PUBGBattleView>
{
    /// <summary>
    /// Idle marks a countdown that is not running. It has to differ from 0, because 0 is the step
    /// at which the revival, exit and next-round counts act.
    /// </summary>
    const int Idle = -1, TipSeconds = 6, UsualReadyTime = 10;
    const float HintSeconds = 10, ClosingHintSeconds = 5, PanelTime = 0.2f, ButtonTime = 0.15f, ColumnTime = 0.5f, PopTime = 0.3f;
    const uint OnTheSpot = 1, AtSafePoint = 4;
    const float FoldedPanel = -263, HiddenColumn = -285, RaisedPart = 180, PopScale = 1.6f;
    static readonly Vector3 unfoldedButton = new(102, 72, 0), foldedButton = new(-114, 72, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;

    [Child("container")]                               SceneObject container;
    [Child("container/btnLeft")]                       Button btnLeft;
    [Child("container/panel")]                         SceneObject panel;
    [Child("container/panel/task")]                    SceneObject task;
    [Child("container/panel/task/top")]                SceneObject top;
    [Child("container/panel/task/top/score")]          UILabel score;
    [Child("container/panel/task/top/rank")]           UILabel rank;
    [Child("container/panel/task/top/ScrollView/members")] UIGrid members;
    [Child("container/panel/task/down")]               SceneObject down;
    [Child("container/panel/task/down/kill")]          UILabel kill;
    [Child("container/panel/task/down/name")]          UILabel roleNum;
    [Child("container/panel/btnRank")]                 UIToggle btnRank;
    [Child("container/panel/rank")]                    SceneObject rewards;
    [Child("container/panel/rank/score")]              UILabel rewardsHeader;
    [Child("container/panel/rank/scrollView/grid")]    UIGrid rewardGrid;
    [Child("Tips")]                                    SceneObject Tips;
    [Child("Tips/revive")]                             SceneObject reviveTips;
    [Child("Tips/revive/revive")]                      Button btnRevive;
    [Child("Tips/revive/return")]                      Button btnReturn;
    [Child("Tips/revive/return/Label")]                UILabel returnLabel;
    [Child("Tips/revive/beKilled")]                    Button btnBeKilled;
    [Child("Tips/revive/rank")]                        UILabel reviveRank;
    [Child("Tips/over")]                               SceneObject exitTips;
    [Child("Tips/over/exit")]                          Button btnExit;
    [Child("Tips/over/exit/Label")]                    UILabel exitLabel;
    [Child("desc")]                                    SceneObject desc;
    [Child("desc/desc")]                               UILabel descLabel;
    [Child("title")]                                   SceneObject clock;
    [Child("title/time")]                              UILabel timeLabel;
    [Child("downTime")]                                SceneObject bigCount;
    [Child("downTime/time")]                           UILabel bigNumber;
    [Child("downTime/desc")]                           UILabel bigCaption;

    readonly SecondBeat time = new(byRealTime: false);
    /// <summary>
    /// beKilld is set by Revive and read again when its countdown ends, where it chooses between
    /// leaving the map and coming back. isLocked records whether this view itself holds the input
    /// lock.
    /// </summary>
    bool isOpen = true, beKilld, isLocked;
    /// <summary>
    /// readyTime keeps the length of the preparation from the last news, so a panel opened before
    /// any news counts with that or with the usual 10 seconds.
    /// </summary>
    int readyTime = UsualReadyTime, reviveTime = Idle, exitTime = Idle, OverTime = Idle, tipsVpId;
    string ready = "";
    /// <summary>Seconds since the start while the countdown to it runs.</summary>
    float startTime;
    /// <summary>Seconds that are left of the round.</summary>
    float downTime;

    static PUBGMode Mode => PUBGMode.Instance;
    static int Now => ServerTime.Instance.Timestamp;

    public override void Init()
    {
        btnLeft.onClick = _ => FunctionMenuSwitch();
        btnRank.onChange = OnRank;
        btnRevive.onClick = _ => ReviveOnClick();
        btnReturn.onClick = _ => ReturnOnClick();
        btnExit.onClick = btnBeKilled.onClick = _ => ExitOnClick();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // What counted on another map does not lead out of this one.
        (reviveTime, exitTime, OverTime, startTime, downTime) = (Idle, Idle, Idle, 0, 0);
        Tips.Active = bigCount.Active = clock.Active = false;
        // UpdateRank passes over an empty list, so the lines of an earlier battle have to be
        // emptied here.
        members.Fill<RankLine, PBattleRank>([]);
        // The toggle keeps its state while the panel is closed and reports only changes, so its
        // page is set by hand.
        OnRank(btnRank.value);
        SetPos();
        // If the battle is already known, this replaces the zeros set above with real times.
        // Otherwise the start count runs from 0 until news comes.
        UpdateInfo();
        (desc.Active, descLabel.text) = (ready != "", ready);
        // The id is kept so that closing the panel within these ten seconds can cancel the timer.
        tipsVpId = Opening.After(HintSeconds, HideHint);
    }

    public override void HandleBeforeCloseView()
    {
        reviveTips.Active = desc.Active = bigCount.Active = false;
        Platform.Timers.Cancel(tipsVpId);
        // The lock lives in static fields of MapMode and would outlast the panel, leaving the
        // player unable to move on the next map.
        Lock(false);
        // Between two rounds the player is still on a map of the battle royale, and the battle is
        // kept because PUBGOverView reads the round and rank from it.
        if (HasLeft && !MapParser.Instance.IsPUBGMap) ForgetBattle();
        base.HandleBeforeCloseView();
    }

    /// <summary>The next one is not to begin with the words and numbers of this one.</summary>
    void ForgetBattle()
    {
        (Mode.battleInfo, ready) = (null, "");
        score.text = rank.text = kill.text = roleNum.text = "";
        (top.Active, down.Active) = (true, false);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case PUBGMode.UPDATE_INFO: UpdateInfo(); break;
            case PUBGMode.UPDATE_BATTLE_INFO:
                UpdateInfo();
                // Whether it is the final can change only with the battle's own news, so the
                // general news does without this step.
                SetPos();
                break;
            case PUBGMode.UPDATE_POISON_START:
                (desc.Active, descLabel.text) = (true, Word("PUBGBattleView_700"));
                // Only the label is overwritten, not the remembered hint in ready. The next
                // UpdateInfo therefore finds its hint unchanged and leaves this warning standing.
                Opening.After(ClosingHintSeconds, HideHint);
                break;
        }
    }

    void HideHint() => desc.Active = false;

    // ---- the round

    public void UpdateInfo()
    {
        // Without a battle nothing is touched, so the texts and counts keep what they had.
        if (Mode.battleInfo is not { } battle) return;
        // The table row of the round gives the seconds of preparation; a round without a row gets
        // the usual 10.
        readyTime = (int)(BaseDataMgr.instance.GetDataById<SysPubgVo>(battle.round)?.prepare ?? UsualReadyTime);
        string hint = Word(Mode.IsFinal ? "PUBGBattleView_500" : "PUBGBattleView_600");
        // News of the round come often, and must not write over another hint.
        if (hint != ready) descLabel.text = ready = hint;
        (startTime, downTime) = (Now - (int)battle.startTime, (int)battle.endTime - Now);
        (kill.text, roleNum.text) = ($"{battle.killNum}", $"{battle.roleNum}");
        (score.text, rank.text) = ($"{battle.myScore:N0}", $"{battle.myRank}");
        // The scores and the start and end times above are taken from each piece of news, but the
        // standings are replaced only when the list has entries.
        UpdateRank();
        if (Mode.IsFinal) SetRankReward();
        else SetScoreReward();
    }

    /// <summary>The final has no standings: how many are left takes their place.</summary>
    public void SetPos()
    {
        if (Mode.battleInfo == null) return;
        (top.Active, down.Active) = (!Mode.IsFinal, Mode.IsFinal);
        // In the final the lower part moves up by 180 into the room of the hidden standings, and
        // in other rounds it returns to 0.
        down.LocalPosition = new(0, Mode.IsFinal ? RaisedPart : 0, 0);
    }

    public void UpdateRank()
    {
        // News without standings carries an empty list, and the lines already shown then stay.
        if (Mode.battleInfo is { battleRanks: { Count: > 0 } ranks }) members.Fill<RankLine, PBattleRank>(ranks);
    }

    public void SetRankReward()
    {
        // One line for each row of the table, in the table's order. Tick relies on that order to
        // match lines with rows.
        rewardGrid.Fill<RewardLine, BattleReward>(Mode.RankList.ConvertAll(static row => Reward("PUBGBattleView_100", row.id, row.drop)));
        rewardsHeader.text = $"{Word("PUBGBattleView_200")}{Mode.battleInfo?.myRank ?? 0}";
    }

    public void SetScoreReward()
    {
        rewardGrid.Fill<RewardLine, BattleReward>(Mode.GoalList.ConvertAll(static row => Reward("PUBGBattleView_300", row.id, row.drop)));
        rewardsHeader.text = $"{Word("PUBGBattleView_400")}{Mode.battleInfo?.myScore ?? 0:N0}";
    }

    static BattleReward Reward(string key, uint id, uint drop) => new($"{Word(key)}{id:N0}", DropGoods.Of(drop));

    /// <summary>Ticks the rewards of the places that the player has reached.</summary>
    public void UpdateRankReward() => Tick(Mode.RankList.ConvertAll(static row => row.id >= (Mode.battleInfo?.myRank ?? 0)));
    /// <summary>
    /// Here more is better: a score of 500 ticks the goals up to and including 500.
    /// </summary>
    public void UpdateScoreReward() => Tick(Mode.GoalList.ConvertAll(static row => (Mode.battleInfo?.myScore ?? 0) >= row.id));

    void Tick(List<bool> reached)
    {
        // Lines and flags are paired by position, and Zip stops at the shorter of the two. The
        // grid must therefore hold the lines of the same table that the flags were made from.
        foreach (var (line, isReached) in rewardGrid.Owner.Children.Zip(reached))
            foreach (string cell in (ReadOnlySpan<string>)["0", "1"]) line.Find($"{cell}/get")?.Active = isReached;
    }

    public void OnRank(bool on)
    {
        (rewards.Active, task.Active) = (on, !on);
        (on ? rewardGrid : members).Reposition();
    }

    // ---- folding

    public void FunctionMenuSwitch()
    {
        // The arrow is turned by a further 180 degrees each time, so it points the right way only
        // as long as isOpen changes nowhere else.
        isOpen = !isOpen;
        btnLeft.Owner.LocalAngles += new Vector3(0, 0, 180);
        TweenPosition.Begin(btnLeft.Owner, ButtonTime, isOpen ? unfoldedButton : foldedButton);
        // Only X moves, between 0 and -263; the height of the panel is kept.
        TweenPosition.Begin(panel, PanelTime, panel.LocalPosition with { X = isOpen ? 0 : FoldedPanel });
    }

    public void Hide()
    {
        // Folding goes through the switch so that isOpen, the arrow and both positions stay in
        // step; an already folded panel is not toggled open.
        if (isOpen) FunctionMenuSwitch();
        btnLeft.Owner.Active = false;
    }

    public void Show()
    {
        // The panel comes back unfolded, even if it was folded before Hide was called.
        if (!isOpen) FunctionMenuSwitch();
        btnLeft.Owner.Active = true;
    }

    /// <summary>Slides the whole column in or out.</summary>
    public void SetActive(bool active)
    {
        if (gameObject is { Active: true } node) (node.Active, node.Active) = (false, true);
        // The column is first put at the opposite end, so the slide covers the full way wherever
        // an earlier one had stopped.
        container.LocalPosition = container.LocalPosition with { X = active ? HiddenColumn : 0 };
        TweenPosition.Begin(container, ColumnTime, container.LocalPosition with { X = active ? 0 : HiddenColumn });
    }

    // ---- coming back and leaving

    /// <summary>Offers the fallen a way back; in the final there is none.</summary>
    public void Revive()
    {
        // Remembered for the end of the countdown: in the final CountRevival leads out of the map,
        // otherwise back to the safe point.
        beKilld = Mode.IsFinal;
        ShowTips(reviveTips, exitTips);
        btnBeKilled.Owner.Active = beKilld;
        btnReturn.Owner.Active = btnRevive.Owner.Active = !beKilld;
        reviveTime = TipSeconds;
        // Written at once, because the next beat may be almost a second away and the label would
        // show an old number until then.
        ShowReviveTime();
        // In the final the number of those left is shown, in other rounds the player's own rank;
        // without a battle it is 0.
        reviveRank.text = $"{Word("PUBGBattleView_800")}{(beKilld ? Mode.battleInfo?.roleNum : Mode.battleInfo?.myRank) ?? 0}";
    }

    /// <summary>The winner is led out after some seconds.</summary>
    public void Exit()
    {
        // The widgets exist only once the view is initialised, but the count is set in either
        // case.
        if (isInited) ShowTips(exitTips, reviveTips);
        exitTime = TipSeconds;
        if (isInited) ShowExitTime();
        LogLeaving();
    }

    /// <summary>The result of the round shows after some seconds.</summary>
    public void Over() => OverTime = TipSeconds;

    void ShowTips(SceneObject shown, SceneObject hidden)
    {
        Tips.Active = true;
        // Both groups of tips sit under the same node, and exactly one of them is left active.
        Tips.Get<UIAnchor>()?.Enabled = true;
        (shown.Active, hidden.Active) = (true, false);
    }

    static void LogLeaving() => MyDebug.LogError($"踢出地图{TimeUtil.GetServerDateTime()}");

    public void ExitOnClick()
    {
        // Stopped before the change of map, so that CountExit does not ask for the same change
        // again on a later beat.
        exitTime = Idle;
        LogLeaving();
        MapMode.Instance.changeScene(MapTypeConst.FirstCityMap);
    }

    public void ReturnOnClick()
    {
        // Cleared first, so that the countdown does not send a second request after the button was
        // pressed.
        reviveTime = Idle;
        RoleMode.Instance.ReLife(AtSafePoint);
        Tips.Active = false;
    }

    public void ReviveOnClick()
    {
        // A missing map row or an empty cost counts as free. With a price of 20 and 15 diamonds
        // the tips and their countdown stay, so the free return still follows when the count ends;
        // the request below goes out in both cases.
        if (MeVo.instance.diamond >= (MapParser.Instance.MapVo?.revive_cost is [var price, ..] ? price : 0))
        {
            reviveTime = Idle;
            Tips.Active = false;
        }
        RoleMode.Instance.ReLife(OnTheSpot);
    }

    // ---- the countdowns

    public override void Update()
    {
        if (!time.IsDue()) return;
        // This comes before CountNextRound because both use bigCount: when the start count ends
        // and hides it, a running next-round count shows it again in the same beat.
        CountStart();
        CountRevival();
        CountExit();
        CountNextRound();
        ShowTimeLeft();
    }

    void CountStart()
    {
        if (startTime == Idle) return;
        // Someone who joins late gets here on the first beat: 300 seconds since the start against
        // 10 of preparation ends the count without showing a number.
        if (startTime >= readyTime)
        {
            Lock(false);
            startTime = Idle;
            bigCount.Active = false;
            return;
        }
        Lock(true);
        // Counts up inside but down on screen: with 10 seconds of preparation and 4 gone it shows
        // 6, then 5 on the next beat.
        ShowBigCount(readyTime - (int)startTime, "PUBGBattleView_900");
        startTime++;
    }

    /// <summary>Whoever leaves before the start can move elsewhere.</summary>
    void Lock(bool on)
    {
        // A view that holds no lock changes nothing here, so unlocking on close does not wipe out
        // flags that were set elsewhere.
        if (isLocked == on) return;
        isLocked = MapMode.DisableInput = MapMode.AIPause = on;
        if (on) AppMap.Instance.me?.StopMove();
    }

    void ShowBigCount(int seconds, string caption)
    {
        bigCount.Active = true;
        (bigCaption.text, bigNumber.text) = (Word(caption), $"djs_{seconds}");
        // Each number starts at 1.6 times its size and shrinks to normal in 0.3 seconds, so the
        // scale has to be set again for every number.
        bigNumber.Owner.LocalScale = new(PopScale);
        TweenScale.Begin(bigNumber.Owner, PopTime, Vector3.One);
    }

    void CountRevival()
    {
        if (reviveTime == Idle) return;
        // From 6 the label shows 6 down to 1 on six beats, and the seventh beat acts.
        if (reviveTime > 0)
        {
            ShowReviveTime();
            reviveTime--;
        }
        else
        {
            reviveTime = Idle;
            if (beKilld) ExitOnClick();
            else ReturnOnClick();
        }
    }

    void CountExit()
    {
        if (exitTime == Idle) return;
        if (exitTime == 0)
        {
            // ExitOnClick sets the count back to Idle, which is why it is not reset here.
            ExitOnClick();
            return;
        }
        ShowExitTime();
        exitTime--;
    }

    void ShowReviveTime() => returnLabel.text = $"{Word("PUBGBattleView_1000")}{reviveTime}s)";
    void ShowExitTime() => exitLabel.text = $"{Word("PUBGBattleView_1100")}{exitTime}s)";

    void CountNextRound()
    {
        if (OverTime == Idle) return;
        if (OverTime > 0)
        {
            // The number is shown before it is lowered, so 6 to 1 appear and the result opens on
            // the beat after 1.
            ShowBigCount(OverTime--, "PUBGBattleView_1200");
            (desc.Active, descLabel.text) = (true, Word("PUBGBattleView_1300"));
            return;
        }
        OverTime = Idle;
        bigCount.Active = false;
        PUBGOverView.Instance.OpenView();
        HideHint();
    }

    void ShowTimeLeft()
    {
        // Between multiples of ten it simply counts down. At each multiple it is read again from
        // the server's end time, which removes drift: after 40 comes 38 if the beats have fallen a
        // second behind. Once at zero or below it stays there until news sets it anew.
        if (downTime > 0) downTime = downTime % 10 == 0 ? (int)(Mode.battleInfo?.endTime ?? 0) - Now : downTime - 1;
        clock.Active = downTime > 0;
        timeLabel.text = downTime > 0 ? TimeUtil.GetTimeMmss((int)downTime) : "";
    }

    sealed class RankLine : UIEntry<PBattleRank>
    {
        [Child("name")]  UILabel name;
        [Child("kill")]  UILabel kill;
        [Child("score")] UILabel score;
        [Child("rank")]  UILabel rank;

        protected override void Show()
        {
            // The extra values go by position: the first is the score and the second the kills; a
            // missing one shows as 0.
            name.SetLiteral(data.name);
            (kill.text, score.text, rank.text) = ($"{data.extra.ElementAtOrDefault(1)}", $"{data.extra.ElementAtOrDefault(0):N0}", $"{data.rank}");
        }
    }

    sealed class RewardLine : UIEntry<BattleReward>
    {
        [Child("0")]            ItemContainer first;
        [Child("1")]            ItemContainer second;
        [Child("target_score")] UILabel target_score;

        protected override void Show()
        {
            // A line has two cells; where the drop holds fewer goods, the default pair with goods
            // 0 hides the cell.
            Show(first, data.Goods.ElementAtOrDefault(0));
            Show(second, data.Goods.ElementAtOrDefault(1));
            target_score.text = data.Label;
        }

        static void Show(ItemContainer cell, (uint Goods, ulong Count) prize)
        {
            cell.Owner.Active = prize.Goods != 0;
            if (prize.Goods != 0) cell.Show(prize.Goods, prize.Count);
        }
    }
}
