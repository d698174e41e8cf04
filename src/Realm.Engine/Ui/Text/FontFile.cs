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
    public static int Check(ReadOnlySpan<byte> file)
    {
        long start = Tag(file, 0) == "ttcf" ? Number(file, HeadBytes) : 0;
        if (Tag(file, start) is not ("\0\u0001\0\0" or "true" or "OTTO")) throw new InvalidDataException("this is no TrueType or OpenType font");
        var tables = new HashSet<string>();
        for (long count = Number(file, start + 4) >> 16, at = start + HeadBytes; count > 0; count--, at += EntryBytes)
        {
            if (Number(file, at + 8) + Number(file, at + 12) > file.Length) throw Cut();
            tables.Add(Tag(file, at));
        }
        string[] outlines = tables.Contains("CFF ") ? [] : ["glyf", "loca"];
        if (Needed.Concat(outlines).FirstOrDefault(table => !tables.Contains(table)) is { } missing)
            throw new InvalidDataException($"the font lacks its table \"{missing}\"");
        return (int)start;
    }

    static ReadOnlySpan<byte> Four(ReadOnlySpan<byte> file, long at) => at + 4 <= file.Length ? file.Slice((int)at, 4) : throw Cut();
    static long Number(ReadOnlySpan<byte> file, long at) => BinaryPrimitives.ReadUInt32BigEndian(Four(file, at));
    static string Tag(ReadOnlySpan<byte> file, long at) => Encoding.Latin1.GetString(Four(file, at));
    static InvalidDataException Cut() => new("the font is cut short");
}
