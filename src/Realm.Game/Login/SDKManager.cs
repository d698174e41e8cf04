namespace Realm.Game.Login;

public class SDKManager;
