using Realm.Core;
using Realm.Game.Modules.Arena;
using Realm.Game.Modules.Settings;
using Realm.Game.Net;
using Realm.Game.Scene.Entry;
using Realm.Practice.Features;
using Realm.Practice.World;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>
/// What ten minutes of each activity bring to a hero in ordinary gear, on Auto, who drinks: the real game against the practice world. An activity that
/// ends earlier, because its attempts or the hero's strength do, is reckoned up.
/// </summary>
static class Earnings
{
    const int Second = 30, TenMinutes = 600, LongestWait = 40;
    /// <summary>Seconds that the way in, the loading and the result take a player each time.</summary>
    const int Between = 10;
    const uint Bloodstone = 100615;

    /// <param name="Maps">Where it takes place; whoever is elsewhere begins anew.</param>
    /// <param name="Begin">Sets out, and renews the attempts of the day.</param>
    /// <param name="Climbs">Each victory leads to stronger foes: it ends with the first defeat.</param>
    /// <param name="LeadsOn">It goes on by itself.</param>
    /// <param name="ByLetter">The pay comes when it is over.</param>
    sealed record Deed(string Name, int From, Func<uint, bool> Maps, Action<int, int> Begin, bool Climbs = false, bool LeadsOn = false, bool ByLetter = false);

