using System.Collections.Concurrent;
using System.IO.Compression;
using Microsoft.Win32.SafeHandles;

namespace Realm.Engine.Packages;

/// <summary>
/// One file of content: named assets behind a directory. Opening reads the directory only; each asset is unpacked when
/// it is asked for, on any thread.
/// </summary>
public sealed class Package
{
    public const string Extension = ".assetbundle";
    internal const ulong Mark = 0x31_47_4B_50_4D_4C_41_52;      // "RALMPKG1"

    internal readonly record struct Entry(string Name, AssetKind Kind, bool Packed, int Offset, int Stored, int Length, ulong Checksum);

    readonly Entry[] entries;
    readonly Func<Stream> content;
    /// <summary>None for one that never was a file.</summary>
    readonly string? path;

    Package(string address, Func<Stream> content, string? path)
    {
        (Address, this.content, this.path) = (address, content, path);
        try { entries = ReadDirectory(); }
        catch (Exception error) when (Explain(error) is { } reason) { throw reason; }
        AssetNames = Array.ConvertAll(entries, entry => entry.Name);
    }

    /// <summary>Where it was asked for, as errors name it.</summary>
    public string Address { get; }

    /// <summary>Is called when an asset turns out to be damaged.</summary>
    internal Action? Damaged { get; set; }

    /// <summary>In the order in which they were packed; the first is the main one.</summary>
    public IReadOnlyList<string> AssetNames { get; }

