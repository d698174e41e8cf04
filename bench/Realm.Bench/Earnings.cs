/*
 * Plays each activity for up to ten minutes of fighting on Auto and prints what it pays, measured
 * in minutes' wages. Measure goes through the levels and hands every deed that the hero is old
 * enough for to Tell, which begins it, watches it second by second, begins it again when it is
 * over, and scales the pay to ten minutes. Errands, which take no fighting, are reckoned by
 * TellOfErrands. All of it shares the one hero of Town's world, so each deed ends by leaving its
 * team and going home. Gold that comes with a new day is gathered in gifts and taken off the pay.
 */
using Realm.Core;
using Realm.Game.Common.Goods;
using Realm.Game.Modules.Arena;
using Realm.Game.Modules.Settings;
using Realm.Game.Net;
using Realm.Game.Scene.Control;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;
using Realm.Protocol;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>
/// What ten minutes of each activity bring to a hero in ordinary gear, on Auto, who drinks: the real game against the practice world. An activity that
/// ends earlier, because its attempts or the hero's strength do, is reckoned up.
/// </summary>
static class Earnings
{
    /// <summary>
    /// Second is in frames; TenMinutes and LongestWait are in seconds.
    /// </summary>
    const int Second = 30, TenMinutes = 600, LongestWait = 40;
    /// <summary>Seconds that the way in, the loading and the result take a player each time.</summary>
    const int Between = 10;
    const uint Bloodstone = 100615;

    /// <param name="Maps">Where it takes place; whoever is elsewhere begins anew.</param>
    /// <param name="Begin">Sets out, and renews the attempts of the day.</param>
    /// <param name="Climbs">Each victory leads to stronger foes: it ends with the first defeat.</param>
    /// <param name="LeadsOn">It goes on by itself.</param>
    /// <param name="ByLetter">The pay comes when it is over.</param>
    /// <param name="Besides">What a player does there besides fighting, each second.</param>
    /// <param name="Way">What it takes a player to get there, if that is more than a way in.</param>
    sealed record Deed(string Name, int From, Func<uint, bool> Maps, Action<int, int> Begin, bool Climbs = false, bool LeadsOn = false, bool ByLetter = false,
        Action? Besides = null, int Way = Between);

