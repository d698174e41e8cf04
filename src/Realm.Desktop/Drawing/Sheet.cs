namespace Realm.Desktop.Drawing;

/// <summary>A large texture that many pictures share, so that what shows them can be drawn in one call.</summary>
sealed class Sheet
{
    readonly int size;
    readonly List<(int Y, int Height, int Used)> shelves = [];
    int top;

    public Sheet(int size)
    {
        this.size = size;
        Texture = Gl.NewTexture();
        Gl.BindTexture(Texture);
        // The filter comes first: it tells the driver to make no room for smaller sizes.
        Gl.TexParameter(Gl.MinFilter, Gl.Linear);
        Gl.TexImage<byte>(Gl.Rgba8, size, size, Gl.UnsignedByte, []);
        Gl.TexParameter(Gl.MagFilter, Gl.Linear);
        Gl.TexParameter(Gl.WrapS, Gl.ClampToEdge);
        Gl.TexParameter(Gl.WrapT, Gl.ClampToEdge);
        Span<byte> white = stackalloc byte[4 * 4 * 4];
        white.Fill(255);
        Gl.TexSubImage<byte>(0, 0, 4, 4, Gl.UnsignedByte, white);
        White = new(Texture, Vector2.Zero, new(2f / size), false, false);
        Empty();
    }

    public uint Texture { get; }

    /// <summary>A white spot for what has no picture.</summary>
    public TexturePlace White { get; }

    /// <summary>Grows when the sheet is emptied: places given before are no longer valid.</summary>
    public int Age { get; private set; }

    public void Empty()
    {
        Age++;
        shelves.Clear();
        top = 5;
    }

    /// <summary>Finds room for a picture with a border of one pixel, on the shelf whose height fits best.</summary>
    public bool Place(int width, int height, out int x, out int y)
    {
        (width, height) = (width + 2, height + 2);
        int best = -1;
        for (int i = 0; i < shelves.Count; i++)
            if (shelves[i].Height >= height && size - shelves[i].Used >= width && (best < 0 || shelves[i].Height < shelves[best].Height)) best = i;
        if (best < 0 || shelves[best].Height > height * 3 / 2 && top + height <= size)
        {
            (x, y) = (0, 0);
            if (top + height > size || width > size) return false;
            shelves.Add((top, height, 0));
            top += height;
            best = shelves.Count - 1;
        }
        var shelf = shelves[best];
        (x, y) = (shelf.Used + 1, shelf.Y + 1);
        shelves[best] = shelf with { Used = shelf.Used + width };
        return true;
    }
}
