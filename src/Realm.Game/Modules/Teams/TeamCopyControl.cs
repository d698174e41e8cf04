namespace Realm.Game.Modules.Teams;

public class TeamCopyControl : BaseControl<TeamCopyControl>;
