/*
 * Tests the helpers of GameUtils: texts, screen offsets, button effects, flying rewards, sources
 * of goods and the motions of stories. Managers that would load, open or travel are replaced
 * through Pretence, whose lists record the arguments of each call. Motions get the test object
 * itself as their listener, and its MoveEnd methods write to the list calls. Nothing moves by
 * itself: time passes only through Platform.Frame, so a test starts a motion, runs frames and then
 * looks at positions and reports.
 */
using Realm.Game.Ui.Helpers;

namespace Realm.Game.Tests.Common.Util;

public sealed class GameUtilsTests : IMoveAction, INormalMoveAction, IDisposable
{
    /// <summary>
    /// One entry for each end that a motion reports, so its count also shows a report that came
    /// twice or not at all.
    /// </summary>
    readonly List<string> calls = [];
    readonly Pretence pretence = new();

    public GameUtilsTests() => GameData.Reset();

    public void Dispose()
    {
        // Coroutines live in a static manager; a motion left over would go on in the frames of the
        // next test.
        CoroutineManager.StopAllCoroutine();
        pretence.Dispose();
    }

    // ---- texts

    public static TheoryData<string?, string?> Texts => new()
    {
        { GameUtils.ToString(new object[] { 1, new Dictionary<string, int> { ["a"] = 2 } }), "(1,{a:2})" },
        { GameUtils.ToString(new List<int>()), ")" },
        { GameUtils.ToString(new object?[] { null, 1.5f, new Vector3(1, 2.5f, 0) }), "(null,1.5,(1,2.5,0))" },
        { GameUtils.GetFileName("a/b/c.d.png"), "c.d" },
        { GameUtils.GetFileName("c.png"), null },
        { GameUtils.GetFileName("a.b/c"), null },
        { string.Join('|', GameUtils.GetLineString("one\r\n\r\ntwo\n")), "one|two" },
        { string.Join('|', GameUtils.ParseRange("1-2,3-4")!), "1|2|3|4" },
        { $"{GameUtils.GetSpeakTime(50)} {GameUtils.GetSpeakTime(51)} {GameUtils.GetSpeakTime(56)}", "5 6 7" },
        { $"{GameUtils.GetRideActionType(3, 2)} {GameUtils.GetRideActionType(4, 1)} {GameUtils.GetRideActionType(6, 1)}", "3 3 0" },
        { string.Join(',', Enumerable.Range(1, 11).OrderBy(GameUtils.GetEquipSortIdByPos)), "1,2,3,10,4,6,5,8,7,9,11" },
        { GameUtils.GetMD5FromString("abc"), "900150983cd24fb0d6963f7d28e17f72" },
    };

    /// <summary>
    /// The helpers run while the table is built, before the constructor resets the game data. A
    /// helper that depends on that reset needs a test of its own.
    /// </summary>
    [Theory, MemberData(nameof(Texts))]
    public void Small_helpers(string? result, string? expected) => Assert.Equal(expected, result);

    [Fact]
    public void Rewards_read_as_a_line()
    {
        // The blank belongs to the name: this item is written as amount and name, "500" and "
        // pearls", while the rope is written as its name with "×3".
        GameData.Add(900007, new SysItemVo { id = 900007, name = " pearls" });
        GameData.Add(5, new SysItemVo { id = 5, name = "Rope" });
        Assert.Equal("500 pearls,Rope ×3", GameUtils.RewardToString([new() { key = 900007, val = 500 }, new() { key = 5, val = 3 }]));
        // Ids 900001 and 900043 count as money, 3 + 4 = 7; the nine pieces of item 5 are left out.
        Assert.Equal(7, GameUtils.GetMoney([new() { id = 900001, count = 3 }, new() { id = 5, count = 9 }, new() { id = 900043, count = 4 }]));
        // The two ids are neighbours, so this pins the exact border between servers.
        Assert.True(GameUtils.IsSameServer(29_999_999) && !GameUtils.IsSameServer(30_000_000));
    }

    // ---- screen

