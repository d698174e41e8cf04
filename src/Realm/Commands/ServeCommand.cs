using System.CommandLine;
using System.Net.Sockets;
using Realm.Practice;

namespace Realm.Commands;

/// <summary>The practice world alone, for games on this machine that name it as their server.</summary>
static class ServeCommand
{
    /// <summary>Where it answers, so that a game finds it again after a restart; any other place when somebody is there.</summary>
    const int Port = 7310, WebPort = 7311;

    public static Command Define() => CommandLine.Define("serve", "run the practice world alone and give it orders", Run, Options.Common);

    static int Run(CommandLine line)
    {
        var world = new PracticeWorld(DateTimeOffset.Now, new(new Practice.Saving.SaveDatabase(Path.Combine(line.Data, "world"))), log: Console.WriteLine, rules: WorldFiles.Read(line))
        {
            Traffic = line.Traffic ? Console.WriteLine : null,
        };
        using var server = Open(world);
        Console.WriteLine($"The practice world answers at 127.0.0.1:{server.Port}, its pages at http://127.0.0.1:{server.WebPort}/");
        Console.WriteLine("Give it orders (help lists them); quit ends it.");
        // Without a console to read from it serves until it is stopped from outside.
        while (Console.ReadLine() is var order && order?.Trim() != "quit")
        {
            if (order == null) Thread.Sleep(Timeout.Infinite);
            else if (server.Run(() => world.Console.Run(order)).Result is { Length: > 0 } answer) Console.WriteLine(answer);
        }
        return 0;
    }

    static PracticeServer Open(PracticeWorld world)
    {
        try { return new PracticeServer(world, Port, WebPort); }
        catch (SocketException) { return new PracticeServer(world); }
    }
}
