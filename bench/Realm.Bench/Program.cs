using System.Globalization;
using System.Runtime.InteropServices;
using Realm.Bench;

// Each measurement on its own with "-- crowd", all of them without an argument. Run a Release build on a quiet machine.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

(string Name, string What, double Budget, long BytesBudget, Func<(double Milliseconds, long Bytes)> Measure)[] rows =
[
    ("crowd", "crowd frame: 150 fighters, 800 plates and bars", 4, 16 * 1024, () => Crowd.Measure()),
    ("bag", "slowest frame of the bag's first opening, 200 cells", 16, 0, () => Bag.Measure()),
    ("town", "crowd frame of the real game, names and bars", 4, 16 * 1024, () => Town.Measure()),
    ("interface", "interface frame: 800 plates and a window", 4, 16 * 1024, () => Interface.Frame()),
    ("window", "slowest frame while a window with 200 cells opens", 16, 0, () => Interface.OpenWindow()),
    ("path", "a path across a map of 500 by 120 tiles", 1, 0, () => PathFinding.Measure()),
    ("tables", "reading a table file with 100,000 rows", 300, 0, () => TableReading.Measure()),
    ("decoding", "decoding 100 MB of messages", 333, 0, () => DecodeHundredMegabytes()),
];

if (args is ["slots"])
{
    Slots.Measure();
    return 0;
}
// These two need a display.
if (args is ["start"])
{
    double seconds = Start.Seconds();
    Console.WriteLine($"from the command to the login screen: {seconds:0.00} s, budget 3 s");
    return seconds <= 3 ? 0 : 1;
}
if (args is ["draws", .. var shot])
{
    int calls = Town.DrawCalls(shot.FirstOrDefault());
    Console.WriteLine($"drawing the crowd frame of the real game: {calls} calls, budget 300");
    return calls <= 300 ? 0 : 1;
}
var chosen = args.Length == 0 ? rows : [.. rows.Where(row => args.Contains(row.Name))];
if (chosen.Length == 0)
{
    Console.Error.WriteLine($"unknown measurement; there are {string.Join(", ", rows.Select(row => row.Name))}, slots, start and draws [FILE.png]");
    return 2;
}
Console.WriteLine($"{RuntimeInformation.FrameworkDescription}, {Environment.ProcessorCount} processors\n");
Console.WriteLine($"{"",-52}{"median",12}{"budget",12}{"allocated",16}");
bool within = true;
foreach (var row in chosen)
{
    var (milliseconds, bytes) = row.Measure();
    bool held = milliseconds <= row.Budget && (row.BytesBudget == 0 || bytes <= row.BytesBudget);
    within &= held;
    Console.WriteLine($"{row.What,-52}{milliseconds,9:0.00} ms{row.Budget,9:0} ms{bytes / 1024.0,13:#,0.0} KB{(held ? "" : "   over")}");
}
return within ? 0 : 1;

static (double, long) DecodeHundredMegabytes()
{
    var (milliseconds, bytes, megabytes) = Decoding.Measure();
    return (milliseconds * 100 / megabytes, (long)(bytes * 100 / megabytes));
}
