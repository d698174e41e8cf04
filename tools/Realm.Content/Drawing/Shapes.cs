using Material.Icons;
using SkiaSharp;

namespace Realm.Content.Drawing;

/// <summary>The vector shapes that icons name.</summary>
static class Shapes
{
    /// <summary>Shapes that the collection lacks, in a square of 24. Holes run against the clock.</summary>
    static readonly Dictionary<string, string> own = new(StringComparer.OrdinalIgnoreCase)
    {
        ["KnightHelmet"] = "M12 2C17 2 20 5.8 20 10.5V17L15.5 21.5H8.5L4 17V10.5C4 5.8 7 2 12 2ZM7 10.5V13H10.8V19H13.2V13H17V10.5Z",
        ["Boot"] = "M6 2.5H14V5.5H6ZM6.8 6.3H13.2V12.2C13.2 13.8 15 14.2 17.4 14.8C19.7 15.4 21 16.4 21 18.4H6.8ZM6.8 19.3H21V21.5H6.8Z",
        ["Gauntlet"] =
            "M6 2.5H16V7.6H6ZM6.6 8.6H15.4L17 13.2C17.6 12.4 18.8 12.3 19.5 13C20.2 13.7 20.2 14.7 19.6 15.5L16.2 20"
            + "C15.4 21 14.4 21.5 13.2 21.5H9.8C7.8 21.5 6.6 20.2 6.6 18.4Z",
        ["Belt"] = "M1.5 9H8V15H1.5ZM16 9H22.5V15H16ZM9 7H15V17H9ZM10.9 9.2V14.8H13.1V9.2Z",
    };

    /// <summary>A shape scaled into a square around a point; nothing when no shape has the name.</summary>
    public static SKPath? Find(string name, float x, float y, float size)
    {
        if (!own.TryGetValue(name, out string? data))
        {
            if (!Enum.TryParse<MaterialIconKind>(name, true, out var kind) || int.TryParse(name, out _)) return null;
            data = MaterialIconDataProvider.GetData(kind);
        }
        var path = Paint.Shape(data);
        path.Transform(SKMatrix.CreateScale(size / 24, size / 24).PostConcat(SKMatrix.CreateTranslation(x - size / 2, y - size / 2)));
        return path;
    }

    public static SKPath Get(string name, float x, float y, float size) =>
        Find(name, x, y, size) ?? throw new ArgumentException($"there is no shape {name}");

    /// <summary>Light at the top, running into its colour, with a small soft shadow.</summary>
    public static void DrawIcon(SKCanvas canvas, SKPath path, SKColor color)
    {
        var box = path.Bounds;
        float unit = Math.Max(box.Width, box.Height) / 40;
        canvas.Save();
        canvas.Translate(0, 1.6f * unit);
        canvas.Path(path, Paint.Fill(SKColors.Black.WithAlpha(110)).Soft(1.2f * unit));
        canvas.Restore();
        canvas.Path(path, Paint.Fill(Paint.Down(box.Top, box.Bottom, color.Lighter(0.78f), color.Lighter(0.42f), color)));
    }
}
