/*
 * Sends the messages of a client on maps and in fights, and checks both the answers and the hero's
 * state in the world. The constructor enters Mira, and since xUnit builds a new object for each
 * test case, every case starts with its own world entry. Messages gather until Received takes
 * them, so many tests call it only to drop what came before. Time passes only where a test
 * advances the world, which decides when monsters return, buffs end or breath comes back.
 */
using System.Text.RegularExpressions;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Maps, fights and dungeons, seen through what the world sends.</summary>
public sealed class MapAndFightTests : PracticeTest
{
    /// <summary>
    /// The id that the first hero gets here. Messages about deaths and buffs must name it, so the
    /// tests that use it fail if ids are given out differently.
    /// </summary>
    const ulong Mira = 1_000_001_001;

    readonly Player mira;
    readonly PracticeClient client;

    public MapAndFightTests() => client = (mira = Enter("Mira")).Client;

    /// <summary>
    /// Takes the first id of the first 4/7 line; it throws when the map sent no monsters.
    /// </summary>
    static uint FirstMonster(List<string> filled) =>
        uint.Parse(Regex.Match(filled.First(line => line.StartsWith("reply 4/7")), @"\{id:(\d+)").Groups[1].Value);

    [Fact]
    public void A_monster_beaten_by_the_client_gives_experience_and_goods_and_comes_back()
    {
        uint monster = FirstMonster(mira.GoTo(Field));
        // On this map the client itself reports the death, and the world answers with the reward.
        // The same report is sent again below to show that it pays once.
        ByteStream Dead() => Module_4.write_4_12(monster, 1, 0, 300, 50, 45, 9, 44, 9, [], []);
        client.Send(Dead());
        var answer = client.Received();
        Assert.StartsWith("reply 4/12 MapMonDead code:0", answer[0]);
        Assert.Contains(answer, line => line.StartsWith("reply 3/10 RoleExpChange"));
        Assert.Contains(answer, line => line.StartsWith("reply 8/58 DungeonPrivateDrop") && line.Contains("id:900003"));

        client.Send(Dead());
        Assert.DoesNotContain("code:0 ", Assert.Single(client.Received()));     // nobody dies twice

        client.Send(Module_8.write_8_59([1]));
        Assert.Contains(client.Received(), line => line.StartsWith("reply 3/5 RoleFortune"));
        client.Send(Module_8.write_8_59([1]));
        Assert.Contains("list:[]", Assert.Single(client.Received()));           // nor is anything found twice

        // Twenty seconds are enough for the dead monster to be replaced, which the client hears as
        // a new 4/7.
        World.Advance(20);
        Assert.Contains(client.Received(), line => line.StartsWith("reply 4/7"));
    }

    [Fact]
    public void Who_dies_comes_back_where_it_fell_or_at_home()
    {
        mira.GoTo(Field);
        client.Send(Module_4.write_4_13(Mira));
        Assert.Contains($"reply 4/13 MapRoleDead id:{Mira}", client.Received()[0]);
        // Way 3 leads home, so the revival is followed at once by the entry into Town.
        client.Send(Module_3.write_3_20(3));
        var answer = client.Received();
        Assert.StartsWith($"reply 3/20 RoleRevive code:0 type:3 id:{Mira}", answer[0]);
        Assert.StartsWith($"reply 4/17 MapEnterReq mapid:{Town}", answer[1]);
        // The hero lives again, so another revival must be refused.
        client.Send(Module_3.write_3_20(4));
        Assert.DoesNotContain("code:0 ", Assert.Single(client.Received()));
    }

    /// <summary>
    /// Each row names the way, the goods that pay for it and the price. Way 77 is no way of its own
    /// and costs the same as way 1.
    /// </summary>
    [Theory]
    [InlineData(1, 900001, 10)]
    [InlineData(2, 100055, 1)]
    [InlineData(77, 900001, 10)]
    public void Who_gets_up_on_the_spot_pays_for_it(uint way, uint payment, uint price)
    {
        mira.GoTo(Field);
        // Takes all the hero has of it, so that the first try fails and the exact price then
        // leaves nothing.
        mira.Hero.Goods.Take(new Goods(payment, mira.Hero.Goods.Count(payment)));
        client.Send(Module_4.write_4_13(Mira));
        client.Received();
        client.Send(Module_3.write_3_20(way));
        Assert.DoesNotContain("code:0 ", Assert.Single(client.Received()));
        mira.Hero.Goods.Give(new Goods(payment, price));
        client.Send(Module_3.write_3_20(way));
        Assert.Contains(client.Received(), line => line.StartsWith($"reply 3/20 RoleRevive code:0 type:{way} id:{Mira}"));
        Assert.Equal(0u, mira.Hero.Goods.Count(payment));
    }

    [Fact]
    public void Experience_stops_at_the_last_level()
    {
        World.Console.Run("cap 100");
        World.Console.Run("exp 999999999");
        // Drops what the great gain has caused, so that the one message below belongs to the last
        // five points alone.
        client.Received();
        World.Console.Run("exp 5");
        Assert.Contains("exp:402223 ", Assert.Single(client.Received()));
    }

