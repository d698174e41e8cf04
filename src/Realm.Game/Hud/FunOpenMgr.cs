namespace Realm.Game.Hud;

public class FunOpenMgr : Singleton<FunOpenMgr>
{
    public void StopFlyTask() { }
}
