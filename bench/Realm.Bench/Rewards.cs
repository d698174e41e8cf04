/*
 * Opens the rewards window and then chooses each of its active tabs, following every one of these
 * steps for twelve frames. The slowest frame of a round is its result, and Openings.Median takes
 * the median of nine rounds. The window is shown once and closed beforehand, so the first round
 * does not pay for its first use.
 */
using Realm.Cases;
using Realm.Engine.Ui;
using Realm.Game.Modules.Welfare.Panel;

namespace Realm.Bench;

/// <summary>The window of rewards with every tab that there is.</summary>
public static class Rewards
{
    const int FramesEach = 12, FewestTabs = 13;

    [Bench("rewards", "slowest frame while the rewards open with all tabs, and each is chosen", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) OpenAll()
    {
        var stage = Windows.Stage();
        Windows.WaitAtTheLogin();
        stage.Show(CaseFile.Of("MainView"));
        stage.Show(CaseFile.Of("ActivityView", "everything"));
        ActivityView.Instance.CloseView();
        stage.Settle();

        return Openings.Median(static () =>
        {
            var slowest = Frames(static () => ActivityView.Instance.OpenView());
            var tabs = ActivityView.Instance.FindChild("left/grid")!.Children.Where(tab => tab.Active).Select(tab => tab.Get<UIToggle>()!).ToArray();
            // With fewer tabs the figure would look better than it is, so a window that is not
            // full is refused.
            if (tabs.Length < FewestTabs) throw new InvalidOperationException($"There are only {tabs.Length} tabs.");
            foreach (var tab in tabs)
                if (Frames(tab.ForceOn) is var turned && turned.Milliseconds > slowest.Milliseconds) slowest = turned;
            return slowest;
        }, static () => Frames(static () => ActivityView.Instance.CloseView()));
    }

    /// <summary>The slowest frame from an action on.</summary>
    static (double Milliseconds, long Bytes) Frames(Action first) => Openings.Slowest(FramesEach, frame => { if (frame == 0) first(); });
}
