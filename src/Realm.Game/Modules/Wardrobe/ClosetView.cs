namespace Realm.Game.Modules.Wardrobe;

/// <summary>A page of the role window.</summary>
[Unbuilt]
public class ClosetView : BaseView<ClosetView>
{
    public override bool IsLazyUI => true;

    public void OpenView(uint closetId, int type) => OpenView();
}
