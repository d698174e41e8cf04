namespace Realm.Game.Modules.Welfare;

public class LoginAwardControl : BaseControl<LoginAwardControl>;