    /// <summary>
    /// Begin gets the level and the number of earlier beginnings: 0 the first time, then 1, 2 and
    /// so on. Maps decides which seconds count, so it must cover every map to which Begin or the
    /// activity itself may lead.
    /// </summary>
    static readonly Deed[] deeds =
    [
        new("Emberwood", 10, map => map == 10003, (_, _) => Go(10003, 120, 9)),
        new("The Lamps' Road", 24, map => map is >= 10004 and <= 10007, (level, _) => Go(level switch { < 31 => 10004, < 41 => 10005, < 51 => 10006, _ => 10007 })),
        new("Hunting Downs", 30, map => map is 10090 or 10091, (level, _) => Go(level < 50 ? 10090u : 10091)),
        new("Training Camp", 25, map => map is >= 24001 and <= 24016, (level, _) =>
        {
            Order("training 600");
            // The first arm that fits is taken: level 30 is not below 28 but below 31, and goes to
            // 24002.
            Go(level switch { < 28 => 24001, < 31 => 24002, < 34 => 24003, < 37 => 24004, < 41 => 24005, < 45 => 24006, < 49 => 24007, < 53 => 24008, < 58 => 24009, < 63 => 24010, < 68 => 24011, _ => 24012 });
        }),
        new("Hidden Glade", 25, map => map == 24099, (_, _) =>
        {
            Order("give 100044 1");
            AppNet.gameNet.send(Module_8.write_8_52([]));
        }),
        new("Expedition", 25, map => map is >= 23301 and <= 23325, (_, _) =>
        {
            // LeadsOn keeps Tell from calling Begin again, so this order is given once for the
            // whole climb.
            Order("expedition 0");
            AppNet.gameNet.send(Module_8.write_8_93(1));
        }, Climbs: true, LeadsOn: true),
        new("Mysterious Places", 24, map => map is >= 23001 and <= 23030, (_, won) =>
        {
            // After three victories the order is for floor 3 and the way leads to map 23004.
            Order($"floor {won}");
            Go(23001 + (uint)won);
        }, Climbs: true),
        new("Training Grounds", 23, map => map is >= 32202 and <= 32208, (level, _) =>
        {
            NewDay();
            Order("give 100068 1");
            Go(level switch { < 30 => 32202, < 40 => 32203, < 50 => 32204, < 60 => 32205, < 70 => 32206, _ => 32207 });
        }),
        new("Wildmane Pastures", 22, map => map is >= 26101 and <= 26108, (level, _) =>
        {
            Order("entries 1");
            Go(level switch { < 28 => 26101, < 36 => 26102, < 45 => 26103, < 55 => 26104, < 65 => 26105, _ => 26106 });
        }),
        new("Gilded Hoard", 25, map => map == 27001, (_, _) =>
        {
            NewDay();
            Go(27001);
        }),
        new("Brave Challenge", 27, map => map == 25002, (_, won) =>
        {
            // The attempts are renewed for the first challenge only, so that later ones build on
            // the victories of the same day.
            if (won == 0) NewDay();
            AppNet.gameNet.send(Module_169.write_169_1());
            // Challenges are numbered from 1, beginnings from 0.
            AppNet.gameNet.send(Module_169.write_169_2((byte)(won + 1)));
        }, Climbs: true),
        new("Lords' Challenge", 39, map => map == 12001, (_, _) =>
        {
            Order("lord new");
            Go(12001);
        }),
        new("Arena", 37, map => map == 25001, (_, _) =>
        {
            NewDay();
            ArenaMode.Instance.ApplyArenaInfo();
            // The list of rivals comes as an answer to the request above, and takes some frames to
            // arrive.
            Wait(2);
            // Only a rival with result 0 is challenged. If there is none, nothing is sent, and
            // Tell tries again after some idle seconds.
            if (ArenaMode.Instance.challengerList.Find(one => one.result == 0) is { } rival) ArenaMode.Instance.ApplyStartChallenge(rival.roleId, rival.rank);
        }),
        new("World Boss", 32, map => map == 17001, (_, _) =>
        {
            NewDay();
            Order("veteran");
            Order("boss wake 17001");
            Wait(2);
            Go(17001);
        }),
        new("Dark Boss", 35, map => map is 17101 or 17151, (_, _) =>
        {
            NewDay();
            Order("boss wake 17101");
            Wait(2);
            Go(17101);
        }),
        new("Blood Ruin", 46, map => map is >= 36001 and <= 36020, (_, won) =>
        {
            // The first layer of each hall: its ten have the same guardian. On the way the hero has found gear, and the blood has risen.
            NewDay();
            // Ten layers share a guardian, so each victory skips ten: after two of them the order
            // is for 20.
            Order($"ruin {won * 10}");
            // Level 50 gives (50 - 42) * 2 = 16. The limits keep level 42 at 1 instead of 0, and
            // levels from 82 on at 80.
            if (won == 0) Order($"blood {Math.Clamp(((int)Hero.Level - 42) * 2, 1, 80)}");
            // Gear comes in two steps: 4 / 8 + 1 = 1 after the fourth victory, and 12 / 8 + 1 = 2
            // after the twelfth.
            if (won is 4 or 12) Order($"bloodgear {won / 8 + 1}");
            // Map 36020 is the last one, where further beginnings stay.
            Go(36001 + (uint)Math.Min(won, 19));
        }, Climbs: true),
        new("Blood Boss", 51, map => map is >= 17501 and <= 17505, (level, _) =>
        {
            uint boss = level switch { < 56 => 17501u, < 62 => 17502u, < 68 => 17503u, < 75 => 17504u, _ => 17505u };
            NewDay();
            Order("ruin 40");
            // Gear changes at other levels than the boss does: level 60 meets 17502 with gear 1,
            // level 70 meets 17504 with gear 2.
            Order($"bloodgear {(level < 62 ? 1 : level < 75 ? 2 : 3)}");
            Order($"boss wake {boss}");
            Wait(2);
            Go(boss);
        }),
        new("Guest of Honour", 32, map => map is >= 17301 and <= 17306, (level, _) =>
        {
            // Both orders go through Skip, so that gold which comes with either is not taken for
            // pay.
            Skip("day", "vip 6");
            Go(level switch { < 34 => 17301, < 37 => 17302, < 40 => 17303, < 44 => 17304, < 48 => 17305, _ => 17306 });
        }, Besides: LeaveRedGround),
        new("King's War", 47, map => map == 97201, (_, _) =>
        {
            Order("king rank 7");
            Order("give 100015 1");
            Wait(1);
            AppNet.gameNet.send(Module_155.write_155_5(1, 0));
        }),
        new("Star Battlefield", 43, map => map == 16001, (_, _) => Go(16001), ByLetter: true),
        new("Battle Royale", 45, map => map is >= 16002 and <= 16004, (_, _) => Go(16002), ByLetter: true),
        new("The Roost", 55, map => map == 25003, (_, _) => Go(25003)),
        new("Altar of Dawn", 80, map => map == 25004, (_, _) =>
        {
            Order("jobchange 1");
            NewDay();
            Order("secondchange 1");
            Go(25004);
        }),
        new("Glimmer Hollow", 18, map => map == 20004, (_, _) => Go(20004)),
        new("Cloverdeep", 10, map => map == 50010, (_, _) =>
        {
            JoinGuild();
            Order("grove beast");
            Wait(2);
            // The search is in the client's own list, hence the wait before it. Without a beast
            // nothing is sent, and the next beginning looks again.
            if (GuildSecretAreaNewMode.Instance.personalAdventure.Find(find => find.Kind == AdventureType.commonBoss) is { } beast)
                GuildSecretAreaNewControl.Instance.Sen177_3(beast.id, GuildSecretAreaNewControl.CarryOut);
        }),
        new("The Guild's Floors", 15, map => map is >= 50001 and <= 50003, (_, won) =>
        {
            // The three floors take turns: beginning number 4 leads to 50002.
            uint floor = 50001 + (uint)won % 3;
            JoinGuild();
            Order($"guildfloors {won % 3}");
            foreach (var request in (ByteStream[])[Module_8.write_8_86(), Module_50.write_50_1(floor), Module_49.write_49_5(floor, 1)]) AppNet.gameNet.send(request);
            Wait(1);
            Go(floor);
        }),
        new("Team Dungeons", 20, map => map is >= 21011 and <= 21023, (level, _) =>
        {
            NewDay();
            SetOut(level switch { < 26 => 21021, < 33 => 21011, < 40 => 21012, _ => 21013 });
        }),
        new("Magpie Raid", 20, map => map == 97100, (_, _) =>
        {
            const uint green = 42000, nest = 13801, thicket = 97100;
            NewDay();
            JoinGuild();
            Order("activity 138 30");
            Go(green);
            Wait(8);
            // The mate must be in the team before the request for the raid is sent.
            FindMate(thicket);
            AppNet.gameNet.send(Module_49.write_49_22(thicket, nest));
        }),
        new("Void Invasion", 28, map => map is 63101 or 63102, (level, _) =>
        {
            NewDay();
            SetOut(level < 34 ? 63101u : 63102);
        }),
        new("Guild Boss", 30, map => map == 38101, (_, _) =>
        {
            JoinGuild();
            // Whoever has fallen comes back to it.
            if (!World.Feature<Timetable>().IsRunning(144) || GuildBossMode.Instance.CurResultData != null)
            {
                // Reached only if the activity is not running or its result is already there;
                // otherwise the hero just returns to the same boss. The day is renewed between the
                // two orders, while the activity is set to 0.
                Order("activity 144 0");
                NewDay();
                Order("activity 144 12");
            }
            Wait(2);
            Go(38101);
        }),
        new("Guild War", 20, map => map is >= 23201 and <= 23203 && FamilyWarModel.Instance.IsInFightTime(), (_, _) =>
        {
            JoinGuild();
            AppNet.gameNet.send(Module_55.write_55_2());
            Wait(1);
            // During the time for applying, the war needs one more step than later, hence the same
            // order here and again at the end.
            if (FamilyWarModel.Instance.IsInApplyTime()) Order("guildwar next");
            // Whoever is still on the battlefield from the last round is not sent there a second
            // time.
            if (Hero.Character.Map != FamilyWarModel.Battlefield) Go(FamilyWarModel.Battlefield);
            Wait(8);
            Order("guildwar next");
        }, ByLetter: true, Besides: () =>
        {
            // The hero is led back to column 37.6 only after leaving columns 34 to 39, so that it
            // can fight undisturbed in between.
            if (AppMap.Instance.me is { Position.X: < 34 or > 39 }) WalkTo(37.6f, 8.4f);
        }),
        new("The Gates", 34, map => map == 17201, (_, _) =>
        {
            Order("activity 498 0");
            Wait(2);
            Order("activity 498 9");
            Wait(1);
            Go(17201);
        }),
        new("Fallen Stars", 36, map => map == 17401, (_, _) =>
        {
            NewDay();
            Order("wear 112000101 112000102 112000103");
            Wait(2);
            Go(17401);
        }, Besides: LeaveRedGround),
        // Whoever has heard the vows goes home.
        new("Wedding Feast", 41, map => map == 41000 && World.Now.TimeOfDay < new TimeSpan(21, 4, 30), (_, _) =>
        {
            // The map counts until 21:04:30 only. After that Tell finds the hero nowhere and
            // begins anew, which takes it out of the feast and sets the clock back to 21:00.
            GoHome();
            Skip("clock 21:00:00");
            Go(41000);
        }, Besides: () =>
        {
            // Both requests are repeated every second until the heat has reached their limits, 60
            // and 90.
            if (MarryMode.Instance.hot < 60) AppNet.gameNet.send(Module_152.write_152_14(1));
            if (MarryMode.Instance.hot < 90) AppNet.gameNet.send(Module_152.write_152_23("Another hundred years!"));
            if (AppMap.Instance.balloonList is [var balloon, ..]) WalkTo(balloon.to.X, balloon.to.Y);
        }),
        new("Blood Quests", 48, map => map is >= 30101 and <= 30103, (_, _) =>
        {
            GoHome();
            NewDay();
            FindMate(30100);
            AppNet.gameNet.send(Module_49.write_49_24());
            Wait(1);
            // The task decides the map. If the client has none yet, the hero stays, and the next
            // beginning tries again.
            if (TaskModel.Instance.TeamTask?.SysTeamTask is { } task) Go(task.map);
        }),
        new("Robbers' Hoard", 25, map => map == 21001, (_, _) =>
        {
            Order("activity 103 0");
            Wait(2);
            Order("activity 103 20");
            Wait(1);
            Go(21001);
        }, Besides: () =>
        {
            if (AppMap.Instance.balloonList is [var balloon, ..]) WalkTo(balloon.to.X, balloon.to.Y);
        }),
        new("Tower of Babel", 30, map => map is >= 12002 and <= 12005, (_, _) =>
        {
            Order("activity 106 0");
            Wait(2);
            Order("activity 106 30");
            Wait(1);
            Go(12002);
        }, Besides: () =>
        {
            // One door after the other, as soon as there are seals enough, and as long as the way to them takes.
            uint floor = Hero.Character.Map - 12002;
            // Floor 0 asks for two pieces of 100601, floor 1 for three of 100602. One second in
            // six is used, and the door changes each time: second 12 tries door 3, second 18 door
            // 1.
            if (floor < 3 && World.Seconds % 6 < 1 && Hero.Goods.Count(100601 + floor) >= floor + 2) AppNet.gameNet.send(Module_128.write_128_2((byte)(1 + World.Seconds / 6 % 3)));
        }),
        new("Evening Fire", 9, map => map == PowerTransfers.GuildLand, (_, _) =>
        {
            JoinGuild();
            Order("fire 0");
            Go(PowerTransfers.GuildLand);
        }),
        new("Mystical Doors", 15, map => map is >= 61301 and <= 61303, (_, _) =>
        {
            GoHome();
            NewDay();
            Order("find 6");
            // The digging comes before the request below, which asks for the map behind the door.
            DigUp();
            // The client names the door in the place of a server.
            AppNet.gameNet.send(Module_4.write_4_1(World.Rules.Rows<SysNpcVo>().First(npc => npc.npcId == (Hero.Level < 30 ? 100135 : Hero.Level < 50 ? 100136 : 100137)).mapid, 0, 0, 5_000_000 + (uint)(Hero.Id - Heroes.LastRobot)));
        }, Way: 70),
        new("Shared Floors", 50, map => map is 59101 or 59102, (level, _) =>
        {
            // Floor and boss belong together and must change at the same level.
            var (floor, boss) = level < 58 ? (59101u, 59111) : (59102, 59121);
            NewDay();
            Order($"realms wake {boss}");
            Go(floor);
        }),
    ];

