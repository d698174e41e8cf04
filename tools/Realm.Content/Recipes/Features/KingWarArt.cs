/*
 * Registers the hall's scene, two postcards of the throne room, and eight coronets. Coronet builds
 * all ranks from one outline and lets the rank decide the number of points, their height, the
 * jewels and the lining.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes.Scenery;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The war for the crown: its hall, and a coronet for each rank.</summary>
sealed class KingWarArt : ArtList
{
    const float Size = 112;

    protected override void List()
    {
        Scene(Places.GreatHall);
        Add(Postcards.Card("UI/KingWar/texture/hall", Places.ThroneRoom, 1206, 560, left: 468, bottom: 120, high: 680));
        Add(Postcards.Card("UI/KingWar/texture/steps", Places.ThroneRoom, 468, 262, left: 843, bottom: 230, high: 400));

        // The higher the rank, the more points: from a squire's band to the crown.
        uint[] metals = [0xB08A6A, 0xC0C8D8, 0x8FB8D8, 0x7AC89A, 0xE0A0C0, 0xC08AF0, 0xFFC23D, 0xFFD84A];
        // Ranks count from 1 and the array from 0; a metal added at the end makes one more rank.
        for (int rank = 1; rank <= metals.Length; rank++) Coronet(rank, metals[rank - 1]);
    }

    void Coronet(int rank, uint color) => Sprite("common", $"jw_0{rank}", Size, Size, canvas =>
    {
        var metal = Rgb(color);
        float left = 18, right = Size - 18, foot = 84, band = 66;
        // Whole division adds a point every second rank: 3 for ranks 1 and 2, up to 6 for 7 and 8.
        int points = 3 + (rank - 1) / 2;
        float step = (right - left) / points;
        string rim = $"M{left} {foot}V{band - 8}";
        for (int i = 0; i < points; i++)
        {
            // The sine lifts the middle points and each rank adds a pixel: at rank 1 the tips lie
            // at 34, 29 and 34.
            float x = left + i * step, top = 40 - 10 * MathF.Sin((i + 0.5f) / points * MathF.PI) - rank;
            rim += $"L{x + step / 2} {top}L{x + step} {band - 8}";
        }
        rim += $"V{foot}Q{Size / 2} {foot + 14} {left} {foot}Z";
        using var crown = Shape(rim);
        // The lining is drawn before the metal, which covers its lower part.
        if (rank >= 7) canvas.Path(Shape($"M{left + 6} {band - 4}Q{Size / 2} 10 {right - 6} {band - 4}Z"), Fill(Rgb(0xA82E4A)));
        canvas.Path(crown, Line(7, metal.Darker(0.7f)));
        canvas.Path(crown, Fill(Down(30, foot + 8, metal.Lighter(0.6f), metal, metal.Darker(0.35f))));
        canvas.Path(Shape($"M{left} {band + 4}Q{Size / 2} {band + 18} {right} {band + 4}"), Line(3, metal.Lighter(0.7f)));
        uint[] jewels = [0xE85A5A, 0x4FA8E8, 0x6AC888, 0xFFFFFF];
        for (int i = 0; i < points; i++)
        {
            // Must stay the same sum as in the outline above, or the balls leave the tips.
            float x = left + (i + 0.5f) * step, top = 40 - 10 * MathF.Sin((i + 0.5f) / points * MathF.PI) - rank;
            canvas.Disc(x, top, 5, Fill(metal.Darker(0.6f)));
            canvas.Disc(x, top, 3.6f, Fill(rank >= 4 ? Rgb(jewels[i % jewels.Length]) : metal.Lighter(0.7f)));
            // The sine lowers the middle jewels along the curved foot, and the next colour in turn
            // sets them apart from the tips.
            if (rank >= 2) canvas.Disc(x, foot - 5 + 6 * MathF.Sin((i + 0.5f) / points * MathF.PI), 3.4f, Fill(Rgb(jewels[(i + 1) % jewels.Length])));
        }
    });
}
