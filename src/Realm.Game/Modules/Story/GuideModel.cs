namespace Realm.Game.Modules.Story;

public class GuideModel : BaseMode<GuideModel>
{
    /// <summary>A tutorial shows the way.</summary>
    public bool IsShowGuide => false;
    public bool IsInGuideMainIcon => false;
    public bool IsInButtonGuide => false;
}
