using System.IO.Compression;

namespace Realm.Engine.Packages;

/// <summary>Builds a package in memory; the content builder, updates and tests write with it.</summary>
public sealed class PackageWriter
{
    readonly List<(string Name, object Asset)> assets = [];

    /// <param name="name">The package's address with the asset's own extension, like "ui/common/common.atlas".</param>
    public PackageWriter Add(string name, object asset)
    {
        assets.Add((name.ToLowerInvariant().Replace('\\', '/'), asset));
        return this;
    }

    public byte[] ToBytes()
    {
        var bodies = new List<byte[]>();
        var entries = new List<Package.Entry>();
        foreach (var (name, asset) in assets)
        {
            var data = new DataWriter();
            AssetCodec.Write(asset, data);
            // Music is more than half of all bytes and worth the time; other large things shrink nearly as well at once.
            var level = asset is not SoundData && data.Written.Length > 1 << 20 ? CompressionLevel.Fastest : CompressionLevel.Optimal;
            // Both are packed already, and of an atlas single parts are read.
            var packed = asset is OggSound or AtlasData ? null : Pack(data.Written, level);
            bool smaller = packed != null && packed.Length < data.Written.Length * 0.9;
            var stored = smaller ? packed! : data.Written.ToArray();
            entries.Add(new(name, AssetCodec.KindOf(asset), smaller, 0, stored.Length, data.Written.Length, Package.Checksum(stored)));
            bodies.Add(stored);
        }
        // Offsets have a fixed width, so the directory's length is known before they are.
        int offset = 20 + Directory(entries, 0).Written.Length;
        var directory = Directory(entries, offset);
        var file = new MemoryStream();
        var head = new DataWriter();
        head.ULong(Package.Mark);
        head.ULong(Package.Checksum(directory.Written));
        head.Int(directory.Written.Length);
        file.Write(head.Written);
        file.Write(directory.Written);
        foreach (var body in bodies) file.Write(body);
        return file.ToArray();
    }

    static DataWriter Directory(List<Package.Entry> entries, int offset)
    {
        var directory = new DataWriter();
        directory.Int(entries.Count);
        foreach (var entry in entries)
        {
            directory.Text(entry.Name);
            directory.Byte((byte)entry.Kind);
            directory.Bool(entry.Packed);
            directory.Int(offset);
            directory.Int(entry.Stored);
            directory.Int(entry.Length);
            directory.ULong(entry.Checksum);
            offset += entry.Stored;
        }
        return directory;
    }

    static byte[] Pack(ReadOnlySpan<byte> data, CompressionLevel level)
    {
        var packed = new MemoryStream();
        using (var stream = new DeflateStream(packed, level, true)) stream.Write(data);
        return packed.ToArray();
    }
}
