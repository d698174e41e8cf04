/*
 * Checks the wedding feast, proposals, partings, wishes, the ring and the choice of a wedding time
 * against unusual server replies. Replies reach MarryMode and the open windows through Hear; the
 * answers a player gives are read from Sent as hex. Questions appear either in MarryPrayView or in
 * the shared ConfirmMgr, and the latter shows them only after some time, which is why those tests
 * wait with Seconds before they look.
 */
namespace Realm.Game.Tests.Modules.Marriage;

/// <summary>Weddings and couples against a server that says odd things; the journey shows the usual ways.</summary>
public sealed class MarriageTests : CaseTest
{
    const ulong Petra = 1500000001;

    /// <summary>
    /// A goal that is reached gives way to the next, so 50 already shows 150 while 399 still shows
    /// 400. Beyond the last goal nothing follows, and 1200 stays against 1000.
    /// </summary>
    [Theory]
    [InlineData(0, "0/50")]
    [InlineData(50, "50/150")]
    [InlineData(399, "399/400")]
    [InlineData(1200, "1200/1000")]
    public void The_feast_shows_the_next_goal_and_keeps_the_last(uint heat, string shown)
    {
        var feast = Show("MarryMainView");
        Hear(Reply_152.write_152_17(heat));
        Assert.Equal(shown, feast.Text("container/panel/task/slider/value"));
    }

    [Fact]
    public void Balloons_of_others_leave_the_own_count_and_no_balloon_begins_anew()
    {
        var feast = Show("MarryMainView");
        Hear(Reply_152.write_152_19(0, 7, 3));
        // This reply names 8 where the one before named 7, and its 0 must not overwrite the 3.
        // Only the reply with 0 in both places sets the count back.
        Hear(Reply_152.write_152_19(0, 8, 0));
        Assert.Equal("3/30", feast.Text("container/panel/task/sugar"));
        Hear(Reply_152.write_152_19(0, 0, 0));
        Assert.Equal("0/30", feast.Text("container/panel/task/sugar"));
    }

    /// <summary>
    /// "ten" is no number, and 300 shares are too many for a price of 100; neither may send
    /// anything. 100 in 20 shares sends exactly one request.
    /// </summary>
    [Theory]
    [InlineData("ten", "5", false)]
    [InlineData("100", "300", false)]
    [InlineData("100", "20", true)]
    public void A_red_packet_needs_numbers(string money, string shares, bool goes)
    {
        var feast = Show("MarryMainView", "packet");
        feast.Type("tips/redTips/price", money);
        feast.Type("tips/redTips/num", shares);
        Sent.Clear();
        feast.Tap("tips/redTips/btn_buy");
        Assert.Equal(goes, Sent.Contains(Hex(Module_54.write_54_2(3, 0, 1, 100, 20, ""))));
        Assert.Equal(goes ? 1 : 0, Sent.Count);
    }

    [Fact]
    public void A_kind_of_wedding_without_a_story_gives_the_screen_back_at_once()
    {
        Show("MarryMainView");
        // No story belongs to type 9, so the start of the story must end at once. Otherwise the
        // main view would stay closed with nothing left to open it again.
        MarryMode.Instance.MarryWeddingStateMsg!.orderType = 9;
        Hear(Reply_152.write_152_22());
        Assert.Equal((false, true), (MarryMode.Instance.onMarryStory, MainView.Instance.IsOpened));
    }

    [Fact]
    public void The_answer_goes_to_whoever_has_asked_also_without_a_team()
    {
        var question = Show("MarryPrayView");
        Sent.Clear();
        question.Tap("btn_send");
        Assert.Equal([Hex(Module_152.write_152_7(1, Petra, true))], Sent);
        Assert.Equal("And what do you promise?", question.Text("barrage/title"));
        // The code is not zero, yet the window has to close, as the question has been answered.
        Hear(Reply_152.write_152_7(55203, Petra));
        Assert.False(MarryPrayView.Instance.IsOpened);
    }

