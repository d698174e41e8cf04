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
