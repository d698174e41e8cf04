namespace Realm.Game.Modules.Teams;

public class TeamCopyMatchView : BaseView<TeamCopyMatchView>;
