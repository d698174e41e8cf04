/*
 * Reads the ranking lists and the daily honouring through module 20 replies, picking numbers out
 * of the text with patterns. The first test walks through the boards job by job, the second
 * follows one hero over a day's change.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class RankingRuleTests : PracticeTest
{
    [Fact]
    public void Heroes_stand_in_order_for_all_jobs_and_each_with_their_looks()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 50");
        foreach (int board in (int[])[Rankings.Power, Rankings.Level, Rankings.Wing, Rankings.Mount, Rankings.Pet])
            for (int job = 0; job <= 3; job++)
            {
                // A list's number is its board plus the job, so the four lists of a board lie next
                // to each other.
                string told = mira.Ask(Module_20.write_20_1((ushort)(board + job)))[0];
                long[] values = [.. Regex.Matches(told, @" data:\[(\d+)").Select(match => long.Parse(match.Groups[1].Value))];
                Assert.InRange(values.Length, 10, 60);
                Assert.Equal(values.OrderDescending(), values);
                Assert.Equal(values.Length, Regex.Count(told, @"display:\["));
                // Mira has a place other than 0 in the lists for jobs 0 and 1, and none in those
                // for 2 and 3.
                if (board == Rankings.Level) Assert.Equal(job <= 1, Regex.IsMatch(told, @"pos:[1-9]\d*$"));
            }
    }

    [Fact]
    public void The_strongest_are_honoured_once_a_day_for_gold()
    {
        var mira = Enter("Mira");
        Assert.NotEqual(0, Code(mira.Ask(Module_20.write_20_3())));
        World.Console.Run("level 31");
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        var honoured = mira.Ask(Module_20.write_20_3());
        Assert.Equal(0, Code(honoured));
        Assert.Contains("reply 20/2 RankWorshipInfo isWorship:1", honoured);
        Assert.Equal(Rankings.Refused.HonouredToday, Code(mira.Ask(Module_20.write_20_3())));
        // Level 31 pays 31 * 50 = 1550 gold. Counting after the refused second try shows that it
        // paid nothing.
        Assert.Equal(gold + 31 * 50, mira.Hero.Goods.Count(Money.Gold));
        World.Console.Run("day");
        Assert.Equal(0, Code(Enter("Mira").Ask(Module_20.write_20_3())));
    }

    /// <summary>
    /// A reply without a code counts as 0, which is success here.
    /// </summary>
    static int Code(List<string> replies) =>
        Regex.Match(replies.Single(line => line.StartsWith("reply 20/3 ")), @"code:(\d+)") is { Success: true } code ? int.Parse(code.Groups[1].Value) : 0;
}
