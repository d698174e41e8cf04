/*
 * Feeds replies of module 29 to the client and checks which tab, gift or boss its windows choose
 * next, and when they close. A test opens its window with Show, passes replies to Hear, and reads
 * the outcome from the window, from Mode or from the requests in Sent. The steps of a test build
 * on one another, because a reply acts on the state that the replies before it have left. Seconds
 * lets time pass where a window closes or a countdown ends.
 */
namespace Realm.Game.Tests.Modules.Festivals;

/// <summary>How the windows of a new server's first week follow what they hear.</summary>
public sealed class FirstWeekTests : CaseTest
{
    /// <summary>
    /// Soon lies 430 seconds after Over. A reply that carries Soon leaves the gift window open at
    /// first; 32 seconds later it has closed.
    /// </summary>
    const uint Over = 1740830000, Soon = 1740830430;
    const string Tabs = "list/sv_/grid_/", Gifts = "root/go_child/NewServerLimitGift_1_CommonView/list/sv_gift/grid_gift/";

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    [Fact]
    public void The_page_of_a_part_that_ends_gives_way_to_the_first_one_left_and_the_window_closes_with_the_last()
    {
        Show("NewServerCelebration_BloodView");
        var window = new UIHand(NewServerCelebrationView.Instance.gameObject!);
        // The open page belongs to 488, so the end of 487 removes only a tab beside it and must
        // not change the page.
        Hear(Reply_29.write_29_129(487, Over, 0, [], []));
        Assert.False(window.Shows(Tabs + "487"));
        Assert.True(window.Shows(Tabs + "488/go_funcMark"), "what is open stays open, and marked, though its tab has moved");

        // Now the open page itself ends. 489 is the first tab left, so both the mark and the page
        // move on to the turntable.
        Hear(Reply_29.write_29_131(488, Over, []));
        Assert.True(window.Shows(Tabs + "489/go_funcMark"));
        Assert.True(NewServerCelebration_TurntableView.Instance.IsOpened);
        Assert.False(NewServerCelebration_BloodView.Instance.IsOpened);

        // The last two parts end through different replies, 486 by 29/14 and 489 by 29/137. The
        // window may close only after both.
        Hear(Reply_29.write_29_14([new() { id = 486, showType = 2 }]));
        Hear(Reply_29.write_29_137(489, 0, 0, 200, []));
        Seconds(2.5);
        Assert.False(NewServerCelebrationView.Instance.IsOpened);
    }

    [Fact]
    public void Steps_for_recharges_follow_each_recharge_and_claim_and_take_no_others_for_theirs()
    {
        Show("NewServerCelebration_PayAwardView");
        // The page sorts what it shows.
        string[] Rows() => [.. Mode.GetPayGiftInfo()!.data.Select(step => $"{step.index}:{step.state}")];
        // This entry has id 1, not 486, so its data must leave the steps alone. The entry with id
        // 9 in the next reply is there for the same reason.
        Hear(Reply_29.write_29_14([new() { id = 1, type = 1, data = [new() { index = 1 }] }]));
        Hear(Reply_29.write_29_15([new() { id = 486, value = 700, state = [new() { index = 3, state = 1 }] }, new() { id = 9 }]));
        // Rows are index:state. State 1 (can be claimed) comes first, then 0 (not reached), then 2
        // (claimed), and by index within a state.
        Assert.Equal(["2:1", "3:1", "4:0", "5:0", "1:2"], Rows());
        // Claiming step 2 leaves step 3 open, so the tip stays on. It goes out only with the claim
        // of step 3.
        Hear(Reply_29.write_29_16(0, 486, 2));
        Assert.True(Mode.ShowTip(486));
        Hear(Reply_29.write_29_16(0, 486, 3));
        Assert.Equal(["4:0", "5:0", "1:2", "2:2", "3:2"], Rows());
        Assert.False(Mode.ShowTip(486));
    }

    [Fact]
    public void After_a_purchase_the_next_gift_is_chosen_and_the_window_closes_with_the_week()
    {
        var window = Show("NewServerLimitGift_1View");
        Assert.True(window.Shows(Gifts + "2/on"));
        window.Button("Buy").Tap();
        Assert.Equal(Hex(Module_29.write_29_140(2)), Sent[^1]);
        Hear(Reply_29.write_29_140(0, 2));
        Assert.True(window.Shows(Gifts + "3/on"));
        Hear(Reply_29.write_29_140(0, 3));
        Assert.True(window.Shows(Gifts + "4/on"), "a tab without anything left leads to the next");

        // With all seven gifts bought there is no next tab to go to, so the choice falls back to
        // the first, which shows Bought.
        Hear(Reply_29.write_29_139(Soon, [1, 2, 3, 4, 5, 6, 7]));
        Assert.True(window.Shows(Gifts + "1/on") && window.Button("Bought") != null);
        Assert.False(Mode.ShowTips);
        Seconds(32);
        Assert.False(NewServerLimitGift_1View.Instance.IsOpened);
        // Opening the window again after the end must fail and tell the player why, even when a
        // certain gift is asked for.
        NewServerLimitGift_1View.Instance.OpenViewToType(5);
        Seconds(1);
        Assert.False(NewServerLimitGift_1View.Instance.IsOpened);
        Assert.Contains(Texts(), text => text.Contains("its gifts are gone"));
    }

    [Fact]
    public void When_a_boss_has_nothing_left_to_claim_the_next_one_with_a_reward_is_chosen()
    {
        var window = Show("NewServerCelebration_BossView");
        const string Heads = "list_monster/sv_monster/grid_monster/", Rewards = "go_awardInfo/list/grid_awardInfo/";
        Assert.True(window.Shows(Heads + "12003/go_monsterMark"));
        window.Tap(Heads + "12030");
        Hear(Reply_29.write_29_131(0, 0, []));
        Assert.True(window.Shows(Heads + "12030/go_monsterMark"), "news of other parts leaves the chosen boss");
        window.Tap(Heads + "12003");
        // Boss 12003 has two rewards to claim. After 4852 it stays chosen because 4853 is left;
        // after 4853 the choice moves to 12030.
        Hear(Reply_29.write_29_128(0, 485, 4852));
        Assert.True(window.Shows(Heads + "12003/go_monsterMark"));
        Hear(Reply_29.write_29_128(0, 485, 4853));
        Assert.True(window.Shows(Heads + "12030/go_monsterMark"));
        Assert.Equal("[b]Celeste felled it first", window.Text(Rewards + "4854/lab_desc"));
        Assert.False(window.Shows(Rewards + "4855"), "what follows the first claim is not shown before it");

        var stage = NewServerCelebration_BossView.Instance.gameObject!.Find("bossMode")!;
        // The model must be there before the window closes, or the count of zero afterwards would
        // prove nothing.
        Assert.NotEqual(0, stage.ChildCount);
        NewServerCelebration_BossView.Instance.CloseView();
        Seconds(0.1f);
        Assert.Equal(0, stage.ChildCount);
    }
}
