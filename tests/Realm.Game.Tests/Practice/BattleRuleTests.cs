/*
 * Plays both battles with one to three players and checks sides, rounds, results and letters.
 * Players come at level 46 and enter by map, wanderers fill the free places, and console orders
 * set scores or end a run so that no real fight is needed. Waiting drives what depends on time:
 * the start, warnings, fire and the way home. Received empties a player's messages, so it is
 * called just before a step whose messages are to be checked. Letters asks for the mailbox and
 * therefore also counts what came while a player was away.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The star battlefield and the battle royale: who takes part, who goes on, and that everybody finds a place or a result.</summary>
public sealed class BattleRuleTests : PracticeTest
{
    const uint Stars = 16001, FirstRound = 16002, SecondRound = 16003, Hill = 16004;

    Player Come(string name) => Come(name, level: 46);

    /// <summary>
    /// Counts how often the two titles occur in the mail list, so a letter that named one twice
    /// would count double.
    /// </summary>
    static int Letters(Player player) => Regex.Count(string.Concat(player.Ask(Module_12.write_12_1()).Where(line => line.StartsWith("reply 12/1 "))), "Battle royale|Star battlefield");

    string Order(string order) => World.Console.Run(order);

    // ---- star battlefield

    [Fact]
    public void Two_players_meet_on_different_sides_and_change_them_after_a_warning()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        mira.GoTo(Stars);
        bert.GoTo(Stars);
        var (place, fights) = (mira.Hero.Place!, World.Feature<Fights>());
        Assert.Same(place, bert.Hero.Place);
        Assert.Equal((1, 2), (fights.CampOf(mira.Hero), fights.CampOf(bert.Hero)));
        // Eight wanderers join the two players, which makes five on each side.
        Assert.Equal([5, 5], place.Wanderers.Concat(place.Heroes).GroupBy(fights.CampOf).Select(side => side.Count()));
        Assert.False(fights.AreFoes(mira.Hero, bert.Hero));
        // Before the battle starts, even players of different sides are no foes.
        Wait(21);
        Assert.True(fights.AreFoes(mira.Hero, bert.Hero));

        Order("star change");
        mira.Received();
        // The warning comes within two seconds and the change itself about ten later. Key 28
        // carries the side of a fighter.
        Wait(2);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 131/5 "));
        Wait(10);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 4/10 ") && line.Contains("key:28"));
        Assert.Equal((2, 1), (fights.CampOf(mira.Hero), fights.CampOf(bert.Hero)));
        Assert.Equal([5, 5], place.Wanderers.Concat(place.Heroes).GroupBy(fights.CampOf).Select(side => side.Count()));

        // He is still loading when they change back.
        (bert = Enter("Bert")).Ask(Module_4.write_4_2());
        Order("star change");
        Wait(12);
        // The first change put him on side 1 and this one puts him back on 2. He must learn it
        // when he has finished loading, since the message of the change came too early for him.
        Assert.Contains(bert.Ask(Module_4.write_4_3()), line => line.StartsWith("reply 4/10 ") && line.Contains("{key:28 value:[2]}"));
    }

    [Fact]
    public void A_battle_outlives_the_world_and_its_chests_come_by_mail_to_who_did_not_claim_them()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        mira.GoTo(Stars);
        bert.GoTo(Stars);
        Order("star 500");
        Restart();
        mira = Enter("Mira");
        // After a restart the client loads its map again, and these two requests complete that.
        mira.Ask(Module_4.write_4_2());
        mira.Ask(Module_4.write_4_3());
        Assert.Equal(Stars, mira.Hero.Place!.Map);
        Assert.Contains("myScore:500", Answer(mira, Module_131.write_131_1(), "131/1"));
        mira.Received();
        Order("star end");
        var told = mira.Received();
        // The last ranking must come before the result. Without a ranking the index is -1 and
        // fails the first test; without a result, the second.
        Assert.True(told.FindLastIndex(line => line.StartsWith("reply 131/2 ")) is >= 0 and var rank && rank < told.FindIndex(line => line.StartsWith("reply 131/4 ")));
        // The chests can be claimed once; the second request is refused with 53102.
        Assert.Equal((0, 53102), (Code(Answer(mira, Module_131.write_131_6(), "131/6")), Code(Answer(mira, Module_131.write_131_6(), "131/6"))));
        Assert.Equal((1ul, 1ul, 0ul), (mira.Hero.Goods.Count(404001), mira.Hero.Goods.Count(404003), mira.Hero.Goods.Count(404004)));
        Wait(62);
        Assert.NotEqual(Stars, mira.Hero.Character.Map);

        // He was away all the time.
        bert = Enter("Bert");
        Assert.NotEqual(Stars, bert.Hero.Character.Map);
        Assert.Equal(2, Letters(bert));
        Assert.Contains("finalWinner:[{id:", Answer(bert, Module_131.write_131_1(), "131/1"));
        Order("activity 112 0");
        Assert.Equal(53101, Admission(bert, Stars));
    }

    // ---- battle royale

    [Fact]
    public void The_better_half_goes_on_and_latecomers_are_told_when_the_next_run_begins()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Assert.Contains("round:1", Answer(mira, Module_130.write_130_1(), "130/1"));
        Assert.Equal(53002, Admission(mira, SecondRound));
        string info = mira.GoTo(FirstRound).First(line => line.StartsWith("reply 130/2 "));
        // Twelve take part: Mira and eleven wanderers.
        Assert.Contains("roleNum:12", info);
        Assert.Equal(11, mira.Hero.Place!.Wanderers.Count);
        // In the first minute others take the places of wanderers.
        var finn = Come("Finn");
        Assert.Contains("roleNum:12", finn.GoTo(FirstRound).First(line => line.StartsWith("reply 130/2 ")));
        Assert.Equal((mira.Hero.Place, 10), (finn.Hero.Place, mira.Hero.Place.Wanderers.Count));
        finn.Client.Wire.Close();
        Wait(61);
        // The codes in this range tell how long to wait, so the test doesn't depend on the exact
        // time left.
        Assert.InRange(Admission(bert, FirstRound), 53011, 53021);

        Order("royale 5000");
        mira.Received();
        Order("royale end");
        var told = mira.Received();
        int result = told.FindIndex(line => line.StartsWith("reply 130/4 ") && line.Contains("round:1 rank:1 nextRound:1"));
        // The score of 5000 has to be told before the result. The lower bound of 0 also fails when
        // the score was not told at all.
        Assert.InRange(told.FindIndex(line => line.StartsWith("reply 130/3 ") && line.Contains("{key:2 val:5000}")), 0, result);
        Assert.Equal(1, Letters(mira));
        Assert.Contains("roleNum:6", mira.GoTo(SecondRound).First(line => line.StartsWith("reply 130/2 ")));
        // Finn has his place, too, and could come back.
        Assert.Equal(4, mira.Hero.Place!.Wanderers.Count);
        Assert.Equal(53002, Admission(mira, FirstRound));

        Order("royale 5000");
        Order("royale end");
        mira.GoTo(Hill);
        // Rivals that seek nobody don't fight, so the final lasts until its time is up.
        foreach (var rival in mira.Hero.Place!.Wanderers) World.Feature<Fighters>().Charge(rival, new() { Seeks = Quarry.None });
        // Finn gets a letter for each of the first two rounds although he was away, and the third
        // follows when the final ends.
        Assert.Equal(2, Letters(finn = Enter("Finn")));
        finn.Client.Wire.Close();
        Wait(32);
        Assert.Equal(3, Letters(Enter("Finn")));
    }

    [Fact]
    public void Who_is_not_good_enough_is_paid_and_taken_home()
    {
        var mira = Come("Mira");
        mira.GoTo(FirstRound);
        // She stands aside while the others fight it out.
        Wait(60);
        mira.Received();
        var run = mira.Hero.Place!;
        // Each wanderer is credited with a hit worth Mira's full health, while she has done
        // nothing, so all of them rank before her.
        foreach (var other in run.Wanderers) World.Step("test", () => World.Tell(new HeroHurt(mira.Hero, other, mira.Hero.HpFull)));
        World.Advance(1);
        Order("royale end");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 130/4 ") && line.Contains("nextRound:0"));
        Wait(8);
        Assert.Equal((Town, 1), (mira.Hero.Character.Map, Letters(mira)));
        // Nobody else plays, so the next run can begin at once.
        mira.GoTo(Town);
        mira.GoTo(FirstRound);
    }

    [Fact]
    public void The_walls_burn_and_whoever_falls_in_the_final_is_out_but_gets_up_again()
    {
        var mira = Come("Mira");
        foreach (uint map in (uint[])[FirstRound, SecondRound])
        {
            mira.GoTo(map);
            Order("royale 5000");
            Order("royale end");
        }
        mira.GoTo(Hill);
        // Twelve became six and then three, so two rivals are left.
        Assert.Equal(2, mira.Hero.Place!.Wanderers.Count);
        // The rivals are kept from attacking, so that it is the fire that brings Mira down.
        foreach (var rival in mira.Hero.Place.Wanderers) World.Feature<Fighters>().Charge(rival, new() { Seeks = Quarry.None });
        mira.Ask(Module_4.write_4_6(4, 9));
        mira.Received();
        Wait(61);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 130/6 ") && line.Contains("zoneId:2"));
        for (int seconds = 0; !mira.Hero.Dead && seconds < 40; seconds++)
        {
            // Set back each second, so that she stays in the burning part. The 40 seconds only
            // keep the loop from running forever; if she still lives, the check after it fails.
            mira.Hero.Character.X = 4;
            World.Advance(1);
        }
        var told = mira.Received();
        Assert.Contains(told, line => line.StartsWith("reply 130/4 ") && line.Contains("round:3") && line.Contains("beKilled:1"));
        Assert.Equal(0, Code(Answer(mira, Module_3.write_3_20(4), "3/20")));
        // Her third letter comes as soon as she is out, and the wait at the end must not bring
        // another.
        Assert.Equal(3, Letters(mira));
        World.Advance(1);
        Assert.DoesNotContain("finalWinner:[]", Answer(mira, Module_130.write_130_1(), "130/1"));
        Wait(30);
        Assert.Equal((Town, 3), (mira.Hero.Character.Map, Letters(mira)));
    }

    [Fact]
    public void A_run_without_players_ends_with_a_letter()
    {
        var mira = Come("Mira");
        mira.GoTo(FirstRound);
        // A short cut loses nothing.
        mira.Client.Wire.Close();
        // Ten seconds away keep the place, and the number of wanderers shows that none has taken
        // it. The 35 seconds further down are too long: the run ends without her.
        Wait(10);
        mira = Enter("Mira");
        mira.Ask(Module_4.write_4_2());
        mira.Ask(Module_4.write_4_3());
        Assert.Equal((FirstRound, 11), (mira.Hero.Place!.Map, mira.Hero.Place.Wanderers.Count));
        mira.Client.Wire.Close();
        Wait(35);
        mira = Enter("Mira");
        Assert.Equal((Town, 1), (mira.Hero.Character.Map, Letters(mira)));
    }
}
