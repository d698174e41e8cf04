/*
 * Sets up a team, its invitations or a finder through short scripts, feeds replies of module 50
 * and checks what TeamMode keeps, what the windows show and what is sent. Much of the state lies
 * in shared instances, so the order of steps matters: a reply often has to arrive after a tap, or
 * while a window is open. Where a message or another module would get in the way, Pretence
 * replaces the method and records its calls. Requests are compared as hex, either whole or by a
 * prefix such as 3205 for module 50, message 5.
 */
namespace Realm.Game.Tests.Modules.Teams;

/// <summary>Teams against a server that says odd things, and the rules of their windows that no journey reaches.</summary>
public sealed class TeamTests : CaseTest
{
    const ulong Me = 1000001001, Mirelle = 1000001002, Fenn = 1000001003;

    /// <summary>
    /// xUnit creates the class anew for each test case, so each one has its own replacements, and
    /// Dispose takes them back before the base class cleans up.
    /// </summary>
    readonly Pretence pretence = new();

    static TeamMode Mode => TeamMode.Instance;

    public override void Dispose()
    {
        pretence.Dispose();
        base.Dispose();
    }

    UIHand Play(string window, string lines) => Show(Write(window, lines));
    UIHand Team(string lines = "") => Play(nameof(TeamInfoView), $"include TeamInfoView/usual\n{lines}");
    /// <summary>
    /// It proves that the request went out at some time, not that it was the last or the only one;
    /// tests that need this count the requests themselves.
    /// </summary>
    void WasSent(ByteStream request) => Assert.Contains(Hex(request), Sent);

    /// <summary>
    /// Field 1 joins the map and a five-digit instance: 2102100003 is map 21021 and instance 3.
    /// Field 2 is the level, and neither "many" nor 70000, which exceeds a ushort, may replace the
    /// 32. An empty place leaves map and instance alone, and field 3 takes the name as it comes.
    /// </summary>
    [Theory]
    [InlineData(1, "2102100003", "21021 3 32 Mirelle")]
    [InlineData(2, "33", "20004 0 33 Mirelle")]
    [InlineData(2, "many", "20004 0 32 Mirelle")]
    [InlineData(2, "70000", "20004 0 32 Mirelle")]
    [InlineData(1, "", "20004 0 32 Mirelle")]
    [InlineData(3, "Mira", "20004 0 32 Mira")]
    public void A_member_changes_only_by_a_value_that_fits(byte field, string value, string expected)
    {
        Team();
        Hear(Reply_50.write_50_18(field, Mirelle, value));
        var member = Mode.Member(Mirelle)!;
        Assert.Equal(expected, $"{member.mapId} {member.instance} {member.lvl} {member.name}");
    }

    /// <summary>
    /// Five thousand million is more than a uint can hold (4294967295), so the sum has to be made
    /// in a ulong. The refused reply carries target 10002 and levels 0 to 0, and none of them may
    /// reach the record or the label.
    /// </summary>
    [Fact]
    public void Powers_are_summed_in_full_and_a_refused_target_changes_nothing()
    {
        var window = Team();
        Hear(Reply_50.write_50_18(4, Mirelle, "5000000000"));
        Hear(Reply_50.write_50_11(45010, 10002, 0, 0));
        Assert.Equal((5000000000ul, 21021u, "Lv. 20 to 60"),
            (Mode.GetTeamFightPoint(), Mode.MyTeamInfo!.mapId, window.Text("btn_lvl/label")));
    }

    [Fact]
    public void A_member_is_not_told_that_its_map_does_not_count()
    {
        // Replace returns the list of recorded calls; it has to stand before the reply, or the
        // call would go unrecorded.
        var errors = pretence.Replace(typeof(MessageManager), nameof(MessageManager.ShowError));
        Show(nameof(TeamInfoView), "member");
        Hear(Reply_50.write_50_11(45003, 10002, 1, 9));
        Assert.Empty(errors);
    }

