namespace Realm.Journeys.Bloodlines;

/// <summary>The way down begins with a first layer.</summary>
public sealed class TryBloodRuin : RuinJourney, IFirstUse
{
    public int Opens => Function.BloodRuin;

    protected override void Play()
    {
        GoDown();
        WinAndTake();
    }
}
