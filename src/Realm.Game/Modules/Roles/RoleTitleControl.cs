namespace Realm.Game.Modules.Roles;

public class RoleTitleControl : BaseControl<RoleTitleControl>;
