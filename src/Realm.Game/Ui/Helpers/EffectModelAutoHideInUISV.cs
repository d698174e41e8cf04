namespace Realm.Game.Ui.Helpers;

/// <summary>Hides a model or effect of a list's entry while the entry is outside the visible part of the list.</summary>
public sealed class EffectModelAutoHideInUISV : Component
{
    const int FramesBetweenTests = 3;

    [OwnState] public int frame;
    public Vector2 offset;
    public SceneObject? ctrlObj;
    public UIScrollView? sv;
    public UIPanel? panel;
    /// <summary>Left, right, top and bottom of the visible part, seen from the scroll view's parent.</summary>
    public Vector4 limitRect;

    public void Set(bool enable, UIScrollView? sv, SceneObject? ctrlObj, Vector2 offset = default)
    {
        Enabled = enable;
        if (!enable || sv == null) return;
        (this.sv, this.ctrlObj, this.offset, panel) = (sv, ctrlObj, offset, sv.panel);
        CalculateRect();
    }

    public void CalculateRect()
    {
        if (!sv.Alive() || !panel.Alive()) return;
        var clip = panel.finalClipRegion;
        var at = ToList(panel.Owner.Position);
        limitRect = new(at.X + clip.X - clip.Z / 2, at.X + clip.X + clip.Z / 2, at.Y + clip.Y + clip.W / 2, at.Y + clip.Y - clip.W / 2);
    }

    Vector3 ToList(Vector3 point) => sv?.Owner.Parent?.ToLocal(point) ?? point;

    protected override void Step()
    {
        if (++frame % FramesBetweenTests == 0) CheckOnce();
    }

    public void CheckOnce()
    {
        if (!sv.Alive() || !ctrlObj.Alive()) return;
        var at = ToList(Owner.Position);
        float x = at.X + offset.X, y = at.Y + offset.Y;
        ctrlObj.SetActive_EX(x >= limitRect.X && x <= limitRect.Y && y <= limitRect.Z && y >= limitRect.W);
    }
}
