namespace Realm.Game.Scene.Control;

public static class ActionMgr;
