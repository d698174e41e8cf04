/*
 * Fills a knight's bag, checks which goods carry an arrow or a red dot, counts each kind and
 * tidies. Cells reads the order from the data, so the same list can be compared before and after a
 * new sign-in.
 */
namespace Realm.Journeys.Bag;

/// <summary>The four kinds of goods, their marks, and tidying, whose order outlasts a new sign-in.</summary>
public sealed class LookThroughBag : BagJourney
{
    const uint Potion = 1001, Chest = 1021, BetterSword = 101100201, Staff = 101200101, Eggshell = 4002;

    /// <summary>
    /// Sorting by cell number gives the order in which the goods lie.
    /// </summary>
    static List<uint> Cells() =>
        [.. GoodsMode.Instance.GetPGoodsByCategory(GoodsMode.BagCategory.All).OrderBy(cell => cell.Key).Select(cell => cell.Value.goodsId)];

    protected override void Play()
    {
        Begin(Job.Knight);
        Order("exp 60000");
        foreach (uint goods in new[] { Staff, Eggshell, Ore, Potion }) Give(goods);
        // Any other would be put on within five seconds.
        Order($"tradable {BetterSword} 1");
        Wait(3);
        Until(() => !FunOpenMgr.Instance.IsRunning);
        var bag = OpenBag();
        Until(() => bag.Goods(BetterSword).Shows("uptips") && bag.Goods(Chest).Shows("hhhd") && bag.Shows("menu/tog_bag/hhhd"));
        // Missing marks mean something only now that the others have appeared.
        Require(!bag.Goods(Ore).Shows("hhhd") && !bag.Goods(Ore).Shows("uptips"));
        Require(!bag.Shows("menu/tog_melting") && bag.Shows("menu/tog_warehouse"));
        Picture("all goods, with an arrow and a red dot");

        // The 6 of ckb_item are all the goods of the tidy list below; the other toggles show a
        // part of them.
        foreach (var (toggle, count) in new[] { ("ckb_equip", 2), ("ckb_book", 4), ("ckb_debris", 1), ("ckb_item", 6) })
        {
            bag.Named(toggle).Tap();
            See($"{count}/{GoodsMode.Instance.capacity}", bag);
        }
        bag.Button("Tidy").Tap();
        List<uint> tidy = [Chest, Potion, Ore, Eggshell, BetterSword, Staff];
        Until(() => Cells().SequenceEqual(tidy));
        Picture("tidied");

        SignInAnew();
        Until(() => Cells().SequenceEqual(tidy));
    }
}
