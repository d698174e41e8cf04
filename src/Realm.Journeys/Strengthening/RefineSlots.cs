/*
 * Refines the slots from a stock of 100 crystals, once by hand and then automatically until too
 * few are left. Levels adds up all slots, so progress can be measured without knowing which slot
 * the wheel has chosen. The total reached must be the same after a new sign-in.
 */
namespace Realm.Journeys.Strengthening;

/// <summary>The wheel turns to the lowest slot. One is refined by hand, then the rest until the crystals run out.</summary>
public sealed class RefineSlots : GrowthJourney
{
    static int Levels => RoleMode.Instance.GetEquipsInfo(0).Sum(slot => slot.refine);

    protected override void Play()
    {
        Begin(Job.Knight, level: 36);
        Give(Crystals, 100);
        Give(Gold, 20_000);
        var window = OpenGrowth();
        Until(() => window.Shows(Tabs + "refine/hhhd"));
        window.Tap(Tabs + "refine");
        var page = Opened<RefineView>();
        See("Weapon", page);
        page.Tap("right/btns/btn_jinglian");
        Expect(() => Levels, 1);
        Wait(0.2);
        Picture("the wheel turns to the next slot");
        // Held against needed: the first step took 6 of the 100 crystals, and the next slot asks
        // for 6 again.
        See("94/6", page);
        Wait(0.5);
        page.Tap("right/btns/btn_zidong_jinglian");
        Until(() => Owned(Crystals) < 8, "the crystals run out");
        See("Keep refining", page);
        Wait(1);
        // Accepts totals from 13 to 16. Running out by itself must not open the guide, while the
        // tap by hand below does.
        Require(Levels is > 12 and < 17 && !GoodsGuideToGetView.Instance.IsOpened);
        Picture("the crystals have run out");
        page.Tap("right/btns/btn_jinglian");
        See("Fine Recycling", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();
        page.Tap("detail_btn");
        See("Max Attack", Opened<AlchemyAdditionView>());
        Picture("what all slots give together");
        // Kept as a number, since the property would read the new state after the sign-in.
        int levels = Levels;

        SignInAnew();
        Expect(() => Levels, levels);
    }
}
