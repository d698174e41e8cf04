namespace Realm.Game.Net;

/// <summary>Receives the state of the connection: <see cref="NetParams.LINK_OK"/> and its like.</summary>
public delegate void NetStatusCallback(string status);

/// <summary>The connection to the game server.</summary>
public interface ISocket
{
    string ip { get; set; }
    int port { get; set; }

    /// <summary>Starts to connect; the outcome arrives as a status.</summary>
    void connect(string ip, int port);
    void retryConnect();

    /// <summary>Frames a request and sends it.</summary>
    void send(ByteStream msdata);
    void setTryableNum(int num);
    int getTryableNum();
    void statusListener(NetStatusCallback listener);
    void msgListenner(NetMsgCallback listener);
    bool connected();

    /// <summary>Ends the connection and reports it as lost.</summary>
    void close();

    /// <summary>Ends the connection without a word to anybody.</summary>
    void QueueClose();

    /// <summary>Hands on what has arrived; called once a frame.</summary>
    void Update();

    /// <summary>Game time of the last message, or of the last reset.</summary>
    float GetLastReceiveDataTime();
    void ResetLastReceiveDataTime();
    string GetNetStatus();
}
