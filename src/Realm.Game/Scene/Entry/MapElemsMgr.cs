namespace Realm.Game.Scene.Entry;

public class MapElemsMgr : BaseMode<MapElemsMgr>;
