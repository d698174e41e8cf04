/*
 * Puts a check of scripts in front of the making of a package, so that faulty scripts keep it from
 * being made. AddCheck replaces a job's Make with one that first calls Run; Run loads the tables
 * and the text keys, hands over to the subclass's Check, and throws the gathered faults as one
 * exception. A subclass opens its files with Open, which sets the file that Fault names, and tests
 * values with CheckValues, which asks Wrong about each.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Realm.Tables;
using Realm.Tables.Authoring;

namespace Realm.Content.Building;

/// <summary>What the checks of stories and of guides share: reading with lines, and the kinds of values.</summary>
abstract class ScriptCheck
{
    const string Decimal = @"-?\d{1,9}(\.\d+)?";

    /// <summary>
    /// Wrong wraps a pattern in ^(...)$, so the ones with bars need no anchors of their own. The
    /// look-ahead of "time" asks for a digit other than 0: 0.5 passes, 0.0 does not. Nine digits at
    /// most keep a whole number within an int.
    /// </summary>
    static readonly Dictionary<string, (string Pattern, string Name)> Shapes = new()
    {
        ["flag"] = ("(?i:true|false)", "true or false"),
        ["number"] = (Decimal, "a number"),
        ["time"] = (@"(?=.*[1-9])\d{1,9}(\.\d+)?", "a number above 0"),
        ["whole"] = (@"-?\d{1,9}", "a whole number"),
        ["count"] = (@"0|[1-9]\d{0,8}", "a whole number from 0 on"),
        ["byte"] = (@"1?\d?\d|2[0-4]\d|25[0-5]", "a number from 0 to 255"),
        ["point"] = ($"{Decimal},{Decimal}", "a point x,y"),
        ["tile"] = (@"\d{1,4},\d{1,4}", "a tile x,y"),
        ["leap"] = (@"\d{1,4}-\d{1,4}", "a tile x-y"),
        ["range"] = (@"\d{1,4}-\d{1,4},\d{1,4}-\d{1,4}", "tiles x1-x2,y1-y2"),
        ["area"] = ($@"\[?{Decimal}, ?{Decimal} ?\| ?{Decimal}, ?{Decimal}\]?", "an area [x,y|x,y]"),
        ["face"] = (@"0(0[1-9]|1\d|2[0-4])", "a face from 001 to 024"),
    };

    readonly List<ContentException> faults = [];
    HashSet<string> texts = [], packages = [];
    /// <summary>
    /// Rows by table name and id. It stays null when the tables are missing or do not build, and
    /// Wrong then asks of an id only that it is a number.
    /// </summary>
    protected Dictionary<string, Dictionary<uint, object>>? tables;
    protected string source = "", file = "";

    /// <summary>Has a package made again, and checked first, whenever its folder, a text, a map or one of these tables changes.</summary>
    protected static void AddCheck<T>(string source, Dictionary<string, Job> jobs, string address, string folder, params string[] named)
        where T : ScriptCheck, new()
    {
        if (!jobs.TryGetValue(PackageFiles.Key(address), out var job)) return;
        HashSet<string> packages = [.. jobs.Keys];
        // HasPackage answers from the keys as they are now, so this has to be called when the jobs
        // are complete. The Note lists them because the outcome hangs on which packages exist, not
        // just on the inputs.
        jobs[job.Key] = job with
        {
            Inputs = [.. Files(source, folder), .. Files(source, "texts"), .. Files(source, "maps"), .. named.SelectMany(name => Files(source, $"tables/{name}"))],
            Note = string.Join(' ', packages.Order(StringComparer.Ordinal)),
            Make = () =>
            {
                // A new checker for each making, so that no faults are left from an earlier one.
                ScriptCheck check = new T();
                (check.source, check.packages) = (source, packages);
                check.Run();
                return job.Make();
            },
        };
    }

    protected static IEnumerable<string> Files(string source, string folder) =>
        Path.Combine(source, folder) is var path && Directory.Exists(path) ? Directory.GetFiles(path).Order(StringComparer.Ordinal) : [];

    protected bool HasPackage(string address) => packages.Contains(PackageFiles.Key(address));

    void Run()
    {
        // What is wrong within the tables is told by their own package.
        if (Path.Combine(source, "tables") is var folder && Directory.Exists(folder)
            && TableFile.Build(folder) is { Succeeded: true } built)
            using (var reading = SysDataRead.Read(built.Bytes, all => tables = all))
                while (reading.MoveNext()) { }
        texts = [.. Files(source, "texts").SelectMany(File.ReadLines).Select(line => line.Split(':')[0])];
        Check();
        if (faults.Count > 0) throw new AggregateException(faults);
    }

    protected abstract void Check();

    protected XElement? Open(string path, string name)
    {
        // Set before loading, so that faults found later in this tree still name this file, until
        // the next Open.
        file = path;
        try
        {
            var root = XDocument.Load(path, LoadOptions.SetLineInfo).Root!;
            if (root.Name == name) return root;
            Fault(root, $"expected <{name}>");
        }
        catch (XmlException error) { faults.Add(new(path, error.LineNumber, error.Message)); }
        return null;
    }

    protected void Fault(IXmlLineInfo at, string fault) => faults.Add(new(file, at.LineNumber, fault));

    /// <param name="known">Entries "name:kind"; an exclamation mark after one that must be given.</param>
    protected void CheckValues(XElement owner, string what, IEnumerable<(IXmlLineInfo At, string Name, string Text)> given, string known)
    {
        // A name leaves the list once it is read: a second one is then a fault, and what is left
        // with "!" was not given. With "a1:actor! a2:text" and only a2 given, a1 is reported. A
        // name that stands twice in known makes ToDictionary throw.
        var kinds = known.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':'))
            .ToDictionary(pair => pair[0], pair => pair[1]);
        foreach (var (at, name, text) in given)
            if (!kinds.Remove(name, out string? kind)) Fault(at, $"\"{what}\" does not read {name}, or has read it already");
            else if (Wrong(kind.TrimEnd('!'), text) is { } wrong) Fault(at, $"{name} of \"{what}\": {wrong}");
        foreach (var (name, _) in kinds.Where(left => left.Value.EndsWith('!'))) Fault(owner, $"\"{what}\" needs {name}");
    }

    protected virtual string? Wrong(string kind, string text)
    {
        // Brackets go first: "Music/Speech/[]" comes back as "Music/Speech/" for each part between
        // commas, through the subclass's override where there is one.
        if (kind.EndsWith("[]", StringComparison.Ordinal))
            return text.Split(',').Select(one => Wrong(kind[..^2], one)).FirstOrDefault(wrong => wrong != null);
        if (kind.EndsWith('/')) return HasPackage(kind + text) ? null : $"there is no package {kind}{text}";
        if (kind.Contains('|')) return kind.Split('|').Contains(text) ? null : $"'{text}' is none of {kind}";
        if (kind.StartsWith("Sys", StringComparison.Ordinal))
            return uint.TryParse(text, CultureInfo.InvariantCulture, out uint id)
                && (tables == null || tables.GetValueOrDefault(kind)?.ContainsKey(id) == true)
                ? null : $"'{text}' has no row in {kind}";
        if (Shapes.TryGetValue(kind, out var shape))
            return Regex.IsMatch(text, $"^({shape.Pattern})$") ? null : $"'{text}' is not {shape.Name}";
        // A kind that gets this far and is not "words" takes any text.
        return kind == "words" && (text is not ['@', .. var key] || !texts.Contains(key)) ? $"'{text}' is not the @key of a text" : null;
    }
}
