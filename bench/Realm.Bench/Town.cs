using System.Diagnostics;
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scene;
using Realm.Game.App;
using Realm.Game.Common.Consts;
using Realm.Game.Common.Vo;
using Realm.Game.Login;
using Realm.Game.Net;
using Realm.Game.Scene.Control;
using Realm.Game.Scene.Display;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Practice;
using Realm.Practice.Net;
using Realm.Practice.World;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The crowd frame of the real game: a field with 100 players on their ways and 50 monsters, with names and bars.</summary>
public static class Town
{
    const int Players = 100, Monsters = 50;

    sealed class Link(PracticeWorld world) : INetLink
    {
        readonly MemoryWire wire = new(world);
        public LinkState State => wire.IsOpen ? LinkState.Open : LinkState.Closed;
        public string? Failure => null;
        public int Available => wire.Available;
        public int Read(Span<byte> target) => wire.Read(target);
        public void Write(ReadOnlySpan<byte> frame) => wire.Write(frame);
        public void Close() => wire.Close();
    }

    /// <summary>Median milliseconds and bytes allocated of one frame.</summary>
    public static (double Milliseconds, long Bytes) Measure(int frames = 300)
    {
        Enter();
        Crowd();
        for (int i = 0; i < 600; i++) Step(i);
        GC.Collect();
        var times = new double[frames];
        long bytes = 0;
        for (int i = 0; i < frames; i++)
        {
            Walk(i);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            Platform.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(times);
        return (times[frames / 2], bytes / frames);
    }

    static void Step(int frame)
    {
        Walk(frame);
        Platform.Frame();
    }

    static bool entered;

    internal static void Enter()
    {
        if (entered) return;
        entered = true;
        string data = Directory.CreateTempSubdirectory("realm-bench").FullName;
        var files = new PackageFiles(PackageFiles.FindInstall());
        byte[] Bytes(string address) => files.Open(address).Load<FileData>().Bytes;
        var world = new PracticeWorld(DateTimeOffset.UnixEpoch.AddYears(50), rules: WorldRules.Read(Bytes("Xml/BinData"), Bytes("Xml/MapData")));
        NetFactory.OpenLink = (_, _) => new Link(world);
        WebRequest.Stand = (_, _) => (200, "{}"u8.ToArray());
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        Platform.Random = new Random(1);
        Platform.Steps.Input += () => world.Advance(Platform.Clocks.Delta);
        AppStart.debug = 0;
        new SceneObject("driver").Add<AppStart>();
        Until(() => AppNet.main.GetIsLogin(), "the login");
        (LoginMode.Instance.userName, LoginMode.Instance.serverId) = ("bench", 1);
        AppNet.gameNet.connect("practice", 1);
        Until(() => LoginMode.Instance.isServerUserName, "the roles");
        Main.hasSelectRole = true;
        LoginMode.Instance.createRole(1, 1, 0, 0, 0, 0, 0, "Bench");
        Until(() => !MapMode.Instance.IsFirstInToScene && !MapMode.Instance.IsChangingScene, "the first map");
    }

    static void Until(Func<bool> holds, string what)
    {
        for (int frame = 0; !holds(); frame++)
        {
            if (frame > 6000) throw new TimeoutException($"The game does not come to {what}.");
            Platform.Frame();
        }
    }

    static Vector2 Place(int i) => new(MeVo.instance.X - 6 + i % 60 * 0.2f, MeVo.instance.Y + i / 60 * 0.2f);

    static void Crowd()
    {
        for (int i = 0; i < Players; i++)
        {
            var vo = new PlayerVo { Id = 90_000_001 + (ulong)i, Name = $"Walker {i}", job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1), X = Place(i).X, Y = Place(i).Y, Speed = 2000, Hp = 100, CurHp = 80 };
            vo.WeaponId = 0;
            DisplayCreater.CreatePlayer(vo, true, PlayerMgr.instance.LoadPlayerModelBack);
        }
        uint[] kinds = [11001, 11002, 11004, 11005, 11011];
        for (int i = 0; i < Monsters; i++)
        {
            var vo = new MonsterVo { Id = 900_001 + (ulong)i, monsterId = kinds[i % kinds.Length], X = Place(i * 2).X, Y = Place(i * 2).Y, Speed = 1500, Hp = 100, CurHp = 60, NoAi = true };
            DisplayCreater.CreateMonster(vo, true, MonsterMgr.Instance.LoadMonsterCallBack);
        }
        Until(() => AppMap.Instance.playerList.Count(player => player.body.Alive()) > Players && AppMap.Instance.monsterList.Count(monster => monster.body.Alive()) >= Monsters, "the crowd");
    }

    /// <summary>A few of them get a new way each frame, as from the server.</summary>
    static void Walk(int frame)
    {
        var players = AppMap.Instance.playerList;
        for (int i = frame % 30; i < players.Count; i += 30)
        {
            if (players[i] is MeDisplay) continue;
            var at = players[i].Position;
            float to = Math.Clamp(at.X + (frame / 30 % 2 == 0 ? 2 : -2), 1, 40);
            players[i].SynPath([Point(at.X, at.Y), Point(to, at.Y)]);
        }
        foreach (var monster in AppMap.Instance.monsterList)
            if (monster.ID % 10 == (ulong)(frame % 10)) monster.ShowInfo();

        static PPath Point(float x, float y) => new() { x = (ushort)(x * 100), y = (ushort)(y * 100) };
    }
}
