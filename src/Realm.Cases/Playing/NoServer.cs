namespace Realm.Cases.Playing;

/// <summary>A connection that stands and never answers: in a case, only the file speaks for the server.</summary>
sealed class NoServer : ISocket
{
    public string ip { get; set; } = "";
    public int port { get; set; }
    public bool connected() => true;
    public string GetNetStatus() => NetParams.LINK_OK;
    public int getTryableNum() => 0;
    public float GetLastReceiveDataTime() => (float)Platform.Clocks.Game;
    public void send(ByteStream msdata) { }
    public void connect(string ip, int port) { }
    public void retryConnect() { }
    public void setTryableNum(int num) { }
    public void statusListener(NetStatusCallback listener) { }
    public void msgListenner(NetMsgCallback listener) { }
    public void close() { }
    public void QueueClose() { }
    public void Update() { }
    public void ResetLastReceiveDataTime() { }
}
