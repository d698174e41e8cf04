namespace Realm.Game.App;

// Who handles which message of the server.
public sealed partial class Main
{
    readonly Dictionary<uint, List<NetMsgCallback>> handlerList = [];

    /// <summary>One that registers twice is called once.</summary>
    public void addCMD(uint cmd, NetMsgCallback? callback)
    {
        if (callback == null) return;
        if (!handlerList.TryGetValue(cmd, out var callbacks)) handlerList.Add(cmd, callbacks = []);
        if (!callbacks.Contains(callback)) callbacks.Add(callback);
    }

    public void removeCMD(uint cmd) => handlerList.Remove(cmd);

    /// <summary>Hands a message to its handlers in the order of their registration; one that nobody handles is dropped.</summary>
    public void CallHandlers(INetData data)
    {
        if (!handlerList.TryGetValue(data.GetCMD(), out var callbacks)) return;
        foreach (var callback in callbacks) callback(data);
    }
}
