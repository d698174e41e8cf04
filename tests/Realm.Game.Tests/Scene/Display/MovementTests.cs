/*
 * Drives an actor over a small tile map by hand and checks where walks, jumps, drops and pushes
 * leave it. Actor.Reset gives each test a fresh map, a test may lay further tiles before the actor
 * moves, and Wait then lets time pass. Tiles are 0.2 wide and high and positions are tile centres,
 * so column 27 is 27 * 0.2 + 0.1 = 5.5 and row 5 is 1.1. The actor starts in column 25, at 5.1.
 */
namespace Realm.Game.Tests.Scene.Display;

public sealed class MovementTests
{
    public MovementTests() => Actor.Reset();

    [Fact]
    public void A_walk_goes_from_step_to_step_ends_exactly_there_and_says_so_once()
    {
        var actor = Actor.Stand();
        int ended = 0;
        actor.MoveByPath(Actor.Way(25, 30, 27), _ => ended++, cutFirstPath: true);
        actor.Wait(0.1f);
        // At 3.65 units a second the way to column 30 takes about 0.27 seconds, so at 0.1 the
        // actor still faces right, and at 0.5 it has turned back towards column 27.
        Assert.Equal(("run", false), (actor.CurAction, actor.IsMirror));
        actor.Wait(0.4f);
        Assert.True(actor.IsMirror);
        actor.Wait(1);
        Assert.Equal(new Vector3(5.5f, 1.1f, 0), actor.Position);
        Assert.Equal((1, "idel"), (ended, actor.CurAction));
    }

    [Fact]
    public void Steps_are_as_long_as_the_speed_says_and_shorter_on_stairs()
    {
        var actor = Actor.Stand();
        // Column 60 is at 12.1, far enough that the actor is still under way at both measurements.
        actor.MoveByPath(Actor.Way(60), null, false);
        actor.Wait(0.2f);
        float from = actor.Position.X;
        actor.Wait(1);
        Assert.Equal(3.65f, actor.Position.X - from, 0.001f);
        actor.IsStairs = true;
        actor.Wait(0.1f);
        from = actor.Position.X;
        actor.Wait(0.5f);
        // Stairs leave 0.85 of the speed, and half a second of it is 3.65 * 0.85 / 2 = 1.55.
        Assert.Equal(3.65f * 0.85f / 2, actor.Position.X - from, 0.001f);
    }

    [Fact]
    public void A_path_from_the_server_sets_the_actor_at_its_first_point()
    {
        var actor = Actor.Stand();
        actor.SynPath(Actor.Way(40));
        // Column 40 is at 8.1. The one point is used up by placing the actor, so no next move is
        // left.
        Assert.Equal((8.1f, null), (actor.Position.X, actor.nextMove));
    }

    [Fact]
    public void A_jump_rises_as_high_as_its_speed_and_lands_on_the_ground()
    {
        var actor = Actor.Stand();
        actor.Jump(1, 9.5f);
        float top = 0;
        for (int frame = 0; frame < 45; frame++)
        {
            actor.Wait(1 / 30f);
            top = MathF.Max(top, actor.Position.Y);
        }
        // The height is read once a frame and can miss the very top, so the lower bound is looser
        // than the upper one.
        Assert.InRange(top - 1.1f, 1.7f, 1.806f);
        Assert.False(actor.IsJumping);
        Assert.Equal(1.1f, actor.Position.Y, 0.001f);
        Assert.InRange(actor.Position.X, 5.7f, 6.1f);
    }

    [Theory]
    [InlineData(0, false, 1.1f)]    // back on the own row, not on those behind it
    [InlineData(0, true, 1.1f)]
    [InlineData(3, false, 2.1f)]    // a ledge: its front edge
    public void Deep_ground_is_landed_on_at_the_row_nearest_to_the_start(float speed, bool twice, float height)
    {
        // Columns 20 to 29 can be walked on from row 5 to row 13, columns 30 to 39 from row 10.
        // The start at 5.33 is in column 26; at speed 3 the jump comes down past column 30, on row
        // 10, which is 2.1.
        for (int x = 20; x < 40; x++)
            for (int y = x < 30 ? 5 : 10; y < 14; y++) Actor.Tile(x, y, TileConstant.walk);
        var actor = Actor.Stand();
        actor.SetPos(5.33f, 1.1f);
        actor.Jump(speed, 9.5f);
        if (twice) actor.jumpHelper!.AddJump();
        actor.Wait(2);
        Assert.False(actor.IsJumping);
        Assert.Equal(height, actor.Position.Y, 0.001f);
    }

