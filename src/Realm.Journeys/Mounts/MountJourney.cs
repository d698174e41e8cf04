/*
 * Gives the journeys of mounts their way into the window: OpenMounts opens it at a tab, Choose
 * picks from the list, and SaddlePony uses both.
 */
namespace Realm.Journeys.Mounts;

/// <summary>Steps that the journeys of mounts and wings share.</summary>
public abstract class MountJourney : Journey
{
    protected const uint Pony = 1001, Chestnut = 1, Nightfall = 3, Tusker = 11;

    /// <summary>
    /// The mark only quiets the compiler; before the mounts are known, reading a member throws.
    /// </summary>
    protected static MountInfoMsg_68_1 Stable => MountMode.Instance.m_CurMountInfo!;

    protected UIHand OpenMounts(string tab)
    {
        var window = OpenDoor<MountView>("btn_mount");
        window["toggles"].Button(tab).Tap();
        return window;
    }

    /// <summary>Awakens the pony and saddles it; the window stays open.</summary>
    protected UIHand SaddlePony()
    {
        var window = OpenMounts("Stable");
        Choose(window, Pony);
        window.Button("Awaken").Tap();
        window.Button("Saddle up").Tap();
        Until(() => Stable.inUse == Pony, "the pony is saddled");
        return window;
    }

    protected void Choose(UIHand window, uint mount)
    {
        // Entries are named by mount id, so the pony's path ends in 1001.
        string path = $"go_child/MountMewsView/go_list/sv_/grid_/{mount}";
        Until(() => window.Shows(path), $"the stable lists mount {mount}");
        window.Tap(path);
    }
}
