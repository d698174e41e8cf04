namespace Realm.Game.Scene.Display;

public class GuarderDisplay : SoulDisplay;
