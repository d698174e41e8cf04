namespace Realm.Game.Ui.Parts;

/// <summary>Goods side by side, each explained by a tap. What does not fit into the room breaks into lines, then gets smaller.</summary>
public sealed class RewardRow : CommonPart
{
    const float RevealEvery = 0.12f, PopSeconds = 0.2f, Shrink = 0.95f;

    public Alignment align;
    public float gap = 8;

    [Child("grid")] UIGrid grid;

    [OwnState] readonly List<Prize> prizes = [];
    /// <summary>Seconds since the first one began to arrive; null when all stand.</summary>
    [OwnState] float? revealed;
    [OwnState] bool isForgotten;

    public int Count => prizes.Count;

    /// <param name="taken">They have been claimed: shaded and ticked.</param>
    public void Show(IEnumerable<(uint Goods, ulong Count)> rewards, bool taken = false)
    {
        prizes.Clear();
        foreach (var (goods, count) in rewards)
            if (goods != 0 && count != 0) prizes.Add(new(goods, count, taken));
        Arrange();
        Fill();
        Closed();
    }

    void Fill()
    {
        isForgotten = false;
        grid.Fill<PrizeItem, Prize>(prizes);
    }

    /// <summary>While it is hidden for long it only knows what it showed.</summary>
    public void ForgetRows()
    {
        if (Count == 0 || isForgotten) return;
        isForgotten = true;
        grid.ForgetRows();
    }

    protected override void Activated()
    {
        if (isForgotten) Fill();
    }

    /// <summary>Rows of [goods, count], as tables have them; shorter rows are left out.</summary>
    public void Show(IEnumerable<uint[]>? rows, bool taken = false) =>
        Show(from row in rows ?? [] where row is { Length: >= 2 } select (row[0], (ulong)row[1]), taken);

    public void Show(IEnumerable<int[]>? rows, bool taken = false) =>
        Show(from row in rows ?? [] where row is [> 0, > 0, ..] select ((uint)row[0], (ulong)row[1]), taken);

    public void Show(IEnumerable<PKeyValue> pairs, bool taken = false) => Show(pairs.Select(pair => (pair.key, (ulong)pair.val)), taken);

    /// <summary>What is shown arrives one by one.</summary>
    public void Reveal() => Pop(revealed = 0);

    void Arrange()
    {
        float cell = grid.cellWidth, scale = 1;
        int columns, lines;
        for (;; scale *= Shrink)
        {
            columns = Math.Clamp((int)((Room.Width / scale + gap) / cell), 1, Math.Max(1, Count));
            lines = (Count + columns - 1) / columns;
            if (lines <= 1 || (lines * cell - gap) * scale <= Room.Height) break;
        }
        bool centred = align == Alignment.Center;
        (grid.maxPerLine, grid.arrangement) = (columns, centred ? GridArrangement.HorizontalCentered : GridArrangement.Horizontal);
        float x = centred ? Room.Center.X : LeftOf((columns * cell - gap) * scale, align) + (cell - gap) * scale / 2;
        grid.Owner.PlaceLocally(new(x, Room.Center.Y + Math.Max(0, lines - 1) * cell * scale / 2, 0), Quaternion.Identity, new(scale));
    }

    public override void LaidOut()
    {
        base.LaidOut();
        grid.cellWidth = grid.cellHeight += gap;
    }

    protected override void Step()
    {
        if (revealed == null) return;
        revealed += Platform.Clocks.RealDelta;
        if (revealed > Count * RevealEvery + PopSeconds) revealed = null;
        Pop(revealed);
    }

    void Pop(float? seconds)
    {
        for (int i = 0; i < grid.Owner.ChildCount; i++)
        {
            float grown = seconds is { } now ? Math.Clamp((now - i * RevealEvery) / PopSeconds, 0, 1) : 1;
            // A little beyond its size, and back.
            grid.Owner.Children[i].LocalScale = new(grown + 2 * grown * grown * (1 - grown));
        }
    }

    protected override void Closed() => Pop(revealed = null);

    readonly record struct Prize(uint Goods, ulong Count, bool Taken);

    sealed class PrizeItem : UIEntry<Prize>
    {
        [Child("item")]  ItemContainer item;
        [Child("taken")] SceneObject taken;

        protected override void Show()
        {
            item.Show(data.Goods, data.Count);
            taken.Active = data.Taken;
        }
    }
}
