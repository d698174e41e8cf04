/*
 * Registers six paintings under UI/Story/texture, one monster and three scenes. Each painting is a
 * lambda that has KeyArt paint a place, with or without actors in it; Painting wraps it in a job
 * that turns the bitmap into a picture and then frees it. Places come either from a named member
 * of Places or by number through Map.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The pictures of the opening and of the stories.</summary>
sealed class StoryArt : ArtList
{
    /// <summary>
    /// The id must be in Places.All: Find gives null for an unknown one, and the exclamation mark
    /// merely quiets the compiler.
    /// </summary>
    static Places.Place Map(int id) => Array.Find(Places.All, place => place.Id == id)!;

    protected override void List()
    {
        foreach (var picture in Pictures()) Add(picture);
        Monster(10503, () => Desert.Captain());
        Scene(Places.MillCellar);
        Scene(Places.Granary);
        Scene(Places.EmberwoodByNight);
    }

    /// <summary>
    /// Building this list paints nothing yet; the lambdas, and the calls to Map inside them, run
    /// when a job does.
    /// </summary>
    static IEnumerable<Job> Pictures() =>
    [
        Painting("lamp", () => KeyArt.Paint(new(0, 0.97f, [], 1, 140, Rgb(0xFFD070, 0.12f)), Places.LitRoad)),
        Painting("town", () => KeyArt.Paint(new(0, 0.5f,
        [
            new(0.30f, 2.0f, 1, false, 1, "idel_city1", 0.3f),
            new(0.68f, 1.9f, 1, true, 2, "victory", 0.8f),
            new(0.58f, 1.7f, 0.9f, false, Monster: () => Beasts.Cub()),
        ], 1.15f, 30, Rgb(0xFFC060, 0.3f)), Map(1001))),
        Painting("watch", () => KeyArt.Paint(new(0, 0.4f,
        [
            new(0.34f, 1.75f, 1.6f, false, Monster: () => Deep.Bones(0xB83A44)),
            new(0.58f, 2.4f, 1, true, Monster: () => Deep.Bones()),
            new(0.69f, 1.8f, 1.05f, true, Monster: () => Deep.Bones()),
            new(0.82f, 2.3f, 1, true, Monster: () => Deep.Bones()),
        ], 1.2f, 30, Rgb(0x60E0C8, 0.12f)), Map(1006))),
        Painting("road", () => KeyArt.Paint(new(0, 0.66f,
        [
            new(0.16f, 2.1f, 1, false, 1, "run_city", 0.6f),
            new(0.25f, 1.6f, 1, false, 2, "run_city", 0.1f),
            new(0.37f, 1.9f, 1, false, 0, "run_city", 0.3f),
        ], 1, 50, Rgb(0xFFD070, 0.06f)), Places.LitRoad)),
        Painting("dark", () => KeyArt.Paint(new(0, 0.97f, [], 1, 140, Rgb(0x101640, 0.45f)), Map(1005))),
        Painting("cub", () =>
        {
            // The cub is painted in a whole scene first, and a piece of 528 by 388 is then cut out
            // around it.
            using var whole =
                KeyArt.Paint(new(0, 0.1f, [new(0.5f, 1.9f, 2, false, Turn: 120, Monster: () => Beasts.Cub())], 1.2f), Map(1002));
            // A subset shares its pixels with the bitmap it was cut from, so a copy is returned
            // that outlives both.
            var part = new SKBitmap();
            whole.ExtractSubset(part, SKRectI.Create(456, 300, 528, 388));
            using (part) return part.Copy();
        }),
    ];

    static Job Painting(string name, Func<SKBitmap> paint) => Job.Recipe($"UI/Story/texture/{name}", ".png", () =>
    {
        // The bitmap belongs to this job once paint returns it, so a painter must hand over one
        // that nothing else uses.
        using var picture = paint();
        return Sheet.ToPicture(picture, name);
    });
}
