namespace Realm.Game.Modules.Story;

public class GuideScriptManager
{
    public static readonly GuideScriptManager Instance = new();
    public bool IsInGuide;
    public void TriggerGuideForTest(int script) { }
}
