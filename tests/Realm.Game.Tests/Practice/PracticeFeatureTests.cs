/*
 * Tries the services that the practice world offers to a feature: handling requests, events, daily
 * and lasting state, attributes, map rules and saving. Charms is a small feature made for this and
 * added through MoreFeatures; it sells one charm a day and notes the events it hears. Most tests
 * buy or move as Mira and then compare replies, events and what is left after a restart. A restart
 * builds a new Charms, so its list of events starts empty while the hero's state comes from the
 * store.
 */
using System.Reflection;
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world does for a feature, tried on one that sells lucky charms.</summary>
public sealed class PracticeFeatureTests : PracticeTest
{
    const uint Ore = 2001, Jelly = 2003, Ember = 110001;

    sealed class Charms : PracticeFeature
    {
        /// <summary>
        /// One type kept in two places: Today holds the count that starts anew each day, State the
        /// total that lasts.
        /// </summary>
        public sealed class Owned
        {
            public uint Count { get; set; }
        }

        public List<WorldEvent> Heard { get; } = [];

        protected override void Register()
        {
            On<Request_120_4>((hero, _) => hero.Send(Reply_120.write_120_4(Buy(hero))));
            // Claims 5/17 only when repos is 99; other values go on to the usual handler. The line
            // below joins in after that handler without replacing it.
            Claim<Request_5_17>((_, wish) => wish.repos == 99, (hero, _) => hero.Send(Reply_5.write_5_17(99)));
            After<Request_5_17>((hero, _) => hero.Send(Reply_120.write_120_7()));
            // Lets goods of type 4 be used up for as many jellies as were spent.
            Other<Bag>().AddUse(type: 4, subtype: null, use => use.Spend(new Goods(Jelly, use.Count)));
            When<Entered>(Heard.Add);
            When<DayChanged>(Heard.Add);
            When<GoodsChanged>(Heard.Add);
            When<LevelChanged>(Heard.Add);
            When<MapEntered>(Heard.Add);
            When<Killed>(Heard.Add);
        }

        static ushort Buy(Hero hero)
        {
            // Gold is taken only if nothing was bought today, so a refused second purchase costs
            // nothing. The counters rise only after the payment, and Remeasure comes last because
            // the attributes are worked out from the new total.
            ushort code = hero.Today<Owned>().Count > 0 ? ResultCodes.NotOffered : hero.Goods.Take(new Goods(Money.Gold, 50));
            if (code != ResultCodes.Done) return code;
            hero.Today<Owned>().Count++;
            hero.State<Owned>().Count++;
            hero.Remeasure();
            return code;
        }

        protected override void AddAttributes(Hero hero, Attributes sum) => sum.Add(Attr.Defence, 10 * hero.State<Owned>().Count);
        protected override void Describe(Hero hero, PRoleAttr record) => record.charm = hero.State<Owned>().Count;
        /// <summary>
        /// Only the cave gets rules of its own; null leaves a map to the rules it has otherwise.
        /// </summary>
        protected override MapRules? RulesFor(SysMapVo map) => map.id == Cave ? new Shrine(World) : null;
    }

    sealed class Shrine(PracticeWorld world) : DungeonRules(world)
    {
        /// <summary>
        /// The fee is the condition of entry: the code from taking 150 gold is passed on as the
        /// answer.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) => hero.Goods.Take(new Goods(Money.Gold, 150));
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Charms()];

    /// <summary>
    /// Looked up at each use, because the feature is a new object after a restart.
    /// </summary>
    List<WorldEvent> Heard => World.Feature<Charms>().Heard;

    static bool Buys(Player player) => player.Ask(Module_120.write_120_4()).Exists(line => line.Contains("TreasureBagDraw code:0 "));

    [Fact]
    public void What_a_request_changed_is_saved_at_once_and_counts_in_power_and_record()
    {
        var mira = Enter("Mira");
        ulong power = mira.Hero.Attributes.Power;
        // One charm gives 10 defence, which is worth 140 power. The same sum must be in the record
        // after the restart, with 150 gold left after the price of 50, though the test never asked
        // for a save.
        Assert.Contains(mira.Ask(Module_120.write_120_4()),
            line => line.StartsWith("reply 4/47") && line.Contains($"fightPoint:{power + 140} "));
        Restart();
        Assert.Matches($"gold:150 .*key:2001 val:{power + 140}}}.*charm:1 ",
            Enter("Mira").Welcome.First(line => line.StartsWith("reply 3/1 ")));
    }

