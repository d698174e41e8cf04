namespace Realm.Game.Scene.Display;

public class PetDisplay : ActionDisplay;
