using Realm.Content.Building;
using SkiaSharp;

namespace Realm.Content.Recipes.Scenery;

/// <summary>Places as pictures for windows: the regions of the training camps, the stages of the dream hunt, and the country on its map.</summary>
static class Postcards
{
    static readonly int[] regions = [1030, 1031, 1032, 1033], stages = [1002, 1003, 1004, 1030, 1031, 1032, 1033, 1035],
        country = [1001, 1002, 1003, 1005, 1036];

    public static IEnumerable<Job> Jobs() =>
    [
        .. regions.Select(id => Card($"UI/HangUp/texture/map{id}", Of(id), 1300, 520, left: 0, bottom: 20, high: 760)),
        .. stages.Select(id => Card($"TextureTemp/texture/ui/Common/texture/stage{id}", Of(id), 300, 177, left: 420, bottom: 190, high: 560)),
        .. country.Select(id => Card($"UI/Map/texture/place{id}", Of(id), 420, 252, left: 560, bottom: 150, high: 600)),
    ];

    static Places.Place Of(int id) => Array.Find(Places.All, place => place.Id == id)!;

    /// <summary>What is seen of a place from a lower left corner, up to so high.</summary>
    public static Job Card(string address, Places.Place place, int width, int height, float left, float bottom, float high) =>
        Job.Recipe(address, ".png", () => GameSprites.Picture(Path.GetFileName(address), width, height, canvas =>
        {
            const float Painted = 2300;
            float scale = height / high;
            foreach (var layer in place.Tall == null ? Enum.GetValues<Places.Layer>() : [Places.Layer.Ground])
            {
                using var all = Places.Paint(place, layer, Painted, bottom + high, scale);
                canvas.DrawBitmap(all, -left * scale, 0, new SKSamplingOptions());
            }
        }));
}
