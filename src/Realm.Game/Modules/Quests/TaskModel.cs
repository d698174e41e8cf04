namespace Realm.Game.Modules.Quests;

public class TaskModel : BaseMode<TaskModel>
{
    public bool CheckHaveTask(uint taskId) => false;
}