    /// <exception cref="PackageException">The file is missing or damaged.</exception>
    public static Package Open(string path, string? address = null) =>
        new(address ?? path, () => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0), path);

    /// <exception cref="PackageException">The bytes are no sound package.</exception>
    public static Package Read(byte[] bytes, string address) => new(address, () => new MemoryStream(bytes), null);

    PackageException? Explain(Exception error) => error switch
    {
        PackageException => null,
        InvalidDataException => new($"Package {Address} is damaged: {error.Message}", error),
        FileNotFoundException or DirectoryNotFoundException => new($"Package {Address} is missing: no file {path}", error),
        UnauthorizedAccessException or IOException => new($"Package {Address} cannot be read: {error.Message}", error),
        _ => null,
    };

    Entry[] ReadDirectory()
    {
        const int Head = 20;
        using var file = content();
        if (file.Length < Head + 4) throw new InvalidDataException("it is no package of this version");
        var from = new DataReader(ReadPart(file, 0, new byte[Head]));
        if (from.ULong() != Mark) throw new InvalidDataException("it is no package of this version");
        ulong checksum = from.ULong();
        int length = from.Int();
        if (length < 0 || length > file.Length - Head) throw new InvalidDataException("it ends too early");
        var directory = ReadPart(file, Head, new byte[length]);
        if (Checksum(directory) != checksum) throw new InvalidDataException("its directory is damaged");
        from = new(directory);
        var entries = new Entry[from.Count(30)];
        for (int i = 0; i < entries.Length; i++)
        {
            var entry = entries[i] = new(from.Text(), (AssetKind)from.Byte(), from.Bool(), from.Int(), from.Int(), from.Int(), from.ULong());
            if (entry.Offset < 0 || entry.Stored < 0 || entry.Length < 0 || (long)entry.Offset + entry.Stored > file.Length)
                throw new InvalidDataException($"{entry.Name} ends too early");
        }
        return entries;
    }

    static Span<byte> ReadPart(Stream file, int start, Span<byte> to)
    {
        file.Position = start;
        file.ReadExactly(to);
        return to;
    }

    /// <summary>
    /// The asset that an address means: the last one whose name holds the address followed by a dot. Nothing when there
    /// is none.
    /// </summary>
    public string? FindAsset(string address)
    {
        string key = PackageFiles.Key(address)[..^Extension.Length] + ".";
        return AssetNames.LastOrDefault(name => name.Contains(key, StringComparison.Ordinal));
    }

    /// <summary>The main asset.</summary>
    /// <exception cref="PackageException">The package is empty, damaged, or holds another kind.</exception>
    public T Load<T>() where T : class => entries.Length > 0
        ? Load<T>(entries[0].Name)
        : throw new PackageException($"Package {Address} is empty");

    /// <exception cref="PackageException">The asset is missing, damaged, or of another kind.</exception>
    public T Load<T>(string name) where T : class
    {
        var asset = Load(name);
        return asset as T ?? throw new PackageException($"{name} in package {Address} is a {asset.GetType().Name}, not a {typeof(T).Name}");
    }

    /// <exception cref="PackageException">The asset is missing or damaged.</exception>
    public object Load(string name) => Find(name, (entry, bytes) => AssetCodec.Read(entry.Kind, entry.Name, bytes, new Parts(this, entry)));

    T Find<T>(string name, Func<Entry, ReadOnlySpan<byte>, T> read)
    {
        int index = Array.FindIndex(entries, entry => entry.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (index < 0) throw new PackageException($"Package {Address} holds no {name}");
        var entry = entries[index];
        byte[]? room = null;
        try { return read(entry, Unpack(entry, out room)); }
        catch (Exception error) when (error is InvalidDataException or ArgumentException or OutOfMemoryException or EndOfStreamException)
        {
            if (Successor() is { } update) return update.Find(name, read);
            Damaged?.Invoke();
            throw new PackageException($"{entry.Name} in package {Address} is damaged: {error.Message}", error);
        }
        catch (Exception error) when (Explain(error) is { } reason) { throw reason; }
        finally { GiveBack(room); }
    }

    /// <summary>The update that has taken the place of the file since this was opened; nothing if none has.</summary>
    Package? Successor()
    {
        if (path == null) return null;
        try
        {
            var now = Open(path, Address);
            now.Damaged = Damaged;
            return now.entries.AsSpan().SequenceEqual(entries) ? null : now;
        }
        catch (PackageException) { return null; }
    }

    /// <summary>An update may have taken the place of the file: it is opened anew.</summary>
    sealed class Parts(Package package, Entry entry) : IAssetParts
    {
        readonly Func<Package> open = package.path is { } path ? ReadingAgain(path, package.Address) : () => package;
        readonly string? file = package.path;
        readonly (string Name, bool Packed, int Offset, int Length) entry = (entry.Name, entry.Packed, entry.Offset, entry.Length);

        static Func<Package> ReadingAgain(string path, string address) => () => Open(path, address);

        public byte[] Read(int start, int length)
        {
            try
            {
                return open().Find(entry.Name, (_, bytes) => bytes.Slice(start, length).ToArray());
            }
            catch (PackageException error)
            {
                // Whoever shows it has no use for the reason.
                Log.Error(error.Message);
                return new byte[length];
            }
        }

        public IStoredBytes From(int start) =>
            file != null && !entry.Packed ? new FileBytes(file, entry.Offset + start) : new HeldBytes(Read(start, entry.Length - start));
    }

    /// <summary>The file stays open: an update that takes its place does not change what is read here.</summary>
    sealed class FileBytes(string path, long offset) : IStoredBytes
    {
        readonly SafeFileHandle file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete, options: FileOptions.RandomAccess);

        public void Read(int start, Span<byte> to)
        {
            for (int done = 0; done < to.Length;)
            {
                int read = RandomAccess.Read(file, to[done..], offset + start + done);
                if (read == 0) throw new IOException($"{path} ends too early");
                done += read;
            }
        }
    }

    /// <param name="room">Holds it until it is given back: whoever reads an asset copies what he keeps.</param>
    ReadOnlySpan<byte> Unpack(Entry entry, out byte[] room)
    {
        int length = entry.Packed ? entry.Length : entry.Stored;
        // A directory that promises more than deflate can give is wrong, and must not make us reserve gigabytes.
        if (length > entry.Stored * 1040L + 64 || length < entry.Stored) throw new InvalidDataException("it claims an impossible size");
        var unpacked = (room = Room(length)).AsSpan(0, length);
        using var file = content();
        if (Checksum(ReadPart(file, entry.Offset, unpacked[..entry.Stored])) != entry.Checksum) throw new InvalidDataException("its bytes are damaged");
        if (!entry.Packed) return unpacked;
        // Read once more, from the system's own memory, it needs no room beside what it becomes.
        file.Position = entry.Offset;
        using var stream = new DeflateStream(file, CompressionMode.Decompress);
        if (stream.ReadAtLeast(unpacked, length, false) != length) throw new InvalidDataException("it ends too early");
        return unpacked;
    }

    /// <summary>The collector takes arrays from the first size on only seldom. Of the second, what is never written to takes no memory.</summary>
    const int Large = 85_000, Usual = 2 << 20;

    static readonly ConcurrentStack<WeakReference<byte[]>> rooms = [];

    /// <summary>Large ones are used again, by any thread, until the collector takes them.</summary>
    static byte[] Room(int length)
    {
        if (length < Large) return GC.AllocateUninitializedArray<byte>(length);
        while (rooms.TryPop(out var known))
            if (known.TryGetTarget(out var room) && room.Length >= length) return room;
        return GC.AllocateUninitializedArray<byte>(Math.Max(length, Usual));
    }

    static void GiveBack(byte[]? room)
    {
        if (room is { Length: >= Large }) rooms.Push(new(room));
    }

    /// <summary>Finds damage, not forgery; eight bytes a step.</summary>
    internal static ulong Checksum(ReadOnlySpan<byte> bytes)
    {
        ulong sum = 0x9E3779B97F4A7C15 ^ (ulong)bytes.Length;
        var words = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (ulong word in words) sum = BitOperations.RotateLeft((sum ^ word) * 0xBF58476D1CE4E5B9, 29);
        foreach (byte last in bytes[(words.Length * 8)..]) sum = BitOperations.RotateLeft((sum ^ last) * 0x94D049BB133111EB, 31);
        return sum ^ (sum >> 32);
    }
}
