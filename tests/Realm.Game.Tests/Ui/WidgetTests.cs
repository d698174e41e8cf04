/*
 * Opens whole windows and works them through UIHand as a player would, by tapping, dragging and
 * pressing keys, then reads back positions, texts and callbacks. Many cases start from the sample
 * window and pick one part of it by name. Movement needs time, so the tests run the clock with
 * Seconds, Stage.Settle or Stage.Frames between an action and its check. Views are reached through
 * a static Instance, so what one opening leaves behind can be seen by the next.
 */
using Realm.Engine.Devices;
using Realm.Game.Common.Motion;
using Realm.Game.Ui.Widgets.Sample;

namespace Realm.Game.Tests.Ui;

public sealed class WidgetTests : CaseTest
{
    /// <summary>
    /// Width of one page in local units; it turns a drag given in pages into a distance and gives
    /// the simple pager's expected offset.
    /// </summary>
    const float Page = 268;
    /// <summary>
    /// Frames that a drag lasts. The same distance counts as a slow pull over 60 frames and as a
    /// flick over 2.
    /// </summary>
    const int Slowly = 60, Flick = 2;

    UIHand Sample() => Show("SampleWidgetsView");
    /// <summary>
    /// Key 11 types a zero: 1, 10, 100, and then 1000 is held at 999, where a further 5 changes
    /// nothing. The text is not read as a number, so "07" keeps its zero. The first digit replaces
    /// the opening "25"; key 10 goes back to 1, which the next digit replaces too. Key 12 reports
    /// the current text again and closes the pad.
    /// </summary>
    [Theory]
    [InlineData("1 11 11 11 5", "1 10 100 999 999")]
    [InlineData("11 7", "0 07")]
    [InlineData("12", "25")]
    [InlineData("4 10 3 12", "4 1 3 3")]
    public void The_pad_reports_what_is_typed(string keys, string reported)
    {
        var pad = Show("KeyBoardView");
        List<string> told = [];
        KeyBoardView.Instance.OpenView("25", null, default, told.Add);
        foreach (string key in keys.Split(' ')) pad.Tap($"items/{key}/bg");
        Assert.Equal((reported, !keys.EndsWith("12")), (string.Join(' ', told), KeyBoardView.Instance.IsOpened));
    }

    /// <summary>
    /// The window must survive the Escape that closes the pad, but not the other way round: the pad
    /// has to go whether its window is only closed or destroyed as well.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Escape_closes_only_the_pad_and_the_pad_goes_with_its_window(bool destroyed)
    {
        Show("KeyBoardView", "beside").Press(Key.Escape);
        var window = new UIHand(SampleWidgetsView.Instance.gameObject!);
        Assert.Equal((false, "42"), (KeyBoardView.Instance.IsOpened, window.Text("count/field/label")));
        window.Tap("count/field");
        Stage.Settle();
        SampleWidgetsView.Instance.CloseView();
        if (destroyed) window.Window.Destroy();
        Stage.Settle();
        Assert.False(KeyBoardView.Instance.IsOpened);
        Assert.Empty(ViewManager.OpenViews.OfType<KeyBoardView>());
    }

    /// <summary>
    /// A slow pull turns the page only past the halfway mark: 0.4 springs back and 0.6 turns. A
    /// flick turns it after as little as 0.15. The ends join, so going back from page 0 leads to 2
    /// and on from 2 to 0.
    /// </summary>
    [Theory]
    [InlineData(1, -0.4f, Slowly, 1)]
    [InlineData(1, -0.6f, Slowly, 2)]
    [InlineData(1, 0.15f, Flick, 0)]
    [InlineData(0, 0.3f, Slowly, 0)]
    [InlineData(0, 0.3f, Flick, 2)]
    [InlineData(2, -0.3f, Flick, 0)]
    public void The_endless_strip_settles_on_a_page_and_chooses_its_button(int from, float pages, int frames, int to)
    {
        var window = Sample()["endless"];
        var strip = window.Node("view/strip").Get<UIPageController>()!;
        strip.SimulatorOnClickTurnPageImmediately(from);
        List<int> stops = [];
        // Subscribed after the jump to the starting page, since only the stop that follows the
        // drag should be recorded.
        strip.OnTurnStop += stops.Add;
        Seconds(0.1f);
        window.Drag($"view/strip/{from + 1}", new(pages * Page, 0), frames);
        Seconds(2);
        Assert.Equal([to], stops);
        var shown = Assert.Single(strip.pages!, page => page.Active);
        // The strip may rest at any offset after wrapping round. What counts is that page and
        // strip positions cancel out, which leaves the shown page centred.
        Assert.Equal(($"{to + 1}", 0), (shown.Name, shown.LocalPosition.X + strip.Owner.LocalPosition.X));
        Assert.True(window.Shows($"btn{to + 1}/on"));
    }

