namespace Realm.Game.Scene.Map;

/// <summary>The tiles of a map on which one can walk, and the links between them.</summary>
public sealed class Grid
{
    public readonly int tileRow, tileCol;
    public readonly Dictionary<uint, List<uint>>? jumpTiles;
    public readonly Dictionary<uint, Dictionary<uint, MapJumpVo>>? flyNodes;

    // By column, then row, with a border of nothing around them: neighbours need no test for the map's edge.
    // A column takes a power of two, so that a place tells its column and row without a division.
    internal readonly int Shift;
    /// <summary>1 where one can walk now, else 0.</summary>
    internal readonly byte[] Free;
    readonly bool[] walkable, applicationCheck;
    readonly Node?[] nodes;

    public Grid(MapDataVo vo)
    {
        (tileRow, tileCol, jumpTiles, flyNodes) = (vo.tileRow, vo.tileCol, vo.jumpTiles, vo.jumpNodes);
        Shift = BitOperations.Log2((uint)tileRow + 1) + 1;
        walkable = new bool[tileCol + 2 << Shift];
        applicationCheck = new bool[walkable.Length];
        nodes = new Node?[walkable.Length];
        Free = new byte[walkable.Length];
        for (int x = 0; x < tileCol; x++)
            for (int y = 0; y < tileRow; y++)
            {
                walkable[At(x, y)] = (vo.GetTileVal(x, y) & (TileConstant.walk | TileConstant.stopArea)) == TileConstant.walk;
                Update(x, y);
            }
    }

    internal int At(int x, int y) => (x + 1 << Shift) + y + 1;
    internal (int X, int Y) Tile(int at) => ((at >> Shift) - 1, (at & (1 << Shift) - 1) - 1);
    internal bool Holds(int x, int y) => (uint)x < (uint)tileCol && (uint)y < (uint)tileRow;

    /// <summary>The tile, unless nobody can walk there or something blocks it now.</summary>
    public Node? getNode(int x, int y) => Holds(x, y) && Free[At(x, y)] != 0 ? nodes[At(x, y)] ??= new Node(x, y) : null;

    /// <summary>Something blocks the tile now.</summary>
    public bool IsBlocked(int x, int y) => Holds(x, y) && applicationCheck[At(x, y)];

    void Update(int x, int y) => Free[At(x, y)] = (byte)(walkable[At(x, y)] && !applicationCheck[At(x, y)] ? 1 : 0);

    /// <summary>Blocks a tile, or frees it.</summary>
    public void setApplicationCheck(int x, int y, bool value)
    {
        if (!Holds(x, y)) return;
        applicationCheck[At(x, y)] = value;
        Update(x, y);
    }

    public void ChangeGridNode(int x, int y, Node? node)
    {
        if (!Holds(x, y)) return;
        nodes[At(x, y)] = node;
        walkable[At(x, y)] = node != null;
        Update(x, y);
    }

    public List<uint>? GetNearJumpNode(int x, int y) => jumpTiles?.GetValueOrDefault((uint)(x << 16 | y));

    public List<uint>? GetNearFlyNode(int x, int y) => flyNodes?.GetValueOrDefault((uint)(x << 16 | y)) is { } flights ? [.. flights.Keys] : null;
}

/// <summary>A tile on which one can walk.</summary>
public sealed class Node(int x, int y)
{
    public readonly int x = x, y = y;
}

/// <summary>A step of a found way. It comes from a pool and goes back there.</summary>
public sealed class RunVO : IPoolable
{
    public const byte Walk = 0, JumpDown = 1, JumpUp = 2, Fly = 3;

    public int x, y;
    public byte moveType;

    public void Init(int x, int y, byte moveType) => (this.x, this.y, this.moveType) = (x, y, moveType);

    public void getBefore() { }
    public void putBefore() { }
    public void Dispose() => ObjectPoolMgr.put(this);
}
