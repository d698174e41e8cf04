namespace Realm.Game.Login;

public class ServerInfo;
