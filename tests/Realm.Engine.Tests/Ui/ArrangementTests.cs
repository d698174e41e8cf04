/*
 * Checks where things end up on the screen: grids, tables, sliders, anchors, fitted windows,
 * centred pages and the cameras of the root. The constructor starts the platform on a window
 * object that the tests keep, so that they can change its width, and puts a camera and a stage on
 * the UI layer. Open clones a layout below that stage and runs one frame, so that it is arranged
 * before a test reads it. After that the tests move the pointer, run further frames or call the
 * arranging method themselves, and compare positions.
 */
using System.Numerics;
using Realm.Engine.Devices;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Tests.Ui;

public sealed class ArrangementTests
{
    readonly NoWindow window = new();
    readonly SceneObject stage;

    public ArrangementTests()
    {
        Platform.Start(window);
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        stage = new SceneObject("stage") { Layer = Layers.UI };
    }

    UIHand Open(string layout)
    {
        var node = Layouts.Read(layout, "ui/Test.xml").Clone(stage);
        Platform.Frame();
        return new(node);
    }

    /// <summary>
    /// Child 1 is inactive and must leave no gap, so children 0, 2 and 3 take the first three
    /// places. With two per line child 3 opens the next line, which lies at -50 because Y points
    /// up. Centred lines are centred one by one, which puts the lone child 3 at 0. A limit of 0
    /// means no limit.
    /// </summary>
    [Theory]
    [InlineData(GridArrangement.Horizontal, 2, "0,0 100,0 0,-50")]
    [InlineData(GridArrangement.Vertical, 2, "0,0 0,-50 100,0")]
    [InlineData(GridArrangement.HorizontalCentered, 2, "-50,0 50,0 0,-50")]
    [InlineData(GridArrangement.Horizontal, 0, "0,0 100,0 200,0")]
    public void A_grid_places_its_active_children_in_order(GridArrangement arrangement, int perLine, string places)
    {
        var grid = new SceneObject("grid", stage).Add(new UIGrid { arrangement = arrangement, maxPerLine = perLine, cellWidth = 100, cellHeight = 50 });
        var children = Enumerable.Range(0, 4).Select(i => new SceneObject(i.ToString(), grid.Owner)).ToArray();
        children[1].Active = false;
        grid.Reposition();
        // Adding 0f turns a negative zero into a plain one, which would otherwise be written as
        // "-0" and spoil the comparison.
        Assert.Equal(places, string.Join(" ", children.Where(child => child.Active).Select(child => $"{child.LocalPosition.X + 0f:0},{child.LocalPosition.Y + 0f:0}")));
    }

    [Fact]
    public void A_table_is_laid_out_by_what_its_parts_need()
    {
        var hand = Open("<widget size='300'><table name='t' padding='0 5'><widget name='a' size='100 40'/><widget name='b' size='100 20'/><widget name='c' size='100 60'/></table></widget>");
        var table = hand.Node("t").Get<UITable>()!;
        // The padding of 5 counts above and below each part: 40 + 20 + 60 + 3 * 10 = 150.
        Assert.Equal(new Vector2(100, 150), table.size);
        // Positions are those of the middle: part a takes 50, then come 5 of padding and half of
        // b, 10. With a hidden only 5 + 10 remain.
        Assert.Equal(-60 - 5, hand.Node("t/b").LocalPosition.Y);
        hand.Node("t/a").Active = false;
        table.repositionNow = true;
        Platform.Frame();
        Assert.Equal(-15, hand.Node("t/b").LocalPosition.Y);
    }

