/*
 * Works the guild's windows as a player would and compares the exact requests that leave and the
 * texts that stand there afterwards. Show opens a window in a prepared scene, taps and typed text
 * go through UIHand, and Hear gives the server's answers. Sent is cleared before the step under
 * test, so that a comparison with the whole list also proves that nothing else was sent. Rights
 * come from MeVo.instance.guildPosition, which some tests change while the window is open.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The pages and dialogs of a guild against odd data, refusals and posts without rights; the journeys show the usual ways.</summary>
public sealed class GuildPageTests : CaseTest
{
    const byte Leader = 1, Deputy = 2, Elder = 3, Saintess = 4, Member = 100;

    static int Now => ServerTime.Instance.Timestamp;

    /// <summary>
    /// A button that cannot be seen, also because a parent is hidden, gives an empty text, so one
    /// comparison covers both its label and its absence.
    /// </summary>
    string Button(UIHand window, string path) => window.Node(path).ActiveInTree ? window.Text($"{path}/label") : "";
    /// <summary>
    /// Reads one part of each row from the top; rows are named by their index, so the result has
    /// the order on the screen.
    /// </summary>
    string[] Column(UIHand window, string grid, string part) =>
        [.. Enumerable.Range(0, window.Node(grid).Get<UIList>()!.Count).Select(row => window.Text($"{grid}/{row}/{part}"))];

    // ---- the first page

    [Fact]
    public void A_notice_is_changed_from_what_it_says_and_a_refusal_brings_it_back()
    {
        var window = Show("GuildInfoView");
        const string Before = "We light the lamps at dusk, and nobody walks home alone.";
        window.Tap("btnChange");
        Sent.Clear();
        // The field begins with the present notice, so agreeing without a change must send
        // nothing.
        window.Tap("menxun/btn_ok");
        Assert.Empty(Sent);

        window.Tap("btnChange");
        window.Type("menxun/inp_menxun", "[b]Bring cake");
        window.Tap("menxun/btn_ok");
        Assert.Equal([Hex(Module_31.write_31_5("[b]Bring cake"))], Sent);
        // The new text shows before the server has answered; the refusal that follows has to bring
        // back the old one.
        Assert.Equal("[b]Bring cake", window.Text("inp_menxun/label"));
        Hear(Reply_31.write_31_5(43103));
        Assert.Equal(Before, window.Text("inp_menxun/label"));

        // The right is lost while the page is open, so the tap itself has to check it.
        MeVo.instance.guildPosition = Member;
        window.Tap("btnChange");
        Assert.False(window.Node("menxun").Active);
    }

    [Fact]
    public void Escape_closes_what_lies_over_the_page_first()
    {
        var window = Show("GuildInfoView", "notice");
        window.Press(Key.Escape);
        Assert.True(GuildView.Instance.IsOpened);
        Assert.False(window.Node("menxun").Active);
        window.Press(Key.Escape);
        Assert.False(GuildView.Instance.IsOpened);
    }

    /// <summary>
    /// Text that is no number becomes 0, and so does 9999999999, which is above the 4294967295 that
    /// a uint can hold.
    /// </summary>
    [Theory]
    [InlineData("7", "7")]
    [InlineData("150000", "150000")]
    [InlineData("abc", "0")]
    [InlineData("9999999999", "0")]
    public void The_power_for_joining_is_a_number(string typed, string kept)
    {
        var window = Show("GuildApplySettingView");
        window.Type("root/input_fight", typed);
        window.Tap("root/btn_select");
        Sent.Clear();
        window.Tap("root/btn_ok");
        Assert.Equal([Hex(Module_31.write_31_74(uint.Parse(kept), 1))], Sent);
        // The field goes back to 0 after sending, also when the number was a good one.
        Assert.Equal("0", window.Node("root/input_fight").Get<UIInput>()!.value);
    }

    // ---- the members

    [Fact]
    public void A_head_sorts_by_its_column_and_turns_round_when_it_is_tapped_again()
    {
        var window = Show("GuildMenberView");
        const string Grid = "left/guild_info/list/sv_/grid";
        // Taps as well as reads, so two calls in one tuple are two taps, from left to right.
        string First(string head)
        {
            window.Tap($"sort/{head}");
            return window.Text($"{Grid}/0/rolename");
        }

        // The second tap on the same head reverses the order, so the other end of the list comes
        // up.
        Assert.Equal(("Petra", "Ansel"), (First("0"), First("0")));
        // Another head begins in its own first direction; the tap on 5 after this one is its
        // second and turns it round.
        Assert.Equal(("Aldric", "Aldric"), (First("1"), First("5")));
        Assert.Equal("Ansel", First("5"));
        // Whatever comes anew stands in the order of the server, and the player first.
        Hear(Reply_31.write_31_7(0, 7, 1, 1, [new() { id = 9, name = "Wren", lvl = 50 }, new() { id = MeVo.instance.Id, name = "Aldric" }]));
        Assert.Equal(["Aldric", "Wren"], Column(window, Grid, "rolename"));
        // Somebody without a record of that guild changes nothing.
        Hear(Reply_31.write_31_3(0, 77, 0));
        // Position 0 takes Wren off the list, while the same reply for the unknown id 77 changed
        // nothing.
        Hear(Reply_31.write_31_3(0, 9, 0));
        Assert.Equal(["Aldric"], Column(window, Grid, "rolename"));
    }

    // ---- the posts

    [Theory]
    [InlineData(Leader, 1, "Take the salary")]
    [InlineData(Leader, 5, "Give this post")]
    [InlineData(Leader, 2, "Choose another")]
    [InlineData(Leader, 21, "Take the post away")]
    [InlineData(Leader, 22, "")]
    [InlineData(Deputy, 21, "Choose another")]
    [InlineData(Deputy, 22, "Give this post")]
    [InlineData(Deputy, 23, "")]
    [InlineData(Deputy, 31, "")]
    [InlineData(Elder, 31, "Give this post")]
    [InlineData(Member, 1, "")]
    public void Who_holds_a_post_may_fill_those_below_it(byte mine, int post, string offer)
    {
        var window = Show("GuildSalaryView");
        // Set after the window has opened, so the offer must follow the post held at the moment of
        // the tap.
        MeVo.instance.guildPosition = mine;
        window.Tap($"list/sv_/grid/{post}/icon");
        // The numbers are no plain ranking: a Deputy may fill 21 and 22 but not 31, which is the
        // Elder's to give. An empty offer means that the button is hidden.
        Assert.Equal(offer, Button(window, "info/right/btn"));
    }

    [Fact]
    public void Only_women_can_be_the_Saintess_and_the_strongest_stand_first_below_who_is_it()
    {
        var window = Show("GuildSalaryView");
        window.Tap($"list/sv_/grid/{Saintess}/icon");
        Seconds(0.5);
        window.Tap("info/right/btn");
        const string Grid = "member/scrollview/scrollview/grid";
        // Ysolde stands first because she has the post, not for her strength; the others follow by
        // theirs.
        Assert.Equal(["Ysolde", "Petra", "[b]Maren[-]", "Saffron", "Odile", "Gerhild"], Column(window, Grid, "name"));
        // The search takes a part of the name and does not mind capitals.
        window.Type("member/inp_sellect", "saff");
        window.Tap("member/inp_sellect/btnFind");
        Assert.Equal(["Saffron"], Column(window, Grid, "name"));
        Sent.Clear();
        window.Tap($"{Grid}/0/btn");
        Assert.Equal([Hex(Module_31.write_31_3(1, 27, Saintess))], Sent);
        Hear(Reply_31.write_31_3(0, 27, Saintess));
        // The post's row and the filtered list both follow the reply, so the button that gave the
        // post now offers to take it back.
        Assert.Equal("Saffron", window.Text($"list/sv_/grid/{Saintess}/name"));
        Assert.Equal("Take it away", window.Text($"{Grid}/0/btn/label"));
    }

    [Fact]
    public void A_salary_that_was_taken_says_so()
    {
        var window = Show("GuildSalaryView", "mine");
        // The value is a time still to come, and until then the salary counts as taken.
        Hear(Reply_31.write_31_81([new() { key = 6, val = (uint)Now + 5000 }]));
        Assert.Equal("", Button(window, "info/right/btn"));
        Assert.True(window.Node("info/right/none").Active);
    }

    // ---- the shop

    [Fact]
    public void The_shop_counts_in_merit_and_sells_what_the_guilds_level_allows()
    {
        var window = Show("GuildMallView");
        Assert.Equal("310", window.Text("buyView/info/hav/num"));
        window.Tap("buyView/info/numSelect/btn_increase");
        // Two pieces cost 40, so one costs 20, and the 310 merit would pay for 15.
        Assert.Equal("40", window.Text("buyView/info/price/price"));
        GuildMallView.Instance.UpdateKeyBoardNum("0");
        GuildMallView.Instance.CurBuyCount = 11;
        // Neither the typed 0 nor the 11 is taken; the count stays at 2.
        Assert.Equal(2, GuildMallView.Instance.CurBuyCount);
        GuildMallView.Instance.UpdateKeyBoardNum("500");
        // A typed number that is too high is cut to the limit of 10 instead of being refused, and
        // it is not merit that sets this limit.
        Assert.Equal(10, GuildMallView.Instance.CurBuyCount);
        Sent.Clear();
        window.Tap("buyView/info/btn_buy");
        Assert.Equal([Hex(Module_15.write_15_1(5, 501, 10))], Sent);
        // New data of the goods set the count back to 1, so a second tap does not repeat the big
        // order.
        MallMode.Instance.DataUpdate(MallMode.UPDATE_GOODSINFO);
        Assert.Equal(1, GuildMallView.Instance.CurBuyCount);

        window.Tap("scrollview/grid/2");
        // Nothing can be bought here, yet the price of one piece is shown rather than 0.
        Assert.Equal((0, "30"), (GuildMallView.Instance.CurBuyCount, window.Text("buyView/info/price/price")));
        window.Tap("scrollview/grid/6");
        Assert.False(window.Node("buyView/info/btn_buy").Active);
        // The guild has grown.
        Hear(Reply_31.write_31_49(0, (uint)Now + 60));
        // The same article is still chosen, so the button has to appear without another tap.
        Assert.True(window.Node("buyView/info/btn_buy").Active);
    }

    // ---- who wants to join

    [Fact]
    public void An_applicant_without_an_answer_is_refused_and_the_next_one_is_shown()
    {
        var window = Show("GuildApplyShortCutMenuView");
        Sent.Clear();
        Assert.StartsWith("Marigold", window.Text("lab_name"));
        window.Tap("btn_ok");
        Assert.Equal([Hex(Module_31.write_31_13(43, true))], Sent);
        // The window moves on with the server's answer and not with the tap.
        Hear(Reply_31.write_31_13(43, "Marigold", true, 0));
        Assert.StartsWith("Wren", window.Text("lab_name"));
        Sent.Clear();
        // Nobody has answered for Wren within the time, so a refusal is sent and the next
        // applicant shows without waiting for a reply.
        Seconds(21);
        Assert.Contains(Hex(Module_31.write_31_13(41, false)), Sent);
        Assert.StartsWith("[FF0000]Grumblefoot", window.Text("lab_name"));
        Hear(Reply_31.write_31_12(0, []));
        Assert.False(GuildApplyShortCutMenuView.Instance.IsOpened);
    }

    [Fact]
    public void All_are_let_in_at_once_and_each_answer_takes_one_off_the_list()
    {
        var window = Show("GuildApplyView");
        Sent.Clear();
        window.Tap("btn_accept");
        // One request goes out for each applicant, in the order of the list.
        Assert.Equal(new ulong[] { 43, 41, 42 }.Select(id => Hex(Module_31.write_31_13(id, true))), Sent);
        // Just Wren leaves, although the requests for the other two have been sent as well.
        Hear(Reply_31.write_31_13(41, "Wren", true, 0));
        Assert.Equal(["Marigold", "[FF0000]Grumblefoot"], Column(window, "ScrolView/grid", "fmlname"));
    }

    // ---- skills, upgrades and boxes

    [Fact]
    public void A_skill_is_learnt_for_merit_and_who_has_too_little_is_led_to_the_prayers()
    {
        var window = Show("GuildSkillView");
        Sent.Clear();
        window.Tap("right/btn_learn");
        // The request names the skill as it is now; the reply names it together with its next
        // step.
        Assert.Equal([Hex(Module_31.write_31_37(72007))], Sent);
        Hear(Reply_31.write_31_37(0, 72007, 72008));
        Assert.EndsWith("Lv. 7", window.Text("right/skillname"));
        Sent.Clear();
        // After this reply the merit is too small, so the same tap sends nothing and opens the
        // prayers instead.
        Hear(Reply_31.write_31_38(3, 2450));
        window.Tap("right/btn_learn");
        Assert.Empty(Sent);
        Assert.True(GuildQifuView.Instance.IsOpened);
    }

    [Fact]
    public void An_upgrade_waits_for_the_one_before_and_for_the_fund()
    {
        var window = Show("GuildUpgradeView");
        const string Button = "tanchuang1/btn_queding";
        Sent.Clear();
        window.Tap(Button);
        Assert.Equal([Hex(Module_31.write_31_49())], Sent);
        Hear(Reply_31.write_31_49(0, (uint)Now + 3));
        Hear(Reply_31.write_31_81([]));
        // The upgrade is told a second time with an end three seconds away; the button must be
        // locked until then.
        Hear(Reply_31.write_31_81([new() { key = 4, val = (uint)Now + 3 }]));
        Assert.True(window.Node("tanchuang1/bless").Active);
        Assert.False(window.Node(Button).Get<Button>()!.isEnabled);
        // The end passes without another reply, so the page has to notice it by the clock.
        Seconds(6);
        Assert.True(window.Node("tanchuang1/upGrade").Active);
        Hear(Reply_31.write_31_60(0, 10));
        Assert.Equal("There is not enough in the fund yet", window.Text("tanchuang1/why"));
    }

    [Fact]
    public void Who_has_had_a_box_leaves_the_list()
    {
        var window = Show("GuildGiftView");
        const string Grid = "memberlist/ScrolView/grid";
        Sent.Clear();
        window.Tap($"{Grid}/1/btn_grant");
        Assert.Equal([Hex(Module_31.write_31_50(22))], Sent);
        // The last number is the count of boxes given today: 1 leaves 3 of 4, or none of them, as
        // the label tells; the text compared next fixes the meaning.
        Hear(Reply_31.write_31_50(0, 22, 1));
        Assert.Equal("1 of 4 left today", window.Text("num"));
        Assert.DoesNotContain("Corvin", Column(window, Grid, "fmlname"));
        MeVo.instance.guildPosition = Deputy;
        // The post was set by hand, so the page has to be told to draw its rows again.
        GuildMode.Instance.DataUpdate(GuildMode.UPDATE_GUILD_MEMBERS2);
        Assert.False(window.Node($"{Grid}/0/btn_grant").Get<Button>()!.isEnabled);
    }

    // ---- the storage, and leading by scripts

    [Fact]
    public void Goods_are_thrown_away_after_some_thought_only()
    {
        var window = Show("GuildDestroyView");
        Sent.Clear();
        // The first tap comes too early and is ignored; six seconds later the same button sends.
        window.Tap("btn_confirm");
        Assert.Empty(Sent);
        Seconds(6);
        window.Tap("btn_confirm");
        Assert.Equal([Hex(Module_31.write_31_59(9))], Sent);
    }

    [Fact]
    public void None_of_them_is_no_answer()
    {
        var window = Show("GuildDonateView", "give");
        Sent.Clear();
        // Three taps are enough to bring the number down to nothing, and then confirming must not
        // send a request with 0.
        window.Tap("select/btn_reduce");
        window.Tap("select/btn_reduce");
        window.Tap("select/btn_reduce");
        window.Tap("btn_confirm");
        Assert.Empty(Sent);
        // The highest number is the whole stack of 6.
        window.Tap("select/btn_max");
        window.Tap("btn_confirm");
        Assert.Equal([Hex(Module_31.write_31_52([new() { key = 9, val = 6 }]))], Sent);
    }

    [Fact]
    public void One_can_be_asked_for_without_the_score()
    {
        // The scene gives a score of 0 and a stack of 6; the request still goes out, for one
        // piece.
        var window = Show(Write("GuildDonateView", "include guild\nreply 31/51 GuildStorageInfo score:0\nopen GuildDonateView.InitOpenView 2 {id:9 goodsId:1022 count:6}"));
        Sent.Clear();
        window.Tap("btn_confirm");
        Assert.Equal([Hex(Module_31.write_31_70([new() { key = 9, val = 1 }]))], Sent);
    }

    [Fact]
    public void The_conditions_begin_with_the_guilds_own_and_are_sent()
    {
        // The limit is set before the window opens, because it takes its starting values from the
        // record: one step from 35 gives the 36 that is sent.
        var window = Show(Write("GuildManageView", "include guild\nset GuildMode.MyGuildInfo.other.lvlLimit 35\nopen GuildManageView"));
        window.Tap("shezhi/djxz/btn_next");
        window.Tap("shezhi/zplx/btn_next");
        Sent.Clear();
        window.Tap("shezhi/btn_modify");
        Assert.Equal([Hex(Module_31.write_31_17(36, 1))], Sent);
    }

    /// <summary>
    /// A level below the range is raised to 48 and one above it is cut to 150. 200 would still fit
    /// into a byte, so it is the range that changes it.
    /// </summary>
    [Theory]
    [InlineData("30", "48")]
    [InlineData("200", "150")]
    public void The_lowest_level_keeps_to_its_limits(string typed, string sent)
    {
        var window = Show("GuildMemberManageView");
        window.Type("tanchuang1/inp_level", typed);
        Sent.Clear();
        window.Tap("tanchuang1/btn_queding");
        Assert.Equal([Hex(Module_31.write_31_17(byte.Parse(sent), 0))], Sent);
    }
}
