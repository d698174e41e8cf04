namespace Realm.Game.Modules.Quests;

public class TaskControl : BaseControl<TaskControl>
{
    public void EnterCityAutoTask() { }
}
