/*
 * Checks what payments open: the welcome gift with its daily parts, the rewards for the sum of
 * recharges and the first VIP gift. Pay announces a payment inside the world, and the small
 * helpers send one request and return the matching reply. Restarts between paying and claiming
 * show that both payments and claims are kept.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What a payment opens, that each reward is given once, and that none is lost.</summary>
public sealed class RechargeRuleTests : PracticeTest
{
    const ushort NotYet = 42903, ClaimedAlready = 42904;
    const uint Sword = 101100901, Letter = 7004, Basket = 7003, Potions = 1025;

    /// <summary>
    /// The product is chosen by its exact number of diamonds; an amount that no product has makes
    /// First throw.
    /// </summary>
    void Pay(Player player, uint diamonds) => World.Step("a payment", () =>
        World.Tell(new Paid(player.Hero, World.Feature<Payments>().Products.First(product => product.Diamonds == diamonds), "1")));

    static string Claim(Player player, byte day) => player.Ask(Module_29.write_29_77(1, day)).Single(line => line.StartsWith("reply 29/77 "));
    static string Reward(Player player, byte step) => player.Ask(Module_29.write_29_16(1, step)).Single(line => line.StartsWith("reply 29/16 "));
    static List<string> Parts(Player player) => player.Ask(Module_29.write_29_76());

    [Fact]
    public void The_welcome_gift_opens_a_part_a_day_and_gives_each_once()
    {
        var mira = Enter("Mira");
        Assert.Contains("reply 45/35 PayFirstPayInfo notifyExpire:0 hasPay:false", mira.Welcome);
        Assert.Contains($"code:{NotYet}", Claim(mira, 1));
        Pay(mira, 60);
        var told = mira.Received();
        // One payment has to bring these five kinds of message without being asked for them.
        foreach (string reply in (string[])["reply 45/3 ", "reply 32/1 ", "reply 29/76 ", "reply 29/15 ", "reply 45/35 "])
            Assert.Contains(told, line => line.StartsWith(reply));

        // No room: it waits.
        int filled = 0;
        while (mira.Hero.Goods.Give(new Goods(101100401)) == ResultCodes.Done) filled++;
        // A refusal for lack of room must not use up the claim, since the same part is taken two
        // lines further on.
        Assert.Contains($"code:{Inventory.Refused.BagIsFull}", Claim(mira, 1));
        // The loop counted successful gifts, so this takes out exactly the fillers it put in.
        mira.Hero.Goods.Take(new Goods(101100401, (ulong)filled));
        Assert.Contains("code:0", Claim(mira, 1));
        Assert.Contains($"code:{ClaimedAlready}", Claim(mira, 1));
        Assert.Contains($"code:{NotYet}", Claim(mira, 2));

        World.Console.Run("day");
        World.Console.Run("day");
        Pay(mira, 300);
        Restart();
        mira = Enter("Mira");
        // Two days on, part 1 stands as taken with type 2, and parts 2 and 3 are open with type 1.
        // The second payment has not begun the gift again.
        Assert.Equal("reply 29/76 GiftInitalCharge list:[{key:1 val:1 type:2} {key:1 val:2 type:1} {key:1 val:3 type:1}]", Parts(mira).Single());
        // Parts may be taken out of order. Part 2 is asked for twice, and the counts of 1 below
        // show that the second try gave nothing.
        Claim(mira, 3);
        Claim(mira, 2);
        Claim(mira, 2);
        Assert.Equal((1u, 1u, 1u), (mira.Hero.Goods.Count(Sword), mira.Hero.Goods.Count(Letter), mira.Hero.Goods.Count(Basket)));
    }

    [Fact]
    public void Rewards_count_all_recharges_together()
    {
        var mira = Enter("Mira");
        Assert.Contains($"code:{NotYet}", Reward(mira, 1));
        Pay(mira, 60);
        Pay(mira, 300);
        Restart();
        mira = Enter("Mira");
        Assert.StartsWith("reply 29/14 GiftPayActivityInfo info:[{id:1 type:1 value:60 ", mira.Ask(Module_29.write_29_14()).Single());
        Assert.Contains("code:0", Reward(mira, 1));
        // The two payments make 60 + 300 = 360 together, and the sum has outlived the restart.
        Assert.Contains("code:0", Reward(mira, 2));
        Assert.Contains($"code:{ClaimedAlready}", Reward(mira, 1));
        // Steps 0 and 200 get the same refusal as step 3, which the sum has not reached.
        foreach (byte step in (byte[])[0, 3, 200]) Assert.Contains($"code:{NotYet}", Reward(mira, step));
        Assert.Equal(1u, mira.Hero.Goods.Count(Potions));
    }

    [Fact]
    public void The_first_VIP_gift_comes_with_the_first_payment_only()
    {
        var mira = Enter("Mira");
        string Take(byte level) => mira.Ask(Module_29.write_29_10(level)).Single(line => line.StartsWith("reply 29/10 "));
        Assert.Contains($"code:{NotYet}", Take(0));
        Pay(mira, 60);
        // Paying opens the gift of level 0 but not that of level 1.
        Assert.Contains($"code:{NotYet}", Take(1));
        Assert.Contains("code:0", Take(0));
        Assert.Contains($"code:{ClaimedAlready}", Take(0));
        Assert.Contains("firstPayState:3", mira.Ask(Module_29.write_29_9()).Single());
    }
}
