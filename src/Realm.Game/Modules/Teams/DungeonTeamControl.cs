namespace Realm.Game.Modules.Teams;

public class DungeonTeamControl : BaseControl<DungeonTeamControl>;
