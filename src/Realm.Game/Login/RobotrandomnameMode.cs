namespace Realm.Game.Login;

public class RobotrandomnameMode : BaseMode<RobotrandomnameMode>;
