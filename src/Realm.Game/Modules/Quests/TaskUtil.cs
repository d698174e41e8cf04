namespace Realm.Game.Modules.Quests;

/// <summary>What a click on a quest does, by its trace; and the lines that tell the player of it.</summary>
public static partial class TaskUtil
{
    /// <summary>It only leads over to the experience quest.</summary>
    const uint LeadsToExpTask = 100053;
    const uint GuildTaskNpc = 100101;
    const string GuildTaskTrace = "n.10001.100101";
    /// <summary>From this level on the hero fights by itself, also on the way to a hunt.</summary>
    const int FightOnTheWayLevel = 8;

    /// <summary>What one click leaves for the next. Logout drops it.</summary>
    sealed class Memory : BaseMode<Memory>
    {
        public FlayTaskVo Flight;
        public TaskVo? Current;
        public bool NoAutoTask, EscortLoads;
        public uint LastSpecial;
        public int Runs;
        public QuestTrace? EscortRoute;
        /// <summary>The quest that the walk under way is for.</summary>
        public TaskVo? Walking;
        /// <summary>The quest that has gone on by itself in a fight for it; where and when that was, or its player last struck since.</summary>
        public (TaskVo Quest, uint Map, double Time)? Next;
        /// <summary>The quest whose recommendation was told last, and when.</summary>
        public (uint Quest, double Time) Told;
    }

    /// <summary>The quest to whose place the player flies.</summary>
    public static ref FlayTaskVo taskFlyVo => ref Memory.Instance.Flight;
    /// <summary>The quest that was run last.</summary>
    public static ref TaskVo? m_CurrTask => ref Memory.Instance.Current;
    /// <summary>The next progress does not make its quest go on.</summary>
    public static ref bool m_IsNoAutoTask => ref Memory.Instance.NoAutoTask;
    public static ref uint lastSpecialTaskId => ref Memory.Instance.LastSpecial;
    /// <summary>Grows with each quest that is run: whoever has waited can see that another was quicker.</summary>
    public static int Runs => Memory.Instance.Runs;

    static MeDisplay? Hero => AppMap.Instance.me;

    // ---- questions

    public static string GetTraceInfo(TaskVo? taskVo) => taskVo switch
    {
        { SysTaskVo: { } row, IsOffered: true } => row.trace_accept,
        { SysTaskVo: { } row, IsReady: true } => row.trace_com,
        { SysTaskVo: { } row, IsUnderWay: true } => taskVo.SubType == TaskSubType.tznpc ? taskVo.npcTrace ?? "" : row.trace_uncom,
        _ => "",
    };

    /// <summary>Changes when the quest comes to another step.</summary>
    public static string GetTaskKey(TaskVo vo) => $"{vo.TaskId}_{vo.Statu}_{vo.CanCommit}";

    public static int GetTaskTriggerType(TaskVo taskVo) => taskVo.Statu == TaskStatu.StatuAccepted ? (int)TriggerType.FinishTask : 0;
    public static TaskVo? GetRunningMainTask() => TaskModel.Instance.GetTaskNavigatorList().Find(vo => vo.IsMain);
    public static string? GetTaskIsGuildFirst(TaskVo taskVo) => taskVo is { type: TaskType.Guild, IsOffered: true } ? GuildTaskTrace : null;

    public static bool IsTaskGuildFirst(TaskVo taskVo)
    {
        if (GetTaskIsGuildFirst(taskVo) == null || TaskModel.Instance.taskGuildCount != 0) return false;
        NpcDialogModel.Instance.CurrentNpcId = GuildTaskNpc;
        return true;
    }

    /// <summary>The hero is out for this one: for its prey, or else it was run last. Others may fill up in passing.</summary>
    public static bool IsBeingDone(TaskVo vo) =>
        (Hero?.TaskMonster?.TaskId ?? (m_CurrTask is { } last && TaskModel.Instance.CheckHaveTask(last.TaskId) ? last.TaskId : TaskModel.Instance.GetMainTaskId()))
        == vo.TaskId;

