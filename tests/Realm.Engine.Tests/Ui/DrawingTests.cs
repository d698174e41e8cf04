/*
 * Checks what a frame hands to the renderer: the draw commands with their picture, clip and corner
 * count, and the corners with their colour and texture place. Each test builds a small scene on
 * the stage, runs a frame and reads the commands through Drawn. A change to the scene shows there
 * only after another Platform.Frame, so each check of a new state has a frame before it. Commands
 * stand in drawing order, the last one lying on top.
 */
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Effects;
using Realm.Engine.Motion;
using Realm.Engine.Rendering;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Tests.Ui;

public sealed class DrawingTests
{
    readonly NoWindow window = new();
    readonly SceneObject stage;

    public DrawingTests()
    {
        Platform.Start(window);
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        stage = new SceneObject("stage") { Layer = Layers.UI };
    }

    SceneObject Open(string layout)
    {
        var node = Layouts.Read(layout, "ui/Test.xml").Clone(stage);
        Platform.Frame();
        return node;
    }

    /// <summary>
    /// Copies the commands of the latest frame, so that a list taken earlier does not depend on
    /// what later frames do.
    /// </summary>
    static DrawCommand[] Drawn() => Platform.Drawing.Current.Commands.ToArray();

    [Fact]
    public void A_whole_window_is_one_draw_and_an_effect_between_two_widgets_lies_between_them()
    {
        const string before = "<window title='Bag'><button name='a' text='Tidy'/>", after = "<label text='on top'/></window>";
        Open(before + after).Destroy();
        // No frame has run since Destroy, so this still counts the one that Open ran with the
        // window in it.
        Assert.Single(Drawn());
        var node = Open(before + "<picture name='light' height='50'/>" + after);
        // The picture splits the window: ground and button below it, its own command, then the
        // label above it.
        Assert.Equal(3, Drawn().Length);
        Assert.Equal("glow", Drawn()[1].Picture!.Name);

        // Bound behind the button's ground instead: between the window and the button.
        int first = Drawn()[0].Count;
        UIDrawBinding.Bind(node.Find("light")!, node.Find("a/background")!.Get<UIWidget>(), -1);
        Platform.Frame();
        Assert.Equal("glow", Drawn()[1].Picture!.Name);
        // The button has left the first command and now comes after the glow, so fewer corners are
        // left in the first one.
        Assert.True(Drawn()[0].Count < first);
    }

