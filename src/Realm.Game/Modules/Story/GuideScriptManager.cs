namespace Realm.Game.Modules.Story;

public class GuideScriptManager
{
    public static bool IsInGuide => false;
    public static void StoryTriggerGuide(int guideType) { }
}
