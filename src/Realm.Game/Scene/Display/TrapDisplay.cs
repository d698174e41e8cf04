namespace Realm.Game.Scene.Display;

public class TrapDisplay : ActionDisplay;
