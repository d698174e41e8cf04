namespace Realm.Game.Scene.Display;

public class SoulDisplay : ActionDisplay;
