/*
 * Sends what a client may claim about its hero, such as victories, healing, buffs, places and
 * kills, and checks how much of it the world accepts. The constructor puts Mira into the wood,
 * ready to fight other players, so every test begins there. Time is the main measure: claims come
 * at once or after World.Advance, and the same claim may be refused first and believed later.
 * Bounds are given as ranges where the exact limit is not the point.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>A client's word is believed as far as its hero can go, and an honest one notices nothing of it.</summary>
public sealed class ClaimRuleTests : PracticeTest
{
    const uint Ring = 33, Pasture = 26101, WarCry = 6001, Heartstone = 52005, Inspired = 7120, BattleFury = 6201, Courage = 7103, Untouchable = 100011;
    /// <summary>
    /// Columns and a row of the map, not points. Clearing and Glade lie 110 columns apart.
    /// </summary>
    const ushort Clearing = 60, Glade = 170, Row = 9;

    readonly Player mira;

    public ClaimRuleTests() => mira = Arrive("Mira", Clearing);

    /// <summary>
    /// The hero is set down at its column by a request, which is a leap like the one that keeps
    /// Mira from striking in a later test. The five seconds at the end let that leap grow old
    /// before the test begins.
    /// </summary>
    Player Arrive(string name, ushort column)
    {
        var player = Enter(name);
        World.Console.Run("level 45");
        player.GoTo(Wood);
        player.Ask(Module_4.write_4_6(column, Row));
        player.Ask(Module_3.write_3_53(Fights.PlayersToo));
        World.Advance(5);
        return player;
    }

    // ---- duels

    /// <param name="strength">Of the opponent, in percent of the hero.</param>
    /// <param name="seconds">Until the victory is told, and until it may be believed at the earliest and at the latest.</param>
    [Theory]
    [InlineData(5, 0, 0, 0)]
    [InlineData(100, 0, 2, 15)]
    [InlineData(100, 20, 20, 20)]
    public void A_victory_that_comes_too_soon_waits_and_is_told_only_once(ulong strength, int seconds, int earliest, int latest)
    {
        Challenge(strength);
        Wait(seconds);
        var told = mira.Ask(Module_172.write_172_2(0));
        // Its client says nothing more, but its hero may still fall by what was in the air.
        told.AddRange(mira.Ask(Module_4.write_4_13(mira.Hero.Id)));
        // Each round waits one second, so seconds is the whole time since the duel began. With
        // 100, 0, 2, 15 the reply may come after 2 to 15 seconds; with 20 waited beforehand it has
        // to be there at once, because latest is 20 too.
        for (; !told.Exists(line => line.StartsWith("reply 172/2 ")); seconds++)
        {
            Assert.True(seconds < latest, "the victory was refused");
            Wait(1);
            told.AddRange(mira.Received());
        }
        Assert.InRange(seconds, earliest, latest);
        Assert.Contains("result:0", told.Find(line => line.StartsWith("reply 172/2 ")));
        Wait(100);
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 172/2 "));
    }

    /// <summary>
    /// The opponent is a copy of the hero, scaled in percent: 100 is an equal and 5 has a twentieth
    /// of the strength.
    /// </summary>
    void Challenge(ulong strength)
    {
        var equal = Copies.Scale(Copies.Of(mira.Hero), strength);
        World.Step("a duel", () => World.Feature<Duels>().Begin(mira.Hero, Ring, equal, copy => Reply_172.write_172_1(0, copy)));
        mira.Ask(Module_4.write_4_2());
        mira.Ask(Module_4.write_4_3());
    }

    // ---- strength

    [Fact]
    public void Only_a_living_hero_that_fights_alone_is_as_whole_as_its_client_says()
    {
        var hero = mira.Hero;
        World.Console.Run("hp 100");
        mira.Ask(Module_3.write_3_6(1000, 5));
        // In the wood, where others fight too, the claim changes nothing. In the field it is taken
        // over, both values at once.
        Assert.Equal(100ul, hero.Character.Hp);
        mira.GoTo(Field);
        mira.Ask(Module_3.write_3_6(1000, 5));
        Assert.Equal((1000ul, 5u), (hero.Character.Hp, hero.Character.Mp));
        World.Console.Run("kill");
        mira.Ask(Module_3.write_3_6(1000, 5));
        // The same claim does not bring a dead hero back.
        Assert.True(hero.Dead);
    }

    [Fact]
    public void Nobody_heals_without_end()
    {
        var hero = mira.Hero;
        mira.GoTo(Town);
        ulong healed = 0;
        for (int second = 0; second < 60; second++)
        {
            // Health goes back to 1 every second, so there is always room for healing, and what is
            // counted is what that second brought.
            World.Console.Run("hp 1");
            // Two different requests take turns, each claiming the highest number there is. Their
            // healing is added up together, so using both must not double the limit. A sum of 5.5
            // to 7 times full health in 60 seconds is about a tenth per second.
            mira.Ask(second % 2 == 0 ? Module_13.write_13_15(ActorKind.Player, hero.Id, ulong.MaxValue) : Module_35.write_35_7(ActorKind.Player, 0, 1, ulong.MaxValue));
            healed += hero.Character.Hp;
            World.Advance(1);
        }
        // Skills and buffs that heal bring less than that, and all of it is believed.
        Assert.InRange((double)healed / hero.HpFull, 5.5, 7);
    }

    [Fact]
    public void Buffs_of_which_only_its_client_knows_make_no_hero_much_stronger_nor_untouchable_for_long()
    {
        ulong attack = mira.Hero.Attributes[Attr.AttackMax];
        Put(WarCry, 1);
        Put(Heartstone, 1);
        Assert.InRange(Times(), 1.49, 1.51);
        foreach (uint buff in (uint[])[Inspired, BattleFury, BattleFury + 6, Courage]) Put(buff, 5);
        // Four more buffs at level 5 lift the attack from one and a half times to no more than 2.6
        // times what it was without any.
        Assert.InRange(Times(), 2, 2.6);
        mira.Received();
        int times = 0;
        for (int second = 0; second < 60; second++)
        {
            // Tried every second for a minute, the buff may take hold 4 to 6 times, about once in
            // 10 to 15 seconds.
            if (Put(Untouchable, 1).Exists(line => line.StartsWith("reply 35/5 ") && line.EndsWith("state:16"))) times++;
            World.Advance(1);
        }
        Assert.InRange(times, 4, 6);

        // The cast comes before the division; whole numbers would turn 1.5 into 1.
        double Times() => (double)mira.Hero.Attributes[Attr.AttackMax] / attack;
    }

    List<string> Put(uint buff, ushort level) => mira.Ask(Module_35.write_35_2(ActorKind.Player, mira.Hero.Id, buff, level, 0, 0, 0, 0));

    // ---- places

    [Fact]
    public void Whoever_is_suddenly_elsewhere_strikes_when_it_can_have_run_there()
    {
        var bert = Arrive("Bert", Glade).Hero;
        mira.Ask(Module_4.write_4_6(Glade, Row));
        // The new place is taken over at once. Only the strike has to wait until the way could
        // have been run.
        Assert.Equal(Glade, mira.Hero.Character.X);
        Assert.False(Strikes(bert));
        World.Advance(3);
        Assert.True(Strikes(bert));
    }

    /// <summary>Its line stalls for two seconds, and then delivers all at once.</summary>
    [Fact]
    public void Whoever_runs_strikes_on_its_way_also_when_the_line_stalls()
    {
        // Bert stands at column 110, on the stretch from 82 to 170 that Mira reports second. The
        // two seconds that follow are the stall, and both runs then arrive without time between
        // them.
        var bert = Arrive("Bert", Clearing + 50).Hero;
        World.Advance(2);
        Run(Clearing, Clearing + 22);
        Run(Clearing + 22, Glade);
        Assert.True(Strikes(bert));
        World.Advance(1);
        Run(Clearing + 44, Clearing);
        Assert.True(Strikes(bert));
    }

    void Run(int from, int to) => mira.Ask(Module_4.write_4_18([Point(from), Point(to)], 100, mira.Hero.Id));
    /// <summary>
    /// A path is given in points and a cell is 20 wide, so this is its middle: column 60 becomes
    /// 1210 and row 9 becomes 190.
    /// </summary>
    static PPath Point(int column) => new() { x = (ushort)(column * 20 + 10), y = Row * 20 + 10 };

    /// <summary>
    /// The world's refusal is read from the health: if it has not gone down, the strike did not
    /// count.
    /// </summary>
    bool Strikes(Hero other)
    {
        ulong before = other.Character.Hp;
        mira.Ask(Module_13.write_13_12([new() { id = other.Id, type = ActorKind.Player, hurt = 50 }]));
        return other.Character.Hp < before;
    }

    // ---- dungeons

    [Fact]
    public void Nobody_goes_on_to_a_phase_that_was_not_named()
    {
        mira.GoTo(Cave);
        // The request for phase 2 is answered with the map still in phase 1.
        Assert.StartsWith($"reply 4/2 MapSight mapId:{Cave} phase:1", mira.Ask(Module_4.write_4_19(2))[0]);
    }

    [Fact]
    public void What_falls_too_fast_has_fallen_and_teaches_but_raises_nobody_in_a_ranking()
    {
        var (hero, growth) = (mira.Hero, World.Feature<Growth>());
        (hero.Character.Level, hero.Character.Exp) = (20, 0);
        // Copied first, because taking a piece away changes what is worn while the loop runs.
        // Level and equipment are both changed before the hero is measured anew.
        foreach (var piece in Equipment.Worn(hero).ToArray()) hero.Goods.Take(piece.Some(1));
        hero.Remeasure();
        mira.GoTo(Cave);
        (int, ulong) fair = default;
        // Runs until the lord has come. The waves before it are given 30 seconds each, and the
        // standing must keep up with the hero. fair is set just before the lord falls, and as the
        // hero is at least level 20 it cannot be mistaken for the default.
        for (int wave = 0; fair == default; wave++)
        {
            Assert.True(wave < 9, "all was believed");
            mira.Ask(Module_8.write_8_44());
            Beast[] beasts = [.. hero.Place!.Beasts.Values];
            // With time enough each fall counts, but the lord falls as soon as it has come.
            if (Array.Exists(beasts, beast => beast.Kind.quality == Beast.Boss)) fair = growth.Standing(hero);
            else World.Advance(30);
            Array.ForEach(beasts, Fell);
            if (fair == default) Assert.Equal((hero.Level, hero.Character.Exp), growth.Standing(hero));
            // Zero means that no next phase is named, so the hero stays and calls the next wave
            // here.
            if (hero.Place.Rules.NextPhase == 0) continue;
            mira.Ask(Module_4.write_4_19((byte)hero.Place.Rules.NextPhase));
            mira.Ask(Module_4.write_4_3());
        }
        // The hero has kept what the fast kill taught, while its standing remains where it was
        // before, also after a restart.
        Assert.NotEqual(fair, (hero.Level, hero.Character.Exp));
        Assert.Equal(fair, growth.Standing(hero));
        Restart();
        Assert.Equal(fair, World.Feature<Growth>().Standing(World.Heroes.Find("Mira")!));
    }

    /// <summary>
    /// The answer is code 0 also for a fall that came too fast; the difference shows only in the
    /// standing.
    /// </summary>
    void Fell(Beast beast) => Assert.Contains("code:0", Answer(mira, Module_4.write_4_12(beast.Id, 1, 0, 500, 50, beast.X, beast.Y, beast.X, beast.Y, [], []), "4/12"));

    // ---- functions

    [Fact]
    public void A_closed_function_refuses_in_the_reply_of_its_request()
    {
        // The constructor had raised the hero to 45. The pet and the money are handed over
        // directly, so that only the level stands in the way of the requests below.
        mira.Hero.Character.Level = 1;
        var pet = World.Feature<Pets>().Give(mira.Hero, 1);
        mira.Hero.Goods.Give(new Goods(Money.Gold, 10_000), new Goods(Money.Diamonds, 1000));
        (string Code, ByteStream Request)[] closed =
        [
            ("21/3", Module_21.write_21_3(pet.Id)), ("21/4", Module_21.write_21_4(pet.Id, [], true)), ("21/22", Module_21.write_21_22(pet.Id)),
            ("21/25", Module_21.write_21_25(201, [])), ("21/27", Module_21.write_21_27(pet.Id, [])), ("8/83", Module_8.write_8_83(100503)),
        ];
        foreach (var (code, request) in closed) Assert.Equal(65010, Code(Assert.Single(mira.Ask(request), line => line.StartsWith($"reply {code} "))));
    }
}
