namespace Realm.Engine.Scene;

/// <summary>The root of all objects, and the list of components that have something to do each frame.</summary>
public sealed class SceneTree
{
    static readonly Predicate<Component> idle = component =>
        !(component.IsListed = component.IsActiveNow && (!component.WasStarted || component.Steps.Frame || component.Steps.Late));

    readonly List<Component> stepping = [];
    bool sorted = true;
    uint order;

    public SceneObject Root { get; } = new();

    /// <summary>Raised for an object whose children, their order or their activity changed.</summary>
    public event Action<SceneObject>? Changed;

    /// <summary>Finds an object at the top of the scene, or below it by a slash path.</summary>
    public SceneObject? Find(string path) => Root.Find(path);

    /// <summary>The first object of this name anywhere in the scene, top objects first.</summary>
    public SceneObject? FindAnywhere(string name) => Find(name) ?? First(Root, name, static (node, wanted) => node.Name == wanted);

    /// <summary>The first active object with this tag.</summary>
    public SceneObject? FindTag(string tag) => FindTag(Root.Children, tag);

    static SceneObject? FindTag(IReadOnlyList<SceneObject> among, string tag)
    {
        for (int i = 0; i < among.Count; i++)
        {
            // Nothing below is active either.
            if (!among[i].ActiveInTree) continue;
            if (among[i].Tag == tag) return among[i];
            if (FindTag(among[i].Children, tag) is { } found) return found;
        }
        return null;
    }

    static SceneObject? First(SceneObject from, string wanted, Func<SceneObject, string, bool> match)
    {
        foreach (var child in from.Children)
            if (match(child, wanted)) return child;
            else if (First(child, wanted, match) is { } found) return found;
        return null;
    }

    /// <summary>Destroys every top object that is not marked to survive.</summary>
    public void Clear()
    {
        foreach (var top in Root.Children.ToArray())
            if (!top.SurvivesSceneChange) top.Destroy();
    }

    /// <summary>Grows when an object is attached somewhere or gets a <see cref="DrawGroup"/>.</summary>
    internal int ShapeVersion;

    // What is active now; cameras in the order in which they draw.
    internal readonly List<BoxCollider> Boxes = [];
    internal readonly List<Camera> Cameras = [];

    internal uint NextOrder() => ++order;
    internal void TreeChanged(SceneObject parent) => Changed?.Invoke(parent);

    internal void Activated(Component component)
    {
        if (component is { Steps: { Frame: false, Late: false }, WasStarted: true }) return;
        if (component.IsListed) return;
        component.IsListed = true;
        if (stepping.Count > 0 && stepping[^1].Order > component.Order) sorted = false;
        stepping.Add(component);
    }

    /// <summary>Frame steps, in the order in which the components were created.</summary>
    internal void Step()
    {
        if (!sorted) { stepping.Sort((a, b) => a.Order.CompareTo(b.Order)); sorted = true; }
        int count = stepping.Count;
        for (int i = 0; i < count; i++)
        {
            var component = stepping[i];
            if (!component.IsActiveNow) continue;
            if (!component.WasStarted)
            {
                component.WasStarted = true;
                Platform.Guard(component, static c => c.Started(), "started");
            }
            if (component.Steps.Frame && component.IsActiveNow) Platform.Guard(component, static c => c.Step(), "step");
        }
        stepping.RemoveAll(idle);
    }

    /// <summary>Late steps in the same order, except that what moves a camera goes before all that hangs on its picture.</summary>
    internal void LateStep()
    {
        LateStep(ofCameras: true);
        LateStep(ofCameras: false);
    }

    void LateStep(bool ofCameras)
    {
        int count = stepping.Count;
        for (int i = 0; i < count; i++)
        {
            var component = stepping[i];
            if (component is { IsActiveNow: true, WasStarted: true, Steps.Late: true } && component.Owner.Get<Camera>() != null == ofCameras)
                Platform.Guard(component, static c => c.LateStep(), "late step");
        }
    }
}