    static PracticeWorld World => Town.world;

    /// <summary>A team of two, for which some things are meant.</summary>
    static void FindMate(uint target) => World.Step("a team", () =>
    {
        var teams = World.Feature<Teams>();
        // A team that is already there is kept, and the mate joins only a hero who is alone, so
        // repeated calls add nobody twice.
        var team = teams.Of(Hero) ?? teams.Found(Hero, target);
        if (team.Members.Count == 1) teams.Add(team, World.Heroes.Find("Petra")!);
    });

    /// <summary>With mercenaries.</summary>
    static void SetOut(uint dungeon)
    {
        // Starting from home makes this work after a defeat, too, since GoHome revives the hero
        // first.
        GoHome();
        AppNet.gameNet.send(Module_49.write_49_2(dungeon));
        Wait(8);
    }

    /// <summary>Reads a treasure map, digs where it leads, and takes out what is there.</summary>
    static void DigUp()
    {
        const uint map = GoodsConst.WabaoItemId;
        Hero.Goods.Give(new Goods(map));
        // The request needs the identifier of this very item in the bag, not the number of its
        // kind; First throws if the map did not get into the bag.
        AppNet.gameNet.send(Module_5.write_5_3(Hero.Goods.Bag.Items.First(item => item.GoodsId == map).Id, ""));
        Wait(1);
        // Reading the map makes the client note where to dig. Without such a note there is nowhere
        // to go, and the turn ends without digging.
        if (DiggerModle.Instance.listDiggerPos?.Find(cross => cross.goods == map) is not { } cross) return;
        Go(cross.mapId, cross.x, cross.y);
        Wait(8);
        AppNet.gameNet.send(Module_67.write_67_2(map));
        Wait(1);
        AppNet.gameNet.send(Module_67.write_67_4());
        Wait(1);
        World.Step("what was buried", () =>
        {
            // Beasts that come only once are felled by a wound of all their HP, in the hero's
            // name, so that no time is spent on a fight. The copy lets the collection change
            // during the loop.
            foreach (var beast in Hero.Place!.Beasts.Values.Where(beast => beast is { ComesOnce: true, IsThing: false }).ToArray())
                World.Feature<Monsters>().Wound(Hero.Place, beast, beast.Hp, Hero);
        });
        // This runs after the beasts have fallen and the list is read afresh, so things that have
        // appeared since then are found as well. Kind 980001 has a request of its own.
        foreach (var thing in Hero.Place!.Beasts.Values.Where(beast => beast is { ComesOnce: true, IsThing: true }).ToArray())
            AppNet.gameNet.send(thing.Kind.id == 980001 ? Module_67.write_67_3(thing.Id) : Module_67.write_67_6(thing.Id));
        Wait(6);
    }

