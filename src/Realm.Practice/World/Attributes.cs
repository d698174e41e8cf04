namespace Realm.Practice.World;

/// <summary>Attribute ids, as the client counts them. Hit, dodge, crit and what heroes do to each other are in ten thousandths.</summary>
public static class Attr
{
    public const uint Hp = 1, Mp = 2, Hit = 11, Dodge = 12, Crit = 13, Speed = 22, AttackMin = 32, AttackMax = 33, Defence = 34,
        DefenceMax = 223, RecoverHp = 256, RecoverMp = 257, LessFromHeroes = 277, MoreOnHeroes = 282, FightPoint = 2001, HpNow = 2002, MpNow = 2003;

    /// <summary>The share of its health, in ten thousandths, that one hit takes at the most.</summary>
    public const uint MostHurt = 350;
}

/// <summary>What a hero can do: the sum of all features' shares, and the power that comes of it.</summary>
public sealed class Attributes
{
    const long Whole = 10_000;

    /// <summary>What makes somebody stronger by its amount; the others are chances.</summary>
    public static readonly uint[] Amounts = [Attr.Hp, Attr.AttackMin, Attr.AttackMax, Attr.Defence, Attr.DefenceMax];

    readonly SortedDictionary<uint, ulong> values = [];
    readonly Dictionary<uint, long> raised = [];
    readonly List<(uint Id, long Amount, long Rate)> passing = [];
    readonly Dictionary<PracticeFeature, ulong> powerFrom = [];
    ulong morePower;
    int changes;

    public ulong this[uint id] => values.GetValueOrDefault(id);
    public ulong Power => this[Attr.FightPoint];

    /// <summary>The power of what a feature has added, for the lists that say where a hero's power comes from.</summary>
    public ulong PowerFrom(PracticeFeature feature) => powerFrom.GetValueOrDefault(feature);

    public List<PKeyValue64> Pairs() => [.. values.Select(pair => new PKeyValue64 { key = pair.Key, val = pair.Value })];

    public void Add(uint id, ulong value)
    {
        values[id] = this[id] + value;
        changes++;
    }

    /// <summary>Adds a table's list of [attribute, value].</summary>
    public void Add(IEnumerable<uint[]> pairs)
    {
        foreach (var pair in pairs)
            if (pair is [var id, var value, ..]) Add(id, value);
    }

    /// <summary>Raises what all features have added together, by so many ten thousandths.</summary>
    public void Raise(uint id, long rate) => raised[id] = raised.GetValueOrDefault(id) + rate;

    /// <summary>Power that comes from no attribute.</summary>
    public void AddPower(ulong power)
    {
        morePower += power;
        changes++;
    }

    /// <summary>A change that passes and so is no part of the power: an amount, or ten thousandths.</summary>
    public void AddPassing(uint id, long amount = 0, long rate = 0) => passing.Add((id, amount, rate));

    /// <summary>Asks every feature. <paramref name="supposed"/> adds what the hero does not have, to see what it would bring.</summary>
    public static Attributes Of(Hero hero, Action<Attributes>? supposed = null)
    {
        var (sum, rules) = (new Attributes(), hero.World.Rules);
        ulong before = 0;
        foreach (var feature in hero.World.Features)
        {
            int known = sum.changes;
            feature.AddAttributes(hero, sum);
            // Most have nothing to add.
            if (sum.changes == known) continue;
            ulong power = sum.Weigh(rules);
            sum.powerFrom[feature] = power - before;
            before = power;
        }
        supposed?.Invoke(sum);
        foreach (var (id, rate) in sum.raised) sum.Change(id, 0, rate);
        sum.Add(Attr.RecoverHp, sum[Attr.Hp] / 20);
        sum.Add(Attr.RecoverMp, sum[Attr.Mp] / 15);
        sum.values[Attr.FightPoint] = sum.Weigh(rules);
        foreach (var (id, amount, rate) in sum.passing) sum.Change(id, amount, rate);
        return sum;
    }

    /// <summary>Each attribute times its weight in <see cref="SysFightPoint"/>, as the client counts.</summary>
    public ulong Weigh(WorldRules rules)
    {
        ulong power = morePower;
        foreach (var (id, value) in values) power += value * (rules.Row<SysFightPoint>(id)?.fight_point ?? 0);
        return power;
    }

    /// <summary>What somebody has who is so many percent as strong as the mean of these.</summary>
    public static Attributes LikeThe(IReadOnlyCollection<Attributes> models, ulong percent)
    {
        var sum = new Attributes();
        foreach (var model in models)
            foreach (var (id, value) in model.values) sum.Add(id, value);
        foreach (uint id in sum.values.Keys.ToArray())
            sum.values[id] = sum[id] / (ulong)models.Count * (id == Attr.FightPoint || Amounts.Contains(id) ? percent : 100) / 100;
        return sum;
    }

    void Change(uint id, long amount, long rate) =>
        values[id] = (ulong)Math.Max(0, (long)this[id] + amount + (long)this[id] * rate / Whole);
}
