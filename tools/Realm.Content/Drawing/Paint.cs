/*
 * Makes colours, paints and gradients for SkiaSharp, and draws simple shapes with them. Fill and
 * Line create a new paint, Soft blurs it, and Box, Disc and Path draw with it and then dispose of
 * it. So a paint is made inside the call that uses it up, and is not kept for a second shape.
 */
using SkiaSharp;

namespace Realm.Content.Drawing;

/// <summary>Brushes and shapes that all flat pictures share. Measures are in units of the interface.</summary>
static class Paint
{
    /// <summary>
    /// Takes 0xRRGGBB and ignores higher bits. Alpha runs from 0 to 1: 0.5 gives 127.5, rounded to
    /// 128.
    /// </summary>
    public static SKColor Rgb(uint value, float alpha = 1) =>
        new((byte)(value >> 16), (byte)(value >> 8), (byte)value, (byte)MathF.Round(alpha * 255));

    /// <summary>
    /// Blends each channel, alpha too, from a at t = 0 to b at t = 1, and cuts off fractions: 0 and
    /// 255 at 0.5 give 127. Keep t within 0 to 1, as the casts to byte do not clamp.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    /// <summary>
    /// White takes on the colour's own alpha, so that only the hue moves and the transparency
    /// stays.
    /// </summary>
    public static SKColor Lighter(this SKColor color, float t) => Mix(color, SKColors.White.WithAlpha(color.Alpha), t);
    public static SKColor Darker(this SKColor color, float t) => Mix(color, SKColors.Black.WithAlpha(color.Alpha), t);

    public static SKPaint Fill(SKColor color) => new() { IsAntialias = true, Color = color };

    public static SKPaint Fill(SKShader shader) => new() { IsAntialias = true, Shader = shader };

    /// <summary>
    /// Round caps reach half the width beyond both ends of an open line.
    /// </summary>
    public static SKPaint Line(float width, SKColor color) => new()
    {
        IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPaint Line(float width, SKShader shader)
    {
        // With a shader, Skia takes only the alpha from the paint's colour; opaque white leaves
        // the gradient at full strength.
        var paint = Line(width, SKColors.White);
        paint.Shader = shader;
        return paint;
    }

    /// <summary>
    /// Changes the paint it is given and returns that same one, so the call can stand inside a
    /// drawing call.
    /// </summary>
    public static SKPaint Soft(this SKPaint paint, float blur)
    {
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        return paint;
    }

    /// <summary>A shape in the words of SVG. No culture is ever set here, so numbers come with a point.</summary>
    public static SKPath Shape(string data) => SKPath.ParseSvgPathData(data);

    /// <summary>Colours from top to bottom, evenly spaced.</summary>
    public static SKShader Down(float top, float bottom, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp);

    public static SKShader Across(float left, float right, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(new(left, 0), new(right, 0), colors, SKShaderTileMode.Clamp);

    /// <summary>
    /// The first colour lies in the middle and the last at the radius, and goes on beyond it.
    /// </summary>
    public static SKShader Round(float x, float y, float radius, params SKColor[] colors) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colors, SKShaderTileMode.Clamp);

    /// <summary>The gold that frames whatever matters.</summary>
    public static SKShader Gold(float top, float bottom) => Down(top, bottom, Rgb(0xFFE9B0), Rgb(0xD9B56A), Rgb(0x8A6531));

    /// <summary>
    /// Disposes of the paint, even if drawing throws.
    /// </summary>
    public static void Box(this SKCanvas canvas, SKRect box, float radius, SKPaint paint)
    {
        using (paint) canvas.DrawRoundRect(box, radius, radius, paint);
    }

    public static void Disc(this SKCanvas canvas, float x, float y, float radius, SKPaint paint)
    {
        using (paint) canvas.DrawCircle(x, y, radius, paint);
    }

    public static void Path(this SKCanvas canvas, SKPath path, SKPaint paint)
    {
        using (paint) canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// A negative measure makes the box larger; more than half a side turns it inside out.
    /// </summary>
    public static SKRect Inset(this SKRect box, float by) => new(box.Left + by, box.Top + by, box.Right - by, box.Bottom - by);
}
