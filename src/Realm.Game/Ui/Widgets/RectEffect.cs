namespace Realm.Game.Ui.Widgets;

/// <summary>Runs its object clockwise around a rectangle whose middle is the origin of its parent.</summary>
public sealed class RectEffect : Component
{
    const int NotStarted = 0, Top = 1, Bottom = 2, Right = 3, Left = 4;

    public int width = 100, height = 50;
    /// <summary>Units a second.</summary>
    public float speed = 1;

    /// <summary>The side that it travels along.</summary>
    [OwnState] int direct = NotStarted;

    /// <summary>It goes on from where it is.</summary>
    public void UpdateRect(int w, int h, float speed) => (width, height, this.speed) = (w, h, speed);

    protected override void Step()
    {
        float right = width / 2f, top = height / 2f, way = Platform.Clocks.Delta * speed;
        var (x, y) = (Owner.LocalPosition.X, Owner.LocalPosition.Y);
        if (direct == NotStarted)
        {
            (x, y, direct) = (0, top, Top);
            Owner.SetDown();
        }
        switch (direct)
        {
            case Top when (x += way) >= right: (x, direct) = (right, Right); break;
            case Right when (y -= way) <= -top: (y, direct) = (-top, Bottom); break;
            case Bottom when (x -= way) <= -right: (x, direct) = (-right, Left); break;
            case Left when (y += way) >= top: (y, direct) = (top, Top); break;
        }
        Owner.LocalPosition = new(x, y, 0);
    }
}
