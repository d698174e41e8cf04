namespace Realm.Practice.World;

/// <summary>The tables and maps that the client reads, too. A world without them lets players sign in and no more.</summary>
public sealed class WorldRules
{
    public static readonly WorldRules None = new([], []);

    readonly Dictionary<string, Dictionary<uint, object>> tables;
    readonly Dictionary<int, MapPlan> plans;

    WorldRules(Dictionary<string, Dictionary<uint, object>> tables, Dictionary<int, MapPlan> plans) =>
        (this.tables, this.plans) = (tables, plans);

    public bool IsEmpty => tables.Count == 0;

    public static WorldRules Read(byte[] tableFile, byte[] mapFile)
    {
        Dictionary<string, Dictionary<uint, object>> tables = [];
        for (var reading = SysDataRead.Read(tableFile, all => tables = all); reading.MoveNext();) { }
        return new(tables, MapPlan.Read(mapFile));
    }

    public T? Row<T>(uint id) where T : class => tables.GetValueOrDefault(typeof(T).Name)?.GetValueOrDefault(id) as T;

    public IEnumerable<T> Rows<T>() => tables.GetValueOrDefault(typeof(T).Name)?.Values.Cast<T>() ?? [];

    public bool HasGoods(uint id) => Goods.IsEquipment(id) ? Row<SysEquipVo>(id) != null
        : Row<SysItemVo>(id) != null || Row<SysEleSoul>(id) != null;

    /// <summary>All that a drop list names; nothing for an unknown one.</summary>
    public Goods[] Drop(uint list) => [.. Row<SysDrop>(list)?.drop_list.Select(row => new Goods((uint)row[0], row[1])) ?? []];

    /// <summary>What a <see cref="SysPriceVo"/> asks for, in its own money. The last of its steps holds for all later ones.</summary>
    public Goods Price(uint id, int step = 0)
    {
        var row = Row<SysPriceVo>(id) ?? throw new ArgumentException($"There is no price {id}.");
        return new(Money.OfType((uint)row.money), row.diam[Math.Min(step, row.diam.Length - 1)]);
    }

    /// <summary>
    /// What one more of something costs that a hero buys so many times a day, by a <see cref="SysMiscClient"/> of its money, their number and their
    /// prices, of which the last holds on. Null when it has bought them all.
    /// </summary>
    /// <param name="more">How many more this hero may buy.</param>
    public Goods? Purchase(uint id, uint bought, uint more = 0) =>
        Row<SysMiscClient>(id)?.num is [[var money, var most, _, .. { Length: > 0 } prices], ..] && bought < most + more
            ? new(money, prices[Math.Min(bought, prices.Length - 1)]) : null;

    /// <summary>The ground of a map in one of its phases, counted from 1.</summary>
    public MapPlan? Plan(uint map, int phase = 1)
    {
        // [[data,in,out],[data,in,out]]: the first number of each group.
        string? phases = Row<SysMapVo>(map)?.resource;
        var group = phases?.Split('[', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(phase - 1);
        return group != null && int.TryParse(group.Split(',')[0], out int id) ? plans.GetValueOrDefault(id) : null;
    }

    public int Phases(uint map) => Row<SysMapVo>(map)?.resource.Split('[', StringSplitOptions.RemoveEmptyEntries).Length ?? 0;
}
