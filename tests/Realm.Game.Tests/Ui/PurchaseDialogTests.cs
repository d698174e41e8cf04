/*
 * Drives three confirmation windows on the test stage: ConfirmView3 sells attempts, ConfirmView4
 * asks yes or no about goods, and ConfirmView6 points to where a missing item comes from. Each
 * test calls Show first, then writes its own table rows, opens the window through its singleton
 * and settles the stage before reading labels, open windows or sent requests. Tables, the hero in
 * MeVo and the remembered answers are shared static state, so a row must be in place before the
 * window that reads it opens.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Ui;

public sealed class PurchaseDialogTests : CaseTest
{
    const uint Arena = 1042, ArenaRight = 10, Ore = 2001;

    /// <summary>
    /// The table is looked up by the name of the row's type, so a row lands where the game searches
    /// for that type, and a second row under the same key replaces the first.
    /// </summary>
    static void Table<Row>(uint key, Row row) where Row : notnull => BaseDataMgr.instance.GetTable(typeof(Row).Name)[key] = row;

    void Ask(int bought, uint[] row, byte vip = 0, Action<SceneObject>? clone = null)
    {
        // Closing first makes each round of a loop open the window anew with the row and VIP level
        // set below.
        ConfirmView3.Instance.CloseView();
        Table(Arena, new SysMiscClient { num = [row] });
        MeVo.instance.vip = vip;
        ConfirmView3.Instance.InitOpenView(bought, Arena, ArenaRight, null, clone);
        Stage.Settle();
    }

    [Fact]
    public void The_next_price_is_asked_and_the_last_one_repeats()
    {
        var dialog = Show("ConfirmView3", "times");
        MeVo.instance.diamond = 20;
        // Prices start at the fourth number of the row: 0 bought asks 10, 1 bought asks 20, and 5
        // bought runs past the end and repeats 50. With 20 diamonds a price of 20 is still good.
        // The attempts left fit 2 from the row plus the VIP level less those bought: 2+0-0, 2+1-1,
        // 2+6-5.
        foreach (var (bought, vip, price, left, color) in
            (ReadOnlySpan<(int, byte, int, int, string)>)[(0, 0, 10, 2, "good"), (1, 1, 20, 2, "good"), (5, 6, 50, 3, "bad")])
        {
            Ask(bought, [GoodsConst.DIAM_GOODS_ID, 2, 0, 10, 20, 50], vip);
            Assert.Contains($"[c={color}]{price}[-] Diamonds", dialog.Node("go_times/lab_desc").Get<UILabel>()!.text);
            Assert.EndsWith($": {left}", dialog.Text("go_times/lab_desc1"));
        }
    }

    /// <summary>
    /// In the first case both purchases of VIP 0 are used up; in the second the row ends before its
    /// first price. The mask is checked too, because one left behind would block the screen.
    /// </summary>
    [Theory]
    [InlineData(2, new uint[] { 900001, 2, 0, 10 }, "ConfirmView3_100")]
    [InlineData(0, new uint[] { 900001, 2, Ore }, "ConfirmView3_900")]
    public void Without_a_purchase_left_or_a_price_the_player_is_told_so(int bought, uint[] row, string why)
    {
        Show("ConfirmView3", "times");
        Ask(bought, row);
        Assert.False(ConfirmView3.Instance.IsOpened);
        Assert.False(TopMaskView.Instance.IsOpened);
        Assert.Contains(LanguageManager.GetWord(why), Texts());
    }

    [Fact]
    public void Buying_hands_over_the_cell_and_asks_once_and_only_a_yes_is_passed_on()
    {
        var dialog = Show("ConfirmView3", "times");
        SceneObject? copy = null;
        Ask(0, [GoodsConst.DIAM_GOODS_ID, 2, Ore, 10], clone: cell => copy = cell);
        // The place is read before Enter is pressed, as the copy must match where the cell stood
        // while the window asked.
        var place = dialog.Node("go_goods/temp_goods").Position;
        dialog.Press(Key.Enter);
        dialog.Press(Key.Enter);
        // 88 is 136 in hexadecimal and 04 the message, so the filter keeps just the purchase
        // requests; two presses of Enter must leave a single one.
        Assert.Equal([Hex(Module_136.write_136_4(21))], Sent.Where(request => request.StartsWith("8804")));
        Assert.Equal((place, null), (copy!.Position, copy.Parent));

        List<int> told = [];
        ActivityMode.Instance.dataUpdated += (_, code) => told.Add(code);
        Hear(Reply_136.write_136_4(code: 1));
        Hear(Reply_136.write_136_4(code: 0));
        Assert.Equal([ActivityMode.UPDATE_TICKESTS_BUYSUCC], told);
    }

    [Fact]
    public void A_script_may_compare_the_purchases_with_those_of_the_next_VIP_level()
    {
        var dialog = Show("ConfirmView3", "times");
        Ask(1, [GoodsConst.DIAM_GOODS_ID, 2, 0, 10], vip: 0);
        ConfirmView3.Instance.InitData();
        Assert.Equal("VIP1", dialog.Text("vip/myvip"));
        // 255 is the largest byte, so there is no next level to compare with and the whole node is
        // hidden.
        Ask(1, [GoodsConst.DIAM_GOODS_ID, 2, 0, 10], vip: byte.MaxValue);
        ConfirmView3.Instance.InitData();
        Assert.False(dialog.Shows("vip"));
    }

    /// <summary>
    /// The sources are tried no further than the first: in the third case it lacks its second
    /// number, and the complete pair behind it is not used instead. The window closes in every
    /// case, and 508 is stored for the way back only when the jump happens.
    /// </summary>
    [Theory]
    [InlineData("[[226,3],[46,1]]", 72u, true)]
    [InlineData("[[226,3]]", 0u, false)]
    [InlineData("[[226],[46,1]]", 72u, false)]
    [InlineData("", 72u, false)]
    public void The_missing_item_leads_to_its_first_source_or_nowhere(string sources, uint panel, bool leads)
    {
        var dialog = Show("ConfirmView6");
        Table(Ore, new SysGuideProduct { guide_type = (int)Ore, guide_to = sources });
        ConfirmView6.Instance.InitOpenView(Ore, "", panel, 508);
        Stage.Settle();
        dialog.Tap("btns/btn_confirm");
        Stage.Settle();
        Assert.Equal((false, leads, leads ? 508 : 0),
            (ConfirmView6.Instance.IsOpened, AchievementView.Instance.IsOpened, MoneyTreeMode.Instance.OnCloseShowPanel));
    }

    [Fact]
    public void A_shorter_list_hides_the_rest_and_only_a_ticked_yes_is_remembered()
    {
        var dialog = Show("ConfirmView4");
        string answers = "";
        foreach (string button in (string[])["btns/btn_cancel", "btn_close", "btns/btn_confirm", ""])
        {
            ConfirmView4.Instance.OpenView([[Ore, 2]], "tickets", () => answers += "y", () => answers += "n");
            Stage.Settle();
            // The ticked yes of the third round answers the fourth opening by itself, so there is
            // no window left to tap. The answers are n, n, y from the buttons and y from memory;
            // the ticks made before a no were not kept.
            if (button == "") break;
            Assert.Equal((true, false), (dialog.Shows("go_goods/0"), dialog.Shows("go_goods/1")));
            dialog.Tap("notTips/ckb_danxuan_gou");
            dialog.Tap(button);
        }
        Assert.Equal(("nnyy", false), (answers, ConfirmView4.Instance.IsOpened));
    }

    public override void Dispose()
    {
        // The list is static; an answer kept for "tickets" would let a later test skip its window.
        SystemSettingMode.NotTipsList.Clear();
        base.Dispose();
    }
}
