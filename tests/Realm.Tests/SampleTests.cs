/*
 * Plays the sample scene in a Stage without a window, where time moves only when a test steps it.
 * The constructor makes a Stage on a temporary folder and gives its Step to UIHand, so that a tap
 * can let frames pass. Tests find objects by path through Platform.Scene, act by scripted keys or
 * a UIHand, and then check the scene and the count of errors. CommandLineTests stands apart and
 * checks how typed words are read.
 */
using System.Runtime.CompilerServices;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Samples;

namespace Realm.Tests;

/// <summary>The program without a window: the same scene and the same windows, played by a hand with a clock of its own.</summary>
public sealed class SampleTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("realm").FullName;
    readonly Stage stage;

    public SampleTests()
    {
        stage = new Stage(CommandLine.Parse(["--headless", "--data", data, "--seed", "1"]).Line);
        // This is shared by all hands, so each test must set it to its own stage before the first
        // tap.
        UIHand.Frame = stage.Step;
    }

    public void Dispose()
    {
        // The stage works with the folder, so it must end before the folder is deleted.
        stage.Dispose();
        Directory.Delete(data, recursive: true);
    }

    void Frames(int count)
    {
        for (; count > 0; count--) stage.Step();
    }

    [Fact]
    public void The_knight_walks_where_the_player_points()
    {
        new SampleScene().Open();
        Frames(2);
        var knight = Platform.Scene.Find("SceneRoot/hero1")!;
        float start = knight.Position.X;
        Platform.Input.Scripted.Keys.Add((Key.Right, true, false));
        Frames(30);
        // The key counts as held until this entry; the frame after it lets the release take effect
        // before the place is read.
        Platform.Input.Scripted.Keys.Add((Key.Right, false, false));
        Frames(1);
        float stopped = knight.Position.X;
        Assert.InRange(stopped - start, 2, 3);          // a second at 2.4 units
        Frames(30);
        // Exactly equal, so even a slow drift after the release would fail.
        Assert.Equal(stopped, knight.Position.X);
        Assert.Equal(0, stage.Errors);
    }

    [Fact]
    public void A_tap_opens_the_bag_which_fills_scrolls_and_closes()
    {
        new SampleScene().Open();
        Frames(2);
        new UIHand(Platform.Scene.Find("samplehud(Clone)")!).Tap("menu/bag");
        Frames(5);
        var bag = new UIHand(Platform.Scene.Find("samplewindow(Clone)")!);
        Assert.Equal("20 / 200", bag.Text("count"));
        bag.Tap("tab/pets");
        bag.Tap("sell");
        // One sale must show in the count, the money and the first slot of the list alike.
        Assert.Equal(("19 / 200", "1,340", "2"), (bag.Text("count"), bag.Text("money"), bag.Text("list/grid/1/count")));
        bag.Tap("tab/all");
        bag.Tap("tidy");
        Assert.Equal("80", bag.Text("list/grid/1/count"));      // the only golden one
        // The last of the 200 places, so the list has to scroll to reach it.
        bag.Tap("list/grid/200");
        bag.Tap("btn_close");
        Frames(30);
        // A window may be destroyed or just hidden; both count as closed. Alive is asked first, so
        // a dead one is not asked for more.
        Assert.False(bag.Window.Alive() && bag.Window.ActiveInTree);
        Assert.Equal(0, stage.Errors);
    }

    [Fact]
    public void Nothing_holds_a_field_that_was_left()
    {
        // The field is opened in a method that is not inlined, so no local or temporary of this
        // one can keep its root alive.
        var left = Leave();
        // At 30 steps a second this is five seconds, so a timer of four seconds that still held
        // the field would have run out.
        Frames(150);                            // beaten monsters would come back after four seconds
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Objects with finalizers outlive the first collection; the second can take them and what
        // they held.
        GC.Collect();
        Assert.False(left.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Leave()
        {
            new SampleScene().Open();
            Frames(60);
            var root = new WeakReference(Platform.Scene.Find("SceneRoot"));
            Platform.Scene.Clear();
            return root;
        }
    }
}

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("", "play", null, null)]
    [InlineData("show Bag --case full --shot a.png", "show", "Bag", null)]
    [InlineData("--sound", null, null, "unknown setting --sound")]
    [InlineData("show Bag --case", null, null, "--case wants a value: NAME")]
    [InlineData("show Bag Map", null, null, "too many words: Map")]
    [InlineData("--seed x", null, null, "--seed x: expected N")]
    [InlineData("--size 10", null, null, "--size 10: expected WxH")]
    public void It_reads_what_was_typed_or_says_what_is_wrong(string typed, string? command, string? subject, string? error)
    {
        // Without this option an empty line would become one empty word instead of none, and the
        // first case, which expects "play", would not be tested.
        var (line, said) = CommandLine.Parse(typed.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal(error, said);
        // The parsed line is looked at only when nothing was wrong, so the rows with an error
        // leave command and subject null.
        if (error == null) Assert.Equal((command, subject), (line.Command, line.Subject));
    }
}
