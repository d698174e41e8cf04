namespace Realm.Game.Scene.Entry;

public class TrapSpawnMgr : Singleton<TrapSpawnMgr>;
