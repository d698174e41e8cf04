/*
 * Runs the real program on a temporary data folder, harms its files, cuts its means or kills it,
 * and then checks console, exit code, log and saved world. Enter waits until a hero is in the
 * world, and PortsOf until a server answers. Saved opens the world file itself, so tests call it
 * after the program that writes there has ended. Each test case has its own folder, and the using
 * declarations end the programs before Dispose deletes it.
 */
using System.Net.Sockets;
using System.Text.RegularExpressions;
using Realm.Engine.Packages;
using Realm.Practice;
using Realm.Practice.Saving;
using Realm.Protocol;

namespace Realm.Tests;

/// <summary>Whatever happens to the real program or its files: no hero is lost, and the player is told.</summary>
public sealed class BadFileTests : IDisposable
{
    /// <summary>
    /// Entered stands only for a successful reply, whereas Created matches a reply 1/3 with any
    /// code, since it is used to show that none came.
    /// </summary>
    const string Entered = "reply 1/2 LoginSelectRole code:0", Created = "reply 1/3";

    readonly string data = Directory.CreateTempSubdirectory("realm").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    string PathOf(params string[] names) => Path.Combine([data, .. names]);

    RunningProgram Play(params string[] more) => new(["--headless", "--traffic", "--data", data, .. more]);

    RunningProgram Enter(string hero, string log = "realm.log")
    {
        // A log left by an earlier run would hold Entered already and end the wait before the new
        // program is in.
        File.Delete(PathOf(log));
        var game = Play("--hero", hero);
        // The caller's using takes hold only once this method returns, so a failed wait must end
        // the process here.
        try { game.Until(() => Logged(log).Contains(Entered), $"{hero} enters"); }
        catch
        {
            game.Dispose();
            throw;
        }
        return game;
    }

    /// <summary>
    /// The program still has its log open for writing, so the file must be shared for both. A log
    /// that does not exist yet counts as empty, which lets a wait begin before the program has made
    /// it.
    /// </summary>
    string Logged(string log = "realm.log") =>
        File.Exists(PathOf(log)) ? ReadShared(new FileStream(PathOf(log), FileMode.Open, FileAccess.Read, FileShare.ReadWrite)) : "";

    static string ReadShared(Stream file)
    {
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }

    /// <summary>Where a server answers. On a busy machine one question is not enough.</summary>
    WorldPorts PortsOf(RunningProgram server)
    {
        // Find gives null as long as nobody answers. Until fails the test unless the last try
        // succeeded, so the value can be taken afterwards.
        WorldPorts? ports = null;
        server.Until(() => (ports = WorldHost.Find(PathOf("world"))) != null, "it answers");
        return ports!.Value;
    }

    /// <summary>All documents as one text.</summary>
    string Saved()
    {
        // Recovery must be null: the save has to be readable as it is, without being mended first.
        using var saved = SavedWorld.TryOpen(PathOf("world"), store => new PracticeWorld(DateTimeOffset.Now, store))!;
        Assert.Null(saved.Recovery);
        return string.Join('\n', saved.World.Store.Keys().Select(key => $"{key} {saved.World.Store.Load<object>(key)}"));
    }

    [Fact]
    public void A_second_game_joins_the_first_and_takes_its_world_over_when_it_ends()
    {
        using var first = Enter("Mira");
        using var second = Enter("Bert", "realm-2.log");
        // Unlike the second game, a server does not join the world in use; it must give up with a
        // message.
        using (var third = new RunningProgram("serve", "--data", data))
        {
            Assert.Equal(CommandLine.Failed, third.ExitCode);
            Assert.Contains("Another game is using", third.Console);
        }
        first.Terminate();
        Assert.Equal("", first.Console.Trim());
        // The first match is from joining the other game's world, the second from entering again
        // after that game has ended.
        second.Until(() => Regex.Count(Logged("realm-2.log"), Entered) == 2, "the second hero is back");
        second.Terminate();
        Assert.All(["Mira", "Bert"], name => Assert.Contains($"\"Name\":\"{name}\"", Saved()));
    }

