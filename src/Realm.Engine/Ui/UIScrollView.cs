namespace Realm.Engine.Ui;

public enum ScrollMovement { Horizontal, Vertical, Unrestricted, Custom }

/// <summary>
/// Lets the player move what stands in a clipped panel on the same object. The object's own position is the place in the list: it rests at 0,
/// and the panel's clip goes the other way. Whatever is dragged or turned over with the wheel inside moves it.
/// </summary>
public sealed class UIScrollView : Component
{
    const float WheelStep = 90, MomentumSeconds = 0.35f, SpringStrength = 13, NearEnd = 40;

    [OwnState] bool pressed, springing, glides, wheeling;
    /// <summary>The content's length when its end was last reported.</summary>
    [OwnState] float toldLength;
    [OwnState] Vector2 momentum, springTo;
    [OwnState] float springStrength;
    [OwnState] int boundsFrame = -1;
    [OwnState] bool barValid;
    [OwnState] UIBounds bounds;
    Action? springStep, springEnd;

    public ScrollMovement movement { get; set; } = ScrollMovement.Vertical;
    /// <summary>Comes back when it was pulled beyond its content.</summary>
    public bool restrictWithinPanel { get; set; } = true;
    /// <summary>Does not move while all of the content can be seen.</summary>
    public bool disableDragIfFits { get; set; } = true;
    public UIScrollBar? scrollBar { get; set; }

    /// <summary>Called at every movement of the content, by finger, spring or code.</summary>
    public Action? onDragProgress { get; set; }
    /// <summary>A turn of the wheel counts as a drag, which is finished when the content has come to rest.</summary>
    public Action? onDragStarted { get; set; }
    public Action? onDragFinished { get; set; }
    /// <summary>The player has come near the end, by finger, wheel or bar: time to load more. Again once it is longer or was left.</summary>
    public Action? onReachedEnd { get; set; }

    /// <summary>It lets the content rest only with a child in the middle.</summary>
    [field: OwnState] internal UICenterOnChild? Centres { get; set; }
    /// <summary>It makes the window as low as the content allows.</summary>
    [field: OwnState] internal UIFitHeight? Fits { get; set; }

    public UIPanel panel => Owner.GetOrAdd<UIPanel>();
    public bool isMoving => pressed || springing || momentum != default;

    protected internal override void Created()
    {
        if (scrollBar == null && Owner.Parent?.Find(Owner.Name + "_bar")?.Get<UIScrollBar>() is { } beside) scrollBar = beside;
        if (scrollBar != null) scrollBar.onChange = value => { StopSpring(); SetDragAmount(value, value); TellEnd(); };
    }

    // A key may close its window in the middle of a drag.
    protected internal override void Deactivated() => pressed = false;

    /// <summary>The rectangle of the whole content in the panel's space.</summary>
    public UIBounds ContentBounds
    {
        get
        {
            if (boundsFrame == Platform.Clocks.FrameCount) return bounds;
            boundsFrame = Platform.Clocks.FrameCount;
            bounds = UIWidget.Around(Owner);
            foreach (var list in Owner.AllBelow<UIList>())
                if (list.AllBounds is { IsEmpty: false } all) bounds = bounds.With(all.Transform(RelativeTo(list.Owner)));
            return bounds;
        }
    }

    Matrix4x4 RelativeTo(SceneObject node) => Matrix4x4.Invert(Owner.World, out var inverse) ? node.World * inverse : Matrix4x4.Identity;

    /// <summary>Has the content measured again.</summary>
    public void InvalidateBounds()
    {
        boundsFrame = -1;
        barValid = false;
    }

    UIBounds Window => panel.ClipBounds;

    /// <summary>Whether there is anything to scroll.</summary>
    internal bool CanMove
    {
        get
        {
            if (!IsActiveAndEnabled) return false;
            if (!disableDragIfFits) return true;
            var (content, window) = (ContentBounds, Window);
            return movement != ScrollMovement.Vertical && content.Width > window.Width + 0.5f
                || movement != ScrollMovement.Horizontal && content.Height > window.Height + 0.5f;
        }
    }

    // ---- moving

    public void MoveRelative(Vector2 by)
    {
        if (by == default) return;
        Owner.LocalPosition += new Vector3(by, 0);
        panel.clipOffset -= by;
        FollowWithBar();
        onDragProgress?.Invoke();
    }

    /// <summary>The way that brings the content back inside; 0 when it is.</summary>
    public Vector2 CalculateConstrainOffset()
    {
        var (content, window) = (ContentBounds, Window);
        if (content.IsEmpty) return new(Owner.LocalPosition.X * -1, Owner.LocalPosition.Y * -1);
        return new(
            movement == ScrollMovement.Vertical ? 0 : Back(content.Left, content.Right, window.Left, window.Right, true),
            movement == ScrollMovement.Horizontal ? 0 : Back(content.Bottom, content.Top, window.Bottom, window.Top, false));

        // Content that fits stays at its start: left, or top.
        static float Back(float low, float high, float from, float to, bool startsLow)
        {
            if (high - low <= to - from) return startsLow ? from - low : to - high;
            return low > from ? from - low : high < to ? to - high : 0;
        }
    }