    [Fact]
    public void The_offer_of_the_lead_goes_with_whoever_has_made_it()
    {
        Show(nameof(TeamLeaderTransferConfirmView));
        Assert.True(TeamLeaderTransferConfirmView.Instance.IsOpened);
        Hear(Reply_50.write_50_3(2));
        Assert.False(TeamLeaderTransferConfirmView.Instance.IsOpened);
    }

    /// <summary>
    /// The question is confirmed for team 11 and that invitation is then dropped, so the current
    /// one becomes 12. The acceptance has to wait for the reply that the player has left and still
    /// name 11, and a second such reply must not send it again.
    /// </summary>
    [Fact]
    public void After_leaving_the_invitation_is_accepted_that_the_question_named()
    {
        var prompt = Play(nameof(TeamBeInviteShortCutMenuView),
            "include team\nopen MainView\ninclude invitations\nshows TeamBeInviteShortCutMenuView");
        TeamBeInviteShortCutMenuView.Instance.OnOKBntClick(prompt.Window);
        TeamBeInviteShortCutMenuView.Instance.DetermineInvit();
        Mode.DropInvites(invitation => invitation.teamId == 11);
        Assert.Equal(12u, TeamBeInviteShortCutMenuView.Instance.curTeamId);

        Hear(Reply_50.write_50_3(1));
        Hear(Reply_50.write_50_3(1));
        Assert.Equal(Hex(Module_50.write_50_5(11, 21021)), Assert.Single(Sent, request => request.StartsWith("3205")));
    }

    /// <summary>
    /// Two invitations are open at first. Hearing the same ones again adds none, while 21 seconds,
    /// an answer for team 12 or the cancel button removes one. In none of these cases is a refusal,
    /// message 50/22 or 3216, sent to the server.
    /// </summary>
    [Theory]
    [InlineData("", 2)]
    [InlineData("include invitations", 2)]
    [InlineData("wait 21", 1)]
    [InlineData("reply 50/5 code:45005 teamId:12", 1)]
    [InlineData("tap DM/TeamBeInviteShortCutMenuView/btn_cancel", 1)]
    public void Each_inviter_counts_once_until_it_is_answered_or_late(string then, int left)
    {
        Play(nameof(TeamBeInviteShortCutMenuView), $"include TeamBeInviteShortCutMenuView/usual\n{then}");
        Assert.Equal(left, Mode.InviteList.Count);
        Assert.DoesNotContain(Sent, request => request.StartsWith("3216"));
    }

    /// <summary>
    /// The 30 seconds of the talk would be enough to let an invitation lapse, but they do not
    /// count. After the talk 10 seconds are still too few, and with 12 more the first one is gone.
    /// </summary>
    [Fact]
    public void An_invitation_waits_for_the_end_of_a_talk()
    {
        Show(nameof(TeamBeInviteShortCutMenuView));
        NpcDialogModel.Instance.SetCurNpc(1002, 0, 200);
        NpcDialogView.Instance.OpenView();
        Seconds(30);
        Assert.Equal(2, Mode.InviteList.Count);
        NpcDialogView.Instance.CloseView();
        Seconds(10);
        Assert.Equal(2, Mode.InviteList.Count);
        Seconds(12);
        Assert.Single(Mode.InviteList);
    }

    [Theory]
    [InlineData("sysAutoAccept", "3205")]
    [InlineData("sysAutoDecline", "3216")]
    public void The_settings_answer_invitations(string setting, string answer)
    {
        Play(nameof(TeamBeInviteView), $"include teammate\nset SystemSettingMode.{setting} true\ninclude invitations\nopen");
        // Each of the two invitations is answered on its own, by 3205 or 3216, and none is left in
        // the list for the player.
        Assert.Equal((0, 2), (Mode.InviteList.Count, Sent.Count(request => request.StartsWith(answer))));
    }

