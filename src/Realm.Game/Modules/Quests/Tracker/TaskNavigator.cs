/*
 * Keeps the quest list alive on the main screen: binds its widgets, listens to the modes that feed
 * it and passes clicks on to TaskUtil. Init has to come first, since it fills the fields and rows
 * that the rest uses. After that, news arrives in DataUpdated, which either rebuilds the whole
 * list or rewrites one row. The news can arrive while there is no window, so methods that touch
 * widgets first ask whether gameObject is null. The singleton keeps the runner's state apart from
 * the widgets, and ClearData resets it between characters.
 */
namespace Realm.Game.Modules.Quests.Tracker;

/// <summary>The list of quests at the left of the main screen. The left panel gives it its place.</summary>
public sealed partial class TaskNavigator : Singleton<TaskNavigator>
{
    const int QuestClickedStep = 10060;
    /// <summary>
    /// The height of the list that Narrow leaves.
    /// </summary>
    public const int MirroredHeight = 152;
    const float AfterHubReward = 0.3f, FlightPause = 2;

    [Child("ScrollView")]        UIScrollView scrollView;
    [Child("ScrollView/Grid")]   UIGrid grid;
    [Child("guide")]             SceneObject taskGuide;
    [Child("guide/GuideEffect")] SceneObject taskGuideEffectParent;
    [Child("guide/Arrow")]       Button taskGuideArrow;
    [Child("zhixianTaskEffect")] SceneObject zhixiantaskEffectParent;

    SceneObject? root;
    /// <summary>
    /// Negative infinity lets the very first flight through the pause.
    /// </summary>
    double _btnClickLastTime = double.NegativeInfinity;

    /// <summary>
    /// Gives null for a destroyed object as well, so plain null tests and ?. are enough for
    /// callers.
    /// </summary>
    public SceneObject? gameObject => root.Alive() ? root : null;

    static TaskModel Quests => TaskModel.Instance;
    static ExperienceMode Hub => ExperienceMode.Instance;
    /// <summary>
    /// Both RegisterEvent and RemoveEvent walk this list, so what is added is also taken off. A
    /// mode that DataUpdated is to hear has to stand here.
    /// </summary>
    static IMode[] Sources => [HangUpMode.Instance, Quests, RoleMode.Instance, Hub, ChangeJobTaskModel.Instance];

    // ---- its life

    public void Init(SceneObject obj)
    {
        root = obj;
        Binder.Bind(this, obj, nameof(TaskNavigator));
        if (LoginMode.IsAttention) Narrow();
        rows.Clear();
        // The rows laid out under the grid are the first stock; at least one is needed, as Row
        // clones it for more.
        rows.AddRange(grid.Owner.Children.Select(child => new TaskRow(child)));
        taskGuide.Active = taskGuideEffectParent.Active = zhixiantaskEffectParent.Active = false;
        // It says "Click here", and many a newcomer clicks the words themselves.
        taskGuideArrow.onClick = _ => OnClickTask(TaskType.Main);
        // Listening begins before the quests are asked for, so that the answer finds a listener.
        RegisterEvent();
        Quests.GetTaskInfo();
    }

    /// <summary>Where the panel stands at the right, the button of the menu is below it.</summary>
    void Narrow()
    {
        var list = scrollView.panel;
        var room = list.baseClipRegion;
        // Y is the centre and W the height, so the centre moves up by half of what is cut and the
        // upper edge stays. With Y 0 and W 200 the new centre is 24, and 24 + 76 is again 100.
        list.baseClipRegion = room with { Y = room.Y + (room.W - MirroredHeight) / 2, W = MirroredHeight };
    }

    public void OpenView()
    {
        // DataUpdated also calls this from a timer, and the window may be gone by then.
        if (gameObject == null) return;
        RegisterEvent();
        SetAllTask(true);
    }

    /// <summary>Takes the team's place while the quest tab is chosen.</summary>
    public void SetActive(bool isActive)
    {
        // With false nothing happens at all, so this can bring the list forward but not put it
        // away.
        if (!isActive || gameObject == null || MainLeftView.Instance.TogTask is not { value: true }) return;
        MainTeam.Instance.gameObject?.Active = false;
        gameObject.Active = !MapParser.Instance.IsGuildRobber;
    }

    public void RegisterEvent()
    {
        foreach (var source in Sources) source.AddListener(DataUpdated);
        Quests.dataUpdatedWithParam += DataUpdatedWithParam;
    }

    public void RemoveEvent()
    {
        foreach (var source in Sources) source.RemoveListener(DataUpdated);
        Quests.dataUpdatedWithParam -= DataUpdatedWithParam;
    }

    /// <summary>At logout: the next character's quest is first looked at, and not run.</summary>
    public void ClearData()
    {
        // Has to come before the keys are cleared: for a waiting step it writes an empty key,
        // which would make the next character's quest run at once.
        StopRunner();
        taskKeys.Clear();
        taskVOList = [];
        (isShowingEffect, lastMainTaskId, held) = (false, 0, null);
        // The data above is reset even without a window; only the widgets need one.
        if (gameObject == null) return;
        foreach (var row in rows) row.node.Active = false;
        ShowGuide(false);
    }

    public override void Clear()
    {
        StopRunner();
        RemoveEvent();
        base.Clear();
    }

