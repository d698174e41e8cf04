using Realm.Desktop;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scene;
using Realm.Game.App;
using Realm.Game.Common.Consts;
using Realm.Game.Common.Vo;
using Realm.Game.Hud;
using Realm.Game.Login;
using Realm.Game.Modules.Wardrobe;
using Realm.Game.Net;
using Realm.Game.Scene.Entry;
using Realm.Practice;
using Realm.Practice.Net;
using Realm.Practice.World;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The crowd frame of the real game: 100 players and 50 monsters that move and fight, with names and bars, under the main screen.</summary>
public static class Town
{
    const int Players = 100, Monsters = 50, Traps = 30, Middle = 110, MostDrawCalls = 300;
    const uint Outfit = 1001, Title = 3, Wood = 10003, FirstMonster = 900_001, FirstTrap = 800_001;
    const ulong FirstPlayer = 90_000_001, Strength = 1_000_000;

    internal static PracticeWorld world = null!;
    /// <summary>The job of the hero that <see cref="Enter"/> makes.</summary>
    internal static int Job { get; set; } = 1;
    static int stirred;
    /// <summary>The hero strikes too, so that its passive skills have something to answer.</summary>
    static bool fights;

    sealed class Link(PracticeWorld world) : INetLink
    {
        readonly MemoryWire wire = new(world);
        public LinkState State => wire.IsOpen ? LinkState.Open : LinkState.Closed;
        public string? Failure => null;
        public int Available => wire.Available;
        public int Read(Span<byte> target) => wire.Read(target);
        public void Close() => wire.Close();

        /// <summary>The world answers at once. In the game it does so on a thread of its own, which no frame waits for.</summary>
        public void Write(ReadOnlySpan<byte> frame)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            wire.Write(frame);
            ofWorld += GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>Bytes that the world has allocated within the client's frames.</summary>
    static long ofWorld;

    /// <summary>Median milliseconds and bytes allocated of one frame. The server's share is left out, reading what it says is not.</summary>
    [Bench("town", "crowd frame of the real game, names and bars", Milliseconds = 2, Kilobytes = 8)]
    public static (double Milliseconds, long Bytes) Measure(int frames = 300)
    {
        Enter();
        WarmUp();
        return Time(frames);
    }

    /// <summary>The same among 30 traps: things to gather, a wisp, gold and the three hazards. The hero has six passive skills.</summary>
    [Bench("traps", "crowd frame of the real game with 30 traps and six passive skills", Milliseconds = 2.5, Kilobytes = 8)]
    public static (double Milliseconds, long Bytes) AmongTraps(int frames = 300)
    {
        uint[] kinds = [7101, 7102, 7103, 7104, 7111, 7112, 7113];
        Enter();
        WarmUp();
        List<PMapElem> traps = [.. Enumerable.Range(0, Traps).Select(i => new PMapElem
        {
            id = FirstTrap + (uint)i, elemId = kinds[i % kinds.Length], x = (ushort)(Middle - 30 + 2 * i), y = 3, tag = "",
        })];
        world.Sends(Reply_4.write_4_26(traps));
        List<uint> known = [.. MeVo.instance.refineSkills];
        world.Sends(Reply_13.write_13_21([.. known, 11101, 11201, 11301, 11401, 11501, 11601]));
        var result = Fight(frames);
        if (AppMap.Instance.trapList.Count < Traps) throw new InvalidOperationException("The traps have gone.");
        world.Sends(Reply_13.write_13_21(known));
        world.Sends(Reply_4.write_4_27(traps.ConvertAll(trap => trap.id)));
        return result;
    }

    [Bench("riders", "crowd frame of the real game, every player mounted and winged", Milliseconds = 3, Kilobytes = 8)]
    public static (double Milliseconds, long Bytes) AmongRiders(int frames = 300)
    {
        Enter();
        WarmUp(riding: true);
        var result = Time(frames);
        Saddle(on: false);
        return result;
    }

    /// <summary>The same around a hero in whom everything has grown.</summary>
    [Bench("grown", "the same around a hero with every feature grown", Milliseconds = 3, Kilobytes = 8)]
    public static (double Milliseconds, long Bytes) AroundVeteran(int frames = 300)
    {
        Enter();
        WarmUp(riding: true);
        Grow();
        return Fight(frames);
    }

    /// <summary>The hero strikes for a while before it counts. It must not fall: it would wake far from the crowd.</summary>
    static (double Milliseconds, long Bytes) Fight(int frames)
    {
        const int Rounds = 4;
        fights = true;
        (double Milliseconds, long Bytes) last = default;
        for (int round = 0; round < Rounds; round++)
        {
            world.Console.Run("hp 5000");
            last = Time(frames);
        }
        fights = false;
        if (MeVo.instance.CurHp == 0) throw new InvalidOperationException("The hero has fallen.");
        return last;
    }

