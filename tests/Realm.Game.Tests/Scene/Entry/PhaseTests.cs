/*
 * Plays through dungeons whose phases are given as text: each entry holds a scenery number, the
 * way in and the way out. The server's 4/19 ends a phase, the hero leaves by the given way, and
 * only then does the client ask for the next one. While he is led, the player cannot steer, so the
 * tests keep asking Steers whether control has come back. The last tests cut such a sequence short
 * with another map or a logout and look for what is left of it.
 */
namespace Realm.Game.Tests.Scene.Entry;

/// <summary>Into a dungeon's phases and out of them, past its barriers, and what a logout leaves of all that.</summary>
public sealed class PhaseTests : SceneTest
{
    /// <summary>
    /// Three locks can take control away: the input flag, the automatic walk, and a UI camera that
    /// takes no events. All of them must be open, since one left shut would still hold the player.
    /// </summary>
    static bool Steers => !MapMode.DisableInput && !MapMode.StartAutoMove && Camera.Of(Layers.UI)!.EventMask != 0;

    [Theory]
    [InlineData(1, 18.1f)]
    [InlineData(2, 11)]
    [InlineData(3, 11)]
    public void The_player_stands_walks_or_jumps_into_a_phase_and_steers_again(int way, float x)
    {
        Visit(Hall(2, phases: $"[[20005,{way},0]]"));
        Until(() => Steers, "the player steers");
        Assert.Equal(x, Hero.Position.X, 0.15f);
        Assert.InRange(Hero.Position.Y, 1.7f, 2);
    }

    [Theory]
    [InlineData(0, 30.1f)]
    [InlineData(2, 34)]
    [InlineData(3, 34)]
    public void The_next_phase_is_asked_for_once_when_the_player_has_left_this_one(int way, float x)
    {
        Visit(Hall(2, phases: $"[[20005,1,{way}],[20005,1,0]]"), 150);
        Server.Heard();
        Server.Sends(Reply_4.write_4_19(2));
        // For the ways that take time, the end of the phase is told twice. The second message
        // arrives while the hero is leaving and must not cause a second request.
        if (way != 0) Server.Sends(Reply_4.write_4_19(2));
        Until(() => MapMode.Instance.IsChangingScene, "the next phase is asked for");
        Assert.Equal(x, Hero.Position.X, 0.15f);
        // The protection lasts from the end of the phase until the next one is entered, where it
        // must be gone again.
        Assert.True(Me.IsUnbeatable);
        Assert.Single(Asked("4/19"));
        Visit(Somewhere, phase: 2);
        Assert.True(Steers && Map.Phase == 2 && !Me.IsUnbeatable);
    }

    [Fact]
    public void A_phase_that_is_over_while_the_player_walks_in_still_leads_on()
    {
        Visit(Hall(2, phases: "[[20005,2,0],[20005,1,0]]"));
        // The end arrives directly after the visit, without waiting for Steers, so it can meet the
        // hero still on his way in.
        Server.Sends(Reply_4.write_4_19(2));
        Until(() => MapMode.Instance.IsChangingScene, "the next phase is asked for");
    }

