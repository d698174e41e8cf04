namespace Realm.Game.Modules.Achievements;

public class AchievementControl : BaseControl<AchievementControl>;
