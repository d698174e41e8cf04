/*
 * Tests the small motions: an object on a curve, one that slides in, one that flies to its
 * parent's origin, a cooldown, and the meeting of boxes. The movers are components on one node and
 * advance with Platform.Frame, whose argument is the length of the frame in seconds, so a test can
 * put itself at any moment of a motion. Most checks concern the end: the exact place, and a report
 * that comes once.
 */
using Realm.Game.Common.Motion;

namespace Realm.Game.Tests.Common.Util;

public sealed class MotionTests
{
    readonly SceneObject node;

    public MotionTests()
    {
        Platform.Start();
        node = new SceneObject("moved");
    }

    [Fact]
    public void An_object_rests_at_the_end_of_its_curve_before_that_is_reported_once()
    {
        int finished = 0;
        var mover = node.Add<BezierMono>();
        mover.SetBezier(new([default, new(10, 0, 0)]), 5, 0);
        mover.onFinished.Add(() => finished++);
        mover.Run();
        Platform.Frame(0.1f);
        Assert.Equal(5, node.LocalPosition.X, 3);
        // The end of the curve is reached in the first of these frames. After the next one it is
        // still unreported, so whoever listens finds the object already at rest.
        for (int frame = 1; frame <= 3; frame++)
        {
            Assert.Equal(0, finished);
            Platform.Frame(0.1f);
            Assert.Equal(10, node.LocalPosition.X);
        }
        Platform.Frame(0.1f);
        Assert.Equal((1, false), (finished, mover.Enabled));
    }

    /// <summary>
    /// Neither length of frame divides the time evenly, so the last step overshoots; the place is
    /// compared without tolerance.
    /// </summary>
    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.3f)]
    public void What_slides_in_ends_exactly_at_its_place(float frame)
    {
        int done = 0;
        var slide = node.Add<MoveTween>();
        slide.dele = () => done++;
        slide.Play();
        for (float time = 0; time < 0.7f; time += frame)
            Platform.Frame(frame);
        Assert.Equal((Vector3.Zero, 1), (node.LocalPosition, done));
    }

    [Fact]
    public void An_object_flies_to_its_parents_origin_and_goes_back()
    {
        var home = new SceneObject("home");
        var goal = new SceneObject("goal");
        node.SetParent(goal);
        node.LocalPosition = new(0, 8, 0);
        // The goal is the origin of the present parent: 8 away, and 4 after half of the one
        // second. On arrival the node is hung below home and switched off.
        node.Add<MoveTo>().Set(home, default, 1);
        Platform.Frame(0.5f);
        Assert.Equal(4, node.LocalPosition.Y, 3);
        Platform.Frame(0.5f);
        Assert.Equal((home, false, Vector3.Zero), (node.Parent, node.Active, node.LocalPosition));

        // The flight has switched the node off, and it has to be active again to move in a frame.
        node.SetActive_EX(true);
        // Without a home to return to, the node is destroyed when the time is up.
        node.Get<MoveTo>()!.Set(null, default, 0.1f);       // already there: it only waits
        Platform.Frame(0.1f);
        Assert.False(node.Alive());
    }

    [Fact]
    public void A_cooldown_runs_down_and_reports_its_end()
    {
        int ended = 0;
        // The duration is in milliseconds, so each frame of half a second takes away half of the
        // rate.
        var cooldown = new CDAction(1000) { CDHandler = _ => ended++ };
        cooldown.Start();
        var rates = new List<float> { cooldown.CDRate };
        for (int i = 0; i < 3; i++)
        {
            Platform.Frame(0.5f);
            // The third call comes after the end and must not report it again, nor let the rate
            // fall below 0.
            cooldown.Loop();
            rates.Add(cooldown.CDRate);
        }
        Assert.Equal([1, 0.5f, 0, 0], rates);
        // Without a duration the rate is 0 and not the result of a division by zero.
        Assert.Equal((1, false, 0f), (ended, cooldown.IsCD, new CDAction().CDRate));
    }

    [Fact]
    public void Boxes_that_touch_meet_but_a_point_on_the_border_is_outside()
    {
        // The four points come in no order, and their depth is ignored: x runs from -1 to 3 and y
        // from 0 to 2.
        var box = new Rectangle(new(3, 0, 9), new(-1, 2, 0), new(2, 0, 0), new(0, 1, 0));
        Assert.Equal((new Vector2(1, 1), 4f, 2f), (box.center, box.width, box.height));
        // The other box begins at 4 - 1 = 3, just where this one ends; moved by 0.1 it no longer
        // meets it.
        Assert.True(box.IsIntersect(new Rectangle(new(4, 1), 2, 2)));
        Assert.False(box.IsIntersect(new Rectangle(new(4.1f, 1), 2, 2)));
        Assert.False(box.IsIntersect(new Vector2(3, 1)));
        Assert.True(box.IsIntersect(new Vector2(2.9f, 1)));
    }
}
