/*
 * Checks the entrance of the experience dungeon and the window for its teas. Visits, passes and
 * level are set by script or server reply, while travel, the shop guide and the questions are
 * replaced and recorded. A question is answered by calling the callback found among its recorded
 * arguments, so no dialog has to be shown.
 */
namespace Realm.Game.Tests.Modules.Daily;

/// <summary>The door of the experience dungeon under the assistant, and the teas.</summary>
public sealed class TrainingTests : CaseTest
{
    const uint Pass = 100068, Pot = 100050;

    readonly Pretence pretence = new();

    public override void Dispose()
    {
        pretence.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// All runs need a visit and a pass each. No visits ends it with neither travel nor guide, and
    /// no passes leads straight to getting them. In the last row 5 runs meet 3 visits, so the first
    /// question cuts them to the rest, and 1 pass for those raises the second.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 9, "", "told")]
    [InlineData(3, 5, 3, "", "enters")]
    [InlineData(3, 5, 0, "", "gets")]
    [InlineData(3, 5, 2, "Enter anyway", "enters")]
    [InlineData(3, 5, 2, "Get passes", "gets")]
    [InlineData(5, 3, 3, "Use the rest", "enters")]
    [InlineData(5, 3, 9, "Add a visit", "gets")]
    [InlineData(5, 3, 1, "Use the rest,Enter anyway", "enters")]
    public void The_assistant_needs_visits_and_passes_for_all_its_runs(int runs, int visits, int passes, string answers, string end)
    {
        pretence.Replace<HookHelperModel>(nameof(HookHelperModel.IsOpen), true);
        pretence.Replace<HookHelperModel>(nameof(HookHelperModel.IsScreenFunc), false);
        pretence.Replace<HookHelperModel>(nameof(HookHelperModel.GetCurTimes), runs);
        var enters = pretence.Replace<MapMode>(nameof(MapMode.changeScene), true);
        var gets = pretence.Replace<GoodsGuideToGetView>(nameof(GoodsGuideToGetView.OpenTheView));
        var questions = pretence.Replace<ConfirmMgr>(nameof(ConfirmMgr.ShowCommonAlert));
        // Without passes the reply is left out altogether, so the bag holds no entry with a count
        // of zero.
        string bag = passes == 0 ? "" : $"reply 5/1 GoodsInfo repos:1 goodsInfo:[{{id:1 goodsId:{Pass} type:1 count:{passes} pos:1}}]";
        var gate = Show(Write(nameof(ExpCopyView), $"include hero\n{bag}\nopen\nreply 8/69 DungeonExpDungeon remainTimes:{visits}"));
        Assert.Equal($"{runs} visits at once", gate.Text("btns/enter_btn/label"));
        gate.Tap("btns/enter_btn");
        // A button's action stands before its words.
        foreach (string answer in answers.Split(',', StringSplitOptions.RemoveEmptyEntries))
            ((ClickCallback)questions[^1][Array.IndexOf(questions[^1], answer) - 1]!)();
        // The row "told" expects zero for both, so neither way may be taken.
        Assert.Equal((end == "enters" ? 1 : 0, end == "gets" ? 1 : 0), (enters.Count, gets.Count));
    }

    [Theory]
    [InlineData(30, "Squire", "At level 40 you move on to Guard.")]
    [InlineData(100, "Legend", "You have reached the top floor.")]
    [InlineData(101, "Legend", "At level 85 you move on to Legend.")]
    public void The_level_chooses_the_floor(int level, string floor, string hint)
    {
        var gate = Show(Write(nameof(ExpCopyView), $"include hero\nset MeVo.Level {level}"));
        // Single also demands that no second floor is marked as the hero's own.
        var mine = gate.Node("scrollview/grid").Children.Single(entry => entry.Active && entry.Find("mine")!.Active);
        Assert.Equal((floor, hint), (new UIHand(mine).Text("label"), gate.Text("tips")));
        Assert.True(gate.Node("scrollview").Get<UIScrollView>()!.Shows(mine.Position));
    }

    [Fact]
    public void A_tea_is_drunk_at_once_but_a_second_only_after_a_question()
    {
        var window = Show(nameof(ExpCopyUseGoodsView));
        var questions = pretence.Replace<ConfirmMgr>(nameof(ConfirmMgr.ShowOkCancelAlert));
        window.Tap("exp/Grid/item1/btn_use");
        Hear(Reply_5.write_5_1(GoodsMode.GOODS_REPOS, [new() { id = 1, goodsId = Pot, type = 1, count = 2, pos = 1 }]));
        // The buff makes a tea count as already at work, which is why the next tap asks first.
        MeVo.instance.Buffer.Add(new(new PBuff { id = 400100, lvl = 1 }));
        window.Tap("exp/Grid/item1/btn_use");
        Assert.Single(questions);
        // Two taps but one packet: the first drinks at once, and the second stops at a question
        // that nobody answers.
        Assert.Single(Sent, Hex(Module_5.write_5_3(1, "")));
        Assert.Equal("2/1", window.Text("exp/Grid/item1/num"));
    }
}
