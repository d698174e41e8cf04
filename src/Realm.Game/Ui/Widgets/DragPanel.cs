namespace Realm.Game.Ui.Widgets;

public enum DragType { Both, Vertical, Horizontal }

/// <summary>
/// Lets a clipped panel be dragged: it goes one way and its window the other. Let go, it glides to a page or back into its bounds.
/// Call <see cref="refreshBoxCollider"/> once its content is in place.
/// </summary>
public sealed class DragPanel : Component, IUIEvents
{
    const float GlideRate = 4, LeastOffset = 0.001f, Arrived = 0.00001f;
    const double Millisecond = 0.001;

    public DragType dragType = DragType.Vertical;
    public bool scrollByPage;
    public int pages = 1;

    /// <summary>Where the first page is shown.</summary>
    [OwnState] Vector2 localPosition;
    [OwnState] Vector2 target_position;
    [OwnState] Vector3 last_position;
    [OwnState] UIBounds bounds = UIBounds.Empty;
    [OwnState] bool is_tranform;
    /// <summary>The real time of the last step of a glide, and what that step left over of a millisecond.</summary>
    [OwnState] double real_time, actual_time;

    UIPanel panel => Owner.GetOrAdd<UIPanel>();
    Vector2 Place => Owner.LocalPosition.AsVector2();

    /// <summary>The pointer in the world, in the plane of an object.</summary>
    internal static Vector3 PointerAt(SceneObject node) =>
        (Camera.Of(node.Layer)?.ScreenToWorld(new(UIEvents.currentTouch.position, 0)) ?? default) with { Z = node.Position.Z };

    public void refreshBoxCollider()
    {
        bounds = panel.ContentBounds;
        MyDebug.Log($"{bounds} d sd ds ");
        Owner.GetOrAdd<UICollider>().FitToWidgets();
    }

    public void MoveRelative(Vector3 relative)
    {
        var way = new Vector2(dragType is DragType.Both or DragType.Horizontal ? relative.X : 0,
            dragType is DragType.Both or DragType.Vertical ? relative.Y : 0);
        Owner.LocalPosition += new Vector3(way, 0);
        panel.clipOffset -= way;
    }

    public void MoveAbsolute(Vector3 absolute) => MoveRelative(Owner.ToLocal(absolute) - Owner.ToLocal(Vector3.Zero));

    protected override void Created() => localPosition = Place;

    void IUIEvents.OnPress(bool pressed)
    {
        is_tranform = !pressed;
        if (pressed) last_position = PointerAt(Owner);
        else target_position = scrollByPage ? NearPage() : Place + WayBack();
    }

    void IUIEvents.OnDrag(Vector2 delta)
    {
        var hit = PointerAt(Owner);
        MoveAbsolute(hit - last_position);
        last_position = hit;
    }

    Vector2 NearPage()
    {
        if (dragType == DragType.Both) return Vector2.Zero;
        var axis = dragType == DragType.Horizontal ? Vector2.UnitX : Vector2.UnitY;
        float interval = Vector2.Dot(new(bounds.Width, bounds.Height), axis) / pages;
        if (pages < 1 || interval <= 0) return localPosition;
        float page = Math.Clamp(MathF.Ceiling(Vector2.Dot(Place - localPosition, axis) / interval), 1, pages);
        return localPosition + axis * (page - 1) * interval;
    }

    /// <summary>What leaves no empty strip beside content that is larger than the window, and keeps smaller content inside it.</summary>
    Vector2 WayBack()
    {
        if (bounds.IsEmpty) return Vector2.Zero;
        var view = panel.ViewBounds;
        var way = new Vector2(Back(view.Left - bounds.Left, view.Right - bounds.Right),
            Back(view.Bottom - bounds.Bottom, view.Top - bounds.Top));
        return way.Length() > LeastOffset ? way : Vector2.Zero;

        static float Back(float low, float high) => Math.Clamp(0, Math.Min(low, high), Math.Max(low, high));
    }

    protected override void Step()
    {
        if (!is_tranform) return;
        actual_time += Platform.Clocks.Real - real_time;
        real_time = Platform.Clocks.Real;
        double time_delta = Math.Round(actual_time / Millisecond) * Millisecond;
        actual_time -= time_delta;
        var before = Place;
        MoveRelative(new((target_position - before) * Math.Min(GlideRate * (float)time_delta, 1), 0));
        // It also ends where it can get no nearer: across its axis, or for want of digits.
        is_tranform = Vector2.Distance(Place, target_position) > Arrived && (time_delta == 0 || Place != before);
    }
}
