namespace Realm.Game.Modules.JobChange;

/// <summary>
/// How far the player has come with a change of job. The first asks for four trials. The second is opened to the whole world, which then
/// purifies its altars together and wins four stages, before its own trials begin.
/// </summary>
public sealed partial class ChangeJobTaskModel : BaseMode<ChangeJobTaskModel>
{
    public const int
        CHANGE_JOB_LEVEL_UP = 1, ON_GET_REWARD = 3, FINISH_CHAGEJOBTASK = 4, TASK_UPDATE = 5, TASK_COMMIT_SUCCESS = 6, ITEM_INFO_UPDATE = 7,
        VALUE_UPDATE = 8, TWOTURN_PAHSE_UPDATE = 9, TWOTURN_INFO1_UPDATE = 10, TWOTURN_INFO2_UPDATE = 11, TWOTURN_COPY_PROGRESS = 12,
        UPDATE_INSPIREINFO = 13, UPDATE_WAVE = 15, UPDATE_AWARD_STATE = 16, UPDATE_CALLTIMES = 17, UPDATE_CHANGEJOBTASK = 18,
        UDPATE_MAGICPOWER = 19;

    /// <summary>For each change of job: the level at which its button shows, the one at which it opens, and the shop's pages that know of it.</summary>
    const uint Levels = 1134;
    /// <summary>Levels and what those who have them gain while the world purifies: [from, to, bonus].</summary>
    const uint Bonuses = 1155;
    const int Second = 1, Opens = 1, FirstPage = 2;
    const uint BargainPage = 6;
    /// <summary>What the second change asks for is sold to it at half the price.</summary>
    const uint FirstRelic = 140001, LastRelic = 140003;

    /// <summary>The quests of a change of job that the player holds, in the order in which they were last told.</summary>
    readonly List<TaskVo> taskList = [];
    /// <summary>The bosses of the four stages.</summary>
    readonly List<TaskVo> secondtaskList_2 = [];
    List<PKvt>? items;

    public TaskVo? CurTaskVo { get; set; }
    public List<TaskVo> SecondTaskList { get; } = [];

    static MeVo Me => MeVo.instance;

    // ---- quests

    public bool IsChangeJobTask(TaskType type) => type == TaskType.ChangeJob1;
    public bool isSecondeChangeJobTask(TaskType type) => type == TaskType.ChangeJob2BossTask;
    /// <summary>A trial of either change: the player holds all of them at once, so they are kept here.</summary>
    public bool IsTrial(TaskType type) => IsChangeJobTask(type) || type == TaskType.ChangeJob2;
    public bool IsInFirstChangeJobTask => taskList is [{ type: TaskType.ChangeJob1 }, ..];

    /// <summary>Whatever the type, only the bosses of the stages are listed.</summary>
    public List<TaskVo> GetSecChangeJobTask(TaskType type) => secondtaskList_2;

    static void Keep(List<TaskVo> list, TaskVo vo)
    {
        list.RemoveAll(held => held.TaskId == vo.TaskId);
        list.Add(vo);
    }

    /// <summary>All quests are about to be told anew: some may have been handed in while the line was cut.</summary>
    public void ForgetTasks()
    {
        if (taskList.Count + secondtaskList_2.Count == 0) return;
        taskList.Clear();
        secondtaskList_2.Clear();
        CheckTips();
        DataUpdate(TASK_UPDATE);
    }

    public void UpdateTask(TaskVo vo)
    {
        Keep(taskList, vo);
        CheckTips();
        DataUpdate(TASK_UPDATE);
    }

    public void UpdateTaskAcc(TaskAcceptMsg_6_2 msg)
    {
        UpdateTask(TaskVoFactory.CreateTaskVo(msg.taskId, msg.state));
        RequestMall();
    }

    public void UpdateSecondTask(TaskVo vo)
    {
        UpdateSecondTask_2(vo);
        DataUpdate(TASK_UPDATE);
    }

    public void UpdateSecondTask_2(TaskVo vo) => Keep(secondtaskList_2, vo);

    public void UpdateTaskTrace(TaskTrackInfoMsg_6_5 msg) => Follow(taskList, msg);

    public void UpdateSecondTaskTrace(TaskTrackInfoMsg_6_5 msg)
    {
        secondtaskList_2.Find(task => task.TaskId == msg.taskId)?.CanCommit = msg.state == TaskVoFactory.GoalReached;
        Follow(secondtaskList_2, msg);
    }

    void Follow(List<TaskVo> list, TaskTrackInfoMsg_6_5 msg)
    {
        list.Find(task => task.TaskId == msg.taskId)?.SetTrack(msg.track);
        CheckTips();
        DataUpdate(TASK_UPDATE);
    }

    public void UpdateTaskCommit(uint id)
    {
        if (taskList.RemoveAll(task => task.TaskId == id) > 0)
        {
            if (taskList.Count == 0) RequestMall();
            DataUpdate(TASK_COMMIT_SUCCESS);
        }
        CheckTips();
        DataUpdate(TASK_UPDATE);
    }

    public void UpdateItemInfo(List<PKvt> itemsInfo)
    {
        items = itemsInfo;
        DataUpdate(ITEM_INFO_UPDATE);
    }

