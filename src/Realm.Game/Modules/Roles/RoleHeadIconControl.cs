namespace Realm.Game.Modules.Roles;

public class RoleHeadIconControl : BaseControl<RoleHeadIconControl>;
