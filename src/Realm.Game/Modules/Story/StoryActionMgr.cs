namespace Realm.Game.Modules.Story;

public class StoryActionMgr
{
    public static void AutoStep() { }
    public static void ClearData() { }
}
