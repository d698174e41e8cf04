/*
 * Writes the title and target of quest rows, both in a full rebuild and when a single quest
 * changes in between. UpdateTaskText picks the wording by the first case that fits, and the
 * helpers below it build each kind of line. UpdateTaskTextByVo finds the row by quest type and
 * sends it through the same cases. A timed side quest gives its title label to the clock, which
 * rewrites it every second by setting a new timer each time. The clock has one label and one
 * count, so showZhiXianTime cancels the running one before it starts another.
 */
namespace Realm.Game.Modules.Quests.Tracker;

// Title and target of a row, and the clock of a timed quest.
public sealed partial class TaskNavigator
{
    const string Green = TaskUtil.Green, White = "[FFFFFF]";

    /// <summary>
    /// Seconds left on the clock; the label below is the one it writes to, null while it is
    /// stopped.
    /// </summary>
    int remainTime;
    UILabel? txtZhiXian;

    /// <summary>
    /// The colour goes by type: main, daily as IsDailyType sees it, or other. The closing tag keeps
    /// it from running into later text.
    /// </summary>
    public void SetTaskText(string txt, UILabel text, TaskType type) =>
        text.text = $"{(type == TaskType.Main ? "[ee7474]" : IsDailyType(type) ? "[ffffff]" : "[ffde7a]")}{txt}[-]";

    public void SetTaskContentText(string txt, UILabel text, TaskType type) => text.text = txt;

    static string Join(string first, string second) => TaskUtil.Join(first, second);
    /// <summary>
    /// With a count of 2 and a limit of 5 the name is followed by (2/5).
    /// </summary>
    static string Counted(string name, (long Count, long Limit) times) => $"{name} ({times.Count}/{times.Limit})";
    static string Progress(string color, TaskVo task) => $"{color}({task.Num}/{task.Sum})[-]";

    // ---- one row

    /// <param name="vo">What the row for today's activity offers.</param>
    public void UpdateTaskText(TaskVo? task, TaskRow? taskItemGo, SysDailyActivityVo? vo)
    {
        if (task == null || taskItemGo is not { } row) return;
        // Set before the cases, so it holds for each of them. A quest ready to hand in gets the
        // border, except experience and guild quests.
        loadBordEffect(row, task is { CanCommit: true, type: not (TaskType.Exp or TaskType.Guild) });
        // The order of the cases matters. Those down to the test of SysTaskVo do without its data;
        // those after it read it as quest. Special kinds stand before the general ones, which
        // would otherwise take them.
        if (Quests.IsDaily(task.TaskId) && task.sysDailyTaskVo is { } daily)
            Write(Counted(daily.name, Attempts(task.TaskId, daily.number)), daily.desc);
        else if (task.SysTeamTask is { } team) WritePlain(TeamTitle(), team.describe);
        else if (task.TaskId == TaskControl.BeforeMainTask) WritePlain(Word("TaskNavigator_3000"), Target(task));
        else if (task.TaskId == TaskModel.SpecialTaskId) Write(Word("TaskNavigator_1200"), ActivityTarget(vo));
        else if (task.SysTaskVo is not { } quest) WritePlain("", "");
        else if (task.type == TaskType.Guild) Write(GuildTitle(quest), GuildTarget(task, quest));
        else if (task is { IsZhiXian: true, SubType: TaskSubType.Timed })
        {
            // The clock writes the title itself, so only the target is set here.
            showZhiXianTime(row.name, task, false);
            SetTaskContentText(Target(task), row.tips, task.type);
        }
        else if (task is { IsZhiXian: true, SubType: TaskSubType.Counted, Statu: not TaskStatu.StatuFinished })
            Write(Title(task), task.IsOffered ? quest.uncom_text : Join(quest.uncom_text, Progress(TaskUtil.Crimson, task)));
        else if (task.type == TaskType.ChangeJob2BossTask) WritePlain(quest.name, BossTarget(task));
        else if (task.IsExperience)
            WritePlain(quest.name,
                Join(quest.uncom_text, task.CanCommit ? Word("TaskNavigator_3500") : task.IsOffered ? "" : Progress(Green, task)));
        else if (task.type == TaskType.ZhiXian) Write(Title(task), PowerTarget(task));
        else if (task is { IsMain: true, CanTake: false }) Write(Word("TaskNavigator_3700", task.Level), Target(task));
        else if (task is { IsMain: true, SubType: TaskSubType.vip }) Write(Join(Title(task), Progress(Green, task)), Target(task));
        else Write(Title(task), Target(task));

        // Colours the title by type; WritePlain leaves the text as it comes.
        void Write(string title, string target)
        {
            SetTaskText(title, row.name, task.type);
            SetTaskContentText(target, row.tips, task.type);
        }

        void WritePlain(string title, string target) => (row.name.text, row.tips.text) = (title, target);
    }

