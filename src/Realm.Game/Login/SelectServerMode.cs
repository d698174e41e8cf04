namespace Realm.Game.Login;

public class SelectServerMode : BaseMode<SelectServerMode>;