    /// <summary>
    /// The range begins at 20 to 60. One turn gives 21 to 60 or 20 to 59, and the request goes out
    /// when the list is closed. Turning the lower end to 19 falls below the target, so nothing is
    /// sent; the zeros in that case stand for no request.
    /// </summary>
    [Theory]
    [InlineData("scroll lvlList/min -1", 21, 60)]
    [InlineData("scroll lvlList/max 1", 20, 59)]
    [InlineData("scroll lvlList/min 1", 0, 0)]
    public void The_wheel_turns_the_levels_and_a_range_below_the_target_is_refused(string turn, ushort low, ushort high)
    {
        Team($"tap btn_lvl\n{turn}\ntap lvlList/close");
        Assert.Equal(low == 0 ? [] : [Hex(Module_50.write_50_11(21021, low, high))], Sent.Where(request => request.StartsWith("320B")));
    }

    /// <summary>
    /// The middle label is the level itself, with its neighbours on either side. The step changes
    /// at a border: 150 has 149 below but 200 above, and 500 has 450 and 600. At the ends the
    /// column wraps, so 1 follows 3150.
    /// </summary>
    [Theory]
    [InlineData(1, "3150 1 2")]
    [InlineData(150, "149 150 200")]
    [InlineData(500, "450 500 600")]
    [InlineData(3150, "3050 3150 1")]
    public void High_levels_go_in_larger_steps(int level, string column)
    {
        UILabel[] labels = [.. Team().Node("lvlList/min").Children.Select(child => child.Get<UILabel>()).OfType<UILabel>()];
        TeamInfoView.Instance.InstantiateData(labels, level, 1, 3150);
        Assert.Equal(column, string.Join(' ', labels.Select(label => label.text)));
    }

    [Fact]
    public void A_harder_dungeon_raises_the_levels_and_keeps_its_name()
    {
        var window = Play(nameof(TeamInfoView), "include TeamInfoView/picker\ntap superMapList/mapList/diffList/diffList/2");
        WasSent(Module_50.write_50_11(21023, 30, 1050));
        // The choice is only a request; the reply with code 0 makes it the target, and the label
        // has to keep the common name instead of one for the difficulty.
        Hear(Reply_50.write_50_11(0, 21023, 30, 1050));
        Assert.Equal(("Team Dungeons", true), (window.Text("btn_target/label"), window.Shows("btn_match")));
    }

    [Theory]
    [InlineData(10001, "TeamInfoView_1600")]
    [InlineData(10000, "TeamInfoView_1900")]
    [InlineData(10003, "TeamInfoView_2800")]
    public void Beginning_says_why_it_cannot(uint target, string key)
    {
        // The reason 2800 is reported through ShowError and the other two through Show, so the
        // method that is replaced depends on the key.
        var said = pretence.Replace(typeof(MessageManager), key == "TeamInfoView_2800" ? "ShowError" : "Show");
        Team($"reply 50/11 mapId:{target} minLvl:1 maxLvl:99\ntap left/btn_beginChallenge");
        Assert.Contains(said, call => call.Contains(LanguageManager.GetWord(key)));
    }

    [Fact]
    public void A_team_dungeon_begins_as_it_was_chosen()
    {
        Team("reply 50/11 mapId:21023 minLvl:30 maxLvl:99").Tap("left/btn_beginChallenge");
        WasSent(Module_49.write_49_5(21023, 1));
        // The target already fixes the dungeon and its difficulty, so the request goes out without
        // the window for choosing them.
        Assert.False(DungeonTeamView.Instance.IsOpened);
    }

    [Fact]
    public void The_others_read_who_has_left()
    {
        Team();
        // The reply carries only those who remain, so the notice has to come from comparing the
        // old list with the new one. The old member is taken before the reply for the same reason.
        var (team, left) = (Mode.MyTeamInfo!, Mode.Member(Fenn)!);
        Hear(Reply_50.write_50_2(new() { teamId = team.teamId, mapId = team.mapId, list = [.. team.list.Where(member => member != left)] }, []));
        Assert.Contains("[b]Fenn has left the team", Texts());
    }

