using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Realm.Tables;
using Realm.Tables.Authoring;

namespace Realm.Content.Building;

/// <summary>
/// Checks the trigger table and the stories in "Xml/Story". The game passes over a keyword that it does not know, and gives up a whole
/// story for one bad value: here the author hears of both, with the line.
/// </summary>
sealed partial class Stories(string source, Func<string, bool> hasPackage)
{
    const string Folder = "Xml/Story", Table = "script_t";

    readonly List<ContentException> faults = [];
    Dictionary<string, Dictionary<uint, object>>? tables;
    HashSet<string> texts = [], triggered = [];
    string file = "";

    /// <summary>The package of the trigger table stands for them all: it is made again when anything that they name changes.</summary>
    public static void AddCheck(string source, Dictionary<string, Job> jobs)
    {
        if (!jobs.TryGetValue(PackageFiles.Key($"{Folder}/{Table}"), out var table)) return;
        string[] named = ["SysNpcVo", "SysMonsterVo", "SysTrapVo", "SysMapVo", "SysPetBase", "SysSkillBaseVo", "SysTask"];
        HashSet<string> packages = [.. jobs.Keys];
        jobs[table.Key] = table with
        {
            Inputs = [.. Files(source, Folder), .. Files(source, "texts"), .. named.SelectMany(name => Files(source, $"tables/{name}"))],
            Note = string.Join(' ', packages.Order(StringComparer.Ordinal)),
            Make = () =>
            {
                new Stories(source, address => packages.Contains(PackageFiles.Key(address))).Check();
                return table.Make();
            },
        };
    }

    static IEnumerable<string> Files(string source, string folder) =>
        Path.Combine(source, folder) is var path && Directory.Exists(path) ? Directory.GetFiles(path).Order(StringComparer.Ordinal) : [];

    void Check()
    {
        // What is wrong within the tables is told by their own package.
        if (Path.Combine(source, "tables") is var folder && Directory.Exists(folder)
            && TableFile.Build(folder) is { Succeeded: true } built)
            using (var reading = SysDataRead.Read(built.Bytes, all => tables = all))
                while (reading.MoveNext()) { }
        texts = [.. Files(source, "texts").SelectMany(File.ReadLines).Select(line => line.Split(':')[0])];

        string table = Path.Combine(source, Folder, Table + ".xml");
        var triggers = Open(table, "triggerTable")?.Elements().ToList() ?? [];
        triggered = [.. triggers.Attributes("scriptName").Select(name => name.Value)];
        triggers.ForEach(CheckTrigger);
        foreach (string story in Files(source, Folder).Where(story => Path.GetFileName(story) != Table + ".xml"))
            if (Open(story, "root") is { } root) CheckStory(root);
        if (faults.Count > 0) throw new AggregateException(faults);
    }

