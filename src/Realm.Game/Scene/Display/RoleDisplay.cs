namespace Realm.Game.Scene.Display;

public class RoleDisplay : ActionDisplay;
