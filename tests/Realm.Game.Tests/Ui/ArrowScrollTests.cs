/*
 * Checks the arrows beside a scroll list: how far they move it and when they hide. The constructor
 * lays out a list 450 wide with ten cells of 100 on a freshly reset stage, and the tests call the
 * arrow component's own methods instead of tapping the buttons. AtRest lets a movement finish
 * before it reads the position and both arrows.
 */
using Realm.Engine.Ui.Layout;
using Realm.Game.Ui.Helpers;

namespace Realm.Game.Tests.Ui;

public sealed class ArrowScrollTests : CaseTest
{
    const string Layout = """
        <panel size="600 250">
          <press name="btn_left" left="0" size="40"/>
          <press name="btn_right" right="0" size="40"/>
          <scroll name="list" size="450 250" movement="unrestricted">
            <grid name="grid" cell="100 100" columns="3"><widget name="item" size="90"/></grid>
          </scroll>
        </panel>
        """;

    readonly UIHand window;
    readonly UIArrowScrollMove arrows;

    public ArrowScrollTests()
    {
        Stage.Reset();
        window = new(Layouts.Read(Layout, "arrows").Clone(ViewTree.go));
        var items = window.Node("list/grid").Add(new ItemAsynCreater { itemTemplete = window.Node("list/grid/item") });
        for (int i = 0; i < 10; i++) items.Add(_ => { });
        arrows = window.Window.Add<UIArrowScrollMove>().Init(window.Node("list"), items);
    }

    (float X, bool Left, bool Right) AtRest()
    {
        Stage.Frames(40);
        return (MathF.Round(window.Node("list").LocalPosition.X), window.Shows("btn_left"), window.Shows("btn_right"));
    }

    [Fact]
    public void The_arrows_move_by_a_cell_and_hide_at_the_ends()
    {
        Assert.Equal((0, false, true), AtRest());
        arrows.AutoMoveAppointedPosion(5);
        Assert.Equal((-400, true, true), AtRest());
        arrows.OnRightBtnClick(window.Window);
        AtRest();
        arrows.OnRightBtnClick(window.Window);
        // Ten cells take 1000, of which 450 are seen, so the list stops at 1000 - 450 = 550,
        // although two whole cells from -400 would lead to -600.
        Assert.Equal((-550, true, false), AtRest());
        arrows.AutoMoveAppointedPosion(0);
        AtRest();
        arrows.OnLeftBtnClick(window.Window);
        Assert.Equal((0, false, true), AtRest());
    }

    /// <summary>
    /// Six items count as 6 / 3 + 1 = 3 rows, and 300 - 250 leaves 50, the same as for seven. The
    /// 150 for 0 fits all ten items: 4 rows, 400 - 250.
    /// </summary>
    [Fact]
    public void Upright_lists_count_one_row_more_than_are_full() =>
        Assert.Equal([50f, 50, 150, 250], [arrows.getEndY(6), arrows.getEndY(7), arrows.getEndY(0), arrows.getEndY2()]);
}
