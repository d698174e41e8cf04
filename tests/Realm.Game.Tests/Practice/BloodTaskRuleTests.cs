/*
 * Leads two players through a shared quest: they form a team, receive the same task, fight its
 * three waves in one place and draw the blood of the beast that remains. TaskOf reads the current
 * quest from the server's answer, so the test follows whatever task is drawn and takes map, target
 * and reward from its row in the rules.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Two players in search of old blood; the journey shows one with a wanderer.</summary>
public sealed class BloodTaskRuleTests : PracticeTest
{
    const uint MatchMap = 30100;

    /// <summary>
    /// A line without a task id counts as 0, so comparing with 0 tells whether there is a quest.
    /// </summary>
    static uint TaskOf(Player player) => uint.Parse(Regex.Match(player.Ask(Module_49.write_49_23()).First(line => line.StartsWith("reply 49/23 ")), @"taskId:(\d+)") is { Success: true } task ? task.Groups[1].Value : "0");

    [Fact]
    public void Both_are_paid_once_for_the_blood_and_have_the_next_quest()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Console.Run("level 48");
        mira.GoTo(Town);
        bert.GoTo(Town);
        mira.Ask(Module_50.write_50_1(MatchMap));
        // Alone in the team, Mira gets no quest; the same request works once Bert has accepted.
        Assert.DoesNotContain(mira.Ask(Module_49.write_49_24()), line => line.StartsWith("reply 49/23 "));
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        bert.Ask(Module_50.write_50_5(1, MatchMap));
        mira.Ask(Module_49.write_49_24());
        uint task = TaskOf(mira);
        Assert.Equal(task, TaskOf(bert));
        var row = World.Rules.Row<SysTeamTask>(task)!;

        mira.GoTo(row.map);
        bert.GoTo(row.map);
        var place = mira.Hero.Place!;
        Assert.Same(place, bert.Hero.Place);
        // Nobody has fought yet: there is no blood to draw.
        mira.Ask(Module_8.write_8_68());
        // Each wave has to be called before its beasts are there. Only the target is left after
        // the third.
        for (int wave = 0; wave < 3; wave++)
        {
            mira.Ask(Module_8.write_8_44());
            foreach (var beast in place.Beasts.Values.ToArray())
                World.Step("a blow", () => World.Feature<Monsters>().Wound(place, beast, beast.Hp, mira.Hero));
        }
        Assert.Equal(row.target_monster, (uint)Assert.Single(place.Beasts.Values).Kind.id);
        // Both ask twice, and the second request must add nothing to the sum below.
        foreach (var player in (Player[])[mira, mira, bert, bert]) player.Ask(Module_8.write_8_68());
        // A tenth more than the row says, in whole numbers: 100 would become 110, and 105 would
        // become 115.
        Assert.Equal([row.xm_num * 11 / 10, row.xm_num * 11 / 10], [mira.Hero.Goods.Count(Money.BloodExperience), bert.Hero.Goods.Count(Money.BloodExperience)]);
        Assert.NotEqual(task, TaskOf(bert));
        Assert.NotEqual(0u, TaskOf(bert));
    }
}
