/*
 * Covers corner cases of the wings: answers out of order, the store of wing pieces, the automatic
 * advance, the agreement to buy, the choice of pieces and the page that destroys them. Most tests
 * open a view from its case, tap or feed answers of module 51, and compare the requests in Sent as
 * hex. Sent also holds what the opening itself asked for, so tests that compare the whole list
 * clear it first.
 */
namespace Realm.Game.Tests.Modules.Wings;

/// <summary>What no journey reaches of the wings.</summary>
public sealed class WingTests : CaseTest
{
    const string Advance = "advanced/right/new/advance/";

    static WingMode Mode => WingMode.Instance;
    /// <summary>
    /// Counts advances without buying. The same request with true has other bytes and is not
    /// counted.
    /// </summary>
    int Advances => Sent.Count(request => request == Hex(Module_51.write_51_2(false)));

    [Fact]
    public void Early_empty_and_repeated_answers_change_nothing()
    {
        Show(Write(nameof(WingView), "include hero\nopen WingView Wing 1"));
        // None of these may create the wing info, which does not exist before the answer 51/1
        // below has come.
        foreach (var reply in (ByteStream[])[Reply_51.write_51_2(0, 1, 2, 3, 0), Reply_51.write_51_10(0, 0, [new() { pos = 1 }]),
                     Reply_51.write_51_11(0, 0, 1), Reply_51.write_51_13(0, 1001), Reply_51.write_51_14(0, 1, 2, 3, 1, 0)])
            Hear(reply);
        Assert.Null(Mode.winginfo);
        foreach (var reply in (ByteStream[])[Reply_51.write_51_1(0, 99, 0, 0, 0, [], []), Reply_51.write_51_10(0, 0, []),
                     Reply_51.write_51_13(0, 1001), Reply_51.write_51_13(0, 1001)])
            Hear(reply);
        // Wing 1001 was announced twice after the info had come and is listed once. The
        // announcement before it left nothing behind.
        Assert.Equal([1001u], Mode.winginfo!.wingList);
    }

    [Fact]
    public void The_store_merges_and_removes_all_its_records()
    {
        Show(nameof(WingView));
        Mode.UpdataWingEquip([new() { id = 1, pos = 1 }]);
        // Piece 2 has the same pos as piece 1 and takes its place. Pieces 3 and 4 are then removed
        // in one call, so 2 alone is left.
        Mode.UpdataWingEquip([new() { id = 2, pos = 1 }, new() { id = 3, pos = 2 }, new() { id = 4, pos = 3 }]);
        Mode.RemoveEquipInfo([3, 4]);
        Assert.Equal([2u], Mode.WingEquipList.Select(piece => piece.id));
    }

    /// <summary>
    /// The tap itself sends the first advance, so 1 means that it stopped there and 2 that it went
    /// on.
    /// </summary>
    [Theory]
    [InlineData("answered", 2)]
    [InlineData("refused", 1)]
    [InlineData("closed", 1)]
    [InlineData("cut", 1)]
    [InlineData("new grade", 1)]
    public void The_automatic_advance_goes_on_only_after_a_plain_answer(string what, int advances)
    {
        var window = Show(nameof(WingView));
        window.Tap(Advance + "btn_up");
        if (what == "closed") WingView.Instance.CloseView();
        if (what == "cut") Seconds(4);
        if (what == "refused") Hear(Reply_51.write_51_2(45105, 0, 0, 0, 0));
        // A plain answer comes in the other cases too, after the refusal, the closing or the four
        // seconds of waiting, and must not set the advance going again. A new grade shows in the
        // third value, 4 instead of 3.
        Hear(Reply_51.write_51_2(0, 30, what == "new grade" ? (byte)4 : (byte)3, 4, 0));
        Seconds(0.5f);
        Assert.Equal(advances, Advances);
    }

    [Theory]
    [InlineData("the same player", true)]
    [InlineData("somebody else", false)]
    public void Only_who_has_agreed_to_buy_what_is_missing_buys_it(string who, bool buys)
    {
        var window = Show(nameof(WingView));
        window.Tap(Advance + "auto");
        WingView.Instance.CloseView();
        // The agreement outlives the closing of the view but not the beginning of a new session.
        if (who == "somebody else") Main.BeginSession();
        WingView.Instance.OpenView();
        Sent.Clear();
        window.Tap(Advance + "btn_autoup");
        Assert.Equal([Hex(Module_51.write_51_2(buys))], Sent);
    }

    [Fact]
    public void The_first_new_star_asks_for_its_price_and_a_grade_from_elsewhere_blocks_nothing()
    {
        var window = Show(nameof(WingView));
        Sent.Clear();
        Hear(Reply_51.write_51_2(0, 0, 3, 5, 0));
        Assert.Equal([Hex(Module_51.write_51_1())], Sent);
        // This answer brings a grade that the window did not reach by its own advance. The button
        // must still send a request afterwards.
        Hear(Reply_51.write_51_1(0, 6, 0, 0, 0, [], []));
        window.Tap(Advance + "btn_autoup");
        Assert.Equal(1, Advances);
    }

    [Fact]
    public void The_piece_that_goes_on_is_the_one_that_was_chosen_at_the_click()
    {
        var window = Show(nameof(WingView), "pieces");
        window.Tap("advanced/go_bag/list/sv_/grid_/1/cell");
        window.Tap("advanced/go_bag/btn_equip");
        // The bag changes to another place right after the click, while the request is still to
        // come. It must carry piece 11, which was chosen before.
        WingView.Instance.ShowEquipBag(3);
        Seconds(1);
        // 330A is the head of request 51/10 in hex: 51 is 33 and 10 is 0A.
        Assert.Equal([Hex(Module_51.write_51_10(0, 11))], Sent.FindAll(request => request.StartsWith("330A")));
    }

    [Fact]
    public void An_attribute_of_the_growth_item_alone_gains_nothing_from_the_other()
    {
        Show(nameof(WingView));
        const uint clover = 400195;
        var fed = Nurture.Contributions(clover, talent: 3, Nurture.WingGrowth, grow: 2);
        var extra = Nurture.Contributions(aptitudeItem: 0, talent: 3, Nurture.WingGrowth, grow: 2)[1];
        // With no aptitude item, the entry at index 1 gains 200 from growth and nothing from
        // aptitude.
        Assert.Equal((424u, 0u, 200u), (fed[1].value, extra.GainOf(Nurture.WingAptitude), extra.GainOf(Nurture.WingGrowth)));
    }

    [Fact]
    public void Qualities_choose_each_piece_once_and_holding_one_only_shows_it()
    {
        var page = Show(nameof(WingEquipDestoryView));
        page.Tap("tog_red");
        Assert.Equal("4/5", page.Text("lab_num"));
        // Four pieces were already chosen by the red toggle. All of them together make 5, not 9,
        // so none is counted twice.
        page.Tap("tog_all");
        page.Hold("equip/grid/0/cell", seconds: 1);
        Assert.Equal(("5/5", false), (page.Text("lab_num"), OtherEquipTipsView.Instance.IsOpened));
        // The second tap on the toggle takes the whole choice back, so the request to destroy
        // names no piece.
        page.Tap("tog_all");
        page.Tap("btn_destroy");
        Assert.Equal(Hex(Module_14.write_14_5([])), Sent[^1]);
    }
}
