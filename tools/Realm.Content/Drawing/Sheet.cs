/*
 * Collects sprites as drawing actions and lays them out in one bitmap. Add, Replace and Rename
 * only record; Pack sorts the sprites, gives them places and then runs their actions. Whatever an
 * action uses, such as the bitmap given to Replace, must therefore live until Pack has run. Sizes
 * and borders are given in units and turned into pixels by pixelsPerUnit, except for an artist's
 * picture, whose size is already in pixels.
 */
using SkiaSharp;

namespace Realm.Content.Drawing;

/// <summary>Draws sprites, two pixels for each unit of the interface, and packs them into one atlas.</summary>
sealed class Sheet(string name, float pixelsPerUnit = 2)
{
    /// <summary>
    /// Empty pixels between neighbours and along the edges, so that smoothed sampling at a sprite's
    /// border does not pick up the next sprite.
    /// </summary>
    const int Gap = 2;
    readonly List<(string Name, int Width, int Height, Borders Borders, Action<SKCanvas> Draw)> sprites = [];

    /// <summary>
    /// Measures in units, turned into pixels by Pack. A single number sets all four sides; a pair
    /// (6, 3) sets left and right to 6, top and bottom to 3.
    /// </summary>
    public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
    {
        public static implicit operator Borders(float all) => new(all, all, all, all);
        public static implicit operator Borders((float X, float Y) sides) => new(sides.X, sides.Y, sides.X, sides.Y);
    }

    readonly List<(string Name, string Sprite)> names = [];

    public bool Has(string sprite) => sprites.Any(known => known.Name == sprite);

    /// <summary>A sprite of a size in units; the borders stay unstretched.</summary>
    public void Add(string sprite, float width, float height, Borders borders, Action<SKCanvas> draw) =>
        sprites.Add((sprite, (int)MathF.Ceiling(width * pixelsPerUnit), (int)MathF.Ceiling(height * pixelsPerUnit), borders, canvas =>
        {
            canvas.Scale(pixelsPerUnit);
            draw(canvas);
        }));

    /// <summary>A sprite that an artist drew, pixel by pixel; it replaces one of the same name and keeps its borders.</summary>
    public void Replace(string sprite, SKBitmap picture)
    {
        // The borders must be read before the old sprite is removed; a sprite with a new name gets
        // borders of zero.
        int index = sprites.FindIndex(known => known.Name == sprite);
        var borders = index < 0 ? default : sprites[index].Borders;
        if (index >= 0) sprites.RemoveAt(index);
        sprites.Add((sprite, picture.Width, picture.Height, borders, canvas => canvas.DrawBitmap(picture, 0, 0, new SKSamplingOptions())));
    }

    /// <summary>Lets a sprite be found under a second name as well.</summary>
    public bool Rename(string sprite, string name)
    {
        // Refuses an unknown sprite and a name already taken by a sprite or a second name. A
        // second name cannot itself be given another, as Has knows only sprites.
        if (!Has(sprite) || Has(name) || names.Any(known => known.Name == name)) return false;
        names.Add((name, sprite));
        return true;
    }

    public AtlasData Pack()
    {
        // Rows of falling height; widths up to 2048 suit every card.
        var order = sprites.OrderByDescending(sprite => sprite.Height).ThenBy(sprite => sprite.Name, StringComparer.Ordinal).ToList();
        long area = order.Sum(sprite => (long)(sprite.Width + Gap) * (sprite.Height + Gap));
        // The total area, gaps included, picks the width: 100 sprites of 64 by 64 take 66 * 66 *
        // 100 = 435600 pixels, so 1024. A sprite too wide for that widens the sheet, and an empty
        // sheet still has a width.
        int width = Math.Max(
            order.Select(sprite => sprite.Width + 2 * Gap).DefaultIfEmpty(4).Max(),
            area > 700_000 ? 2048 : area > 180_000 ? 1024 : 512);
        var places = new List<SpriteData>();
        int x = Gap, y = Gap, row = 0;
        foreach (var sprite in order)
        {
            // Starts a new row below the highest sprite of the last one when this sprite and its
            // gap no longer fit.
            if (x + sprite.Width + Gap > width) (x, y, row) = (Gap, y + row + Gap, 0);
            var b = sprite.Borders;
            places.Add(new(sprite.Name, x, y, sprite.Width, sprite.Height, Pixels(b.Left), Pixels(b.Top), Pixels(b.Right), Pixels(b.Bottom)));
            x += sprite.Width + Gap;
            row = Math.Max(row, sprite.Height);
        }
        // Second names share the place of their sprite. They are appended after it, so places
        // still matches order index by index for the drawing below.
        var all = places.Concat(names.Select(name => places.Find(place => place.Name == name.Sprite) with { Name = name.Name })).ToList();
        // The height is rounded up to a multiple of 4: 33 becomes 36.
        using var bitmap = new SKBitmap(new SKImageInfo(width, Math.Max(4, (y + row + Gap + 3) / 4 * 4), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
            for (int i = 0; i < order.Count; i++)
            {
                canvas.Save();
                // The clip is set in atlas pixels before the origin moves, and keeps a drawing
                // from spilling over its neighbours. Restore undoes it together with the action's
                // own scaling.
                canvas.ClipRect(SKRect.Create(places[i].X, places[i].Y, places[i].Width, places[i].Height));
                canvas.Translate(places[i].X, places[i].Y);
                order[i].Draw(canvas);
                canvas.Restore();
            }
        return new(name, ToPicture(bitmap, name), all) { PixelsPerUnit = pixelsPerUnit };
    }

    int Pixels(float units) => (int)MathF.Round(units * pixelsPerUnit);

    public static byte[] ToPng(SKBitmap bitmap)
    {
        using var encoded = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return encoded.ToArray();
    }

    /// <summary>
    /// Copies the pixels, so the picture outlives the bitmap.
    /// </summary>
    public static PictureData ToPicture(SKBitmap bitmap, string name, bool repeat = false) =>
        new(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan().ToArray()) { Name = name, Repeat = repeat };
}
