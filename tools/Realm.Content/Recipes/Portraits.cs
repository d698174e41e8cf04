using Realm.Content.Drawing;
using Realm.Content.Preview;
using Realm.Content.Recipes.People;
using SkiaSharp;

namespace Realm.Content.Recipes;

/// <summary>Heads of monsters and players, taken from their models.</summary>
static class Portraits
{
    const int Size = 96;

    public static void Monsters(Sheet sheet)
    {
        foreach (var (id, make) in ModelList.AllMonsters)
            sheet.Add(id.ToString(), Size / 2, Size / 2, 0, Taken(() =>
            {
                var model = make();
                var (low, high) = Bounds(model, model.Name is "horse" ? 0.55f : 0);
                return Shoot(low, high, (studio, place) => studio.Draw(model, place));
            }));
    }

    /// <summary>Round heads are named job × 1000 + sex × 100; square ones 10000 more.</summary>
    public static void Players(Sheet sheet)
    {
        foreach (var (id, body, head, hair) in ModelList.Players())
        {
            var picture = Taken(
                () => Shoot(Human.HeadMiddle - new Vector3(0.36f, 0.40f, 0), Human.HeadMiddle + new Vector3(0.36f, 0.40f, 0), (studio, place) =>
            {
                foreach (var model in new[] { body, head, hair }) studio.Draw(model, place);
            }));
            sheet.Add((id * 100).ToString(), Size / 2, Size / 2, 0, picture);
            sheet.Add((10000 + id * 100).ToString(), Size / 2, Size / 2, 0, picture);
        }
    }

    static (Vector3, Vector3) Bounds(ModelData model, float from)
    {
        var mesh = model.Parts[0].Mesh;
        float low = mesh.Min.Y + (mesh.Max.Y - mesh.Min.Y) * from;
        var points = mesh.Positions.Where(point => point.Y >= low).ToList();
        return (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
    }

    static SKBitmap Shoot(Vector3 low, Vector3 high, Action<Studio, Matrix4x4> draw)
    {
        float zoom = (Size - 8) / MathF.Max(high.Y - low.Y, MathF.Max(high.X - low.X, (high.Z - low.Z) * 0.85f));
        var studio = new Studio(Size, Size)
        {
            Zoom = zoom,
            Origin = new(Size / 2f, Size / 2f - (low.Y + high.Y) / 2 * zoom),
            OutlinePixels = 1.6f,
            Tilt = 4,
        };
        draw(studio, Contact.Actor(112));
        return studio.Develop();
    }

    static Action<SKCanvas> Taken(Func<SKBitmap> shoot) => canvas =>
    {
        using var picture = shoot();
        canvas.Scale(0.5f);
        canvas.DrawBitmap(picture, 0, 0, new SKSamplingOptions());
    };
}
