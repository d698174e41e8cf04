namespace Realm.Game.Scene.Entry;

public class NpcMgr : BaseMode<NpcMgr>;
