/*
 * Carries messages between scripts by number. Register files a callback under an event id, and
 * Send calls that id's callbacks one after another, in the order they were registered, before it
 * returns. Nothing is queued: a message that has no listener is dropped.
 */
namespace Realm.Game.App;

/// <summary>Marks what <see cref="MessageCenter"/> carries.</summary>
public interface IMessageParam;

/// <summary>Numbered messages between scripts, delivered at once.</summary>
public sealed class MessageCenter : Singleton<MessageCenter>
{
    readonly Dictionary<int, List<Action<IMessageParam?>>> dic = [];

    public void Register(int eventId, Action<IMessageParam?>? callback)
    {
        if (callback == null)
        {
            Log.Error(Word("MessageCenter_100"));
            return;
        }
        if (!dic.TryGetValue(eventId, out var callbacks)) dic.Add(eventId, callbacks = []);
        // A callback registered twice under one id is still called once per message, and a single
        // UnRegister removes it.
        if (!callbacks.Contains(callback)) callbacks.Add(callback);
    }

    public void UnRegister(int eventId, Action<IMessageParam?>? callback)
    {
        if (callback == null)
        {
            Log.Error(Word("MessageCenter_200"));
            return;
        }
        if (dic.TryGetValue(eventId, out var callbacks)) callbacks.Remove(callback);
    }

    /// <summary>Walks the live list: a callback added meanwhile is still called.</summary>
    public void Send(int eventId, IMessageParam? param)
    {
        if (!dic.TryGetValue(eventId, out var callbacks)) return;
        for (int i = 0; i < callbacks.Count; i++) callbacks[i](param);
    }

    public override void Clear()
    {
        dic.Clear();
        base.Clear();
    }
}
