/*
 * Checks easings, tweens and the spring by running frames and reading the node's place, angles or
 * alpha. Begin puts the tween on the object, or takes over the one already there, and the frames
 * then carry it to its end, where it calls onFinished and switches itself off. A frame with no
 * length given lasts 1/30 of a second, on which the frame counts in the tests rest.
 */
using Realm.Engine.Motion;

namespace Realm.Engine.Tests;

public sealed class TweenTests
{
    readonly List<string> seen = [];
    readonly SceneObject node;

    public TweenTests()
    {
        Platform.Start();
        node = new("node");
    }

    static void Frames(int count) { for (int i = 0; i < count; i++) Platform.Frame(); }

    [Fact]
    public void Every_easing_leads_from_0_to_1_and_its_halves_fit_together()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Easing.At(ease, 0));
            Assert.Equal(1, Easing.At(ease, 1));
            // Just beside the ends the value must still be near them, which catches a formula that
            // is right at 0 and 1 alone and jumps in between.
            Assert.InRange(Easing.At(ease, 0.0005f), -0.1f, 0.15f);
            Assert.InRange(Easing.At(ease, 0.9995f), 0.85f, 1.1f);
            if ($"{ease}".EndsWith("InOut") || $"{ease}".EndsWith("OutIn")) Assert.Equal(0.5f, Easing.At(ease, 0.5f), 3);
        }
        // Values above 1 are meant here: this easing goes past its goal and comes back.
        Assert.True(Easing.At(Ease.BackOut, 0.7f) > 1);
        Assert.True(Easing.At(Ease.QuadIn, 0.5f) == 0.25f && Easing.At(Ease.QuadOut, 0.5f) == 0.75f);
    }

    [Fact]
    public void A_tween_ends_in_its_frame_and_tells_it_once()
    {
        var tween = TweenPosition.Begin(node, 0.5f, new(10, 0, 0));
        tween.onFinished.Add(Ended);
        // Added twice but heard once, so adding a callback again has no effect.
        tween.onFinished.Add(Ended);
        Platform.Frame();
        Frames(7);
        // Half a second is 15 frames. After 8 the node is at 8/15 of the way, after 14 nothing has
        // been told, and the 15th ends it.
        Assert.Equal(10 * 8 / 15f, node.LocalPosition.X, 3);
        Frames(6);
        Assert.Empty(seen);
        Frames(1);
        Assert.Equal(["10"], seen);
        Assert.False(tween.Enabled);

        // Starting it again takes it over, from the place reached, with its callbacks.
        Assert.Same(tween, TweenPosition.Begin(node, 0.1f, Vector3.Zero));
        Frames(4);
        Assert.Equal(["10", "0"], seen);

        void Ended() => seen.Add($"{node.LocalPosition.X}");
    }

    /// <summary>
    /// The time reached is 0.4, 0.8, 1.2 and 1.6 of a duration of 1. At 1.2 Once stays at 1, Loop
    /// begins again at 0.2 and PingPong is on its way back at 0.8.
    /// </summary>
    [Theory]
    [InlineData(TweenStyle.Once, new[] { 0.4f, 0.8f, 1, 1 })]
    [InlineData(TweenStyle.Loop, new[] { 0.4f, 0.8f, 0.2f, 0.6f })]
    [InlineData(TweenStyle.PingPong, new[] { 0.4f, 0.8f, 0.8f, 0.4f })]
    public void A_style_says_what_happens_at_the_end(TweenStyle style, float[] expected)
    {
        TweenPosition.Begin(node, 1, Vector3.UnitX).style = style;
        Platform.Frame(0);
        foreach (float value in expected)
        {
            Platform.Frame(0.4f);
            Assert.Equal(value, node.LocalPosition.X, 3);
        }
    }

    [Fact]
    public void Without_a_duration_the_end_shows_at_once()
    {
        var tween = TweenRotation.Begin(node, 0, new(0, 90, 0));
        // No frame has run yet, so Begin itself must have set the end.
        Assert.Equal(90, node.LocalAngles.Y, 2);
        Assert.False(tween.Enabled);
    }

    [Fact]
    public void Slow_motion_slows_only_what_follows_game_time_and_hidden_objects_rest()
    {
        Platform.Clocks.Scale = 0.5f;
        var other = new SceneObject("other");
        TweenPosition.Begin(node, 1, Vector3.UnitX);
        // Tweens ignore the time scale unless told otherwise, so this one alone runs at half
        // speed.
        TweenPosition.Begin(other, 1, Vector3.UnitX).ignoreTimeScale = false;
        Platform.Frame(0);
        Platform.Frame(0.5f);
        Assert.Equal((0.5f, 0.25f), (node.LocalPosition.X, other.LocalPosition.X));
        // While hidden, the node stays at 0.5 and the other goes on by 0.125. The last frame adds
        // 0.25 to the first and 0.125 to the second, which gives 0.75 and 0.5.
        node.Active = false;
        Platform.Frame(0.25f);
        node.Active = true;
        Platform.Frame(0.25f);
        Assert.Equal((0.75f, 0.5f), (node.LocalPosition.X, other.LocalPosition.X));
    }

    [Fact]
    public void A_callback_may_start_the_tween_again_or_destroy_the_object()
    {
        int left = 2;
        var tween = TweenPosition.Begin(node, 0.1f, Vector3.UnitX);
        // The first end starts the tween backwards, the second destroys the object that carries
        // it, both from inside its own callback.
        tween.onFinished.Add(() => { if (--left > 0) tween.Restart(forward: false); else node.Destroy(); });
        // The first run takes three frames, so two of the second have passed and it is still
        // going.
        Frames(5);
        Assert.Equal(1, left);
        Assert.True(tween.Enabled);
        Frames(5);
        Assert.False(node.Alive());
        // A destroyed tween must not call back again, which would bring left below 0.
        Frames(2);
        Assert.Equal(0, left);
    }

    sealed class Fading : Component, IAlpha { public float Alpha { get; set; } = 1; }

    [Fact]
    public void Fading_a_container_fades_what_is_below_and_never_overshoots()
    {
        var a = new SceneObject("a", node).Add<Fading>();
        // Lies under an object with no alpha of its own, so the search has to go deeper than the
        // direct children.
        var b = new SceneObject("b", new("deep", node)).Add<Fading>();
        var below = new SceneObject("c", b.Owner).Add<Fading>();
        a.Alpha = b.Alpha = 0;
        TweenAlpha.Begin(node, 1, 1).method = Ease.BackOut;
        Platform.Frame(0);
        Platform.Frame(0.7f);
        // At 0.7 this easing is above 1, but the alpha is held at 1.
        Assert.Equal((1, 1, 1), (a.Alpha, b.Alpha, below.Alpha));
        TweenAlpha.Begin(node, 0, 0.5f);
        // The search ends at the first part with an alpha on each path, so what lies below b keeps
        // its own.
        Assert.Equal((0.5f, 0.5f, 1), (a.Alpha, b.Alpha, below.Alpha));
    }

    [Fact]
    public void A_punch_leaves_the_centre_and_returns()
    {
        node.LocalPosition = new(-50, 0, 0);
        TweenPunch.Begin(node, 1, new(10, 0, 0));
        Platform.Frame(0);
        Platform.Frame(0.05f);
        Assert.True(node.LocalPosition.X < -55);
        // Begun while the node is still away from its centre. It must return to -50 and not to the
        // place where the second punch caught it.
        TweenPunch.Begin(node, 1, new(10, 0, 0));
        Frames(40);
        Assert.Equal(new(-50, 0, 0), node.LocalPosition);
    }

    [Fact]
    public void A_spring_arrives_and_switches_itself_off()
    {
        var spring = SpringPosition.Begin(node, new(1440, 0, 0));
        spring.onFinished.Add(() => seen.Add("there"));
        Frames(5);
        Assert.InRange(node.LocalPosition.X, 700, 1000);
        Frames(40);
        // Exactly equal: a spring that just came nearer with each frame would never get there, so
        // it has to set the goal itself at the end.
        Assert.Equal(new(1440, 0, 0), node.LocalPosition);
        Assert.False(spring.Enabled);
        Assert.Equal(["there"], seen);
    }
}