    static string Title(TaskVo task) => TaskUtil.GetTaskTypeDesc(task, true, true);

    /// <summary>
    /// A quest that can be taken gets its usual description. Otherwise the row's lvlup_text is
    /// shown, as it stands for a main quest and with the level filled in for others.
    /// </summary>
    static string Target(TaskVo task)
    {
        string line = TaskUtil.GetTaskDescribe(task);
        return task.CanTake || task.SysTaskVo is not { } row ? line : task.IsMain ? row.lvlup_text
            : StringUtils.Fill(row.lvlup_text, task.Level);
    }

    static string TeamTitle()
    {
        // The stored number counts from one below the round shown: 2 of 5 gives round 3 of 5,
        // while 5 of 5 gives 6, which is past the last and takes the other wording.
        var (round, rounds) = (BloodTaskMode.Instance.TeamTaksNum + 1, BloodTaskMode.Instance.TeamTaskMaxNum);
        return rounds < round ? Word("TaskNavigator_2800") : Word("TaskNavigator_2900", round, rounds);
    }

    /// <summary>
    /// An activity that is over shows its limit twice, such as (3/3), whatever the counted attempts
    /// are.
    /// </summary>
    static string ActivityTarget(SysDailyActivityVo? vo) => vo == null ? Word("TaskNavigator_1300")
        : ExperienceMode.CheckIsOver((uint)vo.id) ? Join(White + Counted(vo.name, (vo.limit, vo.limit)), Green + Word("TaskNavigator_1800"))
        : White + Counted(vo.name, Attempts((uint)vo.id, vo.limit));

    /// <summary>
    /// The round under way is not counted as done: accept 4 of total 10 shows (3/10). Without a
    /// count the bare name stands.
    /// </summary>
    static string GuildTitle(SysTask quest) =>
        Quests.CountOf(TaskType.Guild1) is { } rounds ? $"{quest.name} {Green}({rounds.accept - 1}/{rounds.total})[-]" : quest.name;

    static string GuildTarget(TaskVo task, SysTask quest)
    {
        string line = task.CanCommit ? quest.com_text : quest.uncom_text;
        if (Quests.guildTrapsTime.Find(trap => trap.key == task.trackId) is not { } grown) return line;
        // The difference is signed, so a time already past becomes 0: 1000 against a clock of 940
        // gives 60 seconds, against 1010 none.
        int seconds = (int)Math.Max(0, grown.val - (long)ServerTime.Instance.Timestamp);
        return Join(line, Join(Green + TimeUtil.GetTimeMmss(seconds), Word("TaskNavigator_3200")));
    }

    /// <summary>
    /// The boss is the first number of the first kill entry; without such an entry the name is
    /// empty.
    /// </summary>
    static string BossTarget(TaskVo task) => Word(task.CanCommit ? "TaskNavigator_3300" : "TaskNavigator_3400",
        TaskUtil.Kills(task) is [[var boss, ..], ..] ? BaseDataMgr.instance.getSysMonsterVo((uint)boss)?.name : "");

