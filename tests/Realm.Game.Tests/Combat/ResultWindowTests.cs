/*
 * Opens result and gathering windows from case files, lets time pass or feeds in replies, and
 * compares what the windows show and what the client has sent. Show and Write set up the state,
 * Hear delivers a reply, and Sent holds messages as hex text, so expected messages are built with
 * the same writers and turned into hex. A request must go out before its reply is heard where the
 * client has to remember what it asked for.
 */
namespace Realm.Game.Tests.Combat;

/// <summary>How the windows at the end of a fight count, and what they make of late and odd replies.</summary>
public sealed class ResultWindowTests : CaseTest
{
    static readonly string Leave = Hex(Module_8.write_8_4(false, 0, 0, 0));

    [Theory]
    [InlineData("SuccessView_general", 5)]
    [InlineData("FailView_BraveChallenge", 5)]
    [InlineData("SuccessView", 10)]
    [InlineData("DamageinfoView", 10)]
    public void A_result_leads_out_once_when_its_time_is_over(string window, int seconds)
    {
        Show(window);
        // Stops 2.5 seconds short of the end, then goes 3.5 seconds past it. Single proves both
        // that the message went out and that the window did not repeat it.
        Seconds(seconds - 2.5);
        Assert.DoesNotContain(Leave, Sent);
        Seconds(6);
        Assert.Single(Sent, Leave);
    }