    /// <summary>Whether a quest, or else the main quest, gives the player another body.</summary>
    public static bool IsChangeTask(TaskVo? taskVo)
    {
        if (MeVo.instance.FollowLove != null || (taskVo ?? TaskModel.Instance.CurrentMainTaskVo) is not { SysTaskVo: { } row } vo)
            return false;
        return row.change.StartsWith("change_accept", StringComparison.Ordinal) ? !vo.IsOffered
            : row.change.StartsWith("change", StringComparison.Ordinal);
    }

    /// <summary>The player has somebody to escort.</summary>
    public static bool IsProtectTask() =>
        GetTraceInfo(TaskModel.Instance.CurrentMainTaskVo).StartsWith(TaskAction.Protect, StringComparison.Ordinal);

    // ---- the ways in

    public static bool DoTask(TaskVo? vo)
    {
        if (GuideModel.Instance.IsShowGuide || GuideScriptManager.Instance is { HoldsPlayer: true } or { IsDue: true }) return false;
        if (IsToldFirst) return false;
        m_CurrTask = vo;
        if (vo is { IsMain: true }) TaskModel.Instance.ForgetDefeat();
        if (!OnTaskClick(vo, true)) return false;
        Memory.Instance.Runs++;
        // The same one only sets out again after a stop on the way.
        if (Memory.Instance.Next?.Quest != vo) Memory.Instance.Next = null;
        return true;
    }

    /// <summary>They lead on when they have been read.</summary>
    static bool IsToldFirst => Comes(SkillOpenView.Instance) || Comes(VipFuncOpenView.Instance) || Comes(CommonGetTreasureView.Instance)
        || ChangeJobTaskModel.Instance.AwaitsName;

    static bool Comes<V>(BaseView<V> view) where V : class, new() => view.HasTurn || Unasked.IsNext(view);

    public static void AutoTask(uint taskId, bool checkLv)
    {
        if (!TaskDrawView.Instance.IsOpened && TaskModel.Instance.GetTaskVoById(taskId) is { } vo && !IsAwayFrom(vo)) GoOnWith(vo);
    }

    public static bool AutoDoMainTask(TaskVo vo) => MayGoOn && GoOnWith(vo);

    static bool MayGoOn => !ChapterView.Instance.IsOpened && !FunOpenMgr.Instance.IsRunning && !MapMode.InStory;

    /// <param name="isCanMove">False leaves undone whatever would move the player.</param>
    /// <returns>False when nothing could be done just now.</returns>
    public static bool OnTaskClick(TaskVo? taskVo, bool isCanMove)
    {
        if (taskVo?.TaskId == LeadsToExpTask && TaskModel.Instance.GetTaskVoByType(TaskType.Exp) is { IsOffered: false } expTask)
        {
            DoTask(expTask);
            return true;
        }
        ClickEventHandler.RemoveClicker();
        if (Hero?.CanOperate(false) != true || taskVo == null || MapMode.Instance.IsChangingScene) return false;
        if (MeVo.instance.CheckTeamFollowState(true)) return true;

        uint id = taskVo.TaskId;
        if (id == TaskModel.SnacksId || TaskModel.Instance.IsDaily(id))
        {
            if (!isCanMove) return false;
            if (id == TaskModel.SnacksId) UIGuideConst.openByUIGuideID((int)id);
            else ExperienceMode.Instance.OpenExperieItem((int)id);
            return true;
        }
        if (taskVo.SysTaskVo is not { } row) return true;
        if (MeVo.instance.Level < TaskVo.LevelOf(row)) NeedLevelUpPanel.Instance.ShowPanel(TaskVo.LevelOf(row));
        else if (taskVo.type == TaskType.Guild && MeVo.instance.guildId == 0) UIGuideConst.openByUIGuideID(Function.Guild);
        else if (row.auto_com && taskVo is { CanCommit: true, SubType: not (TaskSubType.gm or TaskSubType.npc or TaskSubType.sr) })
            HandIn(taskVo);
        else return Follow(taskVo.Step, taskVo, isCanMove);
        return true;
    }

