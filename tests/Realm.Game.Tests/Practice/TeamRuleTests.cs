/*
 * Exercises teams, ready checks, team dungeons and the wandering heroes who can join, all through
 * requests from two players and jumps of the world's clock. The constructor gives every test Mira
 * as leader of team 1, aimed at the pass, with Bert beside her in town and outside the team.
 * TeamUp, SetOut and Clear then take the two from invitation through the ready check to a won
 * dungeon, and have to be called in that order. Outing adds a map with rules of its own, to show
 * that another feature can open a map to teams.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What another feature writes to let teams onto a map of its own.</summary>
sealed class Outing : PracticeFeature
{
    public const uint Stillwater = 10010, Ferryman = 7;

    /// <summary>
    /// LakeRules reads this through the feature whenever it is asked, so a test can switch it after
    /// the world has started.
    /// </summary>
    public bool FollowsLeader { get; set; }

    protected override void Register() { }
    /// <summary>
    /// Null for any other map leaves that map to the rules it has elsewhere.
    /// </summary>
    protected override MapRules? RulesFor(SysMapVo map) => map.id == Stillwater ? new LakeRules(World, this) : null;

    sealed class LakeRules(PracticeWorld world, Outing outing) : TeamRules(world)
    {
        public override bool FollowsLeader => outing.FollowsLeader;
        /// <summary>
        /// Zero means admitted. Any other npc falls through to the base rule, which refuses npc 1
        /// with 44901 in the test below.
        /// </summary>
        public override ushort MayEnterBy(uint npc, Hero leader) => npc == Ferryman ? (ushort)0 : base.MayEnterBy(npc, leader);
        /// <summary>
        /// One refused mate is enough to stop the whole team: with Petra in it, looking for the
        /// lake is answered with 44912.
        /// </summary>
        public override bool IsWelcome(Hero mate, Hero leader) => mate.Name != "Petra";
    }
}

/// <summary>What the world allows and refuses in teams and their dungeons; the journeys show the usual ways.</summary>
public sealed class TeamRuleTests : PracticeTest
{
    /// <summary>
    /// Pass and HardPass are maps, while Dungeons is the activity under which the finder lists
    /// them.
    /// </summary>
    const uint Pass = 21021, HardPass = 21022, Dungeons = 62;

    readonly Player mira, bert;

    /// <summary>
    /// xUnit builds a new instance for each test, so each starts from this state. The team made
    /// last gets id 1, which later requests write out as a plain number.
    /// </summary>
    public TeamRuleTests()
    {
        (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Console.Run("level 22");
        mira.GoTo(Town);
        bert.GoTo(Town);
        mira.Ask(Module_50.write_50_1(Pass));
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Outing()];

    static void Has(string words, List<string> replies) => Assert.Contains(replies, line => line.Contains(words));
    static void Lacks(string words, List<string> replies) => Assert.DoesNotContain(replies, line => line.Contains(words));

    /// <summary>
    /// Works only while Mira leads team 1, and sends the invitation first because an acceptance
    /// without one does nothing.
    /// </summary>
    void TeamUp()
    {
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        Has("reply 50/2 ", bert.Ask(Module_50.write_50_5(1, Pass)));
    }

    /// <summary>
    /// Mira has to speak first: her request opens the ready check, and Bert's yes completes it. Had
    /// he begun, he would be refused with 45003 as he does not lead.
    /// </summary>
    void SetOut()
    {
        mira.Ask(Module_49.write_49_5(Pass, 1));
        bert.Ask(Module_49.write_49_5(Pass, 1));
        mira.GoTo(Pass);
        bert.GoTo(Pass);
    }

    /// <summary>
    /// Wins the dungeon by calling and killing three waves, with each blow as strong as the
    /// monster's remaining life and credited to Mira. The loop runs over a copy because the dead
    /// may leave Beasts while it is still going.
    /// </summary>
    void Clear()
    {
        var place = mira.Hero.Place!;
        for (int wave = 0; wave < 3; wave++)
        {
            mira.Ask(Module_8.write_8_44());
            foreach (var beast in place.Beasts.Values.ToArray())
                World.Step("a blow", () => World.Feature<Monsters>().Wound(place, beast, beast.Hp, mira.Hero));
        }
    }

    /// <summary>
    /// Bert is level 22 and asks to join team 1. Setting 0 takes him at once, a lowest level of 30
    /// refuses him with 45008, and setting 2 refuses him with 45009 although his level fits 1 to
    /// 99.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "reply 50/2 ")]
    [InlineData(1, 30, "code:45008")]
    [InlineData(2, 1, "code:45009")]
    public void An_applicant_is_taken_as_the_settings_say(byte admits, ushort lowest, string answer)
    {
        mira.Ask(Module_50.write_50_12(admits));
        mira.Ask(Module_50.write_50_11(Pass, lowest, 99));
        Has(answer, bert.Ask(Module_50.write_50_6(1)));
    }

    /// <summary>
    /// Taking in, accepting and handing over all need a request from the other side first. Without
    /// it, the leader's attempts get 45012 and Bert's acceptance brings him no team.
    /// </summary>
    [Fact]
    public void Nobody_is_taken_in_unasked_and_only_the_leader_leads()
    {
        Has("code:45012", mira.Ask(Module_50.write_50_7(bert.Hero.Id, true)));
        Lacks("reply 50/2 ", bert.Ask(Module_50.write_50_5(1, Pass)));
        Has("code:0", mira.Ask(Module_50.write_50_8()));
        TeamUp();

        foreach (var deed in (ByteStream[])[Module_50.write_50_10(mira.Hero.Id), Module_50.write_50_11(Field, 1, 9),
            Module_50.write_50_12(0), Module_50.write_50_32(bert.Hero.Id), Module_49.write_49_5(Pass, 1)]) Has("code:45003",
                bert.Ask(deed));
        Has("code:45012", bert.Ask(Module_50.write_50_35(1, mira.Hero.Id)));
        Has("code:45012", mira.Ask(Module_50.write_50_34(1, bert.Hero.Id)));

        // Bert asks for the lead and Mira grants it, which moves him to position 1. When he then
        // leaves, the lead falls back to Mira; the news is looked for in the replies of both.
        bert.Ask(Module_50.write_50_33());
        Has($"pos:1 id:{bert.Hero.Id}", mira.Ask(Module_50.write_50_34(1, bert.Hero.Id)));
        Has($"pos:1 id:{mira.Hero.Id}", [.. bert.Ask(Module_50.write_50_3()), .. mira.Received()]);
    }

    /// <summary>
    /// Finn's application stays open while the lead passes on, so the list has to reach Bert as new
    /// leader, and again when he returns after losing his connection.
    /// </summary>
    [Fact]
    public void Who_leads_from_now_on_or_is_back_hears_who_waits_and_nobody_is_invited_by_whom_they_have_blocked()
    {
        var finn = Enter("Finn");
        // Finn came after the constructor's level command, so his level is set by hand.
        finn.Hero.Character.Level = 22;
        TeamUp();
        finn.Ask(Module_50.write_50_6(1));
        bert.Ask(Module_50.write_50_33());
        mira.Ask(Module_50.write_50_34(1, bert.Hero.Id));
        Has($"reply 50/9 TeamApplyList code:0 list:[{{id:{finn.Hero.Id}", bert.Received());
        bert.Client.Wire.Close();
        Has($"reply 50/9 TeamApplyList code:0 list:[{{id:{finn.Hero.Id}", Enter("Bert").Welcome);

        // Once Finn has blocked Mira, her direct invitation is refused with 40708, and her open
        // call passes him by without a word to her.
        finn.Ask(Module_10.write_10_36(mira.Hero.Id, "Mira"));
        Has("code:40708", mira.Ask(Module_50.write_50_4(4, finn.Hero.Id)));
        mira.Ask(Module_50.write_50_4(1, 0));
        Lacks("reply 50/4 ", finn.Received());
    }

    /// <summary>
    /// With the hard pass as target, the team is found under the activity and under its exact map,
    /// but not under the easier pass.
    /// </summary>
    [Fact]
    public void The_finders_ask_by_activity_or_by_map()
    {
        mira.Ask(Module_50.write_50_11(HardPass, 1, 99));
        Has("Mira", bert.Ask(Module_50.write_50_15(Dungeons)));
        Has("Mira", bert.Ask(Module_50.write_50_15(HardPass)));
        Lacks("Mira", bert.Ask(Module_50.write_50_15(Pass)));
        Lacks("Brindle", bert.Ask(Module_50.write_50_15(Dungeons)));
    }

    /// <summary>
    /// A lone leader gets 44904, and going to the map directly gets 44907. A check ends with opType
    /// 1 when somebody says no and with opType 2 when time runs out.
    /// </summary>
    [Fact]
    public void Only_a_ready_check_leads_in_and_who_was_left_behind_may_follow()
    {
        Has("code:44904", mira.Ask(Module_49.write_49_5(Pass, 1)));
        TeamUp();
        Has("code:44907", mira.Ask(Module_4.write_4_1(Pass, 0, 0, 0)));
        Has("code:44902", mira.Ask(Module_49.write_49_5(HardPass, 1)));

        mira.Ask(Module_49.write_49_5(Pass, 1));
        Has("opType:1", bert.Ask(Module_49.write_49_5(Pass, 0)));
        mira.Ask(Module_49.write_49_5(Pass, 1));
        World.Advance(19);
        Has("opType:2", mira.Received());

        // Going without those who have not answered is refused at first and allowed after ten
        // more. Bert, who never said yes, is told and can follow with 49/29.
        mira.Ask(Module_49.write_49_5(Pass, 1));
        Has("code:44906", mira.Ask(Module_49.write_49_6()));
        World.Advance(10);
        mira.Ask(Module_49.write_49_6());
        Has("reply 49/28 ", bert.Received());
        mira.GoTo(Pass);
        Has("reply 4/1 MapSwitch code:0", bert.Ask(Module_49.write_49_29()));
        bert.Ask(Module_4.write_4_2());
        Has("Mira", bert.Ask(Module_4.write_4_3()));

        // Who leaves the team leaves its dungeon.
        Has("Sunhaven", bert.Ask(Module_50.write_50_3()));
    }

    /// <summary>
    /// The run lost by time leaves all three attempts, so the first pass of the loop still sees 3,
    /// then 2 and 1. Each win brings Bert exactly one prize, and only the first holds bound
    /// diamonds. Both the record and the used attempts outlive the restart.
    /// </summary>
    [Fact]
    public void A_defeat_is_free_a_victory_pays_once_and_the_day_has_three()
    {
        TeamUp();
        SetOut();
        World.Advance(481);
        Has("reply 4/15 MapFinish code:1", mira.Received());
        for (int won = 0; won < 3; won++)
        {
            Leave();
            Has($"{{id:{Pass} remainTimes:{3 - won}}}", mira.Ask(Module_49.write_49_1()));
            SetOut();
            Clear();
            // The prize of the first clear has bound diamonds.
            Assert.Equal(won == 0, Assert.Single(bert.Received(), line => line.Contains("type:8 ")).Contains($"id:{Money.BoundDiamonds}"));
        }
        Leave();
        Has("code:44903", mira.Ask(Module_49.write_49_5(Pass, 1)));

        Restart();
        var again = Enter("Mira");
        Has("name:\"Bert\"", again.Ask(Module_49.write_49_11(Pass)));
        Has("code:44903", again.Ask(Module_49.write_49_2(Pass)));

        // Leaving takes three requests per player: giving up the place, then the two that load the
        // next map. The next SetOut counts on both being back in town.
        void Leave()
        {
            foreach (var player in (Player[])[mira, bert])
                foreach (var step in (ByteStream[])[Module_8.write_8_4(false, 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3()])
                    player.Ask(step);
            World.Advance(2);
        }
    }

    /// <summary>
    /// Bert misses the end of the fight in three ways. Being offline or still loading counts as a
    /// win, costs an attempt (2 left) and brings one letter; giving up brings none and keeps all 3.
    /// </summary>
    [Theory]
    [InlineData("is away", 1)]
    [InlineData("loads again", 1)]
    [InlineData("has given up", 0)]
    public void Who_is_cut_off_in_the_last_wave_has_won_too(string how, int letters)
    {
        TeamUp();
        SetOut();
        var who = bert;
        if (how == "has given up") Has("Sunhaven", who.Ask(Module_8.write_8_4(false, 0, 0, 0)));
        else who.Client.Wire.Close();
        // The new connection replaces the old player in who, and 4/3 is held back so that Bert is
        // still loading when the last monster dies.
        if (how == "loads again") (who = Enter("Bert")).Ask(Module_4.write_4_2());
        uint gold = who.Hero.Goods.Count(Money.Gold);
        Clear();
        if (how == "loads again")
        {
            who.Ask(Module_4.write_4_3());
            World.Advance(2);
            Has("type:8 ", who.Received());
            World.Advance(20);
            Assert.Equal(Town, who.Hero.Character.Map);
        }
        else if (how == "is away") who = Enter("Bert");
        // Splitting on the dungeon's name gives one piece more than there are mentions, so this
        // counts the letters. The unchanged gold shows that the prize waits in the letter and was
        // not also put in his bag.
        Assert.Equal(letters, string.Concat(who.Ask(Module_12.write_12_1())).Split("Frostfang Pass").Length - 1);
        Assert.Equal(gold, who.Hero.Goods.Count(Money.Gold));
        Has($"{{id:{Pass} remainTimes:{3 - letters}}}", who.Ask(Module_49.write_49_1()));
        if (letters == 0) return;
        // It is not played again.
        Lacks("code:0", who.Ask(Module_49.write_49_29()));
    }

    /// <summary>
    /// Writes the save as it would look with map 21001, then restarts and expects 21021 in its
    /// place. Two attempts were used under the old number, so one remains.
    /// </summary>
    [Fact]
    public void What_was_saved_of_the_pass_under_its_old_number_is_carried_over_once()
    {
        const uint old = 21001;
        string hero = $"hero/{mira.Hero.Id}/";
        mira.Hero.Character.Map = World.Feature<Teams>().Find(1)!.Target = old;
        // The saved values are built by hand, so their keys and property names have to match what
        // the features read. A renamed field would be missed here without a compile error.
        Store.Save(hero + "Character", mira.Hero.Character);
        Store.Save("world/Teams.Roster", new { LastId = 1, All = World.Feature<Teams>().Standing });
        Store.Save(hero + "Daily.TeamDungeons.Attempts", new { World.Day, Value = new { Used = new Dictionary<uint, int> { [old] = 2 } } });
        Store.Save(hero + "TeamDungeons.Cleared", new { Maps = new[] { old } });
        Store.Save("world/TeamDungeons.Records",
            new { First = new Dictionary<uint, object> { [old] = new { When = 1, Killers = new[] { new { Name = "Mira" } } } } });
        // This entry marks the move as done; with it in place the restart would leave the old
        // number alone.
        Store.Delete("world/MovedDungeons.Moved");
        Restart();
        var again = Enter("Mira");
        Has($"mapId:{Pass}", again.Welcome);
        string attempts = Assert.Single(again.Ask(Module_49.write_49_1()));
        Assert.Contains($"{{id:{Pass} remainTimes:1}}", attempts);
        Assert.EndsWith($"passList:[{Pass}]", attempts);
        Has("name:\"Mira\"", again.Ask(Module_49.write_49_11(Pass)));
        Has($"mapId:{Town} ", again.Ask(Module_4.write_4_2()));

        // The number is another map's now.
        again.Hero.Character.Map = old;
        Store.Save(hero + "Character", again.Hero.Character);
        Restart();
        Assert.Equal(old, World.Heroes.Find("Mira")!.Character.Map);
    }

    /// <summary>
    /// The count runs 3, 2, 1 over the first three defeats, and both players may rise after each.
    /// The fourth ends the run as lost, and rising is then refused with 44910.
    /// </summary>
    [Fact]
    public void Each_may_rise_three_times_and_then_the_run_is_lost()
    {
        TeamUp();
        SetOut();
        for (int left = 3; left > 0; left--)
        {
            World.Console.Run("kill");
            Has($"reviveCount:{left}", mira.Received());
            foreach (var player in (Player[])[mira, bert]) Has("code:0", player.Ask(Module_3.write_3_20(1)));
        }
        World.Console.Run("kill");
        Has("reply 4/15 MapFinish code:1", mira.Received());
        Has("code:44910", mira.Ask(Module_3.write_3_20(1)));
        Has("Sunhaven", mira.Ask(Module_8.write_8_4(false, 0, 0, 0)));
    }

    /// <summary>
    /// At level 22 the lake is refused with 44902, at 24 it is open. Two heroes who look for mates
    /// get two robots after five. Depending on FollowsLeader, Mira enters by an ordinary map change
    /// or through the ferryman, and Bert is brought along either way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Any_feature_can_let_teams_onto_a_map_with_their_companions(bool followsLeader)
    {
        const uint lake = Outing.Stillwater;
        World.Feature<Outing>().FollowsLeader = followsLeader;
        Has("code:44902", mira.Ask(Module_49.write_49_2(lake)));
        World.Console.Run("level 24");
        TeamUp();
        mira.Ask(Module_49.write_49_2(lake));
        World.Advance(5);
        var team = World.Feature<Teams>().Of(mira.Hero)!;
        Assert.Equal((lake, 2), (team.Target, team.Robots.Count));

        Has("code:44901", mira.Ask(Module_49.write_49_22(lake, 1)));
        Has("code:45003", bert.Ask(Module_49.write_49_22(lake, Outing.Ferryman)));
        Has("reply 4/1 MapSwitch code:0",
            mira.Ask(followsLeader ? Module_4.write_4_1(lake, 0, 0, 0) : Module_49.write_49_22(lake, Outing.Ferryman)));
        World.Advance(0.1);
        Has("reply 4/1 MapSwitch code:0", bert.Received());
        foreach (var player in (Player[])[mira, bert])
        {
            player.Ask(Module_4.write_4_2());
            player.Ask(Module_4.write_4_3());
        }
        Assert.Same(mira.Hero.Place, bert.Hero.Place);
        // The robot is walked by a request from Mira's client that carries the robot's id, and
        // Bert has to see it move.
        mira.Ask(Module_4.write_4_18([new() { x = 100, y = 100 }], 1, team.Robots[0]));
        Has($"id:{team.Robots[0]}", bert.Received());

        // Ends the run directly, as no fight is needed to see that the robots leave the team once
        // both players are out.
        World.Step("the end", () => ((DungeonRules)mira.Hero.Place!.Rules).End(won: true));
        foreach (var player in (Player[])[mira, bert]) Has($"mapId:{Town} ", [.. player.Ask(Module_8.write_8_4(false, 0, 0, 0)), .. player.Ask(Module_4.write_4_2())]);
        World.Advance(2);
        Assert.Empty(team.Robots);
    }

    /// <summary>
    /// Petra and Ansel are heroes of the world without a client, so they are looked up rather than
    /// entered. Petra has to be sent away before the lake, whose rules do not welcome her.
    /// </summary>
    [Fact]
    public void Wanderers_go_where_their_leader_goes_until_they_are_sent_away()
    {
        var petra = World.Heroes.Find("Petra")!;
        mira.Ask(Module_50.write_50_4(4, petra.Id));
        World.Advance(6);
        mira.GoTo(Wood);
        World.Advance(2);
        Assert.Same(mira.Hero.Place, petra.Place);
        Has($"type:1 roleId:{petra.Id} value:\"{Wood}00000\"", mira.Received());
        Has("code:44912", mira.Ask(Module_49.write_49_2(Outing.Stillwater)));

        mira.Ask(Module_50.write_50_10(petra.Id));
        World.Advance(2);
        Assert.Equal(Town, petra.Character.Map);

        // Into a dungeon whose clients make no copies of them they come themselves, and fight.
        var ansel = World.Heroes.Find("Ansel")!;
        World.Console.Run("level 24");
        mira.Ask(Module_50.write_50_4(4, ansel.Id));
        World.Advance(6);
        World.Feature<Outing>().FollowsLeader = true;
        mira.GoTo(Outing.Stillwater);
        // With FollowsLeader set, Ansel himself stands in the same place as Mira and has a duty as
        // a fighter, which ends soon after she leaves.
        Assert.Same(mira.Hero.Place, ansel.Place);
        Assert.NotNull(World.Feature<Fighters>().DutyOf(ansel));
        mira.GoTo(Town);
        World.Advance(3);
        Assert.Equal((Town, null), (ansel.Character.Map, World.Feature<Fighters>().DutyOf(ansel)));
    }

    /// <summary>
    /// The constructor's team is left first, so that the open call comes from one just made. With
    /// an invitation to Bert pending, no 50/20 arrives in the same time; without it, one does.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_call_of_a_new_team_leaves_its_place_to_who_is_invited(bool invites)
    {
        mira.Ask(Module_50.write_50_3());
        mira.Ask(Module_50.write_50_1(Pass));
        mira.Ask(Module_50.write_50_4(1, 0));
        if (invites) mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        World.Advance(6);
        Assert.Equal(!invites, mira.Received().Exists(line => line.StartsWith("reply 50/20 ")));
    }

    [Fact]
    public void Those_who_look_at_once_are_matched_and_the_robots_follow_whoever_stays()
    {
        mira.Ask(Module_49.write_49_2(Pass));
        bert.Ask(Module_49.write_49_2(Pass));
        World.Advance(5);
        // Mira's id appears as owner exactly twice in Bert's last team reply, once for each robot.
        // When she gives up, ownership passes to Bert, who stayed.
        Assert.Equal(2, bert.Received().FindLast(line => line.StartsWith("reply 50/2 "))!.Split($"ownerId:{mira.Hero.Id}").Length - 1);

        SetOut();
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        World.Advance(1);
        Has($"ownerId:{bert.Hero.Id}", bert.Received());
    }
}
