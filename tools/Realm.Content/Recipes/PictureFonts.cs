using Realm.Content.Building;
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>
/// Letters that are pictures: numbers of the fight, counters of windows. Their names are a set and a letter ("3_7"), so one
/// text can mix the colours. Their borders stand in their neighbours' places, which lets the outlines meet.
/// </summary>
static class PictureFonts
{
    const float High = 48;

    sealed record Look(uint Top, uint Bottom, uint Edge);

    static readonly Dictionary<string, Look> Sets = new()
    {
        ["1_"] = new(0xFFFFFF, 0xD4DCF2, 0x1F2748), ["2_"] = new(0xD8FFB0, 0x58C850, 0x1C4A2A), ["3_"] = new(0xFFC0A8, 0xF03C3C, 0x5A1420),
        ["4_"] = new(0xF0D8FF, 0xA868F0, 0x3A1A66),
        ["5_"] = new(0xD0F0FF, 0x4F9CF0, 0x142E66), ["6_"] = new(0xFFF3A8, 0xFFAE2A, 0x6A2E14), ["7_"] = new(0xFFE0A0, 0xFF7A30, 0x6A2014),
        ["8_"] = new(0xD8FFF6, 0x48C8B8, 0x12484E), ["huo_"] = new(0xFFE08A, 0xFF6A2A, 0x66200E), ["feng_"] = new(0xE8FCFF, 0x68C8F0, 0x1A3F66),
        ["lei_"] = new(0xFFFBC0, 0xC8A0FF, 0x3E2470), ["hdz_"] = new(0xFFFFFF, 0x8FB8F0, 0x24386A), ["pz_"] = new(0xFFD8EC, 0xF06AA0, 0x661A40),
    };

    /// <summary>
    /// Numbers of windows and the main screen: healing, layers of a boss's bar, what power was gained, power, seconds left,
    /// revival, places, the place in the arena.
    /// </summary>
    static readonly Dictionary<string, Look> WindowSets = new()
    {
        ["huixue_"] = Sets["2_"], ["bs_"] = Sets["1_"], ["f_"] = Sets["2_"], ["zl_"] = Sets["6_"], ["djs_"] = Sets["7_"], ["fh_"] = Sets["5_"],
        ["pf_"] = Sets["6_"], ["jj_"] = Sets["6_"], ["j_"] = Sets["6_"],
    };

    const string Letters = "0123456789+-.,%:abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ!";

    public static IEnumerable<Job> Jobs(string source)
    {
        string font = Path.Combine(source, "fonts", "Lato-Heavy.ttf");
        if (!File.Exists(font)) yield break;
        yield return new("UI/Font/ImgFont/ImgFont", [font], () => [(".atlas", Make(font, "ImgFont", Counters))]);
        yield return new("UI/Font/ImgFont/HudFont", [font], () => [(".atlas", Make(font, "HudFont", Fight))]);
    }

    static AtlasData Make(string file, string name, Action<Sheet, SKFont> draw)
    {
        using var face = SKTypeface.FromFile(file);
        using var font = new SKFont(face, 45);
        var sheet = new Sheet(name);
        draw(sheet, font);
        return sheet.Pack();
    }

    static void Counters(Sheet sheet, SKFont font)
    {
        foreach (char letter in "0123456789:/+-.%x") Glyph(sheet, font, "t_" + letter, letter.ToString(), Sets["6_"]);
        foreach (char letter in "0123456789:/+-.%") Glyph(sheet, font, letter.ToString(), letter.ToString(), Sets["1_"]);
        // How many stars a single one stands for.
        for (int stars = 6; stars <= 20; stars++) Glyph(sheet, font, "xj_" + stars, stars.ToString(), Sets["6_"]);
        // What stands before and after a place.
        Glyph(sheet, font, "j_d", "#", Sets["5_"]);
        sheet.Add("j_m", 4, High, 0, _ => { });
        // The clock of a wedding ends with the beginning of another sign.
        sheet.Add("t_", 1, High, 0, _ => { });
        foreach (var (set, look) in WindowSets)
            foreach (char letter in "0123456789+-.%xKMB") Glyph(sheet, font, set + letter, letter.ToString(), look);
    }

    static void Fight(Sheet sheet, SKFont font)
    {
        foreach (var (set, look) in Sets)
            foreach (char letter in set.Length == 2 ? Letters : "0123456789+-.%")
                // Texts of the fight set their letters 8 closer: here the borders take room.
                Glyph(sheet, font, set + letter, letter.ToString(), look, 0);
        // Whole marks: whose pet struck, what was gained, which power burned, and rare kinds of blows.
        foreach (var (name, shape, set) in new[]
        {
            ("p_1", "Paw", "8_"), ("p_2", "Paw", "7_"), ("t_1", "Coins", "6_"), ("t_2", "StarCircle", "2_"), ("my", "ShieldOff", "1_"),
            ("huo_a", "Fire", "huo_"), ("feng_a", "Snowflake", "feng_"), ("lei_a", "LightningBolt", "lei_"),
            ("hdz_hdz", "ShieldHalfFull", "hdz_"), ("pz_hg", "HeartBroken", "pz_"),
            ("kb_k", "Fire", "7_"), ("zm_z", "Skull", "3_"), ("hxyj_h", "Bullseye", "6_"), ("xh_x", "Ghost", "4_"),
        })
            sheet.Add(name, 50, High, 0, canvas => Draw(canvas, Shapes.Get(shape, 25, High / 2, 40), Sets[set]));
        // The other letters of those marks take no room.
        foreach (string name in new[] { "kb_b", "zm_m", "hxyj_x", "hxyj_y", "hxyj_j", "xh_h", "xh__", "xh_q" }) sheet.Add(name, 8, High, 0, _ => { });
        foreach (char letter in "0123456789") Glyph(sheet, font, "xh_" + letter, letter.ToString(), Sets["4_"], 0);
    }

    static void Glyph(Sheet sheet, SKFont font, string name, string letter, Look look, float border = 3.5f)
    {
        float wide = font.MeasureText(letter);
        using var at = font.GetTextPath(letter, new SKPoint(4, High - 11.5f));
        var path = Shape(at.ToSvgPathData());
        sheet.Add(name, wide + 8, High, (border, 0), canvas => Draw(canvas, path, look));
    }

    static void Draw(SKCanvas canvas, SKPath path, Look look)
    {
        canvas.Save();
        canvas.Translate(0, 1.2f);
        canvas.Path(path, Line(8.4f, Rgb(look.Edge).Darker(0.4f)));
        canvas.Restore();
        canvas.Path(path, Line(7.4f, Rgb(look.Edge)));
        canvas.Path(path, Fill(Down(6, High - 6, Rgb(look.Top), Rgb(look.Top), Rgb(look.Bottom))));
    }
}
