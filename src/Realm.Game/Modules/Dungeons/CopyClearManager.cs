namespace Realm.Game.Modules.Dungeons;

/// <summary>What a dungeon asks for before it counts as cleared.</summary>
[Unbuilt]
public static class CopyClearManager
{
    public const int TYPE_COLLECT_ITEM = 2;

    /// <summary>Only the last phase counts.</summary>
    public static bool NotComputeData;
    public static uint overMapId;

    public static void clearCopyClearData() => NotComputeData = false;
    /// <summary>The dungeon is done: its monsters stand still.</summary>
    public static bool HasOvered => false;
    public static void ExecuteDelayClearCopy() { }
    public static void addCopyClearData(int type, uint id, int param) { }
}
