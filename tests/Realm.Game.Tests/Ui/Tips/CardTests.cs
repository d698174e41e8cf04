/*
 * Covers small cards that queue up and give way to each other: the prompt to use goods, auction
 * notices, activity announcements, the activity sheet and the advice window. Most tests show a
 * window from a script of server replies and settings, tap its buttons, and then check the next
 * card, the window opened or the request sent. Jumps, walks and map changes are replaced through
 * pretence, which records their arguments instead of carrying them out.
 */
using Realm.Engine.Devices;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Ui.Tips;

/// <summary>The cards at the side, the announcements and the advice.</summary>
public sealed class CardTests : CaseTest
{
    const string Name = "anchor/name", Use = "anchor/btn_use";

    /// <summary>
    /// In its records the argument checked here stands at index 0 for methods replaced by typeof,
    /// and at index 1 for those replaced by a type parameter.
    /// </summary>
    readonly Pretence pretence = new();

    static GoodsMindUseView Prompt => GoodsMindUseView.Instance;

    /// <summary>The bag holds these stacks under the numbers from 1, and the prompt is given the first ones.</summary>
    UIHand Offer(int offered, params (uint Goods, int Count)[] stacks)
    {
        var records = stacks.Select((stack, i) => $"{{id:{i + 1} goodsId:{stack.Goods} type:1 count:{stack.Count} pos:{i + 1}}}");
        // Stack 1 is queued once more behind the others, so each offer also contains a repetition.
        var queue = Enumerable.Range(1, offered).Select(id => $"GoodsMode.AllDic[{id}]");
        // The order counts: the bag must have arrived before the queue can refer to its records,
        // and the queue must be set before the window opens.
        return Show(Write("GoodsMindUseView", $"""
            include hero
            reply 5/49 list:[1026]
            reply 5/1 GoodsInfo repos:1 goodsInfo:[{string.Join(' ', records)}]
            set GoodsMindUseView.pgoods [{string.Join(' ', queue)} GoodsMode.AllDic[1]]
            open GoodsMindUseView.OpenListView
            """));
    }

    [Fact]
    public void The_prompt_passes_over_what_is_barred_silent_repeated_or_gone()
    {
        // Stacks 2 and 3 are passed over, 1026 being on the list of the 5/49 reply. Once 5 and 4
        // leave the bag, the card moves straight on to stack 6. Escape then closes the prompt,
        // because the repeated stack 1 at the end is not offered again.
        var card = Offer(6, (1021, 1), (1026, 1), (2001, 5), (1027, 1), (1022, 1), (1023, 1));
        Assert.Equal("Traveller's Chest", card.Text(Name));
        Seconds(10);
        Assert.Equal("Gem Cutter's Box", card.Text(Name));
        Hear(Reply_5.write_5_2(repos: 1, set: 0, id: [5, 4]));
        Assert.Equal("Crypt Casket", card.Text(Name));
        card.Press(Key.Escape);
        Assert.False(Prompt.IsOpened);
    }

    /// <summary>
    /// Six boxes are offered. Five keys at 2 a box allow 2 uses; a need of 0 or a second need that
    /// is not met allows none. For 900001, which is not among the stacks, all 6 uses stay chosen
    /// though only 2 can be paid. A need that cannot be read counts as none, leaving the limit of
    /// 4.
    /// </summary>
    [Theory]
    [InlineData("[[2008,2]]", 99, 5, 2, 2)]
    [InlineData("[[2008,0]]", 99, 5, 0, 0)]
    [InlineData("[[2008,1],[2001,1]]", 99, 5, 0, 0)]
    [InlineData("[[900001,500]]", 99, 0, 6, 2)]
    [InlineData("", 0, 0, 0, 0)]
    [InlineData("by a key", 4, 0, 4, 4)]
    public void Uses_are_limited_by_what_they_need(string needs, uint maxUse, int keys, int uses, int affordable)
    {
        GameData.Add(77003, new SysItemVo
        {
            id = 77003, name = "Box", icon = 1021, type = 1, subtype = 1, color = 1, mind_use = 1, max_use = maxUse, need_goods = needs,
        });
        var card = Offer(1, (77003, 6), (2008, keys));
        Assert.Equal((uses, affordable), (Prompt.currentUseCount, Prompt.curCanUseMaxCount));
        // The button follows what can be afforded, not the number of uses chosen.
        Assert.Equal(affordable > 0, card.Node(Use).Get<Button>()!.isEnabled);
    }

