using System.Text.RegularExpressions;

namespace Realm.Game.Tests.Rough;

/// <summary>Makes replies that no sound server sends. Numbers that a case has used return under the same names, so that some of them mean something.</summary>
sealed partial class OddReplies(IEnumerable<string> good, Random chance) : RandomMessages(chance)
{
    static readonly ulong[] odd = [0, 1, 2, 7, 100, byte.MaxValue, ushort.MaxValue, int.MaxValue, uint.MaxValue, ulong.MaxValue];
    static readonly string[] texts = ["", "Mira", "[b]Mira[/b]{0}", "1,2|3", new('W', 300)];

    readonly ILookup<string, ulong> seen = good.SelectMany(text => NamedNumber.Matches(text))
        .Where(match => ulong.TryParse(match.Groups[2].Value, out _))
        .ToLookup(match => match.Groups[1].Value, match => ulong.Parse(match.Groups[2].Value));

    [GeneratedRegex(@"(\w+):(\d+)")]
    private static partial Regex NamedNumber { get; }

    /// <summary>The replies of a case, as text.</summary>
    public static IEnumerable<string> In(CaseFile file) => file.Read().Where(line => line.Verb == "reply").Select(line => $"reply {line.Text}");

    public static void Say(byte[] body)
    {
        var data = new NetData(body.Length);
        body.CopyTo(data.GetBuffer());
        AppNet.main.CallHandlers(data);
    }

    protected override string Text(WireField field) => texts[Chance.Next(texts.Length)];

    protected override ulong Number(WireField field)
    {
        ulong[] known = Chance.Next(4) > 0 ? [.. seen[field.Name].Distinct()] : [];
        return known is [] ? odd[Chance.Next(odd.Length)] : known[Chance.Next(known.Length)];
    }
}
