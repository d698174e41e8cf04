/*
 * Plays a season of the pass through client requests and compares the codes that come back.
 * EnterSeason raises Mira to level 21 and starts the event; after that the console adds progress
 * or lets days pass. The small helpers turn a reply into its code, so that a row of requests can
 * be compared with a row of expected results. Such rows run from left to right, and each request
 * depends on what the ones before it did.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the battle pass pays and refuses, and that nothing of it is lost at midnight or at the end of a season.</summary>
public sealed class BattlePassRuleTests : PracticeTest
{
    const uint Act = 100020, Herbs = 20101, HerbTask = 5, SeasonTask = 105, Champions = 20102, FirstGifts = 100022, SecondGifts = 100023;

    Player EnterSeason()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 21");
        World.Console.Run("event pass");
        return mira;
    }

    /// <summary>
    /// Takes the code from the first line of the given reply, and throws if there is no such line
    /// or no code in it.
    /// </summary>
    static string Code(List<string> lines, string reply) => lines.First(line => line.StartsWith($"reply {reply} ")).Split(' ').First(part => part.StartsWith("code:"));
    static string Level(Player player, byte level, byte type) => Code(player.Ask(Module_29.write_29_123(Act, level, type)), "29/123");
    static string Buy(Player player, uint exp) => Code(player.Ask(Module_29.write_29_124(exp)), "29/124");
    /// <summary>
    /// Delivers the product directly, as if it had been paid for, inside a world step.
    /// </summary>
    void PayForToken(Hero hero) => World.Step("a payment", () => World.Feature<Payments>().Products.First(product => product.Mode == 4).Deliver(hero));

    [Fact]
    public void Rewards_are_paid_once_and_the_gold_token_opens_those_behind_it()
    {
        var mira = EnterSeason();
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 1000));
        // Level 1 pays its free reward once; level 2 is not reached yet, and the second kind of
        // reward waits for the token.
        Assert.Equal(["code:0", $"code:{BattlePass.Refused.NothingDue}", $"code:{BattlePass.Refused.NothingDue}", $"code:{BattlePass.Refused.NothingDue}"],
            [Level(mira, 1, 1), Level(mira, 1, 1), Level(mira, 2, 1), Level(mira, 1, 2)]);
        PayForToken(mira.Hero);
        Assert.Equal("code:0", Level(mira, 1, 2));
        // A second token is worth diamonds.
        ulong diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        PayForToken(mira.Hero);
        Assert.Equal(diamonds + 300, (ulong)mira.Hero.Goods.Count(Money.Diamonds));

        World.Console.Run("pass 1850");
        // 1000 is more than the pass can still take, while 100 brings it to the top. An amount of
        // 7 is not on offer, and that is checked before the top is.
        Assert.Equal([$"code:{BattlePass.Refused.TooMuch}", "code:0", $"code:{BattlePass.Refused.AtTheTop}", $"code:{ResultCodes.NotOffered}"],
            [Buy(mira, 1000), Buy(mira, 100), Buy(mira, 100), Buy(mira, 7)]);
        // Level 0 with type 0 claims everything still due at once, so a second request finds
        // nothing.
        Assert.Equal(["code:0", $"code:{BattlePass.Refused.NothingDue}"], [Level(mira, 0, 0), Level(mira, 0, 0)]);
    }

    [Fact]
    public void What_was_finished_and_not_claimed_comes_by_letter()
    {
        var mira = EnterSeason();
        World.Console.Run($"attempt {Herbs} 5");
        World.Console.Run($"attempt {Champions} 25");
        string claim = Code(mira.Ask(Module_29.write_29_121(Act, SeasonTask)), "29/121");
        // The 25 champions are not enough for the season's task, while the five herbs finish
        // theirs, which is left unclaimed on purpose.
        Assert.Equal($"code:{BattlePass.Refused.NotDone}", claim);
        World.Console.Run("day");
        var morning = mira.Received();
        Assert.Contains(morning, line => line.StartsWith("reply 12/1 ") && line.Contains("Tasks of the pass"));
        Assert.Contains(morning, line => line.StartsWith("reply 29/120 ") && line.Contains("lvl:1 exp:35 ") && line.Contains($"{{actId:{Act} id:{HerbTask}}}"));

        World.Console.Run("event pass 0");
        // The season's end is noticed when the clock moves on, so the letter comes only after this
        // second.
        World.Advance(1);
        var end = mira.Received();
        Assert.Contains(end, line => line.StartsWith("reply 12/1 ") && line.Contains("Rewards of the pass"));
        Assert.Contains(end, line => line.StartsWith("reply 29/120 ") && line.Contains("actId:0 "));
        Assert.Equal($"code:{BattlePass.Refused.NotOpen}", Level(mira, 1, 1));
    }

    [Fact]
    public void Each_week_has_its_gifts_and_some_are_for_holders_of_a_card()
    {
        var mira = EnterSeason();
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 1000));
        // A reply without a code counts as done: code:0 is added at the end of each line, and a
        // refusal's own code is found before it.
        string Gift(uint act, uint index) => Code(mira.Ask(Module_175.write_175_3(act, index, 1)).ConvertAll(line => line + " code:0"), "175/3");
        // Gifts that have not begun get the same answer as those that are over.
        Assert.Equal(["code:0", $"code:{GiftShop.Refused.ForCardHolders}", $"code:{EventGames.Refused.IsOver}"], [Gift(FirstGifts, 1), Gift(FirstGifts, 5), Gift(SecondGifts, 1)]);
        // Seven days lead into the next week, where the two sets of gifts change places.
        for (int day = 0; day < 7; day++) World.Console.Run("day");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 175/2 ") && line.Contains($"id:{SecondGifts} "));
        Assert.Equal([$"code:{EventGames.Refused.IsOver}", "code:0"], [Gift(FirstGifts, 1), Gift(SecondGifts, 1)]);
    }
}
