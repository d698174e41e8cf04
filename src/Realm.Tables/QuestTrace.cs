using System.Globalization;

namespace Realm.Tables;

/// <summary>
/// Where a step of a quest leads: a code and its fields, parted by full stops, as in "n.10001.1002" (to NPC 1002 on map 10001).
/// The game, the practice world and the content builder all read traces with this. A field that is missing is empty, or 0.
/// </summary>
public sealed class QuestTrace(params string[] fields)
{
    const int FirstMonster = 2, MonsterFields = 3;

    public static QuestTrace Parse(string? trace) => new((trace ?? "").Split('.'));

    /// <summary>A chain of talks has one trace for each, parted by commas.</summary>
    public static QuestTrace[] Chain(string? traces) => [.. (traces ?? "").Split(',').Select(Parse)];

    public int Length => fields.Length;
    public string this[int index] => index < fields.Length ? fields[index] : "";

    public string Code => this[0];
    public uint Map => Number(1);
    /// <summary>The NPC, monster or gathering point of a walk.</summary>
    public uint Target => Number(2);
    public bool HasTile => Length > 4;
    public uint X => Number(3);
    public uint Y => Number(4);

    /// <summary>How many places a hunt names, each with monster, x and y.</summary>
    public int MonsterCount => (Length - FirstMonster) / MonsterFields;

    public uint Number(int index) => uint.TryParse(this[index], NumberStyles.None, CultureInfo.InvariantCulture, out uint n) ? n : 0;

    /// <summary>A hunt, narrowed to one of its places.</summary>
    public QuestTrace Monster(int index)
    {
        int first = FirstMonster + MonsterFields * Math.Clamp(index, 0, Math.Max(0, MonsterCount - 1));
        return new(Code, this[1], this[first], this[first + 1], this[first + 2]);
    }

    /// <summary>An escort without whom it escorts: the plain walk to an NPC.</summary>
    public QuestTrace Route() => new(["n", .. fields.Skip(2)]);

    public override string ToString() => string.Join('.', fields);
}
