namespace Realm.Game.Modules.Story;

[Unbuilt]
public class StoryView : BaseView<StoryView>
{
    public void ShowIntroduce(Action closed) => closed();
}
