namespace Realm.Game.Modules.Achievements;

public sealed class TitlePutOnView : BaseView<TitlePutOnView>;
