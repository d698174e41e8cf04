/*
 * Compares the mark on the vault's path with the positions of the score boxes, and checks replies
 * that reach TeilTreasureModel before the vault's state or after it has shut. The path test reads
 * its boxes from the window itself, so Show must come first.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>The vault's mark on its path, and replies that come too early.</summary>
public sealed class VaultTests : CaseTest
{
    static TeilTreasureModel Model => TeilTreasureModel.Instance;

    [Theory]
    [InlineData(0, "start", "30", 0)]
    [InlineData(30, "30", "80", 0)]
    [InlineData(55, "30", "80", 0.5)]
    [InlineData(5000, "750", "750", 0)]
    public void The_mark_lies_between_two_boxes_by_the_points(uint score, string from, string to, double way)
    {
        var path = Show("TeilTreasure_OpenedView");
        Hear(Reply_165.write_165_5(0, 1, score));
        Vector3 begin = path.Node($"go_info/{from}").LocalPosition, end = path.Node($"go_info/{to}").LocalPosition;
        // Without points the mark rests on the first child of the path, not on a score box.
        if (score == 0) begin = path.Node("go_info").Child(0)!.LocalPosition;
        // With 55 points the mark is halfway from 30 to 80, as (55 - 30) / 50 is 0.5; 5000 points
        // hold it at the last box.
        var expected = Vector3.Lerp(begin, end, (float)way);
        Assert.True(Vector3.Distance(expected, path.Node("go_path/go_boxMark").LocalPosition) < 1);
    }

    [Fact]
    public void Replies_without_a_state_change_nothing()
    {
        Show(Write("MianTipsView", "include hero\nopen MainView\nopen"));
        Hear(Reply_165.write_165_3(0));
        Hear(Reply_165.write_165_4(0, 30));
        Hear(Reply_165.write_165_5(0, 1, 99));
        // The 99 points are dropped because no state had arrived to hold them.
        Assert.Equal((false, false, 0u), (Model.IsOpened(), Model.Joined(), Model.GetScore()));
    }

    [Fact]
    public void The_hub_leaves_the_page_of_a_vault_that_is_shut()
    {
        Show("TeilTreasure_OpenedView");
        Hear(Reply_165.write_165_1(0, "", 0, 0, [], []));
        Assert.Equal((false, true), (TeilTreasure_OpenedView.Instance.IsOpened, ExperienceView.Instance.IsOpened));
    }
}
