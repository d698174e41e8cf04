using System.Globalization;

namespace Realm;

/// <summary>The words after <c>realm</c>: a command, what it works on, and settings that start with two dashes.</summary>
sealed class CommandLine
{
    /// <summary>Every setting, whether it takes a value, and what it does; the help text is made of this.</summary>
    static readonly (string Name, string? Value, string Text)[] settings =
    [
        ("data", "DIR", "keep settings, pictures and logs in this folder"),
        ("content", "DIR", "read the installed packages from this folder"),
        ("server", "HOST:PORT", "play on this server instead of the practice world"),
        ("web", "URL", "ask this address for the list of servers, accounts and updates"),
        ("dev", null, "start without updates and channel; any name is an account"),
        ("hero", "NAME", "play this character at once, and make it if there is none"),
        ("job", "1|2|3", "make the hero, or the tour's, a knight, a mage or a ranger"),
        ("keys", "FILE", "sign messages with that server's keys (see ConnectionKeys)"),
        ("case", "NAME", "show: the state to show the window in (cases/<Window>/<name>.txt)"),
        ("shot", "FILE.png", "show: take a picture and end"),
        ("shots", "DIR", "tour: one picture for each stage"),
        ("size", "WxH", "size of the window in pixels"),
        ("full-screen", null, "start in full screen"),
        ("traffic", null, "print every message to and from the server"),
        ("headless", null, "run without a window, sound or devices"),
        ("seed", "N", "let all chance start from this number"),
        ("help", null, "print this page"),
    ];

    readonly Dictionary<string, string> given = [];

    public string Command { get; private set; } = "play";
    public string? Subject { get; private set; }

    public string? this[string setting] => given.GetValueOrDefault(setting);
    public bool Has(string setting) => given.ContainsKey(setting);

    /// <summary>Reads the words; a slip is answered with a text for the console.</summary>
    public static (CommandLine Line, string? Error) Parse(string[] words)
    {
        var line = new CommandLine();
        var plain = new List<string>();
        for (int i = 0; i < words.Length; i++)
        {
            if (!words[i].StartsWith("--", StringComparison.Ordinal)) { plain.Add(words[i]); continue; }
            string name = words[i][2..];
            int at = Array.FindIndex(settings, setting => setting.Name == name);
            if (at < 0) return (line, $"unknown setting --{name}");
            if (settings[at].Value == null) line.given[name] = "";
            else if (i + 1 < words.Length) line.given[name] = words[++i];
            else return (line, $"--{name} wants a value: {settings[at].Value}");
            if (!IsSound(name, line.given[name])) return (line, $"--{name} {words[i]}: expected {settings[at].Value}");
        }
        if (plain.Count > 0) line.Command = plain[0];
        if (plain.Count > 1) line.Subject = plain[1];
        if (plain.Count > 2) return (line, $"too many words: {plain[2]}");
        return (line, null);
    }

    static bool IsSound(string name, string value) => name switch
    {
        "seed" => int.TryParse(value, CultureInfo.InvariantCulture, out _),
        "job" => value is "1" or "2" or "3",
        "size" => SizeOf(value) != null,
        "server" => ServerOf(value) != null,
        "web" => Uri.TryCreate(value, UriKind.Absolute, out var web) && web.Scheme is "http" or "https",
        _ => true,
    };

    public int? Seed => this["seed"] is { } seed ? int.Parse(seed, CultureInfo.InvariantCulture) : null;
    public int? Job => this["job"] is [var digit] ? digit - '0' : null;
    public (int Width, int Height)? Size => this["size"] is { } size ? SizeOf(size) : null;
    public (string Host, int Port)? Server => this["server"] is { } server ? ServerOf(server) : null;

    static (int, int)? SizeOf(string text) =>
        text.Split('x') is [var width, var height] && ushort.TryParse(width, out ushort wide) && ushort.TryParse(height, out ushort high) && wide > 0 && high > 0 ? (wide, high) : null;

    static (string, int)? ServerOf(string text) =>
        text.LastIndexOf(':') is > 0 and var colon && ushort.TryParse(text.AsSpan(colon + 1), out ushort port) && port > 0 ? (text[..colon], port) : null;

    public static string Help(IEnumerable<(string Usage, string Text)> commands) =>
        "Realm\n\n" + Table(commands) + "\n" + Table(settings.Select(setting => ($"--{setting.Name} {setting.Value}".TrimEnd(), setting.Text)));

    static string Table(IEnumerable<(string Left, string Right)> rows) =>
        string.Concat(rows.Select(row => $"  {row.Left,-24}{row.Right}\n"));
}
