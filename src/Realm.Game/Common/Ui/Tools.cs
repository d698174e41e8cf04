namespace Realm.Game.Common.Ui;

/// <summary>Finding, making and removing children.</summary>
public static class Tools
{
    /// <summary>Keeps a coordinate as it is; see <see cref="SetLocalPos"/>.</summary>
    public const float Keep = float.MaxValue;

    public static SceneObject? find(SceneObject gameObject, string url) => gameObject.Find(url);
    public static List<SceneObject> getChildren(SceneObject gameObject) => [.. gameObject.Children];
    public static void clearChildren(SceneObject gameObject) => gameObject.DestroyChildren();
    public static int getActiveChildCount(SceneObject gameObject) => gameObject.Children.Count(child => child.ActiveInTree);
    public static SceneObject? getParent(SceneObject gameObject) => gameObject.Parent;

    /// <summary>A new empty object.</summary>
    /// <param name="layer">How far in front of or behind its parent it stands; no layer of the engine.</param>
    public static SceneObject addChild(SceneObject? parent, float layer) => Place(new SceneObject("GameObject"), parent, layer);

    /// <summary>A copy of a template.</summary>
    public static SceneObject? addChild(SceneObject? parent, SceneObject? template, float layer) =>
        // Made in its place: at the top of the scene its widgets would get a panel of their own.
        template.Alive() ? Place(template.Clone(parent.Alive() ? parent : null), parent, layer) : null;

    static SceneObject Place(SceneObject child, SceneObject? parent, float layer)
    {
        if (!parent.Alive())
            return child;
        child.SetParent(parent, keepWorldPlace: false);
        child.PlaceLocally(new(0, 0, layer), Quaternion.Identity, Vector3.One);
        child.Layer = parent.Layer;
        return child;
    }

    public static void setLayerRecursively(SceneObject? parent, int layer) => parent?.SetLayer(layer);

    /// <summary>Sets a local position; each coordinate that is <see cref="Keep"/> stays.</summary>
    public static void SetLocalPos(SceneObject? tf, float x, float y, float z)
    {
        if (tf is null)
            return;
        var now = tf.LocalPosition;
        tf.LocalPosition = new(x == Keep ? now.X : x, y == Keep ? now.Y : y, z == Keep ? now.Z : z);
    }
}
