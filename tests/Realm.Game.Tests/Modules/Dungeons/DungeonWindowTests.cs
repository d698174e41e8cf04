/*
 * Drives the dungeon windows step by step and checks what they draw and what they ask of the
 * server. A test opens a view in a named or freshly written scene with Show, which hands back a
 * UIHand for reading nodes and tapping buttons. It then plays server replies with Hear and lets
 * time pass with Seconds or Stage. The outcome is read from the nodes, from the singletons behind
 * the views, or from the requests gathered in Sent. Singletons and Sent keep their contents from
 * one step of a test to the next, so the order of its lines matters.
 */
using Realm.Engine.Devices;
using Realm.Game.Ui.Helpers;
using static Realm.Game.Modules.Dungeons.CopyBoxAwardStatus;

namespace Realm.Game.Tests.Modules.Dungeons;

/// <summary>The windows and panels of the daily dungeons, where no journey leads.</summary>
public sealed class DungeonWindowTests : CaseTest
{
    static string Sprite(UIHand window, string path) => window.Node(path).Get<UISprite>()!.spriteName;
    /// <summary>
    /// Compares the first four hex digits, which are the module and command bytes (08 and 04), so a
    /// request to leave is recognised whatever its arguments are.
    /// </summary>
    static bool IsLeaving(string request) => request.StartsWith(Hex(Module_8.write_8_4(false, 0, 0, 0))[..4]);

    [Fact]
    public void The_dungeon_for_wings_has_a_way_in_and_layers_of_its_own()
    {
        Show("MaterialCopyView");
        // The view is closed before the guide is asked, so the texts found below come from the
        // guide's own way in and not from the first showing.
        MaterialCopyView.Instance.CloseView();
        UIGuideConst.openByUIGuideID(Function.WingMaterialDungeon);
        Stage.Frames(5);
        Assert.Contains("Cloudtop Eyrie I", Texts());
        Assert.Contains("Layer 1", Texts());
    }

    /// <summary>
    /// The rows follow steps of 30 kills. At 198 the next step is 210, hence 12 more, and the bar
    /// stands at (198 - 180) / 30 = 0.6. At 30 a step has just been reached, so the bar starts
    /// again from 0. At 300 the last grade is held: the tip names its pay without a next goal and
    /// the bar is full.
    /// </summary>
    [Theory]
    [InlineData(0, "degnji_0", "Defeat 30 more for a grade worth 1,300", 0f)]
    [InlineData(30, "degnji_1", "Defeat 30 more for the next grade, worth 2,600", 0f)]
    [InlineData(198, "degnji_6", "Defeat 12 more for the next grade, worth 11,300", 0.6f)]
    [InlineData(300, "degnji_7", "It pays 11,300", 1f)]
    public void The_kills_make_the_grade_and_tell_of_the_next(ushort kills, string grade, string tip, float bar)
    {
        var panel = Show("ExpCopyBattleView");
        BattleView.Instance.OpenView();
        Hear(Reply_8.write_8_71([new() { key = 1, val = kills }]));
        Assert.Equal(grade, Sprite(panel, "container/container/level"));
        Assert.Contains(tip, panel.Node("container/container/tips").Get<UILabel>()!.plainText);
        Assert.Equal(bar, panel.Node("container/container/exp").Get<UISprite>()!.fillAmount, 0.001f);
    }

    [Fact]
    public void A_streak_ends_after_seven_seconds_and_a_map_without_a_floor_tells_nothing()
    {
        var panel = Show("ExpCopyBattleView");
        Assert.Equal("2", panel.Text("actGo/actNum"));
        // The streak of 2 comes with the scene, so its seven seconds run from the showing.
        Seconds(7);
        Assert.False(panel.Shows("actGo"));
        // The same view is shown again from a written scene on map 27001. The progress reply must
        // then leave the tip empty and the experience at +0 instead of failing.
        panel = Show(Write("ExpCopyBattleView", "include hero\nmap 27001\nopen MainView\nopen BattleView\nopen"));
        Hear(Reply_8.write_8_72(9, 1, 1, []));
        Assert.Equal(("", "Experience +0"), (panel.Text("container/container/tips"), panel.Text("success/award/label")));
    }

