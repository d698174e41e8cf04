using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Realm.Engine.Assets;

/// <summary>Gives a part of some bytes that lie elsewhere.</summary>
public interface IStoredBytes
{
    /// <exception cref="IOException">They cannot be read any more.</exception>
    void Read(int start, Span<byte> to);
}

sealed class HeldBytes(byte[] bytes) : IStoredBytes
{
    public void Read(int start, Span<byte> to) => bytes.AsSpan(start, to.Length).CopyTo(to);
}

/// <summary>
/// The picture of an atlas. Nobody shows all of it at once, and the card has what was shown: so its sprites stay in their package, each
/// packed by itself, and are unpacked when they are first needed.
/// </summary>
public sealed class PackedSprites : Picture
{
    readonly record struct Place(int X, int Y, int Width, int Height)
    {
        public Place(in SpriteData sprite) : this(sprite.X, sprite.Y, sprite.Width, sprite.Height) { }
    }

    readonly record struct Stored(int Start, int Length);

    readonly Dictionary<Place, Stored> packed = [];
    /// <summary>Whoever shows the same large sprite shares its picture.</summary>
    readonly Dictionary<Place, WeakReference<PictureData>> apart = [];
    readonly IStoredBytes source;

    /// <param name="lengths">Of each sprite's bytes, which follow each other. A place that came before has none.</param>
    public PackedSprites(int width, int height, IEnumerable<SpriteData> sprites, IReadOnlyList<int> lengths, IStoredBytes source) : base(width, height)
    {
        this.source = source;
        int start = 0, number = 0;
        foreach (var sprite in sprites)
        {
            int length = lengths[number++];
            packed.TryAdd(new(sprite), new(start, length));
            start += length;
        }
    }

    /// <summary>It may run on any thread.</summary>
    /// <param name="pixels">As those of <see cref="PictureData"/>.</param>
    public static PackedSprites Of(int width, int height, ReadOnlySpan<byte> pixels, IReadOnlyCollection<SpriteData> sprites)
    {
        var (bytes, lengths) = Pack(width, pixels, sprites);
        return new(width, height, sprites, lengths, new HeldBytes(bytes));
    }

    /// <summary>The bytes of all sprites, one after another, and how many each has.</summary>
    public static (byte[] Bytes, int[] Lengths) Pack(int width, ReadOnlySpan<byte> pixels, IReadOnlyCollection<SpriteData> sprites)
    {
        var source = MemoryMarshal.Cast<byte, uint>(pixels);
        var bytes = new ArrayBufferWriter<byte>();
        var lengths = new List<int>(sprites.Count);
        var known = new HashSet<Place>();
        uint[] own = [];
        foreach (var sprite in sprites)
        {
            int start = bytes.WrittenCount, count = sprite.Width * sprite.Height;
            // Several names may mean the same place.
            if (known.Add(new(sprite)))
            {
                if (own.Length < count) own = new uint[count];
                for (int y = 0; y < sprite.Height; y++)
                    source.Slice((sprite.Y + y) * width + sprite.X, sprite.Width).CopyTo(own.AsSpan(y * sprite.Width));
                PixelCode.Write(own.AsSpan(0, count), sprite.Width, bytes);
            }
            lengths.Add(bytes.WrittenCount - start);
        }
        return (bytes.WrittenSpan.ToArray(), [.. lengths]);
    }

    /// <summary>Writes the sprite's pixels one row after the other.</summary>
    public void Unpack(in SpriteData sprite, Span<uint> to)
    {
        var (start, length) = packed[new(sprite)];
        byte[] bytes = ArrayPool<byte>.Shared.Rent(length);
        to = to[..(sprite.Width * sprite.Height)];
        try
        {
            source.Read(start, bytes.AsSpan(0, length));
            PixelCode.Read(bytes.AsSpan(0, length), sprite.Width, to);
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Log.Error($"Sprite {Name}/{sprite.Name} cannot be read: {error.Message}");
            to.Clear();
        }
        ArrayPool<byte>.Shared.Return(bytes);
    }

