namespace Realm.Game.Scene.Display;

public class NpcDisplay : ActionDisplay;
