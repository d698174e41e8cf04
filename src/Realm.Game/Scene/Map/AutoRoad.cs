namespace Realm.Game.Scene.Map;

public static class AutoRoad;