    [Theory]
    [InlineData("day")]
    [InlineData("away 13")]
    [InlineData("")]
    public void A_new_day_is_told_once_and_its_counters_start_anew(string order)
    {
        var mira = Enter("Mira");
        // The pair is evaluated from left to right: the first purchase of the day succeeds and the
        // second is refused.
        Assert.Equal((true, false), (Buys(mira), Buys(mira)));
        Heard.Clear();
        if (order == "") World.Advance(12 * 3600 + 1);
        else World.Console.Run(order);
        // An absence closes the connection, so Mira has to enter again, and the event tells how
        // long she was away. The other two orders leave her signed in.
        if (!mira.Client.Wire.IsOpen)
        {
            mira = Enter("Mira");
            Assert.Equal(TimeSpan.FromHours(13), Assert.IsType<Entered>(Heard[0]).Away);
        }
        Assert.Single(Heard.OfType<DayChanged>());
        Assert.True(Buys(mira));

        // Signing in again on the same day must neither announce a new day nor give back the day's
        // purchase.
        Restart();
        Assert.False(Buys(Enter("Mira")));
        Assert.Empty(Heard.OfType<DayChanged>());
        Assert.Equal(order == "" ? 1 : 2, World.Now.Day);       // a date that was moved on stays so
    }

    [Fact]
    public void An_evening_with_a_wrong_date_stops_no_day()
    {
        // Runs one session under a wrong date. The plain restart below leaves that date again, and
        // still a new day must be announced and the charm be on sale.
        Restart(2035);
        var mira = Enter("Mira");
        Assert.Equal((true, false), (Buys(mira), Buys(mira)));
        mira.Hero.Goods.Give(new Goods(Ember) { Bound = false, CanAuction = true });
        World.Console.Run("level 60");
        mira.Ask(Module_71.write_71_4(mira.Hero.Goods.Bag.Items.First(item => item.GoodsId == Ember).Id, 1, 0));
        Assert.Contains("{id:", mira.Ask(Module_71.write_71_2())[0]);

        Restart();
        // Cleared after the restart and before Enter, so the single DayChanged counted below
        // belongs to this sign-in.
        Heard.Clear();
        mira = Enter("Mira");
        Assert.Single(Heard.OfType<DayChanged>());
        Assert.True(Buys(mira));
        World.Advance(2);
        // The offer made under the wrong date does not stay on the market; two seconds are enough
        // to remove it.
        Assert.DoesNotContain("{id:", mira.Ask(Module_71.write_71_2())[0]);
    }

    [Fact]
    public void Events_come_in_the_order_in_which_things_happened()
    {
        var mira = Enter("Mira");
        // Drops what was heard before the hero entered, so the sequence starts with Entered.
        Heard.RemoveRange(0, Heard.FindIndex(news => news is Entered));
        mira.GoTo(Field);
        Buys(mira);
        // Copied to an array first, because killing beasts may change the collection that is being
        // walked through.
        foreach (var beast in mira.Hero.Place!.Beasts.Values.Take(4).ToArray())
            mira.Ask(Module_4.write_4_12(beast.Id, 1, 0, 300, 50, 45, 9, 44, 9, [], []));
        // The third kill brings the level, and the kill is told before the level it causes.
        Assert.Equal("Entered DayChanged MapEntered GoodsChanged Killed Killed Killed LevelChanged Killed",
            string.Join(' ', Heard.Select(news => news.GetType().Name)));
        // Goods that are spent appear as a negative amount; events are compared here by their
        // values.
        Assert.Contains(new GoodsChanged(mira.Hero, Money.Gold, -50), Heard);
    }

    [Fact]
    public void A_request_has_one_handler_and_others_join_it()
    {
        // The Bag already handles this request, and a second handler is refused when it is
        // registered rather than when a request arrives.
        Assert.Throws<InvalidOperationException>(() => World.Requests.On<Request_5_17>((_, _) => { }));
        var mira = Enter("Mira");
        Assert.Equal(["5/1", "5/17", "120/7"], mira.Ask(Module_5.write_5_17(1)).Select(line => line.Split(' ')[1]));
        Assert.EndsWith("code:99", mira.Ask(Module_5.write_5_17(99))[0]);

        mira.Hero.Goods.Give(new Goods(Ore, 5));
        mira.Ask(Module_5.write_5_4(mira.Hero.Goods.Bag.Items[^1].Id, 3));
        // Three of the five ores are used, which leaves two and brings three jellies.
        Assert.Equal((2u, 3u), (mira.Hero.Goods.Count(Ore), mira.Hero.Goods.Count(Jelly)));
    }

    [Fact]
    public void What_a_feature_throws_reaches_the_test()
    {
        // An exception inside an event handler has to come out of the call that caused the event,
        // or a broken feature would go unnoticed in the tests.
        World.When<LevelChanged>(_ => throw new InvalidCastException());
        Enter("Mira");
        Assert.Throws<InvalidCastException>(() => World.Console.Run("level 2"));
    }

    [Fact]
    public void A_map_has_its_features_own_entry_and_ending()
    {
        var mira = Enter("Mira");
        mira.Ask(Module_4.write_4_1(Cave, 0, 0, 0));
        mira.Ask(Module_4.write_4_3());
        // After 601 seconds the dungeon has run out of time and ends by itself. The first entry
        // took 150 of 200 gold, so the second is refused for want of the fee.
        World.Advance(601);
        Assert.Contains("reply 4/15 MapFinish code:1", mira.Received());
        Assert.Contains("code:4 ", Assert.Single(mira.Ask(Module_4.write_4_1(Cave, 0, 0, 0))));
    }

