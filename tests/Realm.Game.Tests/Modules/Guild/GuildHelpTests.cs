/*
 * Checks calls for help in GuildAssistMode and its views, and some small guild panels. HearCall
 * brings a call against a guardian, and Look opens the list, with or without a guardian to be led
 * to. The order of calling, looking and closing is the point of the first two tests, since timers
 * and guides of an earlier step must not reach into a later one.
 */
namespace Realm.Game.Tests.Modules.Guild;

/// <summary>Calls for help and the small panels of a guild's activities, when replies come twice, late or not at all.</summary>
public sealed class GuildHelpTests : CaseTest
{
    const uint Guardian = 12002, Another = 12001;

    static GuildAssistMode Calls => GuildAssistMode.Instance;

    /// <summary>Somebody wants help against a guardian of the secret area.</summary>
    void HearCall(uint id, uint guardian) =>
        Hear(Reply_31.write_31_75([new() { id = id, type = 6, state = 1, roleId = 26, roleName = "Corvin", data = [$"{id}", $"{guardian}"] }]));

    /// <summary>
    /// 0 stands for no guide and takes the plain way to open; the half second lets the window catch
    /// up.
    /// </summary>
    void Look(uint guardian = 0)
    {
        if (guardian == 0) GuildAssistView.Instance.OpenView();
        else GuildAssistView.Instance.OpenView(guardian);
        Seconds(0.5);
    }

    [Fact]
    public void A_tip_stands_ten_seconds_also_after_one_that_was_looked_at()
    {
        Show(nameof(GuildAssistView), "empty");
        GuildAssistView.Instance.CloseView();
        HearCall(1, Guardian);
        Seconds(7);
        // Looking at the list ends the first tip before its ten seconds are over.
        Look();
        Assert.False(Calls.IsHasNewAssist);
        GuildAssistView.Instance.CloseView();
        HearCall(2, Guardian);
        // The first tip's ten seconds would have run out 2.5 seconds after the second call. The
        // second tip must still stand at seven and be gone at eleven.
        Seconds(7);
        Assert.True(Calls.IsHasNewAssist);
        Seconds(4);
        Assert.False(Calls.IsHasNewAssist);
    }

    [Fact]
    public void A_guide_opens_its_challenge_once_and_is_forgotten_with_the_window()
    {
        Show(nameof(GuildAssistView), "empty");
        GuildAssistView.Instance.CloseView();
        HearCall(1, Guardian);
        // The guide finds a call against its guardian and opens the challenge, which uses it up:
        // the next call against the same guardian opens nothing.
        Look(Guardian);
        Assert.True(GuildAssistChallengeView.Instance.IsOpened);
        GuildAssistChallengeView.Instance.CloseView();
        HearCall(2, Guardian);
        Assert.False(GuildAssistChallengeView.Instance.IsOpened);
        GuildAssistView.Instance.CloseView();
        // No call against this guardian exists yet, so the guide stays unused. Closing the window
        // has to drop it, or call 3 would open the challenge at the next look.
        Look(Another);
        GuildAssistView.Instance.CloseView();
        HearCall(3, Another);
        Look();
        Assert.False(GuildAssistChallengeView.Instance.IsOpened);
    }

    [Fact]
    public void A_share_that_is_gone_is_no_reason_to_wait_or_to_complain()
    {
        Show(nameof(GuildRedPacketMySendView));
        WaitingView.Instance.OpenView(false, null);
        Seconds(0.5);
        // Remembered after the wait has opened, so that a message about the refusal would stand
        // out as new.
        var before = Texts();
        Assert.True(WaitingView.Instance.IsOpened);
        Hear(Reply_113.write_113_8(5406, 1, 0));
        Seconds(0.5);
        Assert.False(WaitingView.Instance.IsOpened);
        Assert.Empty(Texts().Except(before));
    }

    [Fact]
    public void Times_that_have_passed_stay_at_zero_and_the_raids_page_is_filled_when_it_opens()
    {
        Assert.True(Show("GuildTaskSubmitView").Says("00:00"));
        Show(nameof(GuildRobberFightView));
        var page = GuildRobberFightView.Instance;
        page.CloseView();
        // Blanked while the page is closed, so the text found later can only have been written by
        // opening it again.
        page.FindInChild<UILabel>("lab_target")!.text = "";
        page.OpenView();
        Seconds(0.5);
        // The label has several lines, so only the last line of each text is compared.
        Assert.Contains("Rewards left today: 2 of 3", Texts().Select(text => text.Split('\n')[^1]));
    }

    [Fact]
    public void An_open_sign_in_lights_the_way_to_its_button()
    {
        var hall = Show(nameof(GuildView));
        string[] way = ["function/ckb_activity/hhhd", "togActivity/ckb_devote/hhhd"];
        // The second round shows that the dots go out again on both steps of the way once the
        // value is 0.
        foreach (uint open in (uint[])[1, 0])
        {
            Hear(Reply_31.write_31_81([new() { key = 1, val = open }]));
            Seconds(1.5);
            Assert.All(way, dot => Assert.Equal(open == 1, hall.Node(dot).Active));
        }
    }
}
