using Realm.Practice;

namespace Realm.Game.Tests.Support;

/// <summary>What a test says as the server, and what it has heard.</summary>
public sealed class GameServer(PracticeWorld world)
{
    public PracticeWorld World { get; } = world;

    /// <summary>From now on a request of this reply's code is answered with it.</summary>
    public void Answers(ByteStream reply) => World.Answers(reply);

    /// <summary>Says something by itself and lets the game hear it.</summary>
    public void Sends(ByteStream reply)
    {
        World.Sends(reply);
        Platform.Frame();
        Platform.Frame();
    }

    /// <summary>The bytes of the last request that was no heartbeat: "FA 02 00 00 00 01".</summary>
    public string LastRequest => World.LastRequest;

    /// <summary>Everything that was said since the last time, as the traffic log prints it.</summary>
    public List<string> Heard()
    {
        var lines = heard;
        heard = [];
        return lines;
    }

    List<string> heard = [];
    internal void Hear(string line) => heard.Add(line);
}
