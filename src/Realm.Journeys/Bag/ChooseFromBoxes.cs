/*
 * Spends three kinds of boxes, each through its own window: three gem boxes shared out among
 * stones, one wish, and two coffers that take keys. Each limit is also overstepped once to see the
 * refusal, and the bag is compared with itself across a restart.
 */
namespace Realm.Journeys.Bag;

/// <summary>Three boxes are used all your boxes, two coffers opened with keys, and a wish is made.</summary>
public sealed class ChooseFromBoxes : BagJourney
{
    const uint Star = 1026, GemBox = 1027, Coffer = 191200, CofferKey = 100006, FineWhetstone = 100002, StarlitWhetstone = 100003, Egg = 5002;

    protected override void Play()
    {
        Begin();
        GiveQuietly(GemBox, 3);
        GiveQuietly(Star);
        Give(Coffer, 5);
        Give(CofferKey, 5);
        var bag = OpenBag();

        bag.Goods(GemBox).Tap();
        var box = Opened<GoodsSelectTipsView>();
        box.Button("Take").Tap();
        Toast("Choose something");
        box.Row("Fine Whetstone").Tap();
        box.Row("Fine Whetstone").Named("btn_add").Tap();
        box.Row("Starlit Whetstone").Named("btn_add").Tap();
        // The tap on the row and btn_add chose two Fine Whetstones, and a third box went to a
        // Starlit one, so this fourth choice is refused.
        box.Row("Polishing Stone").Tap();
        Toast("used all your boxes");
        Picture("two boxes of one kind and one of another");
        box.Button("Take").Tap();
        Receive("Fine Whetstone", "the stones");

        Use(bag, Star);
        var gift = Opened<SelectGiftView>();
        Picture("four wishes");
        gift.Row("Egg of a Dragonling").Button("Choose").Tap();
        Asked("Wish for Egg of a Dragonling").Ok();
        Closed<SelectGiftView>();
        Receive("Dragonling", "the wish has come true");
        // Two boxes gave 20 fine stones and one gave 5 starlit ones.
        Expect(() => (Owned(FineWhetstone), Owned(StarlitWhetstone), Owned(Egg), Owned(GemBox) + Owned(Star)), (20, 5, 1, 0));

        bag.Goods(Coffer).Tap();
        var coffer = Opened<GoodsRandomSelectTipsView>();
        See("1.5%", coffer);
        coffer.Named("btn_max").Tap();
        See("×4", coffer);
        // Each coffer takes two keys: two use 4 of the 5, and a third would need 6.
        coffer.Named("btn_add").Tap();
        Toast("more keys");
        Picture("five keys open two coffers");
        coffer.Button("Open").Tap();
        Receive("", "what luck has sent");

        // The set is filled before the restart, so the comparison does not read the later bag
        // twice.
        var all = GoodsMode.Instance.CountDic.Where(kind => kind.Value > 0).ToHashSet();
        Restart();
        Expect(() => (Owned(Coffer), Owned(CofferKey)), (3, 1));
        Require(all.SetEquals(GoodsMode.Instance.CountDic.Where(kind => kind.Value > 0)));
    }
}
