namespace Realm.Game.Hud;

public class FunOpenMgr : Singleton<FunOpenMgr>
{
    /// <summary>A function is being shown as newly opened.</summary>
    public static bool IsRunning => false; // TODO

    public void StopFlyTask() { }
}
