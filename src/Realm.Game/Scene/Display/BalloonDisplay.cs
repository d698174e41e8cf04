namespace Realm.Game.Scene.Display;

public class BalloonDisplay : ActionDisplay;
