namespace Realm.Practice.Features;

/// <summary>
/// The hundred places of the arena, as they are saved. Besides players it holds people from elsewhere, wanderers, and rivals who do not exist:
/// each of these has a number, and the lower it is, the stronger they are.
/// </summary>
sealed class Ladder
{
    public const int Places = 100;

    const ulong FirstMadeUp = 610_000_000;
    /// <summary>The level of the strongest and of the weakest rival.</summary>
    const int Highest = 80, Lowest = 35;

    /// <summary>A line of the last season's ranking.</summary>
    public sealed record Line(ulong Id, string Name, uint Score);

    /// <summary>From the top.</summary>
    public List<ulong> Order { get; set; } = [];
    public int Day { get; set; }
    /// <summary>They begin on Mondays.</summary>
    public int Week { get; set; }
    public List<Line> LastSeason { get; set; } = [];
    public uint LastStart { get; set; }
    public uint LastEnd { get; set; }

    public static bool IsMadeUp(ulong id) => id is >= FirstMadeUp and < FirstMadeUp + Places;

    /// <summary>From 1; 0 is somebody who is not on it.</summary>
    public int PlaceOf(ulong id) => Order.IndexOf(id) + 1;

    public void Swap(int place, int other) => (Order[place - 1], Order[other - 1]) = (Order[other - 1], Order[place - 1]);

    /// <summary>A new hero begins at the foot, and somebody who does not exist makes room.</summary>
    public void Join(ulong id)
    {
        if (Order.Contains(id)) return;
        int free = Order.FindLastIndex(IsMadeUp);
        if (free >= 0 && Order.Count >= Places) Order.RemoveAt(free);
        Order.Add(id);
    }

    /// <summary>Somebody who does not exist takes the place of a hero who is gone.</summary>
    public void Leave(ulong id)
    {
        int place = Order.IndexOf(id);
        if (place < 0) return;
        // One who belongs about there.
        ulong[] free = [.. Enumerable.Range(0, Places).OrderBy(number => Math.Abs(number - place)).Select(number => FirstMadeUp + (ulong)number).Except(Order)];
        if (free.Length > 0) Order[place] = free[0];
        else Order.RemoveAt(place);
    }

    public static double LevelOf(ulong madeUp) => Highest - (Highest - Lowest) * (double)(madeUp - FirstMadeUp) / (Places - 1);

    /// <summary>The strongest stand at the top, whether they exist or not.</summary>
    public static List<ulong> Begin(IReadOnlyCollection<Hero> people, Func<ulong, ulong> power)
    {
        List<ulong> all = [.. people.Where(hero => hero.Level > Lowest).Select(hero => hero.Id)];
        int rest = Places - all.Count;
        for (int i = 0; i < rest; i++) all.Add(FirstMadeUp + (ulong)(i * (Places - 1) / Math.Max(1, rest - 1)));
        return [.. all.OrderByDescending(power)];
    }
}
