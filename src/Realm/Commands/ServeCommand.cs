using System.CommandLine;
using Realm.Practice;

namespace Realm.Commands;

/// <summary>The practice world alone, for games on this machine that name it as their server.</summary>
static class ServeCommand
{
    /// <summary>Where it answers, so that a game finds it again after a restart; any other place when somebody is there.</summary>
    static readonly WorldPorts Usual = new(7310, 7311);

    public static Command Define() => CommandLine.Define("serve", "run the practice world alone and give it orders", Run, Options.Common);

    static int Run(CommandLine line)
    {
        DataFolder.Require(line.Data);
        string folder = Path.Combine(line.Data, "world");
        var host = WorldHost.TryStart(folder, store => Make(line, store), Usual)
            ?? throw new IOException($"Another game is using {folder}. Close it first.");
        using (host)
        {
            if (host.Recovery is { } recovery)
                Console.WriteLine((recovery.Aside == null ? "The save was missing. " : $"The save was damaged ({recovery.Reason}) and is kept as {recovery.Aside}. ")
                    + (recovery.CopyTime is { } time ? $"The world is back as it was at {time:yyyy-MM-dd HH:mm}." : "The world begins anew."));
            var (game, web) = host.Ports;
            Console.WriteLine($"The practice world answers at 127.0.0.1:{game}, its pages at http://127.0.0.1:{web}/");
            Console.WriteLine("Give it orders (help lists them); quit ends it.");
            // Without a console to read from it serves until it is stopped from outside.
            while (Console.ReadLine() is var order && order?.Trim() != "quit")
            {
                if (order == null) Thread.Sleep(Timeout.Infinite);
                else if (host.Order(order) is { Length: > 0 } answer) Console.WriteLine(answer);
            }
        }
        return host.LostChanges ? CommandLine.Failed : 0;
    }

    static PracticeWorld Make(CommandLine line, PracticeStore store)
    {
        store.TroubleChanged += reason =>
            Console.WriteLine(reason == null ? "Saving works again." : $"Saving fails, and is tried again: {reason}");
        var world = new PracticeWorld(DateTimeOffset.Now, store, log: Console.WriteLine, rules: WorldFiles.Read(line));
        world.Files = line.Content;
        world.TellsStory = true;
        if (line.Traffic) world.Traffic = Console.WriteLine;
        if (line.Seed is { } seed) world.Chance = new Random(seed);
        return world;
    }
}
