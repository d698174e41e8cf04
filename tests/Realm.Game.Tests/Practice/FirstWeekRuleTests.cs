/*
 * Tests the offers of the first week through one helper, Code, which sends a request and returns
 * its reply code as text. Levels, events and days are set by console order, and a second of world
 * time follows where they have to take effect. Most tests first try too early, then succeed, then
 * try once too often, so the sequence of calls carries the meaning.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows in the first week: its gifts, and the wheel of fortune.</summary>
public sealed class FirstWeekRuleTests : PracticeTest
{
    const uint Sword = 101100401, Antler = 100413;

    /// <summary>
    /// Finds the word that begins with "code:" in the answer and cuts off those five letters:
    /// "code:42922" gives "42922". An answer without such a word counts as "0", a success; no
    /// answer at all throws.
    /// </summary>
    static string Code(Player player, ByteStream request, string reply) =>
        player.Ask(request).First(line => line.StartsWith($"reply {reply} ")).Split(' ').FirstOrDefault(word => word.StartsWith("code:"))?[5..] ?? "0";

    [Fact]
    public void Each_gift_is_sold_once_while_the_first_week_lasts()
    {
        var mira = Enter("Mira");
        string Buy(byte gift) => Code(mira, Module_29.write_29_140(gift), "29/140");
        Assert.Contains(mira.Welcome, line => line.StartsWith("reply 29/139 ") && line.Contains(" expire:1741"));
        // Too low a level and a week that is over, at the end, give the same code.
        Assert.Equal("42922", Buy(1));
        World.Console.Run("level 18");
        World.Advance(1);
        // The list is filled from left to right, so the first purchase succeeds and the second
        // meets a gift already sold.
        Assert.Equal(["0", "42923"], [Buy(1), Buy(1)]);
        Assert.NotEqual("0", Buy(2));
        Assert.Equal((1u, 40ul), (mira.Hero.Goods.Count(Sword), mira.Hero.Goods.Count(Money.Diamonds)));
        Restart();
        mira = Enter("Mira");
        // The purchase is still known after the restart.
        Assert.Contains(mira.Welcome, line => line.StartsWith("reply 29/139 ") && line.EndsWith("typeList:[1]"));
        for (int day = 0; day < 7; day++) World.Console.Run("day");
        World.Advance(1);
        Assert.Equal("42922", Buy(3));
    }

    [Fact]
    public void Full_luck_brings_the_first_prize_and_begins_anew()
    {
        var mira = Enter("Mira");
        string Spin(byte turns) => Code(mira, Module_29.write_29_138(turns), "29/138");
        World.Console.Run("level 24");
        // No event is running yet; below, the event runs but the diamonds are missing.
        Assert.Equal("42921", Spin(1));
        World.Console.Run("event celebration");
        World.Advance(1);
        Assert.NotEqual("0", Spin(10));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 3000));
        ulong diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        int turns = 0;
        // Spins ten at a time until the prize is there. At 27 diamonds a turn, the 110 turns
        // allowed below cost 2970 of the 3000 given.
        for (; mira.Hero.Goods.Count(Antler) == 0; turns += 10) Assert.Equal("0", Spin(10));
        Assert.InRange(turns, 10, 110);
        Assert.Equal(diamonds - (ulong)turns * 27, mira.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void The_first_bloodlines_are_rewarded_until_nothing_is_left()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        static string Claim(Player player, uint id) => Code(player, Module_29.write_29_132(id), "29/132");
        World.Console.Run("level 42");
        Assert.Equal("42921", Claim(mira, 4881));
        World.Console.Run("event celebration");
        World.Advance(1);
        // The event runs, but her blood is not yet far enough; after the order it is, and the
        // reward comes once.
        Assert.Equal("42924", Claim(mira, 4881));
        World.Console.Run("blood 30");
        Assert.Equal(["0", "42925"], [Claim(mira, 4881), Claim(mira, 4881)]);
        // By the last day others have taken two of the three.
        for (int day = 0; day < 6; day++) World.Console.Run("day");
        World.Advance(1);
        // Mira takes the last of three, so Bert, who asks after her, finds nothing left.
        Assert.Equal(["0", "42926"], [Claim(mira, 4885), Claim(bert, 4885)]);
    }

    [Fact]
    public void Whoever_marries_in_the_first_week_has_a_title_also_without_fetching_it()
    {
        const uint FirstDownTheAisle = 11;
        var mira = Enter("Mira");
        World.Console.Run("level 45");
        World.Console.Run("event celebration");
        World.Advance(1);
        // Fetching the title is refused before the wedding and not tried again, so at the end it
        // can only have come by itself.
        Assert.Equal("55251", Code(mira, Module_29.write_29_130(), "29/130"));
        World.Console.Run("partner Clementine");
        mira.Received();
        World.Console.Run("marriage 1");
        // Petra and Ansel were quicker.
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/129 ") && line.IndexOf("Petra") is > 0 and var first && line.IndexOf("Mira") > first);
        // Seven days take the world past the first week, when the title is handed out.
        for (int day = 0; day < 7; day++) World.Console.Run("day");
        World.Advance(1);
        Assert.True(World.Feature<Titles>().Owns(mira.Hero, FirstDownTheAisle));
    }
}