    /// <summary>
    /// Three of 1022 lead to the batch window. The coffer opens a choice, and the prompt stays only
    /// if a second coffer is left. Tradable goods are shown in the bag with their details.
    /// </summary>
    [Theory]
    [InlineData(1022u, 3, false, typeof(GoodsBatchUseView), false)]
    [InlineData(191200u, 1, false, typeof(GoodsRandomSelectTipsView), false)]
    [InlineData(191200u, 2, false, typeof(GoodsRandomSelectTipsView), true)]
    [InlineData(1021u, 1, true, typeof(GoodsDetailView), false)]
    public void The_button_leads_to_the_window_that_the_goods_need(uint goods, int count, bool tradable, Type window, bool stays)
    {
        GameData.Add(191200, new SysItemVo
        {
            id = 191200, name = "Coffer", icon = 191200, type = 1, subtype = 1, color = 1, mind_use = 1, max_use = 99, other = "[1,1912001]",
        });
        var card = Offer(1, (goods, count));
        // The record changes only after the prompt was shown, so the tradable case closes and
        // reopens it to have it read again.
        GoodsMode.Instance.AllDic[1].canAuction = tradable ? 1u : 0;
        if (tradable)
        {
            Prompt.CloseView();
            Prompt.OpenView(GoodsMode.Instance.AllDic[1]);
            Stage.Settle();
            card = new(Prompt.gameObject!);
        }
        card.Tap(Use);
        Seconds(1);
        Assert.Contains(ViewManager.OpenViews, window.IsInstanceOfType);
        Assert.Equal((stays, tradable), (Prompt.IsOpened, GoodsView.Instance.IsOpened));
    }

    [Fact]
    public void Pieces_are_put_together()
    {
        GameData.Add(77006, new SysItemVo
        {
            id = 77006, name = "Piece", icon = 2005, type = 20, subtype = 1, color = 1, mind_use = 1, max_use = 1, cost = 1,
            formula = "[77006,3,1]",
        });
        Offer(1, (77006, 3)).Tap(Use);
        Assert.Equal((Hex(Module_5.write_5_8(77006, 1, false)), false), (Sent[^1], Prompt.IsOpened));
    }

    [Fact]
    public void A_lot_waits_behind_the_notice_of_the_guild_once_and_leads_to_the_auction()
    {
        var card = Show("AuctionFocusTipsView", "guild");
        var jumps = pretence.Replace(typeof(UIGuideConst), "openByUIGuideID2");
        // The same lot is announced twice but may wait in the queue only once.
        AuctionFocusTipsView.Instance.OpenAuctionFocusTips(3013, 71);
        AuctionFocusTipsView.Instance.OpenAuctionFocusTips(3013, 71);
        Seconds(12);
        // The guild notice is still there after 12 seconds and leads to 401. Closing it brings up
        // the lot, whose jump carries its number 71, and afterwards no second card for that lot
        // follows.
        card.Tap("anchor/btn_go");
        card.Tap("anchor/btn_close");
        card.Tap("anchor/btn_go");
        Assert.Equal([[401, null], [458, 71ul]], jumps);
        Seconds(11);
        Assert.False(AuctionFocusTipsView.Instance.IsOpened);
    }

    [Theory]
    [InlineData("guild")]
    [InlineData("usual")]
    public void A_card_that_waits_behind_a_window_leaves_it_the_keys(string notice)
    {
        var card = Show("AuctionFocusTipsView", notice);
        SuggestStrongerView.Instance.OpenView();
        Seconds(1);
        // The card is hidden but still open, so Escape must reach the window in front of it. The
        // card comes back when that window closes and hides again behind the map.
        Assert.False(card.Shows("anchor"));
        card.Press(Key.Escape);
        Assert.Equal((true, false), (AuctionFocusTipsView.Instance.IsOpened, SuggestStrongerView.Instance.IsOpened));
        Seconds(1);
        Assert.True(card.Shows("anchor"));
        MapView.Instance.OpenView();
        Seconds(1);
        Assert.False(card.Shows("anchor"));
    }

