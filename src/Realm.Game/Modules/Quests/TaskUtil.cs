namespace Realm.Game.Modules.Quests;

public class TaskUtil
{
    public static FlayTaskVo? taskFlyVo;
    public static void ResetStatus() { }
}
