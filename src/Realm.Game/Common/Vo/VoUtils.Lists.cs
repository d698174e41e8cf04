namespace Realm.Game.Common.Vo;

// Grids with a given number of cells.
public static partial class VoUtils
{
    /// <summary>
    /// Makes a grid show just so many objects and answers them: children are used again and named by their number, missing
    /// ones are copies of the first, the rest is hidden. Nothing for a grid without children.
    /// </summary>
    public static List<SceneObject>? GetGameObjList(UIGrid grid, int num, bool reposition = true) =>
        grid.Owner.Child(0) is { } first ? GetGameObjList(grid, first, num, reposition) : null;

    public static List<SceneObject> GetGameObjList(UIGrid grid, SceneObject item, int num, bool reposition = true)
    {
        var size = item.LocalScale;
        var shown = GetGameObjList(grid.Owner, item, num);
        foreach (var child in grid.Owner.Children) child.LocalScale = size;
        if (reposition) grid.repositionNow = true;
        return shown;
    }

    public static List<SceneObject> GetGameObjList(SceneObject parent, SceneObject item, int num)
    {
        var shown = new List<SceneObject>(num);
        for (int i = 0; i < num || i < parent.ChildCount; i++)
        {
            var child = parent.Child(i) ?? Tools.addChild(parent, item, 0)!;
            child.Name = i.ToString();
            child.Active = i < num;
            if (i < num) shown.Add(child);
        }
        return shown;
    }

    /// <summary>Switches off so that the handlers run, also when it is off already.</summary>
    public static void ForceSetValueFalse(UIToggle tog)
    {
        if (!tog.value)
        {
            tog.optionCanBeNone = true;
            tog.value = true;
            tog.optionCanBeNone = false;
        }
        tog.value = false;
    }
}
