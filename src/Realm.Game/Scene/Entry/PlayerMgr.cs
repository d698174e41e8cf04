namespace Realm.Game.Scene.Entry;

public class PlayerMgr : BaseMode<PlayerMgr>;
