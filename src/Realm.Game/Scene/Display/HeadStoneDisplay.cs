namespace Realm.Game.Scene.Display;

public class HeadStoneDisplay : UnitDisplay;
