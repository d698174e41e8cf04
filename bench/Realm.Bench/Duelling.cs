using System.Diagnostics;
using Realm.Game.Common.Vo;
using Realm.Game.Modules.Arena;
using Realm.Game.Modules.Roles;
using Realm.Game.Scene.Entry;
using Realm.Practice.Features;
using Realm.Practice.World;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>How a hero in ordinary gear, on Auto, does against wanderers who fight: the real game against the practice world.</summary>
static class Duelling
{
    const uint Wood = 10003;
    /// <summary>Far from safe ground, into which a dash might lead.</summary>
    const ushort Clearing = 120, Row = 9;
    const int Duels = 20, Fewest = 8, Most = 12, LongestDuel = 120 * 30, Strengths = 5, ShortestInRing = 15, LongestInRing = 25;

    [Bench("duels", "a hero on Auto wins about half of its duels with wanderers; add a job")]
    static bool Measure(string[] words)
    {
        Town.Job = words is [var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        bool even = true;
        foreach (int level in (int[])[30, 45, 60])
        {
            Town.Order($"level {level}");
            Town.world.Console.Run($"go {Wood} {Clearing} {Row}");
            Town.Until(() => MeVo.instance.mapId == Wood && !MapMode.Instance.IsChangingScene && AppMap.Instance.me is { HasObject: true }, "the wood");
            var hero = Town.world.Heroes.Playing[0];
            // Nobody else takes part.
            hero.Place!.Send(Reply_4.write_4_8([.. hero.Place.Beasts.Keys]));
            hero.Place.Beasts.Clear();
            RoleMode.Instance.SetPKMode(Fights.PlayersToo);
            List<double> lengths = [];
            Dictionary<ulong, int> met = [];
            int won = 0;
            while (lengths.Count < Duels)
            {
                var rival = Meet(hero);
                // As often against the weak as against the strong.
                ulong strength = (100 * rival.HpFull + hero.HpFull / 2) / hero.HpFull;
                if (met.GetValueOrDefault(strength) == Duels / Strengths || Fight(hero, rival) is not { } seconds) continue;
                met[strength] = met.GetValueOrDefault(strength) + 1;
                lengths.Add(seconds);
                if (rival.Dead) won++;
            }
            Console.WriteLine($"level {level}: {won} of {Duels} duels won, budget {Fewest} to {Most}; a duel takes {lengths.Order().ElementAt(Duels / 2):0} seconds");
            even &= won is >= Fewest and <= Most;
        }
        return even;
    }

    /// <summary>Time for skills to come round, and no longer. Who is as strong as the hero, but on its own, wins a little less than half.</summary>
    [Bench("ring", "a duel of equals in the ring takes 15 to 25 seconds; add a job")]
    static bool Ring(string[] words)
    {
        Town.Job = words is [var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        // It hears the answers only once it has asked, or been asked for.
        _ = ContestControl.Instance;
        bool good = true;
        foreach (int level in (int[])[30, 45, 60])
        {
            Town.Order($"level {level}");
            List<double> lengths = [];
            int won = 0;
            for (int duel = 0; duel < Duels; duel++)
            {
                var (seconds, wins) = Meet(Town.world.Heroes.Playing[0], duel);
                lengths.Add(seconds);
                if (wins) won++;
            }
            double usual = lengths.Order().ElementAt(Duels / 2);
            Console.WriteLine($"level {level}: a duel of equals takes {usual:0} seconds ({lengths.Min():0} to {lengths.Max():0}), budget {ShortestInRing} to {LongestInRing}; {won} of {Duels} won");
            good &= usual is >= ShortestInRing and <= LongestInRing;
        }
        return good;
    }

    /// <summary>Those of about its level, each as often: the quarry is full of them.</summary>
    [Bench("rivals", "a hero on Auto wins about half of its duels with people of other realms; add a job", OnlyByName = true)]
    static bool Rivals(string[] words)
    {
        // One strength must do for all jobs.
        const int near = 10, fewest = 7, most = 13;
        Town.Job = words is [var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        _ = ContestControl.Instance;
        var hero = Town.world.Heroes.Playing[0];
        bool even = true;
        foreach (int level in (int[])[45, 60, 75])
        {
            // By then everybody has changed their job, and wears what that allows.
            if (level > 60) Town.Order("jobchange 1");
            Town.Order($"level {level}");
            // Whoever has changed it is above those who have not.
            Hero[] rivals = [.. Town.world.Heroes.Elsewhere.Where(one => one.Level > 60 == level > 60).OrderBy(one => Math.Abs(one.Level - level)).Take(near)];
            var results = Enumerable.Range(0, Duels).Select(duel => Meet(hero, Copies.Rival(rivals[duel % near])).Won).ToList();
            int won = results.Count(wins => wins);
            Console.WriteLine($"level {level}: {won} of {Duels} duels won, budget {fewest} to {most} ({string.Join(", ", rivals.Select((one, at) => $"{one.Name} {results.Where((wins, duel) => wins && duel % near == at).Count()}"))})");
            even &= won is >= fewest and <= most;
        }
        return even;
    }

    static (double Seconds, bool Won) Meet(Hero hero, int duel)
    {
        const ulong first = 600_000_000;
        var foe = Copies.Stranger(Town.world, first + (ulong)duel, duel % 3 + 1);
        (foe.name, foe.sex, foe.lvl, foe.attr) = ("Equal", 1, hero.Level, hero.Attributes.Pairs());
        return Meet(hero, foe);
    }

    static (double Seconds, bool Won) Meet(Hero hero, PRobot foe)
    {
        const uint ring = 33;
        var world = Town.world;
        world.Step("a duel", () => world.Feature<Duels>().Begin(hero, ring, foe, copy => Reply_172.write_172_1(0, copy)));
        Town.Until(() => MeVo.instance.mapId == ring && MapMode.AIPause, "the countdown");
        Town.Until(() => !MapMode.AIPause, "the duel");
        int frames = 0;
        for (; !ContestMode.Instance.havSend; frames++) Town.Pass();
        bool won = MeVo.instance.CurHp > 0;
        world.Step("the way home", () =>
        {
            if (hero.Dead) world.Feature<Health>().Revive(hero);
            world.Feature<Maps>().Travel(hero, world.Home.Map, world.Home.X, world.Home.Y);
        });
        Town.Until(() => MeVo.instance.mapId != ring && !MapMode.Instance.IsChangingScene && hero.Place != null, "the way home");
        return (frames / 30.0, won);
    }

    /// <summary>What the world takes for each second of a battle among wanderers, with one client that sees it.</summary>
    [Bench("battle", "the practice world's second with 45 wanderers in battle", Milliseconds = 10)]
    static (double Milliseconds, long Bytes) Battle()
    {
        const int Fighting = 45, Seconds = 30;
        Town.Enter();
        Town.Order("level 45");
        Town.Order($"go {Wood} {Clearing} {Row}");
        var place = Town.world.Heroes.Playing[0].Place!;
        int come = Town.world.Feature<Fighters>().Call(place, Fighting, new() { Seeks = Quarry.Wanderers | Quarry.Monsters }).Count;
        if (come < Fighting) throw new InvalidOperationException($"Only {come} have come.");
        Town.world.Advance(Seconds);
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        Town.world.Advance(Seconds);
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds / Seconds, (GC.GetAllocatedBytesForCurrentThread() - bytes) / Seconds);
    }

    /// <summary>Begins anew in the clearing, and waits for whoever comes by itself to a hero who lets players be its foes.</summary>
    static Hero Meet(Hero hero)
    {
        var (world, fighters) = (Town.world, Town.world.Feature<Fighters>());
        Rest();
        if (hero.Dead) world.Step("a revival", () => world.Feature<Health>().Revive(hero));
        Rest();
        world.Step("the way back", () => world.Feature<Maps>().Travel(hero, Wood, Clearing, Row));
        Rest();
        Town.Until(() => !MapMode.Instance.IsChangingScene && hero.Place != null && AppMap.Instance.me is { HasObject: true, IsDie: false }, "the clearing");
        foreach (var last in hero.Place!.Wanderers.ToArray()) fighters.Dismiss(last);
        Hero? rival = null;
        Town.Until(() => (rival = hero.Place!.Wanderers.Find(one => fighters.DutyOf(one) != null)) != null, "a rival");
        world.Step("strength", () => Health.Refresh(hero));
        return rival!;

        static void Rest()
        {
            for (int frame = 0; frame < 90; frame++) Town.Pass();
        }
    }

    /// <summary>Seconds until one of them falls; none if the rival has gone, as it does when the map is loaded once more.</summary>
    static double? Fight(Hero hero, Hero rival)
    {
        AppMap.Instance.me!.SetHalfAi(true);
        int frames = 0;
        for (; !hero.Dead && !rival.Dead; frames++)
        {
            if (frames > LongestDuel) throw new TimeoutException($"Nobody wins: {hero.Character.Hp} HP against {rival.Character.Hp}.");
            if (Town.world.Feature<Fighters>().DutyOf(rival) == null) return null;
            Town.Pass();
        }
        AppMap.Instance.me!.SetHalfAi(false);
        return frames / 30.0;
    }
}
