/*
 * Draws the red packet in two states, and three buttons for it. Packet paints both states with the
 * same shapes; isOpen changes only the shading of the flap, the colour of the seal and its icon.
 * Tag paints the buttons, which differ in their two colours.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>Red packets, closed and opened, and their buttons.</summary>
sealed class RedPacketArt : ArtList
{
    const float Wide = 204, High = 236, Flap = 80;

    protected override void List()
    {
        Sprite("common", "img_hongbao_1", Wide, High, canvas => Packet(canvas, Rgb(0xE84A40), isOpen: false));
        Sprite("common", "img_hongbao_2", Wide, High, canvas => Packet(canvas, Rgb(0xA85A5C), isOpen: true));
        Tag("btn_fa", 0xFFB35C, 0xC8602A);
        Tag("btn_qiang", 0xFFD86A, 0xC8841C);
        Tag("btn_chakan", 0x8A6470, 0x54384A);
    }

    static void Packet(SKCanvas canvas, SKColor red, bool isOpen)
    {
        var box = new SKRect(4, 4, Wide - 4, High - 6);
        canvas.Box(box with { Top = 8, Bottom = High - 1 }, 16, Fill(Rgb(0x060A1C, 0.35f)).Soft(3));
        canvas.Box(box, 15, Fill(Down(0, High, red.Lighter(0.1f), red.Darker(0.4f))));
        // The flap and the outer circles of the pattern reach past the packet, so they are clipped
        // to its rounded corners. The Restore comes before the golden outline, which would
        // otherwise lose its outer half.
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(box, 15), antialias: true);
        // A pattern like pressed paper.
        for (int row = 0; row < 5; row++)
            for (int column = -1; column < 8; column++)
                canvas.Disc(column * 30 + row % 2 * 15, Flap + 34 + row * 26, 13, Line(1.2f, red.Lighter(0.35f).WithAlpha(60)));
        // The control point at 118 pulls the curve only half the way from 46, so the flap's tip
        // lies at 82. The seal, centred at 74, covers it; both follow Flap.
        using var flap = Shape($"M0 0H{Wide}V{Flap - 34}Q{Wide / 2} {Flap + 38} 0 {Flap - 34}Z");
        canvas.Path(flap, Fill(Down(0, Flap + 10, isOpen ? red.Darker(0.5f) : red.Lighter(0.22f), isOpen ? red.Darker(0.25f) : red.Darker(0.12f))));
        canvas.Path(flap, Line(3, Gold(0, Flap)));
        canvas.Restore();
        canvas.Box(box, 15, Line(2.6f, Gold(0, High)));
        float y = Flap - 6;
        canvas.Disc(Wide / 2, y + 1.5f, 22, Fill(Rgb(0x3A0A10, 0.5f)));
        canvas.Disc(Wide / 2, y, 21, Fill(Round(Wide / 2, y - 8, 30, Rgb(0xFFF3C4), isOpen ? Rgb(0xB09060) : Rgb(0xE0A030))));
        canvas.Disc(Wide / 2, y, 21, Line(1.8f, Rgb(0x8A5A1C)));
        Shapes.DrawIcon(canvas, Shapes.Get(isOpen ? "Check" : "Clover", Wide / 2, y, 26), Rgb(0xC8363C));
    }

    void Tag(string name, uint top, uint bottom) => Sprite("common", name, 132, 42, canvas =>
    {
        // The shadow is the same box three pixels lower, so it shows only below the button.
        var box = new SKRect(2, 2, 130, 38);
        canvas.Box(box with { Top = 5, Bottom = 41 }, 17, Fill(Rgb(0x3A0A10, 0.5f)));
        canvas.Box(box, 17, Fill(Down(2, 38, Rgb(top), Rgb(bottom))));
        canvas.Box(box, 17, Line(1.8f, Gold(2, 38)));
    });
}
