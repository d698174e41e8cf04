/*
 * Runs the tween helpers on a single scene object and compares values and the order of endings
 * after a number of frames. Sequence gives the object four disabled tweens and a TweenPlay that
 * drives them by group, while the last tests call the Begin helpers of slider and alpha directly.
 * Time passes only through Seconds, so the results do not depend on the real clock.
 */
using Realm.Engine.Motion;
using Realm.Game.Ui.Helpers;

namespace Realm.Game.Tests.Ui;

public sealed class TweenHelperTests
{
    readonly SceneObject box;

    public TweenHelperTests()
    {
        Platform.Start();
        // The platform is started first; the box then gets a widget, because the alpha tweens need
        // something whose alpha they can change.
        box = new SceneObject("box", new SceneObject("window"));
        box.Add<UIWidget>();
    }

    static void Seconds(float seconds)
    {
        // Rounds up to whole frames, so a wait is never shorter than asked for.
        for (int i = 0; i < MathF.Ceiling(seconds * Clocks.FramesPerSecond); i++) Platform.Frame();
    }

    /// <summary>
    /// Move and grow share a group and run together for 0.4 seconds, then fade takes 0.2, so one
    /// pass lasts about 0.6. The rotation in group -1 has no part in it, and the angles must stay
    /// zero.
    /// </summary>
    TweenPlay Sequence(TweenStyle style, List<string> ended)
    {
        box.Add(new TweenPosition { to = new(10, 0, 0), duration = 0.2f, Enabled = false }).onFinished.Add(() => ended.Add("move"));
        box.Add(new TweenScale { to = new(2), duration = 0.4f, Enabled = false }).onFinished.Add(() => ended.Add("grow"));
        box.Add(new TweenAlpha { to = 0, duration = 0.2f, tweenGroup = 1, Enabled = false }).onFinished.Add(() => ended.Add("fade"));
        box.Add(new TweenRotation { to = new(0, 0, 90), tweenGroup = -1, Enabled = false });
        var play = box.Add(new TweenPlay { style = style });
        play.onFinished.Add(() => ended.Add("all"));
        return play;
    }

    [Fact]
    public void Groups_play_one_after_another_and_backwards_in_reverse()
    {
        var ended = new List<string>();
        var play = Sequence(TweenStyle.Once, ended);
        play.PlayForward();
        Seconds(1);
        Assert.Equal("move grow fade all", string.Join(' ', ended));
        Assert.Equal((new Vector3(10, 0, 0), new Vector3(2), 0f), (box.LocalPosition, box.LocalScale, box.Get<UIWidget>()!.alpha));
        ended.Clear();
        play.PlayReverse();
        Seconds(1);
        // The groups are reversed but not the endings inside one: move still ends before grow, as
        // it is the shorter.
        Assert.Equal("fade move grow all", string.Join(' ', ended));
        Assert.Equal((Vector3.Zero, Vector3.One, 1f), (box.LocalPosition, box.LocalScale, box.Get<UIWidget>()!.alpha));
        Assert.Equal(Vector3.Zero, box.LocalAngles);
    }

    [Theory]
    [InlineData(TweenStyle.Loop, "move grow fade move grow fade")]
    [InlineData(TweenStyle.PingPong, "move grow fade fade move grow")]
    public void A_sequence_can_go_on_for_ever(TweenStyle style, string order)
    {
        var ended = new List<string>();
        var play = Sequence(style, ended);
        play.PlayForward();
        // Two passes of 0.6 seconds fit into 1.4. A third has begun by then, hence only the first
        // six endings are compared.
        Seconds(1.4f);
        Assert.Equal(order, string.Join(' ', ended.Take(6)));
        play.Pause();
        int count = ended.Count;
        Seconds(1);
        Assert.Equal(count, ended.Count);
        play.Resume();
        Seconds(1);
        Assert.True(ended.Count > count);
    }

    [Theory]
    [InlineData(TweenStyle.Once, 0.8f, 0.2f, 0.8f)]
    [InlineData(TweenStyle.Loop, 0.8f, 0.2f, 0f)]
    [InlineData(TweenStyle.PingPong, 0.8f, 0.9f, 1f)]
    public void A_bar_goes_the_way_that_it_is_told(TweenStyle style, float from, float to, float begins)
    {
        var slider = box.Add(new UISlider { value = from });
        TweenSlider.Begin(box, 0.5f, to, style);
        // The value is read before any frame has run: Once leaves the bar at 0.8, Loop has put it
        // at 0 and PingPong at 1, whatever it showed before.
        Assert.Equal(begins, slider.value, 3);
        Seconds(0.6f);
        Assert.Equal(to, slider.value, 3);
        // With no duration the value is there when Begin returns, and the tween is left disabled.
        Assert.False(TweenSlider.Begin(box, 0, 0.4f).Enabled);
        Assert.Equal(0.4f, slider.value, 3);
    }

    [Fact]
    public void What_fades_everything_takes_the_panel_or_every_widget_below()
    {
        var inner = new SceneObject("inner", box).Add<UIWidget>();
        // An inactive widget must fade too, or it would appear at full strength when it is
        // switched on later.
        inner.Owner.Active = false;
        TweenAlphas.Begin(box, 0, 0.5f);
        Assert.Equal((0.5f, 0.5f), (box.Get<UIWidget>()!.alpha, inner.alpha));
        var panel = new SceneObject("panel").Add<UIPanel>();
        TweenAlphas.Begin(panel.Owner, 0, 0.3f);
        Assert.Equal(0.3f, panel.alpha);
    }
}
