/*
 * Turns the sorted quests and the main-screen activities into rows and reacts to clicks on them.
 * SetAllTask does a full rebuild: quests take the first rows, activities the next, and what is
 * left over is hidden and kept for later. The order matters beyond looks, because the text updates
 * between rebuilds search only the first taskVOList.Count rows. ShowQuest resets a row, then adds
 * its effects, its click and its texts. At the end the runner is started again, so a rebuild is
 * also what sets a new main step going.
 */
namespace Realm.Game.Modules.Quests.Tracker;

// The rows of the quests, their effects and their clicks.
public sealed partial class TaskNavigator
{
    const string ChangeEffect = "10613", ChangeSound = "131103";
    const float ChangeDelay = 0.5f, ChangeSeconds = 2, TeamClickPause = 0.5f;

    /// <summary>
    /// Icon first, then its ground, in the order that TaskRow.Show takes them.
    /// </summary>
    static readonly (string, string) mainLook = ("rw_zhu", "rw_r"), dailyLook = ("rw_ri", "rw_g"), sideLook = ("rw_zhi", "rw_o");

    readonly List<TaskRow> rows = [];
    List<TaskVo> taskVOList = [];
    uint lastMainTaskId;
    bool isShowingEffect;
    double Btn_TimeCd = double.NegativeInfinity;

    /// <summary>
    /// The ranges follow the numeric order of the enum, so a new value placed inside one of them
    /// counts as daily too.
    /// </summary>
    static bool IsDailyType(TaskType type) => type is TaskType.Week or TaskType.Guild or TaskType.Exp
        or (>= TaskType.Guild1 and <= TaskType.Monster) or (>= TaskType.Experience and <= TaskType.Experience5);

    /// <summary>Writes all rows anew, from the top, and lets the main quest go on if it has changed.</summary>
    public void SetAllTask(bool resetScrollView)
    {
        // ShowQuest raises this again when it meets an experience quest.
        Quests.HaveExeTask = false;
        if (gameObject == null) return;
        // Its label may be another quest's from now on.
        showZhiXianTime(null, null, true);
        taskVOList = [.. Quests.GetTaskNavigatorList().StableOrder(TaskUtil.TaskListSort__)];
        int count = 0;
        foreach (var vo in taskVOList) ShowQuest(Row(count++), vo);
        foreach (var activity in Hub.GetActList_main().OrderBy(activity => activity.order)) ShowActivity(Row(count++), activity);
        foreach (var spare in rows.Skip(count)) spare.node.Active = false;
        grid.Reposition();
        scrollView.ResetPosition();
        // Nothing is left to begin.
        if (!taskVOList.Exists(vo => vo.IsMain)) ShowGuide(false);
        // Stopping the old runner empties the key of a step that was still waiting, so the new
        // runner takes that step up again.
        AutoDoMainTask(false);
    }

    TaskRow Row(int index)
    {
        // Rows grow one at a time, so index may be at most rows.Count. The first row is the
        // pattern for clones and has to exist.
        if (index == rows.Count) rows.Add(new(rows[0].node.Clone(grid.Owner)));
        return rows[index];
    }

    /// <summary>
    /// Hidden spare rows keep their old names, hence the test for Active.
    /// </summary>
    TaskRow? RowOf(string name) => gameObject == null ? null : rows.Find(row => row.node.Name == name && row.node.Active);

    void ShowQuest(TaskRow row, TaskVo vo)
    {
        if (vo.type == TaskType.Exp) Quests.HaveExeTask = true;
        else if (vo.IsMain) Quests.MainTask = vo;
        bool daily = IsDailyType(vo.type) || vo.IsTeamTask || vo.TaskId == TaskModel.HangUpOnlineId;
        // Show comes before all else here: it clears the quick finish click and the quest left by
        // the row's last use.
        row.Show(NameOf(vo), vo, vo.IsMain ? mainLook : daily && !vo.IsZhiXian ? dailyLook : sideLook);
        CheckDoingEffect(row, vo);
        CheckMainTaskRefreshEffect(row, vo);
        row.button.onClick = _ => OnClickRow(row, vo);
        if (vo.TaskId == TaskModel.HangUpOnlineId)
        {
            // This case returns before UpdateTaskText, which sets the border for other quests, so
            // a border left on a reused row must go here.
            row.ShowBorder(false);
            WriteHangUp(row, ("TaskNavigator_1900", "TaskNavigator_2000"), ("TaskNavigator_2100", "TaskNavigator_2200"));
            return;
        }
        // Chosen before the texts are written, since both the target line and the click read it.
        if (vo.TaskId == TaskModel.SpecialTaskId) Hub.TaskDailyActivityVo = ChooseActivity();
        // The button stays hidden.
        if (vo is { IsOffered: false, SysDailyTask.finish: true }) row.quickFinish.onClick = _ => OnQuicklyFinishClick(vo);
        UpdateTaskText(vo, row, Hub.TaskDailyActivityVo);
    }

