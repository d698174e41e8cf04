using Material.Icons;
using SkiaSharp;

namespace Realm.Content.Drawing;

/// <summary>The vector shapes that icons name.</summary>
static class Shapes
{
    /// <summary>A shape scaled into a square around a point; nothing when no shape has the name.</summary>
    public static SKPath? Find(string name, float x, float y, float size)
    {
        if (!Enum.TryParse<MaterialIconKind>(name, true, out var kind) || int.TryParse(name, out _)) return null;
        var path = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(kind));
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
