using System.Runtime.CompilerServices;
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;
using Realm.Content.Recipes.Sounds;
using SkiaSharp;

namespace Realm.Content.Recipes;

/// <summary>
/// A feature's share of the art: a class beside its recipes, with a line for each thing and its number. The builder finds it by
/// itself, and a number that is given twice stops the build.
/// <code>
/// sealed class BossArt : ArtList
/// {
///     protected override void List()
///     {
///         Monster(11001, () => Deep.Golem(0x8A6A58));
///         Scene(Places.Lair);
///     }
/// }
/// </code>
/// </summary>
abstract class ArtList
{
    Art art = null!;

    protected abstract void List();

    public void AddTo(Art all)
    {
        art = all;
        List();
        // A recipe that touches the list would otherwise be made again whenever anything in the list changes.
        art = null!;
    }

    /// <summary>A creature of any kind: monster, pet, mount, or what stands in the world. Its head becomes an icon.</summary>
    protected void Monster(int id, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        if (art.Add(Job.Recipe($"Model/Monster/{id}/Model/{id}", ".model", make), file, line))
            art.Add("MonsterHeadAtlas", id.ToString(), sheet => Portraits.Monster(sheet, id, make), file, line);
    }

    /// <summary>A person to talk to; its round portrait is "npc_NUMBER" of the atlas CommonIcon.</summary>
    protected void Npc(int id, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        if (art.Add(Job.Recipe($"Model/Npc/{id}/Model/NPC_{id}", ".model", make), file, line))
            art.Add("CommonIcon", $"npc_{id}", sheet => Portraits.Npc(sheet, id, make), file, line);
    }

    /// <summary>What a hero wears; the first number of four is its job.</summary>
    protected void Clothes(int id, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Model($"Model/Role/{id}/Model/{id}", make, file, line);

    protected void Hat(int id, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Model($"Model/Role/Hat/{id}/Model/{id}", make, file, line);

    protected void Weapon(int id, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Model($"Model/Weapon/{id}", make, file, line);

    protected void Wing(int id, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Model($"Model/wing/{id}/Model/{id}", make, file, line);

    protected void Model(string address, Func<ModelData> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(Job.Recipe(address, ".model", make), file, line);

    /// <summary>The scenery of a map.</summary>
    protected void Scene(Places.Place place, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(place, file, line);

    /// <summary>A sprite that is more than an icon, in units of the interface; icons are rows of "icons/ATLAS/FEATURE.tsv".</summary>
    protected void Sprite(string atlas, string name, float width, float height, Action<SKCanvas> draw, float border = 0,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(atlas, name, sheet => sheet.Add(name, width, height, border, draw), file, line);

    /// <summary>A picture of its own, in pixels.</summary>
    protected void Picture(string address, int width, int height, Action<SKCanvas> draw,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(Job.Recipe(address, ".png", () => GameSprites.Picture(Path.GetFileName(address), width, height, draw)), file, line);

    /// <summary>The same for a page of a window, in units of the interface and drawn sharper than that.</summary>
    protected void Page(string address, int width, int height, Action<SKCanvas> draw, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        const float Sharpness = 1.5f;
        Picture(address, (int)(width * Sharpness), (int)(height * Sharpness), canvas =>
        {
            canvas.Scale(Sharpness);
            draw(canvas);
        }, file, line);
    }

    /// <summary>A large sign in its own light, as for the announcement of a function.</summary>
    protected void Emblem(string address, string shape, uint color, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(HudPictures.Emblem(address, shape, Paint.Rgb(color)), file, line);

    /// <summary>A picture with words on it.</summary>
    protected void Picture(string address, int width, int height, Action<SKCanvas, SKTypeface> draw,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        if (art.Letters is { } letters) art.Add(new Job(address, [letters], () =>
        {
            using var face = SKTypeface.FromFile(letters);
            return [(".png", GameSprites.Picture(Path.GetFileName(address), width, height, canvas => draw(canvas, face)))];
        }), file, line);
    }

    /// <summary>A sound below "Music".</summary>
    protected void Sound(string address, Func<Track> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(SoundJobs.Sound(address, make), file, line);

    /// <summary>The music of a map.</summary>
    protected void Tune(string id, Func<Track> make, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        art.Add(SoundJobs.Music(id, true, make), file, line);

    protected void Add(Job job, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) => art.Add(job, file, line);

    /// <summary>A person in one piece.</summary>
    protected static ModelData Person(ModelData body, Heads.Face face, int hair, uint color) => Heroes.Whole(body, face, hair, color);
}
