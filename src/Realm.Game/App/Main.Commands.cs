namespace Realm.Game.App;

// Who handles which message of the server, and when.
public sealed partial class Main
{
    /// <summary>Most waiting messages that are handled in one frame: a burst is spread over the next ones.</summary>
    public int gameCMDNum = 10;

    readonly Dictionary<uint, HandlerList<NetMsgCallback>> handlerList = [];
    readonly Queue<INetData> netDataList = new();

    /// <summary>What a recorder is told of each message; a crowd sends a hundred in a second.</summary>
    readonly Dictionary<uint, object[]> notes = [];

    /// <summary>One that registers twice is called once.</summary>
    public void addCMD(uint cmd, NetMsgCallback? callback)
    {
        if (callback == null) return;
        if (!handlerList.TryGetValue(cmd, out var callbacks)) handlerList.Add(cmd, callbacks = new());
        if (!callbacks.All.Contains(callback)) callbacks.Add(callback);
    }

    public void removeCMD(uint cmd) => handlerList.Remove(cmd);

    /// <summary>Who handles a message, in the order of the calls.</summary>
    public IReadOnlyList<NetMsgCallback> HandlersOf(uint cmd) => handlerList.TryGetValue(cmd, out var callbacks) ? callbacks.All : [];

    /// <summary>Messages that wait.</summary>
    public int GetDataPackNum() => netDataList.Count;

    public void receiveNetMsg(INetData receiveData)
    {
        uint code = receiveData.GetCMD();
        if (!notes.TryGetValue(code, out object[]? note)) notes.Add(code, note = [1, code]);
        GameUtils.RecordNetMsg(note);
        // Heartbeats, and what others do in sight, cannot wait behind a burst; these have one handler.
        if (code is CMD.CMD_1_0 or CMD.CMD_4_4 or CMD.CMD_4_18 or CMD.CMD_13_11)
        {
            if (handlerList.TryGetValue(code, out var callbacks)) Call(callbacks.All[0], receiveData);
        }
        else netDataList.Enqueue(receiveData);
    }

    public void doHandler()
    {
        for (int left = gameCMDNum; left > 0 && netDataList.TryDequeue(out var data); left--) CallHandlers(data);
    }

    /// <summary>Hands a message to its handlers in the order of their registration; one that nobody handles is dropped.</summary>
    public void CallHandlers(INetData data)
    {
        var answered = TakeAsked(data.GetCMD());
        if (!handlerList.TryGetValue(data.GetCMD(), out var callbacks)) return;
        bool isHandled = true;
        foreach (var callback in callbacks.All) isHandled &= Call(callback, data);
        if (answered != null && isHandled) Tell(answered, data);
    }

    /// <returns>False when the handler failed.</returns>
    static bool Call(NetMsgCallback callback, INetData data)
    {
        try
        {
            callback(data);
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"message {data.GetCMD() >> 8}/{data.GetCMD() & 255} in {callback.Method.DeclaringType?.Name}.{callback.Method.Name}");
            return false;
        }
    }
}