    [Fact]
    public void The_main_screen_keeps_clear_of_a_cut_out_on_either_side()
    {
        var main = new SceneObject("main");
        var skills = new SceneObject("skillbtns", main);
        // GameUtils looks for the anchors below the main view's object, which is this bare node
        // here.
        pretence.Replace<BaseView<MainView>>("get_gameObject", main);
        // Each anchor starts at 7, so that the expected numbers show whether an offset was added
        // to the old value or put in its place.
        UIAnchor At(SceneObject node, AnchorSide side) => node.Add(new UIAnchor { side = side, unitOffset = new(7, 1) });
        UIAnchor[] anchors = [At(new("left", main), AnchorSide.Left), At(new("right", main), AnchorSide.Right), At(skills, AnchorSide.BottomRight), At(new("top", main), AnchorSide.Top)];
        var stored = GameData.Add(1, new SysPhoneAdaptor { phone_mode = "", bord = 10, skill = 20 });
        stored.SetExData("rightMin", "40");

        GameUtils.InitScreenAdaptationData("30_80");
        // With the cut-out on the left, the left anchor moves in by 80 to 7 + 80 = 87. The right
        // one and the skills keep the smaller distance rightMin: 7 - 40 = -33.
        GameUtils.ListenScreenDir();
        Assert.Equal([87, -33, -33, 7], anchors.Select(anchor => anchor.unitOffset.X));
        // Now the cut-out is on the right: 7 - 80 = -73, and the skills move 20 further to -93.
        // The left anchor returns to 7, so each turn counts from the first offsets and not from
        // the last ones.
        GameUtils.screenOrientation = 4;
        GameUtils.ListenScreenDir();
        Assert.Equal([7, -73, -93, 7], anchors.Select(anchor => anchor.unitOffset.X));
        // The 80 of the device must not be written into the shared table row.
        Assert.Equal(10, stored.bord);
    }

    [Fact]
    public void A_background_covers_a_wider_screen()
    {
        ((Realm.Engine.Devices.NoWindow)Platform.Window).Width = 1755;      // 2340 × 1080
        var background = new SceneObject("background");
        GameUtils.AdaptGameObject(background);
        Assert.Equal(1.239f, background.LocalScale.X, 3);
    }

    // ---- effects

    [Fact]
    public void A_highlight_that_was_called_off_while_it_loaded_stays_dark()
    {
        // The replaced method loads nothing and only records its arguments. Arrives later passes
        // an effect to the callback of that request, so the test decides when loading ends.
        var loading = pretence.Replace<EffectMgr>(nameof(EffectMgr.CreateUIEffect));
        void Arrives(int load, SceneObject effect) => loading[load].OfType<EffectCreateCallback>().Single()(effect);
        var button = new SceneObject("button").Add<UIButton>();
        (button.Owner.Add<UISprite>().width, button.Owner.Get<UISprite>()!.height) = (340, 46);
        GameUtils.SetBtnEffectVisible2(button, false);
        Assert.Empty(loading);
        // On, on and off make a single request, and the last wish counts once the effect arrives:
        // it is attached but stays dark.
        GameUtils.SetBtnEffectVisible2(button, true);
        GameUtils.SetBtnEffectVisible2(button, true);
        GameUtils.SetBtnEffectVisible2(button, false);
        Assert.Equal("100180", Assert.Single(loading)[1]);
        Arrives(0, new SceneObject("loaded"));
        var effect = button.Owner.Find("btn_effect")!;
        Assert.Equal((false, new Vector3(2, 1, 0)), (effect.Active, effect.LocalScale));
        // The effect is there already, so it is only switched on; no second request goes out.
        GameUtils.SetBtnEffectVisible2(button, true);
        Assert.True(effect.Active);
        Assert.Single(loading);

        var late = new SceneObject("late");
        // The button is destroyed before its effect arrives. The effect then has no owner and must
        // be destroyed too, or it would stay in the scene.
        GameUtils.SetBtnEffectVisible4(new SceneObject("gone").Add<UIButton>(), true);
        Platform.Scene.Find("gone")!.Destroy();
        Arrives(1, late);
        Assert.False(late.Alive());
    }

    // ---- rewards

