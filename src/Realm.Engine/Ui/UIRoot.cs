namespace Realm.Engine.Ui;

/// <summary>
/// The screen of the interface: 810 units high, as wide as the window's shape makes it, origin in the middle, y up. Panels
/// and input register here.
/// </summary>
public static class UIRoot
{
    public const float Height = 810;
    public static float Width => Height * Platform.Window.Width / Math.Max(1, Platform.Window.Height);
    public static Vector2 Size => new(Width, Height);

    /// <summary>Window pixels for one unit.</summary>
    public static float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The same for the widget whose shape is made now, which may stand in something that is scaled.</summary>
    internal static float ShapePixels { get; set; } = 1;

    /// <summary>The window has another size: full-screen objects adapt again.</summary>
    public static event Action? Resized;

    /// <summary>Panels on any other layer are neither drawn nor touched, though their logic goes on: that is how a whole screen is put away.</summary>
    internal static readonly int InterfaceLayers = Layers.Mask(Layers.UI, Layers.LowUI, Layers.UIEffect, Layers.Mode, Layers.Viewport, Layers.TopUI);

    internal static readonly List<UIPanel> Panels = [];

    internal static readonly List<UIDrawBinding> Bindings = [];
    static readonly List<Component> layOut = [], layOutNow = [];

    static Vector2 seenWindow;

    /// <summary>Begins anew with the platform and adds the interface's steps to the frame.</summary>
    internal static void Start()
    {
        Panels.Clear();
        Bindings.Clear();
        layOut.Clear();
        UIEvents.Reset();
        Resized = null;
        seenWindow = default;
        Platform.Scene.Changed += TreeChanged;
        Platform.Steps.Input += UIEvents.Step;
        Platform.Steps.Layout += LayOut;
        SharedPictures.FollowRenderer();
        FollowWindow();
    }

    static void TreeChanged(SceneObject node)
    {
        if (Panels.Count > 0) UIPanel.Find(node)?.ListChanged();
    }

    /// <summary>Has a grid or table laid out once, at the end of this frame.</summary>
    internal static void LayOutLater(Component component)
    {
        if (!layOut.Contains(component)) layOut.Add(component);
    }

    /// <summary>Lays out at once what waits within a part: whoever measures it would find new rows in a heap.</summary>
    internal static void LayOutWithin(SceneObject root)
    {
        for (int i = 0; i < layOut.Count; i++)
        {
            var component = layOut[i];
            if (!component.Alive() || component.Owner == root || !UIHand.IsWithin(component.Owner, root)) continue;
            layOut.RemoveAt(i);
            Reposition(component);
            // It may have laid out others in its turn.
            i = -1;
        }
    }

    static void Reposition(Component component) => Platform.Guard(component, static c => ((Layout.IPlacesChildren)c).Reposition(), "layout");

    static void LayOut()
    {
        FollowWindow();
        // One that is asked for meanwhile waits for the next frame, unless somebody measures it.
        layOutNow.AddRange(layOut);
        foreach (var component in layOutNow)
            if (layOut.Remove(component) && component.Alive()) Reposition(component);
        layOutNow.Clear();
        foreach (var binding in Bindings) Platform.Guard(binding, static b => b.Follow(), "drawing order");
    }

    /// <summary>The rectangle that the camera of a layer shows.</summary>
    internal static UIBounds ScreenBounds(int layer)
    {
        var centre = Camera.Of(layer)?.Owner.Position ?? default;
        return new(centre.X - Width / 2, centre.Y - Height / 2, centre.X + Width / 2, centre.Y + Height / 2);
    }

    static void FollowWindow()
    {
        SharedPictures.Trim();
        var window = new Vector2(Platform.Window.Width, Platform.Window.Height);
        if (window == seenWindow || window.Y <= 0) return;      // a minimised window may have no size
        float pixels = window.Y / Height;
        if (pixels != PixelsPerUnit)
        {
            PixelsPerUnit = pixels;
            SharedPictures.Clear();
        }
        bool first = seenWindow == default;
        seenWindow = window;
        if (!first) Platform.Tell(Resized, "window resized");
    }

    /// <summary>Has every panel made anew.</summary>
    internal static void RefreshAll()
    {
        foreach (var panel in Panels) panel.RefreshShapes();
    }

    /// <summary>How far a point must move to lie on the edge of a whole pixel.</summary>
    internal static float ToPixelX(float x) => ToPixel(x, seenWindow.X);
    internal static float ToPixelY(float y) => ToPixel(y, seenWindow.Y);

    static float ToPixel(float value, float pixels)
    {
        float at = value * PixelsPerUnit + pixels / 2;
        return (MathF.Round(at) - at) / PixelsPerUnit;
    }

    /// <summary>
    /// The object that all windows stand in, as a template: "viewtree" for the ordinary ones, "viewport" for what lies over them, with the
    /// cameras that draw them. Dialogs and messages stand on the layer "TopUI"; effects over the ordinary windows, which belong to none of them,
    /// on "UIEffect".
    /// </summary>
    public static SceneObject Template()
    {
        var root = SceneObject.Template("uiroot");
        root.Layer = Layers.UI;
        var windows = new SceneObject("viewtree", root);
        windows.Add<UIPanel>();
        AddCamera(new SceneObject("camera", windows), 10, Layers.UI, Layers.LowUI, Layers.Mode);
        _ = new SceneObject("mountpoint", new SceneObject("hudview", windows));
        _ = new SceneObject("background", new SceneObject("Logo", windows));
        AddCamera(new SceneObject("effect camera", root) { Layer = Layers.UIEffect, Tag = "EffectCamera" }, 15, Layers.UIEffect);
        var above = new SceneObject("viewport", root) { Layer = Layers.Viewport };
        above.Add<UIPanel>();
        AddCamera(new SceneObject("camera", above), 20, Layers.Viewport);
        AddCamera(new SceneObject("top camera", root) { Layer = Layers.TopUI }, 30, Layers.TopUI);
        // Models are drawn with their windows; this one is only asked for its place.
        AddCamera(new SceneObject("mode camera", root) { Layer = Layers.Mode }, 40);
        return root;
    }

    /// <summary>The camera of one pass of the interface, set up for the screen's units.</summary>
    public static Camera AddCamera(SceneObject node, int depth, params ReadOnlySpan<int> layers)
    {
        node.LocalPosition = node.LocalPosition with { Z = -1000 };
        var camera = new Camera { Size = Height / 2, Near = 0, Far = 5000, Depth = depth, LayerMask = Layers.Mask(layers) };
        return node.Add(camera);
    }
}
