namespace Realm.Game.Scene.Display;

public static class HeadInfoItemManager;
