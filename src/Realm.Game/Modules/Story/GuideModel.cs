namespace Realm.Game.Modules.Story;

public class GuideModel : BaseMode<GuideModel>
{
    /// <summary>The tutorial points at a button.</summary>
    public bool IsInButtonGuide => false;
}
