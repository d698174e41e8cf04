using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>The guardian of the first floor is a match for whoever sees the place for the first time.</summary>
public sealed class TryMysteriousPlaces : HubJourney, IFirstUse
{
    const uint FirstFloor = 23001;

    public int Opens => Function.MysteriousPlaces;

    protected override void Play()
    {
        Entry(OpenHub(), Function.MysteriousPlaces).Tap("btn");
        var window = Opened<MysteriousPlacesView>();
        window.Button("Challenge").Tap();
        Wait(1);
        if (window.Says("Fight anyway")) window.Button("Fight anyway").Tap();
        Arrive(FirstFloor);
        Fight(() => TowerCopyWinRewardView.Instance.IsOpened);
        Opened<TowerCopyWinRewardView>().Button("Leave").Tap();
        Until(() => Me.mapId != FirstFloor && Stands(), "the way leads home");
    }
}
