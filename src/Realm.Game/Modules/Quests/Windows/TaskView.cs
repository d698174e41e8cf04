/*
 * Shows quests in two tabs, taken and on offer, with a list on the left and the chosen row's page
 * on the right. Opening, switching tabs and changes in TaskModel lead to showAll, which has
 * SetGrid rebuild choices and then passes the first row to onGridItemClick. That method stores
 * chosen, redraws the list and fills the page through the methods that ShowTaskDetails and
 * ShowDailyDetails start. The buttons act on chosen, so it must be set before they are of use.
 */
namespace Realm.Game.Modules.Quests.Windows;

/// <summary>The quest window: what the player has taken and what can be taken, and the way to the chosen one.</summary>
public sealed partial class TaskView : BaseView<TaskView>
{
    public enum TaskTogView { taken, canTake }

    /// <summary>This guide points at a row, which must stay where it is.</summary>
    const int GuideQuickFinishTask = 122;

    /// <summary>For scripts: lets the second tab show a dot until it is looked at.</summary>
    public static bool _canShowHHHDCanAccept
    {
        // The flag lives in TaskModel and so outlasts this window, which is destroyed on closing.
        get => TaskModel.Instance.tellsOfOffers;
        set => TaskModel.Instance.tellsOfOffers = value;
    }

    public override string url => "UI/Task/TaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override int panelID => isTakenTog ? Function.QuestsTaken : Function.QuestsOffered;

    [Child("window/btn_close")]                 Button btn_close;
    [Child("window/function/cur")]              UIToggle togTaken;
    [Child("window/function/cantake")]          UIToggle togCanTake;
    [Child("window/function/cantake/tips")]     SceneObject hhhdCanAccept;
    [Child("window/left/none")]                 EmptyNote noneGo;
    [Child("window/left/body/ScrollView")]      UIScrollView scrollView;
    [Child("window/left/body/ScrollView/Grid")] UIGrid grid;
    [Child("window/idle")]                      EmptyNote idle;
    [Child("window/right")]                     SceneObject rightGo;
    [Child("window/right/taskName")]            UILabel txtTaskName;
    [Child("window/right/story")]               UILabel story;
    [Child("window/right/txt1")]                Button btnTarget;
    [Child("window/right/txt1/title")]          UILabel title1;
    [Child("window/right/txt1/txt1")]           UILabel txt1;
    [Child("window/right/txt2")]                SceneObject txt2Parent;
    [Child("window/right/txt2/title")]          UILabel title2;
    [Child("window/right/txt2/txt2")]           UILabel txt2;
    [Child("window/right/txt3")]                SceneObject txt3Parent;
    [Child("window/right/txt3/title")]          UILabel title3;
    [Child("window/right/txt3/txt3")]           UILabel txt3;
    [Child("window/right/snackNum")]            SceneObject snacksNumParent;
    [Child("window/right/snackNum/snackNum")]   UILabel snacksNum;
    [Child("window/right/reward")]              SceneObject rewardParent;
    [Child("window/right/reward/items")]        RewardRow rewardGrid;
    [Child("window/right/btn_giveup")]          Button btnGiveup;
    [Child("window/right/btn_one")]             Button btn_one;
    [Child("window/right/btn_QuickFinish")]     Button btn_QuickFinish;
    [Child("window/right/btn_go")]              Button btnGo;

    /// <summary>
    /// Starts as taken, the first value of the enum, if the view is opened without a tab.
    /// </summary>
    TaskTogView togType;
    List<TaskChoice> choices = [];
    /// <summary>
    /// Null when the list is empty.
    /// </summary>
    TaskChoice? chosen;

    public bool isTakenTog => togType == TaskTogView.taken;
    public int GoldTimes { get; set; }
    public int ExpTimes { get; set; }
    /// <summary>
    /// Null for a daily activity too, which is why the quest buttons test it before acting.
    /// </summary>
    TaskVo? selectTask => chosen?.Quest;

    public void OpenView(TaskTogView type)
    {
        // Set before opening, because HandleAfterOpenView switches on the toggle that belongs to
        // it.
        togType = type;
        OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        // Both tabs share one handler, which tells them apart by UIToggle.current.
        togTaken.onChange = togCanTake.onChange = OnTogChange;
        (btnGo.onClick, btnTarget.onClick) = (OnBtnGoClick, OnClickTask);
        // These three stay hidden, unless a script shows them.
        (btnGiveup.onClick, btn_one.onClick, btn_QuickFinish.onClick) = (OnBtnGiveupClick, OnClickBtnOne, OnQuickFinishClick);
    }

    public override void RegisterUpdateHandler() => Listen(TaskModel.Instance, ModeUpdate);

    public override void HandleAfterOpenView()
    {
        (togTaken.startsOn, togCanTake.startsOn) = (isTakenTog, !isTakenTog);
        (isTakenTog ? togTaken : togCanTake).value = true;
        (ExpTimes, GoldTimes) = (TaskModel.Instance.ExpTimes, TaskModel.Instance.GoldTimes);
        // Called directly, so the list is rebuilt even if setting the toggle raises no change.
        showAll();
    }

    public void ModeUpdate(object sender, int code)
    {
        // A changed list repeats the opening step, which refreshes the multipliers and goes back
        // to the first row. New stars merely redraw the page and keep the choice.
        if (code is TaskModel.UpdateAllTask or TaskModel.UpdateAddTask) HandleAfterOpenView();
        else if (code == TaskModel.UpdateTaskStarInfo && selectTask != null) ShowTaskDetails(selectTask);
    }

