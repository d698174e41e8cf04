namespace Realm.Game.Modules.Story;

public class FadeView : BaseView<FadeView>;
