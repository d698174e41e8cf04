/*
 * Checks the three trace texts of each quest against the loaded tables and the ground of the maps.
 * Faults walks the quests, FaultsOf splits their texts into traces, and FaultOf picks the checks
 * by the trace's code. A check returns null when it finds nothing wrong, so checks are chained
 * with ?? and the first fault ends the chain. Only when a fault turns up does RowOf search the
 * source files for the line to blame.
 */
using System.Text.RegularExpressions;
using Realm.Tables;

namespace Realm.Content.Building;

/// <summary>Every trace of a quest has a known code and its fields, and leads to something that exists, on the ground.</summary>
/// <param name="canStand">Whether a map has ground at a tile.</param>
sealed partial class Traces(Dictionary<string, Dictionary<uint, object>> tables, Func<uint, uint, uint, bool> canStand)
{
    const int TalkChain = 5, Main = 1;

    /// <summary>What is wrong, each with the file and line of its quest.</summary>
    public IEnumerable<ContentException> Faults(string folder) =>
        from quest in tables.GetValueOrDefault(nameof(SysTask))?.Values.Cast<SysTask>() ?? []
        from fault in FaultsOf(quest)
        select RowOf(quest, folder).Fault($"quest {quest.taskId}: {fault}");

    /// <summary>
    /// The loaded quest does not carry its line, so the files are read again for a row with both
    /// its id and its name as whole cells, in whatever columns. First throws when no row has both.
    /// </summary>
    static TableRow RowOf(SysTask quest, string folder) => Directory.GetFiles(Path.Combine(folder, nameof(SysTask)), "*.tsv")
        .SelectMany(TableRow.Read).First(row => row.Cells.Contains(quest.taskId.ToString()) && row.Cells.Contains(quest.name));

    IEnumerable<string> FaultsOf(SysTask quest)
    {
        if (quest is { subType: TalkChain, type: Main }) yield return "a chain of talks cannot be a main quest";
        (string Column, string Text)[] traces =
            [(nameof(quest.trace_accept), quest.trace_accept), (nameof(quest.trace_uncom), quest.trace_uncom),
                (nameof(quest.trace_com), quest.trace_com)];
        // A chain of talks holds several traces in one text; for other quests the whole text is
        // one trace. Each trace yields at most one fault, but one quest can yield several.
        foreach (var (column, text) in traces)
            foreach (var trace in quest.subType == TalkChain ? QuestTrace.Chain(text) : [QuestTrace.Parse(text)])
                if (FaultOf(trace, quest) is { } fault) yield return $"{column} \"{trace}\": {fault}";
    }

