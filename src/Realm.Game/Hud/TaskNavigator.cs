namespace Realm.Game.Hud;

public class TaskNavigator
{
    public static void ResetTaskKey() { }
    public static void AutoDoMainTask(bool force) { }
}
