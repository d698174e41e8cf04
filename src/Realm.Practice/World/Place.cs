namespace Realm.Practice.World;

/// <summary>What a monster has left on the ground.</summary>
public sealed record Spoil(Goods Goods, bool IsFromBoss = false)
{
    /// <summary>Who would have taken it, but for a full bag.</summary>
    public HashSet<ulong> Refused { get; } = [];
}

/// <summary>A map with its crowd: shared on maps that the server moves, one for each hero on those where clients fight alone.</summary>
public sealed class Place
{
    /// <summary>Columns that a person is wide.</summary>
    public const int Room = 7;

    internal Place(SysMapVo row, int phase, MapPlan plan, MapRules rules, ulong crowd)
    {
        (Row, Phase, Plan, Rules, Crowd) = (row, phase, plan, rules, crowd);
        rules.Place = this;
    }

    public SysMapVo Row { get; }
    public uint Map => (uint)Row.id;
    public int Phase { get; }
    public MapPlan Plan { get; }
    public MapRules Rules { get; }

    /// <summary>Which of the map's crowds this is; 0 is the public one.</summary>
    public ulong Crowd { get; }
    public bool IsSynchronised => Row.need_synchronization;

    /// <summary>Those with a client.</summary>
    public List<Hero> Heroes { get; } = [];

    /// <summary>Its rules have opened it. Until then nothing comes here: somebody has only arrived too late.</summary>
    internal bool HasOpened { get; set; }

    /// <summary>Everybody with a client who has been here, by number.</summary>
    internal HashSet<ulong> Visitors { get; } = [];
    public List<Hero> Wanderers { get; } = [];
    public Dictionary<uint, Beast> Beasts { get; } = [];

    /// <summary>What lies on the ground for everybody.</summary>
    public Dictionary<uint, Spoil> Drops { get; } = [];

    public void Send(ByteStream reply, Hero? except = null)
    {
        foreach (var hero in Heroes)
            if (hero != except) hero.Send(reply);
    }
}