    [Fact]
    public void Rewards_fly_one_after_another_and_a_new_batch_is_not_hidden_by_the_old()
    {
        var container = MainView.Instance.RewardItems = new SceneObject("rewards");
        MainView.Instance.RewardItemsMode = new SceneObject("icon");
        MainView.Instance.RewardItemsMode.Add<UISprite>();
        List<PKeyValue> Rewards(int count) => [.. Enumerable.Range(1, count).Select(id => new PKeyValue { key = (uint)id, val = 1 })];

        GameUtils.RewardItemMoveToTarget(Rewards(3), new(100, 0, 0), null, default, 1);
        var icons = container.Children;
        Assert.Equal(3, icons.Count);
        for (int i = 0; i < 30; i++)
            Platform.Frame();
        // The icons start one after another and fly towards negative x, so after 30 frames the
        // first has come furthest and the last is nearest to zero.
        Assert.True(icons[0].LocalPosition.X < icons[1].LocalPosition.X && icons[1].LocalPosition.X < icons[2].LocalPosition.X && icons[2].LocalPosition.X < 0);

        // The new batch of one takes over the first icon of the old batch and hides the other two.
        GameUtils.RewardItemMoveToTarget(Rewards(1), new(100, 0, 0), null, default, 1);
        Assert.Equal([true, false, false], icons.Select(icon => icon.Active));
        // By now 50 frames have passed since the old batch began, and its end must not hide the
        // container under the new one. After 15 more frames the new batch is through and hides it.
        for (int i = 0; i < 20; i++)
            Platform.Frame();
        Assert.True(container.Active);
        for (int i = 0; i < 15; i++)
            Platform.Frame();
        Assert.False(container.Active);
        Assert.Empty(GameUtils.ItemsMoveToTarget);
    }

    [Fact]
    public void A_way_to_get_something_leads_to_its_map_or_window()
    {
        GameData.Add(8, new SysGuideLimitVo { type = 2, jump_id = 3 });
        // Four entries give three sources. A third number is kept as OtherId only if it is the
        // last: [9,1,6] gives 6, while [9,1,2,3] gives 0.
        GameData.Add(5, new SysGuideProduct { guide_to = "[[9],[9,1],[9,1,6],[9,1,2,3]]" });
        var sources = GameUtils.GetGoodsData(5);
        Assert.Equal([0, 6, 0], sources.Select(source => source.OtherId));
        var maps = pretence.Replace<MapMode>(nameof(MapMode.changeScene), true);
        var panels = pretence.Replace<CommonMode>(nameof(CommonMode.OpenPanel));
        var bag = pretence.Replace<GoodsView>(nameof(GoodsView.OpenViewWithParam));
        var said = pretence.Replace(typeof(MessageManager), nameof(MessageManager.Show));
        // The second argument is the item that is asked for; it is handed on to the window unless
        // the source brings an OtherId.
        static bool Leads(int id) => GameUtils.PopSourceItem(new(5, id, 1), 5);

        // In turn: row 8 leads to map 3, 451 opens the bag's page for destroying, 10000 leads
        // nowhere, and the source with OtherId 6 opens window 9 for 6 instead of 5.
        Assert.Equal([true, true, false, true], [Leads(8), Leads(451), Leads(10000), GameUtils.PopSourceItem(sources[1], 5)]);
        // Being in the list is not enough: activity 7 leads nowhere, activity 400 opens its
        // window.
        ExperienceMode.Instance.activityList = [new() { id = 7, actId = 7 }, new() { id = 400, actId = 400 }];
        Assert.Equal([false, true], [Leads(7), Leads(400)]);
        // The instance is shared, so the list is emptied before the assertions can end the test.
        ExperienceMode.Instance.activityList = [];
        Assert.Equal([3u, GoodsView.BagSubPageType.Destroy, 2], [Assert.Single(maps)[1], Assert.Single(bag)[1], said.Count]);
        Assert.Equal(["9 for 6", "400 for 5"], panels.Select(call => $"{call[1]} for {call[2]}"));
    }

    // ---- motions of stories

