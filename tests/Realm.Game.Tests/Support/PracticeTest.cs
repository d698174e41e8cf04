using System.Text.RegularExpressions;
using Realm.Engine.Packages;
using Realm.Practice;
using Realm.Practice.Saving;
using Realm.Practice.World;

namespace Realm.Game.Tests.Support;

/// <summary>The practice world without the game: clients that only send and read, and a clock that moves by hand.</summary>
public abstract class PracticeTest
{
    protected const uint Town = 10001, Field = 10002, Wood = 10003, Cave = 20004;

    protected static WorldRules Rules { get; } = Read();

    protected PracticeTest()
    {
        Store = SaveFile == null ? new() : new(SaveFile);
        World = Start();
    }

    protected PracticeStore Store { get; private set; }
    protected PracticeWorld World { get; private set; }

    /// <summary>Features of the test's own, made anew for each world.</summary>
    protected virtual IEnumerable<PracticeFeature> MoreFeatures() => [];

    /// <summary>Where the world saves; in memory, unless a test wants to look at it.</summary>
    protected virtual ISaveFile? SaveFile => null;

    static WorldRules Read()
    {
        var files = new PackageFiles(PackageFiles.FindInstall());
        byte[] Bytes(string address) => files.Open(address).Load<FileData>().Bytes;
        return WorldRules.Read(Bytes("Xml/BinData"), Bytes("Xml/MapData"));
    }

    PracticeWorld Start(int year = 2025, double seconds = 0) =>
        new(new DateTimeOffset(year, 3, 1, 12, 0, 0, TimeSpan.Zero).AddSeconds(seconds), Store, MoreFeatures(), rules: Rules) { Chance = new Random(1) };

    /// <summary>The world is struck down without warning, and another starts from what it had saved.</summary>
    /// <param name="year">Another one means that the machine's date is wrong.</param>
    /// <param name="seconds">By how much its clock is ahead of noon.</param>
    protected void Restart(int year = 2025, double seconds = 0)
    {
        Store = SaveFile == null ? Store.Copy() : new(SaveFile);
        World = Start(year, seconds);
    }

    /// <summary>Enters with the character of this name, on an account of its own; it is made if there is none.</summary>
    protected Player Enter(string name)
    {
        var client = new PracticeClient(World);
        client.Send(Module_1.write_1_1(name, "", 0, "", "", 0, [], 0));
        client.Send(World.Heroes.Find(name) is { } known ? Module_1.write_1_2(known.Id)
            : Module_1.write_1_3(name, 1, 1, 0, 0, 0, 0, 0, 1, ""));
        return new(client, World.Heroes.Find(name)!, client.Received());
    }

    /// <summary>The same at a level and a place of one's choice, and in the guild that takes everybody.</summary>
    protected Player Come(string name, ushort level, bool joins = false, uint map = Town)
    {
        var player = Enter(name);
        player.Hero.Character.Level = level;
        player.Hero.Remeasure();
        if (joins) player.Ask(Module_31.write_31_44([]));
        player.GoTo(map);
        return player;
    }

    /// <summary>Seconds after which anybody may have won a duel.</summary>
    protected const int LongDuel = 30;

    /// <summary>Second by second, so that everything happens in its turn.</summary>
    protected void Wait(int seconds)
    {
        for (int second = 0; second < seconds; second++) World.Advance(1);
    }

    protected static string Answer(Player player, ByteStream request, string reply) => player.Ask(request).First(line => line.StartsWith($"reply {reply} "));
    protected static int Code(string line) => int.Parse(Regex.Match(line, @"\bcode:(\d+)").Groups[1].Value);
    /// <summary>Whether a map lets somebody in, or the refusal.</summary>
    protected static int Admission(Player player, uint map) => Code(Answer(player, Module_4.write_4_1(map, 0, 0, 0), "4/1"));

    /// <param name="Welcome">What it was sent on entering.</param>
    protected sealed record Player(PracticeClient Client, Hero Hero, List<string> Welcome)
    {
        /// <summary>Without the progress of achievements, which follows nearly everything that a hero does.</summary>
        public List<string> Received() =>
            Client.Received().FindAll(line => !line.StartsWith("reply 3/71 ")
                && !line.StartsWith("reply 37/3 ") && !line.StartsWith("reply 150/3 "));

        /// <summary>Sends a request and returns all that came of it.</summary>
        public List<string> Ask(ByteStream request)
        {
            Received();
            Client.Send(request);
            return Received();
        }

        /// <summary>Goes to a map as the game does and returns what fills it.</summary>
        public List<string> GoTo(uint map)
        {
            Assert.StartsWith("reply 4/1 MapSwitch code:0", Ask(Module_4.write_4_1(map, 0, 0, 0))[0]);
            Assert.StartsWith($"reply 4/2 MapSight mapId:{map} ", Ask(Module_4.write_4_2())[0]);
            return Ask(Module_4.write_4_3());
        }
    }
}
