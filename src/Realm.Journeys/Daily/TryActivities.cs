namespace Realm.Journeys.Daily;

/// <summary>The hub leads to the herbs, and the first is picked.</summary>
public sealed class TryActivities : HubJourney, IFirstUse
{
    public int Opens => Function.Activities;

    protected override void Play()
    {
        PickHerb(OpenHub());
        Until(() => ExperienceMode.Instance.CurLivenessValue > 0, "the first points are earned");
    }
}