    static void GoHome()
    {
        // The dead go nowhere.
        if (Hero.Dead) World.Step("a revival", () => World.Feature<Health>().Revive(Hero));
        // This comes after the revival, so a hero who lies dead at home is on its feet as well.
        if (Hero.Character.Map == 10001) return;
        World.Step("the way home", () => World.Feature<Maps>().Travel(Hero, 10001, 45, 9));
        Wait(8);
    }

    /// <summary>Whoever is fought alone beats those who leave all to Auto: it would stay there.</summary>
    static void LeaveRedGround()
    {
        // A caster is noticed from a little farther off than the distance to which the hero
        // withdraws.
        const float Circle = 5, Sight = 6.5f;
        if (AppMap.Instance.me is not { IsDie: false } me) return;
        float at = me.Position.X, row = me.Position.Y;
        // Only a living monster in the middle of SKILL1 counts, and the distance is measured along
        // the row alone.
        if (AppMap.Instance.monsterList.Find(foe => foe is { CurHp: > 0, ActState: ActionState.SKILL1 } && MathF.Abs(foe.Position.X - at) < Sight) is not { } caster) return;
        float[] ways = [caster.Position.X + Circle, caster.Position.X - Circle];
        // The nearer side that can be reached wins: with the caster at 50 and the hero at 48, the
        // choice is between 55 and 45, and 45 is taken. If both are closed, the hero stays where
        // it is.
        WalkTo(ways.Where(x => MapParser.Instance.isCanMove(x, row) && !MapParser.Instance.IsBarred(at, x)).DefaultIfEmpty(at).MinBy(x => MathF.Abs(x - at)), row);
    }

