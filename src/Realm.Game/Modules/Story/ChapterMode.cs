namespace Realm.Game.Modules.Story;

public class ChapterMode : BaseMode<ChapterMode>;
