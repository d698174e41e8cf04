namespace Realm.Game.Scene.Display;

public class UnitDisplay : BaseDisplay;
