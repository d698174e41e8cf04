namespace Realm.Game.Scene.Control;

public class MeControlerMgr : RoleControlerMgr;
