namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamConfirmControl : BaseControl<TeamConfirmControl>;
