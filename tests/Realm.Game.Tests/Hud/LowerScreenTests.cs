/*
 * Exercises the lower main screen in a running game world: locked functions, the automatic fight,
 * the stick, travel, the experience bar and the role window. A test begins with Stand, which
 * brings the player into the world and waits until the bottom panel can be used. It then writes to
 * the player, a data table or a singleton, lets game time pass with Seconds, Frames or Until, and
 * reads the result from the views. Since these objects are shared and some answers are cached, the
 * order matters: write the rule, clear the cache, then ask.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>The lower half of the main screen, and the windows that it opens.</summary>
public sealed class LowerScreenTests : WorldTest
{
    const int Function = 9001;

    /// <summary>
    /// OpenLevelLimitManager answers from the rows in this table, so a test sets up a limit by
    /// writing a row here and then dropping the cached answers.
    /// </summary>
    static readonly Dictionary<uint, object> rules = BaseDataMgr.instance.GetTable(nameof(SysGuideLimitVo));

    static UIHand Screen => Opened<MainView>();
    static MeDisplay Player => AppMap.Instance.me!;

    /// <summary>What was said since the last question.</summary>
    static string Said()
    {
        var said = Viewport.go.Children.Where(node => node.Active && node.Get<MessageView>() != null).ToArray();
        string text = string.Join('|', said.SelectMany(node => node.AllBelow<UILabel>()).Select(label => label.text).Where(text => text.Length > 0));
        // The text has been collected by now. The wait lets the messages disappear, so that the
        // next call does not return them again.
        Seconds(5);
        return text;
    }

    void Stand()
    {
        Arrive();
        // Its very first opening only loads it; at the login screen that has happened long before.
        Until(() => MainView.Instance.gameObject.Alive(), "the main screen is loaded");
        MainView.Instance.OpenView();
        // Being open is not enough, because the tests reach for children of this panel right after
        // Stand.
        Until(() => MainBottomView.Instance is { IsOpened: true, isInited: true }, "the main screen is there");
    }

    // ---- functions

    [Theory]
    [InlineData(99999, 2, 1, 50, "OpenLevelLimitManager_200", 99999)]
    [InlineData(0, 2, 1, 50, "OpenLevelLimitManager_300", 2)]
    [InlineData(0, 0, 1, 50, "OpenLevelLimitManager_400", 1)]
    [InlineData(0, 0, 0, 50, "OpenLevelLimitManager.levelLimit", 50)]
    public void A_closed_function_names_the_first_thing_that_is_missing(uint day, uint vip, int transfer, int level, string key, int value)
    {
        // The rows take away one obstacle at a time, which shows the order of the checks: day,
        // VIP, transfer, level. In the first row all four are unmet and the message still names
        // day 99999; in the last one just level 50 is left.
        Stand();
        Seconds(5);
        rules[Function] = new SysGuideLimitVo { ID = Function, day = day, vip = vip, transfer = transfer, lvl = level };
        // Answers are cached by function, so the new row would go unnoticed without this.
        OpenLevelLimitManager.ClearDicData();
        Assert.False(OpenLevelLimitManager.CheckOpenState(Function));
        // A check without isShowTips must stay silent; the same check with it names the obstacle.
        Assert.Equal("", Said());
        Assert.False(OpenLevelLimitManager.CheckOpenState(Function, isShowTips: true));
        Assert.Contains(StringUtils.Fill(LanguageManager.GetWord(key), value), Said());
    }

    [Fact]
    public void An_answer_holds_until_something_changes()
    {
        Stand();
        rules[Function] = new SysGuideLimitVo { ID = Function, lvl = 5 };
        OpenLevelLimitManager.ClearDicData();
        Me.Level = 4;
        Assert.False(OpenLevelLimitManager.CheckOpenState(Function));
        // True means that the level is too low: with lvl 5, level 4 gives true and level 5 gives
        // false.
        Assert.Equal((true, false), (OpenLevelLimitManager.checkLeveByGuideLimitID(Function, 4), OpenLevelLimitManager.checkLeveByGuideLimitID(Function, 5)));
        Me.Level = 5;
        // Level 5 meets the rule, but the refusal from level 4 is still cached. ClearCloseDic
        // drops it, and the next question is worked out afresh.
        Assert.False(OpenLevelLimitManager.CheckOpenState(Function));
        OpenLevelLimitManager.ClearCloseDic();
        Assert.True(OpenLevelLimitManager.CheckOpenState(Function));
        Me.Level = 4;
        // A granted answer is held as well, so falling back to level 4 does not lock the function.
        Assert.True(OpenLevelLimitManager.CheckOpenState(Function));
    }

    [Fact]
    public void A_higher_VIP_level_opens_at_once_and_an_unknown_quest_closes_nothing()
    {
        Stand();
        rules[Function] = new SysGuideLimitVo { ID = Function, vip = 2, taskid = 404 };
        OpenLevelLimitManager.ClearDicData();
        Assert.False(OpenLevelLimitManager.CheckOpenState(Function));
        // No cache is cleared by hand here: the change of the VIP level must itself discard the
        // refusal. Quest 404 in the same row must not stand in the way.
        Me.vip = 2;
        Assert.True(OpenLevelLimitManager.CheckOpenState(Function));
    }

    [Fact]
    public void Only_what_can_be_opened_has_a_button()
    {
        Stand();
        Seconds(2);
        var shown = MainBottomView.Instance.FindChild("container")!.Children.Where(node => node.Active && node.Get<Button>() != null).Select(node => node.Name);
        // Sorted by name, so the test depends on which buttons are shown and not on their order in
        // the container.
        Assert.Equal(["btn_beibao", "btn_daguai", "btn_friend", "btn_role"], shown.Order());
        // The settings are behind it from the start.
        Assert.True(Screen.Shows("right/btn_hide"));
    }

    [Fact]
    public void Escape_folds_the_menu_before_it_asks_to_leave()
    {
        Stand();
        Seconds(2);
        Screen.Tap("right/btn_hide");
        Assert.False(MainBottomRightView.Instance.IsHideIcon);
        // True means that the key was used up, here by folding the menu. The second call finds
        // nothing to fold and returns false.
        Assert.True(ViewManager.Escape());
        Assert.True(MainBottomRightView.Instance.IsHideIcon);
        Assert.False(ViewManager.Escape());
    }

    // ---- the automatic fight

    [Fact]
    public void Beginners_fight_by_themselves()
    {
        Stand();
        Seconds(5);
        Me.Level = 7;
        Screen.Tap("bottom/container/btn_daguai");
        Assert.False(BattleMode.Instance.IsHalfAutoSystem);
        // The refusal names the level that is needed, one above the 7 set here.
        Assert.Contains("8", Said());
        Me.Level = 8;
        Screen.Tap("bottom/container/btn_daguai");
        Assert.Equal((true, LanguageManager.GetWord("MainBottomView_600")), (BattleMode.Instance.IsHalfAutoSystem, Screen.Text("bottom/container/btn_daguai/Label")));
        Me.Level = 7;
        Screen.Tap("bottom/container/btn_daguai");
        Assert.False(BattleMode.Instance.IsHalfAutoSystem);
    }

    // ---- the stick

    [Fact]
    public void The_stick_comes_to_the_finger_steers_and_goes_home()
    {
        Stand();
        Seconds(1);
        var stick = MainBottomLeftView.Instance.FindChild("container")!;
        var (home, from) = (stick.LocalPosition, Player.Position.X);
        var seen = new HashSet<(bool Pointing, Vector3 Place)>();
        var frame = UIHand.Frame;
        // The stick is away from home just while the finger is down, so its state has to be
        // recorded during the drag. The wrapper runs the previous frame step first and then notes
        // what that frame shows; the finally block puts the static hook back for later tests.
        UIHand.Frame = () =>
        {
            frame();
            seen.Add((Screen.Shows("bottomleft/container/Joystick/hl"), stick.LocalPosition));
        };
        try { Screen.Drag("bottomleft/JoystickRange", new(70, 0), frames: 30); }
        finally { UIHand.Frame = frame; }
        Frames(2);
        // In at least one frame the highlight was on while the stick stood within one unit of its
        // parent's origin. Z is left out of the distance.
        Assert.Contains(seen, state => state.Pointing && new Vector2(state.Place.X, state.Place.Y).Length() < 1);
        Assert.True(Player.Position.X > from);
        Assert.Equal((home, false), (stick.LocalPosition, Screen.Shows("bottomleft/container/Joystick/hl")));
    }

    [Theory]
    [InlineData("bottomleft/JoystickRange")]
    [InlineData("bottomleft/container/Joystick/Button")]
    public void A_tap_on_the_stick_that_does_not_steer_reaches_the_world_behind(string part)
    {
        Stand();
        Seconds(1);
        Player.SetHalfAi(true);
        // Two of them on the ground end the automatic fight.
        Screen.Tap(part);
        Screen.Tap(part);
        Assert.False(Player.IsHalfAI);
    }

    // ---- the map

    [Fact]
    public void A_tap_on_the_map_sends_the_player_there_and_offers_to_fly()
    {
        Stand();
        Seconds(1);
        var map = Open<MapView>();
        Seconds(1);
        Assert.StartsWith(MapParser.Instance.GetMapName(MapParser.Instance.MapId), map.Text("curMap/panel/title"));
        var from = Player.Position;
        // The last part of the path is the id of the npc, the same 1003 that is looked up below to
        // check the arrival.
        map.Tap("curMap/list/sv_/tab_/1/grid_/1003");
        Seconds(0.5);
        Assert.True(Screen.Shows("bottom/container/autoRoad/fly"));
        Until(() => !AutoRoad.intance.isRoading, "the player has arrived", 1200);
        var smith = MapParser.Instance.npcs.Find(npc => npc.id == 1003)!;
        Assert.InRange(Math.Abs(Player.Position.X - smith.x), 0, 1.2f);
        // Without this the test would also pass for a player who stood beside the npc from the
        // beginning and did not move.
        Assert.NotEqual(from, Player.Position);
        Frames(4);
        Assert.False(Screen.Shows("bottom/container/autoRoad"));
    }

    [Fact]
    public void The_offer_to_fly_outlives_a_change_of_maps_without_its_quest()
    {
        Stand();
        var bar = MainBottomView.Instance;
        // Set by hand, so no real walk is needed. The row with the offer follows this flag and is
        // gone a few frames after it turns false.
        AutoRoad.intance.isRoading = true;
        bar.ShowAutoRoad(60010, 5, 6, true, null);
        Assert.False(Screen.Shows("bottom/container/autoRoad/fly"));
        bar.ShowAutoRoad(10003, 5, 6, true, null);
        Assert.True(Screen.Shows("bottom/container/autoRoad/fly"));
        AutoRoad.intance.isRoading = false;
        Frames(4);
        Assert.False(Screen.Shows("bottom/container/autoRoad"));
        AutoRoad.intance.isRoading = true;
        // The last offer was made for map 10003. Asking for it with 10002 leaves the row hidden,
        // and asking with 10003 brings it back.
        bar.ShowAutoRoadUseOld(10002);
        Assert.False(Screen.Shows("bottom/container/autoRoad"));
        bar.ShowAutoRoadUseOld(10003);
        Assert.True(Screen.Shows("bottom/container/autoRoad"));
    }

    // ---- experience

    [Fact]
    public void The_bar_fills_once_for_each_level_and_then_goes_on_with_what_waited()
    {
        Stand();
        (Me.exp, Me.expFull) = (50, 100);
        var bar = MainExp.Instance.FindInChild<UISlider>("bar")!;
        int ended = 0;
        MainExp.Instance.HoldFor(() => ended++);
        // The argument is the number of times the bar fills. The action given to HoldFor runs
        // after that, and the bar returns to the real share, 50 of 100.
        MainExp.Instance.UpdateSettlement(1);
        Until(() => ended == 1, "the bar is full", 200);
        Assert.Equal((0.5f, "50/100"), (bar.value, Screen.Text("exp/Label")));
        // A change of maps in between gives up the filling, not what waits for it.
        MainExp.Instance.HoldFor(() => ended++);
        MainExp.Instance.UpdateSettlement(3);
        // No time passes after the three fillings are ordered, so the waiting action has to run
        // inside this call. The count therefore goes from 1 to 2 at once.
        MainExp.Instance.UpdateAlwaysEffect();
        Assert.Equal((2, MainExp.UpdateType.None), (ended, MainExp.Instance.curType));
    }

    [Theory]
    [InlineData(100, 0)]
    [InlineData(101, 1)]
    [InlineData(301, 2)]
    [InlineData(5000, 2)]
    public void A_gain_is_counted_flies_into_the_bar_and_fills_it(int gain, int levels)
    {
        // Level 10 needs 1000 and the player holds 900, so a gain of 100 just reaches the mark and
        // counts no level, while 101 passes it. Level 11 needs 200 more, so 301 passes that too.
        // The table ends there, and 5000 still gives 2.
        Stand();
        var steps = BaseDataMgr.instance.GetTable(nameof(SysRoleGrowUp));
        var real = steps.ToArray();
        steps.Clear();
        (steps[10], steps[11]) = (new SysRoleGrowUp { level = 10, exp_level = 1000 }, new SysRoleGrowUp { level = 11, exp_level = 200 });
        (Me.exp, Me.expFull) = (30, 100);
        int ended = 0;
        addExpView.Instance.OpenView((ulong)gain, 900, 10, () => ended++, true);
        // The levels are counted during OpenView, so the real rows can return at once. This also
        // keeps a failing assertion below from leaving the shortened table behind.
        foreach (var (level, row) in real) steps[level] = row;
        var window = Opened<addExpView>();
        Assert.Equal(levels > 0, window.Shows("view/lvlUp"));
        if (levels > 0) Assert.Equal($"+{levels}", window.Text("view/lvlUp/lvl"));
        Seconds(2);
        // By now the counter has reached the full gain, but the action has not run: it waits for
        // the bar.
        Assert.Equal((StringUtils.Fill(LanguageManager.GetWord("addExpView.Gain"), $"{gain:N0}"), 0), (window.Text("view/addExp"), ended));
        Until(() => ended == 1, "the bar is full", 400);
        Assert.Equal((0.3f, false), (MainExp.Instance.FindInChild<UISlider>("bar")!.value, addExpView.Instance.IsOpened));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(ChangeJobTaskModel.Purifying)]
    public void The_reward_of_a_quest_holds_the_bar_until_its_light_has_landed_also_far_below_the_seal(byte phase)
    {
        Stand();
        ChangeJobTaskModel.Instance.CurPhase = phase;
        Seconds(2);
        var bar = MainExp.Instance.FindInChild<UISlider>("bar")!;
        // The cost of one level plus 20. Starting from an empty bar, the player ends one level
        // higher with 20 left, which the last assertion reads.
        var (held, level, gain) = (Me.exp, Me.Level, Me.expFull + 20);
        int ended = 0;
        // The window has to open before the server grants the experience, so that the bar is
        // already held when the new values arrive.
        addExpView.Instance.OpenView(gain, held, level, () => ended++, false);
        Server.World.Console.Run($"exp {gain}");
        Seconds(1.3);
        // The player's level has risen, yet the bar still stands at 0 and the action has not run.
        Assert.Equal((level + 1, 0f, 0), (Me.Level, bar.value, ended));
        Until(() => bar.value > 0.9f, "the bar runs to its end");
        Until(() => ended == 1, "it has filled again");
        Assert.Equal(((float)Me.exp / Me.expFull, $"20/{Me.expFull}"), (bar.value, Screen.Text("exp/Label")));
    }

    [Fact]
    public void A_bar_that_was_stopped_while_it_filled_shows_the_truth_again()
    {
        Stand();
        (Me.exp, Me.expFull) = (50, 100);
        Seconds(2);
        MainExp.Instance.UpdateSettlement(2);
        Seconds(0.4);
        // Stops the bar in the middle of a filling. It must then find its way back to 50 of 100
        // without another change of experience.
        MainExp.Instance.EndSettlement();
        Seconds(1.2);
        Assert.Equal(0.5f, MainExp.Instance.FindInChild<UISlider>("bar")!.value);
    }

    [Fact]
    public void What_waits_for_a_gain_goes_on_when_its_window_is_closed_or_the_next_gain_comes()
    {
        Stand();
        string ended = "";
        addExpView.Instance.OpenView(5, 0, 1, () => ended += "a", true);
        // The second gain replaces the first, whose action runs within this call. Closing the
        // window then runs the second, so neither is lost or run twice.
        addExpView.Instance.OpenView(5, 0, 1, () => ended += "b", false);
        Assert.Equal("a", ended);
        Seconds(0.3);
        addExpView.Instance.CloseView();
        Assert.Equal(("ab", MainExp.UpdateType.None), (ended, MainExp.Instance.curType));
    }

    // ---- the player's own window

    [Fact]
    public void The_role_window_follows_the_player()
    {
        Stand();
        var role = Open<RoleView>();
        Seconds(1);
        const string bars = "Property/right/baseAttr/barAttr/grid/";
        Assert.Equal((Me.Name, $"{Me.CurHp}/{Me.Hp}"), (role.Text("Property/left/name/name"), role.Text(bars + "1/1")));
        (Me.exp, Me.expFull) = (120, 100);
        Seconds(0.2);
        Assert.Equal("120/100", role.Text(bars + "exp/exp"));
        (Me.AttMin, Me.AttMax) = (7, 9);
        // The experience line caught up by itself after a short wait, whereas the attack values
        // are read again on this call.
        RoleMode.Instance.UpdateAttr();
        Assert.Equal("7 - 9", role.Text("Property/right/baseAttr/briefAttr/grid/row1/35/35"));
        role.Tap("Property/right/function/right");
        Assert.Equal((false, true), (role.Shows("Property/right/baseAttr"), role.Shows("Property/right/detailedAttr")));
    }
}
