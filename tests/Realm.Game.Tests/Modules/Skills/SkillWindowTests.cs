/*
 * Opens the skill book, the slot page, the talents, the furnace and the skill shows from case
 * files and works them by hand. Taps go through the local Tap helper, which lets frames pass so
 * that a page can react before the next one. Replies come through Hear, and results are read from
 * the screen, from the modes or from Sent. Sent is cleared where a test compares all that follows,
 * because opening a window may send requests of its own.
 */
namespace Realm.Game.Tests.Modules.Skills;

/// <summary>The skill window, the furnace and the shows, where no journey leads.</summary>
public sealed class SkillWindowTests : CaseTest
{
    const string Cells = "RoleSkillLearnView/right/_scrollview/grid/0/go_skills/", Tips = "RoleSkillLearnView/skillTips/";
    const string Listed = "SkillSettingView/title/scorllview/0/grid/", Slot = "SkillSettingView/right/joy/skill_";

    /// <summary>
    /// The learned skills are the same each time; the arguments are the skills in use, written as
    /// id and slot in one number.
    /// </summary>
    static ByteStream Info(params uint[] inUse) => Reply_13.write_13_1(0, [10701, 10803, 10306, 10405, 10501], 0, [.. inUse], []);
    /// <summary>
    /// The skills on the slots from first to last, with 0 for an empty one.
    /// </summary>
    static string OnSlots => string.Join(' ', RoleSkillSettingView.Instance.m_toggles.Select(slot => slot.m_skillid));

    /// <summary>
    /// Returns the window so that a test can open, tap and keep it in one line. The frames after a
    /// tap give the page time to follow, since the next path may not exist before.
    /// </summary>
    UIHand Tap(UIHand window, params string[] paths)
    {
        foreach (string path in paths)
        {
            window.Tap(path);
            Stage.Frames(15);
        }
        return window;
    }

    [Fact]
    public void The_announced_skill_is_found_by_its_slot()
    {
        var news = Show(Write("SkillOpenView", "include hero\nset MeVo.skills [100011 103014 104013 105012]\n"
            + "open SkillOpenView.OpenTheView Skill3 true true 0 null"));
        Assert.Equal("Whirlwind", news.Text("skill/name"));
    }

    [Fact]
    public void A_skill_is_announced_once_its_experience_is_counted_up()
    {
        Show(Write("addExpView", "include hero\nopen addExpView.OpenView 500 0 20 null true"));
        // The announcement is asked for while the experience is still counting, so it has to wait
        // for that window to close.
        SkillOpenView.Instance.OpenTheView(SkillOpenView.Skill.Skill3, true, true, 0, null);
        for (int i = 0; addExpView.Instance.IsOpened; i++)
        {
            // Checked on every frame, so an announcement that comes too early is caught, and 600
            // frames end the loop if the count never finishes.
            Assert.True(i < 600 && !SkillOpenView.Instance.IsStanding);
            Stage.Frames(1);
        }
        Stage.Frames(60);
        Assert.True(SkillOpenView.Instance.IsStanding);
    }

    [Theory]
    [InlineData("book", 0)]
    [InlineData("passives", 5)]
    public void The_book_opens_where_there_is_something_to_learn(string state, int skill)
    {
        var cell = Show("SkillMainView", state).Node($"{Cells}{skill}/btn_skill");
        // The cell must lie in the visible part of its list, so for passive 5 the book has to have
        // scrolled there by itself.
        Assert.True(cell.GetAbove<UIScrollView>()!.Shows(cell.Position));
    }

    [Fact]
    public void Each_info_serves_its_own_request_and_a_late_one_opens_no_page()
    {
        var window = Show("SkillMainView", "book");
        // The buttons and the slot page may both wait for the same kind of info. One reply has to
        // update the skills in use although the page is open.
        RoleSkillViewControl.Instance.GetMySkillInfo(RoleSkillViewControl.ForButtons);
        Tap(window, "menu/tog_skillSetting");
        Hear(Info(103064));
        Assert.Equal([103064u], MeVo.instance.skills);
        Tap(window, "menu/tog_roleSkill");
        // The slot page was left before this reply came, and the reply must not bring it back.
        Hear(Info(103062));
        Assert.False(RoleSkillSettingView.Instance.IsOpened);

        RoleSkillViewControl.Instance.GetMySkillInfo(RoleSkillViewControl.ForButtons);
        Hear(Info(103062));
        // Nobody asked for this second info, and the skills in use must follow it all the same.
        Hear(Info(103062, 104053));     // a level has brought it
        Assert.Equal([103062u, 104053u], MeVo.instance.skills);
    }

