/*
 * Plays costly activities twice, once straight through and once with the world restarted between
 * paying and having, and compares the texts that come out. A row supplies the two halves, and
 * Evening supplies the player, the world and the actions that rows are built from. Live runs the
 * halves, restarts once more and adds any gold that still came in. Evening keeps the lines heard
 * since the last clearing, the finds on the ground and the time lived, which must outlast a
 * restart.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>
/// What costs an attempt, goods or time comes to the same where the world is struck down in its middle, and nothing of it is paid twice. Each
/// row is lived through two times: once as usual, and once with a restart between its two halves.
/// </summary>
public sealed class PaidForTests
{
    const uint Tree = 980001, Box = 980002, Pass = 100068, Horn = 100119, Key = 100044, Stone = 100615, Strongbox = 1024, Biscuit = 160007;
    const uint Home = 10001, Rift = 63101, Hill = 63501, Court = 12001, Cellar = 20030, Guards = 32204, Ruin = 36001, Hoard = 27001, Feast = 41000, Glade = 24099;

    /// <param name="Pay">Enters, uses or buys what costs something.</param>
    /// <param name="Have">Goes on until it has paid, and tells what came of it.</param>
    sealed record Row(string Name, Action<Evening> Pay, Func<Evening, string> Have);

    /// <summary>
    /// Rows are found again by name, so each name must be there once. The text a row returns must
    /// not hold anything that differs between two worlds, such as ids or exact seconds.
    /// </summary>
    static readonly Row[] rows =
    [
        new("a monster from a treasure map", evening => evening.Dig(2), evening =>
        {
            evening.Fell(1);
            evening.PickUp();
            return $"{evening.Owned(Biscuit)} biscuits";
        }),
        new("what a giant leaves", evening =>
        {
            evening.Dig(3);
            evening.Fell(1);
        }, evening =>
        {
            // The finds noted by Fell are kept over the restart, so this asks for the same ids in
            // the new world as in the old one.
            evening.PickUp();
            return $"{evening.Owned(Strongbox)} strongboxes";
        }),
        new("a tree", evening => evening.Dig(4), evening => evening.Ask(Module_67.write_67_3(evening.Beast(Tree).Id), "67/3")),
        new("a box", evening => evening.Dig(5), evening => evening.Ask(Module_67.write_67_6(evening.Beast(Box).Id), "67/6").Split("reward:")[1]),
        new("a door", evening => evening.Dig(6), evening =>
        {
            // Live clears what was heard after the first half, yet GoThroughDoor reads the door
            // from the last 4/36. Leaving and coming back makes the field announce it again.
            uint field = evening.Hero.Character.Map;
            evening.GoTo(Home);
            evening.GoTo(field);
            evening.GoThroughDoor();
            evening.Win();
            evening.Wait(4);
            return evening.Last("67/7 ");
        }),
        new("the captain of the void", evening => Enumerable.Range(0, 2).ToList().ForEach(_ => evening.Invade()), evening => $"{evening.Invade()} gold"),
        new("a run in the training grounds", evening =>
        {
            evening.Give(Pass);
            evening.GoTo(Guards);
            // At most 30 monsters fall before the cut and 31 after it, so the closing 8/72 can
            // only agree if the run and its tally go on over the restart.
            evening.Fell(15);
            evening.Wait(40);
            evening.Fell(15);
        }, evening =>
        {
            evening.Fell(31);
            evening.Wait(55);
            return evening.Last("8/72 ");
        }),
        new("a visit to the festival's monster", evening =>
        {
            evening.Order("event festival");
            evening.GoTo(Hill);
            // The blows are 99,900 here and 79,920 after the cut; the result must count both.
            evening.Strike(999 * 100);
        }, evening =>
        {
            evening.Strike(999 * 80);
            evening.Wait(4);
            return $"{evening.Last("5/21 ")}, {evening.Ask(Module_154.write_154_1(), "154/1")}";
        }),
        new("a fight against the lord", evening =>
        {
            evening.GoTo(Court);
            evening.Strike(20_000);
        }, evening =>
        {
            evening.GoTo(Home);
            return $"{evening.Owned(Money.Gold)} gold";
        }),
        new("horns", evening => evening.Use(Horn, 2), evening =>
        {
            evening.Use(Horn, 1);
            // Three horns were blown in all, two before the cut. A value from 1700 to 1899 is
            // taken as half an hour, which leaves room for seconds that passed; a lost horn falls
            // below it.
            return Regex.Match(evening.Ask(Module_3.write_3_2(), "3/2"), @"id:410001 .*?val:1[78]\d\d\b").Value.Length > 0 ? "half an hour" : "less";
        }),
        new("strength in the mill's cellar", evening =>
        {
            evening.GoTo(Cellar);
            evening.Ask(Module_4.write_4_31(Cellar), "4/31");
        }, evening => evening.Ask(Module_4.write_4_30(Cellar), "4/30")),
        new("a call for help in the gold mine", evening =>
        {
            evening.Ask(Module_31.write_31_44([]), "31/44");
            evening.Ask(Module_151.write_151_2(), "151/2");
            evening.Ask(Module_151.write_151_5(), "151/5");
        }, evening =>
        {
            evening.Wait(65);
            return $"{evening.Count("151/6 ")} helpers";
        }),
        new("the vows of Petra and Ansel", evening =>
        {
            // The hour is set first and the clock given two seconds before she goes in. The 100
            // seconds here and 160 in the second half belong to one feast, of which only the later
            // messages are counted, in both runs alike.
            evening.Order("clock 21:01");
            evening.Wait(2);
            evening.GoTo(Feast);
            evening.Wait(100);
        }, evening =>
        {
            evening.Wait(160);
            return $"{evening.Count("152/22 ")}";
        }),
        new("a victory in the ruin", evening =>
        {
            evening.GoTo(Ruin);
            evening.Fell(20);
        }, evening =>
        {
            evening.GoTo(Home);
            return $"{evening.Owned(Stone)} stones";
        }),
        new("the gilded hoard", evening =>
        {
            evening.GoTo(Hoard);
            evening.Fell(5);
        }, evening =>
        {
            evening.Fell(99);
            return $"{evening.Count("8/58 ")} with coins";
        }),
        new("the key to a glade", evening =>
        {
            evening.Give(Key);
            evening.Ask(Module_8.write_8_52([]), "8/52");
            // She is inside before the cut, so after it she must stand in the same place and have
            // no key less than in the usual run.
            evening.Arrive();
        }, evening => $"in {evening.Hero.Place!.Map}, {evening.Owned(Key)} keys"),
        // Or whoever is about to lose would pull the plug.
        new("a duel, which is lost", evening =>
        {
            evening.Order("brave 3");
            evening.Ask(Module_169.write_169_2(4), "169/2");
            evening.Arrive();
        }, evening =>
        {
            // Going home in the middle of the duel gives it up. Only the stage and the count of
            // challenges are cut out of the reply, since the rest may differ between runs.
            evening.GoTo(Home);
            return Regex.Match(evening.Ask(Module_169.write_169_1(), "169/1"), @"stage:4 .*? challengeCount:\d").Value;
        }),
    ];

    public static TheoryData<string> Names => [.. rows.Select(row => row.Name)];

    [Theory, MemberData(nameof(Names))]
    public void A_restart_takes_nothing_and_doubles_nothing(string name)
    {
        var row = rows.Single(row => row.Name == name);
        string usual = new Evening().Live(row, isCut: false);
        // Looks only at the row's own part, before the semicolon. Without it, two runs that both
        // came to nothing, such as "0 stones", would count as equal and pass.
        Assert.Matches(@"[1-9]|hour", usual.Split(';')[0]);
        Assert.Equal(usual, new Evening().Live(row, isCut: true));
    }

    sealed class Evening : PracticeTest
    {
        readonly List<string> heard = [];
        /// <summary>What monsters have left, by its numbers.</summary>
        List<uint> lying = [];
        /// <summary>
        /// Replaced after every restart, as a player belongs to the world it entered; rows must
        /// therefore reach her through the evening and not hold on to her hero.
        /// </summary>
        Player mira;
        Player? bert;
        /// <summary>
        /// Seconds of all the worlds struck down so far, so that the next one starts where the last
        /// one ended.
        /// </summary>
        double lived;

        public Evening()
        {
            mira = Enter("Mira");
            Order("level 46");
            mira.Hero.Goods.Give(new Goods(Money.Gold, 10_000));
            Arrive();
        }

        public Hero Hero => mira.Hero;

        public string Live(Row row, bool isCut)
        {
            row.Pay(this);
            // A cut clears this too, so both runs count and read only what is heard from here on.
            heard.Clear();
            if (isCut) StrikeDown();
            string had = row.Have(this);
            ulong gold = Owned(Money.Gold);
            // Happens in both runs: whatever was already paid must not be paid again by the next
            // start. The gold is counted before it, and the wait lets a late payment arrive.
            StrikeDown();
            Wait(3);
            return $"{had}; {Owned(Money.Gold) - gold} more after another restart";
        }

        void StrikeDown()
        {
            // Must come before Restart, which puts another world in place of this one.
            lived += World.Seconds;
            Restart(seconds: lived);
            mira = Enter("Mira");
            // Bert comes back only if he was there before, so that rows without him stay a matter
            // of one player.
            if (bert != null) bert = Enter("Bert");
            heard.Clear();
            Arrive();
        }

        // ---- what she does

        List<string> Hear(List<string> lines)
        {
            heard.AddRange(lines);
            return lines;
        }

        /// <summary>
        /// Throws when the reply did not come, so a row cannot go on after a silent failure. The
        /// space keeps 5/2 from matching 5/21; Count and Last leave that space to their callers.
        /// </summary>
        public string Ask(ByteStream request, string reply) => Hear(mira.Ask(request)).Last(line => line.StartsWith($"reply {reply} "));
        public int Count(string reply) => heard.Count(line => line.StartsWith($"reply {reply}"));
        public string Last(string reply) => heard.Last(line => line.StartsWith($"reply {reply}"));
        public void Order(string order) => World.Console.Run(order);
        public void Give(uint goods) => mira.Hero.Goods.Give(new Goods(goods));
        public void Use(uint goods, ushort count)
        {
            mira.Hero.Goods.Give(new Goods(goods, count));
            Ask(Module_5.write_5_3(mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == goods)!.Id, ""), "5/3");
            // Calls itself until the count is down to 1. For 2 it gives two and uses one, then
            // gives one and uses one: two uses in all, with one left in the bag.
            if (count > 1) Use(goods, (ushort)(count - 1));
        }

        /// <summary>
        /// Hides the inherited one in order to keep what arrives meanwhile; with the base method
        /// alone, Count and Last would miss it.
        /// </summary>
        public new void Wait(int seconds)
        {
            base.Wait(seconds);
            Hear(mira.Received());
        }

        public void Arrive()
        {
            // Entering a map takes both requests, 4/2 and then 4/3, and only the answers to the
            // second are kept. Bert's are kept in the same list as hers.
            foreach (var player in bert == null ? (Player[])[mira] : [mira, bert])
            {
                player.Ask(Module_4.write_4_2());
                Hear(player.Ask(Module_4.write_4_3()));
            }
        }

        public void GoTo(uint map, uint server = 0)
        {
            Assert.Contains("code:0", Ask(Module_4.write_4_1(map, 0, 0, server), "4/1"));
            Arrive();
        }

        /// <summary>Also what waits in letters.</summary>
        public ulong Owned(uint goods)
        {
            // The ids are read from the whole list, where the same number may stand more than
            // once, hence Distinct. Each letter is asked for on its own, so that one refusal does
            // not hold back the others.
            var letters = Regex.Matches(string.Join('\n', mira.Ask(Module_12.write_12_1())), @"\bid:(\d+)").Select(match => uint.Parse(match.Groups[1].Value)).Distinct();
            foreach (uint letter in letters) mira.Ask(Module_12.write_12_4([letter]));
            return mira.Hero.Goods.Count(goods);
        }

        // ---- fights

        Place Place => mira.Hero.Place!;
        /// <summary>
        /// Throws unless exactly one of the kind stands there, so a treasure doubled by a restart
        /// also fails here.
        /// </summary>
        public Beast Beast(uint kind) => Place.Beasts.Values.Single(beast => beast.Kind.id == kind);

        void Wound(Beast beast, ulong hurt) => World.Step("a blow", () => World.Feature<Monsters>().Wound(Place, beast, hurt, mira.Hero));

        /// <summary>The only monster that is there.</summary>
        public void Strike(ulong hurt)
        {
            mira.Ask(Module_8.write_8_44());
            Wound(Place.Beasts.Values.Single(), hurt);
            Hear(mira.Received());
        }

        /// <summary>What came out of a hole first, and then whoever stands there.</summary>
        public void Fell(int most)
        {
            // The choice is made anew for each kill, with those that come once sorted first,
            // because false sorts before true. It ends early when nobody is left, so a large
            // number such as 99 means everyone.
            for (mira.Ask(Module_8.write_8_44()); most-- > 0 && Place.Beasts.Values.OrderBy(beast => !beast.ComesOnce).FirstOrDefault() is { } beast;)
            {
                Wound(beast, beast.Hp);
                // Replaced with each kill, so only the finds of the last one can be picked up. The
                // pattern wants an x right after the id, which picks the ids of finds and passes
                // over other ids in the line.
                lying = [.. Hear(mira.Received()).Where(line => line.StartsWith("reply 8/58 ")).SelectMany(line => Regex.Matches(line, @"\{id:(\d+) x:").Select(find => uint.Parse(find.Groups[1].Value)))];
                Hear(mira.Ask(Module_8.write_8_44()));
            }
        }

        public void PickUp() => Ask(Module_8.write_8_59(lying), "8/59");

        /// <summary>
        /// Works only in a place with dungeon rules; elsewhere the cast throws.
        /// </summary>
        public void Win() => World.Step("the end", () => ((DungeonRules)Place.Rules).End(won: true));

        // ---- treasures and invaders

        /// <param name="find">As the order names it.</param>
        public void Dig(int find)
        {
            const uint map = 100021;
            Give(map);
            uint stack = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == map)!.Id;
            // Using the map tells where the cross is. She is then put right on it, as digging is
            // done at her own position, and the order before that settles what will be found.
            var cross = Regex.Match(string.Join('\n', mira.Ask(Module_5.write_5_3(stack, ""))), @"mapId:(\d+) x:(\d+) y:(\d+)").Groups;
            Order($"find {find}");
            GoTo(uint.Parse(cross[1].Value));
            (mira.Hero.Character.X, mira.Hero.Character.Y) = (ushort.Parse(cross[2].Value), ushort.Parse(cross[3].Value));
            Assert.Contains("code:0", Ask(Module_67.write_67_2(map), "67/2"));
            Ask(Module_67.write_67_4(), "67/4");
        }

        public void GoThroughDoor()
        {
            var door = Regex.Match(Last("4/36 "), @"id:(\d+) npcId:(\d+)").Groups;
            // The number of the door goes in as the server, which leads to the place behind this
            // very door; the map comes from the row of its npc.
            GoTo(Rules.Row<SysNpcVo>(uint.Parse(door[2].Value))!.mapid, uint.Parse(door[1].Value));
        }

        /// <summary>Follows an invader together with Bert, and tells what it pays her.</summary>
        public ulong Invade()
        {
            // The team is made only the first time. After a cut StrikeDown has already brought
            // Bert back, so the third invader is followed without making it again.
            if (bert == null)
            {
                bert = Enter("Bert");
                Order("level 46");
                GoTo(Field);
                bert.GoTo(Field);
                mira.Ask(Module_50.write_50_1(Rift));
                mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
                bert.Ask(Module_50.write_50_5(1, Rift));
            }
            foreach (var player in (Player[])[mira, bert]) player.Ask(Module_49.write_49_5(Rift, 1));
            foreach (var player in (Player[])[mira, bert]) player.GoTo(Rift);
            // Taken after both are inside, so that only what the victory itself pays is counted.
            // It looks at her goods alone and leaves letters aside.
            ulong before = mira.Hero.Goods.Count(Money.Gold);
            Win();
            ulong gold = mira.Hero.Goods.Count(Money.Gold) - before;
            foreach (var player in (Player[])[mira, bert]) player.Ask(Module_8.write_8_4(false, 0, 0, 0));
            Arrive();
            Wait(2);
            return gold;
        }
    }
}
