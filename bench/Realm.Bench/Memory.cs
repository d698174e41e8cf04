/*
 * Watches the managed heap while the game moves from map to map, and fails when it grows too large
 * or keeps growing. Travels sends a character round nine maps three times by console orders. Hour
 * plays a long journey instead, and takes its readings in the Reached callback of the Venue that
 * LongEvening runs in. Both force a full collection before each reading, so that only what is
 * still referenced counts, and both compare later visits with an earlier one of the same map.
 */
using System.Diagnostics;
using Realm.Desktop;
using Realm.Engine;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Time;
using Realm.Game.Common.Vo;
using Realm.Game.Scene.Entry;
using Realm.Journeys;
using Realm.Journeys.FirstHours;
using Realm.Journeys.Quests;
using Realm.Practice.World;

namespace Realm.Bench;

/// <summary>What the game keeps of the maps that it has left.</summary>
static class Memory
{
    const double MostMegabytes = 150, MostGrowth = 2;
    const int Stay = 20 * Clocks.FramesPerSecond, Rounds = 3;

    /// <summary>One of each scenery.</summary>
    static readonly uint[] maps = [10001, 10002, 10003, 10010, 10090, 20004, 24001, 24005, 24009];

    /// <param name="words">"window" has all of it drawn, too.</param>
    [Bench("maps", "the managed heap after each map: under 150 MB, and flat after the first visit")]
    static bool Travels(string[] words)
    {
        using var host = words.Contains("window") ? new DesktopHost(new WindowSettings { FixedSize = (1440, 810) }) : null;
        Town.Enter(host);
        // The camps admit only who has time left for them.
        foreach (string order in (string[])["level 60", "training 600"]) Town.Order(order);
        // One row for each round and one column for each map, in megabytes.
        var heap = new double[Rounds, maps.Length];
        for (int round = 0; round < Rounds; round++)
            for (int i = 0; i < maps.Length; i++)
            {
                Town.world.Console.Run($"go {maps[i]}");
                Pass(() => MeVo.instance.mapId == maps[i] && !MapMode.Instance.IsChangingScene);
                for (int frame = 0; frame < Stay; frame++) Pass();
                var process = Process.GetCurrentProcess();
                // Read before the forced collection below, so these two show what the process held
                // while it played; they are printed, but have no budget.
                double whole = process.WorkingSet64 / 1e6, committed = GC.GetGCMemoryInfo().TotalCommittedBytes / 1e6;
                heap[round, i] = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
                Console.WriteLine($"{round + 1}. visit of {maps[i]}: heap {heap[round, i],6:0.0} MB, the runtime's {committed,6:0} MB, the process {whole,6:0} MB");
            }
        double most = heap.Cast<double>().Max();
        // Compares the third round with the second, map by map, and takes the worst. A map with
        // 90, 110 and 111 MB has grown by 1; the step from the first visit is left out as warm-up.
        double growth = Enumerable.Range(0, maps.Length).Max(i => heap[Rounds - 1, i] - heap[1, i]);
        Console.WriteLine($"the most is {most:0.0} MB, budget {MostMegabytes}; the last round adds {growth:0.0} MB, budget {MostGrowth}");
        return most < MostMegabytes && growth < MostGrowth;

        void Pass(Func<bool>? until = null)
        {
            // Without a condition this passes exactly one frame; with one it passes frames until
            // the condition holds, and none if it holds already.
            for (int frame = 0; until == null ? frame < 1 : !until(); frame++)
            {
                if (frame > 6000) throw new TimeoutException("The game does not come to the next map.");
                Town.Pass();
                // A wait for a map draws every tenth frame. A single Pass() is at frame 0 each
                // time and so draws its only one.
                if (frame % 10 == 0) host?.Show();
            }
        }
    }

    /// <summary>A new character's first evening, and then the rest of an hour in the three lands that the story has led through.</summary>
    [Bench("journey", "the managed heap in an hour of the long journey: under 150 MB, and flat after the first visit of each map")]
    static bool Hour()
    {
        string install = PackageFiles.FindInstall();
        var files = new PackageFiles(install);
        byte[] Bytes(string address) => files.Open(address).Load<FileData>().Bytes;
        double most = 0;
        var visits = new Dictionary<uint, List<double>>();
        var venue = new Venue(new Folders(install, Directory.CreateTempSubdirectory("realm-bench").FullName), WorldRules.Read(Bytes("Xml/BinData"), Bytes("Xml/MapData")))
        {
            Reached = stage =>
            {
                double heap = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
                most = Math.Max(most, heap);
                // Only later visits are kept by map. The first evening and the first round count
                // towards the highest heap, but not towards growth.
                if (stage == LongEvening.Visit) (visits.TryGetValue(MeVo.instance.mapId, out var known) ? known : visits[MeVo.instance.mapId] = []).Add(heap);
                Console.WriteLine($"{Platform.Clocks.Game / 60,5:0} minutes, map {MeVo.instance.mapId}: heap {heap,6:0.0} MB ({stage})");
            },
        };
        new LongEvening().Run(venue);
        // Last reading less the first for each map; a map with a single reading gives 0.
        double growth = visits.Values.Max(heaps => heaps[^1] - heaps[0]);
        Console.WriteLine($"the most is {most:0.0} MB, budget {MostMegabytes}; later visits of a map add {growth:0.0} MB, budget {MostGrowth}");
        return most < MostMegabytes && growth < MostGrowth;
    }

    sealed class LongEvening : Newcomer
    {
        /// <summary>Each map once, to warm up, and then time and again.</summary>
        public const string Visit = "another visit", FirstVisit = "first visit";
        const double Seconds = 3600, Stay = 60;

        protected override bool FromTheBeginning => true;

        protected override void Play()
        {
            double began = Platform.Clocks.Game;
            Include(new FirstEvening());
            // The hour includes the first evening, as the clock was read before it. Time is
            // checked only between rounds, so a round once begun is finished. The label changes
            // after the first round, and from then on Reached records the heap by map.
            for (string visit = FirstVisit; Platform.Clocks.Game - began < Seconds; visit = Visit)
                foreach (uint map in (uint[])[Maps.Sunmeadow, Maps.Emberwood, Maps.Sunmeadow, Maps.Town])
                {
                    Reach(map);
                    double arrived = Platform.Clocks.Game;
                    // Town is only waited in; in the other lands the character fights until 60
                    // seconds have passed since it arrived.
                    if (map == Maps.Town) Wait(Stay);
                    else Fight(() => Platform.Clocks.Game - arrived > Stay);
                    Rest();
                    Picture(visit);
                }
        }
    }
}
