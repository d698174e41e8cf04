namespace Realm.Engine.Ui;

/// <summary>
/// Operates a window the way a player does, for tests and for scripted tours: it finds a node by its path, goes there with the pointer and
/// presses. It refuses what a player could not do, and says why. Works with and without a display.
/// </summary>
public sealed class UIHand(SceneObject window)
{
    /// <summary>Runs one logic frame; a tour in a real window puts its own loop here.</summary>
    public static Action Frame { get; set; } = () => Platform.Frame();

    /// <summary>So many frames a hand rests after each tap and key, where answers take a while.</summary>
    public static int Rests { get; set; }

    /// <summary>Something takes all taps and keys for a moment, such as the sign that an answer is awaited: hands wait until it has gone.</summary>
    public static Func<bool> IsHeldUp { get; set; } = static () => false;

    /// <summary>Whether a node belongs to something that soon leaves by itself, such as a banner: hands wait until what it covers is free.</summary>
    public static Func<SceneObject, bool> PassesBy { get; set; } = static _ => false;

    /// <summary>So many seconds hands look for something that is not there, where windows take a while.</summary>
    public static double Patience { get; set; }

    public SceneObject Window { get; } = window;

    /// <summary>Looks again until something is found, or the patience is at its end.</summary>
    public static T? Look<T>(Func<T?> find) where T : class
    {
        var found = find();
        for (int frames = (int)(Patience * Clocks.FramesPerSecond); found == null && frames > 0; frames--)
        {
            Frame();
            found = find();
        }
        return found;
    }

    /// <summary>The node at a path; entries of a list are scrolled into view, so that they exist.</summary>
    public SceneObject Node(string path)
    {
        string missing = "";
        return Look(() => Walk(path, out missing)) ?? throw new InvalidOperationException(missing);
    }

    SceneObject? Walk(string path, out string missing)
    {
        var at = Window;
        string reached = missing = "";
        foreach (var part in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            var next = at.Find(part);
            if (next is not { Active: true } && int.TryParse(part, out int place) && at.Get<UIList>() is { } list && place > 0 && place <= list.Count)
            {
                list.ScrollTo(place - 1, instant: true);
                Frame();
                next = list.Entry(place - 1);
            }
            if (next == null)
            {
                missing = $"{Window.Name} has no \"{path}\": {(reached.Length == 0 ? "it" : reached)} holds {string.Join(", ", at.Children.Select(child => child.Name))}";
                return null;
            }
            at = next;
            reached += (reached.Length == 0 ? "" : "/") + part;
        }
        return at;
    }

    public bool Has(string path) => Window.Find(path).Alive();

    /// <summary>Whether a player can see the node.</summary>
    public bool Shows(string path) => Window.Find(path) is { ActiveInTree: true };

    /// <summary>What a reader sees in the label at a path or the first one below it.</summary>
    public string Text(string path = "")
    {
        var node = Node(path);
        var label = node.Get<UILabel>() ?? node.GetBelow<UILabel>() ?? throw new InvalidOperationException($"\"{path}\" shows no text");
        return label.plainText;
    }

    /// <summary>The node at a path, to be used as a window is.</summary>
    public UIHand this[string path] => new(Node(path));

    /// <summary>The middle of the node's touch area in window pixels.</summary>
    static Vector2 Pixel(SceneObject node, string path)
    {
        if (!node.ActiveInTree) throw new InvalidOperationException($"\"{path}\" is hidden{HiddenBy(node)}");
        var collider = node.Get<UICollider>();
        if (collider is { IsActiveAndEnabled: false }) throw new InvalidOperationException($"\"{path}\" is disabled");
        var middle = (collider?.LocalBounds ?? node.Get<UIScrollView>()?.panel.ClipBounds ?? UIWidget.Around(node)).Center;
        var camera = Camera.Of(node.Layer) ?? throw new InvalidOperationException($"no camera shows the layer {Layers.Name(node.Layer)} of \"{path}\"");
        var at = camera.WorldToScreen(node.ToWorld(new(middle, 0)));
        return new(at.X, at.Y);
    }

    static string HiddenBy(SceneObject node)
    {
        var at = node;
        while (at is { Active: true }) at = at.Parent;
        return at == null || at == node ? "" : $" with {at}";
    }

    public static void Wait(int frames)
    {
        for (; frames > 0 || IsHeldUp(); frames--) Frame();
    }

