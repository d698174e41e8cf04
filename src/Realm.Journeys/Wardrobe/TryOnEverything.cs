/*
 * Tries on mounts, wings and a title in the wardrobe window, and puts on the ones that are owned.
 * The first half earns one of each kind, since the second half needs something owned to set
 * against what is not. Each page then ends in a check of the player's state, and for mounts the
 * refusal is tested as well.
 */
using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wardrobe;

/// <summary>Mounts, wings and titles can be tried on without owning them; what is owned is put on right there.</summary>
public sealed class TryOnEverything : MountJourney
{
    /// <summary>
    /// Ids are unique within a kind, not across kinds: 1001 is a pair of wings here and an outfit
    /// in WardrobeJourney.
    /// </summary>
    const uint Sunhaven = 3, Fledgling = 1001, Gold = 900003;

    protected override void Play()
    {
        Begin(level: 30);
        Order($"title {Sunhaven}");
        // The new title brings up a window of its own, which is closed unused, so that the title
        // is put on later from the wardrobe.
        Opened<TitlePutOnView>();
        Close<TitlePutOnView>();
        Give(Gold, 500);
        var wings = OpenDoor<WingView>("btn_wing");
        wings.Button("Choose a figure").Tap();
        wings.Tap("appearance/scrollview/wing/1/grid/1");
        wings.Button("Activate").Tap();
        // Choosing and activating makes the wings owned; the later check of WingId is the one for
        // wearing them.
        Until(() => WingMode.Instance.Owns(Fledgling), "there are wings to put on");
        Close<WingView>();
        var stable = OpenMounts("Stable");
        Choose(stable, Pony);
        stable.Button("Awaken").Tap();
        Until(() => MountMode.Instance.IsHasMount(Pony), "there is a pony to saddle");
        Close<MountView>();

        var window = OpenDoor<RoleDecorateView>("btn_roleDecorate");
        window["grid_func"].Button("Mounts").Tap();
        Until(() => RoleDecorate_Mount_DressView.Instance.IsOpened, "the mounts are shown");
        window.Row("Nightfall").Tap();
        // It is loaded, and then mounted.
        Wait(1);
        Picture("a mount that is only tried on");
        window["go_child/RoleDecorate_MountView"].Button("Put it on").Tap();
        // Nightfall was not awakened, so putting it on must be refused with this message, while
        // Clover below, the pony from the stable, is accepted.
        Toast("not in your stable");
        window.Row("Clover").Tap();
        window["go_child/RoleDecorate_MountView"].Button("Put it on").Tap();
        Until(() => Stable.inUse == Pony, "the pony is saddled");
        Wait(1);
        Picture("the mount in use");

        window["grid_func"].Button("Wings").Tap();
        // These wings are looked at and left; WingId is checked after the owned pair is put on.
        window.Row("White Feathers").Tap();
        Picture("wings that are only tried on");
        window.Row("Fledgling Wings").Tap();
        window["go_child/RoleDecorate_WingView"].Button("Put it on").Tap();
        Until(() => Me.WingId == Fledgling, "the wings are worn");

        window["grid_func"].Button("Titles").Tap();
        window["go_child/RoleDecorate_TitleView"].Button("Renown").Tap();
        // The cells of the list are named by title id, so the path ends in 3 for Sunhaven.
        window.Tap($"go_child/RoleDecorate_TitleView/go_child/RoleDecorate_Title_DressView/list/sv_/grid_/{Sunhaven}");
        window["go_child/RoleDecorate_TitleView"].Button("Put it on").Tap();
        Until(() => Me.titleList.Contains(Sunhaven), "the title is worn");
        Picture("a title over the head");
        Close<RoleDecorateView>();
    }
}
