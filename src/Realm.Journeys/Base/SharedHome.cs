using System.Net.Sockets;
using Realm.Game.Common.Consts;
using Realm.Game.Resources.Update;

namespace Realm.Journeys;

/// <summary>The world of a <see cref="Conductor"/>, as one of its games reaches it: through real ports, and frame by frame.</summary>
public sealed class SharedHome : IHome
{
    readonly TcpClient line;
    readonly BinaryReader reader;
    readonly BinaryWriter writer;
    readonly int gamePort, webPort;

    public SharedHome(int port)
    {
        line = new("127.0.0.1", port) { NoDelay = true };
        var stream = new BufferedStream(line.GetStream());
        (reader, writer) = (new(stream), new(stream));
        (gamePort, webPort) = (reader.ReadInt32(), reader.ReadInt32());
        Now = NextTurn();
    }

    /// <summary>Names the world to a game that has just forgotten everything.</summary>
    public SharedHome Show()
    {
        (AppNet.ip, AppNet.port) = ("127.0.0.1", gamePort);
        string web = $"http://127.0.0.1:{webPort}";
        GameConst.AUTH_HTTP_BASE = GameConst.STATIS_HTTP_BASE = GameConst.PUSH_BASE_URL = web;
        ClientUpdate2.ServiceAddress = ClientUpdate2.FileServer = web;
        return this;
    }

    public DateTimeOffset Now { get; private set; }

    public T Ask<T>(Func<PracticeWorld, T> question) =>
        throw new NotSupportedException("The world of two games is in another program: give it an order.");

    /// <summary>Ends this game's frame, and waits until the others have ended theirs.</summary>
    public DateTimeOffset Pass(double seconds)
    {
        writer.Write(Conductor.Done);
        writer.Flush();
        return Now = NextTurn();
    }

    DateTimeOffset NextTurn()
    {
        string word, reason;
        long now;
        try { (word, reason, now) = (reader.ReadString(), reader.ReadString(), reader.ReadInt64()); }
        catch (EndOfStreamException end) { throw new IOException("The other game could not begin.", end); }
        return word == Conductor.Turn ? new(now, TimeSpan.Zero) : throw new JourneyException($"the other game stopped: {reason}");
    }

    public (bool Understood, string Answer) Order(string order)
    {
        writer.Write(Conductor.Order);
        writer.Write(MeVo.instance.Name ?? "");
        writer.Write(order);
        writer.Flush();
        return (reader.ReadBoolean(), reader.ReadString());
    }

    /// <param name="arrives">This game has just come to this point; later it only asks.</param>
    /// <returns>Whether all others have come there, too.</returns>
    public bool Meet(string point, bool arrives)
    {
        writer.Write(Conductor.Meet);
        writer.Write(point);
        writer.Write(arrives);
        writer.Flush();
        return reader.ReadBoolean();
    }

    /// <summary>Tells the others why this one goes no further.</summary>
    public void Stop(string reason)
    {
        try
        {
            writer.Write(Conductor.Stop);
            writer.Write(reason);
            writer.Write(Conductor.Done);
            writer.Flush();
        }
        catch (IOException)
        {
            // They have ended already.
        }
    }

    public void Dispose() => line.Dispose();
}
