/*
 * Works on a slot by key press and takes a fall in the number of owned whetstones as proof.
 */
namespace Realm.Journeys.Strengthening;

/// <summary>The first whetstones harden a slot.</summary>
public sealed class TryStrengthening : GrowthJourney, IFirstUse
{
    const uint Whetstone = 100001;

    public int Opens => 2;

    protected override void Play()
    {
        OpenGrowth();
        Opened<StrengthenView>();
        // Read before the key press, because the wait below compares against it.
        long stones = Owned(Whetstone);
        Press(Key.Enter);
        Until(() => Owned(Whetstone) < stones, "a slot is worked on");
        Wait(0.5);
        Close<AlchemyView>();
    }
}
