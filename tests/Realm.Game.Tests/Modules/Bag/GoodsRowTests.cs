/*
 * Tests the parts that show or pick goods inside other windows: the selecter, the row that buys
 * and uses, the renderer, the item tips, the box contents and the pool of frame lights. Most tests
 * show a window with Show, act on it by taps or direct calls, and read its nodes. Where the server
 * matters, Hear delivers a reply and Sent holds the requests as hex text.
 */
using Realm.Game.Modules.Bag.Apart;

namespace Realm.Game.Tests.Modules.Bag;

/// <summary>What other windows take in to show or pick goods.</summary>
public sealed class GoodsRowTests : CaseTest
{
    [Fact]
    public void Picks_come_back_in_their_order_and_a_change_of_the_bag_forgets_them()
    {
        var window = Show("BagGoodsSelecterView");
        // The callback adds to this list, so it also shows that nothing is handed over before OK.
        // The slot number 4 comes back with each pick.
        List<(int Slot, uint Id, uint Goods)> picked = [];
        BagGoodsSelecterView.Instance.OpenView([2001, 2002, 2003], 4,
            (slot, picks) => picked.AddRange(picks.Select(pick => (slot, pick.key, pick.val))), [new() { key = 1 }]);
        Stage.Settle();
        window.Tap("root/list/sv_/grid_/1");
        // Any change of the bag drops the picks made so far, so the mark set by the tap above must
        // be gone.
        Hear(Reply_5.write_5_1(1, [new() { id = 40, goodsId = 1001, count = 1, pos = 40 }], 0));
        Assert.False(window.Shows("root/list/sv_/grid_/1/go_mark"));

        // Row 2 is tapped twice and thus unpicked. Rows 3 and 1 remain in the order of the taps,
        // not of the grid: stack 4, then stack 2.
        foreach (int row in new[] { 2, 3, 1, 2 }) window.Tap($"root/list/sv_/grid_/{row}");
        window.Tap("root/btn_OK");
        Assert.Equal([(4, 4u, 2003u), (4, 2u, 2001u)], picked);
    }

    [Fact]
    public void A_row_buys_and_uses_in_one_click_and_takes_no_second_one_meanwhile()
    {
        var window = Show("SampleGoodsView");
        // Two quick clicks must buy once. The use request follows only when the bought goods
        // arrive under their new id, 8.
        window.DoubleTap("blood/2/btn");
        Assert.Equal([Hex(Module_15.write_15_1(99, 13, 1))], Sent);
        Hear(Reply_5.write_5_1(1, [new() { id = 8, goodsId = 7032, count = 1, pos = 2 }], 0));
        Assert.Contains(Hex(Module_5.write_5_3(8, "")), Sent);

        Sent.Clear();
        window.DoubleTap("blood/0/btn");
        // The reply and the pause free the row again, so three clicks make two requests: one for
        // the double tap and one for the last.
        Hear(Reply_137.write_137_10(0, 1000, 5));
        Seconds(3);
        window.Tap("blood/0/btn");
        Assert.Equal(2, Sent.Count(request => request == Hex(Module_137.write_137_10())));

        var row = window.Node("blood/0").Get<Item>()!;
        // The level must be lowered before UpdateData, which reads it. The row then explains
        // itself and ExchangeBlood refuses by returning false.
        MeVo.instance.Level = 1;
        row.UpdateData(new() { key = 0, val = 0 });
        Assert.Equal(("Nothing to exchange at your level", false), (window.Text("blood/0/exp"), row.ExchangeBlood()));
    }

    [Fact]
    public void A_renderer_takes_goods_in_four_shapes()
    {
        var render = Show("SampleGoodsView").Node("named/0").Get<GoodsItemRender>()!;
        // The order of the cases matters. Null and an array without a count leave the row as it
        // was, so they expect the tusk from the case before them; an unknown id clears both texts.
        foreach (var (data, name, count) in new (object?, string, string)[]
        {
            (new uint[] { 2001, 5 }, "Iron Ore", "5"), (2002u, "Silver Ore", ""),
            (new PGoodsSimple { id = 2003, count = 7 }, "Slime Jelly", "7"),
            (new ulong[] { 2004, 9 }, "Boar Tusk", "9"), (null, "Boar Tusk", "9"), (new uint[] { 1 }, "Boar Tusk", "9"), (404u, "", ""),
        })
        {
            render.UpdateData(data);
            Assert.Equal((name, count), (render.label!.text, render.item!.labelNumber!.text));
        }
    }

