/*
 * Checks the limits on unattended fighting: camps, stored hunting time, boosts, glades, stage
 * rewards and meditation. Each test starts from Grown, which gives a level 30 hero in Town with
 * diamonds to spend, sends requests as a client would, and looks for the refusing code with
 * Refuses. Where something may cost, the goods are counted again afterwards.
 */
using System.Text.RegularExpressions;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses to those who fight unattended; the journeys show the rest.</summary>
public sealed class HangUpRuleTests : PracticeTest
{
    const uint Camp = 24001, Glade = 24099, Candle = 100503, Lamp = 100508, Key = 100044, Hourglass = 100242;

    Player Grown(string name)
    {
        var player = Enter(name);
        World.Console.Run("level 30");
        player.GoTo(Town);
        player.Hero.Goods.Give(new Goods(Money.Diamonds, 500));
        return player;
    }

    /// <summary>
    /// Looks through all the answers, since other lines may come along with the refusal.
    /// </summary>
    static void Refuses(ushort code, List<string> answers) => Assert.Contains(answers, line => line.Contains($"code:{code}"));

    [Fact]
    public void A_camp_takes_time_and_the_assistant_takes_it_twice_as_fast()
    {
        var mira = Grown("Mira");
        // Both the camp and the assistant are refused until the training command has been run.
        Refuses(40880, mira.Ask(Module_4.write_4_1(Camp, 0, 0, 0)));
        Refuses(57101, mira.Ask(Module_171.write_171_8(8, 1)));
        World.Console.Run("training 999");
        mira.Ask(Module_171.write_171_2());
        mira.Ask(Module_171.write_171_8(8, 1));
        mira.GoTo(Camp);
        World.Advance(60.5);
        // 298 × 30 = 8940: with the assistant a point of liveness lasts thirty seconds.
        Assert.Contains("liveness:298 time:8940", mira.Ask(Module_8.write_8_80())[^1]);
        Assert.Equal(2u, mira.Hero.Goods.Count(Money.Pearls));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_hunted_in_the_night_is_reported_once_also_to_a_client_that_only_comes_back(bool asks)
    {
        var mira = Grown("Mira");
        mira.Hero.Goods.Give(new Goods(Hourglass, 2));
        mira.Ask(Module_5.write_5_4(mira.Hero.Goods.Bag.Items.First(item => item.GoodsId == Hourglass).Id, 2));
        World.Console.Run("away 2");
        mira = Enter("Mira");
        mira.Ask(Module_4.write_4_2());
        // Gathers what is told on arrival, on asking and within six seconds more. Assert.Single
        // then fails if the report is missing as well as if it comes twice.
        List<string> told = [.. mira.Ask(Module_4.write_4_3()), .. asks ? mira.Ask(Module_3.write_3_57()) : []];
        World.Advance(6);
        told.AddRange(mira.Received());
        Assert.Contains("goods:[{", Assert.Single(told, line => line.StartsWith("reply 3/57 ")));
    }

    [Fact]
    public void A_night_on_the_downs_leaves_most_of_the_bag_free()
    {
        const uint HighDowns = 10091;
        const int Night = 8000;
        var mira = Grown("Mira");
        World.Console.Run("level 62");
        mira.GoTo(HighDowns);
        var (place, bag) = (mira.Hero.Place!, mira.Hero.Goods.Bag);
        var boar = place.Beasts.Values.First();
        for (int kill = 0; kill < Night; kill++)
        {
            // The reward is given directly, without a fight, so that thousands of kills stay
            // affordable.
            World.Step("a kill", () => place.Rules.Reward(mira.Hero, boar));
            uint[] finds = [.. mira.Received().SelectMany(line => Regex.Matches(line, @"\{id:(\d+) x")).Select(found => uint.Parse(found.Groups[1].Value))];
            // Picks up everything that was left. Without this the bag would stay empty of finds
            // and the test would prove nothing.
            mira.Ask(Module_8.write_8_59([.. finds]));
        }
        Assert.InRange(bag.Items.Count, 1, bag.Cells / 3);
    }

    [Fact]
    public void A_weaker_boost_is_refused_and_costs_nothing()
    {
        var mira = Grown("Mira");
        mira.Ask(Module_8.write_8_83(Lamp));
        // Counted after the lamp, so that only the two refused boosts are measured.
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Refuses(40881, mira.Ask(Module_8.write_8_83(Candle)));
        Refuses(65000, mira.Ask(Module_8.write_8_83(Key)));
        Assert.Equal(diamonds, mira.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void A_glade_is_for_its_owner_and_the_friends_who_were_invited()
    {
        var (mira, bert) = (Grown("Mira"), Grown("Bert"));
        // The conditions are met one at a time: no key gives 40887, a guest who is no friend
        // 40884, and a friend who was not invited 40882, whichever way he tries to enter.
        Refuses(40887, mira.Ask(Module_8.write_8_52([])));
        mira.Hero.Goods.Give(new Goods(Key, 2));
        Refuses(40884, mira.Ask(Module_8.write_8_52([bert.Hero.Id])));
        mira.Ask(Module_7.write_7_2(bert.Hero.Id));
        bert.Ask(Module_7.write_7_4(mira.Hero.Id, 1));
        mira.Ask(Module_8.write_8_52([]));
        mira.GoTo(Glade);
        Refuses(40882, bert.Ask(Module_8.write_8_54(mira.Hero.Id)));
        Refuses(40882, bert.Ask(Module_4.write_4_1(Glade, 0, 0, 0)));

        // Inviting Bert later costs no second key: one of the two is left at the end. As a guest
        // he may not invite others himself and gets 40885.
        mira.Ask(Module_8.write_8_52([bert.Hero.Id]));
        bert.Ask(Module_8.write_8_54(mira.Hero.Id));
        bert.GoTo(Glade);
        Assert.Same(mira.Hero.Place, bert.Hero.Place);
        Refuses(40885, bert.Ask(Module_8.write_8_52([])));
        // One second more than half an hour, after which owner and guest are both back in Town.
        World.Advance(1801);
        Assert.Equal((Town, Town, 1u), (mira.Hero.Character.Map, bert.Hero.Character.Map, mira.Hero.Goods.Count(Key)));
    }

    [Fact]
    public void Stages_pay_once_and_the_bank_holds_twenty_hours()
    {
        var mira = Grown("Mira");
        // Stage 25 lies within her level 30 and pays once, then gives 40358. Stage 35 is still
        // above her and gives 40357.
        mira.Ask(Module_3.write_3_76(25));
        Refuses(40358, mira.Ask(Module_3.write_3_76(25)));
        Refuses(40357, mira.Ask(Module_3.write_3_76(35)));
        mira.Hero.Goods.Give(new Goods(Hourglass, 4));
        uint stack = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == Hourglass)!.Id;
        Refuses(40356, mira.Ask(Module_5.write_5_4(stack, 5)));
        // Four hourglasses give 72000 seconds, which is twenty hours, so each is worth five.
        Assert.Contains(mira.Ask(Module_5.write_5_4(stack, 4)), line => line.Contains("val:72000"));
    }

    /// <summary>
    /// Grown leaves her in Town, which does not count as a city here.
    /// </summary>
    [Fact]
    public void Nobody_meditates_outside_a_city() => Refuses(48301, Grown("Mira").Ask(Module_83.write_83_2()));
}
