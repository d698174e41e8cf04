namespace Realm.Game.Hud;

public class AchievementMessageView : BaseView<AchievementMessageView>;
