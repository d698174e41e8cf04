namespace Realm.Game.Scene.Display;

public class ActionDisplay : BaseDisplay;