    /// <summary>
    /// Form must come first in each arm, since the later checks read fields that it has found to be
    /// there. The arm for "fb" with a tile must stay above the plain "fb", or a door's place would
    /// be refused as too many fields. "protect" checks its escort and then sends the rest of the
    /// way through this same switch. "tznpc" and "ts" look up the quest's own npcMid and taskId
    /// rather than a field of the trace; an npcMid that is no number is looked up as 0.
    /// </summary>
    string? FaultOf(QuestTrace trace, SysTask quest) => trace.Code switch
    {
        "" or "0" or "commint" or "sh" or "cj" => Form(trace, "", "no fields"),
        "n" or "fn" => Form(trace, Walk, "MAP.NPC or MAP.NPC.X.Y") ?? Person(trace) ?? Ground(trace),
        "protect" => Form(trace, Number + Walk, "ESCORT.MAP.NPC.X.Y") ?? Missing<SysNpcVo>(trace.Number(1))
            ?? FaultOf(trace.Route(), quest),
        "m" or "fm" => Form(trace, $"{Number}({Number}{Number}{Number})+", "MAP, then MONSTER.X.Y for each place")
            ?? Enumerable.Range(0, trace.MonsterCount).Select(trace.Monster)
                .Select(place => Missing<SysMonsterVo>(place.Target) ?? Ground(place)).FirstOrDefault(fault => fault != null),
        "t" => Form(trace, Walk, "MAP.TRAP or MAP.TRAP.X.Y") ?? Missing<SysTrapVo>(trace.Target) ?? Ground(trace),
        "tznpc" => Form(trace, Walk, "MAP.ID.X.Y") ?? Missing<SysNpcVo>(uint.TryParse(quest.npcMid, out uint rival) ? rival : 0)
            ?? Ground(trace),
        "ts" => Form(trace, $"({Number}){{4}}", "MAP.ID.X.Y") ?? Missing<SysSpecialTaskVo>((uint)quest.taskId) ?? Ground(trace),
        "fb" when trace.HasTile => Form(trace, $"({Number}){{4}}", "DUNGEON, or DUNGEON.MAP.X.Y with the place of its door")
            ?? Missing<SysMapVo>(trace.Map) ?? Ground(new("n", trace[2], "", trace[3], trace[4])),
        "d" or "fbjq" or "fb" or "fbt" => Form(trace, Number, "MAP") ?? Missing<SysMapVo>(trace.Map),
        "hd" => Form(trace, Number, "FUNCTION") ?? Missing<SysGuideLimitVo>(trace.Number(1)),
        "c" or "gd" or "qh" => Form(trace, Number, "one number"),
        "zs" or "sd" => Form(trace, Number, "GOODS") ?? Missing<SysItemVo>(trace.Number(1)),
        "pfb" => Form(trace, @"\.[012]", "0, 1 or 2"),
        "gm" => Form(trace, @"\.\[\d+(,\d+,\d+)?\]" + Number, "[GOODS].COUNT, or goods for each of the three jobs")
            ?? Digits().Matches(trace[1]).Select(id => uint.Parse(id.Value))
                .Select(id => Row<SysEquipVo>(id) != null ? null : Missing<SysItemVo>(id)).FirstOrDefault(fault => fault != null),
        _ => "there is no such code",
    };

    /// <summary>
    /// Each field brings its own leading dot: Walk matches ".12.345" and ".12.345.60.70", but not
    /// ".12.345.60", because X and Y come only as a pair.
    /// </summary>
    const string Number = @"\.\d+", Walk = $"{Number}{Number}({Number}{Number})?";

    /// <summary>
    /// Cuts the code off the trace's text and matches all that is left. The anchors are joined on
    /// without a group, so a pattern with alternatives at its top level needs brackets of its own.
    /// </summary>
    static string? Form(QuestTrace trace, string pattern, string words) =>
        Regex.IsMatch(trace.ToString()[trace.Code.Length..], $"^{pattern}$") ? null : $"the code takes {words}";

    /// <summary>
    /// Missing runs first, so the row is known to exist when its mapid is read.
    /// </summary>
    string? Person(QuestTrace trace) => Missing<SysNpcVo>(trace.Target)
        ?? (Row<SysNpcVo>(trace.Target)!.mapid is var home && home != trace.Map ? $"npc {trace.Target} lives on map {home}" : null);

    /// <summary>
    /// A trace without a tile needs only its map to exist; canStand is asked only once the map is
    /// known.
    /// </summary>
    string? Ground(QuestTrace trace) => Missing<SysMapVo>(trace.Map)
        ?? (trace.HasTile && !canStand(trace.Map, trace.X, trace.Y) ? $"there is no ground at {trace.X} {trace.Y}" : null);

    string? Missing<T>(uint id) where T : class => Row<T>(id) == null ? $"{id} has no row in {typeof(T).Name}" : null;

    /// <summary>
    /// Tables are found by the name of their row type. A table that is not loaded gives null just
    /// like an absent row, so Missing reports both in the same words.
    /// </summary>
    T? Row<T>(uint id) where T : class => tables.GetValueOrDefault(typeof(T).Name)?.GetValueOrDefault(id) as T;

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
