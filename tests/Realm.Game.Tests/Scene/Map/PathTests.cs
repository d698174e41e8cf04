/*
 * Checks path finding, steering, the roads between maps, hit boxes and looks along a row. Most
 * tests draw a map with TinyMap.Load, where the last string is row 0 and a column is 0.2 wide, and
 * then ask AutoRoad's path finder or VectorUtils about it. Expected ways are written as text by
 * Path, which the tests of path finding share.
 */
namespace Realm.Game.Tests.Scene.Map;

public sealed class PathTests
{
    static string? Path(float x1, float y1, float x2, float y2, int cut = 0, bool smooth = true)
    {
        var steps = AutoRoad.intance.GetAstar().FindPath(new(x1, y1), new(x2, y2), cut, smooth);
        // A step is written as "x,y", with ":moveType" behind it unless that is 0, as in "4,4:2".
        // Null stays null, so that no way at all differs from an empty one.
        return steps == null ? null : string.Join(" ", steps.Select(step => step.moveType == 0 ? $"{step.x},{step.y}" : $"{step.x},{step.y}:{step.moveType}"));
    }

    [Fact]
    public void A_way_leads_round_walls_and_is_as_straight_as_it_can_be()
    {
        TinyMap.Load([
            "............",
            ".....#......",
            ".....#......",
            ".....#......",
            ".....#......"]);
        // A way to the tile one stands on still has two points, start and end.
        Assert.Equal("0,0 0,0", Path(0, 0, 0, 0));
        string way = Path(0, 0, 11, 0)!;
        Assert.StartsWith("0,0 ", way);
        Assert.EndsWith(" 11,0", way);
        Assert.Contains(",4", way);                                 // over the wall's end
        Assert.Equal("0,2 3,2", Path(0, 2, 3, 2));
        // The cut takes three tiles off the end, 11 - 3 = 8.
        Assert.Equal("0,4 8,4", Path(0, 4, 11, 4, cut: 3));         // stops short along a row
        Assert.Equal("5,4 7,4", Path(5, 1, 7, 4));                  // from within the wall to the ground above it
    }

    [Fact]
    public void Nobody_walks_where_only_a_jump_leads()
    {
        // The lower and the upper ground are four rows apart, which a straight look takes for near.
        TinyMap.Load([
            "..........",
            "          ",
            "          ",
            "          ",
            ".........."], new() { [TinyMap.Key(4, 0)] = [TinyMap.Key(4, 4)], [TinyMap.Key(8, 4)] = [TinyMap.Key(8, 0)] });
        // Each link leads one way only, up at column 4 and down at column 8. The way up therefore
        // goes through column 4 although its goal is in column 8; a jump up is marked 2 and one
        // down 1.
        Assert.Equal("1,0 4,0 4,4:2 8,4", Path(1, 0, 8, 4));
        Assert.Equal("9,4 8,4 8,0:1 9,0", Path(9, 4, 9, 0));
        // Without links the two grounds are not joined, so there is no way.
        TinyMap.Load(["...", "   ", "   ", "   ", "   ", "   ", "   ", "   ", "..."]);
        Assert.Null(Path(0, 0, 2, 8));
    }

    [Fact]
    public void Steering_climbs_small_steps_and_stops_before_stairs_in_a_fight()
    {
        TinyMap.Load([
            "     .....",
            "...... ...",
            ".........."]);
        VectorUtils.FindForwardTile(new Vector3(1.1f, 0.3f, 0), out bool find, out int tx, out int ty, Directions.Right);
        // The start, x 1.1 and y 0.3, is column 5 of row 1. Column 6 is empty in that row, but has
        // ground one row higher.
        Assert.Equal((true, 6, 2), (find, tx, ty));

        TinyMap.Load(["....====="]);
        var from = new Vector3(0.1f, 0.1f, 0);
        // Points are in hundredths, so column 7 is 7 * 20 + 10 = 150. With the last argument true
        // the way ends at 70, in column 3, the last before the stairs.
        Assert.Equal([10, 150], VectorUtils.FindForwardTile(from, Directions.Right, 7, false).Select(point => (int)point.x));
        Assert.Equal([10, 70], VectorUtils.FindForwardTile(from, Directions.Right, 7, true).Select(point => (int)point.x));
    }

