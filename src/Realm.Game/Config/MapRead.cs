namespace Realm.Game.Config;

/// <summary>Reads the file that holds the layout of all maps.</summary>
public static class MapRead
{
    /// <summary>Three tables: "map" by map, "tile" and "jumpTile" by grid.</summary>
    public static Dictionary<string, object> Read(byte[] data) => []; // TODO
}
