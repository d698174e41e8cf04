/*
 * Plays cases of the rewards window and checks what the player then sees: the chosen tab, the page
 * on the right, the dots on the tabs and the last request. A test brings the window up with Show,
 * either from a stored case or from one that Write composes, and goes on with Hear for answers of
 * module 29 and Tap for the player's hand. Window and Chosen read the one ActivityView instance,
 * so they follow the game, while the local window finds objects by their path. The last test does
 * the same with the prompt that announces an activity.
 */
namespace Realm.Game.Tests.Modules.Welfare;

/// <summary>The window of rewards while answers come in.</summary>
public sealed class RewardWindowTests : CaseTest
{
    static ActivityView Window => ActivityView.Instance;
    static string Chosen => Window.curTab!.Owner.Name;

    [Fact]
    public void A_tab_that_goes_leaves_the_first_one_chosen()
    {
        var window = Show("ActivityView", "first_days");
        Assert.Equal("seven_day", Chosen);
        // This answer takes away seven_day, the very tab that is chosen, so the choice has to move
        // to another one.
        Hear(Reply_29.write_29_0(8, [1, 2, 3, 4, 5, 6, 7, 8]));
        Assert.Equal(("900tab_mrjl", false), (Chosen, window.Shows("left/grid/seven_day")));
    }

    /// <summary>
    /// LEVEL ends on a tab of its own. The other three end on 900tab_mrjl, which is also where the
    /// choice falls in the test above.
    /// </summary>
    [Theory]
    [InlineData(ActivityView.ActivityType.GrowthFund, "900tab_mrjl")]
    [InlineData(ActivityView.ActivityType.LEVEL, "902tab_dj")]
    [InlineData(ActivityView.ActivityType.Gift, "900tab_mrjl")]
    [InlineData(ActivityView.ActivityType.ONLINE, "900tab_mrjl")]
    public void It_opens_on_the_tab_that_is_asked_for_unless_that_is_hidden(ActivityView.ActivityType asked, string tab)
    {
        // The window is closed first, so that the tab comes from the type given to the second
        // opening. The type goes into the case by its name, as in "open ActivityView LEVEL".
        Show(Write("ActivityView", $"include ActivityView/levels\ntap btn_close\nopen ActivityView {asked}"));
        Assert.Equal(tab, Chosen);
    }

    [Fact]
    public void Each_answer_changes_its_own_page_only()
    {
        var window = Show("ActivityView", "notices");
        // Both answers belong to pages that are not in front: the notice must keep its title and
        // no foreign desc may appear.
        Hear(Reply_29.write_29_5(60, 2, [1]));
        Hear(Reply_29.write_29_49([], 3));
        Assert.Equal((true, false), (window.Shows("right_gonggao/title"), window.Shows("desc")));
        window = Show(Write("ActivityView", """
            include gifts
            reply 29/40 type:1 info:[{order:1 tag:"News" title:"The market is open"}]
            reply 29/56 list:[{id:1 tag:"Pearls" list:[{pos:1 costId:900007 costNum:100 returnId:900002 returnNum:20}]}]
            open
            reply 29/52 state:2
            shows NoticePage
            tap left/grid/giftReturn_1
            """));
        Assert.Equal((true, false), (window.Shows("right_giftReturn"), window.Shows("right_gonggao")));
    }

    [Fact]
    public void A_claimed_day_goes_and_the_others_keep_theirs()
    {
        var window = Show("ActivityView", "event");
        Assert.Equal("Day 2", window.Text("right_xsdl_1001/root/grid/1/desc"));
        window.Tap("right_xsdl_1001/root/grid/1/btn_get");
        Assert.Equal(Hex(Module_29.write_29_44(1001, 2)), Sent[^1]);
        // The claimed entry leaves the list and the next one moves up, so the same path, grid/1,
        // reads "Day 2" before and "Day 3" after. The dot on the tab goes out with it.
        Hear(Reply_29.write_29_44(0, 1001, 2, 0));
        Assert.Equal(("Day 3", false), (window.Text("right_xsdl_1001/root/grid/1/desc"), window.Shows("left/grid/act_xhdl_1001/hhhd")));
    }

    [Fact]
    public void A_gift_that_comes_again_after_a_rest_is_still_there_when_the_window_opens_anew()
    {
        var window = Show("ActivityView", "event");
        window.Tap("left/grid/act_xhdl_1002");
        // The last number is the rest in seconds: 28800 is eight hours. After the two waits of a
        // second about 07:59:58 is left, so the test compares no more than the hours and minutes.
        Hear(Reply_29.write_29_44(0, 1002, 1, 28800));
        Window.CloseView();
        Seconds(1);
        CommonNewItemsAlertView.Instance.CloseView();
        Window.OpenView(ActivityView.ActivityType.LoginLimitTime);
        Seconds(1);
        Hear(Reply_29.write_29_52("", 2, []));
        window = new(Window.gameObject!);
        window.Tap("left/grid/act_xhdl_1002");
        Assert.StartsWith("07:59:", window.Text("right_xsdl_1002/root/grid/1/desc"));
    }

    [Fact]
    public void A_dot_that_was_seen_stays_out_when_more_comes_back()
    {
        ActivityMode.IsShowGiftReturnTips = true;
        var window = Show(Write("ActivityView", """
            include gifts
            reply 29/56 list:[{id:1 tag:"Pearls" list:[{pos:1 costId:900007 costNum:100 returnId:900002 returnNum:20}]} {id:2 tag:"Diamonds"}]
            open
            reply 29/52 state:2
            tap left/grid/giftReturn_1
            """));
        // Tab 1 was tapped in the case and stays dark although more comes back for it. Tab 2 has
        // not been opened and keeps its dot until the tap below, after which the general flag is
        // down too.
        Hear(Reply_29.write_29_58([new() { id = 1, pos = 1, rewardNum = 80 }]));
        Assert.Equal((false, true), (window.Shows("left/grid/giftReturn_1/hhhd"), window.Shows("left/grid/giftReturn_2/hhhd")));
        window.Tap("left/grid/giftReturn_2");
        Assert.False(ActivityMode.IsShowGiftReturnTips);
    }

    [Fact]
    public void Who_calls_out_an_activity_goes_on_while_the_timetable_repeats_itself()
    {
        var screen = Show("activityPromptView");
        string said = screen.Text("info/desc");
        // The list that is already known is sent once more. It must neither change the text nor
        // begin the prompt anew, or the prompt would outlast the twelve seconds and 10001 might be
        // noted twice.
        Hear(Reply_53.write_53_8(ExperienceMode.Instance.activityList));
        Assert.Equal(said, screen.Text("info/desc"));
        Assert.True(screen.Shows("info"));
        Seconds(12);
        Assert.False(screen.Shows("info"));
        Assert.Equal([10001u], ExperienceMode.Instance.CurActivityTipsShowedMapId);
    }
}
