namespace Realm.Practice.Features;

/// <summary>What every connection begins and lives with: the choice of its key, a queue when there is one, and the heartbeat that tells the time.</summary>
sealed class Connection : IPracticeFeature
{
    const double SecondsEach = 2;

    public void Register(PracticeWorld world)
    {
        world.On<Request_1_9>((session, _) =>
        {
            session.Send(Reply_1.write_1_9(needQueue: world.Queue > 0));
            if (world.Queue > 0) Wait(world, session, world.Queue);
        });
        world.On<Request_1_0>((session, _) => session.Send(Reply_1.write_1_0((ulong)world.Now.ToUnixTimeMilliseconds())));
    }

    static void Wait(PracticeWorld world, PracticeSession session, ushort place)
    {
        if (!session.IsOpen) return;
        if (place == 0)
        {
            session.Send(Reply_1.write_1_21());
            return;
        }
        session.Send(Reply_1.write_1_20(n: world.Queue, max: 1000, pos: place, time: (ushort)(place * SecondsEach)));
        world.After(SecondsEach, () => Wait(world, session, (ushort)(place - 1)));
    }
}
