namespace Realm.Cases.Checks;

/// <summary>Tells of a fault at a node of a window, or of the whole window where there is none.</summary>
delegate void Report(SceneObject? node, string what);

/// <summary>What a player sees of a window at this moment, and what takes touches there.</summary>
sealed class Sight
{
    /// <summary>Fainter things are on their way in or out.</summary>
    const float Faintest = 0.25f;
    /// <summary>What takes the touches of this much of the screen is a curtain: all below it is out of use by design.</summary>
    const float CurtainShare = 0.9f;

    /// <param name="Bounds">In the space of the world, before any panel has cut them.</param>
    /// <param name="Order">The later one is drawn over the earlier one.</param>
    public record Thing(SceneObject Node, UIBounds Bounds, UIBounds Clip, (int Camera, long At) Order)
    {
        public UIBounds Visible => Bounds.Common(Clip);
        public bool IsOver(Thing other) => Order.CompareTo(other.Order) > 0;
    }

    /// <param name="Lines">Around the letters of each line.</param>
    public sealed record Text(Thing Place, UILabel Label, UIBounds[] Lines) : Thing(Place)
    {
        const int LongestQuote = 40;

        string Words => Label.plainText.ReplaceLineEndings(" ");
        public string Quote => Words.Length > LongestQuote ? $"\"{Words[..LongestQuote]}…\"" : $"\"{Words}\"";
    }

    public SceneObject Window { get; }
    public UIBounds Screen { get; }
    public List<Text> Texts { get; } = [];
    public List<UISprite> Sprites { get; } = [];
    public List<Thing> Touches { get; } = [];
    public Thing? Curtain { get; }

    public Sight(SceneObject window)
    {
        (Window, Screen) = (window, UIRoot.ScreenBounds(window.Layer));
        foreach (var widget in window.AllBelow<UIWidget>())
        {
            if (widget is not (UILabel or UISprite) || PanelOf(widget) is not { } panel || widget.FinalAlpha < Faintest) continue;
            if (widget is UISprite sprite) Sprites.Add(sprite);
            if (widget is not UILabel label) continue;
            UIBounds[] lines = [.. label.LineBounds().Select(line => line.Transform(label.Owner.World))];
            var around = lines.Aggregate(UIBounds.Empty, (all, line) => all.With(line));
            if (around.Width > 0) Texts.Add(new(Place(label, around, panel, label.DrawAt), label, lines));
        }
        foreach (var collider in window.AllBelow<UICollider>())
        {
            if (collider.IsFaded || PanelOf(collider) is not { } panel) continue;
            var touch = Place(collider, collider.LocalBounds.Transform(collider.Owner.World), panel, collider.DrawAt);
            if (touch.Visible.Width > 0) Touches.Add(touch);
        }
        Curtain = Touches.Where(touch => Area(touch.Visible.Common(Screen)) >= Area(Screen) * CurtainShare).MaxBy(touch => touch.Order);
    }

    /// <summary>Nothing where it is switched off or its panel is not drawn.</summary>
    static UIPanel? PanelOf(Component part)
    {
        if (!part.IsActiveAndEnabled || UIPanel.Find(part.Owner) is not { } panel || !IsInterface(panel.Owner)) return null;
        panel.Update();
        return panel;
    }

    static Thing Place(Component part, UIBounds bounds, UIPanel panel, long order) =>
        new(part.Owner, bounds, panel.WorldClip, (Camera.Of(panel.Owner.Layer)?.Depth ?? 0, order));

    /// <summary>The higher window is drawn over the lower one.</summary>
    public static (int Camera, int Depth) HeightOf(SceneObject window) =>
        (Camera.Of(window.Layer)?.Depth ?? 0, UIPanel.Find(window)?.depth ?? 0);

    public bool IsBehindCurtain(Thing thing) => Curtain?.IsOver(thing) == true;

    public static bool IsInterface(SceneObject node) => (UIRoot.InterfaceLayers & 1 << node.Layer) != 0;

    public static float Area(UIBounds bounds) => bounds.Width * bounds.Height;

    /// <summary>An object and those around it, from the inside out.</summary>
    public static IEnumerable<SceneObject> Outward(SceneObject node)
    {
        for (var at = node; at != null; at = at.Parent) yield return at;
    }

    public static bool MayBeCut(SceneObject node) => Outward(node).Any(at => at.Get<UIMeant>()?.cutoff == true);

    /// <summary>The word of a part that holds both does not count: within a pop-up nothing may overlap either.</summary>
    public static bool MayOverlap(SceneObject one, SceneObject other) =>
        Outward(one).Except(Outward(other)).Concat(Outward(other).Except(Outward(one))).Any(at => at.Get<UIMeant>()?.overlap == true);

    /// <summary>As code and cases name it; outside the window, with all that is above.</summary>
    public static string PathOf(SceneObject node, SceneObject? window) => node == window ? node.Name
        : string.Join('/', Outward(node).TakeWhile(at => at != window).Reverse().Select(at => at.Name));
}
