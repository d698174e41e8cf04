namespace Realm.Game.Modules.Story;

public class StoryMode : BaseMode<StoryMode>
{
    public const int FORCE_STOP_STORY = 3;
    public void Init() { }
}
