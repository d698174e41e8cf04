namespace Realm.Game.Scene.Control;

public class BaseControlerMgr;
