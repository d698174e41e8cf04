namespace Realm.Game.Scene.Control;

/// <summary>Joystick, keyboard and taps of the local player.</summary>
public class JoysticControler(ActionDisplay display) : BaseControler(display)
{
    public void UpdateJoystick(Vector2 v) { } // TODO
    public int GetOperateDirect() => 0; // TODO
}