    [Theory]
    [InlineData("over_window")]
    [InlineData("over_auction")]
    public void An_invitation_can_be_taken_over_an_open_window(string window)
    {
        Play(nameof(TeamBeInviteShortCutMenuView), $"include TeamBeInviteShortCutMenuView/{window}\ntap DM/TeamBeInviteShortCutMenuView/btn_cancel");
        // Cancelling removes one of the two invitations, and the window beneath has to stay open.
        Assert.Single(Mode.InviteList);
        Assert.True(FriendView.Instance.IsOpened || AuctionView.Instance.IsOpened);
    }

    /// <summary>
    /// Everything but one member's level is in order from the start, so raising it to 30 is what
    /// lets the same button begin the hunt.
    /// </summary>
    [Fact]
    public void A_hunt_begins_when_all_are_seasoned_enough()
    {
        var hunts = pretence.Replace<MapMode>("GotoHangUpOnlineMap");
        var window = Team("reply 50/11 mapId:10090 minLvl:1 maxLvl:99\ntap left/btn_beginChallenge");
        Assert.Empty(hunts);
        Hear(Reply_50.write_50_18(2, Fenn, "30"));
        window.Tap("left/btn_beginChallenge");
        Assert.Single(hunts);
    }

    [Fact]
    public void A_double_tap_calls_to_the_world_once()
    {
        Team("tap left/btn_Inv2\ntap left/btn_Inv2");
        // Single with a value counts the requests equal to it, so others may be in the list, but
        // this call has to be there once.
        Assert.Single(Sent, Hex(Module_50.write_50_4(TeamControl.ToWorld, 0)));
    }

    [Fact]
    public void The_secret_area_takes_only_the_guild_and_calls_for_it_every_half_minute()
    {
        // The area needs an attempt and time that are left; both are supplied here so that the
        // guild is the only thing that can stop the start.
        pretence.Replace<GuildMode>("SAreaRemainTimes", 1u);
        pretence.Replace<GuildMode>("SAreaEndTime", 60);
        var window = Team("reply 50/11 mapId:50001 minLvl:1 maxLvl:99\ntap left/btn_Inv2\ntap left/btn_beginChallenge");
        WasSent(Module_50.write_50_4(3, 0));
        WasSent(Module_49.write_49_5(50001, 1));
        Assert.False(window.Node("left/btn_Inv2").Get<Button>()!.isEnabled);

        var said = pretence.Replace(typeof(MessageManager), "Show");
        // Field 6 moves one member to guild 9. The name is wrapped by Literal because its [b] has
        // to be shown as text and not be read as markup.
        Hear(Reply_50.write_50_18(6, Fenn, "9"));
        window.Tap("left/btn_beginChallenge");
        Assert.Contains(said, call => call.Contains("Not in your guild: " + UILabel.Literal("[b]Fenn")));
    }

    /// <summary>
    /// The typed 50 is out of date once the record says 30 to 40, and opening the window again has
    /// to show the record.
    /// </summary>
    [Fact]
    public void The_settings_show_the_range_of_the_record_whatever_was_typed_before()
    {
        var window = Play(nameof(TeamSetView), """
            include team
            open
            call TeamSetView.UpdateMinLvl "50"
            reply 50/11 mapId:10000 minLvl:30 maxLvl:40
            open
            """);
        Assert.Equal("30 40 No target",
            $"{TeamSetView.Instance.MinLvlNum} {TeamSetView.Instance.MaxLvlNum} {window.Text("TeamTarget/Label")}");
        // 77 lies above the upper end of 40 and is cut to 39, one below it, as the request shows.
        TeamSetView.Instance.UpdateMinLvl("77");
        window.Tap("Auto/Sprite");
        window.Tap("AutoList/Auto/grid/0");
        window.Tap("Btn");
        WasSent(Module_50.write_50_12(0));
        WasSent(Module_50.write_50_11(10000, 39, 40));
    }