    /// <summary>Five pets, a mount, wings, an outfit and a title are seen; the rest brings skills and strength.</summary>
    static void Grow()
    {
        FightingPets.LineUp();
        foreach (string order in (string[])
            ["level 75", "jobchange 1", "vip 12", "strengthen 0 20", "refine 0 5", "mount 20", "wings 3", $"title {Title}", "blood 10", "artifact 100 5", "artifact 200 5",
                "souls 5", "guardian 1000", "elfpower 100000", $"look {Outfit}"])
            if (!world.Console.TryRun(order, out string answer)) throw new InvalidOperationException(answer);
        for (int frame = 0; frame < 300; frame++) Pass();
        ClosetControl.Instance.SaveSuit(1, head: 0, Outfit, weapon: 0, glasses: 0, mouth: 0, bubble: 0, hair: 0);
        // The offer to wear it would wait for the end of the fight.
        TitlePutOnView.Instance.CloseView();
        RoleMode.Instance.PutOnTitle(Title);
        MountMode.Instance.MountRide(false);
        for (int i = 0; i < 300; i++)
        {
            Serve();
            Platform.Frame();
        }
    }

    static void Saddle(bool on)
    {
        const byte wingKey = 14, mountKey = 17;
        ulong[] mounts = [1, 2, 3, 11, 12, 13, 14, 1001], wings = [1, 3, 2001, 3001, 5001, 7001, 10001];
        for (int i = 0; i < Players; i++)
            world.Sends(Reply_4.write_4_10(FirstPlayer + (ulong)i,
            [
                new() { key = wingKey, value = [on ? wings[i % wings.Length] : 0] },
                new() { key = mountKey, value = [on ? mounts[i % mounts.Length] : 0, 4500] },
            ]));
    }

    internal static (double Milliseconds, long Bytes) Time(int frames, bool stirs = true, Action? between = null)
    {
        GC.Collect();
        var times = new double[frames];
        long bytes = 0;
        for (int i = 0; i < frames; i++)
        {
            if (stirs) Serve();
            else Pass(serverOnly: true);
            if (fights) AppMap.Instance.me!.AddCommonAttack();
            between?.Invoke();
            long before = GC.GetAllocatedBytesForCurrentThread() - ofWorld;
            double start = Windows.WorkOfThread();
            Platform.Frame();
            times[i] = Windows.WorkOfThread() - start;
            bytes += GC.GetAllocatedBytesForCurrentThread() - ofWorld - before;
        }
        if (stirs) RequireCrowd();
        Array.Sort(times);
        return (times[frames / 2], bytes / frames);
    }

    /// <summary>An empty screen is drawn fast.</summary>
    static void RequireCrowd()
    {
        if (AppMap.Instance.playerList.Count <= Players || AppMap.Instance.monsterList.Count < Monsters) throw new InvalidOperationException("The crowd has gone.");
    }

    /// <summary>The most calls that drawing one of the frames of a second takes in a real window.</summary>
    /// <param name="words">May name the file for a picture of the last one.</param>
    [Bench("draws", "draw calls of the crowd frame, mounted and winged; a file after the name gets its picture", OnlyByName = true)]
    static bool DrawCalls(string[] words)
    {
        using var host = new DesktopHost(new WindowSettings { FixedSize = (1440, 810) });
        Enter(host);
        WarmUp(riding: true);
        Grow();
        int most = 0;
        for (int i = 0; i < 30; i++)
        {
            Serve();
            host.Step();
            most = Math.Max(most, host.Statistics.DrawCalls);
        }
        RequireCrowd();
        if (words is [var shot]) File.WriteAllBytes(shot, PngFile.Write(Platform.Renderer.Capture()!));
        Platform.Stop();
        Console.WriteLine($"drawing the crowd frame of the real game: {most} calls, budget {MostDrawCalls}");
        return most <= MostDrawCalls;
    }

    internal static void WarmUp(bool riding = false)
    {
        Gather();
        if (riding) Saddle(on: true);
        for (int i = 0; i < 900; i++)
        {
            Serve();
            Platform.Frame();
        }
    }

    internal static void Serve()
    {
        Stir(stirred++);
        world.Advance(Platform.Clocks.Delta);
    }

    /// <summary>Gives the world an order, and lets the game come to rest.</summary>
    internal static void Order(string order)
    {
        world.Console.Run(order);
        for (int frame = 0; frame < 300; frame++) Pass();
    }

    /// <summary>One frame of the world, and unless that is all, one of the game.</summary>
    internal static void Pass(bool serverOnly = false)
    {
        world.Advance(Platform.Clocks.Delta);
        if (!serverOnly) Platform.Frame();
    }

    static bool entered;

