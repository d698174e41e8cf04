namespace Realm.Engine.Ui;

/// <summary>Messages of the touch area on a component's object. Each is empty unless the component wants it.</summary>
public interface IUIEvents
{
    void OnHover(bool over) { }
    void OnPress(bool pressed) { }
    /// <summary>It got or lost the keyboard.</summary>
    void OnSelect(bool selected) { }
    void OnClick() { }
    void OnDoubleClick() { }
    void OnScroll(float delta) { }
    void OnDragStart() { }
    /// <summary>Movement since the last message, in units.</summary>
    void OnDrag(Vector2 delta) { }
    void OnDragEnd() { }
    /// <summary>Something was dragged here and let go.</summary>
    void OnDrop(SceneObject dropped) { }
    void OnInput(string text) { }
    void OnKey(KeyStroke stroke) { }
}

/// <summary>A finger, or the mouse while its button is down.</summary>
public sealed class UITouch
{
    /// <summary>In window pixels, origin at the lower left.</summary>
    public Vector2 position { get; internal set; }
    public Vector2 start { get; internal set; }
    public SceneObject? pressed { get; internal set; }
    public SceneObject? dragged { get; internal set; }
    /// <summary>Movement in units since the press.</summary>
    public Vector2 totalDelta { get; internal set; }
    public bool isDown { get; internal set; }
    internal bool CanClick;
    internal Vector3 StartPoint;
    internal UIScrollView? Scroll;
}

/// <summary>
/// Brings what the player does to the touch area on top under the pointer. What lands on the interface never reaches the
/// scene: the scene takes its presses from <see cref="ScenePresses"/>.
/// </summary>
public static class UIEvents
{
    const float DragThreshold = 8, ClickThreshold = 24;
    const double DoubleClickSeconds = 0.35, DoubleTapSeconds = 0.6;

    internal static readonly List<UICollider> Colliders = [];
    static readonly List<(PointerButton Button, bool Down, Vector2 At)> scenePresses = [];

    static SceneObject? hovered, selected, lastClicked;
    static double lastClickTime = double.NegativeInfinity;
    /// <summary>The last click that cannot be taken back.</summary>
    static (SceneObject? Target, Vector2 Spot, double Time) final;

    /// <summary>The pointer with its last place; the mouse counts as a touch.</summary>
    public static UITouch currentTouch { get; private set; } = new();

    /// <summary>What is being clicked, while its handlers run.</summary>
    public static SceneObject? clicked { get; private set; }

    /// <summary>The last point of the interface's space under the pointer.</summary>
    public static Vector3 lastWorldPosition { get; private set; }

    /// <summary>The object that is under the pointer.</summary>
    public static SceneObject? hoveredObject => hovered.Alive() ? hovered : null;

    /// <summary>The object that gets text and keys.</summary>
    public static SceneObject? selectedObject
    {
        get => selected.Alive() ? selected : null;
        set
        {
            if (selected == value) return;
            var old = selected;
            selected = value;
            if (old.Alive()) Send(old, static events => events.OnSelect(false));
            if (value.Alive()) Send(value, static events => events.OnSelect(true));
        }
    }

    /// <summary>Presses and releases of this frame that no part of the interface took.</summary>
    public static IReadOnlyList<(PointerButton Button, bool Down, Vector2 At)> ScenePresses => scenePresses;

    /// <summary>Called with every object that is clicked, before its own handlers: the click sound. One slot.</summary>
    public static Action<SceneObject>? clickHook { get; set; }

    /// <summary>
    /// Called at the next press anywhere with what was pressed, or nothing, and then forgotten: what closes at any tap waits here. One
    /// slot: whoever is replaced is called with nothing.
    /// </summary>
    public static Action<SceneObject?>? pressHook
    {
        get;
        set
        {
            var old = field;
            field = value;
            if (value != null && old != value) old?.Invoke(null);
        }
    }

    /// <summary>While this is false, nobody gets touches or keys.</summary>
    public static bool enabled { get; set; } = true;

    internal static void Reset()
    {
        Colliders.Clear();
        scenePresses.Clear();
        hovered = selected = lastClicked = null;
        currentTouch = new();
        clickHook = null;
        pressHook = null;
        (clicked, final, lastClickTime) = (null, default, double.NegativeInfinity);
        enabled = true;
    }

    // ---- finding

