namespace Realm.Game.Modules.Story;

public class ChapterControl : BaseControl<ChapterControl>;