    [Fact]
    public void The_simple_pager_remembers_only_the_players_turns_and_may_lock_the_other_pages()
    {
        var view = Sample()["simple/view"];
        var pager = view.Window.Get<UIDragPageController>()!;
        pager.disableColliderInChildren = true;
        view.Scroll("strip/1", -1);
        Seconds(2);
        Assert.Equal((1, -Page), (pager.lastPage, pager.target!.LocalPosition.X));
        // Only the page in view keeps its collider, so the neighbouring page cannot be touched.
        Assert.Equal([false, true], pager.pages.Select(page => page.Get<UICollider>()!.Enabled));
        // A turn made by code moves the strip back to 0 but leaves lastPage at 1. Page 7 does not
        // exist among the two and is ignored.
        pager.turnToPage(0);
        pager.turnToPage(7);
        Seconds(2);
        Assert.Equal((1, 0), (pager.lastPage, pager.target.LocalPosition.X));
    }

    /// <summary>
    /// The drag type drops movement along the other axis. Without paging, a pull of 130 is held at
    /// the bound of 106. With three pages, a pull of 240 settles on the page stop at 160.
    /// </summary>
    [Theory]
    [InlineData(DragType.Both, false, 60, -50, 60, -50)]
    [InlineData(DragType.Vertical, false, 60, -50, 0, -50)]
    [InlineData(DragType.Both, false, 130, 0, 106, 0)]
    [InlineData(DragType.Horizontal, true, 240, 30, 160, 0)]
    public void A_drag_panel_stays_inside_its_bounds_or_glides_to_a_page(DragType type, bool paged, int x, int y, int endX, int endY)
    {
        var map = Sample()["map/view"];
        var drag = map.Window.Get<DragPanel>()!;
        (drag.dragType, drag.scrollByPage, drag.pages) = (type, paged, 3);
        var start = map.Window.LocalPosition;
        map.Drag("", new(x, y));
        Seconds(2);
        var way = (map.Window.LocalPosition - start).AsVector2();
        Assert.Equal(new(endX, endY), Vector2.Round(way));
        // The clip offset has to move against the panel by the same amount; otherwise the visible
        // window would slide along with the content.
        Assert.Equal(new(endX, endY), Vector2.Round(-map.Window.Get<UIPanel>()!.clipOffset));
    }

    [Fact]
    public void Tabs_and_radio_buttons_keep_one_chosen()
    {
        var card = Sample()["tabs"];
        var boxes = card.Node("pace").AllBelow<UICheckboxX>();
        List<string> told = [];
        // UICheckboxX.current names the box that is reporting, and is read while the callback
        // runs.
        foreach (var box in boxes) box.OnActivate += state => told.Add($"{UICheckboxX.current!.Owner.Name} {state}");
        card.Tap("pace/fast");
        // Tapping the chosen radio button again must be silent, so only the first tap shows in
        // told, the old choice going off before the new one comes on. The lone "remind" box does
        // switch off when tapped.
        card.Tap("pace/fast");
        card.Tap("remind");
        Assert.Equal(["slow False", "fast True"], told);
        Assert.False(card.Node("remind").Get<UICheckboxX>()!.isChecked);

        card.Tap("tab3");
        // There is no tab 5, so the call must leave the third page showing.
        card.Window.Get<UITabController>()!.switchTab(5);
        Assert.Equal((false, false, true), (card.Shows("page1"), card.Shows("page2"), card.Shows("page3")));
    }

    [Fact]
    public void Dots_follow_the_centred_page_and_an_even_row_stands_off_centre()
    {
        var dots = Show("SampleWidgetsView", "used").Node("dotted/dots").Get<PageIndex>()!;
        IEnumerable<float> Places() => dots.Owner.AllBelow<UISprite>().Select(dot => dot.Owner.LocalPosition.X);
        Assert.Equal((2, 4), (dots.current, dots.total));
        // Dots stand 36 apart. Four of them centred would start at -54, but an even row is moved 7
        // to the left and starts at -61. The odd row below is centred on 0.
        Assert.Equal([-61, -25, 11, 47], Places());
        dots.InitPage(3, 3);
        // Page 3 of 3 is the last, so turning right stays there.
        dots.TurnRight();
        Assert.Equal([-36, 0, 36], Places());
        Assert.Equal(3, dots.current);
    }

    /// <summary>
    /// The bar starts at 0.6 and duration is the time for a full length. Reaching 0.3 by way of
    /// full covers 0.4 + 0.3, so 0.7 seconds, and three fills still pass full only once. A rise of
    /// 0.2 is stretched to the least time of 2. A lower or equal target without fills ends at once,
    /// whatever the least time.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0, 0, 0, 0, 0)]
    [InlineData(0.3f, 3, 1, 0, 0.7f, 1)]
    [InlineData(0.8f, 0, 1, 2, 2, 0)]
    [InlineData(0.2f, 0, 1, 2, 0, 0)]
    [InlineData(0.6f, 0, 1, 2, 0, 0)]
    public void A_bar_takes_its_time_and_passes_full_once(float to, int fills, float duration, float least, float seconds, int fulls)
    {
        var bar = new SceneObject("bar").Add(new UISprite { fillAmount = 0.6f }).Owner.Add<SliderMove>();
        double start = Platform.Clocks.Real;
        List<float> full = [];
        List<double> ends = [];
        // The value is read inside the callback, so the bar must stand at exactly 1 when it
        // reports being full.
        bar.SetSlider(to, fills, duration, null, () => ends.Add(Platform.Clocks.Real - start), () => full.Add(bar.CurValue), least);
        Seconds(3);
        Assert.Equal(seconds, Assert.Single(ends), 0.04);
        Assert.Equal(Enumerable.Repeat(1f, fulls), full);
        Assert.Equal(to, bar.CurValue);
    }