    /// <summary>The topmost touch area at a window pixel.</summary>
    public static SceneObject? HitAt(Vector2 pixel)
    {
        if (!enabled) return null;
        // From the last one drawn to the first.
        for (int i = Camera.All.Count - 1; i >= 0; i--)
            if (Camera.All[i] is { Target: null } camera && HitAt(camera, pixel) is { } hit) return hit;
        return null;
    }

    static SceneObject? HitAt(Camera camera, Vector2 pixel)
    {
        int mask = camera.LayerMask & camera.EventMask & UIRoot.InterfaceLayers;
        if (mask == 0) return null;
        var world = camera.ScreenToWorld(new(pixel, 0));
        var point = new Vector2(world.X, world.Y);
        UICollider? best = null;
        long bestOrder = 0;
        foreach (var collider in Colliders)
        {
            if ((UIRoot.InterfaceLayers & 1 << collider.Owner.Layer) == 0 || !collider.Contains(point) || collider.IsFaded) continue;
            // It is touched where it is drawn: with its panel.
            var panel = UIPanel.Find(collider.Owner);
            if ((mask & 1 << (panel?.Owner ?? collider.Owner).Layer) == 0 || panel?.WorldClip.Contains(point) == false) continue;
            long order = collider.DrawAt;
            if (best != null && order < bestOrder) continue;
            (best, bestOrder) = (collider, order);
        }
        if (best != null) lastWorldPosition = world;
        return best?.Owner;
    }

    // ---- sending

