namespace Realm.Game.Scene.Display;

public class MonumentDisplay : RoleDisplay;
