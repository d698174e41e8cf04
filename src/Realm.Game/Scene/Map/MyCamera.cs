namespace Realm.Game.Scene.Map;

public class MyCamera : Component;
