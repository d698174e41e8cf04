namespace Realm.Game.Modules.Story;

public class StoryMode : BaseMode<StoryMode>
{
    public static bool IsStopAI => false;
    public static bool StoryCanOperate => true;
    public bool IsStoryHideMonster(uint monsterId) => false;
}
