namespace Realm.Game.App;

public class AppStart : Component;
