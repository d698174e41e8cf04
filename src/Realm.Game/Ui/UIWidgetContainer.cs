using Realm.Engine.Devices;

namespace Realm.Game.Ui;

/// <summary>What can be touched: hands each touch to the handler that a feature has put in.</summary>
public class UIWidgetContainer : Component, IUIEvents
{
    public delegate void VoidDelegate(SceneObject go);
    public delegate void BoolDelegate(SceneObject go, bool state);
    public delegate void FloatDelegate(SceneObject go, float delta);
    public delegate void VectorDelegate(SceneObject go, Vector2 delta);
    public delegate void ObjectDelegate(SceneObject go, SceneObject draggedObject);
    public delegate void StringDelegate(SceneObject go, string text);
    public delegate void KeyCodeDelegate(SceneObject go, Key key);
    public delegate void ClickDelegate();
    public delegate void GuideDelegate();

    /// <summary>Whose click handlers are running; after a press, a drag and the like, who had it last.</summary>
    public static UIWidgetContainer? current;

    /// <summary>Called with every widget that is clicked: the click sound. One slot.</summary>
    public static VoidDelegate? OnClickStatic { get; set; }

    /// <summary>This one makes no click sound.</summary>
    public bool NotNotifyClickStatic { get; set; }

    /// <summary>Whatever a feature wants to find again with the widget.</summary>
    [OwnState] public object? parameter;

    public VoidDelegate? onClick;
    public BoolDelegate? onPress;

    /// <summary>What few widgets hear. There are thousands of them, most in closed windows.</summary>
    sealed class Seldom
    {
        public ClickDelegate? Clicked;
        public GuideDelegate? BeforeClick, AfterClick;
        public VoidDelegate? Submit, DoubleClick;
        public BoolDelegate? Hover, Select;
        public FloatDelegate? Scroll;
        public VectorDelegate? Drag;
        public ObjectDelegate? Drop;
        public StringDelegate? Input;
        public KeyCodeDelegate? Key;
    }

    static readonly Seldom none = new();
    [OwnState] Seldom? seldom;

    Seldom Heard => seldom ?? none;

    /// <summary>Nobody needs room to hear nothing.</summary>
    void Hear<D>(D? handler, Action<Seldom, D?> put) where D : Delegate
    {
        if (handler != null || seldom != null) put(seldom ??= new(), handler);
    }

    /// <summary>Handlers that are added beside the one in <see cref="onClick"/>.</summary>
    public ClickDelegate? clickDelegate { get => Heard.Clicked; set => Hear(value, static (to, call) => to.Clicked = call); }
    /// <summary>Called at the next click only, before all others.</summary>
    public GuideDelegate? guideBeforeClickDelegate { get => Heard.BeforeClick; set => Hear(value, static (to, call) => to.BeforeClick = call); }
    /// <summary>The same after all others.</summary>
    public GuideDelegate? guideAfterClickDelegate { get => Heard.AfterClick; set => Hear(value, static (to, call) => to.AfterClick = call); }

    public VoidDelegate? onSubmit { get => Heard.Submit; set => Hear(value, static (to, call) => to.Submit = call); }
    public VoidDelegate? onDoubleClick { get => Heard.DoubleClick; set => Hear(value, static (to, call) => to.DoubleClick = call); }
    public BoolDelegate? onHover { get => Heard.Hover; set => Hear(value, static (to, call) => to.Hover = call); }
    public BoolDelegate? onSelect { get => Heard.Select; set => Hear(value, static (to, call) => to.Select = call); }
    public FloatDelegate? onScroll { get => Heard.Scroll; set => Hear(value, static (to, call) => to.Scroll = call); }
    public VectorDelegate? onDrag { get => Heard.Drag; set => Hear(value, static (to, call) => to.Drag = call); }
    public ObjectDelegate? onDrop { get => Heard.Drop; set => Hear(value, static (to, call) => to.Drop = call); }
    public StringDelegate? onInput { get => Heard.Input; set => Hear(value, static (to, call) => to.Input = call); }
    public KeyCodeDelegate? onKey { get => Heard.Key; set => Hear(value, static (to, call) => to.Key = call); }

    public SceneObject gameObject => Owner;

    /// <summary>A click as a finger makes it; also for who presses a button in the player's place.</summary>
    public virtual void OnClick()
    {
        var before = guideBeforeClickDelegate;
        guideBeforeClickDelegate = null;
        before?.Invoke();
        if (!NotNotifyClickStatic) OnClickStatic?.Invoke(Owner);
        current = this;
        onClick?.Invoke(Owner);
        current = this;
        clickDelegate?.Invoke();
        var after = guideAfterClickDelegate;
        guideAfterClickDelegate = null;
        after?.Invoke();
        current = null;
    }

    void IUIEvents.OnDoubleClick()
    {
        if (onDoubleClick == null) return;
        onDoubleClick(Owner);
        current = this;
    }

    void IUIEvents.OnHover(bool over) => onHover?.Invoke(Owner, over);
    void IUIEvents.OnSelect(bool selected) => onSelect?.Invoke(Owner, selected);

    void IUIEvents.OnPress(bool pressed) => Pressed(pressed);

    private protected virtual void Pressed(bool pressed)
    {
        if (onPress == null) return;
        current = this;
        onPress(Owner, pressed);
    }

    void IUIEvents.OnScroll(float delta)
    {
        if (onScroll == null) return;
        current = this;
        onScroll(Owner, delta);
    }

    void IUIEvents.OnDrag(Vector2 delta)
    {
        if (onDrag == null) return;
        current = this;
        onDrag(Owner, delta);
    }

    void IUIEvents.OnDrop(SceneObject dropped)
    {
        if (onDrop == null) return;
        current = this;
        onDrop(Owner, dropped);
    }

    void IUIEvents.OnInput(string text)
    {
        if (onInput == null) return;
        current = this;
        onInput(Owner, text);
    }

    void IUIEvents.OnKey(KeyStroke stroke)
    {
        if (stroke.Key is Key.Enter or Key.PadEnter) onSubmit?.Invoke(Owner);
        if (onKey == null) return;
        current = this;
        onKey(Owner, stroke.Key);
    }

    // ---- finding children

    public void SetActive(bool active) => Owner.Active = active;
    public void SetActive(string path, bool active) => SetChildActive(Owner, path, active);
    public SceneObject? FindChild(string name) => Owner.Find(name);
    public C? FindInChild<C>(string? path = null) where C : Component => ViewManager.FindIn<C>(Owner, path);

    public static SceneObject? FindChild(SceneObject? root, string path) => root?.Find(path);
    public static C? FindInChild<C>(SceneObject? root, string? path = null) where C : Component => ViewManager.FindIn<C>(root, path);

    public static void SetChildActive(SceneObject? root, string path, bool state)
    {
        if (root?.Find(path) is { } child) child.Active = state;
    }

    public static int GetActiveChildrenCount(SceneObject root)
    {
        int count = 0;
        foreach (var child in root.Children)
            if (child.Active) count++;
        return count;
    }

    /// <summary>Switches a button's touches and greys its ground; its writing stays.</summary>
    public static void SetButtonEnabled(Button btn, bool enabled)
    {
        btn.Owner.Get<UICollider>()?.Enabled = enabled;
        btn.background?.grey = !enabled;
    }
}
