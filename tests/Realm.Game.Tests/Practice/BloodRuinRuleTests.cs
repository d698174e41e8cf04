/*
 * Follows a player through the layers of the blood ruin: which hall lets them in, what a sign-in
 * reports and what the stars pay. Win fights one layer at a chosen pace and returns the result
 * line, and Leave claims what is open and goes back to town. Progress is either earned that way or
 * set by the console, and Restart shows that it was stored.
 */
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

/// <summary>How the layers of the blood ruin follow each other; the journeys show the rest.</summary>
public sealed class BloodRuinRuleTests : PracticeTest
{
    const uint FirstHall = 36001, SecondHall = 36002;

    static void Says(Player player, uint map, int result) =>
        Assert.Contains($" code:{result} ", player.Ask(Module_4.write_4_1(map, 0, 0, 0)).Last(line => line.StartsWith("reply 4/1 ", StringComparison.Ordinal)) + " ");

    [Fact]
    public void Only_the_hall_of_the_next_layer_lets_somebody_in()
    {
        var mira = Enter("Mira");
        Says(mira, FirstHall, 65005);
        World.Console.Run("level 46");
        Says(mira, SecondHall, 40862);
        // Ten finished layers move the way in from the first hall to the second, so the hall that
        // is already done refuses as well.
        World.Console.Run("ruin 10");
        Says(mira, FirstHall, 40862);
        Says(mira, SecondHall, 0);
        World.Console.Run("ruin 200");
        Says(mira, FirstHall, 40862);
    }

    [Fact]
    public void A_client_learns_at_each_sign_in_how_far_it_has_come()
    {
        Enter("Mira");
        World.Console.Run("ruin 40");
        Restart();
        Assert.Contains(Enter("Mira").Welcome, line => line.Contains("layer:1040 star:3 remainTimes:10 maxTimes:10"));
    }

    [Fact]
    public void Each_star_pays_once_also_to_whoever_just_leaves()
    {
        const uint Stone = 100615, Tooth = 108000101;
        var mira = Enter("Mira");
        World.Console.Run("level 46");
        // Fourteen seconds cost a star and one second does not. The tooth therefore comes only
        // with the second win, while the four stones of the first are not paid again.
        Assert.Contains("star:2 rewardStars:[0 1 2]", Win(mira, seconds: 14));
        Leave(mira);
        Assert.Equal((4u, 0u), (mira.Hero.Goods.Count(Stone), mira.Hero.Goods.Count(Tooth)));
        Assert.Contains("star:3 rewardStars:[2 3]", Win(mira, seconds: 1));
        // Asked twice on purpose: the second claim must leave the counts at 4 and 1.
        mira.Ask(Module_8.write_8_76());
        mira.Ask(Module_8.write_8_76());
        Assert.Equal((4u, 1u), (mira.Hero.Goods.Count(Stone), mira.Hero.Goods.Count(Tooth)));
        Leave(mira);
        Restart();
        // Two wins have used two of the ten attempts, and the better result of 3 stars is the one
        // kept.
        Assert.Contains(Enter("Mira").Welcome, line => line.Contains("layer:1001 star:3 remainTimes:8 maxTimes:10"));
    }

    /// <summary>What was not claimed comes first, before the way is open.</summary>
    static void Leave(Player player)
    {
        foreach (var request in (ByteStream[])[Module_4.write_4_1(Town, 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3()]) player.Ask(request);
    }

    /// <summary>In good health.</summary>
    string Win(Player player, int seconds)
    {
        player.GoTo(FirstHall);
        player.Ask(Module_8.write_8_44());
        // Time passes second by second with the health refilled, so that the hero outlives the
        // wait that decides the stars.
        for (int i = 0; i < seconds; i++)
        {
            World.Advance(1);
            player.Hero.Character.Hp = player.Hero.HpFull;
        }
        var place = player.Hero.Place!;
        // The array is a copy, so beasts that leave or join during the blows do not disturb the
        // loop.
        foreach (var beast in place.Beasts.Values.ToArray())
            World.Step("a blow", () => World.Feature<Monsters>().Wound(place, beast, beast.Hp, player.Hero));
        return player.Received().First(line => line.StartsWith("reply 8/75 ", StringComparison.Ordinal));
    }
}
