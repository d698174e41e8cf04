/*
 * Turns the bytes of the map file into the tables that BaseDataMgr.initMapData takes. Read goes
 * through the grids with ReadGrid and then through the maps with ReadMap, which fetches elements,
 * transfers, barriers and flights in turn. One ByteStream is shared by the whole run and moves on
 * with each value, so the order of the reads is the file format. Counts are checked against the
 * bytes left before large arrays are made, and bad data ends the run with a WireException. Maps
 * leave here without their tiles; BaseDataMgr.GetMapDataVo attaches those later.
 */
namespace Realm.Game.Config;

/// <summary>Reads the file that holds the layout of all maps. Grids of tiles come first, then the maps that lie on them.</summary>
public static class MapRead
{
    /// <summary>Three tables: "map" by map, "tile" and "jumpTile" by grid. A damaged file is refused as a whole.</summary>
    public static Dictionary<string, object> Read(byte[] data)
    {
        var maps = new Dictionary<uint, MapDataVo>();
        var tiles = new Dictionary<uint, byte[,]>();
        var jumps = new Dictionary<uint, Dictionary<uint, List<uint>>>();
        var stream = new ByteStream(data);
        // Has to run before the maps, which are checked against the finished grids.
        for (int left = proto_util.readUShort(stream); left > 0; left--) ReadGrid(stream, tiles, jumps);
        for (int left = proto_util.readUShort(stream); left > 0; left--)
        {
            var map = ReadMap(stream);
            // GetMapDataVo later indexes the grids by imageLinkId without a test and relies on
            // this one.
            if (!tiles.TryGetValue(map.imageLinkId, out var grid)) throw new WireException($"Map {map.map_id} lies on grid {map.imageLinkId}, which is not there.");
            // The first dimension is columns, the second rows. GetTileVal tests a position against
            // the map's size, not the grid's, so the grid must be at least as large.
            if (map.tileCol > grid.GetLength(0) || map.tileRow > grid.GetLength(1)) throw new WireException($"Map {map.map_id} is larger than its grid.");
            if (!maps.TryAdd((uint)map.map_id, map)) throw new WireException($"Map {map.map_id} comes twice.");
        }
        // initMapData looks the tables up by these names and casts them to these exact types;
        // change both places together.
        return new() { ["map"] = maps, ["tile"] = tiles, ["jumpTile"] = jumps };
    }

    static void ReadGrid(ByteStream stream, Dictionary<uint, byte[,]> tiles, Dictionary<uint, Dictionary<uint, List<uint>>> jumps)
    {
        uint id = proto_util.readUInt(stream);
        int rows = proto_util.readUShort(stream), columns = proto_util.readUShort(stream);
        // One byte for each tile. The product is taken in long, because 65535 × 65535 does not fit
        // into an int.
        Check(stream, (long)rows * columns, 1, "tiles", id);
        var grid = new byte[columns, rows];
        for (int x = 0; x < columns; x++)
        {
            // The file goes column by column. With 3 rows and 2 columns, the fourth byte lands in
            // grid[1, 0].
            var column = stream.Take(rows);
            for (int y = 0; y < rows; y++) grid[x, y] = column[y];
        }
        if (!tiles.TryAdd(id, grid)) throw new WireException($"Grid {id} comes twice.");

        uint count = proto_util.readUInt(stream);
        // A grid without links gets no entry, and its maps then have null for jumpTiles.
        if (count == 0) return;
        // A link takes at least 5 bytes: 4 for its tile and 1 for the number of targets. Passing
        // this also keeps the cast of the count to int in range.
        Check(stream, count, 5, "links", id);
        var links = new Dictionary<uint, List<uint>>((int)count);
        for (; count > 0; count--)
        {
            uint from = proto_util.readUInt(stream);
            var targets = new List<uint>();
            for (int left = proto_util.readUByte(stream); left > 0; left--) targets.Add(proto_util.readUInt(stream));
            // A packed tile has one coordinate in the upper 16 bits and the other in the lower:
            // 196615 is 3, 7.
            if (!links.TryAdd(from, targets)) throw new WireException($"Grid {id} names the links of tile {from >> 16}, {from & 65535} twice.");
        }
        jumps.Add(id, links);
    }

    static MapDataVo ReadMap(ByteStream stream)
    {
        // Initializers run in the order written, which is the order in the file. Sorting these
        // lines would misread everything after them; the same holds for the other initializers
        // here.
        var map = new MapDataVo
        {
            map_id = proto_util.readInt(stream),
            name = proto_util.readString(stream),
            imageLinkId = proto_util.readUInt(stream),
            tileRow = proto_util.readInt(stream),
            tileCol = proto_util.readInt(stream),
            offsetX = proto_util.readInt(stream),
            offsetY = proto_util.readInt(stream),
            width = proto_util.readInt(stream),
            height = proto_util.readInt(stream),
        };
        map.elements = List(stream, ReadElement);
        map.transfers = List(stream, ReadTransfer);
        // No barriers means null, whereas elements and transfers stay empty arrays.
        map.barriers = List(stream, ReadBarrier) is { Length: > 0 } barriers ? barriers : null;
        foreach (var flight in List(stream, ReadFlight))
        {
            map.jumpNodes ??= [];
            if (!map.jumpNodes.TryGetValue(flight.FirstKey, out var landings)) map.jumpNodes.Add(flight.FirstKey, landings = []);
            // Of two flights with the same first and last tile the later one stays; this is no
            // error, unlike a repeated map or grid.
            landings[flight.LastKey] = flight;
        }
        return map;
    }

