using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>What lies behind the windows of a guild: friends on Banner Green, below the keep.</summary>
sealed class GuildHallArt : ArtList
{
    const int BannerGreen = 1060;
    /// <summary>Those in which the game tints flags.</summary>
    static readonly uint[] dyes = [0xFF2121, 0xFF8000, 0xFFFF00, 0xFFFFFF, 0x37F53E, 0x4AD1F5, 0xFB23BB, 0x9E0FE1];

    protected override void List()
    {
        Picture("UI/Guild/texture/hall", 1226, 710, canvas => Evening(canvas, 1226, 710, 0.5f, []));
        // People stand only where a page leaves room: each shows this part of the same picture with those who fit in.
        KeyArt.Actor ranger = new(0.64f, 2.2f, 1, true, 2, "victory", 0.5f), mage = new(0.76f, 1.5f, 1, true, 1, "show_idel1", 0.4f),
            knight = new(0.89f, 2.1f, 1, true, 0, "idel_city1", 0.6f);
        Company("three", 610, [ranger, mage, knight]);
        Company("two", 376, [mage, knight]);
        for (int i = 0; i < dyes.Length; i++)
        {
            var dye = Rgb(dyes[i]);
            Sprite("common", $"yanse{i + 1}", 40, 40, canvas =>
            {
                canvas.Disc(20, 20, 16, Fill(Down(4, 36, dye.Lighter(0.3f), dye.Darker(0.15f))));
                canvas.Disc(20, 20, 16, Line(2, Gold(4, 36)));
            });
        }
        Picture("UI/Guild/texture/gate", 372, 470, canvas => Evening(canvas, 372, 470, 0.36f, []));
        // The skills stand in a ring around those who learn them.
        Picture("UI/Guild/texture/skills", 620, 566, canvas =>
        {
            Evening(canvas, 620, 566, 0.62f, [new(0.45f, 2.1f, 1.1f, false, 0, "show_idel1", 0.2f, 100), new(0.56f, 2.0f, 1.1f, true, 1, "attack3", 0.5f)]);
            canvas.Box(new(0, 0, 620, 566), 0, Fill(Round(310, 290, 430, Rgb(0x141A33, 0.15f), Rgb(0x141A33, 0.92f))));
        });
    }

    /// <summary>The right end of the hall's picture, below its beam.</summary>
    void Company(string name, int width, KeyArt.Actor[] people) => Picture("UI/Guild/texture/" + name, width, 606, canvas =>
    {
        canvas.Translate(width - 1226, 606 - 710);
        Evening(canvas, 1226, 710, 0.5f, people);
    });

    /// <param name="at">How far along the land we look.</param>
    static void Evening(SKCanvas canvas, int width, int height, float at, KeyArt.Actor[] people)
    {
        using var all = KeyArt.Paint(new(0, at, people, 1.15f, 56, Rgb(0xFFD8A0, 0.22f)), System.Array.Find(Places.All, place => place.Id == BannerGreen));
        float wide = (float)all.Width * height / all.Height;
        canvas.DrawBitmap(all, SKRect.Create((width - wide) / 2, 0, wide, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }
}
