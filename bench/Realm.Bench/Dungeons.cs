/*
 * Runs the real game in a dungeon against the practice world, to time the frames in which a wave
 * of monsters appears and to watch the heap while the hero comes and goes. MeasureWaves starts
 * this program several times with the name of MeasureWave, reads the figures from the last line of
 * each output and takes the median. MeasureVisits stays in one process and compares the heap
 * before and after. Both enter by way of Enter and Arrive, which let frames pass until the game is
 * ready.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Diagnostics;
using Realm.Engine.Scene;
using Realm.Game.Common.Vo;
using Realm.Game.Hud;
using Realm.Game.Modules.Dungeons;
using Realm.Game.Scene.Display;
using Realm.Game.Scene.Entry;
using Realm.Practice;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>Dungeons in the real game: a large wave, and coming and going.</summary>
public static class Dungeons
{
    const uint Home = 10001, OatField = 26101, FirstMonster = 900_001, Strength = 1_000_000;
    const string OneWave = "wave-once";
    /// <summary>
    /// Patience is counted in frames, and MostGrowth is 2 MB in bytes.
    /// </summary>
    const int Wave = 50, Runs = 5, Patience = 1800, Visits = 50, WarmUp = 5, MostGrowth = 2 << 20;

    /// <summary>
    /// One slowest frame says little: the system may have held the process up. What the game does itself, it does in every run.
    /// </summary>
    [Bench("wave", "slowest frame while a wave of 50 monsters appears", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) MeasureWaves()
    {
        // Tuples are ordered by their first member, the milliseconds, so the element in the middle
        // is the median run together with its own bytes.
        var runs = Enumerable.Range(0, Runs).Select(_ => RunApart()).Order().ToArray();
        Console.WriteLine($"in {Runs} starts of the game: {string.Join(", ", runs.Select(run => $"{run.Milliseconds:0.0}"))} ms");
        return runs[Runs / 2];

        static (double Milliseconds, long Bytes) RunApart()
        {
            // A process of its own makes each run a first time again: whatever the game compiles
            // or loads once would otherwise be paid for by the first run only.
            using var game = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(Dungeons).Assembly.Location, OneWave]) { RedirectStandardOutput = true })!;
            // Only the last line counts, so whatever the game prints before it does no harm, but
            // MeasureWave must print nothing after its two figures.
            string[] figures = game.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1].Split(' ');
            return (double.Parse(figures[0]), long.Parse(figures[1]));
        }
    }

    /// <summary>The hero's very first blows fall into the wave, too.</summary>
    [Bench(OneWave, "one start of \"wave\": milliseconds of its slowest frame, and bytes of all", OnlyByName = true)]
    public static bool MeasureWave()
    {
        // The world answers within the client's frames here, and on a thread of its own in the game.
        EarlyCompiler.Compile(typeof(PracticeWorld).Assembly.GetTypes());
        Town.Enter();
        Town.world.Console.Run("level 40");
        Enter();
        // None of them has been seen before.
        uint[] kinds = [12004, 12007, 12008, 12010, 12012];
        // The monsters stand in a strip from column 35 to 59 and row 4 to 14: number 49 stands at
        // 59, 9. The kinds take turns, ten of each.
        Town.world.Sends(Reply_4.write_4_7([.. Enumerable.Range(0, Wave).Select(i => new PMapMon
        {
            id = FirstMonster + (uint)i, monid = kinds[i % kinds.Length], lvl = 30, x = (ushort)(35 + i / 2), y = (ushort)(4 + i % 11),
            hp = Strength, hpFull = Strength, speed = 1500,
        })]));
        double slowest = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        // They come one after the other.
        for (int frame = 0; AppMap.Instance.monsterList.Count(IsOfWave) < Wave; frame++)
        {
            if (frame > Patience) throw new TimeoutException($"Only {AppMap.Instance.monsterList.Count(IsOfWave)} have come.");
            // The world advances before the clock is read, so its work is not part of the frame's
            // time; what it allocates on this thread does count among the bytes.
            Town.world.Advance(Platform.Clocks.Delta);
            long start = Stopwatch.GetTimestamp();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Console.WriteLine($"{slowest} {GC.GetAllocatedBytesForCurrentThread() - before}");
        return true;
    }

    [Bench("visits", "growth of the heap over 50 entries and exits of a dungeon")]
    public static bool MeasureVisits()
    {
        Town.Enter();
        Town.world.Console.Run("level 40");
        // The visits for warming up need entries as well, 55 in all.
        Town.world.Console.Run($"entries {Visits + WarmUp}");
        long before = 0;
        // Visits -5 to -1 fill caches and pools; the heap is first measured at visit 0, so that
        // only lasting growth is left.
        for (int visit = -WarmUp; visit < Visits; visit++)
        {
            if (visit == 0) before = GC.GetTotalMemory(forceFullCollection: true);
            Enter();
            CopyMode.Instance.ApplyQuitCopy();
            Arrive(Home);
        }
        long growth = GC.GetTotalMemory(forceFullCollection: true) - before;
        Console.WriteLine($"{"growth of the heap over 50 entries and exits",-56}{growth / 1024.0,9:0} KB{MostGrowth / 1024,9} KB");
        return growth < MostGrowth;
    }

    /// <summary>
    /// The identifiers from FirstMonster on tell the wave from the dungeon's own monsters, and a
    /// monster counts only once its body is there.
    /// </summary>
    static bool IsOfWave(MonsterDisplay monster) => monster.ID >= FirstMonster && monster.body.Alive();

    static void Enter()
    {
        Town.world.Console.Run($"go {OatField}");
        Arrive(OatField);
        Town.Until(() => AppMap.Instance.monsterList.Exists(monster => monster.body.Alive()), "the first wave");
    }

    /// <summary>
    /// The map's number may change before the scene is ready, so the main view must be open and the
    /// entry view closed as well.
    /// </summary>
    static void Arrive(uint map) => Town.Until(
        () => MeVo.instance.mapId == map && !MapMode.Instance.IsChangingScene && MainView.Instance.IsOpened
            && !CopyEnterView.Instance.IsOpened, $"map {map}");
}
