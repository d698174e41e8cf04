namespace Realm.Journeys;

/// <summary>
/// How many minutes a hero has played at each level. An evening goes at the pace of a person, who looks for a moment before each tap, reads at four
/// words a second what is said and what is new, and watches each scene: so the game's own time is that of a player who knows the way.
/// </summary>
sealed class LevelPace
{
    const int Road = 20, ItsEnd = 60;
    /// <summary>Three to fifteen are meant. The chance of one hero's fights moves the end of a level by half a minute.</summary>
    const double Least = 2.5, Most = 15;

    readonly SortedDictionary<int, double> minutes = [];

    public void Pass(int level, double seconds) => minutes[level] = minutes.GetValueOrDefault(level) + seconds / 60;

    /// <summary>Those that went by too fast or too slowly. The first and the last were not played from end to end.</summary>
    public string Odd => Told(minutes.Skip(1).SkipLast(1).Where(one => one.Key is > Road and < ItsEnd && one.Value is < Least or > Most));

    public override string ToString() => Told(minutes);

    static string Told(IEnumerable<KeyValuePair<int, double>> levels) => string.Join(", ", levels.Select(one => $"{one.Key}: {one.Value:0.0}"));
}
