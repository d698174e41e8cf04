/*
 * Declares a BaseView that reports its UI as lazy.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class StrengthenView : BaseView<StrengthenView>
{
    public override bool IsLazyUI => true;
}
