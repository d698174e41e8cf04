namespace Realm.Game.Modules.Story;

public class StoryControl : BaseControl<StoryControl>
{
    public void PlayStory(string name) { }
    /// <summary>False when there is none.</summary>
    public bool PlayEndStageStory(uint mapId, uint resourceId, Action closed) => false;
}
