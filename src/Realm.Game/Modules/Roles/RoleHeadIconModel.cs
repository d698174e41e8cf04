/*
 * Takes all its behaviour from BaseMode and adds none.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class RoleHeadIconModel : BaseMode<RoleHeadIconModel>;
