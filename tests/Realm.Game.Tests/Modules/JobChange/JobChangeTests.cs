/*
 * Feeds server replies to the job change windows and checks what ChangeJobTaskModel makes of them:
 * prices, trial progress, remaining time and the requests that go out. A test opens a window with
 * Show, passes replies through Hear, then reads the model, the visible texts or Sent. The spend
 * depends on the state that Show has set up, so two tests take it before a reply and compare
 * afterwards.
 */
namespace Realm.Game.Tests.Modules.JobChange;

/// <summary>Odd replies and figures; the journey shows the main road.</summary>
public sealed class JobChangeTests : CaseTest
{
    const uint Dawnwater = 140001;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    [Fact]
    public void Nobody_pays_a_price_that_was_not_named()
    {
        var view = Show("ChangeJobTaskView");
        Hear(Reply_6.write_6_2(0, 472003, 0, [], 0, 0));
        Hear(Reply_6.write_6_5(472003, 0, [new() { id = 140013, n = 1, sum = 30 }]));
        Assert.False(Model.KnowsPrices);
        // The mark is taken here so that requests sent while the window opened do not count
        // against the tap.
        int sent = Sent.Count;
        view.Tap("btn_go");
        Assert.DoesNotContain(Hex(Module_144.write_144_2(1)), Sent[sent..]);
        Assert.Contains("The price is on its way. Please click once more.", Texts());
    }

    [Fact]
    public void A_button_follows_the_level_and_one_trial_told_twice_stands_once()
    {
        var view = Show("ChangeJobTaskView", "young");
        Assert.True(view.Shows("label"));
        MeVo.instance.Level = 60;
        RoleMode.Instance.DataUpdate(RoleMode.PLAYER_UPGRADE_INFO);
        Assert.False(view.Shows("label"));
        uint spend = Model.GetChangeJobSpend();
        // The trial told again must replace its entry; a second entry beside it would change the
        // spend.
        Hear(Reply_6.write_6_2(0, 472001, 0, [], 0, 0));
        Hear(Reply_6.write_6_5(472001, 0, [new() { id = 140011, n = 3, sum = 10 }]));
        Assert.Equal(spend, Model.GetChangeJobSpend());
    }

    [Fact]
    public void What_was_handed_in_while_the_line_was_cut_is_not_held_any_more()
    {
        Show("ChangeJobTaskView");
        Assert.True(Model.IsInFirstChangeJobTask);
        Hear(Reply_6.write_6_1(0, 0, [], []));
        Assert.False(Model.IsInFirstChangeJobTask);
        Assert.Equal(0u, Model.GetChangeJobSpend());
        Assert.Contains("Change your job", Texts());
    }

    [Fact]
    public void The_second_change_asks_half_the_price_rounded_down()
    {
        Show("ChangeJobSecondView", "trials");
        uint before = Model.GetChangeJobSpend();
        Hear(Reply_6.write_6_5(473001, 0, [new() { id = Dawnwater, n = 27, sum = 30 }]));
        // 27 of 30 leaves 3 to pay for where 18 were left before. At 40 each, halved, 360 goes and
        // 60 comes, so the spend falls by 300.
        Assert.Equal(before - (18 * 40 / 2) + 3 * 40 / 2, Model.GetChangeJobSpend());
    }

    [Fact]
    public void Names_are_no_markup_and_the_time_counts_to_what_comes_next()
    {
        Show("ChangeJobSecondView");
        uint now = (uint)ServerTime.Instance.Timestamp;
        Hear(Reply_144.write_144_6(now + 300, [], [new() { key = 7, val = "[b]Petra" }]));
        Assert.DoesNotContain("[b]Petra", Model.MembersName, StringComparison.Ordinal);
        // The moment given here is 5 seconds past, so the text must count to the one 300 seconds
        // ahead from the reply before.
        Hear(Reply_144.write_144_5(100, [], 0, 0, 0, now - 5));
        Assert.StartsWith("The stages open in", Model.GetFirstPhaseRemainTime());
    }
}
