namespace Realm.Game.Login;

public class ServerListInfo;
