namespace Realm.Game.Hud;

// Whatever shows stands in rows without gaps: the doors from the skills leftwards, the balloons above them, and the offer to fly on top.
public sealed partial class MainBottomView
{
    /// <summary>As many as fit between the joystick and the skills on the narrowest screen. The balloons' grid has the same cells.</summary>
    const int Columns = 6;
    const float ColumnWidth = 64, RowHeight = 84, RoadOverRows = 102, RoadOverChat = 54, HintsOverBalloons = 32;
    /// <summary>On a narrower screen the chat has no room between the joystick and the doors, and stands above them.</summary>
    const float WidthForChatBeside = 1350;
    /// <summary>From the middle of a door to the lower right corner of the chat that takes its place.</summary>
    static readonly Vector3 ChatCorner = new(27, -39, 0);

    [Child("container/BallonTool")] SceneObject balloonRows;

    Button[] doors = [];
    /// <summary>An icon is flying to this door: it does not show yet, but has its place.</summary>
    SceneObject? awaited;

    void LineUp()
    {
        int count = 0;
        foreach (var door in doors)
            if (door.Owner.Active || door.Owner == awaited) Put(door.Owner, count / Columns, count++ % Columns);
        int rows = RowsFor(count), last = count % Columns;
        // A few balloons find room beside the doors of a second row: on a narrow screen each row lifts the chat into the fight.
        bool fit = rows > 1 && last > 0 && last + BallonToolTip.Count <= Columns;
        Put(balloonRows, fit ? rows - 1 : rows, fit ? last : 0);
        if (!fit) rows += RowsFor(BallonToolTip.Count);
        PutRoadOver(Math.Max(RoadOverRows + RowHeight * rows, PutChat(rows) + RoadOverChat));
    }

    /// <returns>How high above the foot of the screen it reaches.</returns>
    float PutChat(int rows)
    {
        bool beside = UIRoot.Width >= WidthForChatBeside;
        float lift = beside ? 0 : RowHeight * rows + (BallonToolTip.Count > 0 ? HintsOverBalloons : 0);
        var place = btn_role.Owner.LocalPosition + ChatCorner + new Vector3(beside ? -ColumnWidth * Columns : 0, lift, 0);
        if (ChatSmallView.Instance.gameObject is { } chat && chat.LocalPosition != place) chat.LocalPosition = place;
        return lift + ChatSmallView.Instance.Height;
    }

    static int RowsFor(int count) => (count + Columns - 1) / Columns;

    void Put(SceneObject node, int row, int column)
    {
        var place = btn_role.Owner.LocalPosition + new Vector3(-ColumnWidth * column, RowHeight * row, 0);
        if (node.LocalPosition != place) node.LocalPosition = place;
    }

    void PutRoadOver(float height)
    {
        if (autoRoad.Get<UIAnchor>() is not { } anchor || anchor.unitOffset.Y == height) return;
        anchor.unitOffset = anchor.unitOffset with { Y = height };
        anchor.Place();
    }
}
