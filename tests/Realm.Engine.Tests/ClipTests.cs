/*
 * Checks how ClipPlayer advances clips, tells their events and poses the objects below it. The
 * constructor starts the platform and builds a body whose model has three clips; Player puts a
 * ClipPlayer on it and records events in told. The tests then call Play and step time by hand with
 * Platform.Frame, so each expected event and position follows from the seconds passed in.
 */
using Realm.Engine.Models;

namespace Realm.Engine.Tests;

public sealed class ClipTests
{
    readonly List<string> told = [];
    readonly SceneObject body = new SceneObject("stage");       // replaced once the platform has started

    public ClipTests()
    {
        Platform.Start();
        body = new("body");
        body.Add(new ModelRenderer { Model = Model(Clip("hit", 1, false, 0.2f, 0.4f, 0.6f, 1), Clip("run", 0.5f, true, 0, 0.5f), Clip("die", 1, false, 1)) });
    }

    /// <summary>
    /// Adds another recording handler on each call with record set, so a test calls it once. A test
    /// that formats its own entries passes false.
    /// </summary>
    ClipPlayer Player(bool record = true)
    {
        var player = body.GetOrAdd<ClipPlayer>();
        if (record) player.Told += (by, e) => told.Add($"{by.Current!.Name} {e.Time}");
        return player;
    }

    /// <summary>
    /// The arm rises from y = 0 to 10 over the clip's length, so half way it is at 5. The second
    /// track names a node the model lacks, which must do no harm.
    /// </summary>
    static ClipData Clip(string name, float length, bool loop, params float[] events) => new()
    {
        Name = name, Length = length, Loop = loop, Events = [.. events.Select(time => new ClipEvent(time, "e"))],
        Tracks =
        [
            new() { Node = "arm", PositionTimes = [0, length], Positions = [new(0, 0, 0), new(0, 10, 0)] },
            new() { Node = "not in this model", PositionTimes = [0], Positions = [Vector3.One] },
        ],
    };

    /// <summary>
    /// The number after a name is the index of the parent, -1 for the root. At rest the hand is at
    /// (1, 0, 0) + (0, 5, 0) + (0, 0, 1) = (1, 5, 1).
    /// </summary>
    static ModelData Model(params ClipData[] clips) => new()
    {
        Name = "m", Clips = clips,
        Nodes =
        [
            new("hip", -1, new(1, 0, 0), Quaternion.Identity, Vector3.One), new("arm", 0, new(0, 5, 0), Quaternion.Identity, Vector3.One),
            new("hand", 1, new(0, 0, 1), Quaternion.Identity, Vector3.One),
        ],
        Parts = [new("skin", new() { Positions = [], Normals = [], Uvs = [], Triangles = [] }, null, 0, [], [])],
    };

    [Theory]
    [InlineData("hit", new[] { 0.1f, 0.05f }, "")]                                      // the first frame shows the beginning
    [InlineData("hit", new[] { 0f, 0.1f, 0.1f, 0.1f }, "hit 0.2")]
    [InlineData("hit", new[] { 0f, 0.7f }, "hit 0.2, hit 0.4, hit 0.6")]                // jumped over, in order
    [InlineData("hit", new[] { 0f, 5f, 5f }, "hit 0.2, hit 0.4, hit 0.6, hit 1")]       // at the end, and only once
    [InlineData("run", new[] { 0f, 0.4f, 0.2f }, "run 0, run 0.5, run 0")]              // every loop again
    [InlineData("run", new[] { 0f, 1.2f }, "run 0, run 0.5, run 0, run 0.5, run 0")]
    public void Events_are_told_in_order_whatever_the_frames(string clip, float[] frames, string expected)
    {
        Player().Play(clip);
        // In the fifth case "run" goes to 0.4 and then 0.6, which is past its length of 0.5: it
        // tells 0.5, wraps to 0.1 and tells 0 again.
        foreach (float frame in frames) Platform.Frame(frame);
        Assert.Equal(expected, string.Join(", ", told));
    }

    [Fact]
    public void A_handler_may_change_the_action_in_the_middle()
    {
        var player = Player();
        // Added after the recording handler, which therefore still sees "hit" as the current clip
        // when 0.4 is told.
        player.Told += (by, e) => { if (e.Time == 0.4f) by.Play("run"); };
        player.Play("hit");
        Platform.Frame(0);
        Platform.Frame(0.9f);
        // The frame would have reached 0.6 as well, but the switch ends the telling for "hit". The
        // new clip waits at 0 until the next frame.
        Assert.Equal(["hit 0.2", "hit 0.4"], told);
        Assert.Equal(("run", 0f), (player.Current!.Name, player.Current.Time));
        Platform.Frame(0.1f);
        Assert.Equal("run 0", told[^1]);
        Assert.Equal(0.1f, player.Current.Time, 4);
    }

