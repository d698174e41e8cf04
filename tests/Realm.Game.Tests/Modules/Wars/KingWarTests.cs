/*
 * Checks what the throne war keeps and shows when its replies are short, repeated or empty.
 * Replies written by Reply_155 go through Hear to the control, which updates KingWarMode and the
 * open page; the tests then read the mode, the scene objects or the requests in Sent. The second
 * argument of Show picks the state in which a window opens, such as its contention, card or shop
 * page. Several tests send two replies in a row, because what the first one left behind is the
 * point.
 */
namespace Realm.Game.Tests.Modules.Wars;

public sealed class KingWarTests : CaseTest
{
    static KingWarMode Mode => KingWarMode.Instance;

    /// <summary>The places of the done tasks, the lines that were paid, and whether one waits.</summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, new byte[0], true)]
    [InlineData(new[] { 1, 2, 3 }, new byte[] { 1 }, false)]
    [InlineData(new[] { 2, 5, 8 }, new byte[0], true)]
    [InlineData(new[] { 1, 5, 9 }, new byte[0], false)]
    public void Full_rows_and_columns_wait_to_be_claimed(int[] done, byte[] claimed, bool waits)
    {
        // No window is opened here, so reading Instance makes sure that the control exists before
        // the reply is heard.
        _ = KingWarControl.Instance;
        // The card is a square of three by three, numbered 1 to 9 row by row. A done task gets a
        // value high enough to pass, the others get 0.
        List<PKeyValue> card = [.. Enumerable.Range(1, 9).Select(place => new PKeyValue { key = (uint)place, val = done.Contains(place) ? 1_000_000u : 0 })];
        Hear(Reply_155.write_155_4(0, 0, 0, 0, 0, card, [], [], [], [.. claimed]));
        Assert.Equal(waits, Mode.KingTaskRewardTips);
        // Another card has nothing of the last one.
        card.ForEach(task => task.val = 0);
        // FinishId has to be rebuilt from this reply; if it were only added to, the places done on
        // the first card would still count.
        Hear(Reply_155.write_155_4(0, 0, 0, 0, 0, card, [], [], [], []));
        Assert.Equal((0, false), (Mode.FinishId.Count, Mode.KingTaskRewardTips));
    }

    [Fact]
    public void A_shorter_list_of_rivals_leaves_no_button_behind()
    {
        Show("KingWarView", "contention");
        var rivals = KingWarView.Instance.gameObject!.Find("KingWarView/PhaseTwo/war/award")!;
        PRoleChallenge Rival(ulong id) => new() { roleId = id, name = $"R{id}", job = 1, sex = 1 };
        // Four rivals fill the rows named 0 to 3, and row 3 must stand at its own height, not on
        // top of another.
        Hear(Reply_155.write_155_9(0, 0, [Rival(1), Rival(2), Rival(3), Rival(4)]));
        Assert.True(rivals.Find("3")!.Active);
        Assert.Equal(-195, rivals.Find("3")!.LocalPosition.Y);
        Hear(Reply_155.write_155_9(0, 0, [Rival(1)]));
        // Rows may stay in the tree after the list has shrunk, so the check looks at the active
        // ones alone.
        Assert.Equal(["0"], rivals.Children.Where(row => row.Active).Select(row => row.Name));
    }

    [Fact]
    public void A_new_card_shines_nowhere()
    {
        var window = Show("KingWarView", "card");
        // Searches hidden widgets too and then keeps the effects that are really visible. It is a
        // function, so that the tree is searched anew after the reply.
        SceneObject[] Shining() => [.. window.Node("KingWarView/PhaseOne/award").AllBelow<UIWidget>(true).Select(part => part.Owner)
            .Where(part => part.Name == "ui_effect" && part.ActiveInTree)];
        // Something must shine beforehand, or the empty result below would prove nothing.
        Assert.NotEmpty(Shining());
        // Sends the same tasks with no progress and no claimed lines, so nothing on the card is
        // done or waits.
        Hear(Reply_155.write_155_4(0, 0, 2, 0, 0, [.. Mode.aptitude.Select(task => new PKeyValue { key = task.key })], [], [], Mode.taskReward, []));
        Assert.Empty(Shining());
    }

