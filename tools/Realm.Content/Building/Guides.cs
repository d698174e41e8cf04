/*
 * Checks the guide scripts of one XML file against a list of known actions and against the game
 * tables that name guides. Check walks the scripts, collects their names and hands each action to
 * CheckAction, which picks the values allowed for its type. Once the names are complete, Wanted
 * lists the guides that table rows refer to, and one without a script is a fault at the root
 * element. Opening the file, checking values and reporting come from ScriptCheck.
 */
using System.Xml;
using System.Xml.Linq;
using Realm.Tables;

namespace Realm.Content.Building;

/// <summary>
/// Checks "Xml/Guide". The game stops reading at a bad value and passes over an unknown function: here the author hears of both, with
/// the line. Paths are checked by playing: see the journey "EveryGuide".
/// </summary>
sealed class Guides : ScriptCheck
{
    const string Address = "Xml/Guide", Pointing = "path:text! tip:words music:Music/Speech/ delay:count", QuestTrace = "gd.";

    /// <summary>
    /// Keys stand in upper case because KindOf raises the type before the lookup; a key in lower
    /// case would never be found.
    /// </summary>
    static readonly Dictionary<string, string> Actions = new()
    {
        ["BTN"] = Pointing + " guideId:count showMask:flag width:count height:count offsetX:whole offsetY:whole stopAI:flag",
        ["FUNCTION"] = "name:ShowMainIcons|HideMainIcons|UIGuide|StopAI|RevertAI|StartAI|FindTask|LeaveTeam|OpenFirstSkill|Jump!"
            + " delay:count",
        ["WAIT"] = "delay:count waitId:count",
        ["SAY"] = Pointing,
        ["ISFORCE"] = "value:0|1!",
        ["STORY"] = "name:Xml/Story/! delay:count",
    };

    /// <summary>
    /// The tables named here are those that Wanted reads. Keep the two in step: Rows gives nothing,
    /// and no fault, for a table that is not there.
    /// </summary>
    public static void AddCheck(string source, Dictionary<string, Job> jobs) =>
        AddCheck<Guides>(source, jobs, Address, "Xml", "SysGuideVo", "SysGuideLimitVo", "SysFunctionTrailerVo", "SysTask", "SysVipInfoVo");

    protected override void Check()
    {
        if (Open(Path.Combine(source, Address + ".xml"), "guide") is not { } root) return;
        HashSet<string> names = [];
        foreach (var script in root.Elements())
        {
            if (script.Name != "script") Fault(script, "expected <script>");
            CheckValues(script, "script", Values(script), "name:count! isforce:0|1 auto:time");
            // Names are compared as text: a script "07" does not answer a row that asks for guide
            // 7.
            if ((string?)script.Attribute("name") is { } name && !names.Add(name)) Fault(script, $"there is a script {name} already");
            foreach (var action in script.Elements()) CheckAction(action);
        }
        foreach (var (table, guide) in Wanted().Where(wanted => !names.Contains(wanted.Guide)))
            Fault(root, $"{table} names the guide {guide}, which has no script");
    }

    static IEnumerable<(IXmlLineInfo, string, string)> Values(XElement element) =>
        element.Attributes().Select(attribute => ((IXmlLineInfo)attribute, attribute.Name.LocalName, attribute.Value));

    static string KindOf(XElement? action) => ((string?)action?.Attribute("type") ?? "").ToUpperInvariant();

    void CheckAction(XElement action)
    {
        string kind = KindOf(action);
        if (action.Name != "action" || !Actions.TryGetValue(kind, out string? values))
        {
            Fault(action, action.Name != "action" ? "expected <action>" : $"there is no action \"{kind}\"");
            return;
        }
        // Two functions take values of their own, which must join the list before CheckValues sees
        // the attributes.
        if (kind == "FUNCTION")
            values += (string?)action.Attribute("name") switch { "UIGuide" => " id:count! param:text", "Jump" => " point:tile!", _ => "" };
        CheckValues(action, kind, Values(action), "type:text " + values);
        // A SAY that ends its script fails too: there is no next element, so KindOf gives "".
        if (kind == "SAY" && KindOf(action.ElementsAfterSelf().FirstOrDefault()) != "WAIT")
            Fault(action, "\"SAY\" needs a \"WAIT\" after it, or its text vanishes at once");
    }

    /// <summary>
    /// Numbers become text to match the script names. A quest's "gd.37" gives "37"; a VIP row
    /// counts if its list starts with "1" and has at least four parts, the fourth being the guide.
    /// </summary>
    IEnumerable<(string Table, string Guide)> Wanted() =>
    [
        .. Rows<SysGuideVo>().Select(row => (nameof(SysGuideVo), $"{row.guideID}")),
        .. Rows<SysGuideLimitVo>().SelectMany(row => row.guide).Where(guide => guide.Length > 0)
            .Select(guide => (nameof(SysGuideLimitVo), $"{guide[0]}")),
        .. Rows<SysFunctionTrailerVo>().Where(row => row.guide != 0).Select(row => (nameof(SysFunctionTrailerVo), $"{row.guide}")),
        .. Rows<SysVipInfoVo>().Where(row => row.function_fly is ["1", _, _, _, ..])
            .Select(row => (nameof(SysVipInfoVo), row.function_fly[3])),
        .. Rows<SysTask>().Where(row => row.trace_uncom.StartsWith(QuestTrace, StringComparison.Ordinal))
            .Select(row => (nameof(SysTask), row.trace_uncom[QuestTrace.Length..])),
    ];

    IEnumerable<T> Rows<T>() => tables?.GetValueOrDefault(typeof(T).Name)?.Values.OfType<T>() ?? [];
}
