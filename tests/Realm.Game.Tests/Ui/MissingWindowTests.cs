namespace Realm.Game.Tests.Ui;

/// <summary>Clicks that lead to a window which is not written yet.</summary>
public sealed class MissingWindowTests : CaseTest
{
    const string NotYet = "This is not in the game yet";

    [Theory]
    [InlineData("btn_flower", true)]
    [InlineData("btn_add", false)]
    public void Only_a_click_that_comes_to_nothing_says_so(string button, bool says)
    {
        Show("PlayerMenuView").Tap(button);
        Stage.Frames(5);
        Assert.Equal(says, Texts().Contains(NotYet));
    }

    [Fact]
    public void A_window_that_opens_unasked_stays_silent()
    {
        Show("PlayerMenuView");
        FlowerView.Instance.OpenView();
        Stage.Frames(5);
        Assert.DoesNotContain(NotYet, Texts());
    }
}
