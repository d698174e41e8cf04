/*
 * Turns a drawing into the current map, so that movement and path finding can be tested on a few
 * tiles. The short Load supplies a plain map row; the long one restarts the platform, replaces
 * tables and map data, and only then selects the map and sets up the path finder.
 */
using Realm.Tables.Authoring;

namespace Realm.Game.Tests.Support;

/// <summary>A map drawn with letters, rows from above: "." ground, "#" wall, "=" stairs, "v" ledge, "~" fall, "s" safe, " " nothing.</summary>
static class TinyMap
{
    public const uint Id = 7;

    public static MapDataVo Load(string[] rows, Dictionary<uint, List<uint>>? jumps = null, params MapElementVo[] barriers) =>
        Load(new SysMapVo { id = (int)Id, type = 2, resource = "[[7,0,0]]", zoom = 100 }, rows, jumps, barriers);

    /// <summary>
    /// The row's id becomes MapId, while the tiles stay filed under Id.
    /// </summary>
    public static MapDataVo Load(SysMapVo row, string[] rows, Dictionary<uint, List<uint>>? jumps = null, params MapElementVo[] barriers)
    {
        Platform.Start();
        Features.Forget();
        var map = new MapDataVo
        {
            map_id = (int)Id, name = "1", imageLinkId = Id, tileRow = rows.Length, tileCol = rows[0].Length,
            width = rows[0].Length * 20, height = rows.Length * 20, barriers = barriers.Length > 0 ? barriers : null,
        };
        var tiles = new byte[map.tileCol, map.tileRow];
        // Turns the drawing over: of three rows, y = 0 reads rows[2]. A row shorter than the first
        // one throws.
        for (int x = 0; x < map.tileCol; x++)
            for (int y = 0; y < map.tileRow; y++)
                tiles[x, y] = rows[map.tileRow - 1 - y][x] switch { '.' => 1, '#' => 17, '=' => 33, 'v' => 65, '~' => 128, 's' => 9, _ => 0 };
        BaseDataMgr.instance.init(TableRecords.Tables([row]));
        BaseDataMgr.instance.initMapData(new()
        {
            ["map"] = new Dictionary<uint, MapDataVo> { [Id] = map },
            ["tile"] = new Dictionary<uint, byte[,]> { [Id] = tiles },
            ["jumpTile"] = jumps == null ? new Dictionary<uint, Dictionary<uint, List<uint>>>() : new() { [Id] = jumps },
        });
        MapParser.Instance.MapId = (uint)row.id;
        MapParser.Instance.Phase = 1;
        MapParser.Instance.CacheMapTypes(false);
        AutoRoad.intance.InitAStar();
        return map;
    }

    /// <summary>
    /// Column in the upper 16 bits, row in the lower: (2, 3) gives 131075.
    /// </summary>
    public static uint Key(int x, int y) => (uint)(x << 16 | y);
}
