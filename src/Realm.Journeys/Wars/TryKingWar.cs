/*
 * Has a newcomer worship at court once, waiting for both royal figures before the tap and closing
 * the gains before Escape is pressed.
 */
namespace Realm.Journeys.Wars;

/// <summary>The court likes to be bowed to.</summary>
public sealed class TryKingWar : WarJourney, IFirstUse
{
    public int Opens => 480;

    protected override void Play()
    {
        var window = OpenWar("king");
        Until(() => War.RoleSurfaceInfoList.Count == 2, "a king and a queen hold court");
        Wait(1);
        window.Tap("KingInfoView/btn_worship");
        Until(() => War.isWorship == 1, "worship is thanked for");
        CloseGains();
        Press(Key.Escape);
    }
}