    /// <summary>The list may end above the player, whose own line then stays as it was.</summary>
    [Fact]
    public void The_players_own_line_follows_the_contention()
    {
        var window = Show("KingWarView", "contention");
        PRoleChallenge Line(ulong id, ushort popularity) => new() { roleId = id, name = $"R{id}", job = 1, sex = 1, popularity = popularity };
        // The order matters: the first list sets the player's 63, the second leaves the player
        // out. The label must then keep 63 and not take the 99 of the other line.
        foreach (var (list, popularity) in new (List<PRoleChallenge>, int)[] { ([Line(7, 99), Line(MeVo.instance.Id, 63)], 63), ([Line(7, 99)], 63) })
        {
            Hear(Reply_155.write_155_8(list));
            Assert.Equal($"Popularity: {popularity}", window.Text("KingWarView/PhaseTwo/war/lab_num"));
        }
    }

    [Fact]
    public void Before_an_empty_throne_nobody_bows()
    {
        var window = Show("KingWarView", "vacant");
        // Taken after the window has opened, so that its own requests are not counted.
        int before = Sent.Count;
        Assert.Equal("Nobody to worship", window.Text("KingInfoView/btn_worship/label"));
        // With nobody on the throne the tap sends no request to worship and shows a hint instead.
        window.Tap("KingInfoView/btn_worship");
        Assert.DoesNotContain(Hex(Module_155.write_155_3()), Sent.Skip(before));
        Assert.Contains(Texts(), text => text.Contains("after ten tonight"));
    }

    [Fact]
    public void A_duel_is_reported_once()
    {
        Show("KingwarBattleView");
        int before = Sent.Count;
        // The result is reported by hand first; the arena's failure that follows must not report
        // it again. Comparing the whole rest of Sent also rules out any other request.
        KingWarControl.Instance.Send_155_10(0);
        ArenaControl.Instance.ChallengeFail();
        Assert.Equal([Hex(Module_155.write_155_10(0))], Sent.Skip(before));
    }

    /// <summary>How many are left, what was asked for, and what is chosen.</summary>
    [Theory]
    [InlineData(5, 50, 5)]
    [InlineData(5, 0, 1)]
    [InlineData(0, 3, 0)]
    [InlineData(300, 300, 255)]
    public void No_more_is_bought_than_there_is_and_than_fits_into_a_purchase(int left, int wish, int chosen)
    {
        Show("KingWarView", "shop");
        Hear(Reply_155.write_155_12(16, 0, [new() { pos = 1, goodsId = 100015, num = 1, count = (ushort)left, price = 1_000_000_000 }]));
        var page = KingWarView.Instance.gameObject!.Find("KingShopView")!;
        var pad = page.Find("itemInfo/num/diban")!.Get<Button>()!;
        // Calls the click handler directly to bring up the number pad for this field.
        pad.onClick!(pad.Owner);
        // Types the wish digit by digit through a method that is not public. Key 11 is the zero,
        // so 50 is typed as 5 and 11. The method is found by its name, so renaming it breaks this
        // test at run time and not in the build.
        foreach (char digit in $"{wish}") typeof(KeyBoardView).GetMethod("Type", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
            .Invoke(KeyBoardView.Instance, [digit == '0' ? 11 : digit - '0']);
        // A wish of 50 with 5 left becomes 5, a wish of 0 becomes 1, and with none left the choice
        // is 0. 300 is cut to 255, the most a byte can hold.
        Assert.StartsWith($"{chosen}/", page.Find("itemInfo/num/input")!.Get<UILabel>()!.text);
        // Five pieces at 1,000,000,000 already cost more than 32 bits can hold, so the price has
        // to be worked out as a long.
        Assert.Equal($"{chosen * 1_000_000_000L}", page.Find("itemInfo/need/value")!.Get<UILabel>()!.text);
    }
}
