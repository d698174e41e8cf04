/*
 * Adds only the IsLazyUI flag to what BaseView does.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class RefineView : BaseView<RefineView>
{
    public override bool IsLazyUI => true;
}