    [Fact]
    public void After_a_cut_save_and_an_emptied_account_the_hero_is_back_and_the_player_is_told()
    {
        using (var game = Enter("Mira")) game.Terminate();
        string save = PathOf("world", SavedWorld.FileName);
        // Keeps the first 5000 bytes, like a write that broke off. A save shorter than that would
        // make the range throw.
        File.WriteAllBytes(save, File.ReadAllBytes(save)[..5000]);
        File.WriteAllText(PathOf("machine.txt"), "");
        using var again = Enter("Mira");
        again.Says("Your heroes are back as they were");
        // Enter deleted the first run's log, so this speaks of the second run alone: the old hero
        // was found and none was made in its place.
        Assert.DoesNotContain(Created, Logged());
    }

    [Theory]
    [InlineData(true, "has been restored from its copy")]
    [InlineData(false, "you now have a new account")]
    public void What_became_of_a_damaged_account_is_told(bool withCopy, string told)
    {
        File.WriteAllText(PathOf("machine.txt"), "");
        // The account file is empty in both cases; only the copy decides whether the old account
        // can return.
        if (withCopy) File.WriteAllText(PathOf("machine-copy.txt"), Guid.NewGuid().ToString("N"));
        using var game = Play();
        game.Says(told);
        // Holds in both cases: the account comes from the copy, or a new one is written to both
        // files.
        Assert.Equal(File.ReadAllText(PathOf("machine-copy.txt")), File.ReadAllText(PathOf("machine.txt")));
    }

    [Fact]
    public void Struck_down_in_the_middle_of_its_work_it_has_all_that_it_has_confirmed_and_nothing_by_halves()
    {
        // All 400 heroes are requested in one go and the blow falls after 20 confirmations, so
        // that it is likely to hit the server at work.
        const int Heroes = 400, Rounds = 3, BeforeTheBlow = 20;
        for (int round = 0; round < Rounds; round++)
        {
            using var client = new TcpClient();
            var frames = new FrameReader();
            int confirmed = 0;
            // Reads once and counts the heroes confirmed by complete replies. False means that the
            // connection has ended, whether in order or by an error.
            bool Reads()
            {
                byte[] bytes = new byte[65536];
                int count;
                // A struck program may leave an error behind its last words.
                try { count = client.GetStream().Read(bytes); }
                catch (IOException) { return false; }
                frames.Add(bytes.AsSpan(0, count));
                while (frames.Next() is { } reply)
                    if (MessageText.Print(ShapeKind.Reply, reply).StartsWith("reply 1/3 LoginCreateRole code:0 ")) confirmed++;
                return count > 0;
            }
            using (var server = new RunningProgram("serve", "--data", data))
            {
                server.Says("quit ends it");
                client.Connect("127.0.0.1", PortsOf(server).Game);
                int sequence = 100;
                // Each round uses its own numbers, 400 to 799 in the second, because the world
                // keeps the heroes of earlier rounds. Each hero has an account of its own, so
                // there are 800 requests, with sequence numbers 100 to 899.
                client.GetStream().Write([.. Enumerable.Range(round * Heroes, Heroes).SelectMany(number => new[]
                {
                    Module_1.write_1_1($"account{number}", "", 0, "", "", 0, [], 0),
                    Module_1.write_1_3($"H{number}", 2, 1, 0, 0, 0, 0, 0, 1, ""),
                }).SelectMany(request => Frames.Request(request, sequence++, 0))]);
                while (confirmed < BeforeTheBlow) Assert.True(Reads());
            }
            // Replies sent before the blow may still wait in the socket. They were confirmed too
            // and must be counted.
            while (Reads()) { }
            // All that were made before the blow, without a gap.
            int[] made = [.. Regex.Matches(Saved(), "\"Name\":\"H(\\d+)\"").Select(name => int.Parse(name.Groups[1].Value) - round * Heroes)
                .Where(number => number >= 0).Order()];
            // More may be saved than confirmed, never less: with 25 confirmed and 27 saved, 0 to
            // 26 is expected and found; with 25 confirmed and 24 saved, number 24 is missing and
            // the test fails. A gap or a double fails as well.
            Assert.Equal(Enumerable.Range(0, Math.Max(confirmed, made.Length)), made);
        }
    }

