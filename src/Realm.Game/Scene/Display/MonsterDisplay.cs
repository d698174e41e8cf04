namespace Realm.Game.Scene.Display;

public class MonsterDisplay : ActionDisplay;
