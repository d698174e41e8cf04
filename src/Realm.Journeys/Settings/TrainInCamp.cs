/*
 * Follows a budget of seconds, held in HangUpMode, from 0 to 300 and back to 0. The first stay
 * spends about a minute of it and ends by hand; the second begins after a restart, survives a cut
 * link and moves on to another camp, where the time runs out. What was left after the first stay
 * is kept in a local variable and drives the later checks.
 */
namespace Realm.Journeys.Settings;

/// <summary>
/// Activity points buy time in a camp, where a boost is bought. The result shows after leaving, and the time left is kept.
/// </summary>
public sealed class TrainInCamp : SettingsJourney
{
    const uint Camp = 24001, Pearls = 900007;

    static HangUpMode Budget => HangUpMode.Instance;

    protected override void Play()
    {
        Begin(level: 26);
        Give(Diamonds, 100);
        var tips = Open<HangUpTipsView>("btn_HangUp");
        Picture("no time yet");
        tips.Button("Earn").Tap();
        Opened<ExperienceView>();
        Close<ExperienceView>();
        Order("attempt 622");
        Expect(() => Budget.time, 300u);

        var camps = Open<HangUpMainView>("btn_HangUp");
        Opened<HangUpFirstView>().Button("Show me").Tap();
        Closed<HangUpFirstView>();
        Wait(1);
        camps.Button("Bog Slime").Tap();
        See("Defence needed", camps);
        Wait(0.5);
        Picture("a camp is chosen");
        camps.Button("Train here").Tap();
        Arrive(Camp);

        var panel = Opened<HangUpBattleView>();
        // The 300 seconds have begun to run: 299 is 4 full minutes and a rest.
        See("4min", panel);
        panel.Tap("right/btn_add");
        long diamonds = Owned(Diamonds);
        panel.Row("Scholar's Candle").Button("Buy").DoubleTap();
        Expect(() => panel.Text("right/btn_add/lab_add"), "50%");
        Picture("the boost is bought");
        Press(Key.Escape);
        Until(() => Owned(Pearls) > 0, "a minute has been trained", seconds: 70);
        See("a minute", panel);
        Require(Owned(Diamonds) == diamonds - 10);
        Picture("training");

        LeaveTraining();
        Arrive(Maps.Town);
        var result = Opened<HangUpResultView>();
        Require(result.Shows("exp") && result.Shows("gold") && result.Text("lab_special_gold") == "1");
        Picture("the result");
        Press(Key.Enter);
        uint left = Budget.time;
        // The pearls came after a minute of training, so about 240 of 300 seconds remain at most.
        // More than 200 means that the steps around it took less than 100.
        Require(left is > 200 and < 245, $"{left} seconds are left");

        Restart();
        Expect(() => Budget.time, left);
        camps = Open<HangUpMainView>("btn_HangUp");
        See("Last visited", camps);
        // The introduction was answered before the restart and must not come up again.
        Require(!HangUpFirstView.Instance.IsOpened);
        Wait(1);
        camps.Button("Bog Slime").Tap();
        See("Train here", camps);
        Order("guides on");
        // Enter stands in for a tap on the button that the line above has found.
        Press(Key.Enter);
        Arrive(Camp);
        GuideSays("A boost makes");
        Until(() => !GuideScriptManager.IsInGuide, "the guide ends by itself");
        CutLink();
        Reconnected();
        Arrive(Camp);

        Opened<HangUpBattleView>().Tap("right/btn_change");
        camps = Opened<HangUpMainView>();
        Wait(1);
        camps.Button("Fen Cap").Tap();
        See("Train here", camps);
        camps.Button("Train here").Tap();
        Asked("away from here").Ok();
        // Changing camps ends the first training, which is why a result window opens here too.
        Arrive(Camp + 1);
        Opened<HangUpResultView>();
        Press(Key.Enter);
        // The second stay has already used some of these seconds, so letting the full amount pass
        // is sure to exhaust the budget. The hero is then sent to town without leaving by hand.
        Pass(TimeSpan.FromSeconds(left));
        Arrive(Maps.Town);
        Opened<HangUpResultView>();
        Expect(() => Budget.time, 0u);
    }
}
