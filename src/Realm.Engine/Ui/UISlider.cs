namespace Realm.Engine.Ui;

/// <summary>
/// A value from 0 to 1 as a bar: the child "fill" (or "foreground") shows it, the child "thumb" stands at its end. With a touch area the player
/// moves it; without one it is a progress bar.
/// </summary>
public class UISlider : Component, IUIEvents, IValue
{
    [OwnState] UIWidget? fill;
    [OwnState] SceneObject? thumb;
    [OwnState] bool found, told;

    /// <summary>Called with every change of the value; setting it from here does not call again.</summary>
    public Action<float>? onChange { get; set; }
    /// <summary>Called when the player lets go.</summary>
    public Action<float>? onDragFinished { get; set; }

    /// <summary>Equal stops between 0 and 1; 0 = anywhere.</summary>
    public int numberOfSteps { get; set; }
    public bool vertical { get; set; }

    float IValue.Value { get => value; set => this.value = value; }

    public float value
    {
        get;
        set
        {
            // A value of 0 ÷ 0 comes from bars without a maximum.
            float wanted = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (numberOfSteps > 1) wanted = MathF.Round(wanted * (numberOfSteps - 1)) / (numberOfSteps - 1);
            if (field == wanted) return;
            field = wanted;
            Show();
            if (told || onChange == null) return;
            told = true;
            try { onChange(wanted); }
            finally { told = false; }
        }
    }

    protected internal override void Created() => Show();

    /// <summary>The widget whose length means 1.</summary>
    UIWidget? Track => Owner.Get<UIWidget>();

    public void Show()
    {
        if (!WasCreated) return;
        if (!found)
        {
            fill = (Owner.Find("fill") ?? Owner.Find("foreground"))?.Get<UIWidget>();
            thumb = Owner.Find("thumb");
            found = true;
        }
        if (fill is UISprite sprite)
        {
            sprite.type = SpriteType.Filled;
            sprite.fillDirection = vertical ? FillDirection.Vertical : FillDirection.Horizontal;
            sprite.fillAmount = value;
        }
        if (thumb != null && Track is { } track)
        {
            var box = track.LocalBounds;
            thumb.LocalPosition = vertical
                ? thumb.LocalPosition with { Y = box.Bottom + box.Height * value }
                : thumb.LocalPosition with { X = box.Left + box.Width * value };
        }
    }

    void MoveToPointer()
    {
        if (Track is not { } track || Camera.Of(Owner.Layer) is not { } camera) return;
        var at = Owner.ToLocal(camera.ScreenToWorld(new(UIEvents.currentTouch.position, 0)));
        var box = track.LocalBounds;
        value = vertical ? (at.Y - box.Bottom) / Math.Max(1, box.Height) : (at.X - box.Left) / Math.Max(1, box.Width);
    }

    void IUIEvents.OnPress(bool pressed)
    {
        if (pressed) MoveToPointer();
        else onDragFinished?.Invoke(value);
    }

    void IUIEvents.OnDrag(Vector2 delta) => MoveToPointer();

    void IUIEvents.OnKey(KeyStroke stroke)
    {
        float step = numberOfSteps > 1 ? 1f / (numberOfSteps - 1) : 0.1f;
        if (stroke.Key is Key.Left or Key.Down) value -= step;
        else if (stroke.Key is Key.Right or Key.Up) value += step;
    }
}