    void CheckTips()
    {
        if (Me.ChangeJobLevel == 0) ShowTips = taskList.Exists(task => task.Num >= task.Sum);
        else if (Me.ChangeJobLevel == 1) ShowTips = isShowSecondTips();
    }

    void RequestMall() => RequestMall(force: true);

    /// <summary>The prices of what the trials ask for, unless they came a moment ago.</summary>
    public void AskPrices() => RequestMall(force: false);

    void RequestMall(bool force)
    {
        uint[] row = Misc.Row(Levels, Me.ChangeJobLevel);
        foreach (uint page in (row.Length > 0 ? row : Misc.Row(Levels)).Skip(FirstPage).Prepend(BargainPage))
            MallMode.Instance.ApplyLimitInfo((byte)page, force, waits: false);
    }

    /// <summary>What a quest asks for: goods and their number.</summary>
    static (uint Goods, int Count) WantedBy(SysTask? row) =>
        StringUtils.GetArrayStringToInt2(row?.req ?? "") is [[var goods, var count, ..], ..] ? ((uint)goods, count) : default;

    /// <summary>All trials of a change. One that is not held has been handed in.</summary>
    public List<ChangeJobTaskVo> GetChangeJobTask(TaskType type) =>
        [.. BaseDataMgr.instance.GetDataListByType<SysTask>().Where(row => row.type == (int)type).Select(RowOf)];

    ChangeJobTaskVo RowOf(SysTask row)
    {
        var (goods, count) = WantedBy(row);
        var held = taskList.Find(task => task.TaskId == row.taskId);
        var found = items?.Find(item => item.key == goods);
        return new()
        {
            taskName = row.name,
            taskId = (uint)row.taskId,
            itemId = goods,
            state = held == null ? ChangeJobTaskVo.HandedIn : held.Num >= held.Sum ? ChangeJobTaskVo.Ready : ChangeJobTaskVo.UnderWay,
            num = held == null ? count : (int)held.Num,
            total = held == null ? count : (int)held.Sum,
            curNum = found?.val ?? 0,
            maxNum = found?.type ?? 0,
        };
    }

    static uint PriceOf(TaskVo task) => MallMode.Instance.GetPrice(WantedBy(task.SysTaskVo).Goods, StoreShopConst.MoneyType.Diamond);

    /// <summary>Whatever is missing has a price.</summary>
    public bool KnowsPrices => taskList.TrueForAll(static task => task.Num >= task.Sum || PriceOf(task) != 0);

    /// <summary>The diamonds that all missing goods cost.</summary>
    public uint GetChangeJobSpend()
    {
        uint sum = 0;
        foreach (var task in taskList)
        {
            uint goods = WantedBy(task.SysTaskVo).Goods;
            uint cost = task.Sum.Less(task.Num) * PriceOf(task);
            sum += goods is >= FirstRelic and <= LastRelic && Me.ChangeJobLevel == 1 ? cost / 2 : cost;
        }
        return sum;
    }

    // ---- the change

    /// <summary>The light shines, and the hero's new name is about to be told.</summary>
    public bool AwaitsName { get; set; }

    public void UpdateChangeJobLvl(TurnJobLvlInfoMsg_144_1 msg)
    {
        if (Me.ChangeJobLevel == msg.turnLvl) return;
        Me.ChangeJobLevel = msg.turnLvl;
        OpenLevelLimitManager.ClearCloseDic();
        DataUpdate(CHANGE_JOB_LEVEL_UP);
    }

    public void ChangeJobSuccess()
    {
        taskList.Clear();
        RequestMall();
        DataUpdate(FINISH_CHAGEJOBTASK);
    }

    /// <summary>The level from which on the first change can be made.</summary>
    public int GetOneTurnLevel() => (int)Misc.Num(Levels, 0, Opens);
    public int LevelOfSecond => (int)Misc.Num(Levels, Second, Opens);

    /// <summary>Whether the way to the next job is shown yet, whether it is open, and from which level on it is.</summary>
    public bool IsShowChangeJobBtn(out bool isOpened, out uint level)
    {
        (isOpened, level) = (false, 0);
        if (Misc.Row(Levels, Me.ChangeJobLevel) is not [var shown, var open, ..]) return false;
        level = open;
        isOpened = Me.ChangeJobLevel == 0 && Me.Level >= shown || Me.ChangeJobLevel == 1 && Opener != null;
        if (isOpened) return true;
        if (Me.Level < shown) return false;
        isOpened = Me.Level >= open;
        return true;
    }

    public uint GetNowLevelBuffAdd() => GetNowLevelBuffAdd_ForArray() is [_, _, var bonus, ..] ? bonus : 0;

    public uint[]? GetNowLevelBuffAdd_ForArray() =>
        Array.Find(BaseDataMgr.instance.GetDataById<SysMiscClient>(Bonuses)?.num ?? [],
            static row => row is [var from, var to, _, ..] && from <= Me.Level && Me.Level <= to);
}

/// <summary>A trial as the lists show it.</summary>
public sealed class ChangeJobTaskVo
{
    public const int UnderWay = 0, Ready = 1, HandedIn = 2;

    public int state, num, total;
    public string taskName = "";
    public uint itemId, taskId;
    /// <summary>How much of the goods was found, and how much there is to find; 0 without a limit.</summary>
    public uint curNum, maxNum;
}
