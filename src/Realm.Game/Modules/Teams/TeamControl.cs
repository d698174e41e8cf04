namespace Realm.Game.Modules.Teams;

public class TeamControl : BaseControl<TeamControl>;