    [Fact]
    public void The_spark_of_a_marked_button_runs_clockwise_along_its_border()
    {
        var spark = Sample().Node("growth/btn_train/btn_effect");
        List<Vector2> corners = [];
        for (int frame = 0; frame < 6 * Clocks.FramesPerSecond; frame++)
        {
            Stage.Frames(1);
            // A corner is noted only when a frame lands exactly on it. Six seconds of frames have
            // to cover a whole round from any starting point, as the check skips ahead to the top
            // right corner.
            if (spark.LocalPosition.AsVector2() is { X: 76 or -76, Y: 25 or -25 } corner) corners.Add(corner);
        }
        Assert.Equal([new(76, 25), new(76, -25), new(-76, -25), new(-76, 25)], corners.SkipWhile(at => at != new Vector2(76, 25)).Take(4));
    }

    [Fact]
    public void Heads_share_one_reading_of_a_picture_until_the_last_lets_go()
    {
        var heads = Sample().Node("heads").AllBelow<HeadSpriteIcon>()[..3];
        string path = RoleMode.GetAvatarImageFilePath("7");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg=="));
        void Wear(int head, ulong role) => heads[head].SetInfo(role, 1, 0, "photo", sex: 1);
        // Announces that role 7's picture has arrived, gives the heads half a second to react and
        // returns what each one shows.
        Picture?[] Downloaded()
        {
            RoleMode.Instance.DataUpdateWithParam(RoleMode.UPDATE_AVATAR_IMAGE, "7");
            Seconds(0.5f);
            return [.. heads.Select(head => head.Get<UITexture>()!.mainTexture)];
        }
        Wear(0, 7);
        Wear(1, 7);
        Wear(2, 8);
        Seconds(1);

        var picture = Downloaded()[0];
        Assert.NotNull(picture);
        Assert.Equal([picture, picture, null], Downloaded());
        Wear(0, 8);
        Wear(2, 7);
        // With the file gone, head 2 can get the picture only from the reading that head 1 still
        // holds.
        File.Delete(path);
        Assert.Equal([null, picture, picture], Downloaded());
        // Setting the info again lets go of the picture first. Once both holders have done so
        // nothing keeps it, and the deleted file cannot be read again.
        Wear(1, 7);
        Wear(2, 7);
        Assert.Equal([null, null, null], Downloaded());
    }

    [Fact]
    public void Matching_keeps_its_last_text_leaves_cancelling_to_its_opener_and_ends_with_the_map()
    {
        var window = Show("MatchingView");
        int cancelled = 0;
        MatchingView.Instance.OpenView(() => cancelled++);
        MatchingView.content = "Waiting";
        // Escape only runs the opener's callback; the view stays open until something else closes
        // it, here the change of map.
        window.Press(Key.Escape);
        Assert.Equal((1, true), (cancelled, MatchingView.Instance.IsOpened));
        MapMode.Instance.DataUpdate(MapMode.CHANGE_MAP);
        Assert.False(window.Window.Alive());

        MatchingView.Instance.OpenView();
        Stage.Settle();
        SortedSet<string> seen = [];
        // Twenty looks a quarter of a second apart cover five seconds. The sorted set drops
        // repeats, so this checks which texts appear, not their order in time.
        for (int look = 0; look < 20; look++, Seconds(0.25f)) seen.Add(MatchingView.Instance.FindInChild<UILabel>("time")!.text);
        // The text is static and outlasts the window, so it is cleared before the assert, which
        // could otherwise fail and leave it for later tests.
        MatchingView.content = null!;
        Assert.Equal(["Waiting", "Waiting.", "Waiting..", "Waiting..."], seen);
    }

    [Fact]
    public void A_change_of_maps_ends_the_flashing_of_labels()
    {
        var label = Sample().Node("growth/level").Get<UILabel>()!;
        // Read before the label is added, because flashing overwrites label.color and this is the
        // value it must return to.
        var own = label.color;
        LabelColorAutoChangeUtils.Instance.Add(label);
        Seconds(1.5f);
        Assert.NotEqual(own, label.color);
        MapMode.Instance.DataUpdate(MapMode.CHANGE_MAP);
        Seconds(1.5f);
        Assert.Equal(own, label.color);
    }
}
