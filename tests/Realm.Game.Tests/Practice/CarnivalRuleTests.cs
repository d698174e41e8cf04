/*
 * Plays the carnival through requests and reads the outcome from the text lines that come back.
 * Begin brings a hero to a running carnival, Code cuts the result code from a reply, and Task and
 * Prize use it to claim. Console commands stand for playing: they add attempts, move the day on
 * and switch the event. A Player belongs to the world it entered, so after Restart the hero has to
 * enter again.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows at the carnival, and what it posts when the carnival moves on.</summary>
public sealed class CarnivalRuleTests : PracticeTest
{
    const uint Fireworks = 100018, Pearls = 100017, Rocket = 100724;
    const string IsOver = "54601", NotDone = "54602", Claimed = "54603", TooFewStars = "54604";

    /// <summary>
    /// First throws when the reply did not come, so silence fails the test. A reply without a code
    /// word counts as "0", and "code:54602" becomes "54602" once its first five characters are cut
    /// off.
    /// </summary>
    static string Code(Player player, ByteStream request, string reply)
    {
        string line = player.Ask(request).First(line => line.StartsWith($"reply {reply} "));
        return line.Split(' ').FirstOrDefault(word => word.StartsWith("code:"))?[5..] ?? "0";
    }

    static string Task(Player player, uint id) => Code(player, Module_146.write_146_2(id), "146/2");
    static string Prize(Player player, uint stars) => Code(player, Module_146.write_146_3(stars), "146/3");

    Player Begin()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 24");
        World.Console.Run("event carnival");
        World.Advance(1);
        return mira;
    }

    [Fact]
    public void Tasks_count_from_their_day_on_pay_once_and_open_prizes()
    {
        var mira = Enter("Mira");
        Assert.Equal((IsOver, IsOver), (Task(mira, 101), Prize(mira, 6)));
        mira = Begin();
        World.Console.Run("attempt 441");
        World.Console.Run("attempt 484");
        // The claims run from left to right, so the first for 101 pays and the second finds it
        // claimed.
        Assert.Equal(["0", Claimed, NotDone, NotDone, NotDone], [Task(mira, 101), Task(mira, 101), Task(mira, 102), Task(mira, 201), Task(mira, 9)]);
        Assert.Equal(15u, mira.Hero.Goods.Count(Money.CarnivalPoints));
        Assert.Equal(TooFewStars, Prize(mira, 6));
        Restart();
        mira = Enter("Mira");
        Assert.Equal(Claimed, Task(mira, 101));

        World.Console.Run("attempt 10005 5");
        World.Console.Run("attempt 20101 10");
        World.Console.Run("day");
        Assert.Contains("openDays:2", mira.Ask(Module_146.write_146_1()).Single());
        // 484 was attempted on the first day too, and 201 was still not done then. It is repeated
        // after the day has changed, before 201 is claimed.
        World.Console.Run("attempt 484");
        World.Console.Run("attempt 509");
        foreach (uint task in (uint[])[102, 103, 201, 203]) Assert.Equal("0", Task(mira, task));
        Assert.Equal(["0", Claimed, TooFewStars, TooFewStars], [Prize(mira, 6), Prize(mira, 6), Prize(mira, 16), Prize(mira, 7)]);
    }

    [Fact]
    public void Rockets_bring_something_on_top_once_for_each_step_and_the_rest_is_posted()
    {
        var mira = Begin();
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 1000));
        // 4, 7 and 1 make 12 bought, which is also the number of rockets expected below.
        foreach (uint count in (uint[])[4, 7, 1]) Assert.Equal("0", Code(mira, Module_175.write_175_3(Fireworks, 1, count), "175/3"));
        Assert.Equal((12u, 1u, 1u, 0u), (mira.Hero.Goods.Count(Rocket), mira.Hero.Goods.Count(100050), mira.Hero.Goods.Count(1027), mira.Hero.Goods.Count(100012)));

        World.Step("a payment", () => World.Tell(new Paid(mira.Hero, World.Feature<Payments>().Products.First(product => product.Diamonds == 300), "1")));
        Assert.Contains("{pos:2 index:2 curN:5 maxN:5 ", mira.Ask(Module_175.write_175_2(Pearls)).Single());
        World.Console.Run("attempt 441");
        // Empties what has arrived so far, so that told holds only what the end of the carnival
        // brings.
        mira.Received();
        World.Console.Run("event carnival 0");
        World.Advance(1);
        var told = mira.Received();
        Assert.Contains(told, line => line.StartsWith("reply 146/4 "));
        Assert.Contains(told, line => line.StartsWith("reply 12/1 ") && line.Contains("title:\"Found behind the tents\""));
        Assert.Contains(told, line => line.StartsWith("reply 12/1 ") && line.Contains("title:\"Left behind\""));
    }
}
