/*
 * Checks a trigger table and the stories beside it for unknown keywords, bad values, beginnings
 * without an end and walks without ground. Check first gathers the names of triggered stories,
 * which the later checks ask for, then opens the stories, lets FindStages spread layouts among
 * them, and takes them one at a time. CheckStory runs CheckAction over the steps in order,
 * gathering in cast and open what later steps rely on, and CheckPlaces follows the walkers.
 */
using System.Xml;
using System.Xml.Linq;

namespace Realm.Content.Building;

/// <summary>
/// Checks the trigger table and the stories in "Xml/Story". The game passes over a keyword that it does not know, and gives up a whole
/// story for one bad value: here the author hears of both, with the line.
/// </summary>
sealed partial class Stories : ScriptCheck
{
    const string Folder = "Xml/Story", Table = "script_t";

    HashSet<string> triggered = [];

    /// <summary>The package of the trigger table stands for them all.</summary>
    public static void AddCheck(string source, Dictionary<string, Job> jobs) => AddCheck<Stories>(source, jobs, $"{Folder}/{Table}", Folder,
        "SysNpcVo", "SysMonsterVo", "SysTrapVo", "SysMapVo", "SysPetBase", "SysSkillBaseVo", "SysTask");

    protected override void Check()
    {
        string table = Path.Combine(source, Folder, Table + ".xml");
        // A table that is not well formed gives an empty list, and each story is then reported as
        // having no trigger.
        var triggers = Open(table, "triggerTable")?.Elements().ToList() ?? [];
        triggered = [.. triggers.Attributes("scriptName").Select(name => name.Value)];
        triggers.ForEach(CheckTrigger);
        Dictionary<string, XElement> stories = [];
        foreach (string story in Files(source, Folder).Where(story => Path.GetFileName(story) != Table + ".xml"))
            if (Open(story, "root") is { } root) stories[Path.GetFileNameWithoutExtension(story)] = root;
        FindStages(triggers, stories);
        foreach (var (name, root) in stories)
        {
            // Open left file at the story loaded last; Fault and CheckStory go by it, so it is set
            // back to the one being checked.
            file = Path.Combine(source, Folder, name + ".xml");
            CheckStory(root);
            CheckPlaces(name, root);
        }
    }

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
            // The conditions of "hp_change" come in two kinds, told apart by their own type:
            // "scene" takes a sceneId, "hp_change" the values listed in Triggers.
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
    /// <summary>
    /// The key is the keyword that ends it, the value the action that began it: a "stopAI" is kept
    /// under "startAI".
    /// </summary>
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
        // With a1 "npc", "create" gets a3:SysNpcVo[]!, so an a3 of "101,102" needs a row for both.
        // An unknown a1 falls back to text, so that one mistake is not told twice. For "sound", 2
        // leads to Music/Skill/, and an a1 without an entry to Music/Scene/.
        values += keyword switch
        {
            "create" => $" a3:{Made.GetValueOrDefault(Text("a1") ?? "", "text")}!",
            "sound" => $" a2:Music/{Sounds.GetValueOrDefault(Text("a1") ?? "", "Scene")}/!",
            "funAction" => " a1:text",
            _ => "",
        };
        var members = keyword == "group" ? action.Elements("action").ToList() : [];
        // The members of a group are taken out, or CheckValues would report "action" as a value
        // that is not read.
        CheckValues(action, kind,
            action.Elements().Except(members).Select(value => ((IXmlLineInfo)value, value.Name.LocalName, value.Value)),
            "act:text " + values);
        foreach (var member in members) CheckAction(member, "action");

        if (keyword is "talk" or "talk_head" or "emotion" && Text("block") == null && Text(keyword == "talk_head" ? "a3" : "a4") == null)
            Fault(action, $"\"{keyword}\" without a time waits for ever");
        // That key is in open from "ShowStoryHideMain" until the story ends it or leaves the map.
        if (keyword is "aside" or "subtitle" or "emotion" or "full_effect" && !open.ContainsKey("ShowMainHideStory"))
            Fault(action, $"\"{keyword}\" shows nothing before \"ShowStoryHideMain\"");
        // A second beginning replaces the first, so a fault points at the last one, and one end
        // closes both. Leaving the map closes all.
        if (Ends.TryGetValue(kind, out string? end)) open[end] = action;
        else if (keyword is "mapChange" or "leaveDungeon") open.Clear();
        else open.Remove(kind);
    }

    // ---- values

    protected override string? Wrong(string kind, string text)
    {
        // Noted while values are checked, so order matters: an "actor" passes only if its id was
        // read earlier in the story.
        if (kind == "id") cast.Add(text);
        // What is not caught here goes on to the base, which has no rule for "id" or "actor" and
        // lets them pass. Lists arrive one entry at a time, as the base calls this override. The
        // pet "12,1.5" needs row 12 in SysPetBase and a number behind it.
        return kind switch
        {
            "actor" when text is not ("-1" or "-2" or "null" or "A" or "B") && !cast.Contains(text) => $"nobody is called '{text}' so far",
            "story" when !triggered.Contains(text) || !HasPackage($"{Folder}/{text}") => $"there is no story {text} with a trigger",
            "pet" => text.Split(',') is [var pet, var factor]
                ? Wrong("SysPetBase", pet) ?? Wrong("number", factor) : "expected a pet and a factor",
            "hidden" when text != "0" => Wrong("SysMonsterVo", text),
            _ => base.Wrong(kind, text),
        };
    }
}
