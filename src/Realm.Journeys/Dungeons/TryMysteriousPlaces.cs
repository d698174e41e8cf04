/*
 * Enters the tower from the hub, wins one floor and leaves by the reward window.
 */
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>The guardians of the first floors are a match for whoever sees the place for the first time.</summary>
public sealed class TryMysteriousPlaces : HubJourney, IFirstUse
{
    public int Opens => Function.MysteriousPlaces;

    protected override void Play()
    {
        Entry(OpenHub(), Function.MysteriousPlaces).Tap("btn");
        var window = Opened<MysteriousPlacesView>();
        window.Button("Challenge").Tap();
        // Two outcomes are accepted: the floor itself, or the warning, which needs a second tap.
        Until(() => IsInDungeon || window.Says("Fight anyway"), "the guardian is met, or warned of");
        if (!IsInDungeon) window.Button("Fight anyway").Tap();
        Until(() => IsInDungeon && Stands(), "on the floor");
        // The floor is read on arrival and not fixed, and the way home is then recognised by a map
        // that differs from it.
        uint floor = MapParser.Instance.MapId;
        Arrive(floor);
        Fight(() => TowerCopyWinRewardView.Instance.IsOpened);
        Opened<TowerCopyWinRewardView>().Button("Leave").Tap();
        Until(() => Me.mapId != floor && Stands(), "the way leads home");
    }
}
