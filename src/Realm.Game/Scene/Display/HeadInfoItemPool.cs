namespace Realm.Game.Scene.Display;

public class HeadInfoItemPool;
