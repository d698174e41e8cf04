/*
 * Renders a short film as JPEG frames in an AVI file, with its music in a WAV file beside it. Jobs
 * offers both; Make goes through the shots in order, paints the backdrop of each once as a Ground,
 * and lets Frame compose the pictures of that shot in parallel. Frame lays the backdrop, the
 * actors, the light, the title and the fade over one another in that order. The backdrop and the
 * title bitmap are shared by the parallel frames, so they must only be read until the loop has
 * ended.
 */
using Realm.Content.Building;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using Realm.Content.Recipes.Sounds;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;
using static Realm.Content.Recipes.KeyArt;

namespace Realm.Content.Recipes;

/// <summary>The film that the login screen shows: ten seconds of the world and its heroes, one shot for each bar of its music.</summary>
static class Film
{
    const string Address = "Video/v30022";
    /// <summary>
    /// A shot lasts 40 frames at 16 a second, which is 2.5 seconds; four shots make 160 frames and
    /// ten seconds. A change to Rate, ShotFrames or the number of shots moves the cuts against the
    /// music.
    /// </summary>
    const int Width = 960, Height = 540, Rate = 16, ShotFrames = 40, Fade = 5, Quality = 78;

    /// <summary>Somebody in a shot: how far it gets across the picture, and how often its movement is repeated.</summary>
    sealed record Role(Actor Actor, float Way = 0, float Times = 3);

    /// <param name="Pan">How far the view moves along the place, 0 to 1.</param>
    sealed record Shot(Scene Scene, float Pan, Role[] Roles, bool Title = false);

    /// <summary>
    /// These must stay above the shots: static fields are set in the order of the text, and the
    /// shots copy these references when they are built. Further down, they would still be null at
    /// that moment.
    /// </summary>
    static readonly Func<ModelData> slime = Once(() => Slimes.Make(0x4CC274, Slimes.Top.Leaf)), flame = Once(() => Slimes.Make(0xFF9445, Slimes.Top.Flame)),
        boar = Once(() => Woodland.Boar()), bat = Once(() => Woodland.Bat()), golem = Once(() => Deep.Golem()), bones = Once(() => Deep.Bones());

    /// <summary>
    /// The order here is the order in the film: shot number n fills the frames from n × 40, so the
    /// second has 40 to 79. Only a title shot fades out, which is why it stands last.
    /// </summary>
    static readonly Shot[] shots =
    [
        new(new(1, 0.10f, [], 1.15f, 60, Rgb(0xFFF3C0, 0.20f)), 0.16f,
        [
            new(new(0.20f, 1.5f, 1, false, 0, "run"), 0.10f, 4.3f), new(new(0.06f, 2.1f, 1, false, 2, "run", 0.5f), 0.09f, 4.3f),
            new(new(0.95f, 1.4f, 1, true, Monster: slime), -0.16f, 2), new(new(1.08f, 2.0f, 1, true, Monster: flame), -0.12f, 2),
        ]),
        new(new(2, 0.52f, [], 1.3f, 56, Rgb(0xFFB060, 0.16f)), 0.03f,
        [
            new(new(0.68f, 1.9f, 1.35f, true, Monster: boar), 0.03f, 2), new(new(0.46f, 1.7f, 1, false, 0, "attack1"), 0.02f, 4),
            new(new(0.20f, 2.1f, 1, false, 2, "attack1"), 0, 3), new(new(0.88f, 1.2f, 0.9f, true, Monster: bat), -0.08f, 4),
        ]),
        new(new(3, 0.50f, [], 1.25f, 56, Rgb(0x60E0FF, 0.14f)), -0.03f,
        [
            new(new(0.74f, 2.3f, 1.9f, true, Monster: golem), -0.02f, 2), new(new(0.30f, 1.7f, 1, false, 1, "attack3"), 0, 2),
            new(new(0.55f, 1.1f, 1, true, Monster: bones), -0.04f, 3),
        ]),
        new(new(0, 0.46f, [], 1.15f, 56, Rgb(0xFFF3C0, 0.14f)), 0.05f,
        [
            new(new(0.26f, 2.0f, 1, false, 2, "victory"), 0, 1), new(new(0.74f, 2.0f, 1, true, 1, "idel_city1"), 0, 1),
            new(new(0.50f, 1.4f, 1, false, 0, "show_idel1", 0, 100), 0, 1),
        ], Title: true),
    ];

    /// <summary>
    /// Wraps a recipe so that it runs at the first call and later calls get the same model. Lazy
    /// locks by default, so parallel frames that ask at the same moment still cause a single build.
    /// </summary>
    static Func<ModelData> Once(Func<ModelData> make)
    {
        var made = new Lazy<ModelData>(make);
        return () => made.Value;
    }

    public static IEnumerable<Job> Jobs(string source)
    {
        string font = Path.Combine(source, "fonts", "Lato-Heavy.ttf");
        // Without the font there is no title to draw, and the method ends before either job: the
        // music is left out together with the picture.
        if (!File.Exists(font)) yield break;
        yield return new(Address + ".avi", [font], () => [("", new FileData(Address + ".avi", Make(font)))]) { Plain = true };
        yield return Job.Recipe(Address, ".wav", () => Music.Film().Finish("v30022", 0.62f, fade: true));
    }

