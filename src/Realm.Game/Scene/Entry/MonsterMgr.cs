namespace Realm.Game.Scene.Entry;

public class MonsterMgr : BaseMode<MonsterMgr>;
