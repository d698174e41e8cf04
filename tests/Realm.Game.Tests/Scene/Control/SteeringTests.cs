/*
 * Moves the hero over real maps by keys, stick, click and found ways, against a running server,
 * and checks where he ends up. Stand first clears the map of gates and monsters and puts him on a
 * spot; Hold, Jump and Land then script the keys frame by frame. Input is static and keeps its
 * state, so keys stay held until another call of Hold lets them go, and Dispose releases them at
 * the end. Distances in the cases follow from the meadow's ladder, ledge and rocks, so a change to
 * that map or to the jump shifts them.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>On foot through the practice maps. In the meadow a ladder at x 21.6 leads onto a lookout whose floor lies at 4 to 4.6.</summary>
public sealed class SteeringTests : WorldTest
{
    const uint Town = 10001, Meadow = 10002, Hollow = 20004;
    /// <summary>
    /// Below 3.2 lies the walkable ground, from 4 on the lookout. Between the two there is only the
    /// ladder, so a height tells where the player stands.
    /// </summary>
    const float Lookout = 4, FarthestRow = 3.2f;

    /// <summary>
    /// The order matters: the random walk takes its direction from the first two and mixes in the
    /// others from the third on.
    /// </summary>
    static readonly Key[] keys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.Q];

    static MeDisplay Hero => AppMap.Instance.me!;
    static Vector3 At => Hero.Position;

    /// <summary>
    /// Makes exactly these keys the held ones. Events are sent only for keys whose state changes,
    /// so a key that is already down is not pressed anew; with no arguments all are released. The
    /// frame at the end lets the game see it.
    /// </summary>
    static void Hold(params Key[] held)
    {
        foreach (var key in keys)
            if (held.Contains(key) != Platform.Input.IsHeld(key)) Platform.Input.Scripted.Keys.Add((key, held.Contains(key), false));
        Frames();
    }

    /// <summary>Alone on a map: nobody pushes the player about.</summary>
    void Stand(uint map, float x, float y)
    {
        Arrive();
        if (map == Hollow) Server.World.Console.Run("exp 200000");
        // What the server says first fills several frames; a beginner may not go there.
        Until(() => Me.Level >= BaseDataMgr.instance.GetMapVo(map)!.lvl, "the player may go there");
        if (map != Town) GoTo(map);
        // Steering up in a gate would lead away.
        foreach (var gate in AppMap.Instance.MapPointList.ToArray()) gate.Dispose();
        MonsterMgr.Instance.stop();
        foreach (var monster in AppMap.Instance.monsterList.ToArray()) monster.Dispose();
        Hero.SetPos(x, y);
        Seconds(1);
    }

    static void GoTo(uint map)
    {
        MapMode.Instance.changeScene(map, needCheckDie: false);
        // Both conditions are needed: the new map's id alone does not tell that the change is
        // finished.
        Until(() => MapParser.Instance.MapId == map && !MapMode.Instance.IsChangingScene, "the next map is there", 3000);
    }

    static void Jump(params Key[] steering)
    {
        // Space is let go as soon as the player is in the air, while the steering stays held. Only
        // then can a later Hold with Space count as a second press.
        Hold([Key.Space, .. steering]);
        Until(() => Hero.IsJumping, "the player jumps", 10);
        Hold(steering);
    }

    /// <summary>
    /// Waits for the end of a jump, releases everything and gives the player time to settle. He
    /// must then stand still on ground he can walk on, or the test fails with his place and action.
    /// </summary>
    static void Land()
    {
        Until(() => !Hero.IsJumping, "the player lands", 90);
        Hold();
        Seconds(0.6);
        Assert.True(Hero.CanWalk && Hero.IsStopped, $"the player stands at {At}, showing {Hero.CurAction}");
    }

    public override void Dispose()
    {
        // The keys are released while the game is still there, before the base takes it down;
        // otherwise they would stay held for the next test.
        Hold();
        base.Dispose();
    }

    [Theory]
    [InlineData(70, 0, 1, 0)]
    [InlineData(-50, -50, -1, -1)]
    [InlineData(0, 70, 0, 1)]
    public void The_stick_leads_where_it_is_pushed_and_the_player_stops_with_it(int pushX, int pushY, int x, int y)
    {
        Stand(Town, 18.1f, 1.9f);
        new UIHand(MainView.Instance.gameObject!).Drag("bottomleft/JoystickRange", new(pushX, pushY), frames: 20);
        Frames(3);
        // Doubling, clamping and cutting to a whole number turns a way into -1, 0 or 1. A move of
        // 0.5 or more counts, while a drift of 0.3 gives 0.6 and so 0.
        Assert.Equal((x, y, x < 0), ((int)Math.Clamp((At.X - 18.1f) * 2, -1, 1), (int)Math.Clamp((At.Y - 1.9f) * 2, -1, 1), Hero.IsMirror));
        Assert.True(Hero.IsStopped);
    }

    [Fact]
    public void A_held_key_leaves_nothing_to_the_collector()
    {
        Stand(Meadow, 5.1f, 1.1f);
        Hold(Key.Right);
        Seconds(1);
        // Counting begins after a second of walking, when whatever is made only once has been
        // made. Only the hero's own Update runs in between, and thirty of them may allocate 500
        // bytes at most, about 16 each.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 30; frame++) Hero.Update(Platform.Clocks.Delta);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 500);
        Assert.InRange(At.X, 11.5f, 12.9f);
    }

    [Fact]
    public void A_click_on_somebody_leads_there()
    {
        Stand(Town, 18.1f, 1.1f);
        // The click can only find the smith once his collider exists, which comes later than the
        // smith himself.
        Until(() => AppMap.Instance.NpcDisplayList.Exists(npc => npc is { ID: 1003, BoxCollider: not null }), "the smith stands there");
        var smith = AppMap.Instance.NpcDisplayList.Find(npc => npc.ID == 1003)!;
        // One unit above the feet, so that the click meets the body and not the ground.
        var seen = MyCamera.Instance!.MainCamera!.WorldToScreen(smith.Position + new Vector3(0, 1, 0));
        // Press and release each get a frame of their own, as a real click would.
        foreach (bool down in (bool[])[true, false])
        {
            (Platform.Input.Scripted.Pointer, Platform.Input.Scripted.PointerInside) = (new(seen.X, seen.Y), true);
            Platform.Input.Scripted.Buttons.Add((PointerButton.Left, down, new(seen.X, seen.Y)));
            Frames();
        }
        Until(() => Vector3.Distance(At, smith.Position) < 1.6f, "the player comes to the smith", 90);
    }

    [Fact]
    public void Neither_steps_nor_jumps_lead_through_a_wall_or_off_the_map()
    {
        Stand(Meadow, 13.5f, 2.9f);
        Hold(Key.Right);
        Seconds(1);
        Assert.InRange(At.X, 14.2f, 14.6f);
        // A jump to the left carries about 3.1, which from 1.1 would end at -2, well off the map.
        // He has to come down between 0.4 and his start.
        Hero.SetPos(1.1f, 1.1f);
        Jump(Key.Left);
        Land();
        Assert.InRange(At.X, 0.4f, 1.1f);
    }

    [Fact]
    public void The_ladder_is_climbed_up_and_down_and_one_can_rest_on_it()
    {
        Stand(Meadow, 21.5f, 2.9f);
        Hold(Key.Up);
        // 3.5 lies above the last row of the ground and below the lookout, so he is certainly on
        // the ladder when the keys are let go.
        Until(() => At.Y > 3.5f, "the player is half way up", 30);
        Assert.Equal("climb", Hero.CurAction);
        Hold();
        Seconds(0.5);
        Assert.True(Hero is { IsStairs: true, IsStopped: true, IsClimbing: false });
        Hold(Key.Up);
        Seconds(1);
        Assert.True(At.Y > Lookout && !Hero.IsStairs);
        Hold(Key.Down);
        Seconds(1.5);
        Hold();
        Frames(3);
        // The action of standing is spelled "idel" in the data, so the text must stay like this.
        Assert.Equal((true, "idel"), (At.Y < FarthestRow, Hero.CurAction));
    }

    [Fact]
    public void A_jump_catches_the_ladder()
    {
        Stand(Meadow, 21.5f, 2.1f);
        // Up stays held through the whole jump, which is what makes him take hold of the ladder
        // instead of landing.
        Jump(Key.Up);
        Until(() => !Hero.IsJumping, "the jump ends", 60);
        Assert.True(Hero.IsStairs);
    }

    [Theory]
    [InlineData(24.1f, 2.9f, Key.None, true)]       // up onto the lookout
    [InlineData(24.1f, 1.1f, Key.None, false)]      // too far in front of it
    [InlineData(24.1f, 4.1f, Key.Down, false)]      // down through its ledge
    [InlineData(24.1f, 4.3f, Key.Right, true)]
    [InlineData(14.9f, 2.1f, Key.None, false)]      // before a rock
    [InlineData(21.3f, 4.3f, Key.Left, false)]      // off its end
    public void Jumps_lead_onto_the_lookout_and_down_again(float x, float y, Key steering, bool endsAbove)
    {
        Stand(Meadow, x, y);
        Jump(steering);
        Land();
        Assert.Equal(endsAbove, At.Y >= Lookout);
        // A steered jump goes about 3 to the side: from 24.1 to the right it ends near 27, from
        // 21.3 to the left near 18.2. Without steering he must come down within 0.1 of where he
        // started.
        Assert.Equal(x + steering switch { Key.Left => -3.1f, Key.Right => 2.9f, _ => 0 }, At.X, steering is Key.Left or Key.Right ? 0.6f : 0.1f);
    }

    [Fact]
    public void A_second_press_in_the_air_jumps_higher()
    {
        // From this very spot a single jump does not reach the lookout, as a case above shows, so
        // arriving there is owed to the second press.
        Stand(Meadow, 24.1f, 1.1f);
        Jump();
        Frames(8);
        Hold(Key.Space);
        Frames(4);
        Hold();
        Land();
        Assert.True(At.Y >= Lookout);
    }

    [Theory]
    [InlineData(18.1f, 1.1f, 22.5f, 4.3f)]          // by the ladder
    [InlineData(25.1f, 1.1f, 26.1f, 4.3f)]          // by a jump
    [InlineData(25.1f, 4.3f, 25.1f, 1.1f)]          // down the ledge
    [InlineData(26.9f, 4.3f, 31.9f, 4.3f)]          // from rock to rock
    public void A_way_that_is_found_is_walked_to_its_end(float x, float y, float toX, float toY)
    {
        Stand(Meadow, x, y);
        int arrived = 0;
        Hero.MoveByPoint(new(toX, toY, 0), 0, _ => arrived++);
        Until(() => arrived > 0, "the player arrives", 300);
        // The callback has come, yet another second passes, so that a second call or a player who
        // walks on would be noticed.
        Seconds(1);
        Assert.Equal((1, true, true), (arrived, Vector3.Distance(At, new(toX, toY, 0)) < 0.15f, Hero.IsStopped));
    }

    [Fact]
    public void The_server_hears_each_jump_once()
    {
        Stand(Town, 18.1f, 1.1f);
        Server.Heard();
        Jump(Key.Right);
        Land();
        // The blank after the number keeps other requests, such as 4/530, from being counted.
        Assert.Single(Server.Heard(), line => line.StartsWith("request 4/53 ", StringComparison.Ordinal));
    }

    [Fact]
    public void A_flight_does_not_go_on_over_the_next_map()
    {
        Stand(Meadow, 40.1f, 1.1f);
        Hero.Jump(0, 30);
        Frames(5);
        GoTo(Town);
        var entry = new Vector3(Me.X, Me.Y, 0);
        // Two seconds are long enough for a flight that was carried over to show. The place must
        // be equal to the last digit, so even a small push fails.
        Seconds(2);
        Assert.Equal(entry, At);
    }

    [Theory]
    [InlineData(Town, 1.1f, 0.4f, 35.6f)]
    [InlineData(Meadow, 15.1f, 0.4f, 43.6f)]
    [InlineData(Meadow, 22.1f, 0.4f, 43.6f)]
    [InlineData(Meadow, 29.1f, 0.4f, 43.6f)]
    [InlineData(Meadow, 43.1f, 0.4f, 43.6f)]
    [InlineData(Hollow, 11.1f, 0, 12.4f)]           // its first barrier stands
    public void Whatever_is_pressed_the_player_stays_in_the_world_and_comes_to_stand(uint map, float x, float left, float right)
    {
        Stand(map, x, 1.9f);
        // The fixed seed makes every run press the same keys, so a failure can be repeated from
        // the turn it names.
        var chance = new Random(7);
        for (int turn = 0; turn < 400; turn++)
        {
            // More than 2 away from the start he is steered back, otherwise left or right at
            // random. Each other key joins in one of three turns, Q in one of eight.
            Key[] held = [At.X < x - 2 ? Key.Right : At.X > x + 2 ? Key.Left : keys[chance.Next(2)], .. keys[2..].Where(key => chance.Next(key == Key.Q ? 8 : 3) == 0)];
            // In a quarter of the turns the first key, the direction, is dropped, so he also jumps
            // and climbs on the spot.
            Hold(held[(chance.Next(4) == 0 ? 1 : 0)..]);
            for (int frame = chance.Next(14); frame > 0; frame--)
            {
                var before = At;
                Frames();
                // Checked after every frame and not just at the end: a leap of 1 or more in a
                // single frame is a jump in place, even inside the limits.
                Assert.True(Vector3.Distance(before, At) < 1 && At.X >= left && At.X <= right, $"from {before} to {At} in turn {turn}");
            }
        }
        Hold();
        Seconds(0.5);
        // The last turn may have left him in the air or on the ladder's edge, so the test ends by
        // asking that he come to stand.
        Land();
    }
}
