/*
 * Names the atlases with the addresses they go by, and paints the sprites that are drawn by hand
 * into them. Draw takes one atlas name and a sheet and hands the sheet to the class that has the
 * drawings. A name without a case leaves the sheet as it was, as with "SkillIcon" or "common1".
 * The light around item cells is painted here, by CellGlow, one atlas for each colour. A name has
 * to be spelt alike in All and in Draw, since a misspelt one falls through the switch without an
 * error.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>The atlases, nearly all of which the game loads at its start, and who draws what is more than an icon in them; features draw theirs from their art lists.</summary>
static class AtlasList
{
    public static readonly (string Name, string Address)[] All =
    [
        ("CommonIcon", "UI/Icon/CommonIcon/CommonIcon"),
        ("CommonIcon1", "UI/Icon/CommonIcon/CommonIcon1"),
        ("CommonIcon2", "UI/Icon/CommonIcon/CommonIcon2"),
        ("SkillIcon", "UI/Icon/SkillIcon/SkillIcon"),
        ("TitleIcon", "UI/Icon/TitleIcon/TitleIcon"),
        ("common", "UI/Common/common"),
        ("common1", "UI/Common/common1"),
        ("common2", "UI/Common/common2"),
        ("common3", "UI/Common/common3"),
        ("ChatAtlas", "UI/Icon/ChatIcon/ChatAtlas"),
        ("MonsterHeadAtlas", "UI/Icon/MonsterHeadIcon/MonsterHeadAtlas"),
        ("MonsterManual", "UI/Icon/MonsterManual/MonsterManual"),
        ("frame_item_O_eff", "UI/ItemColor/frame_item_O_eff"),
        ("frame_item_R_eff", "UI/ItemColor/frame_item_R_eff"),
        ("frame_item_Y_eff", "UI/ItemColor/frame_item_Y_eff"),
        ("frame_item_BL_eff", "UI/ItemColor/frame_item_BL_eff"),
        ("frame_item_OL_eff", "UI/ItemColor/frame_item_OL_eff"),
        ("frame_item_PL_eff", "UI/ItemColor/frame_item_PL_eff"),
    ];

    /// <summary>
    /// The typeface is used only by "common" and "TitleIcon"; the other cases draw without it.
    /// </summary>
    public static void Draw(string name, Sheet sheet, SKTypeface letters)
    {
        switch (name)
        {
            case "common":
                CommonAtlas.Draw(sheet);
                new GameSprites(letters).Common(sheet);
                break;
            case "common3": EffectSprites.Draw(sheet); break;
            case "CommonIcon":
                Portraits.Players(sheet);
                Portraits.Choices(sheet);
                Portraits.Earned(sheet);
                GameSprites.Balloons(sheet);
                break;
            case "TitleIcon": new GameSprites(letters).Titles(sheet); break;
            case "ChatAtlas": Emotions.Draw(sheet); break;
            // Takes a name that begins with "frame_" and ends in "_eff", so a further colour in
            // All needs no case here, only a line in CellGlow.
            case ['f', 'r', 'a', 'm', 'e', '_', .., '_', 'e', 'f', 'f']: CellGlow(sheet, name); break;
        }
    }

    /// <summary>The pictures of a light that runs around a cell of 114, shown one after the other.</summary>
    static void CellGlow(Sheet sheet, string name)
    {
        const int frames = 16;
        // The names with O and OL have no line of their own and share the last colour, as would a
        // name added without one.
        var color = Rgb(name switch
        {
            "frame_item_R_eff" => 0xFF5A4A, "frame_item_Y_eff" => 0xFFD040, "frame_item_BL_eff" => 0x5AB4FF, "frame_item_PL_eff" => 0xC080FF,
            _ => 0xFFA040,
        });
        for (int i = 0; i < frames; i++)
        {
            // Steps of 22.5 degrees, from 0 to 337.5. A seventeenth picture would equal the first,
            // so the run closes without a jump.
            float at = 360f * i / frames;
            sheet.Add(i.ToString("00"), 57, 57, 0, canvas =>
            {
                var box = new SKRect(5.5f, 5.5f, 51.5f, 51.5f);
                // Two comets chase each other; the edge between them glows.
                SKColor[] tail =
                [
                    color.WithAlpha(60), color.WithAlpha(60), color.Lighter(0.3f), SKColors.White, color.WithAlpha(60),
                    color.WithAlpha(60), color.Lighter(0.3f), SKColors.White, color.WithAlpha(60),
                ];
                // One place for each of the nine colours. The second comet is the first moved by
                // half a turn: 0.2, 0.42 and 0.47 come again as 0.7, 0.92 and 0.97. First and last
                // colour are equal, which hides the seam.
                float[] places = [0, 0.2f, 0.42f, 0.47f, 0.5f, 0.7f, 0.92f, 0.97f, 1];
                var turned = SKMatrix.CreateRotationDegrees(at, 28.5f, 28.5f);
                // A broad soft line for the glow, then a thin and nearly sharp one over it.
                foreach (var (width, blur) in new[] { (5f, 2f), (1.8f, 0.01f) })
                    canvas.Box(box, 6, Line(width, SKShader.CreateSweepGradient(new(28.5f, 28.5f), tail, places, turned)).Soft(blur));
            });
        }
    }
}
