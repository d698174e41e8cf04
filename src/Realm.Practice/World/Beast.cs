namespace Realm.Practice.World;

/// <summary>A monster that lives in a place.</summary>
public sealed class Beast(uint id, SysMonsterVo kind, MapThing home)
{
    public const int Common = 1, Elite = 2, Boss = 3;
    const int Caught = 10, CaughtByClick = 8;

    const byte FacingLeft = 4;

    public uint Id => id;
    public SysMonsterVo Kind => kind;
    public MapThing Home => home;
    public ushort X { get; set; } = home.X;
    public ushort Y { get; set; } = home.Y;
    public ulong Hp { get; set; } = Strength(kind);
    public ulong HpFull { get; internal set; } = Strength(kind);
    public ushort Speed => (ushort)(kind.speed is [var speed, ..] ? speed : 1300);

    /// <summary>Who has hurt it how much.</summary>
    public Damage Damage { get; internal set; } = new();

    /// <summary>Under this name the world keeps it when its place is gone; most have none.</summary>
    public string? Lair { get; internal set; }

    /// <summary>When it is gone, none like it takes its place.</summary>
    public bool ComesOnce { get; internal set; }

    /// <summary>It is there to be tapped or gathered: it neither walks nor fights.</summary>
    public bool IsThing => kind.type is Caught or CaughtByClick;

    /// <summary>When it came, in the seconds of its world.</summary>
    internal double Came { get; init; }

    internal Hero? Prey { get; set; }
    internal double NextStep { get; set; }
    internal double NextAttack { get; set; }

    /// <summary>When each of its skills has cooled down.</summary>
    internal Dictionary<uint, double> ReadyAt { get; } = [];

    /// <summary>The HP that its kind has.</summary>
    public static ulong Strength(SysMonsterVo kind)
    {
        foreach (var pair in kind.attribute)
            if (pair is [var id, var value, ..] && id == Attr.Hp) return (ulong)value;
        return 100;
    }

    /// <summary>For clients that think it has less.</summary>
    internal ByteStream HpRecord() => Reply_4.write_4_25([new() { id = id, type = ActorKind.Monster, hp = Hp, hpFull = HpFull, isInc = true }]);

    public PMapMon Seen() => new()
    {
        id = id, x = X, y = Y, monid = (uint)kind.id, lvl = (ushort)kind.lvl, dir = FacingLeft, hp = Hp, hpFull = HpFull, speed = Speed,
        // What it strikes with and how it walks; without them it would stand there and hardly ever hit.
        attrList =
        [
            .. kind.attribute.Where(pair => pair.Length >= 2 && pair[0] != Attr.Hp)
                .Select(pair => new PKeyValue { key = (uint)pair[0], val = (uint)pair[1] }),
            new() { key = Attr.Speed, val = Speed },
        ],
    };
}
