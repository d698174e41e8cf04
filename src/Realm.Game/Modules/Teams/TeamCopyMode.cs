namespace Realm.Game.Modules.Teams;

public class TeamCopyMode : BaseMode<TeamCopyMode>;
