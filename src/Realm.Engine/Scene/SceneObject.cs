using System.Diagnostics.CodeAnalysis;

namespace Realm.Engine.Scene;

/// <summary>
/// A node of the object tree: name, placement, layer, tag, components, children. x right, y up, z into the screen;
/// angles in degrees, applied about z, then x, then y.
/// </summary>
public sealed partial class SceneObject
{
    // In this order they take eight bytes less.
    Vector3 localPosition;
    internal Components Parts;
    internal Children Below;

    /// <summary>For those that are turned or scaled.</summary>
    sealed class Form
    {
        public Quaternion Rotation = Quaternion.Identity;
        public Vector3 Scale = Vector3.One;

        public Form Set(Quaternion rotation, Vector3 scale)
        {
            (Rotation, Scale) = (rotation, scale);
            return this;
        }
    }

    Form? form;

    /// <summary>The place in the world, once somebody has asked for it.</summary>
    sealed class Place
    {
        public Matrix4x4 World;
        public bool IsValid;
        /// <summary>No two places ever have the same.</summary>
        public int Version = ++versions;
        public int SetDownFrame;
    }

    /// <summary>A <see cref="Place"/>. While its branch is copied the copy, which holds on to that place meanwhile.</summary>
    object? place;

    /// <summary>What few objects have. Closed windows keep some ten thousand objects, so that each field counts.</summary>
    sealed class Rarities
    {
        public string Tag = "";
        public Scope? Scope, Opening;
        public SceneObject? Ahead, Unbuilt;
        public bool SurvivesSceneChange, IsBuiltLater;
    }

    Rarities? rarities;
    Rarities Rare => rarities ??= new();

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
    public string Tag
    {
        get => rarities?.Tag ?? "";
        set { if (value != Tag) Rare.Tag = value; }
    }

    /// <summary>One of <see cref="Layers"/>. Children keep theirs; see <see cref="SetLayer"/>.</summary>
    public int Layer { get => layer; set => layer = (byte)value; }
    byte layer;

    /// <summary>Stays when the scene is changed.</summary>
    public bool SurvivesSceneChange
    {
        get => rarities is { SurvivesSceneChange: true };
        set { if (value != SurvivesSceneChange) Rare.SurvivesSceneChange = value; }
    }

    public bool Destroyed { get; private set; }

    /// <summary>Timers and tasks that belong to this scope end with the object.</summary>
    public Scope Scope => Rare.Scope ??= new(Name);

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
                if (node.rarities?.Opening is { } found && (found.IsOver || !found.Ended)) return found;
            return Scope;
        }
    }

    /// <summary>It is the root of something that opens.</summary>
    public Scope BeginOpening(string name) => Rare.Opening = new(name, parentNode?.Opening);

    /// <summary>That of a row, which begins when it is first asked for.</summary>
    internal Scope RowOpening => rarities?.Opening ?? BeginOpening(Name);

    /// <summary>A row shows something else from now on, or nothing.</summary>
    internal void EndRowOpening(bool showsNothing)
    {
        rarities?.Opening?.End();
        if (showsNothing) Rare.Opening = Scope.Over;
        else rarities?.Opening = null;
    }

    // ---- tree

    /// <summary>None for an object at the top of the scene.</summary>
    public SceneObject? Parent => parentNode == Platform.Scene.Root ? null : parentNode;
    SceneObject? parentNode;

    public ChildList Children { get { BuildRest(); return new(this); } }
    /// <summary>Without those of a page that nobody has wanted yet. Not while any are added or taken away.</summary>
    internal ReadOnlySpan<SceneObject> MadeChildren => Below.Span;
    public int ChildCount => Children.Count;
    public SceneObject? Child(int index) => (uint)index < (uint)ChildCount ? Below.Span[index] : null;

    public int SiblingIndex
    {
        get => parentNode?.Below.Span.IndexOf(this) ?? 0;
        set
        {
            if (parentNode == null) return;
            parentNode.Below.Remove(this);
            parentNode.Below.Insert(Math.Clamp(value, 0, parentNode.Below.Count), this);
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
            foreach (var child in node.Below.Span)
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
        foreach (var component in Parts.Span)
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
        parent.Below.Add(this);
        // A new object has nothing on it yet that could have looked for a group.
        if (Below.Count > 0 || Parts.Count > 0) Platform.Scene.ShapeVersion++;
        Platform.Scene.TreeChanged(parent);
        RefreshActive();
    }

    void Detach()
    {
        if (parentNode == null) return;
        var old = parentNode;
        old.Below.Remove(this);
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
        using var own = new Snapshot<Component>(Parts.Span);
        foreach (var component in own) RefreshComponent(component);
        using var below = new Snapshot<SceneObject>(Below.Span);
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

    public ComponentList Components => new(this);

    public C Add<C>() where C : Component, new() => Add(new C());

    public C Add<C>(C component) where C : Component
    {
        Put(component);
        RefreshComponent(component);
        return component;
    }

    void Put(Component component)
    {
        Own(component);
        Parts.Add(component);
    }

    void Own(Component component)
    {
        component.Owner = this;
        component.Order = Platform.Scene.NextOrder();
        component.Steps = Steps.Of(component.GetType());
        if (component is DrawGroup or Ui.UIPanel) Platform.Scene.ShapeVersion++;
    }

    /// <summary>The first component of a kind on this object, enabled or not.</summary>
    public C? Get<C>() where C : class
    {
        foreach (var component in Parts.Span)
            if (component is C found) return found;
        return null;
    }

    public C GetOrAdd<C>() where C : Component, new() => Get<C>() ?? Add<C>();

    /// <summary>The first component of a kind on this object or below it, in tree order.</summary>
    public C? GetBelow<C>(bool includeInactive = false) where C : class
    {
        if (!includeInactive && !ActiveInTree) return null;
        if (Get<C>() is { } own) return own;
        foreach (var child in Below.Span)
            if (child.GetBelow<C>(includeInactive) is { } found) return found;
        return null;
    }

    public List<C> AllBelow<C>(bool includeInactive = false, List<C>? into = null) where C : class
    {
        into ??= [];
        if (!includeInactive && !ActiveInTree) return into;
        foreach (var component in Parts.Span)
            if (component is C found) into.Add(found);
        foreach (var child in Below.Span) child.AllBelow(includeInactive, into);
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
        if (!Parts.Remove(component)) return;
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
        rarities?.Scope?.End();
        rarities?.Opening?.End();
        foreach (var component in Parts.Span.ToArray()) End(component);
        foreach (var child in Below.Span.ToArray())
        {
            child.End();
            // Whoever still knows a part of it keeps no more than that.
            child.parentNode = null;
        }
        Below = default;
    }

    public void DestroyChildren()
    {
        foreach (var child in Below.Span.ToArray()) child.Destroy();
    }

    // ---- layer

    /// <summary>Puts this object and all that is below it now on a layer.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in Below.Span) child.SetLayer(layer);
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
