/*
 * Covers cases of the fight elf that depend on the order of requests and replies or on odd data.
 * Most tests open one of its windows, send replies through Hear and then read FightElfMode, the
 * window or Sent. Some also call FightElfControl directly, because a request changes how the next
 * reply is taken: it may replace a whole list, or hold back the display of gains until an answer
 * comes.
 */
namespace Realm.Game.Tests.Modules.FightElves;

/// <summary>What no journey reaches of the fight elf.</summary>
public sealed class FightElfTests : CaseTest
{
    const uint Stone = 127010101;

    static FightElfMode Mode => FightElfMode.Instance;

    static PGoods Worn(uint id, byte slot) => new() { id = id, goodsId = Stone, type = 27, count = 1, pos = slot };

    [Fact]
    public void A_list_of_stones_that_was_asked_for_replaces_all_and_any_other_one_slot()
    {
        Show(nameof(FightElfStoneView));
        Hear(Reply_5.write_5_67(1, [Worn(41, 1), Worn(42, 2)]));
        // The request decides how the next 5/67 is read. Asked for, it replaces the whole list, so
        // 41 and 42 give way to 51 and 52.
        FightElfControl.Instance.Sen_5_67(1);
        Hear(Reply_5.write_5_67(1, [Worn(51, 1), Worn(52, 2)]));
        Assert.Equal([51u, 52], Mode.stoneDic[1].Select(stone => stone.id));
        // Not asked for, a stone replaces only the one in its own slot: 61 takes the place of 52
        // and 51 stays. An empty list then changes nothing.
        Hear(Reply_5.write_5_67(1, [Worn(61, 2)]));
        Hear(Reply_5.write_5_67(1, []));
        Assert.Equal([51u, 61], Mode.stoneDic[1].Select(stone => stone.id));
        Hear(Reply_5.write_5_2(32, 1, [51]));
        Assert.Equal([61u], Mode.stoneDic[1].Select(stone => stone.id));
        // After a request, an empty list does mean that no stones are left, so it clears what the
        // same reply left untouched above.
        FightElfControl.Instance.Sen_5_67(1);
        Hear(Reply_5.write_5_67(1, []));
        Assert.Empty(Mode.stoneDic[1]);
    }

    /// <summary>
    /// The rows fit a threshold at the full tens of the level: 25 needs 20 and passes with 20,
    /// while 30 needs 30 and fails with 29. With no places known at all, level 10 passes.
    /// </summary>
    [Theory]
    [InlineData(9u, 0, true)]
    [InlineData(25u, 20, true)]
    [InlineData(30u, 29, false)]
    [InlineData(10u, null, true)]
    public void From_level_10_on_a_place_waits_for_the_slowest(uint level, int? lowest, bool can)
    {
        // Place 1 stands at 40 so that the answer has to come from the lowest place and not from
        // the first.
        Mode.info = lowest is { } stren ? [new() { pos = 1, stren = 40 }, new() { pos = 2, stren = (ushort)stren }] : [];
        Assert.Equal(can, Mode.CheckCanStrengenth(level));
    }

    [Fact]
    public void Spare_pieces_stay_chosen_until_they_are_used_up_and_the_rest_begins_at_the_first_page()
    {
        var window = Show(nameof(FightElfStrengthenView), "full");
        window.Tap("btn_down");
        const string piece = "bag/scrollview/grid/21";
        // The second tap on the same piece must not take the choice back.
        foreach (int _ in (int[])[1, 2])
        {
            window.Tap(piece);
            Assert.True(window.Shows(piece + "/sellect/sellect"));
        }
        Assert.StartsWith("2/", window.Text("lab_page"));
        Hear(Reply_14.write_14_60(0, 1, 13, 0));
        Assert.StartsWith("1/", window.Text("lab_page"));
    }

    [Fact]
    public void Answers_about_what_is_not_there_leave_the_windows_usable()
    {
        Show(nameof(FightElfPolishView));
        // These replies name pieces, slots and goods that are not there, such as 9999. The test
        // also fails if handling one of them throws.
        Hear(Reply_14.write_14_67(0, 9999, [new() { slot = 1, attrId = 1 }]));
        Hear(Reply_14.write_14_60(0, 9, 3, 4));
        Hear(Reply_14.write_14_61([]));
        Hear(Reply_13.write_13_41([1, 99999]));
        Hear(Reply_14.write_14_77([], [], [], [9999]));
        // Taking away 901 to 905 leaves nothing worn, so the 5/51 that follows speaks of a piece
        // that is already gone.
        Hear(Reply_5.write_5_2(26, 0, [901, 902, 903, 904, 905]));
        Hear(Reply_5.write_5_51(0, 901));
        Assert.True(FightElfView.Instance.IsOpened);
        Assert.Empty(FightElfMode.Worn);
    }

    [Fact]
    public void What_is_chosen_for_the_player_spares_the_pieces_with_the_most_stars()
    {
        var window = Show(nameof(FightElfCombineView));
        Hear(Reply_5.write_5_1(1, [Piece(950, 126010115), Piece(951, 126010112), Piece(952, 126010112), Piece(953, 126010111)]));
        // One biscuit would do.
        GoodsMode.Instance.AllDic.Remove(917);
        window.Tap("btn_oneKey");
        Sent.Clear();
        window.Tap("btn_combine");
        // 953, the piece with the lowest goods id, goes in before 951 and 952, and 950 with the
        // highest is left out. The whole of Sent is compared, so a second request would fail too.
        Assert.Equal([Hex(Module_14.write_14_64(126010113, false, [901, 914, 916, 953, 951, 952]))], Sent);

        // The position follows from the id: 950 lies at 20 and 953 at 23. Ids below 930 would wrap
        // in the cast to byte.
        static PGoods Piece(uint id, uint goods) => new() { id = id, goodsId = goods, type = 26, count = 1, pos = (byte)(id - 930), equip = [new() { pos = 1 }] };
    }

    [Fact]
    public void A_star_that_shows_no_window_holds_no_gain_back()
    {
        Show(nameof(FightElfCombineView));
        bool isShown = false;
        // Sending the request already holds the gains back. The answer, or a new connection, has
        // to release them.
        FightElfControl.Instance.Send_14_64(126010113, false, [901]);
        Assert.Equal(RoleMode.DelayShowsType.elfCombineTips, RoleMode.DelayShows);
        FightElfCombineTipsView.Instance.closedCallback += () => isShown = true;
        // The piece is as it was: nothing has told that it has another star.
        Hear(Reply_14.write_14_64(0));
        // No window opened, so nothing closes it. The callback must run all the same, or whatever
        // waits for it would wait for ever.
        Assert.True(isShown);
        Assert.Equal(RoleMode.DelayShowsType.none, RoleMode.DelayShows);
        // Nor does one whose answer was lost with the line.
        FightElfControl.Instance.Send_14_64(126010113, false, [901]);
        FightElfControl.Instance.OnConnected();
        Assert.Equal(RoleMode.DelayShowsType.none, RoleMode.DelayShows);
    }
}
