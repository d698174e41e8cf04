namespace Realm.Game.Common.Bases;

/// <summary>The older and smaller of the two classes of this name.</summary>
public static class StringUtils
{
    public static bool isEmpty(string? param) => string.IsNullOrWhiteSpace(param);
    public static bool isEquals(string? param1, string? param2) => param1 != null && param1 == param2;
    public static bool isEqualsExcFree(string? param1, string? param2) => !isEmpty(param1) && param1 == param2;

    public static void addChild(SceneObject parent, SceneObject child)
    {
        UtilsHelper.AddChild(parent, child, child.Active);
        child.Layer = parent.Layer;
    }
}
