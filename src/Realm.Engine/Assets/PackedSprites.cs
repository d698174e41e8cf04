using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Realm.Engine.Assets;

/// <summary>
/// The picture of an atlas as a package brings it. Nobody shows all of it at once, so only its sprites are kept, and as runs: drawn
/// shapes on clear ground then take a quarter of the memory, and are unpacked nearly as fast as they are copied.
/// </summary>
public sealed class PackedSprites : Picture
{
    /// <summary>What the two highest bits of a step say; the others count pixels.</summary>
    const int Clear = 0, OneColour = 1 << 14, AsAbove = 2 << 14, Own = 3 << 14, Most = (1 << 14) - 1;
    /// <summary>A shorter run takes more room than its pixels.</summary>
    const int ShortestRun = 3;

    readonly record struct Place(int X, int Y, int Width, int Height)
    {
        public Place(in SpriteData sprite) : this(sprite.X, sprite.Y, sprite.Width, sprite.Height) { }
    }

    sealed record Runs(ushort[] Steps, uint[] Colours);

    readonly Dictionary<Place, Runs> packed = [];
    /// <summary>Whoever shows the same large sprite shares its picture.</summary>
    readonly Dictionary<Place, WeakReference<PictureData>> apart = [];

    /// <summary>It may run on any thread.</summary>
    /// <param name="pixels">As those of <see cref="PictureData"/>.</param>
    public PackedSprites(int width, int height, ReadOnlySpan<byte> pixels, IEnumerable<SpriteData> sprites) : base(width, height)
    {
        var source = MemoryMarshal.Cast<byte, uint>(pixels);
        var steps = new ArrayBufferWriter<ushort>();
        var colours = new ArrayBufferWriter<uint>();
        uint[] own = [];
        foreach (var sprite in sprites)
        {
            // Several names may mean the same place.
            if (!packed.TryAdd(new(sprite), null!)) continue;
            int count = sprite.Width * sprite.Height;
            if (own.Length < count) own = new uint[count];
            for (int y = 0; y < sprite.Height; y++)
                source.Slice((sprite.Y + y) * width + sprite.X, sprite.Width).CopyTo(own.AsSpan(y * sprite.Width));
            steps.ResetWrittenCount();
            colours.ResetWrittenCount();
            Pack(own.AsSpan(0, count), sprite.Width, steps, colours);
            packed[new(sprite)] = new(steps.WrittenSpan.ToArray(), colours.WrittenSpan.ToArray());
        }
    }

    // Both run over many pixels in few calls: they would never get beyond the slow first compilation.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Pack(ReadOnlySpan<uint> pixels, int width, ArrayBufferWriter<ushort> steps, ArrayBufferWriter<uint> colours)
    {
        int at = 0, done = 0;
        while (at < pixels.Length)
        {
            uint colour = pixels[at];
            int above = at >= width && colour == pixels[at - width] ? pixels[at..].CommonPrefixLength(pixels[(at - width)..]) : 0;
            int alike = at + 1 < pixels.Length && colour == pixels[at + 1] ? pixels[at..].IndexOfAnyExcept(colour) : 1;
            if (alike < 0) alike = pixels.Length - at;
            if (Math.Max(above, alike) < ShortestRun) { at++; continue; }
            SayOwn(pixels[done..at]);
            if (above >= alike) Say(AsAbove, above);
            else if (colour == 0) Say(Clear, alike);
            else
                for (int rest = alike; rest > 0; rest -= Most)
                {
                    Say(OneColour, Math.Min(rest, Most));
                    colours.Write([colour]);
                }
            done = at += Math.Max(above, alike);
        }
        SayOwn(pixels[done..]);

        void SayOwn(ReadOnlySpan<uint> rest)
        {
            Say(Own, rest.Length);
            colours.Write(rest);
        }

        void Say(int kind, int count)
        {
            for (; count > 0; count -= Most) steps.Write([(ushort)(kind | Math.Min(count, Most))]);
        }
    }

    /// <summary>Writes the sprite's pixels one row after the other.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Unpack(in SpriteData sprite, Span<uint> to)
    {
        var (steps, colours) = packed[new(sprite)];
        int at = 0, colour = 0, width = sprite.Width;
        foreach (int step in steps)
        {
            int count = step & Most;
            var run = to.Slice(at, count);
            switch (step & ~Most)
            {
                case Clear: run.Clear(); break;
                case OneColour: run.Fill(colours[colour++]); break;
                case Own:
                    colours.AsSpan(colour, count).CopyTo(run);
                    colour += count;
                    break;
                default:
                    // The row above may itself come from this run.
                    for (int done = 0; done < count; done += width)
                        to.Slice(at + done - width, Math.Min(width, count - done)).CopyTo(run[done..]);
                    break;
            }
            at += count;
        }
    }

    /// <summary>The sprite as a picture of its own.</summary>
    public PictureData Cut(in SpriteData sprite)
    {
        var place = new Place(sprite);
        if (apart.TryGetValue(place, out var known) && known.TryGetTarget(out var picture)) return picture;
        var own = sprite;
        byte[] pixels = Unpack(own);
        picture = new(sprite.Width, sprite.Height, () => Unpack(own), Platform.Renderer.ShowsPictures ? pixels : null) { Name = $"{Name}/{sprite.Name}" };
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