    [Fact]
    public void Monsters_of_a_shared_map_are_struck_down_through_the_world()
    {
        World.Console.Run("exp 60000");
        client.Received();
        uint monster = FirstMonster(mira.GoTo(Wood));
        // A hurt of 100 leaves the monster alive and brings only its new state; the 100,000 below
        // kill it. Here the world counts the hurt and names the killer, without any 4/12 from the
        // client.
        client.Send(Module_13.write_13_12([new PHurt { id = monster, type = 1, hurt = 100 }]));
        Assert.StartsWith($"reply 4/11 MapMonUpdate id:{monster}", Assert.Single(client.Received()));
        client.Send(Module_13.write_13_12([new PHurt { id = monster, type = 1, hurt = 100_000 }]));
        var answer = client.Received();
        Assert.StartsWith($"reply 4/20 MapMultiBattleMonDead id:{monster} killer:{Mira}", answer[0]);
        Assert.Contains(answer, line => line.StartsWith("reply 8/58 DungeonPrivateDrop"));

        // What a boss had is everybody's, and lies at the feet of whoever may have shot from afar.
        var boss = mira.Hero.Place!.Beasts.Values.First(beast => beast.Kind.quality == Beast.Boss);
        // The blow claims the boss's whole life, and the same message is used for all strikes
        // below.
        var blow = Module_13.write_13_12([new PHurt { id = boss.Id, type = 1, hurt = boss.HpFull }]);
        client.Received();
        client.Send(blow);
        // Her client has taken that from it already.
        Assert.StartsWith($"reply 4/25 MapUpdateObjHp list:[{{id:{boss.Id} type:1 hp:{boss.HpFull} ", Assert.Single(client.Received()));
        // She strikes from outside its ground, so nothing is taken, and the line above sets her
        // client back to the full life.
        Assert.Equal(boss.HpFull, boss.Hp);
        // It heeds only whoever stands on its ground, and can be struck from everywhere as long as it does.
        mira.Hero.Character.X = (ushort)(boss.Home.X - 20);
        client.Send(blow);
        // The claim of its whole life is cut down: the boss is hurt but must survive.
        Assert.InRange(boss.Hp, 1ul, boss.HpFull - 1);
        mira.Hero.Character.X = (ushort)(boss.Home.X - 40);
        // As a single blow is limited, it takes several, one each second. She now stands 40 away,
        // and the drop must still lie at her place, not at that of the boss.
        while (boss.Hp > 0)
        {
            World.Advance(1);
            client.Send(blow);
        }
        Assert.Contains(client.Received(), line =>
            line.StartsWith("reply 4/60 MapDropEnter") && line.Contains($" x:{mira.Hero.Character.X} y:{mira.Hero.Character.Y} "));
    }

    [Fact]
    public void What_a_hero_regains_before_its_first_map_is_told_there()
    {
        ulong full = mira.Hero.HpFull;
        // One point is missing before any map is entered. The world fills it up in the ten
        // seconds, and the client must hear of it on arrival.
        mira.Hero.Character.Hp = full - 1;
        World.Advance(10);
        Assert.Contains(mira.GoTo(Town), line => line.StartsWith("reply 4/25") && line.Contains($"hp:{full} "));
    }

    [Fact]
    public void On_a_shared_map_the_world_gives_the_breath_back_and_counts_what_buffs_heal()
    {
        var hero = mira.Hero.Character;
        mira.GoTo(Town);
        ulong full = hero.Hp;
        client.Send(Module_13.write_13_28([new PMonHurt { hurt = 300 }]));
        World.Advance(2);
        client.Send(Module_35.write_35_7(2, 0, 1, 100));
        // 300 lost and 100 healed leave 200 missing, so two seconds after the hurt the world has
        // not yet given any breath back. The 30 seconds below are enough to fill up the rest.
        Assert.Equal(full - 200, hero.Hp);
        client.Received();
        World.Advance(30);
        Assert.Contains($"hp:{full} ", client.Received().Last(line => line.StartsWith("reply 4/25")));
    }

    /// <summary>
    /// With true the client ends the buff by 35/4, with false its time runs out within 15 seconds.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_buff_changes_the_attributes_until_the_client_or_the_clock_ends_it(bool told)
    {
        const uint WarCry = 6001;
        mira.GoTo(Town);
        client.Send(Module_35.write_35_2(2, Mira, WarCry, 1, 0, 2, Mira, 0));
        int strong = Attack();
        if (told) client.Send(Module_35.write_35_4(2, Mira, WarCry));
        else World.Advance(15);
        // The second Attack reads the message sent when the buff ended, so the strong value has to
        // be read before it. The buff must have added 15 to 20 percent.
        Assert.InRange((double)strong / Attack(), 1.15, 1.2);

        // Reads the value of type 33 from the one 4/47 since the last call, and throws if there
        // was none or more than one.
        int Attack() => int.Parse(Regex.Match(client.Received().Single(line => line.StartsWith("reply 4/47")), @"type:33 val:(\d+)").Groups[1].Value);
    }

