namespace Realm.Game.Login;

public class RoleRandomNameMode : BaseMode<RoleRandomNameMode>;
