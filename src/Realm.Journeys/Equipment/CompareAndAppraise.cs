/*
 * Follows one sword from comparison through appraisal to being worn, and checks taking off, the
 * suit notice and the choice of a weaker piece on the way. FromTips does each change from the bag,
 * while WornAt and Slot read the result. What is worn at the end is compared again after a new
 * sign-in.
 */
namespace Realm.Journeys.Equipment;

/// <summary>A fine piece is read beside the worn one, appraised and put on; another is taken off; two make a suit.</summary>
public sealed class CompareAndAppraise : EquipmentJourney
{
    /// <summary>
    /// The line plus the place gives the piece: Moonlit + 2 is 102100102, worn at place 2.
    /// </summary>
    const uint Sword = Stormcrown + 1, Armour = Moonlit + 2, Helmet = Moonlit + 3;

    protected override void Play()
    {
        Begin(Job.Knight, level: 32);
        GiveQuietly(Armour, Helmet);
        Order($"unbound {Sword}");
        Never(() => EquipPutOnView.Instance.IsOpened);
        // The weapon worn at the start is remembered, as it is the weaker one put back on later.
        var (bag, diamonds, plain) = (OpenBag(), Me.diamond, WornAt(1));

        bag.Goods(Sword).Tap();
        var both = Opened<EquiptTipsCompareView>();
        See("Stormcrown Sword", both["left"]);
        See("Sunforged Sword", both["right"]);
        See("+688", both["left"]);
        Wait(0.5);
        Picture("the new piece beside the worn one");
        Close<EquiptTipsCompareView>();
        Require(GoodsView.Instance.IsOpened && !EquiptTipsView.Instance.IsOpened, "Escape has closed the comparison alone");

        FromTips(bag, Sword, "Appraise");
        var question = Asked("20 diamonds");
        Picture("the price of the appraisal");
        question.Ok();
        Toast("Appraised");
        Expect(() => Me.diamond, diamonds - 20);
        FromTips(bag, Sword);
        Expect(() => Shown(Slot("L/1")), Sword);

        Slot("L/4").Tap();
        Opened<EquiptTipsView>().Button("Take off").Tap();
        Expect(() => Shown(Slot("L/4")), 0u);
        Never(() => EquipPutOnView.Instance.IsOpened);

        FromTips(bag, Armour);
        Expect(() => WornAt(2), Armour);
        FromTips(bag, Helmet);
        // Armour and helmet are now both worn, which makes two pieces of the line.
        See("2 of 6", Opened<EquipSuitEnoughTipsView>());
        Picture("the suit is announced");
        Closed<EquipSuitEnoughTipsView>();

        // Whoever chooses the weaker piece keeps it.
        FromTips(bag, plain);
        Expect(() => WornAt(1), plain);
        // The better sword lies in the bag again, yet it must not be offered.
        Never(() => EquipPutOnView.Instance.IsOpened);
        FromTips(bag, Sword);
        Expect(() => WornAt(1), Sword);

        SignInAnew();
        TurnDownOffers();
        OpenBag();
        // Place 4 was emptied above and has to stay empty, hence the 0.
        Expect(() => (WornAt(1), WornAt(3), WornAt(4)), (Sword, Helmet, 0u));
        Slot("L/1").Tap();
        See("Appraisal", Opened<EquiptTipsView>());
        Picture("the appraisal is kept");
    }
}
