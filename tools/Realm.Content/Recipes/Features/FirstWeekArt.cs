using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The pictures of a new realm's first week.</summary>
sealed class FirstWeekArt : ArtList
{
    const string Place = "UI/Activity/texture/";
    const int Wheel = 800, Fields = 10;

    protected override void List() => Picture(Place + "wheel", Wheel, Wheel, Fortune);

    /// <summary>A wheel with a golden rim full of lamps. The first field is at the top.</summary>
    static void Fortune(SKCanvas canvas)
    {
        const float Middle = Wheel / 2f, Rim = 392, Face = 352, Hub = 132;
        uint[] colors = [0xE85A8A, 0x5A62C8, 0xF0A04B, 0x3E9EA8, 0x9A5AD0];
        canvas.Disc(Middle, Middle + 5, Rim, Fill(SKColors.Black.WithAlpha(90)).Soft(6));
        canvas.Disc(Middle, Middle, Rim - 4, Fill(Down(0, Wheel, Rgb(0xFFE9B0), Rgb(0xD9A648), Rgb(0x7A5222))));
        var field = new SKRect(Middle - Face, Middle - Face, Middle + Face, Middle + Face);
        for (int i = 0; i < Fields; i++)
        {
            var color = Rgb(i == 0 ? 0xC8902A : colors[i % colors.Length]);
            float angle = 360f / Fields * (i - 0.5f) - 90;
            canvas.DrawArc(field, angle, 360f / Fields, true, Fill(Round(Middle, Middle, Face, color.Darker(0.45f), color.Darker(0.2f), color)));
        }
        for (int i = 0; i < Fields; i++)
        {
            var (x, y) = At(i + 0.5f, Fields, Face);
            canvas.DrawLine(Middle, Middle, Middle + x, Middle + y, Line(4, Rgb(0xFFE9B0, 0.8f)));
        }
        canvas.Disc(Middle, Middle, Face, Line(5, Rgb(0x6A4418)));
        const int Lamps = 30;
        for (int i = 0; i < Lamps; i++)
        {
            var (x, y) = At(i, Lamps, (Rim + Face) / 2 - 1);
            canvas.Disc(Middle + x, Middle + y, 15, Fill(Round(Middle + x, Middle + y, 15, Rgb(i % 2 == 0 ? 0xFFFFFFu : 0xFFD0E0u, 0.9f), Rgb(0xFFF1C9, 0))));
            canvas.Disc(Middle + x, Middle + y, 7, Fill(Rgb(i % 2 == 0 ? 0xFFFFFFu : 0xFF8AB0u)));
        }
        canvas.Disc(Middle, Middle, Hub, Fill(Down(Middle - Hub, Middle + Hub, Rgb(0xFFE9B0), Rgb(0xD9A648), Rgb(0x7A5222))));
        canvas.Disc(Middle, Middle, Hub - 12, Fill(Round(Middle, Middle - 30, Hub, Rgb(0x55659C), Rgb(0x1C2340))));
    }

    static (float X, float Y) At(float place, int count, float radius)
    {
        float angle = place / count * 2 * MathF.PI;
        return (radius * MathF.Sin(angle), -radius * MathF.Cos(angle));
    }
}
