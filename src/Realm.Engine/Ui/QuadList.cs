namespace Realm.Engine.Ui;

/// <summary>Quads of a widget in its own space, in drawing order, cut into runs of one picture each.</summary>
sealed class QuadList
{
    public QuadVertex[] Corners = [];
    public int Count;
    public (Picture? Picture, int End)[] Runs = [];
    public int RunCount;

    public void Clear()
    {
        Count = RunCount = 0;
    }

    /// <summary>Room for one quad; the caller fills the corners: lower left, upper left, upper right, lower right.</summary>
    public Span<QuadVertex> Add(Picture? picture)
    {
        if (Count + 4 > Corners.Length) Array.Resize(ref Corners, Math.Max(4, Corners.Length * 2));
        if (RunCount == 0 || !ReferenceEquals(Runs[RunCount - 1].Picture, picture))
        {
            if (RunCount == Runs.Length) Array.Resize(ref Runs, RunCount + 1);
            Runs[RunCount++] = (picture, Count);
        }
        Runs[RunCount - 1].End = Count += 4;
        return Corners.AsSpan(Count - 4, 4);
    }

    public void Add(Picture? picture, float left, float bottom, float right, float top, float u0, float v0, float u1, float v1, Color32 low, Color32 high, byte grey = 0)
    {
        var corners = Add(picture);
        corners[0] = new(new(left, bottom, 0), new(u0, v0), low, grey);
        corners[1] = new(new(left, top, 0), new(u0, v1), high, grey);
        corners[2] = new(new(right, top, 0), new(u1, v1), high, grey);
        corners[3] = new(new(right, bottom, 0), new(u1, v0), low, grey);
    }
}

static class Colors
{
    /// <summary>Colour multiplied by its alpha, as the renderer wants it.</summary>
    public static Color32 Premultiplied(this Color32 color)
    {
        int a = color.A;
        return a == 255 ? color : new((byte)(color.R * a / 255), (byte)(color.G * a / 255), (byte)(color.B * a / 255), color.A);
    }

    public static Color32 Times(this Color32 a, Color32 b) =>
        b == Color32.White ? a : new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));

    public static Color32 Mix(Color32 a, Color32 b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(Channel(a.R, b.R, t), Channel(a.G, b.G, t), Channel(a.B, b.B, t), Channel(a.A, b.A, t));

        static byte Channel(byte a, byte b, float t) => (byte)(a + (b - a) * t + 0.5f);
    }
}
