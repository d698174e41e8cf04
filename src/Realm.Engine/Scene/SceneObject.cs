using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Realm.Engine.Scene;

/// <summary>
/// A node of the object tree: name, placement, layer, tag, components, children. x right, y up, z into the screen;
/// angles in degrees, applied about z, then x, then y.
/// </summary>
public sealed partial class SceneObject
{
    /// <summary>Shared by all that have none, which are most.</summary>
    static readonly List<SceneObject> nobody = [];

    List<SceneObject> children = nobody;
    readonly List<Component> components = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    /// <summary>The place in the world, once somebody has asked for it.</summary>
    sealed class Place
    {
        public Matrix4x4 World;
    }

    Place? place;
    bool worldValid;

    /// <summary>A new object at the top of the scene, or under a parent: position 0, no turn, scale 1, the parent's layer.</summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        if (parent != null) Layer = parent.Layer;
        Attach(parent ?? Platform.Scene.Root);
    }

    /// <summary>The invisible root of everything.</summary>
    internal SceneObject() { Name = ""; }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>One of <see cref="Layers"/>. Children keep theirs; see <see cref="SetLayer"/>.</summary>
    public int Layer { get; set; }

    /// <summary>Stays when the scene is changed.</summary>
    public bool SurvivesSceneChange { get; set; }

    public bool Destroyed { get; private set; }

    /// <summary>Timers and tasks that belong to this scope end with the object.</summary>
    public Scope Scope => scope ??= new(Name);
    Scope? scope, opening;

    /// <summary>
    /// The opening of the window, page or row that it stands in, which ends when that closes or the row shows something else. Where it
    /// stands in none, its own <see cref="Scope"/>.
    /// </summary>
    public Scope Opening
    {
        get
        {
            // A page that was not closed with its window is open again as soon as that is.
            for (var node = this; node != null; node = node.parentNode)
                if (node.opening is { } found && (found.IsOver || !found.Ended)) return found;
            return Scope;
        }
    }

    /// <summary>It is the root of something that opens.</summary>
    public Scope BeginOpening(string name) => opening = new(name, parentNode?.Opening);

    /// <summary>That of a row, which begins when it is first asked for.</summary>
    internal Scope RowOpening => opening ?? BeginOpening(Name);

    /// <summary>A row shows something else from now on, or nothing.</summary>
    internal void EndRowOpening(bool showsNothing)
    {
        opening?.End();
        opening = showsNothing ? Scope.Over : null;
    }

    // ---- tree

    /// <summary>None for an object at the top of the scene.</summary>
    public SceneObject? Parent => parentNode == Platform.Scene.Root ? null : parentNode;
    SceneObject? parentNode;

    public IReadOnlyList<SceneObject> Children { get { BuildRest(); return children; } }
    /// <summary>Without those of a page that nobody has wanted yet. Not while any are added or taken away.</summary>
    internal ReadOnlySpan<SceneObject> MadeChildren => CollectionsMarshal.AsSpan(children);
    public int ChildCount => Children.Count;
    public SceneObject? Child(int index) => (uint)index < (uint)ChildCount ? children[index] : null;

    public int SiblingIndex
    {
        get => parentNode?.children.IndexOf(this) ?? 0;
        set
        {
            if (parentNode == null) return;
            parentNode.children.Remove(this);
            parentNode.children.Insert(Math.Clamp(value, 0, parentNode.children.Count), this);
            Platform.Scene.TreeChanged(parentNode);
        }
    }

    /// <summary>Finds by a slash path of direct children, inactive ones included. Nothing is searched deeper.</summary>
    public SceneObject? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            SceneObject? next = null;
            node.BuildRest();
            foreach (var child in node.children)
                if (name.SequenceEqual(child.Name)) { next = child; break; }
            next ??= node.Reveal(name);
            if (next == null) return null;
            node = next;
        }
        return node;
    }

    /// <summary>Children that a component makes only when somebody asks for them, such as the bones of a model.</summary>
    SceneObject? Reveal(ReadOnlySpan<char> name)
    {
        foreach (var component in components)
            if (component is IHiddenChildren hidden && hidden.Reveal(name) is { } child) return child;
        return null;
    }

    /// <summary>Moves the object under another parent (none: the top of the scene), in place in the world or with its local values kept.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        var target = parent ?? Platform.Scene.Root;
        if (target == parentNode || Destroyed) return;
        for (var node = target; node != null; node = node.parentNode)
            if (node == this) throw new InvalidOperationException($"{this} cannot stand under its own descendant {parent}");
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        Detach();
        Attach(target);
        Moved();
        SetDown();
        if (keepWorldPlace)
        {
            Position = position;
            Rotation = rotation;
            var outer = target.WorldScale;
            LocalScale = new(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
        }

        static float Ratio(float value, float by) => by == 0 ? 0 : value / by;
    }

    void Attach(SceneObject parent)
    {
        parentNode = parent;
        parent.AddChild(this);
        // A new object has nothing on it yet that could have looked for a group.
        if (children.Count > 0 || components.Count > 0) Platform.Scene.ShapeVersion++;
        Platform.Scene.TreeChanged(parent);
        RefreshActive();
    }

    void AddChild(SceneObject child)
    {
        if (children == nobody) children = [];
        children.Add(child);
    }

    void Detach()
    {
        if (parentNode == null) return;
        var old = parentNode;
        old.children.Remove(this);
        parentNode = null;
        Platform.Scene.TreeChanged(old);
    }

    // ---- activity

    /// <summary>The object's own flag; an inactive parent hides it all the same.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            if (value) BuildRest();
            field = value;
            if (parentNode != null) Platform.Scene.TreeChanged(parentNode);
            RefreshActive();
        }
    } = true;

    public bool ActiveInTree { get; private set; }

    void RefreshActive()
    {
        bool now = Active && !Destroyed && (this == Platform.Scene.Root || parentNode is { ActiveInTree: true });
        if (now == ActiveInTree) return;
        ActiveInTree = now;
        using var own = new Snapshot<Component>(components);
        foreach (var component in own) RefreshComponent(component);
        using var below = new Snapshot<SceneObject>(children);
        foreach (var child in below) child.RefreshActive();
    }

    internal void ActivateRoot() => RefreshActive();

    internal void RefreshComponent(Component component)
    {
        bool now = ActiveInTree && component.Enabled && !component.IsDestroyed;
        if (ActiveInTree && !component.WasCreated && !component.IsDestroyed)
        {
            component.WasCreated = true;
            Platform.Guard(component, static c => c.Created(), "created");
            now = ActiveInTree && component.Enabled && !component.IsDestroyed;
        }
        if (now == component.IsActiveNow) return;
        component.IsActiveNow = now;
        if (component is IDrawn)
        {
            if (now) Platform.Drawing.Show(component);
            else Platform.Drawing.Hide(component);
        }
        if (now)
        {
            Platform.Scene.Activated(component);
            Platform.Guard(component, static c => c.Activated(), "activated");
        }
        else Platform.Guard(component, static c => c.Deactivated(), "deactivated");
    }

    // ---- components

    public IReadOnlyList<Component> Components => components;

    public C Add<C>() where C : Component, new() => Add(new C());

    public C Add<C>(C component) where C : Component
    {
        Put(component);
        RefreshComponent(component);
        return component;
    }

    void Put(Component component)
    {
        component.Owner = this;
        component.Order = Platform.Scene.NextOrder();
        component.Steps = Steps.Of(component.GetType());
        components.Add(component);
        if (component is DrawGroup or Ui.UIPanel) Platform.Scene.ShapeVersion++;
    }

    /// <summary>The first component of a kind on this object, enabled or not.</summary>
    public C? Get<C>() where C : class
    {
        foreach (var component in components)
            if (component is C found) return found;
        return null;
    }

    public C GetOrAdd<C>() where C : Component, new() => Get<C>() ?? Add<C>();

    /// <summary>The first component of a kind on this object or below it, in tree order.</summary>
    public C? GetBelow<C>(bool includeInactive = false) where C : class
    {
        if (!includeInactive && !ActiveInTree) return null;
        if (Get<C>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<C>(includeInactive) is { } found) return found;
        return null;
    }

    public List<C> AllBelow<C>(bool includeInactive = false, List<C>? into = null) where C : class
    {
        into ??= [];
        if (!includeInactive && !ActiveInTree) return into;
        foreach (var component in components)
            if (component is C found) into.Add(found);
        foreach (var child in children) child.AllBelow(includeInactive, into);
        return into;
    }

    /// <summary>The first component of a kind on this object or the nearest one above it.</summary>
    public C? GetAbove<C>() where C : class
    {
        for (var node = this; node != null; node = node.parentNode)
            if (node.Get<C>() is { } found) return found;
        return null;
    }

    public void Remove(Component component)
    {
        if (!components.Remove(component)) return;
        if (component is DrawGroup or Ui.UIPanel) Platform.Scene.ShapeVersion++;
        End(component);
    }

    void End(Component component)
    {
        component.IsDestroyed = true;
        RefreshComponent(component);
        if (component.WasCreated) Platform.Guard(component, static c => c.Destroyed(), "destroyed");
    }

    // ---- end

    /// <summary>Takes the object out of the tree at once and ends its components. From now on it reads as gone: see <see cref="SceneObjects.Alive"/>.</summary>
    public void Destroy()
    {
        if (Destroyed || this == Platform.Scene.Root) return;
        Detach();
        End();
    }

    void End()
    {
        Destroyed = true;
        ActiveInTree = false;
        scope?.End();
        opening?.End();
        foreach (var component in components.ToArray()) End(component);
        foreach (var child in children.ToArray())
        {
            child.End();
            // Whoever still knows a part of it keeps no more than that.
            child.parentNode = null;
        }
        children = nobody;
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray()) child.Destroy();
    }

    // ---- layer

    /// <summary>Puts this object and all that is below it now on a layer.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayer(layer);
        Platform.Scene.TreeChanged(this);
    }

    public override string ToString() => parentNode == null || parentNode == Platform.Scene.Root ? Name : $"{parentNode}/{Name}";
}

/// <summary>A component whose object has children that exist only once they are looked for.</summary>
public interface IHiddenChildren
{
    SceneObject? Reveal(ReadOnlySpan<char> name);
}

public static class SceneObjects
{
    /// <summary>Whether the object exists and was not destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this SceneObject? node) => node is { Destroyed: false };

    /// <summary>Whether the component exists and neither it nor its object was destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };
}