    [Fact]
    public void Skills_are_laid_from_the_list_chapter_skills_only_on_their_slots_and_closing_sends_all_six()
    {
        var window = Tap(Show("SkillMainView", "book"), "menu/tog_skillSetting");
        var chapter = GameData.Add(99001, new SysSkillBaseVo { id = 99001, skill_group = 9900, active = true, position = 10, icon = 1201 });
        MeVo.instance.Level = 40;
        // The plain id of a skill that was just learned ends in the digit of the fourth slot.
        Hear(Reply_13.write_13_1(0, [10306, 10405, 10501, (uint)chapter.id], 0, [103062, 10405], []));
        // In 103062 the last digit, 2, stands for the first slot and the rest is skill 10306. Read
        // the same way, 10405 would be skill 1040 on the fourth slot, so a plain id must not be
        // laid anywhere.
        Assert.Equal("10306 0 0 0 0 0", OnSlots);

        // Works in both orders: skill 10501 and then slot 2, but slot 3 first and then skill
        // 10405. The chapter skill is refused on slot 4 with a message and stays chosen, so the
        // next tap can lay it on slot 5.
        Tap(window, Listed + 2, Slot + 2, Slot + 3, Listed + 1, Listed + 3, Slot + 4);
        Assert.Contains(LanguageManager.GetWord("RoleSkillSettingMode_100"), Texts());
        Tap(window, Slot + 5);
        Assert.Equal("10306 10501 10405 0 99001 0", OnSlots);
        Sent.Clear();
        Tap(window, "btn_close");
        // The four normal slots go out with positions 2 to 5 and the two chapter slots by another
        // message with 1 and 2. Empty ones are sent as 0, so that the server clears them too.
        Assert.Equal(
            [
                Hex(Module_13.write_13_6(10306, 2)), Hex(Module_13.write_13_6(10501, 3)), Hex(Module_13.write_13_6(10405, 4)),
                Hex(Module_13.write_13_6(0, 5)), Hex(Module_150.write_150_8(1, 99001)), Hex(Module_150.write_150_8(2, 0)),
            ],
            Sent);
    }

    /// <summary>
    /// The levels cost 1 and 3 points. At level 1 a single point is too few for the next step, and
    /// at level 2 there is no next one, so even 99 points light nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 1, false)]
    [InlineData(1, 3, true)]
    [InlineData(2, 99, false)]
    public void The_dot_of_the_talents_reads_the_cost_of_the_next_level(uint level, uint points, bool dot)
    {
        // Leaves the one talent added below as the only row, so no other can light the dot.
        GameData.Clear();
        GameData.Add(1, new SysSkillFlair { id = 1, skill_id = [1, 2], flair_num = [1, 3] });
        RoleSkillFlairMode.Instance.UpdateInfo(new() { flairPoint = points, flairSkill = [new() { key = 1, val = level }] });
        Assert.Equal(dot, RoleSkillFlairMode.Instance.CheckHhhd());
    }

    [Fact]
    public void Cells_of_the_last_type_of_talents_are_hidden()
    {
        var page = Show("RoleSkillFlairView");
        // Counts the visible cells of a grid of three by three; cell 5, for example, is row 1,
        // column 2.
        int Shown() => Enumerable.Range(0, 9).Count(cell => page.Shows($"right/scrollview/grid/{cell / 3}/{cell % 3}"));
        Assert.Equal(6, Shown());
        Tap(page, "togs/2");
        Assert.Equal(5, Shown());
    }

    [Fact]
    public void The_buy_box_offers_only_the_books_of_the_chosen_skill_and_a_reopened_book_has_none_chosen()
    {
        Show("RoleSkillLearnView", "offers");
        var window = new UIHand(SkillMainView.Instance.gameObject!);
        Tap(window, Tips + "skillCostBuyTips/cost/0/btn_buy");
        Assert.Equal(Hex(Module_15.write_15_1(0, 71, 1)), Sent[^1]);

        // Replaces page 1 by an empty one, so no offer is left for the skill chosen next.
        MallMode.Instance.updateLimitInfo(new MallLimitInfoMsg_15_2 { page = 1 });
        // A lone brace is no valid format string. The text has to appear as it is instead of
        // throwing.
        RoleSkillModel.Row(10401)!.desc = "{0} and {";
        Tap(window, Cells + "1/btn_skill");
        Assert.False(window.Shows(Tips + "skillCostBuyTips/cost/0"));
        Assert.EndsWith("{0} and {", window.Text(Tips + "scrollview/0/lab_upgradeTips"));

        Tap(window, "btn_close");
        SkillMainView.Instance.OpenView(Function.Skills);
        Hear(Reply_5.write_5_45(3));
        Assert.True(new UIHand(SkillMainView.Instance.gameObject!).Shows("RoleSkillLearnView/go_none"));
    }

