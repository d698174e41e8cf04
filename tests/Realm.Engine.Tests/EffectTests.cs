/*
 * Checks particles, trails, sprites, effect times and effects read from layouts, mostly by the
 * corners that reach the draw queue. The constructor starts the platform, places a camera and
 * makes an empty object for the component under test. Frames then lets time pass in steps of 1/30
 * second, and Drawn shows what the latest frame queued, four corners for a particle or sprite.
 */
using Realm.Engine.Effects;
using Realm.Engine.Models;
using Realm.Engine.Motion;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Tests;

public sealed class EffectTests
{
    readonly SceneObject node;

    public EffectTests()
    {
        Platform.Start();
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        node = new("effect");
    }

    static void Frames(int count) { for (int i = 0; i < count; i++) Platform.Frame(); }

    static QuadVertex[] Drawn => Platform.Drawing.Current.Corners.ToArray();

    [Fact]
    public void Particles_are_born_at_their_rate_fly_and_end()
    {
        var system = node.Add(new ParticleSystem { duration = 1, rate = 30, startLifetime = 0.5f, startSpeed = 2, bursts = [new(0.5f, 5)] });
        Frames(10);
        // A rate of 30 gives about one particle a frame.
        Assert.InRange(system.particleCount, 9, 10);
        Frames(10);
        // After 0.67 seconds the last 0.5 seconds of births are alive, about 15, and the 5 of the
        // burst.
        Assert.InRange(system.particleCount, 18, 21);
        Assert.Equal(system.particleCount * 4, Drawn.Length);
        // Speed 2 for a life of 0.5 seconds carries a particle about one unit.
        Assert.InRange(Drawn.Max(corner => corner.Position.Y), 0.8f, 1.2f);
        Frames(12);
        // 32 frames exceed the duration of one second, so no more are born. The last ones live
        // half a second longer, which the next 15 frames cover.
        Assert.False(system.isPlaying);
        Frames(15);
        Assert.False(system.isAlive);
        Assert.Empty(Drawn);

        system.Restart();
        Frames(3);
        Assert.True(system.isPlaying && system.particleCount > 0);
        // Stop alone ends the births; Clear takes away those already flying.
        system.Clear();
        system.Stop();
        Frames(3);
        Assert.Equal(0, system.particleCount);
    }

    [Fact]
    public void A_loop_goes_on_and_repeats_its_bursts()
    {
        var system = node.Add(new ParticleSystem { duration = 0.5f, loop = true, rate = 0, startLifetime = 0.1f, bursts = [new(0, 3)] });
        int most = 0;
        for (int i = 0; i < 60; i++)
        {
            Platform.Frame();
            // A lap is 15 frames and a particle lives for 3. This late, particles can only come
            // from a repeated burst, and more than 3 would mean that bursts pile up.
            if (i > 45) most = Math.Max(most, system.particleCount);
        }
        Assert.Equal(3, most);
    }

    [Theory]
    [InlineData(false, 1, 2)]       // the own scale alone
    [InlineData(true, 1, 6)]
    [InlineData(false, -1, 2)]      // mirrored with its parent
    public void Sizes_follow_the_scale_that_is_asked_for(bool withParents, int mirror, float expected)
    {
        var parent = new SceneObject("parent") { LocalScale = new(3 * mirror, 3, 3) };
        // Turned by -90 degrees, so particles that start upwards fly to +x, or to -x below the
        // mirrored parent.
        var child = new SceneObject("child", parent) { LocalScale = new(2, 2, 2), LocalAngles = new(0, 0, -90) };
        child.Add(new ParticleSystem { rate = 0, bursts = [new(0, 1)], startSize = 1, startSpeed = 1, startLifetime = 9, scaleWithParents = withParents });
        Frames(16);
        var corners = Drawn;
        // One particle of size 1, so its height is the scale in use: 2 alone, or 2 × 3 = 6 with
        // the parent.
        Assert.Equal(expected, corners.Max(corner => corner.Position.Y) - corners.Min(corner => corner.Position.Y), 3);
        Assert.Equal(mirror, MathF.Sign(corners.Average(corner => corner.Position.X)));
        // The picture turns round too: its left side is where the mirrored right one would be.
        Assert.Equal(mirror, MathF.Sign(corners[3].Position.X - corners[0].Position.X));
    }

    [Fact]
    public void A_trail_follows_fades_and_can_be_cleared()
    {
        var trail = node.Add(new Trail { time = 0.2f, width = 0.5f });
        for (int i = 0; i < 12; i++)
        {
            node.LocalPosition += new Vector3(0.2f, 0, 0);
            Platform.Frame();
        }
        // 0.2 seconds are six frames, so about half of the twelve points have faded.
        Assert.InRange(trail.pointCount, 6, 8);
        var corners = Drawn;
        Assert.Equal(0.5f, corners.Max(corner => corner.Position.Y) * 2, 2);
        // Twelve steps of 0.2; the trail reaches the object itself.
        Assert.Equal(2.4f, corners.Max(corner => corner.Position.X), 3);
        trail.Clear();
        // The object stands still in this frame, so no new trail begins.
        Frames(1);
        Assert.Empty(Drawn);
    }

