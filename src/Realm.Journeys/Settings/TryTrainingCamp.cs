/*
 * Goes the short way through a camp: choose it, train until experience comes in, leave and close
 * the result.
 */
namespace Realm.Journeys.Settings;

/// <summary>What the day has earned in activity points is spent as time in a camp.</summary>
public sealed class TryTrainingCamp : SettingsJourney, IFirstUse
{
    const uint FirstCamp = 24001;

    public int Opens => 561;

    protected override void Play()
    {
        var camps = Open<HangUpMainView>("btn_HangUp");
        Wait(1);
        // The introduction may have been seen before, so it is answered only if it is open.
        if (HangUpFirstView.Instance.IsOpened)
        {
            Opened<HangUpFirstView>().Button("Show me").Tap();
            Closed<HangUpFirstView>();
            Wait(1);
        }
        camps.Button("Bog Slime").Tap();
        See("Train here", camps);
        Wait(0.5);
        camps.Button("Train here").Tap();
        Arrive(FirstCamp);
        ulong exp = Me.exp;
        Until(() => Me.exp != exp, "the training pays");
        Wait(10);
        LeaveTraining();
        // Names no map to return to; any but the camp will do, once the hero stands.
        Until(() => Me.mapId != FirstCamp && Stands(), "the way leads home");
        Opened<HangUpResultView>();
        Press(Key.Enter);
    }
}
