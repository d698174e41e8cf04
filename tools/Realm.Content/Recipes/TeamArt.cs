/*
 * Paints a wide banner for three dungeons: a key-art scene is rendered, a band is cut out of it,
 * and the band becomes a .png when the job runs.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;

namespace Realm.Content.Recipes;

/// <summary>The pictures of the team dungeons: each one's lord between two of its servants.</summary>
static class TeamArt
{
    public static IEnumerable<Job> Jobs() =>
        [Picture("frostfang", 1020, Keepers.Yeti, () => Keepers.Penguin()), Picture("forge", 1021, Keepers.Furnace, Keepers.Imp),
            Picture("picnic", 1003, () => Pests.Ram(0xFFD860, 0xFFF6E0), () => Pests.Turnip())];

    static Job Picture(string name, int scene, Func<ModelData> lord, Func<ModelData> servant) =>
        Job.Recipe($"UI/Dungeon/texture/{name}", ".png", () =>
        {
            // The lord at 0.68 stands midway between the servants at 0.50 and 0.86.
            using var whole = KeyArt.Paint(new(0, 0.86f,
            [
                new(0.50f, 3.0f, 1.3f, true, Monster: servant), new(0.68f, 2.7f, 2.2f, true, Monster: lord),
                new(0.86f, 3.0f, 1.3f, true, Monster: servant),
            ], 1), Array.Find(Places.All, place => place.Id == scene)!);
            using var band = new SKBitmap();
            // The band keeps the full width and takes 5/12 of it as height: 1200 wide gives 500.
            whole.ExtractSubset(band, SKRectI.Create(0, whole.Height / 14, whole.Width, whole.Width * 5 / 12));
            // ExtractSubset shares pixels with whole, so Copy gives the band its own.
            using var picture = band.Copy();
            return Sheet.ToPicture(picture, name);
        });
}