    static readonly Deed[] deeds =
    [
        new("Emberwood", 10, map => map == 10003, (_, _) => Go(10003, 120, 9)),
        new("The Lamps' Road", 24, map => map is >= 10004 and <= 10007, (level, _) => Go(level switch { < 31 => 10004, < 41 => 10005, < 51 => 10006, _ => 10007 })),
        new("Hunting Downs", 30, map => map is 10090 or 10091, (level, _) => Go(level < 50 ? 10090u : 10091)),
        new("Training Camp", 25, map => map is >= 24001 and <= 24016, (level, _) =>
        {
            Order("training 600");
            Go(level switch { < 28 => 24001, < 31 => 24002, < 34 => 24003, < 37 => 24004, < 41 => 24005, < 52 => 24006, _ => 24009 });
        }),
        new("Hidden Glade", 25, map => map == 24099, (_, _) =>
        {
            Order("give 100044 1");
            AppNet.gameNet.send(Module_8.write_8_52([]));
        }),
        new("Expedition", 25, map => map is >= 23301 and <= 23325, (_, _) =>
        {
            Order("expedition 0");
            AppNet.gameNet.send(Module_8.write_8_93(1));
        }, Climbs: true, LeadsOn: true),
        new("Mysterious Places", 24, map => map is >= 23001 and <= 23030, (_, won) =>
        {
            Order($"floor {won}");
            Go(23001 + (uint)won);
        }, Climbs: true),
        new("Training Grounds", 23, map => map is >= 32202 and <= 32208, (level, _) =>
        {
            NewDay();
            Order("give 100068 1");
            Go(level switch { < 30 => 32202, < 40 => 32203, < 50 => 32204, < 60 => 32205, _ => 32206 });
        }),
        new("Wildmane Pastures", 22, map => map is >= 26101 and <= 26108, (level, _) =>
        {
            Order("entries 1");
            Go(level switch { < 28 => 26101, < 36 => 26102, _ => 26103 });
        }),
        new("Gilded Hoard", 25, map => map == 27001, (_, _) =>
        {
            NewDay();
            Go(27001);
        }),
        new("Brave Challenge", 27, map => map == 25002, (_, won) =>
        {
            if (won == 0) NewDay();
            AppNet.gameNet.send(Module_169.write_169_1());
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
            Wait(2);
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
            Order($"ruin {won * 10}");
            if (won == 0) Order($"blood {Math.Clamp(((int)Hero.Level - 42) * 2, 1, 80)}");
            if (won is 4 or 12) Order($"bloodgear {won / 8 + 1}");
            Go(36001 + (uint)Math.Min(won, 19));
        }, Climbs: true),
        new("Blood Boss", 51, map => map is >= 17501 and <= 17505, (level, _) =>
        {
            uint boss = level switch { < 56 => 17501u, < 62 => 17502u, < 68 => 17503u, < 75 => 17504u, _ => 17505u };
            NewDay();
            Order("ruin 40");
            Order($"bloodgear {(level < 62 ? 1 : level < 75 ? 2 : 3)}");
            Order($"boss wake {boss}");
            Wait(2);
            Go(boss);
        }),
        new("Guest of Honour", 32, map => map == 17301, (_, _) =>
        {
            NewDay();
            Order("vip 1");
            Go(17301);
        }),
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
            if (GuildSecretAreaNewMode.Instance.personalAdventure.Find(find => find.Kind == AdventureType.commonBoss) is { } beast)
                GuildSecretAreaNewControl.Instance.Sen177_3(beast.id, GuildSecretAreaNewControl.CarryOut);
        }),
        new("The Guild's Floors", 15, map => map is >= 50001 and <= 50003, (_, won) =>
        {
            uint floor = 50001 + (uint)won % 3;
            JoinGuild();
            Order($"guildfloors {won % 3}");
            foreach (var request in (ByteStream[])[Module_8.write_8_86(), Module_50.write_50_1(floor), Module_49.write_49_5(floor, 1)]) AppNet.gameNet.send(request);
            Wait(1);
            Go(floor);
        }),
    ];

    /// <summary>What works while the player does something else: one turn of it, and how many a day has.</summary>
    static readonly (string Name, int From, Action Turn, int ADay)[] errands =
    [
        ("Money Tree", 16, () => AppNet.gameNet.send(Module_158.write_158_1(1)), 6),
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
            NewDay();
            Wait(2);
            uint before = Hero.Goods.Count(Money.Gold);
            turn();
            Wait(2);
            uint gold = Hero.Goods.Count(Money.Gold).Less(before);
            Console.WriteLine($"  {name,-20}{gold,12:#,0} gold a turn, {(double)gold / Wages.Gold(level):0.0} minutes' wage, up to {day} a day");
        }
    }

    static ulong OpenLetters()
    {
        AppNet.gameNet.send(Module_12.write_12_1());
        Wait(2);
        Hero.Character.Exp = 0;
        foreach (var letter in MailMode.Instance.MailListInfoVo.ListMail.ToList()) AppNet.gameNet.send(Module_12.write_12_4([letter.id]));
        Wait(2);
        return Hero.Character.Exp;
    }

    static void JoinGuild()
    {
        if (Town.world.Feature<Guilds>().GuildOf(Hero) != 0) return;
        AppNet.gameNet.send(Module_31.write_31_44([]));
        Wait(1);
    }

    static Hero Hero => Town.world.Heroes.Playing[0];

    /// <summary>What the days have brought by themselves.</summary>
    static long gifts;

    /// <summary>Renews attempts.</summary>
    static void NewDay()
    {
        long before = Hero.Goods.Count(Money.Gold);
        Order("day");
        Wait(1);
        gifts += Hero.Goods.Count(Money.Gold) - before;
    }

    static void Order(string order) => Town.world.Console.Run(order);
    static void Go(uint map, int x = 0, int y = 0) => Order(x == 0 ? $"go {map}" : $"go {map} {x} {y}");

    [Bench("earnings", "what ten minutes of each activity bring; add a level, a name and a job", OnlyByName = true)]
    static bool Measure(string[] words)
    {
        int[] levels = words is [var only, ..] ? [int.Parse(only)] : [20, 30, 40, 50, 60];
        Town.Job = words is [_, _, var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        foreach (int level in levels)
        {
            Order($"level {level}");
            Wait(10);
            Console.WriteLine($"level {level}, which takes {Town.world.Feature<Growth>().ExpFull(level):#,0}");
            foreach (var deed in deeds)
                if (deed.From <= level && IsAsked(deed.Name)) Tell(deed, level);
            TellOfErrands(level, IsAsked);
        }
        return true;

        bool IsAsked(string name) => words is not [_, var part, ..] || name.Contains(part, StringComparison.OrdinalIgnoreCase);
    }

    static void Wait(int seconds)
    {
        for (int frame = 0; frame < seconds * Second; frame++) Town.Pass();
    }

    static void Tell(Deed deed, int level)
    {
        // What was written before is no part of it.
        OpenLetters();
        ulong exp = 0;
        long gold = Hero.Goods.Count(Money.Gold);
        gifts = 0;
        int last = -1, played = 0, idle = 0, falls = 0, begun = 1;
        List<int> fights = [];
        bool fought = false;
        string end = "";
        ulong least = 100;
        Hero.Character.Exp = 0;
        // A full bag would take no ticket.
        foreach (var item in Hero.Goods.Bag.Items.ToArray()) Hero.Goods.Take(item.Some(item.Count));
        Order("give 1002 200");
        SystemSettingMode.Instance.AutoEatHpPer = 0.7f;
        long blood = Hero.Goods.Count(Money.BloodExperience);
        deed.Begin(level, 0);
        for (int passed = 0; played < TenMinutes; passed++)
        {
            if (passed > 3 * TenMinutes)
            {
                end = " and could not begin often enough";
                break;
            }
            Wait(1);
            var hero = Hero;
            // It never grows: the next minute is to be worth as much.
            exp += hero.Character.Exp;
            hero.Character.Exp = 0;
            bool there = deed.Maps(hero.Character.Map) && hero.Place != null && !MapMode.Instance.IsChangingScene;
            if (there) least = Math.Min(least, 100 * hero.Character.Hp / Math.Max(1, hero.HpFull));
            if (there && hero.Dead)
            {
                falls++;
                if (deed.Climbs) end = $" until lost on {hero.Place!.Row.name}";
                Wait(3);
                Town.world.Step("a revival", () => Town.world.Feature<Health>().Revive(hero));
                if (deed.Climbs) break;
            }
            if (there && !MapControl.Instance.isSceneFightOver)
            {
                played++;
                idle = 0;
                if (!fought) fights.Add(0);
                fought = true;
                fights[^1]++;
                if (AppMap.Instance.me is { IsHalfAI: false } me) me.SetHalfAi(true);
            }
            else if (!(fought = false) && ++idle > 6 && deed.Climbs && !deed.LeadsOn && played == last)
            {
                end = " until the next was closed";
                break;
            }
            else if (idle > 6 && !deed.LeadsOn && !MapMode.Instance.IsChangingScene)
            {
                (idle, last) = (0, played);
                deed.Begin(level, begun++);
            }
            else if (idle > LongestWait)
            {
                end = " until it went no further";
                break;
            }
        }
        if (deed.ByLetter) exp += OpenLetters();
        double share = TenMinutes / (double)Math.Max(1, played + Between * (fights.Count - 1));
        Console.WriteLine($"  {deed.Name,-20}{exp * share,12:#,0} experience{(Hero.Goods.Count(Money.Gold) - gold - gifts) * share,12:#,0} gold{Also(Money.BloodExperience, "blood experience", blood)}{Also(Bloodstone, "bloodstones", 0)}"
            + $"   {played} s in {(deed.Climbs ? string.Join('+', fights) : fights.Count)}, least HP {least}%, {falls} falls{end}");
        string Also(uint goods, string name, long before) =>
            Hero.Goods.Count(goods) - before is > 0 and var more ? $", {more * share:#,0} {name}" : "";

        Wait(3);
        Town.world.Step("the way home", () => Town.world.Feature<Maps>().Travel(Hero, 10001, 45, 9));
        Wait(8);
    }
}
