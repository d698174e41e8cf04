/*
 * Activates and wears a figure, looks at it in the world, and finds it again after a new sign-in.
 * Two refusals are met along the way: one before a figure is picked, and one at a figure that
 * needs a higher grade.
 */
using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wings;

/// <summary>A figure is activated and worn, in the world and in the list of characters; a later one is still locked.</summary>
public sealed class WearWings : MountJourney
{
    const uint Fledgling = 1001, Gold = 900003;
    const string Figures = "appearance/scrollview/wing/";

    protected override void Play()
    {
        Begin(level: 28);
        Give(Gold, 500);
        var window = OpenDoor<WingView>("btn_wing");
        Picture("grey without a figure");
        window.Button("Choose a figure").Tap();
        window.Button("Activate").Tap();
        Toast("enough");
        window.Tap(Figures + "1/grid/1");
        See("Fledgling", window["appearance/left/name"]);
        window.Button("Activate").Tap();
        window.Button("Wear").Tap();
        See("Worn", window["appearance/left/btn_equip"]);
        window.Button("Collection").Tap();
        See("(1/2)", window["appearance/panel"]);
        Picture("worn, and the suit");
        window.Tap(Figures + "2/grid/0");
        See("must reach grade 2", window);
        Close<WingView>();
        // The figure in the world is awaited, because it may appear later than the window says so.
        Until(() => Hero.GoWing is { Active: true }, "the hero wears them");
        Picture("in the world");

        SignInAnew();
        // The worn figure must be known both to the hero and to the list of characters. Single
        // also demands that the list holds exactly one.
        Require(Me.WingId == Fledgling && LoginMode.Instance.LoginInfos!.Single().wing == Fledgling);
    }
}
