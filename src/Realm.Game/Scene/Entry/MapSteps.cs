namespace Realm.Game.Scene.Entry;

/// <summary>
/// Many features have something to do when the player changes maps. One that fails is logged and leaves the others their turn, or
/// the world would stay frozen behind the loading view.
/// </summary>
public static class MapSteps
{
    /// <summary>A step for later, which does not outlive the character being played.</summary>
    public static int After(float seconds, Action step) => Platform.Timers.After(seconds, step, Main.Session);

    public static bool Run(string what, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, what);
            return false;
        }
    }
}
