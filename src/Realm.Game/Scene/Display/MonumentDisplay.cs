namespace Realm.Game.Scene.Display;

[Unbuilt]
public class MonumentDisplay : RoleDisplay;
