/*
 * Tests the hall, the finder, the founding form and the rows of members through taps, typed text
 * and replies. Hall, On, Names and Guild prepare a window or read it back, so that a test can
 * compare plain lists of names. Requests gather in Sent, which is cleared just before the step
 * whose requests matter. Waiting times are measured against the server's clock and passed with
 * Seconds.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The hall, the finder and the founding of a guild against odd data; the journeys show the usual ways.</summary>
public sealed class GuildWindowTests : CaseTest
{
    const string List = "guildlist/ScrolView/grid";

    /// <summary>
    /// The usual case opens the hall on its own page, so it is closed and opened again with the
    /// page that is asked for. The reply comes last, when the page is there to take it.
    /// </summary>
    UIHand Hall(GuildView.ToggleIndex page) => Show(Write(nameof(GuildView), $"include GuildView/usual\ncall GuildView.CloseView\nopen GuildView {page} null\nreply 15/2 MallLimitInfo page:5"));

    /// <summary>
    /// Tabs of a hidden group are left out, since they may still be ticked. An empty result thus
    /// means that no visible tab is chosen.
    /// </summary>
    static string[] On(UIHand window) => [.. new[] { "togInfo", "togWeal" }.Where(group => window.Node(group).Active)
        .SelectMany(group => window.Node(group).Children).Where(tab => tab.Get<UIToggle>()!.value).Select(tab => tab.Name)];

    static string[] Names(UIHand window) => [.. Enumerable.Range(0, window.Node(List).Get<UIList>()!.Count).Select(row => window.Text($"{List}/{row}/fmlname"))];

    /// <summary>
    /// The id also makes the name, by which the rows are told apart. Level 1 goes with a claim of
    /// 20 places, which the test about full guilds relies on.
    /// </summary>
    static PGuildBase Guild(ulong id, byte members = 5) => new() { id = id, ownerId = id, name = $"Guild {id}", lvl = 1, memberNum = members, maxMemberNum = 20 };

    // ---- the hall

    [Theory]
    [InlineData(GuildView.ToggleIndex.IndexMember, "ckb_member")]
    [InlineData(GuildView.ToggleIndex.IndexBenefit, "ckb_mall")]
    [InlineData(GuildView.ToggleIndex.IndexSalary, "ckb_salary")]
    public void A_page_that_is_asked_for_opens_once_and_then_the_usual_one_of_its_group(GuildView.ToggleIndex page, string tab)
    {
        var window = Hall(page);
        Assert.Equal([tab], On(window));
        window.Tap("function/ckb_benefit");
        Assert.Empty(On(window));
        // The page asked for holds for the first opening. Back in the group, its usual tab is on:
        // ckb_salary gives way to ckb_mall, and ckb_member to ckb_main.
        window.Tap(tab == "ckb_member" ? "function/ckb_home" : "function/ckb_weal");
        Assert.Equal([tab == "ckb_member" ? "ckb_main" : "ckb_mall"], On(window));
    }

    [Fact]
    public void It_closes_with_the_guild_but_not_with_a_change_of_guilds()
    {
        Hall(GuildView.ToggleIndex.IndexInfo);
        Hear(Reply_4.write_4_34(MeVo.instance.Id, 8, "1010104#Acorn", 100));
        Assert.True(GuildView.Instance.IsOpened);
        Hear(Reply_31.write_31_4(0, 8));
        Assert.False(GuildView.Instance.IsOpened);
        // Without a guild, opening is refused with a message and the window stays closed.
        GuildView.Instance.OpenView(GuildView.ToggleIndex.IndexInfo, null);
        Assert.False(GuildView.Instance.IsOpened);
        Assert.Contains("Only guilds have that. Join one first.", Texts());
    }

    // ---- the finder

    [Fact]
    public void Pages_are_appended_in_their_order_and_a_search_shows_one_guild_until_its_number_is_gone()
    {
        var window = Show(Write(nameof(GuildJoinView), "include hero\nopen"));
        Hear(Reply_31.write_31_8(0, 1, 2, [Guild(1), Guild(2, members: 20)]));
        // Page 1 comes a second time and shorter. It must neither double Guild 1 nor drop Guild 2,
        // and page 2 must still fit behind it.
        Hear(Reply_31.write_31_8(0, 1, 2, [Guild(1)]));
        Hear(Reply_31.write_31_8(0, 2, 2, [Guild(3)]));
        Assert.Equal(["Guild 1", "Guild 2", "Guild 3"], Names(window));
        // The tick hides full guilds, here Guild 2 with 20 members. It stays on for the rest of
        // the test, so Guild 2 is missing at the end too.
        window.Tap("tog");
        Assert.Equal(["Guild 1", "Guild 3"], Names(window));

        Sent.Clear();
        window.Type("search/inp_zongpaimingcheng", "-1");
        window.Tap("search/btn_ss");
        Assert.Empty(Sent);
        window.Type("search/inp_zongpaimingcheng", "77");
        window.Tap("search/btn_ss");
        Assert.Equal([Hex(Module_31.write_31_20(77))], Sent);
        // A refused search leaves the list empty instead of bringing the pages back. They return
        // when the number is deleted, without a new request for them.
        Hear(Reply_31.write_31_20(3101, new()));
        Assert.Empty(Names(window));
        window.Type("search/inp_zongpaimingcheng", "");
        window.Press(Key.Backspace);
        Assert.Equal(["Guild 1", "Guild 3"], Names(window));
    }

    [Fact]
    public void A_guild_is_full_by_its_level_whatever_it_says_about_its_places()
    {
        var window = Show(Write(nameof(GuildJoinView), "include hero\nopen"));
        Hear(Reply_31.write_31_8(0, 1, 1, [Guild(1, members: 8), Guild(2, members: 9)]));
        // The first row is chosen without a tap, so the button already speaks of Guild 1. Its 8
        // members fill level 1 although the reply claims 20 places.
        Assert.Equal(("8/8", "No room left"), (window.Text($"{List}/0/num"), window.Text("btn_apply")));
        window.Tap($"{List}/1");
        Assert.Equal("Ask to join", window.Text("btn_apply"));
    }

    [Fact]
    public void Who_has_left_a_guild_waits_and_who_has_asked_all_does_too()
    {
        var window = Show("GuildJoinView");
        Assert.True(window.Node("btn_apply").Active);
        uint now = (uint)ServerTime.Instance.Timestamp;
        // Key 11 carries the time at which the wait ends, three seconds from now. Until then both
        // buttons are hidden, and they come back without another reply.
        Hear(Reply_31.write_31_81([new() { key = 11, val = now + 3 }]));
        Assert.False(window.Node("btn_apply").Active || window.Node("btn_onekey_apply").Active);
        Seconds(5);
        Assert.True(window.Node("btn_apply").Active && window.Node("btn_onekey_apply").Active);

        // The wait is shortened before the reply, because the reply starts it. This time the
        // button stays visible but is disabled.
        GuildMode.Instance.OneKeyApplyCD = 3;
        Hear(Reply_31.write_31_44(0, [5]));
        Assert.False(window.Node("btn_onekey_apply").Get<Button>()!.isEnabled);
        Seconds(4);
        Assert.True(window.Node("btn_onekey_apply").Get<Button>()!.isEnabled);
    }

    // ---- founding

    [Theory]
    [InlineData("Everybody is welcome, also beginners", true)]
    [InlineData("Call 555123", false)]
    [InlineData("abcde 1", false)]
    [InlineData("We meet at: 8", true)]
    public void A_notice_holds_no_address(string text, bool allowed)
    {
        Show("GuildJoinView", "founding");
        // A refused notice gives back the second argument, the text from before. A digit alone is
        // no reason to refuse, as "We meet at: 8" shows, and neither is a long text without
        // digits.
        Assert.Equal(allowed ? text : "before", GuildNotice.Checked(text, "before", "GuildCrateView_100", "GuildCrateView_200"));
    }

    [Theory]
    [InlineData("A", null)]
    [InlineData(" Lk ", "Lk")]
    [InlineData("Larkspur", "Larkspu")]
    public void A_name_has_two_to_seven_letters_and_the_flag_goes_along(string name, string? sent)
    {
        var window = Show("GuildJoinView", "founding");
        window.Type("create/inp_zongpaimingcheng", name);
        Sent.Clear();
        window.Tap("create/btn_create");
        // Spaces at the ends are cut, so " Lk " counts as two letters. "Larkspur" has eight and
        // loses its last, while "A" is too short and sends nothing. The flag and the notice come
        // from the prepared case.
        Assert.Equal(sent != null ? [Hex(Module_31.write_31_1(sent, 6030705, "We sing, we fight, we share our bread."))] : [], Sent);
    }

    // ---- members

    [Fact]
    public void The_narrow_row_tells_a_member_in_one_line()
    {
        var window = Show("GuildMemberSimgle");
        window.Node("grid").Get<UIGrid>()!.Fill<GuildMemberSimgleItem, PGuildMember>(
            [new() { id = 5, name = "[b]Petra", lvl = 60, position = 3, job = 1, totalDevotion = 420 }]);
        // Rows are named from 1, so the first member is grid/1. The name is shown with its
        // brackets and not read as markup.
        Assert.Equal(["60", "[b]Petra", "Elder", "420"], new[] { "level", "rolename", "office", "ctr" }.Select(part => window.Text($"grid/1/xinxi/{part}")));
    }

    [Theory]
    [InlineData(0, "Here now")]
    [InlineData(30, "1 min ago")]
    [InlineData(3599, "59 min ago")]
    [InlineData(3600, "60 min ago")]
    [InlineData(3601, "1 h ago")]
    [InlineData(86400, "1 d ago")]
    [InlineData(864000, "3 d ago")]
    public void Nobody_was_away_for_more_than_three_days(int seconds, string told)
    {
        Show("GuildView");
        // Zero is passed as it is and means present. Minutes are rounded down but are at least 1,
        // so 30 seconds give 1 and 3599 give 59. Exactly 3600 still reads as 60 minutes, and hours
        // begin one second later, whereas days begin at exactly 86400. Ten days are told as 3.
        Assert.Equal(told, GuildMemberItem.GetOfflineInfo(seconds == 0 ? 0 : (uint)(ServerTime.Instance.Timestamp - seconds)));
    }
}
