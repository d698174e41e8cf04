namespace Realm.Practice.Features;

/// <summary>What bosses have left to whom, the latest first. Who keeps such a log derives a state of its own from this.</summary>
abstract class BossLog
{
    const int Most = 40;

    public sealed class Entry
    {
        public byte Kind { get; set; }
        public uint Boss { get; set; }
        public uint Time { get; set; }
        public string Name { get; set; } = "";
        public uint Map { get; set; }
        public uint Goods { get; set; }
    }

    public List<Entry> Entries { get; set; } = [];

    /// <summary>Writes down what somebody has won, if it is worth telling.</summary>
    /// <param name="precious">The least colour that is.</param>
    public void Write(Hero winner, IEnumerable<Goods> won, int precious, byte kind, uint boss, uint map)
    {
        var rules = winner.World.Rules;
        foreach (var one in won)
        {
            int color = rules.Row<SysEquipVo>(one.Id)?.color ?? rules.Row<SysItemVo>(one.Id)?.color ?? 0;
            if (color < precious || Money.Is(one.Id)) continue;
            Entries.Insert(0, new() { Kind = kind, Boss = boss, Time = winner.World.Timestamp, Name = winner.Name, Map = map, Goods = one.Id });
            if (Entries.Count > Most) Entries.RemoveRange(Most, Entries.Count - Most);
        }
    }

    public List<PBossLog> Records() => [.. Entries.Select(entry => new PBossLog
    {
        type = entry.Kind, bossId = entry.Boss, mTime = entry.Time, roleName = entry.Name, mapId = entry.Map, goodsId = entry.Goods,
    })];
}