    [Fact]
    public void A_second_reward_that_is_refused_brings_the_result_back_and_stays()
    {
        var panel = Show("ExpCopyBattleView", "result");
        Assert.EndsWith("img_3", panel.Node("success/level").Get<UITextureLoader>()!.url);
        panel.Tap("success/btn_double");
        // The result hides as soon as the second reward is asked for, before the server has
        // answered; the refusal below has to bring it back.
        Assert.False(panel.Shows("success"));
        Hear(Reply_8.write_8_73(40814));
        Seconds(10);
        // Ten seconds after the refusal the result must still stand, with no reward animation
        // opened and no request to leave, so no countdown may throw the player out in the
        // meantime.
        Assert.True(panel.Shows("success") && !addExpView.Instance.IsOpened && !Sent.Exists(IsLeaving));

        // With 29 diamonds the price can't be met, so the second tap ends in a message.
        // Assert.Single with a value counts equal entries, which proves that the one request in
        // Sent is still that of the first tap.
        MeVo.instance.diamond = 29;
        panel.Tap("success/btn_double");
        Stage.Settle();
        Assert.Contains(Texts(), text => text.Contains("are running short"));
        Assert.Single(Sent, Hex(Module_8.write_8_73()));
    }

    [Fact]
    public void The_contract_button_tells_the_bonus_or_leads_to_the_contracts()
    {
        var panel = Show("ExpCopyBattleView", "contract");
        Assert.Equal("50%", panel.Text("btn_pig/lab_add"));
        SpriteDeedDModel.Instance.msg = new();
        // The contract data is swapped directly in the model, so the goods notice is raised by
        // hand to make the button draw itself again without the bonus.
        RoleMode.Instance.DataUpdate(RoleMode.UPDATE_GoodsVirtual);
        Assert.Equal(("", "Get a contract"), (panel.Text("btn_pig/lab_add"), panel.Text("btn_pig/label")));
        panel.Tap("btn_pig");
        Assert.True(ExpContractTipsView.Instance.IsOpened);
    }

    [Fact]
    public void A_contract_in_the_bag_leads_to_the_bag()
    {
        var panel = Show("ExpCopyBattleView", "unused_contract");
        // The label is compared with the word table rather than with fixed text, so a change of
        // wording there does not break the test.
        Assert.Equal(LanguageManager.GetWord("ExpCopyBattleView_2500"), panel.Text("btn_pig/label"));
        panel.Tap("btn_pig");
        Assert.True(GoodsView.Instance.IsOpened);
    }

    [Fact]
    public void The_panels_with_stars_slide_out_and_in()
    {
        foreach (var (name, slide) in new (string, Action<bool>)[]
        {
            ("GoldCopyBattleView", shown => GoldCopyBattleView.Instance.SetActive(shown)),
            ("StrengthCopyBattleView", shown => StrengthCopyBattleView.Instance.SetActive(shown)),
        })
        {
            var panel = Show(name).Node("container");
            // The resting place is read before the first slide, because the way back is measured
            // against it. Sliding out changes X to -250 and must leave the other coordinates
            // alone.
            var home = panel.LocalPosition;
            // Out comes before in: the second pass starts from -250 and so proves a real return,
            // not a panel that never moved.
            foreach (bool shown in (bool[])[false, true])
            {
                slide(shown);
                Seconds(1);
                Assert.Equal(shown ? home : home with { X = -250 }, panel.LocalPosition);
            }
        }
    }

    /// <summary>
    /// The same tap is made twice. Without team data the window stays open; once MyTeamInfo is set,
    /// the window closes, panel 605 is noted to open after the dungeon, and a request to leave goes
    /// out.
    /// </summary>
    [Fact]
    public void The_call_for_the_guild_needs_a_team()
    {
        const string call = "window/body/btn_guildInv";
        var window = Show("CopyFailView", "guild");
        window.Tap(call);
        Assert.True(CopyFailView.Instance.IsOpened);
        TeamMode.Instance.MyTeamInfo = new();
        window.Tap(call);
        Assert.Equal((false, 605), (CopyFailView.Instance.IsOpened, CopyMode.Instance.AfterExitCopyOpenPanelStruct.PanelId));
        Assert.Contains(Sent, IsLeaving);
    }

    [Fact]
    public void Closing_during_the_bar_still_asks_and_a_locked_level_is_not_chosen()
    {
        var window = Show("MaterialCopyView", "auto");
        // This entry is locked, so the tap must leave Layer 4 chosen. The request checked below
        // carries 26104 and confirms that the choice did not move.
        window.Tap("lvlTog/grid/4");
        Assert.Equal(("Layer 4", "+1"), (window.Text("layer"), window.Text("lvlTog/grid/4/lab_num")));
        window.Tap("btn_go");
        // The view is closed while the bar set off by btn_go is still running. The request must go
        // out all the same, and just once.
        MaterialCopyView.Instance.CloseView();
        Assert.Single(Sent, Hex(Module_8.write_8_15(26104, 0, false)));

        window = Show("MaterialCopyView", "sweep");
        // 39 diamonds do not pay for the sweep, so the tap must end in the hint on where to get
        // diamonds.
        MeVo.instance.diamond = 39;
        window.Tap("btn_go");
        Stage.Settle();
        Assert.Contains(Texts(), text => text == LanguageManager.GetWord("GoodsGuideToGetView_900").Replace("{0}", "Diamonds"));
    }