    readonly FakeDisplay actor = new(new PlayerVo());
    void IMoveAction.MoveEnd() => calls.Add("end");
    /// <summary>
    /// Notes the speed that is reported along with the end, with two decimals and independent of
    /// the machine's culture.
    /// </summary>
    void INormalMoveAction.MoveEnd(float vx, float vy) => calls.Add(FormattableString.Invariant($"end {vx:0.##} {vy:0.##}"));

    /// <summary>
    /// Thirty frames make a second. Rounding keeps an inexact product such as 2.1 × 30 from adding
    /// a frame.
    /// </summary>
    static void Run(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 30); i++)
            Platform.Frame();
    }

    [Fact]
    public void Falls_and_straight_moves_end_at_their_goal_and_say_so_once()
    {
        actor.Position = new(3, 9, 0);
        // No acceleration, a goal above the actor and a goal at its own height: each gives a
        // duration of 0 and no report, as the count of 1 further down shows.
        Assert.Equal([0, 0, 0], new[] { GameUtils.Drop(0, 0, actor, this), GameUtils.Drop(1, 10, actor, this), GameUtils.Drop(1, 9, actor, this) });
        // The way is acceleration × time², without a half: 9 = 1 · 3² gives three seconds, and
        // after one second the height is 9 - 1 = 8.
        Assert.Equal(3, GameUtils.Drop(1, 0, actor, this), 3);
        Run(1);
        Assert.Equal(8, actor.Position.Y, 2);
        Run(2.1f);
        Assert.Equal((new Vector3(3, 0, 0), 1), (actor.Position, calls.Count));

        // Neither speed nor acceleration; already at the goal; and a braked move that comes to a
        // stop too early: 1·t - t² never exceeds 0.25, but the goal is 10 away.
        Assert.Equal([0, 0, 0], new[] { GameUtils.MoveLine(0, 9, 9, actor, 0, this), GameUtils.MoveLine(0, 3, 0, actor, 1, this), GameUtils.MoveLine(-1, 13, 0, actor, 1, this) });
        Assert.Equal(2, GameUtils.MoveLine(1, 13, 0, actor, 3, this), 3);        // 3·2 + 2²
        // After one second: 3 + 3·1 + 1² = 7.
        Run(1);
        Assert.Equal(7, actor.Position.X, 2);
        Run(1.1f);
        Assert.Equal((new Vector3(13, 0, 0), 2), (actor.Position, calls.Count));
    }

    /// <summary>
    /// Each throw lasts two seconds. The first keeps its speed and covers 4 · 2 = 8. The second
    /// covers 10·1 - 3·1² = 7 while it brakes and 4 · 1 in the second that remains, 11 together.
    /// The reported speed is vx + 2·f in both rows: 4 - 6 = -2 and 10 - 6 = 4.
    /// </summary>
    [Theory]
    [InlineData(4, -3, 8, "end -2 0")]              // no faster than the slowest throw: not braked
    [InlineData(10, -3, 11, "end 4 0")]             // brakes for one second to that speed
    public void A_throw_is_braked_to_a_slowest_speed(float vx, float f, float way, string end)
    {
        GameUtils.MoveNormal(0, f, vx, 0, 2, actor, this, false, [5]);
        Run(2.1f);
        Assert.Equal(way, actor.Position.X, 2);
        Assert.Equal([end], calls);
    }

    [Fact]
    public void A_throw_that_is_cut_short_ends_all_the_same()
    {
        GameUtils.MoveNormal(-1, 0, 1, 0, 9, actor, this, false, null);
        Run(1);
        // An actor that is no longer in use ends its throw after one of the nine seconds, at x =
        // 1.
        actor.IsUsing = false;
        Run(1);
        actor.IsUsing = true;
        GameUtils.MoveNormal(-1, 0, 1, 0, 9, actor, this, false, [0.5f, 0]);     // time stands still from there on
        Run(2);
        // The second throw begins at 1 and gets half a second further before time stops for it.
        Assert.Equal(0.5f, actor.Position.X - 1, 1);
        CoroutineManager.StopAllCoroutine();
        // Both throws have reported their end, though neither flew its nine seconds.
        Assert.Equal(2, calls.Count);
    }
}
