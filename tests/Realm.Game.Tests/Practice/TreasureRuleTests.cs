using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What treasure maps and the vault refuse, and what is never lost.</summary>
public sealed class TreasureRuleTests : PracticeTest
{
    const uint Map = 100021, Bank = 61301;

    [Fact]
    public void A_map_is_used_up_by_digging_and_a_find_that_was_left_comes_by_letter()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 20");
        World.Console.Run($"give {Map} 2");
        Assert.Contains("code:46702", mira.Ask(Module_67.write_67_2(Map)).Single());

        var (field, x, y) = Read(mira);
        Assert.Equal(2u, mira.Hero.Goods.Count(Map));
        mira.GoTo(Town);
        Assert.Contains("code:46703", mira.Ask(Module_67.write_67_2(Map)).Single());

        World.Console.Run("find 1");
        mira.GoTo(field);
        (mira.Hero.Character.X, mira.Hero.Character.Y) = (x, y);
        Assert.Contains(mira.Ask(Module_67.write_67_2(Map)), line => line.Contains("code:0"));
        Assert.Equal(1u, mira.Hero.Goods.Count(Map));

        Restart();
        mira = Enter("Mira");
        Assert.Contains(mira.Welcome, line => line.Contains("You left this in the hole"));
        Assert.Contains("code:46704", mira.Ask(Module_67.write_67_4()).Single());
    }

    static (uint Map, ushort X, ushort Y) Read(Player player)
    {
        uint stack = player.Hero.Goods.Bag.Items.Find(item => item.GoodsId == Map)!.Id;
        var cross = Regex.Match(string.Join('\n', player.Ask(Module_5.write_5_3(stack, ""))), @"mapId:(\d+) x:(\d+) y:(\d+)");
        return (uint.Parse(cross.Groups[1].Value), ushort.Parse(cross.Groups[2].Value), ushort.Parse(cross.Groups[3].Value));
    }

    [Fact]
    public void Whoever_sees_a_door_may_go_in_and_has_a_part_in_the_victory_also_when_cut_off()
    {
        Player mira;
        (uint Map, ushort X, ushort Y) cross;
        // Only in the wood do players meet.
        int tries = 0;
        do
        {
            mira = Enter($"Mira{++tries}");
            World.Console.Run("level 20");
            World.Console.Run($"give {Map}");
            cross = Read(mira);
        }
        while (cross.Map != Wood);
        var bert = Enter("Bert");
        World.Console.Run("level 20");
        World.Console.Run("find 6");
        mira.GoTo(Wood);
        bert.GoTo(Wood);
        (mira.Hero.Character.X, mira.Hero.Character.Y) = (cross.X, cross.Y);
        mira.Ask(Module_67.write_67_2(Map));
        mira.Ask(Module_67.write_67_4());
        var door = bert.Received().Select(line => Regex.Match(line, @"reply 4/36 .*id:(\d+) npcId:100135")).Single(match => match.Success);

        Assert.Contains("code:46706", bert.Ask(Module_4.write_4_1(Bank, 0, 0, 1)).Single());
        foreach (var player in (Player[])[mira, bert])
        {
            Assert.Contains(player.Ask(Module_4.write_4_1(Bank, 0, 0, uint.Parse(door.Groups[1].Value))), line => line.StartsWith("reply 4/1 MapSwitch code:0"));
            player.Ask(Module_4.write_4_2());
        }
        mira.Ask(Module_4.write_4_3());
        Assert.Contains(bert.Ask(Module_4.write_4_3()), line => line.StartsWith("reply 4/4 ") && line.Contains(mira.Hero.Name));

        bert.Client.Wire.Close();
        World.Step("the end", () => ((DungeonRules)mira.Hero.Place!.Rules).End(won: true));
        bert = Enter("Bert");
        Assert.Single(Regex.Matches(string.Concat(bert.Ask(Module_12.write_12_1())), "Savings Bank"));
        Assert.Equal(Wood, bert.Hero.Character.Map);
    }

    [Fact]
    public void A_second_door_leaves_the_first_one_open()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 20");
        List<(uint Field, uint Door, uint Kind)> doors = [];
        for (int map = 0; map < 2; map++)
        {
            World.Console.Run($"give {Map}");
            var cross = Read(mira);
            World.Console.Run("find 6");
            mira.GoTo(cross.Map);
            (mira.Hero.Character.X, mira.Hero.Character.Y) = (cross.X, cross.Y);
            string dug = mira.Ask(Module_67.write_67_2(Map)).First(line => line.StartsWith("reply 67/2 "));
            var door = Regex.Match(string.Concat(mira.Ask(Module_67.write_67_4())), @"reply 4/36 .*?id:(\d+) npcId:(\d+)").Groups;
            Assert.Contains($"id:{door[1].Value} ", dug);
            doors.Add((cross.Map, uint.Parse(door[1].Value), uint.Parse(door[2].Value)));
        }
        Restart();
        mira = Enter("Mira");
        foreach (var (field, door, kind) in doors)
        {
            mira.GoTo(field);
            Assert.Contains("code:0", Answer(mira, Module_4.write_4_1(Rules.Row<SysNpcVo>(kind)!.mapid, 0, 0, door), "4/1"));
            mira.Ask(Module_4.write_4_2());
            mira.Ask(Module_4.write_4_3());
            World.Step("the end", () => ((DungeonRules)mira.Hero.Place!.Rules).End(won: true));
        }
    }

    [Fact]
    public void Two_follow_invaders_together_and_the_captain_pays_twice_also_to_who_leaves_at_once()
    {
        const uint Sky = 63101;
        Player mira = Enter("Mira"), bert = Enter("Bert");
        Player[] both = [mira, bert];
        World.Console.Run("level 34");
        foreach (var player in both) player.GoTo(Field);
        mira.Ask(Module_50.write_50_1(Sky));
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        bert.Ask(Module_50.write_50_5(1, Sky));
        List<double> gold = [];
        for (int run = 0; run < 3; run++)
        {
            foreach (var player in both) player.Ask(Module_49.write_49_5(Sky, 1));
            foreach (var player in both) player.GoTo(Sky);
            Assert.Same(mira.Hero.Place, bert.Hero.Place);
            uint before = bert.Hero.Goods.Count(Money.Gold);
            World.Step("the end", () => ((DungeonRules)mira.Hero.Place!.Rules).End(won: true));
            foreach (var player in both)
                foreach (var step in (ByteStream[])[Module_8.write_8_4(false, 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3()]) player.Ask(step);
            World.Advance(2);
            gold.Add(bert.Hero.Goods.Count(Money.Gold) - before);
        }
        Assert.InRange(gold[1] / gold[0], 0.9, 1.1);
        Assert.InRange(gold[2] / gold[0], 1.8, 2.2);
        Assert.Contains("useTimes:3 maxTimes:3", bert.Ask(Module_140.write_140_4()).Single());
    }

    [Fact]
    public void The_vault_opens_for_standing_and_pays_each_box_once()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 24");
        Assert.Contains("code:56502", mira.Ask(Module_165.write_165_2()).Single());
        World.Console.Run("vip 2");
        mira.Ask(Module_165.write_165_2());
        Assert.Contains("code:56504", mira.Ask(Module_165.write_165_4(30)).Single());
        mira.Ask(Module_165.write_165_3());
        World.Console.Run("attempt 532 6");
        Assert.Contains("score:30", mira.Ask(Module_165.write_165_5(1)).Single());
        Assert.Contains("code:56505", mira.Ask(Module_165.write_165_5(1)).Single());
        Assert.Contains("code:56506", mira.Ask(Module_165.write_165_4(80)).Single());
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        Assert.Contains(mira.Ask(Module_165.write_165_4(30)), line => line.Contains("code:0"));
        Assert.Contains("code:56507", mira.Ask(Module_165.write_165_4(30)).Single());
        Assert.Equal(gold + 6000, mira.Hero.Goods.Count(Money.Gold));
    }

    [Fact]
    public void Where_nobody_opens_the_vault_a_wanderer_does_and_earned_boxes_come_by_letter()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 24");
        World.Console.Run("event vault");
        Assert.DoesNotContain("opener:\"\"", mira.Ask(Module_165.write_165_1()).Single());
        mira.Ask(Module_165.write_165_3());
        World.Console.Run("attempt 532 6");
        World.Advance(5);
        mira.Received();
        World.Console.Run("event vault 0");
        var told = mira.Received();
        Assert.Contains(told, line => line.Contains("From the vault"));
        Assert.Contains(told, line => line.StartsWith("reply 165/1 ") && line.Contains("endTime:0 "));
    }
}
