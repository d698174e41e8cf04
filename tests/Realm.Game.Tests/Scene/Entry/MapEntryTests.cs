/*
 * Follows the player from entering the world to standing, walking, jumping and fighting on real
 * maps. Each test enters the world, waits for map 10001, and then moves on by a request of its own
 * or by a map answer that the server sends unasked through Sight. Arrive is the gate between the
 * steps: positions and scenery are read only once the change is complete. Walks and loads run over
 * many frames, so results are awaited under a limit.
 */
using Realm.Game.Resources;

namespace Realm.Game.Tests.Scene.Entry;

public sealed class MapEntryTests : WorldTest
{
    static MapParser Map => MapParser.Instance;
    static Vector3 At => AppMap.Instance.me!.Position;

    /// <summary>
    /// The map's number alone is not enough. The change must also be over for both MapMode and the
    /// parser, and the loading window must be closed, before a test may rely on scenery and
    /// position.
    /// </summary>
    static bool Standing(uint map) => Map.MapId == map && !MapMode.Instance.IsChangingScene && !Map.IsChange && !StartLoadingView.Instance.IsOpened;

    static void Arrive(uint map) => Until(() => Standing(map), $"the player stands on map {map}", 1200);

    /// <summary>
    /// Sends the answer without a request before it, as if the server moved the player by itself.
    /// The casts cut to 16 bits, so tiles and phase must stay within 0 to 65535.
    /// </summary>
    void Sight(uint map, int x, int y, int phase = 1) => Server.Sends(Reply_4.write_4_2(map, (ushort)phase, (ushort)x, (ushort)y));

    [Fact]
    public void The_player_comes_into_the_town_and_goes_on_to_the_field()
    {
        EnterWorld();
        Arrive(10001);
        // One arrival sends one 4/3. Reading the requests also clears them, so the same check
        // after the second map counts from zero.
        Assert.Single(Server.Heard(), line => line.Equals("request 4/3"));
        Assert.Equal(Me.X, At.X, 3);
        Assert.True(Map.MapGameObject.Alive() && Map.FarLayer1.Alive());
        var camera = MyCamera.Instance!;
        Seconds(2);
        Assert.Equal(At.X, camera.Owner.Position.X, 1);
        Assert.Equal(4, camera.OrthographicSize);

        Assert.True(MapMode.Instance.changeScene(10002, isBornPlace: false, 13, 9));
        // The first change is still under way, so a second wish is refused and the player arrives
        // on 10002, not 10003.
        Assert.False(MapMode.Instance.changeScene(10003, isBornPlace: false, 13, 9));
        Arrive(10002);
        Assert.Equal((13, 9), (TileConstant.ToTile(At.X), TileConstant.ToTile(At.Y)));
        Assert.Single(Server.Heard(), line => line.Equals("request 4/3"));
        // One child means that the old scenery is gone. If the node is not found by its path, the
        // parent of the current scenery is searched instead.
        Assert.Single(Platform.Scene.Find("SceneRoot/mapNode")?.Children ?? Map.MapGameObject!.Parent!.Children);
        // The view ends where the map does.
        Seconds(3);
        // Tile 13 lies so near the left edge that the camera cannot centre on the hero. It stops
        // where half the visible width, stretched by the shift, just reaches the edge.
        Assert.Equal(camera.MainCamera!.Size * camera.MainCamera.Aspect * (1 + camera.MainCamera.Shift), camera.Owner.Position.X, 1);
    }

    [Fact]
    public void Steps_lead_onto_a_rock_and_a_jump_back_to_where_it_began()
    {
        EnterWorld();
        Arrive(10001);
        MapMode.Instance.changeScene(10002, isBornPlace: false, 108, 14);
        Arrive(10002);
        var me = AppMap.Instance.me!;
        for (int frame = 0; frame < 40; frame++)
        {
            me.UpdateJoystick(new(0, 1));
            Frames();
        }
        // Forty frames of steering straight up raise the hero from tile 14 to 22, while his column
        // stays 108.
        Assert.Equal((108, 22), (TileConstant.ToTile(At.X), TileConstant.ToTile(At.Y)));

        me.SetTilePos(60, 5);
        me.Jump();
        Seconds(1.5);
        Assert.Equal((60, 5, false), (TileConstant.ToTile(At.X), TileConstant.ToTile(At.Y), me.IsJumping));
    }