    [Fact]
    public void The_locked_level_asks_for_its_jump_and_outlives_the_closing_of_all_windows()
    {
        // The jump is recorded instead of made, so no window opened by it can disturb the check
        // that CloseAllView spares this card.
        var jumps = pretence.Replace(typeof(UIGuideConst), "openByUIGuideID2");
        Show("LockLevelTipsView").Tap(Use);
        ViewManager.CloseAllView();
        Assert.Equal((664, true), (Assert.Single(jumps)[0], LockLevelTipsView.Instance.IsOpened));
    }

    [Fact]
    public void Announcements_follow_each_other_but_skip_what_is_closed()
    {
        var card = Show("ActivitysShowView");
        // From here on each activity counts as closed. Closing the first card must run through the
        // rest without showing any and still mark all of them as announced.
        pretence.Replace(typeof(OpenLevelLimitManager), "CheckOpenState", false);
        card.Tap("anchor/close");
        Assert.False(ActivitysShowView.Instance.IsOpened);
        Assert.All(ExperienceMode.Instance.ShowList.Values, Assert.True);
    }

    /// <summary>
    /// Each list holds 103 and 112 in varying order and company. The news of the Robbers' Hoard
    /// must come through whether or not 112 stands before it.
    /// </summary>
    [Theory]
    [InlineData("112:false 103:false")]
    [InlineData("103:false 112:false")]
    [InlineData("112:false 109:false 108:false 103:false 651:false")]
    public void What_is_open_all_day_hides_no_news(string pending)
    {
        // Of three braces the outer one is part of the script and the inner two insert the list.
        Show(Write("ActivitysShowView", $$"""
            include hero
            set ExperienceMode.ShowList {{{pending}}}
            open ActivitysShowView.CheckCanShow
            """));
        Assert.True(ActivitysShowView.Instance.IsOpened);
        Assert.Contains("Robbers' Hoard has begun!", Texts());
        Assert.Single(ViewManager.OpenViews, view => view is ActivitysShowView);
    }

    [Fact]
    public void An_announcement_in_words_replaces_the_last_activity()
    {
        var card = Show("ActivitysShowView");
        card.Tap(Use);
        Assert.Contains("The robbers can only be hunted from the fields.", Texts());
        Assert.Equal("Guild Boss has begun!", card.Text("anchor/desc"));
        ActivitysShowView.Instance.OpenViewByActivityId(18);
        Assert.Equal("The arena is open!", card.Text("anchor/desc"));
        card.Tap("anchor/close");
        // The text is no activity number and the last activity was closed, so no card may be left
        // after settling.
        ActivitysShowView.Instance.OpenView("no number");
        Stage.Settle();
        Assert.False(ActivitysShowView.Instance.IsOpened);
    }

    [Fact]
    public void In_the_fields_announcements_lead_to_their_activities_and_the_last_flies_into_the_button()
    {
        var card = Show(Write("ActivitysShowView", """
            include hero
            include campfire
            map 10002
            open MainView
            open MainRightView
            set ExperienceMode.ShowList {103:false 20112:false}
            open ActivitysShowView.CheckCanShow
            """));
        var (travels, joins) = (pretence.Replace<MapMode>("changeScene"), pretence.Replace<ExperienceMode>("OpenExperieItem"));
        card.Tap(Use);
        // The first press travels to map 21001; the second calls the button directly and joins
        // 20112.
        card.Node(Use).Get<Button>()!.OnClick();
        Assert.Equal((21001u, 20112, true), (Assert.Single(travels)[1], Assert.Single(joins)[1], LimitActFastModel.Instance.clicked));
        Assert.False(ActivitysShowView.Instance.IsOpened);
        // The window already counts as closed, but its text stays visible while the card flies
        // into the button, and is gone a second later.
        Stage.Frames(2);
        Assert.Contains("Slime Tide has begun!", Texts());
        Seconds(1);
        Assert.DoesNotContain("Slime Tide has begun!", Texts());
    }

