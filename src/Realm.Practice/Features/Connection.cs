namespace Realm.Practice.Features;

/// <summary>What every connection begins and lives with: the choice of its key, and the heartbeat that tells the time.</summary>
sealed class Connection : IPracticeFeature
{
    public void Register(PracticeWorld world)
    {
        world.On<Request_1_9>((session, _) => session.Send(Reply_1.write_1_9(needQueue: false)));
        world.On<Request_1_0>((session, _) => session.Send(Reply_1.write_1_0((ulong)world.Now.ToUnixTimeMilliseconds())));
    }
}