    /// <summary>
    /// A code counts only together with the type of its sender. News that can change which quests
    /// there are, or their order, rebuilds the list; the rest touches a single row and spares the
    /// scroll position.
    /// </summary>
    [OutlivesWindow]
    public void DataUpdated(object sender, int code)
    {
        // Whoever grows without it needs no arrow any more, and more quests come to stand where it points from.
        if (sender is RoleMode && code == RoleMode.PLAYER_UPGRADE_INFO && !IsNewcomer) ShowGuide(false);
        switch (sender, code)
        {
            case (TaskModel, TaskModel.UpdateAllTask or TaskModel.UpdateAddTask or TaskModel.UpdateGiveUp):
            case (RoleMode, RoleMode.PLAYER_UPGRADE_INFO):
            case (ExperienceMode, ExperienceMode.UPDATE_LIVENESS or ExperienceMode.UPDATE_ERROR):
            case (ChangeJobTaskModel, ChangeJobTaskModel.UPDATE_CHANGEJOBTASK):
                SetAllTask(true);
                break;
            case (ExperienceMode, ExperienceMode.UPDATE_DAILYREWARD):
                // Rebuilds after 0.3 seconds rather than at once.
                Platform.Timers.After(AfterHubReward, OpenView, Main.Session);
                break;
            case (RoleMode, RoleMode.UPDATE_ROLE_ATTR):
                // This row shows the hero's fighting power, which PowerTarget reads afresh.
                UpdateTaskTextByType(TaskType.ZhiXian);
                break;
            // Without a visible row for it the case does not match, and nothing is written.
            case (HangUpMode, HangUpMode.UPDATE_HANGUPONLINE) when RowOf(TaskModel.HangUpOnlineId.ToString()) is { } row:
                WriteHangUp(row, ("TaskNavigator_3900", "TaskNavigator_4000"), ("TaskNavigator_4100", "TaskNavigator_4200"));
                break;
        }
    }

    [OutlivesWindow]
    public void DataUpdatedWithParam(object sender, int code, object? args)
    {
        // Other arguments become null, which UpdateTaskTextByVo ignores.
        if (sender is TaskModel && code == TaskModel.UpdateTaskProgress) UpdateTaskTextByVo(args as TaskVo);
    }

    // ---- the arrow for newcomers

    static bool IsNewcomer => MeVo.instance.Level <= TaskModel.showMainViewGuideTaskLv;

    public void ShowGuide(bool value)
    {
        if (gameObject == null) return;
        // A newcomer cannot scroll while the guide is shown, or the first row would slip away from
        // under the arrow.
        scrollView.Enabled = !(IsNewcomer && value);
        // It is a child of the guide, so it is seen only while the guide itself is active.
        taskGuideEffectParent.Active = IsNewcomer;
        if (value) scrollView.ResetPosition();
        taskGuide.Active = value;
        // It lies over the first row.
        zhixiantaskEffectParent.Active = value && !IsNewcomer && rows.Exists(row => row.node.Active);
    }

    // ---- running a quest

    public void OnClickTask(TaskType type)
    {
        StatisLog.SendNewbieStep(QuestClickedStep);
        OnClickTask(Quests.GetTaskVoByType(type));
    }

    public void OnClickTask(TaskVo? vo)
    {
        ShowGuide(false);
        // Comes before the quest is run, so that DoTask already finds the experience rounds ended.
        EndRounds(vo);
        TaskUtil.DoTask(vo);
        // Marks the main step as run by hand; the runner compares this key and does not run the
        // step again.
        RecordTaskKey(vo);
    }

    public void OnFlyToTask(TaskVo vo)
    {
        // A second call within two seconds is dropped whole and does not lengthen the pause.
        if (Platform.Clocks.Game - _btnClickLastTime < FlightPause) return;
        _btnClickLastTime = Platform.Clocks.Game;
        EndRounds(vo);
        TaskUtil.OnFlyToTask(vo);
        ShowGuide(false);
    }

    /// <summary>Whoever goes on with the story has done enough rounds of the experience quest: the next one would call her back.</summary>
    static void EndRounds(TaskVo? vo)
    {
        // Applies only to a main quest that can be taken, and only while the experience quest is
        // the current type.
        if (vo is not { IsMain: true, CanTake: true } || Quests.curTaskType != (int)TaskType.Exp) return;
        Quests.curTaskType = (int)TaskType.Main;
        Quests.nextTaskIds.Clear();
    }

    // ---- finishing rounds at once

    public void OnQuicklyFinishClick(TaskVo taskVo) => ConfirmMgr.Instance.ShowCommonAlert(
        Word("TaskNavigator_1700", QuickFinish.RoundsLeft(taskVo), QuickFinish.Price), "mainQuickFinish",
        () => OnOnceClick(taskVo.type), Word("TaskNavigator_2600"), () => OnAllClick(taskVo), Word("TaskNavigator_2700"));

    /// <summary>
    /// One voucher is enough to ask for a round directly; with none the player must first agree to
    /// pay in diamonds.
    /// </summary>
    public void OnOnceClick(TaskType type)
    {
        if (QuickFinish.Vouchers > 0) Finish();
        else ConfirmMgr.Instance.ShowOkCancelAlert2(Word("TaskNavigator_1600"), QuickFinish.ForDiamonds, Finish);

        void Finish() => QuickFinish.Request(type, QuickFinish.OneRound);
    }

    public void OnAllClick(TaskVo selectTask)
    {
        // The vouchers must cover all rounds left: 5 for 5 rounds go straight to the request, 4
        // lead to the question about diamonds.
        if (QuickFinish.Vouchers >= QuickFinish.RoundsLeft(selectTask)) QuickFinish.Request(selectTask.type, QuickFinish.AllRounds);
        else QuickFinish.AskForDiamonds(selectTask);
    }
}
