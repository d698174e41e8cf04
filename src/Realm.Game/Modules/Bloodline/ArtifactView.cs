namespace Realm.Game.Modules.Bloodline;

/// <summary>A page of the role window.</summary>
[Unbuilt]
public class ArtifactView : BaseView<ArtifactView>
{
    public override bool IsLazyUI => true;

    public void OpenView(uint goodsid, int subType) => OpenView();
}
