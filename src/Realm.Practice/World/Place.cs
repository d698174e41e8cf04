using Realm.Tables;

namespace Realm.Practice.World;

/// <summary>A monster that lives in a place.</summary>
sealed class Beast(uint id, SysMonsterVo kind, MapThing home)
{
    public uint Id => id;
    public SysMonsterVo Kind => kind;
    public MapThing Home => home;
    public ushort X { get; set; } = home.X;
    public ushort Y { get; set; } = home.Y;
    public ulong Hp { get; set; } = Strength(kind);
    public ulong HpFull { get; } = Strength(kind);
    public Hero? Prey { get; set; }
    public double NextStep { get; set; }
    public double NextAttack { get; set; }
    /// <summary>When each of its skills has cooled down.</summary>
    public Dictionary<uint, double> ReadyAt { get; } = [];

    static ulong Strength(SysMonsterVo kind)
    {
        foreach (var pair in kind.attribute)
            if (pair is [Attr.Hp, var value, ..]) return (ulong)value;
        return 100;
    }

    public PMapMon Seen() => new()
    {
        id = id, x = X, y = Y, monid = (uint)kind.id, lvl = (ushort)kind.lvl, dir = 4, hp = Hp, hpFull = HpFull, speed = (ushort)(kind.speed.Length > 0 ? kind.speed[0] : 1300),
        // What it strikes with and how it walks; without them it would stand there and hardly ever hit.
        attrList =
        [
            .. kind.attribute.Where(pair => pair is [not Attr.Hp, _, ..]).Select(pair => new PKeyValue { key = (uint)pair[0], val = (uint)pair[1] }),
            new() { key = Attr.Speed, val = (uint)(kind.speed.Length > 0 ? kind.speed[0] : 1300) },
        ],
    };
}

/// <summary>Goods that lie on the ground for everybody, or wait for one hero.</summary>
readonly record struct Drop(uint GoodsId, uint Count, ushort X, ushort Y);

/// <summary>A map with its crowd: one for all on maps that the server moves, one for each hero on those where clients fight alone.</summary>
sealed class Place(uint map, int phase, SysMapVo row, MapPlan plan)
{
    public uint Map => map;
    public int Phase => phase;
    public SysMapVo Row => row;
    public MapPlan Plan => plan;
    public bool IsDungeon => IsDungeonMap(row);
    public bool IsSynchronised => row.need_synchronization;

    public List<Hero> Heroes { get; } = [];
    public List<Wanderer> Wanderers { get; } = [];
    public Dictionary<uint, Beast> Beasts { get; } = [];
    public Dictionary<uint, Drop> Drops { get; } = [];
    public int Wave { get; set; }
    public bool Over { get; set; }
    /// <summary>When its time is over, and since when that stands still; 0 = never, and not.</summary>
    public double Ends { get; set; }
    public double Halted { get; set; }

    public static bool IsDungeonMap(SysMapVo row) => row.type is 2 or 3;

    public void Send(ByteStream reply, Hero? except = null)
    {
        foreach (var hero in Heroes)
            if (hero != except) hero.Session.Send(reply);
    }
}
