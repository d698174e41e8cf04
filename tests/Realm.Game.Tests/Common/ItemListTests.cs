/*
 * Checks how a grid gets its rows from a list, at once or spread over frames, and how its cells
 * are reused. The constructor starts the Platform and gives the grid one cell, which serves as the
 * first row and as the pattern for further ones. Fill passes on to GameUtils.CreateItemrenders and
 * logs its callbacks, so the tests compare their order; Platform.Frame moves a spread filling
 * forward.
 */
namespace Realm.Game.Tests.Common;

public sealed class ItemListTests
{
    readonly UIGrid grid;
    readonly List<string> log = [];

    sealed class Row : ItemRender;

    public ItemListTests()
    {
        Platform.Start();
        grid = new SceneObject("grid").Add<UIGrid>();
        _ = new SceneObject("cell", grid.Owner);
    }

    /// <summary>
    /// By default asynCount exceeds the length of the lists, so everything is filled within the
    /// call. Each logged "new" stands for a row created and not reused.
    /// </summary>
    void Fill(int[]? data, int minCount = 0, int asynCount = int.MaxValue, int interval = 1) =>
        GameUtils.CreateItemrenders<Row, int>(grid, data, (row, element, index) => log.Add($"{index}:{element}"), minCount: minCount,
            asynCount: asynCount, interval: interval, OnCreateComplete: () => log.Add("complete"), initCallback: _ => log.Add("new"));

    int Shown => grid.Owner.Children.Count(child => child.Active);

    [Fact]
    public void A_grid_shows_a_row_for_each_element_and_hides_the_rest()
    {
        // minCount asks for a third row without data: it is rendered with the int default, 0.
        Fill([7, 8], minCount: 3);
        Assert.Equal(["new", "0:7", "new", "1:8", "new", "2:0", "complete"], log);
        Assert.Equal(2 * grid.cellWidth, grid.Owner.Children[2].LocalPosition.X);
        log.Clear();
        Fill([9]);
        Assert.Equal(["0:9", "complete"], log);
        Assert.Equal((3, 1), (grid.Owner.ChildCount, Shown));
        log.Clear();
        // Null hides the rows and calls nothing, not even the completion.
        Fill(null);
        Assert.Empty(log);
        Assert.Equal(0, Shown);
    }

    [Fact]
    public void A_long_list_fills_over_some_frames_and_a_new_one_replaces_it()
    {
        Fill([1, 2, 3, 4, 5], asynCount: 2);
        Assert.Equal(2, Shown);
        Platform.Frame();
        Assert.Equal(4, Shown);
        // The first list still lacks its fifth row. The new list must stop that filling, or the
        // old row would appear among its own; the old completion is never called.
        Fill([1, 2, 3], asynCount: 1, interval: 2);
        Assert.Equal(0, log.Count(line => line == "complete"));
        // One row at a time with an interval of 2 needs several frames for three rows; eight leave
        // room to spare.
        for (int i = 0; i < 8; i++) Platform.Frame();
        Assert.Equal((3, "complete"), (Shown, log[^1]));
    }

    [Fact]
    public void Cells_are_used_again()
    {
        // The scale on the first cell shows that the others are copied from it.
        grid.Owner.Children[0].LocalScale = new(2, 2, 2);
        Assert.Equal(["0", "1", "2", "3", "4"], VoUtils.GetGameObjList(grid, 5)!.Select(cell => cell.Name));
        Assert.All(grid.Owner.Children, cell => Assert.Equal(2, cell.LocalScale.X));
        // Cells beyond the wanted number are hidden and kept for the next call. A grid without a
        // cell has nothing to copy and gives null.
        Assert.Equal(2, VoUtils.GetGameObjList(grid, 2)!.Count);
        Assert.Equal((5, 2), (grid.Owner.ChildCount, Shown));
        Assert.Null(VoUtils.GetGameObjList(new SceneObject("empty").Add<UIGrid>(), 2));
    }
}