    /// <summary>
    /// The window stays open throughout, and the first reply is checked with no time passing in
    /// between. That shows that the hint and the price are redrawn by the reply itself and not by a
    /// later refresh.
    /// </summary>
    [Fact]
    public void The_hint_to_buy_follows_each_purchase_at_once()
    {
        var window = Show("MaterialView");
        Assert.True(window.Shows("center/add_btn/buyTips"));
        Hear(Reply_8.write_8_63(0, 1, 0, 3));
        Assert.Equal((false, "40"), (window.Shows("center/add_btn/buyTips"), window.Text("center/cost_num/score_need")));
        Hear(Reply_8.write_8_63(0, 1, 2, 1));
        MaterialCopyModel.Instance.UpdateSaoDangCount();
        Assert.Equal("1", window.Text("center/enter_num/score_need"));
        window.Tap("center/btns/saodang_btn");
        Stage.Settle();
        Assert.Contains("Sweep this layer for 30 Diamonds?", Texts());
        // Escape leaves the question about the sweep unanswered, so that the purchase button can
        // be tried next.
        window.Press(Key.Escape);
        Stage.Settle();
        window.Tap("center/add_btn");
        Assert.True(ConfirmView3.Instance.IsOpened);
    }

    /// <summary>
    /// The tab on show decides both the name in the question and the request: wings are bought with
    /// message 8_63, the usual dungeon with 136_4. The question must name the right dungeon before
    /// it is accepted.
    /// </summary>
    [Theory]
    [InlineData("usual", "Wildmane Pastures")]
    [InlineData("wings", "Cloudtop Eyrie")]
    public void One_more_entry_is_bought_for_the_dungeon_on_show(string tab, string sold)
    {
        Show("MaterialView", tab).Tap("center/add_btn");
        Stage.Settle();
        Assert.Contains(Texts(), text => text.Contains(sold));
        // Accepts the question through the view's own handler for the return key.
        ConfirmView3.Instance.OnReturn();
        string request = Hex(tab == "wings" ? Module_8.write_8_63(0, 2) : Module_136.write_136_4(23));
        Assert.Contains(request, Sent);
    }

    /// <summary>
    /// The first star shows star01 in both rows. The second changes from star02 at 5 escapes to
    /// star01 at 12, and the mark changes from x to g, so the limit for the second star lies
    /// somewhere between the two numbers.
    /// </summary>
    [Theory]
    [InlineData(5u, "star02", "x")]
    [InlineData(12u, "star01", "g")]
    public void Escapes_cost_stars(uint escaped, string secondStar, string mark)
    {
        var panel = Show("GoldCopyBattleView");
        DailyDungeonMode.Instance.UpdateDungeonProcess(21, 3, 3, 0, 0, escaped);
        Assert.Equal(["star01", secondStar, mark],
            ((string[])["stars/0", "stars/1", "wipe"]).Select(path => Sprite(panel, "container/container/" + path)));
    }

    [Fact]
    public void The_end_of_one_banner_does_not_close_the_next()
    {
        Show("CopyEnterView");
        // The first banner begins to close and a second one opens a second later. Whatever the
        // first still has pending must not close its successor, which is why the check waits three
        // more seconds.
        CopyEnterView.Instance.PlayerCloseAnimation();
        Seconds(1);
        CopyEnterView.Instance.OpenView("tz_jymk");
        Seconds(3);
        Assert.True(CopyEnterView.Instance.IsOpened);
    }

    [Fact]
    public void The_plain_defeat_counts_down_to_its_callers_way_out()
    {
        Show("CopyFailView2", "tips").Tap("panel/button_exit");
        // The scene's own showing is ended first, so the counter below belongs to the new callback
        // alone.
        CopyFailView2.Instance.CloseView();
        int left = 0;
        CopyFailView2.Instance.OpenView(2, () => left++, null);
        Seconds(4);
        // Four seconds outlast the countdown of 2, and the callback has run exactly once. The tip
        // is inactive in this showing, which passes null as its last argument.
        Assert.Equal((1, false), (left, CopyFailView2.Instance.FindChild("panel/tip")!.Active));
        // The exit button of the same showing calls the callback too, which brings the count to 2.
        // The hand is made anew from the view's current object.
        new UIHand(CopyFailView2.Instance.gameObject!).Tap("panel/button_exit");
        Assert.Equal(2, left);
    }

