namespace Realm.Game.Scene.Display;

public class GuarderDisplay : SoulDisplay
{
    public bool IsMyGuarder => false; // TODO
}
