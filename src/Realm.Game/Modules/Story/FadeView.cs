/*
 * Declares a view whose only behaviour of its own is MustStay.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class FadeView : BaseView<FadeView>
{
    public override bool MustStay => true;
}
