/*
 * Goes through an evening at the guild's campfire: its hours and income, the paid treats, the quiz
 * and the dice with the final ranking. Come brings a player of level 20 to the green as a member,
 * or leaves them in town as a stranger, and Code sends a request and returns its result. The fire
 * is reached by waiting for its hour or by the console, whose number moves it on to a later phase.
 * Replies pile up between reads, so some are read only to clear them.
 */
using System.Text.RegularExpressions;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class CampfireRuleTests : PracticeTest
{
    const uint Green = 42000, Diamonds = 900002;

    Player Come(string name, bool joins = true) => Come(name, level: 20, joins, map: joins ? Green : Town);

    /// <summary>
    /// Takes the first reply of module 142, so the result has to arrive before other campfire
    /// messages; a request without such a reply throws.
    /// </summary>
    static int Code(Player player, ByteStream request) => int.Parse(Regex.Match(player.Ask(request).First(line => line.StartsWith("reply 142/")), @"code:(\d+)").Groups[1].Value);

    [Fact]
    public void The_fire_burns_for_a_quarter_of_an_hour_from_eight_and_pays_only_members_who_are_there()
    {
        Come("Mira");
        // Ends shortly before the fire: 60 seconds later there is none yet, and 330 more are
        // enough for it to start and to pay.
        World.Console.Run("away 7.9");
        var (mira, stranger) = (Come("Mira"), Come("Stranger", joins: false));
        Wait(60);
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 142/1 "));
        Wait(330);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 142/3 ") && Regex.IsMatch(line, "val:[1-9]"));
        Assert.DoesNotContain(stranger.Received(), line => line.StartsWith("reply 142/"));
        Assert.True(mira.Hero.Character.Exp > 0);
        Assert.Equal(0ul, stranger.Hero.Character.Exp);
        Wait(900);
        // After another 900 seconds the last word is a state of zeros, and a treat is refused with
        // 54202.
        Assert.Equal("reply 142/1 CampfireState expire:0 interval:0", mira.Received().Last(line => line.StartsWith("reply 142/")));
        Assert.Equal(54202, Code(mira, Module_142.write_142_2(0)));
    }

    [Fact]
    public void A_treat_is_paid_once_feeds_everybody_and_has_an_end()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        World.Console.Run("fire");
        // Both kinds of diamonds are emptied, so that the first treat cannot be paid from either.
        foreach (uint money in (uint[])[Diamonds, Diamonds - 1]) mira.Hero.Goods.Take(new Goods(money, mira.Hero.Goods.Count(money)));
        Assert.NotEqual(0, Code(mira, Module_142.write_142_2(0)));
        mira.Hero.Goods.Give(new Goods(Diamonds, 100));
        ulong before = bert.Hero.Character.Exp;
        Assert.Equal(0, Code(mira, Module_142.write_142_2(0)));
        Assert.Equal(90ul, mira.Hero.Goods.Count(Diamonds));
        Assert.True(bert.Hero.Character.Exp > before);
        // With the one above these make five treats at 10 each: 100 becomes 50. The sixth is
        // refused and costs nothing.
        for (int i = 0; i < 4; i++) Assert.Equal(0, Code(mira, Module_142.write_142_2(0)));
        Assert.Equal((54203, 50ul), (Code(mira, Module_142.write_142_2(0)), mira.Hero.Goods.Count(Diamonds)));

        // Each sees how the other answers.
        World.Console.Run("fire 3");
        uint question = uint.Parse(Regex.Match(mira.Ask(Module_142.write_142_4())[0], @"quizNo:(\d+)").Groups[1].Value);
        bert.Received();
        mira.Ask(Module_142.write_142_5(question, 2));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 142/4 ") && line.Contains("answerList:[{key:2 val:1}]"));
    }

    [Fact]
    public void Answers_and_dice_outlive_a_restart_and_dice_fall_only_once()
    {
        var mira = Come("Mira");
        World.Console.Run("fire 3");
        for (int question = 1; question <= 5; question++)
        {
            var asked = Regex.Match(mira.Ask(Module_142.write_142_4())[0], @"quizNum:(\d+).* quizNo:(\d+)");
            Assert.Equal($"{question}", asked.Groups[1].Value);
            uint number = uint.Parse(asked.Groups[2].Value);
            byte right = (byte)World.Rules.Row<SysQuizVo>(number)!.bingo;
            // An answer to another question than the current one is refused and does not use up
            // the chance; the right number then counts once.
            Assert.Equal(54204, Code(mira, Module_142.write_142_5(number + 1, right)));
            Assert.Equal(0, Code(mira, Module_142.write_142_5(number, right)));
            Assert.Equal(54205, Code(mira, Module_142.write_142_5(number, 1)));
            if (question == 1)
            {
                // Restarting in the middle of the quiz shows that the answer was stored. Mira has
                // to enter and walk to the green again before she can ask.
                Restart();
                mira = Enter("Mira");
                mira.GoTo(Green);
                Assert.Contains("myAnswer:" + right, mira.Ask(Module_142.write_142_4())[0]);
            }
            // The next question only comes after this time, and the count at the top of the loop
            // depends on it.
            Wait(40);
        }
        Assert.Equal(54207, Code(mira, Module_142.write_142_8()));
        World.Console.Run("fire 10");
        string dice = mira.Ask(Module_142.write_142_8())[0];
        Assert.Matches(@"code:0 rollNum:\[[1-6] [1-6] [1-6]\]", dice);
        // A second throw returns the first result word for word, so asking again cannot improve
        // the dice.
        Assert.Equal(dice, mira.Ask(Module_142.write_142_8())[0]);
        mira.Received();
        World.Console.Run("fire 12");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 142/9 ") && line.Contains("\"Mira\""));
        // The others can still look at the ranking when somebody of it has left the guild.
        var bert = Come("Bert");
        // Mira leaves the guild after the ranking was made. Bert must still get exactly one
        // ranking, now without her name.
        mira.Ask(Module_31.write_31_4());
        Assert.DoesNotContain("\"Mira\"", Assert.Single(bert.Ask(Module_142.write_142_9()), line => line.StartsWith("reply 142/9 ")));
    }
}
