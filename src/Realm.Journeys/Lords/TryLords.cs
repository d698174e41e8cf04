/*
 * Goes from the timed page through the entry of Activity straight to the court, reads the rewards
 * and leaves with Escape.
 */
namespace Realm.Journeys.Lords;

/// <summary>A newcomer reads what the lord's challenge pays.</summary>
public sealed class TryLords : LordsJourney, IFirstUse
{
    public int Opens => 400;

    protected override void Play()
    {
        Entry(OpenTimedPage(), Activity).Tap("btn");
        var hall = Opened<ChallengeTheLordsView>();
        hall.Button("Rewards").Tap();
        See("Every fighter", hall);
        Press(Key.Escape);
    }
}