    /// <summary>
    /// Needs an order and a rank that lead to a table row, or the usual target is shown. A power of
    /// 900 against a score of 1000 takes the first colour, 1000 against 1000 the second.
    /// </summary>
    static string PowerTarget(TaskVo task)
    {
        if (TaskUtil.Requirement(task) is not [var order, var rank, ..]
            || BaseDataMgr.instance.GetDataById<SysFightPointTitleVo>(order, rank) is not { score: var score }) return Target(task);
        ulong power = MeVo.instance.FightPoint;
        return Join(Word("TaskNavigator_3600"), $"{(power < (ulong)score ? "[ee7474]" : "[129F31]")}{power}/{White}{score}");
    }

    /// <summary>
    /// An id other than 0 means that it is running. The callers bring their own pairs of words, one
    /// for the rebuild and one for later news.
    /// </summary>
    static void WriteHangUp(TaskRow row, (string Title, string Target) running, (string Title, string Target) idle)
    {
        var info = HangUpMode.Instance.hangUpOnlineInfo;
        var (title, target) = info.id != 0 ? running : idle;
        (row.name.text, row.tips.text) = (Word(title), Word(target, info.killedNum, info.totalNum));
    }

    // ---- between two rebuilds

    public void UpdateTaskTextByType(TaskType type)
    {
        // It is asked every second, mostly for quests that nobody holds: that must cost nothing.
        if (Quests.GetTaskVoByType(type) is { } task) UpdateTaskTextByVo(task);
    }

    public void updateGuildText(TaskVo? task) => UpdateTaskTextByVo(task);
    public void updateMainTaskText(TaskVo? task) => UpdateTaskTextByVo(task);

    public void UpdateTaskTextByVo(TaskVo? task)
    {
        if (task == null || gameObject == null) return;
        // On those two maps the argument is false, which makes SetActive do nothing; it does not
        // hide the list.
        SetActive(MapParser.Instance.MapVo?.type is not (MapTypeConst.QUIZ_MAP or MapTypeConst.MARRY_MAP_TYPE));
        // Spare rows keep their old names.
        if (rows.Take(taskVOList.Count).FirstOrDefault(row => row.Quest?.type == task.type) is not { } shown) return;
        // The row is found by type, not by id, and is hidden while the level is below the one that
        // opens this type.
        shown.node.Active = MeVo.instance.Level >= Quests.GetTaskTypeOpenLv(task.type);
        if (shown.node.Active) UpdateTaskText(task, shown, null);
    }

    /// <summary>Once a second: the guild's rows may count down.</summary>
    public void Udpate()
    {
        // Relies on the guild types having consecutive values.
        for (var type = TaskType.Guild1; type <= TaskType.Guild3; type++) UpdateTaskTextByType(type);
    }

    // ---- the clock

    public void showZhiXianTime(UILabel? txtTaskType, TaskVo? vo, bool isStop)
    {
        // Without this the old timer would go on beside the new one and count twice as fast.
        Platform.Timers.Cancel(showZXTime);
        (remainTime, txtZhiXian) = isStop || vo == null ? (0, null) : ((int)vo.RemainTime, txtTaskType);
        // showZXTime takes one off before it writes: 90 first shows 89. A 1 would become 0 and
        // write nothing, so 1 and less get the fixed text instead.
        if (remainTime > 1) showZXTime();
        else if (txtZhiXian != null) SetTaskText(Word("TaskNavigator_1400"), txtZhiXian, vo!.type);
    }

    public void showZXTime()
    {
        // Ends the chain at zero, or when the label has been cleared or destroyed between two
        // ticks.
        if (--remainTime <= 0 || !txtZhiXian.Alive()) return;
        txtZhiXian.text = $"{Word("TaskNavigator_1500")} ({TimeUtil.GetTimeHhmmss(remainTime)})";
        Platform.Timers.After(1, showZXTime, Main.Session);
    }
}
