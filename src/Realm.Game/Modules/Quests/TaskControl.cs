namespace Realm.Game.Modules.Quests;

public class TaskControl : BaseControl<TaskControl>
{
    public void EnterCityAutoTask() { }

    public void RequestDoneTaskList() => AppNet.gameNet.send(Module_6.write_6_32());
}
