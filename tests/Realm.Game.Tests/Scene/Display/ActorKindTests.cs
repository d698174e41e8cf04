/*
 * Checks the kinds of actors on a map: the local player, monsters, other players, balloons and
 * finds. The constructor supplies one monster kind and one map, and the base class offers Me and
 * Monster to place actors, Wait to pass time, and Forget and Sent to clear and read the messages
 * that went to the server. Tests usually place the player, forget the messages of the set-up, act,
 * and then compare what was sent or what the managers still hold. Messages are compared as hex
 * text.
 */
namespace Realm.Game.Tests.Scene.Display;

public sealed class ActorKindTests : Crowdland
{
    const string Slime = "Blub!|Blib!";

    public ActorKindTests()
    {
        GameData.Add(1, new SysMonsterVo { id = 1, res = 10001, print = 0, model_url = 1, name = "Slime", quality = 1, type = 1, model_radio = 100, idle_speak = Slime, fight_speak = "0", death_speak = "0" });
        GameData.Add(10001, new SysMapVo { id = 10001, type = 4, subtype = 1, show_blood = 1 });
        MeVo.instance.mapId = 10001;
    }

    [Fact]
    public void A_held_stick_is_told_when_it_turns_and_at_its_ticks_and_a_stop_once()
    {
        // Steps are reported only while this is set, which the next test relies on being off.
        MapParser.Instance.NeedSyn = true;
        var me = Me();
        Wait(0.1f);
        // Clears whatever the arrival has sent, so the counts below start from zero.
        Forget();
        for (int frame = 0; frame < 6; frame++)
        {
            me.MoveByDirect(Directions.Right, needSyn: false);
            Wait(1 / 30f);
        }
        // Six frames in one direction give a single message, the one for starting to move. The
        // tick adds the second, the turn to the left the third and the stop the fourth.
        Assert.Equal((1, "run"), (Sent(18).Count, me.CurAction));
        me.MoveByDirect(Directions.Right, needSyn: true);
        me.MoveByDirect(Directions.Left, needSyn: false);
        Assert.Equal(3, Sent(18).Count);
        me.StopMove();
        Wait(0.1f);
        Assert.Equal((4, "0001"), (Sent(18).Count, Sent(18)[^1][..4]));
    }

    [Fact]
    public void Where_the_server_does_not_keep_step_nothing_is_told()
    {
        var me = Me();
        Forget();
        me.MoveByDirect(Directions.Right, needSyn: false);
        Wait(0.3f);
        me.StopMove();
        Assert.Empty(Sent(18));
    }

    [Fact]
    public void A_path_waits_until_the_player_can_walk_again()
    {
        var me = Me();
        MeVo.instance.StateFlag = 1u << GameConst.STATE_POS_FROZEN;
        // The path starts at tile 25 (x = 5.1) and ends at tile 30 (x = 6.1). It is asked for
        // while frozen and must start by itself once the flag is cleared.
        me.MoveByPath(Actor.Way(25, 30), null, true);
        Wait(0.5f);
        Assert.Equal(5.1f, me.Position.X);
        MeVo.instance.StateFlag = 0;
        Wait(1);
        Assert.Equal(6.1f, me.Position.X, 0.01f);
    }

    [Fact]
    public void A_monster_dies_once_however_often_it_is_told_so()
    {
        Me();
        var monster = Monster(500);
        Forget();
        monster.CurHp = 0;
        monster.DoDeath();
        monster.DoDeath();
        // 1F4 is 500 in hex, the monster's id. Single fails if the repeated calls send a second
        // message.
        Assert.Equal("000001F4" + "01", Assert.Single(Sent(12))[..10]);
    }

    [Fact]
    public void The_local_player_dies_once_in_each_life()
    {
        var me = Me();
        Forget();
        for (int life = 1; life <= 2; life++)
        {
            MeVo.instance.CurHp = 0;
            me.DoDeath();
            me.DoDeath();
            Assert.Equal(life, Sent(13).Count);
            // Getting life back starts a new life and allows the next death to be told; without it
            // the second round would send nothing.
            MeVo.instance.CurHp = 100;
        }
    }

    /// <summary>
    /// Removed monsters are kept and reused for the same kind, so state left by the last one must
    /// be wiped. The removal timer of monster 500 is still running when 501 takes over the object.
    /// </summary>
    [Fact]
    public void A_monster_that_left_stands_in_for_the_next_of_its_kind_and_forgets_its_past()
    {
        Me();
        var old = Monster(500);
        old.isTransparent = true;
        old.DelayRemove(1);
        old.ReadyToUseAi(1);
        var body = old.body;
        MonsterMgr.Instance.RemoveMonster("500");
        Assert.Empty(AppMap.Instance.monsterList);

        var next = Monster(501);
        Assert.Same(old, next);
        Assert.Equal((body, false, false, true), (next.body, next.isTransparent, next.NoBeFind, next.IsUsing));
        // Outlasts the one-second removal asked for by the former monster, which must not take the
        // new one away.
        Wait(2);
        Assert.Same(next, AppMap.Instance.GetMonster("501"));
    }

