namespace Realm.Game.Modules.Story;

public class ChapterMode : BaseMode<ChapterMode>
{
    public const int UPDATE_SKILL = 5;
}
