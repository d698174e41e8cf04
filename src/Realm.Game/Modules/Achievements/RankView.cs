namespace Realm.Game.Modules.Achievements;

public class RankView : BaseView<RankView>;