    [Fact]
    public void The_last_of_several_proposals_is_the_one_that_stands_and_is_answered()
    {
        // Three suitors with the ids 1 to 3 ask one after the other while the view is being set
        // up. One view must remain, and its answer must carry the id 3.
        var asked = Enumerable.Range(1, 3).Select(suitor => $"reply 152/8 type:1 roleId:{suitor} name:\"{suitor}\"");
        var question = Show(Write("MarryPrayView", $"include hero\n{string.Join('\n', asked)}"));
        Assert.Same(MarryPrayView.Instance, Assert.Single(ViewManager.OpenViews.OfType<MarryPrayView>()));
        Sent.Clear();
        question.Tap("btn_send");
        Assert.Equal([Hex(Module_152.write_152_7(1, 3, true))], Sent);
        question.Tap("btnclose");
        // Closing must not uncover an earlier proposal, so the whole scene is searched for its
        // words.
        Assert.False(Platform.Scene.Root.AllBelow<UILabel>().Exists(static label => label.plainText.Contains("marry me")));
    }

    [Fact]
    public void Who_has_bought_wishes_is_not_asked_for_them_any_more()
    {
        Show("MarryView");
        // With the own wishes unset, the partner's purchase leads to the question; the reply
        // 152/31 then makes it pointless and must take it away.
        MarryMode.Instance.wishInfo.isOur = 0;
        Hear(Reply_152.write_152_35(0, 2, Petra, "Petra"));
        Seconds(1);
        Assert.True(ConfirmMgr.Instance.IsShown);
        Hear(Reply_152.write_152_31(0, 1, 3));
        Seconds(0.1);
        Assert.False(ConfirmMgr.Instance.IsShown);
    }

    [Fact]
    public void Both_ask_to_part_and_the_first_answer_settles_the_other_question()
    {
        Show("MarryView");
        Hear(Reply_152.write_152_8(2, Petra, "Petra", 0, ""));
        Seconds(1);
        Assert.True(ConfirmMgr.Instance.IsShown);
        // The parting is settled by this reply, so the open question has to go without a press on
        // either button.
        Hear(Reply_152.write_152_12(MeVo.instance.Id, 0, 0, "", 0, 0));
        Seconds(0.1);
        Assert.False(ConfirmMgr.Instance.IsShown);
    }

    [Fact]
    public void A_question_is_also_put_to_somebody_of_whose_marriage_nothing_was_told()
    {
        const ushort partnerIsAway = 6120;
        Show("MarryView", "single");
        Hear(Reply_152.write_152_6(partnerIsAway));
        Seconds(1);
        Assert.True(ConfirmMgr.Instance.IsShown);
        // The press on the confirming button must send the request with true, even for a character
        // who is shown as single.
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Assert.Contains(Hex(Module_152.write_152_6(true)), Sent);
    }

    [Fact]
    public void A_ring_that_may_rise_does_and_shows_its_new_level()
    {
        var life = Show("MarryView");
        life.Tap("toggles/ckb_ring");
        Sent.Clear();
        Hear(Reply_152.write_152_27(0, 75, 1));
        // The reply that allows the rise is enough to send the request; no tap is needed. The
        // level changes only with the answer to it.
        Assert.Equal([Hex(Module_152.write_152_28())], Sent);
        Hear(Reply_152.write_152_28(0, 5, 75, []));
        Assert.Equal("Lv. 5", life.Text("ring/new/attr/advance/zhi/lvl"));
    }

    [Fact]
    public void A_chosen_time_that_was_taken_meanwhile_gives_way_to_the_next_free_one()
    {
        var times = Show("MarryOrderRoomView");
        // Times are minutes of the day: 750 is 12:30 and now taken, 780 is 13:00 and 840 is 14:00.
        // The list is out of order on purpose of the check, so the next free time must be found by
        // time and not by position.
        Hear(Reply_152.write_152_2([new() { roomId = 6, time = 750, state = 1 }, new() { roomId = 9, time = 840 }, new() { roomId = 7, time = 780 }]));
        times.Tap("btn_go");
        Assert.Contains(Texts(), text => text.Contains("13:00"));
    }
}
