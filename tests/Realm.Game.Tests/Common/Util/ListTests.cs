/*
 * Tests the lists of the windows: rows made in portions over several frames, long lists that get
 * by with a few cells, snapping to whole cells and the return to the start. The constructor builds
 * a window with a clipped scroll view and a grid inside it, and each test fills the grid as it
 * needs. The callbacks note the index of each entry shown in the list shown. Scrolling is done by
 * MoveRelative, and Platform.Frame lets loaders and motions go on.
 */
namespace Realm.Game.Tests.Common.Util;

public sealed class ListTests
{
    readonly SceneObject view, rows;
    readonly UIScrollView scroll;
    readonly UIGrid grid;
    readonly List<int> shown = [];

    /// <summary>
    /// The view is 500 high around 0, so it reaches from 250 to -250. The grid begins at 200 with
    /// cells of 100: the first row touches the upper edge and five rows fit.
    /// </summary>
    public ListTests()
    {
        Platform.Start();
        view = new SceneObject("view", new SceneObject("window"));
        scroll = view.Add(new UIScrollView { movement = ScrollMovement.Vertical });
        scroll.panel.clipping = true;
        scroll.panel.baseClipRegion = new(0, 0, 300, 500);
        rows = new SceneObject("grid", view) { LocalPosition = new(0, 200, 0) };
        grid = rows.Add(new UIGrid { cellWidth = 100, cellHeight = 100, maxPerLine = 1 });
    }

    /// <summary>
    /// A cell is 90 wide and high, a little less than the grid's step of 100.
    /// </summary>
    SceneObject Template()
    {
        var template = new SceneObject("row");
        var widget = template.Add<UIWidget>();
        (widget.width, widget.height) = (90, 90);
        return template;
    }

    void Show(SceneObject item, int index, int first, bool flag) => shown.Add(index);

    [Fact]
    public void A_list_is_made_a_few_entries_a_frame_from_the_children_that_are_there()
    {
        for (int i = 0; i < 20; i++)
            Tools.addChild(rows, 0);
        int done = 0;
        // Twelve entries, counted from 100, five at a time. The first five are made at once by
        // BootGFLoader, the next by each frame: 5, 10, 12.
        rows.BuildGFLoader(Template(), 12, 100, 5, Show, () => done++);
        rows.BootGFLoader();
        Assert.Equal(5, shown.Count);
        Platform.Frame();
        Assert.Equal((10, 0), (shown.Count, done));
        Platform.Frame();
        Assert.Equal(Enumerable.Range(100, 12), shown);
        // The eight children that are not needed stay but are inactive. Names count from 1, so
        // child 11 is called "12".
        Assert.Equal((20, 12, 1, "12"), (rows.ChildCount, Tools.getActiveChildCount(rows), done, rows.Child(11)!.Name));
        // A further frame must not report the end again.
        Platform.Frame();
        Assert.Equal(1, done);

        // An empty list hides the rows and reports no end, so done stays at 1.
        rows.BuildGFLoader(Template(), 0, 0, 1, Show, () => done++);
        rows.BootGFLoader();
        Assert.Equal((0, 1), (Tools.getActiveChildCount(rows), done));
    }

    [Fact]
    public void A_list_starts_with_copies_of_its_template_and_goes_on_after_a_bad_entry()
    {
        // Nine at a time are more than the three entries, so all of them come at once. The
        // exception of entry 1 must not keep entry 2 from being shown.
        rows.BuildGFLoader(Template(), 3, 0, 9, (item, index, first, flag) => { shown.Add(index); if (index == 1) throw new InvalidOperationException(); });
        rows.BootGFLoader();
        Assert.Equal([0, 1, 2], shown);
        Assert.All(rows.Children, row => Assert.True(row.Active && row.Get<UIWidget>() != null));
    }

    [Theory]
    [InlineData(1, 200)]
    [InlineData(3, 200)]
    public void Cells_that_leave_a_long_list_come_back_at_its_other_end(int perLine, int entries)
    {
        grid.maxPerLine = perLine;
        int cells = 10 * perLine;
        // The entry that each cell shows at present; a cell that is used again overwrites its old
        // one.
        var showsNow = new Dictionary<SceneObject, int>();
        ShowEntry note = (item, index, first, flag) => { shown.Add(index); showsNow[item] = index; };
        rows.BuildGFLoader(Template(), cells, 0, cells, note);
        rows.BootGFLoader();
        // The cells need their places in the grid before BootSCList takes over and moves them.
        grid.Reposition();
        grid.BootSCList(0, cells, entries, new(90, 90), Pivot.Center, note);

        // To the end, in leaps of several rows, and back.
        foreach (float step in (float[])[350, -350])
            for (int i = 0; i < 70; i++)
            {
                scroll.MoveRelative(new(0, step));
                Platform.Frame();
                // An entry has to stand in its own row, whichever cell shows it: with three to a
                // line, entry 7 is in row 2, at 200 - 200 = 0. Hidden cells are skipped, as 200
                // entries in threes leave one place of the last row empty.
                foreach (var (cell, index) in showsNow)
                    if (cell.Active)
                        Assert.Equal(200 - index / perLine * 100, cell.LocalPosition.Y + rows.LocalPosition.Y, 1);
                // At the far end the last entry is visible; back at the start the cells hold the
                // first entries again.
                if (i == 69)
                    Assert.Equal(step > 0 ? entries - 1 : cells - 1, showsNow.Where(cell => cell.Key.Active).Max(cell => cell.Value));
            }
        // The number of children shows that no cell was added on the way.
        Assert.Equal((0, entries - 1, cells), (shown.Min(), shown.Max(), rows.ChildCount));
    }

    /// <summary>
    /// 149 is less than one and a half cells and goes back to 100; from 150 on it goes to 200, and
    /// the same holds below zero.
    /// </summary>
    [Theory]
    [InlineData(149, 100)]
    [InlineData(150, 200)]
    [InlineData(-150, -200)]
    public void A_list_snaps_to_whole_cells(float from, float to)
    {
        Template().SetParent(rows, false);
        // Otherwise the view could be pulled back to its bounds, and the snapping alone would not
        // decide where it ends.
        scroll.restrictWithinPanel = false;
        scroll.MoveRelative(new(0, from));
        bool arrived = false;
        scroll.MoveBySection(100, () => arrived = true);
        // The limit on frames keeps the test from hanging if the end is never reported.
        for (int i = 0; i < 200 && !arrived; i++)
            Platform.Frame();
        Assert.Equal(to, view.LocalPosition.Y, 1);
    }

    [Fact]
    public void A_list_that_fits_again_goes_back_to_its_start()
    {
        for (int i = 0; i < 3; i++)
            Template().Clone(rows);
        grid.Reposition();
        // The rows at 200, 100 and 0 move to 450, 350 and 250, so only the last one still reaches
        // into the view.
        scroll.MoveRelative(new(0, 250));
        Assert.True(scroll.IsHasOneInView(grid, out int seen));
        Assert.Equal(1, seen);
        scroll._TryToResetSV(grid);
        // Scrolling moves the view and shifts its clipping the other way, so both have to return
        // to zero together.
        Assert.Equal((Vector3.Zero, Vector2.Zero), (view.LocalPosition, scroll.panel.clipOffset));
        Assert.True(scroll.IsHasOneInView(grid, out seen) && seen == 3);
    }
}
