namespace Realm.Game.Modules.Story;

public class GuideView : BaseView<GuideView>;