    [Fact]
    public void A_sheet_inside_another_window_shows_its_activity_and_has_the_keys()
    {
        var host = Show("SuggestStrongerView");
        SceneObject? inside = null;
        AssetManager.Instance.LoadAsset<SceneObject>(ActivityTipsView.Instance.url, layout => inside = layout!.Clone(host.Window));
        // The layout is delivered through a callback, so the copy exists only after settling.
        Stage.Settle();
        // As if it stood last in the layout of its host.
        foreach (var panel in inside!.AllBelow<UIPanel>()) panel.depth += host.Window.AllBelow<UIPanel>().Max(each => each.depth) + 1;
        // The sheet is given its object before it opens, so it fills the copy inside the host.
        ActivityTipsView.Instance.gameObject = inside;
        ActivityTipsView.Instance.openViewByVO(BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(117)!);
        Stage.Settle();
        Assert.Equal("World Boss", new UIHand(inside!).Text("lab_name"));
        // The sheet takes the key: it closes, and the host around it stays open.
        host.Press(Key.Escape);
        Assert.Equal((false, true), (ActivityTipsView.Instance.IsOpened, SuggestStrongerView.Instance.IsOpened));
    }

    [Fact]
    public void A_way_walks_to_its_place()
    {
        var window = Show("SampleWidgetsView");
        var walks = pretence.Replace<AutoRoad>("moveTo");
        window.Tap("ways/way1/go_btn");
        // The path is a new object, so it is compared member by member.
        Assert.Equivalent(new RunPathVo(10003, 90, 10, "", "", 1, false), Assert.Single(walks)[1]);
    }

    /// <summary>
    /// With a total of 0 the line counts from 3 instead, so 1 used leaves 2. Seven used of 5 shows
    /// 0, not -2.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "Attempts left: 2/3")]
    [InlineData(7, 5, "Attempts left: 0/5")]
    public void Attempts_count_down_from_what_the_server_grants(int used, int total, string line) => Assert.Equal(line,
        Show(Write("ActivityTipsView", $"set ExperienceMode.Infos {{117:{{id:117 count:{used} totalTimes:{total}}}}}\n"
            + "open ActivityTipsView.openViewByVO SysDailyActivityVo[117]")).Text("lab_times"));

    /// <summary>
    /// The first two cases have the same 3 of 5 attempts left, so the larger sum comes from the
    /// level alone. More used than granted counts as none left.
    /// </summary>
    [Theory]
    [InlineData(30, 2, "360")]
    [InlineData(70, 2, "1,200")]
    [InlineData(70, 7, "No free attempts")]
    public void Advice_sums_up_the_attempts_that_are_left_by_the_level(int level, int used, string summary)
    {
        var window = Show(Write("SuggestStrongerView",
            $"include hero\nset MeVo.Level {level}\nset ExperienceMode.Infos {{18:{{id:18 count:{used} totalTimes:5}}}}"));
        Assert.Contains(summary, window.Text("lab_desc"));
    }

    [Fact]
    public void Advice_taken_in_the_mysterious_places_leaves_them_first()
    {
        var window = Show("SuggestStrongerView");
        var jumps = pretence.Replace(typeof(UIGuideConst), "openByUIGuideID");
        GameData.OnMap(2, 38);
        window.Tap("list/sv/grid/0/btn");
        // In this place the tap only asks to leave and keeps the jump for later; running
        // changeMapFunc by hand plays the arrival on the next map, which then makes the jump.
        Assert.Equal((Hex(Module_8.write_8_4(false, 0, 0, 0)), 0), (Sent[^1], jumps.Count));
        MapMode.Instance.changeMapFunc!();
        Assert.Equal(18, Assert.Single(jumps)[0]);
    }

    public override void Dispose()
    {
        pretence.Dispose();
        base.Dispose();
    }
}
