using System.Text.Json;

namespace Realm.Practice.Features;

/// <summary>The titles that heroes own, and the one that each wears. Any feature gives one by <see cref="Grant"/>.</summary>
public sealed class Titles : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotOwned = 44201;
    }

    const byte PutOn = 1;
    /// <summary>Its key in 4/10.</summary>
    const byte WornTitle = 9;
    const uint Never = 0;
    /// <summary>Those that an order or a feature lends for a time of its own last no longer.</summary>
    const int Month = 31 * 24 * 3600;

    sealed class Honours
    {
        /// <summary>When each title runs out. Those that have stay here: the machine's date may have been wrong.</summary>
        public SortedDictionary<uint, uint> Owned { get; set; } = [];
        public uint Worn { get; set; }
    }

    sealed class Told
    {
        public List<uint> Owned { get; set; } = [];
    }

    protected override void Register()
    {
        When<Entered>(entered => SendList(entered.Hero));
        On<Request_42_1>((hero, _) => SendList(hero));
        On<Request_42_2>(PutOnOrOff);
        Every(1, TellExpired);
        Order("title ID [SECONDS]", "grants a title, for its usual time or for this", (hero, words) =>
            Grant(hero, uint.Parse(words[0]), words.Length > 1 ? int.Parse(words[1]) : null));
    }

    // ---- its share in the hero

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        foreach (uint id in Valid(hero))
            if (Rules.Row<SysTitleVo>(id) is { attr.Length: > 0 } row) sum.Add(JsonSerializer.Deserialize<uint[][]>(row.attr) ?? []);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.titleList = Worn(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.titleList = Worn(hero);

    List<uint> Valid(Hero hero) => [.. hero.State<Honours>().Owned
        .Where(title => title.Value == Never || World.IsAhead(title.Value, (uint)Math.Max(Month, Rules.Row<SysTitleVo>(title.Key)?.last_time ?? 0))).Select(title => title.Key)];

    List<uint> Worn(Hero hero) => Valid(hero).FindAll(id => id == hero.State<Honours>().Worn);

    // ---- getting, wearing, losing

    public bool Owns(Hero hero, uint id) => Valid(hero).Contains(id);

    /// <summary>One that is owned already is not offered again; its time begins anew.</summary>
    public void Grant(Hero hero, uint id, int? seconds = null)
    {
        var row = Rules.Row<SysTitleVo>(id) ?? throw new ArgumentException($"There is no title {id}.");
        bool isNew = !Owns(hero, id);
        int lasts = seconds ?? row.last_time;
        // Whoever gets one again is asked again whether to wear it.
        if (isNew && hero.State<Honours>().Worn == id) hero.State<Honours>().Worn = 0;
        hero.State<Honours>().Owned[id] = lasts > 0 ? World.Timestamp + (uint)lasts : Never;
        // The list first: the offer to wear it adds nothing to what the client owns.
        SendList(hero);
        if (!isNew) return;
        hero.Send(Reply_42.write_42_4(id));
        hero.Remeasure();
    }

    /// <summary>Takes a title back, also from who is away.</summary>
    public void Revoke(Hero hero, uint id) => hero.State<Honours>().Owned.Remove(id);

    void PutOnOrOff(Hero hero, Request_42_2 request)
    {
        bool owned = Owns(hero, request.titleId);
        if (owned) Wear(hero, request.op == PutOn ? request.titleId : 0);
        hero.Send(Reply_42.write_42_2(owned ? ResultCodes.Done : Refused.NotOwned, request.op, request.titleId));
    }

    void Wear(Hero hero, uint id)
    {
        hero.State<Honours>().Worn = id;
        hero.Show(WornTitle, id == 0 ? [] : [id]);
    }

    void TellExpired()
    {
        foreach (var hero in World.Heroes.Playing)
        {
            if (hero.Visit<Told>().Owned.Except(Valid(hero)).ToList() is not { Count: > 0 } expired) continue;
            if (expired.Contains(hero.State<Honours>().Worn)) hero.Show(WornTitle);
            SendList(hero);
            hero.Remeasure();
        }
    }

    void SendList(Hero hero)
    {
        var (valid, ends) = (Valid(hero), hero.State<Honours>().Owned);
        hero.Visit<Told>().Owned = valid;
        var timed = valid.Where(id => ends[id] != Never).Select(id => new PKeyValue { key = id, val = ends[id] });
        hero.Send(Reply_42.write_42_1(valid, [.. timed]));
    }
}
