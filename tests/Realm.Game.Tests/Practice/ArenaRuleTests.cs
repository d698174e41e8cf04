/*
 * Plays duels of the arena through module 19 and reads places, scores and reports from the reply
 * text. Climber enters a hero who may take part, Duel carries a challenge from its start through
 * the fight, and the test then sends the result with 19/5. Place and Number take single numbers
 * out of a reply.
 */
namespace Realm.Game.Tests.Practice;

/// <summary>Two players on one ladder: a place changes hands once, whatever is reported, and each hears of the other.</summary>
public sealed class ArenaRuleTests : PracticeTest
{
    const uint Function = 18;

    Player Climber(string name)
    {
        var player = Enter(name);
        player.GoTo(Town);
        World.Console.Run("level 50");
        return player;
    }

    static int Place(Player player) => Number(player.Ask(Module_19.write_19_0()).Find(line => line.StartsWith("reply 19/0 "))!, "pos");
    /// <summary>
    /// The space before the name keeps "pos" from matching the end of a longer field. A missing
    /// field leaves an empty text, on which Parse throws, so the test fails there.
    /// </summary>
    static int Number(string line, string field) => int.Parse(System.Text.RegularExpressions.Regex.Match(line, $" {field}:(\\d+)").Groups[1].Value);

    /// <summary>
    /// The challenge names both the foe and the place where the player saw him. The fight gets its
    /// full time before the caller reports a result.
    /// </summary>
    void Duel(Player player, ulong foe, int place)
    {
        Assert.Contains("reply 19/10 HeroesChallengeBegin code:0", string.Join('\n', player.Ask(Module_19.write_19_10(foe, (ushort)place))));
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
        Wait(LongDuel);
    }

    [Fact]
    public void A_place_changes_hands_once()
    {
        var (mira, bert) = (Climber("Mira"), Climber("Bert"));
        // It moves both, one after the other.
        World.Console.Run("arena place 96");
        Assert.Equal((100, 96), (Place(mira), Place(bert)));
        // Bert stands at 96, not at 49, so the challenge is refused.
        Assert.Contains("code:41901", mira.Ask(Module_19.write_19_10(bert.Hero.Id, 49))[0]);
        // Drops what Bert has heard so far, so that the 19/11 found later can only come from the
        // duel.
        bert.Received();

        Duel(mira, bert.Hero.Id, 96);
        // The first report settles the duel and is answered; the second, with the other value,
        // gets no reply and moves nobody. The places change although the first said 0.
        var told = mira.Ask(Module_19.write_19_5(0));
        Assert.Single(told, line => line.StartsWith("reply 19/5 "));
        Assert.Empty(mira.Ask(Module_19.write_19_5(1)).FindAll(line => line.StartsWith("reply 19/5 ")));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 19/11 "));
        Assert.Equal((96, 100), (Place(mira), Place(bert)));
        Assert.Contains("\"Mira\"", bert.Ask(Module_19.write_19_8()).Find(line => line.StartsWith("reply 19/8 ")));
        // Four attempts are left after one plain duel.
        Assert.Equal(4, mira.Hero.World.Feature<Realm.Practice.Features.Activities>().Left(mira.Hero, Function));

        Restart();
        Assert.Equal(96, Place(Enter("Mira")));
    }

    [Fact]
    public void With_the_assistant_a_duel_counts_for_several()
    {
        var mira = Climber("Mira");
        World.Console.Run("trial 5");
        mira.Ask(Module_171.write_171_8(2, 1));
        string rivals = mira.Ask(Module_19.write_19_0()).Find(line => line.StartsWith("reply 19/2 "))!;
        // The first userid and the first pos belong to the same rival. Braces become spaces
        // because Number wants a space before the name.
        Duel(mira, ulong.Parse(System.Text.RegularExpressions.Regex.Match(rivals, "userid:(\\d+)").Groups[1].Value), Number(rivals.Replace("{", " "), "pos"));
        Assert.Contains(" score:20 ", mira.Ask(Module_19.write_19_5(1)).Find(line => line.StartsWith("reply 19/5 ")));
        // One attempt fewer than after a plain duel: this one has counted for two.
        Assert.Equal(3, World.Feature<Realm.Practice.Features.Activities>().Left(mira.Hero, Function));
    }

    [Fact]
    public void Midnight_pays_once_for_each_day_that_has_passed()
    {
        var mira = Climber("Mira");
        mira.Ask(Module_19.write_19_0());
        World.Console.Run("day");
        World.Advance(100);
        // Neither the time that passed since midnight nor opening the arena again may bring a
        // second letter.
        mira.Ask(Module_19.write_19_0());
        mira.Ask(Module_19.write_19_0());
        string letters = string.Join('\n', mira.Ask(Module_12.write_12_1()));
        Assert.Single(System.Text.RegularExpressions.Regex.Matches(letters, "Your pay from the arena"));
    }
}