    /// <summary>Scrolls to a node; false when there was no need.</summary>
    public static bool BringIntoView(SceneObject node)
    {
        if (node.Parent?.GetAbove<UIScrollView>()?.BringIntoView(node.Position) != true) return false;
        Frame();
        return true;
    }

    Vector2 Reach(string path)
    {
        Wait(0);
        var node = Node(path);
        Look(() => node.ActiveInTree ? node : null);
        if (path.Length == 0) path = node.ToString();
        if (!node.Alive()) throw new InvalidOperationException($"\"{path}\" is gone");
        var at = Pixel(node, path);
        if (BringIntoView(node)) at = Pixel(node, path);
        if (!IsOnScreen(at)) throw new InvalidOperationException($"\"{path}\" is off the screen, at {at.X:0} {at.Y:0}");
        var hit = UIEvents.HitAt(at);
        while (hit != null && !IsWithin(hit, node) && PassesBy(hit))
        {
            Frame();
            hit = UIEvents.HitAt(at);
        }
        if (IsWithin(hit, node)) return at;
        // A list is dragged and wheeled also where none of its entries takes touches.
        if (hit != null && UIScrollView.Over(hit, UIEvents.lastWorldPosition) == node) return at;
        throw new InvalidOperationException(hit == null ? $"\"{path}\" takes no touches" : $"\"{path}\" is covered by {hit}");
    }

    public static bool IsWithin(SceneObject? node, SceneObject whole)
    {
        while (node != null && node != whole) node = node.Parent;
        return node != null;
    }

    static void Point(Vector2 at) => (Platform.Input.Scripted.Pointer, Platform.Input.Scripted.PointerInside) = (at, true);

    public static bool IsOnScreen(Vector2 pixel) => pixel.X >= 0 && pixel.Y >= 0 && pixel.X <= Platform.Window.Width && pixel.Y <= Platform.Window.Height;

    /// <summary>A tap that is meant: no second half of a double tap.</summary>
    public void Tap(string path = "")
    {
        while (UIEvents.IsSecondTap(Reach(path))) Frame();
        TapAt(Reach(path));
    }

    public void DoubleTap(string path = "")
    {
        var at = Reach(path);
        TapAt(at);
        TapAt(at);
    }

    /// <summary>Keeps the button down over a node for a while.</summary>
    public void Hold(string path, float seconds) => TapAt(Reach(path), (int)MathF.Ceiling(seconds * Clocks.FramesPerSecond));

    /// <summary>Presses at a pixel of the window, whatever is there, and lets go after some frames.</summary>
    public static void TapAt(Vector2 at, int frames = 1)
    {
        Point(at);
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, true, at));
        for (; frames > 0; frames--) Frame();
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, false, at));
        Frame();
        Wait(Rests);
    }

    /// <summary>Keeps the pointer pressed on a node for so many frames.</summary>
    public void Hold(string path, int frames) => Drag(path, Vector2.Zero, frames);

    /// <summary>Drags from a node by so many units, in steps.</summary>
    public void Drag(string path, Vector2 way, int frames = 4)
    {
        var from = Reach(path);
        Drag(from, from + way * UIRoot.PixelsPerUnit, frames);
    }

    /// <summary>Drags from pixel to pixel, whatever is there.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames)
    {
        Point(from);
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, true, from));
        Frame();
        for (int i = 1; i <= frames; i++)
        {
            Point(Vector2.Lerp(from, to, (float)i / frames));
            Frame();
        }
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, false, to));
        Frame();
    }

    /// <summary>Turns the wheel over a node; positive is up.</summary>
    public void Scroll(string path, float lines)
    {
        Point(Reach(path));
        Platform.Input.Scripted.Wheel = new(0, lines);
        Frame();
    }

    /// <summary>Taps a text field and writes into it, in place of what it held.</summary>
    public void Type(string path, string text)
    {
        Tap(path);
        Hold(Key.LeftControl, Key.A);
        Platform.Input.Scripted.Text = text;
        Frame();
    }

    public void Press(Key key)
    {
        Wait(0);
        while (key is Key.Enter && UIEvents.IsWary) Frame();
        Platform.Input.Scripted.Keys.Add((key, true, false));
        Platform.Input.Scripted.Keys.Add((key, false, false));
        Frame();
        Wait(Rests);
    }

    /// <summary>Presses a key while another is held, all within one frame, as a quick hand does.</summary>
    public void Hold(Key held, Key key)
    {
        Platform.Input.Scripted.Keys.AddRange([(held, true, false), (key, true, false), (key, false, false), (held, false, false)]);
        Frame();
    }
}
