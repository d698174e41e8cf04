using System.Text.RegularExpressions;

namespace Realm.Content.Building;

/// <summary>
/// Tells whoever drops in a model, a sound or an icon at a place where the game never looks. It is only a line: code may ask for more than can
/// be seen from here.
/// </summary>
static partial class UnusedArt
{
    static readonly string[] Kinds = [".glb", ".wav", ".ogg"];

    /// <summary>What names art, by number or by address.</summary>
    static readonly string[] Named = ["tables", "ui", "aliases", "maps", "actions", "Effect", "Xml"];

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number { get; }

    /// <param name="added">Packages of files that take no other's place.</param>
    /// <param name="all">Every package, by its key.</param>
    public static void Warn(string source, IEnumerable<Job> added, IReadOnlyDictionary<string, Job> all)
    {
        foreach (var job in added)
        {
            if (Array.Find(job.Inputs, input => Kinds.Contains(Path.GetExtension(input).ToLowerInvariant())) is not { } file || Mentions(source, job.Address)) continue;
            // A new monster: its number stands in a table, and its address is like those of all others.
            string form = Number.Replace(job.Key, "#"), name = Path.GetFileName(job.Address);
            if (all.Keys.Any(key => key != job.Key && Number.Replace(key, "#") == form) && Number.Matches(name).Any(number => Mentions(source, number.Value))) continue;
            var meant = all.Values.FirstOrDefault(other => other != job && other.Key.StartsWith(job.Key.Split('/')[0] + "/", StringComparison.Ordinal)
                && Path.GetFileName(other.Address).Equals(name, StringComparison.OrdinalIgnoreCase));
            Tell(file, $"the game never asks for {job.Address}{(meant == null ? "" : $", but for {meant.Address}")}");
        }
    }

    /// <param name="rows">The atlas's tables, whose rows may give the picture a second name.</param>
    public static void WarnOfIcon(string file, IEnumerable<TableRow> rows)
    {
        string name = Path.GetFileNameWithoutExtension(file), source = Path.GetFullPath(Path.Combine(file, "..", "..", ".."));
        if (!rows.Any(row => row.Cells is [_, ['=', .. var sprite]] && sprite == name) && !Mentions(source, name))
            Tell(file, $"the game never asks for an icon {name}");
    }

    static void Tell(string file, string what) => Console.Error.WriteLine($"{file}: warning: {what}; content/ART.md lists the places");

    /// <summary>Whether it stands there as a word of its own. Art is seldom added, so nothing is kept.</summary>
    static bool Mentions(string source, string what)
    {
        var word = new Regex($@"(?<![\w/]){Regex.Escape(what)}(?![\w/])", RegexOptions.IgnoreCase);
        return Named.Select(folder => Path.Combine(source, folder)).Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".tsv" or ".xml" or ".txt").Any(file => word.IsMatch(File.ReadAllText(file)));
    }
}
