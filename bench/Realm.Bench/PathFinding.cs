/*
 * Builds a map with a wall and rocks, then times Astar.FindPath from near its left edge to near
 * its right one. The random seed is fixed, so each run of the program searches the same map.
 * Making the map and Init stay outside the time.
 */
using Realm.Game.Config;
using Realm.Game.Scene.Map;

namespace Realm.Bench;

/// <summary>A way across a map of 500 by 120 tiles: open country with three hundred rocks and a wall with a gate.</summary>
static class PathFinding
{
    const int Columns = 500, Rows = 120;

    [Bench("path", "a path across a map of 500 by 120 tiles", Milliseconds = 1)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        var map = new MapDataVo { tileCol = Columns, tileRow = Rows, tiles = new byte[Columns, Rows] };
        for (int x = 0; x < Columns; x++)
            for (int y = 0; y < Rows; y++) map.tiles[x, y] = x == 250 && y is (< 80 or > 90) ? TileConstant.stopArea : TileConstant.walk;
        var chance = new Random(1);
        for (int rock = 0; rock < 300; rock++)
        {
            // Rocks cover columns 10 to 483 at most, so the start at column 2 and the goal at
            // column 497 stay free.
            int left = chance.Next(10, Columns - 20), low = chance.Next(Rows - 6);
            for (int x = left; x < left + 5; x++)
                for (int y = low; y < low + 6; y++) map.tiles[x, y] = TileConstant.stopArea;
        }
        var astar = new Astar();
        astar.Init(map);
        return Median.Of(101, () =>
        {
            foreach (var step in astar.FindPath(new(2, 60), new(Columns - 3, 60), 0, true)!) step.Dispose();
        });
    }
}
