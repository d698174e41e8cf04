using System.Text.RegularExpressions;
using static Realm.Core.proto_util;

namespace Realm.Game.Tests.Rough;

/// <summary>Makes replies that no sound server sends. Numbers that a case has used return under the same names, so that some of them mean something.</summary>
sealed partial class OddReplies(IEnumerable<string> good, Random chance)
{
    const int MostEntries = 3, Deepest = 3;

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

    public ByteStream Make(MessageShape shape)
    {
        var body = Wire.Begin((byte)shape.Module, (byte)shape.Command);
        Fill(shape, body, 0);
        return body;
    }

    void Fill(MessageShape shape, ByteStream body, int depth)
    {
        if (shape.HasChecksum) writeUInt(body, 0);
        foreach (var field in shape.Fields.Where(field => field.OnWire))
        {
            int count = 1;
            if (field.IsList) writeShort(body, (short)(count = depth < Deepest ? chance.Next(MostEntries + 1) : 0));
            for (; count > 0; count--) Value(field, body, depth + 1);
        }
    }

    void Value(WireField field, ByteStream body, int depth)
    {
        switch (field.Kind)
        {
            case WireKind.U8: writeUByte(body, (byte)Number(field.Name)); break;
            case WireKind.U16: writeUShort(body, (ushort)Number(field.Name)); break;
            case WireKind.U32: writeUInt(body, (uint)Number(field.Name)); break;
            case WireKind.U64: writeULong(body, Number(field.Name)); break;
            case WireKind.I32: writeInt(body, (int)Number(field.Name)); break;
            case WireKind.Bool: writeBool(body, chance.Next(2) == 0); break;
            case WireKind.String or WireKind.Secret: writeString(body, texts[chance.Next(texts.Length)]); break;
            default: Fill(Messages.Find(field.Record!)!, body, depth); break;
        }
    }

    ulong Number(string name)
    {
        ulong[] known = chance.Next(4) > 0 ? [.. seen[name].Distinct()] : [];
        return known is [] ? odd[chance.Next(odd.Length)] : known[chance.Next(known.Length)];
    }
}
