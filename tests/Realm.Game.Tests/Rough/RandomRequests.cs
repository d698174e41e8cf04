using System.Reflection;
using System.Text.RegularExpressions;
using Realm.Practice.World;

namespace Realm.Game.Tests.Rough;

/// <summary>
/// Requests of a player who tries everything: with numbers that the world has told of, or that stand in the tables behind the request, and now
/// and then with a rude one. What has led further than others comes again, a little changed.
/// </summary>
sealed partial class RandomRequests(WorldRules rules, Random chance) : RandomMessages(chance)
{
    const int Remembered = 60, MostTapes = 12, LongestReply = 6000;
    static readonly ulong[] rude = [byte.MaxValue, 256, ushort.MaxValue, 65536, int.MaxValue, 2147483648, uint.MaxValue, 1ul << 32, ulong.MaxValue];
    static readonly string[] texts = ["Anna", "12", "[b]Mira[/b]|x", "", new('W', 300)];

    static readonly MethodInfo rows = typeof(WorldRules).GetMethod(nameof(WorldRules.Rows))!;

    readonly Dictionary<string, ulong[]> tables = [];
    readonly Dictionary<(int Module, string? Name), List<ulong>> heard = [];
    /// <summary>The numbers of requests that were granted, and of the first with each refusal but the usual one: they came further.</summary>
    readonly Dictionary<uint, List<List<ulong>>> granted = [], refused = [];
    readonly Dictionary<uint, HashSet<uint>> refusals = [];
    MessageShape shape = null!;
    List<ulong> tape = [], earlier = [];

    /// <summary>Everybody's ids.</summary>
    public ulong[] People { get; set; } = [];
    /// <summary>Ids and kinds of what the player owns.</summary>
    public ulong[] Things { get; set; } = [];

    public int KindsGranted => granted.Count;

    [GeneratedRegex(@"(\w+):\[?(\d+)\b")]
    private static partial Regex NamedNumber { get; }

    /// <summary>Something that the world has said, from its module on.</summary>
    public void Hear(byte[] reply)
    {
        int module = reply[0];
        string text = MessageText.Print(ShapeKind.Reply, reply);
        foreach (Match match in NamedNumber.Matches(text[..Math.Min(text.Length, LongestReply)]))
        {
            if (!ulong.TryParse(match.Groups[2].ValueSpan, out ulong number)) continue;
            string name = match.Groups[1].Value;
            Remember((module, name), number);
            Remember((module, null), number);
            Remember((0, name), number);
        }
    }

    void Remember((int, string?) place, ulong number)
    {
        if (!heard.TryGetValue(place, out var all)) heard[place] = all = [];
        if (all.Contains(number)) return;
        if (all.Count < Remembered) all.Add(number);
        else all[Chance.Next(all.Count)] = number;
    }

    /// <summary>What the world has said to the last request.</summary>
    public void Answered(uint code)
    {
        if (!refusals.TryGetValue(shape.Code, out var known)) refusals[shape.Code] = known = [];
        if (code != 0 && (!known.Add(code) || known.Count == 1)) return;
        var kind = code == 0 ? granted : refused;
        if (!kind.TryGetValue(shape.Code, out var all)) kind[shape.Code] = all = [];
        if (all.Count < MostTapes) all.Add(tape);
        else all[Chance.Next(all.Count)] = tape;
    }

    public override ByteStream Make(MessageShape wish)
    {
        (shape, tape) = (wish, []);
        var known = (Chance.Next(3) == 0 ? refused : granted).GetValueOrDefault(wish.Code);
        earlier = known != null && Chance.Next(2) == 0 ? known[Chance.Next(known.Count)] : [];
        return base.Make(wish);
    }

    // After a change the numbers of an earlier request may stand for others.
    protected override int Count() => (int)(Next(() => (ulong)base.Count()) % (MostEntries + 1));
    protected override string Text(WireField field) => texts[Next(() => (ulong)Chance.Next(texts.Length)) % (ulong)texts.Length];
    protected override ulong Number(WireField field) => Next(() => Fresh(field));

    ulong Next(Func<ulong> fresh)
    {
        ulong number = tape.Count < earlier.Count && Chance.Next(4) > 0 ? earlier[tape.Count] : fresh();
        tape.Add(number);
        return number;
    }

    ulong Fresh(WireField field) => Chance.Next(100) switch
    {
        < 50 when field.Kind == WireKind.U64 => One(People),
        < 60 when field.Kind == WireKind.U8 => Small(),
        < 25 when Things.Length > 0 => One(Things),
        < 40 when Keys() is { } keys => One(keys),
        // The keys of a list are the ids of something.
        < 55 when Known(shape.Module, field.Name == "key" ? "id" : field.Name) is { } number => number,
        < 62 when Known(shape.Module, null) is { } number => number,
        < 67 when Known(0, field.Name) is { } number => number,
        < 97 => Small(),
        _ => One(rude),
    };

    /// <summary>Mostly the first of a few kinds, a single piece, or nothing.</summary>
    ulong Small() => (ulong)Chance.Next(Chance.Next(1, 12));

    ulong? Known(int module, string? name) => heard.TryGetValue((module, name), out var all) ? all[Chance.Next(all.Count)] : null;
    ulong[]? Keys() => Handlers.Tables[shape.Code] is [_, ..] names && KeysOf(One(names)) is [_, ..] keys ? keys : null;

    ulong[] KeysOf(string name)
    {
        if (tables.TryGetValue(name, out var keys)) return keys;
        var table = TableList.Find(name)!;
        var records = (IEnumerable<object>)rows.MakeGenericMethod(table.RecordType).Invoke(rules, [])!;
        return tables[name] = [.. records.Select(record => (ulong)table.KeyOf(record))];
    }

    T One<T>(T[] all) => all[Chance.Next(all.Length)];
}
