namespace Realm.Game.Modules.Story;

public class StoryControl : BaseControl<StoryControl>
{
    public void PlayStory(string name) { }
}
