/*
 * Checks how pointer, wheel and keys reach the parts of a window, and how buttons, tabs, lists,
 * pages and text fields answer. The constructor starts the platform afresh with a UI camera and a
 * stage. Open clones a layout below the stage, runs a frame and returns a hand that finds parts by
 * their path and taps, drags, scrolls or types on them. The hand throws when a part cannot be
 * touched, so a plain Tap is a check in itself. Where a test needs a bare point on the screen, it
 * puts scripted button events into the input and runs the frame itself; 720,405 is the middle.
 */
using System.Numerics;
using Realm.Engine.Devices;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Tests.Ui;

public sealed class InputTests
{
    readonly SceneObject stage;

    public InputTests()
    {
        Platform.Start();
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        stage = new SceneObject("stage") { Layer = Layers.UI };
    }

    UIHand Open(string layout)
    {
        var window = Layouts.Read(layout, "ui/Test.xml").Clone(stage);
        Platform.Frame();
        return new(window);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Wheel_and_finger_load_more_alike_also_over_entries_that_take_no_touches(bool wheel)
    {
        // The entries are plain boxes that take no touches, so wheel and drag are aimed at the
        // window's ground. Six rows of 50 make up the whole list.
        var hand = Open("<window size='400 300'><list name='list' cell='300 50'><box name='0' look='entry' size='300 40'/></list></window>");
        var (scroll, list) = (hand.Node("list").Get<UIScrollView>()!, hand.Node("list/grid").Get<UIList>()!);
        var log = new List<string>();
        // The constrain offset is the way that the content would have to go back. More than 20 of
        // it at the end of a drag counts as pulled beyond the end.
        scroll.onDragFinished = () => log.Add(scroll.CalculateConstrainOffset().Y < -20 ? "pulled" : "rests");
        scroll.onReachedEnd = () => log.Add("end");
        list.Fill(6, (_, _) => { });
        // Entries are counted and named from 1, while the callback of Fill gets an index from 0.
        Assert.Equal("5", list.Entry(5)!.Name);
        for (int turn = 0; turn < 2; turn++)
        {
            if (wheel) hand.Scroll("bg", -4);
            else hand.Drag("bg", new(0, 300));
            // The list has to come to rest before the next turn, and before the last check reads
            // its offset.
            for (int i = 0; i < 60; i++) Platform.Frame();
        }
        // Both turns pull beyond the end, but reaching it is told only once, and before the drag
        // is finished.
        Assert.Equal(["end", "pulled", "pulled"], log);
        Assert.InRange(scroll.CalculateConstrainOffset().Y, -1, 1);
    }

    /// <summary>
    /// With 20 entries of 50 the list is still longer than its window, with 2 it fits in whole. The
    /// old place near entry 100 is beyond the end in both cases.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(2)]
    public void A_list_that_gets_shorter_shows_its_new_end(int left)
    {
        var hand = Open("<window size='400 300'><list name='list' cell='300 50'><touch size='300 50'/></list></window>");
        var (scroll, list) = (hand.Node("list").Get<UIScrollView>()!, hand.Node("list/grid").Get<UIList>()!);
        list.Fill(100, (_, _) => { });
        list.ScrollTo(99, instant: true);
        Platform.Frame();
        list.Fill(left, (_, _) => { });
        Platform.Frame();
        // Being active is not enough: the last entry must also lie inside the clipped view.
        Assert.True(hand.Shows($"list/grid/{left}") && scroll.Shows(hand.Node($"list/grid/{left}").Position));
    }

    [Fact]
    public void The_wheel_turns_whole_pages()
    {
        var hand = Open("""
            <window size='444 300'><scroll name='book' movement='horizontal'><grid name='grid' cell='400 200'><center/>
              <repeat count='3'><touch name='{i}' size='400 200'/></repeat>
            </grid></scroll></window>
            """);
        var pages = hand.Node("book/grid").Get<UICenterOnChild>()!;
        // One line down goes one page on and one line up goes one back. The third turn finds no
        // page after 3 and must stay there.
        foreach (var (from, lines, to) in new[] { ("1", -1, "2"), ("2", -1, "3"), ("3", -1, "3"), ("3", 1, "2") })
        {
            hand.Scroll("book/grid/" + from, lines);
            // The glide has to finish first, since the next turn aims at the page that is then in
            // the middle.
            for (int i = 0; i < 45; i++) Platform.Frame();
            Assert.Equal(to, pages.centeredObject?.Name);
        }
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_enabled_part()
    {
        var hand = Open("<window><button name='a' x='-100'/><button name='b' x='100'/></window>");
        var log = new List<string>();
        foreach (var name in new[] { "a", "b" })
        {
            var button = hand.Node(name).Get<UIButton>()!;
            button.onClick = node => log.Add("click " + node.Name);
            button.onPress = (node, down) => log.Add($"{name} {down}");
        }
        hand.Tap("a");
        // From -100 the pointer goes 200 to the right and ends on b. Part a still hears the
        // release that belongs to its press, but neither a nor b gets a click.
        hand.Drag("a", new(200, 0));                            // let go over the other one
        Assert.Equal(["a True", "a False", "click a", "a True", "a False"], log);

        hand.Node("a").Get<UIButton>()!.isEnabled = false;
        Assert.Contains("disabled", Assert.Throws<InvalidOperationException>(() => hand.Tap("a")).Message);
    }

    [Fact]
    public void A_faulty_handler_does_not_swallow_the_release()
    {
        Open("<window size='300 200'/>");
        // The hook throws during the press, and the release waits in the same frame. Were the rest
        // of the events dropped, the touch would stay down.
        UIEvents.pressHook = _ => throw new InvalidOperationException("on purpose");
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, true, new(720, 405)));
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, false, new(720, 405)));
        Platform.Frame();
        Assert.False(UIEvents.currentTouch.isDown);
    }

    [Fact]
    public void What_lies_on_top_gets_the_touch_and_the_scene_gets_the_rest()
    {
        var below = Open("<window size='600 400'><button name='a'/></window>");
        // The smaller window lies over the middle, where button a is, and covers it by its depth.
        Open("<window size='300 200'/>").Window.Get<UIPanel>()!.depth = 5;
        Assert.Contains("covered", Assert.Throws<InvalidOperationException>(() => below.Tap("a")).Message);

        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, true, new(720, 405)));
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, false, new(720, 405)));
        Platform.Frame();
        Assert.Empty(UIEvents.ScenePresses);
        // The larger window spans 420 to 1020 across, so 10,10 lies outside both and the press
        // goes to the scene.
        Platform.Input.Scripted.Buttons.Add((PointerButton.Left, true, new(10, 10)));
        Platform.Frame();
        Assert.Single(UIEvents.ScenePresses);
    }

    [Fact]
    public void A_panel_that_has_been_touched_before_takes_its_widgets_along_to_a_new_depth()
    {
        var raised = Open("<window size='600 400'><button name='a'/></window>");
        // The first tap matters: it makes the panel known to the touch code with its old depth,
        // which must not be used after the change.
        raised.Tap("a");
        Open("<window size='300 200'/>").Window.Get<UIPanel>()!.depth = 5;
        raised.Window.Get<UIPanel>()!.depth = 6;
        // Needs no assertion, as Tap throws when the window of depth 5 still covers the button.
        raised.Tap("a");
    }

    [Fact]
    public void A_camera_without_events_gives_no_touches()
    {
        var hand = Open("<window><button name='a'/></window>");
        Camera.Of(Layers.UI)!.EventMask = 0;
        Assert.Contains("no touches", Assert.Throws<InvalidOperationException>(() => hand.Tap("a")).Message);
    }

    [Fact]
    public void A_screen_on_another_layer_is_neither_drawn_nor_touched()
    {
        new SceneObject("eye").Add(new Camera { Size = 4 });
        var hand = Open("<window><button name='a'/></window>");
        // Shows that the window was drawn at first, so that the 0 after the change of layer means
        // something.
        Assert.NotEqual(0, Platform.Drawing.Current.Corners.Length);
        hand.Window.SetLayer(Layers.Default);
        Platform.Frame();
        Assert.Equal(0, Platform.Drawing.Current.Corners.Length);
        Assert.Null(UIEvents.HitAt(new(720, 405)));
    }

    [Fact]
    public void Tabs_exclude_each_other_and_tell_both_edges()
    {
        // The row is what bounds a group: a and b exclude each other, while the tab in the second
        // row stays on.
        var hand = Open("<window><row gap='8'><tab name='a' on='true'/><tab name='b'/></row><row bottom='0'><tab name='other' on='true'/></row></window>");
        var log = new List<string>();
        foreach (var name in new[] { "a", "b" })
            hand.Node(name).Get<UIToggle>()!.onChange = on => log.Add($"{UIToggle.current!.Owner.Name} {on}");
        Assert.True(hand.Shows("a/on") && !hand.Shows("b/on"));
        hand.Tap("b");
        hand.Tap("b");                                          // stays on
        // The tab that goes off speaks before the one that comes on, and the second tap on b adds
        // nothing.
        Assert.Equal(["a False", "b True"], log);
        Assert.True(hand.Node("other").Get<UIToggle>()!.value);
        log.Clear();
        // ForceOn tells its listener even when the tab is on already, where a tap keeps silent.
        hand.Node("b").Get<UIToggle>()!.ForceOn();
        Assert.Equal(["b True"], log);
    }

    [Fact]
    public void A_tab_chosen_before_its_page_was_ever_shown_excludes_the_others_too()
    {
        var hand = Open("<window><node name='page' active='false'><row gap='8'><tab name='a' on='true'/><tab name='b'/></row></node></window>");
        // The page has never been active, so a is on only by its layout. When the page wakes, that
        // must not win over the choice made here.
        hand.Node("page/b").Get<UIToggle>()!.value = true;
        hand.Node("page").Active = true;
        Assert.Equal((false, true), (hand.Node("page/a").Get<UIToggle>()!.value, hand.Node("page/b").Get<UIToggle>()!.value));
    }

    [Theory]
    [InlineData("", "a True")]
    [InlineData("b", "a False, b True")]
    public void Who_listens_from_the_start_hears_once_which_tab_is_on(string chosen, string heard)
    {
        var hand = Open("<window><node name='page' active='false'><row gap='8'><tab name='a' on='true'/><tab name='b'/></row></node></window>");
        var log = new List<string>();
        foreach (var name in new[] { "a", "b" })
            hand.Node("page/" + name).Get<UIToggle>()!.onChange = on => log.Add($"{UIToggle.current!.Owner.Name} {on}");
        hand.Node("page").Active = true;
        // The choice comes after the page has woken but before a frame has run. Then a reports
        // only that it is off, and never that it was on.
        if (chosen != "") hand.Node("page/" + chosen).Get<UIToggle>()!.value = true;
        Platform.Frame();
        // A second frame would bring to light a message that is told twice.
        Platform.Frame();
        Assert.Equal(heard, string.Join(", ", log));
    }

    [Fact]
    public void Entries_of_a_list_exclude_each_other_and_a_tab_brings_its_page()
    {
        var hand = Open("""
            <window>
              <list name='list' cell='80 80' columns='5'><widget size='80'><check name='tog' group='3' on='true'/></widget></list>
              <tab name='tab' bottom='0'><pages activate='page'/></tab>
              <node name='page'/>
            </window>
            """);
        // Each copy of the entry comes with its check on. The shared group leaves just the first
        // one on.
        hand.Node("list/grid").Get<UIList>()!.Fill(3, (_, _) => { });
        Platform.Frame();
        Assert.Equal("True False False", Chosen());
        hand.Tap("list/grid/3/tog");
        Assert.Equal("False False True", Chosen());

        Assert.False(hand.Shows("page"));
        hand.Tap("tab");
        Assert.True(hand.Shows("page"));

        string Chosen() => string.Join(" ", Enumerable.Range(1, 3).Select(i => hand.Node($"list/grid/{i}/tog").Get<UIToggle>()!.value));
    }

    [Fact]
    public void The_next_press_anywhere_is_told_once_and_a_newcomer_ends_the_wait()
    {
        var hand = Open("<window><button name='a'/></window>");
        var log = new List<string>();
        UIEvents.pressHook = node => log.Add($"first {node?.Name}");
        // Setting a hook while another waits calls the old one with null, which gives the "first "
        // without a name. The first tap uses up the second hook, so the second tap is told to
        // nobody.
        UIEvents.pressHook = node => log.Add($"second {node?.Name}");
        hand.Tap("a");
        hand.Tap("a");
        Assert.Equal(["first ", "second a"], log);
    }

    [Fact]
    public void A_part_from_elsewhere_is_drawn_and_touched_with_the_high_window_that_it_was_put_into()
    {
        UIRoot.AddCamera(new SceneObject("high"), 2, Layers.Viewport);
        var part = Open("<press size='50'><box look='main'/></press>");
        var high = Open("<window/>");
        high.Window.SetLayer(Layers.Viewport);
        // The part was opened on the UI layer and keeps hanging on to it unless the move takes it
        // along to the layer of the high window.
        part.Window.SetParent(high.Window);
        Platform.Frame();
        Assert.Same(part.Window, UIEvents.HitAt(new(720, 405)));
        part.Window.SetLayer(Layers.NotRender);
        Platform.Frame();
        // The high window may be hit at this point instead, so the check asks only that it is no
        // longer the part.
        Assert.NotSame(part.Window, UIEvents.HitAt(new(720, 405)));
    }

    [Fact]
    public void A_text_field_edits_keeps_its_limit_and_does_not_call_itself()
    {
        var hand = Open("<window><input name='name' limit='6' prompt='Name'/></window>");
        var field = hand.Node("name").Get<UIInput>()!;
        var seen = new List<string>();
        // The handler sets the value that it is being told about. That must not call it again,
        // which is why seen holds a single text below.
        field.onChange = text => { seen.Add(text); field.value = text.ToUpperInvariant(); };
        Assert.True(hand.Shows("name/prompt"));
        field.Say("Please choose a name");
        // A message takes the place of the prompt in the label but does not become the value.
        Assert.Equal((false, "Please choose a name", ""), (hand.Shows("name/prompt"), hand.Text("name/label"), field.value));
        hand.Type("name", "[b]aldric");
        // The limit of 6 cuts "[b]aldric" to "[b]ald" before the handler makes it upper case. The
        // label shows the brackets as typed instead of reading them as markup.
        Assert.Equal("[B]ALD", field.value);
        Assert.Equal("[B]ALD", hand.Text("name/label"));
        Assert.Equal(["[b]ald"], seen);

        hand.Press(Key.Backspace);
        hand.Press(Key.Home);
        hand.Hold(Key.LeftShift, Key.Right);
        hand.Hold(Key.LeftControl, Key.X);
        // Backspace leaves "[B]AL", Home and Shift with Right select the "[", and Ctrl with X
        // moves it to the clipboard. Ctrl with V then puts it back at the end.
        Assert.Equal(("B]AL", "["), (field.value, Platform.Devices.Clipboard));
        hand.Press(Key.End);
        hand.Hold(Key.LeftControl, Key.V);
        Assert.Equal("B]AL[", field.value);
        Assert.False(Platform.Input.IsHeld(Key.W), "the game sees no keys while somebody writes");
    }

