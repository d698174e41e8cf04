/*
 * Leads players through the robbers' hollow, from the closed gate to the letter with the leftover
 * gifts. Travel, TakeGift and Code turn replies into numbers, while console commands open the
 * activity and bring the hoard to its end phase. The chief has to fall before the balloons fly,
 * and the hollow has to close before untaken gifts are sent.
 */
using System.Text.RegularExpressions;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The robbers' hollow: each balloon has one catcher, and no gift is lost or doubled.</summary>
public sealed class RobbersHoardTests : PracticeTest
{
    const uint Hollow = 21001;
    const ushort NotHere = 53901, Flown = 53902, Quicker = 53903, NoGift = 53904;

    Player Come(string name) => Come(name, level: 30);

    static int Code(IEnumerable<string> told, string reply) => int.Parse(Regex.Match(told.First(line => line.StartsWith(reply)), @" code:(\d+)").Groups[1].Value);
    static int Travel(Player player) => Code(player.Ask(Module_4.write_4_1(Hollow, 0, 0, 0)), "reply 4/1 ");
    static int TakeGift(Player player, uint gift) => Code(player.Ask(Module_139.write_139_4(gift)), "reply 139/4 ");

    [Fact]
    public void Gifts_are_taken_once_and_each_balloon_by_one()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        // The activity has not been started, so the gate is shut.
        Assert.Equal(NotHere, Travel(mira));
        World.Console.Run("activity 103 30");
        mira.GoTo(Hollow);
        bert.GoTo(Hollow);
        World.Console.Run("hoard");
        Assert.Contains("{key:4", mira.Received().Last(line => line.StartsWith("reply 139/3 ")));
        ulong gold = mira.Hero.Goods.Count(Money.Gold);
        // The left call runs first and is paid; the right one finds the gift gone.
        Assert.Equal((0, NoGift), (TakeGift(mira, 1), TakeGift(mira, 1)));
        Assert.Equal(gold + 1200, mira.Hero.Goods.Count(Money.Gold));

        var chief = mira.Hero.Place!.Beasts.Values.Single();
        // After the "hoard" command the chief has 1 health left, as the other test shows, so a
        // wound of 1 fells him.
        World.Step("a blow", () => World.Feature<Realm.Practice.Features.Monsters>().Wound(mira.Hero.Place, chief, 1, mira.Hero));
        bert.Received();
        World.Advance(5);
        string wave = bert.Received().First(line => line.StartsWith("reply 139/1 "));
        var balloon = Regex.Matches(wave, @"bubbleId:(\d+) type:\d+ fromX:(\d+)").First();
        // Both stand where the balloon starts, so distance cannot be the reason for Bert's
        // refusal.
        foreach (var player in (Player[])[mira, bert]) player.Hero.Character.X = ushort.Parse(balloon.Groups[2].Value);
        ushort id = ushort.Parse(balloon.Groups[1].Value);
        Assert.Equal(0, Code(mira.Ask(Module_139.write_139_2(id)), "reply 139/2 "));
        Assert.Contains(bert.Received(), line => line.StartsWith($"reply 139/2 ") && line.Contains($"catchRole:{mira.Hero.Id}"));
        Assert.Equal(Quicker, Code(bert.Ask(Module_139.write_139_2(id)), "reply 139/2 "));

        World.Advance(120);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 4/15 ") && line.Contains("code:0"));
        World.Advance(20);
        mira.GoTo(Town);
        // The activity still runs, but the robbers are beaten, so the refusal differs from that of
        // a closed gate.
        Assert.Equal(Flown, Travel(mira));
        // What she has not taken comes by letter when the robbers have gone.
        World.Console.Run("activity 103 0");
        World.Advance(2);
        Assert.Contains("Robbers' Hoard", string.Join('\n', mira.Ask(Module_12.write_12_1())));
        // Gift 2 went out with the letter and must not be paid a second time.
        Assert.Equal(NoGift, TakeGift(mira, 2));
    }

    [Fact]
    public void The_chief_keeps_his_wounds_when_everybody_has_left()
    {
        var mira = Come("Mira");
        World.Console.Run("activity 103 30");
        mira.GoTo(Hollow);
        World.Console.Run("hoard");
        mira.GoTo(Town);
        mira.GoTo(Hollow);
        // Mira was alone, so the hollow stood empty in between; a chief made anew would have more
        // than 1 health.
        Assert.Equal(1ul, mira.Hero.Place!.Beasts.Values.Single().Hp);
    }
}
