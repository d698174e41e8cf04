namespace Realm.Game.Modules.Story;

public class StoryView : BaseView<StoryView>
{
    public void ShowIntroduce(Action closed) => closed();
}
