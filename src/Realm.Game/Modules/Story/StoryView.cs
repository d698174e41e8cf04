namespace Realm.Game.Modules.Story;

public class StoryView : BaseView<StoryView>;
