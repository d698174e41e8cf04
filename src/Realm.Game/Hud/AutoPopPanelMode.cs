/*
 * Keeps a count for each window that opens by itself, and decides from its rule whether it may
 * open again today. MayPop only reads the counts; AddPopTime raises them once a window has opened,
 * and saves them at once. The entries are read from the local store at first use, and from then on
 * the array in memory is the one that is asked and changed.
 */
using System.Text.Json;

namespace Realm.Game.Hud;

/// <summary>How often a window has opened by itself.</summary>
public sealed class POPData
{
    /// <summary>
    /// The property names are also the keys in the saved JSON: after a renaming, the old value
    /// would be read as 0.
    /// </summary>
    public int id { get; set; }
    /// <summary>On how many different days.</summary>
    public int day { get; set; }
    /// <summary>The number of the last of them.</summary>
    public int today { get; set; }
    /// <summary>How often on that day.</summary>
    public int times { get; set; }
}

/// <summary>Remembers for each character, on this machine, which windows have opened by themselves.</summary>
public sealed class AutoPopPanelMode : BaseMode<AutoPopPanelMode>
{
    const string Key = "AUTO_POP_PANEL_DATA";
    const int SecondsADay = 86400;

    POPData[]? data;

    /// <summary>
    /// A running day number: 86399 seconds give 0, and 86400 give 1.
    /// </summary>
    static int Today => ServerTime.Instance.Timestamp / SecondsADay;

    public POPData[] Data => data ??= Read();

    public static SysAutoEjectUi? RuleOf(int id) => BaseDataMgr.instance.GetDataById<SysAutoEjectUi>(id);

    /// <summary>
    /// An unknown window gets a blank entry that is not in Data yet; AddPopTime puts it there.
    /// </summary>
    public POPData FindDataById(int id) => Array.Find(Data, entry => entry.id == id) ?? new();

    /// <summary>Those that may open today.</summary>
    public List<PopPanel> FilterPopPanel(List<PopPanel> list) => list.FindAll(pop => MayPop(pop.pId));

    public bool MayPop(int id)
    {
        // A window without a rule has no limit.
        if (RuleOf(id) is not { } rule) return true;
        var seen = FindDataById(id);
        bool seenToday = seen.today == Today;
        // A limit of 0 or less does not count. With 3 days allowed, a window seen on 3 days may
        // still open on the third of them, but not on a fourth. The limit for one day looks at
        // times only if the entry is from today, since an older count is out of date.
        return (rule.eject_day_ask <= 0 || seen.day < rule.eject_day_ask || seen.day == rule.eject_day_ask && seenToday)
            && (rule.eject_daytimes_ask <= 0 || !seenToday || seen.times < rule.eject_daytimes_ask);
    }

    public void AddPopTime(int id)
    {
        // Without limits there is nothing to count, so nothing is stored.
        if (RuleOf(id) is null or { eject_day_ask: 0, eject_daytimes_ask: 0 }) return;
        var seen = FindDataById(id);
        if (!Data.Contains(seen)) data = [.. Data, seen];
        // The first opening on a new day adds a day and starts times at 0, which the next line
        // raises to 1.
        if (seen.today != Today) (seen.today, seen.day, seen.times) = (Today, seen.day + 1, 0);
        (seen.id, seen.times) = (id, seen.times + 1);
        UpdateData();
    }

    public void UpdateData()
    {
        if (ToJson(data) is not { } text) return;
        LocalVarManager.SetString(Key, text);
        MyDebug.Log("setPopPanelData*********======" + text);
    }

    public string? ToJson(POPData[]? data) => data == null ? null : JsonSerializer.Serialize(data);

    static POPData[] Read()
    {
        string text = LocalVarManager.GetString(Key);
        MyDebug.Log("getPopPanelData======" + text);
        if (text.Length == 0) return [];
        // A stored "null" gives an empty list, and null entries are dropped, so FindDataById never
        // meets one.
        try { return [.. JsonSerializer.Deserialize<POPData?[]>(text)?.OfType<POPData>() ?? []]; }
        catch (JsonException damage)
        {
            Log.Warning($"{Key} is damaged and counts as empty: {damage.Message}");
            return [];
        }
    }
}