    [Fact]
    public void An_effect_belongs_to_the_window_that_it_stands_in()
    {
        new SceneObject("eye").Add(new Camera { Size = 4 });
        var window = Open("<window><widget name='part'><widget name='hidden' alpha='0'/></widget></window>");
        // The high depth shows that the unbound light follows its window and not some fixed place
        // of its own.
        window.Get<UIPanel>()!.depth = 60100;
        var light = new SceneObject("light", window.Find("part")).Add(new SpriteRenderer { height = 50 });
        Platform.Frame();
        Assert.Equal("glow", Drawn()[^1].Picture!.Name);        // nobody bound it: it lies over its window

        var free = new SceneObject("free") { Layer = Layers.UI };
        free.Add(new SpriteRenderer { height = 50, texture = new PictureData(1, 1, new byte[4]) { Name = "free" } });
        Platform.Frame();
        Assert.Equal("free", Drawn()[^1].Picture!.Name);        // in no window: over all of them
        free.Destroy();

        // A duration of 0 reaches the target alpha by the next frame. The light is no widget, yet
        // it has to fade with the part above it.
        TweenAlpha.Begin(window.Find("part")!, 0, 0);
        Platform.Frame();
        Assert.DoesNotContain(Drawn(), command => command.Picture!.Name == "glow");

        // Alpha goes back to 1 first, as a light that is still faded out would let the last check
        // pass whatever the layer does.
        TweenAlpha.Begin(window.Find("part")!, 0, 1);
        window.SetLayer(Layers.Default);                        // put away, it must not turn up in the scene
        Platform.Frame();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void An_actor_in_a_high_window_is_drawn_over_it_before_anybody_gives_it_a_place()
    {
        UIRoot.AddCamera(new SceneObject("high"), 2, Layers.Viewport);
        var window = Open("<window/>");
        window.SetLayer(Layers.Viewport);
        // The actor is made after SetLayer and so keeps a layer of its own. It has to be drawn in
        // the pass of the window it hangs below, and last there, in spite of the place that its
        // DrawGroup still holds.
        var actor = new SceneObject("actor", window) { Layer = Layers.Mode };
        actor.Add<DrawGroup>().Stand(2, 3);                     // as it stood on the map
        actor.Add(new SpriteRenderer { height = 50 });
        Platform.Frame();
        var pass = Platform.Drawing.Current.Passes[^1];
        Assert.Equal("glow", Platform.Drawing.Current.CommandsOf(pass)[^1].Picture!.Name);
    }

    [Fact]
    public void A_list_fades_with_the_frame_around_it()
    {
        var window = Open("<widget size='300'><list name='list' cell='80 80'><cell/></list></widget>");
        Assert.NotEmpty(Drawn());
        // The alpha is set on the frame alone, so it has to reach the entries through the list in
        // between.
        TweenAlpha.Begin(window, 0, 0);
        Platform.Frame();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void A_clip_shows_only_what_is_inside_and_nothing_when_it_has_no_width()
    {
        // The region is given as middle and size: x from 0 to 200 and y from -50 to 50. On the
        // screen, whose middle is 720,405, that begins at 720,355. The box at 50 lies inside, the
        // one at 400 outside, and so only one is drawn.
        var panel = new SceneObject("clipped", stage).Add(new UIPanel { clipping = true, baseClipRegion = new(100, 0, 200, 100) });
        foreach (int x in new[] { 50, 400 })
            new SceneObject("box", panel.Owner) { LocalPosition = new(x, 0, 0) }.Add(new UISprite { look = new BoxLook { Radius = 0 }, width = 20, height = 20 });
        Platform.Frame();
        var command = Assert.Single(Drawn());
        Assert.Equal(new ClipRect(720, 355, 200, 100), command.Clip);
        int quads = command.Count;

        panel.Owner.LocalPosition = new(-300, 0, 0);            // scrolled: the clip goes the other way and stays in place
        // The region now covers 300 to 500 of the panel's own space, so it is the box at 400 that
        // shows. Place and offset cancel out, and clip and corner count stay as they were.
        panel.clipOffset = new(300, 0);
        Platform.Frame();
        Assert.Equal((new ClipRect(720, 355, 200, 100), quads), (Drawn()[0].Clip, Drawn()[0].Count));

        // A width of 0 must not be taken for having no clip at all.
        panel.baseClipRegion = new(0, 0, 0, 100);
        Platform.Frame();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void Alpha_fades_everything_below_and_a_moved_part_belongs_to_its_new_panel()
    {
        var outer = new SceneObject("outer", stage).Add(new UIWidget { alpha = 0.5f });
        var box = new SceneObject("box", outer.Owner).Add(new UISprite { look = new BoxLook { Radius = 0 }, width = 20, height = 20, alpha = 0.5f });
        Platform.Frame();
        // Both alphas multiply: 0.5 * 0.5 * 255 is about 64.
        Assert.InRange(Platform.Drawing.Current.Corners[0].Color.A, 62, 65);

        var other = new SceneObject("other", stage).Add(new UIPanel { alpha = 0 });
        box.Owner.SetParent(other.Owner, keepWorldPlace: false);
        Platform.Frame();
        Assert.Empty(Drawn());
        other.alpha = 1;
        Platform.Frame();
        // Only the box's own 0.5 counts under the new panel, about 128. A value near 64 would mean
        // that the old parent still had a say.
        Assert.InRange(Platform.Drawing.Current.Corners[0].Color.A, 126, 129);
    }

    [Fact]
    public void Writing_is_drawn_anew_for_another_window_size()
    {
        Open("<widget size='200'><label text='Hello'/></widget>");
        // Corners 0 and 2 lie opposite each other, so their distance times the picture's width is
        // the width of the first sign in pixels of the font picture.
        float Wide() => Drawn()[0].Picture is { } picture ? (Platform.Drawing.Current.Corners[2].Uv.X - Platform.Drawing.Current.Corners[0].Uv.X) * picture.Width : 0;
        float before = Wide();
        (window.Width, window.Height) = (2880, 1620);
        Platform.Frame();
        // Both sides of the window are doubled, so the sign should be about twice as wide. The
        // range leaves room for rounding to whole pixels.
        Assert.InRange(Wide() / before, 1.7f, 2.3f);
    }
}
