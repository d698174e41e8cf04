/*
 * Tries what a festival offers, request by request: daily gifts, tributes and lanterns, the black
 * market, the hunt and the monster. Every test begins with EnterFestival, which brings Mira to
 * level 24, begins the festival by order and gives her 1000 diamonds. Answer fetches the reply
 * with the given number, and Refuses looks for a code in it. Several tests end with "event
 * festival 0" and a second of time, after which whatever was earned and not claimed has to arrive
 * by itself.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What a festival pays and refuses, and that nobody loses by its end.</summary>
public sealed class FestivalRuleTests : PracticeTest
{
    const uint InTown = 3, LanternHill = 63501, FirstNight = 216001, LastPage = 216002, FirstRobber = 801001;

    Player EnterFestival()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 24");
        World.Console.Run("event festival");
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 1000));
        return mira;
    }

    /// <summary>
    /// Serves for success too, which is code 0. The added space lets a code at the end of the
    /// answer match, and keeps it from matching the beginning of a longer one.
    /// </summary>
    static void Refuses(ushort code, string answer) => Assert.Contains($"code:{code} ", answer + " ");

    [Fact]
    public void A_day_pays_whoever_is_there_and_what_is_forgotten_comes_by_letter()
    {
        var mira = EnterFestival();
        Refuses(0, Answer(mira, Module_29.write_29_110(1), "29/110"));
        // The gift of day 1 is gone and that of day 2 not yet due; both get the same code.
        Refuses(FestivalGifts.Refused.NothingDue, Answer(mira, Module_29.write_29_110(1), "29/110"));
        Refuses(FestivalGifts.Refused.NothingDue, Answer(mira, Module_29.write_29_110(2), "29/110"));
        World.Console.Run("day");
        // The second gift is seen in the list but not claimed, so that the end of the festival has
        // something to send by letter.
        Assert.Contains("{id:2 ", Answer(mira, Module_29.write_29_109(), "29/109"));
        World.Console.Run("event festival 0");
        World.Advance(1);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 12/1 ") && line.Contains("Found under a lantern"));
        Refuses(FestivalGifts.Refused.IsOver, Answer(mira, Module_29.write_29_110(2), "29/110"));
    }

    [Fact]
    public void Tributes_are_sold_one_after_the_other_and_lanterns_five_times()
    {
        var mira = EnterFestival();
        mira.Hero.Goods.Give(new Goods(Money.Gold, 5000));
        ulong diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        // The second tribute is refused while the first is unsold; the same request succeeds right
        // after that sale.
        Refuses(FestivalGifts.Refused.SoldOut, Answer(mira, Module_29.write_29_117(2), "29/117"));
        Refuses(0, Answer(mira, Module_29.write_29_117(1), "29/117"));
        Refuses(0, Answer(mira, Module_29.write_29_117(2), "29/117"));
        for (int i = 0; i < 5; i++) Refuses(0, Answer(mira, Module_29.write_29_113(), "29/113"));
        Refuses(FestivalGifts.Refused.SoldOut, Answer(mira, Module_29.write_29_113(), "29/113"));
        // 30 for the tributes and 5 * 40 for the lanterns make 230. The refused requests must have
        // cost nothing.
        Assert.Equal(diamonds - 30 - 5 * 40, mira.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void The_black_market_changes_by_itself_and_keeps_count()
    {
        var mira = EnterFestival();
        mira.Hero.Goods.Give(new Goods(Money.Gold, 100_000));
        string first = Answer(mira, Module_29.write_29_114(0), "29/114");
        // The stock differs, so both ids are read from the answer: the first one listed, and the
        // lowest of 1 to 22 that is missing. The space after the id keeps 1 from being found in
        // 12.
        uint there = uint.Parse(first.Split("list:[{id:")[1].Split(' ')[0]), gone = Enumerable.Range(1, 22).Select(id => (uint)id).First(id => !first.Contains($"{{id:{id} "));
        Refuses(BlackMarket.Refused.NotThere, Answer(mira, Module_29.write_29_115(gone), "29/115"));
        string bought = "";
        // How many pieces there are depends on the goods, so she buys until they are sold out, at
        // most five times.
        for (int i = 0; i < 5 && !bought.Contains($"code:{BlackMarket.Refused.SoldOut}"); i++) bought = Answer(mira, Module_29.write_29_115(there), "29/115");
        Assert.Contains($"code:{BlackMarket.Refused.SoldOut}", bought);
        Assert.Contains($"{{key:{there} ", Answer(mira, Module_29.write_29_114(0), "29/114"));
        // Four hours and two seconds bring a new stock, and its list must arrive without being
        // asked for.
        World.Advance(4 * 3600 + 2);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/114 "));
        // Read again here, since the purchases above may have cost diamonds. The request with 1
        // instead of 0 is the one that costs 20.
        ulong diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Refuses(0, Answer(mira, Module_29.write_29_114(1), "29/114"));
        Assert.Equal(diamonds - 20, mira.Hero.Goods.Count(Money.Diamonds));
    }

    /// <summary>Clients know one quest of a type: the one that began by itself waits while its hero hunts, and the hunt ends with the festival.</summary>
    [Fact]
    public void A_hunt_sets_other_quests_of_its_type_aside()
    {
        var mira = EnterFestival();
        World.Console.Run("quest end");
        Assert.Contains("isOpen:0 ", Answer(mira, Module_29.write_29_111(), "29/111"));
        // This step opens the hunt. The quest LastPage is still listed after it, so it is set
        // aside by accepting the robber and not by the offer.
        mira.Ask(Module_6.write_6_4(FirstNight, 0, 0));
        Assert.Contains($"isOpen:1 taskId:{FirstRobber} status:1 ", Answer(mira, Module_29.write_29_111(), "29/111"));
        Assert.Contains($"taskId:{LastPage} ", Answer(mira, Module_6.write_6_1(), "6/1"));

        Refuses(0, Answer(mira, Module_6.write_6_2(FirstRobber, 0), "6/2"));
        string list = Answer(mira, Module_6.write_6_1(), "6/1");
        Assert.True(list.Contains($"taskId:{FirstRobber} ") && !list.Contains($"taskId:{LastPage} "), list);
        // It is caught, and the festival ends before anybody claims it.
        World.Step("a catch", () => World.Feature<Quests>().Count(mira.Hero, Goal.Catch, 801101, 3));
        // Read after the catch and before the end, so that any gain comes from the end of the
        // festival.
        ulong gold = mira.Hero.Goods.Count(Money.Gold);
        World.Console.Run("event festival 0");
        World.Advance(1);
        Assert.True(mira.Hero.Goods.Count(Money.Gold) > gold);
        list = Answer(mira, Module_6.write_6_1(), "6/1");
        Assert.True(list.Contains($"taskId:{LastPage} ") && !list.Contains($"taskId:{FirstRobber} "), list);
    }

    [Fact]
    public void The_monster_takes_two_visits_a_day_and_pays_for_the_score()
    {
        var mira = EnterFestival();
        // Before a first visit there is nothing to claim.
        Refuses(FestivalMonster.Refused.NotOffered, Answer(mira, Module_154.write_154_4(1), "154/4"));
        for (int visit = 0; visit < 2; visit++)
        {
            Refuses(0, Answer(mira, Module_4.write_4_1(LanternHill, 0, 0, 0), "4/1"));
            mira.Ask(Module_4.write_4_2());
            mira.Ask(Module_4.write_4_3());
            // The place is read after the three requests that bring her there; before them it
            // would be the one she comes from.
            var place = mira.Hero.Place!;
            // The wave is called directly instead of waiting for it. The next step relies on
            // exactly one beast standing there, as Single throws otherwise.
            World.Step("the first wave", () => ((DungeonRules)place.Rules).NextWave());
            World.Step("many blows", () => World.Feature<Monsters>().Wound(place, place.Beasts.Values.Single(), 999 * 100, mira.Hero));
            // Half a second passes so that the world can send the damage: 999 * 100 = 99900.
            World.Advance(0.5);
            Assert.Contains(mira.Received(), line => line.StartsWith("reply 154/2 ") && line.Contains("hurt:99900"));
            if (visit == 1)
            {
                // A lost line ends no visit.
                mira.Client.Wire.Close();
                // The new line comes with a new Player, so the variable is replaced. She must be
                // back on the same map with the same 99900, or the visit would have begun anew.
                mira = Enter("Mira");
                mira.Ask(Module_4.write_4_2());
                mira.Ask(Module_4.write_4_3());
                Assert.Equal(LanternHill, mira.Hero.Place!.Map);
                World.Advance(0.5);
                Assert.Contains(mira.Received(), line => line.StartsWith("reply 154/2 ") && line.Contains("hurt:99900"));
            }
            // Whoever leaves early has its part, and so has whoever falls.
            if (visit > 0) World.Step("a fall", () => World.Feature<Health>().Die(mira.Hero));
            // The first visit ends by walking to another map, the second by a fall and the return
            // to town. Either way the reward must be among the messages of that request.
            var gains = mira.Ask(visit > 0 ? Module_3.write_3_20(InTown) : Module_4.write_4_1(10001, 0, 0, 0));
            Assert.Contains(gains, line => line.StartsWith("reply 5/21 ") && line.Contains("id:1002 "));
            mira.Ask(Module_4.write_4_2());
            mira.Ask(Module_4.write_4_3());
        }
        // Two visits are used up. The return after the lost line was not counted, or it would have
        // been refused as a third.
        Refuses(FestivalMonster.Refused.NoVisits, Answer(mira, Module_4.write_4_1(LanternHill, 0, 0, 0), "4/1"));
    }
}
