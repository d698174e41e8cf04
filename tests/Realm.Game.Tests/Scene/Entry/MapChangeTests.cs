/*
 * Tests of leaving one map for another: whether a change may be asked for, how a fight on a map
 * ends, and what opens, closes or is carried over on arrival. Most tests follow one path: they
 * build a map with Hall, enter it with Visit, play the server with Server.Sends or Server.Answers,
 * let time pass with Until, Seconds or Frames, and then read windows, requests or positions. The
 * game's state lives in shared Instance objects, so a test sets up its table rows and mode fields
 * before the step that reads them. A test that does not visit a map first starts in Town.
 */
using Realm.Engine.Effects;
using Realm.Engine.Ui;
using Realm.Game.Combat.Result;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Scene.Entry;

/// <summary>Asking for a map, how the fight on one ends, and what follows on the next.</summary>
public sealed class MapChangeTests : SceneTest
{
    /// <summary>
    /// Wraps changeScene so that a test names only the options it cares about. The result tells
    /// whether the request was accepted for sending, not whether the player arrives: a later
    /// refusal by the server still leaves it true.
    /// </summary>
    static bool Change(uint map, Action? then = null, bool again = false, bool effect = false) =>
        MapMode.Instance.changeScene(map, func: then, forceRefresh: again, showEffect: effect);

    [Theory]
    [InlineData(4, 1, Somewhere, "MapMode_1800")]
    [InlineData(4, 1, 10003, "MapMode_400")]
    [InlineData(5, 4, Town, "MapMode_1400")]
    [InlineData(2, 20, Town, "MapMode_1500")]
    [InlineData(2, 42, Town, "MapMode_1600")]
    public void The_player_is_told_why_a_map_is_not_asked_for(int type, int subtype, uint target, string text)
    {
        // The map the player stands on decides the refusal, so it has to be entered before Change
        // is called. The dropped result of Server.Heard clears the requests of that visit, and the
        // check for 4/1 then sees only what Change caused.
        Visit(Hall(type, subtype));
        Server.Heard();
        Assert.False(Change(target));
        // The same argument 10 serves all five texts, because string.Format ignores an argument
        // for which a text has no placeholder.
        Assert.Contains(string.Format(LanguageManager.GetWord(text), 10), Said);
        Assert.Empty(Asked("4/1"));
    }

    [Fact]
    public void What_was_to_follow_a_change_runs_once_and_never_after_a_refusal()
    {
        int followed = 0;
        // Town is the map the player already stands on, which is why the change is forced. The
        // effect flag must be down again after the arrival.
        Assert.True(Change(Town, () => followed++, again: true, effect: true));
        Until(() => Stands, "the town stands again");
        Assert.Equal((1, false), (followed, MapMode.Instance.ShowChangeSceneEffect));

        // The answer is prepared before the request, so the change is accepted first and refused
        // afterwards. The callback of that change would raise the counter to 2 if it ran.
        Server.Answers(Reply_4.write_4_1(5803, 10002, "Sunmeadow"));
        Assert.True(Change(10002, () => followed++));
        Until(() => Stands, "the refusal comes");
        Assert.Contains("Sunmeadow", Said);
        // A real arrival after the refusal shows that the refused callback was dropped and not
        // merely kept waiting for the next map.
        Visit(Hall(4));
        Assert.Equal(1, followed);
    }

    [Fact]
    public void An_answer_that_names_no_map_changes_nothing_and_is_asked_for_again_when_it_was_awaited()
    {
        // No change is under way here, so the empty answer must leave the map, the hero and the
        // NPCs as they are, and no question may appear.
        Server.Sends(Reply_4.write_4_2());
        Assert.Equal((Town, Town, null), (Me.mapId, Map.MapId, Question));
        Assert.NotEmpty(AppMap.Instance.NpcDisplayList);

        // Raising this flag by hand makes the same empty answer count as an awaited one. Now the
        // player is asked, and OK sends one new 4/2.
        MapMode.Instance.IsChangingScene = true;
        Server.Sends(Reply_4.write_4_2());
        Until(() => Question != null, "the player is asked");
        Server.Heard();
        AnswerOk();
        Assert.Single(Asked("4/2"));
    }

