namespace Realm.Engine.Ui;

/// <summary>
/// What a widget is drawn from: quads in its own space, in drawing order, cut into runs of one picture each, and where it stands in the
/// picture. Hidden windows let it go.
/// </summary>
sealed class QuadList
{
    /// <summary>The scale that the shape was made for, and the one that was seen last.</summary>
    public float ShapeScale = 1, SeenScale = 1;
    public int ShapeGeneration;
    public UIPanel? Panel;
    /// <summary>The nearest widget above, in the panel's list.</summary>
    public int AboveIndex;
    public int SeenPlace;
    public float FinalAlpha = 1;
    /// <summary>Where the widget stands in its camera's drawing order.</summary>
    public long DrawAt;

    public QuadVertex[] Corners = [];
    public int Count;
    public int RunCount;
    /// <summary>Most widgets show one picture: the last run needs no list.</summary>
    (Picture? Picture, int End)[] earlier = [];
    Picture? last;

    public (Picture? Picture, int End) Run(int index) => index == RunCount - 1 ? (last, Count) : earlier[index];

    /// <summary>What outgrows its room is drawn here first: nobody knows beforehand how many quads it takes, and an opening window has thousands.</summary>
    static QuadVertex[] draft = new QuadVertex[256];
    bool isDraft;

    public void Clear()
    {
        Count = RunCount = 0;
    }

    /// <summary>All has been added: the list keeps as much room as that takes.</summary>
    public void Settle()
    {
        if (!isDraft) return;
        isDraft = false;
        draft = Corners;
        Corners = Room(Count);
        draft.AsSpan(0, Count).CopyTo(Corners);
    }

    internal static QuadVertex[] Room(int corners) => corners == 0 ? [] : GC.AllocateUninitializedArray<QuadVertex>(corners);

    void Grow()
    {
        if (isDraft || draft.Length <= Corners.Length)
        {
            Array.Resize(ref Corners, Math.Max(4, Corners.Length * 2));
            return;
        }
        isDraft = true;
        Corners.AsSpan(0, Count).CopyTo(draft);
        (Corners, draft) = (draft, []);
    }

    /// <summary>Room for one quad; the caller fills the corners: lower left, upper left, upper right, lower right.</summary>
    public Span<QuadVertex> Add(Picture? picture)
    {
        if (Count + 4 > Corners.Length) Grow();
        if (RunCount == 0 || !ReferenceEquals(last, picture))
        {
            if (RunCount > 0)
            {
                if (RunCount > earlier.Length) Array.Resize(ref earlier, RunCount);
                earlier[RunCount - 1] = (last, Count);
            }
            last = picture;
            RunCount++;
        }
        Count += 4;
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
