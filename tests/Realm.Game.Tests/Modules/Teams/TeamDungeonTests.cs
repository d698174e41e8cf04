/*
 * Plays the ready check for a team dungeon, the run itself and the page that leads to both, and
 * compares the requests in Sent with the expected bytes. A test opens its window from a written
 * case or from lines of its own, then lets time pass, presses buttons or feeds replies.
 * TeamCopyMode and TeamMode hold the state that the windows share, so some tests set it directly
 * before a reply arrives.
 */
namespace Realm.Game.Tests.Modules.Teams;

/// <summary>The ready check, the run and its books, where the journeys do not go.</summary>
public sealed class TeamDungeonTests : CaseTest
{
    const string Check = nameof(DungeonTeamConfirmView), Run = nameof(DungeonTeamBattleView);

    static TeamCopyMode Mode => TeamCopyMode.Instance;

    /// <summary>
    /// The list is filtered anew at each read, so it shows what has been sent up to that moment.
    /// 3105 is module 49, message 5, in hex.
    /// </summary>
    List<string> Answers => Sent.FindAll(request => request.StartsWith("3105"));

    UIHand Play(string window, string lines) => Show(Write(window, lines));

    /// <summary>
    /// The player is bound for 21021 while the check is for 21011, and the refusal has to name
    /// 21011. The second message ends that check with an empty list and must not draw another
    /// answer.
    /// </summary>
    [Fact]
    public void In_a_dungeon_a_check_is_refused_by_its_own_map_and_its_end_is_not()
    {
        Show(Run);
        Mode.IntoMapId = 21021;
        Hear(Reply_49.write_49_5(0, 0, 21011, 0, [new()]));
        Hear(Reply_49.write_49_5(0, 1, 21011, 0, []));
        Assert.Equal([Hex(Module_49.write_49_5(21011, 0))], Answers);
    }

    [Theory]
    [InlineData(9, false, 0)]
    [InlineData(12, true, 0)]
    [InlineData(17, true, 1)]
    public void A_clock_that_jumps_still_frees_the_leader_and_declines_once(int seconds, bool mayForce, int declined)
    {
        // A larger number of seconds puts the deadline earlier: 9 gives the base minus 7, 12 the
        // base minus 10 and 17 the base minus 15. The wait of 2.2 seconds then lets the window
        // notice the time, which frees the button at 12 and declines once at 17.
        var window = Play(Check, $"include {Check}/usual\nset DungeonTeamConfirmView.deadline {1740830415 - seconds + 2}\nwait 2.2");
        Assert.Equal(declined, Answers.Count);
        if (declined == 0) Assert.Equal(mayForce, window.Node("btn_force").Get<Button>()!.isEnabled);
    }

    [Fact]
    public void The_leader_is_warned_before_leaving_somebody_behind()
    {
        Play(Check, $"include {Check}/usual\nwait 11\ntap btn_force");
        // Sent is a list, so this looks for a whole request equal to 3106, a message without a
        // body, and not for a prefix. It may go out only after the question has been confirmed.
        Assert.DoesNotContain("3106", Sent);
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Assert.Contains("3106", Sent);
    }

    [Fact]
    public void Robots_stop_answering_when_the_player_declines()
    {
        Show(Check, "robots").Tap("btn_cancel");
        // Five seconds leave the robots time to answer; the player's own refusal has to remain the
        // only one.
        Seconds(5);
        Assert.Equal([Hex(Module_49.write_49_5(21021, 0))], Answers);
    }

    /// <summary>
    /// The reply 49/1 must leave IsOver false. Only message 4/15 starts the way out, and within 13
    /// seconds it has to send a single request of module 8, message 4.
    /// </summary>
    [Fact]
    public void Attempts_do_not_end_a_run_and_a_defeat_leads_out_by_itself()
    {
        Play(Run, $"include {Run}/usual\nreply 49/1\ntap BattleView/{Run}/btn_fold\nwait 1");
        Assert.False(DungeonTeamBattleView.Instance.IsOver);
        Hear(Reply_4.write_4_15(1));
        Seconds(13);
        Assert.Single(Sent, request => request.StartsWith("0804"));
    }

    [Fact]
    public void The_report_of_damage_begins_anew_with_other_robots()
    {
        Show(Run);
        Mode.ListTeammate.Add(new());
        foreach (ulong robot in (ulong[])[1, 2])
        {
            // Without a fresh start here the second round would report robots 1 and 2 together.
            // The damage of 12.9 goes out as 12, cut off and not rounded.
            Mode.UpdateRobot([]);
            Mode.ListDamages.Add(new() { Id = robot, Name = "Wren", DamageReal = 12.9f });
            Mode.SendDamageList();
            Assert.Equal(Hex(Module_49.write_49_21([new() { id = robot, name = "Wren", damage = 12 }])), Sent[^1]);
        }
    }

    [Fact]
    public void Somebody_may_be_invited_at_once_but_not_again()
    {
        Show(nameof(TeamCopyView));
        // The calls run from left to right, and a successful check itself remembers the player: 5
        // is free once and then refused, while 6 is not touched by that.
        Assert.Equal((true, false, true), (Mode.CheckCanInvite(5), Mode.CheckCanInvite(5), Mode.CheckCanInvite(6)));
    }

    [Fact]
    public void The_guide_keeps_closed_cards_out_and_warns_the_weak_before_a_match()
    {
        var window = Show(nameof(TeamCopyView));
        window.Tap("scrollView/grid/3");
        // Card 3 of the first group is closed, so the tap leaves 21011 chosen. In the second group
        // the same position can be chosen and leads to 21023.
        Assert.Equal(21011, TeamCopyView.Instance.selectCopyId);
        window.Tap("left/panel/grid/1");
        window.Tap("scrollView/grid/3");
        window.Tap("btn_SingleMatch");
        // The warning has to be open before its button can be pressed, so the stage settles first.
        Stage.Settle();
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Assert.Contains(Hex(Module_49.write_49_2(21023)), Sent);
    }

    [Fact]
    public void Praise_is_counted_and_a_call_from_inside_is_followed()
    {
        var window = Show(nameof(TeamCopyView));
        Hear(Reply_49.write_49_17(7, "[b]Fenn"));
        Assert.Equal("5 times praised", window.Text("zan"));
        TeamMode.Instance.MyTeamInfo = new();
        Hear(Reply_49.write_49_28(21021));
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Assert.Contains("311D", Sent);
        // Without a team there is nobody to follow.
        Hear(Reply_49.write_49_28(21021));
        Assert.True(ConfirmMgr.Instance.IsShown);
        // The question is already open when the team goes, so it has to close by itself and not
        // only be refused at the start.
        TeamMode.Instance.MyTeamInfo = null;
        Seconds(0.1);
        Assert.False(ConfirmMgr.Instance.IsShown);
    }
}
