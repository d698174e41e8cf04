/*
 * Adds nothing of its own to what BaseView gives it.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamBeInviteView : BaseView<TeamBeInviteView>;
