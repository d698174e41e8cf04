namespace Realm.Engine.Resources;

/// <summary>
/// Copies of a template that are used again. At most <c>limit</c> are out at a time: then the oldest is taken back for the
/// next request.
/// </summary>
public sealed class ObjectPool
{
    readonly SceneObject template, home;
    readonly int limit;
    readonly Stack<SceneObject> idle = new();
    readonly LinkedList<SceneObject> used = new();

    public ObjectPool(string name, SceneObject template, int ready = 0, int limit = int.MaxValue)
    {
        this.template = template;
        this.limit = Math.Max(1, limit);
        home = new SceneObject(name) { Active = false, SurvivesSceneChange = true };
        for (int i = 0; i < ready; i++) idle.Push(Copy());
    }

    public int UsedCount => used.Count;

    public SceneObject Take(SceneObject? parent = null)
    {
        // Copies that were destroyed with their parent are gone for the pool too.
        for (var node = used.First; node != null;)
        {
            var next = node.Next;
            if (!node.Value.Alive()) used.Remove(node);
            node = next;
        }
        if (used.Count >= limit) Return(used.First!.Value);
        SceneObject? copy;
        while (idle.TryPop(out copy) && !copy.Alive()) { }
        if (!copy.Alive()) copy = Copy();
        used.AddLast(copy);
        copy.SetParent(parent, keepWorldPlace: false);
        copy.Active = true;
        return copy;
    }

    public void Return(SceneObject copy)
    {
        if (!used.Remove(copy) || !copy.Alive()) return;
        copy.Active = false;
        copy.SetParent(home, keepWorldPlace: false);
        idle.Push(copy);
    }

    SceneObject Copy()
    {
        var copy = template.Clone(home);
        copy.Active = false;
        return copy;
    }
}