    static void WalkTo(float x, float y)
    {
        // Auto would choose its own way, so it is switched off for the walk. Tell switches it on
        // again in the next second that counts, which limits each walk to about a second.
        AppMap.Instance.me!.SetHalfAi(false);
        AppMap.Instance.me.MoveTo(x, y, null);
    }

    /// <summary>What works while the player does something else: one turn of it, and how many a day has.</summary>
    static readonly (string Name, int From, Action Turn, int ADay)[] errands =
    [
        ("Money Tree", 16, () => AppNet.gameNet.send(Module_158.write_158_1(1)), 6),
        ("Ten Treasure Maps", 15, () =>
        {
            // One turn is all ten maps together, so the gold printed for it is that of ten.
            for (int maps = 0; maps < 10; maps++) DigUp();
            GoHome();
        }, 1),
        ("Gold Mine", 31, () =>
        {
            AppNet.gameNet.send(Module_151.write_151_2());
            Order("mine");
            AppNet.gameNet.send(Module_151.write_151_4());
        }, 3),
        ("Whetstone Quarry", 40, () =>
        {
            AppNet.gameNet.send(Module_160.write_160_3());
            Order("quarry end");
            AppNet.gameNet.send(Module_160.write_160_9(1));
        }, 3),
    ];

    static void TellOfErrands(int level, Func<string, bool> isAsked)
    {
        foreach (var (name, from, turn, day) in errands)
        {
            if (from > level || !isAsked(name)) continue;
            // The day is renewed and its answers awaited before the gold is counted, so that what
            // the day gives is not taken for the errand's pay.
            NewDay();
            Wait(2);
            uint before = Hero.Goods.Count(Money.Gold);
            turn();
            Wait(2);
            uint gold = Hero.Goods.Count(Money.Gold).Less(before);
            // Gold is divided by a minute's wage at this level: 5,000 gold at a wage of 1,000 is
            // 5.0 minutes.
            Console.WriteLine($"  {name,-20}{gold,12:#,0} gold a turn, {(double)gold / Wages.Gold(level):0.0} minutes' wage, up to {day} a day");
        }
    }