    [Theory]
    [InlineData("Petra", true)]
    [InlineData("Corvin", false)]
    [InlineData("Odile", null)]
    public void A_wanderer_answers_after_a_moment_and_keeps_state_like_anybody(string name, bool? agrees)
    {
        bool? answer = null;
        var wanderer = World.Heroes.Find(name)!;
        Assert.Equal(wanderer.HpFull, wanderer.Seen().hp);
        wanderer.Ask(yes => answer = yes);
        wanderer.State<Charms.Owned>().Count = 3;
        // No answer may come within the call itself. After two seconds Petra agrees, Corvin
        // declines, and Odile has still said nothing.
        Assert.Null(answer);
        World.Advance(2);
        Assert.Equal(agrees, answer);
        Restart();
        // State set on a wanderer outlasts the restart, and shows in its record through the same
        // Describe that serves players.
        Assert.Equal(3u, World.Heroes.Find(wanderer.Id)!.Whole().charm);
        Assert.True(wanderer.Id > Heroes.LastRobot);
    }

    [Theory]
    [InlineData("Character", "{}")]
    [InlineData("Inventory.Kept", """{"Stores":7}""")]
    [InlineData("Daily.Settings.Chosen", """{"Day":"Monday"}""")]
    public void Senseless_state_is_found_at_the_start(string name, string json)
    {
        // Entering first creates the hero whose id is part of the key. The damaged value has to be
        // committed to be read at the restart, which must then fail at once and not only when Mira
        // signs in.
        Store.Save($"hero/{Enter("Mira").Hero.Id}/{name}", System.Text.Json.Nodes.JsonNode.Parse(json)!);
        Store.Commit();
        Assert.Throws<DamagedSaveException>(() => Restart());
    }

    [Fact]
    public void Every_refusal_has_its_own_code_and_a_text()
    {
        const ushort FloorIsOpen = 860; // of which the client says nothing
        ushort[] shownOtherwise = [Inventory.Refused.NoGold, Inventory.Refused.NoDiamonds, Inventory.Refused.NoPearls, FloorIsOpen];
        // Collects the constants of each type named Refused by reflection, so a new refusal is
        // checked without being listed here. They have to be ushort constants, or the cast throws.
        var refusals = typeof(PracticeWorld).Assembly.GetTypes().Where(type => type.Name == "Refused")
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static))
            .Select(field => (Name: $"{field.DeclaringType}.{field.Name}", Code: (ushort)field.GetRawConstantValue()!)).ToList();
        Assert.Distinct(refusals.Select(refusal => refusal.Code));
        // A refusal needs a row in the client's table of error codes, unless it is one of the four
        // named above.
        Assert.DoesNotContain(refusals,
            refusal => World.Rules.Row<SysErrorCodeVo>(refusal.Code) == null && !shownOtherwise.Contains(refusal.Code));
    }

    [Fact]
    public void Characters_of_the_old_list_are_taken_over_once_under_new_ids()
    {
        Store.Save("characters", System.Text.Json.Nodes.JsonNode.Parse("""
            [{"Id":1002,"Account":"Mira","Name":"Mira","Job":200,"Sex":2,"Level":7,"Map":10002,"X":50,"Y":9,"Exp":12,
              "Gold":777,"Diamonds":5,
              "Hp":300,"Mp":20,"PkMode":235,"LastItem":9,"Bag":[{"Id":9,"GoodsId":2001,"Count":4,"Cell":3}],
              "Worn":[{"Id":1,"GoodsId":101100101,"Count":1,"Cell":1}],"Settings":{"3":1},"OutsideMap":0,"OutsideX":0,"OutsideY":0}]
            """)!);
        Store.Commit();
        // Restarted twice, so that a list taken over a second time would show.
        Restart();
        Restart();
        var mira = Enter("Mira");
        // The old id is added to 1,000,000,000, so 1002 becomes 1000001002. Job 200 turns into 1
        // and PkMode 235 into 9, while the item keeps its id and cell.
        Assert.Matches("id:1000001002 name:\"Mira\" sex:2 level:7 job:1 exp:12 .*gold:777 .*diam:5 .*weapon:101100101 .*pkMode:9 ",
            mira.Welcome.First(line => line.StartsWith("reply 3/1 ")));
        Assert.Contains("id:9 goodsId:2001 type:4 count:4 pos:3", mira.Ask(Module_5.write_5_1(1))[0]);
        Assert.Contains("[3]", mira.Ask(Module_11.write_11_1())[0]);
        // New characters go on counting after the highest id taken over.
        Assert.Equal(1_000_001_003ul, Enter("Bert").Hero.Id);
    }
}
