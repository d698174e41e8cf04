using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wings;

/// <summary>The first dust lifts the wings by a step.</summary>
public sealed class TryWings : MountJourney, IFirstUse
{
    const uint Dust = 100300;
    const string Advance = "advanced/right/new/advance/";

    public int Opens => 65;

    protected override void Play()
    {
        var window = OpenDoor<WingView>("btn_wing");
        long dust = Owned(Dust);
        window.Tap(Advance + "btn_autoup");
        Until(() => Owned(Dust) < dust, "the wings advance");
        Wait(1);
        Close<WingView>();
    }
}
