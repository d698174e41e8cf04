using System.Runtime.InteropServices;
using System.Text;
using Realm.Content.Building;
using Realm.Content.Drawing;
using SkiaSharp;

namespace Realm.Content.Recipes.Scenery;

/// <summary>
/// Sceneries as the map loads them: below "Stages" the layer of the ground, in it "bg" and "mid", which the camera lets lag
/// behind. All of them are placed from the middle of the map.
/// </summary>
static class SceneJobs
{
    /// <summary>Room for windows that are wider than usual.</summary>
    const float Spare = 440;
    const int LargestPiece = 2048, TallPiece = 256;

    public static IEnumerable<Job> All() => Places.All.Select(Of);

    public static Job Of(Places.Place place) => new($"Scene/{place.Id}", [], () => Make(place));

    static IEnumerable<(string, object)> Make(Places.Place place)
    {
        var pictures = new List<(string, object)>();
        float height = place.Tall?.Height ?? Places.Height;
        string name = place.Id.ToString(), sky = Layer(Places.Layer.Sky, "sky", 0.5f, 0.9f, 290),
            middle = Layer(Places.Layer.Middle, "middle", 0.7f, 1.1f, 290),
            ground = Layer(Places.Layer.Ground, "ground", 1, 1.25f, place.Tall?.From ?? 0);
        string xml = $"""
            <node name="{name}" layer="Default">
              <node name="Stages">
                <stage name="{name}" order="-1000">
                  <stage name="bg" order="-1002">{sky}</stage>
                  <stage name="mid" order="-1001">{middle}</stage>{ground}
                </stage>
              </node>
            </node>
            """;
        return [(".xml", new FileData($"scene/{name}.xml", Encoding.UTF8.GetBytes(xml))), .. pictures];

        string Layer(Places.Layer layer, string title, float follow, float pixels, float bottom)
        {
            if (place.Tall != null && layer != Places.Layer.Ground) return "";
            float width = layer == Places.Layer.Ground ? place.Width : Places.View + Spare + (place.Width - Places.View) * follow;
            using var all = Places.Paint(place, layer, width, height + 40, pixels);
            var (first, last) = Rows(all, (int)(bottom * pixels));
            var lines = new StringBuilder();
            // The game may stand still while one very large picture is copied, even on another thread.
            int widest = place.Tall == null ? LargestPiece : TallPiece;
            // Neighbours share a column, so that no gap can show between them.
            for (int x = 0, i = 0; x < all.Width - 1; x += widest - 1, i++)
            {
                int wide = Math.Min(widest, all.Width - x);
                using var piece = new SKBitmap(new SKImageInfo(wide, last - first, SKColorType.Rgba8888, SKAlphaType.Premul));
                using (var canvas = new SKCanvas(piece))
                {
                    canvas.Clear(SKColors.Transparent);
                    canvas.DrawBitmap(all, -x, -first, new SKSamplingOptions());
                }
                pictures.Add(($"/{title}{i}.png", Sheet.ToPicture(piece, $"{place.Name} {title}{i}")));
                float unit = 1 / (pixels * 100), top = (height + 40) / 100;
                float high = (last - first) * unit, middleX = (x + wide / 2f) * unit - width / 200,
                    middleY = top - first * unit - high / 2 - height / 200;
                lines.Append($"""
                    
                                  <picture sprite="{title}{i}" x="{middleX:0.####}" y="{middleY:0.####}" width="{wide * unit:0.####}" height="{high:0.####}"/>
                    """);
            }
            return lines.ToString();
        }
    }

    /// <summary>The rows that show something.</summary>
    static (int First, int Last) Rows(SKBitmap picture, int hidden)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        int first = 0;
        while (first < picture.Height - 1 && pixels.Slice(first * picture.Width, picture.Width).IndexOfAnyExcept(0u) < 0) first++;
        return (first, picture.Height - hidden);
    }
}
