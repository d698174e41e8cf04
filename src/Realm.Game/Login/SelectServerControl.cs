namespace Realm.Game.Login;

public class SelectServerControl : BaseControl<SelectServerControl>;