    static void Send(SceneObject? target, Action<IUIEvents> message)
    {
        if (!target.Alive()) return;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not IUIEvents events || !components[i].Enabled) continue;
            try { message(events); }
            catch (Exception error) { Log.Exception(error, $"{components[i].GetType().Name} input at {target}"); }
            if (!target.Alive()) return;
        }
    }

    static void Send<T>(SceneObject? target, T value, Action<IUIEvents, T> message)
    {
        if (!target.Alive()) return;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not IUIEvents events || !components[i].Enabled) continue;
            try { message(events, value); }
            catch (Exception error) { Log.Exception(error, $"{components[i].GetType().Name} input at {target}"); }
            if (!target.Alive()) return;
        }
    }

    internal static void Step()
    {
        var input = Platform.Input.Frame;
        scenePresses.Clear();
        foreach (var (button, down, at) in input.Buttons)
        {
            // Somebody's faulty handler must not swallow the release that comes next: the touch would never end.
            try { Take(button, down, at); }
            catch (Exception error) { Log.Exception(error, $"{button} button at {currentTouch.pressed}"); }
        }
        Move(input.Pointer);
        Hover(input.PointerInside || currentTouch.isDown ? HitAt(input.Pointer) : null);
        if (input.Wheel.Y != 0 && hoveredObject is { } under)
        {
            Send(under, input.Wheel.Y, static (events, delta) => events.OnScroll(delta));
            if (under.Alive())
            {
                var list = UIScrollView.Over(under, lastWorldPosition);
                var upright = UIScrollView.For(list, Vector2.UnitY);
                (upright is { CanMove: true } ? upright : list.GetAbove<UIScrollView>())?.Scroll(input.Wheel.Y);
            }
        }
        Type(input);
    }

    static void Take(PointerButton button, bool down, Vector2 at)
    {
        Move(at);
        if (button != PointerButton.Left)
        {
            if (HitAt(at) == null) scenePresses.Add((button, down, at));
        }
        else if (down) Press(at);
        else Release(at);
    }

    static void Hover(SceneObject? now)
    {
        // While something is held, only it can be hovered.
        if (currentTouch is { isDown: true, pressed: { } held } && now != held) now = null;
        if (now == hovered) return;
        var old = hovered;
        hovered = now;
        Send(old, static events => events.OnHover(false));
        Send(now, static events => events.OnHover(true));
    }

    static void Press(Vector2 at)
    {
        var target = HitAt(at);
        currentTouch.isDown = true;
        (currentTouch.start, currentTouch.totalDelta, currentTouch.CanClick, currentTouch.dragged) = (at, default, true, null);
        (currentTouch.pressed, currentTouch.StartPoint) = (target, lastWorldPosition);
        if (target == null) scenePresses.Add((PointerButton.Left, true, at));
        var hook = pressHook;
        pressHook = null;
        hook?.Invoke(target);
        if (target == null || !target.Alive())
        {
            selectedObject = null;
            return;
        }
        selectedObject = target;
        Send(target, static events => events.OnPress(true));
        if (target.Alive()) UIScrollView.Over(target, currentTouch.StartPoint).GetAbove<UIScrollView>()?.Press(true);
    }

    static void Move(Vector2 at)
    {
        var touch = currentTouch;
        var delta = (at - touch.position) / UIRoot.PixelsPerUnit;
        touch.position = at;
        if (!touch.isDown || delta == default) return;
        touch.totalDelta += delta;
        if (!touch.pressed.Alive()) return;
        float way = touch.totalDelta.Length();
        if (touch.dragged == null)
        {
            if (way < DragThreshold) return;
            touch.dragged = touch.pressed;
            touch.Scroll = UIScrollView.For(UIScrollView.Over(touch.pressed, touch.StartPoint), touch.totalDelta);
            delta = touch.totalDelta;
            Send(touch.dragged, static events => events.OnDragStart());
        }
        var scroll = touch.Scroll.Alive() ? touch.Scroll : null;
        // A click may tremble, unless the movement scrolls a list.
        if (way > ClickThreshold || scroll is { CanMove: true }) touch.CanClick = false;
        Send(touch.dragged, delta, static (events, way) => events.OnDrag(way));
        if (scroll.Alive()) scroll.Drag(delta);
    }

    static void Release(Vector2 at)
    {
        var touch = currentTouch;
        if (!touch.isDown)
        {
            scenePresses.Add((PointerButton.Left, false, at));
            return;
        }
        touch.isDown = false;
        var (target, dragged) = (touch.pressed, touch.dragged);
        (touch.pressed, touch.dragged) = (null, null);
        if (target == null)
        {
            // The scene saw the press, so it sees the release wherever it happens.
            scenePresses.Add((PointerButton.Left, false, at));
            return;
        }
        if (!target.Alive()) return;
        var hit = HitAt(at);
        var scroll = touch.Scroll.Alive() ? touch.Scroll : UIScrollView.Over(target, touch.StartPoint).GetAbove<UIScrollView>();
        touch.Scroll = null;
        Send(target, static events => events.OnPress(false));
        if (scroll.Alive()) scroll.Press(false);
        if (dragged != null)
        {
            Send(dragged, static events => events.OnDragEnd());
            if (dragged.Alive() && hit.Alive() && hit != dragged) Send(hit, dragged, static (events, what) => events.OnDrop(what));
        }
        if (touch.CanClick && hit == target && target.Alive() && !IsSecondTap(at)) TellClick(target);
    }

    /// <summary>The last click cannot be taken back, and the next one may be the second half of a double tap.</summary>
    internal static bool IsWary => final.Target != null && Platform.Clocks.Real - final.Time < DoubleTapSeconds;

    /// <summary>Where the button was, another one may stand by now, so the place decides.</summary>
    internal static bool IsSecondTap(Vector2 at) => IsWary && Vector2.Distance(at, final.Spot) < ClickThreshold * UIRoot.PixelsPerUnit;

    /// <summary>Called by what a click does when that cannot be taken back: the second half of a double tap will do nothing.</summary>
    public static void IgnoreSecondTap()
    {
        if (clicked != null) final = (clicked, currentTouch.position, Platform.Clocks.Real);
    }

    /// <summary>Clicks an object as a touch would, for keys that stand for a button.</summary>
    public static void Click(SceneObject target)
    {
        if (!IsWary || target != final.Target) TellClick(target);
    }

    /// <summary>What arrives soon after a click is most likely its answer.</summary>
    public static double SecondsSinceClick => Platform.Clocks.Real - lastClickTime;

    static void TellClick(SceneObject target)
    {
        double now = Platform.Clocks.Real;
        bool twice = lastClicked == target && now - lastClickTime < DoubleClickSeconds;
        (lastClicked, lastClickTime) = (twice ? null : target, now);
        clickHook?.Invoke(target);
        var outer = clicked;
        clicked = target;
        Send(target, static events => events.OnClick());
        clicked = outer;
        if (twice) Send(target, static events => events.OnDoubleClick());
    }

    static void Type(InputFrame input)
    {
        if (selected is { ActiveInTree: false }) selectedObject = null;
        var target = selectedObject;
        Platform.Input.KeysTaken = target?.Get<UIInput>() is { IsActiveAndEnabled: true };
        if (target == null || !enabled) return;
        foreach (var stroke in Platform.Input.Strokes) Send(selectedObject, stroke, static (events, which) => events.OnKey(which));
        if (input.Text.Length > 0) Send(selectedObject, input.Text, static (events, text) => events.OnInput(text));
    }
}
