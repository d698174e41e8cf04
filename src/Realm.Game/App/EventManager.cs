/*
 * Routes numbered events to registered processors through one static table. SendEvent calls them
 * before it returns, while the post methods append to two parallel queues that Update empties in
 * the order of posting. Position i in both queues belongs to the same event, so the two must grow
 * and be replaced together. Delivery walks a copy of the processor list, so a processor may
 * register or unregister while it handles an event; one that is removed halfway still gets that
 * event.
 */
using System.Text;

namespace Realm.Game.App;

/// <summary>Numbered events for scripts: sent at once, or posted and delivered by <see cref="Update"/>.</summary>
public static class EventManager
{
    public interface EventProcessInterface
    {
        void ProcessEvent(int evt, object? param);
    }

    /// <summary>A processor that can leave all its events in one call.</summary>
    public interface IEventUnregisterable
    {
        /// <summary>
        /// RegisterEvent sets it once the processor is in a list; while it is false, UnRegisterAll
        /// returns without searching the table.
        /// </summary>
        bool HasRegisterEvent { get; set; }
    }

    public sealed class EventListener
    {
        public List<EventProcessInterface> listeners = [];
    }

    static Dictionary<int, EventListener> _eventList = [];
    static List<int> _eventQueue = [];
    static List<object?> _paramQueue = [];

    public static void Init()
    {
        _eventList = [];
        _eventQueue = [];
        _paramQueue = [];
    }

    public static void RegisterEvent(int evt, EventProcessInterface processor)
    {
        if (!_eventList.TryGetValue(evt, out var listener)) _eventList.Add(evt, listener = new EventListener());
        // A duplicate is logged and dropped, so the processor keeps its place in the order and is
        // called once per event.
        if (listener.listeners.Contains(processor))
        {
            Log.Error("事件重复添加!");
            return;
        }
        listener.listeners.Add(processor);
        if (processor is IEventUnregisterable marked) marked.HasRegisterEvent = true;
    }

    public static void UnRegisterEvent(int evt, EventProcessInterface processor)
    {
        if (_eventList.TryGetValue(evt, out var listener)) listener.listeners.Remove(processor);
    }

    public static void UnRegisterAll(IEventUnregisterable processor)
    {
        if (!processor.HasRegisterEvent) return;
        // Only the lists inside the entries are replaced, never the dictionary's entries, so
        // walking the dictionary stays valid. Processors are matched by reference, even if their
        // type overrides Equals.
        foreach (var listener in _eventList.Values)
            if (listener.listeners.Exists(other => ReferenceEquals(other, processor)))
                listener.listeners = listener.listeners.FindAll(other => !ReferenceEquals(other, processor));
    }

    public static void SendEvent(int evt) => SendEvent(evt, null);

    public static void SendEvent(int evt, object? param)
    {
        if (!_eventList.TryGetValue(evt, out var listener)) return;
        // An exception here reaches the sender, and the processors after the failing one are not
        // called; Update catches per processor instead.
        foreach (var processor in listener.listeners.ToArray()) processor.ProcessEvent(evt, param);
    }

    public static void PostEvent(int evt) => PostEvent(evt, null);

    public static void PostEvent(int evt, object? param)
    {
        // Nothing is queued for a number that was never registered. An entry outlives its last
        // processor, though, so such an event is still queued and then reaches nobody.
        if (!_eventList.ContainsKey(evt)) return;
        _eventQueue.Add(evt);
        _paramQueue.Add(param);
    }

    /// <summary>Posts unless the first waiting event of this number carries the very same parameter.</summary>
    public static void PostCombineEvent(int evt, object? param)
    {
        // Only the first waiting entry is compared: with (5, A) and (5, B) waiting, posting (5, A)
        // adds nothing, but posting (5, B) adds a third entry. Two nulls count as the same; two
        // separately boxed numbers do not.
        int waiting = _eventQueue.IndexOf(evt);
        if (waiting < 0 || !ReferenceEquals(_paramQueue[waiting], param)) PostEvent(evt, param);
    }

    /// <summary>Delivers what was posted up to now; what processors post meanwhile waits for the next call.</summary>
    public static void Update()
    {
        if (_eventQueue.Count == 0) return;
        var (events, parameters) = (_eventQueue, _paramQueue);
        (_eventQueue, _paramQueue) = ([], []);
        for (int i = 0; i < events.Count; i++)
        {
            // Looked up at delivery, not at posting: a processor that registered in between hears
            // the event, and after an Init during delivery the rest of the batch finds no entry
            // and is skipped.
            if (!_eventList.TryGetValue(events[i], out var listener)) continue;
            foreach (var processor in listener.listeners.ToArray())
            {
                try { processor.ProcessEvent(events[i], parameters[i]); }
                catch (Exception error) { Log.Exception(error, $"event {events[i]} in {processor.GetType().Name}"); }
            }
        }
    }

    /// <summary>
    /// Counts registrations: one processor on three events adds 3.
    /// </summary>
    public static int GetListenersCount() => _eventList.Values.Sum(listener => listener.listeners.Count);

    public static string DumpListeners()
    {
        var text = new StringBuilder("EventManager.DumpListeners\n");
        foreach (var (evt, listener) in _eventList)
        {
            text.Append($"  event: {evt}, count: {listener.listeners.Count}\n");
            foreach (var processor in listener.listeners) text.Append($"    {processor}\n");
        }
        return text.ToString();
    }
}
