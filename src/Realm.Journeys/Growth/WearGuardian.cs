/*
 * Takes a guardian from the bag to the body and back, and then combines two into another kind.
 * Each action goes through the tips of the item, and its effect is read from the power, the
 * guardian model or the number of goods owned. The halves depend on each other, as the one taken
 * off is needed again for combining.
 */
using Realm.Journeys.Forging;

namespace Realm.Journeys.Growth;

/// <summary>A guardian is put on from the bag, learns, and is taken off again after a new sign-in; a greater one is made of two.</summary>
public sealed class WearGuardian : WorkshopJourney
{
    const uint Little = 381001, Sworn = 381002;

    protected override void Play()
    {
        Begin(level: 30);
        Give(Little, 1);
        var bag = Open<GoodsView>("btn_beibao");
        ulong power = Me.fightPoint;
        bag.Goods(Little).Tap();
        Picture("a guardian");
        Opened<GuardTipsView>().Button("Put on").Tap();
        Until(() => GuarderMode.Instance.GetGuarderOnBody(0) != null && Me.fightPoint > power, "it helps");
        Order("guardian 130");
        Until(() => GuarderMode.Instance.GetGuardLvl(Little) == 3, "it has learnt");
        Close<GoodsView>();
        Until(() => Me.guarder == Little, "everybody sees it");
        Picture("it walks along");

        SignInAnew();
        Until(() => GuarderMode.Instance.GetGuardLvl(Little) == 3, "nothing is forgotten");
        Open<GoodsView>("btn_beibao");
        Opened<EquipList>().Goods(Little).Tap();
        Opened<GuardTipsView>().Button("Take off").Tap();
        Until(() => GuarderMode.Instance.GetGuarderList().Count == 0 && Owned(Little) == 1);

        // Together with the one just taken off this makes two, which is the 2/2 expected below.
        Give(Little, 1);
        Give(Gold, 5000);
        Opened<GoodsView>().Goods(Little).Tap();
        Opened<GuardTipsView>().Button("Combine").Tap();
        See("2/2", Opened<SynthesisView>());
        Opened<SynthesisView>().Tap("synthesis/btn_ok");
        TakeGains("Sworn Warden");
        Require(Owned(Sworn) == 1 && Owned(Little) == 0);
    }
}
