/*
 * Lets a newcomer advance the wings once and takes the rise in the hero's power as proof.
 */
using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wings;

/// <summary>The first dust earns the wings a star.</summary>
public sealed class TryWings : MountJourney, IFirstUse
{
    const string Advance = "advanced/right/new/advance/";

    public int Opens => 65;

    protected override void Play()
    {
        var window = OpenDoor<WingView>("btn_wing");
        // Noted before the tap, as the wait compares against it.
        ulong power = Me.fightPoint;
        window.Tap(Advance + "btn_up");
        Until(() => Me.fightPoint > power, "the wings have a star");
        Wait(1);
        Close<WingView>();
    }
}