    internal static void Enter(DesktopHost? host = null)
    {
        if (entered) return;
        entered = true;
        string data = Directory.CreateTempSubdirectory("realm-bench").FullName;
        var files = new PackageFiles(PackageFiles.FindInstall());
        byte[] Bytes(string address) => files.Open(address).Load<FileData>().Bytes;
        world = new PracticeWorld(DateTimeOffset.UnixEpoch.AddYears(50), rules: WorldRules.Read(Bytes("Xml/BinData"), Bytes("Xml/MapData")));
        NetFactory.OpenLink = (_, _) => new Link(world);
        WebRequest.Stand = _ => (200, "{}"u8.ToArray());
        Platform.Start(host?.Window, host?.Renderer, host?.Speaker, host?.Devices, new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        Platform.Random = new Random(1);
        AppStart.debug = 0;
        new SceneObject("driver").Add<AppStart>();
        Until(() => AppNet.main.GetIsLogin(), "the login");
        // In the game this is done by the time the player has signed in.
        Windows.WaitAtTheLogin();
        (LoginMode.Instance.userName, LoginMode.Instance.serverId) = ("bench", 1);
        AppNet.gameNet.connect("practice", 1);
        Until(() => LoginMode.Instance.isServerUserName, "the roles");
        Main.hasSelectRole = true;
        LoginMode.Instance.createRole(Job, 1, 0, 0, 0, 0, 0, "Bench");
        Until(() => !MapMode.Instance.IsFirstInToScene && !MapMode.Instance.IsChangingScene, "the first map");
    }

    internal static void Until(Func<bool> holds, string what)
    {
        for (int frame = 0; !holds(); frame++)
        {
            if (frame > 6000) throw new TimeoutException($"The game does not come to {what}.");
            world.Advance(Platform.Clocks.Delta);
            Platform.Frame();
        }
    }

    static ushort Column(int i) => (ushort)(Middle - 30 + i * 7 % 60);
    static ushort Row(int i) => (ushort)(4 + i % 11);
    static ushort Hundredths(int tile) => (ushort)(tile * 20 + 10);

    /// <summary>All of them within the screen, on a map where the server moves everybody.</summary>
    static void Gather()
    {
        world.Console.Run("level 40");
        world.Console.Run($"go {Wood} {Middle} 9");
        Until(() => MeVo.instance.mapId == Wood && !MapMode.Instance.IsChangingScene && MainView.Instance.IsOpened, "the wood");
        uint[] kinds = [11001, 11004, 11005, 11011, 11012];
        world.Sends(Reply_4.write_4_4([.. Enumerable.Range(0, Players).Select(i => new PMapRole
        {
            id = FirstPlayer + (ulong)i, name = $"Walker {i}", job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1), level = 20, x = Column(i), y = Row(i), hp = 800, hpFull = 1000,
            weapon = (uint)(101_100_101 + i % 3 * 100_000), hair = (uint)(40_101 + i % 7 * 100 + i % 8), wing = (uint)(i % 5),
            battleInfo = [new() { key = (uint)PropertyConst.speed, val = 3650 }],
        })]));
        world.Sends(Reply_4.write_4_7([.. Enumerable.Range(0, Monsters).Select(i => new PMapMon
        {
            id = FirstMonster + (uint)i, monid = kinds[i % kinds.Length], lvl = 12, x = Column(i * 2), y = Row(i), hp = Strength, hpFull = Strength, speed = 1500,
        })]));
        Until(() => AppMap.Instance.playerList.Count(player => player.body.Alive()) > Players && AppMap.Instance.monsterList.Count(monster => monster.body.Alive()) >= Monsters, "the crowd");
    }

    /// <summary>What the server says before a frame: each second everybody walks or strikes, and monsters lose HP.</summary>
    static void Stir(int frame)
    {
        int second = frame / 30;
        for (int i = frame % 30; i < Players; i += 30)
        {
            ulong id = FirstPlayer + (ulong)i;
            if (AppMap.Instance.GetRoleDisplay(id) is not { Position: var at }) continue;
            var (x, y) = ((ushort)(at.X * 100), (ushort)(at.Y * 100));
            world.Sends((second + i) % 2 == 0
                ? Reply_4.write_4_18(id, [new() { x = x, y = y }, new() { x = Hundredths(Column(i) + second % 4 * 3), y = y }], DisplayType.ROLE)
                : Reply_13.write_13_11(id, 2, 0, (uint)((i % 3 + 1) * 10_000 + (second % 8 < 2 ? 301 : 1)), x, y, 2, (ushort)(x + 200), y));
        }
        for (int i = frame % 30; i < Monsters; i += 30)
        {
            uint id = FirstMonster + (uint)i;
            var (x, y) = ((ushort)(Column(i * 2) + second % 4), Row(i));
            world.Sends((second + i) % 2 == 0 ? Reply_4.write_4_9(id, x, y, 1500) : Reply_13.write_13_9(id, 50001, x, y, (ushort)(x + 4), y));
            world.Sends(Reply_4.write_4_11(id, [new() { key = 2, value = [Strength - (ulong)frame * 100] }]));
        }
    }
}
