using Realm.Engine.Ui;

namespace Realm.Engine.Scene;

// Templates and their copies.
public sealed partial class SceneObject
{
    /// <summary>While a branch is copied: the copy of this object.</summary>
    internal SceneObject? Twin;

    SceneObject(string name, bool active)
    {
        Name = name;
        Active = active;
    }

    /// <summary>An object that stands in no scene: nothing on it lives. Made to be copied, see <see cref="Clone"/>.</summary>
    public static SceneObject Template(string name) => new(name, active: true);

    /// <summary>
    /// Copies this object with all that is below it and the settings of all components; the copy's name gets "(Clone)".
    /// It keeps the local placement and stands under <paramref name="parent"/>, or at the top of the scene. Everything in it
    /// comes to life only once the whole branch is complete.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null)
    {
        if (ahead is not { } copy) return CopyBranch(parent ?? Platform.Scene.Root, Name + "(Clone)");
        ahead = null;
        copy.Attach(parent ?? Platform.Scene.Root);
        return copy;
    }

    SceneObject? ahead;

    /// <summary>Makes the next copy of a template now, so that the frame which shows it has less to do.</summary>
    public void CopyAhead() => ahead ??= CopyBranch(null, Name + "(Clone)");

    /// <summary>Nobody wants it any more.</summary>
    public void ForgetCopyAhead() => ahead = null;

    SceneObject CopyBranch(SceneObject? parent, string name)
    {
        SceneObject copy;
        bool hooks = false;
        try
        {
            BuildRest();
            copy = CopyNodes(ref hooks, isRoot: true);
            CopySettings(isRoot: true);
        }
        finally { ForgetTwins(isRoot: true); }
        copy.Name = name;
        if (hooks) CallCopied(copy);
        if (parent != null) copy.Attach(parent);
        return copy;
    }

    /// <summary>
    /// Copies of what stands above it make its children only when it is first shown or searched: a page that may never be opened. Until
    /// then a search for components leaves them out.
    /// </summary>
    public bool IsBuiltLater { get; set; }

    /// <summary>The original of the children that this copy still lacks.</summary>
    SceneObject? unbuilt;

    bool LeavesOutChildren(bool isRoot) => !isRoot && (IsBuiltLater || unbuilt != null);

    void BuildRest()
    {
        if (unbuilt is not { } original) return;
        unbuilt = null;
        var whole = original.CopyBranch(null, Name);
        // A panel of its own has moved together with the window's others; what stands in it keeps its distance.
        int depth = Get<UIPanel>() is { } own && original.Get<UIPanel>() is { } first ? own.depth - first.depth
            : parentNode != null && UIPanel.Find(parentNode) is { } panel ? panel.depth : 0;
        foreach (var child in whole.children)
        {
            // They come late to what has been done to the whole window.
            child.SetLayer(Layer);
            foreach (var inner in child.AllBelow<UIPanel>(includeInactive: true)) inner.depth += depth;
            child.parentNode = null;
            child.Attach(this);
        }
        whole.children = nobody;
    }

    /// <summary>No more copies are made of this template: it keeps in memory only what those that were made still lack.</summary>
    public void Retire()
    {
        foreach (var child in children)
        {
            child.parentNode = null;
            child.Retire();
        }
    }

    SceneObject CopyNodes(ref bool hooks, bool isRoot = false)
    {
        var copy = new SceneObject(Name, Active)
        {
            Tag = Tag, Layer = Layer,
            localPosition = localPosition, localRotation = localRotation, localScale = localScale,
        };
        Twin = copy;
        copy.components.Capacity = components.Count;
        foreach (var component in components)
        {
            var copier = ComponentCopier.Of(component.GetType());
            var twin = copier.Create();
            hooks |= copier.HasHook;
            component.Twin = twin;
            copy.Put(twin);
        }
        if (LeavesOutChildren(isRoot))
        {
            copy.unbuilt = unbuilt ?? this;
            return copy;
        }
        if (children.Count > 0) copy.children = new(children.Count);
        foreach (var child in children)
        {
            var twin = child.CopyNodes(ref hooks);
            twin.parentNode = copy;
            copy.children.Add(twin);
        }
        return copy;
    }

    void CopySettings(bool isRoot = false)
    {
        foreach (var component in components)
        {
            component.Twin!.Enabled = component.Enabled;
            ComponentCopier.Of(component.GetType()).Copy(component, component.Twin);
        }
        if (LeavesOutChildren(isRoot)) return;
        foreach (var child in children) child.CopySettings();
    }

    void ForgetTwins(bool isRoot = false)
    {
        Twin = null;
        foreach (var component in components) component.Twin = null;
        if (LeavesOutChildren(isRoot)) return;
        foreach (var child in children) child.ForgetTwins();
    }

    void CallCopied(SceneObject copy)
    {
        for (int i = 0; i < components.Count && i < copy.components.Count; i++)
        {
            if (!ComponentCopier.Of(components[i].GetType()).HasHook) continue;
            try { copy.components[i].Copied(components[i]); }
            catch (Exception error) { Log.Exception(error, $"{components[i].GetType().Name} copied from {this}"); }
        }
        for (int i = 0; i < children.Count && i < copy.children.Count; i++) children[i].CallCopied(copy.children[i]);
    }
}
