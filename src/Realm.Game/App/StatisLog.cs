namespace Realm.Game.App;

public static class StatisLog
{
    public static void ChangeSceneOk() { }
}
