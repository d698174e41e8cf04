namespace Realm.Engine.Ui;

/// <summary>Brings a child of its scroll view to the middle: one that is asked for, or the nearest one when a drag ends.</summary>
public sealed class UICenterOnChild : Component
{
    [OwnState] SceneObject? centered;
    /// <summary>The one that was asked to call: a destroyed object has no parents left to find it by.</summary>
    [OwnState] UIScrollView? heard;

    public float springStrength { get; set; } = 8;
    /// <summary>Called when the child stands in the middle.</summary>
    public Action? onFinished { get; set; }
    public SceneObject? centeredObject => centered.Alive() ? centered : null;

    protected internal override void Activated()
    {
        heard = Owner.GetAbove<UIScrollView>();
        heard?.onDragFinished += Recenter;
        heard?.Centres = this;
    }

    protected internal override void Deactivated()
    {
        heard?.onDragFinished -= Recenter;
        heard?.Centres = null;
        heard = null;
    }

    /// <summary>Centres the nearest child.</summary>
    public void Recenter()
    {
        if (Owner.GetAbove<UIScrollView>() is not { } scroll) return;
        var middle = Middle(scroll);
        SceneObject? nearest = null;
        float best = float.MaxValue;
        foreach (var child in Owner.Children)
        {
            if (!child.Active) continue;
            float far = Vector3.DistanceSquared(child.Position, middle);
            if (far < best) (best, nearest) = (far, child);
        }
        if (nearest != null) CenterOn(nearest);
    }

    public void CenterOn(SceneObject child)
    {
        if (Owner.GetAbove<UIScrollView>() is not { } scroll) return;
        centered = child;
        var way = scroll.Owner.ToLocal(Middle(scroll)) - scroll.Owner.ToLocal(child.Position);
        if (scroll.movement == ScrollMovement.Horizontal) way.Y = 0;
        if (scroll.movement == ScrollMovement.Vertical) way.X = 0;
        scroll.SpringTo(scroll.Owner.LocalPosition + way * scroll.Owner.LocalScale, springStrength, null, onFinished);
    }

    /// <summary>The scroll view's next place along an axis at which a child stands in the middle; the same at the end.</summary>
    internal float NextRest(int axis, float from, int direction)
    {
        var view = heard!.Owner;
        float middle = view.ToLocal(Middle(heard))[axis];
        return Owner.Children.Where(child => child.Active)
            .Select(child => view.LocalPosition[axis] + (middle - view.ToLocal(child.Position)[axis]) * view.LocalScale[axis])
            .Where(rest => (rest - from) * direction > 1).OrderBy(rest => MathF.Abs(rest - from)).FirstOrDefault(from);
    }

    static Vector3 Middle(UIScrollView scroll)
    {
        var clip = scroll.panel.finalClipRegion;
        return scroll.Owner.ToWorld(new(clip.X, clip.Y, 0));
    }
}
