/*
 * Has no behaviour of its own beyond what BaseControl gives it.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamCopyControl : BaseControl<TeamCopyControl>;
