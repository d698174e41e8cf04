/*
 * Checks which single instances AppNet.main.ClearData(clearSocket: false) replaces and which it
 * keeps. Each test takes its references first, clears, and then reads the Instance properties
 * again to compare.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.App;

/// <summary>Nothing of one character is left for the next.</summary>
public sealed class LogoutTests : CaseTest
{
    [Fact]
    public void Windows_and_all_that_a_feature_has_one_of_are_made_anew()
    {
        Show("AchievementView");
        IView[] windows = [AchievementView.Instance, MainView.Instance];
        var layout = AchievementView.Instance.gameObject!;
        object[] others = [AchievementMode.Instance, AchievementControl.Instance, PlayerRobotMgr.Instance];

        AppNet.main.ClearData(clearSocket: false);
        Assert.False(layout.Alive());
        Assert.NotSame(windows[0], AchievementView.Instance);
        Assert.NotSame(windows[1], MainView.Instance);
        // The casts make == compare references, so an object with equal content would not count as
        // the old one. Each old object is compared with all three present instances.
        Assert.DoesNotContain(others, one => one == (object)AchievementMode.Instance || one == (object)AchievementControl.Instance || one == (object)PlayerRobotMgr.Instance);
    }

    [Fact]
    public void What_belongs_to_the_program_stays()
    {
        // Both windows are read after the reset, so that they belong to this test's stage when
        // ClearData runs.
        Stage.Reset();
        var (sign, screen) = (WaitingView.Instance, LoginView.Instance);
        AppNet.main.ClearData(clearSocket: false);
        Assert.Equal((true, true), (sign == WaitingView.Instance, screen == LoginView.Instance));
    }
}
