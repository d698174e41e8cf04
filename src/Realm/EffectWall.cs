/*
 * Sets out the files of the install's effect/world folder in a grid of nine columns, each effect
 * above its name, before a camera of its own. Created makes the camera first and then the list,
 * because Place needs the view's aspect and the number of effects. Step then starts again, every
 * 0.9 seconds of game time, those effects that have ended.
 */
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Game.Combat.Visual;
using Realm.Game.Resources;

namespace Realm;

/// <summary>Every effect of the world beside its name, played again and again as in a fight.</summary>
sealed class EffectWall : Component
{
    /// <summary>Logic frames until a picture shows them well.</summary>
    public const int FramesToSettle = 113;

    const int Columns = 9;
    /// <summary>
    /// Size is half the height that the grid fills; Every is in seconds.
    /// </summary>
    const float Size = 9, Every = 0.9f;

    string[] addresses = [];
    Camera view = null!;
    double next;

    protected override void Created()
    {
        view = new SceneObject("Main Camera", Owner) { LocalAngles = new(10, 0, 0) }.Add(new Camera { Size = Size, Near = 0, Far = 1000, Background = Color32.Rgb(0x6FA860) });
        // Moved back along its own tilted direction, the camera still has the origin at its
        // centre.
        view.Owner.Position = view.Owner.Forward * -100;
        AssetManager.Instance.isInited = true;
        // Sorted, because GetFiles promises no order.
        addresses = [.. Directory.GetFiles(Path.Combine(Platform.Folders.Packages.Install, "effect", "world")).Order().Select(file => $"Effect/World/{Path.GetFileName(file)}")];
        var names = new SceneObject("names") { Layer = Layers.UI };
        names.Add(new UIPanel());
        for (int i = 0; i < addresses.Length; i++)
        {
            var at = view.WorldToViewport(Place(i));
            var name = new SceneObject("name", names) { LocalPosition = new((at.X - 0.5f) * UIRoot.Width, (at.Y - 0.5f) * UIRoot.Height - 12, 0) };
            name.Add(new UILabel { text = Path.GetFileNameWithoutExtension(addresses[i]), fontSize = 15 });
        }
    }

    Vector3 Place(int index)
    {
        // Rounded up: 20 effects need (20 + 8) / 9 = 3 rows, each 18 / 3 = 6 high. Index 10 then
        // stands in column 1 of row 1, at a height of 9 - 1.85 * 6 = -2.1.
        int rows = (addresses.Length + Columns - 1) / Columns;
        float width = Size * 2 * view.Aspect / Columns, height = Size * 2 / rows;
        return new((index % Columns + 0.5f) * width - Size * view.Aspect, Size - (index / Columns + 0.85f) * height, 0);
    }

    protected override void Step()
    {
        EffectMgr.Instance.Update();
        if (Platform.Clocks.Game < next) return;
        next = Platform.Clocks.Game + Every;
        for (int i = 0; i < addresses.Length; i++)
            if (!EffectMgr.Instance.IsEffectPlaying(addresses[i]))
                EffectMgr.Instance.CreateEffect(new Effect { URL = addresses[i], BasePosition = Place(i), EulerAngles = new(0, 90, 0), NeedCache = true }, true, Priority.sceneEff);
    }
}
