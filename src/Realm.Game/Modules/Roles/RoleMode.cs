namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>;
