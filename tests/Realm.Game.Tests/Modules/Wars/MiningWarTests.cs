/*
 * Tests the mine war: the list of employers to rob, the places of the diggers, and how a duel
 * ends. Replies from Reply_160 are heard by the control, which fills MiningWarMode and moves the
 * open view on; the tests read the mode, the view, or the requests sent since a count was taken.
 * Leaving a duel shows as the request 8/4 in Sent, which one test expects and another forbids.
 * Where a bubble or a result needs time, Seconds lets it pass.
 */
namespace Realm.Game.Tests.Modules.Wars;

public sealed class MiningWarTests : CaseTest
{
    static MiningWarMode Mode => MiningWarMode.Instance;

    /// <summary>
    /// Reads the rows in the order of the tree, leaving out hidden ones, so a test of the order
    /// does not look at their positions on the screen.
    /// </summary>
    static List<string> Rows(SceneObject window, string label) =>
        [.. window.Find("scrollview/grid")!.Children.Where(row => row.Active).Select(row => row.Find(label)!.Get<UILabel>()!.plainText)];

    [Fact]
    public void The_best_diggers_come_first_and_the_players_own_is_not_for_robbing()
    {
        Show("MiningPillageView");
        var employers = Rows(MiningPillageView.Instance.gameObject!, "player");
        // The name of the fifth contains a tag, which must come out as plain text and not be taken
        // for formatting.
        Assert.Equal(["Barnaby the Unhurried", "Petra", "Wren", "Tobin", "[b]Celeste"], employers.Take(5));
        Assert.DoesNotContain("Aldric", employers);
    }

    [Fact]
    public void Loot_counts_each_piece_and_what_is_taken_back_flies_nowhere()
    {
        _ = MiningWarControl.Instance;
        // Two pieces of 7 and one of 9 become three entries of one piece each.
        Hear(Reply_160.write_160_6(0, 1, 3, [new() { key = 7, val = 2 }, new() { key = 9, val = 1 }]));
        Assert.Equal([(7u, 1u), (7u, 1u), (9u, 1u)], Mode.rewards.Select(one => (one.key, one.val)));
        Assert.True(Mode.HasWon);
        // This reply takes the loot back: the rewards, the result and the victory must all go
        // together.
        Hear(Reply_160.write_160_8(0, 1, 1, 0, 0, []));
        Assert.Empty(Mode.rewards);
        Assert.True(Mode is { pillageResult: null, HasWon: false });
    }

    /// <summary>Diggers come and go, and no place is given to two; the last free one stays empty.</summary>
    [Fact]
    public void Each_digger_has_a_place_of_its_own()
    {
        Show("MiningWarBattleView");
        int places = Mode.EmptPosList.Count;
        Hear(Reply_160.write_160_4([new() { minerId = 81, minerLevel = 1 }, new() { minerId = 82, minerLevel = 9 }]));
        // The same two diggers are reported again and must keep their places; taking new ones
        // would leave four fewer and not two.
        Hear(Reply_160.write_160_4([new() { minerId = 81, minerLevel = 1 }, new() { minerId = 82, minerLevel = 9 }]));
        Assert.Equal(places - 2, Mode.EmptPosList.Count);
        // Digger 81 gives its place back, while 555 was never there and must not add a free one.
        Hear(Reply_160.write_160_13([81, 555]));
        Assert.Equal(places - 1, Mode.EmptPosList.Count);
    }

    [Fact]
    public void A_refused_result_leads_out_of_the_duel()
    {
        Show("MiningPromptView");
        int before = Sent.Count;
        // The code is not 0, so there is no result to show, and the request to leave has to go out
        // all the same.
        Hear(Reply_160.write_160_6(56006, 0, 4, []));
        Assert.Contains(Hex(Module_8.write_8_4(false, 0, 0, 0)), Sent.Skip(before));
    }

    /// <summary>The last word takes a moment. Who is elsewhere by then sees no result, and is led out of nothing.</summary>
    [Fact]
    public void A_result_stays_behind_in_the_pit()
    {
        Show("MiningPromptView");
        Hear(Reply_160.write_160_6(0, 1, 3, [new() { key = 900056, val = 17 }]));
        // Moves the player to another map while the last word is still showing, before the result
        // is due.
        MapParser.Instance.MapId = 37101;
        int before = Sent.Count;
        Seconds(9);
        // This is the request that leads out of a duel; sent from another map, it would lead the
        // player out of the wrong place.
        Assert.DoesNotContain(Hex(Module_8.write_8_4(false, 0, 0, 0)), Sent.Skip(before));
        Assert.DoesNotContain("Victory", Texts());
    }

    [Fact]
    public void The_last_word_of_a_duel_has_its_full_time()
    {
        var bubble = Show("MiningPromptView");
        Seconds(0.5);
        // The second word comes half a second into the first and must start the time afresh, not
        // inherit what is left of it.
        Hear(Reply_160.write_160_6(0, 1, 3, []));
        // The first word would be over by now.
        Seconds(0.8);
        Assert.Equal((true, "I will take this off your hands."), (bubble.Shows("info"), bubble.Node("info/desc").Get<UILabel>()!.plainText));
        // That makes 1.3 seconds since the reply, by which time the last word must be gone too.
        Seconds(0.5);
        Assert.False(bubble.Shows("info"));
    }

    [Fact]
    public void A_refused_collection_asks_nothing_later()
    {
        var window = Show("HireMinersView", "alone");
        window.Tap("btn_get");
        Hear(Reply_160.write_160_9(56004, 1, [], []));
        // The callback sits on a shared alert, so one left there after a refusal could run when
        // the alert is next used.
        Assert.Null(CommonNewItemsAlertView.Instance.CallBack);
    }
}
