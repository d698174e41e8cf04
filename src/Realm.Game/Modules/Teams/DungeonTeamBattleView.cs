namespace Realm.Game.Modules.Teams;

public class DungeonTeamBattleView : BaseView<DungeonTeamBattleView>;
