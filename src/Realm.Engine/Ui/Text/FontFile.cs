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

    /// <summary>
    /// Finds bytes that have changed since the font was made: its outlines may lead the reader anywhere. Tools change "head" and
    /// "OS/2" without counting again.
    /// </summary>
    /// <exception cref="InvalidDataException">A table is damaged.</exception>
    public static void CheckSums(ReadOnlySpan<byte> file)
    {
        long start = Check(file);
        for (long count = Number(file, start + 4) >> 16, at = start + HeadBytes; count > 0; count--, at += EntryBytes)
        {
            string table = Tag(file, at);
            if (table is "head" or "OS/2") continue;
            var bytes = file.Slice((int)Number(file, at + 8), (int)Number(file, at + 12));
            uint sum = 0;
            for (; bytes.Length >= 4; bytes = bytes[4..]) sum += BinaryPrimitives.ReadUInt32BigEndian(bytes);
            for (int i = 0; i < bytes.Length; i++) sum += (uint)bytes[i] << (24 - 8 * i);
            if (sum != Number(file, at + 4)) throw new InvalidDataException($"the font is damaged in its table \"{table}\"");
        }
    }

    static ReadOnlySpan<byte> Four(ReadOnlySpan<byte> file, long at) => at + 4 <= file.Length ? file.Slice((int)at, 4) : throw Cut();
    static long Number(ReadOnlySpan<byte> file, long at) => BinaryPrimitives.ReadUInt32BigEndian(Four(file, at));
    static string Tag(ReadOnlySpan<byte> file, long at) => Encoding.Latin1.GetString(Four(file, at));
    static InvalidDataException Cut() => new("the font is cut short");
}