    /// <summary>The sprite as a picture of its own.</summary>
    public PictureData Cut(in SpriteData sprite)
    {
        var place = new Place(sprite);
        if (apart.TryGetValue(place, out var known) && known.TryGetTarget(out var picture)) return picture;
        var own = sprite;
        byte[]? pixels = Platform.Renderer.ShowsPictures ? Unpack(own) : null;
        picture = new(sprite.Width, sprite.Height, () => Unpack(own), pixels) { Name = $"{Name}/{sprite.Name}" };
        apart[place] = new(picture);
        return picture;
    }

    byte[] Unpack(in SpriteData sprite)
    {
        var pixels = GC.AllocateUninitializedArray<byte>(sprite.Width * sprite.Height * 4);
        Unpack(sprite, MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()));
        return pixels;
    }
}

/// <summary>
/// Pixels in a seventh of their room, read nearly as fast as they are copied. Each is foretold from its neighbours: as far as that holds,
/// only its length is stored, and otherwise by how much it fails. Written files hold these codes: never change one.
/// </summary>
static class PixelCode
{
    // Runs: a kind and a length up to 15, or 16 and two bytes more.
    const int AsLeft = 0x00, AsAbove = 0x10, Steady = 0x20, LongRun = 15, MostInRun = LongRun + 1 + ushort.MaxValue;
    // Single pixels: small differences without alpha, middling ones, those along an edge, a colour, and all four bytes.
    const int Near = 0x40, Middling = 0x80, Edge = 0xC0, Colour = 0xE0, Whole = 0xF0;

    const uint Low = 0x7F7F7F7F, High = 0x80808080;

    // All four channels at once, each by itself.
    static uint Add(uint a, uint b) => (a & Low) + (b & Low) ^ (a ^ b) & High;
    static uint Subtract(uint a, uint b) => (a | High) - (b & Low) ^ (a ^ ~b) & High;

    /// <summary>Where colours run evenly, a pixel differs from its left neighbour as the two above it differ.</summary>
    static uint Foretell(ReadOnlySpan<uint> pixels, int at, int width) =>
        at == 0 ? 0 : at <= width ? pixels[at - 1] : Add(pixels[at - 1], Subtract(pixels[at - width], pixels[at - width - 1]));

    public static void Write(ReadOnlySpan<uint> pixels, int width, IBufferWriter<byte> to)
    {
        int at = 0;
        while (at < pixels.Length)
        {
            uint left = at == 0 ? 0 : pixels[at - 1];
            int alike = pixels[at] != left ? 0 : pixels[at..].IndexOfAnyExcept(left) is var end and >= 0 ? end : pixels.Length - at;
            int above = at >= width ? pixels[at..].CommonPrefixLength(pixels[(at - width)..]) : 0;
            int steady = 0;
            if (at > width)
                while (at + steady < pixels.Length && pixels[at + steady] == Foretell(pixels, at + steady, width)) steady++;
            int longest = Math.Max(alike, Math.Max(above, steady));
            if (longest == 0)
            {
                WriteOne(pixels[at], Foretell(pixels, at, width), to);
                at++;
                continue;
            }
            int kind = longest == alike ? AsLeft : longest == above ? AsAbove : Steady;
            for (int rest = longest; rest > 0; rest -= MostInRun)
            {
                int length = Math.Min(rest, MostInRun), more = length - LongRun - 1;
                if (more < 0) to.Write<byte>([(byte)(kind | length - 1)]);
                else to.Write<byte>([(byte)(kind | LongRun), (byte)more, (byte)(more >> 8)]);
            }
            at += longest;
        }
    }