    [Fact]
    public void Only_one_more_jump_can_be_added_in_the_air()
    {
        var actor = Actor.Stand();
        actor.Jump(0, 9.5f);
        actor.Wait(0.3f);
        actor.jumpHelper!.AddJump();
        Assert.Equal(JumpHelper.JUMP_MORE, actor.jumpHelper.ActState);
        actor.Wait(0.1f);
        Assert.False(actor.jumpHelper.CanAddJump());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3.65f)]
    public void A_drop_goes_through_the_ledge_that_it_began_on(float vx)
    {
        // The ledge in row 15 is at 3.1 and reaches to column 39, so even the drop with sideways
        // speed begins with more ledge beside it and must not be caught by that.
        for (int x = 20; x < 40; x++) Actor.Tile(x, 15, TileConstant.walk | TileConstant.jumpDown);
        var actor = Actor.Stand();
        actor.SetTilePos(25, 15);
        actor.JumpDown(vx, ActionDisplay.jumpDownSpeed, false);
        actor.Wait(1);
        Assert.Equal(1.1f, actor.Position.Y, 0.01f);
    }

    [Fact]
    public void A_wall_stops_a_flight_beside_it()
    {
        for (int y = 0; y < 40; y++) Actor.Tile(30, y, TileConstant.stopArea);
        var actor = Actor.Stand();
        actor.Jump(6, 9.5f);
        actor.Wait(1.5f);
        // The wall fills column 30 to a height that the jump cannot pass, so the flight ends in
        // the column before it.
        Assert.Equal(29, TileConstant.ToTile(actor.Position.X));
    }

    [Fact]
    public void A_jump_to_a_point_ends_on_it_and_the_path_goes_on()
    {
        for (int x = 30; x < 40; x++) Actor.Tile(x, 12, TileConstant.walk);
        var actor = Actor.Stand();
        var path = Actor.Way(26, 31, 35);
        // The slice is a new collection, but it holds the same point objects, so the change
        // reaches the path. Points count 20 to a tile and 100 to a unit: 12 * 20 + 10 = 250 is the
        // height 2.5.
        foreach (var point in path[1..]) point.y = 12 * 20 + 10;
        path[1].state = MoveConst.JUMP_UP;
        actor.MoveByPath(path, null, false);
        actor.Wait(3);
        Assert.Equal(new Vector3(7.1f, 2.5f, 0), actor.Position);
    }

    [Fact]
    public void A_throw_lifts_the_body_and_brings_it_back()
    {
        var actor = Actor.Stand();
        var move = new BaseMoveController(actor);
        // Setting the flag starts the throw. It moves the body within the actor, and the flag
        // clears itself once the body is back at 0.
        move.IsFloating = true;
        float top = 0;
        for (int frame = 0; frame < 40; frame++)
        {
            actor.Wait(1 / 30f);
            top = MathF.Max(top, actor.body!.LocalPosition.Y);
        }
        Assert.InRange(top, 2.3f, 2.5f);
        Assert.Equal((0, false, "idel"), (actor.body!.LocalPosition.Y, move.IsFloating, actor.CurAction));
    }

    /// <summary>
    /// From 5.1 a push of 1 ends at 6.1, with or without a time. A push of 9 is cut short at 7.9,
    /// the centre of column 39, and kind 2 returns to the start.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 6.1f)]
    [InlineData(0.5f, 1, 0, 6.1f)]
    [InlineData(0, 9, 0, 7.9f)]                 // the wall is in column 40
    [InlineData(1, 1, 2, 5.1f)]                 // out and back
    public void A_push_goes_ahead_until_a_wall(float time, float far, int kind, float end)
    {
        Actor.Tile(40, Actor.Ground, TileConstant.stopArea);
        var actor = Actor.Stand();
        new BaseMoveController(actor).Movement(0, time, far, kind);
        actor.Wait(1.5f);
        Assert.Equal(end, actor.Position.X, 0.05f);
    }
}
