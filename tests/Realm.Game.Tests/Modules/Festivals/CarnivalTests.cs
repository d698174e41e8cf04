/*
 * Feeds task, star and prize replies to CarnivalModel and checks the red dot, the rows and the
 * windows that follow from them. The sale rows and the mall card also lean on the activities kept
 * by TeilTavernModel, so some tests change those instead. The dot test is one chain in which each
 * reply starts from the state the previous one left.
 */
namespace Realm.Game.Tests.Modules.Festivals;

/// <summary>The carnival's red dot, its rows, and the card that points to the mall.</summary>
public sealed class CarnivalTests : CaseTest
{
    static CarnivalModel Model => CarnivalModel.Instance;

    static PActCarnival Task(uint id, byte state, uint count = 1) => new() { id = id, state = state, curNum = count };

    void Info(uint days, uint stars, uint[] prizes, params List<PActCarnival> tasks) =>
        Hear(Reply_146.write_146_1((uint)ServerTime.Instance.Timestamp + 1000, days, tasks, stars, [.. prizes]));

    [Fact]
    public void The_dot_shows_while_a_task_or_a_prize_waits()
    {
        Show("CarnivalView");
        Info(3, 5, [], Task(101, 1), Task(401, 2));
        // A task of a later day does not count yet.
        Assert.Equal((false, false), (Model.ShowTips, Model.CheckRedPointState(4)));
        Info(3, 6, [], Task(101, 1));
        Assert.True(Model.ShowTips);
        Hear(Reply_146.write_146_5([Task(101, 1), Task(999, 2)]));
        // The dot is still lit by the prize for six stars; the unknown task 999 is skipped.
        Assert.True(Model.ShowTips);
        Hear(Reply_146.write_146_3(0, 6));
        Assert.False(Model.ShowTips);
        Hear(Reply_146.write_146_5([Task(101, 2)]));
        Assert.True(Model.ShowTips);
        // Claiming the task puts out the dot and raises the stars to 12.
        Hear(Reply_146.write_146_2(0, 101, 12));
        Assert.Equal((false, 12u), (Model.ShowTips, Model.MyStar));
    }

    [Fact]
    public void Progress_changes_the_rows_that_are_shown()
    {
        var window = Show("CarnivalView");
        Hear(Reply_146.write_146_5([Task(302, 2, 3)]));
        Assert.True(window.Row("strongman").Says("3/3"));
        Info(1, 0, [], Task(101, 1));
        Assert.DoesNotContain("The showmen are still pinning up the list. Come back tomorrow.", Texts());
        // This reply ends the carnival, so the window closes along with the activity.
        Hear(Reply_146.write_146_4(0));
        Assert.False(CarnivalView.Instance.IsOpened);
        Assert.False(Model.ActIsOpen);
    }

    [Fact]
    public void Whoever_comes_too_late_sees_the_fairground_for_a_moment()
    {
        Show("CarnivalRootView");
        CarnivalRootView.Instance.CloseView();
        // With all four activities gone the root window still opens with its page, then closes by
        // itself within 2.1 seconds.
        Hear(Reply_175.write_175_5([100015, 100016, 100017, 100018]));
        CarnivalRootView.Instance.OpenView();
        Stage.Settle();
        Assert.True(CarnivalView.Instance.IsOpened);
        Seconds(2.1);
        Assert.False(CarnivalRootView.Instance.IsOpened);
    }

    [Fact]
    public void A_box_that_is_not_on_sale_says_what_it_is_and_cannot_be_bought()
    {
        var window = Show("CarnivalView_SuperGift");
        Hear(Reply_175.write_175_4(100016, [new() { pos = 2, index = 2, limitN = 3, goodsList = [new() { id = 1072, count = 1 }], moneyType = 1, price = [60, 140] }], []));
        Assert.True(window.Row("Strongman's Crate").Says("Not on sale"));
        // The row shows its label on a button that cannot be pressed, so the tap itself has to
        // throw.
        Assert.Throws<InvalidOperationException>(() => window.Row("Strongman's Crate").Button("Not on sale").Tap());
    }

    [Theory]
    [InlineData(79, 0, false)]
    [InlineData(80, 0, true)]
    [InlineData(200, 0, true)]
    [InlineData(200, 2, false)]
    public void A_card_tells_once_when_the_points_reach_the_mall(uint points, uint bought, bool tells)
    {
        Show("CarnivalView_PearlGift");
        CarnivalCanBuyTipsView.Instance.CloseView();
        // Showing the page can already have touched the card, so it is closed and the model
        // cleared before the points arrive.
        Model.Clear();
        var entry = TeilTavernModel.Instance.GetActData(100015)!.First(entry => entry.other2.Count > 0);
        // The card appears from 80 points on, but not when the entry has already been bought
        // twice.
        entry.curN = bought;
        Hear(Reply_3.write_3_74([new() { key = 20, val = points }]));
        Assert.Equal(tells, CarnivalCanBuyTipsView.Instance.IsOpened);
        CarnivalCanBuyTipsView.Instance.CloseView();
        // The same points a second time must stay silent, even where the card appeared before.
        Hear(Reply_3.write_3_74([new() { key = 20, val = points }]));
        Assert.False(CarnivalCanBuyTipsView.Instance.IsOpened);
    }
}
