/*
 * Advances the wings in four stages, from a single step to steps paid with diamonds, then feeds
 * them two items and checks that everything is kept. The dust given at the start must last through
 * the first three stages, since what is left at each decides how the next one ends. Results are
 * read from WingMode.
 */
using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wings;

/// <summary>Advancing once, then on until the grade changes, then until the dust is gone, then for diamonds; and the two fed items.</summary>
public sealed class AdvanceWings : MountJourney
{
    const uint Dust = 100300, Essence = 100302, Pearl = 100303, Diamonds = 900001, Gold = 900003;
    const string Advance = "advanced/right/new/advance/";

    /// <summary>
    /// Read afresh at each use, so it also gives the new message after signing in. It needs
    /// winginfo to have arrived.
    /// </summary>
    static WingInfoMsg_51_1 Wings => WingMode.Instance.winginfo!;

    protected override void Play()
    {
        Begin(level: 28);
        Give(Gold, 500);
        Give(Dust, 80);
        var window = OpenDoor<WingView>("btn_wing");
        window.Tap(Advance + "btn_autoup");
        // One advance costs two dust: 80 - 2 = 78. It may fill a star and leave no experience
        // over, so either sign will do.
        Until(() => Owned(Dust) == 78 && (Wings.exp > 0 || Wings.star > 0), "one advance is made");
        window.Button("Keep going").Tap();
        Until(() => Wings.star >= 5, "stars come");
        Picture("on and on");
        Until(() => Wings.grade == 2, "the grade changes");
        See("Keep going", window);
        long left = Owned(Dust);
        Wait(1);
        // A new grade stops the run by itself: the stars are back at 0 and no dust is spent during
        // the pause. More than 3 must be left for the next run to have something to use.
        Require(Wings.star == 0 && Owned(Dust) == left && left > 3);
        window.Button("Keep going").Tap();
        Until(() => Owned(Dust) < 3, "the dust runs out");
        See("Keep going", window);
        Require(!GoodsGuideToGetView.Instance.IsOpened);

        Give(Diamonds, 6);
        long diamonds = Owned(Diamonds);
        window.Tap(Advance + "auto");
        window.Tap(Advance + "btn_autoup");
        // With the box ticked, the last dust is used up and diamonds pay for what is missing.
        Until(() => Owned(Dust) == 0 && Owned(Diamonds) < diamonds, "the rest is bought");

        window.Button("Figures").Tap();
        window.Tap("appearance/scrollview/wing/1/grid/1");
        window.Button("Activate").Tap();
        window.Button("Wear").Tap();
        window.Tap("toggles/ckb_wing");
        Give(Essence, 30);
        Give(Pearl, 2);
        window.Button("Nurture").Tap();
        window.Button("Use all").Tap();
        See("Fed 20/20", window);
        window.Tap("advanced/right/item/ItemTog/item2");
        window.Button("Use all").Tap();
        See("Fed 2/5", window);
        Picture("both are fed");
        var (star, exp) = (Wings.star, Wings.exp);

        SignInAnew();
        // Of 30 essence 20 were fed, so 10 remain, and both pearls count as growth.
        Require((Wings.grade, Wings.star, Wings.exp, Wings.talent, Wings.grow, Owned(Essence)) == (2, star, exp, 20, 2, 10));
    }
}
