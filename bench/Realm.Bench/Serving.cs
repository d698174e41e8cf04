/*
 * Starts the practice world as a separate process and talks to it over sockets, to measure how it
 * bears a crowd and how long saving delays an answer. World owns the process and its folder;
 * Client sends from the thread of the bench while a reading task hears the replies. The two sides
 * of a Client meet in awaited: Ask sets it to the code of a request, and Hear clears it once a
 * reply with that code has been timed. Enter must come first, since it logs in and creates the
 * hero whose Id later requests carry.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Net.Sockets;
using System.Text.RegularExpressions;
using Realm.Core;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The practice world as a program of its own, saved on the disk, with plain clients on the line.</summary>
static class Serving
{
    const uint Wood = 10003, Gold = 900003;

    /// <summary>The real program; it has one processor to itself where the system lets us say so.</summary>
    sealed class World : IDisposable
    {
        readonly DirectoryInfo data = Directory.CreateTempSubdirectory("realm-bench");
        readonly Process process;

        public World()
        {
            // A program begins on the processors of whoever starts it.
            nint all = Processors;
            // Keeps only the lowest bit: 1100 becomes 0100. The new process inherits this one
            // processor, and the full set is put back as soon as it has started.
            Processors = all & -all;
            process = Process.Start(new ProcessStartInfo("dotnet", [Start.Program, "serve", "--data", data.FullName])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,
            })!;
            Processors = all;
            // Blocks until the world prints its first line, which names the port; null means that
            // it ended without a word.
            string line = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The world does not start.");
            Port = int.Parse(Regex.Match(line, @"answers at 127\.0\.0\.1:(\d+)").Groups[1].Value);
            // Goes on emptying the pipe; once full, it would block the world at its next line.
            _ = process.StandardOutput.ReadToEndAsync();
        }

        /// <summary>The processors of this program, a bit for each; 0 where the system lets nobody choose.</summary>
        static nint Processors
        {
            get => OperatingSystem.IsLinux() || OperatingSystem.IsWindows() ? Process.GetCurrentProcess().ProcessorAffinity : 0;
            set
            {
                if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = value;
            }
        }

        public int Port { get; }

        public TimeSpan Worked
        {
            get
            {
                // A Process remembers what it has read; without this the second reading could
                // repeat the first.
                process.Refresh();
                return process.TotalProcessorTime;
            }
        }

        public void Order(string line) => process.StandardInput.WriteLine(line);

        public void Dispose()
        {
            process.Kill();
            // The folder can go only after the process has ended and let go of its files.
            process.WaitForExit();
            process.Dispose();
            data.Delete(recursive: true);
        }
    }

    /// <summary>Sends what it is told and reads only how soon a reply comes.</summary>
    sealed class Client : IDisposable
    {
        readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        readonly List<double> waits = [];
        readonly byte[] buffer = new byte[128 * 1024];
        /// <summary>
        /// The code of the reply being timed, or 0 for none. It is volatile because the reading
        /// task clears it while another thread waits for that.
        /// </summary>
        volatile uint awaited;
        long asked, spoken;
        int sequence = 99;

        public Client(int port)
        {
            socket.Connect("127.0.0.1", port);
            _ = Read();
        }

        public ulong Id { get; private set; }
        public long Frames { get; private set; }
        public uint Map { get; private set; }
        public uint Monster { get; private set; }
        public List<double> Waits => waits;

        /// <summary>Milliseconds until a reply has come.</summary>
        public double Wait(ByteStream request)
        {
            // The reply adds its time at this index. That holds only if nothing was awaited
            // before; otherwise the time of the earlier request would be returned.
            int before = waits.Count;
            Ask(request);
            if (!SpinWait.SpinUntil(() => awaited == 0, 60_000)) throw new TimeoutException($"No answer to {MessageText.Print(ShapeKind.Request, request.AsSpan())}");
            return waits[before];
        }

        /// <summary>Notes how long the reply takes; nothing while another one is still awaited.</summary>
        public void Ask(ByteStream request)
        {
            if (awaited == 0)
            {
                // Both are set before the request leaves, so that even the quickest reply finds
                // them ready.
                asked = Stopwatch.GetTimestamp();
                awaited = Code(request.AsSpan());
            }
            Send(request);
        }

        public void Send(ByteStream request)
        {
            socket.Send(Protocol.Frames.Request(request, sequence = Protocol.Frames.NextSequence(sequence), 0));
            spoken = Stopwatch.GetTimestamp();
        }

        /// <summary>Like a game whose player waits: after a long silence the world would take it for gone.</summary>
        public void Beat()
        {
            // Each Send renews spoken, so a client that is busy anyway adds no heartbeat.
            if (Stopwatch.GetElapsedTime(spoken) > Heartbeat) Send(Module_1.write_1_0());
        }

        /// <summary>
        /// The first two bytes, high one first: 4 and 2 give 1026.
        /// </summary>
        static uint Code(ReadOnlySpan<byte> message) => (uint)(message[0] << 8 | message[1]);

        async Task Read()
        {
            try
            {
                // New bytes go behind those held back from an unfinished frame. A frame has at
                // most 2 + 65,535 bytes, so the buffer always has room left. A count of 0 means
                // that the other side has closed.
                for (int held = 0, count; (count = await socket.ReceiveAsync(buffer.AsMemory(held))) > 0;) held = Take(held + count);
            }
            catch (Exception end) when (end is SocketException or ObjectDisposedException) { }
        }

        /// <returns>How many bytes of an unfinished frame are left.</returns>
        int Take(int held)
        {
            int at = 0;
            // Each frame is a length of two bytes and then the message. With 10 bytes held and a
            // first length of 3, the frame takes 5; if the next length is 4, it needs 6, so 5
            // bytes stay for the next call.
            for (int length; held - at >= 2 && held - at >= 2 + (length = buffer[at] << 8 | buffer[at + 1]); at += 2 + length) Hear(buffer.AsSpan(at + 2, length));
            buffer.AsSpan(at, held - at).CopyTo(buffer);
            return held - at;
        }

        void Hear(ReadOnlySpan<byte> reply)
        {
            Frames++;
            uint code = Code(reply);
            if (code == CMD.CMD_1_3) Id = ulong.Parse(Regex.Match(MessageText.Print(ShapeKind.Reply, reply), @" id:(\d+)").Groups[1].Value);
            if (code == CMD.CMD_4_2) Map = BinaryPrimitives.ReadUInt32BigEndian(reply[2..]);
            if (code == CMD.CMD_4_7) Monster = uint.Parse(Regex.Match(MessageText.Print(ShapeKind.Reply, reply), @"\{id:(\d+)").Groups[1].Value);
            if (code != awaited) return;
            // The time is added before awaited is cleared, because Wait reads the list as soon as
            // it sees 0.
            waits.Add(Stopwatch.GetElapsedTime(asked).TotalMilliseconds);
            awaited = 0;
        }

        public void Dispose() => socket.Dispose();
    }

    static Client Enter(World world, int number)
    {
        var client = new Client(world.Port);
        client.Wait(Module_1.write_1_1($"account{number}", "", 0, "", "", 0, [], 0));
        client.Wait(Module_1.write_1_3($"Walker {number}", (byte)(number % 3 + 1), (byte)(number % 2 + 1), 0, 0, 0, 0, 0, 1, ""));
        return client;
    }

    /// <summary>
    /// Sorts and picks by rank, rounding down: of 2,000 times, part 0.99 is the one at index 1979.
    /// An empty list throws.
    /// </summary>
    static double Part(IEnumerable<double> times, double part) => times.Order().ToArray() is var all ? all[(int)((all.Length - 1) * part)] : 0;

    // ---- a crowd

    const int Seconds = 20, Turns = 50;
    const double MostWork = 0.9, LongestWait = 100;
    static readonly TimeSpan Heartbeat = TimeSpan.FromSeconds(5);

    /// <summary>Each second everybody on one map walks or strikes, asks for the time, and says something now and then.</summary>
    [Bench("clients", "500 plain clients walk, fight and chat in a world that has one processor; another number may follow")]
    static bool Crowd(string[] words)
    {
        int count = words is [var number] ? int.Parse(number) : 500;
        using var world = new World();
        List<Client> clients = [];
        while (clients.Count < count)
        {
            clients.Add(Enter(world, clients.Count));
            // Entering takes a while with many clients, so those already in must speak now and
            // then to be kept.
            foreach (var client in clients) client.Beat();
        }
        world.Order("level 40");
        foreach (var client in clients)
        {
            foreach (var other in clients) other.Beat();
            // The order may need a moment.
            for (; client.Map != Wood; client.Wait(Module_4.write_4_2())) client.Wait(Module_4.write_4_1(Wood, 0, 0, 0));
            client.Send(Module_4.write_4_3());
        }
        // Five seconds warm the world up; their waits are thrown away, and the counters are read
        // only after them.
        Play(clients, 5);
        foreach (var client in clients) client.Waits.Clear();
        long frames = clients.Sum(client => client.Frames);
        var (worked, clock) = (world.Worked, Stopwatch.StartNew());
        Play(clients, Seconds);
        // Processor time over time on the clock: 18 seconds of work in 20 give 0.9.
        double share = (world.Worked - worked) / clock.Elapsed;
        frames = clients.Sum(client => client.Frames) - frames;
        double[] waits = [.. clients.SelectMany(client => client.Waits.ToArray())];
        double late = Part(waits, 0.99);
        Console.WriteLine($"{count} clients: the world works {share:P0} of the time, budget {MostWork:P0}; {frames / clock.Elapsed.TotalSeconds:#,0} messages a second; "
            + $"an answer takes {Part(waits, 0.5):0.0} ms, 99 of 100 take no more than {late:0.0} ms, budget {LongestWait}");
        foreach (var client in clients) client.Dispose();
        // Each client asks once a second, which makes 10,000 questions from 500 clients. More than
        // half must be timed, or a world that hardly answers could pass on a few quick replies.
        return share <= MostWork && late <= LongestWait && waits.Length > count * Seconds / 2;
    }

    static void Play(List<Client> clients, int seconds)
    {
        var clock = Stopwatch.StartNew();
        for (int turn = 0; turn < seconds * Turns; turn++)
        {
            // Spreads the clients over the 50 turns of a second: turn 3 moves clients 3, 53, 103
            // and so on. Adding i to the second makes neighbours do different things at once.
            for (int i = turn % Turns; i < clients.Count; i += Turns) Act(clients[i], i, turn / Turns + i);
            // Counts from the start of the clock, so a late turn shortens the next rests instead
            // of delaying all that follow.
            double rest = (turn + 1.0) / Turns - clock.Elapsed.TotalSeconds;
            if (rest > 0) Thread.Sleep(TimeSpan.FromSeconds(rest));
        }
    }

    static void Act(Client client, int number, int second)
    {
        static ushort Hundredths(int tile) => (ushort)(tile * 20 + 10);
        // Client 0 in second 1 goes from tile 33 to 36, which is 670 to 730, in row 4, which is
        // 90.
        var (from, to, row) = (Hundredths(30 + number % 100 + second % 4 * 3), Hundredths(33 + number % 100 + second % 4 * 3), Hundredths(4 + number % 11));
        if (second % 2 == 0) client.Send(Module_4.write_4_18([new() { x = from, y = row }, new() { x = to, y = row }], 100, client.Id));
        else
        {
            client.Send(Module_13.write_13_11(client.Id, 2, 0, (uint)((number % 3 + 1) * 10_000 + 1), from, row, 2, to, row, 0));
            client.Send(Module_13.write_13_12([new() { id = client.Monster, type = 1, hurt = 10 }]));
        }
        if (second % 20 == 0) client.Send(Module_10.write_10_1(1, "Anyone for the Broodmother?", "", 0, []));
        // If the last heartbeat is still unanswered, this one is sent but not timed.
        client.Ask(Module_1.write_1_0());
    }

    // ---- a purchase

    const double MostLater = 2;

    /// <summary>The answer to a purchase comes when it is saved; that to a heartbeat has nothing to wait for.</summary>
    [Bench("purchase", "how much later a purchase is answered because it is saved first")]
    static bool Purchase()
    {
        const int Rounds = 2000, Everyday = 6, Potion = 602;
        using var world = new World();
        using var client = Enter(world, 1);
        world.Order($"give {Gold} 1000000000");
        var (heartbeats, purchases) = (new double[Rounds], new double[Rounds]);
        // The 500 rounds below zero warm up and are not stored.
        for (int i = -Rounds / 4; i < Rounds; i++)
        {
            // The two take turns, so whatever slows the machine for a while falls on both.
            double heartbeat = client.Wait(Module_1.write_1_0()), purchase = client.Wait(Module_15.write_15_1(Everyday, Potion, 1));
            if (i >= 0) (heartbeats[i], purchases[i]) = (heartbeat, purchase);
        }
        // Compares the slow ends of the two lists, not the pairs: 3.0 ms against 1.2 ms gives 1.8,
        // which is within the budget.
        double later = Part(purchases, 0.99) - Part(heartbeats, 0.99);
        Console.WriteLine($"a heartbeat is answered after {Part(heartbeats, 0.5):0.00} ms, a purchase after {Part(purchases, 0.5):0.00}; "
            + $"99 of 100 come no more than {later:0.00} ms later, budget {MostLater}");
        return later <= MostLater;
    }
}
