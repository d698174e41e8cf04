namespace Realm.Game.Modules.Teams;

public class DungeonTeamMode : BaseMode<DungeonTeamMode>;
