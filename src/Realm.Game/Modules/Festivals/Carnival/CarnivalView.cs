/*
 * Draws the carnival page from CarnivalModel and sends the player's claims through
 * CarnivalControl. Opening asks the server for the info, draws at once from what the model already
 * holds, and draws again when the answer raises an update. Draw settles curDay first, then fills
 * the days, that day's tasks, the star bar and the end time. The figure on the left goes its own
 * way: InitRewardModel sets it on opening, and SetModel may replace it with a bare model, which
 * ClearStage destroys.
 */
namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>
/// The fairground: the tasks of each day, the stars and their prizes, and behind the second tab the mall for points. The hero stands there
/// in what the most stars bring.
/// </summary>
public sealed class CarnivalView : BaseView<CarnivalView>
{
    const float FigureSize = 1.15f, MonsterScale = 200, MonsterAngle = 120;
    static readonly Vector3 monsterPlace = new(0, -188, -501);

    public override string url => "UI/Carnival/CarnivalView.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool waiting => false;

    [Child("togs/0")]                           UIToggle togTasks;
    [Child("togs/1")]                           UIToggle togMall;
    [Child("task")]                             SceneObject task;
    [Child("task/right/daysTog")]               UIGrid daysTog;
    [Child("task/right/task/scrollview")]       UIScrollView scrollview;
    [Child("task/right/task/scrollview/grid")]  UIGrid taskGrid;
    [Child("task/right/score/bar")]             UISlider scoreBar;
    [Child("task/right/score/grid")]            UIGrid scoreGrid;
    [Child("task/right/score/my_score")]        UILabel my_score;
    [Child("left/model")]                       TurningModel model;
    [Child("left/prize")]                       UILabel prize;
    [Child("left/endTime/endtime")]             UILabel endtime;
    [Child("mall")]                             PageHost mall;

    /// <summary>The day whose tasks are shown; 0 lets the next list choose.</summary>
    uint curDay;
    SceneObject? monster;
    /// <summary>The next opening begins with the mall.</summary>
    public uint openType;

    static CarnivalModel Model => CarnivalModel.Instance;

    public override void Init()
    {
        mall.Add<CarnivalMallView>();
        // Only the tab that turns on acts, so the one that turns off does not switch the page a
        // second time.
        togTasks.onChange = on => { if (on) ShowTasks(true); };
        togMall.onChange = on => { if (on) ShowTasks(false); };
    }

    void ShowTasks(bool on)
    {
        task.Active = on;
        if (on) mall.Close();
        else mall.Open<CarnivalMallView>();
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdate);

    public override void HandleAfterOpenView()
    {
        CarnivalControl.Instance.RequestCarnivalInfo();
        // Must come before Draw, which then chooses the day anew.
        curDay = 0;
        (openType == 0 ? togTasks : togMall).ForceOn();
        // The wish for the mall holds for one opening. CarnivalRootView.OpenView sets it
        // beforehand, and the toggles must have read it before it is cleared.
        openType = 0;
        Draw();
        scrollview.ResetPosition();
        InitRewardModel();
        // The timer refreshes only the countdown; the rest waits for updates from the model.
        Opening.Repeat(1, 1, 0, UpdateEndTime);
    }

    /// <summary>Everything follows every change, and the list stays where it was scrolled to.</summary>
    void DataUpdate(object sender, int code) => Draw();

    /// <summary>
    /// Keeps the chosen day as long as it is open. A day of 0, or one beyond Model.CurDay, gives
    /// way to the present day if that lies within 1 to 5, else to day 1: starting from 0, a CurDay
    /// of 3 gives 3 and a CurDay of 7 gives 1. The steps that follow read curDay, so this comes
    /// first.
    /// </summary>
    void Draw()
    {
        // A carnival may begin anew under the open page.
        if (curDay == 0 || curDay > Model.CurDay) curDay = Model.CurDay is >= 1 and <= CarnivalModel.Day ? Model.CurDay : 1;
        InitDaysToggles();
        UpdateTaskList(curDay);
        InitRewardToggles();
        UpdateEndTime();
    }

    void UpdateEndTime() => endtime.text = Model.UpdateEndTime();

    // ---- days

    void InitDaysToggles() =>
        daysTog.Fill<DayItem, (uint Day, bool Chosen)>([.. Enumerable.Range(1, CarnivalModel.Day).Select(day => ((uint)day, day == curDay))], OnDaysToggleChange);

