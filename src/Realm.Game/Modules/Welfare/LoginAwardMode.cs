namespace Realm.Game.Modules.Welfare;

public class LoginAwardMode : BaseMode<LoginAwardMode>;
