/*
 * Gives the achievement and title windows replies that a server would hardly send, such as unknown
 * ids, refusals and repeated news, and checks what they show and ask for. Open shows the
 * achievement window on top of the usual case, followed by any extra lines that a test adds. From
 * then on Hear delivers replies, Sent holds the requests as hex, and Stage lets frames pass. The
 * expected names and numbers belong to the usual case, so a change there changes them here.
 */
namespace Realm.Game.Tests.Modules.Achievements;

/// <summary>The windows against a server that says odd things; the journeys show the usual ways.</summary>
public sealed class AchievementTests : CaseTest
{
    const string Tree = "overview/itemKindView", Rows = "overview/rightView1/ScrollView/grid";

    static AchievementMode Mode => AchievementMode.Instance;

    /// <summary>
    /// Reads the messages that are on screen at this moment, in the order of the open views.
    /// </summary>
    static string[] Messages => [.. ViewManager.OpenViews.OfType<AchievementMessageView>()
        .Select(view => new UIHand(view.gameObject!).Text("container/name"))];

    /// <summary>The points that float up.</summary>
    static string? Gain => ViewTree.go.Children
        .FirstOrDefault(node => node.Name.StartsWith("ExpAndGold", StringComparison.OrdinalIgnoreCase))
        ?.AllBelow<UILabel>().Find(label => int.TryParse(label.plainText, out _))?.plainText;

    UIHand Open(string lines = "") => Show(Write(nameof(AchievementView), $"include AchievementView/usual\n{lines}"));

    /// <summary>
    /// Goes by the list's own count, so rows that have not been brought in yet are missing from the
    /// result.
    /// </summary>
    static string[] Names(UIHand window, string grid) =>
        [.. Enumerable.Range(0, window.Node(grid).Get<UIList>()!.Count).Select(row => window.Text($"{grid}/{row}/name"))];

    [Fact]
    public void It_opens_where_a_reward_waits_and_lists_what_is_claimed_last()
    {
        var window = Open();
        // The finished achievement with its reward waiting, 100/100, comes before the unfinished
        // one at 164/1000.
        Assert.Equal(["Slime Slayer", "The Great Mop-Up", "Slime Trouble", "Sticky Boots"], Names(window, Rows));
        Assert.Equal(["100/100", "164/1000"], [window.Text($"{Rows}/0/slider"), window.Text($"{Rows}/1/slider")]);

        // Y grows upwards, so subtracting gives how far a part lies below type 2.
        float Below(string part) => window.Node($"{Tree}/2").LocalPosition.Y - window.Node($"{Tree}/{part}").LocalPosition.Y;
        // The open list pushes type 3 down by 54 for each subtype: three of them would put it at
        // 107.5 + 162 = 269.5.
        Assert.Equal([82.5f, 107.5f + 54 * window.Node($"{Tree}/subType").Get<UIList>()!.Count], [Below("subType"), Below("3")]);
    }

    [Fact]
    public void After_a_claim_it_goes_on_to_the_next_reward_and_at_the_end_stays()
    {
        var window = Open();
        // Each claim starts from where the last one led, so the order of these pairs matters.
        foreach (var (claimed, next) in new[] { (2013u, "Tusk and Wing"), (2031u, "Under the Great Tree"), (4021u, "A Heavy Purse") })
        {
            Hear(Reply_37.write_37_2(0, claimed));
            Assert.Equal(next, Names(window, Rows)[0]);
        }
        // This was the last waiting reward: the window has nowhere to go and stays, and the hint
        // that something waits goes out.
        Hear(Reply_37.write_37_2(0, 5012));
        Assert.Equal("Small Fortune", Names(window, Rows)[0]);
        Assert.False(Mode.ShowTips);
    }

    [Fact]
    public void The_best_gear_is_reached_or_not()
    {
        var window = Open($"tap {Tree}/3\ntap {Tree}/subType/2");
        // Gear is not counted in steps; its goal is 1 and progress is either 0 or 1.
        Assert.Equal(["0/1", "1/1"], [window.Text($"{Rows}/0/slider"), window.Text($"{Rows}/1/slider")]);
    }

    /// <summary>
    /// A refusal can come with nothing paid, or with part of it: 2013 and 2031 bring 30 points
    /// together, and the unknown 999999 adds none.
    /// </summary>
    [Theory]
    [InlineData(new uint[] { }, null)]
    [InlineData(new uint[] { 2013, 999_999, 2031 }, "30")]
    public void A_refused_claim_of_all_says_why_and_shows_only_what_was_paid(uint[] paid, string? gain)
    {
        var window = Open("open MainView\nopen\ntap overview/btnAllGet");
        Assert.Equal(Hex(Module_37.write_37_4([2013, 2031, 4021, 5012])), Sent[^1]);
        Hear(Reply_37.write_37_4(65006, [.. paid]));
        Assert.Contains("Your bag is full.", Texts());
        Stage.Frames(20);
        Assert.Equal(gain, Gain);
        // Four rewards were waiting; two paid ones leave two, and a refusal without payment leaves
        // all four.
        Assert.EndsWith(gain == null ? "4" : "2", window.Text("overview/waiting"));
    }

