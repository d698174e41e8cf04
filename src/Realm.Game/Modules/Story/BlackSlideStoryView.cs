/*
 * Answers true to MustStay and leaves the rest to BaseView.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class BlackSlideStoryView : BaseView<BlackSlideStoryView>
{
    public override bool MustStay => true;
}
