/*
 * Tests the delivery order of EventManager and MessageCenter and of the codes a new day raises.
 * Posted events are queued and handed out by Update, while SendEvent and MessageCenter.Send
 * deliver at once. EventManager keeps its listeners in static state, so the constructor calls Init
 * before every test.
 */
namespace Realm.Game.Tests.App;

public sealed class EventTests
{
    /// <summary>
    /// Passes events on to a delegate. The same object has to be kept for UnRegisterAll, which
    /// removes it from all its events.
    /// </summary>
    sealed class Processor(Action<int, object?> act) : EventManager.EventProcessInterface, EventManager.IEventUnregisterable
    {
        public bool HasRegisterEvent { get; set; }
        public void ProcessEvent(int evt, object? param) => act(evt, param);
    }

    public EventTests() => EventManager.Init();

    [Fact]
    public void Posted_events_wait_for_the_next_delivery()
    {
        var heard = new List<string>();
        var processor = new Processor((evt, param) =>
        {
            heard.Add($"{evt} {param}");
            // Posted during a delivery, so it must wait for the next Update and not join the
            // current one.
            if (evt == 5) EventManager.PostEvent(6, "again");
        });
        EventManager.PostEvent(5);          // nobody ever registered: dropped
        // Registered first on purpose: its exception must not keep the event from the processor
        // behind it.
        EventManager.RegisterEvent(5, new Processor((_, _) => throw new InvalidOperationException("broken listener")));
        EventManager.RegisterEvent(5, processor);
        EventManager.RegisterEvent(6, processor);
        Assert.Equal(3, EventManager.GetListenersCount());

        string first = "first", second = "second";
        // An event equal in number and parameter to a waiting one is merged, so three posts give
        // two deliveries.
        EventManager.PostCombineEvent(5, first);
        EventManager.PostCombineEvent(5, first);
        EventManager.PostCombineEvent(5, second);
        EventManager.Update();
        Assert.Equal(["5 first", "5 second"], heard);
        EventManager.Update();
        // PostEvent does not merge: both deliveries of 5 posted a 6, and both arrive.
        Assert.Equal(["5 first", "5 second", "6 again", "6 again"], heard);

        EventManager.UnRegisterAll(processor);
        EventManager.SendEvent(6);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void A_message_reaches_who_registers_while_it_is_sent()
    {
        var center = MessageCenter.Instance;
        int late = 0;
        void Late(IMessageParam? _) => late++;
        // The listener is added in the middle of Send and is still reached by that same Send.
        center.Register(1, _ => center.Register(1, Late));
        center.Send(1, null);
        Assert.Equal(1, late);
        center.Clear();
        MessageCenter.Instance.Send(1, null);
        Assert.Equal(1, late);
    }

    [Fact]
    public void A_new_day_first_opens_functions()
    {
        var codes = new List<int>();
        var model = new CMessageModel();
        model.dataUpdated += (_, code) => codes.Add(code);
        model.OnDayChanged();
        // The order counts as well: 249 has to reach the subscribers before 246.
        Assert.Equal([249, 246], codes);
    }
}