    [Fact]
    public void The_tips_of_an_heirloom_list_what_it_has_without_gaps()
    {
        const uint Heirloom = 103000001;
        var sections = Show("SampleGoodsView").Node("recipe/background/list/sv_/tab_");
        foreach (uint grade in new uint[] { 0, 1 })
        {
            GameData.Add(990 + grade, new SysSkillBaseVo { desc = $"[A800FF]Grade {grade}[-]" });
            // The next grade lies ten ids higher: 103000001 is followed by 103000011, and its
            // skill gives the "Next grade" line.
            GameData.Add(Heirloom + grade * 10, new SysEquipVo
            {
                id = (int)(Heirloom + grade * 10), name = "Heirloom", type = 3, equip_skill = (int)(990 + grade), suit_id = 77,
                attribute = [], special1 = [[1, 50]], special2 = [[13, 250]],
            });
        }
        // The suit lists a piece with no row, 404, which must be left out of the text without
        // breaking it.
        GameData.Add(1,
            new SysSuitAttVo { type = 6, suit = 77, name = "Legacy", num = 4, compose = [[Heirloom], [404]], attribute = [[34, 9]] });

        SampleGoodsView.Instance.ShowTips(Heirloom, 2001);
        Assert.Equal(["Heirloom attributes", "Skill", "Extra attributes", "[efc31a]Legacy (0/4)"], Read("title"));
        // The value 250 reads as 2.5%, so it counts in hundredths of a percent. The next grade's
        // own colour is replaced, while the current one keeps its colour.
        Assert.Equal(["[E1C9B0]HP: 50", "[A800FF]Grade 0[-]\nNext grade: [9a9277]Grade 1[-]", "[FDE311]Crit: 2.5% (MAX)[-]\n",
            "[E1C9B0]Heirloom    \nDefence: 9"], Read("lblUseTip"));
        // A plain item after the heirloom must hide the four sections that were just filled.
        SampleGoodsView.Instance.ShowTips(2001, 2001);
        Assert.Equal(["Description"], Read("title"));

        string[] Read(string label) =>
            [.. sections.Children.Where(part => part.Active).Select(part => part.Find(label)!.Get<UILabel>()!.text)];
    }

    /// <summary>
    /// The panel normally lies 170 right of and 138 above the point. At x 600 it goes to the left
    /// side, 600 - 170 = 430. In height it is held back: 390 + 138 would be 528 but stops at 405,
    /// and -390 + 138 would be -252 but stops at -129.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 170, 138)]
    [InlineData(600, 390, 430, 405)]
    [InlineData(-700, -390, -530, -129)]
    public void The_contents_of_a_box_stay_on_the_screen(float x, float y, float left, float top)
    {
        var panel = Show("GoodsPackageView").Node("go_root");
        GoodsPackageView.Instance.OpenWithDropId(4, ViewTree.go.ToWorld(new(x, y, 0)), 60);
        Assert.Equal((left, top), (MathF.Round(panel.LocalPosition.X), MathF.Round(panel.LocalPosition.Y)));
        // The first opening filled the grid, so an unknown drop must switch those rows off.
        GoodsPackageView.Instance.OpenWithDropId(404404, Vector3.Zero, 60);
        Assert.DoesNotContain(panel.Find("list/sv_/grid")!.Children, row => row.Active);
    }

    [Fact]
    public void When_all_lights_of_a_colour_are_out_the_oldest_is_taken_back()
    {
        Show("GoodsPackageView");
        var pool = new ItemEffectPool();
        pool.Init();
        Stage.Settle();
        // There are 15 lights of a colour, so the sixteenth Pop returns the first one again.
        // ToList makes the pops happen once; a lazy sequence would pop anew at each reading.
        var lights = Enumerable.Range(0, 16).Select(_ => pool.Pop("frame_item_B")!).ToList();
        Assert.Equal((15, lights[0]), (lights.Distinct().Count(), lights[15]));
        pool.Push(lights[3]);
        Assert.False(lights[3].Active);
        Assert.Null(pool.Pop("frame_item_W"));
    }
}
