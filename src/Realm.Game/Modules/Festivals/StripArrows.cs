namespace Realm.Game.Modules.Festivals;

/// <summary>The arrows at the ends of a strip of cells. Each shows while there is more on its side, and brings one cell more.</summary>
public sealed class StripArrows
{
    const int Spring = 8;
    const float NearStart = 5, NearEnd = 10;

    readonly UIScrollView strip;
    readonly UIGrid grid;
    readonly Button toStart, toEnd;

    public StripArrows(UIScrollView strip, UIGrid grid, Button toStart, Button toEnd)
    {
        (this.strip, this.grid, this.toStart, this.toEnd) = (strip, grid, toStart, toEnd);
        strip.onDragProgress += Show;
        toStart.onClick = _ => MoveTo(X + grid.cellWidth);
        toEnd.onClick = _ => MoveTo(X - grid.cellWidth);
    }

    float X => strip.Owner.LocalPosition.X;
    float Hidden => Math.Max(0, grid.Owner.Children.Count(static cell => cell.Active) * grid.cellWidth - strip.panel.GetViewSize().X);

    /// <summary>Where the strip rests when its first cell is seen, and when its last one is. One that is centred rests between them.</summary>
    (float Start, float End) Ends => grid.arrangement == GridArrangement.HorizontalCentered ? (Hidden / 2, -Hidden / 2) : (0, -Hidden);

    public void MoveTo(float x) => strip._MoveTo(new(Math.Clamp(x, Ends.End, Ends.Start), 0, 0), Spring);

    /// <summary>After the strip was filled. It shows by itself whenever the strip moves.</summary>
    public void Show()
    {
        toStart.Owner.Active = X < Ends.Start - NearStart;
        toEnd.Owner.Active = X > Ends.End + NearEnd;
    }
}
