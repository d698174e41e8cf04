namespace Realm.Game.Scene.Map;

// Looking along lines and rows of the current map.
public static partial class VectorUtils
{
    const float Step = TileConstant.TILE_SIZE;

    /// <summary>The first tile on the way that passes the test; the end itself is not looked at. −1, −1 when there is none.</summary>
    public static bool CheckTile(float x1, float y1, float x2, float y2, CheckTileFun fun, out int tx, out int ty)
    {
        tx = ty = -1;
        float distance = Distance(x1, y1, x2, y2);
        int count = (int)MathF.Ceiling(distance / Step);
        float ux = (x2 - x1) / distance, uy = (y2 - y1) / distance;
        for (int i = 0; i < count; i++)
        {
            float x = x1 + ux * Step * i, y = y1 + uy * Step * i;
            if (!fun(x, y)) continue;
            (tx, ty) = (TileConstant.ToTile(x), TileConstant.ToTile(y));
            return true;
        }
        return false;
    }

    static readonly CheckTileFun isGround = MapParser.Instance.IsGround, isStopArea = MapParser.Instance.IsStopArea, isStairs = MapParser.Instance.IsStairs;

    public static bool CheckGround(float x1, float y1, float x2, float y2, out int tx, out int ty) => CheckTile(x1, y1, x2, y2, isGround, out tx, out ty);
    public static bool CheckStopArea(float x1, float y1, float x2, float y2, out int tx, out int ty) => CheckTile(x1, y1, x2, y2, isStopArea, out tx, out ty);
    public static bool CheckStairs(float x1, float y1, float x2, float y2, out int tx, out int ty) => CheckTile(x1, y1, x2, y2, isStairs, out tx, out ty);

    /// <summary>Whether something blocks the way within so many tiles.</summary>
    public static bool CheckIsCross(float x1, float y1, float x2, float y2, int cut)
    {
        float distance = Distance(x1, y1, x2, y2);
        var way = distance == 0 ? Vector2.Zero : new Vector2(x2 - x1, y2 - y1) / distance;
        for (int i = 0; i < cut; i++)
            if (!MapParser.Instance.isCanMove(x1 + way.X * i * Step, y1 + way.Y * i * Step)) return true;
        return false;
    }

    /// <summary>
    /// A tile so many columns to the side, with 1 as its third value; −1 when nobody can stand there. Blocked means that the way
    /// there counts too, and ends at the last free column.
    /// </summary>
    public static Vector3 FindTile(int tx, int ty, int direct, int n, bool block)
    {
        int step = direct == Directions.Left ? -1 : 1, x = tx;
        if (!block) x += step * n;
        else
            for (int i = 0; i < n; i++)
            {
                if (!MapParser.Instance.isCanMoveByTile(x + step, ty)) return new(x, ty, -1);
                x += step;
            }
        return MapParser.Instance.isCanMoveByTile(x, ty) ? new(x, ty, 1) : new(tx, ty, -1);
    }

    /// <summary>The way ahead for whoever is steered by hand, in the server's units; empty when the first step is blocked.</summary>
    /// <param name="isFightState">Fighters stop before stairs.</param>
    public static List<PPath> FindForwardTile(Vector3 pos, int direct, int n, bool isFightState)
    {
        List<PPath> paths = [];
        FindForwardTile(pos, direct, isFightState, NewPoints(n), paths);
        return paths;
    }

    /// <summary>Points for a way of so many tiles, and one for its start.</summary>
    public static PPath[] NewPoints(int tiles) => [.. Enumerable.Range(0, tiles + 1).Select(_ => new PPath())];

