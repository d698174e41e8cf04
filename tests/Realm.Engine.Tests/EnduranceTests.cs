/*
 * Checks that repeated work leaves nothing behind: windows opened and closed many times must
 * become garbage, and a window drawn at many sizes must keep using one picture. The first test
 * holds closed windows through weak references only, lets a few frames pass and then collects.
 */
using System.Runtime.CompilerServices;
using Realm.Engine.Motion;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Tests;

/// <summary>What hours of play must not gather.</summary>
public sealed class EnduranceTests
{
    const string Window = """
        <window title='Bag' size='600 400'>
          <list name='list' cell='80 80' columns='5' size='500 200'><cell name='1'/></list>
          <button name='ok' bottom='20'/>
        </window>
        """;

    [Fact]
    public void Windows_that_were_closed_are_forgotten()
    {
        Platform.Start();
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        var scroll = new SceneObject("list") { Layer = Layers.UI }.Add<UIScrollView>();
        var template = Layouts.Read(Window, "ui/Test.xml");
        var closed = new List<WeakReference>();
        for (int i = 0; i < 200; i++) closed.Add(OpenAndClose(template, scroll.Owner));
        for (int i = 0; i < 3; i++) Platform.Frame();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Collected again, for what the finalizers have just released.
        GC.Collect();
        // Timers of the last few wait for their next sweep.
        Assert.InRange(closed.Count(window => window.IsAlive), 0, 40);
        // No closed window may leave a handler on the list that outlives it.
        Assert.Null(scroll.onDragFinished);
    }

    [Fact]
    public void Drawing_the_window_larger_takes_no_new_pictures_each_time()
    {
        var window = new NoWindow();
        Platform.Start(window);
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        new SceneObject("words") { Layer = Layers.UI }.Add(new UILabel { text = "Realm" });
        var pictures = new HashSet<Picture?>();
        for (int i = 0; i < 20; i++)
        {
            // Twenty different heights, from 400 to 590.
            window.Height = 400 + i * 10;
            Platform.Frame();
            foreach (var command in Platform.Drawing.Current.Commands) pictures.Add(command.Picture);
        }
        Assert.Single(pictures);
    }

    /// <summary>
    /// Kept out of line, so that no local of the calling test still holds the window when garbage
    /// is collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference OpenAndClose(SceneObject template, SceneObject around)
    {
        var window = template.Clone(around);
        window.Add<UICenterOnChild>();
        window.Find("list/grid")!.Get<UIList>()!.Fill(50, static (_, _) => { });
        TweenAlpha.Begin(window, 1, 0.5f);
        // A countdown to an event in some days.
        int timer = Platform.Timers.After(300_000, () => window.Active = false);
        Platform.Timers.After(300_000, () => window.Active = true, window.Scope);
        Platform.Frame();
        new UIHand(window).Tap("ok");
        window.Destroy();
        Platform.Timers.Cancel(timer);
        // Only a weak reference leaves the method; a strong one would keep the window alive.
        return new(window);
    }
}
