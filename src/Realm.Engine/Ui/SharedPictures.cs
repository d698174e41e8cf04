using System.Diagnostics.CodeAnalysis;

namespace Realm.Engine.Ui;

/// <summary>A part of a shared picture, in pixels, and its corners as texture coordinates. Thousands of glyphs have one.</summary>
readonly record struct PictureSlot(Picture Picture, ushort X, ushort Y, ushort Width, ushort Height)
{
    public float Left => X * SharedPictures.Pixel;
    public float Bottom => Y * SharedPictures.Pixel;
    public float Right => (X + Width) * SharedPictures.Pixel;
    public float Top => (Y + Height) * SharedPictures.Pixel;
}

/// <summary>
/// Glyphs, box corners and small sprites, gathered on a few large pictures when they are first shown. So a whole window
/// is one draw, in whatever order its parts stand on each other.
/// </summary>
static class SharedPictures
{
    /// <summary>With the renderer's own borders, four of them fill a large texture.</summary>
    const int Size = 2040;
    /// <summary>As a texture coordinate.</summary>
    public const float Pixel = 1f / Size;

    sealed class Page
    {
        public readonly PiecedPicture Picture = new(Size, Size) { Name = "interface" };
        public readonly List<(int Y, int Height, int X)> Shelves = [];
        public int Bottom;

        public void Clear()
        {
            Picture.Release();
            Shelves.Clear();
            Bottom = 0;
        }
    }

    static readonly List<Page> pages = [];

    /// <summary>
    /// Emptied ones, for the next use. A window that is drawn to another size throws everything away in each frame, and the card keeps
    /// a page for as long as it exists.
    /// </summary>
    static readonly Stack<Page> spare = new();

    /// <summary>So many pictures may gather. A screen that needs more at once gets them, or it would be drawn anew in every frame.</summary>
    static int most = 3;
    static int clearedAt = -1000;

    /// <summary>Grows when everything was thrown away; who keeps slots compares it and asks again.</summary>
    public static int Generation { get; private set; }

    /// <summary>A plain white part, so that lines and areas need no picture of their own.</summary>
    public static PictureSlot White
    {
        get
        {
            if (whiteGeneration == Generation && white.Picture != null) return white;
            whiteGeneration = Generation;
            Span<byte> mask = stackalloc byte[16];
            mask.Fill(255);
            var slot = AddMask(mask, 4, 4);
            // The point in its middle.
            return white = new(slot.Picture, (ushort)(slot.X + 2), (ushort)(slot.Y + 2), 0, 0);
        }
    }
    static PictureSlot white;
    static int whiteGeneration;

    /// <summary>Throws everything away: the window has a new size, or too much has gathered.</summary>
    public static void Clear()
    {
        foreach (var page in pages)
        {
            page.Clear();
            spare.Push(page);
        }
        pages.Clear();
        Generation++;
    }

    /// <summary>Another renderer has nothing of what is here.</summary>
    public static void FollowRenderer()
    {
        if (!Platform.Renderer.ShowsPictures || Platform.Renderer == renderer) return;
        renderer = Platform.Renderer;
        Clear();
    }
    static IRenderer? renderer;

    /// <summary>Asked once a frame, so that nothing disappears while a frame is being made.</summary>
    public static void Trim()
    {
        if (pages.Count <= most) return;
        int now = Platform.Clocks.FrameCount;
        if (now >= clearedAt && now - clearedAt < 300) most = pages.Count;
        clearedAt = now;
        Clear();
    }

    /// <summary>Copies pixels (RGBA, multiplied by alpha, top row first) to a free place, their edge repeated once around them.</summary>
    public static PictureSlot Add(ReadOnlySpan<uint> pixels, int width, int height)
    {
        uint[] piece = PixelRoom.Rent((width + 2) * (height + 2));
        for (int row = -1; row <= height; row++)
        {
            var source = pixels.Slice((height - 1 - Math.Clamp(row, 0, height - 1)) * width, width);
            var line = piece.AsSpan((row + 1) * (width + 2), width + 2);
            source.CopyTo(line[1..]);
            (line[0], line[^1]) = (source[0], source[^1]);
        }
        return Place(piece, width, height);
    }

    /// <summary>The same for plain coverage, which becomes white; a clear edge stands around it.</summary>
    public static PictureSlot AddMask(ReadOnlySpan<byte> mask, int width, int height)
    {
        uint[] piece = PixelRoom.Rent((width + 2) * (height + 2));
        piece.AsSpan(0, (width + 2) * (height + 2)).Clear();
        for (int row = 0; row < height; row++)
        {
            var line = piece.AsSpan((row + 1) * (width + 2) + 1, width);
            var source = mask.Slice((height - 1 - row) * width, width);
            for (int i = 0; i < width; i++) line[i] = source[i] * 0x01010101u;
        }
        return Place(piece, width, height);
    }

    static PictureSlot Place(uint[] piece, int width, int height)
    {
        var (page, x, y) = Place(width + 2, height + 2);
        page.Picture.Add(x, y, width + 2, height + 2, piece);
        return new(page.Picture, (ushort)(x + 1), (ushort)(y + 1), (ushort)width, (ushort)height);
    }

    static (Page, int X, int Y) Place(int width, int height)
    {
        if (width > Size || height > Size) throw new ArgumentException($"{width} x {height} pixels do not fit on a shared picture");
        for (int p = pages.Count - 1; p >= 0; p--)
            if (TryPlace(pages[p], width, height) is { } found) return (pages[p], found.X, found.Y);
        pages.Add(spare.TryPop(out var emptied) ? emptied : new());
        var place = TryPlace(pages[^1], width, height)!.Value;
        return (pages[^1], place.X, place.Y);
    }

    static (int X, int Y)? TryPlace(Page page, int width, int height)
    {
        int best = -1;
        for (int i = 0; i < page.Shelves.Count; i++)
        {
            var shelf = page.Shelves[i];
            if (shelf.Height < height || shelf.Height > height + height / 4 + 2 || shelf.X + width > Size) continue;
            if (best < 0 || shelf.Height < page.Shelves[best].Height) best = i;
        }
        if (best < 0)
        {
            if (page.Bottom + height > Size) return null;
            best = page.Shelves.Count;
            page.Shelves.Add((page.Bottom, height, 0));
            page.Bottom += height;
        }
        var (y, tall, x) = page.Shelves[best];
        page.Shelves[best] = (y, tall, x + width);
        return (x, y);
    }
}

/// <summary>Remembers what lies where on the shared pictures, until those are emptied.</summary>
sealed class SharedPictureCache<K, V> where K : notnull
{
    readonly Dictionary<K, V> known = [];
    int generation;

    public bool TryGet(K key, [MaybeNullWhen(false)] out V value)
    {
        if (generation != SharedPictures.Generation)
        {
            known.Clear();
            known.TrimExcess();
            generation = SharedPictures.Generation;
        }
        return known.TryGetValue(key, out value);
    }

    public V Add(K key, V value) => known[key] = value;
}