    /// <summary>
    /// The server names 6 and 7, the friends are 5 and 6, so only 6 makes a row, and its button
    /// invites that friend.
    /// </summary>
    [Fact]
    public void The_friends_tab_lists_those_friends_whom_the_server_names()
    {
        var window = Play(nameof(TeamInviteView), """
            include team
            set FriendMode.friendsList [{roleId:5 name:"Odile" job:2 sex:2} {roleId:6 name:"Wren" job:3 sex:2}]
            open TeamInviteView Friend
            reply 50/13 idList:[6 7]
            """);
        Assert.Equal(1, window.Node("teamlist/grid").Get<UIList>()!.Count);
        window.Tap("teamlist/grid/0/btn_inv");
        WasSent(Module_50.write_50_4(4, 6));
    }

    /// <summary>
    /// There is more than one way to read "all": one request, for the first applicant, is expected
    /// here because the team has no room for a second.
    /// </summary>
    [Fact]
    public void Accepting_all_takes_as_many_as_there_is_room_for()
    {
        Show(nameof(TeamAppliedListView)).Tap("btn_agreeAll");
        Assert.Equal(Hex(Module_50.write_50_7(1000002001, true)), Assert.Single(Sent, request => request.StartsWith("3207")));
    }

    [Fact]
    public void Applying_to_all_goes_by_the_chosen_order_and_stops_with_a_team()
    {
        // In a raw string with two dollar signs only double braces insert a value, so the single
        // ones of the script stay as they are.
        Play(nameof(TeamSelectView), $$"""
            include TeamSelectView/usual
            tap sort/num
            call TeamSelectView.OnMatch null
            wait 0.15
            set TeamMode.MyTeamInfo {teamId:3 list:[{id:{{Me}}}]}
            wait 1
            """);
        // Order sorts the requests, so the test checks which two teams were asked and not in what
        // sequence. The team appears after 0.15 seconds, and the full second that follows must add
        // no third request.
        Assert.Equal(["320600000003", "320600000006"], Sent.Where(request => request.StartsWith("3206")).Order());
    }

    /// <summary>
    /// The team is removed first, because only a player without one can found it; the map passed to
    /// OpenView then has to be the one in the request.
    /// </summary>
    [Fact]
    public void The_finder_founds_a_team_for_the_map_from_which_it_was_opened()
    {
        const uint secondRite = 63102;
        Play(nameof(TeamSelectView), $"include teammate\nset TeamMode.MyTeamInfo null\ncall TeamSelectView.OpenView true {secondRite}").Tap("btn_create");
        WasSent(Module_50.write_50_1(secondRite));
    }

    [Fact]
    public void The_finder_of_a_dungeon_asks_again_by_itself_and_matches_for_the_chosen_difficulty()
    {
        Play(nameof(TeamView), "include TeamView/picker\ntap superMapList/mapList/diffList/diffList/1\nwait 5.5").Tap("btn_match");
        // Choosing the difficulty asks for the list once, and within 5.5 seconds the page asks a
        // second time without a tap.
        Assert.Equal(2, Sent.Count(request => request == Hex(Module_50.write_50_15(21012))));
        WasSent(Module_49.write_49_2(21012));
    }

    [Fact]
    public void The_finder_offers_no_match_while_only_an_activity_is_chosen()
    {
        var window = Play(nameof(TeamView), "include TeamView/picker");
        // The button has to be visible first, or its absence after the choice would prove nothing.
        Assert.True(window.Shows("btn_match"));
        window.Tap("superMapList/superMapList/grid/3");
        Assert.False(window.Shows("btn_match"));
    }

    /// <summary>
    /// The name is shown with its [b] as it was sent, and confirming the question answers with 1
    /// and the id of the one who asked.
    /// </summary>
    [Fact]
    public void The_leader_is_asked_by_whoever_wants_the_lead()
    {
        Team();
        Hear(Reply_50.write_50_33(0, 0, Fenn, "[b]Fenn"));
        Assert.Contains("[b]Fenn asks to lead the team.", Texts());
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        WasSent(Module_50.write_50_34(1, Fenn));
    }
}
