namespace Realm.Game.Modules.Roles;

public class RoleHeadIconModel : BaseMode<RoleHeadIconModel>;
