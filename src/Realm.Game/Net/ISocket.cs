namespace Realm.Game.Net;

/// <summary>The connection to the game server.</summary>
public interface ISocket
{
    /// <summary>Frames a request and sends it.</summary>
    void send(ByteStream msdata);
}
