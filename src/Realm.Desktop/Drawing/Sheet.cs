namespace Realm.Desktop.Drawing;

/// <summary>A large texture that many pictures share, so that what shows them can be drawn in one call.</summary>
sealed class Sheet
{
    readonly int size;
    readonly List<(int X, int Y, int Width, int Height)> free = [];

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
        FreeAllBut([]);
    }

    public uint Texture { get; }
    public int Size => size;

    /// <summary>A white spot for what has no picture.</summary>
    public TexturePlace White { get; }

    /// <summary>Everything is free again, except for these pictures.</summary>
    public void FreeAllBut(IEnumerable<(int X, int Y, int Width, int Height)> kept)
    {
        free.Clear();
        free.Add((0, 0, size, size));
        // The white spot lies in the first corner.
        Take(0, 0, 4, 4);
        foreach (var (x, y, width, height) in kept) Take(x - 1, y - 1, width + 2, height + 2);
    }

    void Take(int x, int y, int width, int height)
    {
        for (int i = free.Count - 1; i >= 0; i--)
        {
            var room = free[i];
            int left = x - room.X, below = y - room.Y, right = room.Width - left - width, above = room.Height - below - height;
            if (Math.Max(left, right) >= room.Width || Math.Max(below, above) >= room.Height) continue;
            free.RemoveAt(i);
            // Sceneries are wide.
            if (below > 0) free.Add((room.X, room.Y, room.Width, below));
            if (above > 0) free.Add((room.X, y + height, room.Width, above));
            int from = Math.Max(room.Y, y), high = Math.Min(room.Y + room.Height, y + height) - from;
            if (left > 0) free.Add((room.X, from, left, high));
            if (right > 0) free.Add((x + width, from, right, high));
        }
    }

    /// <summary>Finds room for a picture with a border of one pixel, where it fits most tightly.</summary>
    public bool Place(int width, int height, out int x, out int y)
    {
        (width, height) = (width + 2, height + 2);
        int best = -1, least = int.MaxValue;
        for (int i = 0; i < free.Count; i++)
        {
            int spare = Math.Min(free[i].Width - width, free[i].Height - height);
            if (free[i].Width >= width && free[i].Height >= height && spare < least) (best, least) = (i, spare);
        }
        (x, y) = (0, 0);
        if (best < 0) return false;
        var room = free[best];
        free.RemoveAt(best);
        (x, y) = (room.X + 1, room.Y + 1);
        // What is left is cut so that the larger piece stays as large as possible.
        int right = room.Width - width, above = room.Height - height;
        bool tall = right > above;
        if (right > 0) free.Add((room.X + width, room.Y, right, tall ? room.Height : height));
        if (above > 0) free.Add((room.X, room.Y + height, tall ? width : room.Width, above));
        return true;
    }
}
