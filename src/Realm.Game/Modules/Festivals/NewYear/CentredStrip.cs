namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>A row of cells around the middle of its view. One that is too long for it can be moved, and begins with its first cell.</summary>
sealed class CentredStrip(UIScrollView view, UIGrid grid)
{
    const int Strength = 8;

    int count;

    float Overhang => count * grid.cellWidth - view.panel.GetViewSize().X;
    public bool CanMove => Overhang > 0;
    public float MinX => -Overhang / 2;
    public float MaxX => Overhang / 2;

    public void Fill<E, T>(IReadOnlyList<T> data) where E : UIEntry<T>, new()
    {
        count = data.Count;
        (grid.arrangement, grid.maxPerLine) = (GridArrangement.HorizontalCentered, Math.Max(1, count));
        grid.Owner.LocalPosition = Vector3.Zero;
        grid.Fill<E, T>(data);
    }

    public void Reset() => view._Reset_(Vector3.Zero);

    public void MoveTo(float x) => view._MoveTo(new(x, 0, 0), Strength);
}
