/*
 * Renders models into small pictures and registers them on a sheet under the names they are looked
 * up by. The public methods choose models, names and a box around the head; Shoot fits that box
 * into a bitmap, and Taken turns this into a drawing action. Nothing is rendered until such an
 * action runs, and each run renders again. Bitmaps have twice the resolution of the sheet's units:
 * 96 pixels for 48 units, which Taken scales back.
 */
using Realm.Content.Drawing;
using Realm.Content.Preview;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.People;
using SkiaSharp;

namespace Realm.Content.Recipes;

/// <summary>Heads of monsters and players, taken from their models.</summary>
static class Portraits
{
    const int Size = 96;

    public static void Monster(Sheet sheet, int id, Func<ModelData> make) =>
        sheet.Add(id.ToString(), Size / 2, Size / 2, 0, Taken(() => Creature(make())));

    static SKBitmap Creature(ModelData model)
    {
        // A horse is framed by the points in the upper 45 percent of its height, so its head fills
        // the picture. The whole model is still drawn and runs out of the frame below.
        var (low, high) = Bounds(model, model.Name is "horse" ? 0.55f : 0);
        return Shoot(low, high, (studio, place) => studio.Draw(model, place));
    }

    /// <summary>The portraits that players earn, from 4101 on and again 10000 higher: each on a disc of its own colour.</summary>
    public static void Earned(Sheet sheet)
    {
        (Func<SKBitmap> Shoot, uint Ground)[] portraits =
        [
            (() => Creature(Beasts.Cub()), 0x58B368), (() => Creature(Beasts.Cub(0x8C93A8, 0xFFFFFF, false)), 0xF07AA0),
            (() => Creature(Beasts.Dragonling()), 0xF0A04B), (() => Creature(Beasts.Horse(0xF3F1FA, 0xB8A0E8, 0xE8557F, true)), 0x6A5AC8),
            (() => Creature(Slimes.Make(0x4CC274, Slimes.Top.Leaf)), 0xFFD98A),
            (() => Creature(Slimes.Make(0xE8557F, Slimes.Top.Horns, true)), 0x4A2A80), (() => Creature(Deep.Golem()), 0x5AD0C8),
            (Person(0, 1, 2, () => Hats.Straw()), 0x5AB6E8), (Person(1, 4, 5, () => Hats.CatEars()), 0xB06FE0),
            (Person(1, 4, 3, () => Hats.Crown()), 0xC8484F), (() => Creature(Slimes.Make(0xFFC74A, Slimes.Top.Crown)), 0x3F5FB0),
            (Person(0, 7, 4, () => Hats.Glasses()), 0x2C6470), (() => Creature(Deep.Bones()), 0x8A6531),
        ];
        // The place in the list decides the name: the 13 entries become 4101 to 4113 and 14101 to
        // 14113. Inserting one in the middle renames those after it.
        int number = 4101;
        foreach (var (shoot, ground) in portraits)
        {
            foreach (int name in (int[])[number, number + 10000])
                sheet.Add(name.ToString(), Size / 2, Size / 2, 0, canvas =>
                {
                    var color = Paint.Rgb(ground);
                    canvas.Disc(24, 24, 24, Paint.Fill(Paint.Round(24, 16, 32, color.Lighter(0.5f), color, color.Darker(0.4f))));
                    using var disc = new SKRoundRect(new SKRect(0, 0, Size / 2, Size / 2), Size / 4);
                    // A corner radius of 24 on a square of 48 makes a circle. The clip comes
                    // before the scaling, so it keeps the disc's full size while the figure
                    // shrinks to 0.9 about (24, 40), gaining room mostly at the top.
                    canvas.ClipRoundRect(disc, antialias: true);
                    canvas.Scale(0.9f, 0.9f, 24, 40);
                    Taken(shoot)(canvas);
                });
            number++;
        }

        // The box reaches 0.52 above the head's middle but only 0.36 below, to leave room for the
        // hat. Its height of 0.88 gives a zoom of 88 / 0.88 = 100.
        static Func<SKBitmap> Person(int sex, int hair, int tone, Func<ModelData> hat) => () =>
            Shoot(Human.HeadMiddle - new Vector3(0.42f, 0.36f, 0), Human.HeadMiddle + new Vector3(0.42f, 0.52f, 0), (studio, place) =>
            {
                var (head, locks, worn) = Heroes.Hatted(sex, hair, tone, hat());
                studio.Draw(head, place);
                studio.Draw(locks, place);
                // A hat is modelled around its own origin, so it is first moved to the head and
                // then placed with it; the other order would shift it in the turned space.
                studio.Draw(worn, Matrix4x4.CreateTranslation(Human.HeadMiddle) * place);
            });
    }

    /// <summary>Round heads are named job × 1000 + sex × 100; square ones 10000 more.</summary>
    public static void Players(Sheet sheet)
    {
        // The id already holds job * 10 + sex: 11 becomes "1100" for the round picture and "11100"
        // for the square one.
        foreach (var (id, body, head, hair) in Heroes.Players())
        {
            var picture = Taken(
                () => Shoot(Human.HeadMiddle - new Vector3(0.36f, 0.40f, 0), Human.HeadMiddle + new Vector3(0.36f, 0.40f, 0), (studio, place) =>
            {
                foreach (var model in new[] { body, head, hair }) studio.Draw(model, place);
            }));
            // The clip must be set before the picture is drawn, and in units of the sheet, because
            // Taken changes the canvas's scale.
            sheet.Add((id * 100).ToString(), Size / 2, Size / 2, 0, canvas =>
            {
                using var disc = new SKRoundRect(new SKRect(0, 0, Size / 2, Size / 2), Size / 4);
                canvas.ClipRoundRect(disc, antialias: true);
                picture(canvas);
            });
            sheet.Add((10000 + id * 100).ToString(), Size / 2, Size / 2, 0, picture);
        }
    }

