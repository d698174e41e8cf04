/*
 * Downloads a file of 200 MB from a local practice server while the platform's frames run, and
 * finds the slowest frame and the most memory held meanwhile. Fetch sets up the file, the server
 * and the platform, and Follow drives one download to its end, frame by frame. Both figures are
 * passed by reference, so they cover the two measured downloads together.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.App;
using Realm.Game.Resources.Update;
using Realm.Practice;
using Realm.Practice.Web;

namespace Realm.Bench;

/// <summary>A large file comes over a real line while the game goes on.</summary>
static class Downloads
{
    const int Megabyte = 1024 * 1024, Size = 200 * Megabyte, MostHeld = 16 * Megabyte;
    const double LongestFrame = 16;

    [Bench("download", "the slowest frame during two downloads of 200 MB", Milliseconds = LongestFrame)]
    static (double, long) Fetch()
    {
        string data = Directory.CreateTempSubdirectory("realm-bench").FullName, source = Path.Combine(data, "large.bin");
        // Setting the length gives the file its size without 200 MB having to be written from
        // here.
        using (var file = File.Create(source)) file.SetLength(Size);
        var world = new PracticeWorld(DateTimeOffset.UnixEpoch.AddYears(50));
        world.Site.Page("/large.bin", _ => PageAnswer.FromFile(source));
        using var server = new PracticeServer(world);
        string address = $"http://127.0.0.1:{server.WebPort}/large.bin";
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        AppStart.clientUpdate = new();
        double slowest = 0;
        long most = 0;
        try
        {
            // The first one warms up.
            Follow(new DownloadHelp(address, Path.Combine(data, "warm")), ref slowest, ref most);
            (slowest, most) = (0, 0);
            Follow(new DownloadHelp(address, Path.Combine(data, "first")), ref slowest, ref most);
            // This class is told the length beforehand, in units of 1024 bytes: 204,800.
            Follow(new DownloadHelp1(address, Path.Combine(data, "second")) { Leng = Size / 1024 }, ref slowest, ref most);
        }
        finally
        {
            Platform.Stop();
            Directory.Delete(data, recursive: true);
        }
        if (most > MostHeld) throw new InvalidOperationException($"{most / Megabyte} MB were held in memory; a download may hold {MostHeld / Megabyte}");
        // Memory has its own limit, checked by the exception above, so 0 is returned in the place
        // of bytes.
        return (slowest, 0);
    }

    /// <summary>
    /// Memory is counted from a collected heap at the start, so what was there before the download
    /// is left out.
    /// </summary>
    static void Follow(RangeDownload download, ref double slowest, ref long most)
    {
        GC.Collect();
        long before = GC.GetTotalMemory(forceFullCollection: true);
        int seen = 0;
        // No position equals -1, so the first frame counts as a change, too.
        for (int last = -1; !download.IsDone;)
        {
            if (download.Err.Length > 0) throw new InvalidOperationException(download.Err);
            long start = Stopwatch.GetTimestamp();
            Platform.Frame();
            if (download.Position != last) seen++;
            last = download.Position;
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            most = Math.Max(most, GC.GetTotalMemory(forceFullCollection: false) - before);
            Thread.Sleep(1);
        }
        // A download that blocked one frame until it was complete would show fewer than three
        // positions.
        if (seen < 3) throw new InvalidOperationException("the progress was not to be seen");
    }
}
