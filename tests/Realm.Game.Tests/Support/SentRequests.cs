/*
 * Collects outgoing requests as hex text for tests to compare. It reports a working link and drops
 * the listeners it is given, so nothing ever comes back.
 */
namespace Realm.Game.Tests.Support;

/// <summary>A socket that only writes down what is sent, but for the pets that every hero's record asks for.</summary>
sealed class SentRequests : ISocket
{
    /// <summary>
    /// The whole message is compared, so a request that differs in a single byte is still recorded.
    /// </summary>
    static readonly string pets = Convert.ToHexString(Module_21.write_21_1().AsSpan());

    public List<string> Sent { get; } = [];

    public string ip { get; set; } = "";
    public int port { get; set; }
    public void send(ByteStream msdata)
    {
        // Upper-case digits without gaps: the bytes FA 02 become "FA02".
        string request = Convert.ToHexString(msdata.AsSpan());
        if (request != pets) Sent.Add(request);
    }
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
