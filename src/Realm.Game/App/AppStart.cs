namespace Realm.Game.App;

public class AppStart : Component
{
    public static bool IsWiFi => Platform.Machine.HasNetwork;
    public static void StepLog(string url, int step) { } // TODO
}