    [Fact]
    public void The_next_of_a_kind_is_hit_by_its_own_size_and_nothing_of_the_last_hangs_in_the_air()
    {
        Me();
        var old = Monster(500);
        // Measured before the removal, so that a size remembered from the first monster would show
        // up in the second.
        float width = old.GetDisplay2DBox().width;
        old.ShowInfo();
        MonsterMgr.Instance.RemoveMonster("500");
        Assert.False(old.healthView!.Active);
        // The row is shared by the kind, so doubling its 100 must double the width of the next
        // monster.
        old.SysMonsterVo!.model_radio = 200;
        Assert.Equal(2 * width, Monster(501).GetDisplay2DBox().width, 0.001f);
    }

    /// <summary>
    /// A monster of this kind is waiting for reuse, but one shown in a window must be a new object
    /// without a controller. The test disposes of it itself.
    /// </summary>
    [Fact]
    public void A_window_gets_a_monster_of_its_own()
    {
        var old = Monster(500);
        MonsterMgr.Instance.RemoveMonster("500");
        var shown = DisplayCreater.CreateUIMonster(1, new SceneObject("stage"), 100, 0, null, null, null);
        Assert.Equal((false, null), (shown == old, shown.ControlerMgr));
        shown.Dispose();
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Only_the_miners_of_others_show_what_can_be_plundered(bool others, bool shown)
    {
        Monster(500).InitMiningInfo(others);
        var icon = HudView.Instance.MountPoint!.Find("MinerInfo(Clone)/icon")!;
        // Stops the plate from following its target, so that this does not interfere with the
        // scale that tells whether the icon is shown.
        icon.Parent!.Get<Realm.Game.Ui.Helpers.MyUIFollowTarget>()!.Enabled = false;
        Wait(0.5f);
        Assert.Equal(shown, icon.LocalScale.X > 0);
    }

    [Fact]
    public void A_creation_that_fails_still_leaves_an_actor_that_moves()
    {
        var vo = new MonsterVo { Id = 500, monsterId = 1, X = 8.1f, Y = 1.1f, Hp = 100, CurHp = 100 };
        // The callback throws during creation. The failure is reported, and the monster must still
        // reach its resting action.
        var monster = Dress(DisplayCreater.CreateMonster(vo, isScene: true, _ => throw new InvalidOperationException("no plate"))!);
        Assert.Contains("no plate", TakeFailure());
        Wait(0.2f);
        Assert.Equal("idel", monster.CurAction);
    }

    [Theory]
    [InlineData(4, 0, "8B020009")]
    [InlineData(8, 1, "98130009")]                  // a wedding
    [InlineData(8, 2, null)]                        // the guest has had its share
    public void A_balloon_that_is_touched_is_asked_for_once(int mapType, byte caught, string? request)
    {
        GameData.Add(1, new SysLoveWedding { can_num = 2 });
        GameData.Add(10001, new SysMapVo { id = 10001, type = (byte)mapType, resource = "[[10001,0,0]]" });
        MapParser.Instance.MapId = 10001;
        // The map's kind is cached, so this has to come after the row and the map id are set.
        MapParser.Instance.CacheMapTypes(false);
        Realm.Game.Modules.Marriage.MarryMode.Instance.bubbleNum = caught;
        Me(5.1f);
        Forget();
        DisplayCreater.CreateBalloon(new DisplayVo { Type = DisplayType.Balloon, X = 5.3f, Y = 1.3f }, new(5.3f, 1.3f, 0), 1, 9, 1, 0, 0, 0, false);
        Wait(0.5f);
        // SingleOrDefault throws on a second message, so this checks the content and also that the
        // balloon is asked for only once while the player stays in touch with it.
        Assert.Equal(request, AllSent.SingleOrDefault());
    }

    /// <summary>
    /// By straight distance the second would win, at 0.6 above the player. The third, 1.0 away on
    /// the same height, is chosen because a difference in height weighs more.
    /// </summary>
    [Fact]
    public void The_nearest_monster_comes_first_and_another_ledge_is_far()
    {
        Me(5.1f);
        int next = MonsterMgr.Instance.FindNearestIndex([At(9.1f, 1.1f), At(5.1f, 1.7f), At(6.1f, 1.1f)]);
        Assert.Equal(2, next);
        static MonsterVo At(float x, float y) => new() { X = x, Y = y };
    }

    [Fact]
    public void A_name_shows_after_a_hit_and_goes_again()
    {
        Me();
        var monster = Monster(500);
        monster.InitHealthView();
        monster.InitMonsterNickname();
        Assert.False(monster.GoName!.Active);
        monster.ShowInfo();
        Assert.True(monster.GoName.Active);
        // The name stays for at most about five seconds after the hit.
        Wait(5.1f);
        Assert.False(monster.GoName.Active);
    }

    [Fact]
    public void Monsters_say_something_by_turns_and_not_at_once()
    {
        Me();
        MonsterDisplay one = Monster(500), other = Monster(501, 9.1f);
        // Their own minds would speak first.
        one.controlerMgr = other.controlerMgr = null;
        Wait(1);
        // Both are asked here, as the second call is skipped only when the first returns true.
        Assert.False(one.SpeakIdleWords() || other.SpeakIdleWords());
        Wait(6.1f);
        // The tuple is evaluated from left to right: the first monster speaks, and that keeps the
        // second silent until the words are gone, 2.6 seconds later.
        Assert.Equal((true, false), (one.SpeakIdleWords(), other.SpeakIdleWords()));
        Assert.Contains(one.SpeakLabel!.text, Slime.Split('|'));
        Wait(2.6f);
        Assert.Equal((false, true), (one.speakObject!.Active, other.SpeakIdleWords()));
    }

    [Fact]
    public void Players_who_come_in_a_crowd_are_made_one_by_one()
    {
        Me();
        for (uint id = 30_000_001; id <= 30_000_003; id++) PlayerMgr.instance.addPlayer(new PlayerVo { Id = id, X = 6, Y = 1.1f });
        PlayerMgr.instance.start();
        Wait(0.1f);
        // Two calls within one frame must make only one player; the rest follow as frames pass in
        // the loop below.
        PlayerMgr.instance.execute();
        PlayerMgr.instance.execute();
        Assert.Equal(1, AppMap.Instance.playerList.Count(player => player is not MeDisplay));
        for (int i = 0; i < 30; i++)
        {
            Platform.Frame();
            PlayerMgr.instance.execute();
        }
        Assert.Equal(3, AppMap.Instance.playerList.Count(player => player is not MeDisplay));
        PlayerMgr.instance.removePlayer(30_000_002, true, false);
        Assert.Null(AppMap.Instance.GetPlayer("30000002"));
        Assert.Null(PlayerMgr.instance.getPlayer(30_000_002));
    }

    [Fact]
    public void Entering_again_counts_more_than_an_older_leaving_that_still_waited()
    {
        // Touching the instance creates it, so that it is there to handle the messages below.
        _ = MapControl.Instance;
        Me();
        // The order of creation matters: the leaving is made first and is therefore the older
        // message, although it is handled after the entering. The one made later does remove the
        // player.
        var leave = Message(new MapRoleLeaveMsg_4_5 { roles = [30_000_001] });
        var enter = Message(new MapRoleEnterMsg_4_4 { roles = [new PMapRole { id = 30_000_001, name = "Anna", job = 1, sex = 1 }] });
        AppNet.main.CallHandlers(enter);
        AppNet.main.CallHandlers(leave);
        Assert.NotNull(PlayerMgr.instance.getPlayer(30_000_001));
        AppNet.main.CallHandlers(Message(new MapRoleLeaveMsg_4_5 { roles = [30_000_001] }));
        Assert.Null(PlayerMgr.instance.getPlayer(30_000_001));
    }

    /// <summary>
    /// Places are tried in pairs, 4 tiles further out each time, and those without ground are left
    /// out. With a count of 3 around 50 these are 50 and 50, 54 and 46, 58 and 42; in the second
    /// case 42 has no ground, which leaves five.
    /// </summary>
    [Theory]
    [InlineData(new[] { 50 }, 3, new[] { 50, 50 })]                 // a lonely ledge
    [InlineData(new[] { 50, 54, 46, 58 }, 3, new[] { 50, 50, 54, 46, 58 })]
    [InlineData(new[] { 54 }, 2, new[] { 54 })]
    [InlineData(new int[] { }, 2, new int[] { })]
    public void Finds_lie_in_a_row_where_there_is_ground(int[] ground, int count, int[] places)
    {
        for (int x = 0; x < 100; x++) Actor.Tile(x, 20, ground.Contains(x) ? TileConstant.walk : (byte)0);
        var points = MapControl.Instance.GetDropHurtPoints(50, 20, count);
        // A tile is 0.2 wide, so multiplying by 5 turns a position back into a column.
        Assert.Equal(places, points.Select(point => (int)MathF.Round(point.X * 5)));
    }

    [Fact]
    public void A_refused_find_may_be_asked_for_again_and_is_not_lost()
    {
        MapControl.Instance.dropDic[7] = new PGoodsSimple { id = 1, count = 100_000 };
        MapMode.Instance.dropId = [7];
        // Code 1 is a refusal. The find stays in dropDic, while its id stays in dropId for about
        // ten seconds and blocks a new request until then.
        AppNet.main.CallHandlers(Message(new DungeonPickPrivateDropMsg_8_59 { code = 1, list = [7] }));
        Assert.True(MapControl.Instance.dropDic.ContainsKey(7));
        Assert.Contains(7ul, MapMode.Instance.dropId);
        Wait(10.1f);
        Assert.DoesNotContain(7ul, MapMode.Instance.dropId);
    }
}
