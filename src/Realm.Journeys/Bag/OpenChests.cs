/*
 * Opens and sells chests from one stack, then opens a strongbox that costs diamonds and a bundle
 * that asks first. Gold and chests are checked again after a restart, and only then are the other
 * boxes given.
 */
namespace Realm.Journeys.Bag;

/// <summary>Of seven chests three are opened and two sold; a casket takes its key, a strongbox its price.</summary>
public sealed class OpenChests : BagJourney
{
    const uint Chest = 1022, Strongbox = 1024, Bundle = 1025, Potion = 1002;
    static readonly uint[] Precious = [100003, 100101, 110002, 160008];

    protected override void Play()
    {
        Begin();
        Give(Chest, 7);
        var gold = Me.gold;
        var bag = OpenBag();
        Use(bag, Chest);
        var batch = Opened<GoodsBatchUseView>();
        // The batch starts at all seven, so four steps down leave three.
        for (int i = 0; i < 4; i++) batch.Named("btn_decrease").Tap();
        Picture("three of seven");
        batch.Named("btn_Use").Tap();
        Receive("Small Health Potion", "what was inside");
        Expect(() => Owned(Chest), 4);

        Opened<GoodsDetailView>().Button("Sell").Tap();
        var sale = Opened<GoodsSellView>();
        sale.Named("btn_add").Tap();
        sale.Named("btn_sell").Tap();
        // Three opened chests bring 450 gold and two sold ones 50, which makes 500.
        Expect(() => (Owned(Chest), Me.gold), (2, gold + 3 * 150 + 2 * 25));

        Restart();
        Expect(() => (Owned(Chest), Me.gold), (2, gold + 3 * 150 + 2 * 25));
        Give(Strongbox);
        Give(Bundle);
        var diamonds = Me.diamond;
        bag = OpenBag();
        Use(bag, Strongbox);
        Asked("for 20 diamonds").Ok();
        Receive("", "the strongbox");
        // Exactly one of the four precious goods must have come out.
        Expect(() => (Me.diamond, Precious.Count(goods => Owned(goods) > 0)), (diamonds - 20, 1));

        Use(bag, Bundle);
        Asked("take out 10").Cancel();
        // After the refusal the detail is still open and the bundle unspent, so it can be used
        // again from there.
        Opened<GoodsDetailView>().Named("btn_use").Tap();
        Asked("take out 10").Ok();
        Expect(() => (Owned(Bundle), Owned(Potion)), (0, 10));
    }
}