    /// <summary>Clients work out the states of all but their own hero.</summary>
    [Fact]
    public void A_stunned_hero_is_told_so_and_told_when_it_is_over()
    {
        const uint Stunned = 100001;
        mira.GoTo(Field);
        client.Send(Module_35.write_35_2(2, Mira, Stunned, 1, 0, 1, 7, 0));
        Assert.Contains(client.Received(), line => line.StartsWith("reply 35/5 ") && line.Contains("state:3"));
        client.Send(Module_35.write_35_4(2, Mira, Stunned));
        Assert.Contains(client.Received(), line => line.StartsWith("reply 35/5 ") && !line.Contains("state:3"));
    }

    [Fact]
    public void A_cave_is_cleared_wave_by_wave()
    {
        World.Console.Run("exp 200000");
        client.Received();
        // Wood comes first because the way out of the cave must lead back there.
        mira.GoTo(Wood);
        mira.GoTo(Cave);
        // Each turn asks for a wave, reports all its beasts dead and looks at the answer: the
        // finish ends the test, 4/19 opens the second part, and otherwise the next wave is due.
        // Twenty turns keep a cave without an end from running forever.
        for (int turns = 0; turns < 20; turns++)
        {
            client.Send(Module_8.write_8_44());
            var wave = client.Received();
            foreach (Match beast in Regex.Matches(string.Concat(wave), @"\{id:(\d+) x:"))
                client.Send(Module_4.write_4_12(uint.Parse(beast.Groups[1].Value), 1, 0, 300, 50, 45, 9, 44, 9, [], []));
            var answer = client.Received();
            if (answer.Exists(line => line.StartsWith("reply 4/15 MapFinish code:0")))
            {
                // After the finish the hero is led out by itself within 21 seconds.
                World.Advance(21);
                Assert.Contains(client.Received(), line => line.StartsWith($"reply 4/1 MapSwitch code:0 mapid:{Wood}"));
                client.Send(Module_4.write_4_2());
                Assert.Contains(client.Received(), line => line.Contains("x:208 y:9"));
                return;
            }
            if (!answer.Exists(line => line.StartsWith("reply 4/19"))) continue;
            client.Send(Module_4.write_4_19(2));
            Assert.Contains("phase:2", Assert.Single(client.Received()));
            client.Send(Module_4.write_4_3());
            client.Received();
        }
        Assert.Fail("the cave has no end");
    }

    [Fact]
    public void Two_who_arrive_in_the_same_moment_do_not_stand_in_each_other()
    {
        Player[] friends = [Enter("Mira"), Enter("Bert")];
        // Both ask for the map before either reports its arrival with 4/3, so neither is standing
        // there when the other's place is chosen.
        foreach (var friend in friends) friend.Ask(Module_4.write_4_2());
        foreach (var friend in friends) friend.Ask(Module_4.write_4_3());
        Assert.Equal(Place.Room, Math.Abs(friends[0].Hero.Character.X - friends[1].Hero.Character.X));
    }

    [Fact]
    public void Who_asks_for_a_part_that_a_map_does_not_have_is_told_where_it_stands()
    {
        mira.GoTo(Town);
        client.Send(Module_4.write_4_19(7));
        // Town has no part 7; instead of an error the client gets the map and part where the hero
        // really is.
        Assert.StartsWith($"reply 4/2 MapSight mapId:{Town} phase:1", Assert.Single(client.Received()));
    }

    [Fact]
    public void A_hero_is_told_to_others_with_its_speed()
    {
        mira.GoTo(Town);
        // Mira has to be there first, since it is her client that must hear of Bert. The pattern
        // wants a value for key 22 that does not start with 0.
        Enter("Bert").GoTo(Town);
        Assert.Matches(@"Bert.*\{key:22 val:[1-9]", Assert.Single(client.Received(), line => line.StartsWith("reply 4/4 ")));
    }

    [Fact]
    public void A_boss_that_the_world_moves_warns_of_its_great_blow_and_strikes_plainly_until_it_is_ready_again()
    {
        World.Console.Run("exp 60000");
        client.Received();
        mira.GoTo(Wood);
        client.Send(Module_4.write_4_6(175, 10));
        List<string> used = [];
        // Twelve seconds in steps of a tenth, read after each step so that the strokes stay in
        // their order.
        for (int tenths = 0; tenths < 120; tenths++)
        {
            World.Advance(0.1);
            used.AddRange(client.Received().Where(line => line.StartsWith("reply 13/9")));
        }
        // Other skills are left out. Of these two, 50004 must come first and return only after two
        // strokes of 50002; fewer than four strokes in the time fail as well.
        Assert.Equal(["50004", "50002", "50002", "50004"], used.Select(line => Regex.Match(line, @"skillId:(\d+)").Groups[1].Value)
            .Where(skill => skill is "50002" or "50004").Take(4));
    }
}