    /// <summary>Rows that were made a moment ago lie on each other until the frame ends, and would count as one.</summary>
    [Fact]
    public void A_table_waits_for_new_rows_in_its_parts()
    {
        var hand = Open("<table name='t'><grid name='a' cell='100 20' columns='1'><widget name='0' size='100 20'/></grid><widget name='b' size='100 20'/></table>");
        var rows = hand.Node("a").Get<UIGrid>()!;
        for (int i = 1; i < 4; i++) hand.Node("a/0").Clone(rows.Owner);
        rows.repositionNow = true;
        // The grid is only marked here, no frame has arranged it yet. The table has to let it
        // catch up first, or it would measure one row of 20 instead of four.
        hand.Window.Get<UITable>()!.Reposition();
        Assert.Equal(4 * 20 + 10, -hand.Node("b").LocalPosition.Y);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_a_bar_survives_zero_by_zero()
    {
        var hand = Open("<widget size='400'><slider name='volume' width='200' steps='5'/><bar name='hp' y='80'/></widget>");
        var slider = hand.Node("volume").Get<UISlider>()!;
        var values = new List<float>();
        slider.onChange = values.Add;
        // The press lands in the middle and gives 0.5 at once. Then 100 + 48 of 200 is 0.74, which
        // five steps (0, 0.25, 0.5, 0.75, 1) round to 0.75.
        hand.Drag("volume", new(48, 0));
        Assert.Equal((0.75f, 0.5f, 0.75f), (slider.value, values[0], values[^1]));
        var bar = hand.Node("hp").Get<UISlider>()!;
        // This is NaN, which must end as 0 in the value and in the fill alike.
        bar.value = 0f / 0f;
        Assert.Equal((0, 0), (bar.value, hand.Node("hp/fill").Get<UISprite>()!.fillAmount));
    }

    [Fact]
    public void An_anchor_keeps_its_side_when_the_window_changes()
    {
        var anchor = new SceneObject("a", stage).Add(new UIAnchor { side = AnchorSide.TopRight, unitOffset = new(-10, -20) });
        // The window reaches 720 to the right of the middle and 405 above it, less the offset of
        // 10 and 20. At a width of 1640 the half is 820, hence 810 below.
        Assert.Equal(new Vector3(710, 385, 0), anchor.Owner.Position);
        window.Width = 1640;
        Platform.Frame();
        Assert.Equal(new Vector3(810, 385, 0), anchor.Owner.Position);
    }

    [Theory]
    [InlineData(0, 1064)]
    [InlineData(30, 1004)]
    [InlineData(-30, 1004)]
    public void A_window_shrinks_until_all_of_it_is_on_the_screen_wherever_it_stands(int place, int width)
    {
        window.Width = 1080;
        var opened = Open("<widget size='1200 600'/>").Node("");
        opened.LocalPosition = new(place, 0, 0);
        // A margin of 8 stays free on each side: 1080 - 16 = 1064. Standing 30 off the middle, the
        // nearer side has 540 - 8 - 30 = 502, and twice that is 1004.
        opened.Add<UIFitScreen>().Fit();
        Assert.Equal(width, 1200 * opened.LocalScale.X, 0.1f);
    }

    [Fact]
    public void The_nearest_entry_comes_to_the_middle_when_a_drag_ends()
    {
        var hand = Open("""
            <widget size="400"><scroll name="pages" movement="horizontal" size="200 100">
              <grid name="grid" cell="200 100" columns="9"><center/><touch name="1" size="200 100"/><touch name="2" size="200 100"/><touch name="3" size="200 100"/></grid>
            </scroll></widget>
            """);
        var center = hand.Node("pages/grid").Get<UICenterOnChild>()!;
        string arrived = "";
        center.onFinished = () => arrived = center.centeredObject!.Name;
        // Moved by -140, the view is nearer to page 2 at -200 than to page 1 at 0. The frames that
        // follow give the movement time to finish.
        hand.Drag("pages/grid/1", new(-140, 0));
        for (int i = 0; i < 90; i++) Platform.Frame();
        Assert.Equal(("2", -200), (arrived, hand.Node("pages").LocalPosition.X));
    }

    [Fact]
    public void The_root_of_all_windows_brings_a_camera_for_each_pass()
    {
        Platform.Start();
        var root = UIRoot.Template().Clone();
        Assert.NotNull(Platform.Scene.Find("uiroot(Clone)/viewtree/hudview/mountpoint"));
        // The UI camera must be the one of the template with depth 10, not that of depth 1 from
        // the constructor; the second start has cleared it away.
        Assert.Equal([10, 10, 15, 20, 30], new[] { Layers.UI, Layers.Mode, Layers.UIEffect, Layers.Viewport, Layers.TopUI }.Select(layer => Camera.Of(layer)!.Depth));
        Assert.Same(Camera.Of(Layers.UI), root.Find("viewtree")!.GetBelow<Camera>());
    }
}
