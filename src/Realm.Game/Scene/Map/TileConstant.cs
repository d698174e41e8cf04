namespace Realm.Game.Scene.Map;

/// <summary>What the bits of a tile mean, and how tiles, world units and the hundredths of the server are turned into each other.</summary>
public static class TileConstant
{
    public const int BLOCK_TYPE = 0;
    public const int ROAD_TYPE = 1;

    public const byte none = 0;
    public const byte walk = 1;
    /// <summary>Whoever stands here is drawn half-transparent.</summary>
    public const byte alpha = 2;
    public const byte jump = 4;
    public const byte safe = 8;
    /// <summary>A wall, whatever else is set.</summary>
    public const byte stopArea = 16;
    public const byte stairs = 32;
    public const byte jumpDown = 64;
    /// <summary>Nobody can stand here.</summary>
    public const byte fall = 128;

    /// <summary>Hundredths of a world unit in a tile.</summary>
    public const float SIZE = 20;
    /// <summary>Tiles in a world unit.</summary>
    public const float TILE_SIZE3D = 5;
    /// <summary>World units in a tile.</summary>
    public const float TILE_SIZE = 0.2f;
    public const float HALF_TILE_SIZE = TILE_SIZE * 0.5f;

    /// <summary>Cut toward zero: −0.1 lies in tile 0.</summary>
    public static int ToTile(float val) => (int)(val * TILE_SIZE3D);

    public static Vector3 ToTile(Vector3 v) => new(ToTile(v.X), ToTile(v.Y), v.Z);

    /// <summary>The middle of a tile in the world.</summary>
    public static float ToPiexls(float val) => (val + 0.5f) * TILE_SIZE;

    public static Vector3 ToPiexls(Vector3 v) => new(ToPiexls(v.X), ToPiexls(v.Y), v.Z);

    /// <summary>The middle of a tile as the server counts.</summary>
    public static float ToCommonPiexls(float val) => (val + 0.5f) * SIZE;
}
