namespace Realm.Game.Modules.Quests;

public class TaskModel : BaseMode<TaskModel>
{
    public TaskVo? CurrentMainTaskVo => null;
    public int curTaskType;
    public void NotifyTaskChanged() => OpenLevelLimitManager.ClearCloseDic();
    public bool IsDoneTask(uint taskId) => false;
}
