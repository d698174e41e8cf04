namespace Realm.Game.Scene.Control;

public class RoleControlerMgr : BaseControlerMgr;
