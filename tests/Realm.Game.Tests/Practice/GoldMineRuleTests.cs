/*
 * Follows a dig in the gold mine through requests of module 151: start it, let time pass, collect,
 * and call the guild for help. EnterGrown makes each player old enough to dig, and Answers sends a
 * request and expects certain words in the reply of the same number. The order matters, as most
 * requests are refused until the one before them has been made.
 */
namespace Realm.Game.Tests.Practice;

public sealed class GoldMineRuleTests : PracticeTest
{
    Player EnterGrown(string name)
    {
        var player = Enter(name);
        // The command names no player, so it is run right after the one it is meant for has
        // entered.
        World.Console.Run("level 31");
        return player;
    }

    /// <summary>
    /// The second byte of a request is its number within the module, so a reply to 151/4 is only
    /// looked for among 151/4 lines.
    /// </summary>
    static void Answers(Player player, ByteStream request, string what) =>
        Assert.Contains(player.Ask(request), line => line.StartsWith($"reply 151/{request.AsSpan()[1]} ") && line.Contains(what));

    [Fact]
    public void A_dig_goes_on_while_its_hero_is_away_and_pays_once()
    {
        var mira = EnterGrown("Mira");
        // Three digs are allowed and a fourth is refused below. The second one also goes through a
        // restart while it runs.
        for (int dig = 1; dig <= 3; dig++)
        {
            // Nothing to collect yet. From the second round on this also shows that the last dig
            // does not pay again.
            Answers(mira, Module_151.write_151_4(), "code:42903");
            Answers(mira, Module_151.write_151_2(), "remainTime:");
            Answers(mira, Module_151.write_151_2(), "code:55102");
            Answers(mira, Module_151.write_151_3(1), "code:55102");
            World.Console.Run("away 1");
            if (dig == 2) Restart();
            mira = Enter("Mira");
            World.Advance(2);
            Assert.Contains(mira.Received(), line => line.StartsWith("reply 151/4 ") && line.Contains("val:9920"));
            Answers(mira, Module_151.write_151_4(), "code:0");
        }
        Answers(mira, Module_151.write_151_2(), "code:55101");
    }

    [Fact]
    public void Each_member_of_the_guild_can_help_once()
    {
        var (mira, bert) = (EnterGrown("Mira"), EnterGrown("Bert"));
        Answers(mira, Module_151.write_151_2(), "remainTime:");
        Answers(mira, Module_151.write_151_5(), "code:55104");
        Answers(bert, Module_151.write_151_7(mira.Hero.Id), "code:55105");
        mira.Ask(Module_31.write_31_44([]));
        bert.Ask(Module_31.write_31_44([]));
        // Being in one guild is not enough: Bert can help only after Mira has called for it.
        Answers(bert, Module_151.write_151_7(mira.Hero.Id), "code:55105");
        Answers(mira, Module_151.write_151_5(), "code:0");
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 151/5 ") && line.Contains("Mira"));
        Answers(bert, Module_151.write_151_7(mira.Hero.Id), "code:0");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 151/6 "));
        Answers(bert, Module_151.write_151_7(mira.Hero.Id), "code:55106");
        // Her own call gives her no right to help herself.
        Answers(mira, Module_151.write_151_7(mira.Hero.Id), "code:55105");
    }
}
