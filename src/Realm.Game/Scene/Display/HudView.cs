namespace Realm.Game.Scene.Display;

public class HudView : Component;
