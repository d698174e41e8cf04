using Realm.Engine.Effects;
using Realm.Engine.Models;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Packages;

/// <summary>
/// A scene object as a package holds it: a model with its clips, or a layout, an effect or a scenery with the pictures that lie
/// beside it. Reading is the long part and may happen on any thread.
/// </summary>
public sealed class PackagedObject
{
    readonly string name;
    readonly object asset;
    readonly Dictionary<string, PictureData> pictures = [];
    PreparedLayout? layout;

    // Scenery lies behind everything that has a row, whatever its own height.
    static PackagedObject() => Layouts.Element("stage", static e => e.Node.Add(new DrawGroup { DrawAt = DrawOrder.World(e.Whole("order", -1000), 0) }));

    PackagedObject(string name, object asset) => (this.name, this.asset) = (name, asset);

    /// <exception cref="PackageException">The asset is missing, damaged or nothing that could stand in a scene.</exception>
    public static PackagedObject Read(Package package, string asset)
    {
        var made = new PackagedObject(Path.GetFileNameWithoutExtension(package.Address), package.Load(asset));
        if (made.asset is ModelData) return made;
        if (made.asset is not FileData { Name: var file } || !file.EndsWith(".xml", StringComparison.Ordinal))
            throw new PackageException($"{asset} in package {package.Address} is no scene object");
        made.layout = Layouts.Prepare(((FileData)made.asset).Text, file);
        foreach (string other in package.AssetNames)
            if (other.EndsWith(".png", StringComparison.Ordinal)) made.pictures[Path.GetFileNameWithoutExtension(other)] = package.Load<PictureData>(other);
        return made;
    }

    /// <summary>The object as a template; clone it to show it. Only on the main thread.</summary>
    /// <exception cref="LayoutException">The layout is faulty; the message names file and line.</exception>
    public SceneObject Make() => MakeInSteps().Last()!;

    /// <summary>The same for something large that should hold up no frame: answers nothing after each step, and the template at last.</summary>
    /// <exception cref="LayoutException">The layout is faulty; the message names file and line.</exception>
    public IEnumerable<SceneObject?> MakeInSteps() => asset is ModelData model ? [model.ToTemplate(name)]
        : layout!.MakeInSteps().Select(made => made == null ? null : WithPictures(made));

    SceneObject WithPictures(SceneObject root)
    {
        // Its copies measure their texts themselves.
        UIPanel.Forget(root);
        if (pictures.Count == 0) return root;
        foreach (var shown in root.AllBelow<SpriteRenderer>(includeInactive: true))
            if (pictures.TryGetValue(shown.sprite, out var picture)) shown.texture = picture;
        foreach (var system in root.AllBelow<ParticleSystem>(includeInactive: true))
            if (pictures.TryGetValue(system.sprite, out var picture)) system.texture = picture;
        return root;
    }
}
