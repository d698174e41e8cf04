/*
 * Runs the callback of an introduction at once, within the caller's own call.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class StoryView : BaseView<StoryView>
{
    public override bool MustStay => true;

    public void ShowIntroduce(Action closed) => closed();
}
