namespace Realm.Game.Modules.Roles;

public class RoleView : BaseView<RoleView>;
