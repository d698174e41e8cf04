namespace Realm.Game.Net;

/// <summary>
/// The one connection to the game server. It reports each change of its state once, cuts what arrives into messages, and ends
/// itself when anything goes wrong; connecting again is for the application to decide.
/// </summary>
public sealed partial class NetSocket : ISocket
{
    const float LoginPatience = 8, TestDelay = 5;
    /// <summary>What one frame takes from the server at most; the rest waits, so that a flood cannot freeze the window.</summary>
    const int MostMessages = 1000, MostBytes = 256 * 1024;
    const int NoConnection = 2, ReceiveFailed = 3, ConnectionGone = 4, SendFailed = 6, NoData = 10, SocketFailed = 11, AlreadyReleased = 12;

    /// <summary>Why the connection was lost last; 0 while there is nothing to tell.</summary>
    public static uint netErrorCode;

    readonly Queue<string> netStatusList = new();
    readonly byte[] buffer = new byte[64 * 1024];
    FrameReader frames = new();
    INetLink? link;
    string netStatus = NetParams.LINK_FAIL;
    NetStatusCallback? statusCallback;
    NetMsgCallback? msgCallback;
    bool readyToRetry, isQueueClose;
    int tryNum = 1, tryableNum = 1;
    float _lastReceiveDataTime;

    public NetSocket() => netErrorCode = 0;

    public string ip { get; set; } = "";
    public int port { get; set; }

    public void statusListener(NetStatusCallback listener) => statusCallback = listener;
    public void msgListenner(NetMsgCallback listener) => msgCallback = listener;
    public void setTryableNum(int num) => tryableNum = num;
    public int getTryableNum() => tryableNum;
    public string GetNetStatus() => netStatus;
    public float GetLastReceiveDataTime() => _lastReceiveDataTime;
    public void ResetLastReceiveDataTime() => _lastReceiveDataTime = (float)Platform.Clocks.Game;
    public bool connected() => netStatus == NetParams.LINK_OK && link is { State: LinkState.Open };
    public void ReadyToRetry() => readyToRetry = true;

    /// <summary>A script can end the reading of a frame early with it.</summary>
    public bool CheckMaxCount() => false;

    // ---- coming and going

    public void connect(string ip, int port)
    {
        readyToRetry = isQueueClose = false;
        link?.Close();
        frames = new();
        setNetStatus(NetParams.LINKING, true);
        (this.ip, this.port) = (ip, port);
        try
        {
            var mine = link = NetFactory.OpenLink(ip, port);
            // It belongs to this attempt alone: a later one, or a connection that stands, is none of its business.
            Platform.Timers.After(LoginPatience, () => CheckLoginPatience(mine));
        }
        catch (Exception error)
        {
            NetLog.error(this, "-connect() 连接服务器异常：" + error.Message);
            retryConnect();
        }
    }

    /// <summary>Whoever looks at the login screen is not kept waiting, except in the server's own queue.</summary>
    void CheckLoginPatience(INetLink attempt)
    {
        if (attempt != link || netStatus != NetParams.LINKING) return;
        if (LoginView.Instance is { gameObject.ActiveInTree: true } view && view.getQueueRoot() is not { ActiveInTree: true }) close();
    }

    void Connected()
    {
        NetLog.info(this, $"-ConnectCallBack()第{tryNum}次连接服务器 [{ip}] [OK]");
        tryNum = 0;
        netErrorCode = 0;
        setNetStatus(NetParams.LINK_OK, true);
    }

    public void retryConnect()
    {
        readyToRetry = false;
        if (tryNum < tryableNum)
        {
            tryNum++;
            connect(ip, port);
            return;
        }
        netErrorCode = NoConnection;
        close();
    }

    public void close()
    {
        link?.Close();
        link = null;
        readyToRetry = false;
        frames = new();
        NetLog.info(this, "-close() 已关闭与服务器连接！");
        setNetStatus(NetParams.LINK_FAIL, !isQueueClose);
    }

    public void QueueClose()
    {
        isQueueClose = true;
        close();
    }

