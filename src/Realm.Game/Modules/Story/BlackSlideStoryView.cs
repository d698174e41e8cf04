namespace Realm.Game.Modules.Story;

public class BlackSlideStoryView : BaseView<BlackSlideStoryView>;
