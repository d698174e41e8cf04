namespace Realm.Game.Hud;

public class TaskNavigator;
