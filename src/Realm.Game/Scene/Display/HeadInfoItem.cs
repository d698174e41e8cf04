namespace Realm.Game.Scene.Display;

public class HeadInfoItem : Component;