    [Fact]
    public void One_who_fails_at_the_arrival_keeps_nobody_else_from_it()
    {
        Expected.Add("a broken feature");
        // A lambda body cannot be a bare conditional, so its value goes to a discard, and the
        // throw stands in one arm of it. Only CHANGE_MAP_OVER throws; other codes pass through as
        // 0.
        MapMode.Instance.dataUpdated += (_, code) => _ = code == MapMode.CHANGE_MAP_OVER ? throw new InvalidOperationException("a broken feature") : 0;
        bool followed = false;
        Change(10002, () => followed = true);
        // Three separate results of the arrival are awaited together: the callback, the finished
        // change and the main view. One handler that throws must not hold back any of them.
        Until(() => followed && Stands && MainView.Instance.IsOpened, "the player arrives");
    }

    [Fact]
    public void A_scenery_that_was_left_is_let_go_though_the_hero_wears_clothes_of_its_number()
    {
        Visit(10002);
        string left = Map.GetSceneUrl(Map.SceneId);
        // This is the precondition of the test: the scene's number also occurs among the urls the
        // hero uses. A release that went by the number alone would take the scenery for something
        // still worn.
        Assert.Contains($"{Map.SceneId}", AppMap.Instance.me!.GetUrls());
        Assert.True(AssetManager.Instance.ContainsInCachedAssets(left));
        Seconds(6);
        Visit(Town);
        Assert.False(AssetManager.Instance.ContainsInCachedAssets(left));
    }

    [Theory]
    [InlineData(4, 1, false)]
    [InlineData(4, 9, true)]
    [InlineData(2, 1, true)]
    public void The_battle_view_shows_in_dungeons_and_where_one_fights_unattended(int type, int subtype, bool shows)
    {
        Visit(Hall(type, subtype));
        Seconds(1);
        // The pattern is also false for a missing instance, so the row that expects false accepts
        // a view that was not created, is closed or is hidden in the tree.
        Assert.Equal(shows, BattleView.Instance is { IsOpened: true, gameObject.ActiveInTree: true });
    }

    /// <summary>
    /// Rows give type, subtype, map id, the value sent in 4/15 and the window expected. The value 0
    /// is a win. On the same 2/2 map, 1 opens the fail window and 2 opens nothing. The id can
    /// outweigh the type: 2/31 shows nothing on Somewhere but the fail window on 40001, while 37102
    /// silences a 2/2 map.
    /// </summary>
    [Theory]
    [InlineData(2, 2, Somewhere, 1, "dungeon")]
    [InlineData(2, 2, Somewhere, 2, "")]
    [InlineData(2, 30, Somewhere, 1, "")]
    [InlineData(2, 6, Somewhere, 1, "dungeon")]
    [InlineData(2, 31, Somewhere, 1, "")]
    [InlineData(2, 31, 40001, 1, "dungeon")]
    [InlineData(2, 2, 37102, 1, "")]
    [InlineData(2, 44, Somewhere, 1, "heroExpeditionResultView")]
    [InlineData(2, 2, 12001, 1, "DamageinfoView")]
    [InlineData(3, 10, Somewhere, 1, "FailView_BraveChallenge")]
    [InlineData(3, 10, Somewhere, 0, "SuccessView_BraveChallenge")]
    [InlineData(2, 2, 12010, 0, "DamageinfoView")]
    [InlineData(2, 2, Somewhere, 0, "")]
    public void Each_kind_of_map_has_its_own_end(int type, int subtype, uint id, ushort lost, string shown)
    {
        Visit(Hall(type, subtype, id));
        // Watching has to begin before the reply that opens the window. CopyFailView is not among
        // the watched ones and is added below as the word "dungeon", so a second window would
        // lengthen the text and break the comparison.
        var opened = Watch(heroExpeditionResultView.Instance, DamageinfoView.Instance, FailView_BraveChallenge.Instance, SuccessView_BraveChallenge.Instance);
        Server.Sends(Reply_4.write_4_15(lost));
        Seconds(1);
        Assert.Equal(shown, opened() + (CopyFailView.Instance.IsOpened ? "dungeon" : ""));
        // The fight counts as over for any value sent, but the hero becomes unbeatable only for 0.
        // The row with 2 therefore ends without that protection.
        Assert.Equal((true, lost == 0), (MapControl.Instance.isSceneFightOver, Me.IsUnbeatable));
    }

