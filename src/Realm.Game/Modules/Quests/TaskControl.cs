namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class TaskControl : BaseControl<TaskControl>
{
    public void EnterCityAutoTask() { }

    public void RequestDoneTaskList() => Send(Module_6.write_6_32());

    /// <summary>A level that comes while a finished quest is celebrated waits for the end of that.</summary>
    public bool IsFinishEfffectPlaying, hasLevelUp;
    public void LevelUp() { }
    public void Request_6_31(byte id) => Send(Module_6.write_6_31(id));
}