    XElement? Open(string path, string name)
    {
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

    void Fault(IXmlLineInfo at, string fault) => faults.Add(new(file, at.LineNumber, fault));

    // ---- triggers

    void CheckTrigger(XElement trigger)
    {
        string type = (string?)trigger.Attribute("type") ?? "";
        if (trigger.Name != "trigger" || !Triggers.TryGetValue(type, out string? conditions))
        {
            Fault(trigger, $"there is no trigger \"{type}\"");
            return;
        }
        CheckValues(trigger, type, trigger.Attributes().Select(Value), "type:text scriptName:story! repeat:flag"
            + (type == "query" ? " scriptId:count! mapId:SysMapVo!" : ""));
        if (conditions.Contains('!') && !trigger.HasElements) Fault(trigger, $"\"{type}\" needs a condition");
        foreach (var condition in trigger.Elements())
        {
            string kind = type == "hp_change" ? (string?)condition.Attribute("type") ?? "" : type;
            if (condition.Name != "condition" || type == "hp_change" && kind is not ("scene" or "hp_change"))
                Fault(condition, "expected a condition");
            else CheckValues(condition, kind, condition.Attributes().Select(Value), kind == "scene"
                ? "type:text sceneId:count!" : conditions);
        }

        static (IXmlLineInfo, string, string) Value(XAttribute attribute) => (attribute, attribute.Name.LocalName, attribute.Value);
    }

    // ---- stories

    /// <summary>Of the story that is being read: the ids that it has given, and what it has begun and must end.</summary>
    readonly HashSet<string> cast = [];
    readonly Dictionary<string, XElement> open = [];

    void CheckStory(XElement root)
    {
        cast.Clear();
        open.Clear();
        if (!triggered.Contains(Path.GetFileNameWithoutExtension(file))) Fault(root, $"no trigger in {Table}.xml names this story");
        foreach (var action in root.Elements()) CheckAction(action, "d");
        foreach (var (end, begun) in open) Fault(begun, $"this needs \"{end}\" after it, or the player does not get the game back");
    }

    void CheckAction(XElement action, string element)
    {
        string? Text(string name) => action.Element(name)?.Value;
        string keyword = Text("act") ?? "", kind = keyword == "funAction" ? Text("a1") ?? "" : keyword;
        if (action.Name != element || !(keyword == "funAction" ? Functions : Actions).TryGetValue(kind, out string? values))
        {
            Fault(action, action.Name != element ? $"expected <{element}>" : $"there is no action \"{kind}\"");
            return;
        }
        values += keyword switch
        {
            "create" => $" a3:{Made.GetValueOrDefault(Text("a1") ?? "", "text")}!",
            "sound" => $" a2:Music/{Sounds.GetValueOrDefault(Text("a1") ?? "", "Scene")}/!",
            "funAction" => " a1:text",
            _ => "",
        };
        var members = keyword == "group" ? action.Elements("action").ToList() : [];
        CheckValues(action, kind,
            action.Elements().Except(members).Select(value => ((IXmlLineInfo)value, value.Name.LocalName, value.Value)),
            "act:text " + values);
        foreach (var member in members) CheckAction(member, "action");

        if (keyword is "talk" or "talk_head" or "emotion" && Text("block") == null && Text(keyword == "talk_head" ? "a3" : "a4") == null)
            Fault(action, $"\"{keyword}\" without a time waits for ever");
        if (keyword is "aside" or "subtitle" or "emotion" or "full_effect" && !open.ContainsKey("ShowMainHideStory"))
            Fault(action, $"\"{keyword}\" shows nothing before \"ShowStoryHideMain\"");
        if (Ends.TryGetValue(kind, out string? end)) open[end] = action;
        else if (keyword is "mapChange" or "leaveDungeon") open.Clear();
        else open.Remove(kind);
    }

    // ---- values

    /// <param name="known">Entries "name:kind"; an exclamation mark after one that must be given.</param>
    void CheckValues(XElement owner, string what, IEnumerable<(IXmlLineInfo At, string Name, string Text)> given, string known)
    {
        var kinds = known.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':'))
            .ToDictionary(pair => pair[0], pair => pair[1]);
        foreach (var (at, name, text) in given)
            if (!kinds.Remove(name, out string? kind)) Fault(at, $"\"{what}\" does not read {name}, or has read it already");
            else if (Wrong(kind.TrimEnd('!'), text) is { } wrong) Fault(at, $"{name} of \"{what}\": {wrong}");
        foreach (var (name, _) in kinds.Where(left => left.Value.EndsWith('!'))) Fault(owner, $"\"{what}\" needs {name}");
    }

    string? Wrong(string kind, string text)
    {
        if (kind.EndsWith("[]", StringComparison.Ordinal))
            return text.Split(',').Select(one => Wrong(kind[..^2], one)).FirstOrDefault(wrong => wrong != null);
        if (kind.EndsWith('/')) return hasPackage(kind + text) ? null : $"there is no package {kind}{text}";
        if (kind.Contains('|')) return kind.Split('|').Contains(text) ? null : $"'{text}' is none of {kind}";
        if (kind.StartsWith("Sys", StringComparison.Ordinal))
            return uint.TryParse(text, CultureInfo.InvariantCulture, out uint id)
                && (tables == null || tables.GetValueOrDefault(kind)?.ContainsKey(id) == true)
                ? null : $"'{text}' has no row in {kind}";
        if (Shapes.TryGetValue(kind, out var shape))
            return Regex.IsMatch(text, $"^({shape.Pattern})$") ? null : $"'{text}' is not {shape.Name}";
        if (kind == "id") cast.Add(text);
        return kind switch
        {
            "words" when text is not ['@', .. var key] || !texts.Contains(key) => $"'{text}' is not the @key of a text",
            "actor" when text is not ("-1" or "-2" or "null" or "A" or "B") && !cast.Contains(text) => $"nobody is called '{text}' so far",
            "story" when !triggered.Contains(text) || !hasPackage($"{Folder}/{text}") => $"there is no story {text} with a trigger",
            "pet" => text.Split(',') is [var pet, var factor]
                ? Wrong("SysPetBase", pet) ?? Wrong("number", factor) : "expected a pet and a factor",
            "hidden" when text != "0" => Wrong("SysMonsterVo", text),
            _ => null,
        };
    }
}