    /// <summary>Guides and scripts find a row by this.</summary>
    static string NameOf(TaskVo vo) => vo.TaskId switch
    {
        TaskModel.SnacksId => "xiaolingshidazuozhan",
        TaskModel.SpecialTaskId => "meiribiwan",
        var id when id == TaskModel.HangUpOnlineId || Quests.IsDaily(id) => id.ToString(),
        _ => vo.IsTeamTask ? "TeamTask" : ((int)vo.type).ToString(),
    };

    // ---- effects

    public void loadBordEffect(TaskRow parent, bool show) => parent.ShowBorder(show);

    public void CheckDoingEffect(TaskRow go, TaskVo taskVo) => go.ShowHint(HintOf(taskVo));

    static int HintOf(TaskVo vo) =>
        vo.Statu != TaskStatu.StatuFinished && Quests.NeedShowTaskDoingEffect(vo.TaskId, out int effect) ? effect : 0;

    /// <summary>
    /// Plays the change effect when the main quest's id differs from the one last noted. With 0
    /// noted, quest 101 is only remembered; 102 after it plays sound and effect at 0.5 s and frees
    /// the flag at 2.5 s. A change within that time is not noted, so the first rebuild afterwards
    /// still finds it.
    /// </summary>
    public void CheckMainTaskRefreshEffect(TaskRow go, TaskVo taskVo)
    {
        if (isShowingEffect || MapParser.Instance.IsFirstMap || !taskVo.IsMain) return;
        isShowingEffect = lastMainTaskId != 0 && lastMainTaskId != taskVo.TaskId;
        lastMainTaskId = taskVo.TaskId;
        if (!isShowingEffect) return;
        Platform.Timers.After(ChangeDelay, () =>
        {
            // The row may have been destroyed during the delay.
            if (!go.node.Alive()) return;
            SoundMgr.Instance.PlayUIAudio(ChangeSound, ChangeDelay);
            go.change.Play(ChangeEffect, ChangeSeconds);
        }, Main.Session);
        Platform.Timers.After(ChangeDelay + ChangeSeconds, () => isShowingEffect = false, Main.Session);
    }

    // ---- clicks

    void OnClickRow(TaskRow row, TaskVo vo)
    {
        if (vo.TaskId == TaskModel.HangUpOnlineId) MapMode.Instance.GotoHangUpOnlineMap();
        else if (vo.TaskId == TaskModel.SnacksId) UIGuideConst.openByUIGuideID2((int)TaskModel.SnacksId);
        else if (vo.TaskId == TaskModel.SpecialTaskId && Hub.TaskDailyActivityVo is { } activity && ExperienceMode.CheckIsOver((uint)activity.id))
            ExperienceControl.Instance.Send_53_6((uint)activity.id);
        else if (vo.IsTeamTask) OnClickTeamTask();
        else
        {
            // Only this last case runs the quest through OnClickTask; those above have their own
            // aims and leave guide and runner alone.
            OnClickTask(vo);
            OnTaskClicked(row, vo);
        }
    }

    /// <summary>The hint has done its work.</summary>
    public void OnTaskClicked(TaskRow go, TaskVo taskVo)
    {
        if (HintOf(taskVo) == 0) return;
        Quests.SetTaskClick(taskVo.TaskId);
        go.ShowHint(0);
    }

    void OnClickTeamTask()
    {
        // The checks go from no team, to fewer than two members, to not being leader, and the
        // first that fails gives the message. Only a click that gets through starts the pause of
        // half a second.
        if (TeamMode.Instance.MyTeamInfo is not { } team) MessageManager.Show(Word("TaskNavigator_2300"));
        else if (team.list.Count < 2) MessageManager.Show(Word("TaskNavigator_2400"));
        else if (!TeamMode.Instance.IsLeader()) MessageManager.Show(Word("TaskNavigator_2500"));
        else if (Platform.Clocks.Game - Btn_TimeCd > TeamClickPause)
        {
            BloodTaskMode.Instance.OnTeamTask();
            Btn_TimeCd = Platform.Clocks.Game;
        }
    }
}
