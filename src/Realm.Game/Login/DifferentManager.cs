namespace Realm.Game.Login;

public class DifferentManager;
