namespace Realm.Game.Modules.Story;

public class GuideScriptManager
{
    public static readonly GuideScriptManager Instance = new();
    public const int Level = 5;
    public void TriggerGuide(uint value, int trigger) { }
}
