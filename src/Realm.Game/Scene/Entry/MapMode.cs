namespace Realm.Game.Scene.Entry;

public class MapMode : BaseMode<MapMode>;
