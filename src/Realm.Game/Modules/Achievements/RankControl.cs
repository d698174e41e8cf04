namespace Realm.Game.Modules.Achievements;

public class RankControl : BaseControl<RankControl>;