    [Theory]
    [InlineData(1, 1, Directions.TopRight)]
    [InlineData(1, -1, Directions.DownRight)]
    [InlineData(-1, 0, Directions.Left)]
    [InlineData(0, -1, Directions.Down)]
    [InlineData(0, 1, Directions.Top)]
    [InlineData(-1, 1, Directions.TopLeft)]
    public void A_direction_has_a_code(float x, float y, int code) => Assert.Equal(code, VectorUtils.GetDirectByVector2(new(x, y)));

    [Fact]
    public void The_road_over_several_maps_is_known_for_every_pair_that_has_one()
    {
        var links = RoadLinkData.GetRoadLinks();
        Assert.Equal(188, links.Count);
        // A key is "from_to"; the list leaves out the start and ends with the goal.
        Assert.Equal([10001u, 10002u, 28001u], links["10000_28001"]);
        Assert.Equal([10003u, 10002u, 10001u, 10000u], links["20004_10000"]);
        Assert.DoesNotContain("10001_10008", links);
        // Roads need not lead both ways: the one from 20004 above passes 10003, yet none is known
        // from 10003 to 20004.
        Assert.DoesNotContain("10003_20004", links);
    }

    [Theory]
    [InlineData(OriginalPositionType.Center, 90, 5.5f, 3)]
    [InlineData(OriginalPositionType.Left_Bottom, 90, 6.5f, 3.5f)]
    [InlineData(OriginalPositionType.Left_Bottom, -90, 3.5f, 3.5f)]
    [InlineData(OriginalPositionType.Center_Bottom, 90, 5.5f, 3.5f)]
    [InlineData(OriginalPositionType.Left_Center, -90, 3.5f, 3)]
    public void A_hit_box_lies_where_its_owner_looks(OriginalPositionType type, float turn, float x, float y)
    {
        TinyMap.Load(["."]);
        var owner = new SceneObject("owner") { Position = new(5, 3, 0), Angles = new(0, turn, 0) };
        // The offset counts in thousandths and follows the look. For Left_Bottom at -90 the centre
        // is 5 - 0.5 - 1 = 3.5 across, half the width further on, and 3 + 0.5 = 3.5 up.
        var box = VectorUtils.GetCollisionRect(owner, 2, 1, type, [500, 0]);
        Assert.Equal(0, Vector4.Distance(new(x, y, 2, 1), new(box.center.X, box.center.Y, box.width, box.height)), 0.001f);
    }

    [Fact]
    public void A_look_along_a_row_ends_at_the_first_wall()
    {
        TinyMap.Load([".....#...."]);
        // A tuple is evaluated from left to right, so tx and ty are read after the call has set
        // them.
        Assert.Equal((true, 5, 0), (VectorUtils.CheckStopArea(0.1f, 0.1f, 1.9f, 0.1f, out int tx, out int ty), tx, ty));
        Assert.Equal((false, -1, -1), (VectorUtils.CheckStopArea(0.1f, 0.1f, 0.9f, 0.1f, out tx, out ty), tx, ty));
        // Six tiles on from column 1 is column 7. With true the wall at 5 stops the search at 4;
        // with false it is passed over. Four tiles on is the wall itself, and the start comes
        // back.
        Assert.Equal(new(4, 0, -1), VectorUtils.FindTile(1, 0, Directions.Right, 6, true));
        Assert.Equal(new(7, 0, 1), VectorUtils.FindTile(1, 0, Directions.Right, 6, false));
        Assert.Equal(new(1, 0, -1), VectorUtils.FindTile(1, 0, Directions.Right, 4, false));
    }
}
