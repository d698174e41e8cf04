namespace Realm.Game.Scene.Display;

/// <summary>An item on the ground: it flies out of whoever dropped it, lands, glows and waits.</summary>
public class DropDisplay : ActionDisplay
{
    public Vector3 to;
    /// <summary>Still flies.</summary>
    public bool cannotPick;

    public void DropStartFly(Vector3 fromPos, Vector3 toPos) { } // TODO
}
