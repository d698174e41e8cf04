/*
 * Hires the assistant from the dungeon's view, switches on two entries and follows what comes of
 * it. The dungeon's button must name the double visit after a restart, a boss offer can be
 * declined, and after eight days away the assistant is no longer open and can be met again from a
 * tip.
 */
namespace Realm.Journeys.Settings;

/// <summary>The assistant is hired and switched on for the dungeon, whose button then names its visits; a boss offer is declined.</summary>
public sealed class HireAssistant : SettingsJourney
{
    const uint ExpDungeon = 484, Candle = 100503, Gold = 900003;

    protected override void Play()
    {
        Begin(level: 30);
        Give(Diamonds, 200);
        Give(Gold, 2000);
        OpenDungeon().Named("btn_hookHelper").Tap();
        var window = Opened<SystemSettingNewView>();
        Switch(window, "Training Grounds");
        // The first try comes before the hiring and must be refused, so the same switch is tapped
        // again afterwards.
        Toast("Hire the assistant first");
        long diamonds = Owned(Diamonds);
        window.Named("btn_open").DoubleTap();
        See("At your service", window);
        Switch(window, "Training Grounds");
        Until(() => window.Row("Training Grounds").Shows("btn_state/flag_0"), "the switch is on");
        Switch(window, "Morning Errand");
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Picture("hired");
        // Hiring costs 60 of the 200 diamonds, and the errand has brought one candle.
        Require(Owned(Diamonds) == diamonds - 60 && Owned(Candle) == 1);

        Restart();
        Expect(() => EnterButton, Word("ExpCopyView_100"));
        Picture("two visits at once");
        SignInAnew();

        Order("bossoffer");
        var offer = Opened<AutoJoinBossCopyTipsView>();
        Picture("a boss offer");
        offer.Button("Not now").Tap();
        Closed<AutoJoinBossCopyTipsView>();

        Away(TimeSpan.FromDays(8));
        Require(!HookHelperModel.Instance.IsOpen() && Owned(Candle) == 1);
        Order("trial 24");
        Opened<HookHelperTipsView>().Button("Meet").Tap();
        See("At your service", Opened<SystemSettingNewView>());
    }

    /// <summary>
    /// Expect may ask more than once, so the dungeon is opened through the hub only if its view is
    /// not there yet.
    /// </summary>
    string EnterButton => (ExpCopyView.Instance.IsOpened ? Opened<ExpCopyView>() : OpenDungeon()).Named("enter_btn").Text();

    UIHand OpenDungeon()
    {
        Entry(OpenHub(), ExpDungeon).Button("Go").Tap();
        return Opened<ExpCopyView>();
    }

    static void Switch(UIHand window, string entry) => window.Row(entry).Tap("btn_state");
}
