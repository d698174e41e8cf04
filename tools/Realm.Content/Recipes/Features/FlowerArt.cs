/*
 * Paints one flower sprite from six petals turned around the middle, with a yellow heart laid over
 * their inner ends.
 */
using Realm.Content.Drawing;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The blossom that comes down in a shower.</summary>
sealed class FlowerArt : ArtList
{
    const int Size = 128, Petals = 6;

    protected override void List() => Sprite("common", "flower_icon_2", Size, Size, canvas =>
    {
        const float middle = Size / 2f;
        for (int i = 0; i < Petals; i++)
        {
            // Each petal turns from the upright canvas; without Save and Restore the angles would
            // add up, 0, 60, 180, and petals would fall on each other.
            canvas.Save();
            canvas.RotateDegrees(360f * i / Petals, middle, middle);
            canvas.Disc(middle, middle - 34, 25, Fill(Rgb(0x8E2A50)));
            canvas.Disc(middle, middle - 34, 22, Fill(Round(middle, middle - 46, 44, Rgb(0xFFE4F0), Rgb(0xF06A9E))));
            canvas.Restore();
        }
        canvas.Disc(middle, middle, 21, Fill(Rgb(0x8E5A1A)));
        canvas.Disc(middle, middle, 18, Fill(Round(middle - 4, middle - 5, 22, Rgb(0xFFF3B0), Rgb(0xF0A83A))));
    });
}
