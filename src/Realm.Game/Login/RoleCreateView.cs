namespace Realm.Game.Login;

public class RoleCreateView : BaseView<RoleCreateView>;
