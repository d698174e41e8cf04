/*
 * Paints landscape scenes with figures in them and the golden lettering, and offers each as a job
 * that draws when its content is asked for. Jobs walks the table of scenes; for each, Paint lays
 * down the layers of a place, calls Draw for every actor from the farthest to the nearest, and
 * ends with Shine. Draw has a Studio render one model into a small bitmap and pastes it where the
 * actor stands. Paint and Draw must agree on scale and on Scene.Low, or the figures no longer
 * stand on the ground. Logo works apart from this, out of a font file.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Preview;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>Pictures of the world and its heroes: behind the sign-in, while something loads, and the name of the game.</summary>
static class KeyArt
{
    /// <summary>
    /// Size of every scene in pixels. Actor.X is a share of Wide, and the scale in Paint comes from
    /// High, so the composition hangs on both.
    /// </summary>
    public const int Wide = 1440, High = 810;

    /// <param name="X">Across the picture, 0 to 1.</param>
    /// <param name="Y">Up from the near edge, in units of the world.</param>
    /// <param name="Hero">Knight, mage or ranger, when it is no monster.</param>
    public sealed record Actor(float X, float Y, float Size, bool Left,
        int Hero = -1, string Clip = "idel", float Time = 0.2f, float Turn = 90, Func<ModelData>? Monster = null);

    /// <param name="Place">Which of <see cref="Places.All"/>, from 0.</param>
    /// <param name="At">How far along the place we look, 0 to 1.</param>
    /// <param name="Low">How much of the near edge is cut off, in hundredths: more brings the view down to the people.</param>
    public sealed record Scene(int Place, float At, Actor[] Actors, float Zoom = 1, float Low = 50, SKColor? Light = null);

    /// <summary>
    /// The order counts: Jobs takes entry 0 again for the channel's login. Monsters are given as
    /// functions, so no model is built while this table is set up. An actor without a Monster needs
    /// a Hero from 0 up, because the default of -1 is no index into the heroes.
    /// </summary>
    static readonly (string File, Scene Scene)[] All =
    [
        ("login.png", new(1, 0.07f,
        [
            new(0.18f, 2.0f, 1, false, 1, "show_idel1", 0.3f, 100),
            new(0.80f, 2.0f, 1, true, 2, "show_idel1", 0.4f, 100),
            new(0.272f, 1.2f, 1, false, 0, "show_idel1", 0.2f, 104),
            new(0.72f, 1.25f, 0.9f, true, Monster: () => Slimes.Make(0x4CC274, Slimes.Top.Leaf)),
        ], 1.1f, 60, Rgb(0xFFF3C0, 0.20f))),
        ("loading1.png", new(2, 0.55f,
        [
            new(0.70f, 2.0f, 1.35f, true, Monster: () => Woodland.Boar()),
            new(0.47f, 1.75f, 1, false, 0, "attack1", 0.46f),
            new(0.23f, 2.2f, 1, false, 2, "attack1", 0.34f),
            new(0.87f, 1.2f, 0.9f, true, Monster: () => Woodland.Bat()),
        ], 1.25f, 56, Rgb(0xFFB060, 0.16f))),
        ("loading2.png", new(3, 0.48f,
        [
            new(0.74f, 2.4f, 1.9f, true, Monster: () => Deep.Golem()),
            new(0.33f, 1.7f, 1, false, 1, "attack3", 0.6f),
            new(0.17f, 2.3f, 1, false, 0),
            new(0.52f, 1.1f, 1, true, Monster: () => Deep.Bones()),
        ], 1.2f, 56, Rgb(0x60E0FF, 0.14f))),
        ("loading3.png", new(0, 0.5f,
        [
            new(0.24f, 2.2f, 1, false, 2, "victory", 0.8f),
            new(0.62f, 2.2f, 1, true, 1, "idel_city1", 0.3f),
            new(0.40f, 1.4f, 1, false, 0, "show_idel1", 0.2f, 110),
            new(0.52f, 1.2f, 0.9f, true, Monster: () => Beasts.Cub()),
        ], 1.15f, 56, Rgb(0xFFF3C0, 0.14f))),
    ];

    /// <summary>
    /// Runs lazily: a scene is painted when its job calls the function, not while the jobs are
    /// listed.
    /// </summary>
    public static IEnumerable<Job> Jobs(string source)
    {
        foreach (var (file, scene) in All)
            yield return new(file, [], () =>
            {
                // The bitmap belongs to this job and is released once it has been turned into PNG
                // bytes.
                using var picture = Paint(scene);
                return [("", new FileData(file, Sheet.ToPng(picture)))];
            }) { Plain = true };
        // Behind a channel's own login, where the install names no picture.
        yield return Job.Recipe("EffectResource/VIREQ/UI/30015/300150", ".png", () =>
        {
            using var picture = Paint(All[0].Scene);
            return Sheet.ToPicture(picture, "login");
        });
        // Without this font in the source folder there is no logo job at all. The path is also
        // handed to the job, where the scenes pass an empty list.
        string font = Path.Combine(source, "fonts", "Lato-Heavy.ttf");
        if (File.Exists(font)) yield return new("UI/Login/logo/S1-LOGO", [font], () => [(".png", Logo(font))]);
    }

    /// <param name="place">One that no map shows, in the place of the scene's own.</param>
    public static SKBitmap Paint(Scene scene, Places.Place? place = null)
    {
        // A place given by the caller wins; otherwise scene.Place is an index from 0 and must lie
        // within Places.All.
        place ??= Places.All[scene.Place];
        // So many pixels for a hundredth.
        float scale = High / 700f * scene.Zoom, view = Wide / scale;
        // Handed to the caller, who has to dispose of it; only the canvas ends here.
        var sheet = new SKBitmap(new SKImageInfo(Wide, High, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        // Layers are drawn from back to front. The smaller the second number, the less a layer
        // shifts when At changes, which gives depth: the ground moves by the full spare width of
        // the place, the sky by half of it.
        foreach (var (layer, follow) in new[] { (Places.Layer.Sky, 0.5f), (Places.Layer.Middle, 0.7f), (Places.Layer.Ground, 1f) })
        {
            // The ground gets exactly place.Width, the layers behind it a width between that and
            // the view. At zoom 1 the view is 1440 / 1.157, about 1244 hundredths.
            float wide = view + (place.Width - view) * follow;
            canvas.Save();
            // At 0 shows the left end of the layer and 1 its right end. The near edge comes to lie
            // Low hundredths below the picture, matching the height worked out in Draw.
            canvas.Translate(-(wide - view) * scene.At * scale, High + scene.Low * scale);
            canvas.Scale(scale);
            place.Draw(new(canvas, place.Id * 10 + (int)layer), layer, wide);
            canvas.Restore();
        }
        // A larger Y is farther away, so it is drawn first and nearer figures cover it.
        foreach (var actor in scene.Actors.OrderByDescending(actor => actor.Y)) Draw(canvas, actor, scene, scale);
        Shine(canvas, scene);
        return sheet;
    }

    /// <summary>Warm light falls in, the corners rest.</summary>
    public static void Shine(SKCanvas canvas, Scene scene)
    {
        // A scene without Light gets neither the glow nor the dark corners.
        if (scene.Light is not { } light) return;
        // Fading to the same colour with no alpha, rather than to a transparent black, keeps the
        // rim of the glow from turning grey.
        canvas.DrawRect(0, 0, Wide, High, Fill(Round(Wide * 0.6f, High * 0.1f, Wide * 0.8f, light, light.WithAlpha(0))));
        canvas.DrawRect(0, 0, Wide, High,
            Fill(Round(Wide / 2f, High / 2f, Wide * 0.66f, SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(0), Rgb(0x101630, 0.42f))));
    }

    /// <param name="detail">Less for a picture that is made smaller afterwards.</param>
    public static void Draw(SKCanvas canvas, Actor actor, Scene scene, float scale, float detail = 1)
    {
        // Y counts in units and Low in hundredths, hence the 100. For the login, Y 2.0, Low 60 and
        // a scale of 1.273 give 810 - 140 × 1.273, about 632 pixels from the top.
        float x = actor.X * Wide, y = High - (actor.Y * 100 - scene.Low) * scale, size = actor.Size;
        // The shadow goes down before the figure, so that the feet cover it.
        canvas.DrawOval(x, y, 46 * size * scene.Zoom, 12 * size * scene.Zoom, Fill(SKColors.Black.WithAlpha(74)).Soft(2));
        // Side of the square the model is rendered in. Detail shrinks it here and is divided out
        // again below: size 1, zoom 1 and detail 0.5 render 180 pixels that are drawn 360 wide.
        int room = (int)(360 * size * scene.Zoom * detail);
        var studio = new Studio(room, room, 2)
        {
            Zoom = 100 * scale * detail, Origin = new(room / 2f, room * 0.16f), OutlinePixels = 2 * MathF.Sqrt(scene.Zoom) * detail,
        };
        // Left flips the depth axis before the turn, so the same Turn makes the figure face the
        // other way.
        var at = Matrix4x4.CreateScale(size, size, actor.Left ? -size : size) * Matrix4x4.CreateRotationY(actor.Turn * MathF.PI / 180);
        if (actor.Monster is { } make)
        {
            // Time is a share of the first clip's length, so 0.2 lands a fifth of the way in,
            // however long the clip is.
            var model = make();
            studio.Draw(model, at, model.Clips[0], model.Clips[0].Length * actor.Time);
        }
        else
        {
            var (body, head, hair, weapon) = Contact.Heroes.Value[actor.Hero];
            Contact.Person(studio, at, actor.Clip, actor.Time, body, head, hair, weapon);
        }
        using var picture = studio.Develop();
        float side = room / detail;
        // The 0.84 here and the 0.16 in Origin name the same point, the feet, and have to change
        // together. Below detail 1 the bitmap is stretched, so it is smoothed.
        canvas.DrawBitmap(picture, SKRect.Create(x - side / 2, y - side * 0.84f, side, side), new SKSamplingOptions(detail < 1 ? SKFilterMode.Linear : SKFilterMode.Nearest));
    }

    /// <summary>The name of the game in gold, a crown over it.</summary>
    public static PictureData Logo(string file)
    {
        using var face = SKTypeface.FromFile(file);
        using var font = new SKFont(face, 190);
        using var bitmap = new SKBitmap(new SKImageInfo(760, 330, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // Measured first, so that the word can be centred in the 760 pixels.
        float wide = font.MeasureText("Realm");
        // Taken as a path, since it is stroked, filled and used as a clip.
        using var text = font.GetTextPath("Realm", new SKPoint((760 - wide) / 2, 262));
        using var crown = Shapes.Get("Crown", 380, 64, 112);
        // Both shapes get their outlines before either is filled; in a single pass the crown's
        // broad strokes would run over the finished letters. Half of each stroke lies outside the
        // shape, so 30 under 17 leaves a blue rim of 6.5 pixels around 8.5 of cream.
        foreach (var shape in new[] { text, crown })
        {
            canvas.Save();
            canvas.Translate(0, 8);
            canvas.Path(shape, Line(34, SKColors.Black.WithAlpha(90)).Soft(7));
            canvas.Restore();
            canvas.Path(shape, Line(30, Rgb(0x2A3468)));
            canvas.Path(shape, Line(17, Rgb(0xFFF6DC)));
        }
        foreach (var shape in new[] { text, crown })
        {
            // Each shape has its own box, so the crown and the word both run through the whole
            // gradient.
            var box = shape.Bounds;
            canvas.Path(shape, Fill(Down(box.Top, box.Bottom, Rgb(0xFFE98A), Rgb(0xFFBE3A), Rgb(0xF0862A))));
            canvas.Save();
            // Keeps the gloss on the upper 44 percent inside the shape. The Restore has to follow,
            // or the next shape would be cut by this clip too.
            canvas.ClipPath(shape, antialias: true);
            canvas.DrawRect(0, box.Top, 760, box.Height * 0.44f,
                Fill(Down(box.Top, box.Top + box.Height * 0.44f, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(30))));
            canvas.Restore();
        }
        return Sheet.ToPicture(bitmap, "logo");
    }
}
