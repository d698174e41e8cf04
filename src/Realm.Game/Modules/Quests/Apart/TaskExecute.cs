using static Realm.Game.Modules.Quests.Apart.TaskConst;

namespace Realm.Game.Modules.Quests.Apart;

public delegate void TaskCallback(Task task);

/// <summary>For scripts: quests that the server knows nothing of. Events are fed in, and a callback tells when a quest is met.</summary>
public sealed class TaskExecute
{
    public static readonly TaskExecute instance = new();

    readonly List<Task> npcTaskList = [];

    public TaskCallback? callback { get; private set; }
    public OrderedDictionary<string, Task> allTask { get; } = [];

    public bool valid(string? str) => !string.IsNullOrWhiteSpace(str);
    static bool IsState(int state) => state is >= STATE_ACCEPT and <= STATE_UNACCEPT;

    public void addTaskFinishCallback(TaskCallback? callback) => this.callback = callback;

    /// <summary>A quest that is there already stays as it is.</summary>
    public Task? add(string? taskId, int state, int count, string? target) =>
        !valid(taskId) || !IsState(state) ? null : get(taskId) ?? (allTask[taskId!] = new(taskId!, state, target));

    public Task? get(string? taskId) => valid(taskId) && allTask.TryGetValue(taskId!, out var task) ? task : null;
    public bool remove(string? taskId) => valid(taskId) && allTask.Remove(taskId!);

    public void update(string? taskId, int state, int count, string? c)
    {
        if (IsState(state)) get(taskId)?.update(state, count, c);
    }

    public void execute(string? sort, string? id, int sum, string? mapId, string? backupId, string? goodsId)
    {
        // The callback may add and remove quests.
        foreach (var task in allTask.Values.ToArray()) task.execute(sort, id, sum, mapId, backupId, goodsId);
    }

    public string? getCurNpc(string? taskId) => get(taskId)?.curNpc();
    public string? getStartNpc(string? taskId) => get(taskId)?.startNpc;
    public Task? getMainTask() => allTask.Values.FirstOrDefault(task => task.taskType == MAIN_TASK);

    /// <summary>A new quest goes before one to hand in, and that before one under way.</summary>
    public int npcTaskState(string? npcId) => new[] { NPC_TASK_ACCPET, NPC_TASK_FINISH, NPC_TASK_DOING }
        .FirstOrDefault(state => allTask.Values.Any(task => task.npcTaskState(npcId) == state), NPC_TASK_NO);

    public List<Task> npcTask(string? npcId)
    {
        npcTaskList.Clear();
        npcTaskList.AddRange(allTask.Values.Where(task => task.npcSayable(npcId)));
        return npcTaskList;
    }
}
