namespace Realm.Game.Scene.Control;

public class ActionEventController : Component;
