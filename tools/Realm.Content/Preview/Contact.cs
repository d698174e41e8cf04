/*
 * Paints pictures of many models in a grid and writes them as PNG files. Apart from Scene, which
 * has KeyArt paint a whole map, each sheet hands Draw a function that sets up a fresh Studio for
 * each cell, draws into it and copies the developed bitmap to its place. People go through Person,
 * which puts body, head, hair and weapon together at one moment of a clip. The sheets share the
 * three models in Heroes, and their cell sizes and counts have to agree with the size given to
 * Draw.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;

namespace Realm.Content.Preview;

/// <summary>Sheets of models side by side, to judge them together.</summary>
static class Contact
{
    /// <summary>As the scene places an actor that looks right: turned by 90 degrees.</summary>
    public static Matrix4x4 Actor(float turn = 90, float scale = 1) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180);

    /// <summary>
    /// The file is written only after the drawing function has returned, so an exception in it
    /// leaves an existing file as it was.
    /// </summary>
    static void Draw(string file, int wide, int high, Action<SKCanvas> draw)
    {
        using var sheet = new SKBitmap(wide, high);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new(0x8F, 0xC8, 0x7A));
        draw(canvas);
        File.WriteAllBytes(file, Sheet.ToPng(sheet));
    }

    /// <summary>Draws a person as the game puts one together: head and hair on the body's root, the weapon in its hand.</summary>
    public static void Person(Studio studio, Matrix4x4 place,
        string clip, float time, ModelData body, ModelData head, ModelData hair, ModelData? weapon)
    {
        // A model may have a clip under its plain name or with the ending of the body's job: for
        // "idel" on the knight, "idel" is tried first and then "idel_1". Any body not named here
        // counts as the third job.
        string job = body.Name switch { "knight" => "_1", "mage" => "_2", _ => "_3" };
        foreach (var model in new[] { body, head, hair })
        {
            var motion = Find(model, clip) ?? Find(model, clip + job);
            // time is a part of the clip, from 0 to 1, and each model has its own length: 0.5 of a
            // clip of 2 is 1. A model without the clip is drawn with no movement at time 0.
            studio.Draw(model, place, motion, time * (motion?.Length ?? 0));
        }
        if (weapon == null) return;
        var own = Find(body, clip);
        // The body must have a node named weapon_hand when a weapon is given; otherwise the index
        // is -1 and the access throws.
        var hand = Studio.Pose(body, own, time * (own?.Length ?? 0))[Array.FindIndex(body.Nodes, node => node.Name == "weapon_hand")];
        // The left matrix acts first: the weapon goes into the hand and then, with the body, to
        // its place.
        studio.Draw(weapon, hand * place);
    }

    /// <summary>
    /// The name must match exactly. Null means that the model lacks the clip, and callers then use
    /// length 0.
    /// </summary>
    static ClipData? Find(ModelData model, string clip) => model.Clips.FirstOrDefault(known => known.Name == clip);

    /// <summary>
    /// Made at first use and then shared by the sheets. The order counts: Armour takes index + 1 as
    /// the job for Bodies.Of, and Moves picks its hero by index.
    /// </summary>
    public static readonly Lazy<(ModelData Body, ModelData Head, ModelData Hair, ModelData Weapon)[]> Heroes = new(() =>
    [
        (Bodies.Knight(), Heads.Make(new()), Hairs.Make(1, 0x7A4426), Weapons.Sword()),
        (Bodies.Mage(), Heads.Make(new(Eyes: 0x8A4FC8, Brows: 0xA87830, Lashes: true)), Hairs.Make(2, 0xF2C75A), Weapons.Staff()),
        (Bodies.Ranger(), Heads.Make(new(Eyes: 0x3F9A5A, Brows: 0x8A4A20, Lashes: true, Mouth: 1)), Hairs.Make(3, 0xD9793A), Weapons.Bow()),
    ]);

    public static void People(string file)
    {
        Draw(file, 1500, 700, canvas =>
        {
            for (int i = 0; i < 3; i++)
                foreach (var (j, turn) in new[] { (0, 90f), (1, 146f), (2, -20f) })
                {
                    var studio = new Studio(250, 340, 2) { Zoom = 150, Origin = new(125, 30) };
                    var (body, head, hair, weapon) = Heroes.Value[i];
                    Person(studio, Actor(turn), "idel", 0, body, head, hair, weapon);
                    // Six cells in a row: the third hero's second view is number 7, which lands in
                    // column 1 of row 1, at (250, 350).
                    canvas.DrawBitmap(studio.Develop(), (i * 3 + j) % 6 * 250, (i * 3 + j) / 6 * 350, new SKSamplingOptions());
                }
            // The nine views above leave the last three cells of the second row free. They show
            // the same heroes with hair 4 to 6 and no weapon.
            for (int i = 0; i < 3; i++)
            {
                var studio = new Studio(250, 340, 2) { Zoom = 150, Origin = new(125, 30) };
                var (body, head, _, _) = Heroes.Value[i];
                var hair = Hairs.Make(4 + i, new uint[] { 0x3F3A5C, 0xE8E2D0, 0xE87A9A }[i]);
                Person(studio, Actor(i == 1 ? 146 : 110), "idel", 0, body, head, hair, null);
                canvas.DrawBitmap(studio.Develop(), (i + 3) * 250, 350, new SKSamplingOptions());
            }
        });
    }

    public static void Big(string file)
    {
        Draw(file, 1500, 800, canvas =>
        {
            // Three cells of 500 fill the width of 1500 exactly.
            for (int i = 0; i < 3; i++)
            {
                var studio = new Studio(500, 800, 2) { Zoom = 400, Origin = new(250, 30) };
                var (body, head, hair, weapon) = Heroes.Value[i];
                Person(studio, Actor(125), "idel", 0, body, head, hair, weapon);
                canvas.DrawBitmap(studio.Develop(), i * 500, 0, new SKSamplingOptions());
            }
        });
    }

    /// <summary>The clothes of every rank of armour, from the first ones on.</summary>
    public static void Armour(string file)
    {
        const int wide = 200, high = 300;
        Draw(file, wide * (Finery.All.Length + 1), high * 3, canvas =>
        {
            for (int job = 0; job < 3; job++)
                for (int rank = 0; rank <= Finery.All.Length; rank++)
                {
                    var studio = new Studio(wide, high, 2) { Zoom = 136, Origin = new(100, 24) };
                    var (body, head, hair, weapon) = Heroes.Value[job];
                    // Column 0 keeps the hero's own body, so rank 1 is entry 0 of Finery.All. Only
                    // the local variable changes, not the shared hero.
                    if (rank > 0) body = Bodies.Of(job + 1, Finery.All[rank - 1]);
                    Person(studio, Actor(115), "idel", 0, body, head, hair, weapon);
                    canvas.DrawBitmap(studio.Develop(), rank * wide, job * high, new SKSamplingOptions());
                }
        });
    }

    /// <summary>Rows of movements for one of the three heroes, eight moments each.</summary>
    public static void Moves(string file, int hero, string[] clips)
    {
        const int moments = 8, wide = 190, high = 230;
        Draw(file, moments * wide, clips.Length * high, canvas =>
        {
            for (int row = 0; row < clips.Length; row++)
                for (int i = 0; i < moments; i++)
                {
                    var studio = new Studio(wide, high, 2) { Zoom = 88, Origin = new(95, 22) };
                    var (body, head, hair, weapon) = Heroes.Value[hero];
                    // Eight moments from 0 to 0.999, so the last stays just short of the clip's
                    // end; i = 3 gives about 0.428.
                    Person(studio, Actor(), clips[row], i / (moments - 1f) * 0.999f, body, head, hair, weapon);
                    canvas.DrawBitmap(studio.Develop(), i * wide, row * high, new SKSamplingOptions());
                }
        });
    }

    public static void Monsters(string file, string clip)
    {
        // Fifteen models fill three rows of five cells of 300 by 300; a sixteenth would fall below
        // the sheet's height of 900.
        ModelData[] models =
        [
            Slimes.Make(0x4CC274, Slimes.Top.Leaf), Slimes.Make(0xFF9445, Slimes.Top.Flame), Slimes.Make(0x6FC8F0, Slimes.Top.Ice),
            Slimes.Make(0xE8557F, Slimes.Top.Horns, true), Slimes.Make(0xFFC74A, Slimes.Top.Crown),
            Woodland.Mushroom(), Woodland.Boar(), Woodland.Bat(), Woodland.Snail(), Deep.Bones(), Deep.Golem(), Beasts.Cub(),
            Beasts.Dragonling(), Beasts.Horse(), Beasts.Cub(0x8C93A8, 0xFFFFFF, false),
        ];
        Draw(file, 1500, 900, canvas =>
        {
            for (int i = 0; i < models.Length; i++)
            {
                var studio = new Studio(300, 300, 2) { Zoom = models[i].Name == "horse" ? 140 : 180, Origin = new(150, 36) };
                var motion = Find(models[i], clip);
                // Shows the middle of the clip, or the model without movement if it has no clip of
                // that name.
                studio.Draw(models[i], Actor(), motion, (motion?.Length ?? 0) * 0.5f);
                canvas.DrawBitmap(studio.Develop(), i % 5 * 300, i / 5 * 300, new SKSamplingOptions());
            }
        });
    }

    /// <summary>Whatever models are named, as they lie in the packages.</summary>
    public static void Models(PackageFiles files, string file, string[] addresses)
    {
        // Adding 4 rounds the rows up: 5 addresses give one row, 7 give two.
        int columns = Math.Min(5, addresses.Length), rows = (addresses.Length + 4) / 5;
        Draw(file, columns * 300, rows * 320, canvas =>
        {
            for (int i = 0; i < addresses.Length; i++)
            {
                var model = files.Open(addresses[i]).Load<ModelData>();
                var (low, high) = Building.ModelBounds.Of(model.Nodes, model.Parts);
                // The largest extent fills 250 of the cell. Depth counts too, because the turned
                // model shows part of it as width. From y -0.5 to 2, with the other sides smaller,
                // the zoom is 100 and the origin's height 80, which makes up for the part below
                // zero.
                float zoom = 250 / MathF.Max(high.Y - low.Y, MathF.Max(high.X - low.X, high.Z - low.Z));
                var studio = new Studio(300, 320, 2) { Zoom = zoom, Origin = new(150, 30 - low.Y * zoom) };
                // Here the time is taken as it is, not as a part of the clip's length as in
                // Person.
                studio.Draw(model, Actor(model.Nodes.Any(node => node.Name == "Bip001") ? 110 : 155), model.Clips.FirstOrDefault(), 0.2f);
                canvas.DrawBitmap(studio.Develop(), i % 5 * 300, i / 5 * 320, new SKSamplingOptions());
            }
        });
    }

    /// <summary>A map as its window shows it, with the heroes and some monsters on it.</summary>
    public static void Scene(string file, int scene, float at)
    {
        // Places.All comes first, so its entry wins if both lists have the same id. An unknown id
        // throws before anything is painted or written.
        var place = Places.All.Concat(Art.Of("").Scenes).FirstOrDefault(place => place.Id == scene)
            ?? throw new FileNotFoundException($"there is no scenery {scene}");
        using var sheet = KeyArt.Paint(new(0, at,
        [
            new(0.80f, 2.9f, 2, true, Monster: () => Slimes.Make(0xE8557F, Slimes.Top.Horns, true)),
            new(0.22f, 2.7f, 1, false, 1),
            new(0.57f, 2.3f, 0.95f, true, Monster: () => Slimes.Make(0x4CC274, Slimes.Top.Leaf)),
            new(0.36f, 2, 1, false, 0),
            new(0.68f, 1.5f, 0.95f, true, Monster: () => Slimes.Make(0xFF9445, Slimes.Top.Flame)),
            new(0.27f, 1.2f, 1, false, 2),
        ]), place);
        File.WriteAllBytes(file, Sheet.ToPng(sheet));
    }
}
