/*
 * Buys from the gift shop with request 29/142 and looks at the code, the bag and the offer that
 * the client is shown. EnterGrown brings a hero to the level at which the offers appear and tops
 * up her diamonds. Pay delivers the product of the pack directly, in the place of a payment. Days
 * are then passed and the world restarted to see which limits end with the week and which claims
 * stay.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the gift shop refuses, when it is filled up, and that a gift that was paid for is never lost.</summary>
public sealed class GiftShopRuleTests : PracticeTest
{
    const uint Potions = 5601, Pack = 5611, PackType = 2, Bundle = 1025, Chest = 1022;

    static List<string> Ask(Player player, uint gift, uint type, ushort count = 1) => player.Ask(Module_29.write_29_142(gift, type, count));
    /// <summary>
    /// The blank after the number keeps a short code from matching the start of a longer one.
    /// </summary>
    static void Answers(ushort code, List<string> lines) => Assert.Contains(lines, line => line.StartsWith($"reply 29/142 ") && line.Contains($"code:{code} "));

    Player EnterGrown()
    {
        var mira = Enter("Mira");
        // Before she has grown there is nothing on offer. The level then brings the list without a
        // request.
        Assert.Equal("reply 29/141 GiftOpenServerGiftInfo giftList:[]", mira.Ask(Module_29.write_29_141()).Single());
        World.Console.Run("level 20");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/141 ") && line.Contains($"id:{Pack} "));
        // These come on top of what she has already, so tests must start from the count they read
        // and not from 60.
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 60));
        return mira;
    }

    void Pay(Hero hero) => World.Step("a payment", () => World.Feature<Payments>().Products.First(product => product.Mode == Pack).Deliver(hero));

    [Fact]
    public void Gifts_for_diamonds_are_limited_until_Monday()
    {
        var mira = EnterGrown();
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        // Six is over the week's five and is refused whole, not cut down to five. None at all, or
        // a type that the gift does not have, is not offered.
        Answers(GiftShop.Refused.SoldOut, Ask(mira, Potions, 1, 6));
        Answers(GiftShop.Refused.NotOffered, Ask(mira, Potions, 1, 0));
        Answers(GiftShop.Refused.NotOffered, Ask(mira, Potions, 9));
        Answers(ResultCodes.Done, Ask(mira, Potions, 1, 5));
        // Five at 20 diamonds each make 100, and five bundles from each make 25.
        Assert.Equal((diamonds - 100, 25u), (mira.Hero.Goods.Count(Money.Diamonds), mira.Hero.Goods.Count(Bundle)));
        Restart();
        mira = Enter("Mira");
        Answers(GiftShop.Refused.SoldOut, Ask(mira, Potions, 1));
        // From Saturday to Monday.
        World.Console.Run("day");
        Answers(GiftShop.Refused.SoldOut, Ask(mira, Potions, 1));
        World.Console.Run("day");
        Assert.Contains(mira.Received(), line => line.Contains($"id:{Potions} type:1 remainTimes:5 "));
        // With five on offer again only the empty purse can be the reason for the refusal.
        mira.Hero.Goods.Take(new Goods(Money.Diamonds, mira.Hero.Goods.Count(Money.Diamonds)));
        Answers(Inventory.Refused.NoDiamonds, Ask(mira, Potions, 1));
    }

    [Fact]
    public void A_gift_that_was_paid_for_waits_for_room_and_outlives_the_week()
    {
        var mira = EnterGrown();
        Answers(GiftShop.Refused.NotPaid, Ask(mira, Pack, PackType));
        // Two payments, though only one gift a week is offered: both count.
        Pay(mira.Hero);
        Pay(mira.Hero);
        Assert.Contains(mira.Received(), line => line.Contains($"id:{Pack} type:{PackType} endTime:") && line.Contains("isPayed:1"));
        // Fills the bag until Give reports something other than Done, so that the paid gift finds
        // no room.
        while (mira.Hero.Goods.Give(new Goods(101100401)) == ResultCodes.Done) { }
        Answers(Inventory.Refused.BagIsFull, Ask(mira, Pack, PackType));
        // Nine days cross a Monday whatever day it is, so the claim has to outlive both the new
        // week and the restart.
        for (int day = 0; day < 9; day++) World.Console.Run("day");
        Restart();
        mira = Enter("Mira");
        World.Step("room", () => mira.Hero.Goods.Take(new Goods(101100401, 10)));
        // Two payments wait: after the first gift the last line still shows one as paid, after the
        // second it does not.
        Assert.Contains("isPayed:1", Ask(mira, Pack, PackType)[^1]);
        Assert.DoesNotContain("isPayed:1", Ask(mira, Pack, PackType)[^1]);
        // It has cost this week's offer nothing.
        var refusal = Ask(mira, Pack, PackType);
        Answers(GiftShop.Refused.NotPaid, refusal);
        Assert.Contains("remainTimes:1", refusal[0]);
        // Two packs with two chests each.
        Assert.Equal(4u, mira.Hero.Goods.Count(Chest));
    }
}
