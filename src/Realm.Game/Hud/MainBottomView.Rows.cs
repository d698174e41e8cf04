namespace Realm.Game.Hud;

// Whatever shows stands in rows without gaps: the doors from the skills leftwards, the balloons after them, and the offer to fly on top.
public sealed partial class MainBottomView
{
    const int Columns = 6;
    /// <summary>
    /// On a narrower screen the chat has no room between the joystick and the doors. The first row grows then, and the chat stands on it, with
    /// the last doors and balloons at its side: so the fight stays in sight.
    /// </summary>
    const float WidthForChatBeside = 1350;
    /// <summary>Below this, on screens nearly as high as wide, a column less stands on either row, or the chat and the last door would cover the joystick.</summary>
    const float WidthForAllColumns = 1070;
    const float ColumnWidth = 64, RowHeight = 84, RoadOverRows = 102, RoadOverChat = 54, ChatOverRow = 79;
    /// <summary>From the middle of a door to the lower right corner of the chat that takes its place.</summary>
    static readonly Vector3 ChatCorner = new(27, -39, 0);

    [Child("container/BallonTool")] SceneObject balloonRows;

    Button[] doors = [];
    /// <summary>An icon is flying to this door: it does not show yet, but has its place.</summary>
    SceneObject? awaited;

    static bool IsNarrow => UIRoot.Width < WidthForChatBeside;
    static int ColumnsBelowChat => UIRoot.Width < WidthForAllColumns ? 6 : 7;
    static int ColumnsBesideChat => UIRoot.Width < WidthForAllColumns ? 2 : 3;

    public void LineUp()
    {
        int count = 0;
        foreach (var door in doors)
            if (door.Owner.Active || door.Owner == awaited) Put(door.Owner, btn_role.Owner.LocalPosition + PlaceInRows(count++));
        Put(balloonRows, btn_role.Owner.LocalPosition);
        for (int i = 0; i < BallonToolTip.Row.ChildCount; i++)
            if (BallonToolTip.Row.Children[i] is { Active: true } balloon) Put(balloon, PlaceInRows(count++));
        PutRoadOver(Math.Max(RoadOverRows + Math.Max(PlaceInRows(count - 1).Y, RowHeight), PutChat() + RoadOverChat));
    }

    /// <summary>From the first door.</summary>
    static Vector3 PlaceInRows(int place)
    {
        // Whoever has a mount finds it at the end of the first row.
        int first = MainBottomLeftView.Instance.ShowsMount ? ColumnsBelowChat - 1 : ColumnsBelowChat;
        var (row, column) = !IsNarrow ? Math.DivRem(place, Columns)
            : place < first ? (0, place)
            : Math.DivRem(place - first + ColumnsBesideChat, ColumnsBesideChat);
        return new(-ColumnWidth * column, RowHeight * row, 0);
    }

    /// <returns>How high above the foot of the screen it reaches.</returns>
    float PutChat()
    {
        var chat = ChatSmallView.Instance;
        chat.BeSlim(IsNarrow);
        Vector3 shift = IsNarrow ? new(-ColumnWidth * ColumnsBesideChat, ChatOverRow, 0) : new(-ColumnWidth * Columns, 0, 0);
        if (chat.gameObject is { } node) Put(node, btn_role.Owner.LocalPosition + ChatCorner + shift);
        return shift.Y + chat.Height;
    }

    static void Put(SceneObject node, Vector3 place)
    {
        if (node.LocalPosition != place) node.LocalPosition = place;
    }

    void PutRoadOver(float height)
    {
        if (autoRoad.Get<UIAnchor>() is not { } anchor || anchor.unitOffset.Y == height) return;
        anchor.unitOffset = anchor.unitOffset with { Y = height };
        anchor.Place();
    }
}
