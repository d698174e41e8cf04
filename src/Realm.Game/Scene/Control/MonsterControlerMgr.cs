namespace Realm.Game.Scene.Control;

public class MonsterControlerMgr : BaseControlerMgr;
