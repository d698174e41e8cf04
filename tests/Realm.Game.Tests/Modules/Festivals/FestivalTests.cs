/*
 * Checks a festival whose parts, numbered 468 to 478, each have their own end time and red dot in
 * NewYearActivityMode. Replies from modules 29 and 154 set those times, and the window draws its
 * tabs and pages from them. When a part ends its page gives way to the login gift. Further tests
 * cover payment steps, the countdown of the monster's helpers and the order of the login days.
 */
namespace Realm.Game.Tests.Modules.Festivals;

/// <summary>A festival's eight clocks and dots, and odd replies.</summary>
public sealed class FestivalTests : CaseTest
{
    static NewYearActivityMode Mode => NewYearActivityMode.Instance;
    static uint Now => (uint)ServerTime.Instance.Timestamp;

    [Fact]
    public void Each_part_ends_by_its_own_clock()
    {
        Show("NewYearActivityView");
        Assert.False(Mode.IsOutTime());
        Assert.True(Mode.IsOutTime(470) && Mode.IsOutTime(478));
        // The monster is still there in its last second, the market has closed.
        Hear(Reply_154.write_154_1([new() { id = 1, endTime = Now, remainTimes = 1 }]));
        Hear(Reply_29.write_29_114(0, 0, Now, [], [], 0, 0));
        // Both parts end at this very second, yet only the market counts as over.
        Assert.Equal((false, true), (Mode.IsOutTime(471), Mode.IsOutTime(474)));
        Hear(Reply_29.write_29_109([], 0, Now + 9));
        Hear(Reply_29.write_29_111(1, 0, 0, 0, 0, 0, Now));
        Hear(Reply_29.write_29_112(1, 5, Now));
        Hear(Reply_29.write_29_116(5, [], 0));
        // Part 475 hangs on the first number of this reply: 5 keeps it open and 0 ends it.
        Assert.False(Mode.IsOutTime(475));
        Hear(Reply_29.write_29_116(0, [], 0));
        Assert.Equal([468u, 469, 474, 475, 476], new uint[] { 468, 469, 472, 473, 474, 475, 476 }.Where(Mode.IsOutTime));
    }

    [Fact]
    public void A_part_that_ends_takes_its_tab_and_page_along()
    {
        Show("NewYear_BlackMarketView");
        Assert.False(Mode.ShowTip(474));
        // Opening the page has put its dot out, which draws the tabs anew.
        Assert.True(new UIHand(NewYearActivityView.Instance.gameObject!).Shows("list/sv_/grid_/474/go_funcMark"));
        // An end time of zero shuts the market at once, and the window moves on to the login gift.
        Hear(Reply_29.write_29_114(0, 0, 0, [], [], 0, 0));
        Assert.False(NewYear_BlackMarketView.Instance.IsOpened);
        Assert.True(NewYearLoginGift.Instance.IsOpened);
        Assert.DoesNotContain("Black Market", Texts());
    }

    [Fact]
    public void A_page_whose_time_is_up_closes_with_the_next_news_of_any_part()
    {
        Show("NewYear_BlackMarketView");
        Hear(Reply_29.write_29_114(0, 0, Now + 2, [], [], 0, 0));
        Seconds(4);
        // The end passed two seconds ago, but the clock alone does not close the page; the next
        // reply does, even one about the monster.
        Assert.True(NewYear_BlackMarketView.Instance.IsOpened);
        Hear(Reply_154.write_154_1([]));
        Assert.False(NewYear_BlackMarketView.Instance.IsOpened);
        Assert.True(NewYearLoginGift.Instance.IsOpened);
    }

    [Fact]
    public void Steps_follow_their_own_list_and_ignore_others()
    {
        Show("NewYear_PayAwardView");
        var codes = new List<int>();
        void Note(object sender, int code) => codes.Add(code);
        Mode.AddListener(Note);
        Hear(Reply_29.write_29_14([new() { id = 1, type = 1, showType = 2 }]));
        // The step with id 1 is not part of the festival's own list, so the pay gift stays 473.
        Assert.Equal(473u, Mode.GetPayGiftInfo()!.id);
        Hear(Reply_29.write_29_15([new() { id = 472, value = 9, state = [new() { index = 1, state = 2 }] }, new() { id = 473, value = 700, state = [new() { index = 9 }] }, new() { id = 99 }]));
        Hear(Reply_29.write_29_16(0, 473, 2));
        Hear(Reply_29.write_29_16(0, 99, 2));
        // Four replies were heard but only three notices came, so one of them passed silently.
        Assert.Equal([256, 272, 256], codes);
        Assert.Equal((false, false), (Mode.ShowTip(472), Mode.ShowTip(473)));
        // The mode is shared through its Instance, so a listener left behind would go on receiving
        // its notices.
        Mode.RemoveListener(Note);
    }

    [Fact]
    public void Help_that_was_chosen_is_not_chosen_again_by_the_countdown()
    {
        Show("NewYearMonsterEventView");
        Sent.Clear();
        new UIHand(NewYearMonsterEventView.Instance.gameObject!).Tap("grid_/3");
        Seconds(12);
        // Behind it the main screen asks for its own red dots.
        var choices = Sent.Where(request => request.StartsWith("9A"));
        // 9A is 154 in hex, the module of the monster's requests; after twelve seconds the tapped
        // choice must still be the only one.
        Assert.Equal(Hex(Module_154.write_154_4(3)), Assert.Single(choices));
        // Even a refusal with code 7 closes the window.
        Hear(Reply_154.write_154_4(7, 3));
        Assert.False(NewYearMonsterEventView.Instance.IsOpened);
        // Nobody chooses, and nothing to choose from.
        Hear(Reply_154.write_154_3([4]));
        Seconds(11);
        // The query runs anew on each use, so it now also finds the request that the countdown
        // sent for helper 4.
        Assert.Equal(Hex(Module_154.write_154_4(4)), choices.ElementAt(1));
        Hear(Reply_154.write_154_3([]));
        Seconds(12);
        Assert.False(NewYearMonsterEventView.Instance.IsOpened);
    }

    [Fact]
    public void Without_a_monster_nobody_is_led_to_it()
    {
        Show("NewYear_MonsterView");
        Hear(Reply_154.write_154_1([]));
        Sent.Clear();
        NewYear_MonsterView.Instance.OnGoBtnClick(NewYearActivityView.Instance.gameObject!);
        Assert.Empty(Sent);
        // Without a monster the button neither sends a request nor shows this text.
        Assert.DoesNotContain(Texts(), text => text == LanguageManager.GetWord("NewYear_MonsterView_100"));
    }

    [Fact]
    public void What_can_be_claimed_stands_first_and_what_was_missed_last()
    {
        List<PLoginActive> days = [.. new (uint Day, byte State)[] { (1, 2), (2, 3), (3, 1), (4, 0), (5, 0), (6, 2) }
            .Select(day => new PLoginActive { id = day.Day, fatalism = 100 - day.Day, state = day.State })];
        // States come in the order 1, 0, 2, 3, and within one state the lower fatalism leads: day
        // 5 with 95 stands before day 4 with 96.
        days.StableSort(Mode.Compare);
        Assert.Equal([3u, 5, 4, 6, 1, 2], days.Select(day => day.id));
    }
}