    static byte[] Make(string font)
    {
        using var title = Title(font);
        var frames = new byte[shots.Length * ShotFrames][];
        for (int number = 0; number < shots.Length; number++)
        {
            var shot = shots[number];
            var place = Places.All[shot.Scene.Place];
            using var ground = new Ground(shot, place);
            int first = number * ShotFrames;
            // Each pass writes only its own slot, so the frames need no lock and stay in order
            // whichever finishes first. The call returns when all are done, and only then may the
            // ground be disposed.
            Parallel.For(0, ShotFrames, i => frames[first + i] = Frame(shot, ground, title, i));
        }
        return AviWriter.Write(Width, Height, Rate, frames);
    }

    static SKBitmap Title(string font)
    {
        var picture = Logo(font);
        var bitmap = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Copies the whole pixel array into the bitmap's memory, so the logo must come as four
        // bytes a pixel, in rows without padding, in the channel order declared above. The caller
        // owns the bitmap.
        System.Runtime.InteropServices.Marshal.Copy(picture.Pixels, 0, bitmap.GetPixels(), picture.Pixels.Length);
        return bitmap;
    }

    static byte[] Frame(Shot shot, Ground ground, SKBitmap title, int number)
    {
        // Runs from 0 to 0.975, never quite 1, so a movement that is repeated a whole number of
        // times does not show its first pose twice.
        float at = number / (float)ShotFrames;
        using var sheet = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        // The ground is already in pixels of the film, so it is drawn before the canvas is scaled
        // to the units of the key art, in which actors and light are placed.
        ground.Draw(canvas, at);
        canvas.Save();
        canvas.Scale((float)Width / Wide);
        // Actors with the largest Y come first, so those with a smaller Y cover them. Time keeps
        // only its fraction: a start of 0.5 with 4.3 repeats stands at 2.65 halfway through, which
        // gives 0.65.
        foreach (var role in shot.Roles.OrderByDescending(role => role.Actor.Y))
            KeyArt.Draw(canvas, role.Actor with { X = role.Actor.X + role.Way * at, Time = (role.Actor.Time + role.Times * at) % 1 }, shot.Scene, ground.Scale, (float)Width / Wide);
        Shine(canvas, shot.Scene);
        canvas.Restore();
        if (shot.Title)
        {
            // The title begins to appear at 0.15 of the shot and is full at 0.4, which is frame
            // 16, while it slowly grows from 0.62 of its size towards 0.67.
            float there = Math.Clamp((at - 0.15f) * 4, 0, 1), size = 0.62f + 0.05f * at;
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * there)) };
            var box = SKRect.Create(Width / 2f - title.Width * size / 2, 24, title.Width * size, title.Height * size);
            canvas.DrawBitmap(title, box, new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
        }
        // Every shot opens out of the dark: 0.8, 0.6, 0.4, 0.2, then none from frame 4. The title
        // shot also closes, from 0.2 at frame 36 to 0.8 at frame 39.
        float dark = Math.Max(0, Math.Max(1 - (number + 1f) / Fade, shot.Title ? 1 - (ShotFrames - number) / (float)Fade : 0));
        if (dark > 0) canvas.DrawRect(0, 0, Width, Height, Fill(SKColors.Black.WithAlpha((byte)(255 * dark))));
        canvas.Flush();
        return sheet.Encode(SKEncodedImageFormat.Jpeg, Quality).ToArray();
    }

    /// <summary>The layers of a place, each as wide as the view travels over it: drawn once, and then only moved.</summary>
    sealed class Ground : IDisposable
    {
        readonly List<(SKBitmap Picture, float From, float To)> layers = [];

        public Ground(Shot shot, Places.Place place)
        {
            var scene = shot.Scene;
            Scale = High / 700f * scene.Zoom;
            // View is the width of the place that fits into the picture, in the place's own units;
            // shrink turns units of the key art into pixels of the film.
            float view = Wide / Scale, shrink = (float)Width / Wide, end = scene.At + shot.Pan;
            foreach (var (layer, follow) in new[] { (Places.Layer.Sky, 0.5f), (Places.Layer.Middle, 0.7f), (Places.Layer.Ground, 1f) })
            {
                // A layer is wider than the view by only a part of what the place has to spare, so
                // over the same pan the sky travels half as far as the ground and seems distant.
                // Left is the leftmost point that the view reaches, whichever way it pans.
                float wide = view + (place.Width - view) * follow, left = (wide - view) * Math.Min(scene.At, end), way = (wide - view) * MathF.Abs(shot.Pan);
                var picture = new SKBitmap(new SKImageInfo((int)MathF.Ceiling((view + way) * Scale * shrink) + 1, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
                using var canvas = new SKCanvas(picture);
                canvas.Clear(SKColors.Transparent);
                canvas.Scale(shrink);
                // Puts the origin on the lower edge, moved down by the scene's Low, and the
                // leftmost visible point at x = 0.
                canvas.Translate(-left * Scale, High + scene.Low * Scale);
                canvas.Scale(Scale);
                place.Draw(new(canvas, place.Id * 10 + (int)layer), layer, wide);
                // Stores where the view starts and ends within the bitmap. A pan to the right goes
                // from 0 to the full way; one to the left, as from 0.50 to 0.47, starts at the
                // full way and ends at 0.
                layers.Add((picture, ((wide - view) * scene.At - left) * Scale * shrink, ((wide - view) * end - left) * Scale * shrink));
            }
        }

        public float Scale { get; }

        public void Draw(SKCanvas canvas, float at)
        {
            // The offset is seldom a whole pixel, so linear filtering keeps a slow pan from moving
            // in jerks.
            foreach (var (picture, from, to) in layers)
                canvas.DrawBitmap(picture, -(from + (to - from) * at), 0, new SKSamplingOptions(SKFilterMode.Linear));
        }

        public void Dispose() => layers.ForEach(layer => layer.Picture.Dispose());
    }
}
