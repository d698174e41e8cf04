/*
 * Runs the panel of the star battlefield. Opening it stops old counts and asks StarCraftControl
 * for the state; StarCraftMode then reports changes by code, and DataUpdated sends each to its
 * Update method. These fill the standings, goals and result and set the counts, which Update moves
 * on with each beat. The start and the change of camp share one notice. Input is locked during the
 * first seconds and released on closing at the latest, because the lock lies in static fields of
 * MapMode.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Wars.Battles.Star;

/// <summary>On the star battlefield: the time, the standings and the next goal. Nobody moves in the first seconds.</summary>
public class StarCraftBattleView : BattleNodeView<StarCraftBattleView>
{
    const int Idle = -1, LockSeconds = 20, ExitSeconds = 60, OneHiddenCell = 3;
    const uint GreatScore = 1075;
    const float ButtonWay = 300, ButtonTime = 0.15f, PanelWay = 308, PanelTime = 0.2f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ViewType viewType => ViewType.BattleView;
    public override bool IsCloseCantrol => false;

    [Child("panel")]                             SceneObject panel;
    [Child("title/time")]                        UILabel timeLabel;
    [Child("panel/rank")]                        SceneObject rankPage;
    [Child("panel/reward")]                      SceneObject rewardPage;
    [Child("panel/tog_rank")]                    UIToggle tog_rank;
    [Child("panel/tog_reward")]                  UIToggle tog_reward;
    [Child("panel/rank/scrollView/grid")]        UIGrid rankGrid;
    [Child("panel/rank/my_rank&score/my_rank")]  UILabel my_rank;
    [Child("panel/rank/my_rank&score/my_score")] UILabel my_score;
    [Child("panel/reward/rank")]                 UILabel rewardRank;
    [Child("panel/reward/score")]                UILabel rewardScore;
    [Child("panel/reward/slider")]               UISlider slider;
    [Child("panel/reward/slider/value")]         UILabel sliderValue;
    [Child("panel/reward/now")]                  UILabel nowGoal;
    [Child("panel/reward/next")]                 UILabel nextGoal;
    [Child("panel/reward/icon")]                 ItemContainer goalItem;
    [Child("btn/button_fold")]                   Button button_fold;
    [Child("desc")]                              SceneObject desc;
    [Child("desc/desc")]                         UILabel descLabel;
    [Child("over")]                              SceneObject overPanel;
    [Child("over/button_exit")]                  Button button_exit;
    [Child("over/rankReward/grid")]              UIGrid rankReward;
    [Child("over/scoreReward/grid")]             UIGrid scoreReward;
    [Child("over/tip1")]                         SceneObject tip1;
    [Child("over/tip2")]                         SceneObject tip2;

    readonly SecondBeat time = new(byRealTime: false);
    /// <summary>
    /// knowsStart is needed besides Idle, because startTime may be negative before the start, and
    /// -1 is then a real value.
    /// </summary>
    bool isPanelFolded, isLocked, knowsStart;
    /// <summary>
    /// startTime counts up from the start, while changeCampTime and exitTime count down. leftTime
    /// mainly tells whether the clock still runs.
    /// </summary>
    int startTime = Idle, changeCampTime = Idle, exitTime = Idle, leftTime = Idle;

    static StarCraftMode Mode => StarCraftMode.Instance;
    static int Now => ServerTime.Instance.Timestamp;

    public override bool ShowsResult => IsOpened && isInited && overPanel.Active;

    public override void Init()
    {
        tog_rank.onChange = OnRank;
        tog_reward.onChange = OnReward;
        button_fold.onClick = ViewSwitch;
        button_exit.onClick = Exit;
    }

    /// <summary>Opened elsewhere, it leads onto the battlefield.</summary>
    public override void OpenView()
    {
        // The base still opens the panel after the change of map has been requested.
        if (!MapParser.Instance.IsStarCraftMap) MapMode.Instance.changeScene(StarCraftView.Battlefield);
        base.OpenView();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Has to come before the request and before UpdateCamp below, or it would wipe out the
        // counts they set.
        StopCounting();
        StarCraftControl.Instance.Request1();
        tip1.Active = tip2.Active = overPanel.Active = desc.Active = false;
        (rankPage.Active, rewardPage.Active) = (tog_rank.value, tog_reward.value);
        // Stays hidden until ShowRanking has lines for it, so standings from an earlier visit do
        // not show.
        rankGrid.Owner.Active = false;
        ShowRank($"[ffffff]{Word("StarCraftBattleView_100")}{Word("StarCraftBattleView_200")}[-]");
        my_score.text = $"[FFBD7A]{Word("StarCraftBattleView_300")}[-]";
        rewardScore.text = $"[FFBD7A]{Word("StarCraftBattleView_400")}[-]";
        // Told before the panel was opened anew.
        if (Mode.camp is { } change && change.changeCampTime > Now) UpdateCamp();
    }

    public override void HandleBeforeCloseView()
    {
        Lock(false);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case StarCraftMode.UPDATE_INFO: UpdateInfo(); break;
            case StarCraftMode.UPDATE_RANK: UpdateRank(); break;
            case StarCraftMode.UPDATE_SCORE: UpdateScore(); break;
            case StarCraftMode.UPDATE_RESULT: UpdateResult(); break;
            case StarCraftMode.UPDATE_CAMP: UpdateCamp(); break;
        }
    }

    // ---- standings and goals

    public void UpdateInfo()
    {
        if (Mode.info is not { } info) return;
        (startTime, leftTime, knowsStart) = (Now - (int)info.startTime, (int)info.endTime - Now, true);
        // Locks at once instead of on the next beat. Before the start the value is negative and
        // the player stays free.
        if (startTime is >= 0 and < LockSeconds) Lock(true);
        // Without standings only the times are taken over, and the texts from the opening stay.
        if (info.battleRanks.Count == 0) return;
        ShowRanking(info.battleRanks);
        ShowRank($"[ffffff]{(info.myRank != 0 ? $"{Word("StarCraftBattleView_500")}{info.myRank}" : Word("StarCraftBattleView_600") + Word("StarCraftBattleView_700"))}[-]");
        UpdateScore();
    }

    public void UpdateRank()
    {
        // An empty list keeps the standings already shown, and the rank text with them.
        if (Mode.rank is not { battleRanks.Count: > 0 } rank) return;
        ShowRanking(rank.battleRanks);
        ShowRank($"{Word("StarCraftBattleView_800")}{rank.myRank}");
    }

    void ShowRanking(List<PBattleRank> ranks)
    {
        rankGrid.Owner.Active = true;
        rankGrid.Fill<RankLine, PBattleRank>(ranks);
    }

    void ShowRank(string text) => my_rank.text = rewardRank.text = text;

    public void UpdateScore()
    {
        // The score comes from its own message, not from the general news, and counts as 0 until
        // that has arrived.
        uint score = Mode.score?.myScore ?? 0;
        // A missing or empty table row means that no score counts as great.
        bool isGreat = BaseDataMgr.instance.GetDataById<SysMiscClient>(GreatScore)?.num is [[var great, ..], ..] && score > great;
        my_score.text = rewardScore.text = $"{Word("StarCraftBattleView_900")}{(isGreat ? "[ee7474]" : "[129F31]")}{score:N0}";
        // Both lookups give null outside the list, so no goal and no next goal are ordinary cases
        // below.
        int place = Mode.GoalOf(score);
        var (goal, next) = (Mode.ScoreList.ElementAtOrDefault(place), Mode.ScoreList.ElementAtOrDefault(place + 1));
        nowGoal.text = goal?.title ?? "";
        nextGoal.Owner.Active = next != null;
        nextGoal.text = next?.title ?? "";
        sliderValue.text = $"{score}/{next?.id ?? goal?.id ?? 0}";
        // With 300 points and the next goal at 500 the slider stands at 0.6 and the text reads
        // 300/500. After the last goal it is full; the check for an id above 0 avoids dividing by
        // zero.
        slider.value = next is { id: > 0 } ? (float)score / next.id : 1;
        goalItem.Show(goal?.drop ?? 0, 1);
    }

    public void OnRank(bool on)
    {
        // The toggle also reports being switched off. Only the one switched on changes the pages,
        // so the two handlers do not undo each other.
        if (!on) return;
        (rankPage.Active, rewardPage.Active) = (true, false);
        rankGrid.Reposition();
    }

    public void OnReward(bool on)
    {
        if (on) (rewardPage.Active, rankPage.Active) = (true, false);
    }

    public void ViewSwitch(SceneObject? go)
    {
        isPanelFolded = !isPanelFolded;
        button_fold.Owner.LocalAngles += new Vector3(0, 0, 180);
        int way = isPanelFolded ? -1 : 1;
        // Both moves are relative to where the parts stand: folding takes 300 off the button and
        // 308 off the panel, and unfolding adds the same again.
        TweenPosition.Begin(button_fold.Owner, ButtonTime, button_fold.Owner.LocalPosition + Vector3.UnitX * way * ButtonWay);
        TweenPosition.Begin(panel, PanelTime, panel.LocalPosition + Vector3.UnitX * way * PanelWay);
    }

    // ---- the result, where a script wants it in the panel

    public void UpdateResult()
    {
        if (Mode.result is not { } result) return;
        // The result replaces both pages and any notice.
        rankPage.Active = rewardPage.Active = desc.Active = false;
        (overPanel.Active, exitTime) = (true, ExitSeconds);

        // The first band that holds the place wins: place 7 falls into "4-10". A place outside the
        // bands gives null and so an empty list of prizes.
        var band = Mode.RankList.Find(row => Holds(row.desc, result.rank));
        List<(uint Goods, ulong Count)> prizes = band == null ? [] : DropGoods.Of(band.drop);
        // The tip appears when no prize has goods, which includes an empty list.
        tip1.Active = !prizes.Exists(static prize => prize.Goods != 0);
        // Without a band three cells are still asked for, and the loop hides them, since a missing
        // prize reads as goods 0.
        foreach (var (index, cell) in (VoUtils.GetGameObjList(rankReward, band == null ? OneHiddenCell : prizes.Count) ?? []).Index())
        {
            var (goods, count) = prizes.ElementAtOrDefault(index);
            cell.Active = goods != 0;
            if (goods != 0) cell.GetOrAdd<ItemContainer>().Show(goods, count);
        }

        // A flat list of goods and counts in turn: [101, 2, 102, 5] fills two cells, with 2 of 101
        // and 5 of 102.
        var won = Mode.GetScoreReward(result.score);
        tip2.Active = won.Count == 0;
        foreach (var (cell, pair) in (VoUtils.GetGameObjList(scoreReward, won.Count / 2) ?? []).Zip(won.Chunk(2)))
            cell.GetOrAdd<ItemContainer>().Show((uint)pair[0], pair[1]);
    }

    /// <summary>A band is written as "4-10", or as a single place.</summary>
    static bool Holds(string band, ushort place) => band.Split('-') switch
    {
        [var first, var last] => int.TryParse(first, out int from) && int.TryParse(last, out int to) && from <= place && place <= to,
        [var only] => int.TryParse(only, out int at) && at == place,
        _ => false,
    };

    public void Exit(SceneObject? go)
    {
        // The counts stop first, so that a later beat does not leave again.
        StopCounting();
        CloseView();
        MapMode.Instance.changeScene(MapTypeConst.FirstCityMap);
    }

    // ---- the countdowns

    void StopCounting() => (startTime, changeCampTime, exitTime, leftTime, knowsStart) = (Idle, Idle, Idle, Idle, false);

    public void UpdateCamp()
    {
        // Turned into seconds from now; a moment already past gives a negative number, which
        // CountChange deals with.
        if (Mode.camp is { } camp) changeCampTime = (int)camp.changeCampTime - Now;
    }

    public override void Update()
    {
        if (!time.IsDue()) return;
        // Without this check the count would climb from Idle past 0 and lock the player although
        // no start is known.
        if (knowsStart) CountStart();
        CountChange();
        // The button shows 60 down to 1, and the beat after that leaves. The clock is skipped
        // then, since the panel has just closed.
        if (exitTime == 0)
        {
            Exit(null);
            return;
        }
        if (exitTime > 0) button_exit.text = $"{Word("StarCraftBattleView_1500")}{exitTime--}s)";
        ShowTimeLeft();
    }

    void CountStart()
    {
        // Raised before it is used: news that came 5 seconds after the start gives 6 on the next
        // beat, and the notice says 14.
        startTime++;
        if (startTime is > 0 and < LockSeconds)
        {
            Lock(true);
            ShowNotice($"{LockSeconds - startTime}{Word("StarCraftBattleView_1100")}");
        }
        else if (startTime >= LockSeconds && isLocked)
        {
            // Runs once, since isLocked is false afterwards. Otherwise it would hide the notice
            // about the change of camp on every later beat.
            Lock(false);
            desc.Active = false;
        }
    }

    /// <summary>Whoever leaves before the start can move elsewhere.</summary>
    void Lock(bool on)
    {
        // Without a change nothing is written, so a view that holds no lock leaves flags set
        // elsewhere alone.
        if (isLocked == on) return;
        isLocked = MapMode.DisableInput = MapMode.AIPause = on;
        if (on) AppMap.Instance.me?.StopMove();
    }

    void CountChange()
    {
        // Runs after CountStart, so its notice wins when both have one. From 3 it shows 3, 2 and
        // 1, and the fourth beat hides the notice and returns to Idle.
        switch (changeCampTime)
        {
            case 0:
                changeCampTime = Idle;
                desc.Active = false;
                break;
            case > 0:
                ShowNotice($"{changeCampTime--}{Word("StarCraftBattleView_1400")}");
                break;
            // It came late: the next step takes the notice away.
            case <= -3:
                changeCampTime = 0;
                break;
        }
    }

    void ShowNotice(string text) => (desc.Active, descLabel.text) = (true, text);

    void ShowTimeLeft()
    {
        if (leftTime == Idle || Mode.info is not { } info) return;
        int left = (int)info.endTime - Now;
        // Worked out from the server's end time on each beat, so it cannot drift. Once the end has
        // passed, the clock shows zero a last time and then stops until new news arrives.
        leftTime = left < 0 ? Idle : left;
        timeLabel.text = TimeUtil.GetTimeMmss(Math.Max(0, left));
    }

    sealed class RankLine : UIEntry<PBattleRank>
    {
        [Child("rank")]  UILabel rank;
        [Child("name")]  UILabel name;
        [Child("score")] UILabel score;

        /// <summary>
        /// The score is the first of the extra values, and a missing one shows as 0.
        /// </summary>
        protected override void Show()
        {
            (rank.text, score.text) = ($"{data.rank}", $"{data.extra.ElementAtOrDefault(0):N0}");
            name.SetLiteral(data.name);
        }
    }
}
