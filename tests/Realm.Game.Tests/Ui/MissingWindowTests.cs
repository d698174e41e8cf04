/*
 * Checks that opening an unwritten window shows a notice only if a click led there; the same call
 * made outside a click stays silent.
 */
namespace Realm.Game.Tests.Ui;

/// <summary>Clicks that lead to a window which is not written yet.</summary>
public sealed class MissingWindowTests : CaseTest
{
    const string NotYet = "This is closed";

    [Unbuilt]
    sealed class UnwrittenView : BaseView<UnwrittenView>;

    [Theory]
    [InlineData("btn_flower", true)]
    [InlineData("btn_add", false)]
    public void Only_a_click_that_comes_to_nothing_says_so(string button, bool says)
    {
        var menu = Show("PlayerMenuView");
        // This handler replaces the button's own, so btn_flower leads to the unwritten window
        // while btn_add keeps what it does.
        menu.Node("btn_flower").Get<Button>()!.onClick = static _ => UnwrittenView.Instance.OpenView();
        menu.Tap(button);
        Stage.Frames(5);
        Assert.Equal(says, Texts().Contains(NotYet));
    }

    [Fact]
    public void A_window_that_opens_unasked_stays_silent()
    {
        Show("PlayerMenuView");
        UnwrittenView.Instance.OpenView();
        Stage.Frames(5);
        Assert.DoesNotContain(NotYet, Texts());
    }
}
