namespace Realm.Game.Modules.Growth;

/// <summary>A page of the role window.</summary>
[Unbuilt]
public class GodHeadView : BaseView<GodHeadView>
{
    public override bool IsLazyUI => true;

    public void OpenViewById(uint goodsid) => OpenView();
}
