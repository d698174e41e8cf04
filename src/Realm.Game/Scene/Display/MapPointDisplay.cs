namespace Realm.Game.Scene.Display;

public class MapPointDisplay : BaseDisplay;
