namespace Realm.Game.Hud;

public class TaskNavigator
{
    public static void ClearData() { }
}