    [Fact]
    public void A_mirror_that_is_won_leads_to_the_same_place_of_its_field()
    {
        var mirror = Hall(2, 2);
        // The field to return to is taken from the map's own row, so it is set before the visit.
        // The hero is then put on a fixed spot, because the request is compared byte by byte and
        // depends on where he stands.
        mirror.mirror_mapid = 10002;
        Visit(mirror);
        Hero.SetPos(3.1f, 0.9f);
        Server.Sends(Reply_4.write_4_15(0));
        Assert.Equal("08 04 01 00 00 27 12 00 0F 00 04", Server.LastRequest);
    }

    [Theory]
    [InlineData(12001, 2, 2, "ChallengeTheLordsView")]
    [InlineData(Somewhere, 2, 29, "DungeonBossView")]
    [InlineData(Somewhere, 3, 10, "BraveChallengeView")]
    [InlineData(Somewhere, 2, 2, "")]
    public void Back_from_a_challenge_the_player_finds_its_window(uint id, int type, int subtype, string shown)
    {
        Visit(Hall(type, subtype, id));
        var opened = Watch(ChallengeTheLordsView.Instance);
        // All four functions get a row without limits, whichever challenge is tested. The last
        // case thus shows that an ordinary dungeon opens no window even when each of them is
        // available. The rows must be in place before the return to Town, which is when the window
        // is chosen.
        Row(Function.BraveChallenge, new SysGuideLimitVo());
        Row(Function.BloodBoss, new SysGuideLimitVo());
        Row(Function.Bosses, new SysGuideLimitVo());
        Row(Function.ChallengeLords, new SysGuideLimitVo());
        OpenLevelLimitManager.ClearCloseDic();
        Visit(Town);
        Seconds(1);
        Assert.Equal(shown, BraveChallengeView.Instance.IsOpened ? nameof(BraveChallengeView) : DungeonBossView.Instance.IsOpened ? nameof(DungeonBossView) : opened());
    }

    [Theory]
    [InlineData(5, true, "steriousTipsView")]
    [InlineData(1, true, "MysteriousPlacesView")]
    [InlineData(1, false, "SuggestStrongerView")]
    [InlineData(2, false, "MysteriousPlacesView")]
    public void Back_from_the_tower_the_player_hears_of_a_title_or_gets_advice(uint cleared, bool won, string shown)
    {
        // Floors are counted from this base. The next title lies at 23005, so clearing 5 reaches
        // it and brings the title window, while a win at 23001 brings the tower's window. After a
        // loss, 23001 brings advice and 23002 the tower's window again.
        const uint Ground = 23000;
        Row(1122, new SysMiscClient { num = [[2]] });
        Visit(Hall(2, 38));
        RoleTitleMode.Instance.nextTitleVo = new() { floor = Ground + 5 };
        (MysteriousPlacesMode.Instance.layer, MysteriousPlacesMode.Instance.ChallengeResults) = (Ground + cleared, won);
        Row(Function.MysteriousPlaces, new SysGuideLimitVo());
        OpenLevelLimitManager.ClearCloseDic();
        Visit(Town);
        IView[] windows = [steriousTipsView.Instance, MysteriousPlacesView.Instance, SuggestStrongerView.Instance];
        // Assert.Single demands exactly one open window of the three, so the name is checked and
        // the absence of the other two with it.
        Assert.Equal(shown, Assert.Single(windows, window => window.IsOpened).GetType().Name);
    }

