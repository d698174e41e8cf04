namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class TaskModel : BaseMode<TaskModel>
{
    public int curTaskType;
    public uint GetMainTaskId() => 0;

    public const int TASK_FUN_CHANGED = 18;
    public void NotifyTaskChanged()
    {
        OpenLevelLimitManager.ClearCloseDic();
        DataUpdate(TASK_FUN_CHANGED);
    }

    /// <summary>The last quest of each kind that was done.</summary>
    public readonly Dictionary<int, uint> doneDic = [];
    /// <summary>A quest that the tables do not know holds nothing up.</summary>
    public bool IsDoneTask(uint taskId) => BaseDataMgr.instance.GetDataById<SysTask>(taskId) is not { } quest || doneDic.GetValueOrDefault(quest.type) >= taskId;

    public TaskVo? GetTaskVoById(uint id) => null;
    public bool IsCollectionMonster(int monsterId) => false;
    public bool CheckHaveTask(uint taskId) => false;

    /// <summary>The player's quest of a kind.</summary>
    public TaskVo? GetTaskVoByType(int type) => null;
    public TaskVo? CurrentMainTaskVo => null;
    public TaskVo? TeamTask => null;
    public uint TeamTaskRewardNum => 0;
    public uint TaskCopyMapId => 0;
    public bool ChangeMapAndAutoTask;
    public void AutoFindTask(bool fromAi) { }
    public void GetTaskInfo() => Send(Module_6.write_6_1());
    /// <summary>An NPC that is to show its quest mark as soon as it stands.</summary>
    public uint needShowTaskNpcId;
    public byte TrainId { get; set; }
    public List<PKeyValue> guildTrapsTime = [];
    public void CommitTask(uint taskId, uint npcId, uint goodsId) { }
    public void DoTask(uint taskId) { }
}
