/*
 * Claims rewards for signing in, visits, cards, recharges and funds, then claims them again after
 * another day, a restart or an absence. Grown gives a hero of the wanted level, Again restarts the
 * world and enters anew, and Pay acts as the store. Code turns the answer into a number, and the
 * tests compare several at once as a tuple, whose parts run from left to right, so their order is
 * part of the test. Letters and Received empty what has come, so each look shows only what is new.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Rewards for coming back and for recharges: each is given once, whatever the clock or the line does, and what was earned is not lost.</summary>
public sealed class ComebackRuleTests : PracticeTest
{
    const ushort NotYet = 42903, ClaimedAlready = 42904;
    const uint Deck = 101001, Box = 1027, Hourglass = 5607;

    /// <summary>
    /// Takes the first line with a code, whichever reply it belongs to, and reads the digits up to
    /// the next space: "code:42903 type:1" gives 42903. An answer without any code throws and fails
    /// the test.
    /// </summary>
    static ushort Code(Player player, ByteStream request)
    {
        string answer = player.Ask(request).First(line => line.Contains("code:"));
        return ushort.Parse(answer[(answer.IndexOf("code:") + 5)..].Split(' ')[0]);
    }

    Player Grown(int level = 20)
    {
        var mira = Enter("Mira");
        World.Console.Run($"level {level}");
        // Drops the news of the new level, so that later looks at the lines begin empty.
        mira.Received();
        return mira;
    }

    /// <summary>
    /// The restarted world begins in the given year, which lets a test put the clock forward and
    /// back. Players from before belong to the old world and must not be used any more.
    /// </summary>
    Player Again(int year = 2025)
    {
        Restart(year);
        return Enter("Mira");
    }

    /// <summary>
    /// The goods are delivered before the payment is told, both in one step of the world. Whatever
    /// listens for Paid therefore finds the hero with the purchase already in hand.
    /// </summary>
    void Pay(Player player, Predicate<Product> wanted) => World.Step("a payment", () =>
    {
        var product = World.Feature<Payments>().Products.First(product => wanted(product));
        product.Deliver(player.Hero);
        World.Tell(new Paid(player.Hero, product, "1"));
    });

    /// <summary>The titles of the letters that came, with their texts.</summary>
    static List<string> Letters(Player player) =>
        player.Received().FindAll(line => line.StartsWith("reply 12/1 ")).ConvertAll(line => line.Split("title:\"")[1].Split('"')[0]);

    [Fact]
    public void A_day_is_signed_once_and_its_chest_opens_once()
    {
        var mira = Grown();
        Assert.Equal((0, ClaimedAlready), (Code(mira, Module_29.write_29_4(0, 1)), Code(mira, Module_29.write_29_4(0, 2))));
        mira = Again();
        // The signature of the first day is still known after the restart, and the chest for three
        // days cannot be opened after one.
        Assert.Equal((ClaimedAlready, NotYet), (Code(mira, Module_29.write_29_4(0, 2)), Code(mira, Module_29.write_29_4(2, 3))));
        for (int day = 2; day <= 3; day++)
        {
            World.Console.Run("day");
            Assert.Equal(0, Code(mira, Module_29.write_29_4(0, (ushort)day)));
        }
        Assert.Contains("signDate:3 fatalism:0 status:2 retroactive:0 maxRetroactive:0 signInList:[1 2 3]", mira.Ask(Module_29.write_29_3()).Single());
        Assert.Equal((0, ClaimedAlready, 1u), (Code(mira, Module_29.write_29_4(2, 3)), Code(mira, Module_29.write_29_4(2, 3)), mira.Hero.Goods.Count(Box)));
        // The date was wrong for one evening, and is put right.
        mira = Again(2031);
        // The fourth day is signed in 2031 and the fifth after the clock has gone back to 2025. A
        // later date that was once seen must not block the days that follow.
        Assert.Equal(0, Code(mira, Module_29.write_29_4(0, 4)));
        mira = Again();
        Assert.Equal(0, Code(mira, Module_29.write_29_4(0, 5)));
    }

    [Fact]
    public void The_calendar_begins_anew_and_posts_the_chests_that_stayed_closed()
    {
        var mira = Grown();
        for (int day = 1; day <= 30; day++)
        {
            // Each day is signed before the next begins. When the thirtieth has passed, the
            // calendar starts again at day 1, and the chests that nobody opened come by letter.
            Assert.Equal(0, Code(mira, Module_29.write_29_4(0, (ushort)day)));
            World.Console.Run("day");
        }
        Assert.Contains("Your chests", Letters(mira));
        Assert.Contains("signDate:1 fatalism:0 status:1", mira.Ask(Module_29.write_29_3()).Single());
    }

    [Fact]
    public void Each_login_gift_opens_on_its_day_and_waits()
    {
        var mira = Grown();
        Assert.Equal((0, ClaimedAlready, NotYet), (Code(mira, Module_29.write_29_1(1)), Code(mira, Module_29.write_29_1(1)), Code(mira, Module_29.write_29_1(2))));
        // Twelve days go by, yet the welcome below speaks of day 8, the last gift. Gift 1 is the
        // only one marked as taken, and the eighth can still be claimed.
        for (int day = 0; day < 12; day++) World.Console.Run("day");
        mira = Again();
        // No more days than gifts, or the red dot would never go out.
        Assert.Contains(mira.Welcome, line => line.StartsWith("reply 29/0 ") && line.Contains("day:8 status:[1]"));
        Assert.Equal(0, Code(mira, Module_29.write_29_1(8)));
    }

    [Fact]
    public void A_month_card_pays_for_every_day_also_for_those_away()
    {
        var mira = Grown();
        // Counted before the 100 are given, so the 200 more expected below are these 100 and
        // another 100 from the card and its first letter.
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 100));
        // The hero has diamonds, but this offer is refused for want of a card. The same request
        // succeeds once the card is bought.
        Assert.Equal(GiftShop.Refused.ForCardHolders, Code(mira, Module_29.write_29_142(Hourglass, 1, 1)));
        Pay(mira, product => product.Code == "realm.card.2001");
        Assert.Equal(["Diamond Card"], Letters(mira));
        Assert.Equal(diamonds + 200, mira.Hero.Goods.Count(Money.Diamonds));
        Assert.Equal(0, Code(mira, Module_29.write_29_142(Hourglass, 1, 1)));

        // 120 hours are five days, which leaves 25 of the card's 30. The days away are settled in
        // a single letter.
        World.Console.Run("away 120");
        mira = Enter("Mira");
        Assert.Contains(mira.Welcome, line => line.StartsWith("reply 45/33 ") && line.Contains("id:2001 remainDays:25 "));
        Assert.Single(mira.Welcome, line => line.Contains("Diamond Card"));
        World.Console.Run("away 2400");
        mira = Enter("Mira");
        Assert.Contains(mira.Welcome, line => line.Contains("id:2001 totalDays:30 "));
        World.Console.Run("day");
        // After 2400 hours, or 100 days, the card has run out, and a further day brings no letter.
        Assert.Empty(Letters(mira));
    }

    [Fact]
    public void A_welcome_that_ended_while_nobody_was_there_is_settled_before_the_next()
    {
        Grown();
        // After 200 the welcome has not been settled and no letter comes. The further 600 take the
        // hero past its end: one letter settles it, and the steps of a new welcome can be claimed
        // from the first.
        World.Console.Run("away 200");
        var mira = Enter("Mira");
        Assert.DoesNotContain(mira.Welcome, line => line.Contains("From the pillow"));
        World.Console.Run("away 600");
        mira = Enter("Mira");
        Assert.Single(mira.Welcome, line => line.Contains("From the pillow"));
        Assert.Equal((0, ClaimedAlready, NotYet), (Code(mira, Module_29.write_29_60(10001, 1, 1)), Code(mira, Module_29.write_29_60(10001, 1, 1)),
            Code(mira, Module_29.write_29_60(10001, 2, 1))));
    }

    /// <summary>Clients keep an event that they have heard of, and its red dots, until the world says that nothing waits there any more.</summary>
    [Fact]
    public void The_last_word_on_an_event_is_that_nothing_waits()
    {
        var mira = Grown();
        World.Console.Run("event visits");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/43 ") && line.Contains("state:1"));
        World.Console.Run("event visits 0");
        // Gives the world time to report the end. Only the last line on the event counts, as
        // earlier ones may still say that something waits.
        Wait(2);
        string last = mira.Received().Last(line => line.StartsWith("reply 29/43 "));
        Assert.Contains("Come and see", last);
        Assert.DoesNotContain("state:1", last);

        World.Console.Run("away 200");
        mira = Enter("Mira");
        for (int day = 0; day < 11; day++) World.Console.Run("day");
        var news = mira.Received();
        // A missing line gives -1, so 29/61 must have come at all and must be later than the last
        // 29/59.
        Assert.True(news.FindLastIndex(line => line.StartsWith("reply 29/61")) > news.FindLastIndex(line => line.StartsWith("reply 29/59")));
    }

    [Fact]
    public void What_recharges_have_earned_is_claimed_once_or_comes_by_letter()
    {
        var mira = Grown();
        World.Console.Run("event recharges");
        Assert.Equal(NotYet, Code(mira, Module_29.write_29_106(1, 10)));
        // A gift pack is no recharge.
        Pay(mira, product => product.Code == "realm.daily.1013");
        Assert.Equal(NotYet, Code(mira, Module_29.write_29_106(1, 10)));
        Pay(mira, product => product.Diamonds == 980);
        Assert.Equal((0, ClaimedAlready), (Code(mira, Module_29.write_29_106(1, 10)), Code(mira, Module_29.write_29_106(1, 10))));
        // Of the second series, the first step is open after one recharge, and the second only on
        // the next day, without another payment.
        Assert.Equal((0, ClaimedAlready, NotYet),
            (Code(mira, Module_29.write_29_108(1)), Code(mira, Module_29.write_29_108(1)), Code(mira, Module_29.write_29_108(2))));
        World.Console.Run("day");
        // What was earned and not claimed comes by letter when the day ends. The daily step is
        // then closed again, while the second series goes on.
        Assert.Equal(["Left at the store"], Letters(mira));
        Assert.Equal((NotYet, 0), (Code(mira, Module_29.write_29_106(1, 50)), Code(mira, Module_29.write_29_108(2))));
        World.Console.Run("event recharges 0");
        World.Console.Run("day");
        // Ending the event also settles what is left, with one more letter, and its steps can no
        // longer be claimed.
        Assert.Equal(["Left at the store"], Letters(mira));
        Assert.Equal(NotYet, Code(mira, Module_29.write_29_108(3)));
    }

    [Fact]
    public void A_fund_pays_its_steps_once_and_only_to_who_bought_it()
    {
        var mira = Grown(12);
        // Step 101 is refused only because the fund is not bought; at the same level it pays right
        // after the purchase.
        Assert.Equal(NotYet, Code(mira, Module_29.write_29_12(101)));
        mira.Ask(Module_29.write_29_11());
        Pay(mira, product => product.Code == "realm.fund.1");
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Assert.Equal((0, ClaimedAlready, 0, NotYet), (Code(mira, Module_29.write_29_12(100)), Code(mira, Module_29.write_29_12(100)),
            Code(mira, Module_29.write_29_12(101)), Code(mira, Module_29.write_29_12(103))));
        // Steps 100 and 101 bring 100 together. The repeated claim and the one that came too early
        // added nothing.
        Assert.Equal(diamonds + 100, mira.Hero.Goods.Count(Money.Diamonds));
        mira.Received();
        World.Console.Run("level 16");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/11 GiftGrowFundInfo isUpdate:true info:[{id:103 "));
        // A step that does not exist is answered like one that is not reached yet.
        Assert.Equal((0, NotYet), (Code(mira, Module_29.write_29_12(103)), Code(mira, Module_29.write_29_12(999))));
    }

    [Fact]
    public void The_free_card_is_given_in_any_case_and_no_card_twice()
    {
        var mira = Grown();
        mira.Hero.Goods.Give(new Goods(Deck, 3), new Goods(1002));
        uint deck = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == Deck)!.Id, potion = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == 1002)!.Id;
        Assert.NotEqual(0, Code(mira, Module_147.write_147_1(potion)));
        // No table is open yet, so there is no card to take.
        Assert.NotEqual(0, Code(mira, Module_147.write_147_2(deck, 1)));

        Assert.Equal(0, Code(mira, Module_147.write_147_1(deck)));
        var bag = Owned(mira);
        mira = Again();
        Assert.Contains(mira.Welcome, line => line.StartsWith("reply 147/3 "));
        // The restart closed the table before a card was chosen, and the free one was given all
        // the same. The number of the deck is still good afterwards.
        Assert.NotEqual(bag, Owned(mira));

        Assert.Equal(0, Code(mira, Module_147.write_147_1(deck)));
        Assert.Equal(0, Code(mira, Module_147.write_147_2(deck, 2)));
        bag = Owned(mira);
        Assert.NotEqual(0, Code(mira, Module_147.write_147_2(deck, 2)));
        mira.Hero.Goods.Take(new Goods(Money.Diamonds, mira.Hero.Goods.Count(Money.Diamonds)));
        // The first card of a table was free, and a further one costs diamonds, of which none are
        // left.
        Assert.Equal(Inventory.Refused.NoDiamonds, Code(mira, Module_147.write_147_2(deck, 3)));
        World.Advance(31);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 147/3 "));
        // When time runs out nothing more is given, because the free card had already been taken.
        Assert.Equal(bag, Owned(mira));

        // A new table takes the place of the last one, and nothing closes it.
        mira.Hero.Goods.Give(new Goods(Deck, 2));
        // The number is looked up again after the new decks have come, as the stack may not be the
        // one from before.
        deck = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == Deck)!.Id;
        Assert.Equal(0, Code(mira, Module_147.write_147_1(deck)));
        bag = Owned(mira);
        Assert.DoesNotContain(mira.Ask(Module_147.write_147_1(deck)), line => line.StartsWith("reply 147/3 "));
        // Of 3 decks two were used and 2 added, so 3 lay there, and 2 after the next table. The
        // last request leaves 1. The replacement allows for that deck, so what still differs is
        // the free card of the table that was pushed aside.
        Assert.NotEqual(bag.Replace($"{Deck}×2", $"{Deck}×1"), Owned(mira));

        // Diamonds are left out of the summary, so taking them away in between does not disturb
        // the comparison.
        static string Owned(Player player) => string.Join(' ', player.Hero.Goods.Bag.Items.Select(item => $"{item.GoodsId}×{item.Count}"))
            + $" {player.Hero.Goods.Count(Money.Gold)} {player.Hero.Goods.Count(Money.Pearls)} {player.Hero.Goods.Count(Money.BoundDiamonds)}";
    }

    [Fact]
    public void The_special_pack_is_sold_once_in_each_run()
    {
        var mira = Grown();
        World.Console.Run("event offer");
        var offer = mira.Ask(Module_29.write_29_72()).Single();
        uint id = uint.Parse(offer.Split("id:")[1].Split(' ')[0]);
        // The pack on offer fails for want of diamonds, and a number that is not on offer is
        // refused for that reason, even with an empty purse.
        Assert.Equal((Inventory.Refused.NoDiamonds, GiftShop.Refused.NotOffered), (Code(mira, Module_29.write_29_73(id)), Code(mira, Module_29.write_29_73(id + 1))));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 1000));
        Assert.Equal((0, GiftShop.Refused.NotOffered), (Code(mira, Module_29.write_29_73(id)), Code(mira, Module_29.write_29_73(id))));
        mira = Again();
        // The purchase is remembered through the restart, so the pack does not appear again in the
        // same run.
        Assert.EndsWith("list:[]", mira.Ask(Module_29.write_29_72()).Single());
    }
}
