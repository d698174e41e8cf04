namespace Realm.Game.Modules.Teams;

public class TeamBeInviteShortCutMenuView : BaseView<TeamBeInviteShortCutMenuView>;
