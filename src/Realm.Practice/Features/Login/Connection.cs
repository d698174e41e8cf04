/*
 * Answers two requests of a session: 1_9 with whether there is a queue, and 1_0 with the world's
 * time in milliseconds. If World.Queue is above zero, Wait reschedules itself until place 0 is
 * reached or the session has closed.
 */
namespace Realm.Practice.Features;

/// <summary>What every connection needs: its key, a queue when there is one, and the heartbeat that tells the time.</summary>
sealed class Connection : PracticeFeature
{
    const double SecondsEach = 2;

    protected internal override bool NeedsRules => false;

    protected override void Register()
    {
        World.Requests.On<Request_1_9>((session, _) =>
        {
            session.Send(Reply_1.write_1_9(needQueue: World.Queue > 0));
            if (World.Queue > 0) Wait(session, World.Queue);
        });
        World.Requests.On<Request_1_0>((session, _) => session.Send(Time()));
    }

    public ByteStream Time() => Reply_1.write_1_0((ulong)World.Now.ToUnixTimeMilliseconds());

    /// <summary>
    /// With a queue of 3 the client hears of places 3, 2 and 1 with 6, 4 and 2 seconds to go, then
    /// gets 1_21.
    /// </summary>
    void Wait(PracticeSession session, ushort place)
    {
        if (!session.IsOpen) return;
        if (place == 0)
        {
            session.Send(Reply_1.write_1_21());
            return;
        }
        session.Send(Reply_1.write_1_20(n: World.Queue, max: 1000, pos: place, time: (ushort)(place * SecondsEach)));
        World.After(SecondsEach, () => Wait(session, (ushort)(place - 1)));
    }
}
