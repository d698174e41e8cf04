using Realm.Engine.Motion;

namespace Realm.Game.Combat.Visual;

/// <summary>Moves the picture of the model or sprite on its object.</summary>
public abstract class TextureAnimation : Component
{
    protected static float Seconds => (float)Platform.Clocks.Game;

    /// <param name="scale">The part of the picture that fills the surface; as it is, if left out.</param>
    protected void Shift(float x, float y, Vector2? scale = null)
    {
        if (Owner.Get<IShiftsPicture>() is not { } surface) return;
        surface.PictureShift = new(scale ?? surface.PictureShift.AsVector2(), x, y);
    }

    protected static Vector2 Cell(float countX, float countY) => new(1 / Math.Max(1, countX), 1 / Math.Max(1, countY));
}

/// <summary>Steps through the cells of a picture row by row, or scrolls it by so much in each frame.</summary>
public sealed class UVAnimCtrl : TextureAnimation
{
    public bool loop = true;
    /// <summary>Cells a second.</summary>
    public float scrollSpeed = 5;
    public float countX = 4, countY = 4;
    public float offsetX, offsetY;
    /// <summary>It scrolls, by <see cref="ox"/> and <see cref="oy"/>.</summary>
    public bool isOffset;
    public float ox, oy;

    [OwnState] float _frame, stepx, stepy;

    Vector2 singleTextureSize => Cell(countX, countY);

    public bool isEnable
    {
        get;
        set
        {
            field = value;
            if (value) Enabled = true;
        }
    } = true;

    protected override void Started() => Shift(offsetX, offsetY, singleTextureSize);

    protected override void Step()
    {
        if (isEnable) UpdateFrame();
        else Enabled = false;
    }

    public void UpdateFrame()
    {
        if (isOffset ? Scroll() : Flip()) Shift(offsetX, offsetY, singleTextureSize);
    }

    bool Scroll()
    {
        if (loop) (offsetX, offsetY) = (Wrap(offsetX), Wrap(offsetY));
        else if (MathF.Abs(offsetX) > 1 || MathF.Abs(offsetY) > 1) return false;
        (offsetX, offsetY) = (offsetX + ox, offsetY + oy);
        return true;

        static float Wrap(float offset) => offset < -1 ? offset + 1 : offset > 1 ? offset - 1 : offset;
    }

    bool Flip()
    {
        if (stepy >= countY && !loop) return false;
        if (stepy >= countY) stepy = 0;
        _frame += Platform.Clocks.Delta;
        stepx = MathF.Floor(_frame * scrollSpeed);
        if (stepx >= countX) (stepy, _frame) = (stepy + 1, 0);
        (offsetX, offsetY) = (stepx * singleTextureSize.X, stepy * singleTextureSize.Y);
        return true;
    }
}

/// <summary>Steps through the cells of a picture by the game's clock.</summary>
public sealed class UVdh : TextureAnimation
{
    public int scrollSpeed = 5, countX = 4, countY = 4;

    protected override void Step()
    {
        var (cell, singleTexSize) = ((int)(Seconds * scrollSpeed), Cell(countX, countY));
        Shift(cell * singleTexSize.X, -(cell / Math.Max(1, countX)) * singleTexSize.Y, singleTexSize);
    }
}

/// <summary>Scrolls a picture sideways, by so many of its widths a second.</summary>
public sealed class uv_l_r : TextureAnimation
{
    public float scrollSpeed;

    protected override void Step() => Shift(-Seconds * scrollSpeed, 0);
}

/// <summary>Scrolls a picture up or down, by so many of its heights a second.</summary>
public sealed class uv_u_d : TextureAnimation
{
    public float scrollSpeed;

    protected override void Step() => Shift(0, -Seconds * scrollSpeed);
}
