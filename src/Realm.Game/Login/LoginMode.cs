namespace Realm.Game.Login;

public class LoginMode : BaseMode<LoginMode>;
