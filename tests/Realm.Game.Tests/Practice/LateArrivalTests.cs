using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>A line breaks, and its client is still loading the map again when all is over there.</summary>
public sealed class LateArrivalTests : PracticeTest
{
    const uint TitansRest = 38101, Court = 12001, WestWall = 23202, Stars = 16001, FirstRound = 16002, SecondRound = 16003;

    /// <param name="ready">Orders before the hero goes there, and what it has done there.</param>
    /// <param name="result">The message with the result; none for who has no part in it.</param>
    /// <param name="next">Where the hero finds itself when it has read that.</param>
    [Theory]
    [InlineData(TitansRest, "activity 144 12", "hurt", "activity 144 0", "161/5", Town)]
    [InlineData(Court, "", "", "lord end", null, Town)]
    [InlineData(WestWall, "guildwar apply", "guildwar 500", "guildwar next", "55/5", 23201)]
    [InlineData(Stars, "", "star 500", "star end", "131/4", Town)]
    [InlineData(FirstRound, "", "royale 5000", "royale end", "130/4", SecondRound)]
    public void Who_comes_too_late_sees_the_result_and_finds_the_way_out(uint map, string ready, string deed, string end, string? result, uint next)
    {
        var mira = Come("Mira", level: 46, joins: true);
        if (ready == "guildwar apply")
        {
            Assert.Equal(0, Code(Answer(mira, Module_55.write_55_2(), "55/2")));
            for (int phase = 0; phase < 2; phase++) World.Console.Run("guildwar next");
        }
        else if (ready != "") World.Console.Run(ready);
        if (result == null) mira.Ask(Module_4.write_4_1(map, 0, 0, 0));
        else
        {
            mira.GoTo(map);
            if (deed != "hurt") World.Console.Run(deed);
            else World.Step("a blow", () => World.Feature<Monsters>().Wound(mira.Hero.Place!, mira.Hero.Place!.Beasts.Values.Single(), 500, mira.Hero));
            mira = Enter("Mira");
        }
        Assert.Contains($"mapId:{map} ", string.Concat(mira.Ask(Module_4.write_4_2())));
        World.Console.Run(end);
        Assert.DoesNotContain(mira.Received(), line => result != null && line.StartsWith($"reply {result} "));

        mira.Ask(Module_4.write_4_3());
        Assert.Empty(mira.Hero.Place!.Beasts);
        Wait(3);
        if (result != null) Assert.Single(mira.Received(), line => line.StartsWith($"reply {result} "));
        Wait(12);
        Assert.Equal(next, mira.Hero.Character.Map);
    }
}
