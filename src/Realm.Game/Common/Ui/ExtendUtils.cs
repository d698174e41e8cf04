namespace Realm.Game.Common.Ui;

/// <summary>Small steps that nearly every window takes.</summary>
public static partial class ExtendUtils
{
    /// <summary>Switches a branch on or off, but only when its own flag really changes.</summary>
    public static void SetActive_EX(this SceneObject go, bool activity)
    {
        if (go.Active != activity)
            go.Active = activity;
    }

    /// <summary>Hides without switching off: what stands there goes on working.</summary>
    public static void SetActiveByScale(this SceneObject go, bool b) => go.LocalScale = b ? Vector3.One : Vector3.Zero;

    /// <summary>Puts an object at its new parent's place and leaves its size and turn in the world as they were.</summary>
    public static void AddToParent(this SceneObject go, SceneObject parent)
    {
        go.SetParent(parent);
        go.LocalPosition = Vector3.Zero;
    }

    /// <summary>The place among the active siblings; an inactive one has that of the active one before it.</summary>
    public static int GetActiveIndex(this SceneObject item)
    {
        if (item.Parent is not { } parent)
            return 0;
        int index = -1;
        foreach (var child in parent.Children)
        {
            if (child.Active)
                index++;
            if (child == item)
                return index;
        }
        return 0;
    }
}
