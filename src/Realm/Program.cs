using System.Globalization;
using Realm.Commands;
using Realm.Core;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

(string Name, string Usage, string Text, Func<Realm.CommandLine, int> Run)[] commands =
[
    ("play", "realm", "play; without --server in the practice world of this machine", PlayCommand.Run),
    ("serve", "realm serve", "run the practice world alone and give it orders", ServeCommand.Run),
    ("show", "realm show WINDOW", "open one window alone", ShowCommand.Run),
    ("tour", "realm tour", "play the first hours by itself, one line for each stage", TourCommand.Run),
];

var (line, error) = Realm.CommandLine.Parse(args);
var command = commands.FirstOrDefault(command => command.Name == line.Command);
if (line.Has("help") || line.Command == "help")
{
    Console.Write(Realm.CommandLine.Help(commands.Select(known => (known.Usage, known.Text))));
    return 0;
}
if (error == null && command.Run == null) error = $"unknown command {line.Command}";
if (error != null)
{
    Console.Error.WriteLine($"realm: {error}; see realm --help");
    return 2;
}
try
{
    if (line["keys"] is { } keys) ConnectionKeys.Load(File.ReadAllText(keys));
    return command.Run!(line);
}
catch (Exception failure) when (failure is PlatformNotSupportedException or IOException or UnauthorizedAccessException or ArgumentException or FormatException)
{
    Console.Error.WriteLine($"realm: {failure.Message}");
    return 1;
}
