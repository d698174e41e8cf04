namespace Realm.Game.Modules.Story;

public class ChapterOpenView : BaseView<ChapterOpenView>;
