namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class AttachMagicView : BaseView<AttachMagicView>
{
    public override bool IsLazyUI => true;
}
