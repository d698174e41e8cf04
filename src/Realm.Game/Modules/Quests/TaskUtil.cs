namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class TaskUtil
{
    public static string GetTaskTypeDesc(int type, bool colour, bool brackets) => "";
    public static void ResetStatus() { }
    /// <summary>The quest to whose place the player flies.</summary>
    public static FlayTaskVo? taskFlyVo;
    public static bool DoTask(TaskVo vo) => false;
    /// <summary>The player has somebody to escort.</summary>
    public static bool IsProtectTask() => false;
    public static TaskVo? GetRunningMainTask() => null;
}
