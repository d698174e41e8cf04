using System.Reflection;
using System.Runtime.CompilerServices;

namespace Realm.Engine.Scene;

/// <summary>
/// A part of a scene object. Life: <see cref="Created"/> when it first becomes active, <see cref="Started"/> before its
/// first frame step, then <see cref="Step"/> and <see cref="LateStep"/> once a frame while it is enabled and its
/// object is active in the tree, and <see cref="Destroyed"/> once.
/// </summary>
public abstract class Component
{
    public SceneObject Owner { get; internal set; } = null!;

    // A game has some ten thousand components, most of them in closed windows: each field counts.
    internal bool WasCreated, WasStarted, IsDestroyed, IsActiveNow, IsListed;
    internal Steps Steps;
    internal uint Order;

    /// <summary>Its place in the draw list. While its branch is copied the copy, which holds on to that place meanwhile.</summary>
    object? link;

    internal DrawList.Drawer? Drawer { get => Unsafe.As<DrawList.Drawer?>(link); set => link = value; }

    /// <summary>While a branch is copied: the copy of this component.</summary>
    internal Component? Twin => link as Component;

    internal void BeginTwin(Component twin) => (twin.link, link) = (link, twin);

    internal void ForgetTwin()
    {
        if (Twin is { } twin) (link, twin.link) = (twin.link, null);
    }

    /// <summary>Off means: no steps, nothing drawn.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Owner?.RefreshComponent(this);
        }
    } = true;

    public bool IsActiveAndEnabled => IsActiveNow;

    protected internal virtual void Created() { }
    protected internal virtual void Started() { }
    /// <summary>It was enabled, or its object became active in the tree.</summary>
    protected internal virtual void Activated() { }
    protected internal virtual void Deactivated() { }
    protected internal virtual void Step() { }
    protected internal virtual void LateStep() { }
    protected internal virtual void Destroyed() { }

    /// <summary>
    /// Takes over the settings of the component that this one is a copy of, before anything in the copy lives. Fields that hold
    /// plain values, texts and shared resources have been copied already, references into the copied branch point into the
    /// copy, handlers are dropped. <see cref="SettingAttribute"/> and <see cref="OwnStateAttribute"/> decide for single fields.
    /// </summary>
    protected internal virtual void Copied(Component source) { }

    public C? Get<C>() where C : class => Owner.Get<C>();

    /// <summary>Removes this component from its object.</summary>
    public void Remove() => Owner.Remove(this);
}

/// <summary>Which of the per-frame hooks a component class overrides, so that the others cost nothing.</summary>
readonly record struct Steps(bool Frame, bool Late)
{
    static readonly Dictionary<Type, Steps> known = [];

    public static Steps Of(Type type) => known.TryGetValue(type, out var steps) ? steps
        : known[type] = new(Overrides(type, nameof(Component.Step)), Overrides(type, nameof(Component.LateStep)));

    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])?.DeclaringType != typeof(Component);
}
