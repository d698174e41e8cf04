using System.Runtime.CompilerServices;

namespace Realm.Game.Scene.Map;

/// <summary>
/// Finds ways over the tiles of a map: to the eight neighbours, and along the map's links for jumping and flying. There is one,
/// which <see cref="AutoRoad"/> keeps; a search uses fields of its own and must not run within another.
/// </summary>
public sealed partial class Astar
{
    public const int COST_STRAIGHT = 10;
    public const int COST_DIAGONAL = 14;

    public Grid? grid;
    public Node? startNode, endNode;
    public int cut;

    /// <summary>Begins anew with a map: whatever was blocked is free again.</summary>
    public void Init(MapDataVo vo)
    {
        grid = new Grid(vo);
        (states, visits) = (new byte[grid.Free.Length], new (int, int)[grid.Free.Length]);
        reset();
    }

    /// <summary>Steps from start to end, both in tiles with fractions cut off, or nothing when there is no way.</summary>
    /// <param name="cut">How many tiles before the end to stop, as far as the last steps run along one row.</param>
    /// <param name="pathOptimize">Leaves out what a straight walk can skip. Whoever gets the steps gives them back with <see cref="RunVO.Dispose"/>.</param>
    public List<RunVO>? FindPath(Vector2 start, Vector2 end, int cut, bool pathOptimize)
    {
        if (grid == null) return null;
        reset();
        startNode = checkUpOrDownNode(start, 3);
        endNode = checkUpOrDownNode(end, 3);
        this.cut = cut;
        if (startNode == null || endNode == null) return null;

        int from = grid.At(startNode.x, startNode.y), to = grid.At(endNode.x, endNode.y);
        return Search(from, to) ? getPath(from, to, pathOptimize) : null;
    }

    public void setTileWalkable(int x, int y, bool value) => grid?.setApplicationCheck(x, y, !value);

    public bool getTileWalkable(int x, int y) => grid?.getNode(x, y) != null;

    /// <summary>Whether a straight walk leads from one tile to another. Those less than five tiles apart always count as near.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool pathCheck(float fx1, float fy1, float fx2, float fy2)
    {
        const float size = TileConstant.TILE_SIZE, half = size / 2;
        if (grid == null) return false;
        float x1 = fx1 * size + half, y1 = fy1 * size + half, x2 = fx2 * size + half, y2 = fy2 * size + half;
        float dx = x2 - x1, dy = y2 - y1;
        float distance = (int)MathF.Sqrt(dx * dx + dy * dy);
        var (free, shift, columns, rows) = (grid.Free, grid.Shift, grid.tileCol, grid.tileRow);
        // A few far between come first: most looks end at a wall, and whichever point of it is met decides.
        for (int every = 8; every > 0; every -= 7)
            for (int k = every; k * half <= distance; k += every)
            {
                float part = k * half / distance, x = x1 + dx * part, y = y1 + dy * part;
                x = dx > 0 ? MathF.Min(x, x2) : MathF.Max(x, x2);
                y = dy > 0 ? MathF.Min(y, y2) : MathF.Max(y, y2);
                int column = (int)(x / size), row = (int)(y / size);
                if ((uint)column >= (uint)columns || (uint)row >= (uint)rows || free[(column + 1 << shift) + row + 1] == 0) return false;
            }
        return true;
    }

    /// <summary>Whether one can walk along a row from one point of the world to another. Barriers do not count.</summary>
    public bool checkCanGo(float x1, float y1, float x2, float y2)
    {
        int column = TileConstant.ToTile(x1), row = TileConstant.ToTile(y1), end = TileConstant.ToTile(x2);
        if (row != TileConstant.ToTile(y2)) return false;
        while (column != end)
        {
            column += column < end ? 1 : -1;
            if (!MapParser.Instance.isCanMoveByTile(column, row)) return false;
        }
        return true;
    }

    /// <summary>The free tile at a point, or the first one of the nearest ring around it.</summary>
    public Node? checkNode(Vector2 pt, int cycle)
    {
        if (grid?.getNode((int)pt.X, (int)pt.Y) is { } here) return here;
        for (int ring = 1; ring <= cycle; ring++)
            if (getOutLine(pt, ring) is [var first, ..]) return first;
        return null;
    }

    /// <summary>The free tiles so far away from a point, column by column.</summary>
    public List<Node> getOutLine(Vector2 pt, int cycle)
    {
        var ring = new List<Node>();
        for (int x = (int)(pt.X - cycle); x <= pt.X + cycle; x++)
            for (int y = (int)(pt.Y - cycle); y <= pt.Y + cycle; y++)
                if (grid?.getNode(x, y) is { } node && (Math.Abs((int)(x - pt.X)) == cycle || Math.Abs((int)(y - pt.Y)) == cycle)) ring.Add(node);
        return ring;
    }

    /// <summary>Any free tile near this one.</summary>
    public Node? getArround(int x, int y)
    {
        for (int ring = 1; ring <= 3; ring++)
            if (getOutLine(new(x, y), ring) is { Count: > 0 } nodes) return nodes[Platform.Random.Next(nodes.Count)];
        return null;
    }
}
