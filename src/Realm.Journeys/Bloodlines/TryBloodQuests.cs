using Realm.Journeys.Daily;

namespace Realm.Journeys.Bloodlines;

/// <summary>They take a team. Whoever is alone reads what it would get.</summary>
public sealed class TryBloodQuests : HubJourney, IFirstUse
{
    public int Opens => Function.BloodTasks;

    protected override void Play()
    {
        Entry(OpenHub(), Function.BloodTasks).Tap("btn");
        See("5/5", Opened<BloodTaskView>());
        Wait(1);
        Close<BloodTaskView>();
    }
}
