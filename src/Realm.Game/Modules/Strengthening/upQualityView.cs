/*
 * Declares a BaseView whose one override reports its UI as lazy.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class upQualityView : BaseView<upQualityView>
{
    public override bool IsLazyUI => true;
}
