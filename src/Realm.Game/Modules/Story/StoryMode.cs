namespace Realm.Game.Modules.Story;

public class StoryMode : BaseMode<StoryMode>
{
    public bool IsStoryHideMonster(uint monsterId) => false;
}
