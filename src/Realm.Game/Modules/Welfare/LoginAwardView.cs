namespace Realm.Game.Modules.Welfare;

public class LoginAwardView : BaseView<LoginAwardView>;
