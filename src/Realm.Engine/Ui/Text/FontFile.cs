using System.Buffers.Binary;
using System.Text;

namespace Realm.Engine.Ui.Text;

/// <summary>The reader of outlines trusts its file and would read beyond the end of a cut one, so every font is measured first.</summary>
public static class FontFile
{
    const int HeadBytes = 12, EntryBytes = 16;

    static readonly string[] Needed = ["cmap", "head", "hhea", "hmtx", "maxp"];

    /// <summary>Answers where the font begins; of a collection, its first.</summary>
    /// <exception cref="InvalidDataException">The file is cut, or no font.</exception>
    public static int Check(byte[] file)
    {
        long start = Tag(0) == "ttcf" ? Number(HeadBytes) : 0;
        if (Tag(start) is not ("\0\u0001\0\0" or "true" or "OTTO")) throw new InvalidDataException("this is no TrueType or OpenType font");
        var tables = new HashSet<string>();
        for (long count = Number(start + 4) >> 16, at = start + HeadBytes; count > 0; count--, at += EntryBytes)
        {
            if (Number(at + 8) + Number(at + 12) > file.Length) throw Cut();
            tables.Add(Tag(at));
        }
        string[] outlines = tables.Contains("CFF ") ? [] : ["glyf", "loca"];
        if (Needed.Concat(outlines).FirstOrDefault(table => !tables.Contains(table)) is { } missing)
            throw new InvalidDataException($"the font lacks its table \"{missing}\"");
        return (int)start;

        ReadOnlySpan<byte> Four(long at) => at + 4 <= file.Length ? file.AsSpan((int)at, 4) : throw Cut();
        long Number(long at) => BinaryPrimitives.ReadUInt32BigEndian(Four(at));
        string Tag(long at) => Encoding.Latin1.GetString(Four(at));
        static InvalidDataException Cut() => new("the font is cut short");
    }
}
