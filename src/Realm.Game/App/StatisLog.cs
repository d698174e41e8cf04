namespace Realm.Game.App;

public static class StatisLog;
