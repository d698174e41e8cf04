namespace Realm.Game.Scene.Map;

/// <summary>Which maps one passes on the way from one to another.</summary>
public static class RoadLinkData
{
    static readonly (uint, uint)[] twoWay =
    [
        (10000, 10001), (10001, 10002), (10002, 10003), (10003, 10004), (10004, 10005), (10005, 10006), (10006, 10007),
        (10002, 28001), (10002, 28002), (10008, 10009), (10010, 10011), (10011, 28003), (10012, 10013), (10014, 10015), (10016, 10017),
    ];

    /// <summary>Dungeons, which one can leave but not walk into.</summary>
    static readonly (uint From, uint To)[] exits =
    [
        (20001, 10000), (20002, 10001), (20003, 10002), (20004, 10003), (20005, 10004), (20006, 10005), (20007, 10006),
        (20008, 10009), (20009, 10011), (20010, 10011), (20011, 10013), (20012, 10015), (20013, 10017),
    ];

    /// <summary>By "from_to": the maps to enter one after the other, the last one included.</summary>
    public static Dictionary<string, List<uint>> GetRoadLinks()
    {
        var next = new Dictionary<uint, List<uint>>();
        foreach (var (one, other) in twoWay)
        {
            Link(one, other);
            Link(other, one);
        }
        foreach (var (from, to) in exits) Link(from, to);

        // There is only one way between any two, so the first that is found is it.
        var links = new Dictionary<string, List<uint>>();
        foreach (uint start in next.Keys)
        {
            var ways = new Queue<List<uint>>([[]]);
            while (ways.TryDequeue(out var way))
            {
                uint at = way.Count == 0 ? start : way[^1];
                if (way.Count > 0) links[$"{start}_{at}"] = way;
                foreach (uint near in next.GetValueOrDefault(at) ?? [])
                    if (near != start && !way.Contains(near)) ways.Enqueue([.. way, near]);
            }
        }
        return links;

        void Link(uint from, uint to)
        {
            if (!next.TryGetValue(from, out var list)) next.Add(from, list = []);
            list.Add(to);
        }
    }
}