    [Fact]
    public void A_sprite_runs_through_its_cells()
    {
        var picture = new PictureData(8, 4, new byte[8 * 4 * 4]);
        var sprite = node.Add(new SpriteRenderer { texture = picture, columns = 4, rows = 2, framesPerSecond = 10, loop = false, height = 2 });
        Frames(10);
        // Ten frames are a third of a second, at ten cells a second the fourth cell.
        Assert.Equal(3, sprite.Cell);
        // Cell 3 is the last of the upper row, so it starts at 3/4 across and, with v counted from
        // below, at 1/2. A cell is 2 × 2 pixels, hence as wide as its height of 2.
        Assert.Equal((new Vector2(0.75f, 0.5f), new Vector3(-1, -1, 0)), (Drawn[0].Uv, Drawn[0].Position));
        Frames(60);
        // Without a loop it rests on the last of the eight cells.
        Assert.Equal(7, sprite.Cell);
        node.Add(new DrawGroup { Alpha = 0 });
        Frames(1);
        Assert.Empty(Drawn);
    }

    [Theory]
    [InlineData(0, false, 1, false)]
    [InlineData(2.5f, false, 2.5f, false)]
    [InlineData(0, true, 0.7f, true)]
    public void An_effect_tells_how_long_it_lasts(float authored, bool clip, float time, bool loop)
    {
        if (clip) new SceneObject("part", node).Add(new ClipPlayer { Clips = [new() { Name = "show", Length = 0.7f, Loop = true, Tracks = [] }] });
        // A time above zero is taken as given. With zero, length and loop come from the clip
        // below, or one second without a loop where there is none.
        var effect = node.Add(new EffectTime { authoredTime = authored });
        Frames(1);
        Assert.Equal((true, time, loop), (effect.isInit, effect.time, effect.loop));
    }

    [Fact]
    public void An_effect_is_written_like_a_window()
    {
        var template = Layouts.Read("""
            <effect time="1.5">
              <particles name="par_sparks" x="1" y="2" z="3" bursts="0 10" size="0.2 0.6" colors="#FFFFFF #FF000000" gravity="5" additive="true"/>
              <picture name="ring" height="2" angles="90 0 0">
                <tween kind="rotation" to="0 0 360" duration="2" style="loop" group="-1"/>
              </picture>
            </effect>
            """, "burst.xml");
        var effect = template.Clone();
        Frames(2);
        Assert.Equal((1.5f, false), (effect.Get<EffectTime>()!.time, effect.Get<EffectTime>()!.loop));
        var sparks = effect.Find("par_sparks")!;
        Assert.Equal(new(1, 2, 3), sparks.LocalPosition);
        var system = sparks.Get<ParticleSystem>()!;
        // Sizes 0.2 to 0.6 become the middle, 0.4, and a spread of 0.2 / 0.4 = 0.5. Gravity is
        // written as a pull downwards, so its sign turns.
        Assert.Equal((10, 0.4f, -5f), (system.particleCount, system.startSize, system.gravity.Y));
        Assert.Equal(0.5f, system.sizeSpread, 4);
        var ring = effect.Find("ring")!;
        // The tween became a component of the picture, not a child.
        Assert.Equal(0, ring.ChildCount);
        Assert.Equal((TweenStyle.Loop, -1), (ring.Get<TweenRotation>()!.style, ring.Get<TweenRotation>()!.tweenGroup));

        // A burst needs a time and a count; the fault names the file and the line of the element.
        var fault = Assert.Throws<LayoutException>(() => Layouts.Read("<effect>\n<particles bursts=\"1\"/></effect>", "bad.xml"));
        Assert.Equal(("bad.xml", 2), (fault.File, fault.Line));
    }

    [Theory]
    [InlineData(0, 0, 0, "front")]
    [InlineData(0, 2, 0, "front")]                  // high above the feet, in the same row
    [InlineData(-1, 0, 0, "behind")]                // lies on the ground
    [InlineData(0, 0, 0.5f, "behind")]              // the row behind
    [InlineData(0, 0, 1.418f, "front", -4.924f)]    // that row too, but five units nearer to the camera
    public void An_effect_stands_in_one_row_just_in_front_of_the_actor_there(int step, float height, float y, string expected, float z = 0)
    {
        var actor = new SceneObject("actor").Add<DrawGroup>();
        actor.Stand(0, 1.5f);
        // The height lifts only the picture within the effect, whereas y moves the effect itself
        // and so decides its row.
        var effect = Layouts.Read($"<effect><picture name=\"part\" y=\"{height}\" step=\"{step}\"/></effect>", "effect.xml").Clone();
        effect.SetLayer(Layers.Default);
        effect.Position = new(0, 1.5f + y, z);
        // The greater DrawAt is painted in front.
        Assert.Equal(expected, effect.Find("part")!.Get<SpriteRenderer>()!.DrawAt > actor.DrawAt ? "front" : "behind");
    }
}
