/*
 * Plays a film for five seconds and reports the slowest platform frame once playback has begun. It
 * runs without the town: it starts the platform itself on a temporary data folder, and stops it
 * and deletes the folder even when playback throws. Too few pictures make the measurement fail.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scene;
using Realm.Engine.Ui;

namespace Realm.Bench;

/// <summary>The film of the login screen plays, and the game goes on beside it.</summary>
static class Film
{
    const double Seconds = 5, SecondsPerFrame = 1.0 / 30;

    [Bench("film", "the slowest frame while a film plays", Milliseconds = 16)]
    static (double, long) Play()
    {
        string install = PackageFiles.FindInstall(), data = Directory.CreateTempSubdirectory("realm-bench").FullName;
        Platform.Start(folders: new Folders(install, data));
        double slowest = 0;
        int last = -1, seen = 0;
        try
        {
            var screen = new SceneObject("screen");
            screen.Add<UITexture>();
            var film = screen.Add<UIVideo>();
            film.Open(PackageFiles.Resolve(install, "Video/v30022.avi"));
            for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds;)
            {
                long begin = Stopwatch.GetTimestamp();
                Platform.Frame();
                double spent = Stopwatch.GetElapsedTime(begin).TotalSeconds;
                // Counts changes of the picture, not frames. Starting last at -1 lets picture 0
                // count as well.
                if (film.Frame != last) seen++;
                last = film.Frame;
                // The first picture also compiles.
                if (seen > 2) slowest = Math.Max(slowest, spent * 1000);
                // Sleeps for the rest of a thirtieth of a second: 10 ms of work leave about 23 ms.
                // A longer frame sleeps for 0, as a negative time must not reach Sleep.
                Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, SecondsPerFrame - spent)));
            }
        }
        finally
        {
            Platform.Stop();
            Directory.Delete(data, recursive: true);
        }
        if (seen < 20) throw new InvalidOperationException($"only {seen} pictures were shown");
        return (slowest, 0);
    }
}
