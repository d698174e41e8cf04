namespace Realm.Game.Modules.Story;

[Unbuilt]
public class GuideView : BaseView<GuideView>
{
    public override bool MustStay => true;

    /// <summary>What the tutorial points at.</summary>
    public SceneObject? GetGuideItemTf() => null;
}
