namespace Realm.Game.Hud;

/// <summary>Where the player is walking to, for who would rather fly there.</summary>
public sealed class FlyData
{
    public uint mapId;
    /// <summary>A tile; 0 and 0 when only the map is known.</summary>
    public ushort x, y;
    /// <summary>The landing may be beside the tile.</summary>
    public bool needRandom;
    public TaskVo? task;
}
