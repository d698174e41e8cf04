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
}