    [Fact]
    public void A_sweep_is_shown_run_by_run_and_checked_before_it_is_repeated()
    {
        var window = Show("FastFightView");
        // The first two runs write their doubled experience as 600×2, the third as the plain total
        // 1,200.
        Assert.Equal(["600×2", "600×2", "1,200"], Enumerable.Range(1, 3).Select(run => window.Text($"ScrollView/Grid/0{run}/exp")));
        Assert.Equal(2, window.Node("ScrollView/Grid/01/itemGrid").Children.Count(cell => cell.Active));
        window.Tap("other/btn_continue");
        Assert.Equal(Hex(Module_8.write_8_15(26101, 5, false)), Sent[^1]);
        // Requests from the repeat button are dropped, so that the emptiness checked in the loop
        // speaks of the judged sweeps alone.
        Sent.Clear();

        foreach (var (runs, question) in new[] { (1, "VIP level 1"), (3, "Pay 15 diamonds") })
        {
            FastFightHelp.Instance.FastFightJudge(26101, runs, null, false, 1);
            Stage.Settle();
            Assert.Contains(Texts(), text => text.Contains(question));
            // Nothing may be sent while a question is open. In the second pass this also proves
            // that Enter on the VIP question of the first pass sent nothing, so the one request
            // left at the end is that for three runs at 15 diamonds.
            Assert.Empty(Sent);
            window.Press(Key.Enter);
            Stage.Settle();
        }
        Assert.Equal([Hex(Module_8.write_8_15(26101, 3, false))], Sent);
    }

    /// <summary>
    /// Two stars fill the first box but not the second, and three fill all of them. The tips light
    /// up from the rows with any star at all, while starRewardReach for box 2 turns true at three.
    /// </summary>
    [Theory]
    [InlineData(0, NotEnough, NotEnough, NotEnough)]
    [InlineData(2, Enough, NotEnough, NotEnough)]
    [InlineData(3, Enough, Enough, Enough)]
    public void Stars_reach_boxes_and_all_count_as_three(int stars, params CopyBoxAwardStatus[] boxes)
    {
        var window = Show("StarRewardView", "two_boxes");
        using var pretence = new Pretence();
        // Every question for the number of stars now gets this fixed answer, until the pretence is
        // disposed of at the end of the test.
        pretence.Replace<CopyPointMode>(nameof(CopyPointMode.GetStarNum), stars);
        Assert.Equal(boxes, CopyPointMode.Instance.getStarAwardStatusList(11));
        Assert.Equal((stars > 0, stars == 3), (CopyMode.Instance.UpdateCopyTypeTips(), CopyPointMode.Instance.starRewardReach(11, 2)));
        // The scene has two boxes, counted from 0, so a third place must stay hidden.
        Assert.False(window.Shows("rewards/2"));
    }

    [Fact]
    public void A_claim_shows_its_goods_and_is_kept_once()
    {
        var window = Show("StarRewardView", "claimable");
        window.Tap("rewards/1/btn_get");
        // Places on screen count from 0 and boxes in the message from 1, so the button under
        // rewards/1 claims box 2.
        Assert.Equal(Hex(Module_8.write_8_26(102, 2)), Sent[^1]);
        Hear(Reply_8.write_8_26(0, 102, 2));
        // The same claim is heard a second time, followed by one for the unknown section 999. Box
        // 2 must still be listed once, giving [1, 2], and the stray reply must do no harm.
        Hear(Reply_8.write_8_26(0, 102, 2));
        Hear(Reply_8.write_8_26(0, 999, 7));
        Assert.Equal([1, 2], CopyMode.Instance.getAllStarInfo(102)!.info);
        Assert.True(window.Node("rewards/1/geted").Active && CommonNewItemsAlertView.Instance.IsOpened);

        var points = CopyPointMode.Instance;
        Assert.Equal([11u, 0], points.DicCopyTypeId[CopyType.Elite]);
        Assert.Equal((1u, true, false),
            (points.getSectionIdByProgress(CopyType.Common), points.CopyEliteIsOpen(), points.CopyHardIsOpen()));
    }

    /// <summary>
    /// The same goods are asked for with different arguments, so an answer kept from an earlier
    /// question would show. One source is returned for 1, three for 3, and none when the last
    /// argument is 2.
    /// </summary>
    [Fact]
    public void Each_question_for_drops_gets_its_own_answer()
    {
        Show("StarRewardView");
        var mode = CopyMode.Instance;
        Assert.Equal([26101], mode.GetGoodsCopySource(100403, 1, 0));
        Assert.Equal([26101, 26102, 26103], mode.GetGoodsCopySource(100403, 3, 0));
        Assert.Empty(mode.GetGoodsCopySource(100403, 3, 2));
        Assert.Equal([100404u, 100403, 100068, 900003], mode.GetGoodsRewards(26102, 10));
        Assert.Equal([900005u, 50, 2005, 2], mode.GetFirstGoodsRewards(20004, 1));
        // The job changes last, because the sources found above vanish for job 4.
        MeVo.instance.job = 4;
        Assert.Empty(mode.GetGoodsCopySource(100403, 3, 0));
    }
}
