using System.IO.Enumeration;
using Realm.Cases.Playing;
using Realm.Protocol;

namespace Realm.Cases;

/// <summary>One line of a case, with the indented ones that continue it.</summary>
/// <param name="Verb">Its first word.</param>
/// <param name="Text">All that follows.</param>
public sealed record CaseLine(string File, int Number, string Verb, string Text)
{
    public CaseException Slip(string what) => new($"{File}({Number}): {what}");

    /// <summary>The message of a reply line.</summary>
    internal NetData Reply()
    {
        try
        {
            // The parser counts the lines by itself.
            var body = MessageText.Parse($"{new string('\n', Number - 1)}{Verb} {Text}", File)[0].Body;
            var data = new NetData(body.Length);
            body.AsSpan().CopyTo(data.GetBuffer());
            return data;
        }
        catch (WireException slip) { throw new CaseException(slip.Message); }
        catch (FormatException slip) { throw Slip(slip.Message); }
    }
}

/// <summary>A slip in a case; the message begins with file and line.</summary>
public sealed class CaseException(string message) : Exception(message);

/// <summary>
/// The state of a window as a text file, <c>cases/WINDOW/NAME.txt</c>: what the server said, how the window is opened and what the player
/// did. The program, the tests and the measurements read the same files; <c>cases/README.md</c> tells how they are written.
/// </summary>
public sealed record CaseFile(string Path)
{
    /// <summary>Holds what cases include; it is no window.</summary>
    const string Shared = "Shared";

    static readonly string[] verbs =
        ["reply", "include", "limits", "map", "open", "call", "set", "tap", "type", "drag", "scroll", "press", "wait", "shows"];

    /// <summary>The cases of the work tree that the program was built in; elsewhere those of the current folder.</summary>
    public static string Folder { get; } = FindFolder();

    public string Window => new FileInfo(Path).Directory!.Name;
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public override string ToString() => $"{Window}/{Name}";

    public static CaseFile Of(string window, string name = "usual") => new(System.IO.Path.Combine(Folder, window, name + ".txt"));

    /// <summary>Every case, by window and name.</summary>
    public static IEnumerable<CaseFile> All() =>
        from window in Directory.Exists(Folder) ? Directory.GetDirectories(Folder).Order(StringComparer.Ordinal).ToArray() : []
        where System.IO.Path.GetFileName(window) != Shared
        from file in Directory.GetFiles(window, "*.txt").Order(StringComparer.Ordinal)
        select new CaseFile(file);

    /// <summary>Its own window, and those that it says it shows besides.</summary>
    public IEnumerable<string> Windows() =>
        from line in File.ReadLines(Path).Prepend($"shows {Window}")
        where line.StartsWith("shows ", StringComparison.Ordinal)
        from name in line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries).Skip(1)
        select name;

    /// <summary>Whether a pattern like <c>Goods*</c> or <c>GoodsView/full</c> means this case.</summary>
    public bool Matches(string pattern) =>
        (pattern.Contains('/') ? [ToString()] : Windows()).Any(name => FileSystemName.MatchesSimpleExpression(pattern, name));

    /// <summary>Hands the replies of a case to the features of a running game, all at once; its other lines are left out.</summary>
    public static void Play(string path)
    {
        foreach (var line in new CaseFile(path).Read())
            if (line.Verb == "reply") AppNet.main.CallHandlers(line.Reply());
    }

    /// <summary>Opens its window in a running game, which has data of its own.</summary>
    /// <returns>False if what the case opens it with is not there.</returns>
    public bool TryOpen(GameClasses classes)
    {
        string opening = Read().FindLast(line => line.Verb == "open")?.Text ?? "";
        try { new Members(classes).Open(Window, Value.ReadAll(opening)); }
        catch (FormatException) { return false; }
        return true;
    }

    /// <summary>Its lines, with those of the cases that it includes in their places.</summary>
    /// <exception cref="CaseException">A line begins with an unknown word, or includes what cannot be included.</exception>
    public List<CaseLine> Read() => [.. Read(System.IO.Path.GetFullPath(Path), [])];

    static IEnumerable<CaseLine> Read(string file, string[] including) => Lines(file).SelectMany(line =>
    {
        if (line.Verb != "include") return [line];
        string other = Included(line);
        if (other == file || including.Contains(other)) throw line.Slip($"{other} includes itself");
        return Read(other, [.. including, file]);
    });

    static string Included(CaseLine line)
    {
        string name = line.Text.Split('#')[0].Trim() + ".txt", own = System.IO.Path.GetDirectoryName(line.File)!;
        string[] folders = name.Contains('/') ? [Folder] : [own, System.IO.Path.Combine(Folder, Shared)];
        return folders.Select(folder => System.IO.Path.GetFullPath(name, folder)).FirstOrDefault(File.Exists)
            ?? throw line.Slip($"there is no {name} in {string.Join(" or ", folders)}");
    }

    static List<CaseLine> Lines(string file)
    {
        List<CaseLine> lines = [];
        foreach (var (index, text) in File.ReadLines(file).Index())
        {
            bool idle = text.TrimStart() is "" or ['#', ..];
            if (idle || char.IsWhiteSpace(text[0]))
            {
                if (lines.Count > 0) lines[^1] = lines[^1] with { Text = $"{lines[^1].Text}\n{text}" };
                else if (!idle) throw new CaseException($"{file}({index + 1}): an indented line continues another, and this is the first");
                continue;
            }
            string verb = text.Split([' ', '\t'], 2)[0];
            var line = new CaseLine(file, index + 1, verb, text[verb.Length..]);
            if (verb == "request") throw line.Slip("a case holds what the server says, and this is a request");
            if (!verbs.Contains(verb)) throw line.Slip($"a line begins with {string.Join(", ", verbs)}, not '{verb}'");
            lines.Add(line);
        }
        return lines;
    }

    static string FindFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(System.IO.Path.Combine(folder.FullName, "Realm.slnx"))) return System.IO.Path.Combine(folder.FullName, "cases");
        return System.IO.Path.GetFullPath("cases");
    }
}
