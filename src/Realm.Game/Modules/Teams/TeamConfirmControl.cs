namespace Realm.Game.Modules.Teams;

public class TeamConfirmControl : BaseControl<TeamConfirmControl>;