    static void WriteOne(uint pixel, uint foretold, IBufferWriter<byte> to)
    {
        uint step = Subtract(pixel, foretold);
        int r = (sbyte)step, g = (sbyte)(step >> 8), b = (sbyte)(step >> 16), a = (sbyte)(step >> 24);
        if (a == 0 && r is >= -2 and <= 1 && g is >= -2 and <= 1 && b is >= -2 and <= 1) to.Write<byte>([(byte)(Near | r + 2 << 4 | g + 2 << 2 | b + 2)]);
        else if (a == 0 && g is >= -32 and <= 31 && Fits(r - g) && Fits(b - g)) to.Write<byte>([(byte)(Middling | g + 32), Halves(r - g, b - g)]);
        else if (Fits(r - a) && Fits(g - a) && Fits(b - a)) to.Write<byte>([(byte)(Edge | (sbyte)(r - a) + 8), (byte)a, Halves(g - a, b - a)]);
        else if (a == 0) to.Write<byte>([Colour, (byte)pixel, (byte)(pixel >> 8), (byte)(pixel >> 16)]);
        else to.Write<byte>([Whole, (byte)pixel, (byte)(pixel >> 8), (byte)(pixel >> 16), (byte)(pixel >> 24)]);

        static bool Fits(int difference) => (sbyte)difference is >= -8 and <= 7;
        static byte Halves(int high, int low) => (byte)((sbyte)high + 8 << 4 | (sbyte)low + 8);
    }

    /// <exception cref="InvalidDataException">The bytes are not those of so many pixels.</exception>
    // It runs over many pixels in few calls: it would never get beyond the slow first compilation.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Read(ReadOnlySpan<byte> from, int width, Span<uint> to)
    {
        try
        {
            int next = 0, at = 0;
            while (at < to.Length)
            {
                int code = from[next++];
                if (code < Near)
                {
                    int count = (code & LongRun) + 1;
                    if (count > LongRun)
                    {
                        count += from[next] | from[next + 1] << 8;
                        next += 2;
                    }
                    var run = to.Slice(at, count);
                    switch (code & ~LongRun)
                    {
                        case AsLeft: run.Fill(at == 0 ? 0 : to[at - 1]); break;
                        case AsAbove:
                            // The row above may itself come from this run.
                            for (int done = 0; done < count; done += width)
                                to.Slice(at + done - width, Math.Min(width, count - done)).CopyTo(run[done..]);
                            break;
                        case Steady:
                            uint left = to[at - 1], corner = to[at - width - 1];
                            var above = to.Slice(at - width, count);
                            for (int i = 0; i < run.Length; i++)
                            {
                                uint upper = above[i];
                                run[i] = left = Add(left, Subtract(upper, corner));
                                corner = upper;
                            }
                            break;
                        default: throw new InvalidDataException($"the code {code} is unknown");
                    }
                    at += count;
                    continue;
                }
                uint pixel = Foretell(to, at, width);
                if (code < Middling) pixel = Add(pixel, Subtract((uint)(code >> 4 & 3 | (code >> 2 & 3) << 8 | (code & 3) << 16), 0x020202));
                else if (code < Edge)
                {
                    int g = (code & 63) - 32, halves = from[next++];
                    pixel = Add(pixel, (uint)((byte)(g + (halves >> 4) - 8) | (byte)g << 8 | (byte)(g + (halves & 15) - 8) << 16));
                }
                else if (code < Colour)
                {
                    int a = from[next++], halves = from[next++];
                    pixel = Add(pixel, (uint)((byte)(a + (code & 15) - 8) | (byte)(a + (halves >> 4) - 8) << 8 | (byte)(a + (halves & 15) - 8) << 16 | a << 24));
                }
                else
                {
                    pixel = (code < Whole ? pixel & 0xFF000000 : (uint)from[next + 3] << 24) | from[next] | (uint)from[next + 1] << 8 | (uint)from[next + 2] << 16;
                    next += code < Whole ? 3 : 4;
                }
                to[at++] = pixel;
            }
            if (next != from.Length) throw new InvalidDataException("there are more bytes than pixels");
        }
        catch (Exception fault) when (fault is IndexOutOfRangeException or ArgumentException) { throw new InvalidDataException("it is cut or damaged", fault); }
    }
}
