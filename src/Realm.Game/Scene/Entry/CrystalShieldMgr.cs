namespace Realm.Game.Scene.Entry;

public class CrystalShieldMgr : Singleton<CrystalShieldMgr>;
