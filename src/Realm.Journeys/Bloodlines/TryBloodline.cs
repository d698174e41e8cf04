namespace Realm.Journeys.Bloodlines;

/// <summary>A first soul wakes for nothing.</summary>
public sealed class TryBloodline : BloodJourney, IFirstUse
{
    public int Opens => Function.Bloodline;

    protected override void Play()
    {
        ClaimSoul(OpenBlood(), 1);
        Close<RoleView>();
    }
}