    [Fact]
    public void A_phase_that_ends_at_a_gate_shows_it_once_and_lets_the_player_walk_there()
    {
        Visit(Hall(2, MapTypeConst.PLOTCOPY, phases: "[[10002,1,1],[20005,1,0]]"));
        // Before the phase ends no gate can be found. Its end makes the points visible but sends
        // nothing, and the player keeps control; the request goes out only when a transfer point
        // is used.
        Assert.Null(AppMap.Instance.FindMapPoint());
        Server.Sends(Reply_4.write_4_19(2));
        Assert.Equal([true, true, true], AppMap.Instance.MapPointList.Select(point => point.IsVisible));
        Assert.True(Steers);
        Assert.Empty(Asked("4/19"));
        MapControl.Instance.changeSceneByTransPoint(new MapTransferVo { id = 5 });
        Assert.Single(Asked("4/19"));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void The_way_out_ends_when_the_server_takes_the_player_elsewhere(int way)
    {
        Visit(Hall(2, phases: $"[[20005,1,{way}],[20005,1,0]]"));
        Server.Sends(Reply_4.write_4_19(2));
        Assert.False(Steers);
        Visit(Town, 50);
        // Sixteen seconds leave room for a remainder of the old way out to act. It would show as a
        // moved hero or a late 4/19.
        Seconds(16);
        Assert.True(Steers);
        Assert.Equal(10.1f, Hero.Position.X, 0.01f);
        Assert.Empty(Asked("4/19"));
    }

    [Fact]
    public void A_barrier_holds_the_player_until_its_wave_is_beaten_and_closes_behind()
    {
        Visit(Hall(2, phases: "[[20004,1,0]]"), 55);
        Hero.SetHalfAi(false);
        Steer(1);
        // The barrier stands at tile 62, so steering right ends at 61, one tile before it.
        Assert.Equal(61, TileConstant.ToTile(Hero.Position.X));
        // One who was thrown over it comes back.
        Hero.SetTilePos(66, 9);
        Steer(-1);
        Assert.InRange(TileConstant.ToTile(Hero.Position.X), 0, 60);
        Hero.SetTilePos(61, 4);
        Server.Heard();
        Server.Sends(Reply_8.write_8_45(1));
        Assert.True(Map.IsWalkable(62, 9));
        // Opening the barrier is not yet passing it. The request 8/44 is sent only once the hero
        // stands beyond, and by then the way back is shut: steering left ends at 63.
        Assert.Empty(Asked("8/44"));
        Hero.SetTilePos(66, 9);
        Frames(2);
        Assert.Single(Asked("8/44"));
        Steer(-1);
        Assert.Equal(63, TileConstant.ToTile(Hero.Position.X));

        static void Steer(float x)
        {
            // Steering has to be repeated in each frame. The stop at the end keeps one call from
            // running on into the next check.
            for (int frame = 0; frame < 40; frame++)
            {
                Hero.UpdateJoystick(new(x, 0));
                Frames();
            }
            Hero.StopMove();
        }
    }

    [Fact]
    public void Nothing_of_a_map_follows_the_player_to_the_login_screen()
    {
        Visit(Hall(2, phases: "[[20005,1,2],[20005,1,0]]"));
        // Everything that could outlast a map is set going before the logout: other players, a way
        // out, a travel target, the change effect and a map answer just received. The three
        // seconds afterwards give delayed steps time to appear.
        Server.Sends(Reply_4.write_4_4([Player(501), Player(502), Player(503)]));
        Server.Sends(Reply_4.write_4_19(2));
        AutoRoad.intance.LastTargetPoint = new(Town, 1, 1, "", "", 0, false);
        MapMode.Instance.ShowChangeSceneEffect = true;
        Server.Sends(Reply_4.write_4_2(10002, 1, 20, 9));
        AppNet.main.ClearData(true);
        Seconds(3);
        Assert.True(Steers);
        Assert.Equal((0u, 0, null), (Map.MapId, AppMap.Instance.playerList.Count, AutoRoad.intance.LastTargetPoint));
    }

    [Fact]
    public void A_load_ends_with_the_logout()
    {
        MapControl.Instance.ReadyLoadMap(10002, 1);
        // Proves that the load is really under way, so that the logout interrupts it and does not
        // come after it.
        Assert.True(Map.IsChange);
        AppNet.main.ClearData(true);
        Seconds(3);
        Assert.Null(AppMap.Instance.me);
        // The && binds more tightly than the ||, so the check fails for an open main view, or for
        // scenery that is both active and alive.
        Assert.False(MainView.Instance.IsOpened || Map.MapGameObject is { Active: true } scenery && scenery.Alive());
    }
}
