namespace Realm.Game.Scene.Display;

public class DropDisplay : ActionDisplay;