    void setNetStatus(string status, bool add)
    {
        if (status == netStatus) return;
        netStatus = status;
        if (add && statusCallback != null) netStatusList.Enqueue(status);
    }

    // ---- receiving

    public void Update()
    {
        if (netStatus == NetParams.LINKING && !readyToRetry && link != null)
        {
            if (link.State == LinkState.Open) Connected();
            else if (link.State == LinkState.Closed)
            {
                NetLog.info(this, $"-ConnectCallBack()第{tryNum}次连接服务器 [{ip}] [Fail] {link.Failure}");
                readyToRetry = true;
            }
        }
        // One a frame, and gone before it is told: a listener that fails must not hear it for ever.
        if (netStatusList.TryDequeue(out string? status)) statusCallback!(status);

        if (netStatus == NetParams.LINK_OK)
        {
            // A server on this machine answers within the frame, before the features exist that would hear it.
            if (AppNet.main.isInit && netStatusList.Count == 0 && !Receive()) return;
            if (netStatus == NetParams.LINK_OK && !connected())
            {
                netErrorCode = ConnectionGone;
                close();
            }
        }
        else if (readyToRetry) retryConnect();
    }

    /// <summary>False when messages are left for the next frame.</summary>
    bool Receive()
    {
        var from = link;
        int messages = 0, bytes = 0;
        try
        {
            // A handler may end this connection, or begin another one.
            while (from != null && from == link)
            {
                if (frames.Next() is not { } body)
                {
                    if (from.Available == 0) break;
                    if (bytes >= MostBytes) return false;
                    int read = from.Read(buffer);
                    frames.Add(buffer.AsSpan(0, read));
                    bytes += read;
                    continue;
                }
                // Zeros alone are no sign of life.
                if (body.Length == 0) continue;
                _lastReceiveDataTime = (float)Platform.Clocks.Game;
                TrafficLog.Received(body);
                msgCallback?.Invoke(new NetData(body));
                if (CheckMaxCount() || ++messages == MostMessages) return false;
            }
        }
        catch (Exception error)
        {
            MyDebug.LogError("-Update() Socket接收数据出错," + error);
            netErrorCode = ReceiveFailed;
            close();
        }
        return true;
    }

    // ---- sending

    public void send(ByteStream msdata)
    {
        var code = msdata.AsSpan();
        TrafficLog.Sent(msdata);
        send(NetData.Encode(msdata), (code[0], code[1]) == (1, 0), code[0], code[1]);
    }

    public void send(byte[] data, bool isMustSend, byte framID, byte wayID)
    {
        if (!connected() || !AppNet.main.connected)
        {
            NetLog.error(this, $"-send()  网络未连接,关闭网络请重新连接 {framID}/{wayID}");
            // While it is being connected, or has not yet been announced, the request alone is lost.
            if (netStatus == NetParams.LINK_OK && netStatusList.Count == 0) close();
            return;
        }
        GameUtils.RecordNetMsg(new object[] { 2, framID, wayID });
        if (!isMustSend && AppNet.main.isSocketTimeInterval) WriteLater(link, data, framID, wayID);
        else Write(data, framID, wayID);
    }

    /// <summary>The frame is signed with the key of its own connection; the next one would refuse it.</summary>
    void WriteLater(INetLink? meant, byte[] data, byte framID, byte wayID) => Platform.Timers.After(TestDelay, () =>
    {
        if (link == meant && connected()) Write(data, framID, wayID);
    });

    void Write(byte[] data, byte framID, byte wayID)
    {
        NetLog.warin(this, $"发送协议数据：{framID} {wayID}");
        try { link!.Write(data ?? throw new ArgumentNullException(nameof(data))); }
        catch (Exception error)
        {
            NetLog.error(this, "-send() 发送数据出错," + error.Message);
            close();
            netErrorCode = error switch
            {
                ArgumentNullException => NoData,
                IOException => SocketFailed,
                ObjectDisposedException => AlreadyReleased,
                _ => SendFailed,
            };
        }
    }
}
