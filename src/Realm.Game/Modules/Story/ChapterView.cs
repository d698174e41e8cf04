namespace Realm.Game.Modules.Story;

public class ChapterView : BaseView<ChapterView>;