    static void HandIn(TaskVo taskVo)
    {
        // Whoever was told to stop goes on with what comes next.
        Hero?.StopDefence();
        TaskModel.Instance.CommitTask(taskVo.TaskId, 0, 0);
    }

    // ---- the codes

    static bool Follow(QuestTrace items, TaskVo taskVo, bool isCanMove)
    {
        switch (items.Code)
        {
            case TaskAction.Npc or TaskAction.Fly_To_Npc or TaskAction.MONSTER or TaskAction.Fly_To_MONSTER or TaskAction.Collect
                or TaskAction.TzNpc or TaskAction.Special:
                if (isCanMove) Walk(items, Memory.Instance.Walking = taskVo);
                return isCanMove;
            case TaskAction.ChangeMap or TaskAction.MapEnter or TaskAction.FBT:
                if (!isCanMove || items.Code == TaskAction.FBT && MapMode.InStory) return false;
                // Inside its dungeon the click means the fight, not another entry.
                bool inside = items.Code != TaskAction.ChangeMap && items.Map == MapParser.Instance.MapId;
                Hero?.SetHalfAi(inside);
                if (!inside) ChangeMap(items.Map);
                return true;
            case TaskAction.Protect:
                if (!isCanMove) return false;
                Memory.Instance.Walking = taskVo;
                DoCreateProtectNpc(items.Route(), items.Number(1));
                return true;
            default:
                Open(items, taskVo);
                return true;
        }
    }

    static void Walk(QuestTrace items, TaskVo taskVo)
    {
        bool fights = false;
        if (items is { Code: TaskAction.MONSTER, HasTile: true } or { Code: TaskAction.Fly_To_MONSTER })
        {
            items = CreateNewItemByMonsterIndex(items, taskVo.monsterIndex);
            fights = MeVo.instance.Level >= FightOnTheWayLevel;
            if (fights) Hunt(items, taskVo);
        }
        if (items.Map != MapParser.Instance.MapId && (items.Code is TaskAction.Fly_To_Npc or TaskAction.Fly_To_MONSTER or TaskAction.Collect
            || !AutoRoad.intance.Leads(items.Map)))
        {
            // A trip that was under way would go on there.
            AutoRoad.intance.ClearRoadPath();
            var near = items.Code is TaskAction.Npc or TaskAction.Fly_To_Npc ? GetNpcNearPoint(items.Map, items.Target) : null;
            MapMode.Instance.changeScene(items.Map, near == null, near?.X ?? 0, near?.Y ?? 0, showEffect: true, func: () =>
            {
                // No blow was heard meanwhile.
                if (Memory.Instance.Next is { } next) Memory.Instance.Next = next with { Time = Platform.Clocks.Real };
                // What had to wait for the end of a fight comes here, before anybody speaks.
                if (!taskVo.IsMain || !IsToldFirst) DoMapMove(items, taskVo);
            });
        }
        else DoMapMove(items, taskVo);
        if (!fights) Hero?.SetHalfAi(false);
    }

    /// <summary>Always both together: the hero forgets its monster whenever it stops fighting.</summary>
    static void Hunt(QuestTrace items, TaskVo? taskVo)
    {
        if (taskVo != null) Hero?.SetTaskMonster(new(taskVo.TaskId, items.Target, new(items.X, items.Y, items.Map)));
        Hero?.SetHalfAi(true);
    }

