namespace Realm.Practice.World;

/// <summary>Something that the map's maker put down. Tiles, x is the column and y the row.</summary>
/// <param name="Kind">What <see cref="MapPlan"/> calls it: 1 a marked point, 3 a place to be born, 4 a person, 5 a monster.</param>
/// <param name="Group">The wave that a monster comes with; 0 stands there from the beginning.</param>
public readonly record struct MapThing(int Id, ushort X, ushort Y, int Kind, int Group);

/// <summary>A way from here to another map.</summary>
public readonly record struct MapWay(int Id, ushort X, ushort Y, uint Target, ushort TargetX, ushort TargetY);

/// <summary>What the world needs to know of a map: its ground and who stands on it.</summary>
public sealed class MapPlan
{
    public const int Point = 1, Birthplace = 3, Person = 4, Monster = 5;
    public const int StartPoint = 10000;

    const byte Walkable = 1, Safe = 8, Wall = 16;

    byte[] tiles = [];

    public int Id { get; private init; }
    public int Columns { get; private set; }
    public int Rows { get; private set; }
    public MapThing[] Things { get; private init; } = [];

    /// <summary>Where the boss of a map stands that has only one. Which boss that is, may change.</summary>
    public MapThing Lair => Things.First(static thing => thing.Kind == Monster);

    public MapWay[] Ways { get; private init; } = [];

    public bool CanStand(int x, int y) =>
        x >= 0 && y >= 0 && x < Columns && y < Rows && (tiles[x * Rows + y] & (Walkable | Wall)) == Walkable;

    /// <summary>No monster follows anybody here.</summary>
    public bool IsSafe(int x, int y) => CanStand(x, y) && (tiles[x * Rows + y] & Safe) != 0;

    /// <summary>Where somebody arrives who names no place.</summary>
    public (ushort X, ushort Y) Arrival()
    {
        foreach (int kind in (ReadOnlySpan<int>)[Birthplace, Point])
            foreach (var thing in Things)
                if (thing.Kind == kind && (kind == Birthplace || thing.Id == StartPoint)) return (thing.X, thing.Y);
        for (ushort x = 0; x < Columns; x++)
            for (ushort y = 0; y < Rows; y++)
                if (CanStand(x, y)) return (x, y);
        return (0, 0);
    }

    /// <summary>Reads the file that the client gets, too.</summary>
    public static Dictionary<int, MapPlan> Read(byte[] file)
    {
        var stream = new ByteStream(file);
        var grids = new Dictionary<uint, (int Rows, int Columns, byte[] Tiles)>();
        for (int left = proto_util.readUShort(stream); left > 0; left--)
        {
            uint id = proto_util.readUInt(stream);
            int rows = proto_util.readUShort(stream), columns = proto_util.readUShort(stream);
            grids[id] = (rows, columns, stream.Take(rows * columns).ToArray());
            for (uint links = proto_util.readUInt(stream); links > 0; links--)
            {
                stream.Take(sizeof(uint));
                stream.Take(proto_util.readUByte(stream) * sizeof(uint));
            }
        }
        var plans = new Dictionary<int, MapPlan>();
        for (int left = proto_util.readUShort(stream); left > 0; left--)
        {
            var (grid, plan) = ReadMap(stream);
            if (grids.TryGetValue(grid, out var ground)) (plan.Rows, plan.Columns, plan.tiles) = ground;
            plans[plan.Id] = plan;
        }
        return plans;
    }

    static (uint Grid, MapPlan Plan) ReadMap(ByteStream stream)
    {
        int id = proto_util.readInt(stream);
        proto_util.readString(stream);
        uint grid = proto_util.readUInt(stream);
        stream.Take(6 * sizeof(int));
        var things = new MapThing[proto_util.readUShort(stream)];
        for (int i = 0; i < things.Length; i++)
        {
            var (thing, x, y) = (proto_util.readInt(stream), proto_util.readInt(stream), proto_util.readInt(stream));
            stream.Take(2 * sizeof(int));
            int kind = proto_util.readInt(stream);
            proto_util.readString(stream);
            things[i] = new(thing, (ushort)x, (ushort)y, kind, proto_util.readInt(stream));
        }
        var ways = new MapWay[proto_util.readUShort(stream)];
        for (int i = 0; i < ways.Length; i++)
        {
            var (way, x, y) = (proto_util.readInt(stream), proto_util.readInt(stream), proto_util.readInt(stream));
            stream.Take(2 * sizeof(int));
            ways[i] = new(way, (ushort)x, (ushort)y, (uint)proto_util.readInt(stream),
                (ushort)proto_util.readInt(stream), (ushort)proto_util.readInt(stream));
            stream.Take(7 * sizeof(int));
            proto_util.readString(stream);
        }
        for (int barriers = proto_util.readUShort(stream); barriers > 0; barriers--)
        {
            stream.Take(9 * sizeof(int));
            stream.Take(proto_util.readInt(stream) * 2 * sizeof(int));
        }
        for (int paths = proto_util.readUShort(stream); paths > 0; paths--)
            stream.Take(proto_util.readUByte(stream) * (2 * sizeof(int) + 1));
        return (grid, new MapPlan { Id = id, Things = things, Ways = ways });
    }
}
