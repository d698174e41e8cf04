namespace Realm.Game.Scene.Display;

public class ElevatorDisplay : BaseDisplay;
