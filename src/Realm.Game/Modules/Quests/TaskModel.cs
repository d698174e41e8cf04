namespace Realm.Game.Modules.Quests;

public class TaskModel : BaseMode<TaskModel>
{
    public int curTaskType;
    public uint GetMainTaskId() => 0;
    public void NotifyTaskChanged() => OpenLevelLimitManager.ClearCloseDic();
    public bool IsDoneTask(uint taskId) => false;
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
    public void GetTaskInfo() => AppNet.gameNet?.send(Module_6.write_6_1());
    /// <summary>An NPC that is to show its quest mark as soon as it stands.</summary>
    public uint needShowTaskNpcId;
}
