/*
 * Checks the wardrobe by feeding replies of module 72 and comparing what ClosetMode keeps, what
 * the dressing room shows and what is sent. Message 72/1 brings the list and the suits, and the
 * others build on it, so one test sends them without that list. Several tests clear Sent just
 * before the last tap, so that they can compare everything sent from then on and not only look for
 * one request.
 */
namespace Realm.Game.Tests.Modules.Wardrobe;

/// <summary>What no journey reaches of the wardrobe: early and odd answers, what runs out, and what is only tried on.</summary>
public sealed class WardrobeTests : CaseTest
{
    /// <summary>
    /// A cell is named by the id of its look, so Cells + WhiteOrder is the path to that one piece.
    /// </summary>
    const string Room = "go_child/RoleDecorate_FashionView/go_child/RoleDecorate_Fashion_DressView/", Cells = Room + "list/sv_/grid_/";
    const uint WhiteOrder = 1001, Harlequin = 1021, Elderwood = 1031, Unknown = 424242;

    static ClosetMode Mode => ClosetMode.Instance;

    /// <summary>
    /// Removing info puts the mode back to the state before 72/1. The three replies then have to be
    /// ignored: suit 1 stays current, and the look that two of them name does not appear in the
    /// wardrobe.
    /// </summary>
    [Fact]
    public void Answers_before_the_first_list_change_nothing()
    {
        Show(nameof(RoleDecorateView), "nothing");
        Mode.info = null;
        Hear(Reply_72.write_72_2(0, 2, [new() { id = 2, fashion = WhiteOrder }]));
        Hear(Reply_72.write_72_3(0, 2));
        Hear(Reply_72.write_72_4(2, [new() { id = WhiteOrder }]));
        Assert.Equal((false, (byte)1, false), (Mode.IsInited, Mode.CurSuitType, Mode.IsInWardrobe(WhiteOrder)));
    }

    /// <summary>
    /// A look that ends exactly now counts as run out, one with 60 seconds left stays, and an id
    /// without data is dropped though it has no end. The suit loses the piece that ran out, and its
    /// head reads 0 because 10101 is the default head.
    /// </summary>
    [Fact]
    public void What_has_run_out_or_is_unknown_leaves_the_list_and_the_suits()
    {
        Show(nameof(RoleDecorateView));
        uint now = (uint)ServerTime.Instance.Timestamp;
        Hear(Reply_72.write_72_1(
            [
                new() { type = 1, wardrobeList = [new() { id = 10101, isDefault = 1 }] },
                new() { type = 2, wardrobeList = [new() { id = WhiteOrder, expireTime = now }, new() { id = Harlequin, expireTime = now + 60 }, new() { id = Unknown }] },
            ], 0, [new() { id = 1, head = 10101, fashion = WhiteOrder }]));
        Assert.Equal([Harlequin], Mode.GetSelectPWardrobe(2)!.wardrobeList.Select(look => look.id));
        Assert.Equal((10101u, 0u, 0u), (Mode.GetDfaultHeadId(0), Mode.GetSuitById(1)!.head, Mode.GetSuitById(1)!.fashion));
    }

    /// <summary>
    /// The own face is kept as 0 in a suit but has to go out as 10101 in the request. Switching to
    /// suit 1 and back loads the saved suit anew before it is saved a second time without a change.
    /// </summary>
    [Fact]
    public void A_suit_that_was_saved_with_the_own_face_can_be_saved_again()
    {
        var window = Show(nameof(RoleDecorateView), "second_suit");
        Hear(Reply_72.write_72_2(0, 2, [new() { id = 2, head = 10101, fashion = Harlequin }]));
        window.Tap(Room + "go_record/btn_record_1");
        window.Tap(Room + "go_record/btn_record_2");
        Sent.Clear();
        window.Tap(Room + "btn_save");
        Assert.Equal([Hex(Module_72.write_72_2(2, 10101, Harlequin, 0, 0, 0, 0, 0))], Sent);
    }

    /// <summary>
    /// Each tap is followed by the server's record of the suit, first without the fashion and then
    /// with it. The mark and the label have to follow the last record, or the piece could not be
    /// taken off again.
    /// </summary>
    [Fact]
    public void What_was_taken_off_put_on_again_and_saved_can_be_taken_off_once_more()
    {
        var window = Show(nameof(RoleDecorateView));
        window.Tap(Cells + WhiteOrder);
        window.Tap(Room + "btn_revert");
        Hear(Reply_72.write_72_2(0, 1, [new() { id = 1, head = 10101 }]));
        window.Tap(Cells + WhiteOrder);
        Hear(Reply_72.write_72_2(0, 1, [new() { id = 1, head = 10101, fashion = WhiteOrder }]));
        Assert.True(window.Shows(Cells + WhiteOrder + "/worn"));
        Assert.Equal("Take it off", window.Text(Room + "btn_revert/label"));
    }

    [Fact]
    public void What_is_not_owned_is_tried_on_but_not_saved()
    {
        var window = Show(nameof(RoleDecorateView), "tips");
        // The case opens with the tips window, which is closed so that the taps go to the room.
        RoleDecorate_Fashion_TipsView.Instance.CloseView();
        window.Tap(Cells + Elderwood);
        Assert.Equal("Activate", window.Text(Room + "btn_save/label"));
        Sent.Clear();
        window.Tap(Room + "btn_save");
        // The whole list is compared: the button leads to message 5/3 and no suit is sent to be
        // saved.
        Assert.Equal([Hex(Module_5.write_5_3(1, ""))], Sent);
    }

    [Fact]
    public void A_star_is_asked_for_once_by_a_double_tap()
    {
        var window = Show(nameof(RoleDecorateView), "stars");
        Sent.Clear();
        for (int tap = 0; tap < 2; tap++) window.Button("Add a star").Tap();
        // Sent was cleared before the taps, so one request in all is allowed, whatever its kind.
        Assert.Single(Sent);
    }

    /// <summary>
    /// The row for star 2 already includes what star 1 gives, so the total is the look's own value
    /// plus that single row; adding the rows of both stars would count the first one twice.
    /// </summary>
    [Fact]
    public void The_row_of_a_star_holds_what_all_its_stars_give()
    {
        Show(nameof(RoleDecorateView));
        Hear(Reply_72.write_72_1([new() { type = 2, wardrobeList = [new() { id = WhiteOrder, star = 2 }] }], 1, []));
        uint own = BaseDataMgr.instance.GetDataById<SysWardrobe>(WhiteOrder)!.attribute[0][1];
        Assert.Equal(own + Mode.GetStarAttr(WhiteOrder, 2)![1], Mode.GetTotalProp()![1]);
    }
}