    /// <summary>Somebody of the towns and fields, as "npc_MODEL".</summary>
    public static void Npc(Sheet sheet, int id, Func<ModelData> make) => sheet.Add($"npc_{id}", Size / 2, Size / 2, 0, canvas =>
    {
        using var disc = new SKRoundRect(new SKRect(0, 0, Size / 2, Size / 2), Size / 4);
        canvas.ClipRoundRect(disc, antialias: true);
        // The model is made inside the drawing, so an unused portrait costs nothing.
        Taken(() => Shoot(Human.HeadMiddle - new Vector3(0.40f, 0.38f, 0), Human.HeadMiddle + new Vector3(0.40f, 0.42f, 0),
            (studio, place) => studio.Draw(make(), place)))(canvas);
    });

    /// <summary>What can be chosen for a new character: hair "1", its colours "hairColor_1", faces "face_JOB_SEX_1".</summary>
    public static void Choices(Sheet sheet)
    {
        foreach (var (name, head, hair) in Heroes.Choices())
        {
            // Hair is seen whole, faces from near.
            var room = name.StartsWith('f') ? new Vector3(0.30f, 0.32f, 0) : new Vector3(0.36f, 0.38f, 0);
            // Names that begin with "f" are faces. Their box is 0.64 high against 0.76 for hair,
            // whose middle also moves up by 0.06 to take in the top of the hair.
            var middle = Human.HeadMiddle + new Vector3(0, name.StartsWith('f') ? 0 : 0.06f, 0);
            sheet.Add(name, Size / 2, Size / 2, 0, Taken(() => Shoot(middle - room, middle + room, (studio, place) =>
            {
                studio.Draw(head, place);
                studio.Draw(hair, place);
            })));
        }
        for (int i = 0; i < Heroes.HairTones.Count; i++)
        {
            // The tone is read here and not inside the action: the action may run after the loop,
            // when i has moved on.
            var tone = Paint.Rgb(Heroes.HairTones[i]);
            sheet.Add($"hairColor_{i + 1}", Size / 2, Size / 2, 0, canvas =>
            {
                canvas.Disc(24, 25, 18.5f, Paint.Fill(Paint.Rgb(0x080A18, 0.6f)).Soft(1.5f));
                canvas.Disc(24, 24, 18, Paint.Fill(Paint.Round(18, 16, 26, tone.Lighter(0.45f), tone, tone.Darker(0.35f))));
                canvas.Disc(24, 24, 17.4f, Paint.Line(1.6f, Paint.Rgb(0xFFF1C9, 0.85f)));
            });
        }
    }

    /// <summary>
    /// Only the first part of the model counts. With heights from 0 to 2 and from = 0.55, points at
    /// 1.1 and above are kept. At least one point must remain, since Aggregate without a seed
    /// throws on an empty list.
    /// </summary>
    static (Vector3, Vector3) Bounds(ModelData model, float from)
    {
        var mesh = model.Parts[0].Mesh;
        float low = mesh.Min.Y + (mesh.Max.Y - mesh.Min.Y) * from;
        var points = mesh.Positions.Where(point => point.Y >= low).ToList();
        return (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
    }

    static SKBitmap Shoot(Vector3 low, Vector3 high, Action<Studio, Matrix4x4> draw)
    {
        // The largest extent fills 88 of the 96 pixels, leaving 4 on each side; depth counts at 85
        // percent. The origin centres the box in height only: sideways, x = 0 of the model lies in
        // the middle, whatever the box.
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

    /// <summary>Things side by side, as large as a sprite of this size in units lets them be. The camera looks along z.</summary>
    public static Action<SKCanvas> Of(int size, Func<(ModelData Model, Matrix4x4 Place)[]> things) => Taken(() =>
    {
        const int Edge = 4;
        int pixels = size * 2;
        // The list is fetched once, so the models that are measured are the very ones drawn.
        // Unlike Bounds, this measures all parts, and after placing them, since the places decide
        // how far the group spreads.
        var all = things();
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (model, place) in all)
            foreach (var point in model.Parts.SelectMany(part => part.Mesh.Positions))
            {
                var at = Vector3.Transform(point, place);
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
        // Depth is left out because the camera looks straight along z. The things need some width
        // or height, as the zoom divides by it.
        float zoom = (pixels - 2 * Edge) / MathF.Max(high.X - low.X, high.Y - low.Y);
        var studio = new Studio(pixels, pixels)
        {
            Zoom = zoom, Origin = new Vector2(pixels / 2f) - new Vector2(low.X + high.X, low.Y + high.Y) / 2 * zoom, OutlinePixels = 2, Tilt = 0,
        };
        foreach (var (model, place) in all) studio.Draw(model, place);
        return studio.Develop();
    });

    /// <summary>
    /// The scale stays on the canvas afterwards, so whatever is measured in sheet units has to be
    /// drawn before this action. The bitmap is released as soon as it has been drawn.
    /// </summary>
    static Action<SKCanvas> Taken(Func<SKBitmap> shoot) => canvas =>
    {
        using var picture = shoot();
        canvas.Scale(0.5f);
        canvas.DrawBitmap(picture, 0, 0, new SKSamplingOptions());
    };
}
