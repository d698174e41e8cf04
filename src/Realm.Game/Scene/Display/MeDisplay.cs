namespace Realm.Game.Scene.Display;

public class MeDisplay : RoleDisplay;