    public void OnTogChange(bool state)
    {
        // The tab being switched off reports as well; acting on it would set the wrong tab.
        if (!state) return;
        togType = UIToggle.current == togTaken ? TaskTogView.taken : TaskTogView.canTake;
        // Cleared before showAll, since SetGrid reads it to decide on the dot.
        if (!isTakenTog) _canShowHHHDCanAccept = false;
        showAll();
    }

    // ---- the list

    public void showAll()
    {
        // While this guide runs, neither list nor choice changes, and updateCallback stays pending
        // for a later call.
        if (GuideModel.Instance.IsShowGuide && (int)GuideScriptManager.Instance.curGuideType == GuideQuickFinishTask) return;
        SetGrid();
        onGridItemClick(choices.FirstOrDefault());
        scrollView.ResetPosition();
        var callback = updateCallback;
        // Cleared before the call, so the callback runs once and may set a new one without losing
        // it.
        updateCallback = null;
        callback?.Invoke();
    }

    void SetGrid()
    {
        var model = TaskModel.Instance;
        // Taken quests are sorted by type, while those on offer keep the order of the model.
        var quests = isTakenTog ? [.. model.GetDoingTaskList().OrderBy(vo => vo.type)] : model.GetCanTakeReallyTaskList();
        choices = [.. quests.Where(vo => vo.SysTaskVo?.is_visible == 1).Select(vo => new TaskChoice(vo, null))];
        noneGo.Show(!isTakenTog && quests.Count == 0);
        // The dot needs both the flag and a quest that can be taken.
        hhhdCanAccept.Active = _canShowHHHDCanAccept && model.HasCanTakeTask();
    }

    /// <summary>For scripts: adds the daily activities that are begun, or on the second tab those that are not.</summary>
    public void SetDailyInfo()
    {
        // Starts from a fresh list, so a repeated call does not add the activities twice.
        SetGrid();
        // On the first tab an activity without an entry fails the comparison, because null is not
        // less than a number. With a number of 5, a count of 2 is listed and a count of 5 is not.
        // The second tab takes those without an entry.
        choices.AddRange(
            from daily in TaskModel.Instance.dailyTaskList
            let info = ExperienceMode.Instance.Infos.GetValueOrDefault(daily.unikey)
            where isTakenTog ? info?.count < daily.number : info == null
            select new TaskChoice(null, daily));
        onGridItemClick(choices.FirstOrDefault());
    }

    public void onGridItemClick(TaskChoice? choice)
    {
        chosen = choice;
        // Marked copies go to the grid, while choices itself stays unmarked. The method passes
        // itself as the click handler, so a click on a row comes back here with that row; a null
        // choice marks none.
        grid.Fill<TaskItem, TaskChoice>(choices.ConvertAll(one => one with { IsChosen = one.Key == choice?.Key }), onGridItemClick);
        rightGo.Active = choice != null;
        idle.Show(choice == null);
        if (choice?.Quest is { } quest) ShowTaskDetails(quest);
        else if (choice?.Daily is { } daily) ShowDailyDetails(daily);
    }

    /// <summary>
    /// Finds the row's button for a quest type, or null. Inactive rows are passed over, and a daily
    /// activity never matches because its quest is null.
    /// </summary>
    public Button? GetLeftGridItemByType(TaskType type) => grid.Owner.Children
        .FirstOrDefault(row => row.Active && row.Entry<TaskItem, TaskChoice>()?.data.Quest?.type == type)?.Get<Button>();

    // ---- clicks

    public override void OnReturn() => btnGo.PressByKey();

    public void OnBtnGoClick(SceneObject go)
    {
        // Activities are opened by their unikey; quests go the same way as a click on the target
        // text.
        if (chosen?.Daily is { } daily) ExperienceMode.Instance.OpenExperieItem((int)daily.unikey);
        else OnClickTask(go);
    }

    public void OnClickTask(SceneObject go)
    {
        TaskUtil.DoTask(selectTask);
        CloseView();
    }

    public void OnBtnGiveupClick(SceneObject go)
    {
        // The quest is held from the click on, so the answer concerns it even if another row is
        // chosen in the meantime.
        if (selectTask is { } quest)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("TaskView_1200"), ConfirmCommands.OK_CANCEL,
                () => TaskModel.Instance.GiveUpTask(quest.TaskId));
    }

    public void OnQuickFinishClick(SceneObject go)
    {
        if (selectTask is not { } quest) return;
        int rounds = QuickFinish.RoundsLeft(quest);
        // Finishing all rounds takes a voucher for each one left: with 5 rounds and 3 vouchers the
        // player is asked for diamonds, with 5 vouchers for those.
        if (QuickFinish.Vouchers < rounds) QuickFinish.AskForDiamonds(quest);
        else ConfirmMgr.Instance.ShowOkCancelAlert2(Word("TaskView_1100", rounds, TaskUtil.GetTaskTypeDesc(quest.type, true, false)),
            QuickFinish.ForVouchers, () => QuickFinish.Request(quest.type, QuickFinish.AllRounds));
    }

    public void OnClickBtnOne(SceneObject go)
    {
        if (selectTask is not { } quest) return;
        // A single round needs one voucher; without any, the question and the command turn to
        // diamonds.
        var (question, command) = QuickFinish.Vouchers > 0 ? ("TaskView_1800", QuickFinish.ForVouchers)
            : ("TaskView_1700", QuickFinish.ForDiamonds);
        ConfirmMgr.Instance.ShowOkCancelAlert2(Word(question), command, () =>
        {
            QuickFinish.Request(quest.type, QuickFinish.OneRound);
            // Set once the player has agreed, so declining leaves the current task as it was.
            TaskUtil.m_CurrTask = quest;
        });
    }
}