    /// <summary>Experience since the last time. The hero never grows: the next minute is to be worth as much.</summary>
    static ulong Learnt(int level)
    {
        var me = Hero.Character;
        ulong sum = me.Exp;
        // This must be noted before the loop, which takes the levels back.
        bool hasGrown = me.Level > level;
        while (me.Level > level) sum += World.Feature<Growth>().ExpFull(--me.Level);
        // Starting from zero again, the next call returns only what has come since this one. For a
        // hero that rose from 30 to 32 and has 500 left, the sum was 500 and the full amounts of
        // levels 31 and 30.
        me.Exp = 0;
        if (hasGrown) Hero.Remeasure();
        return sum;
    }

    static ulong OpenLetters(int level)
    {
        AppNet.gameNet.send(Module_12.write_12_1());
        Wait(2);
        // The result is dropped on purpose: what was earned before the letters are opened must not
        // count as their content.
        Learnt(level);
        // The loop runs over a copy, since answers to these requests may change the client's list.
        foreach (var letter in MailMode.Instance.MailListInfoVo.ListMail.ToList()) AppNet.gameNet.send(Module_12.write_12_4([letter.id]));
        Wait(2);
        return Learnt(level);
    }

    static void JoinGuild()
    {
        // Activities call this at every beginning, so a hero who has a guild already must cause no
        // second request.
        if (World.Feature<Guilds>().GuildOf(Hero) != 0) return;
        AppNet.gameNet.send(Module_31.write_31_44([]));
        Wait(1);
    }

