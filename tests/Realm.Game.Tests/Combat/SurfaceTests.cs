/*
 * Tests drawing components by adding them to a bare scene object and reading what they leave on
 * its sprite after some frames. The sprite renderer is made anew for each test, and several
 * components may write to the same PictureShift in turn, so one must be switched off before the
 * next is measured. The bar test uses sprites of its own.
 */
using Realm.Engine.Effects;

namespace Realm.Game.Tests.Combat;

/// <summary>Components that only scripts and layouts put to use: moving pictures, fading, the older bar.</summary>
public sealed class SurfaceTests : WindowTest
{
    readonly SpriteRenderer surface;

    public SurfaceTests() => surface = new SceneObject("surface").Add<SpriteRenderer>();

    /// <summary>
    /// PictureShift holds the scale in X and Y and the offset in Z and W.
    /// </summary>
    Vector2 Offset => new(surface.PictureShift.Z, surface.PictureShift.W);

    [Theory]
    [InlineData(true, 0.5f, 0.5f, 0)]
    [InlineData(true, 1.1f, 0.25f, 0.25f)]
    [InlineData(true, 3.5f, 0.25f, 0)]
    [InlineData(false, 5, 1, 1)]
    public void A_flipbook_turns_row_by_row(bool loop, float seconds, float x, float y)
    {
        // The sheet has four by four cells and turns five a second. After 1.1 seconds it is at
        // cell 5, column 1 of row 1, hence 0.25 and 0.25; after 3.5 seconds cell 17 has wrapped to
        // 1. Without a loop it ends at 1 and 1.
        surface.Owner.Add<UVAnimCtrl>().loop = loop;
        Seconds(seconds);
        Assert.Equal(new(0.25f, 0.25f, x, y), surface.PictureShift);
    }

    [Theory]
    [InlineData(true, 0.5f)]
    [InlineData(false, 1.25f)]
    public void A_scroller_wraps_or_stops(bool loop, float x)
    {
        var scroller = surface.Owner.Add<UVAnimCtrl>();
        (scroller.isOffset, scroller.loop, scroller.ox, scroller.isEnable) = (true, loop, 0.25f, false);
        Frames(2);
        Assert.False(scroller.Enabled);
        // The component is off, so these six calls are the only steps. They add up to 1.5, which
        // wraps to 0.5; without a loop the scroller halts at 1.25, the first step beyond 1.
        for (int i = 0; i < 6; i++) scroller.UpdateFrame();
        Assert.Equal(new(x, 0), Offset);
    }

    [Fact]
    public void Three_follow_the_clock()
    {
        Seconds(1.3f);
        Assert.Equal(-Platform.Clocks.Game, OffsetBy<uv_l_r>(part => part.scrollSpeed = 1).X, 0.1);
        Assert.Equal(-2 * Platform.Clocks.Game, OffsetBy<uv_u_d>(part => part.scrollSpeed = 2).Y, 0.2);
        var offset = OffsetBy<UVdh>(_ => { });
        int cell = (int)(Platform.Clocks.Game * 5);
        // The column runs on without wrapping, while the row uses whole division: cell 7 gives
        // 1.75 and -0.25.
        Assert.Equal(new(cell / 4f, -(cell / 4) / 4f), offset);

        Vector2 OffsetBy<T>(Action<T> set) where T : Component, new()
        {
            var part = surface.Owner.Add<T>();
            set(part);
            Frames(2);
            // Left on, this part would keep writing the offset that the next one is measured by.
            part.Enabled = false;
            return Offset;
        }
    }

    [Fact]
    public void Fading_twice_is_fading_once()
    {
        surface.Alpha = 0.8f;
        var fade = surface.Owner.Add<AlphaCtrl>();
        fade.SetAlpha(0.5f);
        fade.SetAlpha(0.5f);
        // 0.8 times 0.5 is 0.4. The second call starts from the first alpha again, otherwise it
        // would give 0.2.
        Assert.Equal(0.4f, surface.Alpha);
    }

    [Fact]
    public void The_older_bar_runs_out_before_its_next_layer_and_hands_its_parts_on()
    {
        var bar = new SceneObject("bar").Add<UIBloodBar>();
        (bar.mFG, bar.mBG, bar.thumb) = (Part(), Part(), Part());
        Frames(2);
        List<float> shown = [];
        bar.onChange = changed => shown.Add(changed.value);
        // The bar starts at 0.2 on layer 3 and has to reach 0.8 on the layer below. It therefore
        // runs down to 0 first and then jumps to 0.8, which are the two values onChange reports.
        bar.SetValue("Golem", "80%", 0.8f, 0.2f, 3, 22);
        Frames(2);
        Assert.Equal((0.2f, true, "hp3", "hp2"), (bar.mFG.drawRegion.Z, bar.thumb.Owner.Active, bar.mFG.spriteName, bar.mBG.spriteName));
        Seconds(1);
        Assert.Equal([0, 0.8f], shown);
        Assert.Equal((0.8f, false), (bar.mFG.drawRegion.Z, bar.thumb.Owner.Active));

        var newer = bar.Owner.Add<UIBloodBarNew>();
        newer.init(bar);
        Assert.Equal((bar.mFG, 6), (newer.mFG, newer.MaxQueueLength));

        UISprite Part() => new SceneObject("part", bar.Owner).Add<UISprite>();
    }
}
