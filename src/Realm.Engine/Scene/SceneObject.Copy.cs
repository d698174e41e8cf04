using Realm.Engine.Ui;

namespace Realm.Engine.Scene;

// Templates and their copies.
public sealed partial class SceneObject
{
    /// <summary>While a branch is copied: the copy of this object.</summary>
    internal SceneObject? Twin => place as SceneObject;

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
        if (rarities?.Ahead is not { } copy) return CopyBranch(parent ?? Platform.Scene.Root, Name + "(Clone)");
        rarities.Ahead = null;
        copy.Attach(parent ?? Platform.Scene.Root);
        return copy;
    }

    /// <summary>Makes the next copy of a template now, so that the frame which shows it has less to do.</summary>
    public void CopyAhead() => Rare.Ahead ??= CopyBranch(null, Name + "(Clone)");

    /// <summary>Nobody wants it any more.</summary>
    public void ForgetCopyAhead() => rarities?.Ahead = null;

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
    public bool IsBuiltLater
    {
        get => rarities is { IsBuiltLater: true };
        set { if (value != IsBuiltLater) Rare.IsBuiltLater = value; }
    }

    /// <summary>The original of the children that this copy still lacks.</summary>
    SceneObject? Unbuilt => rarities?.Unbuilt;

    bool LeavesOutChildren(bool isRoot) => !isRoot && (IsBuiltLater || Unbuilt != null);

    void BuildRest()
    {
        if (Unbuilt is not { } original) return;
        rarities!.Unbuilt = null;
        var whole = original.CopyBranch(null, Name);
        // A panel of its own has moved together with the window's others; what stands in it keeps its distance.
        int depth = Get<UIPanel>() is { } own && original.Get<UIPanel>() is { } first ? own.depth - first.depth
            : parentNode != null && UIPanel.Find(parentNode) is { } panel ? panel.depth : 0;
        foreach (var child in whole.Below.Span.ToArray())
        {
            // They come late to what has been done to the whole window.
            child.SetLayer(Layer);
            foreach (var inner in child.AllBelow<UIPanel>(includeInactive: true)) inner.depth += depth;
            child.parentNode = null;
            child.Attach(this);
        }
        whole.Below = default;
    }

    /// <summary>No more copies are made of this template: it keeps in memory only what those that were made still lack.</summary>
    public void Retire()
    {
        foreach (var child in Below.Span)
        {
            child.parentNode = null;
            child.Retire();
        }
    }

    SceneObject CopyNodes(ref bool hooks, bool isRoot = false)
    {
        var copy = new SceneObject(Name, Active)
        {
            Tag = Tag, layer = layer, localPosition = localPosition, form = form == null ? null : new Form().Set(form.Rotation, form.Scale),
        };
        // It holds on to this object's place in the world until it is complete.
        (copy.place, place) = (place, copy);
        var parts = Parts.Count == 0 ? [] : new Component[Parts.Count];
        for (int i = 0; i < parts.Length; i++)
        {
            var component = Parts.Span[i];
            var copier = ComponentCopier.Of(component.GetType());
            parts[i] = copier.Create();
            hooks |= copier.HasHook;
            component.BeginTwin(parts[i]);
            copy.Own(parts[i]);
        }
        copy.Parts.Set(parts);
        if (LeavesOutChildren(isRoot))
        {
            copy.Rare.Unbuilt = Unbuilt ?? this;
            return copy;
        }
        var below = Below.Count == 0 ? [] : new SceneObject[Below.Count];
        for (int i = 0; i < below.Length; i++)
        {
            below[i] = Below.Span[i].CopyNodes(ref hooks);
            below[i].parentNode = copy;
        }
        copy.Below.Set(below);
        return copy;
    }

    void CopySettings(bool isRoot = false)
    {
        foreach (var component in Parts.Span)
        {
            var twin = component.Twin!;
            twin.Enabled = component.Enabled;
            ComponentCopier.Of(component.GetType()).Copy(component, twin);
        }
        if (LeavesOutChildren(isRoot)) return;
        foreach (var child in Below.Span) child.CopySettings();
    }

    void ForgetTwins(bool isRoot = false)
    {
        if (Twin is { } copy) (place, copy.place) = (copy.place, null);
        foreach (var component in Parts.Span) component.ForgetTwin();
        if (LeavesOutChildren(isRoot)) return;
        foreach (var child in Below.Span) child.ForgetTwins();
    }

    void CallCopied(SceneObject copy)
    {
        for (int i = 0; i < Parts.Count && i < copy.Parts.Count; i++)
        {
            var component = Parts.Span[i];
            if (!ComponentCopier.Of(component.GetType()).HasHook) continue;
            try { copy.Parts.Span[i].Copied(component); }
            catch (Exception error) { Log.Exception(error, $"{component.GetType().Name} copied from {this}"); }
        }
        for (int i = 0; i < Below.Count && i < copy.Below.Count; i++) Below.Span[i].CallCopied(copy.Below.Span[i]);
    }
}
