namespace Realm.Game.Modules.Quests;

public class TaskModel : BaseMode<TaskModel>
{
    public TaskVo? GetTaskVoById(uint id) => null;
    public bool IsCollectionMonster(int monsterId) => false;
}
