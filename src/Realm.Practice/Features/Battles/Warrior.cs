namespace Realm.Practice.Features;

/// <summary>Somebody who takes part in a battle, a player or a wanderer. It is saved: whoever was cut off finds its place again.</summary>
public sealed class Warrior
{
    /// <summary>Who scores so much is paid for the whole time, others for a part of it: who has fought at all, for at least this one.</summary>
    const double FairScore = 400, LeastShare = 0.4;

    public static double ShareOfPay(uint score) => score == 0 ? 0 : Math.Clamp(score / FairScore, LeastShare, 1);

    /// <summary>A blow is worth a part of a point.</summary>
    const long Parts = 1000;

    public ulong Id { get; set; }
    public byte Camp { get; set; }
    public long Worth { get; set; }
    public ushort Kills { get; set; }

    /// <summary>What it had scored in the rounds before this one.</summary>
    public uint Before { get; set; }

    /// <summary>Since when its player is not there; 0 while it is.</summary>
    public uint Gone { get; set; }

    /// <summary>Its place, once it has fallen for good; 0 until then.</summary>
    public ushort Fell { get; set; }

    public uint Score() => (uint)(Worth / Parts);

    /// <summary>All the HP of somebody or something are worth so many points, and each blow as much as it takes.</summary>
    public void Count(double points, ulong hurt, ulong hpFull) => Worth += (long)(points * Parts * hurt / Math.Max(1, hpFull));

    public void Add(uint points) => Worth += points * Parts;

    /// <summary>
    /// How much more the blows of wanderers are worth. They are matched to the players in strength, but strike one foe after the other, where
    /// players strike many at once: so they are kept from falling behind, or getting out of reach.
    /// </summary>
    /// <param name="share">What the usual wanderer shall have of a player's score.</param>
    public static double Handicap(PracticeWorld world, List<Warrior> all, double share)
    {
        const double behind = 8, ahead = 0.3;
        var (players, wanderers) = (default((double Worth, int Count)), default((double Worth, int Count)));
        foreach (var one in all)
        {
            ref var side = ref players;
            if (world.Heroes.Find(one.Id) is not { IsWanderer: false }) side = ref wanderers;
            side = (side.Worth + one.Worth, side.Count + 1);
        }
        double usual = players.Worth / Math.Max(1, players.Count), others = wanderers.Worth / Math.Max(1, wanderers.Count);
        return others < share * usual ? behind : ahead;
    }

    /// <summary>The best first; of equals, who came first.</summary>
    public static List<Warrior> Ranked(IEnumerable<Warrior> all) => [.. all.OrderByDescending(one => one.Worth)];

    /// <summary>From 1; 0 for who is not among them.</summary>
    public static ushort PlaceOf(Hero hero, List<Warrior> ranked) => (ushort)(ranked.FindIndex(one => one.Id == hero.Id) + 1);

    /// <summary>The standings as clients list them: score, then kills.</summary>
    public static List<PBattleRank> Lines(PracticeWorld world, List<Warrior> ranked) =>
    [
        .. ranked.Select((one, place) => world.Heroes.Find(one.Id) is not { } hero ? null : new PBattleRank
        {
            rank = (uint)place + 1, id = one.Id, name = hero.Name, job = hero.Character.Job, extra = [one.Score(), one.Kills],
        }).OfType<PBattleRank>(),
    ];

    /// <summary>The winner of the last battle; nobody before the first, or when that character is gone.</summary>
    public static List<PRoleImage> Image(PracticeWorld world, ulong winner)
    {
        if (winner == 0 || world.Heroes.Find(winner) is not { } hero) return [];
        var seen = hero.Seen();
        return [new() { id = seen.id, name = seen.name, sex = seen.sex, job = seen.job, head = seen.head, weapon = seen.weapon, fashion = seen.fashion, wing = seen.wing }];
    }
}
