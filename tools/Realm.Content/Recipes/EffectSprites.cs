/*
 * Registers the effect pictures on the sheet passed to Draw, each under a name that starts with
 * fx_. Two local functions do the registering: Add hands over name, size and a drawing callback,
 * and Icon builds on Add for pictures made from one named shape. A callback draws in its own
 * coordinates, from 0,0 to the size it was registered with. Later strokes cover earlier ones, so a
 * soft glow comes first and the sharp shape after it. Shading is mostly alpha or grey on white;
 * only the arrow and the gold coin bring colours of their own, and danger_rim a dark edge.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>White pictures that effects tint: sparks, rings, smoke, blades of light.</summary>
static class EffectSprites
{
    /// <summary>
    /// Count of dash-and-gap steps round the rim of danger_rim. It must stay whole, or the dashes
    /// would show a seam where the closed oval meets itself.
    /// </summary>
    const int DangerDashes = 18;

    static readonly SKColor White = SKColors.White;

    public static void Draw(Sheet sheet)
    {
        void Add(string name, float wide, float high, Action<SKCanvas> draw) => sheet.Add("fx_" + name, wide, high, 0, draw);
        // Draws the shape twice, blurred at 44 and then solid at 40, so the glow shows as a thin
        // border. Both fit the 48 square with a little room left for the blur.
        void Icon(string name, string shape) => Add(name, 48, 48, canvas =>
        {
            canvas.Path(Shapes.Get(shape, 24, 24, 44), Fill(White.WithAlpha(110)).Soft(3));
            canvas.Path(Shapes.Get(shape, 24, 24, 40), Fill(White));
        });

        Add("spark", 48, 48, canvas =>
        {
            // The glow ends at alpha 0 on the rim of the disc, so no edge shows behind the star.
            canvas.Disc(24, 24, 12, Fill(Round(24, 24, 12, White, White.WithAlpha(90), White.WithAlpha(0))));
            using var star = Shape($"M24 1Q26 22 47 24Q26 26 24 47Q22 26 1 24Q22 22 24 1Z");
            canvas.Path(star, Fill(White));
        });
        // The soft stroke reaches 40 + 4.5 = 44.5 from the centre, which leaves 3.5 for its blur
        // before the picture ends at 48.
        Add("ring", 96, 96, canvas => { canvas.Disc(48, 48, 40, Line(9, White.WithAlpha(120)).Soft(3)); canvas.Disc(48, 48, 40, Line(3, White)); });
        // Two clear colours come first to keep the middle empty; the light then swells towards the
        // rim and drops back to 0, so the wave has no hard outer edge.
        Add("wave", 96, 96,
            canvas => canvas.Disc(48, 48, 46,
                Fill(Round(48, 48, 46, White.WithAlpha(0), White.WithAlpha(0), White.WithAlpha(40), White.WithAlpha(240), White.WithAlpha(0)))));
        Add("slash", 128, 128, canvas =>
        {
            // A crescent of light, thin where the blow begins.
            using var arc = Shape($"M12 92A58 58 0 0 1 112 34A72 72 0 0 0 12 92Z");
            canvas.Path(arc, Fill(White.WithAlpha(130)).Soft(4));
            // The gradient runs from 12 to 112, the same x range as the tips of the arc, so the
            // faint end falls on the left tip.
            canvas.Path(arc, Fill(Across(12, 112, White.WithAlpha(40), White, White)));
        });
        Add("smoke", 64, 64, canvas =>
        {
            // Each puff is lit from the upper left: its gradient is centred half a radius away
            // from the disc's centre and is 1.2 radii wide. The lower right rim lies 1.5 radii
            // from that point, so the puff fades out before it gets there, while the upper left
            // rim stays visible.
            foreach (var (x, y, r) in new[] { (24f, 38f, 16f), (42f, 38f, 15f), (32f, 26f, 18f), (46f, 28f, 11f), (20f, 26f, 11f) })
                canvas.Disc(x, y, r, Fill(Round(x - r * 0.3f, y - r * 0.4f, r * 1.2f, White, White.WithAlpha(210), White.WithAlpha(0))));
        });
        Add("beam", 48, 160, canvas =>
        {
            canvas.DrawRect(0, 0, 48, 160,
                Fill(Across(0, 48, White.WithAlpha(0), White.WithAlpha(150), White, White.WithAlpha(150), White.WithAlpha(0))));
            // DstIn keeps what is already drawn, multiplied by the alpha of this paint. The second
            // rectangle therefore adds no light: it wipes the beam out at the top and leaves it
            // whole further down. It has to come after the beam, or there would be nothing to
            // fade.
            using var fade = Fill(Down(0, 160, White.WithAlpha(0), White, White));
            fade.BlendMode = SKBlendMode.DstIn;
            canvas.DrawRect(0, 0, 48, 160, fade);
        });
        // The control points lie at y 0 and 16, but a quadratic curve goes only halfway to them,
        // so the streak spans y 4 to 12 at most.
        Add("streak", 96, 16, canvas => canvas.Path(Shape($"M0 8Q70 0 96 8Q70 16 0 8Z"), Fill(Across(0, 96, White.WithAlpha(0), White))));
        Add("rune", 160, 160, canvas =>
        {
            foreach (var (r, w) in new[] { (76f, 2.4f), (66f, 1.4f), (40f, 1.6f) }) canvas.Disc(80, 80, r, Line(w, White));
            // This soft band covers radii 67 to 75 and so fills the gap between the two outer
            // rings at 66 and 76.
            canvas.Disc(80, 80, 71, Line(8, White.WithAlpha(60)).Soft(3));
            // Two triangles make a six-pointed star with its corners on the ring of radius 66. For
            // i = 0 the angles are 0, 120 and 240 degrees, for i = 1 they are 60, 180 and 300.
            // Sine gives x and minus cosine gives y, so angle 0 is the top corner, at 80 14.
            for (int i = 0; i < 2; i++)
                canvas.Path(
                    Shape("M"
                        + string.Join("L", Enumerable.Range(0, 3).Select(k =>
                        {
                            float a = (k * 2 + i) * MathF.PI / 3;
                            return $"{80 + 66 * MathF.Sin(a):0.#} {80 - 66 * MathF.Cos(a):0.#}";
                        }))
                        + "Z"),
                    Line(1.8f, White));
            for (int i = 0; i < 12; i++)
            {
                // Twelve lozenges, 30 degrees apart. Without Save and Restore the turns would add
                // up, and the third lozenge would stand at 90 degrees instead of 60.
                canvas.Save();
                canvas.RotateDegrees(i * 30, 80, 80);
                canvas.Path(Shape($"M77 12L80 7L83 12L80 17Z"), Fill(White));
                canvas.Restore();
            }
            canvas.Path(Shapes.Get("Star", 80, 80, 34), Fill(White.WithAlpha(210)));
        });
        Add("bolt", 48, 160, canvas =>
        {
            using var bolt = Shape($"M26 0L14 52L26 50L10 104L24 100L16 160L40 86L27 90L42 40L30 43L38 0Z");
            canvas.Path(bolt, Fill(White.WithAlpha(150)).Soft(4));
            canvas.Path(bolt, Fill(White));
        });
        Add("flame", 48, 64, canvas =>
        {
            using var flame = Shape(
                $"M24 62C8 62 4 48 9 36C12 28 20 22 20 6C30 14 34 22 33 30C36 28 37 25 37 21C43 30 45 40 43 47C40 57 34 62 24 62Z");
            canvas.Path(flame, Fill(White.WithAlpha(120)).Soft(3));
            // The flame is a little transparent at its tip and solid at its foot; 6 and 62 are the
            // top and bottom of the path.
            canvas.Path(flame, Fill(Down(6, 62, White.WithAlpha(170), White)));
        });
        Add("shard", 32, 64, canvas =>
        {
            canvas.Path(Shape($"M16 1L28 24L22 62L10 62L4 24Z"), Fill(White.WithAlpha(210)));
            // This facet shares two corners with the shard beneath. Full white over alpha 210
            // makes it the lit side.
            canvas.Path(Shape($"M16 1L28 24L16 30Z"), Fill(White));
        });
        Add("bubble", 40, 40, canvas =>
        {
            canvas.Disc(20, 20, 17, Fill(Round(20, 20, 17, White.WithAlpha(10), White.WithAlpha(40), White.WithAlpha(170))));
            canvas.Disc(20, 20, 17, Line(1.6f, White));
            canvas.Disc(14, 13, 3.6f, Fill(White));
        });
        Add("leaf", 40, 24, canvas =>
        {
            // The shade is a darker grey, not a lower alpha, so the leaf stays solid.
            canvas.Path(Shape($"M2 13Q14 -3 38 11Q16 26 2 13Z"), Fill(Down(2, 22, White, White.Darker(0.18f))));
            canvas.Path(Shape($"M4 13L34 11"), Line(1.2f, White.Darker(0.35f).WithAlpha(160)));
        });
        Add("petal", 28, 28,
            canvas => canvas.Path(Shape($"M14 26C2 20 2 8 10 3L14 7L18 3C26 8 26 20 14 26Z"), Fill(Down(3, 26, White, White.Darker(0.12f)))));
        Add("paper", 16, 24, canvas => canvas.Box(new(2, 2, 14, 22), 1.5f, Fill(Down(2, 22, White, White.Darker(0.16f)))));
        Add("arrow", 96, 24, canvas =>
        {
            // The shaft goes first because head and feathers hide its ends: it stops at x 80, just
            // beyond the notch of the head at 79.
            canvas.Path(Shape($"M4 12L80 12"), Line(3, Rgb(0xA8743C)));
            canvas.Path(Shape($"M74 4L95 12L74 20L79 12Z"), Fill(Rgb(0xDCE6F4)));
            canvas.Path(Shape($"M2 4L16 4L22 12L16 20L2 20L9 12Z"), Fill(Rgb(0xF3F1FA)));
        });
        Add("round_area", 128, 128, canvas =>
        {
            canvas.Disc(64, 64, 60, Fill(Round(64, 64, 60, White.WithAlpha(70), White.WithAlpha(95), White.WithAlpha(150))));
            canvas.Disc(64, 64, 60, Line(3, White));
        });
        // The ground is seen from above, the actors from the side: what lies on it is drawn as an oval.
        Add("oval", 256, 80, canvas =>
        {
            // Stroke included, the glow reaches 123 by 36 from the centre, which leaves 5 and 4
            // for the blur inside 256 by 80.
            canvas.DrawOval(128, 40, 119, 32, Line(8, White.WithAlpha(130)).Soft(3));
            canvas.DrawOval(128, 40, 119, 32, Line(3, White));
        });
        Add("oval_area", 256, 80, canvas =>
        {
            canvas.DrawOval(128, 40, 126, 38, Fill(White.WithAlpha(105)));
            canvas.DrawOval(128, 40, 126, 38, Line(2, White));
        });
        // Has the same outline as the rim of danger_rim: 128 ± 121 gives 7 and 249, 40 ± 34 gives
        // 6 and 74. Change both together, or fill and rim no longer meet.
        Add("danger_area", 256, 80, canvas => canvas.DrawOval(128, 40, 121, 34, Fill(White.WithAlpha(165))));
        // Its rim is dark, for pale floors, and light runs round in it, for dark ones. Eight pictures are one step of the dashes.
        Add("danger_rim", 2 * 256, 4 * 80, canvas =>
        {
            using var outline = new SKPathBuilder();
            outline.AddOval(new SKRect(7, 6, 249, 74));
            using var rim = outline.Detach();
            using var measure = new SKPathMeasure(rim);
            // Taking the step from the measured length makes the dashes fit the oval exactly,
            // whatever its size.
            float step = measure.Length / DangerDashes;
            for (int i = 0; i < 8; i++)
            {
                canvas.Save();
                // Lays the eight pictures out in two columns and four rows, row by row: picture 5
                // goes to column 1, row 2, at 256,160.
                canvas.Translate(i % 2 * 256, i / 2 * 80);
                canvas.Path(rim, Line(7.5f, Rgb(0x1A0510).WithAlpha(235)));
                // Each picture moves the dashes on by an eighth of a step. After picture 7 a full
                // step would look just like picture 0, so the loop closes without a jump.
                using var dashes = SKPathEffect.CreateDash([step * 0.6f, step * 0.4f], -step * i / 8);
                using var light = Line(3.4f, White);
                light.PathEffect = dashes;
                canvas.Path(rim, light);
                canvas.Restore();
            }
        });
        // Blows that go to the right: one from above, one level.
        foreach (var (name, wide, high) in new[] { ("crescent", 160f, 160f), ("sweep", 224f, 80f) })
            Add(name, wide, high, canvas =>
            {
                // The blade is drawn for a 128 square and stretched to the picture: 1.25 both ways
                // for the crescent, 1.75 by 0.625 for the sweep.
                canvas.Scale(wide / 128, high / 128);
                using var blade = Shape($"M44 10A56 56 0 1 1 52 119A52 55 0 0 0 44 10Z");
                canvas.Path(blade, Fill(White.WithAlpha(110)).Soft(2.5f));
                canvas.Path(blade, Fill(Down(10, 119, White.WithAlpha(30), White.WithAlpha(220), White)));
            });
        Add("wall", 32, 160, canvas =>
        {
            canvas.DrawRect(0, 0, 32, 160, Fill(Down(0, 160, White.WithAlpha(0), White.WithAlpha(110), White.WithAlpha(220))));
            // Four chevrons, 40 apart, divide the height of 160 evenly; i = 2 has its point at y
            // 80 and its feet at 92.
            for (int i = 0; i < 4; i++) canvas.Path(Shape($"M0 {i * 40 + 12}L16 {i * 40}L32 {i * 40 + 12}"), Line(2.4f, White.WithAlpha(200)));
        });
        // Frames of light around buttons, in the proportions of the three that are asked for.
        foreach (var (name, wide, high) in new[] { ("frame", 170f, 46f), ("frame_small", 105f, 48f), ("frame_square", 50f, 50f) })
            Add(name, wide + 24, high + 24, canvas =>
            {
                // The 24 added to the size become a margin of 12 on each side. The soft stroke
                // takes 5 of it and leaves 7 for the blur.
                var box = SKRect.Create(12, 12, wide, high);
                canvas.Box(box, 12, Line(10, White.WithAlpha(120)).Soft(4));
                canvas.Box(box, 12, Line(3, White));
            });
        // The first name becomes the sprite, the second selects the shape, so "up" yields fx_up
        // from ChevronDoubleUp.
        Icon("star", "Star");
        Icon("heart", "Heart");
        Icon("up", "ChevronDoubleUp");
        Icon("plus", "PlusThick");
        Icon("snow", "Snowflake");
        Icon("note", "MusicNote");
        Icon("skull", "Skull");
        Icon("coin", "Cash");
        Icon("warning", "AlertOutline");
        Icon("quest", "ExclamationThick");
        Icon("quest_done", "CheckBold");
        Add("gold", 32, 32, canvas =>
        {
            // The gradient is centred up and left of the coin's middle, which puts the highlight
            // there. The rim drawn next covers the edge of the disc, since it reaches 14.5 against
            // 14.
            canvas.Disc(16, 16, 14, Fill(Round(11, 10, 20, Rgb(0xFFF3B0), Rgb(0xFFC83D), Rgb(0xC8862A))));
            canvas.Disc(16, 16, 13.5f, Line(2, Rgb(0x9A6420)));
            canvas.Path(Shapes.Get("Star", 16, 16, 15), Fill(Rgb(0xFFF6D0)));
        });
    }
}
