namespace Realm.Game.Hud;

public class TaskNavigator
{
    public static readonly TaskNavigator Instance = new();
    public void updateMainTaskText(TaskVo? task) { }
    public static void ResetTaskKey() { }
    public static void AutoDoMainTask(bool force) { }
}