    [Fact]
    public void A_quick_purchase_steps_its_number_and_the_tip_leads_to_the_book()
    {
        Tap(Show("QuickBuyWindow"), "num/btn_a", "num/btn_d", "num/btn_d", "btn_buy");
        // The three steps bring the number to 5, which the request must carry.
        Assert.Contains(Hex(Module_13.write_13_24(5)), Sent);
        Tap(Show("LearnSkillTipView"), "anchor/btn_learn");
        Stage.Settle();
        Assert.Equal((true, false), (SkillMainView.Instance.IsOpened, LearnSkillTipView.Instance.IsOpened));
    }

    [Fact]
    public void An_offer_of_a_skill_point_is_taken_until_it_is_used_up()
    {
        var node = Stage.Show(CaseFile.Of("SkillPointOffer", "usual"))!;
        var (row, hand) = (new SkillPointBuyItem(node), new UIHand(node));
        row.InitData();
        // The first tap still has one offer and sends its type and cost. With none left the second
        // gives a message and no request.
        foreach (byte left in (byte[])[1, 0])
        {
            row.SetData(new() { type = 1, giftCount = left, consume = 500 });
            Tap(hand, "btn_trans");
        }
        Assert.Single(Sent, Hex(Module_13.write_13_36(1, 500)));
        Assert.Contains(LanguageManager.GetWord("TransSkillPointView_700"), Texts());
    }

    [Fact]
    public void The_bar_of_the_furnace_ends_where_the_server_says_and_a_refusal_keeps_the_choice()
    {
        var page = Tap(Show("SkillDestoryView"), "left/btn_up");
        Hear(Reply_164.write_164_2(56402));
        // The choice is still pending: 60 of 175 are reached and the chosen items would add 60.
        Assert.Equal("60/175 +60", page.Text("left/slider/lab_exp"));
        Hear(Reply_164.write_164_1(5, 7));
        Hear(Reply_164.write_164_2(0));
        Assert.Contains("The furnace gains 362 experience and burns hotter!", Texts());
        // The bar moves over many frames, so its end can be read only after it has come to rest.
        // It must stop at the 7 the server named.
        Stage.Frames(130);
        Assert.Equal(("7/315 ", "Heat 5"), (page.Text("left/slider/lab_exp"), page.Text("right/Lvl")));

        Hear(Reply_164.write_164_1(30, 9));
        Stage.Frames(130);
        Sent.Clear();
        // At heat 30 the bar shows a word instead of numbers, and neither button may send
        // anything.
        Tap(page, "left/btn_autoSelect", "left/btn_up");
        Assert.Equal((LanguageManager.GetWord("SkillDestoryView_900"), false),
            (page.Text("left/slider/lab_exp"), page.Shows("right/arrs/grid2")));
        Assert.Empty(Sent);
    }

    [Theory]
    [InlineData("SkillShowView", 6)]
    [InlineData("SkillShowView_1", 6)]
    [InlineData("StarSkillShowView", 2)]
    public void A_show_sends_nothing_and_has_its_cast_once(string window, int cast)
    {
        // Opened twice on purpose: the second opening must not add its actors to those of the
        // first.
        Show(window);
        var show = Show(window);
        Sent.Clear();
        // Synchronising is switched on for these frames, when moving actors could report
        // themselves, and off again afterwards because the parser is shared.
        MapParser.Instance.NeedSyn = true;
        Stage.Frames(150);
        MapParser.Instance.NeedSyn = false;
        Assert.Empty(Sent);
        Assert.Equal(cast, show.Node("stage/actors").Children.Count);
    }

    [Theory]
    [InlineData("SkillShowView")]
    [InlineData("StarSkillShowView")]
    [InlineData("BuffShowView")]
    public void The_effects_of_a_show_play_in_its_window_and_do_not_pile_up(string window)
    {
        const int Frames = 600, MostAtOnce = 16;
        var effects = Show(window).Node("stage/effects");
        // Makes sure that effects play at all; the upper limit below would also hold for an empty
        // stage.
        Assert.NotEmpty(effects.Children);
        Stage.Frames(Frames);
        Assert.InRange(effects.Children.Count, 0, MostAtOnce);
    }
}
