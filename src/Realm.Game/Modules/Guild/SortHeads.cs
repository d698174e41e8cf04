namespace Realm.Game.Modules.Guild;

/// <summary>
/// The heads over a list's columns, named "0", "1" and so on. The first tap on one sorts by it, each further tap turns the order round,
/// and an arrow hangs under the one that was tapped last.
/// </summary>
sealed class SortHeads
{
    readonly SceneObject row, arrow;

    public SortHeads(SceneObject row, UIWidgetContainer.VoidDelegate tapped)
    {
        this.row = row;
        arrow = row.Find("jiantou")!;
        foreach (var head in row.Children)
            if (head != arrow) head.GetOrAdd<Button>().onClick = tapped;
    }

    /// <summary>Up points at what there is most of.</summary>
    public void Point(int column, bool isUp)
    {
        arrow.SetParent(row.Find($"{column}"), keepWorldPlace: false);
        arrow.Active = true;
        arrow.LocalAngles = new(0, 0, isUp ? 180 : 0);
    }
}
