using System.Text;

namespace Realm.Engine.Packages;

/// <summary>An asset that is kept as the file it was: layouts, effects, texts, scripts, tables, fonts.</summary>
public sealed class FileData(string name, byte[] bytes)
{
    string? text;

    /// <summary>Address and extension, in lower case: "ui/bag/bagview.xml".</summary>
    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text => text ??= Decode(Bytes);

    static string Decode(byte[] bytes)
    {
        ReadOnlySpan<byte> mark = [0xEF, 0xBB, 0xBF];
        return Encoding.UTF8.GetString(bytes.AsSpan().StartsWith(mark) ? bytes.AsSpan(3) : bytes);
    }
}
