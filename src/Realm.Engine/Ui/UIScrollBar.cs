namespace Realm.Engine.Ui;

/// <summary>Shows and moves the place in a scroll view. The child "thumb" is as long as the visible part.</summary>
public sealed class UIScrollBar : Component, IUIEvents, IValue
{
    [OwnState] bool follows;

    public Action<float>? onChange { get; set; }
    public bool vertical { get; set; } = true;

    float IValue.Value { get => value; set => this.value = value; }

    /// <summary>0 at the start of the content, 1 at its end.</summary>
    public float value
    {
        get;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            Show();
            if (!follows) onChange?.Invoke(value);
        }
    }

    /// <summary>The visible part of the content, 0 to 1. All of it: the bar hides.</summary>
    public float barSize { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; Show(); } } } = 1;

    /// <summary>Follows the scroll view without telling it.</summary>
    internal void Follow(float newValue, float newSize)
    {
        follows = true;
        barSize = newSize;
        value = newValue;
        follows = false;
    }

    protected internal override void Created() => Show();

    void Show()
    {
        if (!WasCreated) return;
        if (Owner.Get<UIWidget>() is not { } track || Owner.Find("thumb")?.Get<UIWidget>() is not { } thumb) return;
        track.alpha = barSize >= 0.999f ? 0 : 1;
        var box = track.LocalBounds;
        float length = vertical ? box.Height : box.Width;
        int part = (int)Math.Max(Math.Min(24, length), length * barSize);
        if (vertical) thumb.height = part;
        else thumb.width = part;
        float free = length - part;
        thumb.Owner.LocalPosition = vertical
            ? thumb.Owner.LocalPosition with { Y = box.Top - part / 2f - free * value }
            : thumb.Owner.LocalPosition with { X = box.Left + part / 2f + free * value };
    }

    void MoveToPointer()
    {
        if (Owner.Get<UIWidget>() is not { } track || Camera.Of(Owner.Layer) is not { } camera) return;
        var at = Owner.ToLocal(camera.ScreenToWorld(new(UIEvents.currentTouch.position, 0)));
        var box = track.LocalBounds;
        float length = vertical ? box.Height : box.Width, part = length * barSize;
        if (length - part < 1) return;
        value = ((vertical ? box.Top - at.Y : at.X - box.Left) - part / 2) / (length - part);
    }

    void IUIEvents.OnPress(bool pressed) { if (pressed) MoveToPointer(); }
    void IUIEvents.OnDrag(Vector2 delta) => MoveToPointer();
}
