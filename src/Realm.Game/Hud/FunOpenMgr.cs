namespace Realm.Game.Hud;

public class FunOpenMgr : Singleton<FunOpenMgr>;
