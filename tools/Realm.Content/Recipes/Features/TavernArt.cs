/*
 * Registers the tavern's host, its taproom page and three emblems for the hampers. Taproom paints
 * from back to front: wall, shelves, floor, barrels, and then the light and a shadow over them.
 * Shelf and Barrel are its helpers and draw on the same canvas, so the order of the calls decides
 * what covers what.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes.People;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The tavern: its host, its taproom by lantern light, and its hampers.</summary>
sealed class TavernArt : ArtList
{
    const string Place = "UI/NationalDay/texture/";
    /// <summary>
    /// Floor is the height at which the wall ends and the floor begins; the barrels' own numbers
    /// must be moved by hand if it changes.
    /// </summary>
    const int Width = 1136, Height = 576, Floor = 508;

    protected override void List()
    {
        Npc(41, () => Person(Bodies.Mage(0xB0522E, 0xF0E0C0), Heroes.Faces[0][1], 1, 0x8A4A22));
        Page(Place + "tavern", Width, Height, Taproom);
        Emblem(Place + "te_lb1", "FoodCroissant", 0xFFC870);
        Emblem(Place + "te_lb2", "Campfire", 0xF08A5A);
        Emblem(Place + "te_lb3", "FoodTurkey", 0xFFC83D);
    }

    static void Taproom(SKCanvas canvas)
    {
        const int Plank = 71;
        canvas.DrawRect(0, 0, Width, Floor, Fill(Down(0, Floor, Rgb(0x5A3820), Rgb(0x7A4E2C), Rgb(0x4A2E1A))));
        // Sixteen boards of 71 fill the 1136 exactly, so the seams run from 71 to 1065 and none
        // falls on an edge.
        for (int x = Plank; x < Width; x += Plank)
        {
            // A faint light line just right of the dark one makes the seam look like a groove.
            canvas.DrawLine(x, 0, x, Floor, Line(3, Rgb(0x2A180C, 0.55f)));
            canvas.DrawLine(x + 3, 0, x + 3, Floor, Line(1, Rgb(0xC08A58, 0.25f)));
        }
        for (int shelf = 0; shelf < 2; shelf++) Shelf(canvas, 210 + 170 * shelf, shelf);
        canvas.DrawRect(0, Floor, Width, Height - Floor, Fill(Down(Floor, Height, Rgb(0x3A2414), Rgb(0x1E120A))));
        // The seams lean 60 to the left on their way down, and start beyond the left edge so that
        // the slant leaves no bare corner.
        for (int x = -200; x < Width; x += 110) canvas.DrawLine(x + 60, Floor, x, Height, Line(2, Rgb(0x120A06, 0.6f)));
        canvas.DrawRect(0, Floor - 10, Width, 10, Fill(Rgb(0x2A180C)));
        // The barrels end at 504 and 506, just above Floor, and come after the skirting board so
        // that they stand in front of it.
        Barrel(canvas, 30, 452, 52);
        Barrel(canvas, 196, 466, 40);
        // The light of a lantern behind the host.
        canvas.Disc(114, 360, 240, Fill(Round(114, 360, 240, Rgb(0xFFD98A, 0.62f), Rgb(0xFFB35C, 0.26f), Rgb(0xFFB35C, 0))));
        // The shadow has the same middle as the light, 114, and lies on the floor, below 508.
        canvas.DrawOval(114, 540, 74, 13, Fill(SKColors.Black.WithAlpha(120)).Soft(5));
    }

    static void Shelf(SKCanvas canvas, float y, int shelf)
    {
        string[] things = ["GlassMugVariant", "BottleWine", "GlassMug", "Pot", "BottleTonic"];
        uint[] colors = [0xE8B060, 0x6FA868, 0xD9C8A0, 0xB0603A, 0x6A8AB0];
        for (int i = 0; i < 14; i++)
        {
            // Steps of 3 through five things reach each of them once in five places: the upper
            // shelf begins 0, 3, 1, 4, 2 and the lower one 2, 0, 3, 1, 4. Keep the step free of
            // common factors with the number of things. Both arrays must stay equally long, since
            // one index serves both.
            int kind = (i * 3 + shelf * 2) % things.Length;
            canvas.Path(Shapes.Get(things[kind], 270 + 62 * i, y - 25, 48), Fill(Down(y - 50, y, Rgb(colors[kind]), Rgb(colors[kind]).Darker(0.4f))));
        }
        canvas.Box(new(236, y, Width - 20, y + 12), 3, Fill(Down(y, y + 12, Rgb(0xA87444), Rgb(0x5A3820))));
        canvas.DrawRect(236, y + 12, Width - 256, 10, Fill(Down(y + 12, y + 22, Rgb(0x1A0E06, 0.5f), Rgb(0x1A0E06, 0))));
    }

    /// <param name="y">Its middle.</param>
    static void Barrel(SKCanvas canvas, float x, float y, float half)
    {
        // The curve goes only halfway towards its control point, so the barrel is widest at (0.74
        // + 1.12) / 2 = 0.93 of half: about 48 where half is 52.
        float side = half * 0.74f, belly = half * 1.12f;
        using var body = Shape($"M{x - side} {y - half}Q{x - belly} {y} {x - side} {y + half}H{x + side}Q{x + belly} {y} {x + side} {y - half}Z");
        canvas.DrawPath(body, Fill(Across(x - half, x + half, Rgb(0x6A4222), Rgb(0xB8804A), Rgb(0x5A361C))));
        foreach (float at in (float[])[-0.62f, 0.62f])
            canvas.DrawLine(x - half * 0.9f, y + half * at, x + half * 0.9f, y + half * at, Line(5, Rgb(0x3A3A48)));
        // The lid comes last, as it covers the straight upper edge of the body.
        canvas.DrawOval(x, y - half, side, half * 0.16f, Fill(Rgb(0x8A5C34)));
    }
}