#pragma warning disable CS0649, CS8618
    /// <summary>
    /// The label is filled from the child named "count" and not by any code here, hence the
    /// warnings that are switched off around the class. Show writes the data in upper case, so that
    /// a test can tell shown text from the data itself.
    /// </summary>
    sealed class CardItem : UIEntry<string>
    {
        [Child("count")] UILabel label;
        protected override void Show() => label.text = data.ToUpperInvariant();
    }
#pragma warning restore

    [Fact]
    public void Entries_show_their_data_and_hand_it_over_when_they_are_tapped()
    {
        var hand = Open("<window><list name='list' cell='80 80' columns='5'><cell/></list></window>");
        var grid = hand.Node("list/grid").Get<UIGrid>()!;
        string tapped = "";
        grid.Fill<CardItem, string>(["one", "two", "three"], card => tapped = card);
        Platform.Frame();
        Assert.Equal("TWO", hand.Text("list/grid/2"));
        hand.Tap("list/grid/2");
        // The callback gets the data as it was given, not the upper case text on the label.
        Assert.Equal("two", tapped);
        grid.Fill<CardItem, string>(["four"]);
        // Filling with fewer entries hides those left over and shows new data in the first.
        Assert.True(hand.Shows("list/grid/1") && !hand.Shows("list/grid/2"));
        Assert.Equal("FOUR", hand.Text("list/grid/1"));
    }

    [Fact]
    public void A_long_list_makes_only_what_is_seen_and_scrolls_to_its_end()
    {
        var hand = Open("<window><list name='list' cell='80 80' columns='5'><cell/></list></window>");
        var list = hand.Node("list/grid").Get<UIList>()!;
        var clicked = "";
        list.Fill(200, (node, index) =>
        {
            node.Find("count")!.Get<UILabel>()!.text = index.ToString();
            node.Get<UIButton>()!.onClick = cell => clicked = cell.Name;
        });
        Platform.Frame();
        // Of 200 entries only the rows in view and some around them exist as nodes. The range
        // leaves the exact number open.
        Assert.InRange(list.Owner.ChildCount, 35, 65);
        var scroll = hand.Node("list").Get<UIScrollView>()!;
        int moves = 0;
        scroll.onDragProgress = () => moves++;

        hand.Scroll("list/grid/3", -1);
        for (int i = 0; i < 30; i++) Platform.Frame();
        Assert.Equal(90, scroll.Owner.LocalPosition.Y, 0.5f);
        // One line of the wheel has moved the list by 90. A drag of 200 makes 290, and its swing
        // has to carry it beyond that.
        hand.Drag("list/grid/13", new(0, 200));
        for (int i = 0; i < 90; i++) Platform.Frame();
        Assert.True(scroll.Owner.LocalPosition.Y > 290 && moves > 10);

        hand.Tap("list/grid/200");
        // The name counts from 1 and the index from 0, so entry 200 shows 199. The click must come
        // from the node that now stands for this entry.
        Assert.Equal(("200", "199"), (clicked, hand.Text("list/grid/200")));
        hand.Drag("list/grid/200", new(0, 300));                // beyond the end: it comes back
        for (int i = 0; i < 90; i++) Platform.Frame();
        Assert.Equal(Vector2.Zero, scroll.CalculateConstrainOffset());
        scroll.ResetPosition();
        // Scrolling moves the node and shifts the clip against it, so a reset has to bring both
        // back to zero together.
        Assert.Equal((Vector3.Zero, Vector2.Zero), (scroll.Owner.LocalPosition, scroll.panel.clipOffset));
    }
}
