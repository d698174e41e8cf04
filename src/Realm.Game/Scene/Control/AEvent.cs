namespace Realm.Game.Scene.Control;

public class AEvent;
