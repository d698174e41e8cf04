/*
 * Times the interface without the game around it, on a bare camera and stage. OpenWindow measures
 * a window that builds all its cells over several frames, and Frame measures a steady picture in
 * which every plate moves. Both call Stage first and read the same small layout.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Bench;

/// <summary>The interface by itself: a window full of cells, and names with bars that move every frame.</summary>
public static class Interface
{
    /// <summary>
    /// Both benches find the grid by the path list/grid, so the list's name must stay.
    /// </summary>
    const string Bag = """
        <window title="Bag">
          <list name="list" left="318" right="0" top="58" bottom="68" cell="80 82" columns="7"><cell/></list>
          <row right="0" bottom="0" gap="12"><button name="sell" look="second" text="Sell"/><button name="tidy" text="Tidy"/></row>
        </window>
        """;

    static SceneObject Stage()
    {
        Platform.Start();
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        return new SceneObject("stage") { Layer = Layers.UI };
    }

    /// <summary>
    /// Opens a window with 200 cells that all exist, 40 in a frame: milliseconds of its slowest frame (median of several openings) and
    /// bytes allocated by one opening.
    /// </summary>
    [Bench("cells", "slowest frame while a window with 200 cells opens", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) OpenWindow(int openings = 15)
    {
        var stage = Stage();
        var template = Layouts.Read(Bag, "bench");
        var slowest = new double[openings];
        long bytes = 0;
        for (int i = 0; i < openings; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            SceneObject? window = null;
            // At 40 cells a frame the 200 cells take five frames; the other three leave room for
            // work that follows the last cells.
            for (int frame = 0; frame < 8; frame++)
            {
                long start = Stopwatch.GetTimestamp();
                if (frame == 0)
                {
                    window = template.Clone(stage);
                    // Without recycling, each of the 200 entries gets a cell of its own. Both
                    // settings are made before Fill, which starts the work.
                    var list = window.Find("list/grid")!.Get<UIList>()!;
                    (list.recycle, list.perFrame) = (false, 40);
                    list.Fill(200, static (cell, index) => cell.Find("count")!.Get<UILabel>()!.text = index.ToString());
                }
                Platform.Frame();
                slowest[i] = Math.Max(slowest[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            // Overwritten each time, so the last opening is the one reported, when one-time costs
            // are past.
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            // The window goes, and one untimed frame passes, before the next opening starts.
            window!.Destroy();
            Platform.Frame();
        }
        Array.Sort(slowest);
        // The middle of the sorted times: index 7 of 15.
        return (slowest[openings / 2], bytes);
    }

    /// <summary>One frame with 800 names and bars on the move and an open window: median milliseconds, bytes allocated.</summary>
    [Bench("interface", "interface frame: 800 plates and a window", Milliseconds = 4, Kilobytes = 16)]
    public static (double Milliseconds, long Bytes) Frame(int frames = 300)
    {
        var stage = Stage();
        var window = Layouts.Read(Bag, "bench").Clone(stage);
        window.Find("list/grid")!.Get<UIList>()!.Fill(200, static (cell, index) => cell.Find("count")!.Get<UILabel>()!.text = index.ToString());
        var plates = new SceneObject("plates") { Layer = Layers.UI };
        plates.Add<UIPanel>();
        // All plates share these two looks, so no plate brings a look of its own.
        var trough = new BoxLook { Radius = 4, FillTop = Color32.Black, FillBottom = Color32.Black };
        var fill = new BoxLook { Radius = 3, FillTop = Color32.Rgb(0xF07A7A), FillBottom = Color32.Rgb(0xB03A4A) };
        // 400 plates with a name and a bar each make the 800.
        var moving = new SceneObject[400];
        for (int i = 0; i < moving.Length; i++)
        {
            moving[i] = new SceneObject("plate", plates);
            new SceneObject("name", moving[i]).Add(new UILabel { text = $"Meadow Slime {i}", fontSize = 17, effect = LabelEffect.Outline });
            var bar = new SceneObject("bar", moving[i]) { LocalPosition = new(0, -16, 0) };
            bar.Add(new UISprite { width = 80, height = 8, look = trough });
            // The bars are filled from 0 to 0.99 in turn: plate 250 gets 0.5.
            new SceneObject("fill", bar).Add(new UISprite { width = 76, height = 6, look = fill, type = SpriteType.Filled, fillAmount = i % 100 / 100f });
        }
        var times = new double[frames];
        // Sixty turns run untimed first. Their negative numbers lead straight up to 0, so the
        // movement has no jump where the measuring starts.
        for (int i = -60; i < 0; i++) Turn(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Turn(i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
        Array.Sort(times);
        return (times[frames / 2], bytes);

        void Turn(int frame)
        {
            // Twenty plates in a row, 70 apart, with rows 38 apart. Plate 45 sits in column 5 of
            // row 2, around -350, -304, and sways by up to 30 to either side. Adding i shifts each
            // plate's swing against its neighbours'.
            for (int i = 0; i < moving.Length; i++)
                moving[i].LocalPosition = new(i % 20 * 70 - 700 + MathF.Sin(frame * 0.1f + i) * 30, i / 20 * 38 - 380, 0);
            Platform.Frame();
        }
    }
}
