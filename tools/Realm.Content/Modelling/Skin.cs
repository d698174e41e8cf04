using Realm.Content.Drawing;
using SkiaSharp;

namespace Realm.Content.Modelling;

/// <summary>
/// A model's picture: a drawing above, and below it fields of plain colour. A model made again with other colours gives
/// the same layout, so that its picture alone can be exchanged.
/// </summary>
sealed class Skin
{
    const int Cell = 16;
    readonly int side;
    readonly Action<SKCanvas>? drawing;
    readonly List<SKColor> colors = [];

    /// <param name="drawing">Draws into a square of side 1 with y downward; none for a model of plain colours.</param>
    public Skin(Action<SKCanvas>? drawing = null, int size = 256)
    {
        this.drawing = drawing;
        side = drawing == null ? 128 : size;
    }

    /// <summary>The place of a colour. Each call takes a field of its own.</summary>
    public Vector2 Color(uint rgb) => Color(Drawing.Paint.Rgb(rgb));

    public Vector2 Color(SKColor color)
    {
        int index = colors.Count;
        colors.Add(color);
        int columns = side / Cell;
        if (index >= columns * (drawing == null ? columns : 2)) throw new InvalidOperationException("the skin has no room for another colour");
        return new((index % columns + 0.5f) * Cell / side, (index / columns + 0.5f) * Cell / side);
    }

    /// <summary>The place of a point of the drawing, both from 0 to 1, y upward.</summary>
    public Vector2 At(float x, float y) => new(Math.Clamp(x, 0.01f, 0.99f), 2f * Cell / side + Math.Clamp(y, 0.01f, 0.99f) * (1 - 2f * Cell / side));

    public PictureData ToPicture(string name)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        if (drawing != null)
        {
            canvas.Save();
            canvas.Scale(side, side - 2 * Cell);
            drawing(canvas);
            canvas.Restore();
        }
        int columns = side / Cell;
        for (int i = 0; i < colors.Count; i++)
        {
            using var paint = new SKPaint { Color = colors[i] };
            canvas.DrawRect(i % columns * Cell, side - (i / columns + 1) * Cell, Cell, Cell, paint);
        }
        return Sheet.ToPicture(bitmap, name);
    }
}
