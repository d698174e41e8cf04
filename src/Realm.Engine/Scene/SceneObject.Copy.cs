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
    public SceneObject Clone(SceneObject? parent = null) => CopyBranch(parent ?? Platform.Scene.Root, Name + "(Clone)");

    /// <summary>A copy that stands in no scene, like <see cref="Template"/>.</summary>
    public SceneObject CloneTemplate() => CopyBranch(null, Name);

    SceneObject CopyBranch(SceneObject? parent, string name)
    {
        SceneObject copy;
        bool hooks = false;
        try
        {
            copy = CopyNodes(ref hooks);
            CopySettings();
        }
        finally { ForgetTwins(); }
        copy.Name = name;
        if (hooks) CallCopied(copy);
        if (parent != null) copy.Attach(parent);
        return copy;
    }

    SceneObject CopyNodes(ref bool hooks)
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
        copy.children.Capacity = children.Count;
        foreach (var child in children)
        {
            var twin = child.CopyNodes(ref hooks);
            twin.parentNode = copy;
            copy.children.Add(twin);
        }
        return copy;
    }

    void CopySettings()
    {
        foreach (var component in components)
        {
            component.Twin!.Enabled = component.Enabled;
            ComponentCopier.Of(component.GetType()).Copy(component, component.Twin);
        }
        foreach (var child in children) child.CopySettings();
    }

    void ForgetTwins()
    {
        Twin = null;
        foreach (var component in components) component.Twin = null;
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