    [Fact]
    public void Events_attached_while_a_clip_plays_count_from_there()
    {
        var player = Player();
        player.Play("hit");
        player.Current!.Clip.Events = [];
        Platform.Frame(0);
        Platform.Frame(0.5f);
        // Set when the clip is at 0.5: 0.3 has passed and stays untold, while the next frame
        // reaches 0.8 and tells 0.7.
        player.Current.Clip.Events = [new(0.3f, "e"), new(0.7f, "e")];
        Platform.Frame(0.3f);
        Assert.Equal(["hit 0.7"], told);
    }

    [Fact]
    public void A_failing_handler_loses_no_event()
    {
        var player = Player(record: false);
        // Throws on each event, yet the one long frame must still tell all four.
        player.Told += (_, e) => { told.Add($"{e.Time}"); throw new InvalidOperationException("meant"); };
        player.Play("hit");
        Platform.Frame(0);
        Platform.Frame(2);
        Assert.Equal(["0.2", "0.4", "0.6", "1"], told);
    }

    [Fact]
    public void Speed_and_time_belong_to_each_clip()
    {
        var player = Player();
        player["hit"]!.Speed = 2;
        player.Play("hit");
        Platform.Frame(0);
        Platform.Frame(0.15f);
        // 0.15 seconds at double speed.
        Assert.Equal(0.3f, player.Current!.Time, 4);
        // Setting the time skips 0.4 without telling it. The next frame runs from 0.5 to 0.7 and
        // tells 0.6.
        player.Current.Time = 0.5f;
        Platform.Frame(0.1f);
        Assert.Equal(["hit 0.2", "hit 0.6"], told);
        Assert.Equal(1, player["run"]!.Speed);
        Assert.Null(player["walk"]);
        // An unknown name is refused and leaves the current clip as it was.
        Assert.False(player.Play("walk"));
        Assert.Equal("hit", player.Current.Name);
    }

    [Fact]
    public void A_frozen_pose_stays_and_holds_what_is_attached()
    {
        var player = Player(record: false);
        var weapon = new SceneObject("weapon", body.Find("hip/arm/hand"));
        Assert.Equal(new(1, 5, 1), weapon.Position);
        player.Play("die");
        // Half of "die" puts the arm at y = 5, and the weapon follows the hand to (1, 5, 1).
        player.Current!.Time = player.Current.Length / 2;
        Platform.Frame(0);
        player.Stop();
        for (int i = 0; i < 3; i++) Platform.Frame(1);
        Assert.Equal(new(1, 5, 1), weapon.Position);
        Assert.Null(body.Find("hip/leg"));
        Assert.Same(weapon.Parent, body.Get<ModelRenderer>()!.Bone("hand"));

        // The copy has its own bones, with what hangs on them.
        var copy = body.Clone();
        copy.Get<ClipPlayer>()!.Play("die");
        Platform.Frame(0);
        Platform.Frame(1);
        // The copy has played to the end, where its arm is at 10; the first body's weapon has not
        // moved.
        Assert.Equal(new(1, 10, 1), copy.Find("hip/arm/hand/weapon")!.Position);
        Assert.Equal(new(1, 5, 1), weapon.Position);
    }

    [Fact]
    public void Without_a_model_a_clip_moves_the_objects_below()
    {
        var effect = new SceneObject("effect");
        // Two levels below the player, so the track has to find it by name at depth. Its own
        // position is replaced by the track's.
        var arm = new SceneObject("arm", new("deep", effect)) { LocalPosition = new(3, 3, 3) };
        effect.Add(new ClipPlayer { Clips = [Clip("show", 1, false)] });
        Platform.Frame(0);
        Platform.Frame(0.5f);
        Assert.Equal(new(0, 5, 0), arm.LocalPosition);
    }

    [Fact]
    public void Off_screen_only_the_pose_rests()
    {
        // Far to the side, so the body is out of view.
        var camera = new SceneObject("camera") { LocalPosition = new(500, 0, -10) };
        camera.Add<Camera>();
        var player = Player();
        var hand = body.Find("hip/arm/hand")!;
        player.Play("hit");
        Platform.Frame(0);
        Platform.Frame(0.1f);
        Platform.Frame(0.1f);
        var place = hand.Position;
        Platform.Frame(0.5f);
        // The clip is at 0.7 and has told 0.2, 0.4 and 0.6, although the hand has not moved since
        // 0.2.
        Assert.Equal(3, told.Count);
        Assert.Equal(place, hand.Position);
        player.AlwaysPose = true;
        Platform.Frame(0.1f);
        Assert.NotEqual(place, hand.Position);
    }
}
