namespace Realm.Game.App;

public static class AppFacde
{
    public static void InitAfterIntoScene() { }
}