    [Fact]
    public void A_slow_ladder_brings_the_next_stage_which_is_then_asked_for_each_second()
    {
        var view = Show(Write("SuccessView_BraveChallenge",
            "include hero\nreply 169/2 code:0 stage:1\nopen SuccessView_BraveChallenge [] 3"));
        // Only the result of stage 1 is known here. The ladder, which names stage 2, is heard
        // after the window has opened.
        Assert.True(view.Shows("ismax"));
        Hear(Reply_169.write_169_1([new() { stage = 1, rewardState = 2 }, new() { stage = 2, fightPoint = 10 }]));
        Assert.Equal("Stage 1 cleared", view.Text("lab_num"));
        Seconds(5.5);
        // A range, as the number of requests in 5.5 seconds depends on where in a second the
        // counting begins.
        Assert.InRange(Sent.Count(sent => sent == Hex(Module_169.write_169_2(2))), 2, 4);
        Assert.True(BraveChallengeModel.Instance.continuous_challenge);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stronger_opponent_is_fought_only_on_request(bool dares)
    {
        Show("SuccessView_BraveChallenge", "too_weak");
        if (dares) new UIHand(ConfirmMgr.Instance.CurrentConfirmView!.gameObject!).Tap("tanchuang1/btn_queding");
        Seconds(8);
        // Exactly one of the two messages goes out: the request for stage 4 after the tap, or the
        // leave when the question is not answered.
        Assert.Equal(dares ? (1, 0) : (0, 1), (Sent.Count(sent => sent == Hex(Module_169.write_169_2(4))), Sent.Count(Leave.Equals)));
    }

    [Fact]
    public void The_precious_drop_has_a_cell_of_its_own()
    {
        const uint Duskmint = 2111, ItsDrop = 7101;
        var bosses = BaseDataMgr.instance.GetTable(nameof(SysBossFight));
        // The row ties the boss to the map of the case file and names the drop 7101, not the goods
        // 2111. The table is shared, so the row is taken out again before anything is asserted.
        bosses[1] = new SysBossFight { monster = 1, map = 10003, rank_reward = [[ItsDrop]] };
        // With two dollar signs only double braces are filled in, so the single braces around a
        // reward stay as text.
        var view = Show(Write("SuccessView", $$"""
            include hero
            map 10003
            reply 5/21 type:18 reward:[{id:{{Duskmint}} count:1} {id:900003 count:800}]
            """));
        bosses.Remove(1);
        Assert.True(view.Shows("bg/go_item"));
        Assert.Equal((true, false), (Texts().Contains("Gold"), Texts().Contains("Duskmint")));
    }

    [Theory]
    [InlineData(0, 1, 2, false)]
    [InlineData(0, 2, 0, true)]
    [InlineData(0, 5, 0, false)]
    [InlineData(40431, 1, 0, false)]
    public void Inspiration_counts_in_its_own_activity(ushort code, ushort type, uint inAdventure, bool inJobChange)
    {
        // Type 1 raises the count in the adventure, type 2 adds an entry to the job change, and
        // type 5 touches neither but still brings a message. A refusal such as 40431 changes
        // nothing and sets no message here.
        Show(Write("CollectView", "include hero\nopen"));
        PKeyValue bought = new() { key = 3 };
        // The test keeps hold of the entry it puts in the bag, so bought.val shows whether the
        // reply changed that very object.
        GuildSecretAreaNewMode.Instance.CurChallengeAdventure = new() { luckyBag = [bought] };
        GeneralControl.Instance.Sen178_1(type, 3, 0);
        Hear(Reply_178.write_178_1(code, type, 3, 2));
        Assert.Equal((inAdventure, inJobChange, code == 0),
            (bought.val, ChangeJobTaskModel.Instance.InspireInfo.Exists(entry => entry.key == 3), GeneralMode.Instance.msg != null));
    }

    [Fact]
    public void Shares_are_cut_and_names_are_no_markup()
    {
        var view = Show("SettlementView", "damage");
        // Two thirds would round to 66.67%; 66.66% is what is left when further digits are cut.
        Assert.Equal("66.66%", view.Text("Damageinfo/Left/list/0/att/value"));
        Assert.Equal("0%", view.Text("Damageinfo/Right/list/0/att/value"));
        Assert.Contains("[b]Mira", Texts());
    }

    [Fact]
    public void A_monster_is_asked_for_once_and_gathered_whatever_else_is_refused()
    {
        Show(Write("CollectView", "include hero\nopen"));
        // Three tries a second apart, but one request: while the answer is open, the same monster
        // is not asked for again.
        for (int i = 0; i < 3; i++)
        {
            CollectMode.Instance.CollectIn(new MonsterVo { Id = 9 }, CollectType.Monster);
            Seconds(1);
        }
        Assert.Single(Sent, Hex(Module_62.write_62_1(2, 9)));
        Hear(Reply_62.write_62_1(0, 2, 9));
        // The refusal is for monster 8, so the gathering of monster 9, granted just before, must
        // go on.
        Hear(Reply_62.write_62_1(46201, 2, 8));
        Assert.True(CollectView.Instance.IsShow);
    }

    [Theory]
    [InlineData(7, "hp8", "hp7")]
    [InlineData(2, "hp3", "hp8")]
    [InlineData(6, "hp1", "hp6")]
    public void The_layers_of_a_boss_have_their_colours(int left, string front, string behind)
    {
        // The names do not simply count down. In front, 7 and 2 give the number one higher but 6
        // gives hp1; behind, 7 and 6 give their own number but 2 gives hp8.
        var bar = new SceneObject("bar").Add<UIBloodBarNew>();
        (bar.mFG, bar.mBG) = (new SceneObject("front", bar.Owner).Add<UISprite>(), new SceneObject("behind", bar.Owner).Add<UISprite>());
        bar.SetValue("", "", 0.9f, 0.1f, left, 1, 0, 0);
        Assert.Equal((front, behind, 0.9f), (bar.mFG.spriteName, bar.mBG.spriteName, bar.value));
        bar.Owner.Destroy();
    }

    [Fact]
    public void Values_grow_as_scripts_expect() =>
        Assert.Equal((133, 54, 200),
            (FormulaUtils.strength(100, 3, 1.1), FormulaUtils.strength(50, 10, 3), FormulaUtils.stregthCost(20, 6)));
}