    /// <summary>The world behind these ports still lets somebody in.</summary>
    static bool LetsIn(WorldPorts ports)
    {
        using var client = new TcpClient("127.0.0.1", ports.Game) { ReceiveTimeout = 20_000 };
        client.GetStream().Write(Frames.Request(Module_1.write_1_0(), 100, 0));
        // A closed connection gives -1, and 20 seconds of silence an IOException; both count as
        // not let in.
        try { return client.GetStream().ReadByte() == 0; }
        catch (IOException) { return false; }
    }

    [Fact]
    public void Output_that_finds_no_room_does_not_end_it()
    {
        // Each write to /dev/full fails for lack of room. Both outputs go there, so the console
        // stays empty and the test has to ask for the ports instead of waiting for words.
        using var server = RunningProgram.InStraits("", "> /dev/full 2>&1", "serve", "--data", data);
        var ports = PortsOf(server);
        for (int i = 0; i < 5; i++) server.Type("help");
        Assert.True(LetsIn(ports));
        server.Type("quit");
        Assert.Equal(0, server.ExitCode);
    }

    [Fact]
    public void After_it_ran_out_of_file_handles_it_lets_clients_in_again()
    {
        // 300 connections and the handles the program needs for itself together pass the limit of
        // 400.
        using var server = RunningProgram.InStraits("ulimit -n 400;", "", "serve", "--data", data);
        server.Says("quit ends it");
        var ports = PortsOf(server);
        TcpClient[] crowd = [.. Enumerable.Range(0, 300).Select(_ => new TcpClient("127.0.0.1", ports.Game))];
        server.Says("Nobody can be let in");
        foreach (var client in crowd) client.Dispose();
        // The freed handles may take a while to return, so it asks with a new connection until one
        // is let in.
        server.Until(() => LetsIn(ports), "it lets somebody in");
    }

    [Theory]
    [InlineData("world", "--data", "world")]
    [InlineData("readme.txt", "--content", "The game is not installed in")]
    public void A_folder_that_is_of_no_use_ends_the_start_with_its_reason(string file, string option, string reason)
    {
        File.WriteAllText(PathOf(file), "");
        // Either the data folder has a file where the world folder belongs, or the same folder is
        // given as content and holds no game.
        using var game = option == "--data" ? Play() : Play(option, data);
        Assert.Equal(CommandLine.Failed, game.ExitCode);
        Assert.Contains(reason, game.Console);
    }

    [Theory]
    [InlineData("show", "ConfirmView")]
    [InlineData("tour", "Road")]
    public void Pictures_that_find_no_folder_end_the_run_in_one_line(string command, string what)
    {
        File.WriteAllText(PathOf("file"), "");
        // The parent of the wanted folder is a file, so the folder cannot be made.
        using var run = new RunningProgram(command, what, "--headless", "--data", data, "--shots", PathOf("file", "shots"));
        Assert.Equal(CommandLine.Failed, run.ExitCode);
        Assert.StartsWith("realm: ", Assert.Single(run.Console.Trim().Split('\n')));
    }

    [Fact]
    public void A_damaged_package_is_named_on_the_screen()
    {
        // An update counts before the install, which all tests share.
        string key = PackageFiles.Key("UI/Main/MainView"), path = Path.Combine(new Engine.Resources.Folders(data, data).Packages.Updates!, key);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Only the copy among the updates loses its last ten bytes; the install is just read.
        File.WriteAllBytes(path, File.ReadAllBytes(Path.Combine(PackageFiles.FindInstall(), key))[..^10]);
        using var game = Play("--dev");
        game.Says($"The player is told: The installation is damaged. This file cannot be read: {key}");
    }
}