    [Theory]
    [InlineData(0, 0, "72×2 900058×50")]
    [InlineData(1, 0, "71×1 900058×50")]
    [InlineData(1, 100, "")]
    public void An_adventure_of_the_guild_shows_what_it_gives(uint variant, uint reputation, string reward)
    {
        // Variant 1 takes the drop of row 1 and gives 71×1; variant 0 takes that of row 2 and
        // gives 72×2. The 50 from the monster's gold follows under key 900058. With a reputation
        // of 100, equal to the number in this row, the list is empty.
        Row(1142, new SysMiscClient { num = [[100]] });
        Row(1, new SysDrop { drop_list = [[71, 1]] });
        Row(2, new SysDrop { drop_list = [[72, 2]] });
        Row(9, new SysMonsterVo { goods_private = [1, 2], gold = [50] });
        Visit(Hall(2, 42));
        // Without a chosen adventure the result is null. This differs from the empty list of the
        // third case, where an adventure is set but gives nothing.
        Assert.Null(MapMode.Instance.GetCopyReward());
        GuildSecretAreaNewMode.Instance.ChallengeGuildAdventure = new() { arg = [9, variant] };
        MallMode.Instance.RepuNum = reputation;
        Assert.Equal(reward, string.Join(' ', MapMode.Instance.GetCopyReward()!.Select(pair => $"{pair.key}×{pair.val}")));
    }

    [Fact]
    public void A_flight_is_free_or_asks_for_its_price_and_ends_the_trip_that_it_replaces()
    {
        Server.Heard();
        MapControl.Instance.FlyToMap(10002, 40, 9, false, null);
        Until(() => Question != null, "the player is asked");
        // The question must come before the request, so nothing may have been sent for the flight
        // while the player has not answered.
        Assert.Empty(Asked("4/48"));
        ConfirmMgr.Instance.CloseAll();

        Server.Sends(Reply_4.write_4_49(1));
        // Two leftover stops stand for a trip under way. The flight must empty the list, or the
        // hero would set off again after landing.
        AutoRoad.intance.rolePaths.AddRange([10003, 10003]);
        MapControl.Instance.FlyToMap(10002, 40, 30, true, null);
        Until(() => Map.MapId == 10002 && Stands, "the player lands");
        // The landing is beside the wanted tile and not on it: with 40 asked for, tiles 38, 39, 41
        // and 42 pass, and 40 itself fails.
        Assert.InRange(Math.Abs(TileConstant.ToTile(Hero.Position.X) - 40), 1, 2);
        Assert.Empty(AutoRoad.intance.rolePaths);
    }

    [Theory]
    [InlineData(true, false, null)]
    [InlineData(true, true, "Join the hunt?")]
    [InlineData(false, false, "Join the hunt?")]
    public void What_a_click_has_asked_stays_behind_with_its_map_unless_it_holds_elsewhere(bool isClicked, bool isBound, string? left)
    {
        // The click must come before the question, since this order ties the question to the map.
        // Without a click, or with a condition given to While that still holds, the question
        // outlives the change.
        if (isClicked) UIEvents.Click(MainView.Instance.gameObject!);
        var question = ConfirmMgr.Instance.ShowOkCancelAlert("Join the hunt?", ConfirmCommands.OK_CANCEL, null);
        if (isBound) question.While(() => true);
        Until(() => Question != null, "the player is asked");
        // The question has to last two seconds on its own map first. Its later absence is then
        // owed to the change of map and not to time running out.
        Seconds(2);
        Assert.NotNull(Question);
        Visit(10002);
        Frames(2);
        Assert.Equal(left, Question);
    }

