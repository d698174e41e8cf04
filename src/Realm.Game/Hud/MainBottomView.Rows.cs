namespace Realm.Game.Hud;

// Whatever shows stands in rows without gaps: the doors from the skills leftwards, the balloons above them, and the offer to fly on top.
public sealed partial class MainBottomView
{
    /// <summary>As many as fit between the joystick and the skills on the narrowest screen. The balloons' grid has the same cells.</summary>
    const int Columns = 6;
    const float ColumnWidth = 64, RowHeight = 84, RoadOverRows = 102;

    [Child("container/BallonTool")] SceneObject balloonRows;

    Button[] doors = [];
    /// <summary>An icon is flying to this door: it does not show yet, but has its place.</summary>
    SceneObject? awaited;

    void LineUp()
    {
        int count = 0;
        foreach (var door in doors)
            if (door.Owner.Active || door.Owner == awaited) Put(door.Owner, count / Columns, count++ % Columns);
        int rows = RowsFor(count);
        Put(balloonRows, rows, 0);
        PutRoadOver(rows + RowsFor(BallonToolTip.Count));
    }

    static int RowsFor(int count) => (count + Columns - 1) / Columns;

    void Put(SceneObject node, int row, int column)
    {
        var place = btn_role.Owner.LocalPosition + new Vector3(-ColumnWidth * column, RowHeight * row, 0);
        if (node.LocalPosition != place) node.LocalPosition = place;
    }

    void PutRoadOver(int rows)
    {
        float height = RoadOverRows + RowHeight * rows;
        if (autoRoad.Get<UIAnchor>() is not { } anchor || anchor.unitOffset.Y == height) return;
        anchor.unitOffset = anchor.unitOffset with { Y = height };
        anchor.Place();
    }
}
