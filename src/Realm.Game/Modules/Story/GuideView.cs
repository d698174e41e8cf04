namespace Realm.Game.Modules.Story;

[Unbuilt]
public class GuideView : BaseView<GuideView>
{
    /// <summary>What the tutorial points at.</summary>
    public SceneObject? GetGuideItemTf() => null;
}