    /// <summary>The same with the caller's points and list, for whoever asks in every frame.</summary>
    public static void FindForwardTile(Vector3 pos, int direct, bool isFightState, PPath[] points, List<PPath> paths)
    {
        paths.Clear();
        (points[0].x, points[0].y) = ((ushort)TileConstant.ToTile(pos.X), (ushort)TileConstant.ToTile(pos.Y));
        for (int i = 1; i < points.Length; i++)
        {
            FindForwardTile(pos, out bool find, out int tx, out int ty, direct);
            if (!find || isFightState && MapParser.Instance.IsStairsTile(tx, ty)) break;
            (points[i].x, points[i].y) = ((ushort)tx, (ushort)ty);
            paths.Add(points[i]);
            pos = new(TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty), pos.Z);
        }
        if (paths.Count > 0) paths.Insert(0, points[0]);
        OptimizePath(paths);
        foreach (var point in paths)
        {
            point.x = (ushort)TileConstant.ToCommonPiexls(point.x);
            point.y = (ushort)TileConstant.ToCommonPiexls(point.y);
        }
    }

    /// <summary>One step ahead. A diagonal that is blocked becomes one of its sides; a single step up or down is taken along.</summary>
    public static void FindForwardTile(Vector3 pos, out bool find, out int tx, out int ty, int direct)
    {
        var map = MapParser.Instance;
        int x = TileConstant.ToTile(pos.X), y = TileConstant.ToTile(pos.Y);
        var (sideways, upward) = direct switch
        {
            Directions.TopRight => (1, 1),
            Directions.TopLeft => (-1, 1),
            Directions.DownRight => (1, -1),
            Directions.DownLeft => (-1, -1),
            _ => (0, 0),
        };
        if (sideways != 0)
        {
            (tx, ty) = (x + sideways, y + upward);
            find = map.IsWalkable(tx, ty) && (map.IsWalkable(tx, y) || map.IsWalkable(x, ty));
            if (find) return;
            FindForwardTile(pos, out find, out tx, out ty, upward > 0 ? Directions.Top : Directions.Down);
            if (!find) FindForwardTile(pos, out find, out tx, out ty, sideways > 0 ? Directions.Right : Directions.Left);
            return;
        }

        var (dx, dy) = direct switch
        {
            Directions.Top => (0, 1),
            Directions.Right => (1, 0),
            Directions.Down => (0, -1),
            Directions.Left => (-1, 0),
            _ => (0, 0),
        };
        if ((dx, dy) == (0, 0))
        {
            (find, tx, ty) = (false, x, y);
            return;
        }
        find = map.CanMove(pos.X + dx * Step, pos.Y + dy * Step, out tx, out ty);
        find = find && !map.BarrierStops(x, y, tx, ty);
        if (find) return;
        if (dx != 0)
        {
            foreach (int by in (ReadOnlySpan<int>)[1, -1])
                if (map.IsWalkable(tx, ty + by) && map.IsWalkable(tx - dx, ty + by))
                {
                    (find, ty) = (true, ty + by);
                    return;
                }
        }
        else
        {
            foreach (int by in (ReadOnlySpan<int>)[1, -1])
                if (map.IsWalkable(tx + by, ty) && map.IsWalkable(tx + by, ty + dy))
                {
                    (find, tx) = (true, tx + by);
                    return;
                }
        }
    }

    /// <summary>Leaves out the tiles that a straight walk skips.</summary>
    public static List<PPath> OptimizePath(List<PPath> paths)
    {
        if (paths.Count < 3) return paths;
        var astar = AutoRoad.intance.GetAstar();
        var anchor = paths[0];
        int last = paths.Count - 1, kept = 1;
        for (int at = 1; at < last;)
        {
            int far = last;
            while (far > at + 1 && !astar.pathCheck(anchor.x, anchor.y, paths[far].x, paths[far].y)) far--;
            paths[kept++] = anchor = paths[far];
            at = far;
        }
        paths.RemoveRange(kept, paths.Count - kept);
        return paths;
    }

    /// <summary>Drops the points that the walker has passed already. Answers whether it found itself on the way.</summary>
    public static bool RedirectPath(List<PPath>? path, float curX, float curY)
    {
        for (int k = 0; path != null && k + 1 < path.Count; k++)
        {
            var (from, next) = (path[k], path[k + 1]);
            var to = new Vector2(next.x - curX, next.y - curY);
            if (to != Vector2.Zero && MathF.Abs(Angle_180(new(next.x - from.x, next.y - from.y), to)) >= 5) continue;
            path.RemoveRange(0, k + 1);
            return true;
        }
        return false;
    }
}
