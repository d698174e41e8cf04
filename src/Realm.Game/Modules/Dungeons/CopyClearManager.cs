namespace Realm.Game.Modules.Dungeons;

public class CopyClearManager
{
    /// <summary>The dungeon is done: its monsters stand still.</summary>
    public static bool HasOvered => false;
    public static void ExecuteDelayClearCopy() { }
}
