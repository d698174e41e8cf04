/*
 * Sends the digger that is there from the start to work, without hiring a better one, and leaves
 * the quarry. Opens names the function whose entry in the hub the journey then uses.
 */
using Realm.Journeys.Daily;

namespace Realm.Journeys.Quarry;

/// <summary>A first digger is set to work.</summary>
public sealed class TryQuarry : HubJourney, IFirstUse
{
    const uint Quarry = 37101;

    public int Opens => Function.MiningEntry;

    protected override void Play()
    {
        Entry(OpenHub(), Function.MiningEntry).Tap("btn");
        var entry = Opened<MiningEnterView>();
        Wait(0.5);
        entry.Tap("btn_enter");
        Arrive(Quarry);
        var foreman = Opened<MiningWarView>();
        Wait(1);
        foreman.Tap("btn_start");
        Asked("better digger").Ok();
        Until(() => MiningWarMode.Instance.finishTime > MiningWarMode.DigEnded, "the digger is at work");
        Screen.Named("btn_exit").Tap();
        // Any map but the quarry will do, as long as the hero stands there.
        Until(() => Me.mapId != Quarry && Stands(), "the way leads home");
    }
}
