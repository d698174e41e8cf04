namespace Realm.Game.Scene.Entry;

public static class GameScene;
