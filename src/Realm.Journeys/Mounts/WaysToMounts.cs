/*
 * Checks that jumps from elsewhere land on the right page. Follow opens a jump, waits for its page
 * and closes the window, so the next jump cannot find it still open. The jump with an item must
 * also show that item's mount, and the button after a defeat must bring the hero back to town
 * alive before the mount window counts.
 */
namespace Realm.Journeys.Mounts;

/// <summary>Hints, goods and a defeat lead to the page of mounts or wings that they speak of.</summary>
public sealed class WaysToMounts : MountJourney
{
    const uint Collar = 100412;

    protected override void Play()
    {
        Begin(level: 28);
        // Three ids lead to the same page.
        foreach (int jump in (int[])[Function.Mounts, Function.MountsEntry2, Function.MountsPage2])
            Follow<MountView>(jump, "equip");
        Follow<MountView>(Function.Stable, "go_child/MountMewsView");
        Follow<WingView>(Function.Wings, "advanced/right/new");
        Follow<WingView>(Function.WingsPage2, "advanced/right/item");
        Follow<WingView>(Function.WingAppearance, "appearance");
        UIGuideConst.openByUIGuideID(Function.StableMount, Collar);
        See("Greymane", Opened<MountView>()["go_child/MountMewsView/go_mount/name"]);
        Close<MountView>();

        Travel(Maps.GlimmerHollow);
        Order("kill");
        Opened<CopyFailView>().Tap("window/body/grid/btn_mount");
        Until(() => Me.mapId == Maps.Town && !Hero.IsDie);
        Opened<MountView>();
    }

    void Follow<T>(int jump, string page) where T : BaseView<T>, new()
    {
        UIGuideConst.openByUIGuideID(jump);
        var window = Opened<T>();
        Until(() => window.Shows(page), $"jump {jump} shows {page}");
        Close<T>();
    }
}
