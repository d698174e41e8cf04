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
        }
        if (plain.Count > 0) line.Command = plain[0];
        if (plain.Count > 1) line.Subject = plain[1];
        if (plain.Count > 2) return (line, $"too many words: {plain[2]}");
        return (line, null);
    }

    public (int Width, int Height)? Size
    {
        get
        {
            var parts = (this["size"] ?? "").Split('x');
            return parts.Length == 2 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out int width)
                && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int height) && width >= 320 && height >= 180 ? (width, height) : null;
        }
    }

    public static string Help(IEnumerable<(string Usage, string Text)> commands) =>
        "Realm\n\n" + Table(commands) + "\n" + Table(settings.Select(setting => ($"--{setting.Name} {setting.Value}".TrimEnd(), setting.Text)));

    static string Table(IEnumerable<(string Left, string Right)> rows) =>
        string.Concat(rows.Select(row => $"  {row.Left,-24}{row.Right}\n"));
}
