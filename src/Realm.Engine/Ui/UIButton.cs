namespace Realm.Engine.Ui;

/// <summary>
/// Something to press. It shrinks while it is held, and greys its child "background" (or itself) and "label" when it is
/// disabled; then it gets no touches at all.
/// </summary>
public class UIButton : Component, IUIEvents
{
    const float PressedScale = 0.9f, Seconds = 0.12f;

    [OwnState] float shown = 1, wanted = 1;
    [OwnState] Vector3 restScale;

    public Action<SceneObject>? onClick { get; set; }
    public Action<SceneObject, bool>? onPress { get; set; }

    public UILabel? label => Owner.Find("label")?.Get<UILabel>();
    public UIWidget? background => Owner.Find("background")?.Get<UIWidget>() ?? Owner.Get<UIWidget>();

    public string text { get => label?.text ?? ""; set => label?.text = value; }

    /// <summary>Keeps its size while it is held.</summary>
    public bool still { get; set; }

    /// <summary>As it stands in the layout.</summary>
    public bool startsDisabled { get; set; }

    protected internal override void Created()
    {
        if (startsDisabled) isEnabled = false;
    }

    public bool isEnabled
    {
        get => Owner.Get<UICollider>() is { Enabled: true };
        set
        {
            startsDisabled = false;
            if (Owner.Get<UICollider>() is { } collider) collider.Enabled = value;
            foreach (var part in Owner.AllBelow<UIWidget>(true)) part.grey = !value;
            if (!value) Press(false);
        }
    }

    void IUIEvents.OnClick() => onClick?.Invoke(Owner);

    void IUIEvents.OnPress(bool pressed)
    {
        Press(pressed);
        onPress?.Invoke(Owner, pressed);
    }

    void Press(bool pressed)
    {
        if (still) return;
        if (shown == 1 && wanted == 1) restScale = Owner.LocalScale;
        wanted = pressed ? PressedScale : 1;
    }

    protected internal override void Step()
    {
        if (shown == wanted) return;
        float step = (1 - PressedScale) * Platform.Clocks.RealDelta / Seconds;
        shown = shown < wanted ? Math.Min(wanted, shown + step) : Math.Max(wanted, shown - step);
        Owner.LocalScale = shown == 1 ? restScale : restScale * new Vector3(shown, shown, 1);
    }

    protected internal override void Deactivated()
    {
        if (shown != 1) Owner.LocalScale = restScale;
        shown = wanted = 1;
    }
}