    [Fact]
    public void Only_the_newest_of_several_maps_is_loaded()
    {
        EnterWorld();
        Arrive(10001);
        Server.Heard();
        Sight(10002, 20, 9);
        Sight(10003, 20, 9);
        // The last answer names the first map again, with another tile and phase 0. Standing on
        // tile 30 and not 20 shows that the newest answer won, not just the right map.
        Sight(10002, 30, 9, phase: 0);
        Arrive(10002);
        // Extra time after the arrival gives a late load of 10003 the chance to show itself, which
        // would break the checks that follow.
        Seconds(2);
        Assert.True(Standing(10002));
        Assert.Single(Map.MapGameObject!.Parent!.Children);
        Assert.Single(Server.Heard(), line => line.Equals("request 4/3"));
        Assert.Equal(30, TileConstant.ToTile(At.X));
    }

    [Fact]
    public void A_map_that_cannot_be_shown_leaves_the_player_a_way_on()
    {
        EnterWorld();
        Arrive(10001);
        Sight(424242, 5, 5);
        Until(() => ConfirmMgr.Instance.CurrentConfirmView?.visible == true, "the player is asked");
        // The change must be given up by the time the question shows, or the player would stay
        // locked in it. OK then leads back to 10001.
        Assert.False(MapMode.Instance.IsChangingScene);
        AnswerOk();
        Arrive(10001);
    }

    [Fact]
    public void A_way_to_another_map_leads_through_its_transfer_point()
    {
        EnterWorld();
        Arrive(10001);
        Assert.NotEmpty(AppMap.Instance.MapPointList);
        AutoRoad.intance.moveTo(new RunPathVo(10002, 40, 9, "", "", 0, false), null, false);
        Until(() => Standing(10002), "the player walks into the field", 3000);
        Frames(4);
        // The walk is still going on after the change of map, so the rest of the way to tile 40
        // belongs to the same order.
        Assert.True(AutoRoad.intance.isRoading);
        Until(() => !AutoRoad.intance.isRoading && TileConstant.ToTile(At.X) == 40, "and on to the place", 1500);
    }

    [Fact]
    public void Steps_and_jumps_lead_onto_the_heights_and_down_again()
    {
        EnterWorld();
        Arrive(10001);
        Sight(10002, 102, 12);
        Arrive(10002);
        Assert.True(AutoRoad.intance.MoveDislayToTarget(AppMap.Instance.me!, new(25, 4.3f, 0), 0, null, true));
        // Height and column are both checked on the way up, so a jump that only passes the height
        // elsewhere does not count.
        Until(() => At.Y > 4.1f && MathF.Abs(At.X - 25) < 0.3f, "the player is on the lookout", 900);
        Assert.True(AutoRoad.intance.MoveDislayToTarget(AppMap.Instance.me!, new(25, 1.9f, 0), 0, null, true));
        Until(() => At.Y < 2.1f, "the player is down again", 900);
    }

    [Fact]
    public void A_dungeon_closes_its_ways_and_has_a_second_phase()
    {
        EnterWorld();
        Arrive(10001);
        Sight(20004, 13, 9);
        Arrive(20004);
        // Both phases share map 20004 but have scenery of their own: the first uses 20004, the
        // second 20005. Tile 62 is therefore blocked now and free later on the same map.
        Assert.Equal((2u, 20004u), (Map.TotalPhase, Map.MapResouceId));
        Assert.False(Map.IsWalkable(62, 9));
        Until(() => Map.barrierGameObjects.Count == 2, "both barriers show");
        Assert.All(Map.barrierGameObjects.Values, barrier => Assert.True(barrier.Active));
        Sight(20004, 55, 9, phase: 2);
        Until(() => Standing(20004) && Map.MapResouceId == 20005, "the second phase stands");
        Assert.True(Map.IsWalkable(62, 9));
        Assert.False(MapMode.DisableInput);
    }
}
