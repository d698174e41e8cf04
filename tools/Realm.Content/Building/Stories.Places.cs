/*
 * Works out on which map layouts each story can play, then follows its actors step by step and
 * reports walkers who set out from, or head for, a tile without ground. FindStages must run first,
 * with all stories read: it fills stages and grounds, which CheckPlaces looks up. The steps are
 * played through once per layout, with a fresh record of places. An unknown place is null and
 * raises no fault.
 */
using System.Globalization;
using System.Xml.Linq;
using Realm.Tables;

namespace Realm.Content.Building;

// Whoever walks needs ground from the first step to the last: the game waits many seconds for one who finds no way, and so does the player.
sealed partial class Stories
{
    const string Player = "-1", SetDownFirst = "-1";

    /// <summary>The layouts on which each story plays; none for one that may play anywhere.</summary>
    readonly Dictionary<string, HashSet<int>> stages = [];
    Dictionary<int, Maps.Ground> grounds = [];

    void FindStages(List<XElement> triggers, Dictionary<string, XElement> stories)
    {
        grounds = Maps.Grounds(source);
        foreach (var trigger in triggers)
            if ((string?)trigger.Attribute("scriptName") is { } story) StagesOf(story).UnionWith(LayoutsOf(trigger));
        // A story that another one begins plays where that one does, and may begin a third.
        var begun = (from story in stories from action in Steps(story.Value) select (From: story.Key, To: Begun(action))).ToList();
        // Layouts move on by at least one link in a pass, and a chain without repeats has no more
        // links than there are stories, so this many passes reach its end. If begun lists B to C
        // before A to B, C gets A's layouts in the second pass.
        for (int pass = 0; pass < stories.Count; pass++)
            foreach (var (from, to) in begun)
                if (to != null) StagesOf(to).UnionWith(StagesOf(from));
    }

    static string? Begun(XElement action) =>
        Text(action, "a1") switch { "playStory" => Text(action, "a2"), "AddMonsterHPTrigger" => Text(action, "a5"), _ => null };

    HashSet<int> StagesOf(string story) => stages.TryGetValue(story, out var known) ? known : stages[story] = [];

    /// <summary>
    /// A missing attribute reads as 0 through Number, as for "level_up", which names no scene;
    /// CheckPlaces passes over a layout that has no entry in grounds.
    /// </summary>
    IEnumerable<int> LayoutsOf(XElement trigger) => (string?)trigger.Attribute("type") switch
    {
        "query" => LayoutsOf(Number(trigger, "mapId")),
        "quest_add" => Homes(trigger, quest => quest.npcStart),
        "quest_finished" => Homes(trigger, quest => quest.npcEnd),
        "start_stage" or "end_stage" or "fight_stage" => trigger.Elements().Select(condition => Number(condition, "stageId")),
        _ => trigger.Elements().Select(condition => Number(condition, "sceneId")),
    };

    IEnumerable<int> LayoutsOf(int map) => Maps.Phases(Row<SysMapVo>(map)).Take(1);

    IEnumerable<int> Homes(XElement trigger, Func<SysTask, uint> npc) => trigger.Elements()
        .Select(condition => Row<SysTask>(Number(condition, "value"))).OfType<SysTask>()
        .SelectMany(quest => LayoutsOf((int)(Row<SysNpcVo>((int)npc(quest))?.mapid ?? 0)));

    T? Row<T>(int id) where T : class => tables?.GetValueOrDefault(typeof(T).Name)?.GetValueOrDefault((uint)id) as T;

    static int Number(XElement element, string name) =>
        int.TryParse((string?)element.Attribute(name), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    static string? Text(XElement action, string name) => action.Element(name)?.Value;

    /// <summary>
    /// A group comes before its members, and these before the next d, so that CheckPlaces moves
    /// people in the order of the script.
    /// </summary>
    static IEnumerable<XElement> Steps(XElement root) => root.Elements("d").SelectMany(one => one.Elements("action").Prepend(one));

    void CheckPlaces(string story, XElement root)
    {
        foreach (int layout in StagesOf(story).Order())
            if (grounds.TryGetValue(layout, out var ground)) CheckPlaces(root, layout, ground);
    }

    void CheckPlaces(XElement root, int layout, Maps.Ground ground)
    {
        // Where everybody was seen last; not those who were thrown or found.
        Dictionary<string, (int X, int Y)?> places = [];
        foreach (var action in Steps(root))
        {
            // For "create" this is the kind of actor, and its id stands in a2; "lineMove" has its
            // actor in id.
            string who = Text(action, "a1") ?? Player;
            switch (Text(action, "act"))
            {
                case "create" when Text(action, "a2") is { } made:
                    // Who fights does more than its script says.
                    places[made] = who == "monsterAI" ? Standing(action, made, Tile(action, "a5")) : Tile(action, "a5");
                    break;
                case "move":
                    // With -1 in a7 the walk starts at a5,a6 instead of the last known place.
                    // Start and target both need ground.
                    if (Text(action, "a7") == SetDownFirst) places[who] = Tile(action, "a5", "a6");
                    Standing(action, who, places.GetValueOrDefault(who));
                    places[who] = Standing(action, who, Tile(action, "a3"));
                    break;
                // Tile parts at commas and dashes alike, so "12-7" is 12,7, while a negative
                // number gives too many parts and thus null. Fractions are cut off: 12.6 becomes
                // 12.
                case "jump" when Text(action, "a2") != null: places[who] = Standing(action, who, Tile(action, "a2")); break;
                // Noted but not checked: a landing without ground is a fault only once a "move"
                // sets out from it.
                case "jumpMove": places[who] = Tile(action, "a4"); break;
                case "lineMove": places[Text(action, "id") ?? Player] = Tile(action, "targetX", "targetY"); break;
                case "drop" or "normalMove": places[who] = null; break;
                // What follows plays on another map, for which this ground says nothing.
                case "mapChange": return;
            }
        }

        (int X, int Y)? Standing(XElement action, string who, (int X, int Y)? tile)
        {
            if (tile is not var (x, y) || ground(x, y)) return tile;
            Fault(action, $"{(who == Player ? "the player" : $"'{who}'")} finds no ground at {x},{y} of map {layout}, and cannot walk");
            // Null, so that the same bad tile is not reported again when the next walk starts from
            // it.
            return null;
        }
    }

    /// <summary>Its own fault is told elsewhere.</summary>
    static (int X, int Y)? Tile(XElement action, params string[] names) =>
        string.Join(',', names.Select(name => Text(action, name))).Split(',', '-') is [var x, var y]
        && float.TryParse(x, CultureInfo.InvariantCulture, out float column) && float.TryParse(y, CultureInfo.InvariantCulture, out float row)
            ? ((int)column, (int)row) : null;
}