    /// <summary>
    /// A day still to come brings a message and leaves curDay as it was. An open one is drawn and
    /// scrolled to the top, as the list now holds other tasks.
    /// </summary>
    void OnDaysToggleChange((uint Day, bool Chosen) chosen)
    {
        if (chosen.Day > Model.CurDay)
        {
            MessageManager.Show(Word("CarnivalView.Later", chosen.Day));
            return;
        }
        curDay = chosen.Day;
        Draw();
        scrollview.ResetPosition();
    }

    sealed class DayItem : UIEntry<(uint Day, bool Chosen)>
    {
        [Child("on")]     SceneObject on;
        [Child("off")]    SceneObject off;
        [Child("active")] SceneObject locked;
        [Child("Label")]  UILabel Label;
        [Child("hhhd")]   RedDot hhhd;

        protected override void Show()
        {
            (on.Active, off.Active, locked.Active) = (data.Chosen, !data.Chosen, data.Day > Model.CurDay);
            Label.text = Word(data.Chosen ? "CarnivalView_100" : "CarnivalView_200", data.Day);
            // CheckRedPointState is false for a day that has not come, so a locked day shows no
            // dot.
            hhhd.Show(Model.CheckRedPointState(data.Day));
        }
    }

    // ---- tasks

    /// <summary>What can be claimed first, and what was claimed last.</summary>
    void UpdateTaskList(uint curDay)
    {
        // The row can be null in spite of the mark. Row?.days then equals no day, so the filter
        // drops such a task before TaskItem reads its row.
        var tasks = Model.msg146_1.list.ConvertAll(static task => new Task(task, BaseDataMgr.instance.GetDataById<SysCarnival>(task.id)!));
        taskGrid.Fill<TaskItem, Task>(tasks.FindAll(task => task.Row?.days == curDay).StableOrder(static (a, b) => a.Order.CompareTo(b.Order)));
    }

    /// <summary>
    /// A way of 0 only shows a message. Otherwise the window closes after the level check has
    /// passed, so a player who is refused stays on the page.
    /// </summary>
    void Go(uint way)
    {
        if (way == 0) MessageManager.Show(Word("CarnivalView_400"));
        else if (OpenLevelLimitManager.CheckOpenState((int)way, isShowTips: true))
        {
            CarnivalRootView.Instance.CloseView();
            UIGuideConst.openByUIGuideID((int)way);
        }
    }

    sealed record Task(PActCarnival State, SysCarnival Row)
    {
        /// <summary>
        /// A state outside the known ones also gets 2 and lands among the claimed tasks.
        /// </summary>
        public int Order => State.state switch { CarnivalModel.Claimable => 0, CarnivalModel.InProgress => 1, _ => 2 };
    }

    sealed class TaskItem : UIEntry<Task>
    {
        [Child("icon")]        ItemContainer icon;
        [Child("name")]        UILabel name;
        [Child("progress")]    UILabel progress;
        [Child("reward_star")] UILabel reward_star;
        [Child("btn_doingTask")]       Button btn_doingTask;
        [Child("btn_doingTask/shine")] EffectSlot shine;
        [Child("finish")]      SceneObject finish;

        const string Shine = "100180";

        /// <summary>
        /// State is the very entry that CarnivalModel changes in place, so a click goes by the
        /// newest state even if the row was drawn earlier.
        /// </summary>
        bool CanClaim => data.State.state == CarnivalModel.Claimable;

        protected override void Init() => btn_doingTask.onClick = OnClick;

        protected override void Show()
        {
            var (state, row) = data;
            icon.Show(row.goods.ElementAtOrDefault(0), row.goods.ElementAtOrDefault(1));
            (name.text, progress.text) = (row.desc, Word("CarnivalView.Progress", state.curNum, row.progress));
            reward_star.text = $"{row.stars}";
            finish.Active = state.state == CarnivalModel.Claimed;
            btn_doingTask.SetActive(!finish.Active);
            btn_doingTask.text = Word(CanClaim ? "CarnivalView_500" : "CarnivalView_300");
            shine.Show(Shine, CanClaim);
        }

        void OnClick(SceneObject go)
        {
            if (CanClaim) CarnivalControl.Instance.GetTaskReward(data.Row.id);
            else Instance.Go(data.Row.turning);
        }
    }

    // ---- stars

