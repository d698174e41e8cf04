using System.Globalization;

namespace Realm.Game.Ui.Helpers;

/// <summary>The table layout, with an order for parts that are named by numbers.</summary>
public sealed class Table : UITable
{
    public static int SortByName(SceneObject a, SceneObject b) => Number(a) > Number(b) ? 1 : 0;

    static int Number(SceneObject node) => int.TryParse(node.Name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
