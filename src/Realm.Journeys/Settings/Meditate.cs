/*
 * Checks meditation in two rounds: first by hand, with an empty collect, a small one, a stop, a
 * new start and an end by walking, then with a large gain after a restart. The mode's flag and the
 * sitting figure are checked separately, as they don't change in the same frame.
 */
namespace Realm.Journeys.Settings;

/// <summary>An idle hero in the city begins to meditate; the gains are collected for free, then twice over for a price.</summary>
public sealed class Meditate : SettingsJourney
{
    const uint Pearls = 900007;

    static bool Meditates => MeditationMode.Instance.IsOnMeditation;

    protected override void Play()
    {
        Begin(level: 25);
        Give(Diamonds, 100);
        Screen.Tap("map");
        var map = Opened<MapView>();
        map.Tap("toggleWorld");
        map.Button("Stillwater").Tap();
        Arrive(Stillwater);
        // Meditation starts by idling, not by a tap, hence the long limit.
        Until(() => Meditates, "the hero sits down", seconds: 130);
        Wait(2);
        Require(Hero.IsSitting);
        Picture("in the city");

        var window = Open<MeditationView>("MeditationTips");
        window.Button("Collect").Tap();
        Toast("nothing to collect");
        Order("meditated 30");
        window.Button("Collect").Tap();
        Toast("3 pearls");
        Expect(() => window.Text("big/item"), "0");
        window.Button("Stop").Tap();
        Until(() => !Hero.IsSitting, "the hero gets up");
        window.Button("Begin").Tap();
        Until(() => Hero.IsSitting, "it goes on");
        Close<MeditationView>();
        WalkTo(Hero.Position.X + 3, 1.8f);
        // The figure follows a frame after the news.
        Until(() => !Meditates && !Hero.IsSitting, "walking ends it");
        // Guards against the figure sitting down again after the walk has ended it.
        Never(() => Hero.IsSitting);

        Order("meditated 720");
        Restart();
        Wait(2);
        long diamonds = Owned(Diamonds);
        window = Open<MeditationView>("MeditationTips");
        Picture("full");
        window.Tap("big/btnGold");
        Asked("Spend 72").Ok();
        // 30 brought 3 pearls, so 720 bring 72, doubled to 144 for 72 diamonds. The 3 collected
        // earlier are still owned, which makes 147.
        Expect(() => Owned(Pearls), 3u + 144);
        Require(Owned(Diamonds) == diamonds - 72 && !MeditationMode.IsFull);
    }
}
