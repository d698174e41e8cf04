namespace Realm.Journeys.Mounts;

/// <summary>A pony is strong enough for a beginner, and the other way round.</summary>
public sealed class TryMounts : MountJourney, IFirstUse
{
    public int Opens => Function.Mounts;

    protected override void Play()
    {
        SaddlePony();
        Close<MountView>();
    }
}
