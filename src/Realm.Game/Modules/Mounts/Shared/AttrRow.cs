/*
 * Shows one attribute per row: name, value and gain. The Fill overloads turn different sources
 * into the same triples of attribute, value and gain, and the first one hands them to the grid,
 * which shows them through Show.
 */
namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>An attribute with its value, and what the next step adds. Each page has names of its own for the three labels.</summary>
public sealed class AttrRow : UIEntry<(int Attribute, long Value, long Gain)>
{
    public static void Fill(UIGrid grid, IEnumerable<(int, long, long)> lines) => grid.Fill<AttrRow, (int, long, long)>([.. lines]);

    public static void Fill(UIGrid grid, IEnumerable<PKeyValue>? pairs) =>
        Fill(grid, (pairs ?? []).Select(pair => ((int)pair.key, (long)pair.val, 0L)));

    /// <summary>What only the next step has comes last.</summary>
    public static void Fill(UIGrid grid, Dictionary<int, int> sum, List<PKeyValue> now, List<PKeyValue> next)
    {
        Fill(grid, sum.Keys.Union(next.Select(pair => (int)pair.key)).Select(id => (id, (long)sum.GetValueOrDefault(id), Gain(id))));

        // A next value of 30 over 20 now gives 10; an attribute absent now counts as 0, and one
        // absent from the next step gains nothing. Subtracting as long lets a lower next value
        // come out negative instead of wrapping, and Show then leaves the label blank.
        long Gain(int id) =>
            next.Find(pair => pair.key == id) is { } more ? more.val - (long)(now.Find(pair => pair.key == id)?.val ?? 0) : 0;
    }

    public static void Fill(UIGrid grid, Dictionary<uint, ItemSAttr> fed, uint item) =>
        Fill(grid, fed.Select(one => ((int)one.Key, (long)one.Value.value, (long)one.Value.GainOf(item))));

    protected override void Show()
    {
        Label(0).text = PlayerConst.getPropertyNameById(data.Attribute, false);
        Label(1).text = Written(data.Value);
        Label(2).text = data.Gain > 0 ? "+" + Written(data.Gain) : "";
    }

    UILabel Label(int place) => node.Child(place)!.Get<UILabel>()!;
    string Written(long value) => VoUtils.IsPercent(data.Attribute) ? VoUtils.GetPercentAttr((ulong)value) : value.ToString("N0");
}
