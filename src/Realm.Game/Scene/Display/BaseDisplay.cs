namespace Realm.Game.Scene.Display;

public class BaseDisplay;