    static Hero Hero => World.Heroes.Playing[0];

    /// <summary>What the days have brought by themselves.</summary>
    static long gifts;

    /// <summary>Renews attempts.</summary>
    static void NewDay() => Skip("day");

    static void Skip(params string[] orders)
    {
        // The difference in gold over the orders and one second of frames goes into gifts, which
        // Tell subtracts. Whatever gives gold without being earned must therefore be ordered
        // through here, and not through Order.
        long before = Hero.Goods.Count(Money.Gold);
        foreach (string order in orders) Order(order);
        Wait(1);
        gifts += Hero.Goods.Count(Money.Gold) - before;
    }

    static void Order(string order) => World.Console.Run(order);
    /// <summary>
    /// A column of 0 means that no place was given; the row is then left out as well.
    /// </summary>
    static void Go(uint map, int x = 0, int y = 0) => Order(x == 0 ? $"go {map}" : $"go {map} {x} {y}");

    [Bench("earnings", "what ten minutes of each activity bring; add a level, a name and a job", OnlyByName = true)]
    static bool Measure(string[] words)
    {
        // Words count by position: "45 arena 2" is level 45, activities with "arena" in their
        // name, and job 2. A job can be given only together with the other two.
        int[] levels = words is [var only, ..] ? [int.Parse(only)] : [20, 30, 40, 50, 60];
        Town.Job = words is [_, _, var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        foreach (int level in levels)
        {
            // By then everybody has changed their job, and wears what that allows.
            if (level > 60) Order("jobchange 1");
            Order($"level {level}");
            // The changes of level and gear need time to reach the client before anything is
            // measured.
            Wait(10);
            Console.WriteLine($"level {level}, which takes {World.Feature<Growth>().ExpFull(level):#,0}");
            foreach (var deed in deeds)
                if (deed.From <= level && IsAsked(deed.Name)) Tell(deed, level);
            TellOfErrands(level, IsAsked);
        }
        return true;

        // Without a second word everything is asked for. Part of a name is enough and case does
        // not matter: "boss" finds World Boss, Dark Boss, Blood Boss and Guild Boss.
        bool IsAsked(string name) => words is not [_, var part, ..] || name.Contains(part, StringComparison.OrdinalIgnoreCase);
    }

    static void Wait(int seconds)
    {
        // Time passes only through frames here, so answers from the world arrive during this loop
        // and not between two statements without it.
        for (int frame = 0; frame < seconds * Second; frame++) Town.Pass();
    }

    static void Tell(Deed deed, int level)
    {
        // What was written before is no part of it.
        OpenLetters(level);
        ulong exp = 0;
        long gold = Hero.Goods.Count(Money.Gold);
        gifts = 0;
        // The value -1 equals no count of seconds, so the first failure to get in cannot be
        // mistaken for a closed climb. The first beginning is made before the loop, hence begun is
        // 1.
        int last = -1, played = 0, idle = 0, falls = 0, begun = 1;
        // Seconds of each fight; a new entry starts whenever fighting resumes after a pause.
        List<int> fights = [];
        bool fought = false;
        string end = "";
        ulong least = 100;
        Hero.Character.Exp = 0;
        // A full bag would take no ticket.
        foreach (var item in Hero.Goods.Bag.Items.ToArray()) Hero.Goods.Take(item.Some(item.Count));
        Order("give 1002 200");
        // The hero drinks at 70% of its HP, from the 200 given above.
        SystemSettingMode.Instance.AutoEatHpPer = 0.7f;
        // Counted only after the bag was emptied, so that the difference at the end is what the
        // activity brought.
        long blood = Hero.Goods.Count(Money.BloodExperience);
        deed.Begin(level, 0);
        for (int passed = 0; played < TenMinutes; passed++)
        {
            // Ways and waiting do not count as played, so a deed that hardly ever gets in would go
            // on without end. After 1800 seconds it is given up.
            if (passed > 3 * TenMinutes)
            {
                end = " and could not begin often enough";
                break;
            }
            Wait(1);
            var hero = Hero;
            // Experience is collected every second, on the way as well, and the hero is set back
            // to its level before it can fight as a stronger one.
            exp += Learnt(level);
            bool there = deed.Maps(hero.Character.Map) && hero.Place != null && !MapMode.Instance.IsChangingScene;
            // Whole percent, rounded down; a fallen hero brings it to 0. Math.Max avoids a
            // division by zero.
            if (there) least = Math.Min(least, 100 * hero.Character.Hp / Math.Max(1, hero.HpFull));
            if (there && hero.Dead)
            {
                falls++;
                if (deed.Climbs) end = $" until lost on {hero.Place!.Row.name}";
                Wait(3);
                World.Step("a revival", () => World.Feature<Health>().Revive(hero));
                // For a climb the defeat is the end; elsewhere the revived hero fights on, and the
                // fall is only counted.
                if (deed.Climbs) break;
            }
            if (there && !MapControl.Instance.isSceneFightOver)
            {
                played++;
                idle = 0;
                if (!fought) fights.Add(0);
                fought = true;
                fights[^1]++;
                // Auto is off after a walk, and may be off after a change of map, so it is checked
                // every second.
                if (AppMap.Instance.me is { IsHalfAI: false } me) me.SetHalfAi(true);
                deed.Besides?.Invoke();
            }
            else if (!(fought = false) && ++idle > 6 && deed.Climbs && !deed.LeadsOn && played == last)
            {
                // The condition also sets fought to false, so any second without fighting ends the
                // current entry in fights. It holds when a climb was begun again and, more than
                // six idle seconds later, not one more second was played.
                end = " until the next was closed";
                break;
            }
            else if (idle > 6 && !deed.LeadsOn && !MapMode.Instance.IsChangingScene)
            {
                (idle, last) = (0, played);
                // After more than six idle seconds the activity is taken to be over. What had been
                // played by then is kept in last, to tell whether this beginning leads anywhere.
                deed.Begin(level, begun++);
            }
            else if (idle > LongestWait)
            {
                // Only deeds that lead on by themselves, or a change of scene that does not end,
                // can be idle for so long.
                end = " until it went no further";
                break;
            }
        }
        if (deed.ByLetter) exp += OpenLetters(level);
        // Every fight after the first costs its way: 300 seconds in 4 fights with a way of 10 make
        // 330, and the pay is multiplied by 600 / 330 = 1.82. Math.Max keeps the divisor at 1 or
        // more when nothing was played. Gifts are taken off before scaling.
        double share = TenMinutes / (double)Math.Max(1, played + deed.Way * (fights.Count - 1)), taught = exp * share, paid = (Hero.Goods.Count(Money.Gold) - gold - gifts) * share;
        // What pays only one of them may bring twice as much of it.
        double worth = (taught / Wages.Experience(level) + paid / Wages.Gold(level)) / 2 / (TenMinutes / 60);
        // Worth is the mean of both kinds of pay, per minute: experience of 30 minutes' wage and
        // gold of 10 give (30 + 10) / 2 / 10 = 2.0. Bloodstones are counted from 0 because the bag
        // was emptied at the start. A climb shows the seconds of each fight, other deeds only
        // their number.
        Console.WriteLine($"  {deed.Name,-20}{worth,4:0.0} wages{taught,12:#,0} experience{paid,12:#,0} gold{Also(Money.BloodExperience, "blood experience", blood)}{Also(Bloodstone, "bloodstones", 0)}"
            + $"   {played} s in {(deed.Climbs ? string.Join('+', fights) : fights.Count)}, least HP {least}%, {falls} falls{end}");
        // Scaled like the rest, and empty if nothing was gained, so that the line names only what
        // the activity really brought.
        string Also(uint goods, string name, long before) =>
            Hero.Goods.Count(goods) - before is > 0 and var more ? $", {more * share:#,0} {name}" : "";

        Wait(3);
        // A team left over from this deed would be found again by FindMate in the next one.
        if (World.Feature<Teams>().Of(Hero) != null) AppNet.gameNet.send(Module_50.write_50_3());
        GoHome();
    }
}