    [Fact]
    public void The_history_leaves_out_unknown_ids_and_the_wheel_brings_more()
    {
        var window = Open($"tap {Tree}/0");
        uint[] ids = [1011, 1012, 999_999, 1013, 1014, 1015, 1016];
        // Six of the seven ids are known. 1014 has the larger val, 2000, while the others tie at
        // 1000.
        Hear(Reply_37.write_37_13(0, [.. ids.Select(id => new PKeyValue { key = id, val = id == 1014 ? 2000u : 1000u })]));
        const string List = "overview/rightView2/ScrollView";
        Assert.Equal(["Well Travelled", "Growing Up", "Rising Star", "Double Digits"], Names(window, $"{List}/grid"));
        // Four rows are there at first, and turning the wheel down brings the remaining two.
        window.Scroll(List, -2);
        Stage.Frames(20);
        Assert.Equal(6, Names(window, $"{List}/grid").Length);
    }

    [Fact]
    public void News_is_announced_once_last_first_and_only_from_the_level_of_the_function()
    {
        Open("limits\nset MeVo.Level 1\nwait 0");
        AchievementView.Instance.CloseView();
        var progress = Reply_37.write_37_3(2, 1, 1000, [2013, 2012, 999_999, 2014]);
        Hear(progress);
        // At level 1 the function is still closed, so this news is not announced, yet it must not
        // count as announced either: the same reply is used again below.
        Assert.Empty(Messages);

        MeVo.instance.Level = 2;
        Hear(progress);
        // The repeated reply must add no message. The first one shows at once, a second has joined
        // it after 45 frames, and 70 frames later none is left.
        Hear(progress);
        Assert.Equal(["The Great Mop-Up"], Messages);
        Stage.Frames(45);
        Assert.Equal(["The Great Mop-Up", "Sticky Boots"], Messages);
        Stage.Frames(70);
        Assert.Empty(Messages);
    }

    [Fact]
    public void Titles_that_come_during_a_change_of_maps_are_offered_in_turn_afterwards()
    {
        Open();
        AchievementView.Instance.CloseView();
        // Titles that arrive now have to wait, since the offer may not open until the change of
        // maps is over.
        MapMode.Instance.IsChangingScene = true;
        foreach (uint title in new uint[] { 5, 6, 999_999, 7 }) Hear(Reply_42.write_42_4(title));
        Assert.Null(TitlePutOnView.Instance.gameObject);
        MapMode.Instance.IsChangingScene = false;
        Stage.Settle();

        var offer = new UIHand(TitlePutOnView.Instance.gameObject!);
        Sent.Clear();
        offer.Tap("btn_equip");
        // Taking title 5 moves the offer on to title 6. Escape turns that one down, the unknown id
        // is passed over, and the next press takes title 7, so 5 and 7 are sent.
        Assert.Equal("Friend of Foxes", offer.Text("title/0/name"));
        ViewManager.Escape();
        offer.Tap("btn_equip");
        Assert.Equal([Hex(Module_42.write_42_2(1, 5)), Hex(Module_42.write_42_2(1, 7))], Sent);
        Assert.False(TitlePutOnView.Instance.IsOpened);
    }

    [Fact]
    public void A_click_chooses_a_title_and_a_new_list_leaves_the_choice_alone()
    {
        var page = Show(nameof(AchievementTitleView), "usual");
        string first = page.Text("right/get/label");
        page.Tap("right/subType/grid/1");
        // The new list would be a reason to choose the first row again; the second row has to stay
        // chosen.
        Hear(Reply_42.write_42_1([1], []));
        Assert.NotEqual(first, page.Text("right/get/label"));
        Assert.Equal((false, true), (page.Shows("right/subType/grid/0/on"), page.Shows("right/subType/grid/1/on")));
    }

    [Fact]
    public void A_second_click_closes_a_type_and_its_list_stays()
    {
        var window = Open($"tap {Tree}/2");
        // Type 2 was already open because a reward waits there, so the tap in Open closes it. Its
        // subtypes fold away, but the rows on the right remain.
        Assert.Equal(0, AchievementOverview.Instance.getSubTypeActiveNum());
        Assert.Equal("Beasts", window.Text($"{Tree}/2/Sprite/name"));
        Assert.Equal("Slime Slayer", Names(window, Rows)[0]);
    }

    [Fact]
    public void A_level_counts_for_its_hero_alone_and_a_refused_rise_says_why()
    {
        Open();
        Hear(Reply_37.write_37_12(MeVo.instance.Id, 3));
        // The reply names another hero, so level 7 must not replace the 3 set just before.
        Hear(Reply_37.write_37_12(MeVo.instance.Id + 1, 7));
        Assert.Equal(3, MeVo.instance.AchieveLvl);
        Hear(Reply_37.write_37_11(65006));
        Assert.Contains("Your bag is full.", Texts());
    }

    [Fact]
    public void With_no_title_listed_there_is_nothing_to_wear()
    {
        var page = Show(nameof(AchievementTitleView), "none_owned");
        // Without a title there are no properties to show, and the button for wearing one is
        // disabled.
        Assert.False(page.Shows("right/prop"));
        Assert.False(page.Node("right/btn_ok").Get<Button>()!.isEnabled);
    }
}