    static T[] List<T>(ByteStream stream, Func<ByteStream, T> read)
    {
        int count = proto_util.readUShort(stream);
        Check(stream, count, 1, typeof(T).Name, 0);
        var list = new T[count];
        for (int i = 0; i < count; i++) list[i] = read(stream);
        return list;
    }

    static MapElementVo ReadElement(ByteStream stream) => new()
    {
        id = proto_util.readInt(stream),
        tx = proto_util.readInt(stream),
        ty = proto_util.readInt(stream),
        x = Thousandths(stream),
        z = Thousandths(stream),
        itemType = proto_util.readInt(stream),
        avatarId = proto_util.readString(stream),
        monsterGroup = proto_util.readInt(stream),
    };

    static MapTransferVo ReadTransfer(ByteStream stream) => new()
    {
        id = proto_util.readInt(stream),
        tx = proto_util.readInt(stream),
        ty = proto_util.readInt(stream),
        x = Thousandths(stream),
        y = Thousandths(stream),
        tar_Map = proto_util.readInt(stream),
        tar_tx = proto_util.readInt(stream),
        tar_ty = proto_util.readInt(stream),
        tar_x = Thousandths(stream),
        tar_z = Thousandths(stream),
        hw = proto_util.readInt(stream),
        yl = proto_util.readInt(stream),
        wl = proto_util.readInt(stream),
        minLevel = proto_util.readInt(stream),
        maxLevel = proto_util.readInt(stream),
        avatarId = proto_util.readString(stream),
    };

    static MapElementVo ReadBarrier(ByteStream stream)
    {
        var barrier = new MapElementVo
        {
            monsterBarrierGroup = proto_util.readInt(stream),
            openPtX = Middle(stream),
            openPtZ = Middle(stream),
            openEndPtX = Middle(stream),
            openEndPtZ = Middle(stream),
            barrierPt1X = Middle(stream),
            barrierPt1Z = Middle(stream),
            barrierPt2X = Middle(stream),
            barrierPt2Z = Middle(stream),
        };
        // Worked out here from the two points; the file does not hold it.
        barrier.openPtDistance = VectorUtils.Distance(barrier.openPtX, barrier.openPtZ, barrier.openEndPtX, barrier.openEndPtZ);
        int cells = proto_util.readInt(stream);
        // A cell is two ints, so 8 bytes. The count is signed, and a negative one must be refused
        // before the arrays are made.
        Check(stream, cells, 8, "cells of a barrier", (uint)barrier.monsterBarrierGroup);
        (barrier.barriersX, barrier.barriersZ) = (new int[cells], new int[cells]);
        for (int i = 0; i < cells; i++) (barrier.barriersX[i], barrier.barriersZ[i]) = (proto_util.readInt(stream), proto_util.readInt(stream));
        return barrier;
    }

    static MapJumpVo ReadFlight(ByteStream stream)
    {
        var flight = new MapJumpVo();
        int nodes = proto_util.readUByte(stream);
        // LastKey starts three numbers before the end of the list and would have a negative index
        // without a node. With a single node, FirstKey and LastKey are equal.
        if (nodes == 0) throw new WireException("A flight has no nodes.");
        for (; nodes > 0; nodes--)
        {
            flight.nodes.Add(proto_util.readInt(stream));
            flight.nodes.Add(proto_util.readInt(stream));
            flight.nodes.Add(proto_util.readUByte(stream));
        }
        return flight;
    }

    /// <summary>
    /// Fractions are stored as whole thousandths: 1500 reads as 1.5.
    /// </summary>
    static float Thousandths(ByteStream stream) => proto_util.readInt(stream) * 0.001f;
    static float Middle(ByteStream stream) => TileConstant.ToPiexls(proto_util.readInt(stream));

    /// <summary>A count that the rest of the file cannot hold must not be believed.</summary>
    static void Check(ByteStream stream, long count, int smallest, string what, uint id)
    {
        // Tests a lower bound: 3 links of 5 bytes are refused when 14 bytes are left. Records of
        // varying length can still run out later, even after passing.
        if (count < 0 || count * smallest > stream.Remaining) throw new WireException($"{count} {what} ({id}) do not fit into the {stream.Remaining} bytes that are left.");
    }
}