    /// <summary>Brings the content back inside, at once or with a spring.</summary>
    public bool RestrictWithinBounds(bool instant)
    {
        var way = CalculateConstrainOffset();
        if (way.LengthSquared() < 0.01f) return false;
        var rest = new Vector2(Owner.LocalPosition.X, Owner.LocalPosition.Y) + way;
        if (instant) MoveRelative(way);
        else SpringTo(new(rest, 0), SpringStrength);
        return true;
    }

    /// <summary>Back to the start: no spring, position and clip offset 0.</summary>
    public void ResetPosition()
    {
        StopSpring();
        InvalidateBounds();
        toldLength = 0;
        var at = Owner.LocalPosition;
        Owner.LocalPosition = new(0, 0, at.Z);
        panel.clipOffset = default;
        FollowWithBar();
        if (at.X != 0 || at.Y != 0) onDragProgress?.Invoke();
    }

    /// <summary>Glides the object to a local position. The callbacks run at every step and on arrival.</summary>
    public void SpringTo(Vector3 position, float strength = 8, Action? onStep = null, Action? onEnd = null)
    {
        (springing, springTo, springStrength, springStep, springEnd, momentum) = (true, new(position.X, position.Y), strength, onStep, onEnd, default);
        wheeling = false;
    }

    public void StopSpring()
    {
        (springing, wheeling, springStep, springEnd, momentum) = (false, false, null, null, default);
    }

    /// <summary>Moves to a part of the way from start (0) to end (1).</summary>
    public void SetDragAmount(float x, float y)
    {
        var (content, window) = (ContentBounds, Window);
        var way = Vector2.Zero;
        if (movement != ScrollMovement.Vertical && content.Width > window.Width) way.X = window.Left - (content.Width - window.Width) * x - content.Left;
        if (movement != ScrollMovement.Horizontal && content.Height > window.Height) way.Y = window.Top + (content.Height - window.Height) * y - content.Top;
        MoveRelative(way);
    }

    void FollowWithBar()
    {
        barValid = true;
        Fits?.Fit();
        if (!scrollBar.Alive()) return;
        // The content moves with the object, so the measured rectangle stays true.
        var (content, window) = (ContentBounds, Window);
        bool upright = movement != ScrollMovement.Horizontal;
        float whole = upright ? content.Height : content.Width, seen = upright ? window.Height : window.Width;
        float before = upright ? content.Top - window.Top : window.Left - content.Left;
        scrollBar.Follow(whole - seen > 0.5f ? before / (whole - seen) : 0, whole > 0 ? seen / whole : 1);
    }

    // ---- from the pointer

    /// <summary>The scroll view that a drag from an object moves: the nearest that goes this way and has somewhere to go.</summary>
    internal static UIScrollView? For(SceneObject node, Vector2 way)
    {
        UIScrollView? nearest = null;
        bool sideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        for (SceneObject? at = node; at != null; at = at.Parent)
        {
            if (at.Get<UIScrollView>() is not { IsActiveAndEnabled: true } scroll) continue;
            nearest ??= scroll;
            if (scroll.CanMove && scroll.movement != (sideways ? ScrollMovement.Vertical : ScrollMovement.Horizontal)) return scroll;
        }
        return nearest;
    }

    /// <summary>Also between its entries a list is moved: there the pointer meets the ground that the list stands on.</summary>
    internal static SceneObject Over(SceneObject ground, Vector3 point) =>
        UIPanel.Find(ground) is { } under
        && under.Owner.AllBelow<UIScrollView>().FindLast(list => list.panel.depth > under.depth && list.Shows(point)) is { } over
            ? over.Owner : ground;

    internal void Press(bool down)
    {
        if (!IsActiveAndEnabled) return;
        if (down)
        {
            StopSpring();
            InvalidateBounds();
            glides = false;
            return;
        }
        if (!pressed) { RestrictWithinBounds(false); return; }
        pressed = false;
        onDragFinished?.Invoke();
        if (!glides || momentum.Length() < 2) momentum = default;
        if (restrictWithinPanel && momentum == default && !springing) RestrictWithinBounds(false);
    }

    internal void Drag(Vector2 delta)
    {
        if (!CanMove)
        {
            TellEnd();
            return;
        }
        if (!pressed)
        {
            pressed = true;
            onDragStarted?.Invoke();
        }
        delta = Allowed(delta);
        // Beyond the end it follows the finger only half the way.
        var outside = CalculateConstrainOffset();
        if (restrictWithinPanel)
        {
            if (outside.X != 0 && outside.X * delta.X < 0) delta.X *= 0.5f;
            if (outside.Y != 0 && outside.Y * delta.Y < 0) delta.Y *= 0.5f;
        }
        MoveRelative(delta);
        momentum = Vector2.Lerp(momentum, delta, 0.6f);
        glides = true;
        TellEnd();
    }

