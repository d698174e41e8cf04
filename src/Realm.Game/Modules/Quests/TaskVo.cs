namespace Realm.Game.Modules.Quests;

/// <summary>A quest as the player has it.</summary>
[Unbuilt]
public partial class TaskVo
{
    public int Level;
    public bool CanCommit => false;
    public SysTask? SysTaskVo => null;
    public uint TaskId;
    public uint Num, Sum, trackId;
    public TaskStatu Statu;
}

public enum TaskStatu { StatuAccepted = 2 }
