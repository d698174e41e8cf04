namespace Realm.Game.Tests.Support;

/// <summary>A socket that only writes down what is sent.</summary>
sealed class SentRequests : ISocket
{
    public List<string> Sent { get; } = [];

    public string ip { get; set; } = "";
    public int port { get; set; }
    public void send(ByteStream msdata) => Sent.Add(Convert.ToHexString(msdata.AsSpan()));
    public bool connected() => true;
    public string GetNetStatus() => NetParams.LINK_OK;
    public int getTryableNum() => 0;
    public float GetLastReceiveDataTime() => 0;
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
