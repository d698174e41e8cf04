namespace Realm.Game.Scene.Display;

/// <summary>A bubble with an item in it, caught by touching it.</summary>
public class BalloonDisplay : ActionDisplay
{
    public ushort balloonID;

    public void FlyToMe() { } // TODO
}
