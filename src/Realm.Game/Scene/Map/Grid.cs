namespace Realm.Game.Scene.Map;

/// <summary>The tiles of a map on which one can walk, and the links between them.</summary>
public sealed class Grid
{
    public readonly int tileRow, tileCol;
    public readonly Dictionary<uint, List<uint>>? jumpTiles;
    public readonly Dictionary<uint, Dictionary<uint, MapJumpVo>>? flyNodes;
    // By column, then row.
    readonly Node?[] nodes;
    readonly bool[] applicationCheck;

    public Grid(MapDataVo vo)
    {
        (tileRow, tileCol, jumpTiles, flyNodes) = (vo.tileRow, vo.tileCol, vo.jumpTiles, vo.jumpNodes);
        nodes = new Node?[tileCol * tileRow];
        applicationCheck = new bool[nodes.Length];
        for (int x = 0; x < tileCol; x++)
            for (int y = 0; y < tileRow; y++)
                if ((vo.GetTileVal(x, y) & (TileConstant.walk | TileConstant.stopArea)) == TileConstant.walk) nodes[x * tileRow + y] = new Node(x, y);
    }

    /// <summary>The tile, unless nobody can walk there or something blocks it now.</summary>
    public Node? getNode(int x, int y)
    {
        if ((uint)x >= (uint)tileCol || (uint)y >= (uint)tileRow) return null;
        int at = x * tileRow + y;
        return applicationCheck[at] ? null : nodes[at];
    }

    /// <summary>The tile, blocked or not.</summary>
    internal Node? Cell(int x, int y) => nodes[x * tileRow + y];

    /// <summary>Blocks a tile, or frees it.</summary>
    public void setApplicationCheck(int x, int y, bool value)
    {
        if ((uint)x < (uint)tileCol && (uint)y < (uint)tileRow) applicationCheck[x * tileRow + y] = value;
    }

    public void ChangeGridNode(int x, int y, Node? node)
    {
        if ((uint)x < (uint)tileCol && (uint)y < (uint)tileRow) nodes[x * tileRow + y] = node;
    }

    public List<uint>? GetNearJumpNode(int x, int y) => jumpTiles?.GetValueOrDefault((uint)(x << 16 | y));

    public List<uint>? GetNearFlyNode(int x, int y) => flyNodes?.GetValueOrDefault((uint)(x << 16 | y)) is { } flights ? [.. flights.Keys] : null;
}

/// <summary>A tile on which one can walk.</summary>
public sealed class Node(int x, int y)
{
    public readonly int x = x, y = y;
    /// <summary>How the latest search came here; one of the ways that <see cref="RunVO"/> names.</summary>
    public byte State;

    public RunVO RunData
    {
        get
        {
            var step = RunVO.Get();
            step.Init(x, y, State);
            return step;
        }
    }
}

/// <summary>A step of a found way. It comes from a pool and goes back there.</summary>
public sealed class RunVO
{
    public const byte Walk = 0, JumpDown = 1, JumpUp = 2, Fly = 3;

    static readonly Stack<RunVO> pool = new();

    public int x, y;
    public byte moveType;

    public void Init(int x, int y, byte moveType) => (this.x, this.y, this.moveType) = (x, y, moveType);

    public static RunVO Get() => pool.TryPop(out var step) ? step : new RunVO();

    public void Dispose() => pool.Push(this);
}