    internal void Scroll(float lines)
    {
        if (pressed) return;
        if (!CanMove)
        {
            if (lines < 0) TellEnd();
            return;
        }
        if (!wheeling) onDragStarted?.Invoke();
        int axis = movement == ScrollMovement.Horizontal ? 0 : 1;
        var here = new Vector2(Owner.LocalPosition.X, Owner.LocalPosition.Y);
        var target = springing ? springTo : here;
        float way = (axis == 0 ? lines : -lines) * WheelStep;
        if (Centres != null)
        {
            // A touchpad sends many small turns: they wait for the page that is on its way.
            if (wheeling && MathF.Abs(lines) < 1) return;
            target[axis] = Centres.NextRest(axis, target[axis], MathF.Sign(way));
        }
        else
        {
            var (content, window) = (ContentBounds, Window);
            float first = here[axis] + (axis == 0 ? window.Left - content.Left : window.Top - content.Top);
            float last = here[axis] + (axis == 0 ? window.Right - content.Right : window.Bottom - content.Bottom);
            // Who follows drags may wait for a pull beyond the end; for all others the wheel stops there.
            float pull = onDragFinished != null || onDragProgress != null ? WheelStep / 2 : 0;
            target[axis] = Math.Clamp(target[axis] + way, Math.Min(first, last) - pull, Math.Max(first, last) + pull);
        }
        SpringTo(new(target, 0), 14, TellEnd, EndWheel);
        wheeling = true;
    }

    void EndWheel()
    {
        onDragFinished?.Invoke();
        if (restrictWithinPanel && !springing && Owner.Alive()) RestrictWithinBounds(false);
    }

    void TellEnd()
    {
        if (onReachedEnd == null) return;
        var (content, window) = (ContentBounds, Window);
        var (length, left) = movement == ScrollMovement.Horizontal
            ? (content.Width, content.Right - window.Right) : (content.Height, window.Bottom - content.Bottom);
        if (left > NearEnd) toldLength = 0;
        else if (MathF.Abs(length - toldLength) > 1)
        {
            toldLength = length;
            onReachedEnd();
        }
    }

    Vector2 Allowed(Vector2 way) => movement switch
    {
        ScrollMovement.Horizontal => way with { Y = 0 },
        ScrollMovement.Vertical => way with { X = 0 },
        _ => way,
    };

    protected internal override void LateStep()
    {
        if (!barValid) FollowWithBar();
        float seconds = Platform.Clocks.RealDelta;
        if (springing)
        {
            var here = new Vector2(Owner.LocalPosition.X, Owner.LocalPosition.Y);
            var next = Vector2.Lerp(springTo, here, MathF.Exp(-springStrength * seconds));
            bool arrived = Vector2.DistanceSquared(next, springTo) < 0.04f;
            MoveRelative((arrived ? springTo : next) - here);
            springStep?.Invoke();
            if (!arrived || !springing) return;
            var end = springEnd;
            StopSpring();
            end?.Invoke();
        }
        else if (!pressed && momentum != default)
        {
            MoveRelative(momentum * (seconds * Clocks.FramesPerSecond));
            TellEnd();
            momentum *= MathF.Exp(-seconds / MomentumSeconds * 2);
            if (restrictWithinPanel && CalculateConstrainOffset().LengthSquared() > 1) momentum *= 0.4f;
            if (momentum.LengthSquared() > 0.25f) return;
            momentum = default;
            if (restrictWithinPanel) RestrictWithinBounds(false);
        }
        else if (pressed && UIEvents.currentTouch.isDown) momentum *= 0.8f;     // held still: it does not glide on
    }

    /// <summary>The shortest way that brings a point of the world into the middle, as far as the ends allow.</summary>
    Vector2 CalculateWayTo(Vector3 worldPoint)
    {
        var (content, window) = (ContentBounds, Window);
        var at = Owner.ToLocal(worldPoint);
        return new(
            movement == ScrollMovement.Vertical ? 0 : Within(window.Center.X - at.X, window.Left - content.Left, window.Right - content.Right),
            movement == ScrollMovement.Horizontal ? 0 : Within(window.Center.Y - at.Y, window.Bottom - content.Bottom, window.Top - content.Top));
    }

    /// <summary>Scrolls at once to a point of the world; false when it is in sight already.</summary>
    public bool BringIntoView(Vector3 worldPoint)
    {
        if (Shows(worldPoint)) return false;
        MoveRelative(CalculateWayTo(worldPoint));
        return true;
    }

    /// <summary>A movement that stops where the content ends; <paramref name="most"/> and <paramref name="least"/> lead to its ends.</summary>
    static float Within(float way, float most, float least) => Math.Clamp(way, Math.Min(0, least), Math.Max(0, most));

    /// <summary>Whether a point of the world lies in the visible part.</summary>
    public bool Shows(Vector3 worldPoint) => panel.WorldClip.Contains(new(worldPoint.X, worldPoint.Y));
}
