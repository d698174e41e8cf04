namespace Realm.Game.Modules.Story;

public class GuideScriptManager : Singleton<GuideScriptManager>
{
    /// <summary>Explains something to the player, now or as soon as nothing else is shown.</summary>
    public void BeginScript(int guideType) { }
}
