/*
 * Lets the bag's offer turn three gold and two diamond pouches into 3,000 gold and 100 diamonds,
 * and checks purse and pouches afterwards.
 */
namespace Realm.Journeys.Bag;

/// <summary>The bag offers to turn its pouches into money.</summary>
public sealed class EmptyPouches : BagJourney
{
    const uint GoldPouch = 1031, DiamondPouch = 1033;

    protected override void Play()
    {
        Begin();
        Give(GoldPouch, 3);
        Give(DiamondPouch, 2);
        Until(() => Owned(DiamondPouch) == 2);
        var (gold, diamonds) = (Me.gold, Me.diamond);
        // The button is tapped without OpenBag, because the offer is what must open, not
        // GoodsView.
        Screen.Named("btn_beibao").Tap();
        var prompt = Opened<AutoUseMoneyItem>();
        Expect(() => (prompt.Text("window/gold/label"), prompt.Text("window/diam/label")), ("3,000", "100"));
        Picture("both totals");
        Press(Key.Enter);
        Expect(() => (Me.gold, Me.diamond, Owned(GoldPouch) + Owned(DiamondPouch)), (gold + 3000, diamonds + 100, 0));
        Picture("they are money now");
    }
}
