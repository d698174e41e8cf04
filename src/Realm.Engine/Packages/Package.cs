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

    readonly byte[] bytes;
    readonly Entry[] entries;
    /// <summary>None for one that never was a file.</summary>
    readonly string? path;

    Package(string address, byte[] bytes, Entry[] entries, string? path)
    {
        Address = address;
        this.bytes = bytes;
        this.entries = entries;
        this.path = path;
        AssetNames = Array.ConvertAll(entries, entry => entry.Name);
    }

    /// <summary>Where it was asked for, as errors name it.</summary>
    public string Address { get; }

    /// <summary>Is called when an asset turns out to be damaged.</summary>
    internal Action? Damaged { get; set; }

    /// <summary>In the order in which they were packed; the first is the main one.</summary>
    public IReadOnlyList<string> AssetNames { get; }

    /// <exception cref="PackageException">The file is missing or damaged.</exception>
    public static Package Open(string path, string? address = null)
    {
        address ??= path;
        try { return Read(File.ReadAllBytes(path), address, path); }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            throw new PackageException($"Package {address} is missing: no file {path}", error);
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException and not PackageException)
        {
            throw new PackageException($"Package {address} cannot be read: {error.Message}", error);
        }
    }

    /// <exception cref="PackageException">The bytes are no sound package.</exception>
    public static Package Read(byte[] bytes, string address) => Read(bytes, address, null);

    static Package Read(byte[] bytes, string address, string? path)
    {
        try
        {
            var from = new DataReader(bytes);
            if (from.Left < 24 || from.ULong() != Mark) throw new InvalidDataException("it is no package of this version");
            ulong checksum = from.ULong();
            int length = from.Int();
            if (length < 0 || length > from.Left) throw new InvalidDataException("it ends too early");
            if (Checksum(bytes.AsSpan(20, length)) != checksum) throw new InvalidDataException("its directory is damaged");
            var entries = new Entry[from.Count(30)];
            for (int i = 0; i < entries.Length; i++)
            {
                var entry = entries[i] = new(from.Text(), (AssetKind)from.Byte(), from.Bool(), from.Int(), from.Int(), from.Int(), from.ULong());
                if (entry.Offset < 0 || entry.Stored < 0 || entry.Length < 0 || (long)entry.Offset + entry.Stored > bytes.Length)
                    throw new InvalidDataException($"{entry.Name} ends too early");
            }
            return new(address, bytes, entries, path);
        }
        catch (InvalidDataException error) { throw new PackageException($"Package {address} is damaged: {error.Message}", error); }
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
    public object Load(string name) => Find(name, entry => AssetCodec.Read(entry.Kind, entry.Name, Unpack(entry), new Parts(this, entry)));

    T Find<T>(string name, Func<Entry, T> read)
    {
        int index = Array.FindIndex(entries, entry => entry.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (index < 0) throw new PackageException($"Package {Address} holds no {name}");
        var entry = entries[index];
        try { return read(entry); }
        catch (Exception error) when (error is InvalidDataException or ArgumentException or OutOfMemoryException)
        {
            Damaged?.Invoke();
            throw new PackageException($"{entry.Name} in package {Address} is damaged: {error.Message}", error);
        }
    }

    /// <summary>A file is opened anew, since an asset must not keep a whole package in memory.</summary>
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
                var package = open();
                return package.Find(entry.Name, found => package.Unpack(found).Slice(start, length).ToArray());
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

    /// <summary>Its bytes, until another one is unpacked on this thread.</summary>
    ReadOnlySpan<byte> Unpack(Entry entry)
    {
        var stored = bytes.AsSpan(entry.Offset, entry.Stored);
        if (Checksum(stored) != entry.Checksum) throw new InvalidDataException("its bytes are damaged");
        if (!entry.Packed) return stored;
        // A directory that promises more than deflate can give is wrong, and must not make us reserve gigabytes.
        if (entry.Length > entry.Stored * 1040L + 64) throw new InvalidDataException("it claims an impossible size");
        var unpacked = Room(entry.Length);
        using var stream = new DeflateStream(new MemoryStream(bytes, entry.Offset, entry.Stored), CompressionMode.Decompress);
        if (stream.ReadAtLeast(unpacked, unpacked.Length, false) != unpacked.Length) throw new InvalidDataException("it ends too early");
        return unpacked;
    }

    /// <summary>The collector takes arrays from the first size on only seldom. Of the second, what is never written to takes no memory.</summary>
    const int Large = 85_000, Usual = 2 << 20;

    [ThreadStatic] static WeakReference<byte[]>? lastRoom;

    /// <summary>Room to unpack into, until the next asset on this thread: whoever reads one copies what he keeps.</summary>
    static Span<byte> Room(int length)
    {
        if (length < Large) return new byte[length];
        if (lastRoom?.TryGetTarget(out var room) != true || room!.Length < length) lastRoom = new(room = GC.AllocateUninitializedArray<byte>(Math.Max(length, Usual)));
        return room.AsSpan(0, length);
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
