namespace Realm.Game.Modules.Story;

public class StoryMode : BaseMode<StoryMode>;