    void InitRewardToggles()
    {
        var prizes = Model.GetCarnivalReward();
        my_score.text = $"{Model.MyStar}";
        // The cells share the bar evenly, matching the equal parts that Reached counts in: a width
        // of 600 and 4 prizes give cells of 150. The check keeps an empty list from dividing by 0.
        if (prizes.Count > 0) scoreGrid.cellWidth = scoreBar.Owner.Get<UIWidget>()!.width / (float)prizes.Count;
        scoreGrid.Fill<CarnivalScoreRewardItem, SysCarnivalReward>(prizes);
        scoreBar.value = Reached(prizes);
    }

    /// <summary>Each prize ends a part of the bar, whatever it takes.</summary>
    static float Reached(List<SysCarnivalReward> prizes)
    {
        // With prizes at 10 and 30 and 20 stars, the first part is full and gives 1/2; the second
        // is (20 - 10) / (30 - 10) = 1/2 full and gives 1/4. The bar stands at 0.75.
        float reached = 0;
        uint from = 0;
        foreach (var prize in prizes)
        {
            // A prize that takes no more stars than the one before adds nothing, which keeps the
            // divisor above 0.
            if (prize.stars > from) reached += Math.Clamp((float)Model.MyStar.Less(from) / prize.stars.Less(from), 0, 1) / prizes.Count;
            from = prize.stars;
        }
        return reached;
    }

    // ---- the best prize

    /// <summary>A costume is worn by the hero; anything else stands there by itself.</summary>
    void InitRewardModel()
    {
        var best = Model.GetCarnivalModel();
        prize.text = best == null ? "" : Word("CarnivalView.Prize", best.stars);
        // Cleared before the return below, so no old figure stays when there is no prize.
        model.Clear();
        if (best == null) return;
        if (best.model != 0)
        {
            model.Show(UrlUtils.monsterModeUrl($"{best.model}", 1), FigureSize);
            return;
        }
        // The costume is put on a clone, so the player's own fashionId is not touched. If
        // CostumeOf gives 0, the figure keeps the looks it was cloned with.
        var looks = MeVo.instance.Clone(false);
        if (CostumeOf(best) is not 0 and var costume) looks.fashionId = costume;
        model.Show(DisplayCreater.CreatePlayer(looks), FigureSize);
    }

    /// <summary>A parcel of clothes has an entry for each job and sex.</summary>
    static uint CostumeOf(SysCarnivalReward best)
    {
        string other = BaseDataMgr.instance.GetDataById<SysItemVo>(best.goods.FirstOrDefault())?.other ?? "";
        // Text that does not open a three-level array is no parcel of clothes, and 0 stands for no
        // costume.
        if (!other.StartsWith("[[[")) return 0;
        // Each job has two entries, sex 1 before sex 2: job 2 with sex 1 gives (2 - 1) * 2 + 1 - 1
        // = 2, the third entry.
        int place = (MeVo.instance.job - 1) * 2 + MeVo.instance.sex - 1;
        // The first number of the entry's first group is an item id, and that item's own text
        // holds the costume's number. A missing entry, an empty group or text that is no number
        // ends in 0.
        return StringUtils.GetArrayStringToInt3(other).ElementAtOrDefault(place) is [[var clothes, ..], ..]
            && uint.TryParse(BaseDataMgr.instance.GetDataById<SysItemVo>((uint)clothes)?.other, out uint costume) ? costume : 0;
    }

    /// <summary>Shows a bare model in the place of the hero until the page closes.</summary>
    public void SetModel(SceneObject display)
    {
        // Loading may finish after the page has closed; the model is then destroyed, as there is
        // no stage to clear it later.
        if (!IsOpened)
        {
            display.Destroy();
            return;
        }
        ClearStage();
        monster = display;
        display.SetParent(model.Owner, keepWorldPlace: false);
        display.SetLayer(Layers.Mode);
        (display.LocalPosition, display.LocalScale, display.LocalAngles) = (monsterPlace, new(MonsterScale), new(0, MonsterAngle, 0));
        display.GetBelow<UICollider>()?.Enabled = false;
        // Dragging must now turn the new model, not the figure that was cleared.
        model.Owner.Get<UIDragRotate>()!.target = display;
    }

    /// <summary>
    /// Removes either kind of figure. CarnivalModel.LoadCallBall holds the same object and may have
    /// destroyed it already, hence the Alive check.
    /// </summary>
    void ClearStage()
    {
        model.Clear();
        if (monster.Alive()) monster.Destroy();
        monster = null;
    }

    public override void HandleBeforeCloseView()
    {
        ClearStage();
        base.HandleBeforeCloseView();
    }
}
