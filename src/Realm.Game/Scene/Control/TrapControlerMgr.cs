namespace Realm.Game.Scene.Control;

public class TrapControlerMgr : BaseControlerMgr;