    /// <summary>The codes that leave the player where it stands.</summary>
    static void Open(QuestTrace items, TaskVo taskVo)
    {
        int value = (int)items.Number(1);
        switch (items.Code)
        {
            case TaskAction.Commint:
                HandIn(taskVo);
                break;
            case TaskAction.FB:
                MapMode.Instance.NeedGuideMainTask = true;
                CopyControl.Instance.RunAndOpenCopy(items.Map, false, true);
                AnswerClick(taskVo);
                if (!items.HasTile) break;
                // As far as the door, where the quest names it: going in is the player's own step. On Auto the hero would hunt on.
                Hero?.SetHalfAi(false);
                AutoRoad.intance.moveTo(new RunPathVo(items.Target, items.X, items.Y, "", "", 0, false), null, true);
                break;
            case TaskAction.FB_Normal:
                CopyControl.Instance.RunAndOpenCopy(CopyType.Common);
                AnswerClick(taskVo);
                break;
            case TaskAction.OpenUI when value == Function.DailyTasks:
                ExperienceView.Instance.OpenSubView(ExperienceView.SubViewType.DailyTask, taskVo.SysTaskVo?.dailyact_id);
                break;
            case TaskAction.OpenUI or TaskAction.HouDong:
                UIGuideConst.openByUIGuideID(value);
                if (taskVo.IsRecommended) Recommend(taskVo, items);
                break;
            case TaskAction.QiangHua:
                AlchemyView.Instance.OpenStrengthenView(value);
                break;
            case TaskAction.Flower_Give:
                MessageManager.Show(Word("TaskNavigator_600"));
                break;
            case TaskAction.Flower_Recive:
                MessageManager.Show(Word("TaskNavigator_700"));
                break;
            case TaskAction.Mall_Limit:
                MallShopView.Instance.OpenView(MallShopView.OpenType.HotSell, StoreShopConst.StoreType.SHOPTYPE_ARENA);
                break;
            case TaskAction.Guide when !CommonNewItemsAlertView.Instance.IsOpened:
                Hero?.SetHalfAi(false);
                GuideScriptManager.Instance.BeginScript(value);
                break;
            case TaskAction.Item:
                GoodsGuideToGetView.Instance.OpenTheView(GoodsOf(items));
                break;
        }
    }

    /// <summary>A window that has opened speaks for itself, and the line would lie across it: it was said when the quest began.</summary>
    static void AnswerClick(TaskVo taskVo)
    {
        ViewManager.CheckOpenStateTaskImmediately();
        if (!ViewManager.hasOpen && ViewManager.LoadingViews.Count == 0) TellTheWay(taskVo);
    }

    /// <summary>What paid for the quest before may have ended a level: whoever speaks then is heard first.</summary>
    internal static void TellTheWayInTurn(TaskVo taskVo) => Main.Session.After(1, () => Unasked.InTurn(Kind.Card, () =>
    {
        if (taskVo.IsUnderWay) TellTheWay(taskVo);
    }));

    /// <summary>What is said of a quest under way. Only a script opens a window of dungeons, and without one the click still gets this answer.</summary>
    internal static void TellTheWay(TaskVo taskVo)
    {
        // Whoever clicks at once would read it twice.
        const double Shown = 5;
        var (quest, time) = Memory.Instance.Told;
        double now = Platform.Clocks.Game;
        if (quest == taskVo.TaskId && now - time < Shown) return;
        Memory.Instance.Told = (taskVo.TaskId, now);
        MessageManager.Show(TaskTalk.Told(taskVo.SysTaskVo?.talk_uncom ?? "", null));
    }

    /// <summary>Somebody says why one would want it. Where it takes a certain hour or other players, having seen its page is enough.</summary>
    static void Recommend(TaskVo taskVo, QuestTrace items)
    {
        // Some windows open only with the server's answer.
        Main.Session.After(1, () => AnswerClick(taskVo));
        if (items.Code == TaskAction.HouDong && OpenLevelLimitManager.CheckOpenState((int)items.Number(1)))
            TaskModel.Instance.PlayAction(taskVo.TaskId);
    }

    /// <summary>The goods to bring: one for everybody, or one for each job.</summary>
    static uint GoodsOf(QuestTrace items)
    {
        int[] ids = StringUtils.GetStringToInt(items[1]);
        return (uint)ids.ElementAtOrDefault(ids.Length > 1 ? MeVo.instance.job - 1 : 0);
    }

    /// <summary>To where everybody arrives on a map.</summary>
    public static void ChangeMap(uint mapId, Action? arrived = null) =>
        MapMode.Instance.changeScene(mapId, func: arrived);
}
