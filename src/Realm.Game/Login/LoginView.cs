namespace Realm.Game.Login;

public class LoginView : BaseView<LoginView>;
