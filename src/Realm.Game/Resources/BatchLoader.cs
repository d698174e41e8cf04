namespace Realm.Game.Resources;

public static class BatchLoader;