    [Fact]
    public void Of_two_wishes_to_fly_only_the_last_is_sent()
    {
        Server.Heard();
        // Both wishes are made without a frame between them, so the second replaces the first
        // before anything is sent. One 4/1 and a landing on 10002 prove it.
        MapControl.Instance.FlyToMap2(10003, 0, 0, false, false, null);
        MapControl.Instance.FlyToMap2(10002, 0, 0, false, false, null);
        Until(() => Map.MapId == 10002 && Stands, "the player lands");
        Assert.Single(Asked("4/1"));
    }

    [Fact]
    public void The_map_window_shows_all_names_apart_and_a_tap_on_one_leads_to_its_mark()
    {
        Until(() => !MyCamera.stopMove, "the jolt of the arrival is over");
        var window = Open<MapView>();
        Seconds(1);
        var picture = window.Node("curMap/mapList/mapElement");
        var plates = picture.AllBelow<UIWidget>().Where(widget => widget.Owner is { Name: "plate", ActiveInTree: true })
            .Select(plate => (At: picture.ToLocal(plate.Owner.Position), plate.width, plate.height)).ToList();
        Assert.Equal(Map.npcs.Count + Map.mapDataVo!.transfers.Length, plates.Count);
        Assert.All(plates, plate =>
        {
            // Positions are measured from the middle of the picture, so twice the distance plus
            // the width must fit the view. In a view 400 wide, a plate of 100 may stand at 150 at
            // most.
            Assert.True(MathF.Abs(plate.At.X) * 2 + plate.width <= picture.Get<UIPanel>()!.GetViewSize().X);
            // Each plate meets itself at distance 0, so a single match means that no other
            // overlaps it. Two plates 100 wide overlap at a distance of 80, as 160 is less than
            // 200, but only touch at 100.
            Assert.Single(plates, other => MathF.Abs(other.At.X - plate.At.X) * 2 < other.width + plate.width && MathF.Abs(other.At.Y - plate.At.Y) < plate.height);
        });

        var (smith, plateOfSmith) = (Map.npcs.Find(npc => npc.id == 1003)!, picture.Find("names/1003/plate")!);
        // The tap lands on the surface, which is moved under the name for that.
        picture.Find("interactive")!.Position = plateOfSmith.Position;
        window.Tap("curMap/mapList/mapElement/interactive");
        Until(() => Map.IsSameTile(Hero.Position.X, Hero.Position.Y, smith.x, smith.z), "the player stands with the smith");
    }

    [Fact]
    public void Effects_of_the_scenery_stand_in_their_layers_whatever_a_line_before_them_says()
    {
        Visit(Hall(4));
        // The name is read from the game's own content, so that it refers to an effect that can be
        // loaded.
        string effect = File.ReadLines(Path.Combine(GameData.RepoRoot, "content", "Scene", "1004_mes.txt")).First().Split(':')[0];
        // The first line holds a word where a number belongs and the second is too short. Neither
        // may stop the third, whose value 77 becomes the depth by which its node is found below.
        Map.LoadMesTextCallBack($"{effect}:1,two,3,0,0,0,1,1,1\n{effect}:1,2\n{effect}:1,2,77,0,0,0,1,1,1,9", Somewhere);
        Until(() => Map.CameraTransform!.Children.Any(node => node.LocalPosition.Z == 77), "the effect stands in the sky");
        Assert.True(Map.CameraTransform!.Children.Single(node => node.LocalPosition.Z == 77).AllBelow<ParticleSystem>().All(part => part.Owner.Layer == Layers.Default));
        SystemSettingMode.Instance.sysScreenSceneEffect = true;
        // Setting the field alone is not the whole step; the update with 24 follows it. The
        // effect's node then stays in the tree and is only switched off, which is why it can still
        // be found.
        SystemSettingMode.Instance.DataUpdate(24);
        Assert.False(Map.CameraTransform!.Children.Single(node => node.LocalPosition.Z == 77).Active);
    }
}
