namespace Realm.Engine.Ui;

/// <summary>
/// The screen of the interface: 810 units high, as wide as the window's shape makes it, origin in the middle, y up. Panels
/// and input register here; nothing has to be started.
/// </summary>
public static class UIRoot
{
    public const float Height = 810;
    public static float Width => Height * Platform.Window.Width / Math.Max(1, Platform.Window.Height);
    public static Vector2 Size => new(Width, Height);

    /// <summary>Window pixels for one unit.</summary>
    public static float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The window has another size: full-screen objects adapt again.</summary>
    public static event Action? Resized;

    internal static readonly List<UIPanel> Panels = [];

    static SceneTree? served;
    static Vector2 seenWindow;

    /// <summary>Ties the interface to the platform as it was last started.</summary>
    internal static void Serve()
    {
        if (served == Platform.Scene) return;
        served = Platform.Scene;
        Panels.Clear();
        Resized = null;
        seenWindow = default;
        Platform.Scene.Changed += TreeChanged;
        Platform.Steps.Layout += FollowWindow;
        FollowWindow();
    }

    static void TreeChanged(SceneObject node)
    {
        if (Panels.Count > 0) UIPanel.Find(node)?.ListChanged();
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
        if (!first) Resized?.Invoke();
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

    /// <summary>The camera of one pass of the interface, set up for the screen's units.</summary>
    public static Camera AddCamera(SceneObject node, int depth, params ReadOnlySpan<int> layers)
    {
        node.LocalPosition = node.LocalPosition with { Z = -1000 };
        var camera = new Camera { Size = Height / 2, Near = 0, Far = 5000, Depth = depth, LayerMask = Layers.Mask(layers) };
        return node.Add(camera);
    }
}
