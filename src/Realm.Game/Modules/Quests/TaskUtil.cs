namespace Realm.Game.Modules.Quests;

public class TaskUtil
{
    public static string GetTaskTypeDesc(int type, bool colour, bool brackets) => "";
}
