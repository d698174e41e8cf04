namespace Realm.Game.Scene.Display;

public class FollowDisplay : RoleDisplay;
